import { controls } from '../../../../core/registry/controls';
import { models } from '../../../../core/registry/models';
import { word } from '../../../../framework/LangManager_T';
import { HtmlUtil_T } from '../../../../framework/util/HtmlUtil_T';
import type { LostTreasureChargeCVO } from '../tables';

const DONE = 0x519e0c;
const SHORT = 0xeb0605;
/** Sums are in tenths of the currency. */
const UNIT = 10;

/** (2/5), in the colour of what is done or still open. */
export const progress = (held: number, needed: number, isDone = held >= needed, done = DONE): string =>
  HtmlUtil_T.f_addColorTag(`(${held}/${needed})`, isDone ? done : SHORT);

export function chargeText({ $_charge }: LostTreasureChargeCVO): string {
  const count = models.f_getLostTreasure().$_chargeCount;
  const sum = controls.$_charge.f_getChargeText($_charge / UNIT);
  return word('lostTreasureIV2', sum, progress(count / UNIT, $_charge / UNIT));
}
