import { ConditionVO } from '../../core/config/ConditionVO';
import type { OpenCVO } from '../../core/config/OpenCVO';
import { GameManager } from '../../core/GameManager';

/** Returns the role level at which a function opens, or undefined if another condition opens it. */
export function levelOf(rule: OpenCVO | undefined): number | undefined {
  const first = rule?.$_conds[0];
  return first?.$_type === ConditionVO.$_LEVEL ? first.$_value : undefined;
}
export function ruleOf(id: number): OpenCVO | undefined {
  return GameManager.cvo.f_getOpen().f_getCVO(id);
}

/** Returns all functions that can be announced to the player, sorted by the level at which they open and then by id. */
export function announcedFunctions(): { rule: OpenCVO; level: number }[] {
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
