import { controls } from '../../../core/registry/controls';
import { models } from '../../../core/registry/models';
import { FloatMsg } from '../../../core/ui/FloatMsg';
import { word } from '../../../framework/LangManager_T';
import type { MaoXianMissionCVO } from '../tables';

const heldIntelligence = () => models.$_role?.f_qingbao ?? 0;

/** Returns whether the player has enough intelligence and power for a mission. Shows a message if not. */
export function mayEnter({ $_needCombat }: MaoXianMissionCVO, cost: number): boolean {
  const isEnough = heldIntelligence() >= cost;
  const isStrong = (models.$_role?.f_fight ?? 0) >= $_needCombat;
  if (!isEnough) FloatMsg.f_show(word('maoXianIV11'));
  else if (!isStrong) FloatMsg.f_show(word('maoXianIV15', $_needCombat));
  return isEnough && isStrong;
}
/** Sweeps a mission if the player has enough intelligence. Shows a message if not. */
export function sweep({ id }: MaoXianMissionCVO, cost: number): void {
  if (heldIntelligence() < cost) FloatMsg.f_show(word('maoXianIV22', cost));
  else controls.$_maoXian.f_sendEnter(id, 1);
}
