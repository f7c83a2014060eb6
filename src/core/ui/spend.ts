import { word } from '../../framework/LangManager_T';
import { MoneyConst } from '../../items/money/MoneyConst';
import type { GainLossVO } from '../config/GainLossVO';
import { models } from '../registry/models';
import { AlertPanel } from './AlertPanel';
import { ask } from './ask';

/**
 * Lets the player pay: nothing happens while he holds too little, but that he is told so. Diamonds go only after a question;
 * for `often` see `askToSpend`.
 *
 *   spend(row.$_loss, () => send(GuildDonateCMD, { id }));
 */
export function spend(cost: GainLossVO | undefined, buy: () => void, often?: string): void {
  if (!cost?.f_isEnough(true, true)) return;
  if (cost.num <= 0 || cost.$_baseId !== MoneyConst.$_ITEM_GOLD) buy();
  else askToSpend(word('spendDiamonds', cost.num, cost.f_name), () => cost.f_isEnough(true, true) && buy(), often);
}

/**
 * Asks before diamonds go, but nobody whom the guide leads. What is paid for over and over has a name: there a box can be
 * ticked, after which no question comes for it on that day.
 */
export function askToSpend(question: string, buy: () => void, often?: string): void {
  const { $_unasked: unasked } = models.f_getGame();
  if (models.f_getGuide().f_isInGuiding || (often && unasked.has(often))) buy();
  else if (!often) ask(question, buy);
  else {
    const yes = (isChecked: boolean) => {
      if (isChecked) unasked.add(often);
      buy();
    };
    const { YES, NO, $_CHECK } = AlertPanel;
    const panel = AlertPanel.f_show(question, null, yes, null, YES | NO | $_CHECK);
    panel.f_setCheckPoint(365, 200, word('commonIV119'), 164, 'center');
  }
}
