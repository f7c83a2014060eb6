import { send } from '../../core/net/message';
import { BaseControl_T } from '../../framework/BaseControl_T';
import * as messages from './messages';

export class RankControl extends BaseControl_T {
  f_rankInfo(): void {
    send(messages.RankInfoCMD);
  }
  f_rankLike($_type: number, $_roleId: number): void {
    send(messages.RankLikeCMD, { $_type, $_roleId });
  }
  f_rankList($_type: number): void {
    send(messages.RankListCMD, { $_type });
  }
  f_rankTop5($_type: number, $_cond: number): void {
    send(messages.RankTop5CMD, { $_type, $_cond });
  }
  /** Claims the reward for reaching the value `$_cond` in a ranking. `RankConst.ALL` claims all reached rewards. */
  f_rankStageAward($_type: number, $_cond: number): void {
    send(messages.RankStageAwardCMD, { $_type, $_cond });
  }
  f_rankStageAwardInfo($_type: number): void {
    send(messages.RankStageAwardInfoCMD, { $_type });
  }
}
