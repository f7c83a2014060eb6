/*
 * Describes the layout of the pool's page and of one box on its progress bar. `WishPoolView` and
 * its box items build on these skins and fill the `$_` parts with texts, pictures and visibility.
 * `$_bar` starts with width 0 and the view widens it up to the width of `$_track`. `$_boxes` has
 * the same x as `$_track`, so the view can use a distance along the track directly as the x of a
 * box.
 */
import { effect, remote } from '../../../core/ui/componentParts';
import { group, image, label, skin } from '../../../engine';
import { GameColor } from '../../../framework/ui/widgets/looks/GameColor';
import { Pic } from '../../../framework/ui/widgets/looks/Pic';
import { fill, outlined, redMark, touch } from '../../../framework/ui/widgets/looks/styles';
import { QuanMingConst } from '../../goalrace/QuanMingConst';
import { raceButton } from '../../goalrace/raceButton';
import { drawButton } from '../drawButton';

/**
 * Spread this first: properties that follow it win, as `size: 20` does over 22 in `tag`.
 */
const bright = { ...outlined, size: 22, textColor: GameColor.$_DEF };
/**
 * Without `as const`, TypeScript would widen the type of `textAlign` to `string`.
 */
const middle = { textAlign: 'center' as const };
/**
 * Used with x 32, 254 and 476: steps of 222 leave 8 pixels between tags that are 214 wide, and the
 * last one ends at 690 of 720.
 */
const tag = (x: number) => ({ ...bright, ...middle, x, y: 94, width: 214, size: 20 });

/** Length of the progress bar with the boxes, in pixels. */
const BAR = 445;

/** A page of the welfare hub. */
export const XycSkin = skin(
  { width: 720, height: 892 },
  {
    // The backgrounds extend upwards to the hub's strip of entries.
    _night: image(Pic.DARKNESS, { y: -16, width: 720, height: 908 }),
    $_bg: remote({ y: -16 }),
    $_rain: effect('wish_pool_rain', { x: 360, y: 228 }),
    $_days: label({ ...bright, x: 24, y: 22, width: 230 }),
    $_tag0: label(tag(32)),
    $_tag1: label(tag(254)),
    $_tag2: label(tag(476)),
    $_race: raceButton(QuanMingConst.$_QUANMING_CROSS_XUYUAN, 12_504, 'xuyuan_chongbang_eff', { x: 618, y: 136 }),

    $_crit: image('xyc_baoji_png', { x: 230, y: 146, width: 260, height: 70 }),
    $_gain: group(
      { x: 205, y: 478, width: 310, height: 50 },
      {
        _shade: image(Pic.SHADE, { ...fill }),
        _each: label({ ...bright, x: 22, y: 14, text: '每次可得' }),
        $_gainIcon: image('', { x: 122, y: 4, width: 42, height: 42 }),
        $_gainTxt: label({ ...bright, x: 172, y: 12, width: 130, size: 26, textColor: GameColor.$_YELLOW }),
      },
    ),

    _plate: image(Pic.PAGE, { x: 10, y: 560, width: 700, height: 146 }),
    $_progress: label({ ...bright, ...middle, x: 24, y: 626, width: 124, size: 20 }),
    $_track: image(Pic.TRACK, { x: 150, y: 648, width: BAR, height: 24 }),
    $_bar: image(Pic.BAR, { x: 150, y: 651, width: 0, height: 18 }),
    $_boxes: group({ x: 150, y: 576 }),

    $_cost: label({ ...bright, ...middle, y: 716, width: 720 }),
    $_wish: drawButton('许愿', { x: 235, y: 742 }),
    $_redPoint: redMark(462, 780),
    $_more: label({ ...bright, ...middle, y: 800, width: 720 }),
  },
);

/** A box at its position on the progress bar. */
export const XycAwardSkin = skin(
  {},
  {
    $_light: effect('daily_box', { x: 0, y: 34 }),
    $_box: image('', { x: -37, y: 0, width: 74, height: 68, ...touch }),
    $_need: label({ ...bright, ...middle, x: -40, y: 98, width: 80, size: 20 }),
  },
);
