import {
  NewYearBossChallengeCMD,
  NewYearBossData,
  NewYearBossDmgListCMD,
  NewYearBossEnterCMD,
  NewYearBossFinishCMD,
  NewYearBossInfoCMD,
  NewYearQiandaoCMD,
  NewYearQiandaoCurCMD,
  NewYearQiandaoListCMD,
} from '../../../src/activity/holiday/messages';
import { VivoExtra } from '../../../src/battle/flow/VivoCombatInfo';
import { DailyActivityId } from '../../../src/home/icons/IconConst';
import { DailyActivityCVO } from '../../../src/home/icons/tables';
import { currentPeriod } from '../../content/calendar';
import { averageProgress } from '../../content/curve';
import { claim } from '../../core/claims';
import { Refusal } from '../../core/errorCodes';
import { playing } from '../../core/notices';
import { reward } from '../../core/values';
import { registerIconState } from '../../home/icons/server';
import {
  type Boss,
  fightBoss,
  fightForSimulatedPlayers,
  newBoss,
  ranking,
  simulatedPlayerIds,
} from '../../pve/worldboss/bosses';
import { pairsOf } from '../../pvp/arena/fights';
import type { Feature } from '../../server/GameServer';
import type { Role } from '../../server/World';
import { BALLOON, bossRows, days, prizeAt } from './tables';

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
  interface Role {
    holiday: {
      /** Number of the holiday that this state belongs to, 1-based; 0 if none is running. */
      n: number;
      /** Days of the holiday whose gift the player has claimed, 1-based. */
      signed: number[];
      /** Time from which the player may attack the boss again, in server seconds. */
      next: number;
    };
  }
}

/** Number that stands for the holiday boss in the messages that all boss fights share. */
const BOSS_KIND = 2;
const ATTACK_COOLDOWN = 5 * 60;
/** Seconds between the defeat of a boss and the arrival of the next one. */
const NEXT_BOSS_DELAY = 3600;
/** When the first player arrives, simulated players have attacked the boss for up to this many seconds. */
const HEAD_START = 40 * 60;
/** Number of balloons that a player gets for each attack. They are the currency of the holiday shop. */
const BALLOONS = 3;
/** Number of players that the damage ranking shows. */
const RANKING_LENGTH = 10;
const initialState = () => ({ n: 0, signed: [], next: 0 });

registerIconState(DailyActivityId.$_NEW_YEAR, (server, role) => {
  const period = currentPeriod(server, role, 'holiday');
  return period && { status: DailyActivityCVO.$_STATE_IN, left: period.until - server.seconds };
});

export const holiday: Feature = (server) => {
  const { answer, afterRequest, push, sendOrQueue, rolePart, eachRole, eachDay, onEnter, eachMinute, onGrowTo, world } =
    server;
  /** Roles that have the boss page open. */
  const watching = new Set<Role>();

  // Sign-in

  const resetForNewHoliday = (role: Role) => {
    const n = currentPeriod(server, role, 'holiday')?.n ?? 0;
    if (role.holiday.n !== n) role.holiday = { ...initialState(), n };
  };
  /** Returns the current day of the holiday, 1-based; 0 if none is running. */
  const today = (role: Role) => {
    const period = currentPeriod(server, role, 'holiday');
    return period ? server.openDayOf(role) - period.first + 1 : 0;
  };
  const sendDays = (role: Role) => {
    push(NewYearQiandaoListCMD, { $_days: role.holiday.signed }, role);
    push(NewYearQiandaoCurCMD, { id: today(role) }, role);
  };
  rolePart('holiday', initialState);
  eachRole(resetForNewHoliday);
  // Test roles have only signed in on the first day.
  onGrowTo((role) => {
    resetForNewHoliday(role);
    if (today(role) > 1) role.holiday.signed = [1];
  });
  answer(NewYearQiandaoCMD, (role, { id }) => {
    const { signed: claimed } = role.holiday;
    const currentDay = today(role);
    const isMissed = id < currentDay && !claimed.includes(id);
    const rewards = days.rows.map(({ id, $_gain: gains }) => ({ id, gains, isReached: id === currentDay }));
    const refusal = (!currentDay && Refusal.NOT_OPEN) || (isMissed && Refusal.EXPIRED);
    return { $_result: refusal || claim(server, role, { claimed, rewards }, id, Refusal.NOT_OPEN), id };
  });

  // Boss

  /** Returns the key of the role's boss in `world.holidayBosses`. */
  const keyOf = (role: Role) => `${role.server}:${server.dayOf(role.openTime)}`;
  const rolesOf = (key: string) => world.roles.filter((role) => keyOf(role) === key);
  const createBoss = (role: Role, row: number, until: number, born: number): HolidayBoss => {
    const { $_bossId } = bossRows.rows[row - 1];
    return { ...newBoss($_bossId, averageProgress(server.openDayOf(role)).level, born), row, until };
  };
  const bossOf = (role: Role): HolidayBoss | undefined => {
    const period = currentPeriod(server, role, 'holiday');
    if (!period) return undefined;
    world.holidayBosses ??= {};
    const key = keyOf(role);
    const existing = world.holidayBosses[key];
    if (existing?.until === period.until) return existing;
    // Simulated players have already attacked the boss for a while when the first player arrives.
    const born = Math.max(period.from, server.seconds - HEAD_START);
    const boss = createBoss(role, 1, period.until, born);
    fightForSimulatedPlayers(boss, server.seconds, simulatedPlayerIds(role.server));
    world.holidayBosses[key] = boss;
    return boss;
  };
  const sendBoss = (role: Role) => {
    const boss = bossOf(role);
    if (!boss) return;
    const { row, hp, maxHp, born, died } = boss;
    const $_rebornTime = died ? died + NEXT_BOSS_DELAY : 0;
    push(NewYearBossInfoCMD, { $_bossId: row, hp, $_hpMax: maxHp, $_bornTime: born, $_rebornTime }, role);
  };
  const sendRanks = (role: Role) => {
    const boss = bossOf(role);
    if (!boss) return;
    const { list, place, value } = ranking(server, role, boss);
    const $_list = list.slice(0, RANKING_LENGTH).map((player) => {
      return new NewYearBossData({
        $_rank: player.place,
        $_roleId: player.id,
        $_name: player.name,
        $_dmg: player.value,
      });
    });
    push(NewYearBossDmgListCMD, { $_list, $_myRank: place, $_myDmg: value }, role);
  };
  /** Call when the boss has been defeated. Rewards all roles that have attacked him, also those that are offline. */
  const rewardAttackers = (key: string, boss: HolidayBoss) => {
    for (const role of rolesOf(key)) {
      sendBoss(role);
      if (!boss.damage[role.id]) continue;
      const { place, value } = ranking(server, role, boss);
      const gains = prizeAt(place);
      reward(server, role, gains);
      const $_gains = pairsOf(gains).map(([$_item, $_count]) => ({ $_item, $_count }));
      sendOrQueue(NewYearBossFinishCMD, { $_rank: place, $_dmg: value, $_gains }, role.id);
    }
  };

  const sendInitialState = (role: Role) => {
    resetForNewHoliday(role);
    sendDays(role);
    sendBoss(role);
  };
  onEnter(sendInitialState);
  eachDay(sendInitialState);
  eachMinute((serverId, minute) => {
    const now = 60 * minute;
    const bosses = world.holidayBosses ?? {};
    for (const [key, boss] of Object.entries(bosses)) {
      const [first] = rolesOf(key);
      if (!first || now >= boss.until) delete bosses[key];
      else if (first.server !== serverId) continue;
      else if (!boss.died) {
        fightForSimulatedPlayers(boss, now, simulatedPlayerIds(serverId));
        if (boss.died) rewardAttackers(key, boss);
      } else if (now >= boss.died + NEXT_BOSS_DELAY) {
        bosses[key] = createBoss(first, (boss.row % bossRows.rows.length) + 1, boss.until, now);
        for (const role of rolesOf(key)) sendBoss(role);
      }
    }
    const rolesInGame = playing(server);
    for (const role of watching) {
      if (!rolesInGame.includes(role)) watching.delete(role);
      else if (role.server === serverId) {
        sendBoss(role);
        sendRanks(role);
      }
    }
  });

  answer(NewYearBossEnterCMD, (role, { $_enter }) => {
    if ($_enter) watching.add(role);
    else watching.delete(role);
    return { $_selfTime: role.holiday.next };
  });
  // The boss page redraws when these messages arrive, so they follow the response.
  afterRequest(NewYearBossEnterCMD, (role, { $_enter }) => {
    if (!$_enter) return;
    sendBoss(role);
    sendRanks(role);
  });
  answer(NewYearBossChallengeCMD, (role) => {
    const boss = bossOf(role);
    const $_selfTime = role.holiday.next;
    if (!boss?.hp) return { $_result: Refusal.NOT_OPEN, $_selfTime };
    if (server.seconds < $_selfTime) return { $_result: Refusal.TOO_SOON, $_selfTime };
    role.holiday.next = server.seconds + ATTACK_COOLDOWN;
    reward(server, role, `item,${BALLOON},${BALLOONS}`);
    fightBoss(server, role, BOSS_KIND, { boss, extras: [[VivoExtra.$_NEWYEAR_BONUS, BALLOONS]] });
    sendBoss(role);
    sendRanks(role);
    if (boss.died) rewardAttackers(keyOf(role), boss);
    return { $_result: 0, $_selfTime: role.holiday.next };
  });
};
