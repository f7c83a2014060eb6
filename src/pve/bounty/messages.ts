import { type Answer, message } from '../../core/net/message';
import { Protocol } from '../../core/net/Protocol';
import { models } from '../../core/registry/models';
import { flag, i8, i16, i32, i64, list, row, rows, text } from '../../framework/layout';
import { ItemsModelInfo } from '../../items/stores/ItemsModelInfo';

/** A task on a board. Each task has a slot, which is its number on the board. */
export class RewardTaskState extends row({
  $_slot: i8,
  $_task: i16,
  /** When the task began, in server seconds. 0 if it has not begun, negative if the player has claimed its reward. */
  $_start: i32,
  /** True if the task began with the bounty privilege, which shortens tasks and increases their rewards. */
  $_isCut: flag,
}) {}
/** A hero that the player lends. `$_task` is the task that the hero is doing for another player, 0 if there is none. */
export class RewardTaskLent extends row({ $_heroID: i64, $_task: i16, $_index: i8 }) {}
/** A hero that another player lends. */
export class RewardTaskOffer extends row({
  $_playerId: i64,
  $_playerName: text,
  id: i64,
  f_base_id: i32,
  // The client does not use the level and the power.
  $_level: i16,
  $_power: i32,
  f_tupo: i8,
}) {}

/** The bounty level, and the number of finished tasks on each board that count towards the next level. */
export class RewardTaskLevelCMD extends message(Protocol.$_CMD_REWARD_TASK_LEVEL, {
  answer: { $_level: i16, $_personCnt: i16, $_teamCnt: i16 },
}) {
  protected override f_onAnswer({ $_level, $_personCnt, $_teamCnt }: Answer<this>): void {
    models.f_getRewardTask().f_updateLevelData($_level, $_personCnt, $_teamCnt);
  }
}
/** Replaces the tasks of the board `type` that have not begun. The answer contains all tasks of this board. */
export class RewardTaskRefreshCMD extends message(Protocol.$_CMD_REWARD_TASK_REFRESH, {
  once: true,
  ask: { type: i8 },
  answer: { type: i8, $_tasks: list(rows(RewardTaskState)) },
}) {
  protected override f_onAnswer({ type, $_tasks }: Answer<this>): void {
    models.f_getRewardTask().f_updateTasks(type, $_tasks);
  }
}
/** The state of one task. `$_type` is the board, `$_serverIndex` is the slot. */
export class RewardTaskInfoCMD extends message(Protocol.$_CMD_REWARD_TASK_INFO, {
  answer: { $_type: i8, $_serverIndex: i8, $_start: i32, $_isCut: flag },
}) {
  protected override f_onAnswer({ $_type, $_serverIndex, $_start, $_isCut }: Answer<this>): void {
    models.f_getRewardTask().f_updateOneTaskInfo($_type, $_serverIndex, $_start, $_isCut);
  }
}
export class RewardTaskStartCMD extends message(Protocol.$_CMD_REWARD_TASK_START, {
  once: true,
  ask: { $_type: i8, $_serverIndex: i8, $_heroIdList: list(i64) },
}) {}
/**
 * Lends a hero to other players or takes him back: `$_type` is a value of `Help`. The response contains all heroes that
 * the player lends.
 */
export class RewardTaskHelpCMD extends message(Protocol.$_CMD_REWARD_TASK_HELP, {
  ask: { $_type: i8, $_heroID: i64, $_index: i8 },
  answer: { $_lent: list(rows(RewardTaskLent)) },
}) {
  protected override f_onAnswer({ $_lent }: Answer<this>): void {
    models.f_getRewardTask().f_updateHelpPos($_lent);
  }
}
/** Requests the heroes that other players lend. */
export class RewardTaskHelpListCMD extends message(Protocol.$_CMD_REWARD_TASK_HELP_LIST, {
  answer: { $_heroes: list(rows(RewardTaskOffer)) },
}) {
  protected override f_onAnswer({ $_heroes }: Answer<this>): void {
    const heroes = $_heroes.map(({ id, f_base_id, f_tupo, $_playerId, $_playerName }) =>
      Object.assign(new ItemsModelInfo(), { id, f_base_id, f_tupo, $_playerId, $_playerName, $_isSelfOwn: false }),
    );
    models.f_getRewardTask().f_updateHelpHeroData(heroes);
  }
}
/** The heroes who are away on tasks of a board. */
export class RewardTaskWorkingCMD extends message(Protocol.$_CMD_REWARD_TASK_WORKING, {
  answer: { $_type: i8, $_heroIdList: list(i64) },
}) {
  protected override f_onAnswer({ $_type, $_heroIdList }: Answer<this>): void {
    models.f_getRewardTask().f_updateWorkingList($_type, $_heroIdList);
  }
}
/** Claims the reward of a finished task. */
export class RewardTaskGetCMD extends message(Protocol.$_CMD_REWARD_TASK_GET, {
  once: true,
  ask: { $_type: i8, $_serverIndex: i8 },
}) {}
/** Free refreshes that are left today, by board. */
export class RewardTaskFreeCMD extends message(Protocol.$_CMD_REWARD_TASK_FREE, {
  answer: { $_person: i8, $_team: i8 },
}) {
  protected override f_onAnswer({ $_person, $_team }: Answer<this>): void {
    models.f_getRewardTask().f_updateFree($_person, $_team);
  }
}
/** Pays to finish a running task now. `id` is its slot. */
export class RewardTaskQuickCMD extends message(Protocol.$_CMD_REWARD_TASK_QUICK, {
  once: true,
  ask: { $_tabType: i8, id: i8 },
}) {}
/** Claims the rewards of all finished tasks of a board. */
export class RewardTaskGetAllCMD extends message(Protocol.$_CMD_REWARD_TASK_GET_ALL, {
  once: true,
  ask: { $_tabType: i8 },
}) {}
/** Requests the tasks of a board. The server answers with `RewardTaskRefreshCMD`. */
export class RewardTaskSortCMD extends message(Protocol.$_CMD_REWARD_TASK_SORT, { ask: { tab: i8 } }) {}
