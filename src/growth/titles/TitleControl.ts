import { GameManager } from '../../core/GameManager';
import { showWith } from '../../core/links/showWith';
import { send } from '../../core/net/message';
import { models } from '../../core/registry/models';
import { ask } from '../../core/ui/ask';
import { FloatMsg } from '../../core/ui/FloatMsg';
import { ViewId } from '../../core/ViewId';
import { BaseControl_T } from '../../framework/BaseControl_T';
import { word } from '../../framework/LangManager_T';
import { Manager_T } from '../../framework/Manager_T';
import { type ViewOpenType, ViewOpenType_T } from '../../framework/ui/ViewConst';
import * as messages from './messages';
import { TitleConst } from './TitleConst';
import type { TitlePanel } from './views/TitlePanel';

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
    else Manager_T.$_view.f_show<TitlePanel>(ViewId.TITLE, null, openType as ViewOpenType)?.f_setData(title);
  }

  /** Uses an item of a title, or gives one back; where there are several the player chooses. */
  chooseItem(title: number, isSale = false): void {
    if (showWith(ViewId.DRESS_SELECT, 'f_setData', 0, title, isSale ? 1 : 0)) return;
    const [item] = models.f_getItems().f_getBagStore().f_getTitleIdMap().get(title)?.keys() ?? [];
    if (!item) return;
    if (!isSale) this.f_useTitle(item, 1);
    else {
      const name = GameManager.cvo.f_getItem().f_getCvo(item)?.f_name ?? '';
      ask(word('titleIV15', name), () => this.f_saleTitle(item, 1));
    }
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
