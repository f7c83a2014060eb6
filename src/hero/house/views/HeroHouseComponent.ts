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
/** Texts of the list by tab: its title, and the text that it shows if it is empty. */
const texts: Record<number, { title: string; empty: string }> = {
  [$_TAB_COMPOSE]: { title: 'heroHouseIV12', empty: 'heroIV25' },
  [$_TAB_EXCHANGE]: { title: 'heroHouseIV13', empty: 'heroHouseIV4' },
  [$_TAB_FENJIE]: { title: 'heroHouseIV14', empty: 'heroIV12' },
};

/** The list of cards or heroes in the lower part of each tab, with a filter by camp. */
export class HeroHouseComponent extends skinned(EUIView_T, HeroHouseItemSkin) {
  /** Tab that contains the list. */
  $_componentType: number = $_TAB_COMPOSE;
  /** Camp that the list shows, 0 for all camps. */
  $_camp = 0;
  declare private list: Rows<CardConfigCVO | ItemsModelInfo>;
  /** True until the list of the current camp has been drawn. The first drawing selects the first card. */
  private isNew = true;

  private get house(): HeroHouseModel {
    return models.f_getHeroHouse();
  }
  /** Sets the camp. The tab that contains the list also sets `kind`, before it adds the list. */
  f_setData(camp: number, kind = this.$_componentType): void {
    this.$_componentType = kind;
    if (camp === this.$_camp) return;
    this.$_camp = camp;
    this.isNew = true;
    // The button that selects heroes for decomposing considers only this camp.
    models.f_huishou.$_heroFjCamp = camp;
    if (this.$_isDrawInit) this.f_drawData();
  }

  override f_configUI(): void {
    super.f_configUI();
    this.list = rowsIn(this.$_scroller, HeroHouseItem2, { columns: COLUMNS });
    for (const [camp, button] of [this.$_camp0, this.$_camp1, this.$_camp2, this.$_camp3].entries()) {
      this.button(() => this.f_setData(camp), button);
    }
    if (this.$_componentType === $_TAB_FENJIE) models.f_huishou.$_heroFjCamp = this.$_camp;
    this.f_drawData();
  }
  override f_addEvent(): void {
    super.f_addEvent();
    const place = () => this.f_move(...PLACE);
    this.f_addResize(place);
    place();
    this.f_addE(models.f_getItems(), ItemsEvent.$_HERO_UPDATE_EVENT, () => {
      // A redraw selects another hero. So the exchange tab is only redrawn when the animation of the exchange has
      // ended.
      if (this.$_componentType !== $_TAB_EXCHANGE) this.drawLater(this.f_drawList);
    });
    this.f_addE(this.house, HeroHouseEvent.$_EXCHANGE_EFF, () => {
      if (this.$_componentType === $_TAB_EXCHANGE) this.drawLater(this.f_drawList);
    });
  }

  private f_drawData(): void {
    const marks = [this.$_campSelect0, this.$_campSelect1, this.$_campSelect2, this.$_campSelect3];
    for (const [camp, mark] of marks.entries()) mark.visible = camp === this.$_camp;
    this.$_itemType.text = word(texts[this.$_componentType].title);
    this.f_drawList();
  }
  private f_drawList(): void {
    const tab = this.$_componentType;
    this.house.$_viewType = tab;
    let entries: (CardConfigCVO | ItemsModelInfo)[];
    if (tab === $_TAB_COMPOSE) entries = this.f_drawCompose();
    else if (tab === $_TAB_EXCHANGE) entries = this.f_drawExchange();
    else entries = heroesToDecompose(this.$_camp);
    this.$_scroller.f_scrollTo(0, false);
    this.list.show(entries);
    this.$_emptyTxt.html = entries.length ? '' : word(texts[tab].empty);
    const reds = [this.$_redPoint0, this.$_redPoint1, this.$_redPoint2, this.$_redPoint3];
    for (const [camp, red] of reds.entries()) {
      red.visible = tab === $_TAB_COMPOSE && !!this.house.$_campRedFlag.get(camp);
    }
  }
  /**
   * Returns the cards to compose, beginning with those for which the player has everything. Selects the first one. If
   * only the player's heroes have changed, keeps the selected card as long as it is in the list.
   */
  f_drawCompose() {
    const { house, $_camp } = this;
    house.$_progress.clear();
    const all = cardsToCompose().map((card) => ({ card, isReady: house.f_progressOf(card).$_isSatisfy }));
    house.$_campRedFlag = new Map(all.flatMap(({ card, isReady }) => (isReady ? [[card.$_camp, true] as const] : [])));
    const cards = all
      .filter(({ card }) => !$_camp || card.$_camp === $_camp)
      .sort((a, b) => Number(b.isReady) - Number(a.isReady) || a.card.$_tupoMax - b.card.$_tupoMax)
      .map(({ card }) => card);
    const isKept = !this.isNew && cards.some(({ id }) => id === house.f_selectHero);
    this.isNew = false;
    if (isKept) house.refreshSelectedCard();
    else if (cards.length) {
      house.$_selectHeroStar = cards[0].$_levType;
      house.f_selectHero = cards[0].id;
    }
    return cards;
  }
  /** Returns the heroes to exchange and selects the first one. */
  f_drawExchange() {
    const heroes = heroesToExchange(this.$_camp);
    this.house.f_changeSelectHeroID = heroes[0]?.id ?? 0;
    return heroes;
  }
}
