import { word } from '../../framework/LangManager_T';
import { MoneyConst } from '../../items/money/MoneyConst';
import type { GainLossVO } from '../config/GainLossVO';
import { models } from '../registry/models';
import { AlertPanel } from './AlertPanel';
import { ask } from './ask';

/**
 * Calls `buy` if the player can pay the cost, otherwise shows what is missing. If the cost is in diamonds, asks the
 * player first. The parameter `purchase` is explained at `askToSpend`.
 *
 *   spend(row.$_loss, () => send(GuildDonateCMD, { id }));
 */
export function spend(cost: GainLossVO | undefined, buy: () => void, purchase?: string): void {
  if (!cost?.f_isEnough(true, true)) return;
  if (cost.num <= 0 || cost.$_baseId !== MoneyConst.$_ITEM_GOLD) buy();
  else askToSpend(word('spendDiamonds', cost.num, cost.f_name), () => cost.f_isEnough(true, true) && buy(), purchase);
}

/**
 * Asks the player before he spends diamonds, except while the guide leads him. For purchases that players make many
 * times a day, pass a name as `purchase`. Then the dialog has a check box "今日不再提示" ("Do not ask again today"), and the
 * game remembers the tick under this name.
 */
export function askToSpend(question: string, buy: () => void, purchase?: string): void {
  if (models.f_getGuide().f_isInGuiding || (purchase && isConfirmationOff(purchase))) buy();
  else if (!purchase) ask(question, buy);
  else {
    const yes = (isChecked: boolean) => {
      setConfirmationOff(purchase, isChecked);
      buy();
    };
    const { YES, NO, $_CHECK } = AlertPanel;
    const panel = AlertPanel.f_show(question, null, yes, null, YES | NO | $_CHECK);
    panel.f_setCheckPoint(365, 200, word('commonIV119'), 164, 'center');
  }
}

/**
 * Whether the player has ticked "今日不再提示" for this purchase. The tick is valid until midnight or until he leaves the
 * game. Use this function and `setConfirmationOff` only for dialogs that `askToSpend` does not open.
 */
export const isConfirmationOff = (purchase: string): boolean => models.f_getGame().$_unconfirmedPurchases.has(purchase);
export function setConfirmationOff(purchase: string, isChecked: boolean): void {
  const { $_unconfirmedPurchases } = models.f_getGame();
  if (isChecked) $_unconfirmedPurchases.add(purchase);
  else $_unconfirmedPurchases.delete(purchase);
}
