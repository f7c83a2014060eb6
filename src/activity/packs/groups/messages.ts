import type { GainLossVO } from '../../../core/config/GainLossVO';
import { GameManager } from '../../../core/GameManager';
import { type Answer, message } from '../../../core/net/message';
import { Protocol } from '../../../core/net/Protocol';
import { models } from '../../../core/registry/models';
import { bool, i8, i16, i32, list, row, rows } from '../../../framework/layout';
import type { XslgCVO } from './tables';
import { XslgConst } from './XslgConst';

/** The player's state for a pack. */
export class XslgData extends row({
  id: i32,
  /** Days since the purchase. */
  $_buyTimes: i32,
  $_isBuy: bool,
  /** Claimed follow-up rewards: 1 stands for the first one, 2 for the second. */
  $_getEdList: list(i8),
}) {
  get f_cvo(): XslgCVO | undefined {
    return GameManager.cvo.f_getXslg().f_getCVO(this.id);
  }
  get f_canGet1(): boolean {
    return this.isReady(1, this.f_cvo?.$_day1, this.f_cvo?.$_dayGain1);
  }
  get f_canGet2(): boolean {
    return this.isReady(2, this.f_cvo?.$_day2, this.f_cvo?.$_dayGain2);
  }
  get f_canGet(): boolean {
    return this.f_canGet1 || this.f_canGet2;
  }
  private isReady(nth: number, day = 0, gain?: GainLossVO | null): boolean {
    const hasReward = !!gain && this.f_cvo?.$_type !== XslgConst.$_TYPE_ALL;
    return hasReward && this.$_buyTimes >= day && !this.$_getEdList.includes(nth);
  }
}

/** Pushed at login, at midnight and after each purchase. */
export class XslgCMD extends message(Protocol.$_CMD_XSLG_DATA, {
  answer: {
    /** 1 if the list contains only changed packs; otherwise it contains all packs. */
    $_kind: i8,
    $_packs: list(rows(XslgData)),
    /** True if today's free reward has been claimed. */
    $_isDayTaken: bool,
    /** The running group. */
    $_groupId: i16,
    /** End in server seconds; 0 if no group is running. */
    $_endTime: i32,
  },
}) {
  static readonly $_CHANGED = 1;

  protected override f_onAnswer({ $_kind, $_packs, $_isDayTaken, $_groupId, $_endTime }: Answer<this>): void {
    const model = models.f_getXslg();
    if ($_kind === XslgCMD.$_CHANGED) model.f_updateOne($_packs, $_isDayTaken, $_groupId, $_endTime);
    else model.f_updateAll($_packs, $_isDayTaken, $_groupId, $_endTime);
  }
}

/** Claims a follow-up reward of a pack. If there is nothing to claim, the server responds with `XslgCMD` instead. */
export class XslgGetCMD extends message(Protocol.$_CMD_XSLG_GET_REWARD, {
  once: true,
  ask: { id: i32, idx: i8 },
  answer: { id: i32, idx: i8 },
}) {
  protected override f_onAnswer({ id, idx }: Answer<this>): void {
    models.f_getXslg().f_changeReward(id, idx);
  }
}

/** Claims the free daily reward. */
export class XslgDailyCMD extends message(Protocol.$_CMD_XSLG_DAILY, {
  once: true,
  ask: {},
  answer: { $_result: i8 },
}) {
  protected override f_onAnswer(): void {
    models.f_getXslg().f_changeDayGetBoo(true);
  }
}
