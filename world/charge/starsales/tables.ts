import { QianggouExtraCVO } from '../../../src/charge/starsales/tables';
import { pack } from '../../content/goods';
import { PayKind } from '../../core/payments';
import { block } from '../../tables/write';
import { costs } from '../purchase/prices';

/** The sales in the order in which they open. After the last one, the first one opens again. */
const sales = [
  { money: 6, name: '升星礼包', kinds: [40_000_021, 'hero_exp'] },
  { money: 30, name: '进阶礼包', kinds: ['gold', 40_000_001, 40_000_021] },
  { money: 68, name: '突破礼包', kinds: ['gold', 40_000_022, 'hero_exp'] },
  { money: 128, name: '星耀礼包', kinds: ['gold', 40_000_002, 40_000_022, 'hero_exp'] },
] as const;

export const starSales = block(
  QianggouExtraCVO,
  sales.map(({ money, name, kinds }, i) => ({
    id: i + 1,
    $_ctype: PayKind.STAR_SALE,
    ...costs(money),
    $_amount: 2,
    $_gain: pack(money, ...kinds),
    $_gainEff: 'diamond_orange1',
    // The client only checks that this column is not empty. The server ignores it.
    $_cond: `hero_star,${i + 1}`,
    $_keepTime: 4,
    $_redTimeMin: 30,
    $_newTimeMin: 60,
    $_discountRes: 'limitedbuy_times',
    $_tips: '恭喜英雄升星！专属礼包限时开启，三倍价值',
    $_iconRes: `limitedbuy_icon_${i + 1}`,
    $_titleRes: name,
    $_titleWidth: 120,
    $_textimg1: `limitedbuy_title_${i + 1}`,
  })),
);
/** Returns the name of a sale. `n` is 1-based. */
export const nameOf = (n: number): string => sales[n - 1]?.name ?? '';
