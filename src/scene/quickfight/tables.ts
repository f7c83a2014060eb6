import { byKey } from '../../core/config/columns';
import { type GainLossVO, gain } from '../../core/config/GainLossVO';
import { LabelCVO } from '../../core/config/LabelCVO';
import { i8, row } from '../../framework/layout';

/** Price of a bought quick fight. The id is 1 for the first one that the player buys on a day, and so on. */
export class QuickFightCVO extends row({ id: i8, $_cost: gain }) {}

/**
 * Prices and constants of quick fights. `$_labels` contains three constants:
 * - id 1: sample rewards that `PetGuajiView` shows while the guide explains the idle income, as a list of gains
 * - id 6: maximum number of quick fights that a player can buy per day
 * - id 7: maximum number of pop-ups that recommend quick fights
 */
export class QuickFightCVODict extends row({
  $_costs: byKey(QuickFightCVO, (r) => r.id),
  $_labels: byKey(LabelCVO, (r) => r.id),
}) {
  f_getCost(count: number): GainLossVO | undefined {
    return this.$_costs.f_get(count)?.$_cost;
  }
  f_getLabel(id: number): LabelCVO | undefined {
    return this.$_labels.f_get(id);
  }
}
