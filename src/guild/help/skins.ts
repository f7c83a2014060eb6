/*
 * Lays out the screens of help among guild members: a frame with three tabs, the pages for its
 * `$_page`, the rows of their lists, and two dialogs. Views extend these skins and reach the parts
 * by key, as `GuildHelpMy` does with `$_scroller`, so renaming a key breaks its view. Later parts
 * lie over earlier ones, which is why frames and backs come first. The sizes of lists and rows
 * depend on each other.
 */
import { effect, remote, sequence } from '../../core/ui/componentParts';
import { group, image, label, skin } from '../../engine';
import { scrollerTT } from '../../framework/ui/scroll/scrollerTT';
import { GameColor } from '../../framework/ui/widgets/looks/GameColor';
import { Pic } from '../../framework/ui/widgets/looks/Pic';
import {
  buttonTextStyle,
  closeButton,
  fill,
  onLight,
  redMark,
  title,
  touch,
  wideCloseButton,
} from '../../framework/ui/widgets/looks/styles';
import { wordButton } from '../../framework/ui/widgets/parts/wordButton';
import { gainRow, itemIcon } from '../../items/icons/itemIcon';
import { claim } from '../../tasks/claim';

const bright = { size: 22, textColor: GameColor.$_DEF };
const dark = { size: 20, textColor: GameColor.$_DARK };
/**
 * The last `size` wins, so this is 24 and not the 20 from `dark`.
 */
const strong = { ...dark, ...onLight, size: 24 };
const centred = { textAlign: 'center' as const };

/**
 * Button and text of tab `n`, 1-based. The step of 216 is the width of 206 and a gap of 10, so the
 * tabs start at 40, 256 and 472. The text has the `x` and width of its button and so is centred on
 * it.
 */
const tab = (n: number) => ({
  [`$_btn${n}`]: image('jtyz_icon_bg1_png', { x: 40 + 216 * (n - 1), y: 92, width: 206, height: 56, ...touch }),
  [`$_txt${n}`]: label({ ...buttonTextStyle, ...centred, size: 24, x: 40 + 216 * (n - 1), y: 106, width: 206 }),
});
/**
 * Restores the exact key names. TypeScript gives the computed keys in `tab` only the type
 * `string`, so without the cast `$_btn1` would not be a known part.
 */
type Tabs = Record<`$_btn${1 | 2 | 3}`, ReturnType<typeof image>> &
  Record<`$_txt${1 | 2 | 3}`, ReturnType<typeof label>>;

/**
 * Frame around the pages. They are 640 wide and at most 685 high, so from `$_page` they reach 680
 * and 840, inside the inset's edges at 690 and 845. Tabs 1 and 2 have a red mark that starts 20
 * before the tab's right edge: 246 - 20 = 226.
 */
export const GuildHelpPanelSkin = skin(
  { width: 720, height: 900 },
  {
    _frame: image(Pic.DIALOG, fill),
    _title: label({ ...title, text: '公会互助' }),
    ...({ ...tab(1), ...tab(2), ...tab(3) } as Tabs),
    $_red1: redMark(226, 84),
    $_red2: redMark(442, 84),
    $_brown: image(Pic.INSET, { x: 30, y: 150, width: 660, height: 695 }),
    $_page: group({ x: 40, y: 155 }),
    $_close: wideCloseButton,
  },
);

/** Guide: a ring marks the next button. Beside it, at the distance `x`, are a small figure and a speech bubble. */
const guide = (ring: { x: number; y: number }, x: number) => ({
  $_guide: group(
    { ...ring, visible: false, touchEnabled: false },
    {
      _ring: effect('guide_eff'),
      _man: sequence('guide_ren', { x, y: 6, scaleX: -0.6, scaleY: 0.6 }),
      $_bubble: group(
        { x: x - 100, y: -146 },
        {
          $_arrow: image('comS9_chatArrow_png', { x: 80, y: 80, width: 20, height: 13 }),
          $_plate: image('comS9_chatArrowBg_png', { width: 175, height: 81 }),
          $_hint: label({ ...dark, ...centred, x: 4, width: 167, height: 70, verticalAlign: 'middle' }),
        },
      ),
    },
  ),
});

// The player's own requests

export const GuildHelpMySkin = skin(
  { width: 640, height: 685 },
  {
    $_banner: remote(),
    $_boxImg: image('jtyz_baoxiang1_png', { x: 448, y: 96, width: 171, height: 139 }),
    $_boxEff: effect('', { x: 533.5, y: 165.5, touchEnabled: false }),
    $_boxTouch: group({ x: 440, y: 80, width: 188, height: 200, ...touch }),
    _plate: image(Pic.SHADE, { x: 430, y: 244, width: 206, height: 36 }),
    $_progress: label({ ...buttonTextStyle, ...centred, size: 20, x: 430, y: 251, width: 206 }),
    $_note: label({ word: 'guildIV106', ...buttonTextStyle, size: 20, x: 18, y: 16, width: 604, lineSpacing: 8 }),
    _caption: label({ ...buttonTextStyle, size: 24, x: 12, y: 340, text: '今日求助', textColor: GameColor.$_YELLOW }),
    $_post: wordButton('公会求助', { x: 484, y: 328, back: Pic.BUTTON_BLUE }),
    $_scroller: scrollerTT({ y: 396, width: 640, height: 276 }),
    ...guide({ x: 67, y: 466 }, 148),
  },
);
/**
 * Row for one place in the player's list. The back is 135 high in a row of 141, which leaves a gap
 * of 6. Two rows without the last gap are 276, the height of the list. `$_ask`, `$_claim` and
 * `$_state` overlap, so only one of them can show at a time. `$_bar` lies 3 inside `$_track` on
 * each side.
 */
export const GuildHelpMyItemSkin = skin(
  { width: 640, height: 141 },
  {
    _backs: group({}, { _back: image(Pic.ROW, { width: 640, height: 135 }) }),
    _icons: group(
      {},
      {
        $_slot: image(Pic.SLOT, { x: 18, y: 18, width: 98, height: 98, ...touch }),
        $_add: image(Pic.ADD, { x: 44, y: 44, width: 46, height: 46 }),
        $_icon: itemIcon({ x: 18, y: 16, minCount: 0 }),
      },
    ),
    _bars: group(
      {},
      {
        $_track: image(Pic.TRACK, { x: 137, y: 71, width: 240, height: 28 }),
        $_bar: image(Pic.BAR, { x: 140, y: 74, width: 234, height: 22 }),
      },
    ),
    _texts: group(
      {},
      {
        $_name: label({ ...strong, x: 138, y: 30 }),
        $_value: label({ ...buttonTextStyle, ...centred, size: 18, x: 140, y: 76, width: 234 }),
        $_state: label({ ...strong, ...centred, size: 22, x: 460, y: 54, width: 170 }),
        // In an empty place, at the right of the guide's figure
        $_invitation: label({ ...strong, word: 'guildHelpAsk', x: 284, y: 54 }),
      },
    ),
    _buttons: group(
      {},
      {
        $_ask: wordButton('求助', { x: 474, y: 42 }),
        $_claim: claim({ x: 474, y: 42 }),
      },
    ),
  },
);

/**
 * Dialog to choose an item. The list is as high as one cell, 132, and scrolls sideways; four cells
 * of 125 fill its width of 500. The guide's ring at (127, 226) lies on the first cell, so it has
 * to move together with the list.
 */
export const GuildHelpMyTipSkin = skin(
  { width: 634, height: 460 },
  {
    _frame: image(Pic.DIALOG, fill),
    $_title: label({ ...title, word: 'guildIV98' }),
    $_desc: label({ word: 'guildIV99', ...bright, ...centred, x: 40, y: 92, width: 554 }),
    _inset: image(Pic.INSET, { x: 50, y: 132, width: 534, height: 160 }),
    $_scroller: scrollerTT({ x: 79, y: 146, width: 500, height: 132, scrollPolicyH: 'on', scrollPolicyV: 'off' }),
    $_chat: group(
      {},
      {
        $_check: image(Pic.CHECK_ON, { x: 192, y: 308, width: 40, height: 40, ...touch }),
        $_checkTxt: label({ ...bright, x: 240, y: 317, text: '同时发到公会聊天' }),
      },
    ),
    $_ask: wordButton('求助', { x: 244, y: 361 }),
    $_close: closeButton,
    ...guide({ x: 127, y: 226 }, 143),
  },
);
/**
 * Cell for one item in the dialog. `$_touch` comes last, so it lies over the icon and takes the
 * taps, and the icon shows no tip of its own. `$_mark` is hidden until a view shows it.
 */
export const GuildHelpSelectDiamondSkin = skin(
  { width: 125, height: 132 },
  {
    _icons: group({}, { $_icon: itemIcon({ y: 29, hasTip: false, minCount: 0 }) }),
    _marks: group({}, { $_mark: image(Pic.TICK, { x: 58, y: 83, width: 46, height: 46, visible: false }) }),
    _touches: group({}, { $_touch: group({ width: 100, height: 126, ...touch }) }),
  },
);

// Requests of others

export const GuildHelpOtherSkin = skin(
  { width: 640, height: 650 },
  {
    $_count: label({ ...bright, ...centred, x: 20, y: 16, width: 600 }),
    $_scroller: scrollerTT({ y: 56, width: 640, height: 588 }),
  },
);
/**
 * Row for another member's request. `$_btnLabel` is centred on the button: 474 + (146 - 110) / 2 =
 * 492. `$_costIcon` and `$_costTxt` have no `x` here, so a view has to place them. The list is 588
 * high: four rows of 141 fit, and the top of a fifth shows.
 */
export const GuildHelpOtherItemSkin = skin(
  { width: 640, height: 141 },
  {
    _backs: group(
      {},
      {
        _back: image(Pic.ROW, { width: 640, height: 135 }),
        _track: image(Pic.TRACK, { x: 137, y: 87, width: 240, height: 28 }),
        $_bar: image(Pic.BAR, { x: 140, y: 90, width: 234, height: 22 }),
      },
    ),
    _icons: group({}, { $_icon: itemIcon({ x: 18, y: 16, minCount: 0 }) }),
    _texts: group(
      {},
      {
        $_name: label({ ...strong, x: 138, y: 20 }),
        $_item: label({ ...strong, size: 20, x: 138, y: 54 }),
        $_value: label({ ...buttonTextStyle, ...centred, size: 18, x: 140, y: 92, width: 234 }),
      },
    ),
    _buttons: group(
      {},
      {
        $_btnBack: image(Pic.BUTTON, { x: 474, y: 42, width: 146, height: 50, ...touch }),
      },
    ),
    _labels: group(
      {},
      {
        $_btnLabel: image('label_btn_mfyz_png', { x: 492, y: 49, width: 110, height: 36 }),
        $_costIcon: image('', { y: 48, width: 37, height: 37 }),
        $_costTxt: label({ ...buttonTextStyle, size: 24, y: 55 }),
      },
    ),
  },
);

// Records

export const GuildHelpRecordSkin = skin(
  { width: 640, height: 685 },
  {
    $_own: label({ word: 'guildIV114', ...buttonTextStyle, size: 24, x: 16, y: 14, textColor: GameColor.$_YELLOW }),
    $_ownScroller: scrollerTT({ y: 52, width: 640, height: 272 }),
    _line: image(Pic.BAND, { y: 334, width: 640, height: 4 }),
    $_others: label({ word: 'guildIV117', ...buttonTextStyle, size: 24, x: 16, y: 350, textColor: GameColor.$_YELLOW }),
    $_otherScroller: scrollerTT({ y: 388, width: 640, height: 290 }),
  },
);
/**
 * One line of text for a record. The upper list of 272 holds exactly eight rows of 34; the lower
 * one of 290 also shows part of a ninth.
 */
export const GuildHelpRecordItemSkin = skin(
  { width: 640, height: 34 },
  { _texts: group({}, { $_txt: label({ ...bright, size: 20, x: 16, y: 6 }) }) },
);

/** Dialog that shows the content of the box. */
export const GuildHelpRewardTipSkin = skin(
  { width: 628, height: 420 },
  {
    _frame: image(Pic.DIALOG, fill),
    _title: label({ ...title, text: '互助宝箱' }),
    $_desc: label({ word: 'guildIV100', ...bright, ...centred, x: 40, y: 110, width: 548 }),
    _inset: image(Pic.INSET, { x: 50, y: 160, width: 528, height: 140 }),
    $_gains: gainRow({ x: 64, y: 179, width: 500, gap: 27, align: 'center' }),
    $_yes: wordButton('label_btn_queding_png', { x: 241, y: 326 }),
    $_close: closeButton,
  },
);
