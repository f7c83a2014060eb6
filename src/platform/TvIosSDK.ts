import type { ChargeInfo } from '../charge/purchase/ChargeInfo';
import type { ChargeIosCVODic } from '../charge/purchase/tables';
import { GameManager } from '../core/GameManager';
import { HostAppSDK } from './HostAppSDK';
import { accountName, buyInAppStore } from './ios';

export class TvIosSDK extends HostAppSDK {
  protected override readonly userKey = 'userId';

  /**
   * Does less than the base class: the host app provides no information about the device, and `f_login` registers the
   * callbacks.
   */
  override f_init(done: () => void, target?: unknown): void {
    done.call(target);
  }
  protected override accountOf(user: string): string {
    return accountName(user);
  }
  override f_login(login?: boolean): void {
    this.listen();
    super.f_login(login);
  }
  override get store(): ChargeIosCVODic {
    return GameManager.cvo.f_getChargeIos();
  }
  override pay(purchase: ChargeInfo): void {
    const product = this.productOf(purchase);
    if (product) buyInAppStore({ product_id: product.id }, purchase);
  }
}
