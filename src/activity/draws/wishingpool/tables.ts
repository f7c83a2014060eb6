import { byKey } from '../../../core/config/columns';
import { gain, gains } from '../../../core/config/GainLossVO';
import { LabelCVO } from '../../../core/config/LabelCVO';
import { i8, i16, list, row, rows, text } from '../../../framework/layout';

/** The constants of the pool. */
export const PoolLabel = {
  FREE: 1,
  /** Of 10,000 wishes so many bring more: how much more, and how many of them bring that. */
  CRIT: 2,
  CRIT_RATES: 3,
  /** How many days the boxes count. */
  DAYS: 5,
} as const;

export class WishPoolConstDicCVO extends row({ $_labels: byKey(LabelCVO, (r) => r.id) }) {
  f_getInfo(key: number): number {
    return this.$_labels.f_get(key)?.f_getNumber() || 0;
  }
}

/** What a wish brings at some role levels. */
export class WishPoolLvAwardCVO extends row({ $_minLv: i16, $_maxLv: i16, $_award: gain }) {}

export class WishPoolLvAwardDicCVO extends row({ $_rows: list(rows(WishPoolLvAwardCVO)) }) {
  f_getInfo(level: number): WishPoolLvAwardCVO | undefined {
    return this.$_rows.findLast(({ $_minLv, $_maxLv }) => $_minLv <= level && level <= $_maxLv);
  }
}

/** The price of the wish of that number, from 1 on: of those for all, and of those for VIPs. */
export class WishPoolBuyCVO extends row({ $_time: i8, $_cost: gain, $_vipCost: gain }) {}

export class WishPoolBuyDicCVO extends row({ $_rows: list(rows(WishPoolBuyCVO)) }) {
  f_getInfo(time: number): WishPoolBuyCVO | undefined {
    return this.$_rows.findLast(({ $_time }) => $_time === time);
  }
  get f_getCostCount(): number {
    return this.$_rows.filter(({ $_cost }) => $_cost).length;
  }
  get f_getVipCount(): number {
    return this.$_rows.filter(({ $_vipCost }) => $_vipCost).length;
  }
}

/** A box for so many wishes. */
export class WishPoolStageAwardCVO extends row({
  id: i8,
  /** Its picture while it is closed, without the ending. */
  $_show: text,
  $_need: i16,
  $_reward: gains,
}) {}

export class WishPoolStageAwardDicCVO extends row({ $_rows: byKey(WishPoolStageAwardCVO, (r) => r.id) }) {
  f_getAllInfo(): readonly WishPoolStageAwardCVO[] {
    return this.$_rows.f_values.sort((a, b) => a.id - b.id);
  }
  f_getInfo(id: number): WishPoolStageAwardCVO | undefined {
    return this.$_rows.f_get(id);
  }
  get f_getMaxNeed(): number {
    return Math.max(0, ...this.$_rows.f_values.map(({ $_need }) => $_need));
  }
}
