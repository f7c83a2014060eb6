import { serverSeconds } from '../../../core/net/serverTime';
import { word } from '../../../framework/LangManager_T';
import { DateUtil_T } from '../../../framework/util/DateUtil_T';
import type { TitleListItem } from '../records';

/** Returns the remaining time of a title as text. */
export function remainingTime({ $_startTime, $_seconds }: TitleListItem): string {
  if (!$_seconds) return word('titleIV7');
  const now = serverSeconds();
  return DateUtil_T.f_formatStr($_startTime + $_seconds - now, DateUtil_T.$_DD_HH_MM_SS);
}
