import { VivoPushBossCombatCMD } from '../../../src/battle/flow/bossPush';
import { card as cardOf, stats } from '../../content/cast';
import { chance } from '../../content/chance';
import { bossHp } from '../../content/curve';
import { PEOPLE, people, personOf } from '../../content/people';
import { board } from '../../core/players';
import { reward } from '../../core/values';
import { statValues } from '../../hero/lineup/strength';
import { pairsOf } from '../../pvp/arena/fights';
import type { GameServer } from '../../server/GameServer';
import type { Role } from '../../server/World';

/*
 * Bosses whom many fight, each for a while, until he falls. A feature keeps a `Boss` wherever it belongs, to a server or a
 * guild, and lets its players fight him:
 *
 *   const boss = newBoss(601, usual(day).level, server.seconds);
 *   const damage = fightBoss(server, role, 2, { boss, gains: 'coin,500', extras: [[1, 40]] });
 *   if (!boss.hp) …
 *
 * The number is that of the client's `bosses.register`. People come by themselves: `peopleFight(boss, now, peopleOf(serverId))`
 * strikes all their blows until now, each at its time, or those of a guild's members alone; `newBoss` is told how many there
 * are. Every blow stands in `damage`, so that HP, killer and `ranking(…)` are the same for everybody who looks.
 */

/** It is kept: plain values only. */
export interface Boss {
  card: number;
  hp: number;
  most: number;
  /** Since when he is there, in seconds since 1970. */
  born: number;
  /** When he has fallen. */
  died?: number;
  /** Who has struck the last blow. */
  killer?: number;
  /** The role level for which he is. */
  level: number;
  /** Until when people have struck. */
  seen: number;
  /** What everybody has done to him, by ids. */
  damage: Record<number, number>;
  /** How often one of the people fights him in an hour, if not as usual. */
  pace?: number;
}

type Extras = [key: number, value: number][];
interface Fight {
  boss: Boss;
  /** What he brings whoever fights him. */
  gains?: string;
  /** Maybe by the HP that it costs him. */
  extras?: Extras | ((done: number) => Extras);
}

/** How long a fight takes. */
export const FIGHT_SECONDS = 60;
/** How often one of the people fights him in an hour, some more and some less. */
const PER_HOUR = 2;
/** Their strength falls from the first to the last, as `people` has it, and is a usual one in the middle. */
const USUAL = 105;
const MEAN = 2 - PEOPLE / (2 * USUAL);
/** It travels as a number of 32 bits. */
const MOST_HP = 2e9;
/** He hits so hard that the usual line-up can stand it for a fight. */
const STRENGTH = 0.2;

/** One who holds out against so many people for so many hours. */
export function newBoss(
  card: number,
  level: number,
  born: number,
  hours = 2,
  fighters = PEOPLE,
  pace = PER_HOUR,
): Boss {
  const most = Math.min(MOST_HP, Math.round(bossHp(level, FIGHT_SECONDS) * fighters * pace * hours));
  return { card, level, hp: most, most, born, seen: born, damage: {}, pace };
}
/** The ids of all people of a server. */
export const peopleOf = (serverId: number): number[] => people(serverId, 1).map(({ id }) => id);

/** Costs him HP, and says how much. */
export function hurt(boss: Boss, who: number, damage: number, now: number): number {
  const done = Math.min(boss.hp, damage);
  boss.hp -= done;
  boss.damage[who] = (boss.damage[who] ?? 0) + done;
  if (done && !boss.hp) Object.assign(boss, { died: now, killer: who });
  return done;
}
/** What a fight of a role can cost him. */
export const blowOf = (server: GameServer, { values }: Role): number =>
  Math.round(0.16 * values.f_fight * FIGHT_SECONDS * (0.9 + 0.2 * server.random()));

/** Lets a role fight him, and says how much HP that has cost him. */
export function fightBoss(server: GameServer, role: Role, kind: number, fight: Fight): number {
  const { boss, gains = '', extras = [] } = fight;
  const { hp, most, card } = boss;
  const done = hurt(boss, role.id, blowOf(server, role), server.seconds);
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

interface Blow {
  at: number;
  who: number;
  damage: number;
}
/** What one of the people does to him in a span of time. */
function blowsOf(who: number, { born, level, pace = PER_HOUR }: Boss, from: number, until: number): Blow[] {
  const i = personOf(who);
  const gap = 3600 / (pace * (0.5 + chance(born, i)));
  const first = born + gap * chance(i, born);
  const own = (bossHp(level, FIGHT_SECONDS) * (2 - i / USUAL)) / MEAN;
  const blows: Blow[] = [];
  for (let n = Math.max(0, Math.floor((from - first) / gap) + 1); first + n * gap <= until; n++) {
    blows.push({ at: Math.floor(first + n * gap), who, damage: Math.round(own * (0.9 + 0.2 * chance(born, i, n))) });
  }
  return blows;
}
/** Lets people strike until now, and says how often they have. */
export function peopleFight(boss: Boss, now: number, fighters: readonly number[]): number {
  if (boss.died || now <= boss.seen) return 0;
  const blows = fighters.flatMap((who) => blowsOf(who, boss, boss.seen, now)).sort((a, b) => a.at - b.at);
  boss.seen = now;
  for (const { who, damage, at } of blows) if (boss.hp) hurt(boss, who, damage, at);
  return blows.length;
}

/** The best hundred of all who have fought him, and the role's own place, however far down that is. */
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
  // For everybody the same, also where two have done alike.
  const isBefore = (a: number, b: number) => pointsOf(b) - pointsOf(a) || a - b;
  const list = found.list.sort((a, b) => isBefore(a.id, b.id)).map((one, i) => ({ ...one, place: i + 1 }));
  const ahead = Object.keys(damage).filter((id) => isBefore(Number(id), role.id) < 0).length;
  return { list, place: found.value > 0 ? ahead + 1 : 0, value: found.value };
}
