/*
 * Lays out the screen of the seven-day targets and the parts repeated on it: a day, a box and a
 * task. `NewSevenTargetView` fills `$_headG` with days 100 apart and `$_boxG` with boxes.
 * `$_progress` and `$_boxG` share x 150 and width 500, so the centre of a box meets the end of the
 * bar when its points are reached; moving or resizing one without the other breaks this. Half the
 * box width of 78 is the 39 that the view subtracts. Images with an empty source get their picture
 * while the screen runs.
 */
import { effect, remote } from '../../core/ui/componentParts';
import { group, image, label, skin } from '../../engine';
import { scrollerTT } from '../../framework/ui/scroll/scrollerTT';
import { GameColor } from '../../framework/ui/widgets/looks/GameColor';
import { Pic } from '../../framework/ui/widgets/looks/Pic';
import { buttonTextStyle, centre, redMark } from '../../framework/ui/widgets/looks/styles';
import { gainRow } from '../../items/icons/itemIcon';
import { claim } from '../claim';

/**
 * Fixes the size of `$_get` in a task, whose picture has no source here.
 */
const button = { width: 146, height: 50 };
/**
 * Must stay narrower than the step of 173 in `pages`: a width of 166 leaves a gap of 7 between two
 * buttons.
 */
const page = { width: 166, height: 60 };
/**
 * Left edges 17, 190, 363 and 536. The last button ends at 536 + 166 = 702, inside the screen
 * width of 720.
 */
const pages = [0, 1, 2, 3].map((i) => 17 + i * 173);
/**
 * Counted from 0, while the tables count pages from 1: the button at `p0` shows the tasks whose
 * `$_groupid` is 1.
 */
const [p0, p1, p2, p3] = pages;
/**
 * `f_choosePage` sets the source to the plain or the chosen background of the activity, and
 * `f_chooseDay` hides the button if the day has no tasks on that page.
 */
const pageBack = (x: number) => image('', { x, y: 0, ...page });
/**
 * Centred on its button: 23 + 120 + 23 = 166 across and 12 + 36 + 12 = 60 down. The source comes
 * from `$_groupres` of the first task on the page.
 */
const pageLabel = (x: number) => image('', { x: x + 23, y: 12, width: 120, height: 36 });
/**
 * Starts 20 before the right edge of the button and 6 above its top. The dots sit in `$_pagePop`,
 * which has the same origin as `$_clickGroup` but comes after it, so they are drawn over the
 * buttons. They stay hidden until `f_updateScroller` asks the model about each page.
 */
const pageRed = (x: number) => image(Pic.RED, { x: x + 146, y: -6, visible: false });

/** The days at the top, then the points with their boxes, then the pages of the selected day with their tasks. */
export const SeverTarSkin = skin(
  { width: 720, height: 1280 },
  {
    $_backLayer: group(
      { width: 720, height: 1280, touchEnabled: true },
      { $_back: remote({ width: 720, height: 1280 }) },
    ),
    _title: image('label_sevendaytarget_title_png', { x: 200, y: 72 }),
    $_headG: group({ x: 10, y: 150, width: 700, height: 130 }),
    _points: image(Pic.INSET, { x: 10, y: 290, width: 700, height: 176 }),
    $_txt1: label({
      word: 'dailyTaskIV14',
      x: 20,
      y: 318,
      width: 120,
      textAlign: 'center',
      size: 20,
      textColor: GameColor.$_DEF,
    }),
    $_count: label({ x: 20, y: 350, width: 120, textAlign: 'center', ...buttonTextStyle, size: 34 }),
    _track: image(Pic.TRACK, { x: 147, y: 404, width: 506, height: 14 }),
    $_progress: image(Pic.BAR, { x: 150, y: 407, width: 500, height: 8 }),
    $_boxG: group({ x: 150, y: 300, width: 500 }),
    $_clickGroup: group(
      { x: 0, y: 478, width: 720, height: 60 },
      {
        $_page0: pageBack(p0),
        $_page1: pageBack(p1),
        $_page2: pageBack(p2),
        $_page3: pageBack(p3),
        $_pageLabel0: pageLabel(p0),
        $_pageLabel1: pageLabel(p1),
        $_pageLabel2: pageLabel(p2),
        $_pageLabel3: pageLabel(p3),
      },
    ),
    $_pagePop: group(
      { x: 0, y: 478 },
      { $_red0: pageRed(p0), $_red1: pageRed(p1), $_red2: pageRed(p2), $_red3: pageRed(p3) },
    ),
    $_scroller: scrollerTT({ x: 10, y: 548, width: 701, height: 610 }),
    _bar: image(Pic.BOTTOM_BAR, { x: -80, y: 1164, width: 880, height: 116 }),
    $_close: image('comN1_btn_back_01_png', { x: -15, y: 1166 }),
  },
);

/** One of the seven days. */
export const SevenTarHeadSkin = skin(
  { width: 96, height: 130 },
  {
    $_titlebg: image('', { width: 96, height: 130, touchEnabled: true }),
    $_head: image('', { x: 13, y: 14, width: 70, height: 70 }),
    $_lb: label({ x: 0, y: 94, width: 96, textAlign: 'center', ...buttonTextStyle, size: 20 }),
    $_notOpen: group(
      {},
      {
        _shade: image(Pic.DARKNESS, { x: 5, y: 5, width: 86, height: 120, alpha: 0.55 }),
        _lock: image('sevendaytarget_lock_png', { x: 28, y: 30, width: 40, height: 40 }),
      },
    ),
    $_red: redMark(74, -4),
  },
);

/** A box at its place on the points bar. */
export const SevenTarBoxSkin = skin(
  { width: 78, height: 150 },
  {
    $_light: image('sevendaytarget_light_png', { x: -4, y: 6, width: 86, height: 86, visible: false }),
    $_box: image('', { x: 0, y: 10, width: 78, height: 78 }),
    $_icon: remote({ x: 0, y: 8, scaleX: 0.8, scaleY: 0.8, touchEnabled: false, touchChildren: false }),
    $_glow: effect('qiandao_kuang', { x: 39, y: 49, scaleX: 0.72, scaleY: 0.72, visible: false }),
    $_gou: image(Pic.TICK, { x: 36, y: 48, visible: false }),
    $_txt4: label({
      x: -10,
      y: 124,
      width: 98,
      textAlign: 'center',
      size: 20,
      bold: true,
      textColor: GameColor.$_YELLOW,
    }),
    $_touch: group({ width: 78, height: 150, touchEnabled: true }),
  },
);

/** A task. The outer groups are moved to layers that all items of the list share: see `ScrollerItem2`. */
export const SevenTarItemSkin = skin(
  { width: 701, height: 176 },
  {
    _backs: group({}, { _back: image('comS9_bg_3_png', { width: 701, height: 168 }) }),
    _icons: group({}, { $_gains: gainRow({ x: 20, y: 54, width: 500, gap: 35 }) }),
    _texts: group(
      {},
      {
        $_text: label({
          x: 20,
          y: 3,
          width: 500,
          height: 50,
          verticalAlign: 'middle' as const,
          size: 23,
          bold: true,
          textColor: GameColor.$_DARK,
        }),
        $_condition: label({
          x: 516,
          y: 58,
          width: 186,
          textAlign: 'center' as const,
          size: 20,
          textColor: GameColor.$_DARK,
        }),
      },
    ),
    _marks: group(
      {},
      {
        $_claim: claim(
          { x: 536, y: 92, canGo: true },
          {
            $_get: image('', button),
            $_btnLb: image('', { x: 18, y: 7 }),
            $_btnLight: effect('btn_light'),
            $_getImg: image(Pic.CLAIMED, { x: 14, y: -38 }),
          },
        ),
        $_flag: group(
          { x: 20, y: 54, width: 66, height: 28 },
          {
            _flagBack: image('comS9_red_di_png', { width: 66, height: 28 }),
            $_flagLabel: label({ ...centre, size: 18, bold: true }),
          },
        ),
      },
    ),
  },
);
