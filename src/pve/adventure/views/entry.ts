import { controls } from '../../../core/registry/controls';
import { models } from '../../../core/registry/models';
import { FloatMsg } from '../../../core/ui/FloatMsg';
import { word } from '../../../framework/LangManager_T';
import type { MaoXianMissionCVO } from '../tables';

const held = () => models.$_role?.f_qingbao ?? 0;

/** Whether the player has what a mission asks for; he is told what is missing. */
export function mayEnter({ $_needCombat }: MaoXianMissionCVO, cost: number): boolean {
  const isEnough = held() >= cost;
  const isStrong = (models.$_role?.f_fight ?? 0) >= $_needCombat;
  if (!isEnough) FloatMsg.f_show(word('maoXianIV11'));
  else if (!isStrong) FloatMsg.f_show(word('maoXianIV15', $_needCombat));
  return isEnough && isStrong;
}
/** Brings what a finished mission brings, without playing it. */
export function sweep({ id }: MaoXianMissionCVO, cost: number): void {
  if (held() < cost) FloatMsg.f_show(word('maoXianIV22', cost));
  else controls.$_maoXian.f_sendEnter(id, 1);
}
