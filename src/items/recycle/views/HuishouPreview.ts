import { isPending } from '../../../core/net/message';
import { controls } from '../../../core/registry/controls';
import { models } from '../../../core/registry/models';
import { skinned } from '../../../engine';
import { type Rows, rowsIn } from '../../../framework/ui/scroll/rowsIn';
import { ScrollerItem2 } from '../../../framework/ui/scroll/ScrollerItem2';
import type { EUIButton } from '../../../framework/ui/widgets/parts/EUIButton';
import { ScreenView } from '../../../framework/ui/widgets/screens/ScreenView';
import type { ItemsModelInfo } from '../../stores/ItemsModelInfo';
import { ItemHuishouCsCMD, ItemHuishouFjCMD } from '../../stores/messages';
import { HuishouConst } from '../HuishouConst';
import { HuishouPreviewItemSkin, HuishouPreviewSkin } from '../skins';

const { $_TAB_FENJIE, $_TAB_CHONGSHENG, $_VIEW_TYPE_HERO, $_VIEW_TYPE_EQM, $_VIEW_TYPE_BAOWU } = HuishouConst;
const { $_VIEW_TYPE_JINGLING, $_ZHANLING_FJ } = HuishouConst;
const TITLES: Record<number, Record<number, string>> = {
  [$_TAB_FENJIE]: {
    [$_VIEW_TYPE_HERO]: 'label_huishou_yxfjfh_png',
    [$_VIEW_TYPE_EQM]: 'label_huishou_zbfjfh_png',
    [$_ZHANLING_FJ]: 'label_huishou_zlfj_png',
    [$_VIEW_TYPE_BAOWU]: 'label_huishou_psfj_png',
  },
  [$_TAB_CHONGSHENG]: {
    [$_VIEW_TYPE_HERO]: 'label_huishou_yxcsfh_png',
    [$_VIEW_TYPE_EQM]: 'label_huishou_zbcsfh_png',
    [$_VIEW_TYPE_JINGLING]: 'label_jingling_csfh_png',
  },
};

const CELL = 116;
const PER_ROW = 4;
const LEFT = 51;
/** Number of rows visible without scrolling. */
const ROWS = 3;
const MAX_HEIGHT = 390;
const BUTTONS_BELOW = 25;
const FRAME_BELOW = 100;

/** A returned item: an item object, or an item id with a count. */
export type Return = ItemsModelInfo | readonly [item: number, count: number];

/** Shows the results of recycling, so that the player can confirm. */
export class HuishouPreview extends skinned(ScreenView, HuishouPreviewSkin) {
  private tab = 0;
  /** The type as the server numbers it. */
  private type = 0;
  private returns: readonly Return[] = [];
  declare $_ok: EUIButton;
  declare private list: Rows<Return>;

  override f_show(tab: number, type: number, returns: readonly Return[]): void {
    super.f_show();
    this.f_setData(tab, type, returns);
  }
  f_setData(tab: number, type: number, returns: readonly Return[]): void {
    this.tab = tab;
    this.type = type;
    this.returns = returns;
    this.$_ok.f_setEnable(true);
    this.f_drawData();
  }
  override f_getBackData(): unknown[] {
    return [this.tab, this.type, this.returns];
  }

  override f_configUI(): void {
    super.f_configUI();
    this.list = rowsIn(this.$_scroller, HuishouPreviewItem, { columns: PER_ROW });
    this.button(this.close, this.$_closeBtn);
    this.button(this.close, this.$_btn0);
    this.$_ok = this.button(this.f_onOk, this.$_btn1);
  }
  override f_addEvent(): void {
    super.f_addEvent();
    this.every(1000, this.drawOk);
  }
  f_drawData(): void {
    const title = TITLES[this.tab]?.[this.type];
    if (title) this.$_titleImg.source = title;
    const { length } = this.returns;
    const rows = Math.max(1, Math.ceil(length / PER_ROW));
    this.$_scroller.height = rows > ROWS ? MAX_HEIGHT : CELL * rows;
    this.$_scroller.scrollPolicyV = rows > ROWS ? 'on' : 'off';
    const room = length < PER_ROW ? this.$_scroller.width - CELL * length : 0;
    this.$_scroller.x = LEFT + Math.floor(room / 2);
    this.list.show(this.returns);

    const y = this.$_scroller.y + this.$_scroller.height + BUTTONS_BELOW;
    for (const button of [this.$_btn0, this.$_btn1]) button.y = y;
    this.height = y + FRAME_BELOW;
    this.$_back.height = this.height;
    this.f_resize();
  }

  /** Sends the request. The screen that opened this one closes it when the response arrives. */
  f_onOk(): void {
    const { $_selectIds, f_selectItemId } = models.f_huishou;
    const { $_items } = controls;
    if (this.tab === $_TAB_FENJIE) $_items.f_huishouFj(false, this.type, $_selectIds);
    else $_items.f_huishouCs(false, this.type, f_selectItemId);
    this.drawOk();
  }
  /** Updates the button, which is grey while a request is pending. */
  private drawOk(): void {
    this.$_ok.f_setEnable(!isPending(ItemHuishouFjCMD) && !isPending(ItemHuishouCsCMD));
  }
}

export class HuishouPreviewItem extends skinned(ScrollerItem2<Return>, HuishouPreviewItemSkin) {
  override f_drawData(data: Return): void {
    this.$_icon.item = data;
  }
  override f_clearData(): void {
    super.f_clearData();
    this.$_icon.item = null;
  }
}
