import {
  NewYearBossData,
  NewYearBossDmgListCMD,
  NewYearBossFinishCMD,
  NewYearBossInfoCMD,
} from '../../../src/activity/holiday/messages';
import { VivoExtra } from '../../../src/battle/flow/VivoCombatInfo';
import { pairsOf } from '../../battle/pvp/fights';
import { currentPeriod } from '../../content/calendar';
import { averageProgress } from '../../content/curve';
import { Refusal } from '../../core/errorCodes';
import { reward } from '../../core/values';
import {
  type Boss,
  fightBoss,
  fightForSimulatedPlayers,
  newBoss,
  ranking,
  simulatedPlayerIds,
} from '../../pve/worldboss/bosses';
import type { GameServer } from '../../server/GameServer';
import type { Role } from '../../server/World';
import { BALLOON, bossRows, prizeAt } from './tables';

// The holiday boss: all players of a server fight him together. An hour after his defeat, the next one arrives

interface HolidayBoss extends Boss {
  /** Id of the boss's table row. */
  row: number;
  /** End of the holiday in server seconds. */
  until: number;
}
declare module '../../server/World' {
  interface World {
    /**
     * The bosses of the running holidays. In the sample world, server day 1 is not the day on which the server opened,
     * but usually the day on which the role was created. Roles on one server with the same day 1 have the same holidays
     * and fight the same boss.
     */
    holidayBosses?: Record<string, HolidayBoss>;
  }
}

/** Number that stands for the holiday boss in the messages that all boss fights share. */
const BOSS_KIND = 2;
/** Seconds after an attack until the player may attack again. */
const ATTACK_COOLDOWN = 5 * 60;
/** Seconds between the defeat of a boss and the arrival of the next one. */
const NEXT_BOSS_DELAY = 3600;
/** When the first player arrives, simulated players have attacked the boss for up to this many seconds. */
const HEAD_START = 40 * 60;
/** Number of balloons that a player gets for each attack. They are the currency of the holiday shop. */
const BALLOONS = 3;
/** Number of players that the damage ranking shows. */
const RANKING_LENGTH = 10;

/** Returns the key of the role's boss in `world.holidayBosses`. */
const keyOf = (server: GameServer, role: Role) => `${role.server}:${server.dayOf(role.openTime)}`;
/** Returns all roles that fight the boss with this key. */
const rolesOf = (server: GameServer, key: string) => server.world.roles.filter((role) => keyOf(server, role) === key);

/** Creates a boss that fits the level of an average player on the role's server day. */
function createBoss(
  server: GameServer,
  role: Role,
  { row, born, until }: Pick<HolidayBoss, 'row' | 'born' | 'until'>,
): HolidayBoss {
  const { $_bossId } = bossRows.get(row);
  return { ...newBoss($_bossId, averageProgress(server.openDayOf(role)).level, born), row, until };
}
/** Returns the boss that the role fights, or undefined if no holiday is running. Creates the first boss of a holiday. */
function bossOf(server: GameServer, role: Role): HolidayBoss | undefined {
  const period = currentPeriod(server, role, 'holiday');
  if (!period) return undefined;
  server.world.holidayBosses ??= {};
  const { holidayBosses } = server.world;
  const key = keyOf(server, role);
  const existing = holidayBosses[key];
  if (existing?.until === period.until) return existing;
  const born = Math.max(period.from, server.seconds - HEAD_START);
  const boss = createBoss(server, role, { row: 1, born, until: period.until });
  fightForSimulatedPlayers(boss, server.seconds, simulatedPlayerIds(role.server));
  holidayBosses[key] = boss;
  return boss;
}

export function sendBoss(server: GameServer, role: Role): void {
  const boss = bossOf(server, role);
  if (!boss) return;
  const { row, hp, maxHp, born, died } = boss;
  const $_rebornTime = died ? died + NEXT_BOSS_DELAY : 0;
  server.push(NewYearBossInfoCMD, { $_bossId: row, hp, $_hpMax: maxHp, $_bornTime: born, $_rebornTime }, role);
}
/** Sends the boss and the damage ranking, which the boss page shows. */
export function sendBossPage(server: GameServer, role: Role): void {
  sendBoss(server, role);
  const boss = bossOf(server, role);
  if (!boss) return;
  const { list, place, value } = ranking(server, role, boss);
  const $_list = list
    .slice(0, RANKING_LENGTH)
    .map(
      (player) =>
        new NewYearBossData({ $_rank: player.place, $_roleId: player.id, $_name: player.name, $_dmg: player.value }),
    );
  server.push(NewYearBossDmgListCMD, { $_list, $_myRank: place, $_myDmg: value }, role);
}

/** Lets the player attack the boss. Returns 0, or the reason why the server refuses. */
export function attackBoss(server: GameServer, role: Role): number {
  const boss = bossOf(server, role);
  if (!boss?.hp) return Refusal.NOT_OPEN;
  if (server.seconds < role.holiday.next) return Refusal.TOO_SOON;
  role.holiday.next = server.seconds + ATTACK_COOLDOWN;
  reward(server, role, `item,${BALLOON},${BALLOONS}`);
  fightBoss(server, role, BOSS_KIND, { boss, extras: [[VivoExtra.$_NEWYEAR_BONUS, BALLOONS]] });
  sendBossPage(server, role);
  if (boss.died) rewardAttackers(server, keyOf(server, role), boss);
  return 0;
}
/** Call when the boss has been defeated. Rewards all roles that have attacked him, also those that are offline. */
function rewardAttackers(server: GameServer, key: string, boss: HolidayBoss): void {
  for (const role of rolesOf(server, key)) {
    sendBoss(server, role);
    if (!boss.damage[role.id]) continue;
    const { place, value } = ranking(server, role, boss);
    const gains = prizeAt(place);
    reward(server, role, gains);
    const $_gains = pairsOf(gains).map(([$_item, $_count]) => ({ $_item, $_count }));
    server.sendOrQueue(NewYearBossFinishCMD, { $_rank: place, $_dmg: value, $_gains }, role.id);
  }
}

/**
 * Called every minute for each server. Applies the attacks of simulated players, lets the next boss arrive when it is
 * time, and removes the bosses of holidays that are over.
 */
export function updateBosses(server: GameServer, serverId: number, now: number): void {
  const bosses = server.world.holidayBosses ?? {};
  for (const [key, boss] of Object.entries(bosses)) {
    const [first] = rolesOf(server, key);
    if (!first || now >= boss.until) delete bosses[key];
    else if (first.server !== serverId) continue;
    else if (!boss.died) {
      fightForSimulatedPlayers(boss, now, simulatedPlayerIds(serverId));
      if (boss.died) rewardAttackers(server, key, boss);
    } else if (now >= boss.died + NEXT_BOSS_DELAY) {
      const row = (boss.row % bossRows.rows.length) + 1;
      bosses[key] = createBoss(server, first, { row, born: now, until: boss.until });
      for (const role of rolesOf(server, key)) sendBoss(server, role);
    }
  }
}
