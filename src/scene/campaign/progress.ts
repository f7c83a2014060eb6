import { GameManager } from '../../core/GameManager';
import { models } from '../../core/registry/models';
import { CheckPointCVO } from './tables';

/** The checkpoints with an award: those whose award the role has not taken yet come first, each in the order of the way. */
export function sortedAwards(): number[] {
  const taken = new Set(models.f_getBattle().f_stageAward);
  const { $_stageList } = GameManager.cvo.f_getCheckPoint();
  return [...$_stageList].sort((a, b) => Number(taken.has(a)) - Number(taken.has(b)) || a - b);
}
export function isTaken(id: number): boolean {
  return models.f_getBattle().f_stageAward.includes(id);
}
/** The role has come past it. */
export function isPassed(id: number): boolean {
  return id < (models.$_role?.$_curBattleCheckPoint ?? 0);
}
/** Where the role is: the last checkpoint for whoever has passed them all. */
export function currentRow(): CheckPointCVO {
  const table = GameManager.cvo.f_getCheckPoint();
  return table.f_getCurrent(models.$_role?.$_curBattleCheckPoint ?? 0) ?? new CheckPointCVO();
}
