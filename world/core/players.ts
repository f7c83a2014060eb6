import { AttrType, partnerOf } from '../../src/hero/attributes/AttrType';
import { fightingPower, withPartner } from '../../src/hero/attributes/fight';
import { ItemsConst as Kind } from '../../src/items/stores/ItemsConst';
import { talents } from '../battle/skills/talents';
import { type Card, card as cardOf, mainRoles, qualities, stats } from '../content/cast';
import { chance } from '../content/chance';
import { costumeOn } from '../content/costumes';
import { usualHero } from '../content/curve';
import { type Person, people, person, personOf, stageAt } from '../content/people';
import { servers } from '../content/servers';
import { scored } from '../hero/attributes/tables';
import { fightersOf, heroCard, statValues, taughtSkills, teamAttributes } from '../hero/lineup/strength';
import { lineUps } from '../hero/recruit/lineups/tables';
import { mainRoleOf } from '../items/stores/grown';
import { extraOf, type Thing } from '../items/stores/things';
import type { GameServer } from '../server/GameServer';
import type { Role } from '../server/World';

/*
 * The others, real players and people of the world alike. Nobody keeps these records, only ids: they are made anew for
 * whoever looks, whose own day says how far the people have come.
 */

export interface Player extends Person {
  isOnline: boolean;
  /** When he was last in the game, in seconds since 1970. */
  seen: number;
}

type Describe = (player: Player, role: Role | undefined) => Partial<Player> | undefined;
const describers = new WeakMap<GameServer, Describe[]>();
/**
 * A feature says what it knows of players, such as their guild or title:
 *
 *   describes(server, (_, role) => role && { title: role.titles.worn });
 */
export function describes(server: GameServer, describe: Describe): void {
  describers.set(server, [...(describers.get(server) ?? []), describe]);
}
function described(server: GameServer, player: Player, role?: Role): Player {
  for (const describe of describers.get(server) ?? []) Object.assign(player, describe(player, role));
  return player;
}

const HOUR = 3600;
const ONLINE = 0.2;
/** How long the longest absence is, in hours. */
const MOST_AWAY = 72;
/** For how many hours a person has been away: none who is there now. */
function hoursAway(id: number, hour: number): number {
  let away = 0;
  while (away < MOST_AWAY && chance(id, hour - away) >= ONLINE) away++;
  return away;
}
function fromPerson(server: GameServer, one: Person, away: number): Player {
  const seen = away ? (hourOf(server) - away + 1) * HOUR : server.seconds;
  return described(server, { ...one, isOnline: !away, seen });
}
const hourOf = (server: GameServer) => Math.floor(server.seconds / HOUR);

/** Of the people of a server on a day, in the hour in which somebody asked last. */
const absences = new WeakMap<readonly Person[], { hour: number; away: number[] }>();
function peopleOn(server: GameServer, id: number, day: number): Player[] {
  const all = people(id, day);
  const hour = hourOf(server);
  let known = absences.get(all);
  if (known?.hour !== hour) {
    known = { hour, away: all.map((one) => hoursAway(one.id, hour)) };
    absences.set(all, known);
  }
  const { away } = known;
  return all.map((one, i) => fromPerson(server, one, away[i]));
}

const starOf = (hero: Thing) => qualities[heroCard(hero).quality].star + extraOf(hero, Kind.$_EXATTR_TUPO);
function fromRole(server: GameServer, role: Role): Player {
  const { id, name, values } = role;
  const main = fightersOf(role).find((hero) => heroCard(hero).id < 100);
  const card = main ? heroCard(main).id : mainRoleOf(role);
  const isOnline = [...server.sessions].some((session) => session.role === role);
  return described(
    server,
    {
      id,
      name,
      server: role.server,
      sex: values.$_career,
      portrait: values.$_icon,
      frame: values.$_iconBack,
      level: values.f_level,
      power: values.f_fight,
      checkpoint: values.f_checkPoint,
      vip: values.f_vipLevel,
      guildId: 0,
      guildName: '',
      guildJob: 0,
      title: 0,
      card,
      star: main ? starOf(main) : qualities[cardOf(card).quality].star,
      costume: main ? extraOf(main, Kind.$_EXATTR_DRESS) : 0,
      isOnline,
      seen: isOnline ? server.seconds : (role.seen ?? role.createTime),
    },
    role,
  );
}

function othersOn(server: GameServer, role: Role, ids: readonly number[]): Player[] {
  const day = server.openDayOf(role);
  const real = server.world.roles.filter((other) => other !== role && ids.includes(other.server));
  return [...real.map((other) => fromRole(server, other)), ...ids.flatMap((id) => peopleOn(server, id, day))].sort(
    (a, b) => b.power - a.power,
  );
}
/** All others on the role's server, strongest first. */
export const players = (server: GameServer, role: Role): Player[] => othersOn(server, role, [role.server]);
/** All others on all servers, which are one group. */
export const everywhere = (server: GameServer, role: Role): Player[] =>
  othersOn(
    server,
    role,
    servers.map(({ serverID }) => serverID),
  );

/** Anybody by his id, the role itself too. */
export function player(server: GameServer, role: Role, id: number): Player | undefined {
  const real = server.world.roles.find((other) => other.id === id);
  if (real) return fromRole(server, real);
  const home = servers.find(({ serverID }) => serverID === Math.floor(id / 1e7));
  const i = personOf(id);
  if (!home || i < 0) return undefined;
  return fromPerson(server, person(home.serverID, i, server.openDayOf(role)), hoursAway(id, hourOf(server)));
}

// Fights

/** Somebody of a line-up, by the names that messages have for all of it. */
export interface Fighter {
  $_heroId: number;
  /** His card. */
  $_heroBase: number;
  $_isMonster: boolean;
  $_pos: number;
  $_lev: number;
  $_tupo: number;
  $_phase: number;
  $_dressBase: number;
  $_attrs: [id: number, value: number][];
  $_psSkills: number[];
  $_buffList: number[];
}

const skillsAt = (card: Card, phase: number) =>
  talents
    .filter(({ id = 0, $_isAttr }) => !$_isAttr && Math.floor(id / 100) === card.id && id % 100 <= phase)
    .map(({ id = 0 }) => id);

/** Of what a person's power says, for his heroes: so a player with the same power wins every other fight, as `beats` has it. */
const IN_HEROES = 1.04;
const FIGHTERS = 5;
/** Far above 1, so that nothing is lost by rounding. */
const MANY = 1000;

/** Who fights for a player. */
export function lineup(server: GameServer, { id, card, sex, level, power, costume }: Player): Fighter[] {
  const role = server.world.roles.find((other) => other.id === id);
  if (role) return ofRole(role);
  const hero = usualHero(level);
  const teams = lineUps.rows.filter(({ $_type }) => $_type === stageAt(level));
  const team = teams[Math.floor(chance(id, 'team') * teams.length)];
  const main = mainRoles.filter((one) => one.sex === sex)[stageAt(level) - 1].id;
  const others = [main, team.$_heroId, ...team.$_conds.split('|').map(Number)].filter((one) => one !== card);
  return [card, ...others.slice(0, FIGHTERS - 1)].map((base, i) => {
    const one = cardOf(base);
    const perTime = fightingPower(Object.fromEntries(statValues(stats(one, MANY))), scored) / MANY;
    const own = statValues(stats(one, (IN_HEROES * power) / FIGHTERS / perTime));
    const $_tupo = Math.max(0, hero.phase - qualities[one.quality].star);
    return {
      $_heroId: i + 1,
      $_heroBase: base,
      $_isMonster: false,
      $_pos: i + 1,
      $_lev: hero.level,
      $_tupo,
      $_phase: hero.phase,
      $_dressBase: i ? costumeOn(id, base) : costume,
      $_psSkills: skillsAt(one, hero.phase),
      $_buffList: [],
      $_attrs: [
        ...own,
        [AttrType.$_LEVEL, hero.level],
        [AttrType.$_TUPO_LEV, $_tupo],
        [AttrType.$_PHASE_LEV, hero.phase],
        [AttrType.$_FIGHT, fightingPower(Object.fromEntries(own), scored)],
      ],
    };
  });
}
type Companion = (player: Player, role: Role | undefined) => Fighter | undefined;
const companions: Companion[] = [];
/** A feature tells who fights beside the heroes of a player, such as his spirit. */
export function fightsAlong(companion: Companion): void {
  companions.push(companion);
}
export function companionsOf(server: GameServer, one: Player): Fighter[] {
  const role = server.world.roles.find(({ id }) => id === one.id);
  return companions.flatMap((companion) => companion(one, role) ?? []);
}
/** As he fights: what raises a stat is in it. */
function raised(values: Readonly<Record<number, number>> = {}): Fighter['$_attrs'] {
  return Object.entries(values).map(([key, value]) => {
    const id = Number(key);
    const partner = partnerOf(id);
    return [id, partner ? withPartner(value, values[partner]) : value];
  });
}
type Buffs = (role: Role, hero: Thing) => number[];
const buffSources: Buffs[] = [];
/** Buffs with which a hero of a player begins each battle against others. */
export const bringsBuffs = (source: Buffs): void => void buffSources.push(source);

/** The line-up of a role as it fights, or another team of his heroes in its positions. */
export function ofRole(role: Role, team = fightersOf(role)): Fighter[] {
  const attributes = teamAttributes(role, team);
  return [...team]
    .sort((a, b) => a.pos - b.pos)
    .map((hero) => {
      const phase = extraOf(hero, Kind.$_EXATTR_PHASE);
      return {
        $_heroId: hero.id,
        $_heroBase: heroCard(hero).id,
        $_isMonster: false,
        $_pos: hero.pos,
        $_phase: phase,
        $_lev: extraOf(hero, Kind.$_EXATTR_LEV),
        $_tupo: extraOf(hero, Kind.$_EXATTR_TUPO),
        $_dressBase: extraOf(hero, Kind.$_EXATTR_DRESS),
        $_buffList: buffSources.flatMap((source) => source(role, hero)),
        $_psSkills: [...skillsAt(heroCard(hero), phase), ...taughtSkills(role, hero)],
        $_attrs: raised(attributes.get(hero.id)),
      };
    });
}

/** Whether a wins against b: the stronger does, but where they are close the seed decides. */
export function beats(a: Player, b: Player, seed: number): boolean {
  if (a.power > 1.1 * b.power) return true;
  if (b.power > 1.1 * a.power) return false;
  return a.id < b.id ? chance(seed, a.id, b.id) < 0.5 : !(chance(seed, b.id, a.id) < 0.5);
}

// Rankings

const PLACES = 100;
/** How much luck there is in what a person has reached. */
const LUCK = 0.3;
interface Board {
  /** The best hundred who have anything at all; the first has place 1. */
  list: (Player & { place: number; value: number })[];
  /** The role's own place, 0 when it is not among them. */
  place: number;
  value: number;
}
/**
 * A ranking. People have about what a usual player has by now, the strong ones twice that, or what is said of each; roles
 * have their own.
 *
 *   board(server, role, 'flip', 20 * runDay, (one) => one.flip.count);
 *   board(server, role, 'level', ({ level }) => level, (one) => one.values.f_level, everywhere);
 */
export function board(
  server: GameServer,
  role: Role,
  key: string,
  usual: number | ((person: Player) => number),
  own: (role: Role) => number,
  among: (server: GameServer, role: Role) => Player[] = players,
): Board {
  const real = new Map(server.world.roles.map((one) => [one.id, one]));
  const reached = (one: Player): number => {
    const other = real.get(one.id);
    if (other) return own(other);
    if (typeof usual === 'function') return usual(one);
    return Math.round(usual * (2 - personOf(one.id) / 105) * (1 - LUCK / 2 + LUCK * chance(one.id, key)));
  };
  const list = [fromRole(server, role), ...among(server, role)]
    .map((one) => ({ ...one, place: 0, value: reached(one) }))
    .filter(({ value }) => value > 0)
    .sort((a, b) => b.value - a.value)
    .slice(0, PLACES);
  for (const [i, one] of list.entries()) one.place = i + 1;
  return { list, place: list.find(({ id }) => id === role.id)?.place ?? 0, value: own(role) };
}
