import { GameManager } from '../../../core/GameManager';
import { models } from '../../../core/registry/models';
import type { ItemsModelInfo } from '../../../items/stores/ItemsModelInfo';

/** Returns whether the skill fits into the socket, and the socket is empty or contains a worse skill. */
export function isImprovement(treasure: ItemsModelInfo | null, socket: number, skill: number): boolean {
  const { eqm } = models;
  const now = treasure?.f_getBaowuSkillMap().get(socket) ?? -1;
  if (now < 0 || !skill || !eqm.f_isCanDress(treasure, skill, now ? socket : 0)) return false;
  const table = GameManager.cvo.f_getEqmBaowuSkillDic();
  const [held, offered] = [table.f_getCVOById(now), table.f_getCVOById(skill)];
  return !held || (!!offered && (offered.$_color > held.$_color || offered.fc > held.fc));
}
