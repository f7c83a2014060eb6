import { type Answer, message } from '../../../core/net/message';
import { Protocol } from '../../../core/net/Protocol';
import { models } from '../../../core/registry/models';
import { i16, i32, list } from '../../../framework/layout';

/**
 * Claims the gift for a number of login days. The response contains the state of all gifts. The server also pushes it
 * without a request.
 */
export class ShiwanYuanbaoCMD extends message(Protocol.$_CMD_ACT_SHIWANYUANBAO, {
  once: true,
  /** `id` is the required number of days. */
  ask: { id: i16 },
  answer: {
    $_loginDays: i32,
    /** Claimed gifts, given by their required number of days. */
    $_claimed: list(i16),
  },
}) {
  protected override f_onAnswer({ $_loginDays, $_claimed }: Answer<this>): void {
    models.f_getShiwanYuanbao().f_updateAward($_loginDays, $_claimed);
  }
}
