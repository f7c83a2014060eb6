import { ZhoukaCVO } from '../../../src/charge/weekcard/tables';
import { goods } from '../../content/goods';
import { PayKind } from '../../core/payments';
import { block } from '../../tables/write';
import { costs } from '../purchase/prices';

/** Effect around the items. */
const ITEM_EFFECT = 'diamond_orange1';
const DAYS = 7;
/**
 * Worth of a daily reward as a share of the card's price. The items that the player gets immediately are worth the
 * price, and the seven daily rewards together are worth twice the price.
 */
const DAILY_SHARE = 2 / DAYS;

/**
 * Goods of the three cards, by round. Entry 1 is for round 1, which is the second week of a server. Entry 0 is for all
 * later rounds. In the first week of a server, there are no cards.
 */
const rounds: readonly (readonly (readonly (number | string)[])[])[] = [
  [
    ['hero_exp', 'coin', 40_000_021],
    ['gold', 40_000_031, 'coin'],
    [40_000_001, 'gold', 40_000_022],
  ],
  [
    ['gold', 40_000_021, 'coin'],
    [40_000_001, 'gold', 'hero_exp'],
    [40_000_002, 'gold', 40_000_022],
  ],
];
/** Prices and names of the cards, which are the same in all rounds. */
const kinds = [
  { money: 30, name: '勇士周卡' },
  { money: 68, name: '英雄周卡' },
  { money: 128, name: '传奇周卡' },
] as const;
export const nameOf = (kind: number): string => kinds[kind - 1]?.name ?? '';
const highlight = (text: string | number) => `<font color="#ffd75e">${text}</font>`;

export const weekCards = block(
  ZhoukaCVO,
  rounds.flatMap((cards, $_round) =>
    cards.map((contents, i) => {
      const price = costs(kinds[i].money);
      return {
        id: 10 * $_round + i + 1,
        $_round,
        $_ctype: PayKind.WEEKLY_CARD,
        ...price,
        $_gain_jihuo: goods(price.$_gold, ...contents),
        $_gain_jihuo_eff: ITEM_EFFECT,
        $_gain_seven: goods(DAILY_SHARE * price.$_gold, ...contents),
        $_gain_seven_eff: ITEM_EFFECT,
        $_icon: `zhouka_icon_${i + 1}`,
        $_title: `label_zhouka_title_${i + 1}`,
        $_bg: `zhouka_bg_${i + 1}`,
        $_pic0: 'zhouka_worth',
        $_pic1: `zhouka_card_${i + 1}`,
        $_hua0: `激活立得价值${highlight(price.$_gold)}钻石好礼`,
        $_hua1: '越早购买，领取天数越多',
        // After the purchase, the player only sees this text.
        $_hua2: `每日可领价值${highlight(Math.round(DAILY_SHARE * price.$_gold))}钻石好礼<br/>直到本期结束，每期限一张`,
      };
    }),
  ),
);
