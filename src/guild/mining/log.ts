import { LogType_T } from '../../framework/LogType_T';
import { Manager_T } from '../../framework/Manager_T';

/** Writes a line without the name of the feature. */
export function logPlain(text: string): void {
  Manager_T.$_log.f_trace(LogType_T.$_INFO, text);
}
export function log(text: string, ...values: unknown[]): void {
  Manager_T.$_log.f_trace(LogType_T.$_INFO, `☎☎☎-跨服挖矿--${text}`, ...values);
}
