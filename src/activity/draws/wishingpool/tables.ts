import { byKey } from '../../../core/config/columns';
import { gain, gains } from '../../../core/config/GainLossVO';
import { LabelCVO } from '../../../core/config/LabelCVO';
import { i8, i16, list, row, rows, text } from '../../../framework/layout';

/** Ids of the rows in the constants table. */
export const PoolLabel = {
  /** Number of free wishes a day. */
  FREE: 1,
  /** Chance per 10,000 that a wish is lucky, which means that it brings more coins than usual. */
  CRIT: 2,
  /** Possible rewards of a lucky wish (10,000 is the usual amount, 20,000 is twice as much) with their chances. */
  CRIT_RATES: 3,
  /** Number of days for which wishes count towards the boxes. */
  DAYS: 5,
} as const;

export class WishPoolConstDicCVO extends row({ $_labels: byKey(LabelCVO, (r) => r.id) }) {
  f_getInfo(key: number): number {
    return this.$_labels.f_get(key)?.f_getNumber() || 0;
  }
}

/** Reward of a wish for a range of role levels. */
export class WishPoolLvAwardCVO extends row({ $_minLv: i16, $_maxLv: i16, $_award: gain }) {}

export class WishPoolLvAwardDicCVO extends row({ $_rows: list(rows(WishPoolLvAwardCVO)) }) {
  f_getInfo(level: number): WishPoolLvAwardCVO | undefined {
    return this.$_rows.findLast(({ $_minLv, $_maxLv }) => $_minLv <= level && level <= $_maxLv);
  }
}

/** Prices of wishes. When a VIP player has used all paid wishes of the day, he can buy additional VIP wishes. */
export class WishPoolBuyCVO extends row({
  /** Number of the wish, 1-based. Paid wishes and additional VIP wishes are counted separately. */
  $_time: i8,
  /** Price of the paid wish with this number; empty if there is none. */
  $_cost: gain,
  /** Price of the additional VIP wish with this number; empty if there is none. */
  $_vipCost: gain,
}) {}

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

/** A box that the player can claim after a number of wishes. */
export class WishPoolStageAwardCVO extends row({
  id: i8,
  /** Picture of the closed box, without its file extension. */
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
