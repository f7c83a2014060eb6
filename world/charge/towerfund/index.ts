/*
 * Bundles the tower fund's server part, its reward table and the drawing of its banner into one
 * feature.
 */
import type { WorldFeature } from '../../WorldFeature';
import { poster } from '../funds/poster';
import { towerFundServer as server } from './server';
import { towerRewards } from './tables';

export const towerFund: WorldFeature = {
  server,
  tables: { f_getFundTower: [towerRewards] },
  remote: [[/^towerfun\/banner/, () => poster('爬塔基金', '登得越高，奖励越多', 106, 720, 256)]],
};
