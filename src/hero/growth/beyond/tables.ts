import { attrs, byKey, ints } from '../../../core/config/columns';
import { gains } from '../../../core/config/GainLossVO';
import { GameManager } from '../../../core/GameManager';
import type { ByteArrayExtend_T } from '../../../framework/ByteArrayExtend_T';
import { word } from '../../../framework/LangManager_T';
import { i8, i16, i32, row, text } from '../../../framework/layout';
import type { ItemsCVO } from '../../../items/stores/tables';
import { HeroSantaConst, STARS_OF_GRADE } from './HeroSantaConst';
import { point, points } from './points';

const FIRST_STAR = HeroSantaConst.$_NORMAL_TUPO_MAX;

/** Functions that a star unlocks. */
export class HeroSantaUnlockCVO extends row({
  $_star: i16,
  /** Name of the star in messages. */
  $_desc: text,
  /** Features that the star unlocks (`HeroSantaConst.$_SYS_TYPE_…`). */
  $_unlockSys: ints,
  /** Number of holes in the skill wheel. */
  $_skillCount: i8,
  /** Highest level of the weapon, 0 if the star does not change it. */
  $_maxLev: i16,
  /** Number of holes in the star map that can be opened, 0 if the star does not change it. */
  $_holeCount: i16,
  $_model: i32,
  /** Description in lists of unlocked features. If it is empty, these lists leave out the star. */
  $_unlockDesc: text,
}) {
  /** Number of complete grades. Each grade consists of six stars. */
  get f_curSanta(): number {
    return Math.floor((this.$_star - FIRST_STAR) / STARS_OF_GRADE);
  }
  /** Number of stars in the current grade, 0 to 5. */
  get f_curGradeStar(): number {
    return (this.$_star - FIRST_STAR) % STARS_OF_GRADE;
  }
  get f_curStar(): number {
    return FIRST_STAR + this.f_curSanta;
  }
  get f_starDesc(): string {
    return this.f_curSanta >= 0
      ? word('heroSantaIV22', this.f_curSanta, this.f_curGradeStar)
      : word('heroSantaIV40', this.$_star);
  }
}

export class HeroSantaUnlockDicCVO extends row({ $_rows: byKey(HeroSantaUnlockCVO, (r) => r.$_star) }) {
  declare private byStar: Map<number, HeroSantaUnlockCVO>;
  declare private byType: Map<number, HeroSantaUnlockCVO>;
  declare private byHoles: Map<number, HeroSantaUnlockCVO>;
  declare private byLevel: Map<number, HeroSantaUnlockCVO>;

  override f_parse(b: ByteArrayExtend_T): void {
    super.f_parse(b);
    const all = this.$_rows.f_values;
    this.byStar = mapAscending(all, (r) => r.$_star);
    this.byType = new Map(all.flatMap((r) => r.$_unlockSys.map((type) => [type, r])));
    this.byHoles = mapAscending(all, (r) => r.$_holeCount);
    this.byLevel = mapAscending(all, (r) => r.$_maxLev);
  }

  f_getInfo(star: number): HeroSantaUnlockCVO | undefined {
    return this.byStar.get(star);
  }
  /** Returns all rows by star, in ascending order. */
  f_getAllInfo(): ReadonlyMap<number, HeroSantaUnlockCVO> {
    return this.byStar;
  }
  f_getInfoByType(type: number): HeroSantaUnlockCVO | undefined {
    return this.byType.get(type);
  }
  /** Returns the rows by number of holes in the star map, in ascending order. */
  f_getHoleInfo(): ReadonlyMap<number, HeroSantaUnlockCVO> {
    return this.byHoles;
  }
  /** Returns the first star that allows this level of the weapon. */
  f_getInfoByEqmLv(level: number): HeroSantaUnlockCVO | undefined {
    return [...this.byLevel.values()].find((r) => r.$_maxLev >= level);
  }
}
/** Maps the rows by the number that `key` returns, in ascending order. Leaves out rows for which it returns 0. */
function mapAscending<R>(all: readonly R[], key: (row: R) => number): Map<number, R> {
  const entries = all.map((r) => [key(r), r] as const).filter(([n]) => n);
  return new Map(entries.sort(([a], [b]) => a - b));
}

/** A skill for the skill wheel, which is learned from a book. */
export class HeroSantaSkillCVO extends row({
  $_id: i16,
  $_name: text,
  $_classify: i16,
  /** 1 for a skill that only adds attributes, 2 (`BATTLE_SKILL`) for one that has an effect in battle. */
  $_type: i8,
  $_quality: i8,
  /** Lists sort the skills of a hero by this number. */
  $_priority: i16,
  $_gain: gains,
  $_attr: attrs,
  /** Id of the passive skill, 0 for none. */
  $_skill: i32,
  $_useType: i8,
  /** Item id of the book. */
  $_itemId: i32,
  $_iconRes: text,
  $_desc: text,
}) {
  override f_parse(b: ByteArrayExtend_T): void {
    super.f_parse(b);
    this.$_iconRes = `${this.$_iconRes}_png`;
  }
  /** Returns the description of the passive skill, or a list of attributes if there is none. */
  f_getAttrDesc(): string {
    const skill = this.$_skill ? GameManager.cvo.f_getPassiveSkill().f_getCvo(this.$_skill) : undefined;
    return skill?.f_desc ?? this.$_attr.f_getAttrShowStr(',', '+');
  }
  get book(): ItemsCVO | undefined {
    return GameManager.cvo.f_getItem().f_getCvo(this.$_itemId);
  }
}
/** Type of skills that have an effect in battle. */
export const BATTLE_SKILL = 2;

export class HeroSantaSkillDicCVO extends row({ $_rows: byKey(HeroSantaSkillCVO, (r) => r.$_id) }) {
  declare private byBook: Map<number, HeroSantaSkillCVO>;

  override f_parse(b: ByteArrayExtend_T): void {
    super.f_parse(b);
    this.byBook = new Map(this.$_rows.f_values.map((r) => [r.$_itemId, r]));
  }
  f_getInfo(id: number): HeroSantaSkillCVO | undefined {
    return this.$_rows.f_get(id);
  }
  f_getInfoByItemId(item: number): HeroSantaSkillCVO | undefined {
    return this.byBook.get(item);
  }
  f_getAllInfo(): ReadonlyMap<number, HeroSantaSkillCVO> {
    return new Map(this.$_rows.f_values.map((r) => [r.$_id, r]));
  }
}

/** The weapon of a hero. */
export class HeroSantaEqmCVO extends row({
  $_id: i32,
  /** Card of the hero. */
  $_heroId: i32,
  $_name: text,
  $_baseAttr: attrs,
  /**
   * Positions of the large stars around the hero on the screen `HeroSantaMainView`. Each stands for a grade. There are
   * at most five.
   */
  $_pos: points,
  /** Name of the picture behind these stars. */
  $_back: text,
}) {}

export class HeroSantaEqmDicCVO extends row({ $_rows: byKey(HeroSantaEqmCVO, (r) => r.$_id) }) {
  declare private byHero: Map<number, HeroSantaEqmCVO>;

  override f_parse(b: ByteArrayExtend_T): void {
    super.f_parse(b);
    this.byHero = new Map(this.$_rows.f_values.map((r) => [r.$_heroId, r]));
  }
  f_getInfo(id: number): HeroSantaEqmCVO | undefined {
    return this.$_rows.f_get(id);
  }
  f_getAllInfo(): ReadonlyMap<number, HeroSantaEqmCVO> {
    return new Map(this.$_rows.f_values.map((r) => [r.$_id, r]));
  }
  f_getInfoByHero(card: number): HeroSantaEqmCVO | undefined {
    return this.byHero.get(HeroSantaConst.f_getHeroId(card));
  }
}

/** A level of a weapon with its cost and attributes. */
export class HeroSantaEqmLvCVO extends row({
  /** Id of the weapon. */
  $_id: i32,
  $_lev: i32,
  $_attr: attrs,
  $_loss: gains,
  /** Skill of the weapon from this level on (`$_concertId` of `HeroSantaEqmSkillCVO`), 0 if the level adds none. */
  $_eqmSkill: i32,
}) {}

type Levels = ReadonlyMap<number, HeroSantaEqmLvCVO>;

export class HeroSantaEqmLvDicCVO extends row({ $_rows: byKey(HeroSantaEqmLvCVO, (r) => `${r.$_id}_${r.$_lev}`) }) {
  declare private byWeapon: Map<number, Levels>;

  override f_parse(b: ByteArrayExtend_T): void {
    super.f_parse(b);
    this.byWeapon = grouped(
      this.$_rows.f_values,
      (r) => r.$_id,
      (r) => r.$_lev,
    );
  }
  f_getInfo(weapon: number, level: number): HeroSantaEqmLvCVO | undefined {
    return this.byWeapon.get(weapon)?.get(level);
  }
  /** Returns the levels of a weapon in ascending order. */
  f_getHeroInfo(weapon: number): Levels | undefined {
    return this.byWeapon.get(weapon);
  }
  f_getAllInfo(): ReadonlyMap<number, Levels> {
    return this.byWeapon;
  }
  /** Returns the levels with which a weapon gains a skill. */
  private levelsWithSkill(weapon: number): HeroSantaEqmLvCVO[] {
    return [...(this.byWeapon.get(weapon)?.values() ?? [])].filter((r) => r.$_eqmSkill);
  }
  /** Returns the `$_concertId` of the skill that a weapon has at a level, 0 for none. */
  f_getCurEqmSkill(weapon: number, level: number): number {
    return this.levelsWithSkill(weapon).findLast((r) => r.$_lev <= level)?.$_eqmSkill ?? 0;
  }
  /** Returns the `$_concertId` of the next skill that a weapon gains after a level. */
  f_getNextEqmSkill(weapon: number, level: number): number | undefined {
    return this.levelsWithSkill(weapon).find((r) => r.$_lev > level)?.$_eqmSkill;
  }
  f_getInfoByConcert(weapon: number, concert: number): HeroSantaEqmLvCVO | undefined {
    return this.levelsWithSkill(weapon).find((r) => r.$_eqmSkill === concert);
  }
}
/** Groups rows by the key `first`. Each group maps its rows by the key `second`, in ascending order. */
function grouped<R>(all: readonly R[], first: (row: R) => number, second: (row: R) => number) {
  const found = new Map<number, Map<number, R>>();
  for (const r of all.toSorted((a, b) => second(a) - second(b))) {
    const group = found.get(first(r)) ?? new Map<number, R>();
    found.set(first(r), group.set(second(r), r));
  }
  return found;
}

/** A hole in a hero's star map. */
export class HeroSantaStarMapCVO extends row({
  /** Card of the hero. */
  $_heroId: i32,
  /** Number of the hole, 1-based. */
  $_hole: i16,
  /** Centre of the hole on the screen, such as `300,260`. */
  $_pos: point,
  /** Type of stones that the hole accepts, 0 for all types. */
  $_itemType: i8,
  /** Cost of opening the hole. */
  $_loss: gains,
}) {}

type Holes = ReadonlyMap<number, HeroSantaStarMapCVO>;

export class HeroSantaStarMapDicCVO extends row({
  $_rows: byKey(HeroSantaStarMapCVO, (r) => `${r.$_heroId}_${r.$_hole}`),
}) {
  declare private byHero: Map<number, Holes>;

  override f_parse(b: ByteArrayExtend_T): void {
    super.f_parse(b);
    this.byHero = grouped(
      this.$_rows.f_values,
      (r) => r.$_heroId,
      (r) => r.$_hole,
    );
  }
  f_getInfo(card: number, hole: number): HeroSantaStarMapCVO | undefined {
    return this.byHero.get(card)?.get(hole);
  }
  /** Returns the holes of a card's star map in ascending order. */
  f_getHeroInfo(card: number): Holes | undefined {
    return this.byHero.get(card);
  }
  f_getAllInfo(): ReadonlyMap<number, Holes> {
    return this.byHero;
  }
  f_getStarMapPos(card: number): HeroSantaStarMapCVO['$_pos'][] {
    return [...(this.byHero.get(card)?.values() ?? [])].map((r) => r.$_pos);
  }
}

/** A constant of the growth beyond ten stars: see `SantaLabel`. */
export class HeroSantaLabelCVO extends row({ id: i16, $_value: text }) {}
/** Ids of the constants. */
export const SantaLabel = {
  /** Bonus for a star map with all holes open, per 10,000. */
  ALL_OPEN: 2,
  /** Cost of locking a hole of the skill wheel. */
  LOCK: 9,
  /** Names of the effects on holes of the star map, by type of stone, separated by commas. */
  HOLE_EFFECTS: 10,
  /** Names of the pictures of lines between these holes, separated by `|`. */
  LINES: 11,
} as const;

export class HeroSantaConstDicCVO extends row({ $_rows: byKey(HeroSantaLabelCVO, (r) => r.id) }) {
  f_getInfo(key: number): string | undefined {
    return this.$_rows.f_get(key)?.$_value;
  }
}

/** Recipe that composes `$_needCount` stones of a kind into a better one. */
export class HeroSantaComposeCVO extends row({
  $_oldItem: i32,
  /** Tab that lists the recipe, 1 to 4. */
  $_type: i8,
  $_newItem: i32,
  $_needCount: i16,
  $_loss: gains,
}) {}

export class HeroSantaComposeDicCVO extends row({ $_rows: byKey(HeroSantaComposeCVO, (r) => r.$_oldItem) }) {
  f_getInfo(stone: number): HeroSantaComposeCVO | undefined {
    return this.$_rows.f_get(stone);
  }
  f_getTypeInfo(type: number): HeroSantaComposeCVO[] {
    return this.$_rows.f_values.filter((r) => r.$_type === type);
  }
}

/** A skill of a weapon. */
export class HeroSantaEqmSkillCVO extends row({
  $_eqmId: i32,
  /** Id by which the levels of the weapon refer to the skill. */
  $_concertId: i32,
  $_lv: i16,
  /** Id of the passive skill. */
  $_skillId: i32,
}) {}

export class HeroSantaEqmSkillDicCVO extends row({
  $_rows: byKey(HeroSantaEqmSkillCVO, (r) => `${r.$_eqmId}_${r.$_lv}`),
}) {
  declare private byWeapon: Map<number, ReadonlyMap<number, HeroSantaEqmSkillCVO>>;

  override f_parse(b: ByteArrayExtend_T): void {
    super.f_parse(b);
    this.byWeapon = grouped(
      this.$_rows.f_values,
      (r) => r.$_eqmId,
      (r) => r.$_lv,
    );
  }
  f_getInfo(weapon: number, concert: number): HeroSantaEqmSkillCVO | undefined {
    return [...(this.byWeapon.get(weapon)?.values() ?? [])].find((r) => r.$_concertId === concert);
  }
  f_getInfoByLv(weapon: number, level: number): HeroSantaEqmSkillCVO | undefined {
    return this.byWeapon.get(weapon)?.get(level);
  }
  /** Returns the skills of a weapon by skill level, in ascending order. */
  f_getEqmInfo(weapon: number): ReadonlyMap<number, HeroSantaEqmSkillCVO> | undefined {
    return this.byWeapon.get(weapon);
  }
}
