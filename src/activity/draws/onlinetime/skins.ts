/*
 * Declares the layouts of the egg screen, of one egg, of the reward list and of one cell in that
 * list; the views fill in the parts by name. `$_eggs` starts empty and rests at (0, 0), so the egg
 * positions that `ZxjlView` assigns also hold for the hammer and the shards beside it. Parts
 * declared later lie in front, which puts the hammer over the shards. The hammer picture has y
 * -150 and height 150, so its lower left corner is the origin of `$_muchuzi`, around which it
 * turns.
 */
import { effect, remote } from '../../../core/ui/componentParts';
import { group, image, label, skin } from '../../../engine';
import { scrollerTT } from '../../../framework/ui/scroll/scrollerTT';
import { GameColor } from '../../../framework/ui/widgets/looks/GameColor';
import { Pic } from '../../../framework/ui/widgets/looks/Pic';
import { closeButton, fill, outlined, redMark, title, touch } from '../../../framework/ui/widgets/looks/styles';
import { gainRow, itemIcon } from '../../../items/icons/itemIcon';

/**
 * Spread this before the part's own values, because later keys win: `$_wait` replaces both the
 * size and the colour this way.
 */
const bright = { ...outlined, size: 22, textColor: GameColor.$_DEF };
/**
 * `as const` keeps the literal type, which would otherwise widen to `string`. Centring needs a
 * width, so the labels that use this also set one.
 */
const middle = { textAlign: 'center' as const };

/** The hall with the big egg above two shelves of small ones. The rewards of the big egg are listed at the bottom. */
export const zxjl1Skin = skin(
  { width: 680, height: 1120 },
  {
    $_bglayer: group({ ...fill, ...touch }, { $_bg: remote() }),
    $_eggs: group({}),
    $_preview: group(
      { x: 556, y: 160, width: 96, height: 110, ...touch },
      {
        _gift: image('zxjl_preview_png', { x: 8, width: 80, height: 80 }),
        _preview: label({ ...bright, ...middle, y: 82, width: 96, size: 20, text: '奖励预览' }),
      },
    ),
    $_des: label({ ...bright, ...middle, x: 34, y: 900, width: 330, size: 20 }),
    $_gains: gainRow({ x: 34, y: 934, width: 330, iconWidth: 78, align: 'center' }),
    _left: label({ ...bright, x: 434, y: 910, text: '可砸次数' }),
    $_count: image('', { x: 538, y: 910, width: 24, height: 24 }),
    $_btn0: image(Pic.LARGE_BUTTON, { x: 388, y: 950, width: 250, height: 76 }),
    $_btn1: image('', { horizontalCenter: 173, y: 966 }),
    $_red: redMark(614, 944),
    $_fire: group({}),
    $_dansui: image('zxjl_dansui_png', { width: 200, height: 200, anchorX: 100, anchorY: 100, visible: false }),
    $_muchuzi: group({ visible: false }, { _hammer: image('zxjl_muchui_png', { y: -150, width: 150, height: 150 }) }),
    $_closeBtn: closeButton,
  },
  {
    timelines: {
      open: [{ part: '$_eggs', from: { alpha: 0, y: -40 }, to: { alpha: 1, y: 0 }, ms: 300, ease: 'quadOut' }],
    },
  },
);

/** An egg. Its centre is at (0, 0). */
export const zxjlEggSkin = skin(
  {},
  {
    $_glow: effect('zxjl_eff'),
    $_egg: image('', { x: -61, y: -76, width: 122, height: 152 }),
    $_mark: image('zxjl_img_dacheng_png', { x: -59, y: -30 }),
    $_wait: label({ ...bright, ...middle, x: -80, y: -42, width: 160, size: 32, textColor: 0xffffff }),
    $_des: label({ ...bright, ...middle, x: -100, y: 84, width: 200, size: 20 }),
  },
);

/** List of the possible rewards of the small eggs. */
export const zxjl2Skin = skin(
  { width: 620, height: 604 },
  {
    _frame: image(Pic.DIALOG, fill),
    _title: label({ ...title, text: '奖励预览' }),
    $_des: label({ word: 'zxjlIV5', ...bright, ...middle, x: 40, y: 82, width: 540, size: 20 }),
    _inset: image(Pic.INSET, { x: 26, y: 150, width: 568, height: 420 }),
    $_scroller: scrollerTT({ x: 34, y: 162, width: 552, height: 396 }),
    $_closeBtn: closeButton,
  },
);
/**
 * Four cells of width 138 fill the 552 of `$_scroller` exactly, so a change here also concerns
 * `COLUMNS` in `ZxjlShowView`. The light is centred horizontally: 138 / 2 = 69.
 */
export const zxjl3Skin = skin(
  { width: 138, height: 128 },
  {
    _icons: group({}, { $_icon: itemIcon({ x: 20, y: 18, minCount: 0 }) }),
    _lights: group({}, { $_light: effect('', { x: 69, y: 69 }) }),
  },
);
