/*
 * Lays out the title screen, the dialog that lists all titles, and a row as wide as that dialog's
 * scroller, as trees of parts at fixed pixel positions. Small factories and shared style objects
 * supply what repeats, and a literal spreads a style first so that its own keys can override it.
 * Nothing here selects a title or fills in attributes. Parts with empty texts or pictures get
 * their content elsewhere, and the cards of the carousel get their positions from `Carousel`.
 */
import { effect, figure, remote } from '../../core/ui/componentParts';
import { group, image, label, skin } from '../../engine';
import { scrollerTT } from '../../framework/ui/scroll/scrollerTT';
import { GameColor } from '../../framework/ui/widgets/looks/GameColor';
import { Pic } from '../../framework/ui/widgets/looks/Pic';
import {
  buttonTextStyle,
  centre,
  closeButton,
  fill,
  outlined,
  redMark,
  title,
  touch,
} from '../../framework/ui/widgets/looks/styles';
import { wordButton } from '../../framework/ui/widgets/parts/wordButton';
import { wornTitle } from './wornTitle';

/**
 * Moves the two buttons and the red mark, but not `$_light`, whose position is written out as the
 * centre of `$_action`: 287 + 146 / 2 = 360 and 696 + 50 / 2 = 721. Change that y too if this
 * value changes.
 */
const BUTTON_Y = 696;
/**
 * The colour and weight come after the spread, so they win over those of `outlined`.
 */
const bright = { ...outlined, textColor: 0xfff4d8, bold: false };

// Title screen

const plate = { width: 266, height: 146 };
/**
 * Centres a title's picture of 242 by 130 pixels on the plate: (266 - 242) / 2 = 12 and (146 -
 * 130) / 2 = 8.
 */
const onPlate = { x: 12, y: 8 };
/**
 * A function, so that each of the five cards makes its own part instead of sharing one.
 */
const back = () => image('chenghao_bg_png', plate);
const choose = () => image('chenghao_choose_png', plate);
/**
 * Has no x or y, because `Carousel` sets the position and scale of its cards. The width must stay
 * equal to `TitleConst.$_TWEEN_ITEM_WIDTH`.
 */
const card = { ...plate, ...touch };

/**
 * The three helpers for an attribute take the same x and y, the top left corner of its icon. The
 * shade starts 15 pixels further right, so the icon sticks out on the left, and both end at y +
 * 36.
 */
const attrBack = (x: number, y: number) => image(Pic.SHADE, { x: x + 15, y: y + 2, width: 250, height: 34 });
const attrIcon = (x: number, y: number) => image('', { x, y, width: 36, height: 36 });
/**
 * Leaves 10 pixels after the icon, which is 36 wide.
 */
const attrText = (x: number, y: number) => label({ ...bright, x: x + 46, y: y + 4, size: 22 });
/**
 * Two columns and two rows, numbered row by row. The right shade ends at 389 + 15 + 250 = 654 and
 * the lower icons at 1066 + 36 = 1102, both within `_plate`, which ends at 690 and 1118.
 */
const [LEFT, RIGHT, ROW1, ROW2] = [89, 389, 1023, 1066];

/**
 * Shared by the two buttons in the bottom bar. `$_listBtn` replaces the width after the spread,
 * and starts 16 pixels after `$_attrBtn` ends at 400 + 130 = 530.
 */
const inBar = { y: 1178, width: 130, height: 50, back: Pic.BUTTON_BLUE };

/** The player with the selected title at the top; a carousel of titles and the attributes below. */
export const chenghao01Skin = skin(
  { width: 720, height: 1280 },
  {
    $_backLayer: group({ width: 720, height: 1280, ...touch }, { $_back: remote() }),
    $_hint: label({ word: 'titleIV11', ...bright, x: 60, y: 92, width: 600, size: 22, textAlign: 'center' }),
    $_figure: figure({ x: 350, y: 630 }),
    $_bigTitle: wornTitle({ x: 215, y: 160, scaleX: 1.2, scaleY: 1.2 }),
    $_help: group(
      { x: 640, y: 92, width: 50, height: 50 },
      { _help: image(Pic.HELP, fill), _question: label({ ...buttonTextStyle, ...centre, size: 30, text: '?' }) },
    ),

    $_action: wordButton('', { x: 287, y: BUTTON_Y, width: 146, height: 50 }),
    $_light: effect('btn_light', { x: 360, y: 721, visible: false }),
    $_addTime: wordButton('titleIV9', { x: 470, y: BUTTON_Y, width: 146, height: 50, back: Pic.BUTTON_BLUE }),
    $_addRed: redMark(596, BUTTON_Y - 8),
    _fromBack: group({ x: 60, y: 702 }, { $_fromBack: image(Pic.SHADE, { width: 600, height: 40 }) }),
    $_from: label({ ...bright, x: 60, y: 711, width: 600, size: 22, textAlign: 'center' }),

    $_touchGroup: group(
      { x: 32, y: 776, width: 656, height: 150, ...touch },
      {
        $_gpTitle1: group(card, { _back1: back(), $_choose1: choose(), $_title1: wornTitle(onPlate) }),
        $_gpTitle2: group(card, { _back2: back(), $_choose2: choose(), $_title2: wornTitle(onPlate) }),
        $_gpTitle4: group(card, { _back4: back(), $_choose4: choose(), $_title4: wornTitle(onPlate) }),
        $_gpTitle5: group(card, { _back5: back(), $_choose5: choose(), $_title5: wornTitle(onPlate) }),
        $_gpTitle3: group(card, { _back3: back(), $_choose3: choose(), $_title3: wornTitle(onPlate) }),
      },
    ),

    _time: group(
      { layout: 'horizontal', gap: 8, verticalAlign: 'middle', horizontalCenter: 0, y: 934 },
      {
        $_timeIcon: image('chenghao_time_png', { width: 30, height: 30 }),
        $_time: label({ ...bright, size: 22 }),
      },
    ),
    _plate: image(Pic.INSET, { x: 30, y: 972, width: 660, height: 146 }),
    // The view places the right line 117 pixels too far to the left. The anchor corrects this.
    $_sideL: image(Pic.LINE, { x: 75, y: 998, width: 100 }),
    $_sideR: image(Pic.LINE, { x: 428, y: 998, width: 100, anchorX: -117 }),
    $_attrTitle: label({
      x: 140,
      y: 987,
      width: 440,
      size: 22,
      textAlign: 'center',
      bold: true,
      textColor: GameColor.$_YELLOW,
    }),
    $_attrBack1: attrBack(LEFT, ROW1),
    $_attrBack2: attrBack(RIGHT, ROW1),
    $_attrBack3: attrBack(LEFT, ROW2),
    $_attrBack4: attrBack(RIGHT, ROW2),
    $_attrIcon1: attrIcon(LEFT, ROW1),
    $_attrIcon2: attrIcon(RIGHT, ROW1),
    $_attrIcon3: attrIcon(LEFT, ROW2),
    $_attrIcon4: attrIcon(RIGHT, ROW2),
    $_attrTxt1: attrText(LEFT, ROW1),
    $_attrTxt2: attrText(RIGHT, ROW1),
    $_attrTxt3: attrText(LEFT, ROW2),
    $_attrTxt4: attrText(RIGHT, ROW2),

    // The bar extends beyond the skin, because it must also reach the edges of wide screens.
    _bar: image(Pic.BOTTOM_BAR, { x: -130, y: 1152, width: 980, height: 204 }),
    $_closeBtn: image(Pic.BACK, { x: -15, y: 1166, ...touch }),
    $_attrBtn: wordButton('总属性', { ...inBar, x: 400 }),
    $_listBtn: wordButton('全部称号', { ...inBar, x: 546, width: 146 }),
  },
);

// List of all titles

export const chenghao03Skin = skin(
  { width: 700, height: 1000 },
  {
    _back: image(Pic.DIALOG, fill),
    _title: label({ ...title, text: '全部称号' }),
    $_closeBtn: closeButton,
    $_hint: label({
      word: 'titleIV13',
      x: 30,
      y: 84,
      width: 640,
      size: 20,
      textAlign: 'center',
      textColor: GameColor.$_DEF,
    }),
    $_scroller: scrollerTT({ x: 30, y: 122, width: 640, height: 846 }),
  },
);

const dark = { textColor: GameColor.$_DARK };
/**
 * The background is 8 pixels lower than the row, which leaves a gap before the next one.
 * `$_attrTxt` holds the lines for both icons: size 20 plus spacing 12 gives steps of 32 pixels,
 * the distance between the icons at 22 and 54. Change these values together.
 */
export const chenghao04Skin = skin(
  { width: 640, height: 170 },
  {
    _backs: group({}, { _back: image(Pic.ROW, { width: 640, height: 162 }) }),
    _titles: group({}, { $_title: wornTitle({ x: 24, y: 14, scaleX: 0.85, scaleY: 0.85 }) }),
    _texts: group(
      {},
      {
        $_pathIcon: image('chenghao_path_png', { x: 18, y: 122, width: 26, height: 26 }),
        $_from: label({ ...dark, x: 50, y: 125, width: 400, size: 20 }),
        $_attrIcon1: image('', { x: 262, y: 22, width: 28, height: 28 }),
        $_attrIcon2: image('', { x: 262, y: 54, width: 28, height: 28 }),
        $_attrTxt: label({ ...dark, x: 296, y: 25, width: 180, size: 20, lineSpacing: 12 }),
        $_time: label({ ...dark, x: 262, y: 90, width: 220, size: 20 }),
        $_onDress: image(Pic.TICK, { x: 592, y: 6, width: 40, height: 36 }),
      },
    ),
    _buttons: group({}, { $_action: wordButton('', { x: 480, y: 56, width: 146, height: 50 }) }),
  },
);
