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
import { Place, partners } from '../../content/cast';
import { opensAt } from '../../content/curve';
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
      /** Card ids of all heroes that the role has ever had. */
      known: number[];
    };
  }
}

const OUT = 0;
const MASTER = 1;
const ASSIST = 10;

type Attributes = ReturnType<typeof teamAttributes>;
/**
 * Team attributes that were last sent on each connection. A connection has no entry until its client has the list of
 * heroes.
 */
const sentAttributes = new WeakMap<object, Attributes>();
const connectionOf = (server: GameServer, role: Role): object =>
  [...server.sessions].find((session) => session.role === role) ?? role;

const pairs = (values: Readonly<Record<number, number>>) =>
  Object.entries(values).map(([id, value]) => [Number(id), value] as const);
const listed = (heroes: Iterable<readonly [id: number, values: Readonly<Record<number, number>>]>) =>
  Array.from(heroes, ([id, values]) => ({ id, $_attrs: pairs(values) }));

/** Recalculates the role's fighting power and sends the changed attributes of its heroes. */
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
  const fresh = listed([...now].filter(([id]) => !before.has(id)));
  if (fresh.length) server.push(HeroAttrCMD, fresh, role);
  const changed = [...now].flatMap(([id, values]) => {
    const $_attrs = changes(before.get(id) ?? values, values);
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
    const risen = AttrType.$_ATTR_PER_BASE_LIST.map((id) => [id, shownChange(now, before, id)] as const);
    const $_attributes = new Map(risen.filter(([, rise]) => rise));
    server.push(RoleFcChangeCMD, { $_before: f_fight, $_now, $_attributes }, role);
  });
}
/**
 * Roles whose change of power is announced at the end of the current request. Replacing an item first removes the old
 * one, so an earlier announcement would show a loss.
 */
const announcing = new WeakSet<Role>();
function changes(old: Readonly<Record<number, number>>, now: Readonly<Record<number, number>>) {
  const ids = new Set([...Object.keys(old), ...Object.keys(now)].map(Number));
  return [...ids].filter((id) => old[id] !== now[id]).map((id) => [id, now[id] ?? 0] as const);
}

const sumOf = (heroes: Attributes, id: number) =>
  [...heroes.values()].reduce((sum, values) => sum + (values[id] ?? 0), 0);
/** Attributes that change when the hero itself grows. */
const GROWTH = [AttrType.$_LEVEL, AttrType.$_TUPO_LEV, AttrType.$_PHASE_LEV];
/**
 * Returns the change of an attribute as the client shows it. For an unchanged team, this is the largest gain, or else
 * the largest loss, of a single hero; it includes percentages if that hero itself has grown. If the team has changed,
 * it is the difference between the sums of both teams.
 */
function shownChange(now: Attributes, before: Attributes, id: number): number {
  const isSameTeam = now.size === before.size && [...now.keys()].every((hero) => before.has(hero));
  if (!isSameTeam) return sumOf(now, id) - sumOf(before, id);
  const rises = Array.from(now, ([hero, values]) => {
    const old = before.get(hero) ?? {};
    const hasGrown = GROWTH.some((growth) => values[growth] !== old[growth]);
    const read = (all: typeof values) => {
      const value = all[id] ?? 0;
      return hasGrown ? withPercentage(value, all[percentageOf(id) ?? 0]) : value;
    };
    return read(values) - read(old);
  });
  const largest = Math.max(...rises);
  return largest > 0 ? largest : Math.min(...rises);
}

// Positions

const isOpen = (role: Role, position: number): boolean =>
  position > ASSIST ? position - ASSIST <= role.values.f_assistCnt : position <= role.values.f_battleCnt;

function canStand(role: Role, hero: Thing, position: number): boolean {
  if (heroCard(hero).place === Place.MAIN) return false;
  if (position === OUT) return hero.pos > 0;
  const isPlace = positions.rows.some(({ id }) => id === position);
  if (!isPlace || position === MASTER || position === hero.pos || !isOpen(role, position)) return false;
  // A card can be in the team only once.
  return !itemsOf(role, hero.item).some((other) => other !== hero && other.pos > 0 && other.pos !== position);
}

/**
 * Moves a hero to a position, and the hero there to the old position. If a hero from an assistant position replaces a
 * fighter, the fighter leaves the line-up: the client cannot remove heroes from assistant positions, so it could never
 * be decomposed or spent.
 */
function move(server: GameServer, role: Role, hero: Thing, position: number): void {
  const bonds = bondsOf(fightersOf(role));
  const skilled = withCombinationSkill(role);
  const { pos } = hero;
  const replaced = position ? itemsOf(role).find((thing) => isHero(thing) && thing.pos === position) : undefined;
  if (replaced) changeItem(server, role, replaced, { pos: pos > ASSIST && position < ASSIST ? OUT : pos });
  changeItem(server, role, hero, { pos: position });
  const team = fightersOf(role).sort((a, b) => a.pos - b.pos);
  role.values.$_combatBases = team.map((fighter) => heroCard(fighter).id);
  for (const { id, $_type } of bondsOf(team)) {
    // A lower bond that remains after a higher one is lost is not new.
    if (!bonds.some((bond) => bond.$_type === $_type && bond.id >= id)) server.push(HeroActJibanCMD, { id }, role);
  }
  for (const id of withCombinationSkill(role)) if (!skilled.includes(id)) server.push(HeroActSkillCMD, { id }, role);
}
/** Ids of the fighting heroes whose combination skill is active. */
function withCombinationSkill(role: Role): number[] {
  const team = fightersOf(role);
  return team.flatMap((hero) => {
    const [letters, places, camps] = partners(heroCard(hero)).split('+');
    const joins = team.some((other) => {
      const { quality, place, camp } = heroCard(other);
      const fits = (list = '', value: string | number) => list.split('|').includes(String(value));
      return other !== hero && fits(letters, quality) && fits(places, place) && fits(camps, camp);
    });
    return joins ? hero.id : [];
  });
}

/** Opens the positions that are unlocked by the role level. */
function openPositions(server: GameServer, role: Role): void {
  const isReached = ({ $_openId }: { $_openId: number }) => !$_openId || opensAt($_openId) <= role.values.f_level;
  const open = positions.rows.filter(isReached);
  const f_battleCnt = open.filter(({ id }) => id < ASSIST).length;
  const f_assistCnt = open.length - f_battleCnt;
  const { values } = role;
  if (f_battleCnt > values.f_battleCnt) setValues(server, role, { f_battleCnt });
  if (f_assistCnt > values.f_assistCnt) setValues(server, role, { f_assistCnt });
}

/** Call when the role has got a hero, or when an item in the line-up has changed. */
function onItemChanged(server: GameServer, role: Role, thing: Thing): void {
  if (isHero(thing) && !role.heroes.known.includes(heroCard(thing).id)) {
    role.heroes.known.push(heroCard(thing).id);
    server.push(HeroAddBaseIdCMD, { $_cards: [heroCard(thing).id] }, role);
  }
  updatePower(server, role);
}

export const lineup: Feature = (server) => {
  const { rolePart, eachRole, onEnter, onGrowTo, answer, push } = server;
  followThings(server, (role, thing) => {
    if (role.heroes && isSingle(thing.item)) onItemChanged(server, role, thing);
  });
  onValuesChanged(server, (role, { f_level }) => {
    if (f_level === undefined || !role.heroes) return;
    openPositions(server, role);
    updatePower(server, role);
  });

  rolePart('heroes', () => ({ known: [] }));
  const begin = (role: Role) => {
    const cards = itemsOf(role)
      .filter(isHero)
      .map((hero) => heroCard(hero).id);
    role.heroes.known = [...new Set([...role.heroes.known, ...cards])];
    openPositions(server, role);
    updatePower(server, role);
  };
  eachRole(begin);
  onGrowTo(begin);
  onEnter((role) => {
    openPositions(server, role);
    updatePower(server, role);
    push(HeroInfoCMD, { $_cards: role.heroes.known, ...claimsOf(role) }, role);
  });

  answer(HeroPosAttrsCMD, (role) => {
    // The client has received its list of heroes by now.
    const team = teamAttributes(role);
    sentAttributes.set(connectionOf(server, role), team);
    push(HeroAttrCMD, listed(team), role);
    return new Map([1, 2, 3, 4, 5].map((position) => [position, pairs(positionAttributes(role, position).f_attrs)]));
  });
  answer(HeroChangePosCMD, (role, { $_heroId, pos }) => {
    const hero = findItem(role, $_heroId);
    if (hero && isHero(hero) && canStand(role, hero, pos)) move(server, role, hero, pos);
    return {};
  });
  answer(HeroOpenPosCMD, (role, { $_heroPos }) => {
    const row = positions.rows.find(({ id }) => id === $_heroPos);
    const isNext = [role.values.f_battleCnt + 1, role.values.f_assistCnt + ASSIST + 1].includes($_heroPos);
    if (!row || !isNext || opensAt(row.$_openId) > role.values.f_level || !spend(server, role, row.$_loss)) return;
    const count = $_heroPos > ASSIST ? 'f_assistCnt' : 'f_battleCnt';
    setValues(server, role, { [count]: role.values[count] + 1 });
  });
};
