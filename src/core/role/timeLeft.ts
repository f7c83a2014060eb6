import { DateUtil_T } from '../../framework/util/DateUtil_T';
import { serverSeconds } from '../net/serverTime';

/** Formats the time until `end` (in seconds, server time). */
export function timeLeft(end: number): string {
  const now = serverSeconds();
  return DateUtil_T.f_formatStr(end - now, DateUtil_T.$_DD_HH_MM_SS);
}

/** Formats seconds as 01:02:05. Days are counted as hours. */
export function clockText(seconds: number): string {
  const left = Math.max(0, Math.floor(seconds));
  const units = [left / 3600, (left % 3600) / 60, left % 60];
  return units.map((unit) => DateUtil_T.f_getFormatValue(Math.floor(unit))).join(':');
}
