/*
 * Declares the layouts of the technology screen, its tabs, the progress points and the list rows,
 * together with their animations. The view classes take them through `skinned` and reach parts and
 * timelines by name, so a renamed part must also change in the timelines' `part` strings and in
 * those classes. Pictures with an empty source and `remote` parts get their content when a class
 * draws its data. The timelines form a chain: when `open` completes, the view raises the event
 * that starts `fall` in a row, and each landed row makes the dropped rows play `tan`.
 */
import { background, remote } from '../../core/ui/componentParts';
import { group, image, label, skin } from '../../engine';
import { scrollerTT } from '../../framework/ui/scroll/scrollerTT';
import { GameColor } from '../../framework/ui/widgets/looks/GameColor';
import { Pic } from '../../framework/ui/widgets/looks/Pic';
import { fill, outlined, redMark, touch } from '../../framework/ui/widgets/looks/styles';
import { wordButton } from '../../framework/ui/widgets/parts/wordButton';

/**
 * Spread this before any property that a label sets itself, because later properties win.
 */
const light = { ...outlined, size: 20, textColor: GameColor.$_DEF };
const green = { ...light, textColor: GameColor.$_GREEN3 };
const middle = { horizontalCenter: 0 } as const;

/**
 * `open` must end at the y of `$_tabs`, 380, or the tabs would rest somewhere else after the
 * animation. `ding` returns to its starting y of 450, so the view can loop it without a jump. It
 * moves only y, which leaves x free for the view to place the arrows below the selected tab.
 */
export const GScienceViewSkin = skin(
  { width: 720, height: 1280 },
  {
    $_backLayer: group({ width: 720, height: 1280, ...touch }, { _dark: image(Pic.DARKNESS, fill) }),
    $_banner: background({ y: 64 }),
    $_bg: background({ y: 364 }),
    $_effects: group({}),
    $_tabs: group({ x: 22, y: 380 }),
    $_arrows: group(
      { y: 450 },
      {
        $_arrow1: image('jtkj_jiantou_png'),
        $_arrow2: image('jtkj_jiantou_png', { x: -59 }),
      },
    ),
    $_scroller: scrollerTT({ x: -8, y: 480, width: 736, height: 696 }),
    $_close: image(Pic.BACK, { left: 12, bottom: 14, ...touch }),
  },
  {
    timelines: {
      open: [{ part: '$_tabs', from: { alpha: 0, y: 350 }, to: { alpha: 1, y: 380 }, ms: 260, ease: 'quadOut' }],
      ding: [
        { part: '$_arrows', from: { y: 450 }, to: { y: 456 }, ms: 500 },
        { part: '$_arrows', at: 500, to: { y: 450 }, ms: 500 },
      ],
    },
  },
);

/**
 * The view places tabs 172 apart, so a width of 160 leaves gaps of 12, and four tabs reach from x
 * 22 to 698 on the 720 wide screen.
 */
const TAB = { width: 160, height: 66 };
/**
 * Both pictures start empty because `draw` chooses them by whether the tab is selected or
 * unlocked.
 */
export const GScienceTabSkin = skin(TAB, {
  $_tabBack: image('', fill),
  $_word: image('', { ...middle, verticalCenter: -2 }),
  $_red: redMark(140, -8),
});

/** A point that is lit if its level or phase has been reached. Its centre is at the position 0, 0. */
export const GSciencePointSkin = skin(
  {},
  {
    _socket: image('jtkj_kong_png', { x: -8, y: -8, width: 16, height: 16 }),
    $_lit: group(
      { visible: false },
      {
        $_halo: remote({ x: -35, y: -35, width: 70, height: 70 }),
        $_glow: remote({ x: -35, y: -35, width: 70, height: 70 }),
        $_light: image('', { x: -8, y: -8, width: 16, height: 16 }),
      },
    ),
  },
);

/**
 * The anchor is half of the gear's size of 112, so x and y give its centre and the `gear` timeline
 * turns it on the spot.
 */
const GEAR = { x: 80, y: 56, anchorX: 56, anchorY: 56 };
/**
 * The labels of the present values override this width with 170, so they end at x 320, just before
 * the arrow at 330. The next values run from 372 to 502, clear of the price at 540.
 */
const line = (y: number) => ({ y, width: 130 });
/**
 * The entrance moves `$_body` inside the row, and `fall` and `tan` must end at y 0, where `land`
 * also puts it. `tupo1` and `tupo2` meet at alpha 0.1, since the row is redrawn between them.
 * `$_cost` and `$_condTxt` share one area, and `drawStep` shows at most one of them.
 */
export const GScienceListItemSkin = skin(
  { width: 736, height: 137 },
  {
    _all: group(
      {},
      {
        $_body: group(
          { width: 736, height: 137 },
          {
            _back: image('jtkj_lan_png', { x: 14, y: 2, width: 708, height: 131 }),
            $_gear: image('jtkj_chilun_png', { ...GEAR, width: 112, height: 112 }),
            $_iconBg: remote({ x: 36, y: 12 }),
            $_icon: remote({ x: 44, y: 20 }),
            $_name: image('', { y: 98, height: 28 }),

            $_lvGroup: group(
              {},
              {
                $_lvTxt: label({ word: 'guildIV205', ...light, x: 150, y: 22 }),
                $_lvPoints: group({ x: 224, y: 32 }),
                $_nowLv: label({ ...light, x: 150, ...line(46), width: 170 }),
                $_lvArrow: image(Pic.ARROW, { x: 330, y: 44, width: 26, height: 26 }),
                $_nextLv: label({ ...green, x: 372, ...line(46) }),
              },
            ),
            $_tupoGroup: group(
              {},
              {
                $_tupoTxt: label({ word: 'guildIV206', ...light, x: 150, y: 78 }),
                $_tupoPoints: group({ x: 224, y: 88 }),
                $_nowTupo: label({ ...light, x: 150, ...line(102), width: 170 }),
                $_tupoArrow: image(Pic.ARROW, { x: 330, y: 100, width: 26, height: 26 }),
                $_nextTupo: label({ ...green, x: 372, ...line(102) }),
              },
            ),

            $_cost: group(
              { x: 540, y: 20, width: 160, height: 34 },
              {
                _costLine: group(
                  { layout: 'horizontal', gap: 6, verticalAlign: 'middle', ...middle, height: 34 },
                  { $_costIcon: image('', { width: 32, height: 32 }), $_costTxt: label(light) },
                ),
              },
            ),
            $_condTxt: label({ ...light, textColor: GameColor.$_RED, x: 530, y: 28, width: 180, textAlign: 'center' }),
            $_btn: wordButton('label_btn_shengji2_png', { x: 547, y: 62 }),
            $_red: redMark(676, 54),
            $_effects: group({}),
          },
        ),
      },
    ),
  },
  {
    timelines: {
      fall: [{ part: '$_body', from: { alpha: 0, y: -120 }, to: { alpha: 1, y: 0 }, ms: 160, ease: 'quadOut' }],
      tan: [
        { part: '$_body', from: { y: 0 }, to: { y: 8 }, ms: 60 },
        { part: '$_body', at: 60, to: { y: 0 }, ms: 90 },
      ],
      gear: [{ part: '$_gear', from: { rotation: 0 }, to: { rotation: 360 }, ms: 900 }],
      stand: [
        { part: '$_lvPoints', from: { alpha: 1 }, to: { alpha: 0.75 }, ms: 900 },
        { part: '$_lvPoints', at: 900, to: { alpha: 1 }, ms: 900 },
      ],
      levelUp: [{ part: '$_lvGroup', from: { alpha: 0.2 }, to: { alpha: 1 }, ms: 350, ease: 'quadOut' }],
      tupo1: [{ part: '$_tupoGroup', from: { alpha: 1 }, to: { alpha: 0.1 }, ms: 220 }],
      tupo2: [{ part: '$_tupoGroup', from: { alpha: 0.1 }, to: { alpha: 1 }, ms: 350, ease: 'quadOut' }],
    },
  },
);
