import { byKey } from '../../core/config/columns';
import { type GainLossVO, gain } from '../../core/config/GainLossVO';
import { LabelCVO } from '../../core/config/LabelCVO';
import { i8, row } from '../../framework/layout';

/** Price of a bought quick fight, by its number on the day. */
export class QuickFightCVO extends row({ id: i8, $_cost: gain }) {}

/**
 * Prices and constants. Constant 1 is the text of the first idle rewards, 6 the maximum number of bought quick fights
 * per day, 7 how often a tip recommends them.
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
