import { QuanMingConst as Theme } from '../../../src/activity/goalrace/QuanMingConst';
import { type Deed, deeds } from '../../content/deeds';
import { goods } from '../../content/goods';

const TICKET = 40_000_001;
const TWO_HOURS = 40_000_081;

interface Kind {
  theme: number;
  name: string;
  deed: Deed;
  /** Rewards that help with this theme, in addition to diamonds. */
  gains: readonly (number | string)[];
  /** Card of the hero on the banner. */
  hero: number;
}
const kind = (theme: number, name: string, deed: Deed, hero: number, ...gains: Kind['gains']): Kind => ({
  theme,
  name,
  deed,
  hero,
  gains,
});

/** All race themes. Those after the spending race are only used in cross-server races. */
export const kinds: readonly Kind[] = [
  kind(Theme.$_QUANMING, '招募', 'draw', 204, TICKET),
  kind(Theme.$_QUANMING_ZUOZHAN, '作战', 'quickFight', 103, TWO_HOURS),
  kind(Theme.$_QUANMING_BOSS, '首领', 'worldBoss', 107, 40_000_021),
  kind(Theme.$_QUANMING_XUANSHANG, '悬赏', 'bounty', 209, 40_000_067, 'reward_coin'),
  kind(Theme.$_QUANMING_MAOXIAN, '冒险', 'adventure', 110, 40_000_072),
  kind(Theme.$_QUANMING_XUYUAN, '许愿', 'wish', 306, 40_000_022),
  kind(Theme.$_QUANMING_SHILIAN, '试炼', 'trial', 210, 40_000_061),
  kind(Theme.$_QUANMING_DAOSHI, '导师', 'teacher', 309, 40_000_021),
  kind(Theme.$_QUANMING_ZHUANGBEI, '装备', 'strengthen', 106, 40_000_031),
  kind(Theme.$_QUANMING_SHENWEN, '神纹', 'rune', 207, 40_000_041, 40_000_042),
  kind(Theme.$_QUANMING_LONGYIN, '印记', 'stamp', 310, 40_000_061),
  kind(Theme.$_QUANMING_JINGLING, '精灵', 'spirit', 306, 40_000_051, 40_000_052),
  kind(Theme.$_QUANMING_XIAOFEI, '消费', 'spend', 209, TICKET),
  kind(Theme.$_QUANMING_CROSS_CHONGZHI, '充值', 'recharge', 204, TICKET),
  kind(Theme.$_QUANMING_CROSS_BAOZANG, '宝藏', 'flip', 110, 40_000_022),
  kind(Theme.$_QUANMING_CROSS_XINYUAN, '心愿', 'heartWish', 309, TICKET),
];
export const kindOf = (theme: number): Kind => {
  const found = kinds.find((one) => one.theme === theme);
  if (!found) throw new Error(`No races are held in ${theme}`);
  return found;
};

/** Daily recharge of an average player in diamonds, for themes without a daily amount. */
const DAILY_RECHARGE = 30;
/** Returns how much an average player does per day. */
export const dailyAverage = (theme: number): number => deeds[kindOf(theme).deed].daily ?? DAILY_RECHARGE;

/** Returns the description of a goal. %d stands for the target. */
export const textOf = (theme: number): string => deeds[kindOf(theme).deed].text.replace('{0}', '%d');
export const linkOf = (theme: number): string => `${deeds[kindOf(theme).deed].link || ''}`;

const SHINE = 'diamond_orange1';
/** Goals: the target in days of average play, and the value of the reward in diamonds. */
const GOALS = [
  [1, 30],
  [3, 60],
  [6, 100],
  [10, 160],
  [16, 250],
  [25, 400],
  [40, 700],
] as const;
export const goalsOf = (theme: number) =>
  GOALS.map(([days, worth], i) => ({
    target: days * dailyAverage(theme),
    gains: goods(worth, ...kindOf(theme).gains, 'gold'),
    effects: i + 2 < GOALS.length ? '' : SHINE,
  }));

/** Value in diamonds of the ranking rewards: the first three ranks, then all others. */
const AWARDS = [4000, 2500, 1500, 400];
export const awardsOf = (theme: number) =>
  AWARDS.map((worth, i) => ({
    gains: goods(worth, TICKET, kindOf(theme).gains.find((gain) => gain !== TICKET) ?? 'coin', 'gold'),
    effects: i ? '' : SHINE,
  }));
/** Returns the score that is required to be ranked. */
export const minimumScore = (theme: number): number => 2 * dailyAverage(theme);
export const condOf = (theme: number): string => `${deeds[kindOf(theme).deed].text}并进入前100名`;

/** Number of additional purchases allowed during a race, by theme. */
const extraPurchases: Partial<Record<number, number>> = { [Theme.$_QUANMING_ZUOZHAN]: 2, [Theme.$_QUANMING_XUYUAN]: 5 };
export const extraPurchasesOf = (theme: number): number => extraPurchases[theme] ?? 0;
