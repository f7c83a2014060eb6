import { LabelCVO } from '../../../src/core/config/LabelCVO';
import { WeekLabel } from '../../../src/pvp/championship/ChampionshipConst';
import { Kf1v1WeekRankGainCVO } from '../../../src/pvp/championship/tables';
import { Scene, Shop } from '../../content/ids';
import { block } from '../../tables/write';
import { PARTICIPANTS } from './pairings';

/** Maximum number of betting coins in one bet. */
export const MAX_BET = 500;
/** Time limit of a fight in seconds. */
const TIME = 90;

export const labels = block(
  LabelCVO,
  Object.entries({
    [WeekLabel.TAKES_PART]: PARTICIPANTS,
    [WeekLabel.WINS]: 5,
    [WeekLabel.BET]: MAX_BET,
    [WeekLabel.TIME]: TIME,
    [WeekLabel.SHOP]: Shop.CROSS_SERVER,
    [WeekLabel.SCENE]: Scene.ARENA,
  }).map(([id, value]) => ({ id: Number(id), $_valueStr: `${value}` })),
);

/** Rewards by rank: last rank of the range, number of coins for the cross-server shop, number of diamonds. */
const BANDS = [
  [1, 300, 2000],
  [2, 240, 1500],
  [4, 200, 1200],
  [8, 160, 900],
  [16, 120, 700],
  [32, 90, 500],
  [64, 70, 400],
  [128, 45, 250],
  [PARTICIPANTS, 30, 150],
];
const NAMES = ['冠军', '亚军', '四强', '八强', '十六强', '三十二强', '六十四强'];
export const bands = block(
  Kf1v1WeekRankGainCVO,
  BANDS.map(([$_rank, coins, diamonds], i) => ({
    $_rank,
    $_desc: NAMES[i] ?? `${BANDS[i - 1][0] + 1}~${$_rank}名`,
    $_gains: `kf1v1_coin,${coins}|gold,${diamonds}|coin,${1000 * diamonds}`,
  })),
);
export const bandAt = (place: number) => bands.rows.find(({ $_rank }) => place <= $_rank);
