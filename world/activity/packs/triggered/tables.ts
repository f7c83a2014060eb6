import { TriShopConst } from '../../../../src/activity/packs/triggered/TriShopConst';
import { TriShopConstCVO, TriShopCVO } from '../../../../src/activity/packs/triggered/tables';
import { goods } from '../../../content/goods';
import { block } from '../../../tables/write';

/** Events that trigger an offer: a new level, lost battles, and a lack of hero experience or of recruiting tickets. */
export type Trigger = 'level' | 'defeats' | 'training' | 'tickets';
interface Offer {
  trigger: Trigger;
  name: string;
  /** The required level, or the number of battles lost in a row; 1 for the other events. */
  amount: number;
  /** Price in diamonds. The content is worth twice as much. */
  price: number;
  /** Maximum number of purchases each time the offer appears. */
  limit: number;
  /** Duration in hours. */
  hours: number;
  rewards: readonly (number | string)[];
}

const SUPPLIES: Offer[] = [
  {
    trigger: 'defeats',
    name: '逆境补给',
    amount: 2,
    price: 120,
    limit: 2,
    hours: 4,
    rewards: [40_000_021, 40_000_031, 'hero_exp', 'coin'],
  },
  { trigger: 'training', name: '训练补给', amount: 1, price: 100, limit: 3, hours: 4, rewards: ['hero_exp', 'coin'] },
  { trigger: 'tickets', name: '招募补给', amount: 1, price: 500, limit: 2, hours: 4, rewards: [40_000_001] },
];
/**
 * Lowest role level for offers. Most players lose their first battle at about level 10. An offer that opens then would
 * cover the hand that points to the heroes, and the tap that closes the offer removes this hand.
 */
export const MIN_LEVEL = 20;
// The offer for level 10 is not made any more. It stays here, because saved roles contain the ids of the other offers.
const LEVELS = Array.from({ length: 15 }, (_, i) => 10 * (i + 1));
export const offers: readonly Offer[] = [
  ...SUPPLIES,
  ...LEVELS.map(
    (level): Offer => ({
      trigger: 'level',
      name: `${level}级贺礼`,
      amount: level,
      price: 5 * level,
      limit: 1,
      hours: 24,
      rewards: level < 60 ? [40_000_021, 'hero_exp', 'coin'] : [40_000_022, 40_000_001, 'hero_exp', 'coin'],
    }),
  ),
];

/** The content of an offer is worth this many times its price. */
const VALUE_FACTOR = 2;
export const rows = block(
  TriShopCVO,
  offers.map(({ name, amount, price, limit, hours, rewards }, i) => ({
    $_id: i + 1,
    $_loss: `gold,${price}`,
    $_activeAmount: amount,
    $_buyTimes: limit,
    $_duration: hours,
    $_gain: goods(VALUE_FACTOR * price, ...rewards),
    $_giftName: name,
    $_discountBack: 'trishop_tag',
    $_discount: 'trishop_half',
  })),
);
export const constants = block(TriShopConstCVO, [
  { id: TriShopConst.$_BACK, $_value: 'trishop_back' },
  { id: TriShopConst.$_RED_TIME, $_value: '1800' },
]);
