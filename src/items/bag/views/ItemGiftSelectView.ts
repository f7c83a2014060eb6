import { controls } from '../../../core/registry/controls';
import { models } from '../../../core/registry/models';
import { FloatMsg } from '../../../core/ui/FloatMsg';
import { skinned } from '../../../engine';
import { word } from '../../../framework/LangManager_T';
import { ScreenView } from '../../../framework/ui/widgets/screens/ScreenView';
import type { ItemsModel } from '../../stores/ItemsModel';
import type { ItemsModelInfo } from '../../stores/ItemsModelInfo';
import { ItemGiftSelectViewSkin } from '../skins';
import { showRewards, VISIBLE_REWARDS } from './giftList';
import { ItemGiftSelectItem } from './ItemGiftSelectItem';

/** Lets the player choose one of the rewards of a gift, and opens the gift. */
export class ItemGiftSelectView extends skinned(ScreenView, ItemGiftSelectViewSkin) {
  /** The gift. */
  $_info: ItemsModelInfo | null = null;

  private get model(): ItemsModel {
    return models.f_getItems();
  }
  override f_configUI(): void {
    super.f_configUI();
    this.button(this.f_close, this.$_btnNoBack, this.$_btnNoLabel);
    this.button(this.f_onOk, this.$_btnOkBack, this.$_btnOkLabel);
    this.button(() => this.scrollPages(-1), this.$_arrowL);
    this.button(() => this.scrollPages(1), this.$_arrowR);
    this.f_drawList();
  }

  override f_show(info?: ItemsModelInfo, count = 1, choice = 0): void {
    super.f_show();
    if (info) this.f_setData(info, count, choice);
  }
  /** `count` is the number of gifts to open. `choice` is the 1-based index of the selected reward, 0 for none. */
  f_setData(info: ItemsModelInfo, count = 1, choice = 0): void {
    this.$_info = info;
    this.model.$_giftSelectNum = count;
    this.model.f_giftSelectIndex = choice;
    this.f_drawList();
  }
  override f_getBackData(): unknown[] {
    return [this.$_info, this.model.$_giftSelectNum, this.model.f_giftSelectIndex];
  }
  f_drawList(): void {
    if (!this.$_info || !this.$_scroller) return;
    const list = showRewards(this.$_scroller, ItemGiftSelectItem, this.$_info.f_base_id);
    this.$_arrowL.visible = this.$_arrowR.visible = list.f_getDataProvider().length > VISIBLE_REWARDS;
  }

  private scrollPages(count: number): void {
    const { $_scroller } = this;
    $_scroller.f_scrollTo($_scroller.viewport.scrollH + count * $_scroller.width);
  }

  f_close(): void {
    this.close();
  }
  f_onOk(): void {
    const { f_giftSelectIndex: choice, $_giftSelectNum: count } = this.model;
    if (!choice || !this.$_info) {
      FloatMsg.f_show(word('itemIV2'));
      return;
    }
    controls.$_items.f_giftSelect(this.$_info.f_base_id, count, choice);
    this.f_close();
  }
  override f_dispose(): void {
    super.f_dispose();
    this.$_info = null;
  }
}
