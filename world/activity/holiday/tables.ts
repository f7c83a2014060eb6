import { HolidayConstant } from '../../../src/activity/holiday/NewYearActConst';
import {
  NewYearActCVO,
  NewYearBossCVO,
  NewYearConstCVO,
  NewYearQiandaoCVO,
} from '../../../src/activity/holiday/tables';
import { GameConst } from '../../../src/core/config/GameConst';
import { periods } from '../../content/calendar';
import { goods } from '../../content/goods';
import { heroItem, moneyItem, Scene } from '../../content/ids';
import { FIGHT_SECONDS } from '../../pve/worldboss/bosses';
import { block } from '../../tables/write';

/** Currency of the holiday shop. */
export const BALLOON = moneyItem(241);

export const days = block(NewYearQiandaoCVO, [
  { id: 1, $_date: '第一天', $_desc: '辞旧迎新', $_gain: `item,40000001,3|item,${BALLOON},50` },
  { id: 2, $_date: '第二天', $_desc: '走亲访友', $_gain: `${goods(200, 'gold')}|item,${BALLOON},50` },
  { id: 3, $_date: '第三天', $_desc: '开门见喜', $_gain: `item,${heroItem(207)},1|item,${BALLOON},100` },
]);

/** The bosses, in order of appearance. */
export const bossRows = block(
  NewYearBossCVO,
  [601, 610, 604].map((card, i) => ({ id: i + 1, $_bossId: card, $_icon: card })),
);

/**
 * Rewards by rank in the damage ranking. Each entry is for all ranks up to `lastPlace` that no earlier entry covers.
 */
const prizes: readonly (readonly [lastPlace: number, gains: string])[] = [
  [1, `item,40000001,1|${goods(60, 'gold')}|item,${BALLOON},40`],
  [3, `${goods(80, 'gold')}|item,${BALLOON},30`],
  [10, `${goods(60, 'gold')}|item,${BALLOON},20`],
  [30, `${goods(40, 'gold')}|item,${BALLOON},15`],
  [Number.POSITIVE_INFINITY, `${goods(20, 'gold')}|item,${BALLOON},10`],
];
export const prizeAt = (place: number): string => prizes.find(([lastPlace]) => place <= lastPlace)?.[1] ?? '';

export const constants = block(NewYearConstCVO, [
  { id: HolidayConstant.FIGHT, $_value: `${1000 * FIGHT_SECONDS}` },
  { id: HolidayConstant.SCENE, $_value: `${Scene.BATTLE + 1}` },
  { id: HolidayConstant.TIME, $_value: '新春期间每天登录，都有好礼相送，当天有效' },
  {
    id: HolidayConstant.TIPS,
    $_value: '年兽来袭，全服勇士一起出战！每次挑战都能获得节日气球，<br/>击退年兽后按伤害排名发放奖励。',
  },
  { id: HolidayConstant.GAINS, $_value: `item,40000001,1|gold,60|item,${BALLOON},40` },
  { id: HolidayConstant.SCORE, $_value: `${BALLOON}` },
]);

export const holidays = block(
  NewYearActCVO,
  periods('holiday').map(({ n, first, last }) => ({
    $_actid: n,
    $_timeType: GameConst.$_SERVER_TIME,
    $_begin: `${first}`,
    $_end: `${last}`,
    $_midpic: 'newyear_title',
    $_eff0: 'newyear_popper',
    $_eff1: 'newyear_drum',
    $_eff2: 'newyear_rocket',
  })),
);
