import { events } from '../../framework/events';

/**
 * Raised on the recharge model, except: `$_VIP` on the VIP model, `$_YUEKA_UPDATE` on the month card model,
 * `$_FUND_VIP_INFO` on the model of the daily recharge gifts.
 */
export const ChargeEvent = events(
  '$_DAILY_RMB',
  '$_FIRST_LIST',
  '$_UPDATE_DAILY_GIFT',
  '$_VIP',
  '$_YUEKA_UPDATE',
  '$_FUND_VIP_INFO',
  /** Raised on the flash sales model. */
  '$_QIANGGOU_LIST',
);

/** Values of `$_ctype` for offers whose ownership the client can check. */
export const ChargeKind = { MONTH_CARD: 2, PRIVILEGE: 8, GROWTH_FUND: 9, VIP_FUND: 10, TOWER_FUND: 22 } as const;

/** Offers of these kinds cannot be bought again by a player who has them. */
export const SINGLE_PURCHASE_KINDS: readonly number[] = [
  ChargeKind.PRIVILEGE,
  ChargeKind.GROWTH_FUND,
  ChargeKind.VIP_FUND,
  ChargeKind.TOWER_FUND,
];
