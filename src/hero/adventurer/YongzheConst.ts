import { events } from '../../framework/events';

/** The adventurer's guild: its pages, the tabs of its commissions, and the constants that gate them. */
export const YongzheConst = {
  $_VIEW_TYPE_MAOXIANZHE: 1,
  $_VIEW_TYPE_GUILD_TASK: 2,

  $_TAB_TYPE_01: 0,
  $_TAB_TYPE_02: 1,
  $_TAB_TYPE_03: 2,

  /** They hold unlock rules: of the grade, of the rank and of the commissions. */
  $_OPEN_DATA_ID_WEIJIE: 2,
  $_OPEN_DATA_ID_MAOXIANZHE: 3,
  $_OPEN_DATA_ID_TASK: 4,
} as const;

/** Raised on the models of the rank, the grade and the commissions; the last one on that of the grade. */
export const YongzheEvent = events('$_MAOXIANZHE', '$_WEIJIE', '$_GUILD_TASK', '$_YONGZHE_HERO_CHANGE');
