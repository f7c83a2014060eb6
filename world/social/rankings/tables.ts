import { OpenCVO } from '../../../src/core/config/OpenCVO';
import { RankConst } from '../../../src/social/rankings/RankConst';
import { RankStageAwardCVO, RankTypeCVO } from '../../../src/social/rankings/tables';
import { checkpointAt, opensAt, power } from '../../content/curve';
import { gainsOf, goods, roundToTwoDigits } from '../../content/goods';
import { block } from '../../tables/write';

export const RankType = {
  POWER: RankConst.POWER,
  LEVEL: RankConst.LEVEL,
  CAMPAIGN: RankConst.$_RANK_TYPE_JUQING,
  TOWER: 4,
  HEROES: 5,
} as const;

/** Role level at which the rankings open. */
const unlockLevel = opensAt(OpenCVO.RANKINGS);

/** The rankings. `basis` is the text for a player's value, `from` the role level at which the ranking opens. */
const rows: readonly (readonly [type: number, name: string, basis: string, from: number])[] = [
  [RankType.POWER, '战力榜', '战力：{0}', unlockLevel],
  [RankType.LEVEL, '等级榜', '等级：{0}级', unlockLevel],
  [RankType.CAMPAIGN, '关卡榜', '第{0}关', unlockLevel],
  [RankType.HEROES, '英雄榜', '英雄：{0}位', unlockLevel],
  [RankType.TOWER, '无尽塔榜', '无尽之塔：{0}层', opensAt(OpenCVO.TOWER)],
];
export const types = block(
  RankTypeCVO,
  rows.map(([$_type, $_name, $_basis, $_limitLv]) => ({
    $_type,
    $_name,
    $_basis,
    $_limitLv,
    $_allLimitLv: unlockLevel,
    $_back: `banner0${$_type}`,
    $_source1: `phb_title_${$_type}_png`,
    $_source2: `phb_stage_${$_type}_png`,
    $_source3: `phb_title_${$_type}_png`,
  })),
);
/** Returns the name of a ranking. */
export const nameOf = (type: number): string => rows.find(([id]) => id === type)?.[1] ?? '';

/**
 * Players can claim a reward for each stage of a ranking that they reach. A stage is the value that an average player
 * has at one of these role levels.
 */
const STAGE_LEVELS = [10, 20, 30, 40, 50, 60, 70, 80, 100, 120];
/** Returns how many heroes an average player owns at a role level. */
export const heroesAt = (level: number): number => 4 + Math.floor(level / 5);
/** Functions that return the value of an average player at a role level, by type of the ranking. */
const thresholds: Readonly<Record<number, (level: number) => number>> = {
  [RankType.POWER]: (level) => roundToTwoDigits(power(level)),
  [RankType.LEVEL]: (level) => level,
  [RankType.CAMPAIGN]: checkpointAt,
  [RankType.HEROES]: heroesAt,
  [RankType.TOWER]: (level) => 5 * Math.round(level / 5),
};
/** Returns what the reward of a stage is worth, in diamonds. `stage` is 0-based. */
const worthOf = (stage: number) => 40 + 20 * stage;
const GROWTH_ITEM = 40_000_021;
const awardOf = (stage: number) =>
  gainsOf(goods(worthOf(stage), 'gold', GROWTH_ITEM, 'coin'))
    .flatMap(({ good, count }) => (good ? `item,${good.id},${count}` : []))
    .join('|');

export const stages = block(
  RankStageAwardCVO,
  Object.entries(thresholds).flatMap(([type, valueAt]) =>
    [...new Set(STAGE_LEVELS.map(valueAt))].map(($_rank_cond, i) => ({
      $_type: Number(type),
      $_rank_cond,
      $_award: awardOf(i),
    })),
  ),
);
