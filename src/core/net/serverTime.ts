import { models } from '../registry/models';
import type { ServerTimeInfo } from './ServerTimeInfo';

/** The clock of the server, including its days and weeks. */
export const serverClock = (): ServerTimeInfo => models.f_getLogin().$_serverTimeInfo;

/** Current server time in whole seconds since 1970, the unit of messages and tables. */
export const serverSeconds = (): number => serverClock().f_serverSecond;

/** Current server time in milliseconds since 1970, the unit of `Date`. */
export const serverMilliseconds = (): number => serverClock().f_serverTime;
