import { type Answer, message } from '../../core/net/message';
import { Protocol } from '../../core/net/Protocol';
import { models } from '../../core/registry/models';
import { i16, i32, list, row, rows } from '../../framework/layout';

/** The player's progress in a task. */
export class SxylTaskInfo extends row({
  id: i16,
  /** The current count, or `CLAIMED` (see `tasks/progress.ts`). */
  $_progress: i32,
}) {}

/** Claims the reward of a task. The server also pushes the response whenever a task makes progress. */
export class SxylTaskInfoCMD extends message(Protocol.$_CMD_SXYL_TASKINFO, {
  once: true,
  ask: { id: i16 },
  answer: { $_tasks: list(rows(SxylTaskInfo)) },
}) {
  protected override f_onAnswer({ $_tasks }: Answer<this>): void {
    models.f_getSxyl().f_setTaskInfo($_tasks);
  }
}
