/** Raised on the role dispatcher; some, as it says there, on a model. */
export const ActivityEvent = {
  /** Other activities run than before. */
  $_ACTIVITY_VIEW_UPDATE: 'E',
  /** On the model of the login gifts: the player has chosen a day, which comes with it. */
  $_SEVEN_LOGIN_SELECT: 'G',
  /** On that model, too. */
  $_SEVEN_LOGIN_INFO: 'H',
  /** On the model of the battle pass. */
  $_BRAVE_UPDATE: 'N',
  $_FUFEI_TUISONG: 'R',
  /** On the model of the wishing pool: what it has granted can be shown. */
  $_WISH_POOL_AWARD: 'S',
} as const;

/** The activity hubs, and tabs of them. */
export const ActivityConst = {
  $_PANEL_ACTIVITY: 1,
  $_PANEL_FULI: 2,
  $_PANEL_TITLE: 5,
  $_PANEL_TITLE_RANK: 7,
  $_PANEL_TITLE2: 8,
  $_PANEL_CROSS_QUANMING: 9,
  /** The sign-in and the wishing pool, in the welfare hub. */
  $_FULI_QIANDAO: 14,
  $_WISH_POOL: 20,
  /** Funds: for levels, for the tower, and the two of the VIPs. */
  $_FULI_FUND: 16,
  $_TOWERFUN: 71,
  $_ZUNXIANG: 27,
  $_ZUNXIANG1: 29,
  /** Recharging itself, and the VIP levels, in the recharge hub. */
  $_NORMAL_CHONGZHI: 39,
  $_VIP: 40,
  // Those that sell things for what the player has collected
  $_SHOP_ACT_CHANGE1: 17,
  $_SHOP_ACT_CHANGE2: 18,
  $_SHOP_ACT_CHANGE3: 19,
  /** The race in quick fights, and the privileges. */
  $_QUANMING_ZUOZHAN: 34,
  $_GUIZU_TEQUAN: 40,
} as const;
