import { VivoPushBossCombatCMD } from '../../../src/battle/flow/bossPush';
import { card as cardOf, stats } from '../../content/cast';
import { chance } from '../../content/chance';
import { bossHp } from '../../content/curve';
import { board, type Player } from '../../core/players';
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
 * The number is that of the client's `bosses.bring`. People come by themselves: `peopleFight(boss, now)` is what they do in
 * a minute, and `ranking(…)` tells who has done how much.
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
  /** The role level for which he is. */
  level: number;
  /** What real players have done to him, by their ids. */
  damage: Record<number, number>;
}

type Extras = [key: number, value: number][];
interface Fight {
  boss: Boss;
  /** What he brings whoever fights him. */
  gains?: string;
  extras?: Extras;
}

/** How long a fight takes. */
export const FIGHT_SECONDS = 60;
/** So many people fight him, each so often in an hour. */
const FIGHTERS = 90;
const PER_HOUR = 3;
const OF_ALL = 0.45;
/** He hits so hard that the usual line-up can stand it for a fight. */
const STRENGTH = 0.2;

/** One who holds out against the people of a server for so many hours. */
export function newBoss(card: number, level: number, born: number, hours = 2): Boss {
  const most = bossHp(level, FIGHT_SECONDS) * FIGHTERS * PER_HOUR * hours;
  return { card, level, hp: most, most, born, damage: {} };
}

function hurt(boss: Boss, damage: number, now: number): number {
  const done = Math.min(boss.hp, damage);
  boss.hp -= done;
  if (!boss.hp) boss.died ??= now;
  return done;
}
const damageBy = (power: number, luck: number) => Math.round(0.16 * power * FIGHT_SECONDS * (0.9 + 0.2 * luck));

/** Lets a role fight him, and says how much HP that has cost him. */
export function fightBoss(server: GameServer, role: Role, kind: number, fight: Fight): number {
  const { boss, gains = '', extras = [] } = fight;
  const { hp, most, card, damage } = boss;
  const done = hurt(boss, damageBy(role.values.f_fight, server.random()), server.seconds);
  damage[role.id] = (damage[role.id] ?? 0) + done;
  reward(server, role, gains);
  const own = stats(cardOf(card), (STRENGTH * role.values.f_fight) / 320);
  server.push(
    VivoPushBossCombatCMD,
    {
      ...{ $_type: kind, $_win: boss.hp ? 2 : 1, $_bossBase: card, hp, $_leftHp: boss.hp },
      ...{ $_attrs: statValues({ ...own, $_hpMax: most }), $_gains: pairsOf(gains), $_exattrInfos: extras },
    },
    role,
  );
  return done;
}

/** What people do to him in a minute. */
export function peopleFight(boss: Boss, now: number): void {
  hurt(boss, Math.round((bossHp(boss.level, FIGHT_SECONDS) * FIGHTERS * PER_HOUR) / 60), now);
}

/** Who has done how much to him: everybody who has fought. */
export function ranking(server: GameServer, role: Role, boss: Boss): ReturnType<typeof board> {
  const { born, died = server.seconds, damage } = boss;
  const times = ((died - born) / 3600) * PER_HOUR;
  const byPerson = ({ id, power }: Player) => {
    const isThere = chance(id, born) < OF_ALL;
    return isThere ? Math.floor(times * (0.5 + chance(born, id))) * damageBy(power, chance(id, born, 1)) : 0;
  };
  return board(server, role, `boss${born}`, byPerson, (one) => damage[one.id] ?? 0);
}
