import type { ChargeInfo } from '../charge/purchase/ChargeInfo';
import type { ChargeIosCVODic } from '../charge/purchase/tables';
import { controls } from '../core/registry/controls';
import { models } from '../core/registry/models';
import { bridge, copyText } from '../engine';
import { EventFunManager } from '../framework/EventFunManager';
import { LogType_T } from '../framework/LogType_T';
import { Manager_T } from '../framework/Manager_T';
import { LoginEvent } from '../login/LoginEvent';
import { pageOption, textOf } from './input';
import type { ShareInfo } from './share/ShareInfo';

/**
 * What the game asks of a publishing channel. By itself it serves a build without one, whose account comes from the
 * page's address or from the login screen. The adapter of a channel overrides what that channel has.
 */
export class SdkBase {
  /** The player's id on the channel's own platform. */
  $_pfUid = '';
  private whenReady: (() => void) | null = null;

  f_init(done: () => void, target?: unknown): void {
    Object.assign(models.f_getLogin(), {
      $_clientName: pageOption('username'),
      $_channel: pageOption('channel'),
      $_logintTime: Number.parseInt(pageOption('timestamp'), 10) || 0,
      $_loginBunch: pageOption('sign'),
    });
    this.listen();
    done.call(target);
  }
  /** For channels that take a while: start-up waits until `ready`. */
  protected wait(done: () => void, target: unknown): void {
    this.whenReady = () => done.call(target);
  }
  protected ready(): void {
    const done = this.whenReady;
    this.whenReady = null;
    done?.();
  }

  // The account

  /** It can log the account out, and then tells. */
  readonly logsOut: boolean = false;
  /** Logs the account in, or out for another one. */
  f_login(_login?: boolean): void {
    this.raise(LoginEvent.$_SDK_LOGIN_SUCCEED);
  }
  f_getPfUid(): string {
    return this.$_pfUid;
  }
  f_onLoginSuccess(_answer: unknown): void {}
  f_onLogout(_notice?: unknown): void {}
  f_onLoginFailed(_notice?: unknown): void {}

  /** The channel has logged an account in. An answer without one is as good as none. */
  protected logIn(account: unknown, channel: unknown): void {
    const $_clientName = textOf(account);
    if (!$_clientName) {
      Manager_T.$_log.f_trace(LogType_T.$_WARNING, `${this.constructor.name}: a login without an account`);
      return;
    }
    Object.assign(models.f_getLogin(), { $_clientName, $_channel: textOf(channel) });
    this.raise(LoginEvent.$_SDK_LOGIN_SUCCEED);
  }
  protected raise(event: string): void {
    EventFunManager.f_dispatchFun(models.f_getLogin(), event);
  }

  /** The role whose invitation has brought the player, or 0. */
  f_getInviterId(): number {
    return 0;
  }

  // Purchases

  /** The products of the store that takes the payments, where it has prices of its own. */
  get store(): ChargeIosCVODic | null {
    return null;
  }
  /** Starts the payment of an order that the server has accepted: here whatever shows the page takes it. */
  pay(purchase: ChargeInfo): void {
    bridge.call('doPay', purchase.f_toObjectString());
  }
  /** Hears what the host says. */
  protected listen(): void {
    bridge.on('payErro', this.f_payErro, this);
  }
  /** The payment has come to nothing. */
  f_payErro(): void {
    controls.find('$_charge')?.f_clearPay();
  }

  // What the channel is told

  f_exportServerSelected(): void {}
  f_exportCreate(): void {}
  f_exportLevel(): void {}
  /** One of `ExportConst`. */
  f_exporOther(_event: number, _text?: string): void {}
  f_enterGame(): void {}
  /** What the player says; the partner's role id in a private chat. */
  f_chatMonitor(_channel: number, _message: string, _partner: number): void {}

  /** The player, as the libraries of channels want to have it. */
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

  // Out of the game

  f_exitPre(): void {
    controls.$_config.f_exitCB();
  }
  /** A page may only close when a script has opened it. */
  f_exit(): void {
    globalThis.close?.();
    if (!globalThis.closed) controls.$_config.f_changeServer();
  }
  f_exitCb(_answer?: unknown): void {}
  /** True when the channel takes the restart over and will call back. */
  f_kick(_restart: () => void): boolean {
    return false;
  }

  // Friends and followers

  f_share(_share: ShareInfo): void {}
  f_showShare(): void {}
  f_fbInivit(): void {}
  /** Asks for permission to send the player messages of these templates. */
  f_requestSubscribeMessage(_templates: readonly string[]): void {}
  f_addDesk(): void {}
  /** Shows how to follow the game's account. */
  f_concert(): void {}
  f_isFocus(): boolean {
    return false;
  }
  f_verifyAdult(): void {}
  f_isVerify(): boolean {
    return false;
  }
  f_checkSVIP(): void {}
  f_addSVIP(): void {}

  // The device

  f_goLink(_address: string): void {}
  f_goAppStore(): void {}
  /** Returns whether the text is on its way to the clipboard. */
  f_copy(text: string): boolean {
    return copyText(text);
  }
  f_getPaste(_done: (text: string) => void): void {}
}
