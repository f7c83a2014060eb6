import { type Answer, message } from '../../core/net/message';
import { Protocol } from '../../core/net/Protocol';
import { models } from '../../core/registry/models';
import { i16, i32, rows } from '../../framework/layout';
import { GuideConst } from '../../home/guide/GuideConst';
import { AimTaskInfoData, AimTaskTaskData } from './records';

/** Pushed after the login, and when there are new goals. */
export class AimTaskInfoCMD extends message(Protocol.$_CMD_AIM_TASK_INFO, { answer: rows(AimTaskInfoData) }) {
  protected override f_onAnswer(info: Answer<this>): void {
    models.f_getAimTask().f_postInfo(info);
  }
}

/** Claims the reward of a goal. Also pushed when a goal makes progress. */
export class AimTaskGetCMD extends message(Protocol.$_CMD_GET_AIM_TASK, {
  once: true,
  ask: { $_taskId: i16 },
  answer: rows(AimTaskTaskData),
}) {
  protected override f_onAnswer(task: Answer<this>): void {
    models.f_getAimTask().f_postGetAward(task);
    if (task.f_isLingqu()) models.f_getGuide().f_continueGuide(GuideConst.$_TYPE_AIM_ITEM_BTN);
  }
}

/** Buys the next goal star, which strengthens the line-up. The price is items that the player gets for goals. */
export class AimTaskGetStarCMD extends message(Protocol.$_CMD_GET_AIM_TASK_STAR, {
  once: true,
  answer: { $_starId: i32 },
}) {
  protected override f_onAnswer({ $_starId }: Answer<this>): void {
    models.f_getAimTask().f_postStar($_starId);
  }
}

/**
 * Unlocks the next award. Goal stars are grouped into grades. When the player has bought all stars of a grade, he can
 * unlock the award of this grade. No screen shows the awards.
 */
export class AimTaskAwardUnlockCMD extends message(Protocol.$_CMD_AIM_TASK_UNLOCK, {
  once: true,
  answer: { $_awardId: i32 },
}) {
  protected override f_onAnswer({ $_awardId }: Answer<this>): void {
    models.f_getAimTask().f_postUnlockAward($_awardId);
  }
}

/** Reports that the player has opened a screen, because some goals require it. */
export class AimTaskOpenViewCMD extends message(Protocol.$_CMD_AIM_TASK_OPEN_VIEW, { ask: { id: i16 } }) {}

/** Claims the reward of the main-line task. Also pushed when the task makes progress or a new one begins. */
export class MainlineTaskCMD extends message(Protocol.$_CMD_MAINLINE_TASK, {
  once: true,
  answer: { id: i16, $_progress: i32 },
}) {
  protected override f_onAnswer({ id, $_progress }: Answer<this>): void {
    models.f_getMainlineTask().f_postInfo(id, $_progress);
  }
}
