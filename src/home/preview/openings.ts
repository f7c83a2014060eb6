import { ConditionVO } from '../../core/config/ConditionVO';
import type { OpenCVO } from '../../core/config/OpenCVO';
import { GameManager } from '../../core/GameManager';

/**
 * Returns the role level that opens a function, or undefined if it opens by another condition. Such functions are not
 * announced.
 */
export function levelOf(rule: OpenCVO | undefined): number | undefined {
  const first = rule?.$_conds[0];
  return first?.$_type === ConditionVO.$_LEVEL ? first.$_value : undefined;
}
export function ruleOf(id: number): OpenCVO | undefined {
  return GameManager.cvo.f_getOpen().f_getCVO(id);
}

/** Returns all announced functions, sorted by level and then by id. */
export function announced(): { rule: OpenCVO; level: number }[] {
  const rules = GameManager.cvo.f_getOpen().f_getAllCvo().f_values;
  return rules
    .flatMap((rule) => {
      const level = levelOf(rule);
      return level !== undefined && rule.$_showLv > 0 ? [{ rule, level }] : [];
    })
    .sort((a, b) => a.level - b.level || a.rule.id - b.rule.id);
}

/** Adds the extension to a picture name from the rule table. */
export const pictureOf = (name: string | undefined): string | null => (name ? `${name}_png` : null);
