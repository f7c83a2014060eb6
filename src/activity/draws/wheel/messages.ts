import { type Answer, fields, message } from '../../../core/net/message';
import { Protocol } from '../../../core/net/Protocol';
import { models } from '../../../core/registry/models';
import { i8, i16, i32, list } from '../../../framework/layout';
import { winners } from './records';

/** Draws one or ten awards. The response contains their ids, or an empty list if the server refuses. */
export class LuckyTableTurnCMD extends message(Protocol.$_CMD_LUCKYTABLE_TURN, {
  once: true,
  ask: {
    /** Id of the wheel. */
    id: i16,
    /** One of `WheelCost`. */
    $_cost_type: i8,
    /** One of `WheelDraw`. */
    $_ops_type: i8,
  },
  answer: { $_awards: list(i16) },
}) {
  protected override f_onAnswer({ $_awards }: Answer<this>): void {
    models.f_getLuckyTable().f_RewardInfo($_awards);
  }
}

/** The player's state for each wheel. Pushed at login and after each draw and claim. */
export class LuckyTableInfoCMD extends message(Protocol.$_CMD_LUCKYTABLE_INFO, {
  answer: {
    /** 0 if the list contains all wheels; otherwise it contains only the changed ones. */
    $_kind: i8,
    $_records: list(
      fields({
        id: i16,
        $_score: i32,
        /** Number of draws. */
        $_count: i32,
        /** Number of free draws among them. */
        $_freeCount: i16,
        /** Ids of the claimed boxes. */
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

/** Requests the list of players who have won grand prizes. */
export class LuckyTableMsgCMD extends message(Protocol.$_CMD_OPEN_LUCKYTABLE, {
  ask: { id: i16 },
  answer: { $_winners: winners },
}) {
  protected override f_onAnswer({ $_winners }: Answer<this>): void {
    models.f_getLuckyTable().f_MsgInfo($_winners);
  }
}

/** Claims a box. The server then pushes the state of the wheel. */
export class LuckyTableBoxCMD extends message(Protocol.$_CMD_LUCKYTABLE_GET_REWARD, {
  once: true,
  ask: {
    /** Id of the wheel. */
    id: i16,
    /** Id of the box. */
    $_index: i32,
  },
}) {}
