import { send } from '../../../core/net/message';
import { BaseControl_T } from '../../../framework/BaseControl_T';
import { DzlbFreeCMD, DzlbInfoListCMD, DzlbZsBuyCMD, DzlbZsInChooseCMD } from './messages';

/**
 * `$_index0` to `$_index2` are the 1-based positions of the chosen rewards in the lists of a pack, or 0 for a list that
 * the pack does not have.
 */
export class DzlbControl extends BaseControl_T {
  /** Sets the chosen rewards of a pack that is free or costs real money. */
  f_DzlbSendInfo(id: number, $_index0: number, $_index1: number, $_index2: number): void {
    send(DzlbInfoListCMD, { id, $_index0, $_index1, $_index2 });
  }
  /** Sets the chosen rewards of a diamond pack. */
  f_DzlbSendZsInfo(id: number, $_index0: number, $_index1: number, $_index2: number): void {
    send(DzlbZsInChooseCMD, { id, $_index0, $_index1, $_index2 });
  }
  /** Claims a free pack. */
  f_cmdDzlbSendFree(id: number): void {
    send(DzlbFreeCMD, { id });
  }
  /** Buys a diamond pack. */
  f_cmdDzlbBuy(id: number): void {
    send(DzlbZsBuyCMD, { id });
  }
}
