import { buyButton } from '../../charge/purchase/buyButton';
import { remote } from '../../core/ui/componentParts';
import { timeLabel } from '../../core/ui/timeLabel';
import { group, image, label, skin } from '../../engine';
import { scrollerTT } from '../../framework/ui/scroll/scrollerTT';
import { GameColor } from '../../framework/ui/widgets/looks/GameColor';
import { Pic } from '../../framework/ui/widgets/looks/Pic';
import { buttonTextStyle, centre, fill, onLight, outlined, redMark } from '../../framework/ui/widgets/looks/styles';
import { itemIcon } from '../icons/itemIcon';
import { amountParts } from './amountParts';

const horizontal = { scrollPolicyH: 'on', scrollPolicyV: 'off' } as const;
const onPlate = { textColor: GameColor.$_DARK, textAlign: 'center' } as const;
const arrow = { width: 44, height: 41, y: 123, touchEnabled: true };
const camp = { width: 112, height: 44, touchEnabled: true };

/**
 * From top to bottom: the list of shops, the goods of one shop, the button that replaces the goods by others, and the
 * tabs of the shop, which the view creates.
 */
export const ShopViewSkin = skin(
  { width: 720, height: 1280 },
  {
    $_backLayer: group({ width: 720, height: 1280, touchEnabled: true }, { $_back: remote() }),
    _strip: image(Pic.TOP_BAR, { x: -80, y: 70, width: 880, height: 148 }),
    $_shopTypeIconSscroller: scrollerTT({ x: 53, y: 70, width: 614, height: 147, ...horizontal }),
    $_arrowL: image(Pic.ARROW, { x: 48, scaleX: -1, ...arrow }),
    $_arrowR: image(Pic.ARROW, { x: 672, ...arrow }),
    $_containGroup: group(
      { x: 4, y: 222, width: 712, height: 935 },
      {
        _frame: image(Pic.PAGE, fill),
        $_campLayer: group(
          { x: 116, y: 14, width: 480, height: 44, visible: false },
          {
            $_all: image('comN1_btn9_1_png', { ...camp, x: 0 }),
            $_camp1: image('comN1_btn9_1_png', { ...camp, x: 122 }),
            $_camp2: image('comN1_btn9_1_png', { ...camp, x: 244 }),
            $_camp3: image('comN1_btn9_1_png', { ...camp, x: 366 }),
            $_allTxt: label({ ...buttonTextStyle, size: 22, x: 0, y: 9, width: 112, textAlign: 'center' }),
            $_campTxt1: label({ ...buttonTextStyle, size: 22, x: 122, y: 9, width: 112, textAlign: 'center' }),
            $_campTxt2: label({ ...buttonTextStyle, size: 22, x: 244, y: 9, width: 112, textAlign: 'center' }),
            $_campTxt3: label({ ...buttonTextStyle, size: 22, x: 366, y: 9, width: 112, textAlign: 'center' }),
          },
        ),
        $_shopItemScroller: scrollerTT({ x: 12, y: 12, width: 688, height: 826 }),
        _line: image(Pic.LINE, { x: 40, y: 845, width: 632 }),
        $_textDesc: label({ x: 20, y: 872, width: 672, size: 22, textAlign: 'center', textColor: GameColor.$_DEF }),
        $_textFreeCount: label({ x: 28, y: 858, width: 430, size: 21, textColor: GameColor.$_DEF }),
        $_textRestCount: label({ x: 28, y: 890, width: 430, size: 21, textColor: GameColor.$_DEF }),
        $_refBtn: group(
          { x: 468, y: 856, width: 227, height: 68 },
          {
            $_refBack: image(Pic.LARGE_BUTTON),
            $_refMoney: image('', { x: 22, y: 15, width: 36, height: 36 }),
            $_refPrice: label({ ...buttonTextStyle, size: 24, x: 62, verticalCenter: -2 }),
            $_refLabel: image('label_btn_shuaxin_png', centre),
          },
        ),
        $_redpoint: redMark(676, 850),
      },
    ),
    _bar: image(Pic.BOTTOM_BAR, { x: -80, y: 1152, width: 880, height: 128 }),
    $_tabLayer: group({}),
    $_closeBtn: image('comN1_btn_back_01_png', { x: -15, y: 1157 }),
  },
);

/** A buy button with the price. */
const goodsBuyButton = (x: number, y: number) =>
  buyButton(
    { x, y },
    {
      $_buyBack: image(Pic.BUTTON, { width: 146, height: 50 }),
      $_buyMoney: image('', { x: 16, y: 8, width: 32, height: 32 }),
      $_buyPrice: label({ ...buttonTextStyle, size: 22, x: 48, y: 12, width: 90, textAlign: 'center' }),
      $_fullImage: image('', { x: 14, y: -12 }),
    },
  );

/**
 * One of the goods in a shop that shows them in a grid. The outer groups are moved to layers that all items of the list
 * share: see `ScrollerItem2`.
 */
export const ShopItemSkin = skin(
  { width: 229, height: 271 },
  {
    _backs: group(
      {},
      {
        _plate: image(Pic.ROW, { x: 4, y: 4, width: 221, height: 263 }),
        _name: image('comS9_blue_di_png', { x: 10, y: 10, width: 209, height: 34 }),
      },
    ),
    $_iconLayer: group({}, { $_icon: itemIcon({ x: 65, y: 54 }) }),
    _texts: group(
      {},
      {
        $_itemName: label({ x: 12, y: 17, width: 205, size: 20, textAlign: 'center', textColor: 0xfff4d8 }),
        $_limitText: label({ x: 10, y: 168, width: 209, size: 19, lineSpacing: 10, ...onPlate }),
        $_zheLayer: group(
          { x: 158, y: 50, width: 62, height: 30 },
          {
            _zheBack: image('comS9_red_di_png', fill),
            $_zhe: label({ width: 62, y: 6, size: 19, bold: true, textAlign: 'center', textColor: 0xfff4d8 }),
          },
        ),
        $_jbIcon: image('comN2_diamond_qingyuan_png', { x: 8, y: 50 }),
        $_szIcon: image('comN2_diamond_duiwu_png', { x: 8, y: 50 }),
        $_xuqiuImage: image('comN2_diamond_xuqiu_png', { x: 8, y: 132 }),
      },
    ),
    _buttons: group(
      {},
      {
        $_buyBtn: goodsBuyButton(41, 202),
      },
    ),
  },
);

export const ShopTypeIconSkin = skin(
  { width: 117, height: 117 },
  {
    $_commonLayer: group(
      {},
      {
        _tile: image('comN1_item_01_png', { x: 6, y: 4, width: 105, height: 105 }),
        $_isSelect: image(Pic.CHOSEN, { x: 1, y: -2, width: 115, height: 117 }),
        $_shopIcon: image('', { x: 20, y: 6, width: 77, height: 77 }),
        $_shopName: image('', { x: 4, y: 80, width: 109, height: 30 }),
      },
    ),
    _locks: group(
      {},
      {
        $_lockLayer: group(
          {},
          {
            // The shade covers the icon, but not the name below it.
            _shade: image('comN1_select_hero_png', { x: 6, y: 4, width: 105, height: 74 }),
            _lock: image(Pic.LOCK, { x: 41, y: 10, width: 34, height: 39 }),
            $_txtOpen: label({ x: 4, y: 54, width: 109, size: 18, textAlign: 'center', textColor: 0xfff4d8 }),
          },
        ),
      },
    ),
    _marks: group({}, { $_redIcon: image(Pic.RED, { x: 92, y: 0 }) }),
  },
);

const price = { size: 24, bold: true, textColor: GameColor.$_YELLOW };
const money = { width: 36, height: 36 };

/** The purchase dialog, in which the player chooses how many he wants to buy. */
export const ShopBuyViewSkin = skin(
  { width: 560, height: 560 },
  {
    _frame: image(Pic.PAGE, fill),
    _ribbon: image(Pic.RIBBON, { x: 109, y: -42 }),
    $_title: image('label_shop_goumai_png', { horizontalCenter: 0, y: -14 }),
    $_closeBtn: image(Pic.CLOSE, { x: 510, y: -20 }),
    _plate: image(Pic.ROW, { x: 28, y: 70, width: 504, height: 196 }),
    $_icon: itemIcon({ x: 65, y: 92 }),
    $_txtItemName: label({ ...onLight, x: 186, y: 88, width: 330, size: 26 }),
    $_txtItemCount: label({ x: 186, y: 124, width: 330, size: 20, textColor: GameColor.$_DARK }),
    $_txtItemDesc: label({ x: 186, y: 154, width: 330, size: 20, lineSpacing: 4, textColor: GameColor.$_MOREN_COLOR }),
    $_txtBuyCount: label({ x: 50, y: 230, width: 460, size: 20, textAlign: 'right', textColor: GameColor.$_DARK }),

    $_tagTxt: label({
      word: 'shopIV17',
      x: 28,
      y: 282,
      width: 504,
      size: 22,
      textAlign: 'center',
      textColor: GameColor.$_DEF,
    }),
    ...amountParts,

    $_firstPrice: group(
      {},
      {
        $_txt1: label({ word: 'shopIV18', x: 140, y: 398, size: 22, textColor: GameColor.$_DEF }),
        $_icon1: image('', { x: 200, y: 391, ...money }),
        $_price1: label({ x: 242, y: 398, ...price }),
      },
    ),
    $_icon2: image('', { x: 340, y: 391, ...money }),
    $_price2: label({ x: 382, y: 398, ...price }),

    $_leftBtn: group(
      { x: 84, y: 466, width: 146, height: 50 },
      { _cancel: image(Pic.BUTTON_BLUE), _cancelTxt: image('label_btn_cancel_png', centre) },
    ),
    $_rightBtn: group(
      { x: 330, y: 466, width: 146, height: 50 },
      { _buy: image(Pic.BUTTON), $_buyTxt: image('label_btn_buy_png', centre) },
    ),
  },
);

// Event shops, which are pages of the activity hubs

const page = { width: 720, height: 892 };
const time = { size: 22, textColor: 0xfff4d8, ...outlined };
const help = (x: number, y: number) =>
  group(
    { x, y, width: 50, height: 50 },
    { _help: image(Pic.HELP, fill), _question: label({ ...buttonTextStyle, ...centre, size: 30, text: '?' }) },
  );
const bannerFrame = image(Pic.PAGE, { x: 4, y: 0, width: 712, height: 212 });

export const ZtsdSkin = skin(page, {
  _bannerFrame: bannerFrame,
  $_bgLayer: group({}, { $_banner: remote({ x: 10, y: 5 }) }),
  $_tipbtn: help(652, 14),
  $_timetext: timeLabel('activityIV12', { x: 32, y: 174, width: 400, ...time }),
  _money: group(
    { x: 262, y: 164, width: 190, height: 38 },
    {
      _moneyBack: image('comN1_item_time_png', fill),
      $_itemImage: image('', { x: 6, y: 1, width: 36, height: 36 }),
      $_count: label({ x: 46, y: 8, width: 134, size: 22, textAlign: 'center', textColor: GameColor.$_YELLOW }),
    },
  ),
  _frame: image(Pic.PAGE, { x: 4, y: 216, width: 712, height: 676 }),
  $__shopItemScroller: scrollerTT({ x: 16, y: 228, width: 688, height: 652 }),
});

export const actRankshopSkin = skin(page, {
  _frame: image(Pic.PAGE, { x: 4, y: 0, width: 712, height: 892 }),
  $_timetext: timeLabel('activityIV12', { x: 32, y: 24, width: 500, ...time }),
  $_tipbtn: help(646, 12),
  $__shopItemScroller: scrollerTT({ x: 16, y: 70, width: 688, height: 810 }),
});

export const smsd1Skin = skin(page, {
  _bannerFrame: bannerFrame,
  $_bgLayer: group({}, { $_banner: remote({ x: 5, y: 3 }) }),
  $_des0: label({ x: 36, y: 24, width: 560, size: 28, bold: true, textColor: GameColor.$_YELLOW, stroke: 2 }),
  $_des1: label({ x: 36, y: 70, width: 560, size: 22, textColor: 0xffffff, stroke: 2 }),
  $_des2: label({ x: 36, y: 102, width: 560, size: 22, textColor: 0xffffff, stroke: 2 }),
  $_timetext: timeLabel('activityIV12', { x: 36, y: 170, width: 500, ...time }),
  $_tipbtn: help(646, 14),
  _frame: image(Pic.PAGE, { x: 4, y: 216, width: 712, height: 676 }),
  $_scroller: scrollerTT({ y: 228, width: 720, height: 652 }),
});

export const ZpdhSkin = skin(page, {
  _frame: image(Pic.PAGE, { x: 4, y: 0, width: 712, height: 892 }),
  $_shopItemScroller: scrollerTT({ x: 16, y: 12, width: 688, height: 868 }),
});

/** One of the goods in a shop that shows them as rows. */
export const SmsdItemSkin = skin(
  { width: 720, height: 150 },
  {
    _backs: group({}, { _plate: image(Pic.ROW, { x: 20, y: 4, width: 680, height: 140 }) }),
    _icons: group({}, { $_icon: itemIcon({ x: 42, y: 22 }) }),
    _texts: group(
      {},
      {
        $_itemName: label({ x: 168, y: 34, width: 300, size: 26, bold: true, textColor: GameColor.$_DARK }),
        $_limitText: label({ x: 168, y: 84, width: 300, size: 21, textColor: GameColor.$_DARK }),
        $_zheLayer: group(
          { x: 606, y: 16, width: 76, height: 34 },
          {
            _zheBack: image('comS9_red_di_png', fill),
            $_zhe: label({ width: 76, y: 7, size: 21, bold: true, textAlign: 'center', textColor: 0xfff4d8 }),
          },
        ),
        $_jbIcon: image('comN2_diamond_qingyuan_png', { x: 28, y: 14 }),
        $_szIcon: image('comN2_diamond_duiwu_png', { x: 28, y: 14 }),
        $_xuqiuImage: image('comN2_diamond_xuqiu_png', { x: 28, y: 112 }),
      },
    ),
    _buttons: group(
      {},
      {
        $_buyBtn: goodsBuyButton(524, 66),
      },
    ),
  },
);

// The magic class: a classroom with four doors that do not open yet. `$_soulShop` is one of the doors.

const door = (x: number, y: number) => ({ x, y, width: 270, height: 330 });
export const magicClassSkin = skin(
  { width: 720, height: 1280 },
  {
    $_backLayer: group({ width: 720, height: 1280, touchEnabled: true }, { $_back: remote() }),
    $_btn1: image('mfxy_btn1_png', door(60, 262)),
    $_btn2: image('mfxy_btn2_png', door(390, 262)),
    $_btn3: image('mfxy_btn3_png', door(60, 620)),
    $_soulShop: image('mfxy_soulShop_png', door(390, 620)),
    $_closeBtn: image('comN1_btn_back_01_png', { x: -15, y: 1157 }),
  },
);
