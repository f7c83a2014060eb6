import { message } from '../../core/net/message';
import { Protocol } from '../../core/net/Protocol';
import { models } from '../../core/registry/models';

/** Claims the free gift of the growth fund. The server reports the rewards in a separate message. */
export class FundWelfareRewardCMD extends message(Protocol.$_CMD_FUND_WELFARE_REWARD, {
  once: true,
  ask: {},
}) {
  protected override f_onAnswer(): void {
    models.f_getFund().$_isGetWelfare = true;
  }
}
