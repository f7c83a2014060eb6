/*
 * Two declarative layouts, each given a design size and a tree of named parts with fixed
 * coordinates. The first fills a 720 by 1280 screen: a frame with title and close button, a block
 * about one portrait, and a scroller below it. Its `_active` and `_use` groups have the same
 * rectangle, so they cover each other unless one of them is hidden. The second layout is one cell
 * of 128 by 127. Its picture and marks are nested one level down and carry their own offsets, for
 * example 14 + 100 + 14 = 128 across, and its touch area spans the entire cell.
 */
import { group, image, label, rect, skin } from '../../engine';
import { scrollerTT } from '../../framework/ui/scroll/scrollerTT';
import { GameColor } from '../../framework/ui/widgets/looks/GameColor';
import { Pic } from '../../framework/ui/widgets/looks/Pic';
import { centre, fill } from '../../framework/ui/widgets/looks/styles';

/**
 * Left edge and width shared by the two background plates, which keeps them aligned: 26 + 668
 * leaves 26 free on the right of the 720 wide screen. The upper plate ends at 334 + 182 = 516 and
 * the lower one runs from 526 to 994.
 */
const plate = { x: 26, width: 668 };

/** The view adds two tabs below the frame, at y = 998. */
export const HeadListViewSkin = skin(
  { width: 720, height: 1280 },
  {
    _frame: image(Pic.PAGE, { y: 262, width: 719, height: 747 }),
    _ribbon: image(Pic.RIBBON, { x: 189, y: 221 }),
    _title: image('label_touxiang_title_png', { horizontalCenter: 0, y: 250 }),
    $_closeBtn: image(Pic.CLOSE, { x: 652, y: 236, touchEnabled: true }),

    _selected: image('comS9_shezhi_di_png', { ...plate, y: 334, height: 182 }),
    $_iconBack: group({ x: 56, y: 355, width: 140, height: 140 }),
    _about: group(
      { x: 228, y: 334, width: 290, height: 182, layout: 'vertical', gap: 12, verticalAlign: 'middle' },
      {
        $_nameTxt: label({ width: 290, size: 28, bold: true, textColor: GameColor.$_YELLOW }),
        $_addAttr: label({ width: 290, size: 20, lineSpacing: 5, textColor: GameColor.$_DEF }),
        $_getWay: label({ width: 290, size: 20, lineSpacing: 5, textColor: GameColor.$_DEF }),
      },
    ),
    _active: group(
      { x: 526, y: 400, width: 146, height: 50 },
      {
        $_activeBack: image(Pic.BUTTON),
        $_activeIcon: image('', { x: 14, y: 7, width: 36, height: 36 }),
        $_activeLabel: label({
          x: 56,
          width: 80,
          size: 22,
          bold: true,
          textColor: GameColor.$_DARK,
          verticalCenter: 0,
        }),
      },
    ),
    _use: group(
      { x: 526, y: 400, width: 146, height: 50 },
      {
        $_useBack: image(Pic.BUTTON),
        $_useLabel: image('label_btn_use_png', centre),
        $_useLabel1: image('label_btn_xiexia_png', centre),
      },
    ),

    _all: image('comS9_shezhi_di_png', { ...plate, y: 526, height: 468 }),
    $_scroller: scrollerTT({ x: 40, y: 530, width: 640, height: 460 }),
  },
);

/** A portrait in the list. The list ignores the positions of the top-level groups. */
export const HeadIconItemSkin = skin(
  { width: 128, height: 127 },
  {
    $_layerGroup: group({}, { $_iconBack: group({ x: 14, y: 14, width: 100, height: 100 }) }),
    _marks: group(
      {},
      {
        $_lockGroup: group(
          { x: 14, y: 14, width: 100, height: 100 },
          {
            _shade: rect({ width: 100, height: 100, radius: 50, alpha: 0.35 }),
            _lock: image(Pic.LOCK, { right: 0, bottom: 0, width: 34, height: 39 }),
          },
        ),
        $_usingGroup: group(
          { x: 24, y: 90, width: 80, height: 26 },
          {
            _usingBack: image('comN1_item_time_png', fill),
            _using: label({ text: '使用中', size: 18, textColor: GameColor.$_YELLOW, ...centre }),
          },
        ),
        $_select: image('comS9_select_png', { x: 4, y: 4, width: 120, height: 120, visible: false }),
      },
    ),
    $_clickGroup: group({ width: 128, height: 127, touchEnabled: true }),
  },
);
