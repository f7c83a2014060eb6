import { events } from '../../framework/events';

/** Constants of the adventurers' guild. */
export const YongzheConst = {
  /** Pages: the rank and the commissions. */
  $_VIEW_TYPE_MAOXIANZHE: 1,
  $_VIEW_TYPE_GUILD_TASK: 2,

  /** Tabs of the commissions: weekly ones, game modes and growth. */
  $_TAB_TYPE_01: 0,
  $_TAB_TYPE_02: 1,
  $_TAB_TYPE_03: 2,

  /**
   * Ids in the table `f_getYongzheConst`, where the unlock rules of the grade, the rank and the commissions are stored.
   */
  $_OPEN_DATA_ID_WEIJIE: 2,
  $_OPEN_DATA_ID_MAOXIANZHE: 3,
  $_OPEN_DATA_ID_TASK: 4,
} as const;

/**
 * - `$_MAOXIANZHE`, `$_WEIJIE`, `$_GUILD_TASK`: the rank, the grade or the commissions have changed. Each event is
 *   raised on the model of its feature.
 * - `$_YONGZHE_HERO_CHANGE`: a higher grade has turned a hero into another one. Raised on the model of the grade.
 */
export const YongzheEvent = events('$_MAOXIANZHE', '$_WEIJIE', '$_GUILD_TASK', '$_YONGZHE_HERO_CHANGE');
