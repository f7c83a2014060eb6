import { SjjlConst } from '../../activity/bonuswindows/SjjlConst';
import { sjjlTab } from '../../activity/bonuswindows/sjjlTab';
import { QuanMingConst } from '../../activity/goalrace/QuanMingConst';
import { raceButton } from '../../activity/goalrace/raceButton';
import { digits, effect, figure, remote } from '../../core/ui/componentParts';
import { group, image, label, rect, scroller, skin } from '../../engine';
import { NumImageConfig } from '../../framework/anim/NumImageConfig';
import { scrollerTT } from '../../framework/ui/scroll/scrollerTT';
import { GameColor } from '../../framework/ui/widgets/looks/GameColor';
import { Pic } from '../../framework/ui/widgets/looks/Pic';
import { centre, closeButton, fill, onLight, outlined, title, touch } from '../../framework/ui/widgets/looks/styles';
import { wordButton } from '../../framework/ui/widgets/parts/wordButton';
import { heroStars } from '../../hero/cards/heroStars';
import { gainRow, itemIcon } from '../../items/icons/itemIcon';
import { monsterIcon } from '../crawl/monsterIcon';
import { CELL, COLUMNS, ROWS } from './MaoXianConst';

const yellow = { ...outlined, textColor: GameColor.$_YELLOW };
const white = { ...outlined, textColor: 0xffffff };
const dark = { size: 22, textColor: GameColor.$_DARK };
/** For text on the dark frames of dialogs. */
const light = { size: 22, textColor: 0xe8eefc };
const { $_TYPE_FIGHT2 } = NumImageConfig;

// List of the missions of the player's adventure level

export const mxwf015Skin = skin(
  { width: 720, height: 1280 },
  {
    $_backLayer: group({ width: 720, height: 1280, ...touch }, { $_back: remote() }),
    _caption: image(Pic.CAPTION, { x: 150, y: 74, width: 420, height: 52 }),
    $_title: label({ ...yellow, x: 110, y: 86, width: 500, size: 26, textAlign: 'center' }),
    _track: image(Pic.TRACK, { x: 164, y: 136, width: 391, height: 18 }),
    $_expBar: image(Pic.BAR, { x: 164, y: 138, width: 391, height: 14 }),
    $_exp: label({ ...white, x: 164, y: 135, width: 391, size: 18, textAlign: 'center' }),
    $_tips: image(Pic.HELP, { x: 648, y: 84, width: 54, height: 54, ...touch }),
    $_scroller: scroller({ x: 0, top: 176, width: 720, bottom: 106 }, { $_list: group({ width: 720 }) }),
    $_sweet: wordButton('英雄糖果', { x: 136, bottom: 26 }),
    $_shop: wordButton('装备商店', { x: 312, bottom: 26, back: Pic.BUTTON_BLUE }),
    $_rank: raceButton(QuanMingConst.$_QUANMING_CROSS_MAOXIAN, 12_502, 'maoxian_chongbang_eff', {
      x: 620,
      bottom: 24,
      width: 78,
      height: 78,
      picture: 'mxwf_rank_png',
    }),
    $_bonus: sjjlTab(SjjlConst.$_ID_MAOXIAN, { x: 495, bottom: 20 }),
    $_backBtn: image(Pic.BACK, { left: 12, bottom: 14, ...touch }),
  },
);
/** A mission in the list. A tap on the row shows its details below. */
export const mxwf016Skin = skin(
  { width: 620, height: 146 },
  {
    $_bg: image(Pic.ROW, { width: 620, height: 146, ...touch }),
    _step: image('mxwf_step_png', { x: -58, y: 44, width: 58, height: 58 }),
    $_icon: itemIcon({ x: 18, y: 20, hasTip: false }),
    $_name: label({ ...dark, x: 134, y: 36, width: 300, size: 26, bold: true }),
    $_tag: label({ word: 'maoXianIV92', ...dark, x: 134, y: 84 }),
    _money: image('comN1_money_qingbao_png', { x: 196, y: 78, width: 34, height: 34 }),
    $_cost: label({ ...dark, x: 236, y: 84, bold: true }),
    $_button: wordButton('label_btn_jinru_png', { x: 458, y: 40, width: 146, height: 50 }),
    _more: label({ ...dark, x: 492, y: 104, size: 20, text: '详情' }),
    $_arrow: image('mxwf_arrow_png', { x: 554, y: 115, anchorX: 14, anchorY: 14 }),
  },
);
const GAIN = 98;
export const mxwf017Skin = skin(
  { width: 580, height: 290 },
  {
    $_tag1: label({ word: 'maoXianIV76', ...dark, x: 14, y: 52, width: 130 }),
    $_task: gainRow({ x: 156, y: 19, width: 430, gap: 109 - GAIN }),
    $_taskText: label({ ...dark, x: 14, y: -6, width: 550, size: 20, textColor: 0x7a4a1c }),
    $_tag2: label({ word: 'maoXianIV77', ...dark, x: 14, y: 180, width: 130 }),
    $_gains: group({ x: 156, y: 143 }),
  },
);

// Compact version of the mission list, in which the player can choose the difficulty

export const maoXianEnterSkin = skin(
  { width: 720, height: 1280 },
  {
    $_backLayer: group({ width: 720, height: 1280, ...touch }, { $_back: remote() }),
    _panel: group(
      { x: 9, top: 60, width: 702, bottom: 20 },
      {
        _frame: image(Pic.DIALOG, { ...fill, ...touch }),
        $_title: label(title),
        $_difficulty: group(
          { x: 24, y: 78, width: 156, height: 44, ...touch },
          {
            _plate: image(Pic.ROW, { ...fill }),
            $_chosen: label({ ...dark, x: 16, verticalCenter: 0 }),
            _arrow: image('mxwf_arrow_png', { right: 10, verticalCenter: 0 }),
          },
        ),
        $_level: label({ ...yellow, x: 196, y: 74, width: 370, size: 22, textAlign: 'center' }),
        _track: image(Pic.TRACK, { x: 196, y: 104, width: 370, height: 14 }),
        $_expBar: image(Pic.BAR, { x: 196, y: 106, width: 370, height: 10 }),
        $_exp: label({ ...white, x: 196, y: 101, width: 370, size: 18, textAlign: 'center' }),
        $_tips: image(Pic.HELP, { x: 610, y: 72, width: 54, height: 54, ...touch }),
        $_scroller: scrollerTT({ x: 51, top: 140, width: 600, bottom: 110 }),
        $_shop: wordButton('装备商店', { horizontalCenter: 0, bottom: 34 }),
        // The close button is lower than in other dialogs, so that the money bar does not cover it.
        $_close: image(Pic.CLOSE, { right: 6, top: 10, ...touch }),
      },
    ),
  },
);
export const maoXianEnterItemSkin = skin(
  { width: 600, height: 149 },
  {
    _all: group(
      { width: 600, height: 149 },
      {
        _plate: image(Pic.ROW, { width: 600, height: 143 }),
        $_icon: itemIcon({ x: 18, y: 20, minCount: 0 }),
        $_name: label({ ...dark, x: 134, y: 32, width: 300, size: 26, bold: true }),
        _money: image('comN1_money_qingbao_png', { x: 134, y: 78, width: 34, height: 34 }),
        $_cost: label({ ...dark, x: 174, y: 84, bold: true }),
        $_done: image('mxwf_yitongguan_png', { x: 290, y: 66, visible: false }),
        $_sweep: wordButton('label_btn_sd_png', { x: 438, y: 13, width: 146, height: 50, back: Pic.BUTTON_BLUE }),
        $_enter: wordButton('label_btn_jinru_png', { x: 438, y: 40, width: 146, height: 50 }),
      },
    ),
  },
);
export const maoXianDiffSkin = skin(
  { width: 720, height: 1280 },
  { $_lines: group({ x: 9, y: 180, width: 320 }, { _plate: image(Pic.ROW, { ...fill, ...touch }) }) },
);

// Board

const board = { x: 48, y: 128, width: COLUMNS * CELL.width, height: 30 + ROWS * CELL.height };
const digit = { y: 25, width: 34, height: 44 };
export const mxwf014Skin = skin(
  { width: 720, height: 1280 },
  {
    $_backLayer: group({ width: 720, height: 1280, ...touch }, { $_back: remote({ x: -20 }) }),
    _caption: image(Pic.CAPTION, { x: 150, y: 20, width: 420, height: 54 }),
    $_name: label({ ...yellow, x: 110, y: 32, width: 500, size: 28, textAlign: 'center' }),
    _ground: image('mxwf_ground_png', { ...board, x: board.x - 12, y: board.y + 18, width: 648, height: 719 }),
    $_board: group(board),
    $_taskBack: image(Pic.ROW, { x: 140, y: 84, width: 484, height: 44 }),
    $_task: label({ ...dark, ...onLight, x: 140, y: 95, width: 484, textAlign: 'center' }),
    $_taskClick: image('mxwf_task_png', { x: 30, y: 82, width: 96, height: 48, ...touch }),
    $_tag: label({ word: 'maoXianIV75', ...yellow, x: 38, y: 95, size: 22 }),
    $_arrow: image('mxwf_arrow_png', { x: 106, y: 106, anchorX: 14, anchorY: 14 }),
    $_num1: image('', { ...digit, x: 44 }),
    $_num2: image('', { ...digit, x: 78 }),
    $_tips: image(Pic.HELP, { x: 640, y: 20, width: 54, height: 54, ...touch }),
    $_quit: wordButton('结束冒险', { x: 470, y: 900, width: 146, height: 54, back: Pic.BUTTON_BLUE }),
    $_bar: group({ width: 720, height: 1280 }),
    $_mask: rect({ width: 720, height: 1280, color: 0, alpha: 0.5, visible: false, ...touch }),
    $_lifted: group(board),
    $_magicBar: group({ width: 720, height: 1280 }),
    $_close: image(Pic.BACK, { x: 16, y: 890, ...touch }),
  },
);
export const mxwfCellSkin = skin(
  { ...CELL },
  {
    $_backImg: image('', { ...centre }),
    $_img: image('', { ...centre }),
    $_anim: effect('', { x: CELL.width / 2, y: CELL.height / 2 + 20 }),
    $_empty: image('', { ...CELL, ...touch }),
  },
);
/** The feet of the figure are 70 pixels below the origin. */
export const mxwfWalkerSkin = skin({ width: 0, height: 0 }, { $_figure: figure({ y: 70 }) });
export const maoXianSpecSkin = skin(
  { width: 720, height: 190 },
  {
    _back: image(Pic.BOTTOM_BAR, { ...fill }),
    $_icon: itemIcon({ x: 150, y: 40, hasTip: false }),
    $_name: label({ word: 'maoXianIV73', ...yellow, x: 270, y: 50, width: 400, size: 26 }),
    _text: label({ ...white, x: 270, y: 92, width: 400, size: 20, text: '点选一处怪物，把它们赶走' }),
    $_cntBack: image(Pic.SHADE, { x: 176, y: 118, height: 26 }),
    $_cnt: label({ ...white, x: 184, y: 120, size: 20 }),
  },
);

// Fights and obstacles

/** A hero or a monster with its HP. */
export const mxwf06Skin = skin(
  { width: 110, height: 128 },
  {
    $_icon: itemIcon({ x: 6, y: 0, hasTip: false }),
    $_foe: monsterIcon({ x: 6, y: 0, visible: false }),
    $_plus: image(Pic.ADD, { x: 32, y: 28, width: 46, height: 46 }),
    $_select: group(
      { x: 6, y: 0, visible: false },
      {
        _shade: image(Pic.ICON_COVER),
        _tick: image(Pic.TICK, { x: 24, y: 24 }),
      },
    ),
    $_hpBack: image(Pic.TRACK, { x: 0, y: 107, width: 110, height: 18 }),
    $_hp: image(Pic.BAR, { x: 0, y: 109, width: 110, height: 14 }),
    $_hpText: label({ ...white, x: 0, y: 105, width: 110, size: 18, textAlign: 'center' }),
    $_area: image('', { width: 110, height: 128, ...touch }),
  },
);

const frame = image(Pic.DIALOG, { ...fill, ...touch });
const tag = { ...title };

/** The player chooses heroes for a fight. */
export const mxwf09Skin = skin(
  { width: 660, height: 650 },
  {
    _frame: frame,
    $_tag1: label({ ...tag, word: 'maoXianIV88' }),
    _ownBack: image(Pic.INSET, { x: 26, y: 90, width: 294, height: 262 }),
    _foeBack: image(Pic.INSET, { x: 340, y: 90, width: 294, height: 262 }),
    $_tag2: label({ word: 'maoXianIV89', ...yellow, x: 26, y: 106, width: 294, size: 22, textAlign: 'center' }),
    $_tag3: label({ word: 'maoXianIV90', ...yellow, x: 340, y: 106, width: 294, size: 22, textAlign: 'center' }),
    _ownPower: image(Pic.POWER, { x: 90, y: 140, width: 30, height: 30 }),
    $_ownFight: digits($_TYPE_FIGHT2, { x: 126, y: 143 }),
    _foePower: image(Pic.POWER, { x: 404, y: 140, width: 30, height: 30 }),
    $_foeFight: digits($_TYPE_FIGHT2, { x: 440, y: 143 }),
    _vs: image('mxwf_vs_png', { x: 290, y: 106, width: 80, height: 80 }),
    $_ok: wordButton('label_btn_tiaozhan_png', { x: 364, bottom: 34 }),
    $_back: wordButton('label_btn_back_png', { x: 150, bottom: 34, back: Pic.BUTTON_BLUE }),
  },
);

/** A gate on the board. It opens for a hero with enough stars. */
export const mxwf013Skin = skin(
  { width: 600, height: 560 },
  {
    _frame: frame,
    _caption: label({ ...title, text: '石门' }),
    $_img: image('', { x: 60, y: 100, width: 150, height: 150 }),
    $_des: label({ ...light, x: 226, y: 110, width: 330, lineSpacing: 8 }),
    $_text: label({ ...light, x: 226, y: 204, width: 330, bold: true }),
    $_stars: heroStars({ x: 226, y: 236, gap: 24, align: 'left' }),
    $_hint: label({ ...light, word: 'maoXianIV39', x: 30, y: 424, width: 540, size: 20, textAlign: 'center' }),
    $_ok: wordButton('label_btn_ok_png', { x: 330, bottom: 40 }),
    $_help: wordButton('', { x: 120, bottom: 40, back: Pic.BUTTON_BLUE }),
    $_money: image('', { x: 142, bottom: 54, width: 36, height: 36 }),
    $_price: label({ ...white, x: 184, bottom: 60, size: 24 }),
  },
);

/** A chest or a barrier on the board. The player removes it with an item, diamonds or a hero. */
export const mxwf018Skin = skin(
  { width: 640, height: 640 },
  {
    _frame: frame,
    $_tag: label({ ...tag, word: 'maoXianIV78' }),
    $_img: image('', { x: 50, y: 96, width: 156, height: 156 }),
    $_text: label({ ...light, x: 224, y: 104, width: 370, size: 21, lineSpacing: 8 }),
    _left: image(Pic.INSET, { x: 34, y: 270, width: 276, height: 320 }),
    _right: image(Pic.INSET, { x: 330, y: 270, width: 276, height: 320 }),
    $_itemName: label({ ...outlined, x: 34, y: 290, width: 276, size: 22, textAlign: 'center' }),
    $_item: itemIcon({ x: 123, y: 328 }),
    $_count: label({ ...white, x: 123, y: 402, width: 90, size: 20, textAlign: 'right' }),
    _hero: label({ ...yellow, x: 330, y: 290, width: 276, size: 22, textAlign: 'center', text: '派出英雄' }),
    $_hint: label({ ...light, word: 'maoXianIV39', x: 330, y: 438, width: 276, size: 20, textAlign: 'center' }),
    $_stars: heroStars({ x: 468, y: 464, gap: 24 }),
    $_use: wordButton('label_btn_use_png', { x: 99, y: 506 }),
    $_money: image('', { x: 122, y: 515, width: 36, height: 36 }),
    $_price: label({ ...white, x: 164, y: 520, size: 24 }),
    $_fight: wordButton('label_btn_paiqian_png', { x: 395, y: 506, back: Pic.BUTTON_BLUE }),
  },
);

/** The player gives potions to heroes. */
export const mxwf02Skin = skin(
  { width: 660, height: 440 },
  {
    _frame: frame,
    $_tag: label({ ...tag, word: 'maoXianIV84' }),
    $_text: label({ ...light, x: 30, y: 96, width: 600, textAlign: 'center' }),
    $_money: image('', { x: 98, y: 306, width: 34, height: 34 }),
    $_price: label({ ...white, x: 138, y: 310, size: 24 }),
    $_buy: wordButton('label_btn_buy_png', { x: 62, bottom: 40 }),
    $_ok: wordButton('label_btn_use_png', { x: 257, bottom: 40 }),
    $_cancel: wordButton('label_btn_cancel_png', { x: 452, bottom: 40, back: Pic.BUTTON_BLUE }),
  },
);

/** A spring that restores the HP of the whole team. */
export const mxwf07Skin = skin(
  { width: 560, height: 480 },
  {
    _frame: frame,
    _caption: label({ ...title, text: '魔法泉水' }),
    _img: image('mxwf_icon_fountain1_png', { x: 205, y: 92, width: 150, height: 150 }),
    $_text: label({ word: 'maoXianIV86', ...light, x: 50, y: 262, width: 460, textAlign: 'center', lineSpacing: 8 }),
    $_ok: wordButton('', { horizontalCenter: 0, bottom: 44, width: 170, height: 60 }),
    _money: image('comN1_money_gold_png', { x: 226, bottom: 58, width: 36, height: 36 }),
    $_price: label({ ...white, x: 272, bottom: 64, size: 24 }),
  },
);

/** Shows the team before the mission begins. */
export const mxwf08Skin = skin(
  { width: 640, height: 420 },
  {
    _frame: frame,
    _caption: label({ ...title, text: '出发冒险' }),
    $_text: label({ word: 'maoXianIV87', ...light, x: 40, y: 96, width: 560, textAlign: 'center', lineSpacing: 8 }),
    $_heroes: gainRow({ x: 40, y: 176, width: 560, align: 'center' }),
    $_ok: wordButton('label_btn_ok_png', { x: 348, bottom: 40 }),
    $_cancel: wordButton('label_btn_cancel_png', { x: 142, bottom: 40, back: Pic.BUTTON_BLUE }),
  },
);

/** The player confirms that he uses items or heroes to resolve the event of a cell. */
export const mxwftipSkin = skin(
  { width: 588, height: 440 },
  {
    _frame: frame,
    $_tag: label({ ...tag, word: 'maoXianIV91' }),
    _plate: image(Pic.ROW, { x: 44, y: 148, width: 500, height: 188 }),
    $_items: group({ y: 162 }),
    $_count: label({ ...dark, x: 44, y: 268, width: 500, textAlign: 'center' }),
    $_link: label({ ...dark, x: 44, y: 300, width: 500, size: 20, textAlign: 'center', ...touch }),
    $_ok: wordButton('label_btn_ok_png', { x: 322, bottom: 36 }),
    $_cancel: wordButton('label_btn_cancel_png', { x: 116, bottom: 36, back: Pic.BUTTON_BLUE }),
    $_close: closeButton,
  },
);
