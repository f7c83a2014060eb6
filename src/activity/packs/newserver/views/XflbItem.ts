import { models } from '../../../../core/registry/models';
import { EventType, skinned } from '../../../../engine';
import { word } from '../../../../framework/LangManager_T';
import { ScrollerItem2 } from '../../../../framework/ui/scroll/ScrollerItem2';
import type { XflbInfo } from '../messages';
import { xflbItemSkin } from '../skins';
import { XflbEvent } from '../XflbModel';

const model = () => models.f_getXflb();

/** An entry in the list of packs. */
export class XflbItem extends skinned(ScrollerItem2<XflbInfo>, xflbItemSkin) {
  override f_addEvent(): void {
    super.f_addEvent();
    this.f_addE(this.$_uiLayer, EventType.TOUCH_TAP, this.f_onTap);
    this.follow(model(), [XflbEvent.$_CHANGE_ICON], this.f_drawFrame);
  }
  override f_drawData(pack: XflbInfo): void {
    const row = model().f_row(pack.id);
    this.$_title.text = row?.$_bagname ?? '';
    this.$_actImage.source = row ? `${row.$_acticonRes}_png` : '';
    this.$_limitcount.text = `${word('xflbIV3')}${model().f_rest(pack)}/${row?.$_amount ?? 0}`;
    this.f_drawFrame();
  }
  private f_drawFrame(): void {
    this.$_xuanzhong.visible = model().f_chosen?.id === this.$_data?.id;
  }
  private f_onTap(): void {
    const { $_data: pack } = this;
    if (pack && !this.$_xuanzhong.visible) model().$_index = model().$_infoArr.indexOf(pack);
  }
}
