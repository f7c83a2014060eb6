import { controls } from '../../../core/registry/controls';
import { models } from '../../../core/registry/models';
import { skinned } from '../../../engine';
import { type Rows, rowsIn } from '../../../framework/ui/scroll/rowsIn';
import { ScrollerItem2 } from '../../../framework/ui/scroll/ScrollerItem2';
import { ScreenView } from '../../../framework/ui/widgets/screens/ScreenView';
import type { ItemsModelInfo } from '../../stores/ItemsModelInfo';
import { HuishouConst } from '../HuishouConst';
import { HuishouPreviewItemSkin, HuishouPreviewSkin } from '../skins';

const { $_TAB_FENJIE, $_TAB_CHONGSHENG, $_VIEW_TYPE_HERO, $_VIEW_TYPE_EQM, $_VIEW_TYPE_BAOWU } = HuishouConst;
const { $_VIEW_TYPE_JINGLING, $_ZHANLING_FJ } = HuishouConst;
/** Pictures of the title, by tab and kind of items. */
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

const CELL_SIZE = 116;
const COLUMNS = 4;
const LIST_X = 51;
/** Number of rows that are visible without scrolling. */
const MAX_ROWS = 3;
const MAX_LIST_HEIGHT = 390;
/** Distance from the list to the buttons. */
const BUTTONS_OFFSET = 25;
/** Distance from the upper edge of the buttons to the lower edge of the window. */
const BOTTOM_OFFSET = 100;

/** Something that the player gets for recycling an item. */
export type Gain = ItemsModelInfo | readonly [item: number, count: number];

/** Shows what the player would get for recycling the selected items, and lets him confirm. */
export class HuishouPreview extends skinned(ScreenView, HuishouPreviewSkin) {
  private tab = 0;
  /** `$_VIEW_TYPE_…`, `$_ZHANLING_FJ` or `$_HERO_HUITUI` of `HuishouConst`. */
  private type = 0;
  private gains: readonly Gain[] = [];
  declare private list: Rows<Gain>;

  override f_show(tab: number, type: number, gains: readonly Gain[]): void {
    super.f_show();
    this.f_setData(tab, type, gains);
  }
  f_setData(tab: number, type: number, gains: readonly Gain[]): void {
    this.tab = tab;
    this.type = type;
    this.gains = gains;
    this.f_drawData();
  }
  override f_getBackData(): unknown[] {
    return [this.tab, this.type, this.gains];
  }

  override f_configUI(): void {
    super.f_configUI();
    this.list = rowsIn(this.$_scroller, HuishouPreviewItem, { columns: COLUMNS });
    this.button(this.close, this.$_closeBtn);
    this.button(this.close, this.$_btn0);
    this.button(this.f_onOk, this.$_btn1);
  }
  f_drawData(): void {
    const title = TITLES[this.tab]?.[this.type];
    if (title) this.$_titleImg.source = title;
    const { length } = this.gains;
    const rows = Math.max(1, Math.ceil(length / COLUMNS));
    this.$_scroller.height = rows > MAX_ROWS ? MAX_LIST_HEIGHT : CELL_SIZE * rows;
    this.$_scroller.scrollPolicyV = rows > MAX_ROWS ? 'on' : 'off';
    // Centre a single row that is not full.
    const emptyWidth = length < COLUMNS ? this.$_scroller.width - CELL_SIZE * length : 0;
    this.$_scroller.x = LIST_X + Math.floor(emptyWidth / 2);
    this.list.show(this.gains);

    const y = this.$_scroller.y + this.$_scroller.height + BUTTONS_OFFSET;
    for (const button of [this.$_btn0, this.$_btn1]) button.y = y;
    this.height = y + BOTTOM_OFFSET;
    this.$_back.height = this.height;
    this.f_resize();
  }

  /** Sends the request. The recycling screen closes this window when the response arrives. */
  f_onOk(): void {
    const { $_selectIds, f_selectItemId } = models.f_huishou;
    const { $_items } = controls;
    if (this.tab === $_TAB_FENJIE) $_items.f_huishouFj(false, this.type, $_selectIds);
    else $_items.f_huishouCs(false, this.type, f_selectItemId);
  }
}

export class HuishouPreviewItem extends skinned(ScrollerItem2<Gain>, HuishouPreviewItemSkin) {
  override f_drawData(data: Gain): void {
    this.$_icon.item = data;
  }
  override f_clearData(): void {
    super.f_clearData();
    this.$_icon.item = null;
  }
}
