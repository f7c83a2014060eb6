import { events } from '../../framework/events';

/**
 * Raised on the model of recharging, `$_VIP` on that of VIP, `$_YUEKA_UPDATE` on that of the month cards,
 * `$_FUND_VIP_INFO` on that of the daily gifts.
 */
export const ChargeEvent = events(
  '$_DAILY_RMB',
  '$_FIRST_LIST',
  '$_UPDATE_DAILY_GIFT',
  '$_VIP',
  '$_YUEKA_UPDATE',
  '$_FUND_VIP_INFO',
  /** On the model of the flash sales. */
  '$_QIANGGOU_LIST',
);

/** The kinds of offers, as their rows tell them, of which the client knows whether the player has them. */
export const ChargeKind = { MONTH_CARD: 2, PRIVILEGE: 8, GROWTH_FUND: 9, VIP_FUND: 10, TOWER_FUND: 22 } as const;

/** Who has one of these can't buy it again. */
export const ONCE: readonly number[] = [
  ChargeKind.PRIVILEGE,
  ChargeKind.GROWTH_FUND,
  ChargeKind.VIP_FUND,
  ChargeKind.TOWER_FUND,
];
