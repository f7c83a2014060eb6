import { controls } from '../../../../core/registry/controls';
import { models } from '../../../../core/registry/models';
import { word } from '../../../../framework/LangManager_T';
import { HtmlUtil_T } from '../../../../framework/util/HtmlUtil_T';
import type { LostTreasureChargeCVO } from '../tables';

const REACHED_COLOR = 0x519e0c;
const MISSING_COLOR = 0xeb0605;
/** Diamonds per yuan. */
const DIAMONDS_PER_UNIT = 10;

/** Returns a progress text such as "(2/5)". Its colour shows whether the target has been reached. */
export const progress = (held: number, needed: number, isReached = held >= needed): string =>
  HtmlUtil_T.f_addColorTag(`(${held}/${needed})`, isReached ? REACHED_COLOR : MISSING_COLOR);

/** Returns the text with the required amount of a recharge reward, and the player's progress. */
export function chargeText({ $_charge }: LostTreasureChargeCVO): string {
  const count = models.f_getLostTreasure().$_chargeCount;
  const sum = controls.$_charge.f_getChargeText($_charge / DIAMONDS_PER_UNIT);
  return word('lostTreasureIV2', sum, progress(count / DIAMONDS_PER_UNIT, $_charge / DIAMONDS_PER_UNIT));
}
