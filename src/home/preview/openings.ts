import { ConditionVO } from '../../core/config/ConditionVO';
import type { OpenCVO } from '../../core/config/OpenCVO';
import { GameManager } from '../../core/GameManager';

/** The role level at which a function opens; none where something else opens it, which is never announced. */
export function levelOf(rule: OpenCVO | undefined): number | undefined {
  const first = rule?.$_conds[0];
  return first?.$_type === ConditionVO.$_LEVEL ? first.$_value : undefined;
}
export function ruleOf(id: number): OpenCVO | undefined {
  return GameManager.cvo.f_getOpen().f_getCVO(id);
}

/** All functions that are announced, by level and then by id. */
export function announced(): { rule: OpenCVO; level: number }[] {
  const rules = GameManager.cvo.f_getOpen().f_getAllCvo().f_values;
  return rules
    .flatMap((rule) => {
      const level = levelOf(rule);
      return level !== undefined && rule.$_showLv > 0 ? [{ rule, level }] : [];
    })
    .sort((a, b) => a.level - b.level || a.rule.id - b.rule.id);
}

/** Rules name pictures without their ending. */
export const pictureOf = (name: string | undefined): string | null => (name ? `${name}_png` : null);
