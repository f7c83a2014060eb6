/*
 * Lays out the page for recharge days and a single row of its list. `LjhlView` fills the scroller
 * of the page with rows of the second skin and finds the parts by their names, so renaming a part
 * here requires the same change there.
 */
import { group, image, label, skin } from '../../../engine';
import { scrollerTT } from '../../../framework/ui/scroll/scrollerTT';
import { GameColor } from '../../../framework/ui/widgets/looks/GameColor';
import { Pic } from '../../../framework/ui/widgets/looks/Pic';
import { buttonTextStyle, centre, fill, touch } from '../../../framework/ui/widgets/looks/styles';
import { gainRow } from '../../../items/icons/itemIcon';
import { claim } from '../../../tasks/claim';

export const LjhlSkin = skin(
  { width: 720, height: 892 },
  {
    _banner: image('ljhl_banner_png', { x: 10, y: 2 }),
    $_tips: group(
      { x: 652, y: 12, width: 48, height: 48 },
      {
        _help: image(Pic.HELP, { ...fill, ...touch }),
        _question: label({ ...buttonTextStyle, ...centre, size: 28, text: '?' }),
      },
    ),
    _frame: image(Pic.PAGE, { x: 10, y: 184, width: 700, height: 700 }),
    $_des: label({
      word: 'activityIV33',
      x: 30,
      y: 200,
      width: 660,
      textAlign: 'center',
      size: 22,
      textColor: GameColor.$_DEF,
    }),
    $_scroller: scrollerTT({ x: 28, y: 238, width: 665, height: 632 }),
  },
);

/**
 * The width equals that of `$_scroller`, 665 pixels, so a row fills the list exactly. The
 * background is 179 of 185 pixels high, which leaves a gap of 6 between rows. The button also
 * serves rewards that are not ready, for which `LjhlItem` shows a message or opens the recharge
 * screen.
 */
export const LjhlItemSkin = skin(
  { width: 665, height: 185 },
  {
    _backs: group({}, { _back: image(Pic.ROW, { width: 664, height: 179 }) }),
    _icons: group({}, { $_gains: gainRow({ x: 24, y: 60, width: 448 }) }),
    _texts: group(
      {},
      {
        $_requireLabel: label({ x: 24, y: 20, size: 24, bold: true, textColor: GameColor.$_DARK }),
        $_proLabel: label({ x: 494, y: 52, width: 146, textAlign: 'center', size: 22, textColor: GameColor.$_DARK }),
      },
    ),
    _buttons: group({}, { $_claim: claim({ x: 494, y: 88, canGo: true, openLabel: 'label_btn_qianwan1_png' }) }),
  },
);
