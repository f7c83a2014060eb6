import { FULL_RATE } from '../../../core/config/rates';
import { GameManager } from '../../../core/GameManager';
import type { XilianInfo } from '../records';
import type { ShenwenBaseCVO, ShenwenXilianCVO, ShenwenXilianDetailCVO } from '../tables';

/** Returns the highest value that a rune of this grade can roll for an attribute. */
export const maxRoll = (base: ShenwenBaseCVO, row: ShenwenXilianCVO): number =>
  (base.$_xilianEff * row.$_attrNum) / FULL_RATE;
/** Returns the ratio of a rolled value to the highest value that the grade can roll, from 0 to 1. */
export const scoreOf = (base: ShenwenBaseCVO, row: ShenwenXilianCVO, value: number): number =>
  value / maxRoll(base, row);

/** Returns the rating for a score from 0 to 1. */
export function ratingOf(score: number): ShenwenXilianDetailCVO | undefined {
  const perTenThousand = FULL_RATE * score;
  return GameManager.cvo
    .f_getShenwenXilianDetail()
    .f_getAllInfo.findLast(({ min, max }) => min <= perTenThousand && perTenThousand <= max);
}

export const attributeText = (row: ShenwenXilianCVO, value: number): string =>
  `${row.f_desc}：${row.f_getAttrValue(Math.floor(value))}`;

/**
 * Returns the current value of a slot and its last roll, each divided by the `$_attrNum` of its attribute. The results
 * can be greater than 1, because runes of the highest grades can roll more than `$_attrNum`.
 */
export function ratesOf(slot: XilianInfo): { current: number; rolled: number } {
  const { row, newRow } = slot;
  return {
    current: row ? slot.$_value / row.$_attrNum : 0,
    rolled: newRow ? slot.$_tempValue / newRow.$_attrNum : 0,
  };
}
/** Returns true if automatic re-rolling can stop at this rate, because the roll is very good. */
export const isGood = (rate: number): boolean =>
  rate >= GameManager.cvo.f_getShenwenConst().getInfo().xilian_tips_qua / FULL_RATE;
