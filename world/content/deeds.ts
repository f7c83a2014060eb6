import { linkOf } from '../scene/buildings/places';
import { averageProgress, power } from './curve';
import { Owner, ownLink } from './ids';

/**
 * Deeds: actions and achievements of players that tasks can ask for. When a player has done something, the feature
 * calls `countDeed(…)` or `reached(…)` of `core/deeds.ts`. This updates the tasks of all features.
 */

interface Kind {
  /** Text of a task; {0} is the target. */
  text: string;
  /** Link to the screen where players do it: a row of `core/viewLinks.ts`. */
  link: number;
  /** How often an average player does it per day. */
  daily?: number;
  /** How often an average player has done it by the end of a server day. By default, `daily` times the day. */
  countByDay?: (day: number) => number;
  /** For values that players reach, such as a level: the value of an average player at the end of a server day. */
  valueByDay?: (day: number) => number;
}

const kinds = {
  login: { text: '登录{0}天', link: 3700, daily: 1 },
  quickFight: { text: '快速战斗{0}次', link: 3700, daily: 2 },
  gather: { text: '领取挂机收益{0}次', link: ownLink(Owner.COSTUMES, 5), daily: 4 },
  boss: { text: '击败主线首领{0}次', link: 3700, daily: 8 },
  draw: { text: '招募英雄{0}次', link: 300, daily: 5 },
  heroLevel: { text: '英雄升级{0}次', link: 400, daily: 20 },
  heroPhase: { text: '英雄突破{0}次', link: 400, daily: 1 },
  heroStar: { text: '英雄升星{0}次', link: 402, daily: 1 },
  soul: { text: '佩戴战灵{0}次', link: 403, daily: 1 },
  awaken: { text: '觉醒阵位{0}次', link: 404, daily: 3 },
  adventurer: { text: '提升冒险者位阶{0}次', link: 2900, daily: 1 },
  // An average player strengthens each of his twenty pieces of equipment once per role level.
  strengthen: {
    text: '强化装备{0}次',
    link: linkOf(1, 1),
    daily: 5,
    countByDay: (day: number) => 20 * averageProgress(day).level,
  },
  composeEquipment: { text: '合成装备{0}次', link: linkOf(1, 3), daily: 2 },
  // The link opens the screen for decomposing equipment, which is unlocked earlier than that for heroes.
  decompose: { text: '分解{0}次', link: 802, daily: 1 },
  // The link opens the only shop that is open on the first day.
  buy: { text: '在商店购买{0}次', link: 21_401, daily: 2 },
  spend: { text: '消费{0}钻石', link: 21_401, daily: 100 },
  level: { text: '玩家等级达到{0}级', link: 3700, valueByDay: (day: number) => averageProgress(day).level },
  checkpoint: { text: '通关主线{0}关', link: 3700, valueByDay: (day: number) => averageProgress(day).checkpoint },
  // A tenth less than average, because the real power of a player's line-up varies
  power: {
    text: '战力达到{0}',
    link: 400,
    valueByDay: (day: number) => Math.round(0.9 * power(averageProgress(day).level)),
  },
  worldBoss: { text: '挑战世界首领或公会首领{0}次', link: 2700, daily: 3 },
  bounty: { text: '完成悬赏任务{0}次', link: linkOf(2, 10), daily: 3 },
  adventure: { text: '冒险{0}次', link: ownLink(Owner.ADVENTURE, 1), daily: 3 },
  wish: { text: '在许愿池许愿{0}次', link: ownLink(Owner.DRAWS, 12), daily: 2 },
  trial: { text: '挑战无尽试炼{0}次', link: ownLink(Owner.TRIALS, 1), daily: 1 },
  teacher: { text: '拜访导师{0}次', link: linkOf(2, 15), daily: 1 },
  rune: { text: '强化神纹{0}次', link: linkOf(1, 5), daily: 2 },
  stamp: { text: '提升阵营印记{0}次', link: ownLink(Owner.DUNGEONS, 1), daily: 1 },
  spirit: { text: '培养精灵{0}次', link: 6200, daily: 2 },
  recharge: { text: '累计充值{0}钻石', link: 2817 },
  flip: { text: '翻牌{0}次', link: ownLink(Owner.ACTIVITIES, 7), daily: 2 },
  heartWish: { text: '心愿召唤{0}次', link: ownLink(Owner.ACTIVITIES, 8), daily: 1 },
  arena: { text: '在竞技场挑战{0}次', link: 1900, daily: 5 },
  tower: { text: '挑战无尽之塔{0}次', link: 1801, daily: 3 },
  donate: { text: '公会捐献{0}次', link: ownLink(Owner.GUILD, 1), daily: 1 },
  heart: { text: '向好友赠送友情之心{0}次', link: ownLink(Owner.SOCIAL, 1), daily: 3 },
} satisfies Record<string, Kind>;

export type Deed = keyof typeof kinds;
export const deeds: Readonly<Record<Deed, Kind>> = kinds;
