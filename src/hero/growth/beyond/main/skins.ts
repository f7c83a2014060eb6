/*
 * Describes the layout of the main screen, its star section and the dialog with the unlocks, as
 * trees of parts. The views that extend these skins reach the parts by their `$_` keys and fill in
 * what depends on the hero, so renaming a key breaks the view that uses it. Small factory
 * functions build repeated parts, and shared style objects are spread into labels and images. The
 * star section uses the same 720 by 1280 frame as the main screen, so coordinates can be compared
 * directly between the two.
 */
import { background, effect, figure, remote, sequence } from '../../../../core/ui/componentParts';
import { group, type Image, image, label, type Part, skin } from '../../../../engine';
import { scrollerTT } from '../../../../framework/ui/scroll/scrollerTT';
import { GameColor } from '../../../../framework/ui/widgets/looks/GameColor';
import { Pic } from '../../../../framework/ui/widgets/looks/Pic';
import {
  buttonTextStyle,
  centre,
  closeButton,
  fill,
  redMark,
  title,
  touch,
} from '../../../../framework/ui/widgets/looks/styles';
import { itemIcon } from '../../../../items/icons/itemIcon';
import { heroStars } from '../../../cards/heroStars';
import { heroHeader } from '../../../screens/heroHeader';
import { GREY } from './unlockLines';

/**
 * Base style for plain labels. It is spread first, so that properties written after it, such as
 * `textColor`, override it.
 */
const text = { size: 20, textColor: GameColor.$_DEF };

/**
 * Red mark for a section's small icon. It starts hidden and has no position here, so code that
 * uses it has to place it and switch it on.
 */
const smallRed = (): Part<Image> => image(Pic.RED, { width: 20, height: 20, visible: false });

/** Position and size of the buttons on the left and right. */
const side = (x: number) => ({ x, y: 754, width: 150, height: 84 });
/** Layout of a section's name and the text below it, which says how to unlock the section. */
const caption = (x: number) =>
  ({ x, width: 82, height: 84, layout: 'vertical', gap: 4, align: 'center', verticalAlign: 'middle' }) as const;
/**
 * Style of the text that says how to unlock a section. The size and colour after the spread
 * replace those of `text`.
 */
const lock = { ...text, size: 18, stroke: 2, textColor: GREY } as const;
/**
 * Takes the horizontal centre of the icon, and 17 is half of its width of 34. The centres 360, 410
 * and 310 give x 343, 393 and 293, which are the places that `f_getIconPos` returns for the slots
 * 0, 1 and 2. Change both together, or the icons jump when they are first moved.
 */
const icon = (x: number) => image('', { x: x - 17, y: 798, width: 34, height: 34, ...touch });

/**
 * The screen shows one of three sections: hero, weapon or star map. The buttons on the left and right open the other
 * two.
 */
export const HeroSantaMainSkin = skin(
  { width: 720, height: 1280 },
  {
    $_bg: background({ x: -20 }),
    _touch: group({ ...fill, ...touch }),
    $_starCloud: remote({ x: 77, y: 40 }),
    $_starFire: effect('santa_star_fire', { x: 360, y: 500 }),
    $_mapBackEff: effect('starMap_back', { alpha: 0.3, blendMode: 'add', offsetX: 254, offsetY: 244 }),
    $_meteorEff: effect('starMap_liuxing', { x: 500, y: 200 }),
    $_mapImg: group({ ...touch, alpha: 0.5 }, { $_mapPicture: remote({ x: -280, y: -280 }) }),
    $_weaponFigure: figure(touch),
    $_heroFigure: figure(touch),
    _header: heroHeader,
    _starBack: image(Pic.SHADE, { x: 212, y: 190, width: 296, height: 40 }),
    $_starLayer: heroStars({ x: 360, y: 192 }),
    $_scroller: scrollerTT({ x: 2, y: 196, width: 130, height: 550, scrollPolicyH: 'off' }),

    _plate: image(Pic.PAGE, { x: 0, y: 842, width: 720, height: 393 }),
    _titleBack: group({}, { $_titleBack: image(Pic.CAPTION, { x: 230, y: 750, width: 260, height: 86, ...touch }) }),
    $_titleImg: image('', { horizontalCenter: 0, y: 758 }),
    $_typeIcon0: icon(360),
    $_typeIcon1: icon(410),
    $_typeIcon2: icon(310),
    $_typeRed0: smallRed(),
    $_typeRed1: smallRed(),
    $_typeRed2: smallRed(),
    _left: group(side(20), {
      $_leftBack: image(Pic.INSET, { ...fill, ...touch }),
      $_leftImg: image('', { x: 8, y: 12, width: 56, height: 56 }),
      _leftCaption: group(caption(62), {
        $_leftLabel: label({ ...buttonTextStyle, size: 22 }),
        $_leftLock: label(lock),
      }),
    }),
    _right: group(side(550), {
      $_rightBack: image(Pic.INSET, { ...fill, ...touch }),
      $_rightImg: image('', { x: 86, y: 12, width: 56, height: 56 }),
      _rightCaption: group(caption(6), {
        $_rightLabel: label({ ...buttonTextStyle, size: 22 }),
        $_rightLock: label(lock),
      }),
    }),
    $_partLayer: group({}),
    _bar: image(Pic.BOTTOM_BAR, { x: -80, y: 1152, width: 880, height: 128 }),
    $_btnCloseBack: image(Pic.BACK, { x: -15, y: 1166, ...touch }),
    _help: group(
      { x: 640, y: 1178, width: 56, height: 56 },
      {
        $_btnTipsBack: image(Pic.HELP, { ...fill, ...touch }),
        $_btnTipsLabel: label({ ...buttonTextStyle, ...centre, size: 32, text: '?' }),
      },
    ),
    $_coverEff: group({}),
  },
);

// Stars

/** Width and height of the stars around the hero. Each of them represents a grade of six stars. */
const BIG = 62;
/**
 * Dark star of a grade that isn't complete. It has no position, because `f_setBigIcon` places it
 * for each hero, using the width and height given here to centre it.
 */
const gradeStar = (): Part<Image> => image('shengjie_daxing2_png', { width: BIG, height: BIG });
/**
 * Shining form of a star around the hero. It starts hidden, and `f_setBigIcon` shows it in place
 * of the dark image with the same index, so there must be as many of these as of the dark stars.
 */
const lit = () => sequence('comN2_diamond_star5', { scaleX: 1.9, scaleY: 1.9, visible: false });
/**
 * Places star n of the grade, counted from 0. The step of 44 leaves 10 pixels between stars that
 * are 34 wide: star 0 is at x 42 and star 4 at 218, ending at 252. The larger sixth star follows
 * at 264. Its centre is at y 971 like that of the small ones, since 954 + 17 and 940 + 31 are
 * equal.
 */
const small = (n: number): Part<Image> =>
  image('shengjie_point2_png', { x: 42 + 44 * n, y: 954, width: 34, height: 34 });

/**
 * Three panels share the area from y 858 to 1138. The stars fill the left one, and the next unlock
 * and the skills are stacked on the right: 104 + 12 + 164 makes the 280 of the left panel, so a
 * change of one height needs a change of the others. Each button is a touchable back with a
 * separate label at the same x and width. The red marks start at the upper right corner of their
 * buttons. The pictures of the stars given here are placeholders for the dark state until
 * `drawHero` sets them.
 */
export const HeroSantaStarSkin = skin(
  { width: 720, height: 1280 },
  {
    $_big0: gradeStar(),
    $_big1: gradeStar(),
    $_big2: gradeStar(),
    $_big3: gradeStar(),
    $_big4: gradeStar(),
    $_bigEff0: lit(),
    $_bigEff1: lit(),
    $_bigEff2: lit(),
    $_bigEff3: lit(),
    $_bigEff4: lit(),
    _stars: group(
      {},
      {
        _starsBack: image(Pic.INSET, { x: 20, y: 858, width: 334, height: 280 }),
        $_gradeTxt: label({
          x: 20,
          y: 890,
          width: 334,
          textAlign: 'center',
          size: 24,
          bold: true,
          textColor: GameColor.$_YELLOW,
        }),
        $_star0: small(0),
        $_star1: small(1),
        $_star2: small(2),
        $_star3: small(3),
        $_star4: small(4),
        $_star5: image('shengjie_daxing2_png', { x: 264, y: 940, width: 62, height: 62 }),
        $_btnUpBack: image(Pic.BUTTON, { x: 90, y: 1058, width: 196, height: 62, ...touch }),
        $_btnUpLabel: label({ word: 'heroIV217', ...buttonTextStyle, x: 90, y: 1074, width: 196, textAlign: 'center' }),
        $_btnUpRed: redMark(266, 1052),
      },
    ),
    _unlock: group(
      {},
      {
        _unlockBack: image(Pic.INSET, { x: 366, y: 858, width: 334, height: 104 }),
        $_tagTxt: label({ word: 'heroSantaIV35', ...text, x: 382, y: 872, bold: true, textColor: GameColor.$_YELLOW }),
        $_unlockCaption: label({ ...text, x: 382, y: 902 }),
        $_unlockTxt: label({ ...text, x: 382, y: 928 }),
        $_btnUnlockBack: image('comN1_btn3_1_png', { x: 578, y: 882, width: 108, height: 50, ...touch }),
        $_btnUnlockLabel: label({
          word: 'beyondUnlocks',
          ...buttonTextStyle,
          x: 578,
          y: 895,
          width: 108,
          textAlign: 'center',
          size: 20,
        }),
      },
    ),
    _skills: group(
      {},
      {
        $_skillBack: image(Pic.INSET, { x: 366, y: 974, width: 334, height: 164, ...touch }),
        $_skillTxt: label({ ...text, x: 382, y: 988 }),
        $_skillGroup: group(
          { x: 382, y: 1018, width: 92, height: 97, ...touch },
          {
            $_skillIcon: itemIcon({ width: 92, height: 97, hasTip: false }),
            $_passiveImg: image('shengjie_bei_png', { x: 62, y: 0 }),
          },
        ),
        $_btnLearnBack: image(Pic.BUTTON_BLUE, { x: 524, y: 1046, width: 160, height: 58, ...touch }),
        $_btnLearnLabel: label({
          word: 'beyondLearn',
          ...buttonTextStyle,
          x: 524,
          y: 1061,
          width: 160,
          textAlign: 'center',
          size: 24,
        }),
        $_skillRed: redMark(664, 1040),
      },
    ),
  },
);

/**
 * The list is one label with a line for each feature, and `$_plates` comes before it in the group
 * so that the plates lie behind the text. The label starts at x 58, which leaves a margin on its
 * left, and its large line spacing separates the features. The label ends at 474, within the
 * scroller's width of 480. A wider label would be cut off or need horizontal scrolling.
 */
export const HeroSantaUnlockSkin = skin(
  { width: 560, height: 1060 },
  {
    _frame: image(Pic.DIALOG, fill),
    $_tagTxt: label({ ...title, word: 'heroSantaIV35' }),
    _niche: image(Pic.NICHE, { x: 30, y: 84, width: 500, height: 222 }),
    // The figure is scaled down to leave room for costumes with wide parts.
    $_hero: figure({ x: 280, y: 262, scaleX: 0.45, scaleY: 0.45 }),
    $_scroller: scrollerTT(
      { x: 40, y: 318, width: 480, height: 710 },
      {
        _list: group(
          {},
          { $_plates: group({}), $_listTxt: label({ size: 22, x: 58, y: 14, width: 416, lineSpacing: 28 }) },
        ),
      },
    ),
    $_btnCloseBack: closeButton,
  },
);
