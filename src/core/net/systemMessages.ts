import { LogType_T } from '../../framework/LogType_T';
import { i32 } from '../../framework/layout';
import { Manager_T } from '../../framework/Manager_T';
import { DateUtil_T } from '../../framework/util/DateUtil_T';
import { models } from '../registry/models';
import { ViewId } from '../ViewId';
import { type Answer, message } from './message';
import { Protocol } from './Protocol';
import { serverClock } from './serverTime';

/**
 * The heartbeat, which the socket manager sends by itself. The response sets the clock, and also shows that a lost
 * connection works again.
 */
export class SystemHeartCMD extends message(Protocol.$_SYSTEM_HEART, { answer: { $_time: i32 } }) {
  protected override f_onAnswer({ $_time }: Answer<this>): void {
    const login = models.f_getLogin();
    login.$_reconnectServer = false;
    login.$_serverTimeInfo.f_updateServerTime($_time);
    Manager_T.$_view.f_hide(ViewId.RECONNECT);
    models.find('f_getTriShop')?.f_heartPost();
    models.find('f_getQianggou')?.f_heartPost();
  }
}

/** The server's clock, and when the server opened. Both in seconds since 1970. */
export class SystemTimeCMD extends message(Protocol.$_SYSTEM_TIME, { answer: { $_time: i32, $_openTime: i32 } }) {
  protected override f_onAnswer({ $_time, $_openTime }: Answer<this>): void {
    const clock = serverClock();
    clock.f_updateServerTime($_time);
    clock.f_updateSeverOpenTime($_openTime);
    const date = DateUtil_T.f_formatDate($_time, DateUtil_T.$_YYYY_MM_DD_HH_MM_SS);
    Manager_T.$_log.f_trace(LogType_T.$_DEBUG, `服务器时间: ${date}, open_day: ${clock.f_serverOpenDays}`);
  }
}
