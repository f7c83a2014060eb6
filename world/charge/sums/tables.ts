import { AccRechargeCVO } from '../../../src/charge/sums/tables';
import { GameConst } from '../../../src/core/config/GameConst';
import { goods } from '../../content/goods';
import { block } from '../../tables/write';

/** Gifts: required recharge in diamonds, and factor. The gift is worth the recharge multiplied by this factor. */
const gifts = [
  [60, 2],
  [300, 1.5],
  [980, 1.2],
  [1980, 1],
  [3280, 1],
  [6480, 1],
  [12_800, 1],
] as const;

interface Activity {
  /** Type of the schedule. */
  type: number;
  /**
   * For server days: first and last day. For dates: first day and the day after the last one. For rounds (`$_LOOP`):
   * server day on which round 1 begins, length in days, and number of the round. See `$_time` of `AccRechargeCVO`.
   */
  time: string;
  /** Name of the picture above the gifts. */
  back: string;
  /** Goods that the gifts contain. */
  kinds: readonly (number | string)[];
}
const { $_SERVER_TIME, $_NORMAL_TIME, $_LOOP } = GameConst;
const YEARS = Array.from({ length: 10 }, (_, i) => 2025 + i);
/** Activities in the first week of a server, in rounds after that, and around every New Year. */
const activities: readonly Activity[] = [
  { type: $_SERVER_TIME, time: '1,7', back: 'lchl_back_1', kinds: [40_000_001, 40_000_021, 'coin'] },
  { type: $_LOOP, time: '8,7,1', back: 'lchl_back_2', kinds: [40_000_002, 40_000_031, 'hero_exp'] },
  { type: $_LOOP, time: '8,7,2', back: 'lchl_back_3', kinds: [40_000_001, 40_000_032, 'coin'] },
  { type: $_LOOP, time: '8,7,3', back: 'lchl_back_4', kinds: [40_000_002, 40_000_022, 'hero_exp'] },
  ...YEARS.map((year) => ({
    type: $_NORMAL_TIME,
    time: `${year}-12-31,${year + 1}-1-4`,
    back: 'lchl_back_5',
    kinds: [40_000_002, 40_000_081, 'coin'],
  })),
];

export const sumGifts = block(
  AccRechargeCVO,
  activities.flatMap(({ type, time, back, kinds }, i) =>
    gifts.map(([$_gold, times], gift) => ({
      id: i + 1,
      $_giftId: gift + 1,
      $_timeType: type,
      $_gold,
      $_time: time,
      $_backRes: back,
      $_gain: goods(times * $_gold, ...kinds),
      $_gain_eff: gift > 2 ? 'diamond_orange1' : '',
    })),
  ),
);
