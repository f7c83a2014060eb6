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

/** Progress towards composing a card. */
export class HeroHouseTupoData {
  $_isSatisfy = false;
  /** Id of the copy that is starred up, 0 if there is none. */
  $_mainHeroId = 0;
  // Available and required number of copies, other heroes and costs
  pro = 0;
  all = 0;
}

/** Selections of the player in the hero house: a card to compose, or a hero to exchange. */
export class HeroHouseModel extends BaseModel_T {
  declare $_selectHero: number;
  declare $_selectHeroCamp: number;
  /** Initial star of the card to compose. */
  declare $_selectHeroStar: number;
  /** Id of the copy that is starred up, 0 if there is none. */
  declare $_composeMainDoubleId: number;
  declare $_selectHeroID: number;
  /** Ids of the material heroes for the exchange, in the order in which they were selected. */
  declare $_selectChangeId: number[];
  /** Number of material heroes by card, for cards that only certain heroes can be exchanged into. */
  declare $_matCountMap: Map<number, number>;
  // Item id and card id of the material heroes. The hero is exchanged into this card
  declare $_getChangeSelectBaseId: number;
  declare $_changeSelectHeroBaseId: number;
  /** Content of the lists: a tab or a kind of recyclable item. */
  declare $_viewType: number;
  /** Camps in which a card can be composed. */
  declare $_campRedFlag: Map<number, boolean>;
  /** Progress by card id, from the last time the list of cards was drawn. */
  declare $_progress: Map<number, HeroHouseTupoData>;
  /** Whether the player has opened the house since the last new hero. */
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
  /** Selected material is kept as long as the same card is selected. */
  set f_selectHero(card: number) {
    const team = models.f_hero;
    if (card !== this.$_selectHero) team.f_clearTupoSelected();
    else team.deselectMissingMaterial();
    this.$_selectHero = card;
    this.$_selectHeroCamp = this.f_card?.$_camp ?? 0;
    this.raise(HeroHouseEvent.$_SELECT_HERO_HOUSE);
  }
  get f_card(): CardConfigCVO | undefined {
    return this.$_selectHero ? GameManager.cvo.f_getCardConfigDicCVO().f_getCVO(this.$_selectHero) : undefined;
  }
  /** Subject for views that show the cost of the star-up. */
  get f_subject(): StarSubject | undefined {
    const card = this.f_card;
    return card && { id: this.$_composeMainDoubleId, item: card.f_itemBase, camp: card.$_camp };
  }
  /**
   * Returns the progress towards composing the card. If `collect` is false, stops counting at the first missing part.
   */
  f_isCanTupo(card: CardConfigCVO | undefined, showTips: boolean, collect = true): HeroHouseTupoData {
    const result = new HeroHouseTupoData();
    const step = card && GameManager.cvo.f_getCardTupo().f_getCVO(card.$_tupoType, card.$_levType);
    if (!step || !OpenCVO.f_isOpenOne(OpenCVO.$_HERO_TUPO)) return result;
    const main = mainCopy(card, step);
    const copies = models.f_hero.f_getSelfLossIdList(card.f_itemBase, step.$_selfCnt, main);
    const others = step.f_getOtherCntList(card.f_starLossItem);
    const money = step.f_loss2;
    const parts: (readonly [needed: number, count: () => number])[] = [
      [1, () => (main ? 1 : 0)],
      [step.$_selfCnt, () => copies.length],
      ...(money.num > 0 ? [[1, () => Number(money.f_isEnough(showTips, showTips))] as const] : []),
      ...step.f_getLoss1().map((loss) => [1, () => Number(loss.f_isEnough())] as const),
      [countRequired(others), () => countAvailable(others, main, copies)],
    ];
    for (const [needed, count] of parts) {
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
    const known = this.$_progress.get(card.id) ?? this.f_isCanTupo(card, false);
    this.$_progress.set(card.id, known);
    return known;
  }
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
  /** Number of material heroes for an exchange into the selected card. */
  get f_changeNeed(): number {
    const star = this.f_changeHero?.f_getStar() ?? 0;
    const row = GameManager.cvo.f_getCardExchangeMa().f_getInfo(star);
    return this.$_matCountMap.get(this.$_changeSelectHeroBaseId) ?? row?.$_maCount ?? 0;
  }
  /** Selects or deselects a material hero. */
  f_changeSelect(hero: ItemsModelInfo): void {
    const { $_selectChangeId: picked } = this;
    const first = heroStore().f_getItemById(picked[0] ?? 0);
    if (this.f_getChangeIsSelect(hero)) picked.splice(picked.indexOf(hero.id), 1);
    else if (first && first.f_base_id !== hero.f_base_id) FloatMsg.f_show(word('heroHouseIV10'));
    else if (first && picked.length >= this.f_changeNeed) FloatMsg.f_show(word('heroHouseIV11'));
    else {
      picked.push(hero.id);
      this.$_getChangeSelectBaseId = hero.f_base_id;
      this.$_changeSelectHeroBaseId = hero.f_heroCVO?.id ?? 0;
    }
    this.raise(HeroHouseEvent.$_EXCHANGE_SELECTED);
  }
  /** Remembers the selection and returns a function that restores it. */
  f_saveExchangeSelection(): () => void {
    const { $_selectHeroID: hero, $_getChangeSelectBaseId: item, $_changeSelectHeroBaseId: card } = this;
    const picked = [...this.$_selectChangeId];
    return () => {
      if (hero !== this.$_selectHeroID) return;
      this.$_selectChangeId = picked;
      this.$_getChangeSelectBaseId = item;
      this.$_changeSelectHeroBaseId = card;
    };
  }
}

/**
 * Returns the id of the copy that is starred up, 0 if there is none. Prefers heroes in battle positions, then others
 * that cannot be spent, because the star-up consumes the spare ones.
 */
function mainCopy(card: CardConfigCVO, step: CardTupoCVO): number {
  const store = heroStore();
  const fighters = BATTLE_POSITIONS.map((position) => store.f_getItemByPos(position));
  const others = store
    .f_getInfoListByBase(card.f_itemBase, true)
    .sort((a, b) => Number(a.f_isCanLoss()) - Number(b.f_isCanLoss()));
  const found = [...fighters, ...others].find(
    (hero) =>
      hero?.f_base_id === card.f_itemBase && hero.f_getStar() === card.$_levType && hero.f_level >= step.$_needLev,
  );
  return found?.id ?? 0;
}
