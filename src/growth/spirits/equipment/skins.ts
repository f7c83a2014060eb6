import { digits, remote } from '../../../core/ui/componentParts';
import { group, image, label, rect, skin } from '../../../engine';
import { NumImageConfig } from '../../../framework/anim/NumImageConfig';
import { scrollerTT } from '../../../framework/ui/scroll/scrollerTT';
import { GameColor } from '../../../framework/ui/widgets/looks/GameColor';
import { Pic } from '../../../framework/ui/widgets/looks/Pic';
import { closeButton, fill, outlined, redMark, title, touch } from '../../../framework/ui/widgets/looks/styles';
import { emptyNotice } from '../../../framework/ui/widgets/parts/emptyNotice';
import { wordButton } from '../../../framework/ui/widgets/parts/wordButton';
import { itemIcon } from '../../../items/icons/itemIcon';

const bright = { ...outlined, size: 20, textColor: 0xfff4d8, bold: false };
/** Bold, because thin letters in quality colours are hard to read on blue. */
const coloured = { ...bright, bold: true };
const yellow = { size: 22, bold: true, textColor: GameColor.$_YELLOW };
const icon = { width: 83, height: 88 };

// Tab of the spirit screen: the spirit's pieces around it, and a list of suits (sets of pieces) with their effects

const slotPosition = (n: number) => ({ x: n % 2 ? 500 : 142, y: n < 2 ? 278 : 408 });
const slotBack = (n: number) => image(Pic.SLOT, { ...slotPosition(n), ...icon, ...touch });
const slotIcon = (n: number) => itemIcon({ ...slotPosition(n), ...icon, touchEnabled: false, touchChildren: false });
const slotText = (n: number) =>
  label({ ...bright, x: slotPosition(n).x - 42, y: slotPosition(n).y + 94, width: 168, size: 18, textAlign: 'center' });
const slotRed = (n: number) => redMark(slotPosition(n).x + 66, slotPosition(n).y - 8);
const column = (n: number) => 44 + 166 * (n % 4);
const attrIcon = (n: number) => image('', { x: column(n), y: n < 4 ? 0 : 38, width: 28, height: 28 });
const attrText = (n: number) => label({ ...bright, x: column(n) + 34, y: n < 4 ? 4 : 42 });

export const SpiritEquipViewSkin = skin(
  { width: 720, height: 1152 },
  {
    $_slot1: slotBack(0),
    $_slot2: slotBack(1),
    $_slot3: slotBack(2),
    $_slot4: slotBack(3),
    $_icon1: slotIcon(0),
    $_icon2: slotIcon(1),
    $_icon3: slotIcon(2),
    $_icon4: slotIcon(3),
    $_suit1: slotText(0),
    $_suit2: slotText(1),
    $_suit3: slotText(2),
    $_suit4: slotText(3),
    $_red1: slotRed(0),
    $_red2: slotRed(1),
    $_red3: slotRed(2),
    $_red4: slotRed(3),
    $_book: wordButton('图鉴', { x: 574, y: 548, width: 130, height: 50, back: Pic.BUTTON_BLUE }),

    _plate: image(Pic.PAGE, { x: 0, y: 609, width: 720, height: 550, ...touch }),
    $_attrTitle: label({ word: 'spiritEquipIV11', ...yellow, x: 60, y: 640, width: 600, textAlign: 'center' }),
    _attrBack: image(Pic.INSET, { x: 26, y: 674, width: 668, height: 96 }),
    $_attrs: group(
      { y: 710 },
      {
        $_attrIcon1: attrIcon(0),
        $_attrIcon2: attrIcon(1),
        $_attrIcon3: attrIcon(2),
        $_attrIcon4: attrIcon(3),
        $_attrIcon5: attrIcon(4),
        $_attrIcon6: attrIcon(5),
        $_attrIcon7: attrIcon(6),
        $_attrIcon8: attrIcon(7),
        $_attrTxt1: attrText(0),
        $_attrTxt2: attrText(1),
        $_attrTxt3: attrText(2),
        $_attrTxt4: attrText(3),
        $_attrTxt5: attrText(4),
        $_attrTxt6: attrText(5),
        $_attrTxt7: attrText(6),
        $_attrTxt8: attrText(7),
      },
    ),
    $_suitTitle: label({ word: 'spiritEquipIV12', ...yellow, x: 60, y: 786, width: 600, textAlign: 'center' }),
    $_scroller: scrollerTT({ x: 38, y: 820, width: 644, height: 286 }),
    $_hint: label({ word: 'spiritEquipIV10', ...bright, x: 60, y: 1118, width: 600, size: 18, textAlign: 'center' }),
  },
);

/**
 * Style of texts on the dark band behind each row in the list of suits. The outline is thin, because a thick one would
 * fill the gaps inside the characters.
 */
const onBand = { ...bright, bold: true, stroke: 1 };
const piece = (n: number) => label({ ...onBand, x: 14 + 156 * n, y: 38 });
export const SpiritEquipSuitItemSkin = skin(
  { width: 644, height: 70 },
  {
    _backs: group({}, { _back: image(Pic.SHADE, { width: 644, height: 66 }) }),
    _texts: group(
      {},
      {
        $_name: label({ ...onBand, x: 14, y: 8 }),
        $_desc: label({ ...onBand, x: 170, y: 8 }),
        $_piece1: piece(0),
        $_piece2: piece(1),
        $_piece3: piece(2),
        $_piece4: piece(3),
      },
    ),
  },
);

// Tip of a piece

const line = (n: number) => 38 + 36 * n;
const kindIcon = (n: number) => image('', { x: 18, y: line(n), width: 26, height: 26 });
const kindText = (n: number) => label({ ...bright, x: 52, y: line(n) + 3 });
const suitPiece = (n: number) =>
  label({ ...coloured, x: 18 + 240 * (n % 2), y: n < 2 ? 44 : 80, width: 230, size: 22, ...touch });
const inRow = { width: 146, height: 50 };

export const SpiritEquipTipSkin = skin(
  { width: 560 },
  {
    $_back: image(Pic.DIALOG, { width: 560, height: 232, ...touch }),
    $_closeBtn: closeButton,
    $_name: label({ ...title, ...outlined }),
    $_icon: itemIcon({ x: 40, y: 92, touchEnabled: false, touchChildren: false }),
    _powerIcon: image(Pic.POWER, { x: 164, y: 104, width: 32, height: 32 }),
    $_power: digits(NumImageConfig.$_TYPE_FIGHT2, { x: 206, y: 106 }),
    $_spirit: label({ ...bright, x: 166, y: 156, size: 22 }),
    $_attrGroup: group(
      { x: 30, y: 232 },
      {
        $_attrBack: image(Pic.INSET, { width: 500, height: 80 }),
        $_attrTitle: label({ word: 'spiritEquipIV11', ...yellow, x: 18, y: 8, size: 20 }),
        $_attrIcon1: kindIcon(0),
        $_attrIcon2: kindIcon(1),
        $_attrIcon3: kindIcon(2),
        $_attrIcon4: kindIcon(3),
        $_attrIcon5: kindIcon(4),
        $_attrIcon6: kindIcon(5),
        $_attrTxt1: kindText(0),
        $_attrTxt2: kindText(1),
        $_attrTxt3: kindText(2),
        $_attrTxt4: kindText(3),
        $_attrTxt5: kindText(4),
        $_attrTxt6: kindText(5),
      },
    ),
    $_suitGroup: group(
      { x: 30 },
      {
        _suitBack: image(Pic.INSET, { width: 500, height: 118 }),
        $_suitName: label({ ...coloured, x: 18, y: 10, size: 22 }),
        $_suitPiece1: suitPiece(0),
        $_suitPiece2: suitPiece(1),
        $_suitPiece3: suitPiece(2),
        $_suitPiece4: suitPiece(3),
      },
    ),
    $_effectGroup: group(
      { x: 30 },
      {
        $_effectTitle: label({ ...coloured, x: 18, width: 470, size: 18 }),
        $_effect: label({ ...coloured, x: 18, y: 28, width: 470 }),
      },
    ),
    $_buttons: group(
      { x: 30 },
      {
        $_takeOff: wordButton('label_btn_xiexia_png', { ...inRow, x: 6, back: Pic.BUTTON_BLUE }),
        $_change: wordButton('更换', { ...inRow, x: 177, back: Pic.BUTTON_BLUE }),
        $_upgrade: wordButton('强化', { ...inRow, x: 348 }),
        $_red: redMark(304, -8),
      },
    ),
    $_sources: group({ x: 37 }, { $_sourceTitle: label({ ...yellow, x: 4, text: '获得途径' }) }),
  },
);

// Upgrading a piece

export const SpiritEquipUpgradeSkin = skin(
  { width: 620, height: 880 },
  {
    _back: image(Pic.DIALOG, fill),
    $_closeBtn: closeButton,
    _title: label({ ...title, text: '灵装强化' }),
    $_icon: itemIcon({ x: 50, y: 96, touchEnabled: false, touchChildren: false }),
    $_name: label({ ...coloured, x: 40, y: 206, width: 120, size: 18, textAlign: 'center' }),
    _powerIcon: image(Pic.POWER, { x: 40, y: 260, width: 26, height: 26 }),
    $_power: digits(NumImageConfig.$_TYPE_FIGHT2, { x: 72, y: 262, scaleX: 0.8, scaleY: 0.8 }),
    _attrBack: image(Pic.INSET, { x: 166, y: 88, width: 434, height: 244 }),
    $_attrScroller: scrollerTT({ x: 170, y: 96, width: 427, height: 230 }),
    $_hint: label({ word: 'spiritEquipHint', ...yellow, x: 40, y: 346, width: 540, textAlign: 'center' }),
    _listBack: image(Pic.ROW, { x: 26, y: 380, width: 568, height: 396 }),
    $_scroller: scrollerTT({ x: 38, y: 392, width: 548, height: 372 }),
    $_none: emptyNotice({
      word: 'spiritEquipIV7',
      x: 38,
      y: 392,
      width: 548,
      height: 372,
      textColor: GameColor.$_DARK,
    }),
    $_quick: wordButton('一键选择', { x: 110, y: 798, width: 160, height: 52, back: Pic.BUTTON_BLUE }),
    $_upgrade: wordButton('强化', { x: 350, y: 798, width: 160, height: 52 }),
  },
);
export const SpiritEquipUpgradeAttrSkin = skin(
  { width: 427, height: 57 },
  {
    _texts: group(
      {},
      {
        $_attrIcon: image('', { x: 6, y: 2, width: 26, height: 26 }),
        $_name: label({ ...bright, x: 38, y: 5 }),
        $_value: label({ ...bright, x: 200, y: 5, width: 220, textAlign: 'right' }),
        _track: image(Pic.TRACK, { x: 4, y: 33, width: 419, height: 14 }),
        $_bar: image(Pic.BAR, { x: 4, y: 33, width: 419, height: 14 }),
      },
    ),
    _effects: group({}, { $_light: group({ x: 365, y: 17 }) }),
  },
);
export const SpiritEquipUpgradeSelectSkin = skin(
  { width: 109, height: 92 },
  {
    _icons: group({}, { $_icon: itemIcon({ x: 13, y: 2, ...icon, touchEnabled: false, touchChildren: false }) }),
    _marks: group(
      {},
      {
        $_area: rect({ width: 109, height: 92, alpha: 0.01, ...touch }),
        $_chosen: group(
          { x: 13, y: 2, ...icon },
          {
            _shade: image(Pic.DARKNESS, { ...icon, alpha: 0.5 }),
            _tick: image(Pic.TICK, { x: 14, y: 20, width: 56, height: 50 }),
          },
        ),
      },
    ),
  },
);

// All suits

export const SpiritEquiplBookViewSkin = skin(
  { width: 720, height: 1280 },
  {
    $_backLayer: group(
      { width: 720, height: 1280, ...touch },
      { $_bg: remote({ y: -90, height: 660, scaleX: 2, scaleY: 2 }) },
    ),
    _title: image(Pic.RIBBON, { horizontalCenter: 0, y: 62 }),
    _titleTxt: label({ ...yellow, horizontalCenter: 0, y: 94, size: 28, text: '灵装图鉴' }),
    $_marker: image(Pic.CHOSEN, { x: 18, y: 148, width: 118, height: 58 }),
    $_filters: group(
      { x: 30, y: 152, height: 50 },
      {
        $_filter0: wordButton('全部', { x: 12, width: 70, height: 50 }),
        $_filter1: wordButton('蓝', { x: 124, width: 70, height: 50, back: Pic.BUTTON_BLUE }),
        $_filter2: wordButton('紫', { x: 236, width: 70, height: 50, back: Pic.BUTTON_BLUE }),
        $_filter3: wordButton('橙', { x: 348, width: 70, height: 50, back: Pic.BUTTON_BLUE }),
        $_filter4: wordButton('红', { x: 460, width: 70, height: 50, back: Pic.BUTTON_BLUE }),
        $_filter5: wordButton('金', { x: 572, width: 70, height: 50, back: Pic.BUTTON_BLUE }),
      },
    ),
    $_scroller: scrollerTT({ x: 30, y: 218, width: 660, height: 920 }),
    _bar: image(Pic.BOTTOM_BAR, { x: -80, y: 1152, width: 880, height: 128 }),
    $_closeBtn: image(Pic.BACK, { x: -15, y: 1166, ...touch }),
  },
);
export const SpiritEquipBookItemViewSkin = skin(
  { width: 660 },
  {
    _backs: group({}, { $_back: image(Pic.PAGE, { width: 660, height: 320 }) }),
    _texts: group(
      {},
      {
        $_name: label({ ...bright, x: 30, y: 22, size: 26, bold: true }),
        $_bottom: group(
          { x: 26 },
          {
            $_descBack: image(Pic.SHADE, { height: 40 }),
            $_desc: label({ ...coloured, x: 6, y: 9, size: 22 }),
          },
        ),
      },
    ),
    $_icons: group({}),
  },
);
