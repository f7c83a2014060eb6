import { type Answer, message } from '../../core/net/message';
import { Protocol } from '../../core/net/Protocol';
import { controls } from '../../core/registry/controls';
import { models } from '../../core/registry/models';
import { i32, list } from '../../framework/layout';

/**
 * Pushed at login, after each payment and at midnight: how much the role has recharged today, in yuan and in diamonds.
 */
export class ChargeDailyCMD extends message(Protocol.$_CHARGE_DAILY_RMB, {
  answer: { $_money: i32, $_gold: i32 },
}) {
  protected override f_onAnswer({ $_money, $_gold }: Answer<this>): void {
    const charge = models.f_getCharge();
    // The amount only grows when a payment has arrived.
    if ($_money > charge.$_dailyRmb) controls.$_charge.paymentConfirmed();
    charge.f_updDailyRmb($_money, $_gold);
  }
}

/** Pushed at login and after each payment: ids of the diamond packs that the role has bought at least once. */
export class ChargeFirstListCMD extends message(Protocol.$_CHARGE_FIRST_LIST, {
  answer: { $_ids: list(i32) },
}) {
  protected override f_onAnswer({ $_ids }: Answer<this>): void {
    models.f_getCharge().f_updateFirstList($_ids);
  }
}
