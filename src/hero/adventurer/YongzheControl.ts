import { send } from '../../core/net/message';
import { BaseControl_T } from '../../framework/BaseControl_T';
import { YongzheExchangeCMD, YongzheGuildTaskAwardCMD, YongzheMaoxianzheCMD, YongzheWeijieCMD } from './messages';

/** Requests to the adventurers' guild. The views check beforehand whether the player can pay. */
export class YongzheControl extends BaseControl_T {
  f_maoxianzheLvUp(): void {
    send(YongzheMaoxianzheCMD);
  }
  f_weijieLvUp(): void {
    send(YongzheWeijieCMD);
  }
  f_exchange(id: number, count: number): void {
    send(YongzheExchangeCMD, { id, $_count: count });
  }
  f_guildTaskAward(type: number, tier: number): void {
    send(YongzheGuildTaskAwardCMD, { $_taskType: type, $_index: tier });
  }
}
