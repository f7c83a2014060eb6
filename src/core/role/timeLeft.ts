import { DateUtil_T } from '../../framework/util/DateUtil_T';
import { models } from '../registry/models';

/** The time until a server second, as the player reads it. */
export function timeLeft(end: number): string {
  const now = models.f_getLogin().$_serverTimeInfo.f_serverSecond;
  return DateUtil_T.f_formatStr(end - now, DateUtil_T.$_DD_HH_MM_SS);
}
