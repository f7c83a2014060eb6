import { controls } from '../../../../core/registry/controls';
import { models } from '../../../../core/registry/models';
import { word } from '../../../../framework/LangManager_T';
import { HtmlUtil_T } from '../../../../framework/util/HtmlUtil_T';
import type { LostTreasureChargeCVO } from '../tables';

const REACHED_COLOR = 0x519e0c;
const MISSING_COLOR = 0xeb0605;
/** Recharged amounts are in tenths of the currency unit. */
const UNIT = 10;

/** Returns a progress text such as "(2/5)". Its color shows whether the target has been reached. */
export const progress = (held: number, needed: number, isDone = held >= needed, done = REACHED_COLOR): string =>
  HtmlUtil_T.f_addColorTag(`(${held}/${needed})`, isDone ? done : MISSING_COLOR);

export function chargeText({ $_charge }: LostTreasureChargeCVO): string {
  const count = models.f_getLostTreasure().$_chargeCount;
  const sum = controls.$_charge.f_getChargeText($_charge / UNIT);
  return word('lostTreasureIV2', sum, progress(count / UNIT, $_charge / UNIT));
}
