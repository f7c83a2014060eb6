import { VivoPushBossCombatCMD } from '../../../src/battle/flow/bossPush';
import { card as cardOf, stats } from '../../content/cast';
import { bossHp } from '../../content/curve';
import { pseudoRandom } from '../../content/pseudoRandom';
import { SIMULATED_PLAYERS, simulatedPlayerNumber, simulatedPlayers } from '../../content/simulatedPlayers';
import { board } from '../../core/players';
import { reward } from '../../core/values';
import { statValues } from '../../hero/lineup/strength';
import { pairsOf } from '../../pvp/arena/fights';
import type { GameServer } from '../../server/GameServer';
import type { Role } from '../../server/World';

/*
 * Bosses that many players fight until they fall. A feature stores a `Boss` for a server or a guild and lets its
 * players fight it:
 *
 *   const boss = newBoss(601, usualProgress(day).level, server.seconds);
 *   const damage = fightBoss(server, role, 2, { boss, gains: 'coin,500', extras: [[1, 40]] });
 *   if (!boss.hp) …
 *
 * The number (2) is the kind in the client's `bosses.register`. `peopleFight(boss, now, peopleOf(serverId))` applies
 * all attacks of simulated players up to now. Pass only the members of a guild for its own boss, and tell `newBoss` how
 * many fighters there are. All attacks are recorded in `damage`, so that all players see the same HP, killer and
 * `ranking(…)`.
 */

/** A boss with the damage of each player. Contains only plain values, because it is saved as JSON. */
export interface Boss {
  card: number;
  hp: number;
  most: number;
  /** Time of its arrival in server seconds. */
  born: number;
  /** Time of its defeat in server seconds. */
  died?: number;
  /** The player who dealt the final blow. */
  killer?: number;
  /** Role level for which it is balanced. */
  level: number;
  /** Time up to which the attacks of simulated players have been applied, in server seconds. */
  seen: number;
  /** Total damage by player id. */
  damage: Record<number, number>;
  /** Average number of attacks of a simulated player per hour. The default is `ATTACKS_PER_HOUR`. */
  pace?: number;
}

type Extras = [key: number, value: number][];
interface Fight {
  boss: Boss;
  /** Rewards of this fight. */
  gains?: string;
  /** Extra values for the result, optionally calculated from the damage. */
  extras?: Extras | ((done: number) => Extras);
}

export const FIGHT_SECONDS = 60;
/** Average number of attacks of a simulated player per hour. */
const ATTACKS_PER_HOUR = 2;
/** Simulated players are sorted by strength. The one at this index has average strength. */
const AVERAGE_INDEX = 105;
const MEAN = 2 - SIMULATED_PLAYERS / (2 * AVERAGE_INDEX);
/** Messages store the HP as a signed 32-bit integer. */
const MAX_HP = 2e9;
/** Attack of the boss relative to the player's power. An average line-up survives the whole fight. */
const STRENGTH = 0.2;

/** Creates a boss that survives for this many hours against this many simulated players. */
export function newBoss(
  card: number,
  level: number,
  born: number,
  hours = 2,
  fighters = SIMULATED_PLAYERS,
  pace = ATTACKS_PER_HOUR,
): Boss {
  const most = Math.min(MAX_HP, Math.round(bossHp(level, FIGHT_SECONDS) * fighters * pace * hours));
  return { card, level, hp: most, most, born, seen: born, damage: {}, pace };
}
/** Returns the ids of all simulated players of a server. */
export const simulatedPlayerIds = (serverId: number): number[] => simulatedPlayers(serverId, 1).map(({ id }) => id);

/** Reduces the HP and returns the actual damage. */
export function dealDamage(boss: Boss, who: number, damage: number, now: number): number {
  const done = Math.min(boss.hp, damage);
  boss.hp -= done;
  boss.damage[who] = (boss.damage[who] ?? 0) + done;
  if (done && !boss.hp) Object.assign(boss, { died: now, killer: who });
  return done;
}
/** Returns the damage of a role's fight. */
export const damageOf = (server: GameServer, { values }: Role): number =>
  Math.round(0.16 * values.f_fight * FIGHT_SECONDS * (0.9 + 0.2 * server.random()));

/** Lets a role fight the boss and returns the damage. */
export function fightBoss(server: GameServer, role: Role, kind: number, fight: Fight): number {
  const { boss, gains = '', extras = [] } = fight;
  const { hp, most, card } = boss;
  const done = dealDamage(boss, role.id, damageOf(server, role), server.seconds);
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
      $_attrs: statValues({ ...own, $_hpMax: most }),
      $_gains: pairsOf(gains),
      $_exattrInfos: typeof extras === 'function' ? extras(done) : extras,
    },
    role,
  );
  return done;
}

interface Attack {
  at: number;
  who: number;
  damage: number;
}
/** Returns the attacks of a simulated player in a period of time. */
function attacksOf(who: number, { born, level, pace = ATTACKS_PER_HOUR }: Boss, from: number, until: number): Attack[] {
  const i = simulatedPlayerNumber(who);
  const gap = 3600 / (pace * (0.5 + pseudoRandom(born, i)));
  const first = born + gap * pseudoRandom(i, born);
  const own = (bossHp(level, FIGHT_SECONDS) * (2 - i / AVERAGE_INDEX)) / MEAN;
  const blows: Attack[] = [];
  for (let n = Math.max(0, Math.floor((from - first) / gap) + 1); first + n * gap <= until; n++) {
    blows.push({
      at: Math.floor(first + n * gap),
      who,
      damage: Math.round(own * (0.9 + 0.2 * pseudoRandom(born, i, n))),
    });
  }
  return blows;
}
/** Applies the attacks of simulated players up to `now` and returns their number. */
export function fightForSimulatedPlayers(boss: Boss, now: number, fighters: readonly number[]): number {
  if (boss.died || now <= boss.seen) return 0;
  const blows = fighters.flatMap((who) => attacksOf(who, boss, boss.seen, now)).sort((a, b) => a.at - b.at);
  boss.seen = now;
  for (const { who, damage, at } of blows) if (boss.hp) dealDamage(boss, who, damage, at);
  return blows.length;
}

/** Returns the first hundred players, and the role's own rank even if it is lower. */
export function ranking(
  server: GameServer,
  role: Role,
  { born, damage }: Boss,
  pointsOf: (id: number) => number = (id) => damage[id] ?? 0,
): ReturnType<typeof board> {
  const found = board(
    server,
    role,
    `boss${born}`,
    ({ id }) => pointsOf(id),
    ({ id }) => pointsOf(id),
  );
  // Sort equal players by id, so that all players see the same order.
  const isBefore = (a: number, b: number) => pointsOf(b) - pointsOf(a) || a - b;
  const list = found.list.sort((a, b) => isBefore(a.id, b.id)).map((one, i) => ({ ...one, place: i + 1 }));
  const ahead = Object.keys(damage).filter((id) => isBefore(Number(id), role.id) < 0).length;
  return { list, place: found.value > 0 ? ahead + 1 : 0, value: found.value };
}
