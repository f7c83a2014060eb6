import {
  LostTreasureActCVO,
  LostTreasureChargeCVO,
  LostTreasureGradeCVO,
  LostTreasureTaskCVO,
  TimeType,
} from '../../../../src/activity/events/losttreasure/tables';
import { periods } from '../../../content/calendar';
import { type Deed, deeds } from '../../../content/deeds';
import { good, goods, registerGoods } from '../../../content/goods';
import { heroItem, Owner, ownItem } from '../../../content/ids';
import { block } from '../../../tables/write';

/**
 * The clue. It is an item only because the tables give the prices of treasures in items. The bag contains no clues:
 * their number is `role.values.f_treasures`.
 */
const [CLUE] = registerGoods([
  good(ownItem(Owner.ACTIVITIES, 1), '宝藏线索', 0, 5, 'magnifying-glass', 'gold', '完成寻宝任务获得，可以开启宝藏'),
]);

/** Tasks of each day of the event, with their targets. */
const days: readonly (readonly (readonly [deed: Deed, needed: number])[])[] = (
  [
    'login,1 quickFight,1 draw,3 heroLevel,10 arena,3 gather,2',
    'login,1 boss,3 strengthen,5 buy,2 arena,3 quickFight,2',
    'login,1 gather,3 draw,5 heroLevel,20 spend,50 boss,5',
    'login,1 quickFight,2 strengthen,10 arena,5 buy,3 gather,3',
    'login,1 boss,5 draw,5 awaken,3 spend,100 heroLevel,20',
    'login,1 gather,3 arena,5 strengthen,10 buy,3 quickFight,2',
    'login,1 draw,10 boss,5 heroLevel,30 spend,200 arena,5',
  ] as const
).map((day) => day.split(' ').map((task) => [task.split(',')[0] as Deed, Number(task.split(',')[1])] as const));

export interface Task {
  id: number;
  /** Day of the event, 1-based. */
  nth: number;
  deed: Deed;
  needed: number;
}
export const taskList: readonly Task[] = days.flatMap((day, i) =>
  day.map(([deed, needed], k) => ({ id: 100 * (i + 1) + k + 1, nth: i + 1, deed, needed })),
);

export const acts = block(
  LostTreasureActCVO,
  periods('lostTreasure').flatMap(({ n, first, last }) =>
    days.map((_, i) => ({
      $_actId: n,
      $_nth: i + 1,
      $_timeType: TimeType.SERVER_DAYS,
      $_begin: `${first}`,
      $_end: `${last}`,
      $_taskList: taskList
        .filter(({ nth }) => nth === i + 1)
        .map(({ id, needed }) => `${id},${needed}`)
        .join('|'),
    })),
  ),
);
export const tasks = block(
  LostTreasureTaskCVO,
  taskList.map(({ id, deed, needed }) => ({
    id,
    $_desc: `${deeds[deed].text.replace('{0}', `${needed}`)}<br/>{0}`,
    $_viewLink: deeds[deed].link,
  })),
);

/** Recharge rewards, each with the required amount of money. */
const tiers: readonly (readonly [yuan: number, ...kinds: (number | string)[]])[] = [
  [6, 40_000_021, 40_000_031, 'coin'],
  [30, 40_000_021, 40_000_031, 'coin'],
  [98, 40_000_001, 40_000_022, 'gold'],
  [198, 40_000_002, 40_000_081, 'gold'],
  [328, 40_000_001, 40_000_032, 'gold'],
];
export const charges = block(
  LostTreasureChargeCVO,
  periods('lostTreasure').flatMap(({ n }) =>
    tiers.map(([yuan, ...kinds], i) => ({
      $_actId: n,
      $_id: i + 1,
      $_range: `${10 * yuan}`,
      $_gain: goods(10 * yuan, ...kinds),
      $_eff: i > 1 ? 'qiandao_kuang' : '',
    })),
  ),
);

/** Treasures with their cost in clues. The tasks of a week give enough clues for all of them. */
const treasures: readonly (readonly [clues: number, gains: string])[] = [
  [3, goods(100, 40_000_021, 'coin')],
  [6, goods(200, 40_000_001, 40_000_031)],
  [8, goods(300, 40_000_002, 40_000_081)],
  [10, goods(500, 40_000_001, 40_000_022, 'gold')],
  [15, `item,${heroItem(207)},1|${goods(200, 'gold')}`],
];
export const grades = block(
  LostTreasureGradeCVO,
  periods('lostTreasure').flatMap(({ n }) =>
    treasures.map(([clues, $_gain], i) => ({
      $_id: 100 * n + i + 1,
      $_actId: n,
      $_loss: `item,${CLUE.id},${clues}`,
      $_gain,
    })),
  ),
);
/** Returns the number of clues that a treasure costs, given its id. */
export const cluesOf = (treasure: number): number => treasures[(treasure % 100) - 1][0];
