import { models } from '../../../core/registry/models';
import { skinned } from '../../../engine';
import { type Rows, rowsIn } from '../../../framework/ui/scroll/rowsIn';
import { EUIView_T } from '../../../framework/ui/widgets/parts/EUIView_T';
import { HeroEvent } from '../../../hero/lineup/HeroEvent';
import { GuideConst } from '../../../home/guide/GuideConst';
import { ItemsEvent } from '../../stores/ItemsConst';
import type { ItemsModelInfo } from '../../stores/ItemsModelInfo';
import { showItemInfoTips } from '../../tips/showItemInfoTips';
import { BagViewSkin } from '../skins';
import { thingsOf } from '../thingsOf';
import { BagItem } from './BagItem';

const COLUMNS = 5;
const LEAST_ROWS = 6;
/** Position and size of the icon in its cell. */
const ICON = { x: 16, y: 10, width: 98, height: 103 };

/** A grid of items. The remaining cells are empty. */
export class BagView extends skinned(EUIView_T, BagViewSkin) {
  $_tab = 0;
  private things: readonly ItemsModelInfo[] = [];
  declare private list: Rows<ItemsModelInfo>;

  override f_configUI(): void {
    super.f_configUI();
    this.list = rowsIn(this.$_scroller, BagItem, { columns: COLUMNS });
  }
  override f_addEvent(): void {
    super.f_addEvent();
    const items = models.f_getItems();
    const { $_ITEM_UPDATE_EVENT, $_HERO_UPDATE_EVENT, $_EQUIP_UPDATE_EVENT } = ItemsEvent;
    this.follow(items, [$_ITEM_UPDATE_EVENT, $_HERO_UPDATE_EVENT, $_EQUIP_UPDATE_EVENT], this.f_drawList);
    // The message about a war soul arrives after the one about the item that contains it.
    this.follow(models.f_hero, [HeroEvent.$_SOUL_WEAR_UPDATE], this.f_drawList);
  }

  f_setData(tab: number): void {
    this.$_tab = tab;
    this.$_scroller.f_scrollTo(0, false);
    this.drawLater(this.f_drawList);
  }
  f_drawList(): void {
    this.things = thingsOf(this.$_tab);
    const rows = Math.max(LEAST_ROWS, Math.ceil(this.things.length / COLUMNS));
    const places: (ItemsModelInfo | null)[] = [...this.things];
    while (places.length < rows * COLUMNS) places.push(null);
    this.list.show(places);
    this.f_checkShowGuide();
  }

  // The cell that the guide points at: hero fragments, preferably ones that can already be combined

  private get guided(): number {
    const whole = this.things.findIndex((info) => info.f_isHeroClipGroup() && info.f_hechengCount > 0);
    return whole >= 0 ? whole : this.things.findIndex((info) => info.f_isHeroClipGroup());
  }
  f_checkShowGuide(): void {
    const guide = models.f_getGuide();
    if (!guide.f_toCheckShowGuide(GuideConst.$_TYPE_BAG_ITEM)) return;
    const index = this.guided;
    const fragment = this.things[index];
    if (!fragment?.cvo) return;
    const { cvo } = fragment;
    const x = (index % COLUMNS) * BagItem.SIZE + ICON.x;
    const y = Math.floor(index / COLUMNS) * BagItem.SIZE + ICON.y;
    const tap = () => showItemInfoTips(cvo, fragment, fragment.$_quantity, null, true);
    guide.pointAt(this, this.$_scroller, tap, { ...ICON, x, y });
  }
}
