import { DailyGiftCVO } from '../../../src/charge/dailygifts/tables';
import { goods } from '../../content/goods';
import { PayKind } from '../../core/payments';
import { block } from '../../tables/write';
import { costs } from '../purchase/prices';

interface Pack {
  /** Price in money. */
  money: number;
  /** Id of the month card that must be active. */
  card?: number;
  /** How often the pack can be bought per day. */
  count: number;
  /** The items are worth this many times the price. */
  times: number;
  /** Goods that the pack contains. */
  kinds: readonly (number | string)[];
}
const packs: readonly Pack[] = [
  { money: 1, count: 3, times: 5, kinds: ['gold', 'coin'] },
  { money: 6, count: 2, times: 4, kinds: ['gold', 40_000_021, 'hero_exp'] },
  { money: 12, card: 1, count: 2, times: 5, kinds: ['gold', 40_000_031, 'coin'] },
  { money: 30, count: 1, times: 3, kinds: ['gold', 40_000_001, 'hero_exp'] },
  { money: 30, card: 2, count: 1, times: 5, kinds: ['gold', 40_000_001, 40_000_022] },
  { money: 68, count: 1, times: 3, kinds: ['gold', 40_000_002, 40_000_022, 'coin'] },
];
/**
 * The free packs: first and last day on which a pack is available (1 is the opening day of the server), and its worth
 * in diamonds.
 */
const FREE_PACKS = [
  ['1,7', 30],
  ['8,', 50],
] as const;
const pictures = { $_backRes: 'mrlb_back', $_limitRes: 'mrlb_limit', $_getLabelRes: 'mrlb_get' };

export const dailyPacks = block(DailyGiftCVO, [
  ...FREE_PACKS.map(([$_openDay, worth], i) => ({
    id: i + 1,
    $_ctype: PayKind.DAILY_GIFT,
    ...costs(0),
    $_limit: 0,
    $_gain: goods(worth, 'gold', 'coin'),
    $_openDay,
    $_amount: 1,
    ...pictures,
    $_discountRes: '',
    $_worthRes: '',
    $_giftRes: '',
  })),
  ...packs.map(({ money, card = 0, count, times, kinds }, i) => {
    const price = costs(money);
    return {
      id: 11 + i,
      $_ctype: PayKind.DAILY_GIFT,
      ...price,
      $_limit: card,
      $_openDay: '1,',
      $_amount: count,
      $_gain: goods(times * price.$_gold, ...kinds),
      ...pictures,
      $_giftRes: `mrlb_gift_${i + 1}`,
      $_discountRes: `mrlb_times_${times}`,
      $_worthRes: card ? `mrlb_card_${card}` : '',
    };
  }),
]);
/** True if the pack is available on this server day. */
export function isAvailable({ $_openDay }: (typeof dailyPacks.rows)[number], day: number): boolean {
  const [first, last] = $_openDay.split(',').map(Number);
  return day >= first && (!last || day <= last);
}
