import { type Answer, message } from '../../../core/net/message';
import { Protocol } from '../../../core/net/Protocol';
import { models } from '../../../core/registry/models';
import { i8, i16, list } from '../../../framework/layout';

/** Claims the reward for a number of recharge days. The response contains the whole state and is also pushed. */
export class LjhlCMD extends message(Protocol.$_CMD_ACT_LJHL, {
  once: true,
  ask: { id: i16 },
  answer: {
    /** Current round; 0 if none is running. */
    $_round: i8,
    $_chargeDays: i8,
    $_unused: i8,
    $_claimed: list(i16),
  },
}) {
  protected override f_onAnswer({ $_round, $_chargeDays, $_claimed }: Answer<this>): void {
    models.f_getLjhl().f_updateAward($_round, $_chargeDays, $_claimed);
  }
}
