import { ViewId } from '../../../src/core/ViewId';
import type { Thing } from '../../art/things';
import { REWARD_MATERIALS } from '../../pve/adventure/goods';
import { STAMP_HEART, STAMP_STONE } from '../../pve/campstamps/goods';

/** Entrance to a game mode or another feature. */
interface Entrance {
  /** Id in `src/home/entrances/modes.ts`. */
  id: number;
  /** Number of the screen that lists the entrance: `f_type` in `src/home/entrances/screens.ts`. */
  list: number;
  /** Id of the screen that the entrance opens. */
  view: number;
  /** Id of the unlock rule; 0 if the mode is always open. */
  rule: number;
  name: string;
  /** The landscape in the picture. */
  landscape: string;
  /** The figure or symbol in the picture. Null if the client shows today's boss there. */
  face: string | Thing | null;
  text: string;
  gains?: string;
}
const entrance = (
  id: number,
  list: number,
  view: number,
  rule: number,
  name: string,
  landscape: string,
  face: Entrance['face'],
  text: string,
  gains?: string,
): Entrance => ({ id, list, view, rule, name, landscape, face, text, gains });

/** Returns the rewards of a mode. The real amounts depend on the player's progress, so all amounts are 1 here. */
const rewardKinds = (...kinds: readonly (number | string)[]) =>
  kinds.map((kind) => (typeof kind === 'number' ? `item,${kind},1` : `${kind},1`)).join('|');

export const entrances: readonly Entrance[] = [
  entrance(
    1,
    1,
    ViewId.MAO_XIAN_ENTER1,
    9,
    '冒险',
    'forest',
    'elf-waque',
    '踏上未知的旅途',
    rewardKinds(...REWARD_MATERIALS.slice(1, 4)),
  ),
  entrance(
    2,
    1,
    ViewId.N_SHILIAN_MAIN,
    102,
    '无尽试炼',
    'lava',
    'ninja-kuangsui',
    '一波接一波，能坚持多久？',
    rewardKinds('gold', 40_000_001, 'coin'),
  ),
  entrance(
    3,
    1,
    ViewId.WAR_COLLEGE,
    89,
    '战争学院',
    'city',
    'mage-zhuli',
    '挑战学院的导师',
    rewardKinds(40_000_021, 40_000_031, 'hero_exp'),
  ),
  entrance(
    4,
    1,
    ViewId.CAMP_DUN_SELECT,
    101,
    '阵营副本',
    'snow',
    'guard-maidun',
    '同阵营的英雄并肩作战',
    rewardKinds(STAMP_STONE, STAMP_HEART),
  ),
  entrance(10, 1, ViewId.SXMJ_MAIN, 126, '深渊梦境', 'dusk', null, '今天的首领在梦中等你'),
  entrance(5, 2, ViewId.GUILD_BATTLE_MAIN, 84, '公会战', 'guild', 'superhero-lufeng', '与伙伴们攻下敌人的营地'),
  entrance(6, 2, ViewId.G_POINT, 104, '据点争夺', 'desert', ['castle', 'silver'], '占领据点，为公会赢得荣耀'),
  entrance(9, 2, ViewId.GWARD, 5, '公会守卫', 'forest', 'guard-yanshan', '守护公会的大门'),
  entrance(16, 2, ViewId.G_MING_MAP, 133, '跨服矿区', 'lava', ['gold-mine', 'gold'], '开采珍贵的矿石'),
  entrance(17, 2, ViewId.G_TRADE, 134, '公会护送', 'desert', ['wooden-crate', 'brown'], '筹备中，可以先看看路线'),
  entrance(7, 3, ViewId.CAMP_STAMP, 103, '阵营印记', 'snow', ['rune-stone', 'teal'], '收集印记，强化阵营'),
  entrance(8, 3, ViewId.STAR_PLATE, 108, '星盘', 'dusk', ['star-formation', 'blue'], '点亮星辰，获得阵营之力'),
  entrance(11, 4, ViewId.GUILD_SKILL, 0, '公会技能', 'guild', 'mage-hedi', '用贡献学习技能'),
  entrance(12, 4, ViewId.G_SCIENCE, 125, '公会科技', 'city', ['gears', 'silver'], '与伙伴们一起研究科技'),
  entrance(13, 5, ViewId.VIVO2, 6, '世界首领', 'desert', 'boss-octopus', '与全服玩家一起讨伐首领'),
  entrance(14, 5, ViewId.VIVO2, 7, 'VIP首领', 'lava', 'boss-tiger', '更强的首领，更多的奖励'),
  entrance(15, 5, ViewId.FYYW_MAP, 124, '封印妖王', 'dusk', 'boss-moai', '探索封印之地'),
];
