import { remote } from '../../../core/ui/componentParts';
import { timeLabel } from '../../../core/ui/timeLabel';
import { group, image, label, skin } from '../../../engine';
import { scrollerTT } from '../../../framework/ui/scroll/scrollerTT';
import { GameColor } from '../../../framework/ui/widgets/looks/GameColor';
import { Pic } from '../../../framework/ui/widgets/looks/Pic';
import { closeButton, fill, outlined, title, touch } from '../../../framework/ui/widgets/looks/styles';
import { wordButton } from '../../../framework/ui/widgets/parts/wordButton';
import { QuanMingConst } from '../../goalrace/QuanMingConst';
import { raceButton } from '../../goalrace/raceButton';
import { chosenPrize } from '../chosenPrize';
import { drawButton } from '../drawButton';
import { drawHelpButton } from '../drawHelpButton';

const bright = { ...outlined, size: 22, textColor: GameColor.$_DEF };
const middle = { textAlign: 'center' as const };

/** A hub page with prizes in a ring around the grand prize. */
export const xyzm1Skin = skin(
  { width: 720, height: 892 },
  {
    // The backgrounds extend upwards to the hub's strip of entries.
    _night: image(Pic.DARKNESS, { y: -16, width: 720, height: 908 }),
    $_bg: remote({ y: -16 }),
    $_time: timeLabel('activityIV12', { ...bright, ...middle, y: 82, width: 720 }),
    $_des: label({ word: 'xyzmIV3', ...bright, ...middle, x: 110, y: 110, width: 500, size: 20 }),
    $_bizhong: image('xyzm_bizhong_png', { x: 22, y: 96, width: 96, height: 96 }),
    $_help: drawHelpButton(14),
    $_race: raceButton(QuanMingConst.$_QUANMING_CROSS_XINYUAN, 12_508, 'xinyuan_chongbang_eff', { x: 622, y: 92 }),

    $_ticket: group(
      { x: 16, y: 16, width: 176, height: 46 },
      {
        _shade: image(Pic.SHADE, { ...fill }),
        $_ticketIcon: image('', { x: 4, y: 2, width: 42, height: 42 }),
        $_held: label({ ...bright, x: 52, y: 12, width: 78, size: 24 }),
        $_add: image(Pic.ADD, { x: 134, y: 3, width: 40, height: 40, ...touch }),
      },
    ),

    $_slots: group({}),
    $_magic: group({}),
    $_itemgroup: chosenPrize({ x: 282, y: 322 }),
    $_itemreturn: wordButton('更换', { x: 302, y: 462, width: 110, height: 44, back: Pic.BUTTON_BLUE }),

    _plate: image(Pic.SHADE, { x: 90, y: 654, width: 540, height: 40 }),
    $_descount: label({ ...bright, ...middle, x: 90, y: 662, width: 540, size: 24, textColor: GameColor.$_YELLOW }),
    $_freetext: label({ ...bright, ...middle, x: 46, y: 706, width: 290 }),
    $_zstext: label({ ...bright, ...middle, x: 384, y: 706, width: 290 }),
    $_one: drawButton('召唤1次', { x: 66, y: 742, back: Pic.BUTTON_BLUE, freeWord: 'shopIV11' }),
    $_ten: drawButton('召唤10次', { x: 404, y: 742 }),
  },
);

const filter = (word: string, x: number) => wordButton(word, { x, y: 118, width: 126, height: 57, back: Pic.TAB });

/** The dialog for choosing the grand prize. */
export const xyzm2Skin = skin(
  { width: 680, height: 820 },
  {
    _frame: image(Pic.DIALOG, fill),
    _title: label({ ...title, text: '选择心愿大奖' }),
    $_close: closeButton,
    $_des: label({ word: 'xyzmIV10', ...bright, ...middle, x: 40, y: 82, width: 600 }),
    $_all: filter('全部', 70),
    $_camp1: filter('heroIV219', 208),
    $_camp2: filter('heroIV220', 346),
    $_camp3: filter('heroIV221', 484),
    _inset: image(Pic.INSET, { x: 28, y: 184, width: 624, height: 520 }),
    $_scroller: scrollerTT({ x: 40, y: 196, width: 600, height: 496 }),
    $_cancel: wordButton('取消', { x: 100, y: 722, width: 200, height: 64, back: Pic.BUTTON_BLUE }),
    $_sure: wordButton('确定', { x: 380, y: 722, width: 200, height: 64 }),
  },
);
