import { type Answer, fields, message } from '../../../core/net/message';
import { Protocol } from '../../../core/net/Protocol';
import { models } from '../../../core/registry/models';
import { i16, i32, list } from '../../../framework/layout';
import { winners } from '../wheel/records';

/** Pushed: how often the player has won each award. */
export class PayTableInfoCMD extends message(Protocol.$_CMD_PAY_TABLE_INFO, {
  answer: { $_wins: list(fields({ id: i32, num: i32 })) },
}) {
  protected override f_onAnswer({ $_wins }: Answer<this>): void {
    models.f_getPaytable().f_setInfo($_wins);
  }
}
export type PayTableInfo = Answer<PayTableInfoCMD>['$_wins'][number];

/** Requests the list of players who have won grand prizes. */
export class PayTableMsgInfoCMD extends message(Protocol.$_CMD_PAY_TABLE_MSG_INFO, {
  /** The wheel. */
  ask: { id: i32 },
  answer: { $_winners: winners },
}) {
  protected override f_onAnswer({ $_winners }: Answer<this>): void {
    models.f_getPaytable().f_setMsgInfo($_winners);
  }
}

/** Claims a task. The response contains the progress of all tasks and is also pushed. */
export class PayTableTaskInfoCMD extends message(Protocol.$_CMD_PAY_TABLE_TASK_INFO, {
  once: true,
  ask: { $_taskid: i32 },
  answer: {
    /** -1 if the task has been claimed. */
    $_tasks: list(fields({ id: i16, $_progress: i16 })),
  },
}) {
  protected override f_onAnswer({ $_tasks }: Answer<this>): void {
    models.f_getPaytable().f_taskInfo($_tasks);
  }
}
export type PatTableTaskInfo = Answer<PayTableTaskInfoCMD>['$_tasks'][number];

/** Spins the wheel. `$_itemID` is 0 if the server refuses. */
export class PayTableZhuanCMD extends message(Protocol.$_CMD_PAY_TABLE_ZHUAN, {
  once: true,
  ask: { id: i32 },
  answer: { $_itemID: i16 },
}) {
  protected override f_onAnswer({ $_itemID }: Answer<this>): void {
    models.f_getPaytable().f_setTurn($_itemID);
  }
}
