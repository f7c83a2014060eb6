/*
 * Describes the looks of the capsule machine's page, a small prize, the opening capsule and the
 * choice dialog as nested parts with positions and sizes. Views and tests reach the parts by their
 * keys, such as `$_scroller` or `$_cover`, so a key can only be renamed together with its uses.
 * Parts are listed from back to front: backgrounds come first, and the glass follows the capsules
 * that it covers. Moving an entry can therefore hide another part. The constants below hold the
 * values that several parts share.
 */
import { effect, remote } from '../../../core/ui/componentParts';
import { timeLabel } from '../../../core/ui/timeLabel';
import { group, image, label, skin } from '../../../engine';
import { scrollerTT } from '../../../framework/ui/scroll/scrollerTT';
import { GameColor } from '../../../framework/ui/widgets/looks/GameColor';
import { Pic } from '../../../framework/ui/widgets/looks/Pic';
import { fill, outlined, title, touch } from '../../../framework/ui/widgets/looks/styles';
import { wordButton } from '../../../framework/ui/widgets/parts/wordButton';
import { itemIcon } from '../../../items/icons/itemIcon';
import { chosenPrize } from '../chosenPrize';
import { drawButton } from '../drawButton';
import { drawHelpButton } from '../drawHelpButton';

/**
 * Spread it before a label's own values, since later keys win. The page's `$_des` thus gets size
 * 20 instead of 22, and `$_counttext` replaces both the size and the colour. The other way round,
 * these values would overwrite the label's own.
 */
const bright = { ...outlined, size: 22, textColor: GameColor.$_DEF };
/**
 * Text is centred within the label's width, so each label that uses this also sets a width.
 * Without `as const`, the type would widen to `string`.
 */
const middle = { textAlign: 'center' as const };
/**
 * `x` and `y` are the top left corner. Capsules may overlap: `$_dan0` reaches from x = 122 to 200,
 * while `$_dan3` already starts at 166 and lies in front, as it comes later. The opening capsule
 * is shown at twice this size, 156 by 168.
 */
const capsule = (color: string, x: number, y: number) => image(color, { x, y, width: 78, height: 84 });
/**
 * Shared by the two arrows beside the scroller. The left one is mirrored with `scaleX: -1`, so it
 * extends to the left of its x, from 58 to 14. The right one extends from 662 to 706. Both
 * therefore keep a distance of 14 from the edges of the page, which is 720 wide; a change of the
 * width has to adjust both x values.
 */
const arrow = { y: 656, width: 44, height: 41, ...touch };

/** A hub page with the machine, the grand prize next to it and the small prizes below. */
export const xynd1Skin = skin(
  { width: 720, height: 892 },
  {
    // The backgrounds extend upwards to the hub's strip of entries.
    _night: image(Pic.DARKNESS, { y: -16, width: 720, height: 908 }),
    $_bg: remote({ y: -16 }),
    $_time: timeLabel('activityIV12', { ...bright, ...middle, y: 77, width: 720 }),
    $_des: label({ word: 'xyndIV3', ...bright, ...middle, x: 110, y: 102, width: 500, size: 20 }),
    $_help: drawHelpButton(14),

    $_machine: remote({ x: 30, y: 130 }),
    $_eggs: group(
      {},
      {
        $_dan0: capsule('xynd_egg_blue_png', 122, 276),
        $_dan1: capsule('xynd_egg_pink_png', 300, 276),
        $_dan2: capsule('xynd_egg_green_png', 212, 262),
        $_dan3: capsule('xynd_egg_gold_png', 166, 322),
        $_dan4: capsule('xynd_egg_purple_png', 256, 322),
        $_dan5: capsule('xynd_egg_red_png', 211, 196),
      },
    ),
    $_glass: remote({ x: 30, y: 130 }),
    $_lever: group({ x: 250, y: 490 }, { $_gan0: image('xynd_gan0_png', { x: -46, y: -46, width: 92, height: 92 }) }),
    $_magic: group({}),

    _wanted: label({ ...bright, ...middle, x: 486, y: 218, width: 200, size: 26, text: '我的大奖' }),
    $_jiantou: image(Pic.ARROW, { x: 448, y: 310, width: 44, height: 41 }),
    $_item: chosenPrize({ x: 511, y: 256 }),
    _left: label({ ...bright, ...middle, x: 466, y: 424, width: 240, text: '剩余彩蛋' }),
    $_counttext: label({ ...bright, ...middle, x: 466, y: 454, width: 240, size: 30, textColor: GameColor.$_YELLOW }),

    _strip: image(Pic.PAGE, { x: 10, y: 614, width: 700, height: 128 }),
    $_scroller: scrollerTT({ x: 60, y: 624, width: 600, height: 110, scrollPolicyH: 'on', scrollPolicyV: 'off' }),
    $_left: image(Pic.ARROW, { x: 58, scaleX: -1, ...arrow }),
    $_right: image(Pic.ARROW, { x: 662, ...arrow }),
    $_draw: drawButton('扭一次', { x: 235, y: 748 }),
  },
);

/** A small prize. A tap always opens the general item tip, also for heroes and equipment. */
export const xynd1ItemSkin = skin(
  { width: 108, height: 110 },
  {
    _icons: group({}, { $_icon: itemIcon({ x: 7, y: 3, width: 94, minCount: 0, isMissing: true }) }),
    _lights: group({}, { $_light: effect('', { x: 54, y: 53 }) }),
    _marks: group({}, { $_yilingqu: image('xynd_taken_png', { x: 4, y: 20, width: 100, height: 63 }) }),
  },
);

/** The opening capsule with its prize, above all other screens. */
export const xyndOpenSkin = skin(
  { width: 720, height: 1280 },
  {
    $_cover: image(Pic.DARKNESS, { x: -400, y: -300, width: 1520, height: 1880, alpha: 0.82, ...touch }),
    $_glow: group({ x: 360, y: 600 }, { _glow: image('xynd_glow_png', { x: -150, y: -150, width: 300, height: 300 }) }),
    $_egg: group({ x: 360, y: 600 }, { $_eggImg: image('', { x: -78, y: -84, width: 156, height: 168 }) }),
    $_fire: group({}),
    $_prize: group(
      { x: 360, y: 600 },
      { $_icon: itemIcon({ x: -66, y: -70, width: 132, hasTip: false, minCount: 0 }), $_light: effect('') },
    ),
    $_label: group({ x: 360, y: 330 }, { $_labelImg: image('', { x: -170, y: -50, width: 340, height: 100 }) }),
    $_goOn: label({ ...bright, ...middle, y: 930, width: 720, size: 24, text: '点击继续' }),
  },
);

/** The dialog for choosing the grand prize. */
export const xynd2Skin = skin(
  { width: 620, height: 584 },
  {
    _frame: image(Pic.DIALOG, fill),
    _title: label({ ...title, text: '选择大奖' }),
    $_des: label({ word: 'xyndIV5', ...bright, ...middle, x: 40, y: 84, width: 540 }),
    _inset: image(Pic.INSET, { x: 28, y: 124, width: 564, height: 344 }),
    $_scroller: scrollerTT({ x: 70, y: 136, width: 480, height: 320 }),
    $_cancel: wordButton('取消', { x: 76, y: 484, width: 200, height: 64, back: Pic.BUTTON_BLUE }),
    $_sure: wordButton('确定', { x: 344, y: 484, width: 200, height: 64 }),
  },
);
