import { OpenCVO } from '../../../../src/core/config/OpenCVO';
import { FULL_RATE } from '../../../../src/core/config/rates';
import { HeroSantaConst as Beyond } from '../../../../src/hero/growth/beyond/HeroSantaConst';
import { linkRate } from '../../../../src/hero/growth/beyond/linkRate';
import {
  HeroSantaActiveCMD,
  HeroSantaAllInfoCMD,
  HeroSantaComposeCMD,
  HeroSantaLockSkillCMD,
  HeroSantaOneInfoCMD,
  HeroSantaStarMapCMD,
  HeroSantaStarMapOpenHoleCMD,
  HeroSantaUseSkillCMD,
  HeroSantaWeaponCMD,
} from '../../../../src/hero/growth/beyond/messages';
import { HeroSantaInfoData } from '../../../../src/hero/growth/beyond/records';
import { SantaLabel } from '../../../../src/hero/growth/beyond/tables';
import { qualities } from '../../../content/cast';
import { findGood } from '../../../content/goods';
import { pick } from '../../../content/pseudoRandom';
import { Refusal } from '../../../core/errorCodes';
import { isOpen } from '../../../core/gates';
import { amountHeld, reward, spend } from '../../../core/values';
import { starOf } from '../../../items/recycle/growth';
import { changeItem, findItem, followThings, type Thing } from '../../../items/stores/things';
import type { Feature, GameServer } from '../../../server/GameServer';
import type { Role } from '../../../server/World';
import { heroCard, isHero, registerHeroStrength, registerPassives } from '../../lineup/strength';
import { weaponSkill } from './skills';
import { labelOf, recipes, skills, starMaps, unlocks, weaponLevels, weapons } from './tables';

/** State of a hero that has entered the growth beyond ten stars. */
export interface Progress {
  /** Level of the weapon. */
  weapon: number;
  /** Hole of the skill wheel that the player has chosen ("locked") for the next book. 0 for none. */
  locked: number;
  /** Opened holes of the star map. */
  open: number[];
  /** Books by hole of the skill wheel. */
  books: Record<number, number>;
  /** Stones by hole of the star map. */
  stones: Record<number, number>;
}
declare module '../../../server/World' {
  interface Role {
    /** State of the heroes beyond ten stars, by hero id. */
    beyond: Record<number, Progress>;
  }
}

const { $_NORMAL_TUPO_MAX, f_getHeroId } = Beyond;

/** Returns the highest weapon level or the number of holes that a hero with this number of stars can have. */
export const highestUnlocked = (star: number, column: '$_skillCount' | '$_maxLev' | '$_holeCount') =>
  Math.max(0, ...unlocks.rows.filter((row) => row.$_star <= star).map((row) => row[column]));
/** Returns how many stars a hero needs for a feature (`HeroSantaConst.$_SYS_TYPE_…`). */
const starFor = (feature: number) => unlocks.rows.find((row) => row.$_unlockSys === `${feature}`)?.$_star ?? 0;
const weaponOf = (hero: Thing) => weapons.rows.find((row) => row.$_heroId === f_getHeroId(heroCard(hero).id));
const levelRow = (hero: Thing, level: number) =>
  weaponLevels.rows.find((row) => row.$_id === weaponOf(hero)?.$_id && row.$_lev === level);
export const holeOf = (hero: Thing, hole: number) =>
  starMaps.rows.find((row) => row.$_heroId === heroCard(hero).id && row.$_hole === hole);
const stoneRow = (stone: number) => findGood(stone)?.row;

// Attributes and skills

/** Multiplies all values of an attribute text by a rate, per 10,000. */
const scaled = (text: string, rate: number) =>
  text.replace(/,(\d+)/g, (_, n) => `,${Math.floor((Number(n) * rate) / FULL_RATE)}`);
/** Adds several attribute texts to a single one. */
function sum(texts: readonly string[]): string {
  const sums = new Map<string, number>();
  for (const entry of texts.join('|').split('|').filter(Boolean)) {
    const [key, value] = entry.split(',');
    sums.set(key, (sums.get(key) ?? 0) + Number(value));
  }
  return Array.from(sums, (pair) => pair.join(',')).join('|');
}

registerHeroStrength((role, hero) => {
  const state = role.beyond[hero.id];
  const weapon = weaponOf(hero);
  const texts: string[] = [];
  if (weapon && starOf(hero) >= starFor(Beyond.$_SYS_TYPE_EQM)) {
    texts.push(weapon.$_baseAttr);
    for (let level = 1; level <= (state?.weapon ?? 0); level++) texts.push(levelRow(hero, level)?.$_attr ?? '');
  }
  if (!state) return sum(texts);
  for (const book of Object.values(state.books)) {
    texts.push(skills.rows.find(({ $_itemId }) => $_itemId === book)?.$_attr ?? '');
  }
  const stones = Object.values(state.stones).map((stone) => stoneRow(stone));
  const attributes = stones.map((row) => row?.$_attr ?? '');
  texts.push(...attributes);
  for (const type of new Set(stones.map((row) => row?.$_santaStoneType))) {
    const sameType = stones.filter((row) => row?.$_santaStoneType === type);
    texts.push(scaled(sum(sameType.map((row) => row?.$_attr ?? '')), linkRate(sameType.length)));
  }
  const holes = starMaps.rows.filter((row) => row.$_heroId === heroCard(hero).id);
  if (holes.length && state.open.length === holes.length) {
    texts.push(scaled(sum(attributes), Number(labelOf(SantaLabel.ALL_OPEN))));
  }
  return sum(texts);
});

/** Returns the passive skills of the hero's weapon and books. */
export function skillsBeyond(role: Role, hero: Thing): number[] {
  const state = role.beyond[hero.id];
  const { $_id } = weaponOf(hero) ?? {};
  const levelWithSkill = weaponLevels.rows.findLast(
    (row) => row.$_id === $_id && row.$_eqmSkill && row.$_lev <= (state?.weapon ?? 0),
  );
  const learned = Object.values(state?.books ?? {}).flatMap(
    (book) => skills.rows.find((row) => row.$_itemId === book) ?? [],
  );
  return [
    ...(levelWithSkill ? [weaponSkill(levelWithSkill.$_eqmSkill)] : []),
    ...learned.sort((a, b) => a.$_priority - b.$_priority).flatMap(({ $_skill }) => $_skill || []),
  ];
}
registerPassives(skillsBeyond);

// Requests

const emptyProgress = (): Progress => ({ weapon: 0, locked: 0, open: [], books: {}, stones: {} });
const byHole = (items: Readonly<Record<number, number>>) =>
  new Map(Object.entries(items).map(([hole, item]) => [Number(hole), item]));
/** Returns the state of a hero as the client receives it. */
const record = (id: number, { weapon, locked, open, books, stones }: Progress) =>
  new HeroSantaInfoData({
    $_heroId: id,
    $_weaponLv: weapon,
    $_lockSkillHole: locked,
    $_unlockHole: open,
    $_skillList: byHole(books),
    $_starMap: byHole(stones),
  });

function canGoBeyond(server: GameServer, role: Role, hero: Thing): boolean {
  const { lastStar } = qualities[heroCard(hero).quality];
  const isReady = starOf(hero) >= $_NORMAL_TUPO_MAX && lastStar > $_NORMAL_TUPO_MAX;
  return isReady && isOpen(server, role, OpenCVO.$_HERO_SANTA);
}
export const beyond: Feature = (server) => {
  const { answer, onEnter, push, random, rolePart } = server;
  rolePart('beyond', () => ({}));
  const sendAll = (role: Role) =>
    push(
      HeroSantaAllInfoCMD,
      Object.entries(role.beyond).map(([id, state]) => record(Number(id), state)),
      role,
    );
  onEnter(sendAll);
  // If a hero is gone or has lost its stars, refund its books and stones
  followThings(server, (role, thing) => {
    const state = role.beyond[thing.id];
    if (!state || (thing.count > 0 && starOf(thing) >= $_NORMAL_TUPO_MAX)) return;
    delete role.beyond[thing.id];
    const refund = [...Object.values(state.books), ...Object.values(state.stones)].map((item) => `item,${item},1`);
    if (refund.length) reward(server, role, refund.join('|'));
    sendAll(role);
  });

  /** Returns a hero, its state and its number of stars; undefined if it has not entered the growth beyond ten stars. */
  const find = (role: Role, id: number) => {
    const hero = findItem(role, id);
    const state = role.beyond[id];
    return hero && state && isHero(hero) ? { hero, state, star: starOf(hero) } : undefined;
  };
  /** Call after a change of a hero's state. Sends the state to the client and updates the hero's attributes. */
  const onChanged = (role: Role, hero: Thing) => {
    push(HeroSantaOneInfoCMD, record(hero.id, role.beyond[hero.id]), role);
    changeItem(server, role, hero, {});
  };

  answer(HeroSantaActiveCMD, (role, { $_heroId }) => {
    const hero = findItem(role, $_heroId);
    if (!hero || !isHero(hero) || !canGoBeyond(server, role, hero)) return Refusal.NOT_DONE;
    role.beyond[hero.id] ??= emptyProgress();
    onChanged(role, hero);
    return undefined;
  });

  answer(HeroSantaWeaponCMD, (role, { $_heroId }) => {
    const found = find(role, $_heroId);
    if (!found) return Refusal.WRONG;
    const { hero, state, star } = found;
    const next = levelRow(hero, state.weapon + 1);
    if (!next || star < starFor(Beyond.$_SYS_TYPE_EQM_LV) || state.weapon >= highestUnlocked(star, '$_maxLev'))
      return Refusal.NOT_DONE;
    if (!spend(server, role, next.$_loss)) return undefined;
    state.weapon++;
    onChanged(role, hero);
    return {};
  });

  answer(HeroSantaLockSkillCMD, (role, { $_heroId, $_pos }) => {
    const found = find(role, $_heroId);
    if (!found) return Refusal.WRONG;
    const { hero, state } = found;
    // The player can also lock a hole that is not open yet. The lock has no effect until the hole opens.
    if ($_pos < 1 || $_pos > Beyond.$_SKILL_COUNT) return Refusal.WRONG;
    if (!spend(server, role, labelOf(SantaLabel.LOCK))) return undefined;
    state.locked = $_pos;
    onChanged(role, hero);
    return { $_heroId, $_pos };
  });
  answer(HeroSantaUseSkillCMD, (role, { $_heroId, $_baseId }) => {
    const found = find(role, $_heroId);
    if (!found) return Refusal.WRONG;
    const { hero, state, star } = found;
    const holes = Array.from({ length: highestUnlocked(star, '$_skillCount') }, (_, i) => i + 1);
    if (!holes.length || !skills.rows.some((row) => row.$_itemId === $_baseId)) return Refusal.NOT_DONE;
    const { f_lockSkillHole: nextHole } = record(hero.id, state);
    const empty = holes.filter((hole) => !state.books[hole]);
    const candidates = empty.length ? empty : holes;
    const $_pos = holes.includes(nextHole) ? nextHole : pick(candidates, random());
    if (!spend(server, role, `item,${$_baseId},1`)) return undefined;
    state.books[$_pos] = $_baseId;
    if ($_pos === state.locked) state.locked = 0;
    onChanged(role, hero);
    return { $_heroId, $_baseId, $_pos };
  });

  answer(HeroSantaStarMapOpenHoleCMD, (role, { $_heroId, $_pos }) => {
    const found = find(role, $_heroId);
    if (!found) return Refusal.WRONG;
    const { hero, state, star } = found;
    const hole = holeOf(hero, $_pos);
    if (!hole || state.open.includes($_pos) || $_pos > highestUnlocked(star, '$_holeCount')) return Refusal.NOT_DONE;
    if (!spend(server, role, hole.$_loss)) return undefined;
    state.open.push($_pos);
    onChanged(role, hero);
    return { $_heroId, $_pos };
  });
  answer(HeroSantaStarMapCMD, (role, { $_heroId, $_baseId, $_pos }) => {
    const found = find(role, $_heroId);
    if (!found) return Refusal.WRONG;
    const { hero, state } = found;
    const type = stoneRow($_baseId)?.$_santaStoneType;
    const acceptedType = holeOf(hero, $_pos)?.$_itemType;
    if (!type || !state.open.includes($_pos) || (acceptedType && acceptedType !== type)) return Refusal.WRONG;
    if (!spend(server, role, `item,${$_baseId},1`)) return undefined;
    const replaced = state.stones[$_pos];
    state.stones[$_pos] = $_baseId;
    if (replaced) reward(server, role, `item,${replaced},1`);
    onChanged(role, hero);
    return undefined;
  });
  answer(HeroSantaComposeCMD, (role, { $_baseId, $_count }) => {
    const recipe = recipes.rows.find((row) => row.$_oldItem === $_baseId);
    const source = findGood($_baseId);
    const made = recipe ? Math.floor($_count / recipe.$_needCount) : 0;
    if (!recipe || !source || made < 1 || amountHeld(role, source) < made * recipe.$_needCount) return Refusal.ITEMS;
    if (!spend(server, role, recipe.$_loss, made)) return undefined;
    spend(server, role, `item,${$_baseId},${made * recipe.$_needCount}`);
    reward(server, role, `item,${recipe.$_newItem},${made}`);
    return { $_made: 1, $_gainId: recipe.$_newItem, $_gainCount: made };
  });
};
