import { open } from '../../core/links/open';
import { send } from '../../core/net/message';
import { ViewId } from '../../core/ViewId';
import { BaseControl_T } from '../../framework/BaseControl_T';
import * as messages from './messages';

export class DressControl extends BaseControl_T {
  f_active(id: number, $_itemId: number): void {
    send(messages.DressActiveCMD, { id, $_itemId });
  }
  f_wear(id: number): void {
    send(messages.DressWearCMD, { id });
  }
  f_strip(id: number): void {
    send(messages.DressStripCMD, { id });
  }
  f_upgrade(id: number): void {
    send(messages.DressUpgradeCMD, { id });
  }
  f_charm(): void {
    send(messages.DressCharmCMD);
  }
  f_charmAward(lv: number): void {
    send(messages.DressCharmAwardCMD, { lv });
  }

  /** Opens the costume screen and selects the costume that the item unlocks. */
  f_showDressById(item: number): void {
    open(ViewId.DRESS)?.f_setData1(item);
  }
}
