import { HubRule } from '../../../src/activity/framework/ActivityConst';
import { DailyActivityId as Icon } from '../../../src/home/icons/IconConst';
import type { Thing } from '../../art/things';

/** A function that the game announces before it opens, and shows to the player when it opens. */
interface AnnouncedFunction {
  /** Id of the unlock rule. */
  id: number;
  thing: Thing;
  /** Purpose of the function. Follows "达到5级，", so keep it to eight characters. */
  use: string;
  desc: string;
  /** Where the icon flies when the function opens, in the format that `OpenIconPos` reads. */
  place: string;
}
const building = (id: number) => `2,${id}`;
/** A button at the bottom of the screen, 1-based from the left. */
const button = (index: number) => `3,${index}`;
/** The task button. */
const TASKS = '4,0';
/** Where the icon of an activity flies when the activity begins, by unlock rule. */
const activityPositions: Partial<Record<number, string>> = {
  [HubRule.THEME]: `1,${Icon.$_TITLE_ACTIVITY}`,
  [HubRule.THEME_2]: `1,${Icon.$_TITLE_ACTIVITY2}`,
  [HubRule.RACE_THEME]: `1,${Icon.$_TITLE_RANK_ACTIVITY}`,
  [HubRule.CROSS_RACE]: `1,${Icon.$_QUANMING_CROSS}`,
};
const [HEROES, FIGHT, GUILD, ADVENTURE] = [2, 4, 6, 7].map(button);

const announcedFunction = (
  id: number,
  sign: string,
  hue: Thing[1],
  place: string,
  use: string,
  desc: string,
): AnnouncedFunction => ({
  id,
  thing: [sign, hue],
  use,
  desc,
  place,
});

export const functions: readonly AnnouncedFunction[] = [
  announcedFunction(21, 'card-pickup', 'purple', building(2), '招募新的伙伴', '消耗招募券，招募更强的英雄'),
  announcedFunction(27, 'anvil', 'silver', building(1), '让装备更锋利', '消耗金币强化装备，全面提升英雄属性'),
  announcedFunction(45, 'fast-arrow', 'orange', FIGHT, '立即获得收益', '每天免费，立刻获得两小时的收益'),
  announcedFunction(24, 'round-star', 'gold', HEROES, '提升英雄星级', '消耗相同的英雄提升星级，全面增强属性'),
  announcedFunction(4, 'podium', 'gold', building(6), '看看谁最强', '查看全服玩家的各项排名'),
  announcedFunction(605, 'rally-the-troops', 'gold', HEROES, '第五位英雄可上阵', '再带上一位英雄，五人并肩作战'),
  announcedFunction(17, 'checklist', 'gold', TASKS, '领取每日奖励', '完成每日任务，积攒活跃度领取宝箱'),
  announcedFunction(29, 'recycle', 'green', building(3), '合成更好的装备', '将相同的装备合成更高阶的装备'),
  announcedFunction(3, 'gladius', 'red', ADVENTURE, '挑战其他玩家', '挑战其他玩家，赢取排名奖励'),
  announcedFunction(40, 'key', 'blue', ADVENTURE, '收集成长材料', '每天挑战副本，获得大量成长材料'),
  announcedFunction(2, 'knight-banner', 'red', GUILD, '与伙伴们同行', '加入公会，与伙伴并肩作战'),
  announcedFunction(73, 'crested-helmet', 'blue', building(12), '合成新的英雄', '在英雄之家合成和分解英雄'),
  announcedFunction(18, 'stone-tower', 'silver', ADVENTURE, '攀登无尽之塔', '攀登高塔，挑战极限'),
  announcedFunction(28, 'gem-chain', 'blue', building(1), '精炼全身装备', '消耗精炼石，提升装备的全部属性'),
  announcedFunction(66, 'robe', 'purple', HEROES, '给英雄换新装', '穿上时装，改变英雄的外观并提升属性'),
  announcedFunction(9, 'treasure-map', 'brown', ADVENTURE, '踏上冒险旅程', '踏上未知的冒险旅程'),
  announcedFunction(6, 'dragon-head', 'red', ADVENTURE, '讨伐世界首领', '与全服玩家一起讨伐首领'),
  announcedFunction(14, 'dungeon-gate', 'brown', ADVENTURE, '深入地牢探险', '深入地牢，层层闯关'),
  announcedFunction(39, 'scroll-quill', 'brown', ADVENTURE, '接取悬赏任务', '派遣英雄完成悬赏'),
  announcedFunction(8, 'cave-entrance', 'purple', ADVENTURE, '占领魔龙洞窟', '占领洞窟，获取丰厚产出'),
  announcedFunction(41, 'compass', 'brown', building(4), '提升冒险者位阶', '完成考验提升位阶，获得更多属性'),
  announcedFunction(101, 'shield', 'blue', ADVENTURE, '挑战阵营副本', '与同阵营的英雄并肩作战'),
  announcedFunction(33, 'rune-stone', 'teal', building(5), '为英雄镶嵌神纹', '镶嵌神纹，激发英雄的潜能'),
  announcedFunction(25, 'three-friends', 'green', HEROES, '让更多英雄助战', '助战英雄为上阵英雄提升属性'),
  announcedFunction(86, 'fairy', 'teal', building(11), '召唤精灵伙伴', '召唤精灵伙伴助战'),
  announcedFunction(102, 'infinity', 'purple', ADVENTURE, '迎接无尽试炼', '一波接一波，看你能坚持多久'),
  announcedFunction(15, 'angel-wings', 'gold', ADVENTURE, '挑战圣殿之主', '击败首领，成为圣殿的主人'),
  announcedFunction(103, 'stone-tablet', 'teal', building(13), '收集阵营印记', '收集印记，强化同阵营的英雄'),
  announcedFunction(78, 'spectre', 'purple', HEROES, '佩戴强大战灵', '为阵位佩戴战灵，获得独特的力量'),
  announcedFunction(70, 'gem-pendant', 'gold', building(1), '强化稀世宝物', '消耗材料强化宝物，释放宝物的力量'),
  announcedFunction(126, 'night-sleep', 'purple', ADVENTURE, '挑战梦中首领', '每天进入梦境，挑战不同的首领'),
  announcedFunction(89, 'spell-book', 'blue', ADVENTURE, '挑战学院导师', '挑战学院的导师，赢取奖励'),
  announcedFunction(108, 'star-formation', 'blue', building(13), '点亮阵营星盘', '点亮星盘，获得阵营之力'),
  announcedFunction(131, 'breastplate', 'purple', building(11), '为精灵穿上灵装', '收集灵装，释放精灵的力量'),
  announcedFunction(121, 'sunrise', 'gold', HEROES, '唤醒英雄之力', '消耗觉醒水晶，唤醒阵位的潜能'),
  announcedFunction(122, 'white-tower', 'gold', building(7), '突破十星之上', '十星英雄可以提升圣阶，继续成长'),
];

/** The level-up screen lists the functions that open within this number of levels. */
const LEVELS_AHEAD = 10;

/** Adds the announcement columns to the unlock rules of announced functions. */
export function announce<R extends { id: number; $_conds: string }>(rules: readonly R[]): R[] {
  return rules.map((rule) => {
    const announced = functions.find(({ id }) => id === rule.id);
    if (!announced) return { ...rule, $_showPos: activityPositions[rule.id] ?? '' };
    const level = Number(/\blev,(\d+)/.exec(rule.$_conds)?.[1] ?? 1);
    const picture = (kind: string) => `gnyg_${kind}_${rule.id}`;
    return {
      ...rule,
      $_showLv: Math.max(1, level - LEVELS_AHEAD),
      $_showPos: announced.place,
      $_desc: announced.desc,
      $_sysDesc: announced.desc,
      $_unlockDesc: `达到${level}级，${announced.use}`,
      $_sysIcon: picture('sys'),
      $_icon: picture('icon'),
      $_title: picture('title'),
      $_openSource: picture('big'),
      $_openTitle: picture('name'),
    };
  });
}
