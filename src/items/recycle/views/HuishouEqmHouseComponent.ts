import { GameManager } from '../../../core/GameManager';
import { skinned, Tween } from '../../../engine';
import { word } from '../../../framework/LangManager_T';
import { Manager_T } from '../../../framework/Manager_T';
import { ScrollerContainer2 } from '../../../framework/ui/scroll/ScrollerContainer2';
import { EUIView_T } from '../../../framework/ui/widgets/EUIView_T';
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

/** All treasures, or all war souls that nobody uses. */
export class HuishouEqmHouseComponent extends skinned(EUIView_T, ZbComponent) {
  declare private kind: number;

  override f_start(): void {
    super.f_start();
    this.kind = $_VIEW_TYPE_BAOWU;
  }
  f_setData(kind: number): void {
    this.kind = kind;
    if (this.$_isDrawInit) this.f_drawData();
  }

  override f_configUI(): void {
    super.f_configUI();
    const list = Manager_T.$_pool.f_create(ScrollerContainer2);
    list.f_initialize(HouseItem, CELL.width, CELL.height, CELL.perRow);
    this.$_scroller.f_container = list;
    const change = (kind: number) => () => {
      if (kind !== this.kind) GameManager.$_model.f_huishou.raise(HuishouEvent.$_CHANGE_VIEW, kind);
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
    const draw = () => this.later(this.f_drawList);
    const items = GameManager.$_model.f_getItems();
    this.f_addE(items, ItemsEvent.$_ITEM_UPDATE_EVENT, draw);
    this.f_addE(items, ItemsEvent.$_HERO_UPDATE_EVENT, draw);
    this.f_addE(GameManager.$_model.f_huishou, HuishouEvent.$_UPDATE_ZHANLING, draw);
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
    GameManager.$_model.f_getHeroHouse().$_viewType = this.kind;
    const things = this.things.sort(
      (a, b) => a.f_getStar() - b.f_getStar() || a.f_quality - b.f_quality || a.f_base_id - b.f_base_id,
    );
    this.$_scroller.f_container?.f_setDataProvider(things);
    this.$_emptyTxt.text = things.length ? '' : word(EMPTY[this.kind]);
  }
  private get things(): ItemsModelInfo[] {
    if (this.kind === $_VIEW_TYPE_ZHANLING) {
      return GameManager.$_model.f_hero.$_soulItemList.filter(({ pos }) => pos <= 0).map((soul) => soul.f_itemsInfo);
    }
    const items = GameManager.$_model.f_getItems();
    const pieces = items.f_getBagStore().f_equipIdList.flatMap((id) => items.f_getBagItem(id) ?? []);
    return pieces.filter((piece) => piece.f_isBaowu());
  }
}
