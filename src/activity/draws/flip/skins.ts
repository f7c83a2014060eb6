import { remote } from '../../../core/ui/componentParts';
import { timeLabel } from '../../../core/ui/timeLabel';
import { group, image, label, skin } from '../../../engine';
import { scrollerTT } from '../../../framework/ui/scroll/scrollerTT';
import { GameColor } from '../../../framework/ui/widgets/looks/GameColor';
import { Pic } from '../../../framework/ui/widgets/looks/Pic';
import {
  buttonTextStyle,
  closeButton,
  fill,
  onLight,
  outlined,
  title,
  touch,
} from '../../../framework/ui/widgets/looks/styles';
import { wordButton } from '../../../framework/ui/widgets/parts/wordButton';
import { itemIcon } from '../../../items/icons/itemIcon';
import { QuanMingConst } from '../../goalrace/QuanMingConst';
import { raceButton } from '../../goalrace/raceButton';
import { chosenPrize } from '../chosenPrize';
import { drawHelpButton } from '../drawHelpButton';

const bright = { ...outlined, size: 22, textColor: GameColor.$_DEF };
const centred = { textAlign: 'center' as const };

/** Page of an activity hub: the grand prize, and thirty cards below it. */
export const fanpai5Skin = skin(
  { width: 720, height: 892 },
  {
    $_bglayer: group({ y: -16 }, { $_back: remote(), $_circle: remote({ x: 242, y: 22 }) }),
    $_ticket: group(
      { x: 16, y: 16, width: 176, height: 46 },
      {
        _shade: image(Pic.SHADE, { ...fill }),
        $_moneyIcon: image('', { x: 4, y: 2, width: 42, height: 42 }),
        $_counttext: label({ ...bright, x: 54, y: 11, width: 78, size: 24 }),
        _add: image(Pic.ADD, { x: 134, y: 3, width: 40, height: 40 }),
        $_touchlayer: group({ ...fill, ...touch }),
      },
    ),
    $_timetext: timeLabel('activityIV12', { ...bright, x: 18, y: 76 }),
    $_destext0: label({ word: 'fanpaiIV6', ...bright, x: 18, y: 112, width: 230, size: 20 }),
    $_destext1: label({ word: 'fanpaiIV7', ...bright, x: 18, y: 142, width: 230, size: 20 }),
    $_titletext: label({ ...buttonTextStyle, ...centred, x: 180, y: 8, width: 360, size: 28 }),
    $_item: chosenPrize({ x: 285, y: 52 }),
    $_tipbtn: drawHelpButton(14),
    $_showbtn: group(
      { x: 624, y: 92, width: 78, height: 100 },
      {
        _preview: image('fanpai_yulan_png', { width: 78, height: 78, ...touch }),
        _word: label({ ...buttonTextStyle, ...centred, size: 20, x: -10, y: 74, width: 98, text: '奖励预览' }),
      },
    ),
    $_race: raceButton(QuanMingConst.$_QUANMING_CROSS_BAOZANG, 12_507, 'baozang_chongbang_eff', { x: 520, y: 92 }),
    $_itemlayer: group({ x: 29, y: 260 }),
  },
);

/** Area of a card. The card's origin is the upper left corner of the item icon. */
const card = { x: -11, y: -14, width: 110, height: 122 };
/** One of the thirty cards. */
export const fanpai5ItemSkin = skin(
  { width: 88, height: 92 },
  {
    $_back: image('', card),
    $_gezi: image('', card),
    $_icon: itemIcon({ width: 88, minCount: 0 }),
    $_toucherlayer: group({ ...card, ...touch }),
  },
);

/**
 * The dialog in which the player chooses the grand prize. When he has found it, the next round begins, in which he can
 * choose from more prizes.
 */
export const fanpai3Skin = skin(
  { width: 680, height: 900 },
  {
    _frame: image(Pic.DIALOG, fill),
    _title: label({ ...title, text: '选择大奖' }),
    $_closebtn: closeButton,
    $_scroller: scrollerTT({ x: 30, y: 84, width: 620, height: 786 }),
  },
);
/** The prizes that a round adds. The height depends on their number. */
export const fanpai4Skin = skin(
  { width: 620, height: 179 },
  {
    $_back: image(Pic.PAGE, { ...fill }),
    $_text: label({ ...buttonTextStyle, ...centred, y: 12, width: 620, size: 24 }),
    $_places: group({ x: 14, y: 46 }),
  },
);
export const FanpaiChoiceSkin = skin(
  { width: 292, height: 126 },
  {
    $_bg: image(Pic.ROW, fill),
    $_icon: itemIcon({ x: 9, y: 11, minCount: 0 }),
    $_name: label({ ...onLight, x: 122, y: 18, width: 162, size: 20, textColor: GameColor.$_DARK }),
    $_count: label({ x: 122, y: 78, width: 102, size: 20, textColor: GameColor.$_DARK }),
    $_gou: image(Pic.CHECK_OFF, { x: 226, y: 58, width: 54, height: 54, ...touch }),
  },
);

/** The dialog that offers to turn a card for diamonds if the player has no ticket. */
export const fanpai2Skin = skin(
  { width: 480, height: 300 },
  {
    _frame: image(Pic.DIALOG, fill),
    _title: label({ ...title, text: '翻牌' }),
    $_btnCloseBack: closeButton,
    $_zuanshi: image('comN1_money_gold_png', { y: 102, width: 40, height: 40 }),
    $_txtDesc1: label({ ...bright, x: 165, y: 110, width: 275, size: 24, lineSpacing: 12 }),
    $_btn1Back: wordButton('取消', { x: 50, y: 208, width: 170, height: 62, back: Pic.BUTTON_BLUE }),
    $_btn2Back: wordButton('翻开', { x: 260, y: 208, width: 170, height: 62 }),
  },
);

/** The dialog that lists the items under the cards, except the grand prize. */
export const fanpai1Skin = skin(
  { width: 560, height: 390 },
  {
    _frame: image(Pic.DIALOG, fill),
    _title: label({ ...title, text: '奖励预览' }),
    $_closebtn: closeButton,
    $_scroller: scrollerTT({ x: 51, y: 104, width: 480, height: 242 }),
  },
);
export const fanpai1ItemSkin = skin(
  { width: 120, height: 120 },
  { _icons: group({}, { $_icon: itemIcon({ minCount: 0 }) }) },
);
