import { AttrType, percentageOf } from '../../src/hero/attributes/AttrType';
import { fightingPower, withPercentage } from '../../src/hero/attributes/fight';
import { ItemsConst as Kind } from '../../src/items/stores/ItemsConst';
import { talents } from '../battle/skills/talents';
import { type Card, card as cardOf, mainRoles, qualities, stats } from '../content/cast';
import { costumeOn } from '../content/costumes';
import { usualHero } from '../content/curve';
import { pseudoRandom } from '../content/pseudoRandom';
import { servers } from '../content/servers';
import {
  type SimulatedPlayer,
  simulatedPlayer,
  simulatedPlayerNumber,
  simulatedPlayers,
  stageAt,
} from '../content/simulatedPlayers';
import { scored } from '../hero/attributes/tables';
import { fightersOf, heroCard, registeredPassives, statValues, teamAttributes } from '../hero/lineup/strength';
import { lineUps } from '../hero/recruit/lineups/tables';
import { extraOf, type Thing } from '../items/stores/things';
import { mainRoleOf } from '../items/stores/typicalItems';
import type { GameServer } from '../server/GameServer';
import type { Role } from '../server/World';

/*
 * The other players, real and simulated ones. These records are not saved: keep only ids. They are created for the role
 * that sees them, whose day determines the progress of the simulated players.
 */

export interface Player extends SimulatedPlayer {
  isOnline: boolean;
  /** When the player was last in the game, in seconds since 1970. */
  seen: number;
}

type Describe = (player: Player, role: Role | undefined) => Partial<Player> | undefined;
const describers = new WeakMap<GameServer, Describe[]>();
/**
 * Adds details to the records of players, such as the guild or the title. `role` is undefined for simulated players.
 *
 *   registerPlayerDetails(server, (_, role) => role && { title: role.titles.worn });
 */
export function registerPlayerDetails(server: GameServer, describe: Describe): void {
  describers.set(server, [...(describers.get(server) ?? []), describe]);
}
function described(server: GameServer, player: Player, role?: Role): Player {
  for (const describe of describers.get(server) ?? []) Object.assign(player, describe(player, role));
  return player;
}

const HOUR = 3600;
const ONLINE = 0.2;
/** The longest absence of a simulated player, in hours. */
const MOST_AWAY = 72;
/** Hours since a simulated player was last in the game. 0 if he is online. */
function hoursAway(id: number, hour: number): number {
  let away = 0;
  while (away < MOST_AWAY && pseudoRandom(id, hour - away) >= ONLINE) away++;
  return away;
}
function fromPerson(server: GameServer, one: SimulatedPlayer, away: number): Player {
  const seen = away ? (hourOf(server) - away + 1) * HOUR : server.seconds;
  return described(server, { ...one, isOnline: !away, seen });
}
const hourOf = (server: GameServer) => Math.floor(server.seconds / HOUR);

/** Cached absences of the simulated players on a server, for the hour in which they were last needed. */
const absences = new WeakMap<readonly SimulatedPlayer[], { hour: number; away: number[] }>();
function peopleOn(server: GameServer, id: number, day: number): Player[] {
  const all = simulatedPlayers(id, day);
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
/** All other players on the role's server, strongest first. */
export const players = (server: GameServer, role: Role): Player[] => othersOn(server, role, [role.server]);
/** All other players on all servers, strongest first. */
export const playersOnAllServers = (server: GameServer, role: Role): Player[] =>
  othersOn(
    server,
    role,
    servers.map(({ serverID }) => serverID),
  );

/** Returns a player by id, including the role itself. */
export function player(server: GameServer, role: Role, id: number): Player | undefined {
  const real = server.world.roles.find((other) => other.id === id);
  if (real) return fromRole(server, real);
  const home = servers.find(({ serverID }) => serverID === Math.floor(id / 1e7));
  const i = simulatedPlayerNumber(id);
  if (!home || i < 0) return undefined;
  return fromPerson(server, simulatedPlayer(home.serverID, i, server.openDayOf(role)), hoursAway(id, hourOf(server)));
}

// Battles

/** A hero in a line-up. The field names are those of the messages. */
export interface Fighter {
  $_heroId: number;
  /** Card id. */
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

/**
 * Factor for the power of simulated players' heroes. With it, they win every other fight against a real player with the
 * same power, as in `beats`.
 */
const IN_HEROES = 1.04;
const FIGHTERS = 5;
/** Large enough to avoid rounding errors. */
const PRECISION = 1000;

/** Returns the line-up of a player. */
export function lineup(server: GameServer, { id, card, sex, level, power, costume }: Player): Fighter[] {
  const role = server.world.roles.find((other) => other.id === id);
  if (role) return lineupOfRole(role);
  const hero = usualHero(level);
  const teams = lineUps.rows.filter(({ $_type }) => $_type === stageAt(level));
  const team = teams[Math.floor(pseudoRandom(id, 'team') * teams.length)];
  const main = mainRoles.filter((one) => one.sex === sex)[stageAt(level) - 1].id;
  const others = [main, team.$_heroId, ...team.$_conds.split('|').map(Number)].filter((one) => one !== card);
  return [card, ...others.slice(0, FIGHTERS - 1)].map((base, i) => {
    const one = cardOf(base);
    const perTime = fightingPower(Object.fromEntries(statValues(stats(one, PRECISION))), scored) / PRECISION;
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
type GetCompanion = (player: Player, role: Role | undefined) => Fighter | undefined;
const companions: GetCompanion[] = [];
/** Registers a function that returns an additional fighter of a player, such as his spirit. */
export function registerCompanion(companion: GetCompanion): void {
  companions.push(companion);
}
export function companionsOf(server: GameServer, one: Player): Fighter[] {
  const role = server.world.roles.find(({ id }) => id === one.id);
  return companions.flatMap((companion) => companion(one, role) ?? []);
}
/** Applies percentage bonuses to the attributes that they raise. */
function withBonuses(values: Readonly<Record<number, number>> = {}): Fighter['$_attrs'] {
  return Object.entries(values).map(([key, value]) => {
    const id = Number(key);
    const partner = percentageOf(id);
    return [id, partner ? withPercentage(value, values[partner]) : value];
  });
}
type Buffs = (role: Role, hero: Thing) => number[];
const buffSources: Buffs[] = [];
/** Registers a function that returns the buffs with which a hero starts each battle against other players. */
export const registerStartingBuffs = (source: Buffs): void => void buffSources.push(source);

/** Returns the line-up of a role, or another team of its heroes. */
export function lineupOfRole(role: Role, team = fightersOf(role)): Fighter[] {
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
        $_psSkills: [...skillsAt(heroCard(hero), phase), ...registeredPassives(role, hero)],
        $_attrs: withBonuses(attributes.get(hero.id)),
      };
    });
}

/** Returns whether `a` wins against `b`. The stronger one wins. If both are similar, the seed decides. */
export function beats(a: Player, b: Player, seed: number): boolean {
  if (a.power > 1.1 * b.power) return true;
  if (b.power > 1.1 * a.power) return false;
  return a.id < b.id ? pseudoRandom(seed, a.id, b.id) < 0.5 : !(pseudoRandom(seed, b.id, a.id) < 0.5);
}

// Rankings

const PLACES = 100;
/** Range of the random factor in the values of simulated players. */
const RANDOM_RANGE = 0.3;
interface Board {
  /** The best hundred players with a value above 0. The first one has place 1. */
  list: (Player & { place: number; value: number })[];
  /** The role's own place, or 0 if it is not in the list. */
  place: number;
  value: number;
}
/**
 * Creates a ranking. `usual` is the value of an average simulated player (strong ones have up to twice as much), or a
 * function that returns the value of each. `own` returns the value of a real player.
 *
 *   board(server, role, 'flip', 20 * runDay, (one) => one.flip.count);
 *   board(server, role, 'level', ({ level }) => level, (one) => one.values.f_level, playersOnAllServers);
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
    return Math.round(
      usual *
        (2 - simulatedPlayerNumber(one.id) / 105) *
        (1 - RANDOM_RANGE / 2 + RANDOM_RANGE * pseudoRandom(one.id, key)),
    );
  };
  const list = [fromRole(server, role), ...among(server, role)]
    .map((one) => ({ ...one, place: 0, value: reached(one) }))
    .filter(({ value }) => value > 0)
    .sort((a, b) => b.value - a.value)
    .slice(0, PLACES);
  for (const [i, one] of list.entries()) one.place = i + 1;
  return { list, place: list.find(({ id }) => id === role.id)?.place ?? 0, value: own(role) };
}
