import { controls } from '../../core/registry/controls';
import { models } from '../../core/registry/models';
import { AlertPanel } from '../../core/ui/AlertPanel';
import { ViewId } from '../../core/ViewId';
import { Manager_T } from '../../framework/Manager_T';
import { ViewOpenType_T } from '../../framework/ui/ViewConst';
import { AlignType_T } from '../../framework/ui/widgets/looks/AlignType_T';
import { TitleEvent } from './TitleEvent';

export class TitleConst {
  // States of a title, which determine the action of its button

  /** The player does not own the title but has an item that unlocks it. */
  static readonly $_BTN_USE = 1;
  /** The title is displayed. */
  static readonly $_BTN_DRESS = 2;
  /** The player owns the title but does not display it. */
  static readonly $_BTN_DROP = 3;
  /** The player has neither the title nor an item that unlocks it. */
  static readonly $_BTN_NONE = 4;

  // Directions in which the player drags the titles

  static readonly $_TOUCH_TO_LEFT = 1;
  static readonly $_TOUCH_TO_RIGHT = 2;

  /** Pass this instead of a title id to open the title screen with the title that was selected last time. */
  static readonly $_BACKFROM_TOPINFOVIEW = -1;

  // Ways to place several parts side by side, for `f_getLayoutX` of `TitleControl`

  static readonly $_LAYOUT_CENTER = 1;
  static readonly $_LAYOUT_LEFT = 2;
  static readonly $_LAYOUT_RIGHT = 3;
  /** Distributed over the whole width. */
  static readonly $_LAYOUT_CENTER2 = 4;

  // Movement of the cards on which the titles are shown

  /** Milliseconds in which a card moves to its slot. */
  static readonly $_TWEEN_SECOND_SPACING = 250;
  /** Limits how far a single touch event moves the cards, in pixels. */
  static readonly $_TWEEN_SINGLE_MOVE_X = 40;
  /** Width of a card in pixels. */
  static readonly $_TWEEN_ITEM_WIDTH = 266;

  /** Announces an item that unlocks a title, and offers to open the title screen unless it is already open. */
  static f_showNewTitleTips(text: string, title: number): void {
    const model = models.f_getTitleModel();
    const isOnScreen = Manager_T.$_view.f_isOpenning(ViewId.TITLE);
    model.$_newGetTitleId = isOnScreen ? 0 : title;
    model.raise(TitleEvent.$_TITLE_UPDATE);
    if (isOnScreen) return;
    const { YES, NO } = AlertPanel;
    const endAnnouncement = () => {
      model.$_newGetTitleId = 0;
    };
    const openScreen = () => {
      controls.$_titleControl.f_showView(ViewOpenType_T.$_GOTO, title);
      endAnnouncement();
    };
    AlertPanel.f_show(text, null, openScreen, endAnnouncement, YES | NO, AlignType_T.$_MIDDLE, false, title);
  }
}
