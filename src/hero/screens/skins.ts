import { background, digits, effect, figure, remote } from '../../core/ui/componentParts';
import { group, type Image, image, label, type Part, rect, skin } from '../../engine';
import { NumImageConfig } from '../../framework/anim/NumImageConfig';
import { scrollerTT } from '../../framework/ui/scroll/scrollerTT';
import { celebrationText, titleRibbon } from '../../framework/ui/widgets/looks/celebration';
import { GameColor } from '../../framework/ui/widgets/looks/GameColor';
import { Pic } from '../../framework/ui/widgets/looks/Pic';
import {
  centre,
  closeButton,
  fill,
  outlined,
  redMark,
  screenBackdrop,
  title,
  touch,
} from '../../framework/ui/widgets/looks/styles';
import { rays } from '../../framework/ui/widgets/parts/Rays';
import { tabName } from '../../framework/ui/widgets/parts/tabName';
import { itemIcon } from '../../items/icons/itemIcon';
import { heroStars } from '../cards/heroStars';
import { heroDetailParts } from './heroDetailParts';
import { heroHeader } from './heroHeader';
import { skillIcon } from './skills/skillIcon';

const text = { size: 22, textColor: GameColor.$_DEF };
const dark = { size: 22, textColor: GameColor.$_DARK };

// Hero screen

const TAB = 126;
const tab = (n: number) => ({ x: 715 - TAB * (4 - n), y: 1176 });

/**
 * The equipment is beside the hero, between y = 190 and 770. Below it is the panel with the content of the current tab.
 */
export const HeroViewSkin = skin(
  { width: 720, height: 1280 },
  {
    _night: screenBackdrop,
    $_bg: background({}),
    $_starBgLayer: group({}),
    _header: heroHeader,
    $_aniLayer: group({}),
    // Place for the title (称号) that the player wears: 242 × 130 pixels
    $_titleImg: group({ x: 239, y: 488 }),
    $_titleLayer: group({}),
    $_titleClick: group({ x: 250, y: 527, width: 220, height: 52, ...touch }),
    $_infoLayer: group({}),
    $_starBack: image(Pic.SHADE, { x: 212, y: 584, width: 296, height: 44 }),
    $_starLayer: heroStars({ x: 360, y: 588 }),
    $_bottomLayer1: group(
      {},
      {
        _plate: image(Pic.PAGE, { x: 0, y: 775, width: 720, height: 460, ...touch }),
      },
    ),
    $_bottomLayer2: group({}, { $_detailLayer: group({ y: 775 }) }),
    $_bottomLayer3: group(
      {},
      {
        $_starUpEffImg: image('juese_star_big_png', {
          width: 64,
          height: 64,
          anchorX: 32,
          anchorY: 12,
          visible: false,
        }),
      },
    ),
    $_stripLayer: group(
      {},
      {
        _stripBack: image(Pic.INSET, { x: 14, y: 1014, width: 692, height: 132 }),
        $_scroller: scrollerTT({
          x: 35,
          y: 992,
          width: 650,
          height: 160,
          scrollPolicyH: 'off',
          scrollPolicyV: 'off',
        }),
      },
    ),

    _bar: image(Pic.BOTTOM_BAR, { x: -80, y: 1152, width: 880, height: 128 }),
    $_btnCloseBack: image(Pic.BACK, { x: -15, y: 1166, ...touch }),
    _tabs: group(
      {},
      {
        $_btnTab1Back: image(Pic.TAB, tab(0)),
        $_btnTab2Back: image(Pic.TAB, tab(1)),
        $_btnTab3Back: image(Pic.TAB, tab(2)),
        $_btnTab4Back: image(Pic.TAB, tab(3)),
        $_btnTab1Label: tabName('label_tab_peiyan1_png', 'label_tab_peiyan2_png', tab(0)),
        $_btnTab2Label: tabName('label_tab_shengxin1_png', 'label_tab_shengxin2_png', tab(1)),
        $_btnTab3Label: tabName('label_tab_zhanling1_png', 'label_tab_zhanling2_png', tab(2)),
        $_btnTab4Label: tabName('label_tab_juexing1_png', 'label_tab_juexing2_png', tab(3)),
        $_btnTab1Red: redMark(tab(0).x + 104, 1168),
        $_btnTab2Red: redMark(tab(1).x + 104, 1168),
        $_btnTab3Red: redMark(tab(2).x + 104, 1168),
        $_btnTab4Red: redMark(tab(3).x + 104, 1168),
      },
    ),
  },
);

/** A battle position in the row at the bottom of the hero screen. */
export const HeroItemSkin = skin(
  { width: 130, height: 160 },
  {
    $_commonLayer: group(
      { width: 130, height: 160, ...touch },
      { $_iconBack: image('comN2_diamond_png', { x: 16, y: 32 }) },
    ),
    $_iconLayer1: group({}),
    $_iconLayer2: group({}),
    $_iconLayer3: group({}),
    _marks: group(
      {},
      {
        $_selectImg: image(Pic.CHOSEN, { x: 8, y: 24, width: 114, height: 117 }),
        $_addImg: image(Pic.ADD, { x: 42, y: 60 }),
        $_lockImg: image(Pic.LOCK, { x: 46, y: 48, width: 38, height: 44 }),
        $_descTxt: label({ x: 5, y: 100, width: 120, textAlign: 'center', size: 20, textColor: 0xffffff, stroke: 2 }),
        $_redImg: redMark(106, 16),
      },
    ),
  },
);

// Selection of a hero for a position

export const HeroSelectViewSkin = skin(
  { width: 660, height: 878 },
  {
    _frame: image(Pic.DIALOG, fill),
    _title: image('label_juese_xzyx_png', { horizontalCenter: 0, y: 22 }),
    _camps: group(
      { x: 130, y: 80 },
      {
        $_campBtn0: image('comN2_diamond_camp0_png', { x: 0, width: 64, height: 64, ...touch }),
        $_campBtn1: image('comN2_diamond_camp1_png', { x: 112, width: 64, height: 64, ...touch }),
        $_campBtn2: image('comN2_diamond_camp2_png', { x: 224, width: 64, height: 64, ...touch }),
        $_campBtn3: image('comN2_diamond_camp3_png', { x: 336, width: 64, height: 64, ...touch }),
        $_campMark: image(Pic.CHOSEN, { x: -7, y: -7, width: 78, height: 78 }),
      },
    ),
    $_scroller: scrollerTT({ x: 30, y: 164, width: 600, height: 612 }),
    $_downLayer: group(
      { horizontalCenter: 0, y: 792, width: 146, height: 50 },
      { $_btnDownBack: image(Pic.BUTTON_BLUE, fill), $_btnDownLabel: image('label_btn_xiazhen_png', centre) },
    ),
    $_closeBtn: closeButton,
  },
);

/**
 * Tags at the top corners of the icon. The left one means that the hero's own combination skill would be active at this
 * position, the right one that he would activate the combination skill of another hero.
 */
const tag = { y: 0, scaleX: 0.85, scaleY: 0.85 };
export const HeroSelectItemSkin = skin(
  { width: 150, height: 180 },
  {
    $_clickLayer: group({ width: 146, height: 176, ...touch }, { _back: image(Pic.ROW, { width: 144, height: 174 }) }),
    _icons: group({}, { $_iconBack: itemIcon({ x: 23, y: 22, hasTip: false }) }),
    _marks: group(
      {},
      {
        $_locationImg: image('', { x: 4, y: 134, width: 30, height: 30 }),
        $_fightImg: image(Pic.POWER, { x: 36, y: 136, width: 26, height: 26 }),
        $_fight: digits(NumImageConfig.$_TYPE_FIGHT2, { y: 139, scaleX: 0.7, scaleY: 0.7 }),
        $_zjImg: image('juese_zj_png', { ...tag, x: 0 }),
        $_zuheImg: image('juese_zuhe_png', { ...tag, x: 94 }),
        $_blackImg: image('comN1_select_hero_png', { x: 23, y: 22, visible: false }),
        $_selectImg: image(Pic.TICK, { x: 50, y: 52, visible: false }),
      },
    ),
  },
);

// Pop-ups

/**
 * Pop-up with the new power. Its lower half is empty, because anything there would cover buttons of the hero screen.
 */
export const HeroChangeFcSkin = skin(
  { width: 360, height: 150 },
  {
    $_backLayer: group({}),
    _band: image(Pic.SHADE, { x: -30, y: 12, width: 460, height: 54 }),
    $_fightImg: image('label_juese_zhanli_png', { x: 12, y: 18 }),
    $_rollLayer: group({}),
    $_numLayer: group({}),
    $_attrTxt: label({
      size: 24,
      bold: true,
      lineSpacing: 6,
      textColor: GameColor.$_GREEN3,
      stroke: 3,
      strokeColor: 0x0c1c08,
    }),
  },
);

export const HeroJibanActiveSkin = skin(
  { width: 720, height: 300 },
  {
    _rays: rays({ x: 360, y: 180 }),
    $_back: image(Pic.SILK, { y: 40, width: 720, height: 300 }),
    _crest: titleRibbon(-103),
    $_campImg: image('', { x: 96, y: 130, width: 80, height: 80 }),
    $_descTxt: label({ ...text, x: 196, y: 138, width: 430, size: 24, lineSpacing: 8 }),
    $_attr1Txt: label({ ...text, x: 196, y: 204, width: 210, lineSpacing: 10, textColor: GameColor.$_GREEN3 }),
    $_attr2Txt: label({ ...text, x: 416, y: 204, width: 210, lineSpacing: 10, textColor: GameColor.$_GREEN3 }),
    $_aniLayer: effect('juese_jhcg_eff', { x: 363, y: 32 }),
  },
);

const share = { width: 227, height: 68 };
export const HeroFxViewSkin = skin(
  { width: 420, height: 410 },
  {
    _frame: image(Pic.DIALOG, fill),
    _title: label({ ...title, text: '分享英雄' }),
    _guild: group(
      { horizontalCenter: 0, y: 92, ...share },
      { $_btn1Back: image(Pic.LARGE_BUTTON_BLUE, share), $_btn1Label: image('label_btn_fxgh_png', centre) },
    ),
    _world: group(
      { horizontalCenter: 0, y: 180, ...share },
      { $_btn2Back: image(Pic.LARGE_BUTTON_BLUE, share), $_btn2Label: image('label_btn_fxsj_png', centre) },
    ),
    _cross: group(
      { horizontalCenter: 0, y: 268, ...share },
      { $_btn3Back: image(Pic.LARGE_BUTTON_BLUE, share), $_btn3Label: image('label_btn_fxkf_png', centre) },
    ),
    $_txtCd: label({ ...text, horizontalCenter: 0, y: 352 }),
  },
);

// Attributes

const LINE = 42;
const PLATES = [
  { x: 28, y: 78, width: 284, height: 184 },
  { x: 328, y: 78, width: 284, height: 184 },
  { x: 28, y: 276, width: 284, height: 356 },
  { x: 328, y: 276, width: 284, height: 356 },
];
const names = (n: number) =>
  label({ ...dark, x: PLATES[n - 1].x + 54, y: PLATES[n - 1].y + 18, size: 20, lineSpacing: LINE - 20 });
const values = (n: number) =>
  label({
    ...dark,
    x: PLATES[n - 1].x + 54,
    y: PLATES[n - 1].y + 18,
    width: 212,
    size: 20,
    lineSpacing: LINE - 20,
    textAlign: 'right',
    bold: true,
  });
function icons<G extends number, S extends number>(n: G, slots: readonly S[]) {
  const { x, y } = PLATES[n - 1];
  const icon = (slot: S) => image('', { x: x + 18, y: y - 28 + LINE * slot, width: 28, height: 28 });
  return Object.fromEntries(slots.map((slot) => [`$_attrImg${n}${slot}`, icon(slot)])) as Record<
    `$_attrImg${G}${S}`,
    Part<Image>
  >;
}

/** Attributes of a hero, in four groups. */
export const HeroAttrViewSkin = skin(
  { width: 640, height: 660 },
  {
    _frame: image(Pic.DIALOG, fill),
    _title: label({ ...title, text: '属性详情' }),
    _plate1: image(Pic.ROW, PLATES[0]),
    _plate2: image(Pic.ROW, PLATES[1]),
    _plate3: image(Pic.ROW, PLATES[2]),
    _plate4: image(Pic.ROW, PLATES[3]),
    ...icons(1, [1, 2, 3, 4]),
    ...icons(2, [1, 2, 3, 4]),
    ...icons(3, [1, 2, 3, 4, 5, 6, 7, 8]),
    ...icons(4, [1, 2, 3, 4, 5, 6, 7]),
    $_attrDescTxt1: names(1),
    $_attrDescTxt2: names(2),
    $_attrDescTxt3: names(3),
    $_attrDescTxt4: names(4),
    $_attrTxt1: values(1),
    $_attrTxt2: values(2),
    $_attrTxt3: values(3),
    $_attrTxt4: values(4),
  },
);

// Camps and bonds

// Parts for each of the three camps, with the number of its heroes in the line-up
const campX = (n: number) => 28 + 211 * (n - 1);
const campPlate = (n: number) => image(Pic.INSET, { x: campX(n), y: 78, width: 200, height: 108 });
const campImage = (n: number) =>
  image(`comN2_diamond_camp${n}_png`, { x: campX(n) + 16, y: 96, width: 72, height: 72 });
const campName = (n: number) => label({ ...text, ...outlined, x: campX(n) + 100, y: 118, size: 26 });

export const HeroCampKzSkin = skin(
  { width: 680, height: 960 },
  {
    _frame: image(Pic.DIALOG, fill),
    _title: label({ ...title, text: '阵营与羁绊' }),
    _plate1: campPlate(1),
    _plate2: campPlate(2),
    _plate3: campPlate(3),
    _camp1: campImage(1),
    _camp2: campImage(2),
    _camp3: campImage(3),
    $_campTxt1: campName(1),
    $_campTxt2: campName(2),
    $_campTxt3: campName(3),
    $_descTxt1: label({ ...text, x: 34, y: 202, width: 612, size: 20, lineSpacing: 6 }),
    $_descTxt2: label({ ...text, x: 34, y: 264, size: 22, bold: true, textColor: GameColor.$_YELLOW }),
    $_descTxt3: label({ ...text, x: 34, y: 264, lineSpacing: 8, textColor: GameColor.$_GREEN3 }),
    $_scroller: scrollerTT({ x: 28, y: 328, width: 624, height: 596 }),
    $_btnCloseBack: closeButton,
  },
);

export const HeroCampKzItemSkin = skin(
  { width: 624, height: 110 },
  {
    _backs: group({}, { $_back: image(Pic.ROW, { width: 624, height: 100 }) }),
    _marks: group(
      { width: 624 },
      {
        $_campImg: image('', { x: 30, width: 56, height: 56 }),
        $_nameTxt: label({ ...dark, x: 4, width: 108, textAlign: 'center', size: 20, bold: true }),
        $_itemLayer: group({ x: 122 }),
        $_tagJihuo: image('comN3_tag_yijihuo_png', { x: 538, y: 2, width: 80, height: 50 }),
      },
    ),
  },
);

export const HeroCampKzItem2Skin = skin(
  { width: 480, height: 30 },
  {
    $_descTxt: label({ ...dark, width: 424, size: 19, lineSpacing: 4 }),
    $_lineImg: image('comS9_line1_png', { width: 416, height: 2 }),
  },
);

// Skills

export const SkillTipSkin = skin(
  { width: 328, height: 364 },
  {
    _back: image(Pic.INSET, fill),
    $_skill: skillIcon({ x: 10, y: 13, scaleX: 0.85, scaleY: 0.85, hasTip: false }),
    $_nameTxt: label({ x: 122, y: 22, width: 200, size: 22, textColor: GameColor.$_YELLOW }),
    $_typeTxt: label({ x: 122, y: 74, width: 200, size: 22, textColor: GameColor.$_DEF }),
    $_descTxt: label({ x: 13, y: 114, width: 310, size: 22, textColor: GameColor.$_YELLOW, lineSpacing: 5 }),
  },
);

const star = (n: number) => image('comN2_diamond_star2_png', { x: 82 + 32 * n, y: 452, width: 28, height: 28 });

/** Question mark on the frame at (x, y), which stands for any partner of the required quality. */
const anyPartner = (x: number, y: number) =>
  label({ ...celebrationText, x, y: y + 24, width: 98, size: 52, textAlign: 'center', text: '?' });

export const CombineSkillTipSkin = skin(
  { width: 660, height: 560 },
  {
    _frame: image(Pic.DIALOG, fill),
    _title: label({ ...title, text: '组合技能' }),
    _stage: image(Pic.INSET, { x: 28, y: 84, width: 264, height: 446 }),
    _rulePlate: image(Pic.ROW, { x: 302, y: 84, width: 330, height: 210 }),
    _skillPlate: image(Pic.ROW, { x: 302, y: 302, width: 330, height: 228 }),
    _stars: group({}, { $_star1: star(0), $_star2: star(1), $_star3: star(2), $_star4: star(3), $_star5: star(4) }),
    $_figure: figure({ x: 158, y: 405 }),
    $_skill: remote({ x: 310, y: 312, width: 84, height: 88 }),
    _skillEff: effect('cskill_eff', { x: 352, y: 356, scaleX: 0.8, scaleY: 0.8 }),
    $_skillNameTxt: label({ ...dark, x: 406, y: 342, width: 216, size: 26, bold: true }),
    $_skillDescTxt: label({ ...dark, x: 318, y: 412, width: 300, size: 20, lineSpacing: 6 }),
    $_ruleTitle: label({ word: 'heroIV293', ...dark, x: 316, y: 100, width: 302, size: 20, textAlign: 'center' }),
    $_hero: itemIcon({ x: 340, y: 138, hasTip: false }),
    _plus: image(Pic.ADD, { x: 449, y: 172, width: 36, height: 36 }),
    $_partnerImg: image('', { x: 496, y: 138, width: 98, height: 103 }),
    _anyPartner: anyPartner(496, 138),
    $_ruleTxt: label({ ...dark, x: 316, y: 256, width: 302, size: 22, bold: true, textAlign: 'center' }),
  },
);

const shown = { width: 560, height: 290 };

/**
 * In the opening effect `$_open`, the parts appear one after the other. Then `$_stand` fades the hint at the bottom in
 * and out in a loop.
 */
export const CombineSkillActiveSkin = skin(
  { width: 720, height: 1000 },
  {
    $_touchLayer: group({ ...fill, ...touch }),
    _rays: rays({ x: 360, y: 170 }),
    _banner: group(
      { x: 360, y: 120 },
      {
        _crest: image('moment_crest_png', { x: -310, y: -116 }),
        _title: label({
          ...celebrationText,
          x: -300,
          y: -32,
          width: 600,
          size: 60,
          textAlign: 'center',
          text: '组合技能激活',
        }),
      },
    ),
    _panel: group(
      { x: 40, y: 230, width: 640, height: 720 },
      {
        _frame: image(Pic.DIALOG, fill),
        _stage: group(
          { x: 40, y: 40, ...shown },
          {
            $_qizhi: remote(),
            $_zhujiangPlay: rect({ ...shown, alpha: 0 }),
            $_aniLayer0: group({}),
            $_aniLayer1: group({}),
            $_aniLayer2: group({}),
          },
        ),
        _skillPlate: image(Pic.ROW, { x: 28, y: 346, width: 584, height: 206 }),
        $_iconBack3: skillIcon({ x: 48, y: 364, hasTip: false }),
        _skillEff: effect('cskill_eff', { x: 88, y: 407, scaleX: 0.8, scaleY: 0.8 }),
        $_nameTxt: label({ ...dark, x: 146, y: 390, size: 28, bold: true }),
        $_descTxt: label({ ...dark, x: 48, y: 462, width: 544, lineSpacing: 8 }),
        _partnerPlate: image(Pic.ROW, { x: 28, y: 566, width: 584, height: 122 }),
        $_iconBack1: itemIcon({ x: 52, y: 578, hasTip: false }),
        _plus: image(Pic.ADD, { x: 166, y: 606 }),
        $_iconBack2: image('', { x: 228, y: 578, width: 98, height: 103 }),
        _anyPartner: anyPartner(228, 578),
        $_fujiangTxt: label({ ...dark, x: 346, y: 616, width: 250, size: 24 }),
      },
    ),
    $_goOnLayer: group({ horizontalCenter: 0, y: 964 }, { _goOnTxt: label({ ...text, text: '点击任意位置继续' }) }),
  },
  {
    timelines: {
      $_open: [
        { part: '_panel', from: { alpha: 0, y: 330 }, to: { alpha: 1, y: 230 }, ms: 350, ease: 'quadOut' },
        {
          part: '_banner',
          at: 250,
          from: { alpha: 0, scaleX: 2.2, scaleY: 2.2 },
          to: { alpha: 1, scaleX: 1, scaleY: 1 },
          ms: 300,
        },
        { part: '$_goOnLayer', from: { alpha: 0 }, to: { alpha: 0 }, ms: 1200 },
      ],
      $_stand: [
        { part: '$_goOnLayer', from: { alpha: 0.3 }, to: { alpha: 1 }, ms: 800 },
        { part: '$_goOnLayer', at: 800, to: { alpha: 0.3 }, ms: 800 },
      ],
    },
  },
);

// Details of a single hero

export const HeroDetailSkin = skin({ width: 720, height: 1280 }, heroDetailParts);
