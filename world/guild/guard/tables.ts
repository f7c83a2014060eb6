import { LabelCVO } from '../../../src/core/config/LabelCVO';
import { GwardLabel } from '../../../src/guild/guard/GwardConst';
import { GwardBuyCVO, GwardRankCVO, GwardTaskCVO } from '../../../src/guild/guard/tables';
import { goods } from '../../content/goods';
import { Scene } from '../../content/ids';
import { block } from '../../tables/write';
import { SCORE } from './goods';

/** Number of attacks, revenges and fights for other members at the start. */
export const FIGHTS = [5, 5, 5] as const;
/** Interval of guard duty in seconds. */
export const PERIOD = 30 * 60;
const BATTLE = 60;
export const REFRESH = 10;

const labels: Readonly<Record<number, number | string>> = {
  [GwardLabel.PERIOD]: PERIOD / 60,
  [GwardLabel.ATTACKS]: FIGHTS[0],
  [GwardLabel.REVENGES]: FIGHTS[1],
  [GwardLabel.ASSISTS]: FIGHTS[2],
  [GwardLabel.SCORE]: SCORE,
  [GwardLabel.REFRESH]: REFRESH,
  [GwardLabel.COMPANIONS]: '513,513',
  [GwardLabel.COMPANION_SIZE]: 3800,
  [GwardLabel.COMPANION_STEP]: 66,
  [GwardLabel.MAP]: Scene.GUARD,
  [GwardLabel.BATTLE_SCENE]: Scene.BATTLE,
  [GwardLabel.BATTLE_TIME]: 1000 * BATTLE,
};
const constants = block(
  LabelCVO,
  Object.entries(labels).map(([id, value]) => ({ id: Number(id), $_valueStr: `${value}` })),
);

const places = (all: readonly (readonly [from: number, to: number, worth: number])[]) =>
  block(
    GwardRankCVO,
    all.map(([$_rank1, $_rank2, worth]) => ({ $_rank1, $_rank2, $_gains: goods(worth, 40_000_021, 'guild_coin') })),
  );
/** Reward for each member with any score, by rank of the guild. */
export const guildPlaces = places([
  ...([
    [1, 1, 120],
    [2, 2, 100],
    [3, 3, 80],
  ] as const),
  ...([
    [4, 10, 60],
    [11, 100, 30],
  ] as const),
]);
export const rolePlaces = places([
  ...([
    [1, 1, 200],
    [2, 2, 160],
    [3, 3, 130],
  ] as const),
  ...([
    [4, 10, 100],
    [11, 50, 60],
    [51, 100, 40],
  ] as const),
]);

const tasks = (all: readonly (readonly [score: number, worth: number])[]) =>
  block(
    GwardTaskCVO,
    all.map(([$_score, worth], i) => ({ id: i + 1, $_score, $_gains: goods(worth, 40_000_021, 'guild_coin', 'coin') })),
  );
/** Rewards by the score of the whole guild. Twenty average members reach about 5000. */
export const guildTasks = tasks([
  ...([
    [500, 30],
    [1500, 45],
    [2500, 60],
  ] as const),
  ...([
    [3500, 75],
    [4500, 90],
  ] as const),
]);
export const roleTasks = tasks([
  ...([
    [20, 30],
    [50, 30],
    [100, 45],
  ] as const),
  ...([
    [160, 60],
    [230, 75],
    [320, 90],
  ] as const),
]);

/** Prices per purchase. Fights for other members can be bought less often. */
export const prices = block(
  GwardBuyCVO,
  [20, 20, 40, 40, 60].map((price, i) => ({
    $_count: i + 1,
    $_atk: `gold,${price}`,
    $_she: `gold,${price}`,
    $_assist: i < 3 ? `gold,${price / 2}` : '0',
  })),
);
export const guardTables = [constants, guildPlaces, rolePlaces, guildTasks, roleTasks, prices];
