import { GameManager } from '../../../core/GameManager';
import { models } from '../../../core/registry/models';
import type { ItemsModelInfo } from '../../../items/stores/ItemsModelInfo';

/** Returns whether the skill fits into the socket, and the socket is empty or contains a worse skill. */
export function isImprovement(treasure: ItemsModelInfo | null, socket: number, skill: number): boolean {
  const { eqm } = models;
  const oldSkill = treasure?.f_getBaowuSkillMap().get(socket) ?? -1;
  if (oldSkill < 0 || !skill || !eqm.f_isCanDress(treasure, skill, oldSkill ? socket : 0)) return false;
  const table = GameManager.cvo.f_getEqmBaowuSkillDic();
  const [oldRow, newRow] = [table.f_getCVOById(oldSkill), table.f_getCVOById(skill)];
  return !oldRow || (!!newRow && (newRow.$_color > oldRow.$_color || newRow.fc > oldRow.fc));
}
