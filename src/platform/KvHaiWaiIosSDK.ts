/*
 * Adapts the inherited overseas channel to the iOS app: it sets the key and callback names,
 * delegates account names and purchases to the helpers in `ios`, and reaches the app store over
 * the bridge.
 */
import type { ChargeInfo } from '../charge/purchase/ChargeInfo';
import { bridge } from '../engine';
import { HaiWaiSDK } from './HaiWaiSDK';
import { accountName, buyInAppStore } from './ios';

/** The overseas app for iOS. */
export class KvHaiWaiIosSDK extends HaiWaiSDK {
  protected override readonly userKey = 'userid';
  protected override readonly logoutCallback = 'onLoginout';

  protected override listen(): void {
    super.listen();
    // The app also calls this function, but the game does not need it.
    bridge.on('getPackIdCB', () => {});
  }
  protected override accountOf(user: string): string {
    return accountName(user);
  }
  protected override formatEvent(event: string): string {
    // The `g` flag replaces each space and hyphen separately, so `level up-2` becomes
    // `level_up_2`.
    return event.replace(/[ -]/g, '_');
  }
  override pay(purchase: ChargeInfo): void {
    const product = this.productOf(purchase);
    // A purchase without a matching product ends here, before the store is called.
    if (!product) return;
    const { id, $_value, $_name } = product;
    buyInAppStore({ product_id: id, product_money: String($_value), product_name: $_name }, purchase);
  }
  override f_goAppStore(): void {
    bridge.call('goAppStore');
  }
}
