/*
 * Lays out the idle drop event: its hub page, the exchange window and one cell of goods in that
 * window. `GuajiwanfaView`, `GuajiwanfaDuihuanView` and `GuajiwanfaDuihuanItem` extend these skins
 * and reach the parts by their keys, so a renamed key also has to change in the view. The views
 * fill in what depends on the event, such as the end time, the item's picture and the count.
 */
import { buyButton } from '../../../charge/purchase/buyButton';
import { timeLabel } from '../../../core/ui/timeLabel';
import { group, image, label, skin } from '../../../engine';
import { scrollerTT } from '../../../framework/ui/scroll/scrollerTT';
import { GameColor } from '../../../framework/ui/widgets/looks/GameColor';
import { Pic } from '../../../framework/ui/widgets/looks/Pic';
import {
  buttonTextStyle,
  centre,
  closeButton,
  fill,
  redMark,
  title,
  touch,
} from '../../../framework/ui/widgets/looks/styles';
import { gainRow, itemIcon } from '../../../items/icons/itemIcon';

const text = { size: 24, textColor: GameColor.$_DEF };
/**
 * The order matters: the size and colour after the spread replace those of `text`, so headings are
 * 26 and yellow instead of 24 and the default colour.
 */
const heading = { ...text, size: 26, bold: true, textColor: GameColor.$_YELLOW };
/**
 * `as const` keeps the type of `textAlign` as the literal 'center'; otherwise it would widen to
 * string when the object is spread into a label.
 */
const onPlate = { textColor: GameColor.$_DARK, textAlign: 'center' } as const;

/**
 * Parts inside a group are placed relative to that group. The item group starts at y 384 and is
 * 162 high, so it ends at 546, inside the inset that ends at 372 + 186 = 558. The button group is
 * centred: (720 - 227) / 2 is about 246.
 */
export const gjwf1Skin = skin(
  { width: 720, height: 892 },
  {
    _banner: image('gjwf_banner_png', { x: 10, y: 2 }),
    _frame: image(Pic.PAGE, { x: 10, y: 312, width: 700, height: 572 }),
    $_time: timeLabel('activityIV12', { ...text, x: 36, y: 334, width: 640, textAlign: 'center', over: 'gjwfIV9' }),
    _inset: image(Pic.INSET, { x: 28, y: 372, width: 664, height: 186 }),
    $_item: group(
      { x: 48, y: 384, width: 130, height: 162 },
      {
        $_itemIcon: image('', { width: 130, height: 130, ...touch }),
        $_count: label({ ...buttonTextStyle, y: 132, width: 130, textAlign: 'center' }),
        $_red: redMark(108, 0),
      },
    ),
    $_howTitle: label({ word: 'gjwfIV2', ...heading, x: 208, y: 388 }),
    $_desc: label({ ...text, x: 208, y: 426, width: 462, lineSpacing: 9 }),
    $_showTitle: label({ word: 'gjwfIV3', ...heading, x: 36, y: 578 }),
    $_gains: gainRow({ x: 36, y: 624, width: 648, gap: 24 }),
    $_go: group(
      { x: 246, y: 778, width: 227, height: 68 },
      {
        _goBack: image(Pic.LARGE_BUTTON, { ...fill, ...touch }),
        $_goText: label({ word: 'idleDropToExchange', ...buttonTextStyle, ...centre, size: 30 }),
      },
    ),
  },
);

/**
 * The scroller keeps a margin inside the inset: 10 at the left and right, 8 at the top and bottom.
 * Its width of 600 holds exactly three cells of `gjwf3Skin` at 200 each, which matches `columns:
 * 3` in the view. Change these numbers together.
 */
export const gjwf2Skin = skin(
  { width: 668, height: 900 },
  {
    _back: image(Pic.DIALOG, fill),
    $_title: label({ ...title, word: 'idleDropExchange' }),
    $_itemIcon: image('', { x: 34, y: 78, width: 52, height: 52 }),
    $_count: label({ ...buttonTextStyle, x: 94, y: 90 }),
    $_time: timeLabel('gjwfIV8', { ...text, x: 260, y: 92, width: 376, textAlign: 'right' }),
    _inset: image(Pic.INSET, { x: 24, y: 140, width: 620, height: 730 }),
    $_scroller: scrollerTT({ x: 34, y: 148, width: 600, height: 714 }),
    $_closeBtn: closeButton,
  },
);

/**
 * One cell of the exchange window. The groups separate backs, icons, texts and buttons, and the
 * backs come first so that the rest lies over them. The buy button is centred: (200 - 146) / 2 =
 * 27. The plate leaves 4 free on all sides, which separates neighbouring cells.
 */
export const gjwf3Skin = skin(
  { width: 200, height: 271 },
  {
    _backs: group(
      {},
      {
        _plate: image(Pic.ROW, { x: 4, y: 4, width: 192, height: 263 }),
        _name: image('comS9_blue_di_png', { x: 10, y: 10, width: 180, height: 34 }),
      },
    ),
    _icons: group({}, { $_icon: itemIcon({ x: 51, y: 54 }) }),
    _texts: group(
      {},
      {
        $_itemName: label({ x: 12, y: 17, width: 176, size: 20, textAlign: 'center', textColor: 0xfff4d8 }),
        $_limitText: label({ x: 8, y: 168, width: 184, size: 19, ...onPlate }),
      },
    ),
    _buttons: group(
      {},
      {
        $_buyBtn: buyButton(
          { x: 27, y: 202 },
          {
            _buyBack: image(Pic.BUTTON, { width: 146, height: 50 }),
            _buyMoney: image('', { x: 16, y: 8, width: 32, height: 32 }),
            _buyPrice: label({ ...buttonTextStyle, size: 22, x: 48, y: 12, width: 90, textAlign: 'center' }),
            $_fullImage: image('', { x: 14, y: -12 }),
          },
        ),
      },
    ),
  },
);
