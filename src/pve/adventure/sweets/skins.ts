import { remote } from '../../../core/ui/componentParts';
import { group, image, label, skin } from '../../../engine';
import { scrollerTT } from '../../../framework/ui/scroll/scrollerTT';
import { GameColor } from '../../../framework/ui/widgets/looks/GameColor';
import { Pic } from '../../../framework/ui/widgets/looks/Pic';
import { fill, onLight, outlined, title, touch } from '../../../framework/ui/widgets/looks/styles';
import { wordButton } from '../../../framework/ui/widgets/parts/wordButton';
import { itemIcon } from '../../../items/icons/itemIcon';
import { place } from '../../../social/rankings/place';

const yellow = { ...outlined, textColor: GameColor.$_YELLOW };
const white = { ...outlined, textColor: 0xffffff };
const dark = { size: 22, textColor: GameColor.$_DARK };
const light = { size: 22, textColor: GameColor.$_DEF };
const named = { ...onLight, textColor: GameColor.$_DARK };
const frame = image(Pic.DIALOG, { ...fill, ...touch });
const heart = (x: number, y: number, size: number) => image('mxwf_heart_png', { x, y, width: size, height: size });

/** List of the heroes to whom the player can give sweets. */
export const mxwf011Skin = skin(
  { width: 620, height: 832 },
  {
    _frame: frame,
    _title: label({ ...title, text: '英雄糖果' }),
    _text: label({ ...light, x: 50, y: 88, width: 360, size: 20, text: '冒险中得到的糖果，送给喜欢的英雄吧' }),
    $_btn: image(Pic.BUTTON_BLUE, { x: 420, y: 76, width: 150, height: 46, ...touch }),
    $_btnLb: label({ ...white, x: 432, y: 87, width: 96, size: 20, textAlign: 'center', text: '好感排序' }),
    $_arrow: image(Pic.ARROW, { x: 546, y: 98, anchorX: 11, anchorY: 10, width: 22, height: 20, rotation: 90 }),
    _shade: image(Pic.INSET, { x: 38, y: 128, width: 544, height: 664 }),
    $_scroller: scrollerTT({ x: 50, y: 138, width: 520, height: 644 }),
  },
);
export const mxwf012Skin = skin(
  { width: 520, height: 123 },
  {
    _all: group(
      { width: 520, height: 123 },
      {
        $_bg: image(Pic.ROW, { width: 520, height: 117, ...touch }),
        _frame: image(Pic.SLOT, { x: 14, y: 9 }),
        $_head: remote({ x: 18, y: 14, width: 90, height: 90 }),
        $_f1: image('mxwf_flourish_png', { y: 26, width: 40, height: 16, anchorX: 40 }),
        $_name: label({ ...named, y: 20, size: 24 }),
        $_f2: image('mxwf_flourish_png', { y: 26, width: 40, height: 16, anchorX: 40, scaleX: -1 }),
        _heart: heart(140, 56, 44),
        _track: image(Pic.TRACK, { x: 192, y: 66, width: 258, height: 20 }),
        $_progress: image('mxwf_sweetbar_png', { x: 194, y: 68, width: 254, height: 16 }),
        $_value: label({ ...white, x: 192, y: 65, width: 258, size: 18, textAlign: 'center' }),
        _go: image(Pic.ARROW, { x: 468, y: 44, width: 32, height: 30 }),
      },
    ),
  },
);

/** A hero, with the sweets that the player can give to him. */
export const mxwf04Skin = skin(
  { width: 720, height: 1280 },
  {
    $_backLayer: group({ width: 720, height: 1280, ...touch }, { $_back: remote({ width: 720, height: 1280 }) }),
    $_hero: remote({ x: 154, y: 112, width: 413, height: 595 }),
    _rim: image('comS9_kuang_png', { x: 114, y: 106, width: 492, height: 607 }),
    _caption: image(Pic.CAPTION, { x: 150, y: 44, width: 420, height: 54 }),
    $_name: label({ ...yellow, x: 110, y: 56, width: 500, size: 28, textAlign: 'center' }),
    _plate: image(Pic.DIALOG, { x: 30, y: 716, width: 660, height: 462 }),
    _heart: heart(140, 736, 56),
    _track: image(Pic.TRACK, { x: 204, y: 752, width: 258, height: 20 }),
    $_value: image('mxwf_sweetbar_png', { x: 206, y: 754, width: 254, height: 16 }),
    $_valueLb: label({ ...light, x: 476, y: 750, bold: true }),
    _hint: label({ text: '点击糖果送给英雄', ...light, x: 56, y: 806, width: 608, size: 20, textAlign: 'center' }),
    _shade: image(Pic.INSET, { x: 46, y: 842, width: 628, height: 318 }),
    $_scroller: scrollerTT({ x: 56, y: 857, width: 603, height: 299 }),
    $_backBtn: image(Pic.BACK, { x: 0, bottom: 14, ...touch }),
  },
);
export const mxwfGiftSkin = skin(
  { width: 123, height: 121 },
  {
    _all: group(
      { width: 123, height: 121 },
      {
        $_sweet: group(
          { x: 5, width: 98, height: 103, ...touch },
          { $_icon: itemIcon({ hasTip: false, minCount: 0 }) },
        ),
      },
    ),
  },
);

/** Ranking of the players by the value of the sweets that they have given to a hero. */
export const mxwfSweetSkin = skin(
  { width: 540, height: 820 },
  {
    _frame: frame,
    $_name: label(title),
    _shade: image(Pic.INSET, { x: 32, y: 86, width: 476, height: 694 }),
    $_scroller: scrollerTT({ x: 42, y: 98, width: 455, height: 670 }),
  },
);
export const mxwfSweetItemSkin = skin(
  { width: 455, height: 130 },
  {
    _all: group(
      { width: 455, height: 130 },
      {
        _plate: image(Pic.ROW, { width: 455, height: 124 }),
        $_place: place(
          { x: 10, y: 24 },
          {
            $_rank: image('', { width: 72, height: 76 }),
            $_rankLb: label({ ...dark, y: 22, width: 72, size: 30, textAlign: 'center' }),
          },
        ),
        $_icon: itemIcon({ x: 92, y: 12, minCount: 0 }),
        $_name: label({ ...dark, x: 204, y: 26, width: 240, size: 24, bold: true }),
        _heart: heart(200, 66, 36),
        $_value: label({ ...dark, x: 242, y: 72, size: 24 }),
      },
    ),
  },
);

export const mxwfWeekSweetSkin = skin(
  { width: 640, height: 900 },
  {
    _frame: frame,
    _title: label({ ...title, text: '糖果榜' }),
    $_txt1: label({ ...light, x: 50, y: 88, size: 22, text: '送过糖果的英雄：' }),
    $_txt2: label({ ...light, x: 236, y: 88, size: 22, bold: true }),
    _shade: image(Pic.INSET, { x: 34, y: 124, width: 572, height: 736 }),
    $_scroller: scrollerTT({ x: 45, y: 136, width: 549, height: 712 }),
  },
);
export const mxwfWeekSweetItemSkin = skin(
  { width: 183, height: 234 },
  {
    _all: group(
      { width: 183, height: 234 },
      {
        $_click: image(Pic.ROW, { x: 4, width: 175, height: 228, ...touch }),
        $_head: remote({ x: 50, y: 10, width: 84, height: 84 }),
        $_name: label({ ...named, x: 8, y: 98, width: 167, size: 22, textAlign: 'center' }),
        _crown: image('mxwf_leader_png', { x: 12, y: 128, width: 28, height: 28 }),
        $_top: label({ ...dark, x: 42, y: 132, width: 132, size: 19 }),
        _heart: heart(12, 160, 28),
        $_value: label({ ...dark, x: 42, y: 164, size: 19, bold: true }),
        $_gift: image('mxwf_gift_png', { x: 120, y: 164, width: 56, height: 56, ...touch }),
      },
    ),
  },
);

export const mxwfSweetSelectSkin = skin(
  { width: 525, height: 150 },
  {
    _all: group(
      { width: 525, height: 150 },
      {
        _plate: image(Pic.ROW, { width: 525, height: 142 }),
        $_icon: itemIcon({ x: 18, y: 19, hasTip: false }),
        $_text: label({ ...dark, ...onLight, x: 132, y: 38, width: 220, size: 22, lineSpacing: 10 }),
        $_ok: wordButton('label_btn_ok_png', { x: 362, y: 46 }),
      },
    ),
  },
);
