import { digits, effect } from '../../core/ui/componentParts';
import { group, image, label, rect, skin } from '../../engine';
import { NumImageConfig } from '../../framework/anim/NumImageConfig';
import { scrollerTT } from '../../framework/ui/scroll/scrollerTT';
import { GameColor } from '../../framework/ui/widgets/looks/GameColor';
import { Pic } from '../../framework/ui/widgets/looks/Pic';
import { buttonTextStyle, outlined, touch } from '../../framework/ui/widgets/looks/styles';
import { wordButton } from '../../framework/ui/widgets/parts/wordButton';
import { gainRow } from '../../items/icons/itemIcon';
import { claim } from '../../tasks/claim';

const { $_TYPE_CHONGZHI1, $_TYPE_CHONGZHI2, $_TYPE_VIP } = NumImageConfig;
const vip = (x: number, y: number) => image('label_vip_word_png', { x, y });
const button = { width: 196, height: 62 };

/** A card that shows the progress to a VIP level. */
export const VipCardSkin = skin(
  { width: 706, height: 156 },
  {
    $_cardBack: image('', { width: 706, height: 156 }),
    $_need: group(
      {},
      {
        _before: image('label_vip_need_png', { x: 138, y: 14 }),
        $_needNum: digits($_TYPE_CHONGZHI2, { x: 240, y: 15 }),
        $_needText: image('label_vip_needto_png', { y: 14 }),
        $_nextWord: image('label_vip_word_png', { y: 15 }),
        $_nextLv: digits($_TYPE_CHONGZHI1, { y: 17 }),
      },
    ),
    _level: vip(32, 69),
    $_lv: digits($_TYPE_CHONGZHI1, { x: 90, y: 69 }),
    $_desc1: image('', { x: 178, y: 60 }),
    $_desc2: image('', { y: 60 }),
    _track: image(Pic.TRACK, { x: 175, y: 108, width: 456, height: 28 }),
    $_bar: image(Pic.BAR, { x: 178, y: 111, width: 450, height: 22 }),
    $_progress: label({ x: 175, y: 110, width: 456, size: 20, textAlign: 'center', ...outlined }),
  },
);

export const VipSkin = skin(
  { width: 720, height: 892 },
  {
    _window: rect({ x: 7, y: 0, width: 706, height: 156, color: 0 }),
    _cardsLayer: group({ x: 7, mask: '_window' }, { $_cards: group({}) }),

    _panel: image(Pic.PAGE, { x: 10, y: 162, width: 700, height: 388 }),
    _panelTitle: image(Pic.RIBBON, { x: 190, y: 164, width: 340, height: 52 }),
    _vip: vip(274, 174),
    $_showLv: digits($_TYPE_VIP, { x: 335, y: 174 }),
    $_tag1: label({ word: 'chargeIV33', x: 386, y: 175, ...buttonTextStyle }),
    $_total: label({
      x: 0,
      y: 226,
      width: 720,
      size: 22,
      textAlign: 'center',
      textColor: GameColor.$_ORANGE,
      bold: true,
    }),
    $_scroller: scrollerTT({ x: 84, y: 262, width: 560, height: 274 }),
    $_left: image(Pic.ARROW, { x: 62, y: 336, width: 44, height: 41, scaleX: -1, ...touch }),
    $_right: image(Pic.ARROW, { x: 658, y: 336, width: 44, height: 41, ...touch }),

    _gift: image(Pic.PAGE, { x: 10, y: 556, width: 700, height: 318 }),
    _giftTitle: image(Pic.CAPTION, { x: 190, y: 562, width: 340, height: 38 }),
    $_tag2: label({ word: 'chargeIV34', x: 0, y: 567, width: 720, textAlign: 'center', ...buttonTextStyle }),
    $_gains: gainRow({ y: 607, gap: 31 }),
    $_past: group(
      { x: 118, y: 738 },
      {
        _pastWord: label({ text: '原价', x: 0, y: 2, size: 22, textColor: GameColor.$_DEF }),
        _pastIcon: image('comN1_money_gold_png', { x: 52, width: 30, height: 30 }),
        $_pastCost: label({ x: 88, y: 2, size: 22, textColor: GameColor.$_DEF }),
        $_pastLine: rect({ x: 50, y: 14, height: 3, color: 0xd8423a }),
      },
    ),
    $_buy: group(
      { x: 112, y: 780, ...button },
      {
        _buyBack: image(Pic.LARGE_BUTTON, button),
        $_buyLabel: label({ ...button, textAlign: 'center', verticalAlign: 'middle', ...buttonTextStyle }),
      },
    ),
    $_daily: claim(
      { x: 412, y: 780, ...button, readyLabel: 'label_vip_daily_png' },
      {
        $_dailyBack: image(Pic.LARGE_BUTTON, button),
        $_dailyLabel: image('label_vip_daily_png', { horizontalCenter: 0, verticalCenter: -2 }),
        _dailyLight: effect('btn_light', { scaleX: 1.35, scaleY: 1.25 }),
        $_dailyGot: image(Pic.CLAIMED, { horizontalCenter: 0, verticalCenter: 0 }),
      },
    ),
    $_preview: wordButton('label_vip_daily_png', { x: 412, y: 780, back: Pic.LARGE_BUTTON_BLUE, ...button }),
    $_dailyRed: image(Pic.RED, { x: 588, y: 772 }),
  },
);

/** A privilege of a level. */
export const VipLineSkin = skin(
  { width: 560, height: 35 },
  {
    _dots: group({}, { _dot: image('vip_dot_png', { x: 2, y: 6 }) }),
    _texts: group({}, { $_text: label({ x: 30, y: 3, size: 22, textColor: GameColor.$_DEF }) }),
    _marks: group({}, { $_new: image(Pic.NEW, { y: 0 }) }),
  },
);
