import type { ChargeInfo } from '../charge/purchase/ChargeInfo';
import { bridge } from '../engine';
import { buy, nameOf } from './apple';
import { HaiWaiSDK } from './HaiWaiSDK';

export class KvHaiWaiIosSDK extends HaiWaiSDK {
  protected override readonly userKey = 'userid';
  protected override readonly logoutCallback = 'onLoginout';

  protected override listen(): void {
    super.listen();
    // The app sends this without being asked.
    bridge.on('getPackIdCB', () => {});
  }
  protected override accountOf(user: string): string {
    return nameOf(user);
  }
  protected override spell(event: string): string {
    return event.replace(/[ -]/g, '_');
  }
  override pay(purchase: ChargeInfo): void {
    const product = this.productOf(purchase);
    if (!product) return;
    const { id, $_value, $_name } = product;
    buy({ product_id: id, product_money: String($_value), product_name: $_name }, purchase);
  }
  override f_goAppStore(): void {
    bridge.call('goAppStore');
  }
}
