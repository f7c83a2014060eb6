import { YuekaCVO } from '../../../src/charge/monthcards/tables';
import { goods } from '../../content/goods';
import { PayKind } from '../../core/payments';
import { block } from '../../tables/write';
import { costs } from '../purchase/prices';

/** Duration of a card in days. */
export const DAYS = 30;
/** Worth of the daily reward as a share of the card's price, 0 to 1. */
const DAILY_SHARE = 0.2;

/**
 * Creates the row of a card. The card becomes active when the player has recharged `money`. `kinds` are the goods of
 * its reward.
 */
const card = (id: number, money: number, $_name: string, $_icon: string, kinds: readonly (number | string)[]) => {
  const price = costs(money);
  const daily = goods(DAILY_SHARE * price.$_gold, ...kinds);
  return {
    id,
    $_ctype: PayKind.MONTH_CARD,
    ...price,
    $_award: daily,
    $_dailyAward: daily,
    $_keepTime: DAYS,
    $_name,
    $_icon,
    $_desc: `chargeIV${40 + id}`,
    $_back: `yueka_back_${id}`,
  };
};
export const monthCardRows = block(YuekaCVO, [
  card(1, 30, '钻石月卡', 'yueka_zuanka01_png', ['gold', 'coin', 'hero_exp']),
  card(2, 98, '至尊月卡', 'yueka_zunka01_png', ['gold', 40_000_021, 'coin']),
]);
