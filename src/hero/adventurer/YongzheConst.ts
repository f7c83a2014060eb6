import { events } from '../../framework/events';
import type { YongzheHeroChangeData } from './records';

/**
 * Constants of the adventurers' guild. In this guild, the player has a rank (`Maoxianzhe`) and a grade (`Weijie`). Both
 * strengthen his heroes.
 */
export const YongzheConst = {
  /** Page with the player's rank. */
  $_VIEW_TYPE_MAOXIANZHE: 1,
  /** Page with the commissions. */
  $_VIEW_TYPE_GUILD_TASK: 2,

  /** Tab with the weekly commissions. */
  $_TAB_TYPE_01: 0,
  /** Tab with the commissions for game modes. */
  $_TAB_TYPE_02: 1,
  /** Tab with the commissions for growth. */
  $_TAB_TYPE_03: 2,

  // Ids of rows in the table `f_getYongzheConst`: the unlock rules of the grade, the rank and the commissions
  $_OPEN_DATA_ID_WEIJIE: 2,
  $_OPEN_DATA_ID_MAOXIANZHE: 3,
  $_OPEN_DATA_ID_TASK: 4,
} as const;

/**
 * - `$_MAOXIANZHE`: the rank has changed. Raised on `YongzheMaoxianzheModel`.
 * - `$_WEIJIE`: the grade has changed. Raised on `WeijieModel`.
 * - `$_GUILD_TASK`: the commissions have changed. Raised on `YongzheGuildTaskModel`.
 * - `$_YONGZHE_HERO_CHANGE`: a higher grade has turned a hero into another one. Raised on `WeijieModel`.
 */
export const YongzheEvent = events<{
  $_YONGZHE_HERO_CHANGE: [change: YongzheHeroChangeData];
}>()('$_MAOXIANZHE', '$_WEIJIE', '$_GUILD_TASK', '$_YONGZHE_HERO_CHANGE');
