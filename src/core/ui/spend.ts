import { word } from '../../framework/LangManager_T';
import { MoneyConst } from '../../items/money/MoneyConst';
import type { GainLossVO } from '../config/GainLossVO';
import { models } from '../registry/models';
import { AlertPanel } from './AlertPanel';
import { ask } from './ask';

/**
 * Calls `buy` if the player has enough, otherwise shows what is missing. Asks first if diamonds are to be spent. See
 * `askToSpend` for `often`.
 *
 *   spend(row.$_loss, () => send(GuildDonateCMD, { id }));
 */
export function spend(cost: GainLossVO | undefined, buy: () => void, often?: string): void {
  if (!cost?.f_isEnough(true, true)) return;
  if (cost.num <= 0 || cost.$_baseId !== MoneyConst.$_ITEM_GOLD) buy();
  else askToSpend(word('spendDiamonds', cost.num, cost.f_name), () => cost.f_isEnough(true, true) && buy(), often);
}

/**
 * Asks the player before he spends diamonds, except while the guide leads him. Set `often` for purchases that players
 * make many times a day: the dialog then has a check box "今日不再提示" that is remembered under this name.
 */
export function askToSpend(question: string, buy: () => void, often?: string): void {
  if (models.f_getGuide().f_isInGuiding || (often && isUnasked(often))) buy();
  else if (!often) ask(question, buy);
  else {
    const yes = (isChecked: boolean) => {
      setUnasked(often, isChecked);
      buy();
    };
    const { YES, NO, $_CHECK } = AlertPanel;
    const panel = AlertPanel.f_show(question, null, yes, null, YES | NO | $_CHECK);
    panel.f_setCheckPoint(365, 200, word('commonIV119'), 164, 'center');
  }
}

/**
 * Whether the player has ticked "今日不再提示" for this purchase. The tick is valid until midnight, even if the game stays
 * open. Only needed for dialogs that `askToSpend` does not open.
 */
export const isUnasked = (purchase: string): boolean => models.f_getGame().$_unasked.has(purchase);
export function setUnasked(purchase: string, isChecked: boolean): void {
  const { $_unasked } = models.f_getGame();
  if (isChecked) $_unasked.add(purchase);
  else $_unasked.delete(purchase);
}
