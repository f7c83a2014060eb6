import { showErrorOrNotice } from '../../core/net/ErrorCode';
import { type Answer, message } from '../../core/net/message';
import { Protocol } from '../../core/net/Protocol';
import { controls } from '../../core/registry/controls';
import { models } from '../../core/registry/models';
import { i32, list, map, row, rows } from '../../framework/layout';
import { DailyChargeEvent } from './DailySecKillConst';

/** A running activity, and what the player has bought in it. */
export class DailySecKillTimeInfo extends row({
  id: i32,
  /** Group of deals that the activity offers. */
  $_groupid: i32,
  /** End in server seconds. */
  $_endtime: i32,
  /** Ids of the deals that the player has bought. */
  $_award: list(i32),
  /** Number of days on which the player has logged in (key 1) and recharged (key 3). Some deals require them. */
  $_status: map(i32, i32),
}) {}

/** Requests the running activities. */
export class DailySecKillInfoCMD extends message(Protocol.$_CMD_DAILYSECKILL_INFO, {
  ask: {},
  answer: { $_list: list(rows(DailySecKillTimeInfo)) },
}) {
  protected override f_onAnswer({ $_list }: Answer<this>): void {
    models.f_getDailySecKill().f_setInfo($_list);
  }
}

/** Buys a deal. */
export class DailySecKillBuyCMD extends message(Protocol.$_CMD_DAILYSECKILL_BUY_INFO, {
  once: true,
  ask: { $_actid: i32, id: i32 },
  answer: { $_actid: i32, id: i32, $_result: i32 },
}) {
  /** Requests the activities again, because this response does not contain the bought deals. */
  protected override f_onAnswer(): void {
    controls.$_dailyseckill.f_info();
    models.f_getDailySecKill().raise(DailyChargeEvent.$_SECKILL_BUY);
  }
  protected override f_onRefusal(answer: Answer<this>): void {
    showErrorOrNotice(answer.$_result, this.$_protocol, answer);
    models.f_getDailySecKill().raise(DailyChargeEvent.$_SECKILL_BUY);
  }
}
