import { Manager_T } from '../../framework/Manager_T';
import { MathUtil_T } from '../../framework/util/MathUtil_T';
import { GameManager } from '../GameManager';
import { serverSeconds } from '../net/serverTime';
import { models } from '../registry/models';

const TEN_THOUSAND = 1e4;
const HUNDRED_MILLION = 1e8;
const DAY = 86400;

const word = (n: number, ...values: unknown[]) => Manager_T.$_lang.f_getContent(`commonIV${n}`, ...values);
const numeral = (n: number) => word(10 + n);
/** The whole part of what may be a hair below it, as 1.15 × 100 is. */
const floor = (n: number) => Math.floor(Number(n.toPrecision(15)));

/** Numbers, names and times as many screens show them, and what role ids tell of their server. */
export class GameUtil {
  /** From 100000 on in units of ten thousand or a hundred million. */
  static f_getNumShortStr3(n: number): string {
    if (n >= HUNDRED_MILLION) return Math.floor(n / 1e7) / 10 + word(5);
    if (n >= 1e6) return Math.floor(n / TEN_THOUSAND) + word(6);
    if (n >= 1e5) return Math.floor(n / 1e3) / 10 + word(6);
    return `${n}`;
  }
  /** In the same units, with exactly so many decimals; five digits still stand as they are. */
  static f_getBigNum(n: number, decimals = 0): string {
    const shorten = (unit: number) => (decimals ? (n / unit).toFixed(decimals) : `${Math.floor(n / unit)}`);
    if (n >= HUNDRED_MILLION) return shorten(HUNDRED_MILLION) + word(5);
    if (n >= TEN_THOUSAND && `${n}`.length > 5) return shorten(TEN_THOUSAND) + word(6);
    return `${n}`;
  }

  /** Cut, not rounded, to so many decimals. With `neverZero` the least amount shows in place of 0. */
  static f_fixNumber(value: number, decimals: number, neverZero = false): string {
    if (decimals <= 0) return `${value}`;
    const unit = 10 ** decimals;
    return `${(floor(value * unit) || (neverZero ? 1 : 0)) / unit}`;
  }
  /** What is left of HP: 0% and 100% only when that is so. */
  static f_fixHpPer(ratio: number, decimals: number): string {
    if (ratio <= 0) return '0%';
    if (ratio >= 1) return '100%';
    const percent = 100 * ratio;
    return `${decimals > 0 ? GameUtil.f_fixNumber(percent, decimals, true) : floor(percent) || 1}%`;
  }

  /** In words up to 99. */
  static f_numToChina(n: number): string {
    if (n <= 10) return numeral(n);
    if (n >= 100) return `${n}`;
    const tens = Math.floor(n / 10);
    const ones = n % 10;
    return (tens > 1 ? numeral(tens) : '') + numeral(10) + (ones ? numeral(ones) : '');
  }
  /** 1 is A. */
  static f_numToLetter(n: number): string {
    return n >= 1 && n <= 26 ? String.fromCharCode(64 + n) : 'a';
  }
  /** The hyperbolic tangent, 1 for what is no number. */
  static f_tanh(x: number): number {
    return Number.isNaN(x) ? 1 : Math.tanh(x);
  }

  /** 0 is Sunday. */
  static f_getWeekDayStr(day: number): string {
    return word(21 + day);
  }
  /** How long ago that moment was, in server seconds; at most 30 days. */
  static f_getOfflineShow(since: number): string {
    const gone = serverSeconds() - since;
    if (gone < 3600) return word(54, Math.max(1, Math.floor(gone / 60)));
    if (gone < DAY) return word(53, Math.floor(gone / 3600));
    return word(52, Math.min(30, Math.floor(gone / DAY)));
  }
  /** The picture of a money, by its label or its item. */
  static f_get_icon_by_label(label: string | number): string {
    const icons = GameManager.cvo.f_getMoneyIcon();
    const item = Number(label);
    if (!Number.isNaN(item)) return icons.f_getByItem(item)?.$_source ?? '';
    return icons.f_getByLabel(`${label}`)?.$_source ?? `comN1_money_${label}_png`;
  }

  /** The server on which a role was made. */
  static f_ridToSrvId(role: number): number {
    return Math.floor(role / 1e7);
  }
  static f_ridToSrvIndex(role: number): number {
    return GameUtil.f_srvIdToIndex(GameUtil.f_ridToSrvId(role));
  }
  /** The number that players know a server by. */
  static f_srvIdToIndex(server: number): number {
    return server % 1e4;
  }
  /** With the server before it, where players of several meet. */
  static f_crossName(name: string | null | undefined, server: number): string {
    const index = GameUtil.f_srvIdToIndex(server);
    return name && index > 0 ? `S${index}.${name}` : (name ?? '');
  }
  /** The server's own robots count as belonging to the player's server. */
  static f_crossNameByRid(name: string | null | undefined, role: number): string {
    const isRobot = role < MathUtil_T.$_MAX_INT;
    const server = isRobot ? models.f_getLogin().$_mergeMainSrvId : GameUtil.f_ridToSrvId(role);
    return GameUtil.f_crossName(name, server);
  }

  static f_getDis(x1: number, y1: number, x2: number, y2: number): number {
    return Math.hypot(x2 - x1, y2 - y1);
  }
}
