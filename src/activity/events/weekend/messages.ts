import { type Answer, fields, message } from '../../../core/net/message';
import { Protocol } from '../../../core/net/Protocol';
import { models } from '../../../core/registry/models';
import { i8, i32, list } from '../../../framework/layout';

/**
 * Pushed by the server. Contains the bags of the weekend, which lasts from Saturday to Monday in this event. From
 * Tuesday on, contains the bags of the next weekend.
 */
export class WeekendRewardCMD extends message(Protocol.$_CMD_WEEKEND_REWARD_INFO, {
  answer: {
    $_bags: list(
      fields({
        /** Id of the table row. */
        id: i32,
        /** Server time in seconds at which the day of the first bag begins. It is the same for all bags. */
        $_startTime: i32,
        /** Server time in seconds at which the day of the last bag ends. It is the same for all bags. */
        $_endTime: i32,
        $_group: i32,
        /** Not 0 if the bag has been claimed. */
        $_reward: i8,
      }),
    ),
  },
}) {
  protected override f_onAnswer({ $_bags }: Answer<this>): void {
    models.f_getWeekendReward().f_initData($_bags);
  }
}
export type WeekendRewardData = Answer<WeekendRewardCMD>['$_bags'][number];

/** Claims a bag. The server then pushes the state of all bags. */
export class WeekendRewardGetRewardCMD extends message(Protocol.$_CMD_WEEKEND_REWARD_GET_REWARD, {
  once: true,
  ask: { id: i32 },
  answer: { id: i32, $_result: i8 },
}) {}
