import { type Answer, message } from '../../core/net/message';
import { Protocol } from '../../core/net/Protocol';
import { models } from '../../core/registry/models';
import { i8, i32, i64, map } from '../../framework/layout';

/** Pushed after the login. */
export class SevenDayLoginInfoCMD extends message(Protocol.$_CMD_SEVEN_DAY_LOGIN_INFO, {
  answer: {
    /** Opening time of the server, in seconds. */
    $_startTime: i64,
    /** The days whose gift has been claimed, each with the time of the claim in seconds. */
    $_days: map(i8, i32),
  },
}) {
  protected override f_onAnswer({ $_startTime, $_days }: Answer<this>): void {
    models.f_getSevenLogin().f_initInfo($_startTime, [...$_days.keys()]);
  }
}

/** Claims the gift of a day. */
export class SevenDayLoginAwardCMD extends message(Protocol.$_CMD_SEVEN_DAY_LOGIN_AWARD, {
  once: true,
  ask: { id: i8 },
  answer: { $_result: i8, id: i8 },
}) {
  protected override f_onAnswer({ id }: Answer<this>): void {
    models.f_getSevenLogin().f_updateInfo(id);
  }
}
