import { OpenCVO } from '../../../src/core/config/OpenCVO';
import {
  MaoxianzheCVO,
  WeijieCVO,
  YongzheConstCVO,
  YongzheExchangeCVO,
  YongzheGuildTaskCVO,
  YongzheGuildTaskTypeCVO,
} from '../../../src/hero/adventurer/tables';
import { YongzheConst } from '../../../src/hero/adventurer/YongzheConst';
import { attributes } from '../../content/curve';
import { type Deed, deeds } from '../../content/deeds';
import { amounts, good, registerGoods } from '../../content/goods';
import { Owner, ownItem, ownRule } from '../../content/ids';
import { block, type TableRows } from '../../tables/write';

/** Unlock rule of the commissions. */
export const COMMISSIONS_RULE = ownRule(Owner.HEROES, 1);

export const BADGE = ownItem(Owner.HEROES, 601);
export const MEDAL = ownItem(Owner.HEROES, 602);
const VALUE = { [BADGE]: 5, [MEDAL]: 50 };
registerGoods([
  good(BADGE, '冒险徽记', VALUE[BADGE], 4, 'compass', 'teal', '完成公会委托获得，用于提升冒险者位阶'),
  good(MEDAL, '冒险勋章', VALUE[MEDAL], 5, 'star-medal', 'gold', '用冒险徽记兑换，用于提升高级位阶'),
]);

// Ranks. Each title has five ranks, with one to five stars. The last title also has all remaining ranks.

const TITLES = ['见习', '青铜', '白银', '黄金', '铂金', '秘银', '传奇'];
const RANKS_PER_TITLE = 5;
export const LAST_RANK = 45;
/** Returns the fighting power that a rank gives to every battle position. */
export const rankPower = (rank: number): number => 12 + 4 * Math.max(0, rank - 20);
/** From this rank on, ranks also cost medals. */
const FIRST_RANK_WITH_MEDALS = 20;
/** Returns the cost of a rank. Each rank costs 14% more than the previous one, measured in diamonds. */
const costOf = (rank: number) => {
  const cost = 2 * 1.14 ** rank;
  const badges = (share: number) => `item,${BADGE},${Math.max(1, Math.round((cost * share) / VALUE[BADGE]))}`;
  if (rank < FIRST_RANK_WITH_MEDALS) return badges(0.7);
  return `${badges(0.5)}|item,${MEDAL},${Math.max(1, Math.round((cost * 0.5) / VALUE[MEDAL]))}`;
};
export const ranks = block(
  MaoxianzheCVO,
  Array.from({ length: LAST_RANK }, (_, i) => {
    const title = Math.min(TITLES.length - 1, Math.floor(i / RANKS_PER_TITLE));
    return {
      lv: i + 1,
      $_name: `${TITLES[title]}冒险者`,
      $_quality: title + 1,
      $_star: i + 1 - RANKS_PER_TITLE * title,
      $_addAttr: i ? attributes(rankPower(i + 1)) : '',
      $_loss: i ? costOf(i + 1) : '',
    };
  }),
);

// Grades, which strengthen the heroes in addition to the ranks

const GRADES = ['学徒', '向导', '领队'];
const LEVELS_PER_GRADE = 5;
export const grades = block(
  WeijieCVO,
  GRADES.flatMap((name, g) =>
    Array.from({ length: LEVELS_PER_GRADE }, (_, i) => ({
      $_grade: g + 1,
      lv: i + 1,
      $_name: `${name}${i + 1}阶`,
      $_addAttr: attributes(4),
      $_extraAttr: i + 1 === LEVELS_PER_GRADE ? attributes(10) : '',
      $_loss: `item,${BADGE},${5 * (g + 1) * (i + 1)}`,
    })),
  ),
);

const constants = block(YongzheConstCVO, [
  { id: YongzheConst.$_OPEN_DATA_ID_WEIJIE, $_value: `${OpenCVO.$_MAOXIAN_WEIJIE}` },
  { id: YongzheConst.$_OPEN_DATA_ID_MAOXIANZHE, $_value: `${OpenCVO.$_MAOXIAN_WEIJIE}` },
  { id: YongzheConst.$_OPEN_DATA_ID_TASK, $_value: `${COMMISSIONS_RULE}` },
]);

export const trades = block(YongzheExchangeCVO, [
  { id: 1, $_loss: `item,${BADGE},10`, $_gain: `item,${MEDAL},1` },
  { id: 2, $_loss: `item,${BADGE},20`, $_gain: 'item,40000001,1' },
  { id: 3, $_loss: `item,${BADGE},4`, $_gain: 'item,40000022,1' },
  { id: 4, $_loss: `item,${BADGE},1`, $_gain: 'item,40000021,1' },
  { id: 5, $_loss: `item,${MEDAL},1`, $_gain: 'item,40000061,5' },
]);

// Commissions

/**
 * The value that a commission counts: a deed, or a value that is computed from the role. `quality` is the highest
 * quality of a worn piece, `team` is 1 if five heroes fight, and `place` is the place in the ranking by power.
 */
type Counted = Deed | 'quality' | 'team' | 'place';
type Commission = readonly [counts: Counted, text: string, link: number, targets: readonly number[], badges: number];
const [WEEKLY, MODES, GROWTH] = [0, 1, 2];
/** Returns the first `count` multiples of `step`. */
const multiples = (count: number, step: number) => Array.from({ length: count }, (_, i) => step * (i + 1));
const commissions: readonly (readonly [tab: number, ...Commission])[] = [
  [WEEKLY, 'quickFight', '本周快速战斗X次', 3700, [3, 7, 14], 3],
  [WEEKLY, 'gather', '本周领取挂机收益X次', deeds.gather.link, [5, 12, 20], 3],
  [WEEKLY, 'draw', '本周招募英雄X次', 300, [5, 15, 30], 4],
  [WEEKLY, 'buy', '本周在商店购买X次', 901, [3, 8, 15], 3],
  [MODES, 'checkpoint', '通关主线X关', 3700, multiples(15, 20), 4],
  [MODES, 'place', '战力排名进入本服前X名', 400, [100, 50, 20, 10, 3], 6],
  // Keep this commission in seventh place. The client shows the progress of the seventh commission as 0/1 or 1/1.
  [MODES, 'team', '上阵Y名英雄', 400, [1], 6],
  [MODES, 'boss', '击败主线首领X次', 3700, multiples(12, 25), 3],
  [GROWTH, 'quality', '穿戴一件X装备', 400, [3, 4, 5, 6, 7], 5],
  [GROWTH, 'heroStar', '英雄升星X次', 402, multiples(10, 5), 5],
  [GROWTH, 'strengthen', '强化装备X次', 400, multiples(10, 30), 3],
  [GROWTH, 'level', '玩家等级达到X级', 3700, multiples(9, 10), 4],
];
export const kinds = commissions.map(([tab, counts, text, link, targets, badges], i) => ({
  id: i + 1,
  tab,
  counts,
  text,
  link,
  targets,
  badges,
  isWeekly: tab === WEEKLY,
  // A better place in the ranking has a lower number.
  isRising: counts !== 'place',
}));
export type Kind = (typeof kinds)[number];

const types = block(
  YongzheGuildTaskTypeCVO,
  kinds.map(({ id, text, link, tab, isRising }) => ({
    id,
    $_desc: text,
    $_viewId: link,
    $_showType: tab,
    $_sortIndex: id,
    $_isBigger: isRising ? 1 : 0,
  })),
);
export const tiers = block(
  YongzheGuildTaskCVO,
  kinds.flatMap(({ id, counts, targets, badges, isWeekly }) =>
    targets.map((target, i) => ({
      $_taskType: id,
      $_index: i + 1,
      $_refresh: isWeekly ? 1 : 0,
      $_value: target,
      $_value2: counts === 'team' ? '5' : '',
      $_color: counts === 'quality' ? 1 : 0,
      $_gain: `item,${BADGE},${badges + i}|${amounts({ coin: 5000 * (i + 1) })}`,
    })),
  ),
);

export const adventurerTables: TableRows = {
  f_getMaoxianzhe: [ranks],
  f_getWeijie: [grades],
  f_getYongzheConst: [constants],
  f_getYongzheExchange: [trades],
  f_getYongzheGTType: [types],
  f_getYongzheGuildTask: [tiers],
};
