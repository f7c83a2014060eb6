import { message } from '../../core/net/message';
import { Protocol } from '../../core/net/Protocol';
import { models } from '../../core/registry/models';

/** Takes what the growth fund gives for free; the rewards come as others do. */
export class FundWelfareRewardCMD extends message(Protocol.$_CMD_FUND_WELFARE_REWARD, {
  once: Protocol.$_CMD_ITEM_GAINS_GXHD,
  ask: {},
}) {
  protected override f_onAnswer(): void {
    models.f_getFund().$_isGetWelfare = true;
  }
}
