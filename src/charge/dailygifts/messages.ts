import { type Answer, message } from '../../core/net/message';
import { Protocol } from '../../core/net/Protocol';
import { models } from '../../core/registry/models';
import { map, u8 } from '../../framework/layout';

/**
 * Claims the free pack. The answer contains how often each pack has been bought or claimed today. It is also pushed at
 * login, after purchases and at midnight.
 */
export class DailyGiftCMD extends message(Protocol.$_CMD_DAILY_GIFT, {
  once: true,
  ask: { id: u8 },
  answer: { $_counts: map(u8, u8) },
}) {
  protected override f_onAnswer({ $_counts }: Answer<this>): void {
    models.f_getCharge().f_updateDailyGifts($_counts);
  }
}
