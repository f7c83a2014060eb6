import { type Answer, message } from '../../core/net/message';
import { Protocol } from '../../core/net/Protocol';
import { models } from '../../core/registry/models';
import { i32, list, map, row, rows } from '../../framework/layout';

/** A running activity with the player's state. */
export class DailySecKillTimeInfo extends row({
  id: i32,
  $_groupid: i32,
  /** End in server seconds. */
  $_endtime: i32,
  /** Deals that the player has bought. */
  $_award: list(i32),
  /** Progress of the conditions: key 1 is the number of login days, key 3 the number of recharge days. */
  $_status: map(i32, i32),
}) {}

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
  protected override f_onAnswer(): void {
    models.f_getDailySecKill().f_onBuy(true);
  }
  protected override f_onRefusal(answer: Answer<this>): void {
    super.f_onRefusal(answer);
    models.f_getDailySecKill().f_onBuy(false);
  }
}
