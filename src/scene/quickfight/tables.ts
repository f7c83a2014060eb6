import { byKey } from '../../core/config/columns';
import { type GainLossVO, gain } from '../../core/config/GainLossVO';
import { LabelCVO } from '../../core/config/LabelCVO';
import { i8, row } from '../../framework/layout';

/** What a bought quick fight of the day costs, by its number. */
export class QuickFightCVO extends row({ id: i8, $_cost: gain }) {}

/** Constant 1 names what idling brings, 6 how many quick fights can be bought in a day, 7 how often a tip tells of them. */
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
