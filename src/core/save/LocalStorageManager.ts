import { deviceStore } from '../../engine/device';
import { faults } from '../../engine/events';
import { serverClock } from '../net/serverTime';
import { models } from '../registry/models';

/** Flags that are valid for one day of the server. */
export interface DailyCheck {
  /** Start of that day, in seconds since 1970. */
  day: number;
  /** The flags that are set, by role id and key. */
  check: Record<string, true>;
}

/**
 * Saves data on this device, as JSON under the keys below. Also saves flags that a role sets for one day, such as "do
 * not ask again today".
 */
export class LocalStorageManager {
  static readonly $_chat = 'chat';
  /** Settings of the endless trial: automatic fights and seen red dots. */
  static readonly $_nShilian = 'nshilian';
  /** Groups of treasure bosses (`pve/babyboss`) that the client has already announced to the player. */
  static readonly $_babyBoss = 'babyBoss';
  /** Auction items for which the player has been the highest bidder. */
  static readonly $_paimai = 'paimai';
  /**
   * Set when the app has downloaded the rest of its files (see `GameConst.$_isFirstPacket`). The client reports this to
   * the channel at the next login.
   */
  static readonly $_load2Part = 'load2Part';
  static readonly $_dailyCheck = 'dailyCheck';
  /** Windows about the best players (`social/showoff`) that the player has switched off for today. */
  static readonly $_xuanyao = 'xuanyao';
  /** Whether the privacy consent is ticked: "true" or "false". */
  static readonly $_gou = 'gou';

  f_setItem(key: string, value: unknown): void {
    deviceStore.set(key, JSON.stringify(value));
  }
  /** Returns null if the key does not exist or its text is not valid JSON. */
  f_getItem<T>(key: string): T | null {
    const text = deviceStore.get(key);
    if (!text) return null;
    try {
      return JSON.parse(text) as T;
    } catch (error) {
      faults.report(`device storage "${key}"`, error);
      return null;
    }
  }
  f_deleteItem(key: string): void {
    deviceStore.remove(key);
  }
  f_clearAll(): void {
    deviceStore.clear();
  }

  f_dailyCheckKey(key: string | number): string {
    return `${models.$_role?.id ?? 0}_${key}`;
  }
  /** Returns the flags of the current day. Each day starts without flags, at midnight in the server's time. */
  f_getDailyCheck(): DailyCheck {
    const saved = this.f_getItem<DailyCheck>(LocalStorageManager.$_dailyCheck);
    const flags = saved?.check ? saved : { day: 0, check: {} };
    const today = serverClock().f_getZeroSec();
    return today > 0 && today !== flags.day ? { day: today, check: {} } : flags;
  }
  f_isDailyCheck(key: string | number): boolean {
    return this.f_dailyCheckKey(key) in this.f_getDailyCheck().check;
  }
  f_setDailyCheck(key: string | number, on: boolean): void {
    const flags = this.f_getDailyCheck();
    const name = this.f_dailyCheckKey(key);
    if (name in flags.check === on) return;
    if (on) flags.check[name] = true;
    else delete flags.check[name];
    this.f_setItem(LocalStorageManager.$_dailyCheck, flags);
  }
}
