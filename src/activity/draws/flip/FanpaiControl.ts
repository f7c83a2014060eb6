import { send } from '../../../core/net/message';
import { BaseControl_T } from '../../../framework/BaseControl_T';
import { FanpaiChooseCMD, FanpaiInfoCMD } from './messages';

export class FanpaiControl extends BaseControl_T {
  /** Turns a card (1-based) and pays with one of `FlipCost`. */
  f_FanpaiInfo(card: number, cost: number): void {
    send(FanpaiInfoCMD, { $_index: card, $_type: cost });
  }
  f_FanpaiChoose(code: number): void {
    send(FanpaiChooseCMD, { $_index: code });
  }
}
