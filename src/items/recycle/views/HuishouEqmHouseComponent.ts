import { models } from '../../../core/registry/models';
import { skinned, Tween } from '../../../engine';
import { word } from '../../../framework/LangManager_T';
import { type Rows, rowsIn } from '../../../framework/ui/scroll/rowsIn';
import { EUIView_T } from '../../../framework/ui/widgets/parts/EUIView_T';
import { HeroHouseItem2 } from '../../../hero/house/views/HeroHouseItem2';
import { ItemsEvent } from '../../stores/ItemsConst';
import type { ItemsModelInfo } from '../../stores/ItemsModelInfo';
import { HuishouConst, HuishouEvent } from '../HuishouConst';
import { ZbComponent } from '../skins';

const { $_VIEW_TYPE_BAOWU, $_VIEW_TYPE_ZHANLING } = HuishouConst;
/** Keys of the texts for an empty list. */
const EMPTY_TEXTS: Record<number, string> = {
  [$_VIEW_TYPE_BAOWU]: 'heroIV14',
  [$_VIEW_TYPE_ZHANLING]: 'heroIV260',
};
const POSITION = [-4, 770] as const;
const COLUMNS = 5;
/** X positions of the rotating ring that marks the selected button. */
const MARK_X = { treasures: 320.5, souls: 400.5 };
/** Milliseconds in which the ring turns once. */
const TURN_MS = 1000;

/** Lists the treasures in the bag, or the war souls that no hero wears. */
export class HuishouEqmHouseComponent extends skinned(EUIView_T, ZbComponent) {
  private kind: number = $_VIEW_TYPE_BAOWU;
  declare private list: Rows<ItemsModelInfo>;

  f_setData(kind: number): void {
    this.kind = kind;
    if (this.$_isDrawInit) this.f_drawData();
  }

  override f_configUI(): void {
    super.f_configUI();
    this.list = rowsIn(this.$_scroller, HeroHouseItem2, { columns: COLUMNS });
    const changeKind = (kind: number) => () => {
      if (kind !== this.kind) models.f_huishou.raise(HuishouEvent.$_CHANGE_VIEW, kind);
    };
    this.button(changeKind($_VIEW_TYPE_BAOWU), this.$_peishiBtn);
    this.button(changeKind($_VIEW_TYPE_ZHANLING), this.$_zhanlinBtn);
    Tween.get(this.$_campEff, { loop: true }).set({ rotation: 0 }).to({ rotation: -360 }, TURN_MS);
    this.f_drawData();
  }
  override f_addEvent(): void {
    super.f_addEvent();
    const place = () => this.f_move(...POSITION);
    this.f_addResize(place);
    place();
    this.follow(models.f_getItems(), [ItemsEvent.$_ITEM_UPDATE_EVENT], this.f_drawList);
    this.follow(models.f_huishou, [HuishouEvent.$_UPDATE_ZHANLING], this.f_drawList);
  }

  f_drawData(): void {
    const isSouls = this.kind === $_VIEW_TYPE_ZHANLING;
    this.$_point1.source = isSouls ? 'zbhc_point_png' : 'zbhc_point_green_png';
    this.$_point2.source = isSouls ? 'zbhc_point_green_png' : 'zbhc_point_png';
    this.$_itemType.text = word(isSouls ? 'huishouIV14' : 'huishouIV11');
    this.$_campEff.x = isSouls ? MARK_X.souls : MARK_X.treasures;
    this.f_drawList();
  }
  f_drawList(): void {
    models.f_getHeroHouse().$_viewType = this.kind;
    const items = this.items.sort((a, b) => a.f_getStar() - b.f_getStar() || a.f_quality - b.f_quality);
    this.$_scroller.f_scrollTo(0, false);
    this.list.show(items);
    this.$_emptyTxt.text = items.length ? '' : word(EMPTY_TEXTS[this.kind]);
  }
  private get items(): ItemsModelInfo[] {
    if (this.kind === $_VIEW_TYPE_ZHANLING) {
      return models.f_hero.$_soulItemList.filter(({ pos }) => pos <= 0).map((soul) => soul.f_itemsInfo);
    }
    const items = models.f_getItems();
    const pieces = items.f_getBagStore().f_equipIdList.flatMap((id) => items.f_getBagItem(id) ?? []);
    return pieces.filter((piece) => piece.f_isBaowu());
  }
}
