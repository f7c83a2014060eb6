import { events } from '../../framework/events';

export const ShopConst = {
  // Shops
  $_SHOP_HERO: 2,
  $_SHOP_EQM: 3,
  $_SHOP_ARENA: 4,
  $_SHOP_GUILD: 5,
  /** Treasures. */
  $_SHOP_BAOWU: 6,
  /** Runes. */
  $_SHOP_SHENWEN: 7,

  // Kinds of shops
  /** In the strip of the shop screen. */
  $_SHOP_TYPE_NORMAL: 0,
  /** Tabs of the activity hub. */
  $_SHOP_TYPE_ACT_CHANGE: 1,
  $_SHIO_TYPE_TITLEACT_CHANGE: 2,
  $_SHOP_TYPE_SECRET_CHANGE: 3,
  $_SHOP_TYPE_GUAJIA_CHANGE: 4,
  $_SHOP_TYPE_XSLG_CHANGE: 5,
  $_SHOP_TYPE_ACTIVITY_RANK_CHANGE: 6,

  // How the goods of a tab are renewed, or when it is there
  /** By the player. */
  $_REFRESH_BY_PLAYER: 0,
  $_REFRESH_TIME_DAY: 1,
  $_REFRESH_TIME_WEEK: 2,
  $_REFRESH_TIME_MONTH: 3,
  /** Open on some of the server's days. */
  $_OPEN_DAYS: 4,
  /** Open from one date to another. */
  $_OPEN_DATES: 5,
  /** By the server. */
  $_ALLOW_TIME: [1, 2, 3] as readonly number[],
} as const;

/** Raised on the shop model. */
export const ShopEvent = events(
  /** With the list of the goods that were bought. */
  '$_SHOP_BUY_EVENT',
  /** The goods or the refreshes of a tab have changed. */
  '$_SHOP_REFRESH_EVENT',
  /** The shop screen is to show that shop. */
  '$_OPEN_SHOP',
);
