import { models } from '../registry/models';
import type { ServerTimeInfo } from './ServerTimeInfo';

/** The clock of the server, which also knows its days and weeks. */
export const serverClock = (): ServerTimeInfo => models.f_getLogin().$_serverTimeInfo;

/** Now, in whole seconds since 1970: what messages and tables count in. */
export const serverSeconds = (): number => serverClock().f_serverSecond;

/** Now, in milliseconds since 1970: what `Date` counts in. */
export const serverMilliseconds = (): number => serverClock().f_serverTime;
