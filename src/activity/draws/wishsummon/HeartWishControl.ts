/*
 * Sends the player's choice of grand prize and his draws for the wish summon.
 */
import { isPending, send } from '../../../core/net/message';
import { BaseControl_T } from '../../../framework/BaseControl_T';
import { HeartWishChooseCMD, HeartWishTurnCMD } from './messages';

export class HeartWishControl extends BaseControl_T {
  f_chooseAward(award: number): void {
    send(HeartWishChooseCMD, { $_chooseid: award });
  }
  /** Draws prizes. `type` is one of `WishDraw`. */
  f_getTurn(type: number): void {
    // Ignores further draws until the last one is answered.
    if (!isPending(HeartWishTurnCMD)) send(HeartWishTurnCMD, { $_type: type });
  }
}
