import { GameConst } from '../../core/config/GameConst';
import { GameManager } from '../../core/GameManager';
import { formOf, HttpManager } from '../../core/net/HttpManager';
import { models } from '../../core/registry/models';
import { FloatMsg } from '../../core/ui/FloatMsg';
import { clock, foreignText } from '../../engine';
import { BaseControl_T } from '../../framework/BaseControl_T';
import { word } from '../../framework/LangManager_T';
import { LogType_T } from '../../framework/LogType_T';
import { Manager_T } from '../../framework/Manager_T';
import { PlatformManager } from '../../platform/PlatformManager';
import { ChargeInfo, type PaidOffer } from './ChargeInfo';
import type { ChargeIosCVO } from './tables';

/**
 * Milliseconds that an order may take. For as long after a payment was handed to the channel, another tap on the same offer
 * does not order again.
 */
const PATIENCE = 2000;

/**
 * Buys for money, one thing at a time: the game's own server takes the order, the channel the payment, and what has been
 * bought comes from the server like everything else, however long that takes.
 */
export class ChargeControl extends BaseControl_T {
  /** What is being ordered. */
  $_curPay: ChargeInfo | null = null;
  /** The purchase that the channel was given last, whose window may be yet to open, and when that was. */
  private handedOver: { key: string; time: number } | null = null;

  f_normalPay(offer: PaidOffer): void {
    this.f_pay(ChargeInfo.f_create(offer));
  }
  /** Diamonds. */
  f_shangchengPay(offer: PaidOffer): void {
    this.f_pay(ChargeInfo.f_create(offer));
  }
  /** A privilege; some of them cost diamonds, which is not for here. */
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
    Manager_T.$_render.f_add(this.tooLate, this, PATIENCE, 1);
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
  private isSecondTap(purchase: ChargeInfo): boolean {
    const before = this.handedOver;
    return before?.key === purchase.key && purchase.time - before.time < PATIENCE;
  }
  /** The order has been answered; too late counts as not at all, for the player may have ordered anew. */
  f_payRe(purchase: ChargeInfo, answer: string): void {
    if (this.$_curPay !== purchase) return;
    let order: { code?: unknown; message?: unknown } | null;
    try {
      order = JSON.parse(answer);
    } catch {
      Manager_T.$_log.f_trace(LogType_T.$_WARNING, 'An order was answered with something else');
      return;
    }
    // Nobody may pay for an order that the server does not know.
    if (!order?.message || (order.code !== 0 && order.code !== '0')) {
      // Sold out or over, say: who is told that the network failed would try again and again.
      this.fail(order?.message && Number(order.code) ? foreignText(`${order.message}`) : undefined);
      return;
    }
    purchase.order = `${order.message}`;
    this.f_payImp(purchase);
    // The channel may have refused at once, and the player may have ordered anew.
    if (this.$_curPay === purchase) this.end();
  }
  f_payImp(purchase: ChargeInfo): void {
    models.f_getCharge().$_curChargeItem = purchase;
    this.handedOver = { key: purchase.key, time: Math.round(clock.now()) };
    GameManager.$_platform.pay(purchase);
  }
  /** A payment has come to nothing. What still waits for its order is another purchase. */
  f_clearPay(): void {
    if (this.$_curPay?.order) this.end();
    this.handedOver = null;
    // Whoever has left has given it up.
    if (models.f_getLogin().$_isLogin) FloatMsg.f_show(word('paymentUnfinished'));
  }
  private fail(why = word('commonIV88')): void {
    this.end();
    FloatMsg.f_show(why);
  }
  private tooLate(): void {
    this.fail();
  }
  private end(): void {
    this.$_curPay = null;
    Manager_T.$_render.f_remove(this.tooLate, this);
  }
  /** Whoever leaves buys nothing any more. */
  override f_logout(): void {
    this.end();
    this.handedOver = null;
  }

  // Prices as they read; where a store takes the money, what it asks

  f_getChargeText(price: number): string {
    return dollars(price, '$ ') ?? `${GameConst.f_CHONG_ZHI_TYPE}${price}`;
  }
  /** For a label. */
  f_getChargeText2(price: number): string {
    return dollars(price, '$ ') ?? `¥${price < 10 ? ' ' : ''}${price}`;
  }
  /** For digits in pictures; compact without a blank beside the sign. */
  f_getChargeImgText(price: number, isCompact = false): string {
    const blank = isCompact ? '' : ' ';
    return dollars(price, `$${blank}`) ?? `${price}${blank}$`;
  }
}

function productFor(price: number): ChargeIosCVO | undefined {
  return GameManager.$_platform.sdk.store?.f_getCvo(price, Config.payType ?? 1);
}
/** Empty for a price that the store does not have. */
function dollars(price: number, sign: string): string | undefined {
  if (!PlatformManager.f_useDollar) return undefined;
  const value = price > 0 ? productFor(price)?.$_value : price;
  return value === undefined ? '' : `${sign}${value}`;
}
