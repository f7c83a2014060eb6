/*
 * Lays out the screen with the deals, one row of its list and the dialog that opens after a tap on
 * a row. The view classes in `./views` fill, show and hide the parts through their `$_` names, and
 * the tests tap them by the same names, so a part has to be renamed in all these places together.
 */
import { effect, remote } from '../../core/ui/componentParts';
import { timeLabel } from '../../core/ui/timeLabel';
import { group, image, label, skin } from '../../engine';
import { scrollerTT } from '../../framework/ui/scroll/scrollerTT';
import { GameColor } from '../../framework/ui/widgets/looks/GameColor';
import { Pic } from '../../framework/ui/widgets/looks/Pic';
import { buttonTextStyle, closeButton, outlined, touch } from '../../framework/ui/widgets/looks/styles';
import { wordButton } from '../../framework/ui/widgets/parts/wordButton';
import { gainRow } from '../../items/icons/itemIcon';

/** The top of this screen is empty, because the icons of the daily offers panel (`../offers`) are shown there. */
export const MrmsSkin = skin(
  { width: 720, height: 1280 },
  {
    _panel: image(Pic.DIALOG, { x: 18, y: 360, width: 684, height: 760 }),
    $_figureGroup: group({ x: -60, y: 255 }, { $_figure: remote({ x: 100, y: 125 }) }),
    _ribbons: group({ x: 41, y: 255 }, { _ribbon: image('mrsc_daizi_png', { x: -5, y: 345 }) }),
    $_caption: image('', { x: 330, y: 400 }),
    $_time: timeLabel('activityIV12', {
      x: 40,
      y: 612,
      width: 640,
      size: 23,
      textAlign: 'center',
      textColor: 0xfff4d8,
      ...outlined,
    }),
    $_scroller: scrollerTT({ x: 41, y: 662, width: 640, height: 430 }),
  },
);

/**
 * Shared by the button picture and the price, so that the price is centred on the picture.
 * `$_light` repeats the centre as plain numbers (462 + 146 / 2 = 535 and 51 + 50 / 2 = 76) and has
 * to be moved along with it.
 */
const button = { x: 462, y: 51, width: 146, height: 50 };
/**
 * `$_bought` overlaps the button, which works because the view shows only one of them at a time.
 * The background is 4 lower than the row, which separates neighbouring rows.
 */
export const MrmsItemSkin = skin(
  { width: 638, height: 140 },
  {
    _backs: group({}, { _back: image(Pic.ROW, { width: 638, height: 136 }) }),
    _icons: group({}, { $_gains: gainRow({ x: 20, y: 44, width: 400, iconWidth: 78, gap: 24 }) }),
    _texts: group(
      {},
      {
        $_des: label({ x: 22, y: 12, size: 21, bold: true, textColor: GameColor.$_DARK }),
        $_progress: label({ x: 462, y: 106, width: 146, textAlign: 'center', size: 19, textColor: GameColor.$_DARK }),
      },
    ),
    _buttons: group(
      {},
      {
        $_btnBack: image(Pic.BUTTON, { ...button, ...touch }),
        $_price: group(
          { ...button, layout: 'horizontal', gap: 4, align: 'center', verticalAlign: 'middle' },
          { $_money: image('', { width: 34, height: 34 }), $_cost: label({ ...buttonTextStyle, size: 24 }) },
        ),
        $_light: effect('btn_light', { x: 535, y: 76, touchChildren: false }),
        $_bought: image(Pic.SOLD_OUT, { x: 474, y: 36 }),
      },
    ),
  },
);

/**
 * One layout serves every `TipKind`: only the text and the action of `$_yes` change, so both
 * buttons also appear when `$_yes` merely closes the dialog.
 */
export const MrmsTipSkin = skin(
  { width: 560, height: 320 },
  {
    _panel: image(Pic.DIALOG, { width: 560, height: 320 }),
    $_text: label({
      x: 50,
      y: 50,
      width: 460,
      height: 160,
      size: 25,
      textAlign: 'center',
      verticalAlign: 'middle',
      lineSpacing: 8,
      textColor: GameColor.$_DEF,
    }),
    $_no: wordButton('label_btn_cancel_png', { x: 90, y: 222, back: Pic.BUTTON_BLUE }),
    $_yes: wordButton('label_btn_ok_png', { x: 324, y: 222 }),
    $_close: closeButton,
  },
);
