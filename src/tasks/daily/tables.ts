import { byGroup, byKey, ints } from '../../core/config/columns';
import { gains } from '../../core/config/GainLossVO';
import { models } from '../../core/registry/models';
import type { ByteArrayExtend_T } from '../../framework/ByteArrayExtend_T';
import { i8, i16, i32, list, mapped, row, rows, text } from '../../framework/layout';
import { KeysObject } from '../../framework/util/KeysObject';

/** Texts for a kind of task. Other features with tasks use them, too. */
export class DailyTaskEnumCVO extends row({
  $_enumId: i16,
  /** {0}, {1} and so on are replaced by the parameters of the task. */
  $_content: text,
  /** Picture for the title of an achievement, empty for none. */
  $_resId: text,
}) {}

/** A daily or weekly task. */
export class DailyTaskCVO extends row({
  id: i8,
  $_enumId: i8,
  /** Parameters. The first one is the target. */
  $_param: ints,
  /** 1 if the task is in use. */
  $_isOpen: i8,
  /** Points that the task gives. They open boxes. */
  $_point: i8,
  /** Minimum role level at which it is listed. */
  $_openLevel: i16,
  /** Role experience that the task gives, as a multiple of the base value for the role level. */
  $_exp: i32,
  $_exAward: gains,
  /** Link to the place where the task is done, 0 for none. */
  $_viewLink: i16,
}) {}

/** A box that opens at a certain number of points. */
export class DailyTaskStageCVO extends row({
  /** Minimum role level for this box. All boxes with the same level form a group, and a player sees one group. */
  $_level: i16,
  $_needPoint: i16,
  $_award: gains,
}) {}

/** Base value of the role experience that tasks give, by role level. */
export class DailyTaskEffectCVO extends row({ $_level: i16, $_baseExp: i32, $_exAwardPer: i32 }) {}

/** An achievement. */
export class DailyCJCVO extends row({
  id: i16,
  $_enumId: i8,
  /** Parameters. The first one is the target. */
  $_param: ints,
  $_isOpen: i8,
  $_point: i8,
  $_exAward: gains,
}) {}

/** A stage of the achievements: a box that opens at a certain number of achievement points. */
export class DailyCJStageCVO extends row({
  $_allPoint: i16,
  $_award: gains,
}) {}

/**
 * Returns true if the progress has reached the target, so that the player can claim the reward. Returns false if he has
 * claimed it already (progress `CLAIMED`), or if the task has no target.
 */
export function isDone(task: { $_param: readonly number[] } | undefined, progress: number): boolean {
  return !!task?.$_param.length && progress >= task.$_param[0];
}

const openTasks = mapped(
  list(rows(DailyTaskCVO)),
  (all) => {
    const open = new KeysObject<number, DailyTaskCVO>();
    for (const task of all) if (task.$_isOpen === 1) open.f_put(task.id, task);
    return open;
  },
  (open) => open.f_values,
);
/** Groups of boxes by their minimum role level. */
const boxes = byGroup(DailyTaskStageCVO, (r) => r.$_level);

class WeeklyBlocks extends row({ $_weeklyTaskData: openTasks, $_weeklyStageData: boxes }) {}

/**
 * Daily tasks, weekly tasks and achievements. In the configuration file, the weekly tasks come after tables of other
 * features, so `f_parseLast` reads them separately.
 */
export class DailyTaskDictCVO extends row({
  $_enumData: byKey(DailyTaskEnumCVO, (r) => r.$_enumId),
  $_taskData: openTasks,
  $_stageData: boxes,
  $_effectData: byKey(DailyTaskEffectCVO, (r) => r.$_level),
  $_chengjiuData: byKey(DailyCJCVO, (r) => r.id),
  $_cjStageData: byKey(DailyCJStageCVO, (r) => r.$_allPoint),
}) {
  private readonly weekly = new WeeklyBlocks();

  f_parseLast(b: ByteArrayExtend_T): void {
    this.weekly.f_parse(b);
  }

  /** Returns the ids of the daily tasks for the current role level. */
  f_getTaskIdList(): number[] {
    return idsForCurrentLevel(this.$_taskData);
  }
  /** Returns the ids of the weekly tasks for the current role level. */
  f_getWTaskIdList(): number[] {
    return idsForCurrentLevel(this.weekly.$_weeklyTaskData);
  }
  f_getTaskCvo(id: number): DailyTaskCVO | undefined {
    return this.$_taskData.f_get(id);
  }
  f_getWTaskCvo(id: number): DailyTaskCVO | undefined {
    return this.weekly.$_weeklyTaskData.f_get(id);
  }

  f_getTaskStageInfoList(level: number): readonly DailyTaskStageCVO[] {
    return groupFor(this.$_stageData, level);
  }
  f_getWTaskStageInfoList(level: number): readonly DailyTaskStageCVO[] {
    return groupFor(this.weekly.$_weeklyStageData, level);
  }

  f_getCJCvo(id: number): DailyCJCVO | undefined {
    return this.$_chengjiuData.f_get(id);
  }
  f_getCJStageInfo(points: number): DailyCJStageCVO | undefined {
    return this.$_cjStageData.f_get(points);
  }
  /** Numbers of points that open the stages, in table order. */
  get $_cjStageList(): readonly number[] {
    return this.$_cjStageData.f_keys;
  }
  f_getEnum(id: number): DailyTaskEnumCVO | undefined {
    return this.$_enumData.f_get(id);
  }
  f_getEffect(level = models.f_getDailyTask().$_initLevel): DailyTaskEffectCVO | undefined {
    return this.$_effectData.f_get(level);
  }
}

function idsForCurrentLevel(tasks: KeysObject<number, DailyTaskCVO>): number[] {
  const level = models.$_role?.f_level ?? 0;
  const open = tasks.f_values.filter((task) => task.$_openLevel <= level);
  return open.map(({ id }) => id).sort((a, b) => a - b);
}

/** The last group of boxes is for role levels below this number. */
const LEVEL_LIMIT = 99_999;
/** Returns the group of boxes for a role level, or the first group if there is none. */
function groupFor(
  groups: ReadonlyMap<number, readonly DailyTaskStageCVO[]>,
  level: number,
): readonly DailyTaskStageCVO[] {
  const levels = [...groups.keys()];
  const found = levels.find((from, i) => from <= level && level < (levels[i + 1] ?? LEVEL_LIMIT));
  return groups.get(found ?? levels[0]) ?? [];
}
