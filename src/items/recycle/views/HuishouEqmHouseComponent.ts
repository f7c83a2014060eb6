import { models } from '../../../core/registry/models';
import { skinned, Tween } from '../../../engine';
import { word } from '../../../framework/LangManager_T';
import { type Rows, rowsIn } from '../../../framework/ui/scroll/rowsIn';
import { EUIView_T } from '../../../framework/ui/widgets/parts/EUIView_T';
import { HeroEvent } from '../../../hero/lineup/HeroEvent';
import { ItemsEvent } from '../../stores/ItemsConst';
import type { ItemsModelInfo } from '../../stores/ItemsModelInfo';
import { HuishouConst, HuishouEvent } from '../HuishouConst';
import { ZbComponent } from '../skins';
import { HouseItem } from './HouseItem';

const { $_VIEW_TYPE_BAOWU, $_VIEW_TYPE_ZHANLING } = HuishouConst;
const EMPTY: Record<number, string> = {
  [$_VIEW_TYPE_BAOWU]: 'heroIV14',
  [$_VIEW_TYPE_ZHANLING]: 'heroIV260',
};
const PLACE = [-4, 770] as const;
const CELL = { width: 120, height: 140, perRow: 5 };
const MARKER = { treasures: 320.5, souls: 400.5 };
const TURN = 1000;

/** Lists all treasures, or all war souls that are not in use. */
export class HuishouEqmHouseComponent extends skinned(EUIView_T, ZbComponent) {
  private kind: number = $_VIEW_TYPE_BAOWU;
  declare private list: Rows<ItemsModelInfo>;

  f_setData(kind: number): void {
    this.kind = kind;
    if (this.$_isDrawInit) this.f_drawData();
  }

  override f_configUI(): void {
    super.f_configUI();
    this.list = rowsIn(this.$_scroller, HouseItem, { columns: CELL.perRow });
    const change = (kind: number) => () => {
      if (kind !== this.kind) models.f_huishou.raise(HuishouEvent.$_CHANGE_VIEW, kind);
    };
    this.button(change($_VIEW_TYPE_BAOWU), this.$_peishiBtn);
    this.button(change($_VIEW_TYPE_ZHANLING), this.$_zhanlinBtn);
    Tween.get(this.$_campEff, { loop: true }).set({ rotation: 0 }).to({ rotation: -360 }, TURN);
    this.f_drawData();
  }
  override f_addEvent(): void {
    super.f_addEvent();
    const place = () => this.f_move(...PLACE);
    this.f_addResize(place);
    place();
    const items = models.f_getItems();
    this.follow(items, [ItemsEvent.$_ITEM_UPDATE_EVENT, ItemsEvent.$_HERO_UPDATE_EVENT], this.f_drawList);
    this.follow(models.f_huishou, [HuishouEvent.$_UPDATE_ZHANLING], this.f_drawList);
    this.follow(models.f_hero, [HeroEvent.$_SOUL_WEAR_UPDATE], this.f_drawList);
  }

  f_drawData(): void {
    const isSouls = this.kind === $_VIEW_TYPE_ZHANLING;
    this.$_point1.source = isSouls ? 'zbhc_point_png' : 'zbhc_point_green_png';
    this.$_point2.source = isSouls ? 'zbhc_point_green_png' : 'zbhc_point_png';
    this.$_itemType.text = word(isSouls ? 'huishouIV14' : 'huishouIV11');
    this.$_campEff.x = isSouls ? MARKER.souls : MARKER.treasures;
    this.f_drawList();
    this.$_scroller.f_scrollTo(0, false);
  }
  f_drawList(): void {
    models.f_getHeroHouse().$_viewType = this.kind;
    const things = this.things.sort(
      (a, b) => a.f_getStar() - b.f_getStar() || a.f_quality - b.f_quality || a.f_base_id - b.f_base_id,
    );
    this.list.show(things);
    this.$_emptyTxt.text = things.length ? '' : word(EMPTY[this.kind]);
  }
  private get things(): ItemsModelInfo[] {
    if (this.kind === $_VIEW_TYPE_ZHANLING) {
      return models.f_hero.$_soulItemList.filter(({ pos }) => pos <= 0).map((soul) => soul.f_itemsInfo);
    }
    const items = models.f_getItems();
    const pieces = items.f_getBagStore().f_equipIdList.flatMap((id) => items.f_getBagItem(id) ?? []);
    return pieces.filter((piece) => piece.f_isBaowu());
  }
}
