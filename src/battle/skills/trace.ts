import { LogType_T } from '../../framework/LogType_T';
import { Manager_T } from '../../framework/Manager_T';
import type { CardGameObject } from '../units/CardGameObject';

/** Kinds of lines that the battle log contains. All are switched off until `BattleControl` switches them on. */
export const traces = { isBattle: false, isSkill: false, isBuff: false };

/** Writes a line about a unit to the battle log. */
export function f_trace(
  isOn: boolean,
  label: string,
  isAttacker: boolean | null,
  unit: CardGameObject | null | undefined,
  ...parts: readonly unknown[]
): void {
  if (!isOn) return;
  const side = isAttacker === null ? '[无]' : isAttacker ? '[进攻方]' : '[防守方]';
  const name = unit ? `${unit.$_isSelf ? '[我方]' : '[敌方]'}[${unit.$_id}${unit.f_cvo?.$_name}]` : '[无]';
  Manager_T.$_log.f_trace(LogType_T.$_INFO, label, side, name, ...parts);
}
