import { type Answer, fields, message } from '../../../core/net/message';
import { Protocol } from '../../../core/net/Protocol';
import { models } from '../../../core/registry/models';
import { i8, i16, i32, list } from '../../../framework/layout';
import { winners } from './records';

/** Draws; a refused draw brings nothing. */
export class LuckyTableTurnCMD extends message(Protocol.$_CMD_LUCKYTABLE_TURN, {
  once: true,
  ask: {
    /** The wheel. */
    id: i16,
    /** Of `WheelCost`. */
    $_cost_type: i8,
    /** Of `WheelDraw`. */
    $_ops_type: i8,
  },
  answer: { $_awards: list(i16) },
}) {
  protected override f_onAnswer({ $_awards }: Answer<this>): void {
    models.f_getLuckyTable().f_RewardInfo($_awards);
  }
}

/** Pushed at the entry, and after each draw and claim: what the player has done at each wheel. */
export class LuckyTableInfoCMD extends message(Protocol.$_CMD_LUCKYTABLE_INFO, {
  answer: {
    /** 0: these are all; else they take the place of what was known of them. */
    $_kind: i8,
    $_records: list(
      fields({
        id: i16,
        $_score: i32,
        /** Draws made. */
        $_count: i32,
        /** Free ones among them. */
        $_freeCount: i16,
        /** The claimed boxes. */
        $_rewardArr: list(i32),
      }),
    ),
  },
}) {
  protected override f_onAnswer({ $_kind, $_records }: Answer<this>): void {
    models.f_getLuckyTable().f_setInfo($_records, $_kind === 0);
  }
}
export type LuckyTableItemInfo = Answer<LuckyTableInfoCMD>['$_records'][number];

/** Asks who has won something great. */
export class LuckyTableMsgCMD extends message(Protocol.$_CMD_OPEN_LUCKYTABLE, {
  ask: { id: i16 },
  answer: { $_winners: winners },
}) {
  protected override f_onAnswer({ $_winners }: Answer<this>): void {
    models.f_getLuckyTable().f_MsgInfo($_winners);
  }
}

/** Claims a box, which the record of the wheel then names. */
export class LuckyTableBoxCMD extends message(Protocol.$_CMD_LUCKYTABLE_GET_REWARD, {
  once: Protocol.$_CMD_LUCKYTABLE_INFO,
  ask: { id: i16, $_index: i32 },
}) {}
