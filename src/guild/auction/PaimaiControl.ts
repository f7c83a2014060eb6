import { send } from '../../core/net/message';
import { BaseControl_T } from '../../framework/BaseControl_T';
import { PaimaiGuanzhuCMD, PaimaiJingpaiCMD, PaimaiOpenCMD, PaimaiRecordCMD } from './messages';

export class PaimaiControl extends BaseControl_T {
  /** Tells the server which auction the player is viewing. `type` is the type of the auction + 1, or 0 for none. */
  f_open(type: number): void {
    send(PaimaiOpenCMD, { type });
  }
  f_guanzhu(type: number, sId: number, isWatched: boolean): void {
    send(PaimaiGuanzhuCMD, { type, sId, $_isGuanzhu: Number(isWatched) });
  }
  /** Places a bid, or buys the item at its fixed price if `isFixedPrice` is true. */
  f_pai(isFixedPrice: boolean, $_type: number, sId: number, $_price: number): void {
    send(PaimaiJingpaiCMD, { $_type, $_isOne: Number(isFixedPrice), sId, $_price });
  }
  f_record(): void {
    send(PaimaiRecordCMD);
  }
}
