import { GameManager } from '../../core/GameManager';
import { ask } from '../../core/ui/ask';
import { FloatMsg } from '../../core/ui/FloatMsg';
import { word } from '../../framework/LangManager_T';

// Numbers of the first texts. The kind of the fight is added.
const QUESTIONS = 27;
const ENOUGH = 33;

/** Number of used and of purchased fights of each kind. */
interface Counts {
  $_atkCnt: number;
  $_atkBuy: number;
  $_sheCnt: number;
  $_sheBuy: number;
  $_assistCnt: number;
  $_assistBuy: number;
}

/** Offers to buy another fight, or says why that is not possible. `kind` is one of `GwardConst.$_COMBAT_TYPE_…`. */
export function offerFight(counts: Counts, kind: number, buy: () => void): void {
  const [used, bought] = [
    [counts.$_atkCnt, counts.$_atkBuy],
    [counts.$_sheCnt, counts.$_sheBuy],
    [counts.$_assistCnt, counts.$_assistBuy],
  ][kind];
  const { f_combatLoss, f_sheLoss, f_assistLoss } = GameManager.cvo.f_getGward();
  const price = [f_combatLoss, f_sheLoss, f_assistLoss][kind]?.f_get(bought + 1);
  if (!used) FloatMsg.f_show(word(`guildShouweiIV${ENOUGH + kind}`));
  else if (!price) FloatMsg.f_show(word('guildShouweiIV32'));
  else ask(word(`guildShouweiIV${QUESTIONS + kind}`, price.f_name, price.num), () => price.f_isEnough(true) && buy());
}
