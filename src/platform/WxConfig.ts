import { LogType_T } from '../framework/LogType_T';
import { Manager_T } from '../framework/Manager_T';

interface SystemInfo {
  system: string;
  model?: string;
}

/** Replaces the functions of the surrounding app when the game runs in a normal page and not as a mini-game. */
export class DebugPlatform {
  async getUserInfo(): Promise<{ nickName: string }> {
    return { nickName: 'username' };
  }
  async getSystemInfo(): Promise<SystemInfo> {
    return { system: 'system' };
  }
  async login(): Promise<void> {}
  async share(): Promise<void> {}
  async init(): Promise<void> {}
  async logout(): Promise<void> {}
}

/** Delay in milliseconds before the device information is requested, and again before `done` is called. */
const DELAY = 100;

/** Information about the device. A mini-game gets it from the app in which it runs. */
export class WxConfig {
  static readonly f_instance = new WxConfig();

  $_wxSystemInfo: SystemInfo | null = null;
  private done: (() => void) | null = null;

  f_getUserInfo(done: () => void, target?: unknown): void {
    this.done = () => done.call(target);
    Manager_T.$_render.f_add(this.requestInfo, this, DELAY, 1);
  }
  private async requestInfo(): Promise<void> {
    const { wx = new DebugPlatform() } = globalThis as { wx?: Pick<DebugPlatform, 'getSystemInfo'> };
    try {
      this.$_wxSystemInfo = await wx.getSystemInfo();
      Manager_T.$_render.f_add(this.callDone, this, DELAY, 1);
    } catch (error) {
      log('catch ', error);
    }
  }
  private callDone(): void {
    log(this.$_wxSystemInfo?.system, this.$_wxSystemInfo?.model);
    const { done } = this;
    this.done = null;
    done?.();
  }
}

function log(...parts: unknown[]): void {
  Manager_T.$_log.f_trace(LogType_T.$_DEBUG, ...parts);
}
