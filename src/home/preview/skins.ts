/*
 * Describes the previews' screens and list rows as trees of named parts with a size and a
 * position. The views in this folder are built on these constants through `skinned` and address
 * the parts by name, so a renamed `$_` part has to be renamed in its view too. Images with an
 * empty source and labels without text are slots that the views fill at run time. The two screens
 * for something newly opened share `glow` and `stage`. In both, `$_loop` and `$_new` start hidden,
 * and `OpenedView` shows them together once its flash has ended or failed.
 */
import { digits, effect, figure } from '../../core/ui/componentParts';
import { group, image, label, skin } from '../../engine';
import { NumImageConfig } from '../../framework/anim/NumImageConfig';
import { scrollerTT } from '../../framework/ui/scroll/scrollerTT';
import { titleRibbon } from '../../framework/ui/widgets/looks/celebration';
import { GameColor } from '../../framework/ui/widgets/looks/GameColor';
import { Pic } from '../../framework/ui/widgets/looks/Pic';
import { centre, outlined } from '../../framework/ui/widgets/looks/styles';
import { rays } from '../../framework/ui/widgets/parts/Rays';

/** The glow behind the new icon. */
const glow = effect('gnkq_xunhuan', { x: 220, y: 490, visible: false });
/**
 * The promise that a tap anywhere continues is kept by `OpenedView`, which listens for taps on the
 * whole view and not on a button.
 */
const hint = label({
  text: '点击任意位置继续',
  horizontalCenter: 0,
  y: 960,
  size: 22,
  textColor: GameColor.$_DEF,
  stroke: 2,
});
/** Rays, a ribbon for the headline, and a golden ring around the picture. */
const stage = {
  _rays: rays({ x: 360, y: 580, size: 1300 }),
  _crest: titleRibbon(330),
  _ring: image('moment_ring_png', { horizontalCenter: 0, y: 430 }),
};

/**
 * `OpenedView` relies on the names `$_loop`, `$_new` and `$_icon`, so they must exist here. The
 * icon has a fixed box whose middle is at 260 + 200 / 2 = 360 and 475 + 210 / 2 = 580, the same
 * point that `stage` gives to the rays. Whoever moves one should move the other.
 */
export const FunctionOpenViewSkin = skin(
  { width: 720, height: 1280 },
  {
    $_loop: glow,
    $_new: group(
      { width: 720, height: 1280, visible: false },
      {
        ...stage,
        _head: image('gnyg_opened_png', { horizontalCenter: 0, y: 276 }),
        $_icon: image('', { x: 260, y: 475, width: 200, height: 210 }),
        _band: image('gnyg_band_png', { horizontalCenter: 0, y: 770, width: 560, height: 84 }),
        $_title: image('', { horizontalCenter: 0, y: 786 }),
        _hint: hint,
      },
    ),
  },
);

/**
 * `_ring` has to follow `...stage`, because the later of two equal keys wins. The smaller ring is
 * still level with the rays: 505 + 150 / 2 = 580. The offsets of `_place` and `$_icon` add up,
 * which puts the icon at x 322 and y 542.
 */
export const ActivityOpenTipViewSkin = skin(
  { width: 720, height: 1280 },
  {
    $_loop: glow,
    $_new: group(
      { width: 720, height: 1280, visible: false },
      {
        ...stage,
        _ring: image('moment_ring_png', { horizontalCenter: 0, y: 505, width: 150, height: 150 }),
        _head: image('gnyg_started_png', { horizontalCenter: 0, y: 276 }),
        // There is no `$_title`, because `$_icon` already shows the name of the activity.
        _place: group({ x: 302, y: -18 }, { $_icon: image('', { x: 20, y: 560 }) }),
        // Has no listener of its own: a tap anywhere closes the screen.
        _ok: group(
          { horizontalCenter: 0, y: 870, width: 227, height: 68 },
          { _okBack: image(Pic.LARGE_BUTTON), _okLabel: image('label_btn_ok_png', centre) },
        ),
      },
    ),
  },
);

/** Part of `GongxiShengjiPanel`. It begins 165 pixels above the upper edge of the panel. */
export const GongXiShengJiSkin = skin(
  { width: 640, height: 800 },
  {
    _disc: image('moment_disc_png', { x: 40, y: 354 }),
    $_hero: figure({ x: 170, y: 398, scaleX: 0.68, scaleY: 0.68 }),
    $_tag: label({
      ...outlined,
      word: 'chatIV13',
      horizontalCenter: 140,
      y: 230,
      size: 26,
      textColor: GameColor.$_YELLOW,
    }),
    _way: group(
      { horizontalCenter: 140, y: 286, layout: 'horizontal', gap: 12, verticalAlign: 'middle' },
      {
        $_before: digits(NumImageConfig.$_TYPE_FC_CUR),
        _arrow: image('moment_arrow_png'),
        $_level: digits(NumImageConfig.$_TYPE_SHENGQI, { scaleX: 2, scaleY: 2 }),
      },
    ),
    $_scroller: scrollerTT({ x: -1, y: 482, width: 642, height: 125 }),
  },
);

/**
 * `$_opened` and `$_openLevel` overlap at the right side of the row, so the view may fill only one
 * of them at a time.
 */
export const GongXiShengJiItemSkin = skin(
  { width: 642, height: 120 },
  {
    _backs: group({}, { _back: image(Pic.ROW, { x: 16, y: 3, width: 610, height: 114 }) }),
    _parts: group(
      {},
      {
        $_icon: image('', { x: 34, y: 14, width: 92, height: 92 }),
        $_opened: image('gnyg_open_mark_png', { x: 500, y: 23, visible: false }),
      },
    ),
    _texts: group(
      {},
      {
        $_name: label({ x: 142, y: 24, size: 26, bold: true, textColor: GameColor.$_DARK }),
        $_desc: label({ x: 142, y: 64, width: 350, size: 20, lineSpacing: 4, textColor: GameColor.$_DARK }),
        $_openLevel: label({ x: 440, y: 27, width: 168, size: 20, textAlign: 'right', textColor: 0xa5501a }),
      },
    ),
  },
);

/**
 * The scroller is exactly as wide as a row of `GongnengYugaoItemSkin`, and (720 - 600) / 2 = 60
 * centres it.
 */
export const GongnengYugaoSkin = skin(
  { width: 720, height: 943 },
  { $_scroller: scrollerTT({ x: 60, y: 105, width: 600, height: 850 }) },
);

/**
 * The back is 6 pixels lower than the row, which leaves 3 pixels free above and below it.
 * `$_state` has no colour here because the view chooses one whenever it draws the row.
 */
export const GongnengYugaoItemSkin = skin(
  { width: 600, height: 149 },
  {
    _backs: group({}, { _back: image(Pic.ROW, { y: 3, width: 600, height: 143 }) }),
    _icons: group({}, { $_icon: image('', { x: 20, y: 27, width: 96, height: 96 }) }),
    _texts: group(
      {},
      {
        $_name: label({ x: 136, y: 28, size: 26, bold: true, textColor: GameColor.$_DARK }),
        $_desc: label({ x: 136, y: 72, width: 440, size: 21, lineSpacing: 5, textColor: GameColor.$_DARK }),
        $_state: label({ x: 410, y: 30, width: 168, size: 22, textAlign: 'right' }),
      },
    ),
  },
);
