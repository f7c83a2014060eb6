import { group, image, label, skin } from '../../engine';
import { scrollerTT } from '../../framework/ui/scroll/scrollerTT';
import { GameColor } from '../../framework/ui/skin/GameColor';

const onButton = { horizontalCenter: 0, verticalCenter: 0 };

/** The tabs hang from the lower edge, at 998. */
export const HeadListViewSkin = skin(
  { width: 720, height: 1280 },
  {
    _frame: image('comS9_bg11_png', { x: 20, y: 180, width: 680, height: 818, touchEnabled: true }),
    _title: label({
      text: '头像',
      size: 30,
      bold: true,
      textColor: GameColor.$_YELLOW,
      horizontalCenter: 0,
      top: 204,
    }),
    $_closeBtn: image('comN1_btn_close_png', { x: 645, y: 166, width: 65, height: 65, touchEnabled: true }),
    $_iconBack: group({ x: 62, y: 280, width: 100, height: 100 }),
    $_nameTxt: label({ x: 200, y: 272, width: 280, size: 26, bold: true, textColor: GameColor.$_DEF }),
    $_addAttr: label({ x: 200, y: 312, width: 280, size: 20, textColor: GameColor.$_DEF, lineSpacing: 5 }),
    $_getWay: label({ x: 200, y: 372, width: 460, size: 20, textColor: GameColor.$_DEF }),
    _active: group(
      { x: 510, y: 300, width: 146, height: 50 },
      {
        $_activeBack: image('comN1_btn2_2_png', { width: 146, height: 50 }),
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
      { x: 510, y: 300, width: 146, height: 50 },
      {
        $_useBack: image('comN1_btn2_2_png', { width: 146, height: 50 }),
        $_useLabel: label({ text: '使用', size: 24, bold: true, textColor: GameColor.$_DARK, ...onButton }),
        $_useLabel1: label({ text: '卸下', size: 24, bold: true, textColor: GameColor.$_DARK, ...onButton }),
      },
    ),
    $_scroller: scrollerTT({ x: 40, y: 420, width: 640, height: 550 }),
  },
);

/** The grid spreads the outermost parts over layers of their own, each at the cell's place. */
export const HeadIconItemSkin = skin(
  { width: 128, height: 127 },
  {
    $_layerGroup: group({}, { $_iconBack: group({ x: 14, y: 14, width: 100, height: 100 }) }),
    _marks: group(
      {},
      {
        $_lockGroup: group(
          { x: 14, y: 14, width: 100, height: 100 },
          { _lock: image('comN1_lock_png', { ...onButton, width: 40, height: 46 }) },
        ),
        $_usingGroup: group(
          { x: 14, y: 84, width: 100, height: 28 },
          {
            _usingBack: image('comS9_fill_black_png', { left: 0, right: 0, top: 0, bottom: 0, alpha: 0.6 }),
            _using: label({ text: '使用中', size: 18, textColor: GameColor.$_YELLOW, ...onButton }),
          },
        ),
        $_select: image('comS9_select_png', { x: 4, y: 4, width: 120, height: 120, visible: false }),
      },
    ),
    $_clickGroup: group({ width: 128, height: 127, touchEnabled: true }),
  },
);
