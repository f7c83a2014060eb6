import { type Answer, message } from '../../core/net/message';
import { Protocol } from '../../core/net/Protocol';
import { models } from '../../core/registry/models';
import { i8, list } from '../../framework/layout';

/**
 * Pushed at login and at midnight: whether today's reward has been claimed (1), and the levels whose gift has been
 * bought.
 */
export class VipInfoCMD extends message(Protocol.$_CMD_VIP_INFO, {
  answer: { $_isGetDaily: i8, $_levels: list(i8) },
}) {
  protected override f_onAnswer({ $_isGetDaily, $_levels }: Answer<this>): void {
    models.f_getVip().f_initVipInfo($_isGetDaily, $_levels);
  }
}

/** Claims today's reward or buys the gift of a level. `$_type` is one of `VipGain`. */
export class VipGainCMD extends message(Protocol.$_CMD_VIP_GAIN, {
  once: true,
  ask: { $_type: i8, $_level: i8 },
  /** `$_value` is 1 for today's reward, or the level of the gift. */
  answer: { $_type: i8, $_value: i8 },
}) {
  protected override f_onAnswer({ $_type, $_value }: Answer<this>): void {
    models.f_getVip().f_updateVipInfo($_type, $_value);
  }
}
