import type { BaseCMD_T } from '../core/net/BaseCMD_T';
import { nextHashCode } from '../engine';
import { callSafely } from './CallBackInfo_T';
import { Manager_T } from './Manager_T';

/** Base class of a feature's controller, which sends the requests of the feature. */
export class BaseControl_T {
  /** All controls in the order in which they were constructed. */
  static $_dic: BaseControl_T[] = [];

  /** Identifies the control as a listener of `EventFunManager`. */
  readonly hashCode = nextHashCode();

  constructor() {
    this.f_initCMD();
    BaseControl_T.$_dic.push(this);
  }

  /** Called when the role has entered the game. */
  static f_onLogin(): void {
    for (const control of BaseControl_T.$_dic) callSafely(control.f_onLogin, control);
  }
  /** Called when the role leaves the game. */
  static f_logout(): void {
    for (const control of BaseControl_T.$_dic) callSafely(control.f_logout, control);
  }

  /** Called by the constructor. The tester's console registers its messages here; features use `register`. */
  f_initCMD(): void {}
  f_onLogin(): void {}
  /** Override it to clear everything that belongs to the role. */
  f_logout(): void {}

  f_addCMD(protocol: number, type: new () => BaseCMD_T): void {
    Manager_T.$_socket.f_addCMD(protocol, type);
  }
  f_getCMD(protocol: number): BaseCMD_T | undefined {
    return Manager_T.$_socket.f_getCMD(protocol);
  }
  /** Sends the registered message with its current field values. */
  f_send(protocol: number): void {
    this.f_getCMD(protocol)?.f_send();
  }
}
