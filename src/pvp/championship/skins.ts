import { digits, effect, figure, remote } from '../../core/ui/componentParts';
import { group, type Image, image, type Label, label, type Part, rect, skin } from '../../engine';
import { NumImageConfig } from '../../framework/anim/NumImageConfig';
import { scrollerTT } from '../../framework/ui/scroll/scrollerTT';
import { celebrationText } from '../../framework/ui/widgets/looks/celebration';
import { GameColor } from '../../framework/ui/widgets/looks/GameColor';
import { Pic } from '../../framework/ui/widgets/looks/Pic';
import { centre, closeButton, fill, outlined, redMark, title, touch } from '../../framework/ui/widgets/looks/styles';
import { tabName } from '../../framework/ui/widgets/parts/tabName';
import { wordButton } from '../../framework/ui/widgets/parts/wordButton';
import { gainRow } from '../../items/icons/itemIcon';
import { portrait, power, powerParts } from '../../login/portrait/player';
import { place } from '../../social/rankings/place';
import { BRACKET_FIGHTS } from './ChampionshipConst';
import { opponents } from './views/Opponents';

const { $_TYPE_FIGHT2 } = NumImageConfig;
const onDark = { size: 22, textColor: GameColor.$_DEF };
const dark = { size: 22, textColor: GameColor.$_DARK };
const yellow = { ...outlined, textColor: GameColor.$_YELLOW };
const centred = { textAlign: 'center' } as const;
/** Parts of the power of each opponent. Give them different names, because names must be unique in a skin. */
const { _sign: powerSign, _power: powerDigits } = powerParts(30, 6);
const small = { height: 52, back: Pic.STRETCHED_BUTTON, ...touch };
/** Value of `from` for portraits that open the player's card when they are tapped. */
const OPENS_CARD = -1;

// Main screen

const tab = (n: number) => ({ x: 715 - 126 * (4 - n), y: 1176 });
export const Kf1v1WeekPanelSkin = skin(
  { width: 720, height: 1280 },
  {
    $_backLayer: group({ width: 720, height: 1280, ...touch }, { $_back: remote() }),
    $_content: group({ width: 720, height: 1280 }),
    $_closeBtn: image(Pic.BACK, { x: 8, y: 1178, ...touch }),
    $_btnTab0: image(Pic.TAB, tab(0)),
    $_btnTab1: image(Pic.TAB, tab(1)),
    $_btnTab2: image(Pic.TAB, tab(2)),
    $_btnTab3: image(Pic.TAB, tab(3)),
    $_btnTabLabel0: tabName('label_tab_kfbest1_png', 'label_tab_kfbest2_png', tab(0)),
    $_btnTabLabel1: tabName('label_tab_kflive1_png', 'label_tab_kflive2_png', tab(1)),
    $_btnTabLabel2: tabName('label_tab_kfbets1_png', 'label_tab_kfbets2_png', tab(2)),
    $_btnTabLabel3: tabName('label_tab_kfround1_png', 'label_tab_kfround2_png', tab(3)),
  },
);

/** Returns the nth button of the row at the top, from 0. */
const topButton = (n: number, text: string) => wordButton(text, { x: 14 + 156 * n, y: 0, width: 148, ...small });
/** Buttons in the row at the top. The views of the tabs set the row's `y` in `f___resize`. */
const topButtons = {
  $_btn1: topButton(0, '阵容'),
  $_btn2: topButton(1, '商店'),
  $_btn3: topButton(2, '积分榜'),
  $_btnHelp: image(Pic.HELP, { x: 656, y: 0, width: 50, height: 50, ...touch }),
};

// Top three of last week

export const Kf1v1WeekRank3ViewSkin = skin(
  { width: 720, height: 1280 },
  {
    $_btnLayer: group({ y: 62, width: 720, height: 54 }, { ...topButtons, $_btn4: topButton(3, '奖励') }),
    _ribbon: image(Pic.RIBBON, { horizontalCenter: 0, y: 146 }),
    _caption: label({ ...yellow, ...centred, x: 200, width: 320, y: 175, size: 28, text: '上届三强' }),
    $_items: group({ y: 216, width: 720, height: 660 }),
    _plate: rect({ x: 24, y: 908, width: 672, height: 246, color: 0x120d2c, alpha: 0.72, radius: 16 }),
    $_descTxt: label({ ...onDark, x: 56, y: 930, width: 610, lineSpacing: 14 }),
  },
);
const pedestal = (n: number, y: number) => image(`kfyvyzs_podium_${n}_png`, { x: 5, y, width: 230, height: 150 });
export const Kf1v1WeekRank3ItemSkin = skin(
  { width: 240, height: 520 },
  {
    $_back1: pedestal(1, 300),
    $_back2: pedestal(2, 300),
    $_back3: pedestal(3, 300),
    $_effect: effect('', { x: 120 }),
    $_figure: figure({ x: 120, y: 322, scaleX: 0.8, scaleY: 0.8 }),
    $_nameTxt: label({ ...yellow, ...centred, x: 0, width: 240, size: 22 }),
    $_btnBack: image(Pic.BUTTON_BLUE, { x: 42, y: 456, width: 156, height: 56, ...touch }),
    $_btnLabel: image('kfyvyzs_like_png', { x: 62, y: 466, width: 34, height: 34 }),
    $_zan: digits($_TYPE_FIGHT2, { y: 472 }),
    $_red: redMark(178, 446),
  },
);

// The tab with the live fight and the tab with bets. Both show two opponents.

const name = { ...yellow, size: 22 };
const side = (x: number) => ({ x, width: 300, height: 62 });
const versus = { ...celebrationText, horizontalCenter: 0, size: 48, text: 'VS' };
export const Kf1v1WeekGuessViewSkin = skin(
  { width: 720, height: 1280 },
  {
    _ribbon: image(Pic.RIBBON, { horizontalCenter: 0, y: 66 }),
    $_titleTxt: label({ ...yellow, ...centred, x: 160, width: 400, y: 95, size: 28 }),
    $_cdBack: image(Pic.SHADE, { x: 190, y: 162, width: 340, height: 36 }),
    $_cdTxt: label({ ...outlined, ...onDark, ...centred, x: 160, width: 400, y: 168 }),

    _left: rect({ ...side(14), y: 214, height: 118, color: 0x3a1220, alpha: 0.72, radius: 12 }),
    _right: rect({ ...side(406), y: 214, height: 118, color: 0x121e4a, alpha: 0.72, radius: 12 }),
    $_icon0: portrait({ x: 22, y: 224, width: 98, height: 98 }),
    $_icon1: portrait({ x: 600, y: 224, width: 98, height: 98 }),
    $_nameTxt0: label({ ...name, x: 130, y: 234, width: 182 }),
    $_nameTxt1: label({ ...name, x: 412, y: 234, width: 180, textAlign: 'right' }),
    $_power0: power({ x: 128, y: 280 }, { _sign0: powerSign, _digits0: powerDigits }),
    $_power1: power({ x: 424, y: 280 }, { _sign1: powerSign, _digits1: powerDigits }),
    _versus: label({ ...versus, y: 250 }),

    $_figures: opponents({ y: 590, width: 720, height: 300 }),
    $_winImg0: image('kfyvy_img_win_png', { x: 100, y: 346, visible: false }),
    $_winImg1: image('kfyvy_img_win_png', { x: 544, y: 346, visible: false }),
    $_btnLook0: wordButton('查看', { x: 22, y: 726, width: 110, ...small }),
    $_btnLook1: wordButton('查看', { x: 588, y: 726, width: 110, ...small }),
    $_btnPlay: wordButton('观看战斗', { x: 272, y: 722, width: 176, height: 60, ...touch }),
    $_btnLeft: image(Pic.ARROW, { x: 222, y: 732, scaleX: -1, ...touch }),
    $_btnRight: image(Pic.ARROW, { x: 498, y: 732, ...touch }),

    $_guessLayer: group(
      { y: 804, width: 720, height: 240 },
      {
        _plate: rect({ x: 14, y: 0, width: 692, height: 236, color: 0x120d2c, alpha: 0.72, radius: 16 }),
        $_rateBack: image('kfyvyzs_rate_2_png', { x: 34, y: 18, width: 652, height: 26 }),
        $_rateBar: image('kfyvyzs_rate_1_png', { x: 34, y: 18, width: 326, height: 26 }),
        $_guessNameTxt0: label({ ...name, x: 34, y: 60, width: 300 }),
        $_guessNameTxt1: label({ ...name, x: 386, y: 60, width: 300, textAlign: 'right' }),
        $_rateTxt0: label({ ...onDark, x: 34, y: 98, width: 300 }),
        $_rateTxt1: label({ ...onDark, x: 386, y: 98, width: 300, textAlign: 'right' }),
        $_btnGuess0: wordButton('支持', { x: 34, y: 148, width: 200, height: 64, ...touch }),
        $_btnGuess1: wordButton('支持', { x: 486, y: 148, width: 200, height: 64, back: Pic.BUTTON_BLUE, ...touch }),
        $_chosen0: image(Pic.TICK, { x: 242, y: 156, width: 46, height: 46, visible: false }),
        $_chosen1: image(Pic.TICK, { x: 432, y: 156, width: 46, height: 46, visible: false }),
      },
    ),
    $_btnBack: image(Pic.LARGE_BUTTON, { horizontalCenter: 0, y: 1070, ...touch }),
    $_btnLabel1: image('label_btn_kfmybets_png', { horizontalCenter: 0, y: 1082 }),
    $_btnLabel2: image('label_btn_kfteam_png', { horizontalCenter: 0, y: 1082, visible: false }),
  },
);

/** Text about the state of the championship, shown while there is no fight. */
export const Kf1v1WeekWarStopViewSkin = skin(
  { width: 720, height: 1280 },
  {
    $_btnLayer: group({ y: 62, width: 720, height: 54 }, topButtons),
    $_flag: remote({ x: 102, y: 255 }),
    _plate: rect({ x: 50, y: 700, width: 620, height: 260, color: 0x120d2c, alpha: 0.72, radius: 16 }),
    $_descTxt: label({ ...onDark, ...centred, x: 80, y: 740, width: 560, size: 24, lineSpacing: 12 }),
    $_look: wordButton('战斗记录', { x: 272, y: 898, width: 176, ...small }),
    $_xqTxt: label({ word: 'kf1v1WeekIV61', ...yellow, ...centred, x: 160, y: 978, width: 400, size: 22, ...touch }),
    $_btn: wordButton('调整阵容', { x: 250, y: 1050, width: 220, height: 70, back: Pic.LARGE_BUTTON, ...touch }),
  },
);

// The knock-out

/** Ids of the names in a bracket of eight players. First digit: round; second digit: position from top to bottom. */
const CELLS = ['11', '12', '13', '14', '15', '16', '17', '18', '21', '22', '23', '24', '31', '32'] as const;
type Cell = (typeof CELLS)[number];
/**
 * Ids of the lines: the id of a name, then 0 for the line before it, 1 for the line after it, or 2 for the vertical
 * line towards the next round.
 */
// biome-ignore format: a row for each round
const LINES = [
  '111', '112', '121', '122', '131', '132', '141', '142', '151', '152', '161', '162', '171', '172', '181', '182',
  '210', '211', '212', '220', '221', '222', '230', '231', '232', '240', '241', '242',
  '310', '311', '320', '321',
];
type Look = (typeof BRACKET_FIGHTS)[number];

const W = 178;
const H = 52;
const GAP = 44;
const STEP = 104;
const column = (level: number) => 6 + (level - 1) * (W + GAP);
/** Returns the vertical centre of a name. It is halfway between the two names that lead to it. */
const middle = (level: number, cell: number) => STEP * (2 ** (level - 1) * (cell - 0.5));

type Bracket = Record<`$_name${Cell}Txt`, Part<Label>> &
  Record<`$_name${Cell}Back` | `$_line${string}Img`, Part<Image>> &
  Record<`$_btnLook${Look}`, Part<Image>>;

function bracket(): Bracket {
  const parts: Record<string, Part<Image> | Part<Label>> = {};
  for (const line of LINES) {
    const [level, cell, piece] = [...line].map(Number);
    const right = column(level) + W;
    const y = middle(level, cell);
    const next = middle(level + 1, Math.ceil(cell / 2));
    const half = GAP / 2;
    parts[`$_line${line}Img`] = image(
      'comS9_line9_png',
      [
        { x: column(level) - half, y: y - 3, width: half, height: 6 },
        // The line between the two finalists is vertical and runs between their names.
        level === 3
          ? { x: column(3) + W / 2 - 3, y: Math.min(y, next), width: 6, height: Math.abs(next - y) }
          : { x: right, y: y - 3, width: half, height: 6 },
        { x: right + half - 3, y: Math.min(y, next) - 3, width: 6, height: Math.abs(next - y) + 6 },
      ][piece],
    );
  }
  for (const id of CELLS) {
    const [level, cell] = [...id].map(Number);
    const [x, y] = [column(level), middle(level, cell) - H / 2];
    parts[`$_name${id}Back`] = image('comS9_bg25_png', { x, y, width: W, height: H });
  }
  for (const id of CELLS) {
    const [level, cell] = [...id].map(Number);
    const [x, y] = [column(level), middle(level, cell) - 12];
    parts[`$_name${id}Txt`] = label({ ...outlined, ...centred, x: x + 2, y, width: W - 4, size: 19 });
  }
  for (const id of BRACKET_FIGHTS) {
    const [level, cell] = [...id].map(Number);
    const x = level === 3 ? column(3) + W / 2 - 24 : column(level) + W + GAP / 2 - 24;
    parts[`$_btnLook${id}`] = image('kfyvyzs_look_png', {
      x,
      y: middle(level + 1, cell) - 24,
      width: 48,
      height: 48,
      ...touch,
    });
  }
  return parts as unknown as Bracket;
}
const BRACKET = { x: 0, y: 330, width: 720, height: 8 * STEP };

export const Kf1v1WeekQ64ViewSkin = skin(
  { width: 720, height: 1280 },
  {
    $_layer64: group({ width: 720, height: 1280 }),
    $_layer8: group({ width: 720, height: 1280 }),
    $_titleTxt: label({ ...yellow, x: 20, y: 76, size: 26 }),
    $_cdBack: image(Pic.SHADE, { x: 14, y: 112, width: 320, height: 36 }),
    $_cdTxt: label({ ...outlined, ...onDark, x: 20, y: 118 }),
    $_btnGuess: wordButton('我的竞猜', { x: 546, y: 84, width: 160, ...small }),
    $_tab0: wordButton('kf1v1WeekIV69', { x: 134, y: 172, width: 216, height: 60, ...touch }),
    $_tab1: wordButton('kf1v1WeekIV70', { x: 370, y: 172, width: 216, height: 60, ...touch }),
  },
);
const arrow = { y: 248, ...touch };
export const Kf1v1WeekQ64R64ViewSkin = skin(
  { width: 720, height: 1280 },
  {
    $_titleTxt: label({ ...yellow, ...centred, x: 210, width: 300, y: 256, size: 28 }),
    $_btnLeft: image(Pic.ARROW, { x: 220, scaleX: -1, ...arrow }),
    $_btnRight: image(Pic.ARROW, { x: 500, ...arrow }),
    _bracket: group(BRACKET, bracket()),
    _cup: image('kfyvyzs_next_png', { x: 650, y: BRACKET.y + 4 * STEP - 32, width: 64, height: 64 }),
  },
);
export const Kf1v1WeekQ64R8ViewSkin = skin(
  { width: 720, height: 1280 },
  {
    _titleTxt: label({ ...yellow, ...centred, x: 210, width: 300, y: 256, size: 28, text: '冠军之路' }),
    _bracket: group(BRACKET, bracket()),
    _cup: image('kfyvyzs_cup_png', { x: 638, y: BRACKET.y + 4 * STEP - 124, width: 76, height: 76 }),
    $_champion: portrait({ x: 640, y: BRACKET.y + 4 * STEP - 36, width: 72, height: 72 }),
  },
);

// Bets

const step = { y: 330, width: 60, height: 60, back: Pic.STRETCHED_BUTTON, ...touch };
export const Kf1v1WeekGuessSureSkin = skin(
  { width: 600, height: 620 },
  {
    _frame: image(Pic.DIALOG, fill),
    _title: label({ ...title, text: '支持选手' }),
    $_descTxt: label({ word: 'kf1v1WeekIV41', ...onDark, ...centred, x: 40, y: 92, width: 520 }),
    $_nameTxt: label({ ...yellow, ...centred, x: 40, y: 130, width: 520, size: 30 }),
    $_betTxt: label({
      word: 'kf1v1WeekIV42',
      ...onDark,
      ...centred,
      x: 40,
      y: 186,
      width: 520,
      size: 20,
      lineSpacing: 8,
    }),
    _line: image(Pic.LINE, { x: 60, y: 262, width: 480 }),
    $_maxLabel: label({ word: 'kf1v1WeekIV43', ...onDark, x: 90, y: 284 }),
    $_maxTxt: label({ ...yellow, x: 330, y: 284, size: 22 }),
    $_btnMinus: wordButton('－', { x: 90, ...step }),
    _field: image(Pic.ROW, { x: 164, y: 330, width: 180, height: 60 }),
    $_numTxt: label({ ...dark, ...centred, x: 164, y: 346, width: 180, size: 28, bold: true }),
    $_btnPlus: wordButton('＋', { x: 358, ...step }),
    $_btnMax: wordButton('最大', { x: 432, ...step, width: 90 }),
    $_gainLabel: label({ word: 'kf1v1WeekIV44', ...onDark, x: 90, y: 424 }),
    $_gainTxt: label({ ...yellow, x: 330, y: 420, size: 28 }),
    $_btnCancel: wordButton('取消', { x: 80, y: 510, width: 190, height: 64, back: Pic.BUTTON_BLUE, ...touch }),
    $_btnSure: wordButton('确定', { x: 330, y: 510, width: 190, height: 64, ...touch }),
    $_close: closeButton,
  },
);

export const Kf1v1PushGuessSkin = skin(
  { width: 656, height: 800 },
  {
    $_aniLayer: group({}, { $_back: remote({ x: 20 }) }),
    $_hit: rect({ x: 20, y: 0, width: 616, height: 800, alpha: 0, ...touch }),
    $_titleTxt: label({ ...yellow, ...centred, x: 78, width: 500, y: 40, size: 32 }),
    $_icon0: portrait({ x: 48, y: 100, width: 90, height: 90 }),
    $_icon1: portrait({ x: 518, y: 100, width: 90, height: 90 }),
    $_nameTxt0: label({ ...name, x: 148, y: 108, width: 180 }),
    $_nameTxt1: label({ ...name, x: 330, y: 108, width: 180, textAlign: 'right' }),
    $_power0: power({ x: 146, y: 150 }, { _sign0: powerSign, _digits0: powerDigits }),
    $_power1: power({ x: 350, y: 150 }, { _sign1: powerSign, _digits1: powerDigits }),
    _versus: label({ ...versus, y: 226 }),
    $_figures: opponents({ y: 436, width: 656, height: 300, isNarrow: true }),
    $_btnLook0: wordButton('查看', { x: 50, y: 538, width: 110, ...small }),
    $_btnLook1: wordButton('查看', { x: 496, y: 538, width: 110, ...small }),
    $_descTxt1: label({ ...yellow, ...centred, x: 58, y: 592, width: 540, size: 24 }),
    $_descTxt2: label({ ...onDark, ...centred, x: 58, y: 630, width: 540, lineSpacing: 6 }),
    $_btnGo: wordButton('前往竞猜', { x: 228, y: 700, width: 200, height: 66, ...touch }),
  },
);

export const Kf1v1WeekJcViewSkin = skin(
  { width: 720, height: 970 },
  { $_scroller: scrollerTT({ x: 40, y: 100, width: 640, height: 850 }) },
);
/** Both players of a past fight and its result. */
const pastFight = {
  $_icon0: portrait({ x: 48, y: 14, width: 84, height: 84, from: OPENS_CARD }),
  $_icon1: portrait({ x: 232, y: 14, width: 84, height: 84, from: OPENS_CARD }),
  $_tagImg: image('kfyvy_img_win_png', { x: 150, y: 36 }),
  $_nameTxt0: label({ ...dark, ...centred, x: 0, y: 110, width: 180, size: 20, bold: true }),
  $_nameTxt1: label({ ...dark, ...centred, x: 184, y: 110, width: 180, size: 20, bold: true }),
};
const reportButtons = {
  $_btnPlay: wordButton('回放', { x: 508, y: 20, width: 116, ...small }),
  $_btnStat: wordButton('统计', { x: 508, y: 84, width: 116, ...small }),
};
const row = { _backs: group({}, { _back: image(Pic.ROW, { width: 640, height: 148 }) }) };
export const Kf1v1WeekJcItemSkin = skin(
  { width: 640, height: 154 },
  {
    ...row,
    _parts: group(
      {},
      {
        ...pastFight,
        ...reportButtons,
        $_descTxt0: label({ ...dark, x: 332, y: 16, width: 172, size: 20 }),
        $_descTxt1: label({ ...dark, x: 332, y: 46, width: 172, size: 18 }),
        $_moneyLabel: label({ ...dark, x: 332, y: 78, size: 20 }),
        $_moneyIcon: image('', { y: 74, width: 28, height: 28 }),
        $_moneyTxt: label({ y: 78, size: 20, bold: true }),
      },
    ),
  },
);
export const Kf1v1WeekRecordViewSkin = skin(
  { width: 720, height: 970 },
  { $_scroller: scrollerTT({ x: 40, y: 100, width: 640, height: 850 }) },
);
export const Kf1v1WeekRecordItemSkin = skin(
  { width: 640, height: 154 },
  {
    ...row,
    _parts: group(
      {},
      {
        ...pastFight,
        ...reportButtons,
        $_roundTxt: label({ ...dark, x: 332, y: 62, width: 172, size: 20 }),
      },
    ),
  },
);

// Rankings and rewards

export const Kf1v1WeekRank64ViewSkin = skin(
  { width: 720, height: 970 },
  {
    $_rankTxt: label({ ...yellow, x: 50, y: 106, size: 24 }),
    $_scoreTxt: label({ ...yellow, x: 420, y: 106, size: 24 }),
    $_scroller: scrollerTT({ x: 40, y: 150, width: 640, height: 800 }),
  },
);
export const Kf1v1WeekRank64ItemSkin = skin(
  { width: 640, height: 154 },
  {
    ...row,
    _parts: group(
      {},
      {
        $_place: place(
          { x: 14, y: 36, width: 72, height: 76, words: 'kf1v1WeekIV55' },
          {
            $_medal: image('', { ...centre, width: 72, height: 76 }),
            $_rankTxt: label({ ...dark, ...centre, bold: true }),
          },
        ),
        $_icon: portrait({ x: 104, y: 26, width: 94, height: 94 }),
        $_nameTxt: label({ ...dark, x: 214, y: 34, width: 240, size: 24, bold: true }),
        $_power: power({ x: 212, y: 80 }, powerParts(30, 6)),
        $_scoreTxt: label({ ...dark, x: 450, y: 62, width: 170, textAlign: 'right', size: 24 }),
      },
    ),
  },
);
export const Kf1v1WeekRwdViewSkin = skin(
  { width: 720, height: 970 },
  {
    $_captionTxt0: label({ word: 'kf1v1WeekIV16', ...yellow, x: 50, y: 104, size: 24 }),
    $_timeTxt: label({ ...onDark, x: 330, y: 106, width: 340, textAlign: 'right' }),
    $_scroller: scrollerTT({ x: 40, y: 144, width: 640, height: 622 }),
    _plate: image(Pic.INSET, { x: 30, y: 778, width: 660, height: 172 }),
    $_captionTxt1: label({ word: 'kf1v1WeekIV17', ...yellow, x: 50, y: 790, size: 24 }),
    $_rankTxt: label({ ...onDark, x: 50, y: 842, width: 210 }),
    $_gainTxt: label({ ...onDark, x: 50, y: 884, width: 210 }),
    $_gains: gainRow({ y: 828, width: 400, gap: 17, minCount: 2 }),
  },
);
export const Kf1v1WeekRwdItemSkin = skin(
  { width: 640, height: 154 },
  {
    ...row,
    _parts: group(
      {},
      {
        $_descTxt: label({ ...dark, ...centred, x: 16, y: 58, width: 200, size: 26, bold: true }),
        $_gains: gainRow({ y: 22, width: 400, gap: 17, minCount: 2 }),
      },
    ),
  },
);

export const Kf1v1WeekSettleViewSkin = skin(
  { width: 720, height: 620 },
  {
    $_frame: image('kfyvyzs_settle_png', { x: 0, y: 30, width: 720, height: 560, ...touch }),
    _ribbon: image(Pic.RIBBON, { horizontalCenter: 0, y: 6 }),
    _caption: label({ ...yellow, ...centred, x: 160, width: 400, y: 34, size: 30, text: '冠军诞生' }),
    $_items: group({ x: 20, y: 120, width: 680, height: 400 }),
    $_timeTxt: label({ ...onDark, ...centred, x: 60, y: 524, width: 600 }),
  },
);
const wreath = (n: number) => image(`kfyvyzs_wreath_${n}_png`, { x: 10, y: 0, width: 200, height: 200 });
export const Kf1v1WeekSettleItemSkin = skin(
  { width: 220, height: 300 },
  {
    $_back1: wreath(1),
    $_back2: wreath(2),
    $_back3: wreath(3),
    $_icon: portrait({ x: 55, y: 46, width: 110, height: 110 }),
    $_nameBack: image(Pic.SHADE, { y: 206, height: 40 }),
    $_nameTxt: label({ ...yellow, ...centred, x: 0, y: 214, width: 220, size: 22 }),
  },
);
