import { OpenCVO } from '../../core/config/OpenCVO';
import { GameManager } from '../../core/GameManager';
import { CountDownVO } from '../../core/net/CountDownVO';
import { controls } from '../../core/registry/controls';
import { models } from '../../core/registry/models';
import { RoleEvent } from '../../core/role/RoleEvent';
import { SaveDataUtil } from '../../core/save/SaveDataUtil';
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

const Draw = { GROW: 1, BATTLE: 2, ASSIST: 4, BOOK: 8 } as const;

/** From this quality on, heroes are recommended as replacements for weaker ones, and are not replaced themselves. */
const GOOD_QUALITY = 'S';
const FIRST_ASSIST = 11;

type Sender = Parameters<typeof EventFunManager.f_addFun>[0];

const byPosition = (positions: readonly number[], isRed: (position: number) => boolean): Record<number, boolean> =>
  Object.fromEntries(positions.map((position) => [position, isRed(position)]));

/** The player's own team. The heroes themselves are in the hero store; the server decides their positions. */
export class HeroModel extends TeamTips {
  /** Last result of `f_hasBestHero`, as the hero screen shows it. */
  declare $_hasBestQuality: boolean;
  /** Attributes that each position gives to its hero. */
  declare $_posAttrs: Record<number, Attributes>;
  /** Card ids of all heroes that the player has ever had, in the order in which they came. */
  declare $_ownBaseArr: number[];
  declare private books: Set<number>;

  // For the equipment screens: the position for which the player chooses something, and whether to transfer levels
  declare $_heroUpPos: number;
  declare $_wearTransferUp: boolean;
  declare $_wearTransferType: number;

  /** Time until the next hero can be shared. */
  declare $_shareCd: CountDownVO;
  // Attributes before and after a new phase, while the screen shows them
  declare $_curAttrVO: AttrVO | null;
  declare $_nextAttrVO: AttrVO | null;

  override f_init(): void {
    super.f_init();
    this.$_hasBestQuality = false;
    this.$_posAttrs = {};
    this.$_ownBaseArr = [];
    this.books = new Set();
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
    this.f_invalidGrowRed();
    this.f_invalidBattleRed();
    this.f_invalidAssistRed();
  }
  /**
   * Requests the state of the war souls. Call it also when a soul has been gained or lost, because no other message
   * contains them.
   */
  override f_ask(): void {
    controls.$_hero.f_reqHeroSoulInfo();
  }
  f_soulsChanged(): void {
    Manager_T.$_render.f_add(this.f_ask, this, 1, 1);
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
  /** Number of occupied battle positions. */
  private get fighters(): number {
    return BATTLE_POSITIONS.filter((position) => this.f_getItemByPos(position)).length;
  }
  private get isFull(): boolean {
    return this.fighters >= Math.min(models.$_role?.f_battleCnt ?? 0, HeroConst.$_BATTLE_CNT);
  }
  /**
   * Returns the heroes that can stand at a position. Excludes heroes that are in use, and second copies of a card in
   * the team. With `letter`, returns only heroes of at least that quality.
   */
  candidates(position: number, letter?: string): ItemsModelInfo[] {
    const others = heroStore()
      .f_getCombatList()
      .filter((hero) => hero.pos !== position);
    const fights = (at: number) => at > 0 && at <= HeroConst.$_BATTLE_HERO_CNT;
    const isFree = ({ pos }: ItemsModelInfo) => pos <= 0 || (fights(position) && !fights(pos));
    const quality = GameManager.cvo.f_getCardQuality();
    return heroStore()
      .f_getBagList([], false)
      .filter((hero) => {
        const card = hero.f_heroCVO;
        if (!card || card.f_isMainRole || !isFree(hero) || !hero.f_isCanBattle) return false;
        if (others.some((other) => other.id !== hero.id && other.f_heroCVO?.id === card.id)) return false;
        return !letter || quality.f_isBestOrEquals(letter, card.$_quality);
      });
  }
  /** Number of open and empty battle positions for which the player has a hero. */
  get f_vacancies(): number {
    const open = models.$_role?.f_battleCnt ?? 0;
    const empty = BATTLE_POSITIONS.filter((position) => position <= open && !this.f_getItemByPos(position));
    if (!empty.length) return 0;
    const cards = new Set(this.candidates(empty[0]).map(({ f_heroCVO }) => f_heroCVO?.id));
    return Math.min(empty.length, cards.size);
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
  /** The hero fights and has all ordinary stars, but the player has not yet opened the growth beyond them. */
  override f_isSantaOpenRed(hero: ItemsModelInfo | null | undefined): boolean {
    return !!hero && models.f_getHeroSanta().f_getSysIsOpen(hero) && !hero.f_santaInfo && !hero.f_isClickSanta;
  }
  /** Returns whether only the goals keep the main role from growing further. */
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
  override f_hasBestHero(hero: ItemsModelInfo | null | undefined, checkFull = true): boolean {
    if (!hero || hero.pos <= HeroConst.$_HERO_POS_MASTER) return false;
    if (checkFull && !this.isFull) return false;
    const letter = hero.f_heroCVO?.$_quality ?? '';
    if (GameManager.cvo.f_getCardQuality().f_isBestOrEquals(GOOD_QUALITY, letter)) return false;
    // Levels are refunded when a hero is reset, but stars are hard to replace. So the new hero needs at least as many
    // stars.
    const star = hero.f_getStar();
    const { seen } = this;
    return this.candidates(hero.pos, GOOD_QUALITY).some(
      (one) => one.f_getStar() >= star && !seen.includes(`${one.id}`),
    );
  }
  private get seen(): string[] {
    return GameManager.$_save.f_getValue(SaveDataUtil.$_HEROES_SEEN).split(',');
  }
  /** Marks the candidates for a position as seen, so that their red dots disappear. */
  markCandidatesSeen(position: number): void {
    const { seen } = this;
    const newIds = this.candidates(position, GOOD_QUALITY).flatMap(({ id }) => (seen.includes(`${id}`) ? [] : `${id}`));
    if (!newIds.length) return;
    const held = seen.filter((id) => heroStore().f_getItemById(Number(id)));
    GameManager.$_save.put(SaveDataUtil.$_HEROES_SEEN, [...held, ...newIds].join(','));
    this.f_invalidBattleRed();
  }
  /** Returns whether the hero that an item stands for would activate the combination skill of a hero in the team. */
  f_hasJiban(item: number): boolean {
    const { cvo } = GameManager;
    const whole = cvo.f_getHecheng().f_clipToItemBase(item) || item;
    const card = cvo.f_getCardConfigDicCVO().f_getCVOByItem(whole);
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
    // War souls belong to the position, so they depend on the hero there.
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
  /** Main roles have no page in the hero book. */
  private get isBookRed(): boolean {
    const isWaiting = ({ $_card_id: card, $_quality: place }: CardHeroBookCVO) =>
      place !== Hero_location_type.$_CENTER2 && this.f_isHaveHero(card) && !this.f_isGetHeroBook(card);
    return GameManager.cvo.f_getCardHeroBook().f_getAll().some(isWaiting);
  }
  private get growReds(): Reds {
    const canLevel = (hero: ItemsModelInfo | undefined) =>
      this.f_isCanLevUp(hero) || this.f_isCanPhase(hero) || this.f_isAimUpRed(hero);
    const canStar = (hero: ItemsModelInfo | undefined) => this.f_isCanTupo(hero) || this.f_isSantaOpenRed(hero);
    const ofHeroes = (isRed: typeof canLevel) =>
      byPosition(BATTLE_POSITIONS, (position) => isRed(this.f_getItemByPos(position)));
    const house = models.f_getHeroHouse();
    return {
      [RedId.HERO_LEVEL]: () => ofHeroes(canLevel),
      [RedId.HERO_STAR]: () => ofHeroes(canStar),
      // The house can compose a new hero, and the player has not opened it since the last change.
      [RedId.HERO_HOUSE]: () => !house.$_isEnterView && house.f_composeRed,
    };
  }
  private get betterReds(): Record<number, boolean> {
    const { isFull } = this;
    return byPosition(BATTLE_POSITIONS, (at) => isFull && this.f_hasBestHero(this.f_getItemByPos(at), false));
  }
  private get assistReds(): Record<number, boolean> {
    const open = models.$_role?.f_assistCnt ?? 0;
    const places = Array.from({ length: HeroConst.$_ASSIST_CNT }, (_, i) => FIRST_ASSIST + i);
    const isOpen = (at: number) => at < FIRST_ASSIST + open && !this.f_getItemByPos(at);
    return byPosition(places, (at) => isOpen(at) && this.candidates(at).length > 0);
  }

  // Attributes

  f_updPosAttrs(byPosition: Record<number, Attributes>): void {
    this.$_posAttrs = byPosition;
    this.raise(HeroEvent.$_POS_ATTRS);
  }
  /** Returns the team with its battle attributes. The camp of the extra card counts towards the bonds. */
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

  // Heroes that the player has had, and their rewards in the hero book

  /** `time` is 0 for the heroes that are sent at login. */
  f_addOwnBase(card: number, time: number, isLast = false): void {
    if (!this.$_ownBaseArr.includes(card)) this.$_ownBaseArr.push(card);
    this.f_invalidate(Draw.BOOK);
    if (time && isLast) this.raise(HeroEvent.$_HERO_ADD);
  }
  f_isHaveHero(card: number): boolean {
    return this.$_ownBaseArr.includes(card);
  }
  /** Sets the cards whose reward the player has claimed. */
  f_initBooks(cards: Iterable<number>): void {
    this.books = new Set(cards);
    this.f_invalidate(Draw.BOOK);
    this.raise(HeroEvent.$_UPDATE_HERO_ALL);
  }
  f_addBook(card: number): void {
    this.books.add(card);
    this.f_invalidate(Draw.BOOK);
    this.raise(HeroEvent.$_UPDATE_HERO_ONE, card);
  }
  f_isGetHeroBook(card: number): boolean {
    return this.books.has(card);
  }
}
