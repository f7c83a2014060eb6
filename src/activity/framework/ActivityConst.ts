import { events } from '../../framework/events';

/**
 * Events of several activities. The `…_VIEW_UPDATE` events are raised on `models.$_roleDispatcher`, every other event on
 * the model that its comment names.
 */
export const ActivityEvent = events<{
  $_BRAVE_UPDATE: [hasNewDay?: boolean];
  $_SEVEN_LOGIN_SELECT: [day: number];
}>()(
  /** A new day has begun, an activity has ended, or the goal races have changed. */
  '$_ACTIVITY_VIEW_UPDATE',
  /** Raised on `models.$_roleDispatcher` when a new day has begun, for the offers of `charge/pushed`. */
  '$_FUFEI_TUISONG',
  /** The pack group in the recharge hub has ended. */
  '$_CHONGZHI_VIEW_UPDATE',
  /** Raised on the login gifts model when the player selects a day. */
  '$_SEVEN_LOGIN_SELECT',
  /** Raised on the login gifts model when its state has changed. */
  '$_SEVEN_LOGIN_INFO',
  /**
   * Raised on the battle pass model when its state has changed, and on the model of `pve/dreamboss` when its pass is
   * bought.
   */
  '$_BRAVE_UPDATE',
  /** Raised on the model of the daily recharge gifts when its state has changed. */
  '$_DAILY_CHARGE',
  /** Raised on the model of the accumulated recharge gifts when its state has changed. */
  '$_ACC_RECHARGE',
  /** Raised on the growth fund model when its state has changed. */
  '$_FUND',
  /** Raised on the model of the gifts for login days when its state has changed. */
  '$_SHIWANYUANBAO_AWARD',
  /** Raised on the model of the gifts for recharge days when its state has changed. */
  '$_LEIJIHAOLI_AWARD',
  /** Raised on the model of the weekend rewards when its state has changed. */
  '$_WEEKEND_REWARD_UPDATE',
  /** Raised on the wishing pool model when its state has changed. */
  '$_WISH_POOL',
  /** Raised on the wishing pool model when rewards have arrived. */
  '$_WISH_POOL_AWARD',
  /** Raised on the model of `activity/bonuswindows` when a bonus has begun or ended. */
  '$_SJJL_LIST_CHANGE',
  /** Raised on the model of `activity/bonuswindows` when the player selects another bonus. */
  '$_SJJL_CHANGE',
);

/** Activity hubs (`$_PANEL_…`) and their tabs (all others), with the numbers that the tables use. */
export const ActivityConst = {
  /** Main hub. */
  $_PANEL_ACTIVITY: 1,
  /** Welfare: sign-in, month cards and similar. */
  $_PANEL_FULI: 2,
  /** VIP funds. */
  $_PANEL_ZUNXIANG: 3,
  /** Recharge. */
  $_PANEL_CHONGZHI: 4,
  /** First theme hub: activities that belong to a common theme, such as the new year. */
  $_PANEL_TITLE: 5,
  /** Daily dungeons. */
  $_PANEL_RICHANGE_FUBEN: 6,
  /** Goal races of a single server. */
  $_PANEL_TITLE_RANK: 7,
  /** Second theme hub. */
  $_PANEL_TITLE2: 8,
  /** Cross-server goal races. */
  $_PANEL_CROSS_QUANMING: 9,

  // Gifts for recharge days and for login days
  $_LEIJIHAOLI: 0,
  $_SHIWANHAOLI: 1,

  // Flash sales, by their kind of schedule: dates, server days, rounds, weekly and monthly
  $_QIANGGOU_NORMAL: 2,
  $_QIANGGOU_NORMAL1: 3,
  $_QIANGGOU_NORMAL2: 4,
  $_QIANGGOU_SERVER_TIME: 5,
  $_QIANGGOU_SERVER_TIME1: 6,
  $_QIANGGOU_SERVER_TIME2: 7,
  $_QIANGGOU_LOOP: 8,
  $_QIANGGOU_LOOP1: 9,
  $_QIANGGOU_LOOP2: 10,
  $_QIANGGOU_WEEKLY: 21,
  $_QIANGGOU_WEEKLY1: 22,
  $_QIANGGOU_WEEKLY2: 23,
  $_QIANGGOU_MONTH: 24,
  $_QIANGGOU_MONTH1: 25,
  $_QIANGGOU_MONTH2: 26,
  $_QIANGGOU_NORMAL3: 110,
  $_QIANGGOU_NORMAL4: 111,
  $_QIANGGOU_NORMAL5: 112,

  // Rewards for accumulated recharges, by the same kinds of schedule
  $_ACC_RECHARGE_NORMAL: 11,
  $_ACC_RECHARGE_SERVER_TIME: 12,
  $_ACC_RECHARGE_LOOP: 13,

  // Sign-in, month cards and growth fund
  $_FULI_QIANDAO: 14,
  $_FULI_YUEKA: 15,
  $_FULI_FUND: 16,

  // Exchange shops, where the player pays with collected items
  $_SHOP_ACT_CHANGE1: 17,
  $_SHOP_ACT_CHANGE2: 18,
  $_SHOP_ACT_CHANGE3: 19,

  // Wishing pool
  $_WISH_POOL: 20,

  // Treasure bosses, whom the player beats one by one
  $_BABYBOSS: 36,

  // Gifts for the first seven days, which also have a screen of their own
  $_SEVEN_LOGIN: 43,

  // VIP funds
  $_ZUNXIANG: 27,
  $_ZUNXIANG1: 29,

  // Goal races of a single server, in the main hub
  $_QUANMING: 28,
  $_QUANMING_BOSS: 30,
  $_QUANMING_MAOXIAN: 31,
  $_QUANMING_XUANSHANG: 32,
  $_QUANMING_XUYUAN: 33,
  $_QUANMING_ZUOZHAN: 34,
  $_QUANMING_SHILIAN: 58,
  $_QUANMING_DAOSHI: 70,
  $_QUANMING_ZHUANGBEI: 91,
  $_QUANMING_SHENWEN: 92,
  $_QUANMING_LONGYIN: 102,
  $_QUANMING_JINGLING: 105,
  $_QUANMING_XIAOFEI_SONGLI: 113,

  // Rankings of the goal races of a single server
  $_RANK_QUANMING_ZHAOMU: 73,
  $_RANK_QUANMING_BOSS: 74,
  $_RANK_QUANMING_MAOXIAN: 75,
  $_RANK_QUANMING_XUANSHANG: 76,
  $_RANK_QUANMING_XUYUAN: 77,
  $_RANK_QUANMING_ZUOZHAN: 78,
  $_RANK_QUANMING_SHILIAN: 79,
  $_RANK_QUANMING_DAOSHI: 80,
  $_RANK_QUANMING_ZHUANGBEI: 95,
  $_RANK_QUANMING_SHENWEN: 96,
  $_RANK_QUANMING_LONGYIN: 104,
  $_RANK_QUANMING_JINGLING: 107,

  // The same goal races in the hub for goal races and in the theme hubs
  $_EXTRA_QUANMING_ZHAOMU: 81,
  $_EXTRA_QUANMING_BOSS: 82,
  $_EXTRA_QUANMING_MAOXIAN: 83,
  $_EXTRA_QUANMING_XUANSHANG: 84,
  $_EXTRA_QUANMING_XUYUAN: 85,
  $_EXTRA_QUANMING_ZUOZHAN: 86,
  $_EXTRA_QUANMING_SHILIAN: 87,
  $_EXTRA_QUANMING_DAOSHI: 88,
  $_EXTRA_QUANMING_ZHUANGBEI: 93,
  $_EXTRA_QUANMING_SHENWEN: 94,
  $_EXTRA_QUANMING_LONGYIN: 103,
  $_EXTRA_QUANMING_JINGLING: 106,
  $_EXTRA_QUANMING_XIAOFEI_SONGLI: 114,
  $_ZHUTI_QUANMING_XIAOFEI_SONGLI: 148,

  // Cross-server races
  $_QUANMING_CROSS_ZHAOMU: 131,
  $_QUANMING_CROSS_VIVO: 132,
  $_QUANMING_CROSS_MAOXIAN: 133,
  $_QUANMING_CROSS_XUANSHANG: 134,
  $_QUANMING_CROSS_XUYUAN: 135,
  $_QUANMING_CROSS_ZUOZHAN: 136,
  $_QUANMING_CROSS_SHILIAN: 137,
  $_QUANMING_CROSS_DAOSHI: 138,
  $_QUANMING_CROSS_ZHUANGBEI: 139,
  $_QUANMING_CROSS_SHENWEN: 140,
  $_QUANMING_CROSS_LONGYIN: 141,
  $_QUANMING_CROSS_JINGLING: 142,
  $_QUANMING_CROSS_CHONGZHI: 144,
  $_QUANMING_CROSS_XIAOFEI: 146,
  $_QUANMING_CROSS_BAOZANG: 156,
  $_QUANMING_CROSS_XINYUAN: 157,

  // Rankings of the cross-server races
  $_QUANMING_CROSS_RANK_ZHAOMU: 119,
  $_QUANMING_CROSS_RANK_VIVO: 120,
  $_QUANMING_CROSS_RANK_MAOXIAN: 121,
  $_QUANMING_CROSS_RANK_XUANSHANG: 122,
  $_QUANMING_CROSS_RANK_XUYUAN: 123,
  $_QUANMING_CROSS_RANK_ZUOZHAN: 124,
  $_QUANMING_CROSS_RANK_SHILIAN: 125,
  $_QUANMING_CROSS_RANK_DAOSHI: 126,
  $_QUANMING_CROSS_RANK_ZHUANGBEI: 127,
  $_QUANMING_CROSS_RANK_SHENWEN: 128,
  $_QUANMING_CROSS_RANK_LONGYIN: 129,
  $_QUANMING_CROSS_RANK_JINGLING: 130,
  $_QUANMING_CROSS_RANK_CHONGZHI: 145,
  $_QUANMING_CROSS_RANK_XIAOFEI: 147,
  $_QUANMING_CROSS_RANK_BAOZANG: 158,
  $_QUANMING_CROSS_RANK_XINYUAN: 159,

  // Weekend rewards
  $_WEEKEND_REWARD: 35,

  // Event recruiting
  $_JYZH: 37,
  $_JYZH1: 44,

  // Recharge, VIP levels, daily gifts, privileges
  $_NORMAL_CHONGZHI: 39,
  $_VIP: 40,
  $_DAILY_GIFT: 41,
  $_GUIZU_TEQUAN: 42,

  // Special offers
  $_XSTH: 45,
  $_XSTH1: 46,
  $_EXTRA_XSTH: 89,

  // Packs for new servers
  $_XFLB: 47,

  // Task lists
  $_SXYL: 48,
  $_SXYL2: 100,

  // Hero trials
  $_YXSL: 49,
  $_YXSL1: 50,

  // Custom packs
  $_DZLB: 51,
  $_DZLB1: 101,

  // Exchange shops of the theme hubs
  $_TITLEACTSHOP: 52,
  $_TITLEACTSHOP1: 53,

  // Costume packs
  $_FASHIONLIBAO: 54,
  $_FASHIONLIBAO1: 55,

  // Card flip
  $_FANPAI: 56,
  $_FANPAI2: 98,

  // Secret shop
  $_SECRETSHOP: 57,

  // Daily dungeons
  $_FUBEN_HERO_EXP: 59,
  $_FUBEN_HERO_FRAG: 60,
  $_FUBEN_HERO_GRADE: 61,
  $_FUBEN_COIN: 62,
  $_FUBEN_SHENWEN: 63,
  $_FUBEN_EQUIP: 64,

  // Idle drop events
  $_GUAJIWANFA: 65,
  $_GUAJIWANFA1: 66,
  $_EXTRA_GUAJIWANFA: 108,
  $_EXTRA_GUAJIWANFA1: 109,

  // Pack groups
  $_XSLG: 67,

  // Capsule machine
  $_XYND: 68,
  $_EXTRA_XYND: 69,

  // Tower fund
  $_TOWERFUN: 71,

  // Wish summon
  $_HEARTWISH: 72,
  $_HEARTWISH2: 99,

  // Shop of the goal races
  $_ACTIVITY_RANK_SHOP: 90,

  // Diamond carnival
  $_ZHUANSHI_KH: 97,
  $_ZHUANSHI_KH0: 154,
  $_ZHUANSHI_KH1: 155,

  // Holiday: shops, sign-in and boss
  $_HOLIDAY_SHOP: 115,
  $_HOLIDAY_SHOP1: 116,
  $_HOLIDAY_SIGN: 117,
  $_HOLIDAY_BOSS: 118,

  // Sharing, one tab for each channel
  $_FACEBOOK_SHARE: 143,
  $_OSTRALE_SHARE: 152,
  $_DREVIK_SHARE: 153,

  // Shopping cart
  $_DREVIKGOUWUCHE0: 149,
  $_DREVIKGOUWUCHE1: 150,
  $_DREVIKGOUWUCHE2: 151,
} as const;

/** Unlock rules of the hubs. */
export const HubRule = { ACTIVITIES: 97, THEME: 100, THEME_2: 119, RACE_THEME: 116, CROSS_RACE: 129 } as const;
