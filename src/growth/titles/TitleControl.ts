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

  /** Opens the title screen, or tells from which level on there are titles. */
  f_showView(openType: number = ViewOpenType_T.$_NONE, title = 0): void {
    const opens = GameManager.cvo.f_getTitles().f_getTitleOpenLv;
    if ((models.$_role?.f_level ?? 0) < opens) FloatMsg.f_show(word('commonIV37', opens));
    else openAs(openType as ViewOpenType, ViewId.TITLE)?.f_setData(title);
  }

  /** The player chooses which item of a title to use, or to give back. */
  chooseItem(title: number, isSale = false): void {
    open(ViewId.DRESS_SELECT, 0, title, isSale ? 1 : 0);
  }

  /** How far to the right the part with an index from 1 on stands in a row. */
  f_getLayoutX(
    type: number,
    width: number,
    itemWidth: number,
    gap: number,
    count: number,
    index: number,
  ): number | undefined {
    const length = itemWidth * count + gap * (count - 1);
    const way = (index - 1) * (itemWidth + gap);
    switch (type) {
      case TitleConst.$_LAYOUT_CENTER:
        return width / 2 - length / 2 + way;
      case TitleConst.$_LAYOUT_LEFT:
        return way;
      case TitleConst.$_LAYOUT_RIGHT:
        return length - itemWidth - way;
      case TitleConst.$_LAYOUT_CENTER2:
        // A single one has no steps to take.
        return count > 1 ? (width / (count - 1)) * (index - 1) : width / 2;
      default:
        return undefined;
    }
  }
}
