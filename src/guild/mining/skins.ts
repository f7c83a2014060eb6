import { effect, figure, remote } from '../../core/ui/componentParts';
import { group, image, label, skin } from '../../engine';
import { FigureAction } from '../../framework/anim/FigureAction';
import { scrollerTT } from '../../framework/ui/scroll/scrollerTT';
import { GameColor } from '../../framework/ui/widgets/looks/GameColor';
import { Pic } from '../../framework/ui/widgets/looks/Pic';
import {
  buttonTextStyle,
  closeButton,
  fill,
  outlined,
  screenBackdrop,
  title,
  touch,
} from '../../framework/ui/widgets/looks/styles';
import { wordButton } from '../../framework/ui/widgets/parts/wordButton';
import { itemIcon } from '../../items/icons/itemIcon';
import { portrait, power, powerParts } from '../../login/portrait/player';

const middle = { textAlign: 'center' } as const;
const light = { ...outlined, size: 22, textColor: 0xfff4d8 };
const yellow = { ...light, textColor: GameColor.$_YELLOW };
const bright = { size: 22, textColor: GameColor.$_DEF };
const dark = { size: 21, textColor: GameColor.$_DARK };
const HP = 'comS9_Progress_red_png';

// Map

const layer = { width: 1280, height: 1486 };
/** All texts on the map have this font. */
const font = { fontFamily: 'SimHei' };

const countText = (x: number) => label({ ...light, ...middle, x, y: 67, width: 232 });
const countTime = (x: number) =>
  label({ ...outlined, ...middle, x, y: 94, width: 232, size: 18, textColor: GameColor.$_GREEN3 });
const foot = (x: number, source: string) => image(source, { x, y: 1176, width: 76, height: 76, ...touch });
const footText = (x: number, text: string) =>
  label({ ...buttonTextStyle, ...middle, x: x - 12, y: 1232, width: 100, size: 20, text });
/** Hidden button for developers, who draw the ways on the map with `CurveEditor`. */
const toolButton = (x: number, text: string) => wordButton(text, { x, y: 170, width: 150, height: 56, visible: false });
export const GMingMapViewSkin = skin(
  { width: 720, height: 1280 },
  {
    _night: screenBackdrop,
    $_scroller: scrollerTT(
      {
        width: 720,
        height: 1280,
        scrollPolicyH: 'on',
        scrollPolicyV: 'on',
        bounces: false,
      },
      {
        _land: group(layer, {
          $_bg: remote(),
          $_pointLayer: group(layer),
          _own: group(layer, {
            $_rewardLayer: group(
              { visible: false },
              {
                $_pgBg: image('jtwk_kuang1_png', { x: 26, y: 6 }),
                $_rewardIcon: remote({ x: 38, y: 18, width: 60, height: 60 }),
                $_pgCircle: image('jtwk_kuang2_png', { x: 26, y: 6 }),
                $_pgTxtBg: image('jtwk_di01_png', { x: 40, y: 74 }),
                $_pgTxt: label({ ...light, ...middle, ...font, x: 34, y: 74, width: 70, size: 20 }),
                $_clickReward: image('', { x: 20, y: 20, width: 78, height: 96, ...touch }),
              },
            ),
          }),
          $_playerLayer: group(
            { ...layer, touchEnabled: false, touchChildren: false },
            { $_playerDragon: figure({ scaleX: 0.5, scaleY: 0.5 }) },
          ),
          $_testLayer: group(layer),
        }),
      },
    ),
    $_lockClick: image('', { width: 720, height: 1280, ...touch, visible: false }),

    _counts: image(Pic.DARKNESS, { y: 50, width: 720, height: 112, alpha: 0.93 }),
    $_moveTxt: countText(6),
    $_moveTime: countTime(6),
    $_atkTxt: countText(244),
    $_atkTime: countTime(244),
    $_hpTxt: countText(482),
    $_hpTime: countTime(482),
    $_descTxt: label({ word: 'gMingIV7', ...light, ...middle, x: 20, y: 130, width: 680, size: 19 }),

    $_closeBtn: image(Pic.BACK, { x: 12, y: 1196, ...touch }),
    $_recordBtn: foot(416, 'jtwk_records_png'),
    _record: footText(416, '战报'),
    $_rewardBtn: foot(520, 'jtwk_rewards_png'),
    _reward: footText(520, '矿产'),
    $_ruleBtn: foot(624, Pic.HELP),
    _rule: footText(624, '规则'),

    $_testPlay: toolButton(20, 'Play'),
    $_unLockScroller: toolButton(190, 'Unlock'),
    $_addPoint: toolButton(360, 'Add'),
    $_clear: toolButton(530, 'Clear'),
  },
);

/** A mine or the base on the map. */
export const GMingMapPointSkin = skin(
  { width: 176, height: 232 },
  {
    $_modalImg: image('', { x: -13, y: 51, ...touch }),
    $_pointName: image('', { y: 168 }),
    $_personBg: image('jtwk_di02_png', { x: 25, y: 202 }),
    $_personIcon: image('jtwk_ren_png', { x: 43, y: 203 }),
    $_personNum: label({ ...outlined, ...middle, ...font, x: 67, y: 200, width: 24, size: 24, wordWrap: false }),
    $_flagBg: image('', { x: 90, y: 65, visible: false }),
    $_flagName: label({
      ...font,
      x: 120,
      y: 92,
      width: 36,
      height: 39,
      size: 18,
      lineSpacing: 3,
      textColor: 0xffffff,
      stroke: 2,
      strokeColor: 0,
      ...middle,
      verticalAlign: 'middle' as const,
      visible: false,
    }),
    $_singleImg: effect('', { x: 170, y: 92, scaleX: 0.4, scaleY: 0.4 }),
    $_tipBg: image('jtwk_di03_png', { x: 50, y: 95, visible: false }),
    $_tipTxt: label({ ...light, ...middle, ...font, x: 46, y: 100, width: 60, size: 20, visible: false }),
  },
);

// Window of a mine

const bonus = { ...bright, width: 300, size: 20 };
export const GMingPointViewSkin = skin(
  { width: 720, height: 1280 },
  {
    _back: image('', { x: 25, y: 107, width: 670, height: 1066 }),
    $_bg: remote({ x: 25, y: 107 }),
    $_titleImg: image('', { horizontalCenter: 0, y: 126 }),
    $_singleImg2: effect('', { x: 620, y: 220, scaleX: 0.6, scaleY: 0.6 }),
    _rates: image(Pic.SHADE, { x: 46, y: 190, width: 628, height: 96 }),
    $_txt1: label({ word: 'gMingIV2', ...yellow, x: 66, y: 204 }),
    $_rewardIcon: remote({ x: 150, y: 196, width: 40, height: 40 }),
    $_rewardTxt: label({ ...light, x: 196, y: 204, width: 300 }),
    $_holdTxt: label({ ...bonus, x: 66, y: 246 }),
    $_singleTxt: label({ ...bonus, x: 366, y: 246 }),
    $_scroller: scrollerTT({
      x: 28,
      y: 270,
      width: 664,
      height: 724,
      scrollPolicyH: 'on',
      scrollPolicyV: 'off',
    }),
    $_fullTxt: label({ ...yellow, ...middle, x: 60, y: 1050, width: 600, size: 26, visible: false }),
    $_costLayer: group({}, { $_moneyTxt: label({ ...light, ...middle, x: 60, y: 1004, width: 600 }) }),
    $_goBtn: wordButton('前往', { horizontalCenter: 0, y: 1052, width: 220, height: 72 }),
    $_closeBtn: image(Pic.CLOSE, { x: 648, y: 92, ...touch }),
  },
);

/**
 * Row of a list: a pit with its holder. The list draws the `_pits` of all rows first, then the `_figures` of all rows,
 * and so on.
 */
export const GMingPitItemSkin = skin(
  { width: 204, height: 220 },
  {
    _pits: group({}, { $_pitImg: image('', { x: 7, y: 24, ...touch }) }),
    _figures: group(
      { touchChildren: false },
      {
        $_figure: figure({
          x: 50,
          y: 130,
          scaleX: 0.5,
          scaleY: 0.5,
          action: FigureAction.$_MINING,
          rest: FigureAction.$_MINING,
        }),
      },
    ),
    _backs: group(
      { touchChildren: false },
      {
        $_flagBg: image('', { x: 134, y: 6, width: 62, height: 84 }),
        $_nameBg: image(Pic.DARKNESS, { x: 10, y: 152, width: 184, height: 54, alpha: 0.6 }),
        $_hpBg: image(Pic.TRACK, { x: 36, y: 182, width: 132, height: 18 }),
        $_hpBar: image(HP, { x: 39, y: 185, width: 126, height: 12 }),
      },
    ),
    _texts: group(
      { touchChildren: false },
      {
        $_guildName: label({
          x: 142,
          y: 16,
          width: 46,
          height: 64,
          size: 18,
          textColor: 0xffffff,
          stroke: 2,
          strokeColor: 0,
          ...middle,
          verticalAlign: 'middle' as const,
        }),
        $_nameTxt: label({ ...light, ...middle, x: 10, y: 157, width: 184, size: 18 }),
        $_hpTxt: label({ ...light, ...middle, x: 36, y: 179, width: 132, size: 18 }),
      },
    ),
  },
);

// Holder of a pit

const hero = (n: number) => itemIcon({ x: 45 + 106 * n, y: 268, width: 90 });
export const GMingPersonViewSkin = skin(
  { width: 604, height: 540 },
  {
    _frame: image(Pic.DIALOG, fill),
    _title: label({ ...title, text: '矿工' }),
    $_posImg: portrait({ x: 44, y: 88, width: 116 }),
    _level: image(Pic.TRACK, { x: 35, y: 172, width: 51, height: 32 }),
    $_lvTxt2: label({ ...middle, x: 35, y: 176, width: 51, size: 22, textColor: GameColor.$_SELF_NAME }),
    $_nameTxt: label({ ...bright, x: 182, y: 92, width: 380, size: 26 }),
    $_lvTxt: label({ ...bright, x: 182, y: 132 }),
    $_fightImg: power({ x: 182, y: 168 }, powerParts(41, 7, 36)),
    _line: image(Pic.LINE, { x: 40, y: 222, width: 524 }),
    _heroes: label({ ...bright, x: 44, y: 232, text: '出战阵容' }),
    $_icon1: hero(0),
    $_icon2: hero(1),
    $_icon3: hero(2),
    $_icon4: hero(3),
    $_icon5: hero(4),
    $_moneyTxtFight: label({ ...bright, ...middle, x: 40, y: 394, width: 524 }),
    $_dangBtn: wordButton('劝离', { x: 70, y: 434, width: 200, height: 66, back: Pic.BUTTON_BLUE }),
    $_fightBtn: wordButton('挑战', { x: 334, y: 434, width: 200, height: 66 }),
    $_closeBtn: closeButton,
  },
);

export const GMingBuyHpTipSkin = skin(
  { width: 560, height: 420 },
  {
    _frame: image(Pic.DIALOG, fill),
    $_titleTxt: label({ ...title, word: 'gMingIV39' }),
    $_txt1: label({ word: 'gMingIV40', ...bright, ...middle, x: 40, y: 96, width: 480 }),
    _inset: image(Pic.INSET, { x: 180, y: 140, width: 200, height: 56 }),
    $_hpTxt: label({ ...bright, ...middle, x: 180, y: 154, width: 200, size: 28 }),
    $_delBtn: wordButton('-1', { x: 84, y: 138, width: 84, height: 60, back: Pic.BUTTON_BLUE }),
    $_addBtn: wordButton('+1', { x: 392, y: 138, width: 84, height: 60, back: Pic.BUTTON_BLUE }),
    $_maxBtn: wordButton('补满', { x: 210, y: 208, width: 140, height: 56, back: Pic.BUTTON_BLUE }),
    $_descTxt: label({ ...bright, ...middle, x: 40, y: 280, width: 480, lineSpacing: 6 }),
    $_buyBtn: wordButton('购买', { horizontalCenter: 0, y: 338, width: 180, height: 62 }),
    $_closeBtn: closeButton,
  },
);

// Lists

const list = (name: string) => ({
  _frame: image(Pic.DIALOG, { ...fill, ...touch }),
  _title: label({ ...title, text: name }),
  $_scroller: scrollerTT({ x: 20, y: 78, width: 640, height: 816 }),
  $_closeBtn: closeButton,
});
export const GMingRecordViewSkin = skin({ width: 680, height: 920 }, list('战报'));
export const GMingRewardViewSkin = skin({ width: 680, height: 920 }, list('矿产'));

const HP_WIDTH = 126;
const side = { left: { icon: 16, text: 104 }, right: { icon: 542, text: 396 } };
const hpBack = (x: number) => image(Pic.TRACK, { x: x - 3, y: 68, width: HP_WIDTH + 6, height: 20 });
const hpBar = (x: number) => image(HP, { x, y: 71, width: HP_WIDTH, height: 14 });
const hpText = (x: number) => label({ ...light, ...middle, x, y: 68, width: HP_WIDTH, size: 18 });
const fighter = (x: number) => label({ ...dark, ...middle, x: x - 8, y: 36, width: 146, size: 18 });
const won = (x: number) => image('jtwk_win_png', { x, y: 8, visible: false });
export const GMingRecordItemSkin = skin(
  { width: 640, height: 158 },
  {
    _backs: group({}, { _back: image(Pic.ROW, { width: 640, height: 150 }) }),
    _icons: group(
      {},
      {
        $_iconLeft: itemIcon({ x: side.left.icon, y: 28, scaleX: 0.85, scaleY: 0.85 }),
        $_iconRight: itemIcon({ x: side.right.icon, y: 28, scaleX: 0.85, scaleY: 0.85 }),
      },
    ),
    _images: group(
      {},
      {
        _hpLeft: hpBack(side.left.text),
        _hpRight: hpBack(side.right.text),
        $_hpBarLeft: hpBar(side.left.text),
        $_hpBarRight: hpBar(side.right.text),
        $_winLeft: won(4),
        $_winRight: won(586),
        $_resultImg: image('', { x: 252, y: 34 }),
      },
    ),
    _texts: group(
      {},
      {
        $_nameLeft: fighter(side.left.text),
        $_nameRight: fighter(side.right.text),
        $_hpTxtLeft: hpText(side.left.text),
        $_hpTxtRight: hpText(side.right.text),
        $_timeTxt: label({ ...dark, ...middle, x: 240, y: 84, width: 160, size: 18, lineSpacing: 4 }),
      },
    ),
  },
);

export const GMingRewardItemSkin = skin(
  { width: 636, height: 161 },
  {
    _backs: group({}, { _back: image(Pic.ROW, { width: 636, height: 153 }) }),
    _images: group(
      {},
      {
        $_pointImg: image('', { x: 16, y: 4, width: 160, height: 112 }),
        $_pointName: image('', { x: 31, y: 114 }),
        $_rewardIcon: remote({ x: 280, y: 18, width: 40, height: 40 }),
      },
    ),
    _texts: group(
      {},
      {
        $_txt1: label({ ...dark, x: 204, y: 28, bold: true }),
        $_rewardTxt: label({ ...dark, x: 326, y: 28, width: 300 }),
        $_holdTxt: label({ ...dark, x: 204, y: 70, width: 420, size: 19 }),
        $_singleTxt: label({ ...dark, x: 204, y: 104, width: 420, size: 19 }),
      },
    ),
  },
);

/** Remaining HP of a player, on the result screen. */
export const GMingBattleEndHpItemSkin = skin(
  { width: 554, height: 42 },
  {
    _back: image(Pic.SHADE, { y: 1, width: 554, height: 33 }),
    $_nameLabel: label({ ...light, x: 20, y: 7, width: 230 }),
    $_score: label({ ...light, x: 262, y: 7, width: 160 }),
    $_arrow: image('', { x: 424, y: 5, width: 26, height: 26, visible: false }),
    $_changeScore: label({ ...light, x: 456, y: 7, width: 90 }),
  },
);
