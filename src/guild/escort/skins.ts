import { figure, remote } from '../../core/ui/componentParts';
import { timeLabel } from '../../core/ui/timeLabel';
import { group, image, label, rect, skin } from '../../engine';
import { FigureAction } from '../../framework/anim/FigureAction';
import { scrollerTT } from '../../framework/ui/scroll/scrollerTT';
import { GameColor } from '../../framework/ui/widgets/looks/GameColor';
import { Pic } from '../../framework/ui/widgets/looks/Pic';
import {
  buttonTextStyle,
  closeButton,
  fill,
  onLight,
  outlined,
  redMark,
  title,
  touch,
} from '../../framework/ui/widgets/looks/styles';
import { wordButton } from '../../framework/ui/widgets/parts/wordButton';
import { gainRow } from '../../items/icons/itemIcon';
import { portrait } from '../../login/portrait/player';

const centred = { textAlign: 'center' as const };
const bright = { size: 22, textColor: GameColor.$_DEF };
const dark = { size: 21, textColor: GameColor.$_DARK };
const strong = { ...dark, ...onLight, size: 24 };
const onPicture = { ...outlined, size: 22, textColor: 0xfff4d8 };
const horse = { look: 'huoce', action: FigureAction.$_WALK };
const frame = (name: string) => ({
  _frame: image(Pic.DIALOG, { ...fill, ...touch }),
  _title: label({ ...title, text: name }),
});

// Main screen

const icon = (n: number) => ({ x: 112 + 106 * n, y: 1150, width: 88, height: 88, ...touch });
const under = (n: number) => ({ ...buttonTextStyle, ...centred, x: 102 + 106 * n, y: 1216, width: 108, size: 20 });
export const GTradeViewSkin = skin(
  { width: 720, height: 1280 },
  {
    _map: image('jtsw_route_png', { x: 30, y: 96 }),
    $_pathLayer: group(
      { x: 84, y: 150 },
      {
        _build1: image('jtsw_build1_png'),
        _build2: image('jtsw_build2_png'),
        _build3: image('jtsw_build3_png'),
        _build4: image('jtsw_build4_png'),
      },
    ),
    _name: label({ ...buttonTextStyle, horizontalCenter: 0, y: 38, size: 34, text: '公会护送' }),
    $_btnHelpBack: image(Pic.HELP, { x: 24, y: 34, width: 54, height: 54, ...touch }),
    _foot: image(Pic.BOTTOM_BAR, { left: -80, right: -80, bottom: 0, height: 110 }),
    $_lbRecover: label({ ...onPicture, ...centred, y: 780, width: 720, size: 20 }),

    $_dragonLayer: group(
      { x: 330, y: 1016 },
      { _horse: figure(horse), _wagon: image('jtsw_wagon_png', { x: -250, y: -136 }) },
    ),
    $_rightLayer: group(
      { x: 0, y: 1034 },
      {
        _scores: image(Pic.DARKNESS, { x: 366, width: 342, height: 100, alpha: 0.55 }),
        $_lbMyGoods: label({ ...onPicture, x: 382, y: 10, width: 320, size: 20, lineSpacing: 8 }),
        $_lbRobNum: label({ ...onPicture, x: 382, y: 68, width: 320, size: 20 }),
      },
    ),
    $_bottomLayer: group(
      { x: 0, y: 1034 },
      {
        _times: image(Pic.DARKNESS, { x: 12, width: 342, height: 100, alpha: 0.55 }),
        _supplies: image('jtsw_buji2_png', { x: 30, y: 50, width: 25, height: 36 }),
        $_lbLeftTime: timeLabel('gtradeIV5', { ...onPicture, x: 28, y: 14 }),
        $_lbTimeBuji: timeLabel('', { ...onPicture, x: 64, y: 58, textColor: 0x00ff00 }),
        $_imgBuji: wordButton('收益', { x: 550, y: 158 }),
      },
    ),

    $_btnCloseBack: image(Pic.BACK, { x: 12, bottom: 18, ...touch }),
    $_imgShangdui: image('jtsw_caravans_png', icon(0)),
    $_imgEnermy: image('jtsw_enemies_png', icon(1)),
    $_imgReward: image('jtsw_rewards_png', icon(2)),
    $_lbShangdui: label({ ...under(0), text: '商队' }),
    $_lbEnermy: label({ ...under(1), text: '仇敌' }),
    $_lbReward: label({ ...under(2), text: '奖励' }),
    $_rwdRedImg: redMark(390, 1150),
    $_imgStart: image(Pic.LARGE_BUTTON, { x: 470, y: 1180, width: 230, height: 76, ...touch }),
    $_imgStart2: label({ ...buttonTextStyle, ...centred, x: 470, y: 1200, width: 230, size: 30, text: '开始护送' }),
  },
);
export const GTradeHeadIconSkin = skin(
  { width: 100, height: 110 },
  {
    // An ellipse of 70 × 60 pixels
    _window: rect({ x: 10, y: 10, width: 100, height: 100, radius: 50, scaleX: 0.7, scaleY: 0.6 }),
    $_portrait: portrait({ x: 6, y: 1, width: 78, mask: '_window' }),
    $_frame: image('jtsw_kuang1_png', { ...touch }),
    $_name: label({
      ...centred,
      x: -56,
      y: -22,
      width: 200,
      size: 20,
      fontFamily: 'SimHei',
      stroke: 2,
      strokeColor: 0x452315,
    }),
  },
);

// Lists

export const GTradeSelectCarViewSkin = skin(
  { width: 700, height: 706 },
  {
    ...frame('选择商队'),
    $_scroller: scrollerTT({ x: 20, y: 84, width: 656, height: 598 }),
    $_imgClose: closeButton,
  },
);
export const GTradeSelectCarItemSkin = skin(
  { width: 645, height: 190 },
  {
    _backs: group({}, { $_imgBgQua: image('', { width: 640, height: 184 }) }),
    _parts: group(
      {},
      {
        $_imgCarQua: image('', { x: 24, y: 16 }),
        $_lbMulti: label({ ...onPicture, x: 24, y: 136, size: 20, textColor: GameColor.$_YELLOW_3 }),
        $_lbTime: label({ ...onPicture, x: 24, y: 68, size: 20 }),
        $_lbRongL: label({ ...onPicture, x: 24, y: 102, size: 20 }),
        $_gains: gainRow({ x: 222, y: 42, width: 208, gap: 12 }),
        _cost: group(
          { layout: 'horizontal', gap: 6, verticalAlign: 'middle', x: 480, y: 56, height: 36 },
          { $_imgGold: image('', { width: 34, height: 34 }), $_lbGold: label(onPicture) },
        ),
        $_imgGo: wordButton('label_btn_jtsw_chufa_png', { x: 456, y: 106 }),
      },
    ),
  },
);

const rowBack = image(Pic.ROW, { width: 636, height: 144 });
export const GTradeShangDViewSkin = skin(
  { width: 700, height: 1000 },
  {
    ...frame('途中商队'),
    $_scroller: scrollerTT({ x: 20, y: 88, width: 654, height: 758 }),
    $_lbRobNum: label({ ...bright, x: 40, y: 876 }),
    $_lbTips: label({ ...bright, x: 40, y: 914, size: 20 }),
    $_imgRefresh: wordButton('label_btn_shuaxin_png', { x: 500, y: 878 }),
    $_imgClose: closeButton,
  },
);
export const GTradeShangDItemSkin = skin(
  { width: 640, height: 150 },
  {
    _backs: group({}, { _back: rowBack }),
    _parts: group(
      {},
      {
        $_head: portrait({ x: 20, y: 20 }),
        $_lbName: label({ ...strong, x: 138, y: 18 }),
        $_lbLvl: label({ ...buttonTextStyle, x: 92, y: 96, size: 20 }),
        $_lbGoodsNum: label({ ...dark, x: 138, y: 58 }),
        $_lbRobNum: label({ ...dark, x: 138, y: 96 }),
        $_lbLeftTime: timeLabel('gtradeIV12', { ...dark, ...centred, x: 440, y: 30, width: 190 }),
        $_imgRob: wordButton('label_btn_jtsw_qiangduo_png', { x: 464, y: 70 }),
      },
    ),
  },
);

const tab = { y: 96, width: 300, height: 56, ...touch };
export const GTradeDiduiViewSkin = skin(
  { width: 700, height: 1000 },
  {
    ...frame('恩怨簿'),
    $_imgTab1: image('jtz_icon_bg1_png', { ...tab, x: 42 }),
    $_imgTab2: image('jtz_icon_bg2_png', { ...tab, x: 358 }),
    $_lbTab1: label({ word: 'gtradeIV17', ...buttonTextStyle, ...centred, x: 42, y: 110, width: 300 }),
    $_lbTab2: label({ word: 'gtradeIV18', ...buttonTextStyle, ...centred, x: 358, y: 110, width: 300 }),
    $_scroller: scrollerTT({ x: 20, y: 156, width: 654, height: 748 }),
    $_lbNumReveng: label({ ...bright, x: 40, y: 924 }),
    $_lbNumHelp: label({ ...bright, x: 380, y: 924 }),
    $_imgClose: closeButton,
  },
);
const upper = { x: 464, y: 12 };
const lower = { x: 464, y: 78 };
export const GTradeDiduiItemSkin = skin(
  { width: 640, height: 150 },
  {
    _backs: group({}, { _back: rowBack }),
    _parts: group(
      {},
      {
        $_head: portrait({ x: 20, y: 20 }),
        $_bandit: remote({ x: 20, y: 20, visible: false }),
        $_lbLvl: label({ ...buttonTextStyle, x: 92, y: 96, size: 20 }),
        $_lb1: label({ ...dark, x: 138, y: 56 }),
        $_lb2: label({ ...strong, x: 138, y: 16, size: 22 }),
        $_lb3: label({ ...dark, x: 138, y: 94 }),
        $_lb4: timeLabel('gtradeIV12', { ...dark, ...centred, x: 440, y: 34, width: 190 }),
        $_time: timeLabel('gtradeIV12', { ...strong, x: 138, y: 16, size: 22 }),
        $_imgReveng: wordButton('label_btn_jtsw_fuchou_png', upper),
        $_imgAskHelp: wordButton('label_btn_jtsw_qiuyuan_png', { ...lower, back: Pic.BUTTON_BLUE }),
        $_imgHelp: wordButton('label_btn_jtsw_xiezhu_png', lower),
      },
    ),
  },
);

// Dialogs

export const GTradeCarViewSkin = skin(
  { width: 640, height: 760 },
  {
    _frame: image(Pic.DIALOG, fill),
    $_imgTitle: image('', { horizontalCenter: 0, top: 22 }),
    _ground: image(Pic.INSET, { x: 30, y: 88, width: 580, height: 260 }),
    _wagon: image('jtsw_wagon_png', { x: 110, y: 184 }),
    $_dragonLayer: figure({ ...horse, x: 360, y: 322 }),
    _row: image(Pic.ROW, { x: 30, y: 362, width: 580, height: 258 }),
    $_head: portrait({ x: 56, y: 384, width: 90 }),
    $_lbLvl: label({ ...buttonTextStyle, x: 124, y: 452, size: 20 }),
    $_lbName: label({ ...strong, x: 180, y: 390 }),
    $_lbGoodsNum: label({ ...dark, x: 180, y: 434 }),
    $_lbSpeed: label({ ...dark, x: 180, y: 474 }),
    $_lbRobNum: label({ ...dark, x: 180, y: 514 }),
    $_lbLeftTime: timeLabel('gtradeIV12', { ...dark, x: 180, y: 554 }),
    $_imgRob: wordButton('label_btn_jtsw_qiangduo_png', { horizontalCenter: 0, y: 656 }),
    $_imgClose: closeButton,
  },
);

export const GTradeBujiEvtViewSkin = skin(
  { width: 640, height: 840 },
  {
    _frame: image(Pic.DIALOG, fill),
    _title: label({ ...title, text: '途中补给' }),
    $_bgLayer: remote({ x: 30, y: 88 }),
    $_lbWord: label({ word: 'gtradeIV38', ...onPicture, ...centred, x: 50, y: 108, width: 540 }),
    $_cardLayer: group(
      { x: 320, y: 350 },
      { $_cardLayer2: group({}, { $_imgCard: image('jtsw_buji1_png', { x: -90, y: -130 }) }) },
    ),
    $_imgBox: image(Pic.DARKNESS, { x: 50, y: 500, width: 540, height: 130, alpha: 0.6, visible: false }),
    $_lbCardTitle: label({
      word: 'gtradeIV39',
      ...onPicture,
      ...centred,
      x: 50,
      y: 512,
      width: 540,
      size: 26,
      visible: false,
    }),
    $_lbCardEffect: label({
      word: 'gtradeIV40',
      ...onPicture,
      ...centred,
      x: 50,
      y: 552,
      width: 540,
      size: 20,
      visible: false,
    }),
    $_lbCard: label({ ...onPicture, ...centred, x: 50, y: 590, width: 540, size: 20, visible: false }),
    $_lbTime: label({ word: 'gtradeIV41', ...bright, ...centred, x: 30, y: 664, width: 580 }),
    _price: group(
      { layout: 'horizontal', gap: 6, verticalAlign: 'middle', horizontalCenter: 0, y: 700, height: 36 },
      {
        _icon: image('comN1_money_gold_png', { width: 34, height: 34 }),
        $_lb_gold: label({ ...onPicture, text: '300' }),
      },
    ),
    $_imgBuy: wordButton('label_btn_buy_png', { horizontalCenter: 0, y: 746 }),
    $_imgClose: closeButton,
  },
);

const heading = { ...buttonTextStyle, size: 22 };
export const GTradeJiesuanViewSkin = skin(
  { width: 680, height: 730 },
  {
    _frame: image(Pic.DIALOG, fill),
    _title: label({ ...title, text: '护送收益' }),
    $_imgBgQua: image('', { x: 30, y: 88, width: 620, height: 300 }),
    $_imgCarQua: image('', { horizontalCenter: 0, y: 104 }),
    _wagon: image('jtsw_wagon_png', { x: 150, y: 204, scaleX: 0.8, scaleY: 0.8 }),
    $_dragonLayer: figure({ ...horse, x: 370, y: 318, scaleX: 0.8, scaleY: 0.8 }),
    $_lbGoodsNum: label({ ...onPicture, ...centred, x: 30, y: 346, width: 620 }),
    $_imgptjl: image(Pic.BAND, { x: 40, y: 410, width: 330, height: 38 }),
    $_lbptjl: label({ word: 'gtradeIV43', ...heading, x: 56, y: 416 }),
    $_lbMulti: label({ ...heading, x: 250, y: 416, textColor: GameColor.$_YELLOW_3 }),
    $_scroller1: gainRow({ x: 48, y: 470, width: 318, gap: 2 }),
    $_imgwzsd: image(Pic.BAND, { x: 390, y: 410, width: 250, height: 38 }),
    $_lbwzsd: label({ word: 'gtradeIV44', ...heading, x: 406, y: 416 }),
    $_scroller2: gainRow({ x: 398, y: 470, width: 236, gap: 2 }),
    $_imgOk: wordButton('label_btn_queding_png', { horizontalCenter: 0, y: 620 }),
    $_imgClose: closeButton,
  },
);
export const GTradeBujdViewSkin = skin(
  { width: 560, height: 360 },
  {
    ...frame('补给'),
    _card: image('jtsw_buji2_png', { horizontalCenter: 0, y: 92, width: 118, height: 170 }),
    $_imgOk: wordButton('label_btn_queding_png', { horizontalCenter: 0, y: 280 }),
    $_imgClose: closeButton,
  },
);
