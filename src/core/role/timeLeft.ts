import { DateUtil_T } from '../../framework/util/DateUtil_T';
import { serverSeconds } from '../net/serverTime';

/** The time until a server second, as the player reads it. */
export function timeLeft(end: number): string {
  const now = serverSeconds();
  return DateUtil_T.f_formatStr(end - now, DateUtil_T.$_DD_HH_MM_SS);
}
