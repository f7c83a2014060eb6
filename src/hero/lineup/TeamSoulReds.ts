import { OpenCVO } from '../../core/config/OpenCVO';
import { GameManager } from '../../core/GameManager';
import type { Reds } from '../../framework/BaseModel_T';
import { RedId } from '../../home/red/RedId';
import type { ItemsModelInfo } from '../../items/stores/ItemsModelInfo';
import { HeroEvent } from './HeroEvent';
import { BATTLE_POSITIONS } from './IHeroModel';
import type { SoulState } from './records';
import type { SoulItemInfo } from './SoulItemInfo';
import { TeamSouls } from './TeamSouls';

/** Sockets for war souls at each position. */
const SOCKETS = [1, 2, 3, 4, 5, 6, 7, 8];
/**
 * If the player can open one of the first four sockets of a position, the position has a red dot. The dot disappears
 * when he looks at the sockets.
 */
const FIRST_SOCKETS = 4;
/** Heroes up to this quality grade cannot wear war souls. */
const MAX_QUALITY_WITHOUT_SOULS = 3;

/** Flags by position and socket. */
type Flags = Record<number, Record<number, boolean>>;
const setFlag = (flags: Flags, position: number, socket: number): void => {
  flags[position] = { ...flags[position], [socket]: true };
};

/** Red dots of war souls, and of awakening, which gives levels and attributes to the battle positions. */
export abstract class TeamSoulReds extends TeamSouls {
  /** Flag for `f_invalidate`: the red dots of the war souls need an update. */
  static readonly $_DRAW_SOUL_RED = 16;

  /** True for each of the first sockets until the player has seen that he can open it. */
  declare $_soulFirstOpenRed: Flags;
  /** Sockets of `$_soulFirstOpenRed` that the player can open now. */
  declare $_soulOpenRed: Flags;
  /** All sockets that the player can open now, including those that he has already looked at. */
  declare $_soulOnlyOpenRed: Flags;
  /** Empty sockets for which the player has a suitable soul. */
  declare $_soulDressRed: Flags;
  /** The sockets in `$_soulDressRed`, and also occupied sockets for which the player has a stronger soul. */
  declare $_soulOnlyChangeRed: Flags;
  /** Whether any position has a red dot for war souls. */
  declare $_soulPop: boolean;
  /** Sockets with a red dot. */
  declare $_soulPlaceRed: Flags;
  /** Souls with a red dot in the bag. `HeroSoulBagView` sets and explains these numbers. */
  declare $_soulBagViewRed: number[];
  /** Whether the player has chosen not to be asked again about the cost of awakening. */
  declare $_jueXingCostTips: boolean;

  override f_init(): void {
    super.f_init();
    this.$_soulFirstOpenRed = {};
    for (const position of BATTLE_POSITIONS) {
      for (const socket of SOCKETS.slice(0, FIRST_SOCKETS)) setFlag(this.$_soulFirstOpenRed, position, socket);
    }
    this.clearFlags();
    this.$_soulPop = false;
    this.$_soulPlaceRed = {};
    this.$_soulBagViewRed = [];
    this.$_jueXingCostTips = false;
  }
  private clearFlags(): void {
    this.$_soulOpenRed = {};
    this.$_soulOnlyOpenRed = {};
    this.$_soulDressRed = {};
    this.$_soulOnlyChangeRed = {};
  }
  override f_updateSoulInfo(state: SoulState): void {
    this.f_invalidSoulRed();
    super.f_updateSoulInfo(state);
  }
  f_invalidSoulRed(): void {
    this.f_invalidate(TeamSoulReds.$_DRAW_SOUL_RED);
  }
  override f_draw(): void {
    super.f_draw();
    if (this.f_isInvalid(TeamSoulReds.$_DRAW_SOUL_RED)) this.f_updateRed();
  }

  // Sockets

  /** Returns whether the player has opened the socket. */
  f_getIsOpenReal(position: number, socket: number): boolean {
    return !!this.$_soulOpenData[position]?.[socket];
  }
  /** Returns whether the player has opened the socket and the hero at the position has enough stars to use it. */
  f_getIsOpen(position: number, socket: number): boolean {
    return (
      this.f_getIsOpenReal(position, socket) && GameManager.cvo.f_getSoulPlace().f_getCanOpenOnlyPhase(position, socket)
    );
  }
  /** Returns whether all previous sockets are open. The player has to open sockets in order. */
  f_isSoulFormOpen(position: number, socket: number): boolean {
    return SOCKETS.slice(0, socket - 1).every((before) => this.f_getIsOpenReal(position, before));
  }
  /** Returns whether the position wears a soul of this type. */
  f_getTypeIsWear(position: number, type: number): boolean {
    return SOCKETS.some((socket) => this.f_getSoulWear(position, socket)?.cvo?.$_type === type);
  }
  f_getSoulPlaceRed(position: number, socket: number): boolean {
    return !!this.$_soulPlaceRed[position]?.[socket];
  }
  f_getSoulBagInfoList(): ItemsModelInfo[] {
    return this.$_soulItemList.map((soul) => soul.f_itemsInfo);
  }
  /** Marks the openable sockets of a position as seen. */
  override f_clickSoulTab(position: number): void {
    if (!this.$_soulOpenRed[position]) return;
    for (const socket of Object.keys(this.$_soulOpenRed[position])) {
      this.$_soulFirstOpenRed[position][Number(socket)] = false;
    }
    this.f_invalidSoulRed();
  }

  // Red dots

  override get reds(): Reds {
    return {
      [RedId.WAR_SOULS]: () => this.$_soulPop,
      [RedId.AWAKENING]: () => Object.values(this.$_juexingRed).includes(true),
    };
  }
  f_updateRed(): void {
    this.clearFlags();
    for (const position of BATTLE_POSITIONS) {
      if ((this.f_getItemByPos(position)?.f_quality ?? 0) <= MAX_QUALITY_WITHOUT_SOULS) continue;
      for (const socket of SOCKETS) this.checkSocket(position, socket);
    }
    this.f_checkSoulRed();
  }
  private checkSocket(position: number, socket: number): void {
    const worn = this.f_getSoulWear(position, socket);
    const canOpen = () =>
      GameManager.cvo.f_getSoulPlace().f_getCanOpen(position, socket) && this.f_isSoulFormOpen(position, socket);
    if (!worn && !this.f_getIsOpen(position, socket) && canOpen()) {
      setFlag(this.$_soulOnlyOpenRed, position, socket);
      if (this.$_soulFirstOpenRed[position]?.[socket]) setFlag(this.$_soulOpenRed, position, socket);
      return;
    }
    if (!this.$_haveSoulWear || !this.f_getIsOpen(position, socket)) return;
    if (!this.$_soulItemList.some((soul) => this.fits(soul, position, worn))) return;
    setFlag(this.$_soulOnlyChangeRed, position, socket);
    if (!worn) setFlag(this.$_soulDressRed, position, socket);
  }
  /**
   * Returns whether `soul` should go into a socket that now contains `worn`. An empty socket needs an unused soul of a
   * type that the position does not wear yet. An occupied socket needs a stronger soul of the same type.
   */
  private fits(soul: SoulItemInfo, position: number, worn: SoulItemInfo | undefined): boolean {
    const { cvo } = soul;
    if (soul.pos > 0 || !cvo || !this.f_isSoulOnlyHero(position, cvo.$_onlyHero)) return false;
    if (!worn) return !this.f_getTypeIsWear(position, cvo.$_type);
    return cvo.$_type === worn.cvo?.$_type && cvo.$_fight > worn.cvo.$_fight;
  }
  f_checkSoulRed(): void {
    this.$_soulRed = {};
    this.$_soulPop = false;
    this.$_soulPlaceRed = {};
    if (!OpenCVO.f_isOpenOne(OpenCVO.$_HERO_SOUL)) return;
    for (const position of BATTLE_POSITIONS) {
      for (const socket of SOCKETS) {
        const has = (flags: Flags) => !!flags[position]?.[socket];
        if (has(this.$_soulOpenRed) || has(this.$_soulDressRed)) this.$_soulRed[position] = true;
        if (has(this.$_soulOnlyOpenRed) || has(this.$_soulOnlyChangeRed)) {
          setFlag(this.$_soulPlaceRed, position, socket);
        }
      }
      this.$_soulPop ||= !!this.$_soulRed[position];
    }
    this.updateReds();
    this.raise(HeroEvent.$_SOUL_RED);
  }

  /** Sets a red dot for each position whose awakening level the player can raise now. */
  f_checkJuexingRed(): void {
    if (!OpenCVO.f_isOpenOne(OpenCVO.$_HERO_JUEXING)) return;
    const table = GameManager.cvo.f_getHeroJueXing();
    const { f_costGain: cost, f_juexingLimit: limit } = table;
    for (const position of BATTLE_POSITIONS) {
      const { lv } = this.f_getJueXingData(position);
      const initialStar = this.f_getItemByPos(position)?.f_heroCVO?.$_levType ?? 0;
      cost.num = table.f_getCostOnce(position, lv);
      this.$_juexingRed[position] =
        initialStar > 0 && initialStar >= limit && lv < table.f_getMaxLv(position) && cost.f_isEnough();
    }
    this.updateReds();
    this.raise(HeroEvent.$_JUEXING_RED);
  }
}
