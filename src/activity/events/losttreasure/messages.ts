import { type Answer, fields, message } from '../../../core/net/message';
import { Protocol } from '../../../core/net/Protocol';
import { models } from '../../../core/registry/models';
import { i16, i32, list } from '../../../framework/layout';

// At login and after changes, the server sends the first three messages without a request.

/** Claims the next recharge reward. */
export class LostTreasureChargeCMD extends message(Protocol.$_CMD_LOST_TREASURE_CHARGE, {
  once: true,
  answer: {
    /** Recharged amount in diamonds. */
    $_count: i32,
    /** Ids of the claimed rewards. */
    $_claimed: list(i16),
  },
}) {
  protected override f_onAnswer({ $_count, $_claimed }: Answer<this>): void {
    models.f_getLostTreasure().f_postChargeInfo($_count, $_claimed);
  }
}

/** Claims the reward of a task: a clue. Clues are the currency for opening treasures. */
export class LostTreasureTaskCMD extends message(Protocol.$_CMD_LOST_TREASURE_TASK, {
  once: true,
  ask: { $_taskId: i32 },
  answer: {
    $_tasks: list(
      fields({
        $_taskId: i16,
        /** Progress; -1 if the player has claimed the clue. */
        $_pro: i16,
      }),
    ),
  },
}) {
  protected override f_onAnswer({ $_tasks }: Answer<this>): void {
    models.f_getLostTreasure().f_postTaskInfo(new Map($_tasks.map(({ $_taskId, $_pro }) => [$_taskId, $_pro])));
  }
}

/** Uses clues to open a treasure. */
export class LostTreasureGradeCMD extends message(Protocol.$_CMD_LOST_TREASURE_GRADE, {
  once: true,
  /** Id of the treasure. */
  ask: { $_stageId: i32 },
  /** Ids of all opened treasures. */
  answer: { $_opened: list(i32) },
}) {
  protected override f_onAnswer({ $_opened }: Answer<this>): void {
    models.f_getLostTreasure().f_postGradeInfo($_opened);
  }
}

/** Pushed when the player has claimed the clue of a task, before the updated list of tasks. */
export class LostTreasureSingleTaskCMD extends message(Protocol.$_CMD_LOST_TREASURE_SINGLE_TASK, {
  answer: { $_taskId: i32 },
}) {
  protected override f_onAnswer({ $_taskId }: Answer<this>): void {
    models.f_getLostTreasure().f_postSingleTask($_taskId);
  }
}
