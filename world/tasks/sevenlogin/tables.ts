import { fightingPower } from '../../../src/hero/attributes/fight';
import { SevenLoginConst } from '../../../src/tasks/sevenlogin/SevenLoginConst';
import { SevenDayLoginCVO, SevenDayLoginResCVO } from '../../../src/tasks/sevenlogin/tables';
import { findCard, qualities, stats } from '../../content/cast';
import { averageProgress, growthAt } from '../../content/curve';
import { goods } from '../../content/goods';
import { heroItem } from '../../content/ids';
import { scored } from '../../hero/attributes/tables';
import { statValues } from '../../hero/lineup/strength';
import { block } from '../../tables/write';

const { $_IMAGE, $_FIGURE } = SevenLoginConst;
const DAYS = 7;
/** Factor for the additional rewards on the last day of a week. */
const LAST_DAY_FACTOR = 5;

/**
 * For each day: the gift, its count, and additional rewards. These are worth one diamond for each level that an average
 * player has reached, and more on the last day of a week.
 */
export const gifts: readonly (readonly [item: number, count: number, ...more: string[]])[] = [
  [40_000_001, 1, 'coin'],
  [heroItem(105), 1, 'hero_exp', 'coin'],
  [40_000_021, 10, 'coin'],
  [40_000_081, 1, 'gold'],
  [40_000_031, 10, 'gold', 'coin'],
  [40_000_002, 1, 'coin'],
  [heroItem(106), 1, 'gold', 'hero_exp', 'coin'],

  [40_000_001, 2, 'gold'],
  [40_000_041, 20, 'gold', 'coin'],
  [40_000_081, 2, 'coin'],
  [40_000_032, 10, 'gold', 'coin'],
  [40_000_051, 20, 'coin'],
  [40_000_002, 2, 'gold'],
  [heroItem(206), 1, 'gold', 'hero_exp', 'coin'],
];
/** Returns the card of the hero that an item gives, or undefined if the item is no hero. */
export const heroOf = (item: number) => findCard(item - heroItem(0));

/** Returns the power of the hero at the moment when the player receives him. Returns 0 if the item is no hero. */
function powerOf(item: number): number {
  const hero = heroOf(item);
  if (!hero) return 0;
  const first = stats(hero, growthAt(1, 0, qualities[hero.quality].star));
  return fightingPower(Object.fromEntries(statValues(first)), scored);
}

export const days = block(
  SevenDayLoginCVO,
  gifts.map(([item, count, ...more], i) => {
    const day = i + 1;
    const column = i % DAYS;
    const worth = averageProgress(day).level * (day % DAYS ? 1 : LAST_DAY_FACTOR);
    return {
      $_actid: Math.ceil(day / DAYS),
      day,
      $_award: `item,${item},${count}|${goods(worth, ...more)}`,
      $_awardAni: heroOf(item) ? 'qiandao_kuang' : '',
      $_fight: powerOf(item),
      $_fightbg: '240|500',
      $_fightnum: '344|506',
      $_iconPos: `${11 + 100 * column},566`,
      $_icon: `sevendaylogin_gift${day}`,
      $_iconLabel: `label_sevendaylogin_gift${day}`,
      $_gift: `${heroOf(item) ? $_FIGURE : $_IMAGE}|gift${day}`,
      $_longguid: heroOf(item)?.id,
      $_scale: '1.2',
      $_textbg: '189|20',
      $_textbgsize: '342|79',
      $_awardTitle: `label_sevendaylogin_title${day}`,
      $_textloacl: '240|30',
      $_lightlocal: '60|0',
      $_awardsize: '300|360',
      $_awardloacl0: '360|320',
      $_awardloacl1: '210|130',
      $_awardloacl2: '360|480',
    };
  }),
);

export const activities = block(
  SevenDayLoginResCVO,
  [`1|${DAYS}`, `${DAYS + 1}|`].map(($_days, i) => ({
    $_actid: i + 1,
    $_days,
    $_islight: 'light',
    $_xuanzhong: 'sevendaylogin_select',
    $_iconlocal: '-4|-4',
    $_daylocal: '0|8',
    $_pickloacl: '26|48',
  })),
);
