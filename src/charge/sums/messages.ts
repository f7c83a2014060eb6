import { type Answer, message } from '../../core/net/message';
import { Protocol } from '../../core/net/Protocol';
import { models } from '../../core/registry/models';
import { i32, list, row, rows } from '../../framework/layout';

/** The player's state in a running activity. */
export class AccRechargeInfoData extends row({
  $_actId: i32,
  /** Diamonds that he has recharged since the activity began. */
  $_money: i32,
  /** Ids of the claimed gifts. */
  $_giftId: list(i32),
}) {}

/** Pushed at login and at midnight: all running activities. */
export class AccRechargeInfoCMD extends message(Protocol.$_CMD_ACC_RECHARGE_INFO, {
  answer: { $_list: list(rows(AccRechargeInfoData)) },
}) {
  protected override f_onAnswer({ $_list }: Answer<this>): void {
    models.f_getAccRecharge().f_setInfo($_list);
  }
}

/** Pushed after each payment: the new sum of the recharges in an activity. */
export class AccRechargeUpdateChargeCMD extends message(Protocol.$_CMD_ACC_RECHARGE_UPDATE_CHARGE, {
  answer: { $_actId: i32, $_money: i32 },
}) {
  protected override f_onAnswer({ $_actId, $_money }: Answer<this>): void {
    models.f_getAccRecharge().f_updateMoney($_actId, $_money);
  }
}

/** Claims a gift. If that is not possible, the server answers with `AccRechargeInfoCMD` instead. */
export class AccRechargeAwardCMD extends message(Protocol.$_CMD_ACC_RECHARGE_AWARD, {
  once: true,
  ask: { $_actId: i32, $_giftId: i32 },
  answer: { $_actId: i32, $_giftId: i32 },
}) {
  protected override f_onAnswer({ $_actId, $_giftId }: Answer<this>): void {
    models.f_getAccRecharge().f_updateAward($_actId, $_giftId);
  }
}
