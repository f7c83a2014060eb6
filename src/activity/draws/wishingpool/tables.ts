import { byKey } from '../../../core/config/columns';
import { gain, gains } from '../../../core/config/GainLossVO';
import { LabelCVO } from '../../../core/config/LabelCVO';
import { i8, i16, list, row, rows, text } from '../../../framework/layout';

/** Rows of the constants table. */
export const PoolLabel = {
  FREE: 1,
  /** Chance in 10,000 that a wish brings more coins than usual, and the possible higher rates with their chances. */
  CRIT: 2,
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

/** Price of the nth wish, 1-based: for the wishes of all players, and for the additional wishes of VIPs. */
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
