import { controls } from '../../core/registry/controls';
import { models } from '../../core/registry/models';
import { AlertPanel } from '../../core/ui/AlertPanel';
import { ViewId } from '../../core/ViewId';
import { ViewOpenType_T } from '../../framework/ui/ViewConst';
import { AlignType_T } from '../../framework/ui/widgets/looks/AlignType_T';
import { askAfterGains } from '../../items/gains/popUps';
import { TitleEvent } from './TitleEvent';

export class TitleConst {
  // What is true of a title, which its button changes

  /** Not owned, but an item in the bag brings it. */
  static readonly $_BTN_USE = 1;
  /** It is displayed. */
  static readonly $_BTN_DRESS = 2;
  /** Owned, and another one is displayed, or none. */
  static readonly $_BTN_DROP = 3;
  static readonly $_BTN_NONE = 4;

  static readonly $_TOUCH_TO_LEFT = 1;
  static readonly $_TOUCH_TO_RIGHT = 2;
  /** The title screen opens again where it was. */
  static readonly $_BACKFROM_TOPINFOVIEW = -1;

  // How a row is laid out

  static readonly $_LAYOUT_CENTER = 1;
  static readonly $_LAYOUT_LEFT = 2;
  static readonly $_LAYOUT_RIGHT = 3;
  /** Spread over the whole width. */
  static readonly $_LAYOUT_CENTER2 = 4;

  static readonly $_TWEEN_SECOND_SPACING = 250;
  static readonly $_TWEEN_SINGLE_MOVE_X = 40;
  static readonly $_TWEEN_ITEM_WIDTH = 266;

  /** Tells of an item that brings a title, and leads there. */
  static f_showNewTitleTips(text: string, title: number): void {
    const model = models.f_getTitleModel();
    const { YES, NO } = AlertPanel;
    const done = () => {
      model.$_newGetTitleId = 0;
    };
    const go = () => {
      controls.$_titleControl.f_showView(ViewOpenType_T.$_GOTO, title);
      done();
    };
    model.$_newGetTitleId = title;
    model.raise(TitleEvent.$_TITLE_UPDATE);
    askAfterGains(
      ViewId.TITLE,
      () => model.$_newGetTitleId === title,
      () => AlertPanel.f_show(text, null, go, done, YES | NO, AlignType_T.$_MIDDLE, false, title),
      done,
    );
  }
}
