import { OpenCVO } from '../../core/config/OpenCVO';
import { GameManager } from '../../core/GameManager';
import { models } from '../../core/registry/models';
import { FloatMsg } from '../../core/ui/FloatMsg';
import { BaseModel_T } from '../../framework/BaseModel_T';
import { word } from '../../framework/LangManager_T';
import type { ItemsModelInfo } from '../../items/stores/ItemsModelInfo';
import type { CardConfigCVO } from '../cards/CardConfigCVO';
import type { CardTupoCVO } from '../cards/growthTables';
import type { StarSubject } from '../growth/star/StarSubject';
import { countAvailable, countRequired } from '../lineup/growthChecks';
import { heroStore } from '../lineup/heroStore';
import { BATTLE_POSITIONS } from '../lineup/IHeroModel';
import { HeroHouseConst, HeroHouseEvent } from './HeroHouseConst';
import { canCompose } from './offers';

/** How close the player is to composing, which adds a star to a hero that he already has. */
export class HeroHouseTupoData {
  /** Whether the player has everything that is required. */
  $_isSatisfy = false;
  /** Id of the hero that would gain the star, 0 if the player has none. */
  $_mainHeroId = 0;
  /** How many of the requirements the player has. */
  pro = 0;
  /** Number of requirements. Each required hero and each other cost counts as one. */
  all = 0;
}

/** The player's selection in the hero house: a card to compose, or a hero to exchange. */
export class HeroHouseModel extends BaseModel_T {
  // Compose tab

  /** Id of the selected card. */
  declare $_selectHero: number;
  declare $_selectHeroCamp: number;
  /** Initial star of the selected card. */
  declare $_selectHeroStar: number;
  /** Id of the hero that would gain the star, 0 if the player has none. */
  declare $_composeMainDoubleId: number;

  // Exchange and decompose tabs

  /** Id of the selected hero. */
  declare $_selectHeroID: number;
  /** Ids of the material heroes for the exchange, in the order in which they were selected. */
  declare $_selectChangeId: number[];
  /**
   * Number of material heroes that the exchange costs, by their card id. Contains only the cards that have a special
   * price for the selected hero. `f_changeNeed` uses the normal price for all others.
   */
  declare $_matCountMap: Map<number, number>;
  /** Item id of the material heroes. The exchange turns the selected hero into a hero with this item id. */
  declare $_getChangeSelectBaseId: number;
  /** Card id of the material heroes. The exchange turns the selected hero into a hero of this card. */
  declare $_changeSelectHeroBaseId: number;

  /** The list shown: a tab of the hero house (`HeroHouseConst`), or a kind of items to recycle (`HuishouConst`). */
  declare $_viewType: number;
  /** Camps in which a card can be composed. */
  declare $_campRedFlag: Map<number, boolean>;
  /** Progress by card id. Cleared whenever the list of cards is drawn. */
  declare $_progress: Map<number, HeroHouseTupoData>;
  /** Whether the player has opened the compose tab since he last gained a hero. */
  declare $_isEnterView: boolean;

  override f_init(): void {
    this.$_selectHero = 0;
    this.$_selectHeroCamp = 0;
    this.$_selectHeroStar = 0;
    this.$_composeMainDoubleId = 0;
    this.$_selectHeroID = 0;
    this.$_selectChangeId = [];
    this.$_matCountMap = new Map();
    this.$_getChangeSelectBaseId = 0;
    this.$_changeSelectHeroBaseId = 0;
    this.$_viewType = HeroHouseConst.$_TAB_COMPOSE;
    this.$_campRedFlag = new Map();
    this.$_progress = new Map();
    this.$_isEnterView = false;
  }

  // Composing

  get f_selectHero(): number {
    return this.$_selectHero;
  }
  /** Selects a card and deselects the material heroes. */
  set f_selectHero(card: number) {
    models.f_hero.f_clearTupoSelected();
    this.$_selectHero = card;
    this.$_selectHeroCamp = this.f_card?.$_camp ?? 0;
    this.raise(HeroHouseEvent.$_SELECT_HERO_HOUSE);
  }
  /** Call after the player's heroes have changed. Keeps the card and the material heroes that he still has. */
  refreshSelectedCard(): void {
    models.f_hero.deselectMissingMaterial();
    this.raise(HeroHouseEvent.$_SELECT_HERO_HOUSE);
  }
  get f_card(): CardConfigCVO | undefined {
    return this.$_selectHero ? GameManager.cvo.f_getCardConfigDicCVO().f_getCVO(this.$_selectHero) : undefined;
  }
  /** The hero that would gain the star, for the views that show the costs. */
  get f_subject(): StarSubject | undefined {
    const card = this.f_card;
    return card && { id: this.$_composeMainDoubleId, item: card.f_itemBase, camp: card.$_camp };
  }
  /**
   * Returns how close the player is to composing a hero of the card. If `collect` is false, returns an empty result as
   * soon as something is missing.
   */
  f_isCanTupo(card: CardConfigCVO | undefined, showTips: boolean, collect = true): HeroHouseTupoData {
    const result = new HeroHouseTupoData();
    const step = card && GameManager.cvo.f_getCardTupo().f_getCVO(card.$_tupoType, card.$_levType);
    if (!step || !OpenCVO.f_isOpenOne(OpenCVO.$_HERO_TUPO)) return result;
    const main = mainCopy(card, step);
    const copies = models.f_hero.f_getSelfLossIdList(card.f_itemBase, step.$_selfCnt, main);
    const others = step.f_getOtherCntList(card.f_starLossItem);
    const money = step.f_loss2;
    const requirements: (readonly [needed: number, count: () => number])[] = [
      [1, () => (main ? 1 : 0)],
      [step.$_selfCnt, () => copies.length],
      ...(money.num > 0 ? [[1, () => Number(money.f_isEnough(showTips, showTips))] as const] : []),
      ...step.f_getLoss1().map((loss) => [1, () => Number(loss.f_isEnough())] as const),
      [countRequired(others), () => countAvailable(others, main, copies)],
    ];
    for (const [needed, count] of requirements) {
      const held = count();
      if (held < needed && !collect) return new HeroHouseTupoData();
      result.all += needed;
      result.pro += held;
    }
    result.$_isSatisfy = result.pro >= result.all;
    result.$_mainHeroId = main;
    return result;
  }
  f_progressOf(card: CardConfigCVO): HeroHouseTupoData {
    const progress = this.$_progress.get(card.id) ?? this.f_isCanTupo(card, false);
    this.$_progress.set(card.id, progress);
    return progress;
  }
  /** Whether the player can compose any hero. */
  get f_composeRed(): boolean {
    const cards = GameManager.cvo.f_getCardConfigDicCVO();
    return cards.f_getHeroIDs().some((id) => {
      const card = cards.f_getCVO(id);
      return !!card && canCompose(card) && this.f_isCanTupo(card, false, false).$_isSatisfy;
    });
  }

  // Exchange

  get f_changeSelectHeroID(): number {
    return this.$_selectHeroID;
  }
  set f_changeSelectHeroID(id: number) {
    this.$_selectHeroID = id;
    this.$_selectChangeId = [];
    this.$_matCountMap.clear();
    this.$_getChangeSelectBaseId = 0;
    this.$_changeSelectHeroBaseId = 0;
    this.raise(HeroHouseEvent.$_SELECT_HERO_HOUSE);
  }
  get f_changeHero(): ItemsModelInfo | undefined {
    return heroStore().f_getItemById(this.$_selectHeroID);
  }
  f_getChangeLen(): number {
    return this.$_selectChangeId.length;
  }
  f_getChangeIsSelect(hero: ItemsModelInfo): boolean {
    return this.$_selectChangeId.includes(hero.id);
  }
  /** Number of material heroes that the exchange costs. */
  get f_changeNeed(): number {
    const star = this.f_changeHero?.f_getStar() ?? 0;
    const row = GameManager.cvo.f_getCardExchangeMa().f_getInfo(star);
    return this.$_matCountMap.get(this.$_changeSelectHeroBaseId) ?? row?.$_maCount ?? 0;
  }
  /** Selects a material hero, or deselects it if it is selected already. All of them must have the same card. */
  f_changeSelect(hero: ItemsModelInfo): void {
    const { $_selectChangeId: selected } = this;
    const first = heroStore().f_getItemById(selected[0] ?? 0);
    if (this.f_getChangeIsSelect(hero)) selected.splice(selected.indexOf(hero.id), 1);
    else if (first && first.f_base_id !== hero.f_base_id) FloatMsg.f_show(word('heroHouseIV10'));
    else if (first && selected.length >= this.f_changeNeed) FloatMsg.f_show(word('heroHouseIV11'));
    else {
      selected.push(hero.id);
      this.$_getChangeSelectBaseId = hero.f_base_id;
      this.$_changeSelectHeroBaseId = hero.f_heroCVO?.id ?? 0;
    }
    this.raise(HeroHouseEvent.$_EXCHANGE_SELECTED);
  }
  /**
   * Saves the selected material and returns a function that restores it, unless another hero has been selected. Heroes
   * that an exchange has used up in the meantime are left out.
   */
  f_saveExchangeSelection(): () => void {
    const { $_selectHeroID: hero, $_getChangeSelectBaseId: item, $_changeSelectHeroBaseId: card } = this;
    const materials = [...this.$_selectChangeId];
    return () => {
      if (hero !== this.$_selectHeroID) return;
      this.$_selectChangeId = materials.filter((id) => heroStore().f_getItemById(id));
      this.$_getChangeSelectBaseId = item;
      this.$_changeSelectHeroBaseId = card;
      // The exchange tab may show the target of the discarded selection.
      this.raise(HeroHouseEvent.$_EXCHANGE_SELECTED, -1);
    };
  }
}

/**
 * Returns the id of the hero of this card that would gain the star, 0 if the player has none. Heroes in battle positions
 * come first.
 */
function mainCopy(card: CardConfigCVO, step: CardTupoCVO): number {
  const store = heroStore();
  const battleHeroes = BATTLE_POSITIONS.map((position) => store.f_getItemByPos(position));
  const found = [...battleHeroes, ...store.f_getInfoListByBase(card.f_itemBase, true)].find(
    (hero) =>
      hero?.f_base_id === card.f_itemBase && hero.f_getStar() === card.$_levType && hero.f_level >= step.$_needLev,
  );
  return found?.id ?? 0;
}
