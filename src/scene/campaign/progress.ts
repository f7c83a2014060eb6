import { GameManager } from '../../core/GameManager';
import { models } from '../../core/registry/models';
import { CheckPointCVO } from './tables';

/** Returns the ids of the checkpoints with an award. Those whose award has not been claimed come first. */
export function sortedAwards(): number[] {
  const claimed = new Set(models.f_getBattle().f_stageAward);
  const { $_stageList } = GameManager.cvo.f_getCheckPoint();
  return [...$_stageList].sort((a, b) => Number(claimed.has(a)) - Number(claimed.has(b)) || a - b);
}
/** Returns true if the player has claimed the award of the checkpoint. */
export function isAwardClaimed(id: number): boolean {
  return models.f_getBattle().f_stageAward.includes(id);
}
/** Returns true if the role has passed the checkpoint. */
export function isPassed(id: number): boolean {
  return id < (models.$_role?.$_curBattleCheckPoint ?? 0);
}
/** Returns the role's current checkpoint, or the last one if the role has passed all. */
export function currentCheckpoint(): CheckPointCVO {
  const table = GameManager.cvo.f_getCheckPoint();
  return table.f_getCurrent(models.$_role?.$_curBattleCheckPoint ?? 0) ?? new CheckPointCVO();
}
