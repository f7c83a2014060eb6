import { Manager_T } from '../../framework/Manager_T';
import { MathUtil_T } from '../../framework/util/MathUtil_T';
import { GameManager } from '../GameManager';
import { serverSeconds } from '../net/serverTime';
import { models } from '../registry/models';

const TEN_THOUSAND = 1e4;
const HUNDRED_MILLION = 1e8;
/** In seconds. */
const DAY = 86400;

/** Returns the text "commonIV…" of the language table with this number. */
const word = (n: number, ...values: unknown[]) => Manager_T.$_lang.f_getContent(`commonIV${n}`, ...values);
/** Returns the Chinese numeral for 0 to 10. */
const numeral = (n: number) => word(10 + n);
/** Rounds down after correcting floating-point errors: 1.15 × 100 is slightly below 115, but this returns 115. */
const floor = (n: number) => Math.floor(Number(n.toPrecision(15)));

/** Formats numbers, names and times, and finds the server of a role. */
export class GameUtil {
  /** Shortens numbers of 100,000 or more. The result is in units of 10,000 or 100 million. */
  static f_getNumShortStr3(n: number): string {
    if (n >= HUNDRED_MILLION) return Math.floor(n / 1e7) / 10 + word(5);
    if (n >= 1e6) return Math.floor(n / TEN_THOUSAND) + word(6);
    if (n >= 1e5) return Math.floor(n / 1e3) / 10 + word(6);
    return `${n}`;
  }
  /**
   * Shortens numbers with more than five digits to the same units as `f_getNumShortStr3`, with a fixed number of
   * decimals.
   */
  static f_getBigNum(n: number, decimals = 0): string {
    const shorten = (unit: number) => (decimals ? (n / unit).toFixed(decimals) : `${Math.floor(n / unit)}`);
    if (n >= HUNDRED_MILLION) return shorten(HUNDRED_MILLION) + word(5);
    if (n >= TEN_THOUSAND && `${n}`.length > 5) return shorten(TEN_THOUSAND) + word(6);
    return `${n}`;
  }

  /**
   * Rounds the number down to this many decimals. If `decimals` is 0, the number does not change. With `neverZero`, the
   * smallest positive value is returned instead of 0.
   */
  static f_fixNumber(value: number, decimals: number, neverZero = false): string {
    if (decimals <= 0) return `${value}`;
    const unit = 10 ** decimals;
    return `${(floor(value * unit) || (neverZero ? 1 : 0)) / unit}`;
  }
  /** Formats remaining HP (0 to 1) as a percentage. Returns 0% and 100% only for exactly 0 and 1. */
  static f_fixHpPer(ratio: number, decimals: number): string {
    if (ratio <= 0) return '0%';
    if (ratio >= 1) return '100%';
    const percent = 100 * ratio;
    return `${decimals > 0 ? GameUtil.f_fixNumber(percent, decimals, true) : floor(percent) || 1}%`;
  }

  /** Returns a number up to 99 in Chinese numerals, a larger one in digits. */
  static f_numToChina(n: number): string {
    if (n <= 10) return numeral(n);
    if (n >= 100) return `${n}`;
    const tens = Math.floor(n / 10);
    const ones = n % 10;
    return (tens > 1 ? numeral(tens) : '') + numeral(10) + (ones ? numeral(ones) : '');
  }
  /** Returns the letter with this number: 1 is A, 26 is Z. Returns "a" for all other numbers. */
  static f_numToLetter(n: number): string {
    return n >= 1 && n <= 26 ? String.fromCharCode(64 + n) : 'a';
  }
  /** Hyperbolic tangent. Returns 1 for NaN. */
  static f_tanh(x: number): number {
    return Number.isNaN(x) ? 1 : Math.tanh(x);
  }

  /** Returns the name of a weekday. 0 is Sunday. */
  static f_getWeekDayStr(day: number): string {
    return word(21 + day);
  }
  /** Returns how long a player has been offline, at most 30 days. `since` is in seconds (server time). */
  static f_getOfflineShow(since: number): string {
    const seconds = serverSeconds() - since;
    if (seconds < 3600) return word(54, Math.max(1, Math.floor(seconds / 60)));
    if (seconds < DAY) return word(53, Math.floor(seconds / 3600));
    return word(52, Math.min(30, Math.floor(seconds / DAY)));
  }
  /** Returns the icon of a currency, by its label or item id. */
  static f_get_icon_by_label(label: string | number): string {
    const icons = GameManager.cvo.f_getMoneyIcon();
    const item = Number(label);
    if (!Number.isNaN(item)) return icons.f_getByItem(item)?.$_source ?? '';
    return icons.f_getByLabel(`${label}`)?.$_source ?? `comN1_money_${label}_png`;
  }

  /** Returns the id of the server on which the role was created. */
  static f_ridToSrvId(role: number): number {
    return Math.floor(role / 1e7);
  }
  static f_ridToSrvIndex(role: number): number {
    return GameUtil.f_srvIdToIndex(GameUtil.f_ridToSrvId(role));
  }
  /** Returns the server number that players see. */
  static f_srvIdToIndex(server: number): number {
    return server % 1e4;
  }
  /** Adds the number of the server to a player's name, for places where players of several servers meet. */
  static f_crossName(name: string | null | undefined, server: number): string {
    const index = GameUtil.f_srvIdToIndex(server);
    return name && index > 0 ? `S${index}.${name}` : (name ?? '');
  }
  /**
   * Adds the number of the role's server to the role's name. If the role id contains no server, adds the number of the
   * current server.
   */
  static f_crossNameByRid(name: string | null | undefined, role: number): string {
    const lacksServer = role < MathUtil_T.$_MAX_INT;
    const server = lacksServer ? models.f_getLogin().$_mergeMainSrvId : GameUtil.f_ridToSrvId(role);
    return GameUtil.f_crossName(name, server);
  }

  static f_getDis(x1: number, y1: number, x2: number, y2: number): number {
    return Math.hypot(x2 - x1, y2 - y1);
  }
}
