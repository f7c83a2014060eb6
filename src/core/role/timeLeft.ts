import { DateUtil_T } from '../../framework/util/DateUtil_T';
import { serverSeconds } from '../net/serverTime';

/** Formats the time until `end` (in seconds, server time). */
export function timeLeft(end: number): string {
  const now = serverSeconds();
  return DateUtil_T.f_formatStr(end - now, DateUtil_T.$_DD_HH_MM_SS);
}
