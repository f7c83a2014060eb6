import { buyButton } from '../../../charge/purchase/buyButton';
import { digits, effect } from '../../../core/ui/componentParts';
import { timeLabel } from '../../../core/ui/timeLabel';
import { group, image, label, skin } from '../../../engine';
import { NumImageConfig } from '../../../framework/anim/NumImageConfig';
import { scrollerTT } from '../../../framework/ui/scroll/scrollerTT';
import { GameColor } from '../../../framework/ui/widgets/looks/GameColor';
import { Pic } from '../../../framework/ui/widgets/looks/Pic';
import {
  buttonTextStyle,
  centre,
  closeButton,
  fill,
  outlined,
  redMark,
  title,
  touch,
} from '../../../framework/ui/widgets/looks/styles';
import { gainRow, itemIcon } from '../../../items/icons/itemIcon';

const BUTTON = { width: 300, height: 76 };
/** Caption below a picture that serves as a button. */
const caption = { y: 66, width: 96, size: 20, textAlign: 'center', textColor: 0xfff4d8, ...outlined } as const;

export const XslgViewSkin = skin(
  { width: 720, height: 892 },
  {
    _banner: image('xslg_banner_png', { x: 10, y: 2 }),
    $_help: image(Pic.HELP, { x: 650, y: 10, ...touch }),
    $_txt1: label({ word: 'xslgIV2', x: 30, y: 186, width: 400, size: 21, textColor: 0xfff4d8, ...outlined }),
    $_leftTime: timeLabel('activityIV12', {
      x: 400,
      y: 186,
      width: 290,
      size: 21,
      textAlign: 'right',
      textColor: GameColor.$_YELLOW_3,
      ...outlined,
    }),
    _frame: image(Pic.INSET, { x: 10, y: 216, width: 700, height: 532 }),
    $_scroller: scrollerTT({ x: 27, y: 224, width: 667, height: 516 }),
    _foot: image(Pic.INSET, { x: 10, y: 748, width: 700, height: 142 }),
    $_daily: group(
      { x: 24, y: 790, width: 96, height: 92, ...touch },
      {
        _box: image('xslg_daily_png', { x: 8, y: 0 }),
        _boxWord: label({ ...caption, text: '每日好礼' }),
        $_dayRed: redMark(70, -4),
        $_yilingqu: image(Pic.CLAIMED, { x: -8, y: 8 }),
      },
    ),
    $_buyAll: group(
      { x: 210, y: 800, ...BUTTON, ...touch },
      {
        $_allBack: image(Pic.LARGE_BUTTON, BUTTON),
        $_allPrice: digits(NumImageConfig.$_TYPE_PRICE, { x: 26, y: 17, scaleX: 1.3, scaleY: 1.3 }),
        $_allWord: image('label_xslg_all_png', { x: 132, y: 14 }),
      },
    ),
    $_allLight: effect('btn_light', { x: 360, y: 838, scaleX: 2.08, scaleY: 1.55, touchChildren: false }),
    $_tag: group(
      { x: 466, y: 782, width: 74, height: 34, touchChildren: false },
      {
        _tagBack: image('xslg_tag_png', fill),
        $_zhekou: label({ ...centre, size: 21, textColor: 0xffffff, ...outlined }),
      },
    ),
    $_bubble: image('xslg_lsly_png', { x: 196, y: 752, touchEnabled: false }),
    $_exchange: group(
      { x: 600, y: 790, width: 96, height: 92, ...touch },
      {
        _shop: image('xslg_shop_png', { x: 8, y: 0 }),
        _shopWord: label({ ...caption, text: '礼购兑换' }),
      },
    ),
  },
);

const GIFT = { width: 74, height: 78 };
/** Covers a reward that can be claimed, so that a tap claims it instead of opening its tip. */
const ready = { ...GIFT, ...touch, visible: false };
const shine = effect('diamond_orange1', { x: 37, y: 39, scaleX: 0.76, scaleY: 0.76 });
const when = { y: 84, width: 84, x: -5, size: 18, textAlign: 'center', textColor: GameColor.$_DARK } as const;
const got = image(Pic.CLAIMED, { x: -10, y: 12, width: 94, height: 59, touchEnabled: false, visible: false });

export const XslgItemSkin = skin(
  { width: 667, height: 200 },
  {
    _backs: group(
      {},
      {
        _back: image(Pic.ROW, { width: 667, height: 194 }),
        _then: image('xslg_then_png', { x: 318, y: 46 }),
        $_tag: image('', { x: 590, y: 0 }),
      },
    ),
    _texts: group(
      {},
      {
        $_name: label({ x: 24, y: 16, size: 25, bold: true, textColor: GameColor.$_DARK }),
        $_limit: label({ x: 506, y: 126, width: 146, size: 19, textAlign: 'center', textColor: GameColor.$_DARK }),
      },
    ),
    _gains: group({}, { $_gains: gainRow({ x: 24, y: 62, width: 290, iconWidth: 90, gap: 8 }) }),
    _gifts: group(
      {},
      {
        _one: group(
          { x: 328, y: 58 },
          {
            $_gift1: itemIcon({ width: 74 }),
            $_when1: label(when),
            $_take1: group(ready, { _shine1: shine, _red1: image(Pic.RED, { x: 56, y: -8 }) }),
            $_got1: got,
          },
        ),
        _two: group(
          { x: 412, y: 58 },
          {
            $_gift2: itemIcon({ width: 74 }),
            $_when2: label(when),
            $_take2: group(ready, { _shine2: shine, _red2: image(Pic.RED, { x: 56, y: -8 }) }),
            $_got2: got,
          },
        ),
      },
    ),
    _buttons: group({}, { $_buy: buyButton({ x: 506, y: 70 }) }),
  },
);

export const XslgExchangeSkin = skin(
  { width: 700, height: 940 },
  {
    _back: image(Pic.DIALOG, fill),
    _title: label({ ...title, text: '礼购兑换' }),
    $_coin: image('', { x: 40, y: 82, width: 44, height: 44, ...touch }),
    $_txt0: label({ word: 'xslgIV3', ...buttonTextStyle, x: 92, y: 90, size: 24 }),
    $_count: label({ ...buttonTextStyle, x: 250, y: 90, size: 24 }),
    _inset: image(Pic.INSET, { x: 20, y: 140, width: 660, height: 770 }),
    $_scroller: scrollerTT({ x: 28, y: 148, width: 645, height: 754 }),
    $_close: closeButton,
  },
);

export const XslgExchangeItemSkin = skin(
  { width: 215, height: 250 },
  {
    _backs: group(
      {},
      {
        _plate: image(Pic.ROW, { x: 4, y: 4, width: 207, height: 242 }),
        _name: image('comS9_blue_di_png', { x: 10, y: 10, width: 195, height: 32 }),
      },
    ),
    _icons: group({}, { $_icon: itemIcon({ x: 63, y: 48, width: 90 }) }),
    _texts: group(
      {},
      {
        $_itemName: label({ x: 12, y: 16, width: 191, size: 20, textAlign: 'center', textColor: 0xfff4d8 }),
        $_limitText: label({ x: 8, y: 150, width: 199, size: 19, textAlign: 'center', textColor: GameColor.$_DARK }),
      },
    ),
    _buttons: group(
      {},
      {
        $_buyBtn: buyButton(
          { x: 34, y: 182 },
          {
            _buyBack: image(Pic.BUTTON, { width: 146, height: 50 }),
            _buyMoney: image('', { x: 16, y: 8, width: 32, height: 32 }),
            _buyPrice: label({ ...buttonTextStyle, size: 22, x: 48, y: 12, width: 90, textAlign: 'center' }),
            $_fullImage: image('', { x: 14, y: -12 }),
          },
        ),
      },
    ),
  },
);
