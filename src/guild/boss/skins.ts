import { background, digits, figure } from '../../core/ui/componentParts';
import { timeLabel } from '../../core/ui/timeLabel';
import { group, image, label, skin } from '../../engine';
import { NumImageConfig } from '../../framework/anim/NumImageConfig';
import { scrollerTT } from '../../framework/ui/scroll/scrollerTT';
import { GameColor } from '../../framework/ui/widgets/looks/GameColor';
import { Pic } from '../../framework/ui/widgets/looks/Pic';
import { buttonTextStyle, outlined, touch } from '../../framework/ui/widgets/looks/styles';
import { wordButton } from '../../framework/ui/widgets/parts/wordButton';
import { wornTitle } from '../../growth/titles/wornTitle';
import { gainRow } from '../../items/icons/itemIcon';
import { power } from '../../login/portrait/player';
import { place } from '../../social/rankings/place';

const light = { ...outlined, size: 22, textColor: GameColor.$_DEF };
const yellow = { ...outlined, size: 22, textColor: GameColor.$_YELLOW };
const dark = { size: 22, textColor: GameColor.$_DARK };
const middle = { horizontalCenter: 0 } as const;
/** Background of a centred text, slightly larger than the text. */
const textBackground = image(Pic.DARKNESS, { left: -5, right: -5, top: -6, bottom: -6, alpha: 0.5 });

// Main screen

/** y of the area in which the figures stand, in pixels. */
const FIELD_Y = 206;
/** y of the panel with information and buttons, in pixels. */
const FOOTER_Y = 976;
const sideButton = (y: number) => ({ x: 12, y, width: 126, height: 52, back: Pic.BUTTON_BLUE });
export const Gboss2ViewSkin = skin(
  { width: 720, height: 1280 },
  {
    $_backLayer: group({ width: 720, height: 1280, ...touch }, { $_back: background() }),
    _field: group(
      { y: FIELD_Y },
      {
        $_others: group({}),
        _bossShade: image('comN1_shadow_png', { x: 360, y: 490, anchorX: 43, anchorY: 19, scaleX: 3, scaleY: 2.4 }),
        $_boss: figure({ x: 360, y: 490 }),
        $_self: group({ x: 360, y: 600 }),
      },
    ),

    $_timeLine: group(
      { ...middle, y: 26 },
      { _timeBack: textBackground, $_time: timeLabel('', { ...yellow, size: 24 }) },
    ),
    $_help: image(Pic.HELP, { x: 656, y: 12, width: 54, height: 54, ...touch }),
    $_hpGroup: group(
      { x: 150, y: 68, width: 420, height: 28 },
      {
        _hpBack: image(Pic.TRACK, { width: 420, height: 28 }),
        $_hpBar: image('comS9_Progress_red_png', { x: 4, y: 3, width: 412, height: 22 }),
        $_hpTxt: label({ ...light, y: 3, width: 420, size: 20, textAlign: 'center' }),
      },
    ),
    $_notices: group({ y: 108, width: 720, height: 34 }),

    $_rankBtn: wordButton('奖励', sideButton(520)),
    $_recBtn: wordButton('战况', sideButton(584)),

    $_treasures: group(
      { x: 594, y: 480 },
      {
        $_treasureTxt: label({ word: 'paimaiIV32', ...yellow, width: 118, size: 20, textAlign: 'center' }),
        $_scroller: scrollerTT({ y: 26, width: 120, height: 461 }),
      },
    ),

    _foot: image(Pic.PAGE, { x: 4, y: FOOTER_Y, width: 712, height: 300 }),
    _best: image(Pic.INSET, { x: 24, y: FOOTER_Y + 20, width: 390, height: 148 }),
    $_names: group({ x: 36, y: FOOTER_Y + 26 }),
    $_score1: group(
      { x: 432, y: FOOTER_Y + 20, width: 264, height: 70 },
      {
        _scoreBack1: image(Pic.INSET, { width: 264, height: 70 }),
        $_scoreTxt1: label({ ...light, y: 11, width: 264, size: 20, lineSpacing: 6, textAlign: 'center' }),
      },
    ),
    $_score2: group(
      { x: 432, y: FOOTER_Y + 98, width: 264, height: 70 },
      {
        _scoreBack2: image(Pic.INSET, { width: 264, height: 70 }),
        $_scoreTxt2: label({ ...light, y: 11, width: 264, size: 20, lineSpacing: 6, textAlign: 'center' }),
      },
    ),
    $_cnt1: label({ ...light, x: 246, y: FOOTER_Y + 180, width: 228, size: 20, textAlign: 'center' }),
    $_btn: wordButton('label_btn_tiaozhan_png', { x: 246, y: FOOTER_Y + 208, back: Pic.LARGE_BUTTON }),
    $_cd: group({ ...middle, y: FOOTER_Y + 228, visible: false }, { _cdBack: textBackground, $_cdTxt: label(yellow) }),
    $_cnt2: label({ ...light, x: 520, y: FOOTER_Y + 186, width: 146, size: 20, textAlign: 'center' }),
    $_grabBtn: wordButton('label_btn_qiangduo_png', { x: 520, y: FOOTER_Y + 214 }),
    $_close: image(Pic.BACK, { left: 12, bottom: 14, ...touch }),
  },
);

/** A player's figure. Its origin is at the feet. */
export const Gboss2FigureSkin = skin(
  {},
  {
    _shade: image('comN1_shadow_png', { x: -30, y: -13, scaleX: 0.7, scaleY: 0.7 }),
    $_figure: figure({ scaleX: 0.29, scaleY: 0.29 }),
    $_title: wornTitle({ x: -34, y: -138, scaleX: 0.28, scaleY: 0.28 }),
    $_name: label({ ...light, x: -70, y: -102, width: 140, size: 18, textAlign: 'center' }),
  },
);
export const Gboss2NameItemSkin = skin(
  { width: 360, height: 45 },
  {
    $_tag: image('', { x: 4, y: 4, width: 36, height: 36 }),
    $_name: label({ ...light, x: 50, y: 12, size: 20 }),
    $_score: label({ ...yellow, right: 8, y: 12, size: 20 }),
  },
);
export const Gboss2NoticeItemSkin = skin(
  { height: 34 },
  {
    $_back: image(Pic.DARKNESS, { height: 34, alpha: 0.5 }),
    $_content: label({ ...light, x: 5, y: 7, size: 20 }),
  },
);

// Panels above the main screen

const page = { width: 720, height: 994 };
const inset = (height: number) => image(Pic.INSET, { x: 24, y: 102, width: 672, height });
export const Gboss2RankViewSkin = skin(page, {
  _head: inset(116),
  $_rank: label({ ...yellow, x: 50, y: 126, size: 24 }),
  $_score: label({ ...light, x: 50, y: 166 }),
  $_gains: gainRow({ y: 109, width: 230, gap: 17, minCount: 2 }),
  $_scroller: scrollerTT({ x: 40, y: 230, width: 640, height: 730 }),
});
export const Gboss2RankItemSkin = skin(
  { width: 640, height: 138 },
  {
    _backs: group({}, { _back: image(Pic.ROW, { width: 640, height: 132 }) }),
    _places: group({}, { $_place: place({ x: 18, y: 28, words: 'guildBossIV11' }) }),
    _texts: group({}, { $_name: label({ ...dark, x: 108, y: 24, width: 284, size: 20, lineSpacing: 8 }) }),
    _icons: group(
      {},
      {
        $_gains: gainRow({ y: 15, width: 230, gap: 17, minCount: 2 }),
      },
    ),
  },
);

const powerParts = {
  _sign: image(Pic.POWER, { width: 24, height: 24 }),
  _power: digits(NumImageConfig.$_TYPE_FIGHT2, { x: 24, y: 2, scaleX: 0.9, scaleY: 0.9 }),
};
export const Gboss2GrabViewSkin = skin(page, {
  _head: inset(70),
  _powerTxt: label({ ...light, x: 46, y: 126, text: '我的战力' }),
  $_power: power({ x: 142, y: 125 }, powerParts),
  $_score: label({ ...yellow, x: 330, y: 126 }),
  $_scroller: scrollerTT({ x: 40, y: 184, width: 640, height: 800 }),
});
export const Gboss2GrabItemSkin = skin(
  { width: 640, height: 188 },
  {
    _backs: group({}, { _back: image(Pic.ROW, { width: 640, height: 182 }) }),
    _places: group({}, { $_place: place({ x: 14, y: 14 }) }),
    _texts: group(
      {},
      {
        $_name: label({ ...dark, x: 98, y: 18, size: 20, lineSpacing: 8 }),
        $_state: label({ ...dark, x: 452, y: 72, width: 180, size: 18, textAlign: 'center' }),
      },
    ),
    _powers: group({}, { $_power: power({ x: 462, y: 25 }, powerParts) }),
    _icons: group({}, { $_heroes: gainRow({ x: 22, y: 92, width: 420, iconWidth: 76, gap: 8 }) }),
    _buttons: group({}, { $_btn: wordButton('label_btn_qiangduo_png', { x: 468, y: 100 }) }),
  },
);

const caption = { ...buttonTextStyle, size: 24, textColor: GameColor.$_YELLOW };
export const Gboss2RecViewSkin = skin(page, {
  _frame: inset(860),
  $_nobody: image(Pic.NOBODY, { horizontalCenter: 0, y: 420 }),
  $_scroller: scrollerTT(
    { x: 40, y: 118, width: 640, height: 828 },
    {
      $_content: group(
        { width: 640 },
        {
          $_title1: label({ word: 'guildBossIV206', ...caption, x: 10, y: 6 }),
          $_txt1: label({ ...light, x: 10, width: 620, size: 20, bold: false }),
          $_line: image(Pic.LINE, { x: 10, width: 620 }),
          $_title2: label({ word: 'guildBossIV207', ...caption, x: 10 }),
          $_txt2: label({ ...light, x: 10, width: 620, size: 20, bold: false }),
        },
      ),
    },
  ),
});
