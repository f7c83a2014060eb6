import { BraveChareCVO, BraveOtherCVO, BraveRewardCVO, BraveTaskCVO } from '../../../src/tasks/pass/tables';
import { type Deed, deeds } from '../../content/deeds';
import { good, goods, registerGoods } from '../../content/goods';
import { heroItem, Owner, ownItem } from '../../content/ids';
import { block } from '../../tables/write';
import { textOf } from '../daily/tables';

const [EXP] = registerGoods([
  good(ownItem(Owner.TASKS, 9), '勇者经验', 0, 5, 'laurels-trophy', 'gold', '完成勇者任务获得，提升勇者之证的等级'),
]);

// Tasks. The daily and weekly ones are enough to reach the highest level some days before the end of the month.

export const TaskType = { DAY: 1, WEEK: 2, MONTH: 3 } as const;
const taskSpecs: readonly (readonly [
  type: number,
  exp: number,
  ...kinds: (readonly [deed: Deed, target: number])[],
])[] = [
  [TaskType.DAY, 20, ['login', 1], ['quickFight', 1], ['arena', 3], ['heroLevel', 5], ['draw', 1], ['spend', 50]],
  [TaskType.WEEK, 60, ['login', 5], ['gather', 15], ['arena', 15], ['buy', 5], ['draw', 15]],
  [TaskType.MONTH, 200, ['login', 20], ['quickFight', 40], ['arena', 60], ['heroLevel', 300], ['spend', 2000]],
];
export const tasks = block(
  BraveTaskCVO,
  taskSpecs.flatMap(([$_taskType, $_rewardExp, ...kinds]) =>
    kinds.map(([deed, target], i) => ({
      id: 100 * $_taskType + i + 1,
      $_taskType,
      $_descId: textOf(deed),
      f_taskParam2: `${target}`,
      $_isOpen: 1,
      $_rewardExp,
      $_openLv: 1,
      $_linkId: deeds[deed].link,
    })),
  ),
);

// Levels

export const LAST_LEVEL = 40;
const EXP_PER_LEVEL = 100;
const SHINE_EFFECT = 'diamond_brave';
// Contents of the free and of the paid rewards. They repeat after five levels.
const free = ['hero_exp', 40_000_021, 'gold', 40_000_031, 'coin'] as const;
const paid = [
  [40_000_021, 'hero_exp'],
  [40_000_031, 'coin'],
  [40_000_022, 'gold'],
  [40_000_032, 'coin'],
  [40_000_021, 'gold'],
] as const;
/** Paid rewards of every tenth level. The last one is a hero. */
const tenthLevelRewards: Readonly<Record<number, string>> = {
  10: 'item,40000002,3|gold,100',
  20: 'item,40000001,5|gold,100',
  30: 'item,40000002,3|gold,100',
  [LAST_LEVEL]: `item,${heroItem(208)},1|gold,200`,
};

export const levels = block(
  BraveRewardCVO,
  [1, 20, 40, 60, 80].flatMap(($_personLv) =>
    Array.from({ length: LAST_LEVEL }, (_, i) => {
      const lv = i + 1;
      const row = { $_personLv, lv, $_needExp: EXP_PER_LEVEL * lv };
      const worth = 40 + $_personLv;
      return tenthLevelRewards[lv]
        ? {
            ...row,
            $_reward: goods(2 * worth, 40_000_001),
            $_rewardEff: SHINE_EFFECT,
            $_vipReward: tenthLevelRewards[lv],
            $_vipRewardEff: `${SHINE_EFFECT}|`,
          }
        : { ...row, $_reward: goods(worth, free[i % free.length]), $_vipReward: goods(70, ...paid[i % paid.length]) };
    }),
  ),
);
export const settings = block(BraveOtherCVO, [
  { id: 1, str: 'gold,100' },
  { id: 2, str: `item,${EXP.id},1` },
  { id: 3, str: `${LAST_LEVEL}` },
]);

/** Price of the paid track in real money. The paid rewards are worth three times as much. */
const PRICE = 198;
export const offer = block(BraveChareCVO, [
  {
    id: 1,
    $_chargeType: 11,
    $_priceRMB: PRICE,
    $_priceGold: 10 * PRICE,
    $_haiwaiId: 1,
    $_haiwaiMoney: '29.99',
    $_reward: 'item,40000001,5|gold,500',
    $_rewardEff: `${SHINE_EFFECT}|`,
  },
]);
