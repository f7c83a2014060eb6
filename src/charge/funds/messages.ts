import { type Answer, message } from '../../core/net/message';
import { Protocol } from '../../core/net/Protocol';
import { models } from '../../core/registry/models';
import { i8, i32, list, rows } from '../../framework/layout';
import { FundVIPInfo } from '../daily/records';

/**
 * Claims a reward of the growth fund. The answer contains the ids of all claimed rewards. It is also pushed at login.
 */
export class FundCMD extends message(Protocol.$_CMD_FUND, {
  once: true,
  ask: { id: i32 },
  answer: { $_ids: list(i32) },
}) {
  protected override f_onAnswer({ $_ids }: Answer<this>): void {
    models.f_getFund().f_updateAward($_ids);
  }
}

/** Pushed: 1 if the growth fund has been bought. */
export class FundOpenCMD extends message(Protocol.$_CMD_FUND_OPEN, { answer: { $_isOpen: i8 } }) {
  protected override f_onAnswer({ $_isOpen }: Answer<this>): void {
    models.f_getFund().f_updateOpen($_isOpen);
  }
}

/** Pushed: 1 if the free reward of the growth fund has been claimed. */
export class FundWelfareCMD extends message(Protocol.$_CMD_FUND_WELFARE, { answer: { $_isTaken: i8 } }) {
  protected override f_onAnswer({ $_isTaken }: Answer<this>): void {
    models.f_getFund().$_isGetWelfare = $_isTaken === 1;
  }
}

/** Pushed: types and states of the VIP funds that the player has bought. */
export class FundVIPInfoCMD extends message(Protocol.$_CMD_FUNDVIP_INFO, {
  answer: { $_open: list(i8), $_funds: list(rows(FundVIPInfo)) },
}) {
  protected override f_onAnswer({ $_open, $_funds }: Answer<this>): void {
    models.f_getDailyCharge().f_updateFundVIP($_open, $_funds);
  }
}

/** Claims the rewards of a VIP fund for all days up to today. The server then pushes the state of the funds. */
export class FundVIPGetCMD extends message(Protocol.$_CMD_FUNDVIP_GET, {
  once: true,
  ask: { $_type: i8 },
  answer: { $_result: i8 },
}) {}
