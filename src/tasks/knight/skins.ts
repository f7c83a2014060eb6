/*
 * Defines the layout of the knight task screen and of one task in its list. The screen skin stacks
 * the hero's pictures, the texts, the horizontal list with its arrows, and the prize button from
 * top to bottom. The list is 594 wide, exactly three items of 198, so changing the width of an
 * item also means changing the scroller and `KnightActItem.SIZE`. The parts are looked up by their
 * names in the view classes.
 */
import { effect, remote } from '../../core/ui/componentParts';
import { group, image, label, skin } from '../../engine';
import { scrollerTT } from '../../framework/ui/scroll/scrollerTT';
import { GameColor } from '../../framework/ui/widgets/looks/GameColor';
import { Pic } from '../../framework/ui/widgets/looks/Pic';
import { centre, fill } from '../../framework/ui/widgets/looks/styles';
import { itemIcon } from '../../items/icons/itemIcon';
import { claim } from '../claim';

/**
 * Shared by the group of the prize button and its background, so both have the same size.
 * `$_awardLight` lies outside the group and repeats its centre: 227 + 227 / 2 is about 340, and
 * 790 + 68 / 2 = 824.
 */
const award = { width: 227, height: 68 };
/**
 * Button of a task. At x 26 it is centred in the item: 26 + 146 / 2 = 99, half of 198.
 */
const button = { width: 146, height: 50 };
/**
 * Centred lines of text with a margin of 40 on both sides of the 680 wide page.
 */
const text = { x: 40, width: 600, textAlign: 'center' as const, size: 24, textColor: GameColor.$_DEF };
/**
 * The left arrow is the same picture mirrored with `scaleX: -1`, so it extends to the left of its
 * x, from 40 to 4. The right one covers 640 to 676, which leaves the list between them free.
 */
const arrow = { y: 590, width: 36, height: 56, touchEnabled: true };

/** The hero that is the prize, and the tasks, three of which are visible at a time. */
export const Mbrw1Skin = skin(
  { width: 680, height: 900 },
  {
    _base: image(Pic.PAGE, fill),
    $_back: remote({ x: 24, y: 24 }),
    $_backEffect: effect('', { x: 340, y: 240 }),
    $_kuang: image('', { x: 0, y: 0, width: 680, height: 440 }),
    $_descEffect: effect('', { x: 340, y: 62 }),
    $_check: group(
      { x: 520, y: 320, width: 120, height: 84 },
      {
        $_checkBack: image(Pic.INSET, { width: 120, height: 84 }),
        $_checkIcon: image('mbrw_check_png', { x: 36, y: 6, width: 48, height: 48 }),
        $_checkLabel: label({
          word: 'aimTaskIV34',
          y: 56,
          width: 120,
          textAlign: 'center',
          size: 20,
          textColor: GameColor.$_YELLOW,
        }),
      },
    ),
    $_nobody: image(Pic.NOBODY, { horizontalCenter: 0, y: 340 }),
    $_actDesc: label({ ...text, y: 446, size: 30, bold: true, stroke: 3 }),
    $_actTime: label({ ...text, y: 490 }),
    $_pro: label({ ...text, y: 524 }),
    $_scroller: scrollerTT({
      x: 43,
      y: 562,
      width: 594,
      height: 206,
      scrollPolicyH: 'on',
      scrollPolicyV: 'off',
    }),
    $_leftBtn: image(Pic.ARROW, { ...arrow, x: 40, y: 636, scaleX: -1 }),
    $_rightBtn: image(Pic.ARROW, { ...arrow, x: 640, y: 636 }),
    $_rightLight: effect('mbxt_right_btn', { x: 658, y: 664, visible: false }),
    _award: group(
      { x: 227, y: 790, ...award },
      {
        $_awardBack: image(Pic.LARGE_BUTTON, award),
        $_awardLabel: image('', { horizontalCenter: 0, y: 14 }),
        $_yilingqu: image(Pic.CLAIMED, centre),
      },
    ),
    $_awardLight: effect('btn_big_effect', { x: 340, y: 824, visible: false }),
  },
);

/** A task. The outer groups are moved to layers that all items of the list share: see `ScrollerItem2`. */
export const MbrwItemSkin = skin(
  { width: 198, height: 203 },
  {
    _backs: group({}, { _back: image('comS9_bg_3_png', { x: 4, width: 190, height: 200 }) }),
    _icons: group({}, { $_awardBack: itemIcon({ x: 58, y: 56, width: 82, height: 86, minCount: 0 }) }),
    _texts: group(
      {},
      {
        $_desc: label({
          x: 10,
          y: 8,
          width: 178,
          height: 46,
          textAlign: 'center' as const,
          verticalAlign: 'middle' as const,
          size: 19,
          bold: true,
          textColor: GameColor.$_DARK,
        }),
      },
    ),
    _buttons: group(
      {},
      {
        $_claim: claim(
          { x: 26, y: 146, canGo: true, readyLabel: 'label_btn_lingqu1_png', openLabel: 'label_btn_qwwc_png' },
          {
            $_btnBack: image('', button),
            $_btnLabel: image('', { x: 18, y: 7 }),
            $_yilingqu: image(Pic.CLAIMED, { x: 14, y: -18 }),
          },
        ),
      },
    ),
  },
);
