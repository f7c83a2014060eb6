import { sjjlTab } from '../../activity/bonuswindows/sjjlTab';
import { digits, effect, figure, remote, sequence } from '../../core/ui/componentParts';
import { group, image, label, rect, skin } from '../../engine';
import { NumImageConfig } from '../../framework/anim/NumImageConfig';
import { scrollerTT } from '../../framework/ui/scroll/scrollerTT';
import { GameColor } from '../../framework/ui/widgets/looks/GameColor';
import { Pic } from '../../framework/ui/widgets/looks/Pic';
import { closeButton, fill, outlined, screenBackdrop, title, touch } from '../../framework/ui/widgets/looks/styles';
import { wordButton } from '../../framework/ui/widgets/parts/wordButton';
import { RedId } from '../../home/red/RedId';
import { redDot } from '../../home/red/redDot';
import { gainRow, itemIcon } from '../../items/icons/itemIcon';

const onDark = { size: 22, textColor: GameColor.$_DEF };
const { $_TYPE_FIGHT2 } = NumImageConfig;

// Endless tower

export const TowerViewSkin = skin(
  { width: 720, height: 1280 },
  {
    _night: screenBackdrop,
    $_backLayer: group({ width: 720, height: 1280, ...touch }, { $_back: remote() }),
    $_floors: group({ width: 720, height: 1280 }),
    $_prize: group(
      { width: 312, height: 160 },
      {
        _prizeBack: image(Pic.INSET, { ...fill, alpha: 0.92 }),
        _prizeText: label({
          ...outlined,
          horizontalCenter: 0,
          top: 12,
          textColor: GameColor.$_YELLOW,
          text: '通关奖励',
        }),
        $_gains: gainRow({ x: 12, y: 48, width: 288, align: 'center', iconWidth: 86 }),
      },
    ),
    _shade: image(Pic.SHADE, { left: 0, right: 0, top: 0, height: 96 }),
    _title: label({ ...title, ...outlined, top: 26, size: 36, text: '无尽之塔' }),
    $_help: image(Pic.HELP, { right: 16, top: 22, width: 54, height: 54, ...touch }),
    $_award: group(
      { x: 24, top: 112, width: 170, height: 190 },
      {
        _awardBack: image(Pic.INSET, { ...fill, alpha: 0.92, ...touch }),
        $_awardIcon: itemIcon({ x: 36, y: 20, hasTip: false, touchEnabled: false, touchChildren: false, minCount: 0 }),
        $_awardLight: effect('qiandao_kuang', { x: 85, y: 71 }),
        $_ring: effect('guide_eff', { x: 85, y: 71, touchChildren: false }),
        $_awardName: label({ ...outlined, width: 170, y: 140, textAlign: 'center', textColor: GameColor.$_YELLOW }),
        $_canClaim: label({
          ...outlined,
          width: 170,
          y: 140,
          size: 24,
          textAlign: 'center',
          textColor: 0x7dff5a,
          text: '可领取',
        }),
      },
    ),
    $_speech: group(
      { x: 204, top: 112, width: 380, height: 190 },
      {
        $_bubble: group(
          {},
          {
            _bubbleBack: image(Pic.BRIGHT, { x: 0, y: 30, width: 250, height: 112 }),
            $_des: label({ x: 18, y: 48, width: 214, size: 20, textColor: GameColor.$_DARK, lineSpacing: 6 }),
          },
        ),
        _speaker: sequence('guide_ren', { x: 310, y: 90, scaleX: -0.6, scaleY: 0.6 }),
      },
    ),
    $_close: image(Pic.BACK, { left: 12, bottom: 14, ...touch }),
    $_rank: wordButton('排行榜', { right: 182, bottom: 22, back: Pic.BUTTON_BLUE }),
    $_fund: group(
      { right: 16, bottom: 22, width: 146, height: 50 },
      { $_fundBtn: wordButton('爬塔基金'), $_fundRed: redDot(RedId.TOWER_FUND, { x: 126, y: -8 }) },
    ),
  },
);

/** A floor with its figure. */
export const TowerItemSkin = skin(
  { width: 330, height: 300 },
  {
    /** Invisible area that reacts to taps on the figure and the texts. */
    $_area: group({ x: 25, width: 280, height: 326, touchEnabled: true }),
    $_base: image('tower_taizi_png', { x: 15, y: 168, width: 300, height: 108, ...touch }),
    $_figure: figure({ x: 165, y: 212 }),
    $_kill: image('tower_kill_png', { x: 105, y: 76 }),
    $_name: label({ ...outlined, width: 330, y: 222, size: 24, textAlign: 'center', textColor: GameColor.$_YELLOW }),
    _power: image(Pic.POWER, { x: 96, y: 246, width: 30, height: 30 }),
    $_combat: digits($_TYPE_FIGHT2, { x: 130, y: 250 }),
    $_condition: label({ ...outlined, width: 330, y: 316, size: 20, textAlign: 'center', ...touch }),
    $_mark: effect('tower_challenge', { x: 165, y: 300 }),
  },
);

/** List of all special rewards. */
export const TowerShowViewSkin = skin(
  { width: 660, height: 1000 },
  {
    _frame: image(Pic.DIALOG, fill),
    _caption: label({ ...title, text: '特殊奖励' }),
    $_banner: remote({ x: 30, y: 84 }),
    $_scroller: scrollerTT({ x: 30, y: 266, width: 600, height: 700 }),
    $_close: closeButton,
  },
);
export const TowerShowItemSkin = skin(
  { width: 600, height: 176 },
  {
    _backs: group({}, { _back: image(Pic.ROW, { width: 600, height: 168 }) }),
    _texts: group(
      {},
      {
        $_name: label({ x: 20, y: 14, size: 22, bold: true, textColor: GameColor.$_DARK }),
        $_count: label({ x: 440, y: 36, width: 150, textAlign: 'center', size: 20, textColor: GameColor.$_DARK }),
      },
    ),
    _icons: group({}, { $_gains: gainRow({ x: 18, y: 52, width: 410, iconWidth: 92 }) }),
    _buttons: group(
      {},
      {
        $_claim: wordButton('label_btn_lingqu_png', { x: 440, y: 72, width: 146, back: Pic.BUTTON_GREY }),
        $_claimed: image(Pic.CLAIMED, { x: 450, y: 58 }),
      },
    ),
  },
);

/** Tells which checkpoint a floor requires. */
export const TowerTipViewSkin = skin(
  { width: 560, height: 340 },
  {
    _frame: image(Pic.DIALOG, fill),
    _caption: label({ ...title, text: '提示' }),
    $_text: label({
      ...onDark,
      horizontalCenter: 0,
      y: 110,
      width: 460,
      size: 24,
      textAlign: 'center',
      lineSpacing: 10,
    }),
    $_no: wordButton('label_btn_ok_png', { x: 80, bottom: 46, back: Pic.BUTTON_BLUE }),
    $_go: wordButton('前往主线', { x: 308, bottom: 46 }),
    $_close: closeButton,
  },
);

// Daily dungeons

const arrow = { y: 140, width: 44, height: 41, ...touch };
export const RcFbPanelListSkin = skin(
  { width: 720, height: 252 },
  {
    $__commLayer: group({}, { _back: image(Pic.TOP_BAR, { x: -80, width: 880, height: 252 }) }),
    $__scroller: scrollerTT({ x: 22, y: 64, width: 676, height: 185, scrollPolicyH: 'on', scrollPolicyV: 'off' }),
    $__arrowL: image(Pic.ARROW, { left: -8, scaleX: -1, ...arrow }),
    $__arrowR: image(Pic.ARROW, { right: -8, ...arrow }),
  },
);
export const RcFubenTopItemSkin = skin(
  { width: 144, height: 185 },
  {
    _backs: group(
      {},
      {
        $_area: rect({ width: 144, height: 185, alpha: 0, ...touch }),
        _back: image(Pic.SLOT, { x: 23, y: 22, width: 97, height: 100 }),
      },
    ),
    _icons: group(
      {},
      { $_light: effect('rcfb_men', { x: 72, y: 72 }), $_icon: image('', { x: 27, y: 26, width: 91, height: 91 }) },
    ),
    _labels: group({}, { $_label: image('', { y: 138 }) }),
    _marks: group({}, { $_red: image(Pic.RED, { x: 102, y: 12 }) }),
  },
);

export const RcFubenViewSkin = skin(
  { width: 720, height: 892 },
  {
    _page: image(Pic.PAGE, { ...fill, ...touch }),
    $_banner: image('', { x: 10, y: 10, width: 700, height: 210 }),
    $_help: image(Pic.HELP, { x: 646, y: 20, width: 50, height: 50, ...touch }),
    $_bonus: sjjlTab(0, { x: 540, y: 18 }),
    _textBack: image(Pic.SHADE, { x: 10, y: 168, width: 700, height: 52 }),
    $_count: label({ ...outlined, x: 28, y: 182, textColor: GameColor.$_YELLOW }),
    $_tequanTxt: label({ ...outlined, x: 28, y: 134, width: 420, size: 20, textColor: 0xffffff, ...touch }),
    $_tequan: wordButton('特权', { x: 548, y: 158 }),
    // Without the privilege, this effect replaces the button. The group below it takes the taps.
    $_tequanTap: group({ x: 548, y: 158, width: 146, height: 50, ...touch }),
    $_tequanLight: effect('rcfb_rctq', { x: 621, y: 183, touchChildren: false }),
    $_scroller: scrollerTT({ x: 15, y: 230, width: 690, height: 646 }),
  },
);
export const RcFuBenItemSkin = skin(
  { width: 690, height: 131 },
  {
    _backs: group({}, { _back: image(Pic.ROW, { width: 690, height: 125 }) }),
    _badges: group({}, { $_diff: image('', { x: 14, y: 13, width: 96, height: 98 }) }),
    _icons: group({}, { $_gains: gainRow({ x: 126, y: 17, width: 210, iconWidth: 88 }) }),
    _buttons: group(
      {},
      {
        $_btnLight: effect('btn_light', { x: 593, y: 62, scaleX: 1.11, scaleY: 1.12 }),
        $_btnBack: image('', { x: 512, y: 34, width: 162, height: 56, ...touch }),
        $_cleared: image('rcfb_cleared_png', { x: 540, y: 14 }),
      },
    ),
    _texts: group(
      {},
      {
        $_name: label({ x: 346, y: 34, size: 22, bold: true, textColor: GameColor.$_DARK }),
        _power: image(Pic.POWER, { x: 342, y: 66, width: 28, height: 28 }),
        $_power: digits($_TYPE_FIGHT2, { x: 372, y: 68, scaleX: 0.85, scaleY: 0.85 }),
        _word: group({ x: 512, width: 162, height: 131 }, { $_btnLabel: image('', { y: 44 }) }),
        $_money: image('', { x: 528, y: 46, width: 32, height: 32 }),
        $_price: label({ ...outlined, x: 562, y: 50, size: 20, textColor: 0xfff4d8 }),
        $_need: label({ x: 500, y: 94, width: 186, size: 18, textAlign: 'center', textColor: 0xb4331f }),
        $_tuijian: image('comN1_tuijian_png', { x: 4, y: 2 }),
      },
    ),
  },
);
