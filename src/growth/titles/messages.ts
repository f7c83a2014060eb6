import { GameManager } from '../../core/GameManager';
import { type Answer, message } from '../../core/net/message';
import { Protocol } from '../../core/net/Protocol';
import { controls } from '../../core/registry/controls';
import { models } from '../../core/registry/models';
import { ViewId } from '../../core/ViewId';
import { i16, i32, list, rows } from '../../framework/layout';
import { Manager_T } from '../../framework/Manager_T';
import { TitleListItem } from './records';
import { TitleEvent } from './TitleEvent';

/** An item that unlocks a title, and its count. */
const items = { $_itemId: i32, num: i16 };

/**
 * The player's titles. The server pushes this message after the login and after every change, so the answers to the
 * messages below do not change the model.
 */
export class TitleDataCMD extends message(Protocol.$_CMD_TITLE_DATA, {
  ask: {},
  answer: { $_nowTitleId: i32, $_titles: list(rows(TitleListItem)) },
}) {
  protected override f_onAnswer({ $_nowTitleId, $_titles }: Answer<this>): void {
    models.f_getTitleModel().f_update($_nowTitleId, $_titles);
  }
}

export class TitleUseCMD extends message(Protocol.$_CMD_TITLE_USE, {
  once: true,
  ask: items,
  answer: { ...items, $_result: i32 },
}) {
  /** Displays the new title if the player displays none. */
  protected override f_onAnswer({ $_itemId }: Answer<this>): void {
    Manager_T.$_view.f_hide(ViewId.DRESS_SELECT);
    const title = GameManager.cvo.f_getItem().f_getCvo($_itemId)?.f_titleId;
    if (title && !models.f_getTitleModel().$_nowTitleId) controls.$_titleControl.f_dressTitle(title);
  }
}

/** Sells items of a title for coins. The player must already own the title permanently. */
export class TitleSaleCMD extends message(Protocol.$_CMD_TITLE_SALE, {
  once: true,
  ask: items,
  answer: { ...items, $_result: i32 },
}) {
  protected override f_onAnswer(_answer: Answer<this>): void {
    const model = models.f_getTitleModel();
    model.raise(TitleEvent.$_TITLE_UPDATE);
    model.raise(TitleEvent.$_TITLE_LIST_UPDATE);
    Manager_T.$_view.f_hide(ViewId.DRESS_SELECT);
  }
  protected override f_onRefusal(answer: Answer<this>): void {
    super.f_onRefusal(answer);
    this.f_onAnswer(answer);
  }
}

export class TitleDressCMD extends message(Protocol.$_CMD_TITLE_DRESS, {
  ask: { $_titleId: i32 },
  answer: { $_titleId: i32, $_result: i32 },
}) {}

export class TitleDropCMD extends message(Protocol.$_CMD_TITLE_DROP, {
  ask: {},
  answer: { $_result: i32 },
}) {}
