import { group, image, label, scroller, skin } from '../../../../engine';
import { listTT, scrollerTT } from '../../scroll/scrollerTT';
import { closeHint, resultBackground } from './celebration';
import { GameColor } from './GameColor';
import { Pic } from './Pic';
import { buttonTextStyle, centre } from './styles';

const buttonText = { ...centre, ...buttonTextStyle };
const checkText = { size: 20, textColor: GameColor.$_DEF, verticalAlign: 'middle' } as const;

/** `AlertPanel` sets the heights of `$_scroller` and `$_mainGroup`. The frame ends 30 units below that group. */
export const AlertPanelViewSkin = skin(
  {},
  {
    $_mainGroup: group(
      { width: 600, height: 400 },
      {
        _frame: image(Pic.DIALOG, { left: 0, right: 0, top: 0, bottom: -30, touchEnabled: true }),
        $_titleImg: image('label_btn_tishi_png', { horizontalCenter: 0, top: 22 }),
        $_titleTxt: label({ ...buttonTextStyle, horizontalCenter: 0, top: 27 }),
        $_scroller: scroller({ x: 31, y: 76, width: 538, height: 100 }, { $_scrollerGroup: group({}) }),
        $_btnCheckImg: image(Pic.CHECK_OFF, { right: 174, bottom: 61, width: 36, height: 36 }),
        $_checkTxt: label({ ...checkText, right: 41, bottom: 61, width: 132, height: 36 }),
        _no: group(
          { horizontalCenter: -110, bottom: -4, width: 146, height: 50 },
          {
            $_btnNoBgImg: image(Pic.BUTTON_BLUE, { width: 146, height: 50 }),
            $_btnNoLabelImg: image('label_btn_cancel_png', centre),
            $_btnNoTxt: label(buttonText),
          },
        ),
        _yes: group(
          { horizontalCenter: 110, bottom: -4, width: 146, height: 50 },
          {
            $_btnYesBgImg: image(Pic.BUTTON, { width: 146, height: 50 }),
            $_btnYesLabelImg: image('label_btn_ok_png', centre),
            $_btnYesTxt: label(buttonText),
          },
        ),
        _sure: group(
          { horizontalCenter: 0, bottom: -4, width: 146, height: 50 },
          {
            $_btnSureBgImg: image(Pic.BUTTON, { width: 146, height: 50 }),
            $_btnSureLabelImg: image('label_btn_ok_png', centre),
            $_btnSureTxt: label(buttonText),
          },
        ),
        $_btnCloseImg: image(Pic.CLOSE, { right: -10, top: -14, width: 65, height: 65 }),
      },
    ),
  },
);

/** The background ends 45 units above the lower edge of the view. The hint for closing is below the background. */
export const BaseSuccViewSkin = skin(
  { width: 640, height: 415 },
  {
    ...resultBackground(),
    $__bottomLayer: group(
      { y: 221, width: 640, height: 194 },
      {
        _goOn: closeHint({ bottom: 0 }),
      },
    ),
  },
);

/** `BaseHScrollerList2` sets the size of the list. */
export const BaseHScrollerListSkin = skin(
  {},
  {
    $_scroller: scrollerTT(
      { scrollPolicyH: 'on', scrollPolicyV: 'off' },
      { $_itemList: listTT({ layout: 'horizontal' }) },
    ),
  },
);
export const BaseVScrollerListSkin = skin({}, { $_scroller: scrollerTT({}, { $_itemList: listTT({}) }) });

const arrow = { width: 44, height: 41, verticalCenter: 0 };

export const EUIItemListSkin = skin(
  { width: 720, height: 148 },
  {
    // On wide screens, the panel is scaled down. The background is wide enough to fill the screen there, too.
    $__commLayer: group({}, { _back: image(Pic.TOP_BAR, { x: -80, width: 880, height: 148 }) }),
    $__scroller: scrollerTT({ x: 44, width: 632, height: 148, scrollPolicyH: 'on', scrollPolicyV: 'off' }),
    $__arrowL: image(Pic.ARROW, { left: 0, scaleX: -1, ...arrow }),
    $__arrowR: image(Pic.ARROW, { right: 0, ...arrow }),
  },
);
