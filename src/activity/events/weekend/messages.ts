import { type Answer, fields, message } from '../../../core/net/message';
import { Protocol } from '../../../core/net/Protocol';
import { models } from '../../../core/registry/models';
import { i8, i32, list } from '../../../framework/layout';

/** Pushed: the bags of this weekend, or of the next one. */
export class WeekendRewardCMD extends message(Protocol.$_CMD_WEEKEND_REWARD_INFO, {
  answer: {
    $_bags: list(
      fields({
        /** Of its row. */
        id: i32,
        /** When the three days begin and end. */
        $_startTime: i32,
        $_endTime: i32,
        $_group: i32,
        /** Other than 0 when it has been claimed. */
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

/** Claims a bag; the state follows by itself. */
export class WeekendRewardGetRewardCMD extends message(Protocol.$_CMD_WEEKEND_REWARD_GET_REWARD, {
  once: true,
  ask: { id: i32 },
  answer: { id: i32, $_result: i8 },
}) {}
