import { AttrType, percentageOf } from '../../src/hero/attributes/AttrType';
import { fightingPower, withPercentage } from '../../src/hero/attributes/fight';
import { ItemsConst } from '../../src/items/stores/ItemsConst';
import { talents } from '../battle/skills/talents';
import { type Card, card as cardOf, mainRoles, qualities, stats } from '../content/cast';
import { simulatedCostume } from '../content/costumes';
import { averageHero } from '../content/curve';
import { pick, pseudoRandom } from '../content/pseudoRandom';
import { servers } from '../content/servers';
import {
  lineUpStage,
  type SimulatedPlayer,
  simulatedPlayer,
  simulatedPlayerNumber,
  simulatedPlayers,
} from '../content/simulatedPlayers';
import { scored } from '../hero/attributes/tables';
import {
  fightersOf,
  heroCard,
  isMainRole,
  registeredPassives,
  statValues,
  teamAttributes,
} from '../hero/lineup/strength';
import { lineUps } from '../hero/recruit/lineups/tables';
import { extraOf, type Thing } from '../items/stores/things';
import { mainRoleOf } from '../items/stores/typicalItems';
import type { GameServer } from '../server/GameServer';
import { perServer } from '../server/perServer';
import type { Role } from '../server/World';

/*
 * Records of the other players, real and simulated ones. Save only their ids. The records are created for the role that
 * sees them, because the progress of simulated players depends on the day of that role.
 */

export interface Player extends SimulatedPlayer {
  isOnline: boolean;
  /** When the player was last in the game, in seconds since 1970. */
  seen: number;
}

type Describe = (player: Player, role: Role | undefined) => Partial<Player> | undefined;
const describersOf = perServer((): Describe[] => []);
/**
 * Adds details to the records of players, such as the guild or the title. `role` is undefined for simulated players.
 *
 *   registerPlayerDetails(server, (_, role) => role && { title: role.titles.worn });
 */
export function registerPlayerDetails(server: GameServer, describe: Describe): void {
  describersOf(server).push(describe);
}
function addDetails(server: GameServer, player: Player, role?: Role): Player {
  for (const describe of describersOf(server)) Object.assign(player, describe(player, role));
  return player;
}

const HOUR = 3600;
/** Probability that a simulated player is online during an hour. */
const ONLINE_RATE = 0.2;
/** The longest absence of a simulated player, in hours. */
const MAX_HOURS_AWAY = 72;
/** Returns the hours since a simulated player was last in the game, 0 if he is online. `hour` counts from 1970. */
function hoursAway(id: number, hour: number): number {
  let away = 0;
  while (away < MAX_HOURS_AWAY && pseudoRandom(id, hour - away) >= ONLINE_RATE) away++;
  return away;
}
function fromSimulated(server: GameServer, one: SimulatedPlayer, away: number): Player {
  const seen = away ? (hourOf(server) - away + 1) * HOUR : server.seconds;
  return addDetails(server, { ...one, isOnline: !away, seen });
}
const hourOf = (server: GameServer) => Math.floor(server.seconds / HOUR);

/** Cached absences of the simulated players on a server, for the hour in which they were last needed. */
const absences = new WeakMap<readonly SimulatedPlayer[], { hour: number; away: number[] }>();
function simulatedPlayersOn(server: GameServer, id: number, day: number): Player[] {
  const all = simulatedPlayers(id, day);
  const hour = hourOf(server);
  let cached = absences.get(all);
  if (cached?.hour !== hour) {
    cached = { hour, away: all.map((one) => hoursAway(one.id, hour)) };
    absences.set(all, cached);
  }
  const { away } = cached;
  return all.map((one, i) => fromSimulated(server, one, away[i]));
}

const starOf = (hero: Thing) => qualities[heroCard(hero).quality].star + extraOf(hero, ItemsConst.$_EXATTR_TUPO);
function fromRole(server: GameServer, role: Role): Player {
  const { id, name, values } = role;
  const main = fightersOf(role).find(isMainRole);
  const card = main ? heroCard(main).id : mainRoleOf(role);
  const isOnline = [...server.sessions].some((session) => session.role === role);
  return addDetails(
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
      costume: main ? extraOf(main, ItemsConst.$_EXATTR_DRESS) : 0,
      isOnline,
      seen: isOnline ? server.seconds : (role.seen ?? role.createTime),
    },
    role,
  );
}

function othersOn(server: GameServer, role: Role, serverIds: readonly number[]): Player[] {
  const day = server.openDayOf(role);
  const real = server.world.roles.filter((other) => other !== role && serverIds.includes(other.server));
  return [
    ...real.map((other) => fromRole(server, other)),
    ...serverIds.flatMap((id) => simulatedPlayersOn(server, id, day)),
  ].sort((a, b) => b.power - a.power);
}
/** The roles of all real players on a server. */
export const rolesOn = (server: GameServer, serverId: number): Role[] =>
  server.world.roles.filter((role) => role.server === serverId);
/** All other players on the role's server, strongest first. */
export const players = (server: GameServer, role: Role): Player[] => othersOn(server, role, [role.server]);
/** All players on the role's server. The role itself is the first one, the others follow by strength. */
export const allPlayers = (server: GameServer, role: Role): Player[] => [
  fromRole(server, role),
  ...players(server, role),
];
/** All other players on all servers, strongest first. */
export const playersOnAllServers = (server: GameServer, role: Role): Player[] =>
  othersOn(
    server,
    role,
    servers.map(({ serverID }) => serverID),
  );

/** Returns up to `count` players whose power is closest to `power`, closest first. */
export const similarPlayers = (list: readonly Player[], power: number, count: number): Player[] =>
  [...list].sort((a, b) => Math.abs(a.power - power) - Math.abs(b.power - power)).slice(0, count);

/** Returns the role itself as a player. */
export const ownPlayer = (server: GameServer, role: Role): Player => fromRole(server, role);
/** Returns a player by id, including the role itself. */
export function player(server: GameServer, role: Role, id: number): Player | undefined {
  const real = server.realRole(id);
  if (real) return fromRole(server, real);
  const homeServer = servers.find(({ serverID }) => serverID === Math.floor(id / 1e7));
  const i = simulatedPlayerNumber(id);
  if (!homeServer || i < 0) return undefined;
  return fromSimulated(
    server,
    simulatedPlayer(homeServer.serverID, i, server.openDayOf(role)),
    hoursAway(id, hourOf(server)),
  );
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
  /** Number of star-ups. */
  $_tupo: number;
  $_phase: number;
  /** Id of the costume, or 0. */
  $_dressBase: number;
  $_attrs: [id: number, value: number][];
  /** Ids of the passive skills. */
  $_psSkills: number[];
  /** Ids of the buffs with which the hero starts the battle. */
  $_buffList: number[];
}

/**
 * Returns the ids of the passive skills that a hero of a card has in a phase. The last two digits of an id are the
 * phase that brings the skill.
 */
const skillsAt = (card: Card, phase: number) =>
  talents
    .filter(({ id = 0, $_isAttr }) => !$_isAttr && Math.floor(id / 100) === card.id && id % 100 <= phase)
    .map(({ id = 0 }) => id);

/**
 * Factor for the power of simulated players' heroes. With this value, they win half of the fights against real players
 * with the same power, as in `beats`.
 */
const POWER_FACTOR = 1.04;
const FIGHTERS = 5;
/**
 * Factor that avoids rounding errors. The power of a hero at level 1 is calculated with attributes that are this many
 * times as high, and then divided by the factor.
 */
const SAMPLE = 1000;

/** Returns the line-up of a player. */
export function lineup(server: GameServer, { id, card, sex, level, power, costume }: Player): Fighter[] {
  const role = server.realRole(id);
  if (role) return lineupOfRole(role);
  const hero = averageHero(level);
  const teams = lineUps.rows.filter(({ $_type }) => $_type === lineUpStage(level));
  const team = pick(teams, pseudoRandom(id, 'team'));
  const main = mainRoles.filter((one) => one.sex === sex)[lineUpStage(level) - 1].id;
  const others = [main, team.$_heroId, ...team.$_conds.split('|').map(Number)].filter((one) => one !== card);
  return [card, ...others.slice(0, FIGHTERS - 1)].map((cardId, i) => {
    const card = cardOf(cardId);
    const levelOnePower = fightingPower(Object.fromEntries(statValues(stats(card, SAMPLE))), scored) / SAMPLE;
    const attributes = statValues(stats(card, (POWER_FACTOR * power) / FIGHTERS / levelOnePower));
    const $_tupo = Math.max(0, hero.phase - qualities[card.quality].star);
    return {
      $_heroId: i + 1,
      $_heroBase: cardId,
      $_isMonster: false,
      $_pos: i + 1,
      $_lev: hero.level,
      $_tupo,
      $_phase: hero.phase,
      $_dressBase: i ? simulatedCostume(id, cardId) : costume,
      $_psSkills: skillsAt(card, hero.phase),
      $_buffList: [],
      $_attrs: [
        ...attributes,
        [AttrType.$_LEVEL, hero.level],
        [AttrType.$_TUPO_LEV, $_tupo],
        [AttrType.$_PHASE_LEV, hero.phase],
        [AttrType.$_FIGHT, fightingPower(Object.fromEntries(attributes), scored)],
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
  const role = server.realRole(one.id);
  return companions.flatMap((companion) => companion(one, role) ?? []);
}
/** Applies percentage bonuses to the attributes that they raise. */
function withBonuses(values: Readonly<Record<number, number>> = {}): Fighter['$_attrs'] {
  return Object.entries(values).map(([key, value]) => {
    const id = Number(key);
    const percentageId = percentageOf(id);
    return [id, percentageId ? withPercentage(value, values[percentageId]) : value];
  });
}
type Buffs = (role: Role, hero: Thing) => number[];
const buffSources: Buffs[] = [];
/** Registers a function that returns the buffs with which a hero starts each battle against other players. */
export const registerStartingBuffs = (source: Buffs): void => void buffSources.push(source);

/** Returns the fighters of a role: those of its line-up, or the heroes in `team`. */
export function lineupOfRole(role: Role, team = fightersOf(role)): Fighter[] {
  const attributes = teamAttributes(role, team);
  return [...team]
    .sort((a, b) => a.pos - b.pos)
    .map((hero) => {
      const phase = extraOf(hero, ItemsConst.$_EXATTR_PHASE);
      return {
        $_heroId: hero.id,
        $_heroBase: heroCard(hero).id,
        $_isMonster: false,
        $_pos: hero.pos,
        $_phase: phase,
        $_lev: extraOf(hero, ItemsConst.$_EXATTR_LEV),
        $_tupo: extraOf(hero, ItemsConst.$_EXATTR_TUPO),
        $_dressBase: extraOf(hero, ItemsConst.$_EXATTR_DRESS),
        $_buffList: buffSources.flatMap((source) => source(role, hero)),
        $_psSkills: [...skillsAt(heroCard(hero), phase), ...registeredPassives(role, hero)],
        $_attrs: withBonuses(attributes.get(hero.id)),
      };
    });
}

/**
 * Returns true if `a` wins against `b`. The stronger player wins. If their power differs by 10 % or less, `seed`
 * decides.
 */
export function beats(a: Player, b: Player, seed: number): boolean {
  if (a.power > 1.1 * b.power) return true;
  if (b.power > 1.1 * a.power) return false;
  return a.id < b.id ? pseudoRandom(seed, a.id, b.id) < 0.5 : !(pseudoRandom(seed, b.id, a.id) < 0.5);
}

// Rankings

const MAX_PLACES = 100;
/** Difference between the highest and the lowest random factor for the values of simulated players: 0.85 to 1.15. */
const RANDOM_SPREAD = 0.3;
interface Board {
  /** The best hundred players with a value above 0. The first one has place 1. */
  list: (Player & { place: number; value: number })[];
  /** The place of the role, or 0 if it is not in the list. */
  place: number;
  value: number;
}
/**
 * Creates a ranking. `simulatedValue` is the value of an average simulated player, or a function that returns the value
 * of each. The strongest ones have about twice the average. `roleValue` returns the value of a real player. `key` is
 * any name for the ranking. Simulated players have different places in rankings with different keys.
 *
 *   board(server, role, 'flip', 20 * runDay, (one) => one.flip.count);
 *   board(server, role, 'level', ({ level }) => level, (one) => one.values.f_level, playersOnAllServers);
 */
export function board(
  server: GameServer,
  role: Role,
  key: string,
  simulatedValue: number | ((person: Player) => number),
  roleValue: (role: Role) => number,
  candidates: (server: GameServer, role: Role) => Player[] = players,
): Board {
  const real = new Map(server.world.roles.map((one) => [one.id, one]));
  const currentValue = (one: Player): number => {
    const other = real.get(one.id);
    if (other) return roleValue(other);
    if (typeof simulatedValue === 'function') return simulatedValue(one);
    return Math.round(
      simulatedValue *
        (2 - simulatedPlayerNumber(one.id) / 105) *
        (1 - RANDOM_SPREAD / 2 + RANDOM_SPREAD * pseudoRandom(one.id, key)),
    );
  };
  const list = [fromRole(server, role), ...candidates(server, role)]
    .map((one) => ({ ...one, place: 0, value: currentValue(one) }))
    .filter(({ value }) => value > 0)
    // Sort players with equal values by power and id, so that everybody sees the same order.
    .sort((a, b) => b.value - a.value || b.power - a.power || a.id - b.id)
    .slice(0, MAX_PLACES);
  for (const [i, one] of list.entries()) one.place = i + 1;
  return { list, place: list.find(({ id }) => id === role.id)?.place ?? 0, value: roleValue(role) };
}
