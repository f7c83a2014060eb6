import { QiandaoAccCVO, QiandaoCVO, QiandaoLabel } from '../../../../src/activity/events/signin/tables';
import { LabelCVO } from '../../../../src/core/config/LabelCVO';
import { goods } from '../../../content/goods';
import { heroItem, RECRUITING_TICKET } from '../../../content/ids';
import { block } from '../../../tables/write';

/** Number of days in a loop. */
export const DAYS = 30;
/** Number of loops with their own rewards. After the last one, the first one begins again. */
export const LOOPS = 2;
/** See `QiandaoLabel.ID_FACTOR`. */
export const ID_FACTOR = 100;
const loops = Array.from({ length: LOOPS }, (_, i) => i + 1);

/** Rewards of the first six days of a week, by loop. */
const kinds: readonly (readonly (number | string)[])[] = [
  ['gold', 'coin', 40_000_021, 'hero_exp', 40_000_031, 'coin'],
  ['gold', 'hero_exp', 40_000_051, 'coin', 40_000_041, 'qingbao'],
];
/** Returns the reward of a day, given its worth in diamonds. On each seventh day, it consists of recruiting tickets. */
const gain = (loop: number, day: number, worth: number) =>
  day % 7 ? goods(worth, kinds[loop - 1][(day % 7) - 1]) : `item,${RECRUITING_TICKET},${Math.max(1, worth / 100)}`;

export const days = block(
  QiandaoCVO,
  loops.flatMap((loop) =>
    Array.from({ length: DAYS }, (_, i) => ({
      id: loop * ID_FACTOR + i + 1,
      $_gains1: gain(loop, i + 1, 40),
      $_gains2: gain(loop, i + 1, 200),
    })),
  ),
);

/**
 * Rewards for signing in on a number of days. Each row has this number and the rewards of the normal and the noble
 * track, which `QiandaoConst` explains. The last rewards are heroes.
 */
export const countRewards = block(
  QiandaoAccCVO,
  loops.flatMap((loop) =>
    (
      [
        [3, goods(60, 'gold'), goods(200, 'gold')],
        [7, `item,${RECRUITING_TICKET},1`, `item,${RECRUITING_TICKET},3`],
        [12, goods(150, 40_000_021), goods(500, 40_000_021)],
        [18, `item,${RECRUITING_TICKET},2`, `item,${RECRUITING_TICKET},5`],
        [25, `item,${heroItem(loop === 1 ? 107 : 206)},1`, `item,${heroItem(loop === 1 ? 306 : 207)},1`],
      ] as const
    ).map(([day, f_gains1, f_gains2], i) => ({ id: loop * ID_FACTOR + i + 1, day, f_gains1, f_gains2 })),
  ),
);

export const constants = block(LabelCVO, [
  { id: QiandaoLabel.DAYS, $_valueStr: `${DAYS}` },
  { id: QiandaoLabel.MISSED, $_valueStr: '60' },
  { id: QiandaoLabel.NOBLE, $_valueStr: '60' },
  { id: QiandaoLabel.NOBLE_MISSED, $_valueStr: '300' },
  { id: QiandaoLabel.ID_FACTOR, $_valueStr: `${ID_FACTOR}` },
]);
export const constantOf = (label: number): number => Number(constants.get(label).$_valueStr);
