import { send } from '../../core/net/message';
import { BaseControl_T } from '../../framework/BaseControl_T';
import { YongzheExchangeCMD, YongzheGuildTaskAwardCMD, YongzheMaoxianzheCMD, YongzheWeijieCMD } from './messages';

/** What is asked of the adventurer's guild. Its screens test first whether it can be paid. */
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
