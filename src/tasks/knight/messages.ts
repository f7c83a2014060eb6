import { type Answer, message } from '../../core/net/message';
import { Protocol } from '../../core/net/Protocol';
import { models } from '../../core/registry/models';
import { i16, rows } from '../../framework/layout';
import { AimTaskTaskData } from '../goals/records';
import { KnightActData } from './records';

const model = () => models.f_getKnightAct();

/** Pushed after the login, and when a round begins. */
export class KnightActCMD extends message(Protocol.$_CMD_KNIGHT_TASK_INFO, { answer: rows(KnightActData) }) {
  protected override f_onAnswer(round: Answer<this>): void {
    model().f_postInfo(round);
  }
}

/** Claims the reward of a task. The server also pushes this message when a task makes progress. */
export class KnightActTaskGetCMD extends message(Protocol.$_CMD_KNIGHT_TASK_GET, {
  once: true,
  /** Number of the task in the round. */
  ask: { $_taskId: i16 },
  answer: rows(AimTaskTaskData),
}) {
  protected override f_onAnswer(task: Answer<this>): void {
    model().f_postTaskGet(task);
  }
}

/** Claims the prize of the round. */
export class KnightActAwardGetCMD extends message(Protocol.$_CMD_KNIGHT_TASK_AWAWD_GET, { once: true }) {
  protected override f_onAnswer(): void {
    model().f_postAwardGet();
  }
}
