import { models } from '../../core/registry/models';
import { ask } from '../../core/ui/ask';
import { word } from '../../framework/LangManager_T';
import { Manager_T } from '../../framework/Manager_T';
import type { ItemsCVO } from '../stores/tables';

/** Diamonds per yuan. */
const DIAMONDS_PER_UNIT = 10;

/**
 * Some red packets can be opened only by players who have recharged enough. If the player has not, asks whether he
 * wants to recharge and returns true.
 */
export function askForCharge({ f_chargeGold: needed }: ItemsCVO): boolean {
  if (needed <= (models.$_role?.f_chargeAll ?? 0)) return false;
  const text = word('itemIV4', Math.ceil(needed / DIAMONDS_PER_UNIT));
  const panel = ask(text, openCharge);
  panel.f_setYesBtnLabel(word('itemIV5'), false);
  return true;
}
function openCharge(): void {
  Manager_T.$_tip.f_hide();
  models.f_getCharge().f_openChargeView(Manager_T.$_view.f_topViewID ?? 0);
}
