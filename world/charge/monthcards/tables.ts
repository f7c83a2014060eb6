import { YuekaCVO } from '../../../src/charge/monthcards/tables';
import { goods } from '../../content/goods';
import { PayKind } from '../../core/payments';
import { block } from '../../tables/write';
import { costs } from '../purchase/prices';

export const DAYS = 30;
/** Daily reward as a share of the card's price in diamonds. */
const DAILY_SHARE = 0.2;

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
