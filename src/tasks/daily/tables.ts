import { byGroup, byKey, ints } from '../../core/config/columns';
import { gains } from '../../core/config/GainLossVO';
import { models } from '../../core/registry/models';
import type { ByteArrayExtend_T } from '../../framework/ByteArrayExtend_T';
import { type Codec, i8, i16, i32, mapped, row, text } from '../../framework/layout';
import type { KeysObject } from '../../framework/util/KeysObject';

/** How a kind of tasks reads; several features share these texts. */
export class DailyTaskEnumCVO extends row({
  $_enumId: i16,
  /** {0} and so on stand for the numbers of the task. */
  $_content: text,
  /** Names the title picture of an achievement; empty for none. */
  $_resId: text,
}) {}

/** A task of the day or of the week. */
export class DailyTaskCVO extends row({
  id: i8,
  $_enumId: i8,
  /** The first is the target. */
  $_param: ints,
  /** 1 for a task in use. */
  $_isOpen: i8,
  /** What it adds to the points that open the boxes. */
  $_point: i8,
  /** The role level from which on it is listed. */
  $_openLevel: i16,
  /** Role experience, as a multiple of what the level says. */
  $_exp: i32,
  $_exAward: gains,
  /** Where it is done, 0 for nowhere. */
  $_viewLink: i16,
}) {}

/** A box that opens at a number of points. */
export class DailyTaskStageCVO extends row({
  /** The role level from which on its group holds. */
  $_level: i16,
  $_needPoint: i16,
  $_award: gains,
}) {}

export class DailyTaskEffectCVO extends row({ $_level: i16, $_baseExp: i32, $_exAwardPer: i32 }) {}

export class DailyCJCVO extends row({
  id: i16,
  $_enumId: i8,
  /** The first is the target. */
  $_param: ints,
  $_isOpen: i8,
  $_point: i8,
  $_exAward: gains,
}) {}

export class DailyCJStageCVO extends row({
  /** The achievement points that open it. */
  $_allPoint: i16,
  $_award: gains,
}) {}

/** A task without a target is never done. */
export function isDone(task: { $_param: readonly number[] } | undefined, progress: number): boolean {
  return !!task?.$_param.length && progress >= task.$_param[0];
}

const openTasks: Codec<KeysObject<number, DailyTaskCVO>> = mapped(
  byKey(DailyTaskCVO, (r) => r.id),
  (all) => {
    for (const { id, $_isOpen } of [...all.f_values]) if ($_isOpen !== 1) all.f_remove(id);
    return all;
  },
  (all) => all,
);
/** By the level of their group. */
const boxes = byGroup(DailyTaskStageCVO, (r) => r.$_level);

class WeeklyBlocks extends row({ $_weeklyTaskData: openTasks, $_weeklyStageData: boxes }) {}

/** The daily tasks and achievements; the weekly tasks stand behind the other tables of the section. */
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

  // Those for the level of the role, by their ids

  f_getTaskIdList(): number[] {
    return listed(this.$_taskData);
  }
  f_getWTaskIdList(): number[] {
    return listed(this.weekly.$_weeklyTaskData);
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
  /** The points of all stages, in the order of the table. */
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

function listed(tasks: KeysObject<number, DailyTaskCVO>): number[] {
  const level = models.$_role?.f_level ?? 0;
  const open = tasks.f_values.filter((task) => task.$_openLevel <= level);
  return open.map(({ id }) => id).sort((a, b) => a - b);
}

/** The first group up to whose successor the level does not reach; below all of them the first. */
function groupFor(
  groups: ReadonlyMap<number, readonly DailyTaskStageCVO[]>,
  level: number,
): readonly DailyTaskStageCVO[] {
  const levels = [...groups.keys()];
  const found = levels.find((from, i) => from <= level && level < (levels[i + 1] ?? 99_999));
  return groups.get(found ?? levels[0]) ?? [];
}
