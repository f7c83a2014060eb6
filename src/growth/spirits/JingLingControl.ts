import { open } from '../../core/links/open';
import { send } from '../../core/net/message';
import { ViewId } from '../../core/ViewId';
import { BaseControl_T } from '../../framework/BaseControl_T';
import { JingLingConst } from './JingLingConst';
import * as messages from './messages';

/** Sends requests about spirits. `id` is the spirit's slot, `JingLingInfo.pos`. */
export class JingLingControl extends BaseControl_T {
  /** Requests the player's spirits. */
  f_getInfo(): void {
    send(messages.JingLingCMD);
  }
  /** The hero at a battle position puts on the spirit. Position 0 takes it off. */
  f_wear($_heroPos: number, id: number): void {
    send(messages.JingLingDressCMD, { id, $_heroPos });
  }
  f_upLv(id: number, $_lvCount: number): void {
    send(messages.JingLingUpgradeCMD, { id, $_lvCount });
  }
  f_upStep(id: number): void {
    send(messages.JingLingUpStepCMD, { id });
  }
  f_upJueXing(id: number): void {
    send(messages.JingLingUpStarCMD, { id });
  }
  /**
   * Selects the spirit that takes part in battles. With 0, no spirit takes part. Does nothing if the player does not
   * own the spirit.
   */
  f_onBattle(id: number): void {
    if (id !== JingLingConst.$_NOT_HAVE_POS) send(messages.JingLingOnBattleCMD, { id });
  }
  /** Activates the bonus for a pair of spirits that the player has collected. `id` is the id of the pair. */
  f_activeBook(id: number): void {
    send(messages.JingLingActiveBookCMD, { id });
  }
  f_sendEquipUpgrade($_itemId: number, $_itemList: number[]): void {
    send(messages.JingLingEquipUpgradeCMD, { $_itemId, $_itemList });
  }
  /** Opens the list of spirits that the hero at a battle position can wear. */
  f_showWearJingLingView(position: number): void {
    open(ViewId.WEAR_JING_LING, position);
  }
}
