import { events } from '../../framework/events';

/** Events of several recharge features. */
export const ChargeEvent = events(
  // Raised by `ChargeModel`
  '$_DAILY_RMB',
  '$_FIRST_LIST',
  '$_UPDATE_DAILY_GIFT',
  // Raised by `VipModel`
  '$_VIP',
  // Raised by `YuekaModel`
  '$_YUEKA_UPDATE',
  // Raised by `DailyChargeModel`
  '$_FUND_VIP_INFO',
  // Raised by `QianggouModel`
  '$_QIANGGOU_LIST',
);

/** Values of `$_ctype` for cards and funds. */
export const ChargeKind = { MONTH_CARD: 2, PRIVILEGE: 8, GROWTH_FUND: 9, VIP_FUND: 10, TOWER_FUND: 22 } as const;

/** Offers of these kinds cannot be bought again by a player who has them. */
export const SINGLE_PURCHASE_KINDS: readonly number[] = [
  ChargeKind.PRIVILEGE,
  ChargeKind.GROWTH_FUND,
  ChargeKind.VIP_FUND,
  ChargeKind.TOWER_FUND,
];
