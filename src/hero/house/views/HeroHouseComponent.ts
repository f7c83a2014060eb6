import { models } from '../../../core/registry/models';
import { skinned } from '../../../engine';
import { word } from '../../../framework/LangManager_T';
import { type Rows, rowsIn } from '../../../framework/ui/scroll/rowsIn';
import { EUIView_T } from '../../../framework/ui/widgets/parts/EUIView_T';
import { ItemsEvent } from '../../../items/stores/ItemsConst';
import type { ItemsModelInfo } from '../../../items/stores/ItemsModelInfo';
import type { CardConfigCVO } from '../../cards/CardConfigCVO';
import { HeroHouseConst, HeroHouseEvent } from '../HeroHouseConst';
import type { HeroHouseModel } from '../HeroHouseModel';
import { cardsToCompose, heroesToDecompose, heroesToExchange } from '../offers';
import { HeroHouseItemSkin } from '../skins';
import { HeroHouseItem2 } from './HeroHouseItem2';

const { $_TAB_COMPOSE, $_TAB_EXCHANGE, $_TAB_FENJIE } = HeroHouseConst;
const PLACE = [-4, 770] as const;
const COLUMNS = 5;
const looks: Record<number, { title: string; empty: string }> = {
  [$_TAB_COMPOSE]: { title: 'heroHouseIV12', empty: 'heroIV25' },
  [$_TAB_EXCHANGE]: { title: 'heroHouseIV13', empty: 'heroHouseIV4' },
  [$_TAB_FENJIE]: { title: 'heroHouseIV14', empty: 'heroIV12' },
};

/** The list of heroes below a tab of the house, with a filter by camp. */
export class HeroHouseComponent extends skinned(EUIView_T, HeroHouseItemSkin) {
  /** Tab that the list belongs to. */
  $_componentType: number = $_TAB_COMPOSE;
  /** 0 for all camps. */
  $_camp = 0;
  declare private list: Rows<CardConfigCVO | ItemsModelInfo>;
  /** True until the first draw, which ignores any earlier selection. */
  private isNew = true;

  private get house(): HeroHouseModel {
    return models.f_getHeroHouse();
  }
  f_setData(camp: number, kind = this.$_componentType): void {
    this.$_componentType = kind;
    this.$_camp = camp;
    // Automatic selection for decomposing is limited to this camp as well.
    models.f_huishou.$_heroFjCamp = camp;
    if (this.$_isDrawInit) this.f_drawData();
  }

  override f_configUI(): void {
    super.f_configUI();
    this.list = rowsIn(this.$_scroller, HeroHouseItem2, { columns: COLUMNS });
    for (const [camp, button] of [this.$_camp0, this.$_camp1, this.$_camp2, this.$_camp3].entries()) {
      this.button(() => this.f_setData(camp), button);
    }
    this.f_drawData();
  }
  override f_addEvent(): void {
    super.f_addEvent();
    const place = () => this.f_move(...PLACE);
    this.f_addResize(place);
    place();
    this.f_addE(models.f_getItems(), ItemsEvent.$_HERO_UPDATE_EVENT, () => {
      // Redrawing would select another hero while the effect of an exchange is still playing.
      if (this.$_componentType !== $_TAB_EXCHANGE) this.drawLater(this.f_drawList);
    });
    this.followHoldings(() => {
      if (this.$_componentType === $_TAB_COMPOSE) this.f_drawList();
    });
    this.f_addE(this.house, HeroHouseEvent.$_EXCHANGE_EFF, () => {
      if (this.$_componentType === $_TAB_EXCHANGE) this.drawLater(this.f_drawList);
    });
  }

  private f_drawData(): void {
    const marks = [this.$_campSelect0, this.$_campSelect1, this.$_campSelect2, this.$_campSelect3];
    for (const [camp, mark] of marks.entries()) mark.visible = camp === this.$_camp;
    this.$_itemType.text = word(looks[this.$_componentType].title);
    this.f_drawList();
    this.$_scroller.f_scrollTo(0, false);
  }
  private f_drawList(): void {
    const kind = this.$_componentType;
    this.house.$_viewType = kind;
    const offered =
      kind === $_TAB_COMPOSE
        ? this.f_drawCompose()
        : kind === $_TAB_EXCHANGE
          ? this.f_drawExchange()
          : heroesToDecompose(this.$_camp);
    this.list.show(offered);
    this.$_emptyTxt.html = offered.length ? '' : word(looks[kind].empty);
    const reds = [this.$_redPoint0, this.$_redPoint1, this.$_redPoint2, this.$_redPoint3];
    for (const [camp, red] of reds.entries()) {
      red.visible = kind === $_TAB_COMPOSE && !!this.house.$_campRedFlag.get(camp);
    }
  }
  /** Sorts cards that can be composed now to the front. Keeps the selected card if it is still listed. */
  f_drawCompose() {
    const { house, $_camp } = this;
    house.$_progress.clear();
    const all = cardsToCompose().map((card) => ({ card, canDo: house.f_progressOf(card).$_isSatisfy }));
    house.$_campRedFlag = new Map(all.flatMap(({ card, canDo }) => (canDo ? [[card.$_camp, true] as const] : [])));
    const cards = all
      .filter(({ card }) => !$_camp || card.$_camp === $_camp)
      .sort((a, b) => Number(b.canDo) - Number(a.canDo) || a.card.$_tupoMax - b.card.$_tupoMax)
      .map(({ card }) => card);
    const chosen = (!this.isNew && cards.find(({ id }) => id === house.f_selectHero)) || cards[0];
    this.isNew = false;
    if (chosen) {
      house.$_selectHeroStar = chosen.$_levType;
      house.f_selectHero = chosen.id;
    }
    return cards;
  }
  f_drawExchange() {
    const heroes = heroesToExchange(this.$_camp);
    this.house.f_changeSelectHeroID = heroes[0]?.id ?? 0;
    return heroes;
  }
}
