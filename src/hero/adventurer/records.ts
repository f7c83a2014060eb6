import { fields } from '../../core/net/message';
import { i8, i32 } from '../../framework/layout';

/** Progress of a commission, which is a task of the adventurers' guild. */
export const guildTask = fields({
  $_taskType: i8,
  /** Number of tiers whose reward has been claimed. */
  $_getIndex: i8,
  $_progress: i32,
});
export type YongzheGuildTaskData = ReturnType<(typeof guildTask)['read']>;

/**
 * Ids and attributes of a hero before and after he was turned into another one. This can happen when the player's
 * grade in the adventurers' guild rises.
 */
export interface YongzheHeroChangeData {
  $_oldId: number;
  $_curId: number;
  $_oldAttr: ReadonlyMap<number, number>;
  $_curAttr: ReadonlyMap<number, number>;
}
