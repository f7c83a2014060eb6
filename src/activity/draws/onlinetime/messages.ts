import { type Answer, message } from '../../../core/net/message';
import { Protocol } from '../../../core/net/Protocol';
import { models } from '../../../core/registry/models';
import { i32, list } from '../../../framework/layout';
import { rewardItem } from '../../../items/stores/records';

// The player breaks eggs that contain rewards. The longer he is online, the more eggs he can break.

const model = () => models.f_getZxjl();

/**
 * Breaks the next egg. The server may break several eggs at once. The response contains the number of the last broken
 * egg, 0 for none. The server also pushes this message without a request.
 */
export class ZxjlInfoCMD extends message(Protocol.$_CMD_SEND_INFO, { once: true, answer: { $_lastId: i32 } }) {
  protected override f_onAnswer({ $_lastId }: Answer<this>): void {
    model().f_setInfo($_lastId);
  }
}

/** Requests the player's time online in seconds. The server may also push it. */
export class ZxjlTimeInfoCMD extends message(Protocol.$_CMD_TIME_INFO, { answer: { $_time: i32 } }) {
  protected override f_onAnswer({ $_time }: Answer<this>): void {
    model().f_setTimeInfo($_time);
  }
}

/** Rewards from the eggs that the player has just broken. Pushed before the response of `ZxjlInfoCMD`. */
export class ZxjlAwardCMD extends message(Protocol.$_CMD_GET_ONLINE_AWARD, { answer: { $_items: list(rewardItem) } }) {
  protected override f_onAnswer({ $_items }: Answer<this>): void {
    model().f_setAwardInfo($_items.map(({ f_base_id, $_quantity }) => [f_base_id, $_quantity]));
  }
}
