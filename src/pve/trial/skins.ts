import { effect, remote } from '../../core/ui/componentParts';
import { group, type Image, image, label, type Part, skin } from '../../engine';
import type { WordKey } from '../../framework/LangManager_T';
import { scrollerTT } from '../../framework/ui/scroll/scrollerTT';
import { GameColor } from '../../framework/ui/widgets/looks/GameColor';
import { Pic } from '../../framework/ui/widgets/looks/Pic';
import {
  buttonTextStyle,
  fill,
  outlined,
  title,
  touch,
  wideCloseButton,
} from '../../framework/ui/widgets/looks/styles';
import { wordButton } from '../../framework/ui/widgets/parts/wordButton';
import { itemIcon } from '../../items/icons/itemIcon';
import { levelBadge } from '../../items/icons/levelBadge';

const yellow = { ...outlined, textColor: GameColor.$_YELLOW };
const white = { ...outlined, textColor: 0xffffff };

// Display during a fight

const DIGITS = [1, 2, 3, 4, 5, 6, 7, 8, 9, 0] as const;
type Flights<R extends number> = Record<`$_rewardIconTween${R}${(typeof DIGITS)[number]}`, Part<Image>>;
/** Icons that move to one of the two rewards after a victory. */
const flights = <R extends number>(row: R) =>
  Object.fromEntries(
    DIGITS.map((n) => [`$_rewardIconTween${row}${n}`, image('', { visible: false, width: 40, height: 40 })]),
  ) as Flights<R>;
const reward = (x: number) => ({ x, y: 70, width: 36, height: 36 });

export const NShilianBattleTopSkin = skin(
  { width: 650, height: 112 },
  {
    _back: image(Pic.SHADE, { ...fill, right: 70 }),
    $_buffIcon: remote({ x: 4, y: 6, width: 100, height: 100 }),
    $_level: label({ ...yellow, x: 116, y: 8, size: 30 }),
    $_level0: label({ ...white, x: 300, y: 16, size: 20 }),
    $_buff: label({ ...white, x: 116, y: 46, width: 440, size: 20 }),
    $_reward: label({ ...white, x: 116, y: 78, size: 20 }),
    $_rewardIcon1: image('', { ...reward(232), visible: false }),
    $_reward1: label({ ...yellow, x: 272, y: 78, size: 22, visible: false }),
    $_rewardIcon2: image('', { ...reward(382), visible: false }),
    $_reward2: label({ ...yellow, x: 422, y: 78, size: 22, visible: false }),
    $_outImg: image(Pic.BACK, { x: 588, y: 0, ...touch }),
    ...flights(1),
    ...flights(2),
  },
);
export const NShilianBattleRightSkin = skin(
  { width: 110, height: 140 },
  {
    $_iconBg: image(Pic.SLOT, { width: 98, height: 103, ...touch }),
    $_layer1: group(
      {},
      {
        $_gift: itemIcon({ hasTip: false, minCount: 0 }),
        $_light: effect('diamond_purple', { x: 48, y: 48, visible: false }),
      },
    ),
    $_txt: label({ ...yellow, x: -11, y: 106, width: 120, size: 18, textAlign: 'center' }),
  },
);

// Blessings

const SLOT = 124;
type Five = 1 | 2 | 3 | 4 | 5;
const place = (n: Five) => ({ x: 54 + SLOT * (n - 1), y: 130 });
const slotBack = (n: Five) => image(Pic.SLOT, { ...place(n), width: 112, height: 117 });
const slotIcon = (n: Five) => itemIcon({ x: place(n).x + 7, y: place(n).y + 7 });
const bar = (n: Five) => ({ x: place(n).x + 10, y: place(n).y + 124, width: 91, height: 14 });
const track = (n: Five) => image(Pic.TRACK, bar(n));
const hp = (n: Five) => image(Pic.BAR, bar(n));
const team = {
  $_posBg1: slotBack(1),
  $_posBg2: slotBack(2),
  $_posBg3: slotBack(3),
  $_posBg4: slotBack(4),
  $_posBg5: slotBack(5),
  $_icon1: slotIcon(1),
  $_icon2: slotIcon(2),
  $_icon3: slotIcon(3),
  $_icon4: slotIcon(4),
  $_icon5: slotIcon(5),
  $_progressBg1: track(1),
  $_progressBg2: track(2),
  $_progressBg3: track(3),
  $_progressBg4: track(4),
  $_progressBg5: track(5),
  $_progress1: hp(1),
  $_progress2: hp(2),
  $_progress3: hp(3),
  $_progress4: hp(4),
  $_progress5: hp(5),
};

export const NShilianCheckBuffTipSkin = skin(
  { width: 720, height: 860 },
  {
    _frame: image(Pic.DIALOG, fill),
    _caption: label({ ...title, text: '试炼祝福' }),
    $_txt0: label({ ...white, horizontalCenter: 0, y: 88, size: 24 }),
    ...team,
    $_txt1: label({ word: 'nShilianIV1', ...yellow, horizontalCenter: 0, y: 296, size: 26 }),
    $_scroller: scrollerTT({ x: 40, y: 340, width: 640, height: 440 }),
    $_timeTxt: label({ ...white, horizontalCenter: 0, y: 796, size: 22 }),
    $_closeImg: wideCloseButton,
  },
);
export const NShilianBuffItemSkin = skin(
  { width: 640, height: 138 },
  {
    _backs: group({}, { $_btnBg: image(Pic.ROW, { width: 640, height: 134, ...touch }) }),
    $_layer1: group({}, { $_buffImg: remote({ x: 10, y: 5, width: 124, height: 124 }) }),
    _texts: group(
      {},
      {
        $_descTxt: label({
          x: 152,
          y: 22,
          width: 326,
          size: 24,
          bold: true,
          lineSpacing: 10,
          textColor: GameColor.$_DARK,
        }),
      },
    ),
    _buttons: group({}, { $_choose: wordButton('选择', { x: 486, y: 40, width: 138, height: 56 }) }),
  },
);

// Team selection

const tab = (n: number) => image(Pic.TAB, { x: 24 + 160 * n, y: 294, width: 152, height: 54, ...touch });
const tabWord = (n: number, word: WordKey) =>
  label({ ...buttonTextStyle, word, x: 24 + 160 * n, y: 306, width: 152, textAlign: 'center' });
const empty = (n: Five) => image(Pic.ADD, { x: place(n).x + 36, y: place(n).y + 38, width: 40, height: 40 });

export const NShilianReadyFightViewSkin = skin(
  { width: 680, height: 1050 },
  {
    _frame: image(Pic.DIALOG, fill),
    _caption: label({ ...title, text: '试炼队伍' }),
    $_txt0: label({ word: 'nShilianIV39', ...white, horizontalCenter: 0, y: 72, size: 22 }),
    _team: group(
      { x: -18, y: -24 },
      {
        ...team,
        $_iconBack1: empty(1),
        $_iconBack2: empty(2),
        $_iconBack3: empty(3),
        $_iconBack4: empty(4),
        $_iconBack5: empty(5),
      },
    ),
    $_txt1: label({ word: 'nShilianIV40', ...white, horizontalCenter: 0, y: 258, size: 22 }),
    $_camps: group(
      {},
      {
        $_camp0: tab(0),
        $_camp1: tab(1),
        $_camp2: tab(2),
        $_camp3: tab(3),
        $_campSelect: image(Pic.TAB_CHOSEN, { y: 294, width: 146, height: 54 }),
        _word0: tabWord(0, 'shopAllCamps'),
        _word1: tabWord(1, 'heroIV219'),
        _word2: tabWord(2, 'heroIV220'),
        _word3: tabWord(3, 'heroIV221'),
      },
    ),
    $_scroller: scrollerTT({ x: 40, y: 367, width: 600, height: 552 }),
    $_ring: effect('guide_eff', { x: 100, y: 430, visible: false, touchChildren: false }),
    $_fight: wordButton('label_btn_tiaozhan_png', { horizontalCenter: 0, y: 940, back: Pic.LARGE_BUTTON }),
    $_closeImg: wideCloseButton,
  },
);
export const HeroNShilianItemSkin = skin(
  { width: 120, height: 138 },
  {
    _areas: group({}, { $_iconBack: image(Pic.SLOT, { x: 11, y: 12, width: 98, height: 103, ...touch }) }),
    _icons: group({}, { $_icon1: itemIcon({ x: 11, y: 12, hasTip: false, hasLevel: false }) }),
    _marks: group(
      {},
      {
        $_addImg: image(Pic.ADD, { x: 40, y: 43, width: 40, height: 40 }),
        $_lvLayer: levelBadge({ x: 6, y: 13 }),
        $_selectLayer: group(
          { width: 120, height: 126, visible: false },
          {
            _frame: image(Pic.CHOSEN, { x: 5, y: 7, width: 110, height: 113 }),
            _tick: image(Pic.TICK, { horizontalCenter: 0, verticalCenter: 0 }),
          },
        ),
      },
    ),
  },
);
