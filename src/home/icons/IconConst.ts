import { events } from '../../framework/events';

/** Ids of the icons on the home screen, which are the ids of their rows in the table (`DailyActivityCVO`). */
export const DailyActivityId = {
  $_SHOP: 1,
  $_FULI: 2,
  $_GBOSS: 3,
  $_RANK: 4,
  $_GWARD: 5,
  $_FRIEND: 6,
  $_ACTIVITY: 7,
  $_CHONGZHI: 8,
  $_CHAOZHISHOUCHONG: 9,
  $_MUBIAO: 12,
  $_NEW_YEAR: 13,
  $_QIANGGOU_EXTRA: 14,
  $_SEVEN_LOGIN: 15,
  $_TUJIAN: 16,
  $_DAILY_CHARGE: 17,
  $_TUIJIAN_TEAM_TOP: 18,
  $_TUIJIAN_TEAM_MORE: 19,
  $_FUND_VIP: 20,
  $_GUILD_BATTLE: 21,
  $_JINGLING_BOOK: 22,
  $_LUCKYTABLE: 23,
  $_XJHL: 24,
  $_BRAVE: 25,
  $_GUIZU: 26,
  $_KF1V1WEEK: 28,
  $_KNIGHT_ACT: 29,
  $_TITLE_ACTIVITY: 30,
  $_TITLE_ACTIVITY2: 31,
  $_LCHL: 32,
  $_BABYBOSS: 33,
  $_GPOINT: 34,
  $_GUILD_RED_PACKET: 35,
  $_ZHOUKA: 36,
  $_PAYTABLE: 37,
  $_TRI_SHOP: 38,
  $_MAIL: 39,
  $_LOST_TREASURE: 41,
  $_ACT_NOTICE: 42,
  $_BABYBOSS_CREATE: 43,
  $_NIUCDAN: 44,
  $_DUOXUANLIBAO: 45,
  $_TITLE_RANK_ACTIVITY: 46,
  $_QUANMING_CROSS: 47,
  $_ZXJL: 48,
  $_SJJL: 49,
  $_NEW_SEVEN_TARGET: 50,
  // Icons that the home screen creates without a table row.
  $_VIP_GUANJIA: 9999999999,
  $_FACEBOOK_FANS: 9999999998,
  $_OSTRALE_SVIP: 9999999997,
  /** Returns the id of the icon that shows the red dot. */
  f_getActIdByRedId: (red: number): number | undefined => ({ 115: 9, 82: 17, 83: 17, 117: 29 })[red],
} as const;

/** The places on the home screen where icons can be. */
export const ShowPos = {
  /** The rows at the upper edge. */
  TOP: 1,
  /** The panel that unfolds from the buttons at the lower right. */
  PANEL: 2,
  /** The row of `DownCenterHome` at the bottom. */
  BOTTOM: 3,
  /** The column at the right edge. */
  RIGHT: 4,
  /**
   * Not on the home screen, but in the activity centre. This window lists timed activities that are open or will open
   * soon.
   */
  NOTICE: 5,
} as const;

export const ShowType = {
  /** A permanent function. */
  FUNCTION: 1,
  /** An activity with its remaining time below the icon. */
  TIMED: 2,
  /** An activity that does not show its remaining time. */
  UNTIMED: 3,
} as const;

/** Events of the icon model. */
export const ActIconEvent = events<{
  $_SINGLE_UPDATE: [icons: number | readonly number[]];
}>()(
  /** The state of one or more icons has changed. The argument is an id or a list of ids. */
  '$_SINGLE_UPDATE',
  /** The states of all icons have changed. */
  '$_LIST_UPDATE',
  /** The entries of the activity centre may have changed. */
  '$_UPD_ACT_NOTICE',
);
