import { type Answer, message } from '../../core/net/message';
import { Protocol } from '../../core/net/Protocol';
import { models } from '../../core/registry/models';
import { i8, i32, list } from '../../framework/layout';

/** Pushed: id of today's set of gifts, and ids of the gifts that have been claimed today. */
export class DailyChargeInfoCMD extends message(Protocol.$_CMD_DAILY_CHARGE_INFO, {
  answer: { $_set: i32, $_gifts: list(i32) },
}) {
  protected override f_onAnswer({ $_set, $_gifts }: Answer<this>): void {
    models.f_getDailyCharge().f_initInfo($_set, $_gifts);
  }
}

/** Claims a gift. */
export class DailyChargeAwardCMD extends message(Protocol.$_CMD_DAILY_CHARGE_AWARD, {
  once: true,
  ask: { $_gift: i32 },
  answer: { $_result: i8, $_gift: i32 },
}) {
  protected override f_onAnswer({ $_gift }: Answer<this>): void {
    models.f_getDailyCharge().f_updateAward($_gift);
  }
}
