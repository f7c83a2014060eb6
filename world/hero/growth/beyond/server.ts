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
import { opensAt } from '../../../content/curve';
import { findGood } from '../../../content/goods';
import { amountHeld, reward, spend } from '../../../core/values';
import { starOf } from '../../../items/recycle/growth';
import { changeItem, findItem, followThings, type Thing } from '../../../items/stores/things';
import type { Feature } from '../../../server/GameServer';
import type { Role } from '../../../server/World';
import { heroCard, isHero, registerHeroStrength, registerPassives } from '../../lineup/strength';
import { weaponSkill } from './skills';
import { labelOf, recipes, skills, starMaps, unlocks, weaponLevels, weapons } from './tables';

/** State of a hero beyond ten stars. */
export interface Progress {
  weapon: number;
  locked: number;
  /** Opened holes of the star map. */
  open: number[];
  /** Books by hole of the wheel, and stones by hole of the map. */
  books: Record<number, number>;
  stones: Record<number, number>;
}
declare module '../../../server/World' {
  interface Role {
    /** State by hero id. */
    beyond: Record<number, Progress>;
  }
}

export const UNLOCK_RULE = 122;
const { $_NORMAL_TUPO_MAX, f_getHeroId } = Beyond;

export const highestUnlocked = (star: number, column: '$_skillCount' | '$_maxLev' | '$_holeCount') =>
  Math.max(0, ...unlocks.rows.filter((row) => row.$_star <= star).map((row) => row[column]));
const starFor = (system: number) => unlocks.rows.find((row) => row.$_unlockSys === `${system}`)?.$_star ?? 0;
const weaponOf = (hero: Thing) => weapons.rows.find((row) => row.$_heroId === f_getHeroId(heroCard(hero).id));
const levelRow = (hero: Thing, level: number) =>
  weaponLevels.rows.find((row) => row.$_id === weaponOf(hero)?.$_id && row.$_lev === level);
export const holeOf = (hero: Thing, hole: number) =>
  starMaps.rows.find((row) => row.$_heroId === heroCard(hero).id && row.$_hole === hole);
const stoneRow = (stone: number) => findGood(stone)?.row;

// Attributes and skills

const scaled = (text: string, rate: number) =>
  text.replace(/,(\d+)/g, (_, n) => `,${Math.floor((Number(n) * rate) / 10_000)}`);
/** Adds up several attribute texts, because rates apply to the sums. */
function sum(texts: readonly string[]): string {
  const sums = new Map<string, number>();
  for (const entry of texts.join('|').split('|').filter(Boolean)) {
    const [key, value] = entry.split(',');
    sums.set(key, (sums.get(key) ?? 0) + Number(value));
  }
  return Array.from(sums, (pair) => pair.join(',')).join('|');
}

registerHeroStrength((role, hero) => {
  const own = role.beyond?.[hero.id];
  const weapon = weaponOf(hero);
  const texts: string[] = [];
  if (weapon && starOf(hero) >= starFor(Beyond.$_SYS_TYPE_EQM)) {
    texts.push(weapon.$_baseAttr);
    for (let level = 1; level <= (own?.weapon ?? 0); level++) texts.push(levelRow(hero, level)?.$_attr ?? '');
  }
  if (!own) return sum(texts);
  for (const book of Object.values(own.books)) {
    texts.push(skills.rows.find(({ $_itemId }) => $_itemId === book)?.$_attr ?? '');
  }
  const stones = Object.values(own.stones).map((stone) => stoneRow(stone));
  const attributes = stones.map((row) => row?.$_attr ?? '');
  texts.push(...attributes);
  for (const type of new Set(stones.map((row) => row?.$_santaStoneType))) {
    const same = stones.filter((row) => row?.$_santaStoneType === type);
    texts.push(scaled(sum(same.map((row) => row?.$_attr ?? '')), linkRate(same.length)));
  }
  const holes = starMaps.rows.filter((row) => row.$_heroId === heroCard(hero).id);
  if (holes.length && own.open.length === holes.length) {
    texts.push(scaled(sum(attributes), Number(labelOf(SantaLabel.ALL_OPEN))));
  }
  return sum(texts);
});

/** Returns the passive skills of the hero's weapon and books. */
export function skillsBeyond(role: Role, hero: Thing): number[] {
  const own = role.beyond?.[hero.id];
  const { $_id } = weaponOf(hero) ?? {};
  const best = weaponLevels.rows.findLast(
    (row) => row.$_id === $_id && row.$_eqmSkill && row.$_lev <= (own?.weapon ?? 0),
  );
  const read = Object.values(own?.books ?? {}).flatMap(
    (book) => skills.rows.find((row) => row.$_itemId === book) ?? [],
  );
  return [
    ...(best ? [weaponSkill(best.$_eqmSkill)] : []),
    ...read.sort((a, b) => a.$_priority - b.$_priority).flatMap(({ $_skill }) => $_skill || []),
  ];
}
registerPassives(skillsBeyond);

// Requests

const emptyProgress = (): Progress => ({ weapon: 0, locked: 0, open: [], books: {}, stones: {} });
const numbered = (things: Readonly<Record<number, number>>) =>
  new Map(Object.entries(things).map(([hole, item]) => [Number(hole), item]));
const record = (id: number, { weapon, locked, open, books, stones }: Progress) =>
  new HeroSantaInfoData({
    $_heroId: id,
    $_weaponLv: weapon,
    $_lockSkillHole: locked,
    $_unlockHole: open,
    $_skillList: numbered(books),
    $_starMap: numbered(stones),
  });

function canGoBeyond(role: Role, hero: Thing): boolean {
  const { lastStar } = qualities[heroCard(hero).quality];
  const isReady = starOf(hero) >= $_NORMAL_TUPO_MAX && lastStar > $_NORMAL_TUPO_MAX;
  return isReady && role.values.f_level >= opensAt(UNLOCK_RULE);
}
export const beyond: Feature = (server) => {
  const { answer, onEnter, push, random, rolePart } = server;
  rolePart('beyond', () => ({}));
  const sendAll = (role: Role) =>
    push(
      HeroSantaAllInfoCMD,
      Object.entries(role.beyond).map(([id, own]) => record(Number(id), own)),
      role,
    );
  onEnter(sendAll);
  // If a hero is gone or has lost its stars, refund its books and stones
  followThings(server, (role, thing) => {
    const own = role.beyond?.[thing.id];
    if (!own || (thing.count > 0 && starOf(thing) >= $_NORMAL_TUPO_MAX)) return;
    delete role.beyond[thing.id];
    const things = [...Object.values(own.books), ...Object.values(own.stones)].map((item) => `item,${item},1`);
    if (things.length) reward(server, role, things.join('|'));
    sendAll(role);
  });

  /** Returns the hero and its state, or undefined if it has not entered the growth beyond ten stars. */
  const find = (role: Role, id: number) => {
    const hero = findItem(role, id);
    const own = role.beyond[id];
    return hero && own && isHero(hero) ? { hero, own, star: starOf(hero) } : undefined;
  };
  /** Sends the new state of the hero and updates its attributes. */
  const changed = (role: Role, hero: Thing) => {
    push(HeroSantaOneInfoCMD, record(hero.id, role.beyond[hero.id]), role);
    changeItem(server, role, hero, {});
  };

  answer(HeroSantaActiveCMD, (role, { $_heroId }) => {
    const hero = findItem(role, $_heroId);
    if (!hero || !isHero(hero) || !canGoBeyond(role, hero)) return;
    role.beyond[hero.id] ??= emptyProgress();
    changed(role, hero);
  });

  answer(HeroSantaWeaponCMD, (role, { $_heroId }) => {
    const found = find(role, $_heroId);
    if (!found) return;
    const { hero, own, star } = found;
    if (star < starFor(Beyond.$_SYS_TYPE_EQM_LV) || own.weapon >= highestUnlocked(star, '$_maxLev')) return;
    const next = levelRow(hero, own.weapon + 1);
    if (!next || !spend(server, role, next.$_loss)) return;
    own.weapon++;
    changed(role, hero);
    return {};
  });

  answer(HeroSantaLockSkillCMD, (role, { $_heroId, $_pos }) => {
    const found = find(role, $_heroId);
    if (!found) return;
    const { hero, own } = found;
    // A closed hole may be locked, too. The lock remains until the hole is open.
    if ($_pos < 1 || $_pos > Beyond.$_SKILL_COUNT) return;
    if (!spend(server, role, labelOf(SantaLabel.LOCK))) return;
    own.locked = $_pos;
    changed(role, hero);
    return { $_heroId, $_pos };
  });
  answer(HeroSantaUseSkillCMD, (role, { $_heroId, $_baseId }) => {
    const found = find(role, $_heroId);
    if (!found) return;
    const { hero, own, star } = found;
    const holes = Array.from({ length: highestUnlocked(star, '$_skillCount') }, (_, i) => i + 1);
    if (!holes.length || !skills.rows.some((row) => row.$_itemId === $_baseId)) return;
    const { f_lockSkillHole: target } = record(hero.id, own);
    const empty = holes.filter((hole) => !own.books[hole]);
    const choice = empty.length ? empty : holes;
    const $_pos = holes.includes(target) ? target : choice[Math.floor(random() * choice.length)];
    if (!spend(server, role, `item,${$_baseId},1`)) return;
    own.books[$_pos] = $_baseId;
    if ($_pos === own.locked) own.locked = 0;
    changed(role, hero);
    return { $_heroId, $_baseId, $_pos };
  });

  answer(HeroSantaStarMapOpenHoleCMD, (role, { $_heroId, $_pos }) => {
    const found = find(role, $_heroId);
    if (!found) return;
    const { hero, own, star } = found;
    const hole = holeOf(hero, $_pos);
    if (!hole || own.open.includes($_pos) || $_pos > highestUnlocked(star, '$_holeCount')) return;
    if (!spend(server, role, hole.$_loss)) return;
    own.open.push($_pos);
    changed(role, hero);
    return { $_heroId, $_pos };
  });
  answer(HeroSantaStarMapCMD, (role, { $_heroId, $_baseId, $_pos }) => {
    const found = find(role, $_heroId);
    if (!found) return;
    const { hero, own } = found;
    const type = stoneRow($_baseId)?.$_santaStoneType;
    if (!type || !own.open.includes($_pos)) return;
    const takes = holeOf(hero, $_pos)?.$_itemType;
    if ((takes && takes !== type) || !spend(server, role, `item,${$_baseId},1`)) return;
    const before = own.stones[$_pos];
    own.stones[$_pos] = $_baseId;
    if (before) reward(server, role, `item,${before},1`);
    changed(role, hero);
  });
  answer(HeroSantaComposeCMD, (role, { $_baseId, $_count }) => {
    const recipe = recipes.rows.find((row) => row.$_oldItem === $_baseId);
    const source = findGood($_baseId);
    const made = recipe ? Math.floor($_count / recipe.$_needCount) : 0;
    if (!recipe || !source || made < 1 || amountHeld(role, source) < made * recipe.$_needCount) return;
    if (!spend(server, role, recipe.$_loss, made)) return;
    spend(server, role, `item,${$_baseId},${made * recipe.$_needCount}`);
    reward(server, role, `item,${recipe.$_newItem},${made}`);
    return { $_made: 1, $_gainId: recipe.$_newItem, $_gainCount: made };
  });
};
