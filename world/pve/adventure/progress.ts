import { MaoXianEnterCMD, MaoXianLevelCMD } from '../../../src/pve/adventure/messages';
import type { GameServer } from '../../server/GameServer';
import type { Role } from '../../server/World';
import { LEVELS, levels, type Mission, missionKinds, roleLevelOf } from './tables';

// The completed missions and the adventure level of a role

const firstMissionOf = (level: number) => missionKinds.length * (level - 1) + 1;
/** Returns the id of the mission after the last completed one. */
export const nextMissionOf = ({ adventure: { passed, level } }: Role): number =>
  Math.max(firstMissionOf(level), ...Object.keys(passed).map((id) => Number(id) + 1));

/** Returns the fields of `MaoXianEnterCMD`: the explored percentage of each completed mission. */
export const passedOf = (role: Role) => ({
  $_passed: Object.entries(role.adventure.passed).map(([id, percent]): [number, number] => [Number(id), percent]),
});
export function sendLevel({ push }: GameServer, role: Role): void {
  const { level, exp } = role.adventure;
  push(MaoXianLevelCMD, { $_level: level, exp }, role);
}
export const sendPassed = ({ push }: GameServer, role: Role): void => push(MaoXianEnterCMD, passedOf(role), role);

/**
 * Adds the exp of a completed mission. The adventure level rises if the exp is sufficient and the last mission of the
 * level is completed. `beforeLevelUp` sends the result of the mission, which the client needs before the new level.
 */
export function completeMission(
  server: GameServer,
  role: Role,
  row: Mission,
  explored: number,
  beforeLevelUp = () => {},
): void {
  const { adventure } = role;
  const { passed } = adventure;
  passed[row.id] = Math.max(passed[row.id] ?? 0, explored);
  adventure.exp += row.$_mxExp;
  sendLevel(server, role);
  beforeLevelUp();
  const neededExp = levels.rows[adventure.level - 1].$_need;
  if (
    adventure.exp >= neededExp &&
    passed[firstMissionOf(adventure.level + 1) - 1] !== undefined &&
    levels.rows[adventure.level]
  ) {
    adventure.exp -= neededExp;
    adventure.level++;
    sendLevel(server, role);
  }
}

/** Gives a test role the progress of an average player with this role level. */
export function growRole(role: Role, roleLevel: number): void {
  const reached = Array.from({ length: LEVELS }, (_, i) => i + 1).filter((level) => roleLevelOf(level) <= roleLevel);
  const level = Math.max(1, reached.length);
  // Above the first adventure level, the role has completed two of the five missions of its level.
  const completed = level > 1 ? firstMissionOf(level) + 1 : 0;
  const passed = Object.fromEntries(Array.from({ length: completed }, (_, i) => [i + 1, 100]));
  role.adventure = { level, exp: level > 1 ? 40 : 0, passed };
}
