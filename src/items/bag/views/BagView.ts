import { models } from '../../../core/registry/models';
import { skinned } from '../../../engine';
import { type Rows, rowsIn } from '../../../framework/ui/scroll/rowsIn';
import { EUIView_T } from '../../../framework/ui/widgets/parts/EUIView_T';
import { HeroEvent } from '../../../hero/lineup/HeroEvent';
import { GuideConst } from '../../../home/guide/GuideConst';
import { ItemsEvent } from '../../stores/ItemsConst';
import type { ItemsModelInfo } from '../../stores/ItemsModelInfo';
import { showItemInfoTips } from '../../tips/showItemInfoTips';
import { itemsOfTab } from '../itemsOfTab';
import { BagViewSkin } from '../skins';
import { BagItem } from './BagItem';

const COLUMNS = 5;
const MIN_ROWS = 6;
/** Position and size of the icon in its cell. */
const ICON = { x: 16, y: 10, width: 98, height: 103 };

/** A grid of items. Empty cells fill the rest of the screen. */
export class BagView extends skinned(EUIView_T, BagViewSkin) {
  /** The open tab: a `$_TAB_` constant of `BagConst`. */
  $_tab = 0;
  private items: readonly ItemsModelInfo[] = [];
  declare private list: Rows<ItemsModelInfo>;

  override f_configUI(): void {
    super.f_configUI();
    this.list = rowsIn(this.$_scroller, BagItem, { columns: COLUMNS });
  }
  override f_addEvent(): void {
    super.f_addEvent();
    const model = models.f_getItems();
    const { $_ITEM_UPDATE_EVENT, $_HERO_UPDATE_EVENT, $_EQUIP_UPDATE_EVENT } = ItemsEvent;
    this.follow(model, [$_ITEM_UPDATE_EVENT, $_HERO_UPDATE_EVENT, $_EQUIP_UPDATE_EVENT], this.f_drawList);
    // The grid also shows war souls. The server sends them after the items, so redraw when they arrive.
    this.follow(models.f_hero, [HeroEvent.$_SOUL_WEAR_UPDATE], this.f_drawList);
  }

  f_setData(tab: number): void {
    this.$_tab = tab;
    this.$_scroller.f_scrollTo(0, false);
    this.drawLater(this.f_drawList);
  }
  f_drawList(): void {
    this.items = itemsOfTab(this.$_tab);
    const rows = Math.max(MIN_ROWS, Math.ceil(this.items.length / COLUMNS));
    const cells: (ItemsModelInfo | null)[] = [...this.items];
    while (cells.length < rows * COLUMNS) cells.push(null);
    this.list.show(cells);
    this.f_checkShowGuide();
  }

  // The guide for new players points at hero fragments

  /**
   * Index of the cell that the guide points at: the first with fragments that can be combined, otherwise the first with
   * any hero fragments. -1 if there are none.
   */
  private get guidedIndex(): number {
    const combinable = this.items.findIndex((info) => info.f_isHeroClipGroup() && info.f_hechengCount > 0);
    return combinable >= 0 ? combinable : this.items.findIndex((info) => info.f_isHeroClipGroup());
  }
  f_checkShowGuide(): void {
    const guide = models.f_getGuide();
    if (!guide.f_toCheckShowGuide(GuideConst.$_TYPE_BAG_ITEM)) return;
    const index = this.guidedIndex;
    const fragment = this.items[index];
    if (!fragment?.cvo) return;
    const { cvo } = fragment;
    const x = (index % COLUMNS) * BagItem.SIZE + ICON.x;
    const y = Math.floor(index / COLUMNS) * BagItem.SIZE + ICON.y;
    const tap = () => showItemInfoTips(cvo, fragment, fragment.$_quantity, null, true);
    guide.pointAt(this, this.$_scroller, tap, { ...ICON, x, y });
  }
}
