import {
  LianchongDayCVO,
  LianchonghlCVO,
  LianchongProgressCVO,
} from '../../../../src/activity/packs/consecutive/tables';
import { costs } from '../../../charge/purchase/prices';
import { periods } from '../../../content/calendar';
import { goods } from '../../../content/goods';
import { heroItem } from '../../../content/ids';
import { PayKind } from '../../../core/payments';
import { block } from '../../../tables/write';

/** Price of each pack in money. */
const PRICE = 12;
export const DAYS = 7;
const SHINE = 'diamond_orange1';
/** Content of each day's pack. The first item is highlighted. */
const contents: readonly (readonly (number | string)[])[] = [
  [40_000_001, 'gold', 'coin'],
  [40_000_021, 'gold', 'coin'],
  [40_000_031, 'gold', 'hero_exp'],
  [40_000_022, 'gold', 'coin'],
  [40_000_081, 'gold', 'hero_exp'],
  [40_000_041, 40_000_042, 'gold'],
  [40_000_001, 40_000_022, 'gold'],
];

/** Returns the id of the pack for a day (1-based) in the nth period of the event. */
export const dailyPackOf = (n: number, day: number): number => 10 * n + day;
export const dailyPacks = block(
  LianchonghlCVO,
  periods('dailyPacks').flatMap(({ n }) =>
    contents.map((items, i) => ({
      id: dailyPackOf(n, i + 1),
      $_ctype: PayKind.DAILY_PACKS,
      ...costs(PRICE),
      $_group: n,
      $_gain: goods(20 * PRICE, ...items),
      $_gain_eff: SHINE,
      bg: 'ground',
      $_daystr: `label_lianchong_day_${i + 1}`,
    })),
  ),
);

/** Card of the hero that a player gets for buying all packs. */
export const HERO = 106;
export const progressRewards = block(LianchongProgressCVO, [
  { id: 1, $_progress: 3, pic: 'prize_1', $_reward: 'item,40000002,2' },
  { id: 2, $_progress: DAYS, pic: 'prize_2', $_reward: `item,${heroItem(HERO)},1` },
]);
export const dayPictures = block(
  LianchongDayCVO,
  contents.map((_, i) => ({ $_text1string: `lianchong_dark_${i + 1}`, $_text2string: `lianchong_lit_${i + 1}` })),
);
