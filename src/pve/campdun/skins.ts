import { SjjlConst } from '../../activity/bonuswindows/SjjlConst';
import { sjjlTab } from '../../activity/bonuswindows/sjjlTab';
import { digits, effect, figure, remote } from '../../core/ui/componentParts';
import { timeLabel } from '../../core/ui/timeLabel';
import { group, image, label, skin } from '../../engine';
import { NumImageConfig } from '../../framework/anim/NumImageConfig';
import { scrollerTT } from '../../framework/ui/scroll/scrollerTT';
import { GameColor } from '../../framework/ui/widgets/looks/GameColor';
import { Pic } from '../../framework/ui/widgets/looks/Pic';
import { fill, outlined, title, touch, wideCloseButton } from '../../framework/ui/widgets/looks/styles';
import { wordButton } from '../../framework/ui/widgets/parts/wordButton';
import { gainRow, itemIcon } from '../../items/icons/itemIcon';
import type { CAMPS } from './CampDunConst';

const yellow = { ...outlined, textColor: GameColor.$_YELLOW };
const white = { ...outlined, textColor: 0xffffff };
const dark = { size: 20, textColor: GameColor.$_DARK };
const { $_TYPE_FIGHT2 } = NumImageConfig;

// Choice of a dungeon

/** Position of the picture with which the player chooses a camp's dungeon. */
const camp = (n: (typeof CAMPS)[number]) => ({ x: 40, y: 186 + 252 * (n - 1) });
const line = (n: (typeof CAMPS)[number], textColor: number) => ({
  ...outlined,
  x: 270,
  y: camp(n).y + 146,
  size: 24,
  textColor,
});
export const Lgmj1Skin = skin(
  { width: 720, height: 1000 },
  {
    $_back: remote({ y: 40, ...touch }),
    _caption: label({ ...title, ...outlined, top: 66, size: 36, text: '阵营副本' }),
    $_count: label({ ...yellow, horizontalCenter: 0, y: 136, size: 24 }),
    $_camp1: image('lgmj_camp_1_png', { ...camp(1), ...touch }),
    $_camp2: image('lgmj_camp_2_png', { ...camp(2), ...touch }),
    $_camp3: image('lgmj_camp_3_png', { ...camp(3), ...touch }),
    $_effect1: effect('', { x: 585, y: camp(1).y + 100 }),
    $_effect2: effect('', { x: 585, y: camp(2).y + 100 }),
    $_effect3: effect('', { x: 585, y: camp(3).y + 100 }),
    $_time1: timeLabel('campDunIV8', line(1, 0x26e300)),
    $_days1: label(line(1, 0xffffff)),
    $_time2: timeLabel('campDunIV8', line(2, 0x26e300)),
    $_days2: label(line(2, 0xffffff)),
    $_time3: timeLabel('campDunIV8', line(3, 0x26e300)),
    $_days3: label(line(3, 0xffffff)),
    $_bonus: sjjlTab(SjjlConst.$_ID_CAMPDUN, { x: 550, y: 720 }),
    $_close: image(Pic.CLOSE, { right: 4, top: 36, ...touch }),
  },
);

/** The screen that lists the difficulties of a dungeon. */
export const Lgmj2Skin = skin(
  { width: 720, height: 1280 },
  {
    $_backLayer: group({ width: 720, height: 1280, ...touch }, { $_back: remote() }),
    $_campLabel: image('', { x: 18, y: 78, width: 260, height: 76 }),
    $_help: image(Pic.HELP, { right: 16, top: 70, width: 54, height: 54, ...touch }),
    // Emblem of the camp with its effect
    $_campIcon: image('', { x: 462, y: 180, width: 160, height: 160 }),
    $_effect: effect('', { x: 542, y: 274 }),
    $_bonusText: label({ ...white, x: 38, y: 168, width: 420, size: 22, lineSpacing: 8 }),
    $_debuff: image('', { x: 38, y: 242, width: 50, height: 50, ...touch }),
    _debuffText: label({ ...yellow, x: 98, y: 256, size: 20, text: '其他阵营受到压制' }),
    $_count: label({ ...yellow, x: 38, y: 316, size: 24 }),
    $_scroller: scrollerTT({ x: 38, top: 372, bottom: 104, width: 644 }),
    $_closeBtn: image(Pic.BACK, { left: 12, bottom: 14, ...touch }),
  },
);
export const Lgmj3Skin = skin(
  { width: 644, height: 175 },
  {
    _backs: group({}, { _back: image(Pic.ROW, { width: 644, height: 168 }) }),
    _pictures: group({}, { $_diff: image('', { x: 12, y: 34, width: 96, height: 98 }) }),
    _texts: group(
      {},
      {
        $_name: label({ ...dark, x: 118, y: 14, size: 24, bold: true }),
        $_need: label({ ...dark, x: 370, y: 18, width: 262, textAlign: 'right' }),
        $_tag: label({ word: 'campDunIV33', ...dark, x: 224, y: 18, size: 18 }),
        _power: image(Pic.POWER, { x: 264, y: 12, width: 28, height: 28 }),
        $_power: digits($_TYPE_FIGHT2, { x: 294, y: 15, scaleX: 0.85, scaleY: 0.85 }),
      },
    ),
    _icons: group({}, { $_gains: gainRow({ x: 122, y: 52, width: 356, gap: 10 }) }),
    _buttons: group(
      {},
      {
        $_btnBack: image('', { x: 484, y: 70, width: 150, height: 56, ...touch }),
        $_btnLabel: image('', { y: 80 }),
      },
    ),
  },
);

// Team selection

const tab = (n: number, word: string) =>
  wordButton(word, { x: 44 + 160 * n, y: 548, width: 152, height: 54, back: Pic.TAB });
/** Position of a hero of the team: three are in the upper row, two in the lower one. `n` is 0 to 4. */
const placeOf = (n: number) => ({ x: n < 3 ? 53 + 104 * n : 105 + 104 * (n - 3), y: n < 3 ? 216 : 318 });
const slot = (n: number) => itemIcon({ ...placeOf(n), scaleX: 0.8, scaleY: 0.8, hasTip: false });
/** Touch areas in front of the heroes, because the effects on a hero's icon cover its neighbours. */
const area = (n: number) => image('', { ...placeOf(n), width: 94, height: 94, ...touch });
export const Lgmj4Skin = skin(
  { width: 720, height: 1130 },
  {
    _frame: image(Pic.DIALOG, fill),
    _caption: label({ ...title, text: '出战准备' }),
    _team: image(Pic.INSET, { x: 30, y: 96, width: 338, height: 430 }),
    _teamTag: label({ ...yellow, x: 30, y: 114, width: 338, textAlign: 'center', text: '我的队伍' }),
    _own: image(Pic.POWER, { x: 110, y: 156, width: 32, height: 32 }),
    $_fight: digits($_TYPE_FIGHT2, { x: 148, y: 160 }),
    $_hero0: slot(0),
    $_hero1: slot(1),
    $_hero2: slot(2),
    $_hero3: slot(3),
    $_hero4: slot(4),
    $_area0: area(0),
    $_area1: area(1),
    $_area2: area(2),
    $_area3: area(3),
    $_area4: area(4),
    $_need: label({ ...white, x: 40, y: 446, width: 318, size: 20, textAlign: 'center', lineSpacing: 6 }),
    _bossBack: image(Pic.INSET, { x: 378, y: 96, width: 312, height: 430 }),
    $_tag: label({ word: 'campDunIV34', ...yellow, x: 378, y: 114, width: 312, textAlign: 'center' }),
    _enemy: image(Pic.POWER, { x: 460, y: 156, width: 32, height: 32 }),
    $_power: digits($_TYPE_FIGHT2, { x: 498, y: 160 }),
    $_boss: figure({ x: 565, y: 435, scaleX: -1 }),
    $_tab0: tab(0, '全部'),
    $_tab1: tab(1, 'campDunIV20'),
    $_tab2: tab(2, 'campDunIV21'),
    $_tab3: tab(3, 'campDunIV22'),
    $_scroller: scrollerTT({ x: 60, y: 618, width: 600, height: 390 }),
    $_go: wordButton('label_btn_tiaozhan_png', { horizontalCenter: 0, bottom: 34 }),
    $_close: wideCloseButton,
  },
);
export const Lgmj5Skin = skin(
  { width: 120, height: 120 },
  {
    _icons: group({ touchChildren: false }, { $_hero: itemIcon({ x: 11, y: 8, hasTip: false }) }),
    $_topLayer: group(
      {},
      {
        _shade: image(Pic.ICON_COVER, { x: 11, y: 8 }),
        _tick: image(Pic.TICK, { x: 36, y: 32 }),
      },
    ),
    _taps: group({}, { $_area: image('', { width: 120, height: 120, ...touch }) }),
  },
);
