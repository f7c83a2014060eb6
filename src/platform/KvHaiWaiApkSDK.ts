/*
 * Sends purchases to the Android app as a JSON order over the bridge, with product data from the
 * inherited `productOf`.
 */
import type { ChargeInfo } from '../charge/purchase/ChargeInfo';
import { bridge } from '../engine';
import { HaiWaiSDK } from './HaiWaiSDK';
import { ReportManager } from './ReportManager';

/** The overseas app for Android. */
export class KvHaiWaiApkSDK extends HaiWaiSDK {
  override pay(purchase: ChargeInfo): void {
    const product = this.productOf(purchase);
    // Without a matching product, nothing is sent to the app.
    if (!product) return;
    const order = {
      order: purchase.order,
      haiwaiMoney: product.$_value,
      haiwaiId: product.id,
      tName: product.$_name,
      tDes: '',
      roleInfo: JSON.stringify(ReportManager.f_instance.f_getExportBaseInfo()),
    };
    // `roleInfo` is already a JSON string, so it ends up encoded twice and needs its own parse.
    bridge.call('doPay', JSON.stringify(order));
  }
  override f_goAppStore(): void {
    bridge.call('goAppStore', 'com.android.vending');
  }
}
