import { GameManager } from '../../core/GameManager';
import { open, openAs } from '../../core/links/open';
import { send } from '../../core/net/message';
import { models } from '../../core/registry/models';
import { FloatMsg } from '../../core/ui/FloatMsg';
import { ViewId } from '../../core/ViewId';
import { BaseControl_T } from '../../framework/BaseControl_T';
import { word } from '../../framework/LangManager_T';
import { type ViewOpenType, ViewOpenType_T } from '../../framework/ui/ViewConst';
import * as messages from './messages';
import { TitleConst } from './TitleConst';

export class TitleControl extends BaseControl_T {
  /** Requests the player's titles. */
  f_getTitleList(): void {
    send(messages.TitleDataCMD);
  }
  f_useTitle($_itemId: number, num: number): void {
    send(messages.TitleUseCMD, { $_itemId, num });
  }
  f_saleTitle($_itemId: number, num: number): void {
    send(messages.TitleSaleCMD, { $_itemId, num });
  }
  f_dressTitle($_titleId: number): void {
    send(messages.TitleDressCMD, { $_titleId });
  }
  f_dropTitle(_title = 0): void {
    send(messages.TitleDropCMD);
  }

  /** Opens the title screen, or tells the player at which level titles are unlocked. */
  f_showView(openType: number = ViewOpenType_T.$_NONE, title = 0): void {
    const opens = GameManager.cvo.f_getTitles().f_getTitleOpenLv;
    if ((models.$_role?.f_level ?? 0) < opens) FloatMsg.f_show(word('commonIV37', opens));
    else openAs(openType as ViewOpenType, ViewId.TITLE)?.f_setData(title);
  }

  /**
   * Lets the player choose one of the items that unlock this title. The item is used or, if `isSale` is true, exchanged
   * for coins.
   */
  chooseItem(title: number, isSale = false): void {
    open(ViewId.DRESS_SELECT, 0, title, isSale ? 1 : 0);
  }

  /** Returns the x position of a part in a row. `type` is a layout of `TitleConst`, `index` is 1-based. */
  f_getLayoutX(
    type: number,
    width: number,
    itemWidth: number,
    gap: number,
    count: number,
    index: number,
  ): number | undefined {
    const length = itemWidth * count + gap * (count - 1);
    const offset = (index - 1) * (itemWidth + gap);
    switch (type) {
      case TitleConst.$_LAYOUT_CENTER:
        return width / 2 - length / 2 + offset;
      case TitleConst.$_LAYOUT_LEFT:
        return offset;
      case TitleConst.$_LAYOUT_RIGHT:
        return length - itemWidth - offset;
      case TitleConst.$_LAYOUT_CENTER2:
        // Centre a single part, because the division would fail.
        return count > 1 ? (width / (count - 1)) * (index - 1) : width / 2;
      default:
        return undefined;
    }
  }
}
