import { controls } from '../../core/registry/controls';
import { models } from '../../core/registry/models';
import { skinned } from '../../engine';
import { ScrollerItem2 } from '../../framework/ui/scroll/ScrollerItem2';
import type { EUIButton } from '../../framework/ui/widgets/parts/EUIButton';
import { GuideConst } from '../../home/guide/GuideConst';
import type { ItemTujingCVO } from '../stores/tables';
import type { ItemTujing } from './ItemTujing';
import { ItemTujingItemSkin } from './skins';

/** A source of an item, with a button that leads there. While the source is closed, a text replaces the button. */
export class ItemTujingItem extends skinned(ScrollerItem2<ItemTujingCVO>, ItemTujingItemSkin) {
  declare private $_btn: EUIButton;

  override f_initUI(): void {
    this.$_btn = this.button(this.f_onGo, this.$_btnBack, this.$_btnLabel);
  }
  get f_data(): ItemTujingCVO | null {
    return this.$_data;
  }

  override f_drawData(source: ItemTujingCVO): void {
    const { $_items } = controls;
    this.$_titleTxt.html = source.$_name;
    const isOpen = $_items.f_isOpen(source);
    const condition = isOpen ? '' : ($_items.f_condStr(source) ?? '');
    this.$_btn.f_visible = isOpen;
    this.$_condTxt.visible = !!condition;
    this.$_condTxt.html = condition;
  }

  f_onGo(): void {
    const guide = models.f_getGuide();
    guide.f_continueGuide(GuideConst.$_TYPE_ITEM_TIPS_WUJIN_GO);
    guide.f_continueGuide(GuideConst.$_TYPE_MAP_WUJIN);
    const list = this.$_parentScroller?.parent as ItemTujing | null | undefined;
    if (this.$_data) list?.f_goto(this.$_data);
  }
}
