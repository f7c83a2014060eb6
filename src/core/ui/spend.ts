import { word } from '../../framework/LangManager_T';
import { MoneyConst } from '../../items/money/MoneyConst';
import type { GainLossVO } from '../config/GainLossVO';
import { models } from '../registry/models';
import { AlertPanel } from './AlertPanel';
import { ask } from './ask';

/**
 * Buys at once if the player holds enough; otherwise a message says what is missing. Diamonds are spent only after a question.
 * `often` is described at `askToSpend`.
 *
 *   spend(row.$_loss, () => send(GuildDonateCMD, { id }));
 */
export function spend(cost: GainLossVO | undefined, buy: () => void, often?: string): void {
  if (!cost?.f_isEnough(true, true)) return;
  if (cost.num <= 0 || cost.$_baseId !== MoneyConst.$_ITEM_GOLD) buy();
  else askToSpend(word('spendDiamonds', cost.num, cost.f_name), () => cost.f_isEnough(true, true) && buy(), often);
}

/**
 * Asks before diamonds are spent, except while the guide leads the player. `often` names a purchase that players make many
 * times a day: its question has a check box "今日不再提示".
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
 * Whether the player has ticked "今日不再提示" for the named purchase. The tick holds until midnight, also while the game stays
 * open. For questions that `askToSpend` does not ask.
 */
export const isUnasked = (purchase: string): boolean => models.f_getGame().$_unasked.has(purchase);
export function setUnasked(purchase: string, isChecked: boolean): void {
  const { $_unasked } = models.f_getGame();
  if (isChecked) $_unasked.add(purchase);
  else $_unasked.delete(purchase);
}
