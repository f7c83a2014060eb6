import { TowerFunCVO } from '../../../src/charge/towerfund/tables';
import { goods } from '../../content/goods';
import { block } from '../../tables/write';

/** Floors that have a reward. */
const FLOORS = [5, 10, 15, 20, 30, 40, 50, 60, 70, 80, 90, 100];
/** Kinds of goods in each reward. The fourth reward uses the first entry again, and so on. */
const kinds = [
  ['gold', 40_000_021, 'coin', 'hero_exp'],
  ['gold', 40_000_031, 40_000_001],
  ['gold', 40_000_022, 40_000_032, 'coin', 'hero_exp'],
] as const;

export const towerRewards = block(
  TowerFunCVO,
  FLOORS.map(($_cond, i) => ({
    $_id: i + 1,
    $_cond,
    $_gain: goods(250 + 25 * i, ...kinds[i % kinds.length]),
    $_gaineff: 'diamond_orange1',
    $_text: '通关无尽之塔第{0}层',
  })),
);
