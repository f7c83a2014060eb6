import { Patch } from '../../../src/tasks/daily/DailyTaskConst';
import { DailyChengJiuInfoCMD, DailyChengJiuPointCMD, DailyChengJiuSingleCMD } from '../../../src/tasks/daily/messages';
import { AchievementInfo } from '../../../src/tasks/daily/records';
import type { Deed } from '../../content/deeds';
import { progressOf } from '../../core/deeds';
import { Refusal } from '../../core/errorCodes';
import { refuse } from '../../core/notices';
import { rewardAndShow } from '../../core/values';
import type { GameServer } from '../../server/GameServer';
import type { Role } from '../../server/World';
import { achievements, chainOf, chainStarts, deedOf, stages } from './tables';

// Achievements. They form chains, of which the player sees one achievement at a time. Their points open stages

type Achievement = (typeof achievements.rows)[number];

const isClaimed = (role: Role, id: number) => role.dailyTasks.claimed.includes(id);
const isReached = (role: Role, row: Achievement) => progressOf(role, deedOf(row.$_enumId)) >= Number(row.$_param);
/** Returns the first unclaimed achievement in the chain that contains this id. If all are claimed, returns the last. */
function currentOfChain(role: Role, id: number): Achievement {
  const chain = chainOf(id);
  return chain.find((achievement) => !isClaimed(role, achievement.id)) ?? chain[chain.length - 1];
}
const currentAchievements = (role: Role) => chainStarts.map((start) => currentOfChain(role, start));

const infoOf = (role: Role, { id, $_param, $_enumId }: Achievement) =>
  new AchievementInfo({
    id,
    $_value: Math.min(Number($_param), progressOf(role, deedOf($_enumId))),
    $_claimed: isClaimed(role, id) ? 1 : 0,
  });
function sendPoints({ push }: GameServer, role: Role): void {
  const { points, stage } = role.dailyTasks;
  push(DailyChengJiuPointCMD, { $_points: points, $_stage: stage }, role);
}
export function sendAchievements(server: GameServer, role: Role): void {
  server.push(DailyChengJiuInfoCMD, { $_all: currentAchievements(role).map((row) => infoOf(role, row)) }, role);
  sendPoints(server, role);
}
/** Sends the progress of the achievements that ask for a deed. */
export function sendAchievementsWith({ push }: GameServer, role: Role, deed: Deed): void {
  for (const row of currentAchievements(role)) {
    if (deedOf(row.$_enumId) !== deed || isClaimed(role, row.id)) continue;
    push(DailyChengJiuSingleCMD, { $_operation: Patch.CHANGE, $_info: infoOf(role, row) }, role);
  }
}

/** Claims an achievement if it is reached. Returns the change of the player's list. */
export function claimAchievement(server: GameServer, role: Role, row: Achievement) {
  const { id } = row;
  const isClaimable = currentAchievements(role).includes(row) && !isClaimed(role, id) && isReached(role, row);
  if (!isClaimable) {
    refuse(server, role, isClaimed(role, id) ? Refusal.CLAIMED : Refusal.NOT_DONE);
    return { $_operation: Patch.CHANGE, $_info: infoOf(role, row) };
  }
  role.dailyTasks.claimed.push(id);
  role.dailyTasks.points += row.$_point;
  rewardAndShow(server, role, row.$_exAward);
  const next = currentOfChain(role, id);
  const isLast = next === row;
  if (!isLast) server.push(DailyChengJiuSingleCMD, { $_operation: Patch.ADD, $_info: infoOf(role, next) }, role);
  sendPoints(server, role);
  // The client removes a claimed achievement from its list. The last achievement of a chain stays in the list.
  return { $_operation: isLast ? Patch.CHANGE : Patch.REMOVE, $_info: infoOf(role, row) };
}
/** Claims the reward of the next stage. Returns 0, or the reason why this is not possible. */
export function claimStage(server: GameServer, role: Role): number {
  const own = role.dailyTasks;
  const next = stages.rows.find((row) => row.$_allPoint > own.stage);
  if (!next) return Refusal.CLAIMED;
  if (next.$_allPoint > own.points) return Refusal.NOT_DONE;
  own.stage = next.$_allPoint;
  rewardAndShow(server, role, next.$_award);
  sendPoints(server, role);
  return 0;
}

/** Claims the achievements of a test role, except the last reached one of each chain. The player can claim these. */
export function growRole(role: Role): void {
  const own = role.dailyTasks;
  const reached = achievements.rows.filter((row) => isReached(role, row));
  own.claimed = reached.filter(({ id }) => reached.some((later) => later.id === id + 1)).map(({ id }) => id);
  own.points = own.claimed.length * achievements.rows[0].$_point;
  own.stage = stages.rows.findLast((row) => row.$_allPoint <= own.points - 100)?.$_allPoint ?? 1;
}
