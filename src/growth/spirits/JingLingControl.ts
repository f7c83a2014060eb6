import { open } from '../../core/links/open';
import { send } from '../../core/net/message';
import { models } from '../../core/registry/models';
import { FloatMsg } from '../../core/ui/FloatMsg';
import { ViewId } from '../../core/ViewId';
import { BaseControl_T } from '../../framework/BaseControl_T';
import { word } from '../../framework/LangManager_T';
import { JingLingConst } from './JingLingConst';
import * as messages from './messages';

/** Requests about spirits. A spirit is identified by its place. */
export class JingLingControl extends BaseControl_T {
  f_getInfo(): void {
    send(messages.JingLingCMD);
  }
  /** Position 0 takes the spirit off. */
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
  /** Sends a spirit into battle. 0 withdraws it. */
  f_onBattle(id: number): void {
    if (id !== JingLingConst.$_NOT_HAVE_POS) send(messages.JingLingOnBattleCMD, { id });
  }
  f_activeBook(id: number): void {
    send(messages.JingLingActiveBookCMD, { id });
  }
  f_sendEquipUpgrade($_itemId: number, $_itemList: number[]): void {
    send(messages.JingLingEquipUpgradeCMD, { $_itemId, $_itemList });
  }
  /**
   * Opens the list of spirits for a battle position. A position without a hero keeps its spirit, which can only be
   * taken off.
   */
  f_showWearJingLingView(position: number): void {
    if (models.f_hero.f_getItemByPos(position)) open(ViewId.WEAR_JING_LING, position);
    else FloatMsg.f_show(word('spiritNoHero'));
  }
}
