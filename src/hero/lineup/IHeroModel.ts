import { BaseModel_T } from '../../framework/BaseModel_T';
import type { ItemsModelInfo } from '../../items/stores/ItemsModelInfo';
import { HeroConst } from '../cards/HeroConst';
import { HeroEvent } from './HeroEvent';
import type { SoulItemInfo } from './SoulItemInfo';

/** A hero, or the id of one of the player's own heroes. */
export type HeroOrId = ItemsModelInfo | number | null | undefined;
/** Awakening state of a battle position. */
export interface HeroJueXingInfo {
  $_pos: number;
  /** Level of awakening, 0 at first. */
  lv: number;
  /** Progress towards the next level. */
  $_num: number;
}

/** Number of sockets for war souls at each position. */
const SOCKET_COUNT = 8;
export const BATTLE_POSITIONS: readonly number[] = [1, 2, 3, 4, 5];

/**
 * The line-up of this player or of another one: its heroes, the position that is selected on the hero screen, and the
 * active combination skills.
 *
 * The heroes at positions 1 to 5 fight. The main role is always at 1, and assistants are at 11 to 18. Position 6 is for
 * the spirit that fights beside the heroes. Equipment, war souls and awakening belong to a position and stay there when
 * its hero moves.
 */
export abstract class IHeroModel extends BaseModel_T {
  declare $_selectPos: number;
  /** The hero at the selected position, or another hero that a screen shows. */
  declare $_selectHero: ItemsModelInfo | undefined;
  /** Battle positions with a red dot for war souls. */
  declare $_soulRed: Record<number, boolean>;
  /** Battle positions with a red dot for awakening. */
  declare $_juexingRed: Record<number, boolean>;
  /** Awakening by battle position. */
  declare $_juexingData: Record<number, HeroJueXingInfo>;

  override f_init(): void {
    this.$_selectPos = 1;
    this.$_selectHero = undefined;
    this.$_soulRed = {};
    this.$_juexingRed = {};
    this.$_juexingData = {};
  }

  abstract readonly f_roleName: string;
  abstract readonly f_level: number;
  abstract readonly f_title: number;
  abstract f_getItemByPos(position: number): ItemsModelInfo | undefined;
  /** Returns the war soul in a socket of a battle position. */
  abstract f_getSoulWear(position: number, socket: number): SoulItemInfo | undefined;
  /** Returns the piece of equipment in a slot of a battle position. `type` is the slot. */
  abstract f_getEqmItem(position: number, type: number): ItemsModelInfo | undefined;

  // Selection

  get f_selectPos(): number {
    return this.$_selectPos;
  }
  set f_selectPos(position: number) {
    this.f_setSelectPos(position, true);
  }
  /** Selects a battle position, or the main role's position if the given one is invalid. */
  f_setSelectPos(position: number, dispatch: boolean): void {
    const before = this.$_selectHero?.pos ?? 0;
    this.$_selectPos = BATTLE_POSITIONS.includes(position) ? position : HeroConst.$_HERO_POS_MASTER;
    this.$_selectHero = this.f_getItemByPos(this.$_selectPos);
    if (before !== this.$_selectPos) this.f_clearTupoSelected();
    if (dispatch) this.raise(HeroEvent.$_SELECT_HERO, this.$_selectHero?.pos ?? null);
  }
  f_getSelectHero(): ItemsModelInfo | undefined {
    return this.$_selectHero;
  }
  /** Selects a hero, even outside the line-up. Without an argument, selects the hero at the selected position. */
  f_setSelectHero(hero?: ItemsModelInfo | null): void {
    this.$_selectHero = hero ?? undefined;
    if (!hero) this.f_setSelectPos(this.$_selectPos, false);
  }

  // Growth. `HeroModel` overrides these methods for the player's own heroes

  f_clearTupoSelected(): void {}
  f_hasBestHero(_hero: ItemsModelInfo | null | undefined, _checkFull?: boolean): boolean {
    return false;
  }
  f_isCanLevUp(_hero: HeroOrId, _showMsg?: boolean): boolean {
    return false;
  }
  f_isCanPhase(_hero: HeroOrId, _showMsg?: boolean): boolean {
    return false;
  }
  f_isAimUpRed(_hero: HeroOrId): boolean {
    return false;
  }
  f_isSantaOpenRed(_hero: ItemsModelInfo | null | undefined): boolean {
    return false;
  }
  f_isCanTupo(_hero: HeroOrId, _showMsg?: boolean): boolean {
    return false;
  }
  f_clickSoulTab(_position: number): void {}

  // Composition of the line-up

  /**
   * Returns whether the hero at a position can wear war souls that are made for a location (`Hero_location_type`). 0
   * means that any hero can wear them.
   */
  f_isSoulOnlyHero(position: number, location: number): boolean {
    return location === 0 || this.f_getItemByPos(position)?.f_heroCVO?.$_location === location;
  }
  f_getSoulQualityCount(position: number, minQuality: number): number {
    let count = 0;
    for (let socket = 1; socket <= SOCKET_COUNT; socket++) {
      const quality = this.f_getSoulWear(position, socket)?.cvo?.$_quality;
      if (quality !== undefined && quality >= minQuality) count++;
    }
    return count;
  }
  /** Number of heroes in battle positions, by camp. Heroes without a camp have camp 4 in the tables. */
  f_getCampCnts(): Record<number, number> {
    const counts: Record<number, number> = { 1: 0, 2: 0, 3: 0, 4: 0 };
    for (const position of BATTLE_POSITIONS) {
      const camp = this.f_getItemByPos(position)?.f_heroCVO?.$_camp;
      if (camp) counts[camp]++;
    }
    return counts;
  }

  f_isCombineSkillActive(hero: ItemsModelInfo | null | undefined): boolean {
    return !!this.f_getCombineSkillHero(hero);
  }
  /** Returns the first hero that activates the combination skill of `hero`, or null. */
  f_getCombineSkillHero(hero: ItemsModelInfo | null | undefined): ItemsModelInfo | null {
    const card = hero?.f_heroCVO;
    if (!hero?.pos || !card) return null;
    return this.others(hero.pos).find((other) => other.f_heroCVO && card.accepts(other.f_heroCVO)) ?? null;
  }
  /**
   * Checks the combination skills as if `hero` stood at `position`. If `asOwner` is true, returns whether another hero
   * would activate the skill of `hero`. If `asOwner` is false, returns whether `hero` would activate the skill of
   * another hero.
   */
  f_isCSkillActive(hero: ItemsModelInfo | null | undefined, asOwner: boolean, position: number): boolean {
    const card = hero?.f_heroCVO;
    if (!card) return false;
    return this.others(position).some(({ f_heroCVO: other }) => {
      return other && (asOwner ? card.accepts(other) : other.accepts(card));
    });
  }
  /** Returns the heroes at all battle positions except this one. */
  private others(position: number): ItemsModelInfo[] {
    return BATTLE_POSITIONS.filter((p) => p !== position).flatMap((p) => this.f_getItemByPos(p) ?? []);
  }
}
