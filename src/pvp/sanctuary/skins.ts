import { digits, effect, figure, remote } from '../../core/ui/componentParts';
import { timeLabel } from '../../core/ui/timeLabel';
import { group, image, label, skin } from '../../engine';
import { NumImageConfig } from '../../framework/anim/NumImageConfig';
import { scrollerTT } from '../../framework/ui/scroll/scrollerTT';
import { GameColor } from '../../framework/ui/widgets/looks/GameColor';
import { Pic } from '../../framework/ui/widgets/looks/Pic';
import { closeButton, fill, outlined, title, touch } from '../../framework/ui/widgets/looks/styles';
import { wordButton } from '../../framework/ui/widgets/parts/wordButton';
import { skillIcon } from '../../hero/screens/skills/skillIcon';
import { gainRow } from '../../items/icons/itemIcon';
import { portrait } from '../../login/portrait/player';
import { LookContext } from '../../social/playercard/ArenaLookRole';
import { STEPS } from './ShengDianConst';

const onDark = { size: 22, textColor: GameColor.$_DEF };
const dark = { size: 22, textColor: GameColor.$_DARK };
const { $_TYPE_FIGHT2 } = NumImageConfig;

export const ShengDianPanelSkin = skin(
  { width: 720, height: 1280 },
  {
    $_backLayer: group({ width: 720, height: 1280, ...touch }, { $_back: remote() }),
    _title: label({ ...title, ...outlined, top: 26, size: 36, text: '圣殿' }),
    $_text: label({ ...onDark, horizontalCenter: 0, top: 78, size: 20 }),
    $_help: image(Pic.HELP, { right: 16, top: 24, width: 54, height: 54, ...touch }),
    $_scroller: scrollerTT({ x: 8, top: 116, bottom: 102, width: 704 }),
    $_closeBtn: image(Pic.BACK, { left: 12, bottom: 14, ...touch }),
  },
);
/** Row of a sanctuary with its title, boss and holder. */
export const ShengDianItemSkin = skin(
  { width: 704, height: 176 },
  {
    _backs: group({}, { $_back: image('', { width: 704, height: 168, ...touch }) }),
    _figures: group({}, { $_boss: figure({ x: 596, y: 146 }) }),
    _titles: group({}, { $_title: effect('', { x: 122, y: 84, scaleX: 0.9, scaleY: 0.9 }) }),
    _texts: group(
      {},
      {
        $_holder: label({ ...outlined, x: 244, y: 34, width: 270, size: 24, textColor: GameColor.$_YELLOW }),
        $_rank: label({ ...outlined, ...onDark, x: 244, y: 76 }),
        $_time: timeLabel('sanctuaryRests', { ...outlined, ...onDark, x: 244, y: 116, textColor: 0xffb27a, over: '' }),
        $_own: image(Pic.TICK, { x: 470, y: 30, width: 36, height: 36 }),
      },
    ),
  },
);

// Boss window

const tag = { ...outlined, size: 22, textColor: GameColor.$_YELLOW };
const bonus = (y: number) => label({ ...outlined, ...onDark, x: 462, y, width: 200, size: 20, textAlign: 'right' });
const choice = (n: number) =>
  wordButton(`强化${STEPS[n]}层`, { x: 60 + 206 * n, width: 188, height: 64, back: Pic.INSET, ...touch });
const CHOICES = 826;
export const ShengDianBossSkin = skin(
  { width: 720, height: 1090 },
  {
    _frame: image(Pic.DIALOG, { x: 24, y: 60, width: 672, height: 1010 }),
    $_backdrop: remote({ x: 129, y: 200 }),
    $_titlePart: group({ x: 238, y: 78, width: 244, height: 144 }),
    $_title: effect('', { x: 360, y: 150 }),
    _figures: group({}, { $_boss: figure({ x: 362, y: 568 }) }),

    _holderTag: image(Pic.CAPTION, { x: 48, y: 226, width: 160, height: 36 }),
    $_tag0: label({ ...tag, x: 48, y: 232, width: 160, textAlign: 'center' }),
    $_empty: image('shengdian_empty_png', { x: 68, y: 275, width: 118, height: 118 }),
    $_holder: portrait({ x: 68, y: 275, from: LookContext.FRIENDS }),
    $_name: label({ ...onDark, x: 38, y: 402, width: 180, textAlign: 'center' }),
    $_look: wordButton('查看', { x: 72, y: 436, width: 110, height: 46, back: Pic.STRETCHED_BUTTON }),

    _attrTag: image(Pic.CAPTION, { x: 502, y: 226, width: 160, height: 36 }),
    $_tag1: label({ ...tag, x: 502, y: 232, width: 160, textAlign: 'center' }),
    $_attr0: bonus(280),
    $_attr1: bonus(312),
    $_attr2: bonus(344),
    $_attr3: bonus(376),

    _power: image(Pic.POWER, { x: 296, y: 556, width: 36, height: 36 }),
    $_power: digits($_TYPE_FIGHT2, { x: 340, y: 562 }),

    _inset: image(Pic.INSET, { x: 48, y: 616, width: 624, height: 140 }),
    $_tag2: label({ ...tag, x: 62, y: 672, width: 70, textAlign: 'center' }),
    $_normalSkill: skillIcon({ x: 140, y: 648, scaleX: 0.95, scaleY: 0.95 }),
    $_angerSkill: skillIcon({ x: 225, y: 648, scaleX: 0.95, scaleY: 0.95 }),
    $_growth: label({ ...onDark, x: 330, y: 640, width: 330 }),
    $_rank: label({ ...onDark, x: 330, y: 676, width: 330, lineSpacing: 8, ...touch }),

    $_tag3: label({ ...tag, horizontalCenter: 0, y: 780 }),
    $_choices: group({ y: CHOICES }, { $_choice0: choice(0), $_choice1: choice(1), $_choice2: choice(2) }),
    $_frame: image(Pic.CHOSEN, { x: 61, y: CHOICES, width: 188, height: 64 }),

    $_tag4: label({ ...onDark, horizontalCenter: 0, y: 908, size: 20 }),
    $_rec: wordButton('挑战记录', { x: 152, y: 960, width: 176, back: Pic.BUTTON_BLUE }),
    $_fight: wordButton('挑战', { x: 392, y: 960, width: 176 }),
    $_closeBtn: image(Pic.CLOSE, { x: 638, y: 46, ...touch }),
  },
);

// Past victories

export const ShengDianRecSkin = skin(
  { width: 650, height: 980 },
  {
    _frame: image(Pic.DIALOG, fill),
    _caption: label({ ...title, text: '挑战记录' }),
    $_scroller: scrollerTT({ x: 34, y: 90, width: 582, height: 850 }),
    $_close: closeButton,
  },
);
export const ShengDianRecItemSkin = skin(
  { width: 582, height: 272 },
  {
    _backs: group({}, { _back: image('comS9_bg_3_png', { width: 582, height: 264 }) }),
    _texts: group(
      {},
      {
        $_nick: label({ ...dark, x: 18, y: 16, size: 24, bold: true }),
        $_time: label({ ...dark, x: 330, y: 20, width: 236, size: 20, textAlign: 'right' }),
        $_times: label({ ...dark, x: 18, y: 54 }),
        _power: image(Pic.POWER, { x: 14, y: 84, width: 28, height: 28 }),
        $_power: digits($_TYPE_FIGHT2, { x: 45, y: 86 }),
      },
    ),
    _icons: group({}, { $_heroes: gainRow({ x: 12, y: 128, width: 562, gap: 18, hasLevel: false }) }),
  },
);
