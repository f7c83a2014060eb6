import { QuanMingConst as Kind } from '../../../src/activity/goalrace/QuanMingConst';
import { type Deed, deeds } from '../../content/deeds';
import { goods } from '../../content/goods';
import { RECRUITING_TICKET } from '../../content/ids';

/** Item that gives the idle income of two hours. */
const IDLE_INCOME = 40_000_081;

interface RaceKind {
  id: number;
  name: string;
  deed: Deed;
  /** Ids of items and names of currencies in the rewards, which also contain diamonds. */
  gains: readonly (number | string)[];
  /** Card of the hero on the banner. */
  hero: number;
}
const kind = (id: number, name: string, deed: Deed, hero: number, ...gains: RaceKind['gains']): RaceKind => ({
  id,
  name,
  deed,
  hero,
  gains,
});

/** Kinds of races. They differ in the action that brings points. */
export const raceKinds: readonly RaceKind[] = [
  kind(Kind.$_QUANMING, '招募', 'draw', 204, RECRUITING_TICKET),
  kind(Kind.$_QUANMING_ZUOZHAN, '作战', 'quickFight', 103, IDLE_INCOME),
  kind(Kind.$_QUANMING_BOSS, '首领', 'worldBoss', 107, 40_000_021),
  kind(Kind.$_QUANMING_XUANSHANG, '悬赏', 'bounty', 209, 40_000_067, 'reward_coin'),
  kind(Kind.$_QUANMING_MAOXIAN, '冒险', 'adventure', 110, 40_000_072),
  kind(Kind.$_QUANMING_XUYUAN, '许愿', 'wish', 306, 40_000_022),
  kind(Kind.$_QUANMING_SHILIAN, '试炼', 'trial', 210, 40_000_061),
  kind(Kind.$_QUANMING_DAOSHI, '导师', 'teacher', 309, 40_000_021),
  kind(Kind.$_QUANMING_ZHUANGBEI, '装备', 'strengthen', 106, 40_000_031),
  kind(Kind.$_QUANMING_SHENWEN, '神纹', 'rune', 207, 40_000_041, 40_000_042),
  kind(Kind.$_QUANMING_LONGYIN, '印记', 'stamp', 310, 40_000_061),
  kind(Kind.$_QUANMING_JINGLING, '精灵', 'spirit', 306, 40_000_051, 40_000_052),
  kind(Kind.$_QUANMING_XIAOFEI, '消费', 'spend', 209, RECRUITING_TICKET),
  // Only for cross-server races
  kind(Kind.$_QUANMING_CROSS_CHONGZHI, '充值', 'recharge', 204, RECRUITING_TICKET),
  kind(Kind.$_QUANMING_CROSS_BAOZANG, '宝藏', 'flip', 110, 40_000_022),
  kind(Kind.$_QUANMING_CROSS_XINYUAN, '心愿', 'heartWish', 309, RECRUITING_TICKET),
];
export function kindOf(id: number): RaceKind {
  const found = raceKinds.find((raceKind) => raceKind.id === id);
  if (!found) throw new Error(`There is no goal race of kind ${id}`);
  return found;
}

/** Diamonds that an average player recharges per day. It is here because `deeds` has no daily average for recharges. */
const DAILY_RECHARGE = 30;
/** Returns how much an average player scores per day. */
export const dailyAverage = (kind: number): number => deeds[kindOf(kind).deed].daily ?? DAILY_RECHARGE;

/** Returns the description of the goals. %d stands for the target. */
export const textOf = (kind: number): string =>
  // The usual text for fights against bosses is too long for the list.
  kind === Kind.$_QUANMING_BOSS ? '挑战首领%d次' : deeds[kindOf(kind).deed].text.replace('{0}', '%d');
/** Returns the link to where the player can reach the goals. */
export const linkOf = (kind: number): string => `${deeds[kindOf(kind).deed].link || ''}`;

const SHINE = 'diamond_orange1';
/** Goals, each with the number of days that an average player needs, and the value of the reward in diamonds. */
const GOALS = [
  [1, 30],
  [3, 60],
  [6, 100],
  [10, 160],
  [16, 250],
  [25, 400],
  [40, 700],
] as const;
export const goalsOf = (kind: number) =>
  GOALS.map(([days, worth], i) => ({
    target: days * dailyAverage(kind),
    gains: goods(worth, ...kindOf(kind).gains, 'gold'),
    effects: i + 2 < GOALS.length ? '' : SHINE,
  }));

/** Value in diamonds of the ranking rewards: the first three ranks, then all others. */
const AWARDS = [4000, 2500, 1500, 400];
export const awardsOf = (kind: number) =>
  AWARDS.map((worth, i) => ({
    gains: goods(
      worth,
      RECRUITING_TICKET,
      kindOf(kind).gains.find((gain) => gain !== RECRUITING_TICKET) ?? 'coin',
      'gold',
    ),
    effects: i ? '' : SHINE,
  }));
/** Returns the score that is required to be ranked. */
export const minimumScore = (kind: number): number => 2 * dailyAverage(kind);
/** Returns the text that tells when a player is ranked. */
export const condOf = (kind: number): string => `${deeds[kindOf(kind).deed].text}并进前100名`;

/** Number of additional quick fights or wishes that a player can buy per day during a race, by kind of race. */
const extraPurchases: Partial<Record<number, number>> = { [Kind.$_QUANMING_ZUOZHAN]: 2, [Kind.$_QUANMING_XUYUAN]: 5 };
export const extraPurchasesOf = (kind: number): number => extraPurchases[kind] ?? 0;
