import { GameManager } from '../../core/GameManager';
import { type Answer, message } from '../../core/net/message';
import { Protocol } from '../../core/net/Protocol';
import { models } from '../../core/registry/models';
import { bool, i8, i16, i32, list, map, rows } from '../../framework/layout';
import { BraveTaskData } from './records';

const model = () => models.f_getBraveModel();

/** Which rewards of a level the player has claimed: none, or only the free one. All other values mean all rewards. */
const Mark = { NOTHING: 0, FREE: 1 } as const;

/** Pushed after the login, and when a day or a season begins. The client never requests it. */
export class BraveCMD extends message(Protocol.$_CMD_BRAVE_INFO, {
  ask: { id: i32 },
  answer: {
    /** Role level when the season began. */
    $_level: i16,
    $_isVIP: bool,
    $_exp: i32,
    $_tasks: list(rows(BraveTaskData)),
    /** The claimed rewards by level, see `Mark`. Levels without claimed rewards are not in the list. */
    $_marks: map(i16, i16),
  },
}) {
  protected override f_onAnswer({ $_level, $_isVIP, $_exp, $_tasks, $_marks }: Answer<this>): void {
    const tasks = new Map($_tasks.map((task) => [task.id, task]));
    const marks = [...$_marks];
    const freeClaimed = marks.filter(([, mark]) => mark === Mark.FREE).map(([lv]) => lv);
    const allClaimed = marks.filter(([, mark]) => mark !== Mark.FREE).map(([lv]) => lv);
    const rewardList = GameManager.cvo.f_getBraveCVO().f_getLv($_level);
    model().f_initData(rewardList, $_isVIP, $_exp, tasks, freeClaimed, allClaimed);
  }
}

/** Claims the experience of a task. The server also pushes this message when a task makes progress. */
export class BraveGetTaskCMD extends message(Protocol.$_CMD_BRAVE_GET_TASK, {
  once: true,
  ask: { id: i16 },
  answer: rows(BraveTaskData),
}) {
  protected override f_onAnswer(task: Answer<this>): void {
    model().f_changeTaskData(task);
  }
}

/** Claims the rewards of a level. */
export class BraveGetRewardCMD extends message(Protocol.$_CMD_BRAVE_GET_REWARD, {
  once: true,
  /** The level. */
  ask: { id: i16 },
  answer: { $_lv: i16, $_mark: i16 },
}) {
  protected override f_onAnswer({ $_lv, $_mark }: Answer<this>): void {
    if ($_mark !== Mark.NOTHING) model().f_changeReward($_lv, $_mark === Mark.FREE);
  }
}

/**
 * Buys levels. The server also pushes this message after the player has claimed a task, because tasks give experience.
 */
export class BraveBuyLvCMD extends message(Protocol.$_CMD_BRAVE_BUY_LV, {
  once: true,
  /** Number of levels to buy. */
  ask: { lv: i16 },
  answer: { $_result: i8, $_exp: i32 },
}) {
  protected override f_onAnswer({ $_exp }: Answer<this>): void {
    model().f_changeExp($_exp);
  }
  protected override f_onRefusal(answer: Answer<this>): void {
    model().$_buyLv = 0;
    super.f_onRefusal(answer);
  }
}

/** Pushed when the paid track has been bought. */
export class BraveBuyVIPCMD extends message(Protocol.$_CMD_BRAVE_BUY_VIP) {
  protected override f_onAnswer(): void {
    model().f_changeVIP();
  }
}
