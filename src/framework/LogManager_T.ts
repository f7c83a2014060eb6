import { faults, getTimer } from '../engine';
import { LogType_T } from './LogType_T';
import { DateUtil_T } from './util/DateUtil_T';

/** Writes log lines by level, with the time since the start. */
export class LogManager_T {
  /** Bit mask of levels. A line is written if its level is set here and enabled by its switch below. */
  $_logType = LogType_T.$_DEBUG | LogType_T.$_INFO | LogType_T.$_WARNING | LogType_T.$_ERROR;
  $_CAN_TRACE_DEBUG = false;
  $_CAN_TRACE_INFO = true;
  $_CAN_TRACE_WARNING = false;
  $_CAN_TRACE_ERROR = false;
  /** Disables debug checks. Has no influence on logging. */
  $_isRelease = false;
  /** One of the debug checks: marks texts that come from a skin and have not been set by code. */
  $_marksSkinTexts = true;

  constructor() {
    faults.report = (where, error) => this.f_fault(where, error);
  }

  f_trace(level: LogType_T, ...parts: unknown[]): void {
    if ((this.$_logType & level) !== level) return;
    switch (level) {
      case LogType_T.$_DEBUG:
        if (this.$_CAN_TRACE_DEBUG) console.log(this.linePrefix('【调试：】'), ...parts);
        break;
      case LogType_T.$_INFO:
        if (this.$_CAN_TRACE_INFO) console.log(this.linePrefix('【信息：】'), ...parts);
        break;
      case LogType_T.$_WARNING:
        if (this.$_CAN_TRACE_WARNING) console.warn(this.linePrefix('【警告：】'), ...parts);
        break;
      case LogType_T.$_ERROR:
        if (this.$_CAN_TRACE_ERROR) console.log(this.linePrefix('【错误：】'), ...parts);
        break;
    }
  }

  /**
   * Reports an error that was caught so that other code could continue. It is written at every log level, because an
   * uncaught error would appear in the console as well.
   */
  f_fault(where: string, error: unknown): void {
    console.error(this.linePrefix('【错误：】'), where, error);
  }

  private linePrefix(tag: string): string {
    return `[${this.f_time()}]${tag}`;
  }

  /**
   * Returns the time since the start. The part after the dot is in milliseconds, without leading zeros: 00:01:05.7
   * means 65 seconds and 7 milliseconds.
   */
  f_time(): string {
    const t = getTimer();
    return `${DateUtil_T.f_formatStr(Math.floor(t / 1000), DateUtil_T.$_DD_HH_MM_SS)}.${t % 1000}`;
  }
}
