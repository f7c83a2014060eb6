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

/** Ids of the constants in `ChargeDicCVO`. */
export const ChargeLabel = {
  /** Diamonds per unit of real money. */
  DIAMOND_RATE: 1,

  // Bonuses of the privilege cards: see `charge/privileges/index.ts`
  /** Additional free quick fights per day. */
  FREE_QUICK_FIGHTS: 2,
  /** Additional quick fights per day that the player can buy. */
  BOUGHT_QUICK_FIGHTS: 3,
  /** Additional paid sweeps of each daily dungeon per day. */
  PAID_SWEEPS: 4,
  /** Additional free sweeps of each daily dungeon per day. */
  FREE_SWEEPS: 13,
  /** Reduction of the duration of bounties, per 10,000. */
  BOUNTY_TIME_CUT: 5,
  /** Increase of the rewards of bounties, per 10,000. */
  BOUNTY_EXTRA_REWARDS: 6,
} as const;

/** Values of `$_ctype` for cards and funds. */
export const ChargeKind = { MONTH_CARD: 2, PRIVILEGE: 8, GROWTH_FUND: 9, VIP_FUND: 10, TOWER_FUND: 22 } as const;

/** Offers of these kinds cannot be bought again by a player who has them. */
export const SINGLE_PURCHASE_KINDS: readonly number[] = [
  ChargeKind.PRIVILEGE,
  ChargeKind.GROWTH_FUND,
  ChargeKind.VIP_FUND,
  ChargeKind.TOWER_FUND,
];
