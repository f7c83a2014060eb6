import { OpenCVO } from '../../core/config/OpenCVO';
import { GameManager } from '../../core/GameManager';
import { CountDownVO } from '../../core/net/CountDownVO';
import { controls } from '../../core/registry/controls';
import { models } from '../../core/registry/models';
import { RoleEvent } from '../../core/role/RoleEvent';
import type { Reds } from '../../framework/BaseModel_T';
import { EventFunManager } from '../../framework/EventFunManager';
import { Manager_T } from '../../framework/Manager_T';
import { RedEvent } from '../../home/red/RedConst';
import { RedId } from '../../home/red/RedId';
import { ItemsModelInfo } from '../../items/stores/ItemsModelInfo';
import type { AttrVO } from '../attributes/AttrVO';
import { Hero_location_type } from '../cards/Hero_location_type';
import { HeroConst } from '../cards/HeroConst';
import type { CardHeroBookCVO } from '../cards/tables';
import { HeroSantaEvent } from '../growth/beyond/HeroSantaConst';
import { canLevUp, canPhase, canTupo, isOpen } from './growthChecks';
import { HeroEvent } from './HeroEvent';
import { heroStore } from './heroStore';
import { BATTLE_POSITIONS, type HeroOrId } from './IHeroModel';
import { TeamTips } from './TeamTips';
import { type Attributes, teamWithAttributes } from './teamAttributes';

/** Flags for `f_invalidate`: which red dots need an update. The base class uses 16 (`$_DRAW_SOUL_RED`). */
const Draw = { GROW: 1, BATTLE: 2, ASSIST: 4, BOOK: 8 } as const;

/** A red dot advises the player to replace heroes below this quality with heroes of this quality or better. */
const GOOD_QUALITY = 'S';
/** First position of the assistants. */
const FIRST_ASSIST = 11;

type Sender = Parameters<typeof EventFunManager.f_addFun>[0];

/** Returns for each position whether it has a red dot. */
const redsByPosition = (positions: readonly number[], isRed: (position: number) => boolean): Record<number, boolean> =>
  Object.fromEntries(positions.map((position) => [position, isRed(position)]));

/** The player's own line-up. The hero store contains the heroes, with the positions that the server has sent. */
export class HeroModel extends TeamTips {
  /** Last result of `f_hasBestHero` for the hero on the hero screen. */
  declare $_hasBestQuality: boolean;
  /** Attributes that each position gives to its hero. */
  declare $_posAttrs: Record<number, Attributes>;
  /** Card ids of all heroes that the player owns or has owned, oldest first. */
  declare $_ownBaseArr: number[];
  /** Cards whose reward in the hero book has been claimed. */
  declare private claimedBooks: Set<number>;

  // State of the equipment screens
  /** Position for which the player chooses equipment. */
  declare $_heroUpPos: number;
  /** True if the client no longer asks whether new equipment takes over the levels of the old equipment. */
  declare $_wearTransferUp: boolean;
  /** The player's last answer to this question: a `WearType`. */
  declare $_wearTransferType: number;

  /** Time until the player can share a hero again. */
  declare $_shareCd: CountDownVO;
  // Attributes before and after a new phase. Null unless a screen shows them
  declare $_curAttrVO: AttrVO | null;
  declare $_nextAttrVO: AttrVO | null;

  override f_init(): void {
    super.f_init();
    this.$_hasBestQuality = false;
    this.$_posAttrs = {};
    this.$_ownBaseArr = [];
    this.claimedBooks = new Set();
    this.$_heroUpPos = 0;
    this.$_wearTransferUp = false;
    this.$_wearTransferType = 1;
    this.$_shareCd?.f_pool();
    this.$_shareCd = CountDownVO.f_create();
    this.$_curAttrVO = null;
    this.$_nextAttrVO = null;
    this.listen();
  }
  private listen(): void {
    const role = models.$_roleDispatcher;
    const listen = (sender: Sender, event: string, fun: (...args: never[]) => void) =>
      EventFunManager.f_addFun(sender, event, fun, this);
    listen(role, RoleEvent.$_UPDATE_COIN, this.f_invalidGrowRed);
    listen(role, RoleEvent.$_UPDATE_HERO_EXP, this.f_invalidGrowRed);
    listen(role, RoleEvent.$_UPDATE_LEVEL, this.f_invalidGrowRed);
    listen(role, RoleEvent.$_UPDATE_BATTLE_CNT, this.f_invalidBattleRed);
    listen(role, RoleEvent.$_UPDATE_ASSIST_CNT, this.f_invalidAssistRed);
    listen(models.red, RedEvent.$_RED_CHANGE, this.f_onRedChange);
    const beyond = models.f_getHeroSanta();
    listen(beyond, HeroSantaEvent.$_SANTA_ALL_INFO, this.f_invalidGrowRed);
    listen(beyond, HeroSantaEvent.$_SANTA_SINGLE_INFO, this.f_invalidGrowRed);
  }
  override f_afterLogin(): void {
    const { $_hero } = controls;
    $_hero.f_posAttrs();
    $_hero.f_reqHeroSoulInfo();
    this.f_invalidGrowRed();
    this.f_invalidBattleRed();
    this.f_invalidAssistRed();
  }
  /**
   * Requests the state of the war souls. Call it when one has been gained or lost, because item lists do not contain
   * them.
   */
  f_soulsChanged(): void {
    Manager_T.$_render.f_add(controls.$_hero.f_reqHeroSoulInfo, controls.$_hero, 1, 1);
  }

  // Role and positions

  get f_roleName(): string {
    return models.$_role?.f_showNickName ?? '';
  }
  get f_level(): number {
    return models.$_role?.f_level ?? 0;
  }
  get f_title(): number {
    return models.f_getTitleModel().$_nowTitleId;
  }
  f_getItemByPos(position: number): ItemsModelInfo | undefined {
    return heroStore().f_getItemByPos(position);
  }
  f_getEqmItem(position: number, type: number): ItemsModelInfo | undefined {
    return models.f_getItems().f_getEqmStore().f_getItem(position, type);
  }
  /** Whether a hero stands at every battle position that the player has opened. */
  private get isFull(): boolean {
    const occupied = BATTLE_POSITIONS.filter((position) => this.f_getItemByPos(position)).length;
    return occupied >= Math.min(models.$_role?.f_battleCnt ?? 0, HeroConst.$_BATTLE_CNT);
  }
  /**
   * Returns the heroes that the player can move to a position: heroes without a position and, for a battle position,
   * assistants. Leaves out heroes whose card already stands at another position, and heroes below `minQuality`.
   */
  candidates(position: number, minQuality?: string): ItemsModelInfo[] {
    const others = heroStore()
      .f_getCombatList()
      .filter((hero) => hero.pos !== position);
    const isForBattle = (pos: number) => pos > 0 && pos <= HeroConst.$_BATTLE_HERO_CNT;
    const isFree = ({ pos }: ItemsModelInfo) => pos <= 0 || (isForBattle(position) && !isForBattle(pos));
    const quality = GameManager.cvo.f_getCardQuality();
    return heroStore()
      .f_getBagList([], false)
      .filter((hero) => {
        const card = hero.f_heroCVO;
        if (!card || card.f_isMainRole || !isFree(hero) || !hero.f_isCanBattle) return false;
        if (others.some((other) => other.id !== hero.id && other.f_heroCVO?.id === card.id)) return false;
        return !minQuality || quality.f_isBestOrEquals(minQuality, card.$_quality);
      });
  }
  // Growth checks

  private find(hero: HeroOrId): ItemsModelInfo | undefined {
    return hero instanceof ItemsModelInfo ? hero : heroStore().f_getItemById(hero ?? 0);
  }
  override f_isCanLevUp(heroOrId: HeroOrId, showMsg = false): boolean {
    const hero = isOpen(OpenCVO.$_HERO_LEV) ? this.find(heroOrId) : undefined;
    return !!hero?.f_heroCVO && canLevUp(hero, hero.f_heroCVO, showMsg);
  }
  override f_isCanPhase(heroOrId: HeroOrId, showMsg = false): boolean {
    const hero = isOpen(OpenCVO.$_HERO_LEV) ? this.find(heroOrId) : undefined;
    return !!hero?.f_heroCVO && canPhase(hero, hero.f_heroCVO, showMsg);
  }
  override f_isCanTupo(heroOrId: HeroOrId, showMsg = false): boolean {
    const hero = isOpen(OpenCVO.$_HERO_TUPO) ? this.find(heroOrId) : undefined;
    const card = hero?.f_heroCVO;
    if (!hero || !card) return false;
    return canTupo(hero, card, showMsg, (count, needStar) =>
      this.f_getSelfLossIdList(card.f_itemBase, count, hero.id, needStar),
    );
  }
  /** Returns whether the hero can grow beyond ten stars, but the player has not yet opened the screen for that. */
  override f_isSantaOpenRed(hero: ItemsModelInfo | null | undefined): boolean {
    return !!hero && models.f_getHeroSanta().f_getSysIsOpen(hero) && !hero.f_santaInfo && !hero.f_isClickSanta;
  }
  /**
   * Returns whether the main role has reached the highest level and phase that the player's goal stars allow. To grow
   * further, it needs more goal stars (`tasks/goals`).
   */
  f_isToUpAim(): boolean {
    const hero = this.f_getItemByPos(HeroConst.$_HERO_POS_MASTER);
    const card = hero?.f_heroCVO;
    if (!hero || !card) return false;
    const levels = GameManager.cvo.f_getCardLev();
    const { f_level: level, f_phase: phase } = hero;
    if (level >= card.$_levMax || level < (levels.f_getMaxLev(card.$_levType, phase) ?? 0)) return false;
    return phase < GameManager.cvo.f_getAimTaskStar().f_maxPhase && phase >= levels.f_getMaxPhase(card, phase);
  }
  override f_isAimUpRed(heroOrId: HeroOrId): boolean {
    const hero = isOpen(OpenCVO.$_HERO_LEV) ? this.find(heroOrId) : undefined;
    const card = hero?.f_heroCVO;
    if (!hero || !card?.f_isMainRole || !this.f_isToUpAim()) return false;
    return hero.f_level < card.$_levMax && models.red.f_isRed(RedId.GOAL_STAR);
  }
  /**
   * Returns whether the player has a hero of a better quality for the position of `hero`. If `checkFull` is true, returns
   * false while other positions are empty.
   */
  override f_hasBestHero(hero: ItemsModelInfo | null | undefined, checkFull = true): boolean {
    if (!hero || hero.pos <= HeroConst.$_HERO_POS_MASTER) return false;
    if (checkFull && !this.isFull) return false;
    const quality = hero.f_heroCVO?.$_quality ?? '';
    if (GameManager.cvo.f_getCardQuality().f_isBestOrEquals(GOOD_QUALITY, quality)) return false;
    return this.candidates(hero.pos, GOOD_QUALITY).length > 0;
  }
  /**
   * Returns whether a hero would activate the combination skill of a hero in the line-up. `item` is the item id of the
   * hero or of its fragments.
   */
  f_hasJiban(item: number): boolean {
    const { cvo } = GameManager;
    const heroItem = cvo.f_getHecheng().f_clipToItemBase(item) || item;
    const card = cvo.f_getCardConfigDicCVO().f_getCVOByItem(heroItem);
    return (
      !!card &&
      BATTLE_POSITIONS.some((position) => {
        const hero = this.f_getItemByPos(position);
        return !!hero?.f_heroCVO?.accepts(card) && !this.f_isCombineSkillActive(hero);
      })
    );
  }

  // Red dots

  f_invalidGrowRed(): void {
    this.f_invalidate(Draw.GROW);
  }
  f_invalidBattleRed(): void {
    this.f_invalidate(Draw.BATTLE);
    // The hero at a position decides which war souls fit there.
    this.f_invalidSoulRed();
  }
  f_invalidAssistRed(): void {
    this.f_invalidate(Draw.ASSIST);
  }
  override f_newLevel(): void {
    this.f_invalidGrowRed();
    this.f_invalidSoulRed();
    this.f_checkJuexingRed();
  }
  f_onRedChange(id: number): void {
    if (id === RedId.GOAL_STAR) this.f_invalidGrowRed();
  }
  override get reds(): Reds {
    return {
      ...super.reds,
      ...(this.f_isInvalid(Draw.GROW) && this.growReds),
      ...(this.f_isInvalid(Draw.BATTLE) && { [RedId.HERO_BETTER]: () => this.betterReds }),
      ...(this.f_isInvalid(Draw.ASSIST) && { [RedId.HERO_ASSIST]: () => this.assistReds }),
      ...(this.f_isInvalid(Draw.BOOK) && { [RedId.HERO_BOOK]: () => this.isBookRed }),
    };
  }
  /** Whether the player can claim a reward in the hero book. Main roles have no page there. */
  private get isBookRed(): boolean {
    const isClaimable = ({ $_card_id: card, $_quality: location }: CardHeroBookCVO) =>
      location !== Hero_location_type.$_CENTER2 && this.f_isHaveHero(card) && !this.f_isGetHeroBook(card);
    return GameManager.cvo.f_getCardHeroBook().f_getAll().some(isClaimable);
  }
  private get growReds(): Reds {
    const canLevel = (hero: ItemsModelInfo | undefined) =>
      this.f_isCanLevUp(hero) || this.f_isCanPhase(hero) || this.f_isAimUpRed(hero);
    // The equipment is on the same page as the level.
    const canEquip = (hero: ItemsModelInfo | undefined) =>
      !!hero && models.f_getItems().f_bestEqmTypes(hero.pos, true).length > 0;
    const canStar = (hero: ItemsModelInfo | undefined) => this.f_isCanTupo(hero) || this.f_isSantaOpenRed(hero);
    const ofHeroes = (isRed: typeof canLevel) =>
      redsByPosition(BATTLE_POSITIONS, (position) => isRed(this.f_getItemByPos(position)));
    const house = models.f_getHeroHouse();
    return {
      [RedId.HERO_LEVEL]: () => ofHeroes((hero) => canLevel(hero) || canEquip(hero)),
      [RedId.HERO_STAR]: () => ofHeroes(canStar),
      // This red dot disappears when the player opens the compose tab of the hero house (`hero/house`).
      [RedId.HERO_HOUSE]: () => !house.$_isEnterView && house.f_composeRed,
    };
  }
  private get betterReds(): Record<number, boolean> {
    const { isFull } = this;
    return redsByPosition(BATTLE_POSITIONS, (pos) => isFull && this.f_hasBestHero(this.f_getItemByPos(pos), false));
  }
  private get assistReds(): Record<number, boolean> {
    const openCount = models.$_role?.f_assistCnt ?? 0;
    const positions = Array.from({ length: HeroConst.$_ASSIST_CNT }, (_, i) => FIRST_ASSIST + i);
    const isVacant = (position: number) => position < FIRST_ASSIST + openCount && !this.f_getItemByPos(position);
    return redsByPosition(positions, (position) => isVacant(position) && this.candidates(position).length > 0);
  }

  // Attributes

  f_updPosAttrs(byPosition: Record<number, Attributes>): void {
    this.$_posAttrs = byPosition;
  }
  /** Returns copies of the heroes with the attributes that they would have in battle: see `teamWithAttributes`. */
  f_calcHeroAddPosAttrs(team: readonly ItemsModelInfo[], extraCardId = 0): ItemsModelInfo[] {
    return teamWithAttributes(team, this.$_posAttrs, extraCardId);
  }
  f_saveHeroAttrs(current: AttrVO, next: AttrVO): void {
    this.f_removeHeroAttrs();
    this.$_curAttrVO = current;
    this.$_nextAttrVO = next;
  }
  f_removeHeroAttrs(): void {
    this.$_curAttrVO?.f_pool();
    this.$_nextAttrVO?.f_pool();
    this.$_curAttrVO = null;
    this.$_nextAttrVO = null;
  }

  // The hero book: cards of all heroes that the player owns or has owned, and their rewards

  /**
   * Adds a card to the hero book. At login, `time` is 0 and no event is raised. Later, the event is raised only for the
   * last card of a message (`isLast`).
   */
  f_addOwnBase(card: number, time: number, isLast = false): void {
    if (!this.$_ownBaseArr.includes(card)) this.$_ownBaseArr.push(card);
    this.f_invalidate(Draw.BOOK);
    if (time && isLast) this.raise(HeroEvent.$_HERO_ADD);
  }
  /** Returns whether the player has ever had a hero of this card. */
  f_isHaveHero(card: number): boolean {
    return this.$_ownBaseArr.includes(card);
  }
  /** Sets the cards whose reward the player has claimed. */
  f_initBooks(cards: Iterable<number>): void {
    const before = this.claimedBooks;
    this.claimedBooks = new Set(cards);
    this.f_invalidate(Draw.BOOK);
    for (const card of this.claimedBooks) if (!before.has(card)) this.raise(HeroEvent.$_UPDATE_HERO_ONE, card);
  }
  f_addBook(card: number): void {
    this.claimedBooks.add(card);
    this.f_invalidate(Draw.BOOK);
    this.raise(HeroEvent.$_UPDATE_HERO_ONE, card);
  }
  /** Returns whether the player has claimed the reward of this card. */
  f_isGetHeroBook(card: number): boolean {
    return this.claimedBooks.has(card);
  }
}
