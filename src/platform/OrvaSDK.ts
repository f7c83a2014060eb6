import type { ChargeInfo } from '../charge/purchase/ChargeInfo';
import { FloatMsg } from '../core/ui/FloatMsg';
import { word } from '../framework/LangManager_T';
import { type Answer, H5SDK, type Handler } from './H5SDK';

/** The library that the scripts of several channels define. */
export interface OrvaLib {
  /** The parameters with which the channel has opened the page. */
  getURLVar(done: Handler): void;
  getUser(done: Handler): void;
  pay(order: object): void;
  /** Sets the link that is shared. `done` is called when the player has shared it. */
  shareConfig(share: object, done: Handler): void;
  showFocus(): void;
  showShare(): void;
  verify(done: Handler): void;
  checkSVIP(done: Handler): void;
  connectSVIP(): void;
  addSVIP(): void;
  repeatLogin(restart: () => void): void;
  enterGame(player: object): void;
  roleCreated(player: object): void;
  roleLevelUp(player: object): void;
  serverSelected(server: object): void;
  serverLoginStat(login: object): void;
}
declare const OrvaLib: new () => OrvaLib;

/** Base class of the channels that use `OrvaLib`. */
export abstract class OrvaSDK extends H5SDK<OrvaLib> {
  protected override makeLibrary(): OrvaLib {
    return new OrvaLib();
  }

  override pay({ order, money, rate }: ChargeInfo): void {
    // The library is missing if the page URL has the parameter `sys`: see `H5SDK`.
    if (!this.library) this.f_payErro();
    this.library?.pay({
      cp_order_id: order,
      money: money * 100,
      coin_unit: word('sdkIV1'),
      ratio: rate,
      ...this.f_useData,
      cb_pay: (answer: Answer) => this.f_payCb(answer),
    });
  }
  /** Only shows a message. The game server sends the purchased items. */
  f_payCb(answer: Answer): void {
    if (answer?.status === 'success') FloatMsg.f_show(word('sdkIV6'));
  }

  override f_exportLevel(): void {
    this.library?.roleLevelUp(this.f_useData);
  }
}
