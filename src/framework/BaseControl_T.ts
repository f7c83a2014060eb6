import type { BaseCMD_T } from '../core/net/BaseCMD_T';
import { nextHashCode } from '../engine';
import { callSafely } from './CallBackInfo_T';
import { Manager_T } from './Manager_T';

/** The requests of a feature and the registration of its messages. */
export class BaseControl_T {
  /** Every control, in order of construction. */
  static $_dic: BaseControl_T[] = [];

  /** Lets a control listen on the function bus. */
  readonly hashCode = nextHashCode();

  constructor() {
    this.f_initCMD();
    BaseControl_T.$_dic.push(this);
  }

  /** The role has entered the game. */
  static f_onLogin(): void {
    for (const control of BaseControl_T.$_dic) callSafely(control.f_onLogin, control);
  }
  /** It leaves. */
  static f_logout(): void {
    for (const control of BaseControl_T.$_dic) callSafely(control.f_logout, control);
  }

  f_initCMD(): void {}
  f_onLogin(): void {}
  /** Forgets what belongs to the role. */
  f_logout(): void {}

  f_addCMD(protocol: number, type: new () => BaseCMD_T): void {
    Manager_T.$_socket.f_addCMD(protocol, type);
  }
  f_getCMD(protocol: number): BaseCMD_T | undefined {
    return Manager_T.$_socket.f_getCMD(protocol);
  }
  /** Sends the registered message with the values it holds. */
  f_send(protocol: number): void {
    this.f_getCMD(protocol)?.f_send();
  }
}
