import { type Answer, message } from '../../../core/net/message';
import { Protocol } from '../../../core/net/Protocol';
import { models } from '../../../core/registry/models';
import { i8, i16, list } from '../../../framework/layout';

/**
 * Claims the reward for recharging on a certain number of days. The response contains the state of the activity. The
 * server also pushes it without a request.
 */
export class LjhlCMD extends message(Protocol.$_CMD_ACT_LJHL, {
  once: true,
  /** `id` is the required number of days. */
  ask: { id: i16 },
  answer: {
    /** Current round; 0 if none is running. */
    $_round: i8,
    $_chargeDays: i8,
    $_unused: i8,
    /** Claimed rewards, given by their required number of days. */
    $_claimed: list(i16),
  },
}) {
  protected override f_onAnswer({ $_round, $_chargeDays, $_claimed }: Answer<this>): void {
    models.f_getLjhl().f_updateAward($_round, $_chargeDays, $_claimed);
  }
}
