import { effect, remote } from '../../../../core/ui/componentParts';
import { group, image, label, skin } from '../../../../engine';
import { scrollerTT } from '../../../../framework/ui/scroll/scrollerTT';
import { GameColor } from '../../../../framework/ui/widgets/looks/GameColor';
import { Pic } from '../../../../framework/ui/widgets/looks/Pic';
import { buttonTextStyle, closeButton, fill, outlined, touch } from '../../../../framework/ui/widgets/looks/styles';
import { itemIcon } from '../../../../items/icons/itemIcon';

const text = { size: 20, textColor: GameColor.$_DEF };
const WHEEL = { x: 340, y: 318 };

/**
 * A wheel with nine holes for skill books, and a list of all skill books below it. The pointer shows the hole for the
 * next book.
 */
export const HeroSantaSkillSkin = skin(
  { width: 680, height: 1090 },
  {
    _frame: image(Pic.DIALOG, fill),
    $_back: remote({ x: 20, y: 16 }),
    _gears: group(
      {},
      {
        $_gear1: image('shengjie_gear1_png', { ...WHEEL, anchorX: 130, anchorY: 130, width: 260, height: 260 }),
        $_gear2: image('shengjie_gear2_png', { ...WHEEL, anchorX: 88, anchorY: 88, width: 176, height: 176 }),
      },
    ),
    $_holeLayer: group({}),
    $_pointer: group(
      { ...WHEEL },
      {
        _needle: image('shengjie_pointer_png', { x: -24, y: -132, width: 48, height: 96 }),
      },
    ),
    _hub: group(
      { x: WHEEL.x - 46, y: WHEEL.y - 48 },
      {
        _hubBack: image('comN2_diamond_png', { width: 92, height: 97 }),
        $_pointerIcon: itemIcon({ width: 92, height: 97, hasTip: false }),
      },
    ),
    $_lockEff: effect('santa_suolian2', { ...WHEEL, visible: false }),
    $_effLayer: group(WHEEL),
    $_titleTxt: label({
      word: 'heroSantaIV39',
      ...text,
      x: 200,
      y: 376,
      width: 280,
      textAlign: 'center',
      size: 18,
      stroke: 2,
    }),
    $_noticeTxt: label({
      ...text,
      x: 40,
      y: 18,
      width: 600,
      textAlign: 'center',
      size: 24,
      textColor: GameColor.$_RED,
      stroke: 2,
    }),

    _detail: image(Pic.INSET, { x: 26, y: 636, width: 628, height: 96 }),
    $_holeGroup: group(
      { x: 34, y: 642, visible: false },
      {
        $_holeIcon: itemIcon({ width: 78, height: 82, hasTip: false }),
        $_holeName: label({ ...text, ...outlined, x: 90, y: 2, size: 22 }),
        $_holeDesc: label({ ...text, x: 90, y: 31, width: 216, size: 18, lineSpacing: 2 }),
      },
    ),
    $_bookGroup: group(
      { x: 346, y: 642, visible: false },
      {
        $_bookIcon: itemIcon({ width: 78, height: 82, hasTip: false }),
        $_bookName: label({ ...text, ...outlined, x: 90, y: 2, size: 22 }),
        $_bookDesc: label({ ...text, x: 90, y: 31, width: 212, size: 18, lineSpacing: 2 }),
      },
    ),
    $_scroller: scrollerTT({ x: 66, y: 750, width: 564, height: 232 }),
    $_btnLockBack: image(Pic.BUTTON_BLUE, { x: 104, y: 1000, width: 196, height: 62, ...touch }),
    $_btnLockLabel: label({ word: 'beyondLock', ...buttonTextStyle, x: 104, y: 1016, width: 196, textAlign: 'center' }),
    $_btnUseBack: image(Pic.BUTTON, { x: 380, y: 1000, width: 196, height: 62, ...touch }),
    $_btnUseLabel: label({
      word: 'beyondInsert',
      ...buttonTextStyle,
      x: 380,
      y: 1016,
      width: 196,
      textAlign: 'center',
    }),
    $_btnCloseBack: closeButton,
  },
);

/** A hole of the wheel. */
export const HeroSantaSkillItemSkin = skin(
  { width: 108, height: 128 },
  {
    $_click: group({ width: 108, height: 128, ...touch }),
    $_holeBack: image('shengjie_hole_png', { x: 14, y: 4, width: 80, height: 80 }),
    $_icon: itemIcon({ x: 16, y: 4, width: 76, height: 80, hasTip: false, touchEnabled: false, touchChildren: false }),
    $_lockGroup: group({}, { _lock: image(Pic.LOCK, { x: 38, y: 22, width: 32, height: 37 }) }),
    $_selectImg: image(Pic.CHOSEN, { x: 8, y: -2, width: 92, height: 92, visible: false }),
    $_titleBack: image(Pic.DARKNESS, { y: 86, width: 95, height: 24, alpha: 0.5 }),
    $_titleTxt: label({ ...text, size: 18, y: 89, stroke: 2 }),
    $_effLayer: group({}),
  },
);

/** The icon fills the cell except for 14 pixels at the left and at the top, by which the list is shifted. */
const area = { x: 14, y: 14, width: 98, height: 98 };
export const HeroSantaSkillScrItemSkin = skin(
  { width: 112, height: 112 },
  {
    _click: group({}, { $_click: group({ ...area, ...touch }) }),
    _icons: group(
      {},
      {
        $_icon: itemIcon({
          x: 16,
          y: 14,
          width: 93,
          height: 98,
          hasTip: false,
          touchEnabled: false,
          touchChildren: false,
        }),
      },
    ),
    _marks: group(
      {},
      {
        $_countTxt: label({ ...text, x: 18, y: 88, width: 88, textAlign: 'right', stroke: 2 }),
        $_selectImg: image(Pic.CHOSEN, { ...area, visible: false }),
      },
    ),
  },
);
