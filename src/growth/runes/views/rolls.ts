import { FULL_RATE } from '../../../core/config/rates';
import { GameManager } from '../../../core/GameManager';
import type { XilianInfo } from '../records';
import type { ShenwenBaseCVO, ShenwenXilianCVO, ShenwenXilianDetailCVO } from '../tables';

/** Returns the highest value that a grade can roll for an attribute. */
export const reachOf = (base: ShenwenBaseCVO, row: ShenwenXilianCVO): number =>
  (base.$_xilianEff * row.$_attrNum) / FULL_RATE;
/** Returns the value as a part of the highest possible one, from 0 to 1. */
export const scoreOf = (base: ShenwenBaseCVO, row: ShenwenXilianCVO, value: number): number =>
  value / reachOf(base, row);

export function bandOf(score: number): ShenwenXilianDetailCVO | undefined {
  const points = Math.floor(FULL_RATE * score);
  return GameManager.cvo
    .f_getShenwenXilianDetail()
    .f_getAllInfo.findLast(({ min, max }) => min <= points && points <= max);
}

export const attributeText = (row: ShenwenXilianCVO, value: number): string =>
  `${row.f_desc}：${row.f_getAttrValue(Math.floor(value))}`;

/** Returns the current value and the new roll, each as a part of the attribute's full value. */
export function ratesOf(hole: XilianInfo): { now: number; rolled: number } {
  const { row, newRow } = hole;
  return {
    now: row ? hole.$_value / row.$_attrNum : 0,
    rolled: newRow ? hole.$_tempValue / newRow.$_attrNum : 0,
  };
}
export const isGood = (rate: number): boolean =>
  rate >= GameManager.cvo.f_getShenwenConst().getInfo().xilian_tips_qua / FULL_RATE;
