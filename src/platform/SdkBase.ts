import type { ChargeInfo } from '../charge/purchase/ChargeInfo';
import type { ChargeIosCVODic } from '../charge/purchase/tables';
import { controls } from '../core/registry/controls';
import { models } from '../core/registry/models';
import { bridge, copyText } from '../engine';
import { EventFunManager } from '../framework/EventFunManager';
import { LogType_T } from '../framework/LogType_T';
import { Manager_T } from '../framework/Manager_T';
import { LoginEvent } from '../login/LoginEvent';
import { idText, urlParameter } from './input';
import type { ShareInfo } from './share/ShareInfo';

/**
 * Base class of the adapters for the publishing channels, with everything that the game needs from a channel. This
 * class itself serves builds without a channel, where the account comes from the page URL or the login screen.
 */
export class SdkBase {
  /** Id of the player on the channel's platform. */
  $_pfUid = '';
  private whenReady: (() => void) | null = null;

  f_init(done: () => void, target?: unknown): void {
    Object.assign(models.f_getLogin(), {
      $_clientName: urlParameter('username'),
      $_channel: urlParameter('channel'),
      $_logintTime: Number.parseInt(urlParameter('timestamp'), 10) || 0,
      $_loginBunch: urlParameter('sign'),
    });
    this.listen();
    done.call(target);
  }
  /** Call in `f_init` if the channel needs time to initialise. The start-up continues when `ready` is called. */
  protected wait(done: () => void, target: unknown): void {
    this.whenReady = () => done.call(target);
  }
  protected ready(): void {
    const done = this.whenReady;
    this.whenReady = null;
    done?.();
  }

  // Account

  /** Whether the channel can log the account out. It raises `$_SDK_LOGIN_OUT` when it has done so. */
  readonly logsOut: boolean = false;
  /** Logs the account in (true) or out (false). */
  f_login(_login?: boolean): void {
    this.raise(LoginEvent.$_SDK_LOGIN_SUCCEED);
  }
  f_getPfUid(): string {
    return this.$_pfUid;
  }
  f_onLoginSuccess(_answer: unknown): void {}
  f_onLogout(_notice?: unknown): void {}
  f_onLoginFailed(_notice?: unknown): void {}

  /** Call when the channel has logged in an account. Does nothing if the response contains no account. */
  protected logIn(account: unknown, channel: unknown): void {
    const $_clientName = idText(account);
    if (!$_clientName) {
      Manager_T.$_log.f_trace(LogType_T.$_WARNING, `${this.constructor.name}: a login without an account`);
      return;
    }
    Object.assign(models.f_getLogin(), { $_clientName, $_channel: idText(channel) });
    this.raise(LoginEvent.$_SDK_LOGIN_SUCCEED);
  }
  protected raise(event: string): void {
    EventFunManager.f_dispatchFun(models.f_getLogin(), event);
  }

  /** Id of the role that has invited the player, or 0. */
  f_getInviterId(): number {
    return 0;
  }

  // Purchases

  /** Products of the app store, if it has its own prices. */
  get store(): ChargeIosCVODic | null {
    return null;
  }
  /**
   * Starts the payment of an order that the server has accepted. By default, the host app (the app around the client)
   * handles the payment.
   */
  pay(purchase: ChargeInfo): void {
    bridge.call('doPay', purchase.f_toObjectString());
  }
  /** Registers the functions that the host app can call. */
  protected listen(): void {
    bridge.on('payErro', this.f_payErro, this);
  }
  /** Called when a payment has failed. */
  f_payErro(): void {
    controls.find('$_charge')?.f_clearPay();
  }

  // Reports to the channel

  f_exportServerSelected(): void {}
  f_exportCreate(): void {}
  f_exportLevel(): void {}
  /** `event` is a constant of `ExportConst`. */
  f_exporOther(_event: number, _text?: string): void {}
  /** Called when a role has entered the game, also after a lost connection. */
  f_enterGame(): void {}
  /** Reports a chat message. `partner` is the role id of the other player in a private chat. */
  f_chatMonitor(_channel: number, _message: string, _partner: number): void {}

  /** Data of the player in the format of the channels' libraries. */
  get f_useData() {
    const { $_serverId, $_serverName } = models.f_getLogin();
    const role = models.$_role;
    return {
      server_id: String($_serverId),
      server_name: $_serverName,
      role_id: role?.id ?? 0,
      role_name: role?.f_nickName ?? '',
      level: role?.f_level ?? 0,
    };
  }

  // Leaving the game

  f_exitPre(): void {
    controls.$_config.f_exitCB();
  }
  /** Closes the page, or returns to the login screen. Browsers only close pages that a script has opened. */
  f_exit(): void {
    globalThis.close?.();
    if (!globalThis.closed) controls.$_config.f_changeServer();
  }
  f_exitCb(_answer?: unknown): void {}
  /**
   * Called before the game restarts. If the channel must log the player out first, returns true, and the channel calls
   * `restart` afterwards.
   */
  f_kick(_restart: () => void): boolean {
    return false;
  }

  // Friends and followers

  f_share(_share: ShareInfo): void {}
  f_showShare(): void {}
  f_fbInivit(): void {}
  /** Asks the player for permission to send him messages with these templates. */
  f_requestSubscribeMessage(_templates: readonly string[]): void {}
  f_addDesk(): void {}
  /** Shows the player how to follow the game on the channel's platform. */
  f_concert(): void {}
  f_isFocus(): boolean {
    return false;
  }
  /** Asks the player to verify his identity. */
  f_verifyAdult(): void {}
  f_isVerify(): boolean {
    return false;
  }
  /** Checks whether the player may join the channel's VIP club. */
  f_checkSVIP(): void {}
  /** Lets the player join the club. */
  f_addSVIP(): void {}

  // Device

  f_goLink(_address: string): void {}
  f_goAppStore(): void {}
  f_copy(text: string): boolean {
    copyText(text);
    return true;
  }
  f_getPaste(_done: (text: string) => void): void {}
}
