import { FULL_RATE } from '../../../src/core/config/rates';
import { GPointLabel } from '../../../src/guild/strongholds/GPointConst';
import {
  GPointAttrUpCVO,
  GPointCVO,
  GPointDiffcultCVO,
  GPointLabelCVO,
  GPointRewardCVO,
} from '../../../src/guild/strongholds/tables';
import { amounts, goods } from '../../content/goods';
import { Scene, titleItem } from '../../content/ids';
import { block } from '../../tables/write';

/** Maximum number of challenges per contest. */
export const CHALLENGES = 5;
/** Time that a player must wait after a challenge. */
export const PAUSE_SECONDS = 60;
const FIGHT_SECONDS = 60;
// Maximum number of participants per guild on Wednesdays and on other days
export const WEDNESDAY_PLACES = 15;
export const PLACES = 18;

const settings: Readonly<Record<number, number | string>> = {
  [GPointLabel.CHALLENGES]: CHALLENGES,
  [GPointLabel.FIGHT_SECONDS]: FIGHT_SECONDS,
  [GPointLabel.PAUSE_SECONDS]: PAUSE_SECONDS,
  [GPointLabel.WEDNESDAY_PLACES]: WEDNESDAY_PLACES,
  [GPointLabel.PLACES]: PLACES,
  [GPointLabel.SCENE]: Scene.BATTLE + 3,
  [GPointLabel.WIN_MARK]: 'jdqdz_mark_win_png',
  [GPointLabel.FAIL_MARK]: 'jdqdz_mark_fail_png',
};
const constants = block(
  GPointLabelCVO,
  Object.entries(settings).map(([id, value]) => ({ id: Number(id), $_value: `${value}` })),
);

/** Reward for a fight: the same amount of two currencies. */
const fightReward = (amount: number) => amounts({ shouwei: amount, guild_coin: amount });
/** `$_upPercent` is the factor, per 10,000, by which the attributes of the defenders' heroes are multiplied. */
export const difficulties = block(GPointDiffcultCVO, [
  { id: 1, $_tagCount: 1, $_upPercent: 7000, $_winReward: fightReward(100), $_lossReward: fightReward(40) },
  { id: 2, $_tagCount: 2, $_upPercent: 9000, $_winReward: fightReward(150), $_lossReward: fightReward(40) },
  { id: 3, $_tagCount: 3, $_upPercent: 11_000, $_winReward: fightReward(200), $_lossReward: fightReward(40) },
]);
/** Returns the number of flags that a guild takes with a victory at this difficulty. */
export const flagsFor = (difficulty: number): number => difficulties.find(difficulty)?.$_tagCount ?? 0;
/** Returns the factor by which the defenders are stronger or weaker than usual at this difficulty. */
export const strengthOf = (difficulty: number): number => difficulties.get(difficulty).$_upPercent / FULL_RATE;

/** Ids of the rewards. Every participant gets `WIN` or `LOSS`. The `…_MASTER` and `…_VICE` rewards are additional. */
export const Prize = { WIN: 1, LOSS: 2, WIN_MASTER: 3, WIN_VICE: 4, LOSS_MASTER: 5, LOSS_VICE: 6 } as const;
const rewards = block(GPointRewardCVO, [
  { id: Prize.WIN, $_titleId: titleItem(15), $_reward: goods(200, 'guild_coin', 40_000_021, 'coin') },
  { id: Prize.LOSS, $_titleId: titleItem(16), $_reward: goods(100, 'guild_coin', 40_000_021, 'coin') },
  { id: Prize.WIN_MASTER, $_reward: 'gold,50' },
  { id: Prize.WIN_VICE, $_reward: 'gold,30' },
  { id: Prize.LOSS_MASTER, $_reward: 'gold,20' },
  { id: Prize.LOSS_VICE, $_reward: 'gold,10' },
]);
export function prize(id: number): string {
  const { $_titleId, $_reward } = rewards.get(id);
  return $_titleId ? `item,${$_titleId},1|${$_reward}` : $_reward;
}

/** Increase of the attributes for each purchased level: 400 means 4 %. */
export const BONUS_PER_LEVEL = 400;
export const upgrades = block(
  GPointAttrUpCVO,
  Array.from({ length: 8 }, (_, i) => ({
    id: i + 1,
    $_cost: `shouwei,${100 * (i + 1)}`,
    $_upAttr: `atkPer,${BONUS_PER_LEVEL}|pdefPer,${BONUS_PER_LEVEL}|hpPer,${BONUS_PER_LEVEL}`,
  })),
);

const names = '北风哨塔 落石关 古井寨 赤砂堡 鹰眼台 流沙渡 残阳门 铁壁城 烽火岭 断剑崖 金沙仓 王旗大营'.split(' ');
/**
 * Width in pixels of the background picture. The map shows this picture twice, side by side, so the strongholds must
 * have the same positions in both halves.
 */
export const PICTURE_WIDTH = 720;
const COLUMNS = 3;
const places = Array.from({ length: 2 * COLUMNS }, (_, i) => ({
  x: 40 + (i * PICTURE_WIDTH) / COLUMNS,
  y: 420 + [0, 190, 95][i % COLUMNS],
}));
export const points = block(
  GPointCVO,
  names.map(($_name, i) => {
    const { x, y } = places[Math.floor(i / 2)];
    return { id: i + 1, $_name, $_place: `${x},${y + 380 * (i % 2)}` };
  }),
);

export const tables = { f_getGPoint: [constants, difficulties, rewards, upgrades, points] };
