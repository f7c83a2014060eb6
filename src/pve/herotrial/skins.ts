import { figure, remote } from '../../core/ui/componentParts';
import { timeLabel } from '../../core/ui/timeLabel';
import { group, image, label, skin } from '../../engine';
import { scrollerTT } from '../../framework/ui/scroll/scrollerTT';
import { GameColor } from '../../framework/ui/widgets/looks/GameColor';
import { Pic } from '../../framework/ui/widgets/looks/Pic';
import {
  buttonTextStyle,
  centre,
  closeButton,
  fill,
  outlined,
  title,
  touch,
} from '../../framework/ui/widgets/looks/styles';
import { wordButton } from '../../framework/ui/widgets/parts/wordButton';
import { gainRow, itemIcon } from '../../items/icons/itemIcon';

const text = { size: 24, textColor: GameColor.$_DEF };
const yellow = { ...outlined, textColor: GameColor.$_YELLOW };
const button = { width: 146, height: 50 };
const frame = (name: string) => ({
  _frame: image(Pic.DIALOG, { ...fill, ...touch }),
  _title: label({ ...title, text: name }),
});

/** Damage and reward level, shown during the fight and on the result screen. */
export const yxsl2Skin = skin(
  { width: 550, height: 120 },
  {
    $_bg: image(Pic.DARKNESS, { width: 550, height: 120, alpha: 0.6 }),
    $_heroIcon: itemIcon({ x: 10, y: 8, hasTip: false }),
    $_bartext: label({ ...buttonTextStyle, x: 118, y: 10, width: 330, size: 23 }),
    $_drakbar: image(Pic.TRACK, { x: 118, y: 42, width: 330, height: 24 }),
    $_lightbar: image(Pic.BAR, { x: 118, y: 42, width: 0, height: 24 }),
    _level: label({ ...yellow, x: 290, y: 80, width: 124, size: 22, textAlign: 'right', text: '奖励等级' }),
    $_lvtext: label({ ...yellow, x: 418, y: 80, size: 22 }),
    $_showbtn: image('yxsl_chest_png', { x: 462, y: 18, width: 78, height: 78, ...touch }),
  },
);

export const yxslbuyviewSkin = skin(
  { width: 560, height: 380 },
  {
    ...frame('购买次数'),
    $_txtDesc1: label({ ...text, horizontalCenter: 0, y: 120, width: 480, textAlign: 'center' }),
    $_txtDesc2: label({ ...text, horizontalCenter: 0, y: 200, width: 480, textAlign: 'center' }),
    _cancel: group(
      { x: 90, bottom: 50, ...button },
      { $_btn1Back: image(Pic.BUTTON_BLUE, { ...fill, ...touch }), $_btn1Label: image('label_btn_cancel_png', centre) },
    ),
    _buy: group(
      { x: 324, bottom: 50, ...button },
      { $_btn2Back: image(Pic.BUTTON, { ...fill, ...touch }), $_btn2Label: image('label_btn_buy_png', centre) },
    ),
    $_btnCloseBack: closeButton,
  },
);

export const yxslshowviewSkin = skin(
  { width: 600, height: 280 },
  {
    ...frame('本次奖励'),
    _inset: image(Pic.INSET, { x: 30, y: 90, width: 540, height: 150 }),
    _scroller: scrollerTT(
      { x: 34, y: 92, width: 532, height: 146, scrollPolicyH: 'on', scrollPolicyV: 'off' },
      { $_scrollerContain: group({ height: 146 }) },
    ),
    $_closebtn: closeButton,
  },
);

/** Page of an activity hub. */
export const yxsl1Skin = skin(
  { width: 720, height: 892 },
  {
    // Begins above the skin, so that there is no gap below the tabs of the hub.
    $_bg: remote({ y: -16 }),
    $_boss: figure({ x: 360, y: 500 }),
    $_title: image('', { x: 24, y: 18 }),
    $_icon: image('', { x: 596, y: 88 }),
    $_icontext: image('', { x: 576, y: 180 }),
    $_help: image(Pic.HELP, { x: 650, y: 16, width: 54, height: 54, ...touch }),
    $_time: timeLabel('activityIV12', { ...outlined, x: 28, y: 104, size: 23, textColor: GameColor.$_YELLOW }),
    $_days: label({ ...outlined, ...text, x: 28, y: 138, size: 21 }),
    $_most: label({ word: 'heroTrialMost', ...yellow, x: 28, y: 180, size: 21 }),
    $_best: gainRow({ x: 28, y: 212, width: 280, iconWidth: 68, gap: 8 }),
    _plate: image(Pic.PAGE, { x: 10, y: 540, width: 700, height: 342 }),
    $_tag: label({ word: 'heroTrialHint', ...yellow, x: 36, y: 560, size: 24 }),
    $_levels: scrollerTT({ x: 24, y: 596, width: 672, height: 168, scrollPolicyH: 'on', scrollPolicyV: 'off' }),
    $_count: label({ ...text, x: 40, y: 806, width: 170 }),
    $_add: image(Pic.ADD, { x: 200, y: 795, width: 46, height: 46, ...touch }),
    $_fight: wordButton('label_btn_tiaozhan_png', { x: 260, y: 786, width: 200, height: 66, back: Pic.LARGE_BUTTON }),
  },
);
/** A damage level with its rewards. */
export const yxslLevelSkin = skin(
  { width: 224, height: 168 },
  {
    _backs: group({}, { _plate: image(Pic.ROW, { x: 4, width: 216, height: 164 }) }),
    _texts: group(
      {},
      {
        $_name: label({
          x: 8,
          y: 12,
          width: 208,
          size: 20,
          bold: true,
          textAlign: 'center',
          textColor: GameColor.$_DARK,
        }),
      },
    ),
    _icons: group({}, { $_gains: gainRow({ x: 10, y: 62, width: 204, iconWidth: 64, gap: 6, align: 'center' }) }),
  },
);
