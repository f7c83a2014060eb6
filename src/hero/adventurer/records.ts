import { fields } from '../../core/net/message';
import { i8, i32 } from '../../framework/layout';

/** How far the player is with a commission. */
export const guildTask = fields({
  $_taskType: i8,
  /** The tiers that are claimed: the next one is one higher. */
  $_getIndex: i8,
  $_progress: i32,
});
export type YongzheGuildTaskData = ReturnType<(typeof guildTask)['read']>;

/** A hero before and after a step of the grade, with his attributes by their ids. */
export interface YongzheHeroChangeData {
  $_oldId: number;
  $_curId: number;
  $_oldAttr: ReadonlyMap<number, number>;
  $_curAttr: ReadonlyMap<number, number>;
}
