import { GameConst } from '../../core/config/GameConst';
import { GameManager } from '../../core/GameManager';
import { formOf, HttpManager } from '../../core/net/HttpManager';
import { models } from '../../core/registry/models';
import { FloatMsg } from '../../core/ui/FloatMsg';
import { clock } from '../../engine';
import { BaseControl_T } from '../../framework/BaseControl_T';
import { word } from '../../framework/LangManager_T';
import { LogType_T } from '../../framework/LogType_T';
import { Manager_T } from '../../framework/Manager_T';
import { PlatformManager } from '../../platform/PlatformManager';
import { ChargeInfo, type PaidOffer } from './ChargeInfo';
import type { ChargeIosCVO } from './tables';

/** Timeout for the server's response to an order, in milliseconds. */
const ORDER_TIMEOUT = 2000;

/**
 * Purchases for money, one at a time. The game's server creates the order, the channel takes the payment, and the
 * purchased items arrive in the usual push messages, at any later time.
 */
export class ChargeControl extends BaseControl_T {
  /** The purchase for which the client has requested an order from the server; null if it is not waiting for one. */
  $_curPay: ChargeInfo | null = null;
  /**
   * The offer whose payment was handed to the channel last, and the time of the hand-over in milliseconds. The payment
   * window of the channel may take a moment to open, so players tap again.
   */
  private handedOver: { key: string; time: number } | null = null;

  f_normalPay(offer: PaidOffer): void {
    this.f_pay(ChargeInfo.f_create(offer));
  }
  /** Buys diamonds. */
  f_shangchengPay(offer: PaidOffer): void {
    this.f_pay(ChargeInfo.f_create(offer));
  }
  /** Buys a privilege card for money. Cards that cost diamonds are ignored here. */
  f_tequanPay(offer: PaidOffer & { $_name: string }): void {
    if (offer.$_money > 0) this.f_pay(ChargeInfo.f_create(offer, offer.$_name));
  }

  f_pay(purchase: ChargeInfo): void {
    if (this.$_curPay || this.isSecondTap(purchase)) {
      FloatMsg.f_show(word('chargeIV7'));
      return;
    }
    if (GameManager.$_platform.sdk.store && !productFor(purchase.money)) {
      FloatMsg.f_show(word('activityIV29'));
      return;
    }
    this.$_curPay = purchase;
    Manager_T.$_render.f_add(this.fail, this, ORDER_TIMEOUT, 1);
    const { $_channel, $_clientName, $_serverId } = models.f_getLogin();
    const role = models.$_role;
    const form = formOf({
      packageId: $_channel,
      channelUserId: '',
      uid: $_clientName,
      role_id: role?.id,
      role_name: role?.f_nickName,
      server_id: $_serverId,
      type: purchase.ctype,
      money: purchase.money,
      chargeId: purchase.id,
      gold: purchase.gold,
    });
    HttpManager.f_post(GameManager.$_reqPath.f_pay_order, form, (answer) => this.f_payRe(purchase, answer));
  }
  /** Returns true if a payment for the same offer was handed to the channel less than `ORDER_TIMEOUT` ago. */
  private isSecondTap(purchase: ChargeInfo): boolean {
    const before = this.handedOver;
    return before?.key === purchase.key && purchase.time - before.time < ORDER_TIMEOUT;
  }
  /**
   * Handles the server's response to an order. Ignores the response after the timeout, because the player may have
   * placed a new order.
   */
  f_payRe(purchase: ChargeInfo, answer: string): void {
    if (this.$_curPay !== purchase) return;
    let order: { code?: unknown; message?: unknown } | null;
    try {
      order = JSON.parse(answer);
    } catch {
      Manager_T.$_log.f_trace(LogType_T.$_WARNING, 'The response to an order is not valid JSON');
      return;
    }
    // Without a valid order id, the payment must not begin.
    if (!order?.message || (order.code !== 0 && order.code !== '0')) {
      this.fail();
      return;
    }
    purchase.order = `${order.message}`;
    this.f_payImp(purchase);
    // If the channel has refused the payment immediately, `f_clearPay` has already ended this purchase.
    if (this.$_curPay === purchase) this.end();
  }
  f_payImp(purchase: ChargeInfo): void {
    models.f_getCharge().$_curChargeItem = purchase;
    this.handedOver = { key: purchase.key, time: Math.round(clock.now()) };
    GameManager.$_platform.pay(purchase);
  }
  /**
   * Called when a payment has failed or was cancelled. If the player has placed another order in the meantime,
   * that order continues.
   */
  f_clearPay(): void {
    if (this.$_curPay?.order) this.end();
    this.handedOver = null;
  }
  /** Called when the server has confirmed a payment. The player can buy the same offer again at once. */
  paymentConfirmed(): void {
    this.handedOver = null;
  }
  /** Called if there is no order within the timeout, or not a valid one. */
  private fail(): void {
    this.end();
    FloatMsg.f_show(word('commonIV88'));
  }
  private end(): void {
    this.$_curPay = null;
    Manager_T.$_render.f_remove(this.fail, this);
  }
  /** Cancels the current purchase. */
  override f_logout(): void {
    this.end();
    this.handedOver = null;
  }

  // Price formatting. If an app store takes the payment, the player sees its price in dollars

  f_getChargeText(price: number): string {
    return dollarPrice(price, '$ ') ?? `${GameConst.f_CHONG_ZHI_TYPE}${price}`;
  }
  /** Returns the price as text for a label. */
  f_getChargeText2(price: number): string {
    return dollarPrice(price, '$ ') ?? `¥${price < 10 ? ' ' : ''}${price}`;
  }
  /**
   * Returns the price as text for `Digits`, which draws each character as a picture. The picture for "$" can show
   * another currency sign, such as 元. `isCompact` omits the space between the sign and the number.
   */
  f_getChargeImgText(price: number, isCompact = false): string {
    const blank = isCompact ? '' : ' ';
    return dollarPrice(price, `$${blank}`) ?? `${price}${blank}$`;
  }
}

function productFor(price: number): ChargeIosCVO | undefined {
  return GameManager.$_platform.sdk.store?.f_getCvo(price, Config.payType ?? 1);
}
/**
 * Returns the price in dollars, or an empty text if the store has no product for it. Returns undefined if the channel
 * does not use dollars.
 */
function dollarPrice(price: number, sign: string): string | undefined {
  if (!PlatformManager.f_useDollar) return undefined;
  const value = price > 0 ? productFor(price)?.$_value : price;
  return value === undefined ? '' : `${sign}${value}`;
}
