/** Log levels, one bit each. */
export enum LogType_T {
  $_DEBUG = 1,
  $_INFO = 2,
  $_WARNING = 4,
  $_ERROR = 8,
}
