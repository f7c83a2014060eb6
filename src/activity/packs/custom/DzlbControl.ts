import { send } from '../../../core/net/message';
import { BaseControl_T } from '../../../framework/BaseControl_T';
import { DzlbFreeCMD, DzlbInfoListCMD, DzlbZsBuyCMD, DzlbZsInChooseCMD } from './messages';

/** Choices are 1-based positions in the reward lists of a pack, or 0 for a list that the pack does not have. */
export class DzlbControl extends BaseControl_T {
  f_DzlbSendInfo(id: number, $_index0: number, $_index1: number, $_index2: number): void {
    send(DzlbInfoListCMD, { id, $_index0, $_index1, $_index2 });
  }
  f_DzlbSendZsInfo(id: number, $_index0: number, $_index1: number, $_index2: number): void {
    send(DzlbZsInChooseCMD, { id, $_index0, $_index1, $_index2 });
  }
  f_cmdDzlbSendFree(id: number): void {
    send(DzlbFreeCMD, { id });
  }
  f_cmdDzlbBuy(id: number): void {
    send(DzlbZsBuyCMD, { id });
  }
}
