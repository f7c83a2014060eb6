import { events } from '../../framework/events';

export const ShopConst = {
  // Ids of shops
  $_SHOP_HERO: 2,
  $_SHOP_EQM: 3,
  $_SHOP_ARENA: 4,
  $_SHOP_GUILD: 5,
  /** Treasures. */
  $_SHOP_BAOWU: 6,
  /** Runes. */
  $_SHOP_SHENWEN: 7,

  // Kinds of shops
  /** Normal shops, which are listed at the top of the shop screen. */
  $_SHOP_TYPE_NORMAL: 0,
  // Event shops, which belong to activities
  $_SHOP_TYPE_ACT_CHANGE: 1,
  $_SHIO_TYPE_TITLEACT_CHANGE: 2,
  $_SHOP_TYPE_SECRET_CHANGE: 3,
  $_SHOP_TYPE_GUAJIA_CHANGE: 4,
  $_SHOP_TYPE_XSLG_CHANGE: 5,
  $_SHOP_TYPE_ACTIVITY_RANK_CHANGE: 6,

  // Refresh types of the tabs of a shop: 0 to 3 say how a tab gets new goods, 4 and 5 when the shop is open
  /** The player pays for new goods, or has free refreshes. */
  $_REFRESH_BY_PLAYER: 0,
  /** The server renews the goods every day, week or month. */
  $_REFRESH_TIME_DAY: 1,
  $_REFRESH_TIME_WEEK: 2,
  $_REFRESH_TIME_MONTH: 3,
  /** The shop is open during a range of server days. Day 1 is the day on which the server opened. */
  $_OPEN_DAYS: 4,
  /** The shop is open during a range of dates. */
  $_OPEN_DATES: 5,
  /** The refresh types in which the server renews the goods. */
  $_ALLOW_TIME: [1, 2, 3] as readonly number[],
} as const;

/** Events of the shop model. */
export const ShopEvent = events<{
  $_OPEN_SHOP: [shop: number];
  $_SHOP_BUY_EVENT: [good: number];
}>()(
  /** The player has bought something. */
  '$_SHOP_BUY_EVENT',
  /** The goods or the number of refreshes of a tab have changed. */
  '$_SHOP_REFRESH_EVENT',
  /** The player has selected another shop. */
  '$_OPEN_SHOP',
);
