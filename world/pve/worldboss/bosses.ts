import { VivoPushBossCombatCMD } from '../../../src/battle/flow/bossPush';
import { pairsOf } from '../../battle/pvp/fights';
import { card as cardOf, stats } from '../../content/cast';
import { bossHp } from '../../content/curve';
import { pseudoRandom } from '../../content/pseudoRandom';
import { SIMULATED_PLAYERS, simulatedPlayerNumber, simulatedPlayers } from '../../content/simulatedPlayers';
import { board } from '../../core/players';
import { reward } from '../../core/values';
import { statValues } from '../../hero/lineup/strength';
import type { GameServer } from '../../server/GameServer';
import type { Role } from '../../server/World';

/*
 * Bosses that many players fight until they fall. A feature stores a `Boss` for a server or a guild and lets its
 * players fight it:
 *
 *   const boss = newBoss(601, averageProgress(day).level, server.seconds);
 *   const damage = fightBoss(server, role, 2, { boss, gains: 'coin,500', extras: [[1, 40]] });
 *   if (!boss.hp) …
 *
 * The number (2) is the kind in the client's `bosses.register`. Simulated players attack the boss as well:
 * `fightForSimulatedPlayers(boss, server.seconds, simulatedPlayerIds(serverId))` applies their attacks up to now. For
 * the boss of a guild, pass only the ids of its members, and pass their number to `newBoss`. `boss.damage` contains the
 * total damage of each player, so that all of them see the same HP, killer and `ranking(…)`.
 */

/** A boss with the damage of each player. It contains only plain values, because it is saved as JSON. */
export interface Boss {
  card: number;
  /** Remaining HP. */
  hp: number;
  maxHp: number;
  /** Time of its arrival in server seconds. */
  born: number;
  /** Time of its defeat in server seconds. */
  died?: number;
  /** The player who dealt the final blow. */
  killer?: number;
  /** Role level for which the boss is balanced. */
  level: number;
  /** Time up to which the attacks of simulated players have been applied, in server seconds. */
  simulatedUntil: number;
  /** Total damage by player id. */
  damage: Record<number, number>;
  /** Average number of attacks by each simulated player. The default is `ATTACKS_PER_HOUR`. */
  attacksPerHour?: number;
}

type Extras = [key: number, value: number][];
interface Fight {
  boss: Boss;
  /** Rewards of this fight. */
  gains?: string;
  /** Extra values for the message with the result, or a function that calculates them from the damage. */
  extras?: Extras | ((damage: number) => Extras);
}

export const FIGHT_SECONDS = 60;
/** Average number of attacks by each simulated player. */
const ATTACKS_PER_HOUR = 2;
/** Simulated players are sorted by strength. The one at this index has average strength. */
const AVERAGE_INDEX = 105;
/** Average of `2 - index / AVERAGE_INDEX` over all simulated players. It scales their damage. */
const MEAN_FACTOR = 2 - SIMULATED_PLAYERS / (2 * AVERAGE_INDEX);
/** Messages store the HP as a signed 32-bit integer. */
const MAX_HP = 2e9;
/** Attack of the boss relative to the player's power. An average line-up survives the whole fight. */
const STRENGTH = 0.2;

/** Creates a boss that `fighters` simulated players defeat in about `hours` hours. */
export function newBoss(
  card: number,
  level: number,
  born: number,
  hours = 2,
  fighters = SIMULATED_PLAYERS,
  attacksPerHour = ATTACKS_PER_HOUR,
): Boss {
  const maxHp = Math.min(MAX_HP, Math.round(bossHp(level, FIGHT_SECONDS) * fighters * attacksPerHour * hours));
  return { card, level, hp: maxHp, maxHp, born, simulatedUntil: born, damage: {}, attacksPerHour };
}
/** Returns the ids of all simulated players of a server. */
export const simulatedPlayerIds = (serverId: number): number[] => simulatedPlayers(serverId, 1).map(({ id }) => id);

/** Applies an attack of a player, given by his id. Returns the damage, which is never more than the remaining HP. */
export function dealDamage(boss: Boss, playerId: number, damage: number, now: number): number {
  const dealt = Math.min(boss.hp, damage);
  boss.hp -= dealt;
  boss.damage[playerId] = (boss.damage[playerId] ?? 0) + dealt;
  if (dealt && !boss.hp) Object.assign(boss, { died: now, killer: playerId });
  return dealt;
}
/** Returns a random damage that fits the power of a role. */
export const damageOf = (server: GameServer, { values }: Role): number =>
  Math.round(0.16 * values.f_fight * FIGHT_SECONDS * (0.9 + 0.2 * server.random()));

/** Lets a role fight the boss, sends the result to the player and returns the damage. */
export function fightBoss(server: GameServer, role: Role, kind: number, fight: Fight): number {
  const { boss, gains = '', extras = [] } = fight;
  const { hp, maxHp, card } = boss;
  const damage = dealDamage(boss, role.id, damageOf(server, role), server.seconds);
  reward(server, role, gains);
  const own = stats(cardOf(card), (STRENGTH * role.values.f_fight) / 320);
  server.push(
    VivoPushBossCombatCMD,
    {
      $_type: kind,
      $_win: boss.hp ? 2 : 1,
      $_bossBase: card,
      hp,
      $_leftHp: boss.hp,
      $_attrs: statValues({ ...own, $_hpMax: maxHp }),
      $_gains: pairsOf(gains),
      $_exattrInfos: typeof extras === 'function' ? extras(damage) : extras,
    },
    role,
  );
  return damage;
}

/** An attack by a simulated player, with its time in server seconds. */
interface Attack {
  at: number;
  playerId: number;
  damage: number;
}
/** Returns the attacks of a simulated player in a period of time. */
function attacksOf(playerId: number, boss: Boss, from: number, until: number): Attack[] {
  const { born, level, attacksPerHour = ATTACKS_PER_HOUR } = boss;
  const i = simulatedPlayerNumber(playerId);
  const interval = 3600 / (attacksPerHour * (0.5 + pseudoRandom(born, i)));
  const first = born + interval * pseudoRandom(i, born);
  const averageDamage = (bossHp(level, FIGHT_SECONDS) * (2 - i / AVERAGE_INDEX)) / MEAN_FACTOR;
  const attacks: Attack[] = [];
  for (let n = Math.max(0, Math.floor((from - first) / interval) + 1); first + n * interval <= until; n++) {
    attacks.push({
      at: Math.floor(first + n * interval),
      playerId,
      damage: Math.round(averageDamage * (0.9 + 0.2 * pseudoRandom(born, i, n))),
    });
  }
  return attacks;
}
/** Applies the attacks of these simulated players up to `now` and returns the number of attacks. */
export function fightForSimulatedPlayers(boss: Boss, now: number, fighters: readonly number[]): number {
  if (boss.died || now <= boss.simulatedUntil) return 0;
  const attacks = fighters.flatMap((id) => attacksOf(id, boss, boss.simulatedUntil, now)).sort((a, b) => a.at - b.at);
  boss.simulatedUntil = now;
  for (const { playerId, damage, at } of attacks) if (boss.hp) dealDamage(boss, playerId, damage, at);
  return attacks.length;
}

/** Returns the ranking of a boss: the first hundred players, and the role's own rank even if it is lower. */
export function ranking(
  server: GameServer,
  role: Role,
  { born, damage }: Boss,
  pointsOf: (id: number) => number = (id) => damage[id] ?? 0,
): ReturnType<typeof board> {
  const unsorted = board(
    server,
    role,
    `boss${born}`,
    ({ id }) => pointsOf(id),
    ({ id }) => pointsOf(id),
  );
  // Sort players with equal points by id, so that everybody sees the same order.
  const isBefore = (a: number, b: number) => pointsOf(b) - pointsOf(a) || a - b;
  const list = unsorted.list.sort((a, b) => isBefore(a.id, b.id)).map((one, i) => ({ ...one, place: i + 1 }));
  const ahead = Object.keys(damage).filter((id) => isBefore(Number(id), role.id) < 0).length;
  return { list, place: unsorted.value > 0 ? ahead + 1 : 0, value: unsorted.value };
}
