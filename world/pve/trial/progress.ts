import { NShilianCampCMD, NShilianCMD } from '../../../src/pve/trial/messages';
import { NShilianConst } from '../../../src/pve/trial/NShilianConst';
import { NShilianHistoryData } from '../../../src/pve/trial/records';
import { Refusal } from '../../core/errorCodes';
import { rewardAndShow } from '../../core/values';
import type { GameServer } from '../../server/GameServer';
import type { Role } from '../../server/World';
import { BLESSING_INTERVAL, levels, TYPES, UNLOCK_LEVEL } from './tables';

// The trials that are open, the highest level that a role has cleared in each of them, and the rewards for that

const { $_TYPE_PUTONG } = NShilianConst;
/** A test role uses all of its items, so it gets as far as a simulated player who is this many role levels higher. */
const LEVELS_AHEAD = 4;

/** Returns the camp trial that is open today. The camps take turns. */
export const campTrial = (server: GameServer): number => $_TYPE_PUTONG + 1 + (server.dayOf() % 3);
/** Returns whether a trial is open today. */
export const isOpenToday = (server: GameServer, type: number): boolean =>
  type === $_TYPE_PUTONG || type === campTrial(server);
export function sendCampTrial(server: GameServer, role: Role): void {
  const $_endTime = server.secondsAt(server.dayOf() + 1);
  server.push(NShilianCampCMD, { $_type: campTrial(server), $_endTime }, role);
}

export const rowOf = (type: number, level: number) =>
  levels.rows.find((row) => row.$_type === type && row.id === level);
/** Returns the highest level that the role has cleared. */
export const highestLevelOf = (role: Role, type: number): number => role.trial.high[type] ?? 0;
/** Returns whether the role may fight at a level. Some levels require a role level when they are first reached. */
export function mayFightAt(role: Role, type: number, level: number): boolean {
  const row = rowOf(type, level);
  const requiredRoleLevel = Number(row?.$_cond.split(',')[1] ?? 0);
  return !!row && (level <= highestLevelOf(role, type) || role.values.f_level >= requiredRoleLevel);
}
export function sendHistory({ push }: GameServer, role: Role): void {
  const $_list = TYPES.map(($_type) => {
    const $_highLevel = highestLevelOf(role, $_type);
    return new NShilianHistoryData({ $_type, $_highLevel, $_getRewardLv: role.trial.claimed[$_type] ?? 0 });
  });
  push(NShilianCMD, { $_list }, role);
}

/**
 * Gives the next reward for clearing a level for the first time. Returns 0, or the reason why this is not possible.
 */
export function claimFirstReward(server: GameServer, role: Role, type: number): number {
  const { claimed } = role.trial;
  const last = claimed[type] ?? 0;
  const next = levels.rows.find((row) => row.$_type === type && row.id > last && row.$_rewardFirst);
  if (!next || next.id > highestLevelOf(role, type)) return Refusal.NOT_DONE;
  claimed[type] = next.id;
  rewardAndShow(server, role, next.$_rewardFirst);
  return 0;
}

/**
 * Returns the level of a trial that an average player has reached. `level` is his role level. Camp trials are harder,
 * because players have only two or three heroes of a camp.
 */
export const averageLevel = (level: number, type: number): number =>
  Math.max(0, (type === $_TYPE_PUTONG ? 5 : 4) * (level - UNLOCK_LEVEL));
/** Gives a test role its progress. It has not claimed its last one or two rewards. */
export function growRole(role: Role, roleLevel: number): void {
  role.trial = { high: {}, claimed: {} };
  if (roleLevel <= UNLOCK_LEVEL) return;
  for (const type of TYPES) {
    const level = averageLevel(roleLevel + LEVELS_AHEAD, type);
    role.trial.high[type] = level;
    role.trial.claimed[type] = Math.max(0, level - (level % BLESSING_INTERVAL) - BLESSING_INTERVAL);
  }
}
