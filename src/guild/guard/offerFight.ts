import { GameManager } from '../../core/GameManager';
import { ask } from '../../core/ui/ask';
import { FloatMsg } from '../../core/ui/FloatMsg';
import { word } from '../../framework/LangManager_T';

/** The texts `guildShouweiIV27`, 28 and 29 ask whether the player wants to buy an attack, a revenge or a help. */
const QUESTION = 27;
/** The texts `guildShouweiIV33`, 34 and 35 tell him that he still has all his attacks, revenges or helps. */
const REFUSAL = 33;

/** Fields of `GwardModel`: the numbers of used (`Cnt`) and of purchased fights (`Buy`) of each kind. */
interface Counts {
  $_atkCnt: number;
  $_atkBuy: number;
  $_sheCnt: number;
  $_sheBuy: number;
  $_assistCnt: number;
  $_assistBuy: number;
}

/**
 * Asks whether the player wants to buy another fight. If he still has all his fights, or cannot buy more today,
 * tells him so instead. `kind` is one of `GwardConst.$_COMBAT_TYPE_…`.
 */
export function offerFight(counts: Counts, kind: number, buy: () => void): void {
  const [used, bought] = [
    [counts.$_atkCnt, counts.$_atkBuy],
    [counts.$_sheCnt, counts.$_sheBuy],
    [counts.$_assistCnt, counts.$_assistBuy],
  ][kind];
  const { f_combatLoss, f_sheLoss, f_assistLoss } = GameManager.cvo.f_getGward();
  const price = [f_combatLoss, f_sheLoss, f_assistLoss][kind]?.f_get(bought + 1);
  if (!used) FloatMsg.f_show(word(`guildShouweiIV${REFUSAL + kind}`));
  else if (!price) FloatMsg.f_show(word('guildShouweiIV32'));
  else ask(word(`guildShouweiIV${QUESTION + kind}`, price.f_name, price.num), buy);
}
