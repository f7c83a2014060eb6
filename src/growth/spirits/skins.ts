import { QuanMingConst } from '../../activity/goalrace/QuanMingConst';
import { serverRaceButton } from '../../activity/goalrace/raceButton';
import { digits, effect, figure, remote } from '../../core/ui/componentParts';
import { group, image, label, skin } from '../../engine';
import { NumImageConfig } from '../../framework/anim/NumImageConfig';
import { scrollerTT } from '../../framework/ui/scroll/scrollerTT';
import { celebratedFigure, celebrationText } from '../../framework/ui/widgets/looks/celebration';
import { GameColor } from '../../framework/ui/widgets/looks/GameColor';
import { Pic } from '../../framework/ui/widgets/looks/Pic';
import {
  buttonTextStyle,
  centre,
  closeButton,
  fill,
  onLight,
  outlined,
  redMark,
  title,
  touch,
} from '../../framework/ui/widgets/looks/styles';
import { tabName } from '../../framework/ui/widgets/parts/tabName';
import { skillIcon } from '../../hero/screens/skills/skillIcon';
import { itemIcon } from '../../items/icons/itemIcon';

const text = { size: 22, textColor: GameColor.$_DEF };
const bright = { ...outlined, size: 22, textColor: 0xfff4d8, bold: false };
const dark = { size: 20, textColor: GameColor.$_DARK };

// Spirit screen: the top shows the spirit, its wearer and its skills, the bottom its upgrades

const tab = (n: number) => ({ x: 715 - 126 * (4 - n), y: 1176 });
const attribute = (n: number) => ({ x: 150 + 142 * n, y: 148, width: 28, height: 28 });
const value = (n: number) => label({ ...text, x: attribute(n).x + 34, y: 151 });

export const JingLingPanelSkin = skin(
  { width: 720, height: 1280 },
  {
    $_backLayer: group({ width: 720, height: 1280, ...touch }, { $_bg: remote() }),
    _headBack: image(Pic.DARKNESS, { x: 138, y: 60, width: 582, height: 124, alpha: 0.45 }),
    _headLine: image(Pic.LINE, { x: 138, y: 183, width: 582, height: 3 }),
    _power: group(
      { x: 360, y: 112 },
      {
        _powerIcon: image(Pic.POWER, { x: -34, y: -3, width: 30, height: 30 }),
        $_fight: digits(NumImageConfig.$_TYPE_FIGHT2),
      },
    ),
    _hp: image('comN1_shuxing_sm_png', attribute(0)),
    _attack: image('comN1_shuxing_gj_png', attribute(1)),
    _armour: image('comN1_shuxing_wf_png', attribute(2)),
    _ward: image('comN1_shuxing_mf_png', attribute(3)),
    $_txtAttr1: value(0),
    $_txtAttr2: value(1),
    $_txtAttr3: value(2),
    $_txtAttr4: value(3),

    $_topLayer: group({}),
    $_bottomLayer: group({}),
    _columnBack: image(Pic.DARKNESS, { x: 0, y: 60, width: 138, height: 549, alpha: 0.45 }),
    $_scroller: scrollerTT({ x: 4, y: 62, width: 130, height: 545 }),
    $_help: group(
      { x: 664, y: 68, width: 46, height: 46, ...touch },
      { _help: image(Pic.HELP, fill), _question: label({ ...buttonTextStyle, ...centre, size: 28, text: '?' }) },
    ),
    $_race: serverRaceButton(QuanMingConst.$_QUANMING_JINGLING, 12_204, 'jingling_chongbang_eff', {
      // Beside the treasure map. The equipment of the spirit needs the place below it.
      x: 230,
      y: 192,
      picture: 'jingling_btn_chongbang_png',
    }),
    $_equipLayer: group({}),

    _bar: image(Pic.BOTTOM_BAR, { x: -80, y: 1152, width: 880, height: 128 }),
    $_closeBtn: image(Pic.BACK, { x: -15, y: 1166, ...touch }),
    $_btnTab1: image(Pic.TAB, tab(0)),
    $_btnTab2: image(Pic.TAB, tab(1)),
    $_btnTab3: image(Pic.TAB, tab(2)),
    $_btnTab4: image(Pic.TAB, tab(3)),
    $_btnTabLabel1: tabName('label_tab_shengji1_png', 'label_tab_shengji2_png', tab(0)),
    $_btnTabLabel2: tabName('label_tab_peiyan1_png', 'label_tab_peiyan2_png', tab(1)),
    $_btnTabLabel3: tabName('label_tab_juexing1_png', 'label_tab_juexing2_png', tab(2)),
    $_btnTabLabel4: tabName('label_tab_zhuangbei1_png', 'label_tab_zhuangbei2_png', tab(3)),
    $_btnTabRed1: redMark(tab(0).x + 104, 1168),
    $_btnTabRed2: redMark(tab(1).x + 104, 1168),
    $_btnTabRed3: redMark(tab(2).x + 104, 1168),
    $_btnTabRed4: redMark(tab(3).x + 104, 1168),
  },
);

const FOOT = 440;
const inRow = (x: number) => ({ x, y: FOOT, width: 130, height: 50 });
const onButton = { horizontalCenter: 0, verticalCenter: -2 };
const slot = (n: number) => ({ x: 600, y: 92 + 126 * n });
const skill = { scaleX: 1.15, scaleY: 1.15 };
const skillSize = { width: 93, height: 100 };

/** Upper half of the spirit screen. It starts 100 pixels below the top. */
export const JingLingUpSkin = skin(
  { width: 720, height: 509 },
  {
    $_leftFaZheng: image('jingling_fazhen_png', { x: 150, y: 204, width: 116, height: 116 }),
    $_rightFaZheng: image('jingling_fazhen_png', { x: 464, y: 204, width: 116, height: 116 }),
    $_figure: figure({ x: 365, y: 360 }),
    $_addBg: image(Pic.SLOT, { x: 311, y: 176, width: 108, height: 113 }),
    $_add: image(Pic.ADD, { x: 341, y: 208, ...touch }),
    $_jingLingName: label({ ...outlined, x: 196, y: -30, width: 420, size: 28, textAlign: 'center' }),
    $_upToHeroBg: image(Pic.SHADE, { y: 386, height: 36 }),
    $_upToHeroLabel: label({ ...bright, x: 160, y: 393, width: 410, textAlign: 'center' }),
    $_onBattle: image('jingling_zhan_png', { x: 470, y: 110, width: 54, height: 54 }),
    $_mibaoLinkImg: image('jingling_btn_mibao_png', { x: 148, y: 92, width: 78, height: 78, ...touch }),
    $_btnCs: image('juese_btn_chongsheng_png', { x: 148, y: 340, width: 78, height: 78, ...touch }),

    $_skillIcon1: skillIcon({ ...slot(0), ...skill }),
    $_skillIcon2: skillIcon({ ...slot(1), ...skill }),
    $_skillTip1: label({
      word: 'spiritUsualSkill',
      ...bright,
      x: slot(0).x - 8,
      y: slot(0).y + 100,
      width: 110,
      size: 18,
      textAlign: 'center',
    }),
    $_skillTip2: label({
      word: 'spiritGreatSkill',
      ...bright,
      x: slot(1).x - 8,
      y: slot(1).y + 100,
      width: 110,
      size: 18,
      textAlign: 'center',
    }),
    $_skillBg1: image(Pic.SLOT, { ...slot(0), ...skillSize, ...touch }),
    $_skillBg2: image(Pic.SLOT, { ...slot(1), ...skillSize, ...touch }),
    $_lockIcon1: image(Pic.LOCK, { x: slot(0).x + 26, y: slot(0).y + 22 }),
    $_lockIcon2: image(Pic.LOCK, { x: slot(1).x + 26, y: slot(1).y + 22 }),
    $_skillTipsBg: image(Pic.SHADE, { x: 576, y: 350, width: 140, height: 36 }),
    $_skillTipLink: label({
      word: 'jinglingIV45',
      ...bright,
      x: 576,
      y: 357,
      width: 140,
      textAlign: 'center',
      textColor: GameColor.$_YELLOW,
    }),

    $_helpLayer: group({}),

    _takeOff: group(inRow(150), {
      $_btnXiexia: image(Pic.BUTTON_BLUE, { ...fill, ...touch }),
      $_btnXiexiaLabel: image('label_btn_xiexia_png', onButton),
    }),
    _change: group(inRow(300), {
      $_changeBtn: image(Pic.BUTTON, { ...fill, ...touch }),
      $_changeLabel: image('label_btn_genghuan_png', onButton),
    }),
    $_changeRed: redMark(416, FOOT - 8),
    _wear: group(inRow(300), {
      $_dressBtn: image(Pic.BUTTON, { ...fill, ...touch }),
      $_dressLabel: image('label_btn_zhuangbeiKD_png', onButton),
    }),
    $_dressRed: redMark(416, FOOT - 8),
    _battle: group(inRow(450), {
      $_upBtn: image(Pic.BUTTON, { ...fill, ...touch }),
      $_upBtnLabel: image('label_btn_chuzhan1_png', onButton),
    }),
  },
);

// Pages of the tabs. They start 609 pixels below the top of the screen

const plate = image(Pic.PAGE, { width: 720, height: 560, ...touch });
/** The list of costs, and the picture that replaces it when the spirit cannot be upgraded any further. */
const costs = (y = 272) => ({
  $_unUseImg1: image(Pic.INSET, { x: 40, y, width: 640, height: 158 }),
  $_scroller: scrollerTT({ x: 60, y: y + 6, width: 600, height: 150, scrollPolicyH: 'on', scrollPolicyV: 'off' }),
  $_bigLevelImg: image('label_jingling_yimanji_png', { x: 250, y: y + 58 }),
});
const button = { x: 260, y: 468, width: 200, height: 60, ...touch };
const onLarge = label({ ...buttonTextStyle, x: 260, y: 483, width: 200, textAlign: 'center' });

export const JingLingUpgradeSkin = skin(
  { width: 720, height: 543 },
  {
    _plate: plate,
    $_lvLabel: label({ word: 'jinglingIV2', ...text, x: 100, y: 26, size: 24, bold: true }),
    $_lvLabel0: label({ x: 166, y: 26, size: 24, bold: true, textColor: GameColor.$_YELLOW }),
    $_txt1: label({ word: 'jinglingIV20', ...text, x: 400, y: 26, size: 24, bold: true }),
    $_stepLayer: group({ x: 462, y: 24 }),
    $_rowLayer: group({ x: 100, y: 62 }),
    $_txt2: label({ ...text, x: 40, y: 238, width: 640, size: 20, textAlign: 'center' }),
    ...costs(),
    $_txt3: label({ word: 'jinglingIV5', ...text, x: 56, y: 282, size: 20 }),
    $_moneyLayer: group(
      { layout: 'horizontal', gap: 6, verticalAlign: 'middle', horizontalCenter: 0, y: 436 },
      { _coin: image('comN1_money_coin_png', { width: 28, height: 28 }), $_moneyCostLabel: label(text) },
    ),
    $_upLvBtnBg: image(Pic.LARGE_BUTTON, button),
    $_upLvLabel: onLarge,
    $_btnRed: redMark(444, 460),
    $_animLayer: group(
      { width: 720, height: 1280, visible: false, touchChildren: false },
      { $_starImgRemote: remote({ x: 360, y: 640, anchorX: 256, anchorY: 256 }) },
    ),
  },
);

export const JingLingJueXingSkin = skin(
  { width: 720, height: 543 },
  {
    _plate: plate,
    $_txt1: label({ word: 'jinglingIV15', ...text, x: 100, y: 26, size: 24, bold: true }),
    $_starsLayer: group({ x: 166, y: 24 }),
    $_rowLayer: group({ x: 100, y: 74 }),
    $_txt5: label({ ...text, x: 40, y: 238, width: 640, size: 20, textAlign: 'center', textColor: GameColor.$_YELLOW }),
    ...costs(),
    $_btnBg: image(Pic.LARGE_BUTTON, button),
    $_btnTxt: onLarge,
    $_btnRed: redMark(444, 460),
  },
);

export const JingLingPeiYangSkin = skin(
  { width: 720, height: 543 },
  {
    _plate: plate,
    $_txt1: label({ word: 'jinglingIV8', ...text, x: 130, y: 26, size: 24, bold: true }),
    $_nowLv: label({ x: 260, y: 26, size: 24, bold: true, textColor: GameColor.$_YELLOW }),
    $_toNextImg: image(Pic.ARROW, { x: 300, y: 28, width: 24, height: 20 }),
    $_nextLv: label({ x: 340, y: 25, size: 24, bold: true, textColor: GameColor.$_GREEN3 }),
    $_rowLayer: group({ x: 100, y: 58 }),
    $_txt2: label({ word: 'jinglingIV10', ...text, x: 130, y: 268, size: 20 }),
    $_peiYangPercentLabel: label({ ...text, x: 250, y: 268, size: 20 }),
    ...costs(300),
    $_txt3: label({ word: 'jinglingIV11', ...text, x: 56, y: 310, size: 20 }),
    $_btnBg: image(Pic.LARGE_BUTTON, button),
    $_btnTxt: label({ ...buttonTextStyle, x: 260, y: 483, width: 200, textAlign: 'center', text: '培养' }),
    $_btnRed: redMark(444, 460),
  },
);

/**
 * One of the five places for heroes who help a spirit. All places are locked, because the game does not have this
 * function yet.
 */
export const JingLingHelperSkin = skin(
  { width: 78, height: 104 },
  {
    $_icon: itemIcon({ width: 76 }),
    $_lock: image(Pic.LOCK, { x: 20, y: 18, width: 38, height: 44 }),
    $_add: image(Pic.ADD, { x: 14, y: 16 }),
    $_caption: label({ ...bright, x: -12, y: 84, width: 102, size: 18, textAlign: 'center' }),
  },
);

/** An item in a list of costs. The guild boss screen uses the same skin for auctioned items. */
export const JingLingMaterialItemSkin = skin(
  { width: 120, height: 150 },
  {
    _icons: group({}, { $_iconBack: itemIcon({ x: 11, y: 14 }) }),
    _texts: group({}, { $_nameTxt: label({ ...text, y: 122, width: 120, size: 18, textAlign: 'center' }) }),
    _effects: group({}, { $_gainEff: effect('', { x: 59, y: 62 }) }),
  },
);

// Results of upgrades

const grown = { ...celebratedFigure(152, 510), $_figure: figure({ x: 380, y: 510 }) };

export const JingLingStepTipSkin = skin(
  { width: 720, height: 940 },
  {
    ...grown,
    $_succEff: effect('jusese_jjcg_eff', { x: 363, y: 152 }),
    _panel: image(Pic.SILK, { y: 600, width: 720, height: 320, ...touch }),
    $_txt1: label({ word: 'jinglingIV36', ...text, x: 100, y: 616, width: 520, textAlign: 'center' }),
    $_rowLayer: group({ x: 100, y: 652 }),
    $_upgradeAddLabel: label({ ...text, x: 100, y: 868, width: 520, size: 20, textAlign: 'center' }),
  },
);

export const JingLingJueXingTipSkin = skin(
  { width: 720, height: 800 },
  {
    ...grown,
    $_txt1: label({
      word: 'jinglingIV22',
      ...celebrationText,
      x: 60,
      y: 120,
      width: 600,
      size: 62,
      textAlign: 'center',
    }),
    _stars: group(
      { layout: 'horizontal', gap: 18, verticalAlign: 'middle', horizontalCenter: 0, y: 578 },
      {
        $_starLastLayer: group({}),
        _to: image(Pic.ARROW, { width: 24, height: 20 }),
        $_starNowLayer: group({}),
      },
    ),
    _panel: image(Pic.SILK, { y: 616, width: 720, height: 160, ...touch }),
    $_rowLayer: group({ x: 100, y: 636 }),
  },
);

export const JingLingPeiYangTipSkin = skin(
  { width: 720, height: 800, ...touch },
  {
    ...celebratedFigure(62, 380),
    $_figure: figure({ x: 360, y: 380 }),
    $_panel: image(Pic.SILK, { y: 430, width: 720, height: 330, ...touch }),
    $_rowLayer: group({ x: 100, y: 450 }),
    $_helpTxt: label({ ...text, x: 100, y: 710, width: 520, size: 20, textAlign: 'center' }),
  },
);

// Skill at each awakening

export const JingLingSkillPreviewSkin = skin(
  { width: 660, height: 520 },
  {
    _frame: image(Pic.DIALOG, fill),
    _title: label({ ...title, text: '技能预览' }),
    _head: image(Pic.ROW, { x: 30, y: 80, width: 600, height: 116 }),
    $_iconBg: skillIcon({ x: 48, y: 96, hasTip: false, isCombined: true }),
    $_skillName: label({ ...dark, x: 150, y: 104, size: 24, bold: true }),
    $_juexingLvTxt: label({ ...dark, x: 150, y: 146 }),
    $_scroller: scrollerTT({ x: 30, y: 210, width: 600, height: 280 }),
  },
);
export const JingLingSkillItemSkin = skin(
  { width: 600, height: 60 },
  {
    _backs: group({}, { $_back: image('', { width: 600 }) }),
    _texts: group(
      {},
      {
        _line: group({ x: 14, y: 12 }, { $_lvTxt: label({ size: 20 }), $_detail: label({ size: 20, lineSpacing: 6 }) }),
      },
    ),
  },
);

// Tip of a spirit

const small = { width: 130, height: 50 };
export const JingLingTipSkin = skin(
  { width: 560, height: 300 },
  {
    _frame: image(Pic.DIALOG, { ...fill, ...touch }),
    _title: label({ ...title, text: '精灵详情' }),
    $_about: group(
      {},
      {
        _head: image(Pic.ROW, { x: 22, y: 78, width: 516, height: 136 }),
        $_icon: itemIcon({ x: 38, y: 94, scaleX: 103 / 98, hasTip: false }),
        $_titleTxt: label({ ...onLight, x: 150, y: 90, width: 240, size: 24 }),
        $_scoreLayer: group(
          { x: 150, y: 124 },
          {
            _powerIcon: image(Pic.POWER, { y: -3, width: 28, height: 28 }),
            $_score: digits(NumImageConfig.$_TYPE_FIGHT2, { x: 34 }),
          },
        ),
        $_descTxt: label({ ...dark, ...onLight, x: 150, y: 156, width: 240, lineSpacing: 6 }),
      },
    ),
    $_noneTxt: label({ ...text, x: 40, y: 120, width: 480, textAlign: 'center' }),
    _takeOff: group(
      { x: 396, y: 88, ...small },
      { $_btn1Back: image(Pic.BUTTON_BLUE, small), $_btn1Label: image('label_btn_xiexia_png', centre) },
    ),
    _change: group(
      { x: 396, y: 150, ...small },
      { $_btn2Back: image(Pic.BUTTON, small), $_btn2Label: image('label_btn_genghuan_png', centre) },
    ),
    $_redImg2: redMark(510, 144),
    $_scroller: scrollerTT({ x: 22, y: 220, width: 516, height: 100 }),
    $_growLayer: group(
      { x: 207, width: 146, height: 50 },
      { $_btn3Back: image(Pic.BUTTON, fill), $_btn3Label: image('label_btn_shengji2_png', centre) },
    ),
    $_tujingLayer: group({ x: 37 }),
    $_btnClose: closeButton,
  },
);
