import { group, image, label, skin } from '../../engine';
import { GameColor } from '../../framework/ui/widgets/looks/GameColor';
import { Pic } from '../../framework/ui/widgets/looks/Pic';
import { centre, outlined, redMark, title } from '../../framework/ui/widgets/looks/styles';
import { wordButton } from '../../framework/ui/widgets/parts/wordButton';
import { gainRow } from '../../items/icons/itemIcon';

export const YuekaSkin = skin({ width: 720, height: 892 }, { $_cards: group({}) });

const button = { width: 196, height: 62 };
const tag = { size: 22, bold: true, textColor: GameColor.$_YELLOW_3 };

/** The card and the recharge progress on the left, the immediate and daily rewards on the right. */
export const YuekaItemSkin = skin(
  { width: 690, height: 420 },
  {
    $_back: image('', { width: 690, height: 420 }),
    $_tag1: label({ word: 'chargeIV35', x: 354, y: 30, ...tag }),
    _plate: image(Pic.SHADE, { x: 344, y: 62, width: 330, height: 44 }),
    _gem: image('comN1_money_gold_png', { x: 354, y: 66, width: 36, height: 36 }),
    $_desc: label({ x: 398, y: 70, size: 26, textColor: 0xffffff, ...outlined }),
    $_tag2: label({ word: 'chargeIV36', x: 354, y: 134, ...tag }),
    $_gains: gainRow({ x: 354, y: 176, width: 316, gap: 11 }),
    $_progress: label({ x: 34, y: 332, width: 356, size: 20, textAlign: 'center', textColor: 0xffffff, ...outlined }),
    $_track: image(Pic.TRACK, { x: 31, y: 360, width: 362, height: 26 }),
    $_bar: image(Pic.BAR, { x: 34, y: 363, height: 20 }),
    $_buttons: group(
      { x: 452, y: 330, ...button },
      { $_btnBack: image(Pic.LARGE_BUTTON, button), $_btnLabel: image('', centre) },
    ),
    $_red: redMark(632, 322),
    $_got: image(Pic.CLAIMED, { x: 492, y: 318 }),
    $_left: label({
      x: 440,
      y: 388,
      width: 220,
      size: 20,
      textAlign: 'center',
      textColor: GameColor.$_YELLOW,
      ...outlined,
    }),
  },
);

/** Notice about an expired card. */
export const YuekaTipsSkin = skin(
  { width: 560, height: 430 },
  {
    _back: image(Pic.DIALOG, { width: 560, height: 430 }),
    $_title: label(title),
    $_icon: image('', { horizontalCenter: 0, y: 84, width: 140, height: 140 }),
    $_desc: label({
      x: 40,
      y: 240,
      width: 480,
      size: 24,
      lineSpacing: 8,
      textAlign: 'center',
      textColor: GameColor.$_DEF,
    }),
    $_go: wordButton('label_btn_ljqw_png', { horizontalCenter: 0, y: 348 }),
  },
);
