import { type Answer, fields, message } from '../../../core/net/message';
import { Protocol } from '../../../core/net/Protocol';
import { models } from '../../../core/registry/models';
import { i16, i32, list } from '../../../framework/layout';
import { winners } from '../wheel/records';

/** How often the player has won each award. Pushed by the server. */
export class PayTableInfoCMD extends message(Protocol.$_CMD_PAY_TABLE_INFO, {
  answer: {
    $_wins: list(
      fields({
        /** Id of the award. */
        id: i32,
        num: i32,
      }),
    ),
  },
}) {
  protected override f_onAnswer({ $_wins }: Answer<this>): void {
    models.f_getPaytable().f_setInfo($_wins);
  }
}
export type PayTableInfo = Answer<PayTableInfoCMD>['$_wins'][number];

/** Requests the list of players who have won grand prizes. */
export class PayTableMsgInfoCMD extends message(Protocol.$_CMD_PAY_TABLE_MSG_INFO, {
  /** `id` is the id of the wheel. */
  ask: { id: i32 },
  answer: { $_winners: winners },
}) {
  protected override f_onAnswer({ $_winners }: Answer<this>): void {
    models.f_getPaytable().f_setMsgInfo($_winners);
  }
}

/**
 * Claims the reward of a task. The response contains the progress of all tasks. The server also pushes it when the
 * progress changes.
 */
export class PayTableTaskInfoCMD extends message(Protocol.$_CMD_PAY_TABLE_TASK_INFO, {
  once: true,
  ask: { $_taskid: i32 },
  answer: {
    $_tasks: list(
      fields({
        id: i16,
        /** -1 if the player has claimed the reward. */
        $_progress: i16,
      }),
    ),
  },
}) {
  protected override f_onAnswer({ $_tasks }: Answer<this>): void {
    models.f_getPaytable().f_taskInfo($_tasks);
  }
}
export type PatTableTaskInfo = Answer<PayTableTaskInfoCMD>['$_tasks'][number];

/** Spins the wheel. `$_itemID` is the id of the award; 0 if the server refuses. */
export class PayTableZhuanCMD extends message(Protocol.$_CMD_PAY_TABLE_ZHUAN, {
  once: true,
  ask: { id: i32 },
  answer: { $_itemID: i16 },
}) {
  protected override f_onAnswer({ $_itemID }: Answer<this>): void {
    models.f_getPaytable().f_setTurn($_itemID);
  }
}
