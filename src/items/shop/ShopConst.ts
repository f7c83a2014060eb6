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
  /** Listed at the top of the shop screen. */
  $_SHOP_TYPE_NORMAL: 0,
  /** Tabs of the activity hubs. */
  $_SHOP_TYPE_ACT_CHANGE: 1,
  $_SHIO_TYPE_TITLEACT_CHANGE: 2,
  $_SHOP_TYPE_SECRET_CHANGE: 3,
  $_SHOP_TYPE_GUAJIA_CHANGE: 4,
  $_SHOP_TYPE_XSLG_CHANGE: 5,
  $_SHOP_TYPE_ACTIVITY_RANK_CHANGE: 6,

  // How the goods of a tab are renewed, or when the tab is open
  /** The player renews the goods. */
  $_REFRESH_BY_PLAYER: 0,
  $_REFRESH_TIME_DAY: 1,
  $_REFRESH_TIME_WEEK: 2,
  $_REFRESH_TIME_MONTH: 3,
  /** Open during a range of server days. */
  $_OPEN_DAYS: 4,
  /** Open during a range of dates. */
  $_OPEN_DATES: 5,
  /** The refresh types in which the server renews the goods. */
  $_ALLOW_TIME: [1, 2, 3] as readonly number[],
} as const;

/** Events of the shop model. */
export const ShopEvent = events(
  /** Goods have been bought. The argument is the id of their row. */
  '$_SHOP_BUY_EVENT',
  /** The goods or the number of refreshes of a tab have changed. */
  '$_SHOP_REFRESH_EVENT',
  /** The shop screen should show the shop that is the argument. */
  '$_OPEN_SHOP',
);
