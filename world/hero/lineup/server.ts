import { AttrType, percentageOf } from '../../../src/hero/attributes/AttrType';
import { withPercentage } from '../../../src/hero/attributes/fight';
import {
  HeroActJibanCMD,
  HeroActSkillCMD,
  HeroAddBaseIdCMD,
  HeroAttrCMD,
  HeroAttrUpdCMD,
  HeroChangePosCMD,
  HeroInfoCMD,
  HeroOpenPosCMD,
  HeroPosAttrsCMD,
} from '../../../src/hero/lineup/messages';
import { RoleFcChangeCMD } from '../../../src/login/messages';
import { heroes, Location, partners } from '../../content/cast';
import { heroItem } from '../../content/ids';
import { adminCommands } from '../../core/admin';
import { Refusal } from '../../core/errorCodes';
import { isOpen } from '../../core/gates';
import { onValuesChanged, setValues, spend } from '../../core/values';
import { isSingle } from '../../items/stores/kinds';
import { changeItem, findItem, followThings, itemsOf, type Thing } from '../../items/stores/things';
import type { Feature, GameServer } from '../../server/GameServer';
import type { Role } from '../../server/World';
import { claimsOf } from '../recruit/lineups/claims';
import { bondsOf, fightersOf, growing, heroCard, isHero, positionAttributes, teamAttributes } from './strength';
import { positions } from './tables';

declare module '../../server/World' {
  interface Role {
    heroes: {
      /** Ids of all cards of which the role has ever had a hero. */
      known: number[];
    };
  }
}

/** Position of heroes who neither fight nor are assistants. */
const OUTSIDE = 0;
/** Position of the main role. */
const MASTER = 1;
/** The positions of assistants begin after this one. */
const ASSIST_OFFSET = 10;

/** Attributes of the fighting heroes, by hero id. */
type Attributes = ReturnType<typeof teamAttributes>;
/**
 * Attributes that the server has last sent on each connection. A connection has no entry until its client has the list
 * of heroes.
 */
const sentAttributes = new WeakMap<object, Attributes>();
const connectionOf = (server: GameServer, role: Role): object =>
  [...server.sessions].find((session) => session.role === role) ?? role;

const pairs = (values: Readonly<Record<number, number>>) =>
  Object.entries(values).map(([id, value]) => [Number(id), value] as const);
/** Returns attributes by hero id as the client receives them. */
const attributeMessage = (heroes: Iterable<readonly [id: number, values: Readonly<Record<number, number>>]>) =>
  Array.from(heroes, ([id, values]) => ({ id, $_attrs: pairs(values) }));

/** Calculates the role's power again, and sends the changed attributes of its heroes to the client. */
function updatePower(server: GameServer, role: Role): void {
  if (growing.has(role)) return;
  const now = teamAttributes(role);
  const connection = connectionOf(server, role);
  const before = sentAttributes.get(connection);
  const { f_fight } = role.values;
  const power = sumOf(now, AttrType.$_FIGHT);
  if (power !== f_fight) setValues(server, role, { f_fight: power });
  if (!before) return;
  sentAttributes.set(connection, now);
  const newHeroes = attributeMessage([...now].filter(([id]) => !before.has(id)));
  if (newHeroes.length) server.push(HeroAttrCMD, newHeroes, role);
  const changed = [...now].flatMap(([id, values]) => {
    const $_attrs = changedAttributes(before.get(id) ?? values, values);
    return $_attrs.length ? { id, $_attrs } : [];
  });
  if (changed.length) server.push(HeroAttrUpdCMD, changed, role);
  if (power === f_fight || announcing.has(role)) return;
  announcing.add(role);
  server.atEndOfRequest(() => {
    announcing.delete(role);
    const now = sentAttributes.get(connection);
    const $_now = role.values.f_fight;
    if (!now || $_now === f_fight) return;
    const changes = AttrType.$_ATTR_PER_BASE_LIST.map((id) => [id, shownChange(now, before, id)] as const);
    const $_attributes = new Map(changes.filter(([, change]) => change));
    server.push(RoleFcChangeCMD, { $_before: f_fight, $_now, $_attributes }, role);
  });
}
/**
 * Roles to which the server will announce their new power at the end of the current request. During the request, the
 * power can be wrong, because equipment is replaced in two steps: after the first one, the heroes are weaker.
 */
const announcing = new WeakSet<Role>();
/** Returns the attributes that differ, with their new values. */
function changedAttributes(old: Readonly<Record<number, number>>, now: Readonly<Record<number, number>>) {
  const ids = new Set([...Object.keys(old), ...Object.keys(now)].map(Number));
  return [...ids].filter((id) => old[id] !== now[id]).map((id) => [id, now[id] ?? 0] as const);
}

const sumOf = (heroes: Attributes, id: number) =>
  [...heroes.values()].reduce((sum, values) => sum + (values[id] ?? 0), 0);
/** Attributes that change when a hero gains a level, a star or a phase. */
const GROWTH = [AttrType.$_LEVEL, AttrType.$_TUPO_LEV, AttrType.$_PHASE_LEV];
/**
 * Returns the change of an attribute that the client shows to the player. If heroes have joined or left the line-up, or
 * if one hero has gained what another has lost, this is the change of the sum of all heroes. Otherwise it is the largest
 * gain of a single hero, or the largest loss if no hero has gained anything. The values of a hero who has gained a
 * level, star or phase include percentage bonuses: an attack of 100 with a bonus of 10% counts as 110.
 */
function shownChange(now: Attributes, before: Attributes, id: number): number {
  const isSameTeam = now.size === before.size && [...now.keys()].every((hero) => before.has(hero));
  if (!isSameTeam) return sumOf(now, id) - sumOf(before, id);
  const rises = Array.from(now, ([hero, values]) => {
    const old = before.get(hero) ?? {};
    const hasGrown = GROWTH.some((growth) => values[growth] !== old[growth]);
    const valueIn = (attributes: typeof values) => {
      const value = attributes[id] ?? 0;
      return hasGrown ? withPercentage(value, attributes[percentageOf(id) ?? 0]) : value;
    };
    return valueIn(values) - valueIn(old);
  });
  const largest = Math.max(...rises);
  const smallest = Math.min(...rises);
  if (largest > 0 && smallest < 0) return sumOf(now, id) - sumOf(before, id);
  return largest > 0 ? largest : smallest;
}

// Positions

const isPositionOpen = (role: Role, position: number): boolean =>
  position > ASSIST_OFFSET ? position - ASSIST_OFFSET <= role.values.f_assistCnt : position <= role.values.f_battleCnt;

/** Returns whether the player may move a hero to a position. */
function canMove(role: Role, hero: Thing, position: number): boolean {
  if (heroCard(hero).location === Location.MAIN) return false;
  if (position === OUTSIDE) return hero.pos > 0;
  if (!positions.find(position) || !isPositionOpen(role, position)) return false;
  if (position === MASTER || position === hero.pos) return false;
  // Only one hero of each card can fight or be an assistant.
  return !itemsOf(role, hero.item).some((other) => other !== hero && other.pos > 0 && other.pos !== position);
}

/**
 * Moves a hero to a position. If another hero is there, both change places. But if an assistant replaces a fighting
 * hero, the fighting hero gets position 0.
 */
function move(server: GameServer, role: Role, hero: Thing, position: number): void {
  const oldBonds = bondsOf(fightersOf(role));
  const oldSkills = withCombinationSkill(role);
  const { pos } = hero;
  const replaced = position ? itemsOf(role).find((thing) => isHero(thing) && thing.pos === position) : undefined;
  const isPromotion = pos > ASSIST_OFFSET && position < ASSIST_OFFSET;
  if (replaced) changeItem(server, role, replaced, { pos: isPromotion ? OUTSIDE : pos });
  changeItem(server, role, hero, { pos: position });
  for (const { id, $_type } of bondsOf(fightersOf(role))) {
    // Do not announce a bond that has only replaced a higher one of the same type.
    if (!oldBonds.some((bond) => bond.$_type === $_type && bond.id >= id)) server.push(HeroActJibanCMD, { id }, role);
  }
  for (const id of withCombinationSkill(role)) if (!oldSkills.includes(id)) server.push(HeroActSkillCMD, { id }, role);
}
/** Returns the ids of the fighting heroes whose combination skill is active. */
function withCombinationSkill(role: Role): number[] {
  const team = fightersOf(role);
  return team.flatMap((hero) => {
    const [qualities, locations, camps] = partners(heroCard(hero)).split('+');
    const hasPartner = team.some((other) => {
      const { quality, location, camp } = heroCard(other);
      const includes = (list = '', value: string | number) => list.split('|').includes(String(value));
      return other !== hero && includes(qualities, quality) && includes(locations, location) && includes(camps, camp);
    });
    return hasPartner ? hero.id : [];
  });
}

/** Opens the positions that the role has unlocked. The first two have no unlock rule. */
function openPositions(server: GameServer, role: Role): void {
  const open = positions.rows.filter(({ $_openId }) => isOpen(server, role, $_openId));
  const f_battleCnt = open.filter(({ id }) => id < ASSIST_OFFSET).length;
  const f_assistCnt = open.length - f_battleCnt;
  const { values } = role;
  if (f_battleCnt > values.f_battleCnt) setValues(server, role, { f_battleCnt });
  if (f_assistCnt > values.f_assistCnt) setValues(server, role, { f_assistCnt });
}

/** Called when a hero or an item with attributes has been added, changed or removed. */
function onItemChanged(server: GameServer, role: Role, thing: Thing): void {
  if (isHero(thing)) {
    if (!role.heroes.known.includes(heroCard(thing).id)) {
      role.heroes.known.push(heroCard(thing).id);
      server.push(HeroAddBaseIdCMD, { $_cards: [heroCard(thing).id] }, role);
    }
    const team = fightersOf(role).sort((a, b) => a.pos - b.pos);
    role.values.$_combatBases = team.map((fighter) => heroCard(fighter).id);
  }
  updatePower(server, role);
}

export const lineup: Feature = (server) => {
  const { rolePart, eachRole, onEnter, onGrowTo, answer, push } = server;
  followThings(server, (role, thing) => {
    if (isSingle(thing.item)) onItemChanged(server, role, thing);
  });
  onValuesChanged(server, (role, { f_level }) => {
    if (f_level === undefined) return;
    openPositions(server, role);
    updatePower(server, role);
  });

  rolePart('heroes', () => ({ known: [] }));
  const initialize = (role: Role) => {
    const cards = itemsOf(role)
      .filter(isHero)
      .map((hero) => heroCard(hero).id);
    role.heroes.known = [...new Set([...role.heroes.known, ...cards])];
    openPositions(server, role);
    updatePower(server, role);
  };
  eachRole(initialize);
  onGrowTo(initialize);
  onEnter((role) => {
    openPositions(server, role);
    updatePower(server, role);
    push(HeroInfoCMD, { $_cards: role.heroes.known, ...claimsOf(role) }, role);
  });

  answer(HeroPosAttrsCMD, (role) => {
    // The client has received its list of heroes by now.
    const team = teamAttributes(role);
    sentAttributes.set(connectionOf(server, role), team);
    push(HeroAttrCMD, attributeMessage(team), role);
    return new Map([1, 2, 3, 4, 5].map((position) => [position, pairs(positionAttributes(role, position).f_attrs)]));
  });
  answer(HeroChangePosCMD, (role, { $_heroId, pos }) => {
    const hero = findItem(role, $_heroId);
    if (hero && isHero(hero) && canMove(role, hero, pos)) move(server, role, hero, pos);
    return {};
  });
  answer(HeroOpenPosCMD, (role, { $_heroPos }) => {
    const row = positions.find($_heroPos);
    const isNext = [role.values.f_battleCnt + 1, role.values.f_assistCnt + ASSIST_OFFSET + 1].includes($_heroPos);
    if (!row || !isNext) return Refusal.WRONG;
    if (!isOpen(server, role, row.$_openId)) return Refusal.LEVEL;
    if (!spend(server, role, row.$_loss)) return undefined;
    const countKey = $_heroPos > ASSIST_OFFSET ? 'f_assistCnt' : 'f_battleCnt';
    setValues(server, role, { [countKey]: role.values[countKey] + 1 });
    return undefined;
  });
};

// Replaces a hero of the line-up with another, who gets his level and equipment. Use it to see a new hero in battle.
adminCommands.push({
  type: '角色',
  cmd: 'hero',
  desc: '上阵英雄换成另一名 位置 英雄编号',
  example: 'hero 2 103',
  run(server, role, position, card) {
    const hero = fightersOf(role).find(({ pos }) => pos === position && pos !== MASTER);
    const other = heroes.find(({ id }) => id === card);
    if (!hero || !other) return '没有这个位置或英雄';
    if (fightersOf(role).some(({ item }) => item === heroItem(other.id))) return `${other.name} 已上阵`;
    changeItem(server, role, hero, { item: heroItem(other.id) });
    return `${position}: ${other.name}`;
  },
});
