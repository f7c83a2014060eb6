import { type Answer, message } from '../../core/net/message';
import { Protocol } from '../../core/net/Protocol';
import { models } from '../../core/registry/models';
import { i8, i16, i32, list, map } from '../../framework/layout';
import { guildTask, type YongzheHeroChangeData } from './records';
import { YongzheEvent } from './YongzheConst';

// In the adventurers' guild, the player has a rank and a grade. After each login, the server sends both without a
// request.

/** Advances to the next rank. */
export class YongzheMaoxianzheCMD extends message(Protocol.$_CMD_YONGZHE_MAOXIAN_LV, {
  once: true,
  answer: { $_result: i16, lv: i8 },
}) {
  protected override f_onAnswer({ lv }: Answer<this>): void {
    models.f_getYongzheMaoxianzhe().f_updateLv(lv);
  }
}
/** Advances to the next level of the grade. */
export class YongzheWeijieCMD extends message(Protocol.$_CMD_YONGZHE_WEIJIE_LV, {
  once: true,
  answer: { $_result: i16, $_grade: i8, lv: i8 },
}) {
  protected override f_onAnswer({ $_grade, lv }: Answer<this>): void {
    models.f_getWeijie().f_updateLv($_grade, lv);
  }
}

/** Makes a trade from the exchange table `$_count` times. `id` is the row of the trade. */
export class YongzheExchangeCMD extends message(Protocol.$_CMD_YONGZHE_EXCHANGE, {
  once: true,
  ask: { id: i8, $_count: i32 },
  answer: { $_result: i16 },
}) {}

/**
 * Progress of the commissions, which are tasks of the adventurers' guild. Mode 0 contains all of them, other modes only
 * those that have changed.
 */
export class YongzheGuildTaskCMD extends message(Protocol.$_CMD_YONGZHE_GUILDTASK_LIST, {
  answer: { $_mode: i8, $_tasks: list(guildTask) },
}) {
  protected override f_onAnswer({ $_mode, $_tasks }: Answer<this>): void {
    models.f_getYongzheGuildTask().f_updateTaskList($_mode, $_tasks);
  }
}
/** Claims the reward for a tier of a commission. */
export class YongzheGuildTaskAwardCMD extends message(Protocol.$_CMD_YONGZHE_GUILDTASK_AWARD, {
  once: true,
  ask: { $_taskType: i8, $_index: i8 },
  answer: { $_result: i16 },
}) {}

/** Sent when a hero has been turned into another one, because the player's grade has risen. */
export class YongzheHeroChangeCMD extends message(Protocol.$_CMD_YONGZHE_HERO_CHANG, {
  answer: { $_oldId: i32, $_curId: i32, $_oldAttr: map(i32, i32), $_curAttr: map(i32, i32) },
}) {
  protected override f_onAnswer(answer: Answer<this>): void {
    const change: YongzheHeroChangeData = answer;
    models.f_getWeijie().raise(YongzheEvent.$_YONGZHE_HERO_CHANGE, change);
  }
}
