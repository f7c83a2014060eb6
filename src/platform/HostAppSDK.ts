import type { ChargeInfo } from '../charge/purchase/ChargeInfo';
import type { ChargeIosCVO } from '../charge/purchase/tables';
import { controls } from '../core/registry/controls';
import { models } from '../core/registry/models';
import { bridge } from '../engine';
import { LogType_T } from '../framework/LogType_T';
import { Manager_T } from '../framework/Manager_T';
import { LoginEvent } from '../login/LoginEvent';
import { idText, parseObject } from './input';
import { ReportManager } from './ReportManager';
import { SdkBase } from './SdkBase';

/** Base class of channels that run the game inside their app (the host app). `bridge` connects the two. */
export abstract class HostAppSDK extends SdkBase {
  /** Name of the field that contains the account. Differs between the apps. */
  protected readonly userKey: string = 'uid';
  /** Name of the callback for a logout. Differs between the apps. */
  protected readonly logoutCallback: string = 'onLogout';

  override f_init(done: () => void, target?: unknown): void {
    bridge.on('onGetSystemMsg', this.rememberDevice, this);
    this.listen();
    bridge.call('getSystemMsg', 'getSystemMsg2');
    done.call(target);
  }
  protected override listen(): void {
    super.listen();
    bridge.on('onLoginSuccess', this.f_onLoginSuccess, this);
    bridge.on(this.logoutCallback, this.f_onLogout, this);
    bridge.on('onLoginFailed', this.f_onLoginFailed, this);
    bridge.on('exitCb', this.f_exitCb, this);
  }
  private rememberDevice(answer: string): void {
    const { deviceBrand, systemModel, systemVersion } = parseObject(answer);
    Object.assign(models.f_getLogin(), {
      $_deviceBrand: idText(deviceBrand),
      $_systemModel: idText(systemModel),
      $_systemVersion: idText(systemVersion),
    });
  }

  // Account

  override readonly logsOut = true;
  override f_login(login?: boolean): void {
    if (login) bridge.call('login', 'morvi_login');
    else bridge.call('logout', 'morvi_logout');
  }
  override f_onLoginSuccess(answer: string): void {
    const { [this.userKey]: user, packageId } = parseObject(answer);
    this.logIn(this.accountOf(idText(user)), packageId);
  }
  /** Returns the account name for a user of the channel. */
  protected accountOf(user: string): string {
    return user;
  }
  override f_onLogout(): void {
    this.raise(LoginEvent.$_SDK_LOGIN_OUT);
  }
  override f_onLoginFailed(): void {
    this.raise(LoginEvent.$_SDK_LOGIN_OUT);
  }

  // Purchases

  /**
   * Returns the product of the app store with this price. Logs an error if there is none, which is a mistake in the
   * table.
   */
  protected productOf({ money }: ChargeInfo): ChargeIosCVO | undefined {
    const product = this.store?.f_getCvo(money, Config.payType ?? 1);
    if (!product) Manager_T.$_log.f_trace(LogType_T.$_ERROR, `No product of the store costs ${money}`);
    return product;
  }

  // Reports to the channel

  override f_exportServerSelected(): void {
    this.report('exportServerSelected');
  }
  override f_exportCreate(): void {
    this.report('exportCreate');
  }
  override f_exportLevel(): void {
    this.report('exportLevel');
  }
  /** Calls a function of the app with all known data of the player. */
  protected report(call: string, fields?: object): void {
    bridge.call(call, JSON.stringify({ ...ReportManager.f_instance.f_getExportBaseInfo(), ...fields }));
  }

  // Leaving the game: asks the app first, then the player

  override f_exitPre(): void {
    bridge.call('exitPre');
  }
  override f_exitCb(): void {
    controls.$_config.f_exitCB();
  }
  override f_exit(): void {
    bridge.call('exit');
  }
}
