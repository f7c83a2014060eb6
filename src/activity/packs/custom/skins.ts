/*
 * Lays out the page with its rows, and the dialog with its reward cells. The views reach the parts
 * by the names that start with `$_`, so renaming one breaks the code that draws or taps it.
 * Definitions such as `slot`, `plus` and `pointer` are shared by the three lists of a pack, and
 * the numbered names tell the resulting parts apart. Within a row, parts are grouped by kind, from
 * backgrounds to buttons, and not by the slot to which they belong.
 */
import { buyButton } from '../../../charge/purchase/buyButton';
import { remote } from '../../../core/ui/componentParts';
import { timeLabel } from '../../../core/ui/timeLabel';
import { group, image, label, skin } from '../../../engine';
import { scrollerTT } from '../../../framework/ui/scroll/scrollerTT';
import { GameColor } from '../../../framework/ui/widgets/looks/GameColor';
import { Pic } from '../../../framework/ui/widgets/looks/Pic';
import { centre, closeButton, fill, outlined, redMark, title, touch } from '../../../framework/ui/widgets/looks/styles';
import { wordButton } from '../../../framework/ui/widgets/parts/wordButton';
import { itemIcon } from '../../../items/icons/itemIcon';

/**
 * The scroller is 700 wide, the same as a row in `dzlb2Skin`.
 */
export const dzlb1Skin = skin(
  { width: 720, height: 892 },
  {
    $_banner: remote({ x: 10, y: 2 }),
    _back: image(Pic.INSET, { x: 2, y: 184, width: 716, height: 700 }),
    $_timetext: timeLabel('activityIV12', {
      x: 30,
      y: 200,
      width: 660,
      size: 22,
      textAlign: 'center',
      textColor: GameColor.$_YELLOW_3,
      ...outlined,
    }),
    $_scroller: scrollerTT({ x: 10, y: 236, width: 700, height: 634 }),
  },
);

/**
 * The icon sits at (8, 8) in its slot, which centres it: (104 - 88) / 2 and (108 - 92) / 2 are
 * both 8.
 */
const ICON = { width: 88, height: 92 };
/** Slots are larger than the icons, so that a tap on their edge changes the choice. A tap on the icon opens its tip. */
const SLOT = { width: 104, height: 108 };
/**
 * Gives 150, 258 and 366 for the three slots. The step of 108 leaves a gap of 4 between slots that
 * are 104 wide.
 */
const slotX = (n: number) => 150 + 108 * n;
const slot = image(Pic.SLOT, { ...SLOT, ...touch });
const pick = itemIcon({ x: 8, y: 8, ...ICON, minCount: 0 });
const plus = image(Pic.ADD, { ...centre, width: 44, height: 44 });
/** Button in the corner of a chosen reward that changes the choice. */
const changeButton = image('dzlb_return_png', { x: 70, y: -10, ...touch });

/**
 * The change buttons lie outside the groups `$_item1` to `$_item3`, at the same `slotX`. Hiding
 * such a group therefore does not hide its button, and `DzlbItem` sets the visibility of both.
 * `$_btn` and `$_btnBuy` share one position, which works because a row shows exactly one of them
 * at a time. The background is 172 high in a row of 176, so 4 remain as the gap to the next row.
 */
export const dzlb2Skin = skin(
  { width: 700, height: 176 },
  {
    _backs: group({}, { _back: image(Pic.ROW, { width: 700, height: 172 }) }),
    _icons: group(
      {},
      {
        $_gain: itemIcon({ x: 22, y: 62, ...ICON, minCount: 0 }),
        $_item1: group({ x: slotX(0), y: 54, ...SLOT }, { $_slot1: slot, _plus1: plus, $_pick1: pick }),
        $_item2: group({ x: slotX(1), y: 54, ...SLOT }, { $_slot2: slot, _plus2: plus, $_pick2: pick }),
        $_item3: group({ x: slotX(2), y: 54, ...SLOT }, { $_slot3: slot, _plus3: plus, $_pick3: pick }),
      },
    ),
    _marks: group(
      {},
      {
        _and: label({
          x: 110,
          y: 90,
          width: 42,
          textAlign: 'center',
          text: '+',
          size: 34,
          textColor: GameColor.$_DARK,
        }),
        $_again1: group({ x: slotX(0), y: 54 }, { $_itemreturn1: changeButton }),
        $_again2: group({ x: slotX(1), y: 54 }, { $_itemreturn2: changeButton }),
        $_again3: group({ x: slotX(2), y: 54 }, { $_itemreturn3: changeButton }),
      },
    ),
    _texts: group(
      {},
      {
        $_des: label({ x: 24, y: 18, size: 24, bold: true, textColor: GameColor.$_DARK }),
        $_count: label({ x: 490, y: 54, width: 190, textAlign: 'center', size: 21, textColor: GameColor.$_DARK }),
      },
    ),
    _buttons: group(
      {},
      {
        $_btn: wordButton('选择奖励', { x: 512, y: 92, back: Pic.BUTTON_BLUE }),
        $_btnBuy: buyButton({ x: 512, y: 92 }),
        $_redpoint: redMark(642, 84),
      },
    ),
  },
);

/**
 * The pointer relies on these sizes: its x of 49 is half the width, and its y of 116 lies 13 below
 * the bottom edge. Change them together.
 */
const tab = { width: 98, height: 103, ...touch };
/** Points at the selected tab from below. */
const pointer = image(Pic.ARROW, {
  x: 49,
  y: 116,
  anchorX: 20,
  anchorY: 19,
  width: 40,
  height: 38,
  rotation: -90,
  visible: false,
});

/**
 * The icons in the tabs have no tip, since a tap on them is meant to switch the list. The scroller
 * is 360 wide to hold three columns of `srdzItemSkin`, and its height of 216 shows two rows of
 * 105.
 */
export const srdzSkin = skin(
  { width: 600, height: 614 },
  {
    _back: image(Pic.DIALOG, fill),
    _title: label({ ...title, text: '选择奖励' }),
    $_des: label({
      word: 'dzlbIV3',
      x: 40,
      y: 82,
      width: 520,
      size: 22,
      textAlign: 'center',
      textColor: GameColor.$_DEF,
    }),
    _tabs: group(
      { layout: 'horizontal', gap: 48, horizontalCenter: 0, y: 128 },
      {
        $_item0: group(tab, {
          _slot0: image(Pic.SLOT, fill),
          _plus0: plus,
          $_icon0: itemIcon({ hasTip: false, minCount: 0 }),
          $_direction0: pointer,
        }),
        $_item1: group(tab, {
          _slot1: image(Pic.SLOT, fill),
          _plus1: plus,
          $_icon1: itemIcon({ hasTip: false, minCount: 0 }),
          $_direction1: pointer,
        }),
        $_item2: group(tab, {
          _slot2: image(Pic.SLOT, fill),
          _plus2: plus,
          $_icon2: itemIcon({ hasTip: false, minCount: 0 }),
          $_direction2: pointer,
        }),
      },
    ),
    _inset: image(Pic.INSET, { x: 30, y: 256, width: 540, height: 244 }),
    $_scroller: scrollerTT({ x: 120, y: 270, width: 360, height: 216 }),
    $_cancel: wordButton('label_btn_quxiao_png', { x: 110, y: 526, back: Pic.BUTTON_BLUE }),
    $_finish: wordButton('label_btn_queding_png', { x: 344, y: 526 }),
    $_close: closeButton,
  },
);

/**
 * The cell is centred: (120 - 92) / 2 = 14 and (105 - 97) / 2 = 4. The selection frame reaches 7
 * beyond the cell on each side, so it sticks out of the item by 3 at the top and bottom. Both
 * marks start hidden until `f_drawData` shows them for the selected reward.
 */
export const srdzItemSkin = skin(
  { width: 120, height: 105 },
  {
    _icons: group(
      {},
      {
        $_cell: group(
          { x: 14, y: 4, width: 92, height: 97, ...touch },
          { $_icon: itemIcon({ width: 92, height: 97, hasTip: false, minCount: 0 }) },
        ),
      },
    ),
    _marks: group(
      {},
      {
        $_seletedbg: image(Pic.CHOSEN, { x: 7, y: -3, width: 106, height: 111, visible: false }),
        $_seletedImg: image(Pic.TICK, { x: 42, y: 34, visible: false }),
      },
    ),
  },
);
