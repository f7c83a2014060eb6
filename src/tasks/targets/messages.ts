import { type Answer, message } from '../../core/net/message';
import { Protocol } from '../../core/net/Protocol';
import { models } from '../../core/registry/models';
import { i8, i16, i32, list, row, rows } from '../../framework/layout';

const model = () => models.f_getNewSevenTarget();

/** Progress of a task. */
export class newSevenTartgetInfo extends row({
  id: i32,
  /** Negative if its reward has been claimed. */
  $_progress: i32,
}) {}

/** All tasks of the running activity. Pushed after the login, and when the next activity begins. */
export class SevenTargetAllInfoCMD extends message(Protocol.$_CMD_MUBIAO_ALL_INFO, {
  answer: {
    $_tasks: list(rows(newSevenTartgetInfo)),
    /** Claimed boxes, each given by the number of points that opens it. */
    $_boxes: list(i16),
  },
}) {
  protected override f_onAnswer({ $_tasks, $_boxes }: Answer<this>): void {
    model().f_setInfo(new Map($_tasks.map((task) => [task.id, task])), $_boxes);
  }
}

/** Claims the reward of a task. The server also pushes this message when a task makes progress. */
export class SevenTargetGetCMD extends message(Protocol.$_CMD_MUBIAO_GET, {
  once: true,
  ask: { id: i32 },
  answer: rows(newSevenTartgetInfo),
}) {
  protected override f_onAnswer(task: Answer<this>): void {
    model().f_setSinglyInfo(task);
  }
}

/** Opens a box. `$_stage` is the number of points that it requires. */
export class SevenTargetAwardCMD extends message(Protocol.$_CMD_MUBIAO_STAGE_GET, {
  once: true,
  ask: { $_stage: i16 },
  answer: { $_result: i8, $_stage: i16 },
}) {
  protected override f_onAnswer({ $_stage }: Answer<this>): void {
    model().f_setArr($_stage);
  }
}

export class SevenTargetPointCMD extends message(Protocol.$_CMD_MUBIAO_POINT, { answer: { $_points: i32 } }) {
  protected override f_onAnswer({ $_points }: Answer<this>): void {
    model().f_setPoint($_points);
  }
}

/** Pushed at midnight, when the tasks of the next day unlock and the next activity may begin. */
export class SevenTarhetActCMD extends message(Protocol.$_CMD_MUBIAO_ACT) {
  protected override f_onAnswer(): void {
    model().f_setTimeInfo();
  }
}
