import { byGroup, byKey, texts } from '../../core/config/columns';
import { gains } from '../../core/config/GainLossVO';
import { i8, i32, row, text } from '../../framework/layout';
import { COUNTED_TYPE } from './SxylConst';

/** Schedule and pictures of a task list. */
export class SxylResCVO extends row({
  $_act_id: i8,
  /** Type of the schedule, see `GameConst.$_SERVER_TIME`: server days or dates. */
  $_timeType: i8,
  /** If `$_begin` is a date: minimum age of the server in days. */
  $_open_day: i8,
  $_begin: text,
  $_end: text,
  $_icon: text,
  $_icontext: text,
  $_banner: text,
  $_viewIndex: i8,
}) {
  get id(): number {
    return this.$_act_id;
  }
}

/** Text of a task type. */
export class SxylEnumCVO extends row({ $_task_type: i8, $_desc: text }) {}

/** A task. */
export class SxylInfoCVO extends row({
  $_task_id: i32,
  $_act_id: i8,
  $_task_type: i8,
  /** Required count. */
  $_count: i8,
  /** A card id or a number that appears in the text, depending on the task type. */
  $_param: i32,
  $_gain: gains,
  /** Names of the animations over the rewards, in the same order; an empty name for none. */
  $_gain_eff: texts,
  /** Link to the screen where the player can do the task; 0 for none. */
  $_link: i32,
}) {
  // Values for the first and the second placeholder of the text. `COUNTED_TYPE` explains their order.
  get $_task_require0(): number {
    return this.$_task_type === COUNTED_TYPE ? this.$_count : this.$_param;
  }
  get $_task_require1(): number {
    return this.$_task_type === COUNTED_TYPE ? this.$_param : this.$_count;
  }
}

export class SxylDictCVO extends row({
  $_acts: byKey(SxylResCVO, (r) => r.$_act_id),
  $_types: byKey(SxylEnumCVO, (r) => r.$_task_type),
  $_tasks: byGroup(SxylInfoCVO, (r) => r.$_act_id),
}) {
  f_getAllInfo(): readonly SxylResCVO[] {
    return this.$_acts.f_values;
  }
  f_getSinglyInfo(activity: number): SxylResCVO | undefined {
    return this.$_acts.f_get(activity);
  }
  f_getSinglyEnumInfo(type: number): SxylEnumCVO | undefined {
    return this.$_types.f_get(type);
  }
  f_getSinglyTaskInfo(activity: number): readonly SxylInfoCVO[] {
    return this.$_tasks.get(activity) ?? [];
  }
}
