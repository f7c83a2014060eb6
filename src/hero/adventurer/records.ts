import { fields } from '../../core/net/message';
import { i8, i32 } from '../../framework/layout';

/** Progress of a commission. */
export const guildTask = fields({
  $_taskType: i8,
  /** Number of claimed tiers. */
  $_getIndex: i8,
  $_progress: i32,
});
export type YongzheGuildTaskData = ReturnType<(typeof guildTask)['read']>;

/** A hero whom a new level of the grade has turned into another one: ids and attributes before and after the change. */
export interface YongzheHeroChangeData {
  $_oldId: number;
  $_curId: number;
  $_oldAttr: ReadonlyMap<number, number>;
  $_curAttr: ReadonlyMap<number, number>;
}
