import { SjjlConst } from '../../../src/activity/bonuswindows/SjjlConst';
import { TequanConst } from '../../../src/charge/privileges/TequanConst';
import { ChargeLabel } from '../../../src/charge/purchase/ChargeConst';
import { OpenCVO } from '../../../src/core/config/OpenCVO';
import { DailyDunOption } from '../../../src/pve/dungeon/DungeonConst';
import {
  CmdDailyDunAllInfo,
  CmdDailyDunFinish,
  CmdDailyDunIsOpen,
  CmdDailyDunOneInfo,
} from '../../../src/pve/dungeon/messages';
import { DailyDunInfo } from '../../../src/pve/dungeon/records';
import { rewardsWithBonus } from '../../activity/bonuswindows/tables';
import { hasPrivilege } from '../../charge/privileges/server';
import { constantOf } from '../../charge/purchase/tables';
import { Refusal } from '../../core/errorCodes';
import { requireUnlock } from '../../core/gates';
import { reward, rewardAndShow, spend } from '../../core/values';
import type { Feature, GameServer } from '../../server/GameServer';
import type { Role } from '../../server/World';
import { difficulties } from './tables';

declare module '../../server/World' {
  interface Role {
    /**
     * Number of sweeps today, by dungeon and difficulty. A sweep gives the rewards again without a fight. Contains only
     * cleared difficulties.
     */
    dungeons: Record<number, Record<number, number>>;
  }
}

const rowOf = (type: number, difficulty: number) =>
  difficulties.rows.find((row) => row.id === type && row.$_diff === difficulty);
/** Returns the highest cleared difficulty, 0 if there is none. */
const highestCleared = (role: Role, type: number) => Math.max(0, ...Object.keys(role.dungeons[type] ?? {}).map(Number));
/** Returns the number of sweeps of a dungeon today. */
const sweepsToday = (role: Role, type: number) =>
  Object.values(role.dungeons[type] ?? {}).reduce((sum, count) => sum + count, 0);
/** Returns the required role level. */
const levelOf = (row: { $_enterCond: string }) => Number(row.$_enterCond.split(',')[1]);

const infoOf = (role: Role, type: number, difficulty: number) =>
  new DailyDunInfo({
    $_dun_type: type,
    $_diff_type: difficulty,
    $_enter_count: role.dungeons[type][difficulty],
  });
function sendDungeons({ push }: GameServer, role: Role): void {
  const pairs = Object.entries(role.dungeons).flatMap(([type, sweeps]) =>
    Object.keys(sweeps).map((difficulty) => [Number(type), Number(difficulty)] as const),
  );
  push(CmdDailyDunAllInfo, { $_infos: pairs.map(([type, difficulty]) => infoOf(role, type, difficulty)) }, role);
}
/** Returns how many free and how many paid sweeps per day the privilege adds to each dungeon. */
function privilegeSweeps(server: GameServer, role: Role): { free: number; paid: number } {
  const isActive = hasPrivilege(server, role, TequanConst.$_TYPE_DAILY_DUN);
  return {
    free: isActive ? constantOf(ChargeLabel.FREE_SWEEPS) : 0,
    paid: isActive ? constantOf(ChargeLabel.PAID_SWEEPS) : 0,
  };
}

export const dailyServer: Feature = (server) => {
  const { answer, push, rolePart, onEnter, eachDay, onGrowTo } = server;
  rolePart('dungeons', () => ({}));
  onEnter((role) => sendDungeons(server, role));
  eachDay((role) => {
    for (const sweeps of Object.values(role.dungeons)) for (const difficulty in sweeps) sweeps[difficulty] = 0;
    sendDungeons(server, role);
  });
  onGrowTo((role, level) => {
    role.dungeons = {};
    // Leave the highest available difficulty uncleared, so that the player has a fight to win.
    for (const row of difficulties.rows) {
      if (levelOf(row) + 5 <= level) role.dungeons[row.id] = { ...role.dungeons[row.id], [row.$_diff]: 0 };
    }
  });

  /** Gives the rewards of the first victory. The client may repeat its report, which then changes nothing. */
  const countVictory = (role: Role, type: number, difficulty: number): number => {
    const row = rowOf(type, difficulty);
    const last = highestCleared(role, type);
    if (!row || difficulty > last + 1) return Refusal.NOT_DONE;
    if (role.values.f_level < levelOf(row)) return Refusal.LEVEL;
    if (difficulty <= last) return 0;
    role.dungeons[type] = { ...role.dungeons[type], [difficulty]: 0 };
    reward(server, role, rewardsWithBonus(server, SjjlConst.f_getFubenId(type) ?? 0, row.$_gain));
    return 0;
  };
  const sweep = (role: Role, type: number, difficulty: number): number => {
    const row = rowOf(type, difficulty);
    if (!row || !difficulty || difficulty !== highestCleared(role, type)) return Refusal.NOT_DONE;
    const used = sweepsToday(role, type);
    const { free, paid } = privilegeSweeps(server, role);
    if (used >= row.$_count + free + paid) return Refusal.ATTEMPTS;
    if (used >= row.$_freeCount + free && !spend(server, role, row.$_loss)) return Refusal.DIAMONDS;
    role.dungeons[type][difficulty]++;
    rewardAndShow(server, role, rewardsWithBonus(server, SjjlConst.f_getFubenId(type) ?? 0, row.$_gain));
    return 0;
  };
  requireUnlock(server, OpenCVO.$_DAILY_DUN, CmdDailyDunFinish);
  answer(CmdDailyDunFinish, (role, { $_opt_type, $_dun_type, $_dun_diff }) => {
    const complete = $_opt_type === DailyDunOption.SWEPT ? sweep : countVictory;
    const refusal = complete(role, $_dun_type, $_dun_diff);
    if (!refusal) push(CmdDailyDunOneInfo, { $_info: infoOf(role, $_dun_type, $_dun_diff) }, role);
    return { $_opt_type, $_result: refusal };
  });
  answer(CmdDailyDunIsOpen, (role, { $_dun_type, $_dun_diff }) => {
    const row = rowOf($_dun_type, $_dun_diff);
    const isNew = row && $_dun_diff === highestCleared(role, $_dun_type) + 1 && role.values.f_level >= levelOf(row);
    const $_pairs: [number, number][] = isNew ? [[$_dun_type, $_dun_diff]] : [];
    return { $_pairs };
  });
};
