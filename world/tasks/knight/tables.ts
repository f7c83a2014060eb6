/*
 * Builds the table of rounds and the table of their tasks from short lists. Both number the rounds
 * from 1 in the order of `PRIZES`, so another hero there adds a round together with its tasks.
 */
import { KnightActCVO, KnightActTaskCVO } from '../../../src/tasks/knight/tables';
import { type Deed, deeds } from '../../content/deeds';
import { goods } from '../../content/goods';
import { heroItem } from '../../content/ids';
import { block } from '../../tables/write';
import { textOf } from '../daily/tables';

/** Card of the hero to win in each round. */
const PRIZES = [107, 206, 306, 207];
export const DAYS_PER_ROUND = 7;

export const rounds = block(
  KnightActCVO,
  PRIZES.map((hero, i) => ({
    $_round: i + 1,
    $_gain: `item,${heroItem(hero)},1`,
    $_iconRes: `mbrw_icon_${hero}_png`,
    $_backRes: 'mbrw_scene',
    $_kuangRes: `mbrw_kuang_${hero}_png`,
    $_descRes: 'mbrw_desc_png',
    $_backEff: 'mbrw_back_light',
    $_descEff: 'mbrw_desc_title',
  })),
);

/** Tasks of the first round with the items in their rewards. The targets grow with each round. */
const requirements: readonly (readonly [deed: Deed, target: number, ...more: (number | string)[]])[] = [
  ['login', 3, 40_000_001],
  ['boss', 4, 40_000_022],
  ['heroLevel', 20, 40_000_021],
  ['strengthen', 10, 40_000_031],
  ['quickFight', 3, 'gold'],
  ['spend', 200, 40_000_001],
];
/**
 * `$_index` starts again at 1 in each round, so it identifies a task only together with `$_round`.
 * In round 4 the boss target is 4 * 4 = 16, but the login target is only 3 + 3 = 6, which still
 * fits into seven days.
 */
export const tasks = block(
  KnightActTaskCVO,
  PRIZES.flatMap((_, round) =>
    requirements.map(([deed, target, ...kinds], i) => ({
      $_round: round + 1,
      $_index: i + 1,
      $_enumId: textOf(deed),
      $_viewLink: deeds[deed].link,
      $_param: `${deed === 'login' ? target + round : target * (round + 1)}`,
      $_award: goods(100, ...kinds),
    })),
  ),
);
