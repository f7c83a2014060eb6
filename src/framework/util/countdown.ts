import { DateUtil_T } from './DateUtil_T';

const HOUR = 3600;

/**
 * Formats a remaining time as "MM:SS", or as "HH:MM:SS" from one hour on. With `unitWords`, the names of the units
 * follow the numbers instead of the colons.
 */
export function countdown(seconds: number, unitWords = false): string {
  const pattern = seconds >= HOUR ? DateUtil_T.$_HH_MM_SS : DateUtil_T.$_MM_SS;
  return DateUtil_T.f_formatStr(seconds, pattern, true, false, unitWords);
}
