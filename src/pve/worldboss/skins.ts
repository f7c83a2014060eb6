import { SjjlConst } from '../../activity/bonuswindows/SjjlConst';
import { sjjlTab } from '../../activity/bonuswindows/sjjlTab';
import { QuanMingConst } from '../../activity/goalrace/QuanMingConst';
import { raceButton } from '../../activity/goalrace/raceButton';
import { digits, effect, figure, remote } from '../../core/ui/componentParts';
import { group, image, label, skin } from '../../engine';
import { NumImageConfig } from '../../framework/anim/NumImageConfig';
import { scrollerTT } from '../../framework/ui/scroll/scrollerTT';
import { GameColor } from '../../framework/ui/widgets/looks/GameColor';
import { Pic } from '../../framework/ui/widgets/looks/Pic';
import { buttonTextStyle, outlined, screenBackdrop, touch } from '../../framework/ui/widgets/looks/styles';
import { wordButton } from '../../framework/ui/widgets/parts/wordButton';
import { gainRow, itemIcon } from '../../items/icons/itemIcon';
import { portrait } from '../../login/portrait/player';
import { LookContext } from '../../social/playercard/ArenaLookRole';
import { place } from '../../social/rankings/place';
import { claim } from '../../tasks/claim';
import { SELECTED_ITEM } from './VivoConst';

const { $_TYPE_FIGHT2 } = NumImageConfig;
const inLine = { layout: 'horizontal', verticalAlign: 'middle', gap: 4 } as const;
const light = { ...outlined, size: 22, textColor: GameColor.$_DEF };
const yellow = { ...outlined, size: 22, textColor: GameColor.$_YELLOW };
const dark = { size: 22, textColor: GameColor.$_DARK };

const tab = { width: 164, height: 60, ...touch };
const tabLabel = { ...buttonTextStyle, size: 24, y: 16, width: 164, textAlign: 'center' } as const;
const BOTTOM = { bottom: 16 };

export const Vivo2PanelSkin = skin(
  { width: 720, height: 1280 },
  {
    _night: screenBackdrop,
    $_backLayer: group({ width: 720, height: 1280, ...touch }, { $_back: remote({ x: -20, y: -20 }) }),
    $_bossLayer: group({ x: 360, y: 432 }, { $_boss: figure({ scaleX: 0.8, scaleY: 0.8 }) }),
    $_hpBack: image(Pic.TRACK, { x: 247, y: 84, width: 226, height: 26, visible: false }),
    $_hpValImg: image('comS9_Progress_red_png', { x: 251, y: 87, width: 218, height: 20, visible: false }),
    $_txtTime: label({ ...light, x: 247, y: 85, width: 226, size: 20, textAlign: 'center', visible: false }),

    $_killerLayer: group(
      { x: 12, y: 84, visible: false },
      {
        _killerShade: image(Pic.DARKNESS, { width: 164, height: 160, alpha: 0.45 }),
        _killerTag: label({ ...yellow, y: 6, width: 164, size: 20, textAlign: 'center', text: '最后一击' }),
        $_killerBack: portrait({ x: 37, y: 34, width: 90, from: LookContext.FRIENDS }),
        $_killerName: label({ ...light, y: 130, width: 164, size: 20, textAlign: 'center' }),
      },
    ),
    $_taskBtn: wordButton('挑战奖励', { x: 12, y: 256, width: 164, height: 52, back: Pic.STRETCHED_BUTTON }),
    $_bonus: sjjlTab(SjjlConst.$_ID_VIVO, { x: 600, y: 100 }),
    // `Vivo2Panel` handles taps on this button.
    $_chongbang: raceButton(QuanMingConst.$_QUANMING_CROSS_VIVO, 0, 'vivo_chongbang_eff', {
      x: 604,
      y: 200,
      picture: 'vivo_chongbang_png',
    }),
    $_btnHelpBack: image(Pic.HELP, { x: 650, y: 318, width: 54, height: 54, ...touch }),
    $_chatLayer: group(
      { y: 402, horizontalCenter: 0, height: 30, visible: false, ...inLine },
      {
        $_chatTxt: label({ ...light, size: 21 }),
        $_chatNum: digits($_TYPE_FIGHT2, { height: 22 }),
        $_chatTxt2: label({ ...light, size: 21 }),
      },
    ),

    $_bossScroller: scrollerTT({
      x: 44,
      y: 442,
      width: 632,
      height: SELECTED_ITEM.height + 6,
      scrollPolicyH: 'on',
      scrollPolicyV: 'off',
    }),
    $_arrowL: image(Pic.ARROW, { x: 2, y: 516, width: 40, height: 40, scaleX: -1, anchorX: 40, ...touch }),
    $_arrowR: image(Pic.ARROW, { x: 678, y: 516, width: 40, height: 40, ...touch }),

    $_views: group({ y: 650, width: 720 }),

    $_btnCloseBack: image(Pic.BACK, { left: 12, bottom: 14, ...touch }),
    _tab1: group(
      { right: 184, ...BOTTOM, width: 164, height: 60 },
      { $_btnTab1Back: image(Pic.TAB, tab), $_btnTab1Label: label({ ...tabLabel, text: '世界首领' }) },
    ),
    _tab2: group(
      { right: 12, ...BOTTOM, width: 164, height: 60 },
      {
        $_btnTab2Back: image(Pic.TAB, tab),
        $_btnTab2Label1: label({ ...tabLabel, text: 'VIP首领' }),
        $_btnTab2Label2: image(Pic.LOCK, { x: 126, y: -10, width: 38, height: 38 }),
      },
    ),
  },
);

export const Vivo2BossItemSkin = skin(SELECTED_ITEM, {
  _backs: group(
    {},
    {
      $_back: image(Pic.INSET, { ...SELECTED_ITEM, ...touch }),
      $_iconImg: image('', { x: 8, y: 8, width: 200, height: 140 }),
      $_lockBack: image(Pic.DARKNESS, { x: 8, y: 8, width: 200, height: 140, alpha: 0.6 }),
      $_dieBack: image(Pic.DARKNESS, { x: 8, y: 8, width: 200, height: 140, alpha: 0.6 }),
      $_nameBack: image(Pic.DARKNESS, { y: 152, height: 32, alpha: 0.5 }),
      $_timeBack: image(Pic.DARKNESS, { y: 112, height: 30, alpha: 0.6 }),
    },
  ),
  _marks: group(
    {},
    {
      $_lockImg: image(Pic.LOCK, { x: 78, y: 46, width: 60, height: 60 }),
      $_dieImg: image('vivo_dead_png', { x: 48, y: 34, width: 120, height: 76 }),
      $_fightingImg: image('vivo_fighting_png', { x: 14, y: 14, width: 92, height: 36 }),
    },
  ),
  _texts: group(
    {},
    {
      $_nameTxt: label({ ...yellow, y: 156, size: 21 }),
      $_timeTxt: label({ ...light, y: 115, size: 20 }),
    },
  ),
  _tops: group(
    {},
    {
      $_selectImg: image(Pic.CHOSEN, SELECTED_ITEM),
      $_redImg: image(Pic.RED, { x: 184, y: -2 }),
    },
  ),
});

// Area below the bosses

const follow = (y: number) => ({
  $_btnGzBack: image(Pic.CHECK_OFF, { x: 20, y, width: 44, height: 44, ...touch }),
  $_btnGzLabel: image(Pic.CHECK_ON, { x: 20, y, width: 44, height: 44, visible: false }),
  $_btnGzLabel2: label({ word: 'vivoIV100', ...light, x: 70, y: y + 11, ...touch }),
});
const fight = (y: number) => ({
  $_btnBack: image(Pic.LARGE_BUTTON, { x: 246, y, width: 228, height: 68, ...touch }),
  $_btnLabel: image('label_btn_tiaozhan_png', { x: 305, y: y + 14 }),
  $_btnLabel2: image('label_btn_lingqu_png', { x: 305, y: y + 14, visible: false }),
  $_txtBtn: label({ ...buttonTextStyle, x: 246, y: y + 19, width: 228, size: 24, textAlign: 'center', visible: false }),
  $_light: effect('btn_light', { x: 246 + 114, y: y + 34, scaleX: 1.62, scaleY: 1.5, visible: false }),
  $_txtCdBack: image(Pic.DARKNESS, { x: 246, y: y + 12, width: 228, height: 44, alpha: 0.5, visible: false }),
  $_txtCd: label({ ...yellow, x: 246, y: y + 22, width: 228, textAlign: 'center', visible: false }),
});
// Item that the player gets only by chance, and the text above it
const randomGain = (y: number) => itemIcon({ x: 558, y, width: 88 });
const randomGainLabel = (y: number) => label({ ...light, x: 532, y, width: 140, size: 20, textAlign: 'center' });
/** Position of the other rewards and the texts above them. The chat button is to the left of them. */
const GAINS = { x: 76, width: 443, gap: 17 };
const FIGHT = 444;
export const Vivo2ViewNormalSkin = skin(
  { width: 720, height: 530 },
  {
    _frame: image(Pic.PAGE, { x: 4, width: 712, height: 340 }),
    _line: image(Pic.LINE, { x: 40, y: 168, width: 640 }),
    $_desc1Txt1: label({ word: 'vivoIV128', ...light, x: GAINS.x, y: 20, bold: true }),
    $_gain1Scroller: gainRow({ ...GAINS, y: 58 }),
    $_desc1Txt2: randomGainLabel(22),
    $_icon1Back: randomGain(58),
    $_desc2Txt1: label({ word: 'vivoIV129', ...light, x: GAINS.x, y: 184, bold: true }),
    $_gain2Scroller: gainRow({ ...GAINS, y: 222 }),
    $_desc2Txt2: randomGainLabel(186),
    $_icon2Back: randomGain(222),

    $_cntBack: image(Pic.DARKNESS, { y: 356, height: 34, alpha: 0.5 }),
    $_cntTxt: label({ ...light, y: 362 }),
    $_btnAddBack: image(Pic.ADD, { y: 352, width: 40, height: 40, ...touch }),
    $_cntTimeTxt: label({ ...light, y: 404, size: 20, horizontalCenter: 0 }),
    ...fight(FIGHT),
    ...follow(FIGHT + 14),
  },
);

export const Vivo2ViewVipSkin = skin(
  { width: 720, height: 530 },
  {
    _frame: image(Pic.PAGE, { x: 4, width: 712, height: 396 }),
    $_rankTaglabel: label({ word: 'vivoIV101', ...light, x: GAINS.x, y: 14, bold: true }),
    $_rankTxt: label({ ...light, x: 250, y: 14 }),
    $_txtValDesc: label({ word: 'vivoIV104', ...light, x: 500, y: 14 }),
    $_txtVal: label({ ...light, x: 600, y: 14, bold: true }),
    $_rankScroller: scrollerTT({ x: 0, y: 46, width: 720, height: 340 }),
    $_cntBack: image(Pic.ROW, { y: 399, height: 40 }),
    $_cntTxt1: label({ ...dark, y: 408 }),
    $_moneyIcon: remote({ y: 400, width: 40, height: 40, ...touch }),
    $_cntTxt2: label({ ...dark, y: 408 }),
    $_btnAddBack: image(Pic.ADD, { x: 20, y: 399, width: 40, height: 40, ...touch }),
    $_buyTxt: label({ ...light, x: 68, y: 408, size: 20 }),
    ...fight(FIGHT + 4),
    ...follow(FIGHT + 18),
  },
);

export const Vivo2RankItemSkin = skin(
  { width: 722, height: 135 },
  {
    _backs: group({}, { _back: image(Pic.ROW, { x: 14, y: 2, width: 692, height: 130 }) }),
    _places: group({}, { $_place: place({ x: 34, y: 28, words: 'vivoIV113' }) }),
    _texts: group({}, { $_nameTxt: label({ ...dark, x: 122, y: 22, lineSpacing: 8 }) }),
    _boxes: group({}, { $_btnBoxBack: image('vivo_box_png', { x: 440, y: 26, width: 84, height: 80, ...touch }) }),
    _buttons: group(
      {},
      {
        $_btnBack: image(Pic.BUTTON_BLUE, { x: 540, y: 40, width: 146, height: 54, ...touch }),
        $_btnLabel: image('label_btn_qiangduo_png', { x: 558, y: 48 }),
        $_cdTxt: label({
          ...buttonTextStyle,
          x: 540,
          y: 54,
          width: 146,
          size: 22,
          textAlign: 'center',
          visible: false,
        }),
      },
    ),
  },
);

// Rewards for a number of fights

export const Vivo2TaskGainViewSkin = skin(
  { width: 720, height: 820 },
  { $_scroller: scrollerTT({ x: 40, y: 88, width: 640, height: 720 }) },
);
export const Vivo2TaskGainItemSkin = skin(
  { width: 640, height: 180 },
  {
    _backs: group({}, { _back: image(Pic.ROW, { y: 2, width: 640, height: 174 }) }),
    _texts: group({}, { $_txtDesc: label({ ...dark, x: 22, y: 16, width: 600 }) }),
    _icons: group({}, { $_scroller: gainRow({ x: 22, y: 58, width: 443, gap: 17 }) }),
    _buttons: group(
      {},
      {
        $_claim: claim(
          { x: 478, y: 84, canGo: true, openLabel: 'label_btn_weidacheng_png' },
          {
            $_btnBack: image('', { width: 146, height: 50 }),
            $_btnLabel1: image('', { x: 18, y: 7 }),
            $_yilingquImg: image(Pic.CLAIMED, { x: 14, y: -12 }),
          },
        ),
      },
    ),
  },
);
