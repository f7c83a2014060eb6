import { QuanMingConst } from '../../activity/goalrace/QuanMingConst';
import { serverRaceButton } from '../../activity/goalrace/raceButton';
import { background, remote } from '../../core/ui/componentParts';
import { custom, group, image, label, type Part, rect, skin, textInput } from '../../engine';
import { scrollerTT } from '../../framework/ui/scroll/scrollerTT';
import { titleRibbon } from '../../framework/ui/widgets/looks/celebration';
import { GameColor } from '../../framework/ui/widgets/looks/GameColor';
import { Pic } from '../../framework/ui/widgets/looks/Pic';
import { centre, closeButton, fill, onLight, outlined, redMark, touch } from '../../framework/ui/widgets/looks/styles';
import { emptyNotice } from '../../framework/ui/widgets/parts/emptyNotice';
import { rays } from '../../framework/ui/widgets/parts/Rays';
import { tabName } from '../../framework/ui/widgets/parts/tabName';
import { RedId } from '../../home/red/RedId';
import { redDot } from '../../home/red/redDot';
import { itemIcon } from '../../items/icons/itemIcon';
import { GrowthRow } from './views/GrowthRow';

const icon = { width: 98, height: 103 };
const text = { size: 22, textColor: GameColor.$_DEF };
const small = { size: 20, textColor: GameColor.$_DEF };
/** Style of texts on a light background. */
const dark = { size: 22, textColor: GameColor.$_DARK };
const button = { width: 227, height: 68 };
const growth = (set: { x?: number; y: number; horizontalCenter?: number }): Part<GrowthRow> => custom(GrowthRow, set);

// Forge

const tab = (n: number) => ({ x: 148 + 138 * n, y: 1176 });

/** The icons are created at the positions of the empty groups. The ring of light is centred at (360, 449). */
export const EqmViewSkin = skin(
  { width: 720, height: 1280 },
  {
    _touch: group({ ...fill, ...touch }),
    $_bg: background({ x: -20 }),
    $_effImg: image('lianqi_guang_png', { x: 160, y: 249, width: 400, height: 400 }),
    $_aniLayer: group({}),
    $_scroller: scrollerTT({ x: 8, y: 158, width: 130, height: 800, scaleX: 0.65, scaleY: 0.65 }),

    // Frames of treasures
    $_iconImg: image('comN3_spkuang_hui_png', { x: 285, y: 369, width: 150, height: 160 }),
    $_iconImg1: image('comN3_spkuang_hui_png', { x: 154, y: 392, width: 110, height: 115 }),
    $_iconImg2: image('comN3_spkuang_hui_png', { x: 492, y: 392, width: 110, height: 115 }),
    $_iconBack: group({ x: 296, y: 382, scaleX: 1.3, scaleY: 1.3, ...icon }),
    $_iconBack1: group({ x: 170, y: 222, ...icon }),
    $_iconBack2: group({ x: 170, y: 566, ...icon }),
    $_iconBack3: group({ x: 488, y: 566, ...icon }),
    $_iconBack4: group({ x: 488, y: 222, ...icon }),
    $_iconBack5: group({ x: 160, y: 398, ...icon }),
    $_iconBack6: group({ x: 498, y: 398, ...icon }),
    $_iconLayer: group({}),
    $_selectImg: image(Pic.CHOSEN, { width: 114, height: 119 }),
    $_topLayer: group({}),
    _slotReds: group(
      {},
      {
        $_iconRed1: redMark(252, 212),
        $_iconRed2: redMark(252, 556),
        $_iconRed3: redMark(570, 556),
        $_iconRed4: redMark(570, 212),
        $_iconRed5: redMark(242, 388),
        $_iconRed6: redMark(580, 388),
      },
    ),

    $_chongbang: serverRaceButton(QuanMingConst.$_QUANMING_ZHUANGBEI, 12_201, 'zhuangbei_chongbang_eff', {
      x: 620,
      y: 150,
      picture: 'comN1_btn_zbcb_png',
    }),

    _panel: image(Pic.PAGE, { x: 0, y: 688, width: 720, height: 500 }),
    $_nameBack: group(
      { horizontalCenter: 0, y: 700, width: 280, height: 40 },
      { _plate: image(Pic.INSET, fill), $_nameTxt: label({ ...centre, ...outlined, size: 26 }) },
    ),
    $_wearDescTxt: label({ ...text, horizontalCenter: 0, y: 790, textAlign: 'center', lineSpacing: 10 }),
    $_infoLayer: group(
      { x: 22, y: 746, width: 330, height: 140 },
      {
        _infoBack: image(Pic.INSET, fill),
        $_levRow: growth({ x: 0, y: 28 }),
        $_attrRow: growth({ x: 0, y: 80 }),
      },
    ),
    $_costLayer: group(
      { x: 368, y: 746, width: 330, height: 140 },
      {
        $_needBack: image(Pic.INSET, { width: 330, height: 140 }),
        $_needLayer: group(
          {},
          {
            $_needQhImg: image('label_eqm_qhxh_png', { x: 8, y: 2, scaleX: 0.62, scaleY: 0.62 }),
            $_needJlImg: image('label_eqm_jlxh_png', { x: 8, y: 2, scaleX: 0.62, scaleY: 0.62 }),
            $_lossScroller: scrollerTT({
              y: 28,
              width: 485,
              height: 150,
              scaleX: 0.7,
              scaleY: 0.7,
              scrollPolicyH: 'on',
              scrollPolicyV: 'off',
            }),
          },
        ),
        $_canupGroup: group(
          { horizontalCenter: 0, y: 50 },
          { $_canupImg0: image('label_eqm_dengji_png'), $_canupImg: image('label_eqm_kjxqh_png') },
        ),
      },
    ),

    $_yimanjiImg: image('label_eqm_yimanji_png', { x: 537, y: 796 }),

    $_dashiLayer: group(
      { x: 22, y: 898, width: 676, height: 146 },
      {
        _dashiBack: image(Pic.INSET, fill),
        $_dashiRow0: growth({ horizontalCenter: 0, y: 12 }),
        $_dashiRow1: growth({ x: 4, y: 54 }),
        $_dashiRow2: growth({ x: 342, y: 54 }),
        $_attrDescTxt: label({ ...small, horizontalCenter: 0, y: 104 }),
      },
    ),

    _single: group(
      { x: 90, y: 1053, ...button },
      {
        $_btn2Back: image(Pic.LARGE_BUTTON_BLUE, button),
        $_btn2Label1: image('label_btn_qianghua_png', centre),
        $_btn2Label2: image('label_btn_jinglian_png', centre),
      },
    ),
    _oneKey: group(
      { x: 403, y: 1053, ...button },
      {
        $_btn1Back: image(Pic.LARGE_BUTTON, button),
        $_btn1Label1: image('label_btn_yjqh_png', centre),
        $_btn1Label2: image('label_btn_yjjl_png', centre),
      },
    ),

    _bar: image(Pic.BOTTOM_BAR, { x: -80, y: 1152, width: 880, height: 128 }),
    $_btnCloseBack: image(Pic.BACK, { x: -15, y: 1166, ...touch }),
    _tabs: group(
      {},
      {
        $_btnTab0Back: image(Pic.TAB, tab(0)),
        $_btnTab1Back: image(Pic.TAB, tab(1)),
        $_btnTab2Back: image(Pic.TAB, tab(2)),
        $_btnTab3Back: image(Pic.TAB, tab(3)),
        $_btnTab0Label: tabName('label_tab_zbqh1_png', 'label_tab_zbqh2_png', tab(0)),
        $_btnTab1Label: tabName('label_tab_spqh1_png', 'label_tab_spqh2_png', tab(1)),
        $_btnTab2Label: tabName('label_tab_zbjl1_png', 'label_tab_zbjl2_png', tab(2)),
        $_btnTab3Label: tabName('label_tab_spjl1_png', 'label_tab_spjl2_png', tab(3)),
        $_btnTab0Red: redDot(RedId.EQUIPMENT_STRENGTHEN, { x: 252, y: 1168 }),
        $_btnTab1Red: redDot(RedId.TREASURE_STRENGTHEN, { x: 390, y: 1168 }),
        $_btnTab2Red: redDot(RedId.EQUIPMENT_REFINE, { x: 528, y: 1168 }),
        $_btnTab3Red: redDot(RedId.TREASURE_REFINE, { x: 666, y: 1168 }),
      },
    ),
  },
);

/** One item of the next level's cost. */
export const EqmLossItemSkin = skin(
  { width: 155, height: 150 },
  // The icon is small enough for its count, such as "16.5万/25000", to fit into the cell.
  { _layer: group({}, { $_icon: itemIcon({ x: 25, y: 20, width: 104, height: 109, shortensNeed: false }) }) },
);

const change = (n: number) => 186 + 40 * n;

/**
 * Announcement of a new master level. This is a bonus that a position gets when all its equipment or all its treasures
 * have reached a level. Each line has a name, the old value, an arrow and the new value.
 */
export const EqmDashiActiveSkin = skin(
  { width: 720, height: 304 },
  {
    _rays: rays({ x: 360, y: 230 }),
    $_frame: image(Pic.SILK, { x: 0, y: 60, width: 720, height: 340 }),
    _crest: titleRibbon(-103),
    $_aniLayer: group({}),
    $_attr1DescTxt: label({ ...text, x: 170, y: 150, lineSpacing: 18 }),
    $_attr1Txt: label({ ...text, x: 370, y: 150, lineSpacing: 18 }),
    $_attr1AddTxt: label({ ...text, x: 510, y: 150, lineSpacing: 18, textColor: GameColor.$_GREEN3 }),
    $_arrowImg0: image(Pic.ARROW, { x: 468, y: 151, width: 22, height: 20 }),
    $_attrImg1: image('', { x: 132, y: change(0), width: 28, height: 28 }),
    $_attrImg2: image('', { x: 132, y: change(1), width: 28, height: 28 }),
    $_attrImg3: image('', { x: 132, y: change(2), width: 28, height: 28 }),
    $_attrImg4: image('', { x: 132, y: change(3), width: 28, height: 28 }),
    $_arrowImg1: image(Pic.ARROW, { x: 468, y: change(0) + 4, width: 22, height: 20 }),
    $_arrowImg2: image(Pic.ARROW, { x: 468, y: change(1) + 4, width: 22, height: 20 }),
    $_arrowImg3: image(Pic.ARROW, { x: 468, y: change(2) + 4, width: 22, height: 20 }),
    $_arrowImg4: image(Pic.ARROW, { x: 468, y: change(3) + 4, width: 22, height: 20 }),
  },
);

// Lists from which the player chooses one entry

export const WearEqmViewSkin = skin(
  { width: 620, height: 800 },
  {
    _frame: image(Pic.DIALOG, fill),
    $_titleImg: image('label_eqm_xuanze_png', { horizontalCenter: 0, y: 22 }),
    $_scroller: scrollerTT({ x: 47, y: 84, width: 526, height: 680 }),
    $_descTxt: emptyNotice({ ...centre, width: 500 }),
    $_closeBtn: closeButton,
  },
);

export const WearEqmItemSkin = skin(
  { width: 525, height: 150 },
  {
    $_commonLayer: group(
      { width: 525, height: 150 },
      {
        _back: image(Pic.ROW, { width: 525, height: 120 }),
        $_iconBack: group({ x: 18, y: 8, ...icon }),
        $_txtBack: rect({ x: 126, y: 43, width: 216, height: 32, radius: 6, color: 0xe9d9b4 }),
        $_btnBack1: image(Pic.BUTTON, { x: 362, y: 35, ...touch }),
      },
    ),
    $_iconLayer1: group({}),
    $_iconLayer2: group({}),
    $_iconLayer3: group({}),
    _texts: group(
      { width: 525, height: 150 },
      {
        $_descTxt: label({ ...dark, ...onLight, x: 132, y: 11, width: 226, lineSpacing: 10 }),
        $_descTxt2: label({ ...dark, size: 20, ...onLight, x: 132, y: 45, width: 226 }),
        $_numLayer: group({}, { $_pfImg: image('label_eqm_pingfen_png', { x: 132, y: 83, scaleX: 0.7, scaleY: 0.7 }) }),
        $_btnLabel1: image('label_btn_zhuanbei_png', { x: 406, y: 43, width: 57, height: 33 }),
        $_redImg: redMark(490, 27),
      },
    ),
  },
);

// Composing

const step = { width: 60, height: 48 };
const across = { x: 20, y: 21, width: 20, height: 5, radius: 2, color: 0xfff4d8 };
const down = { x: 28, y: 13, width: 5, height: 20, radius: 2, color: 0xfff4d8 };

/**
 * Page of the recycling panel on which the player composes pieces into a better one. The icons are created at the
 * positions of `$_iconBack1` and `$_iconBack2`, moved by 91 to the right and by 220 down.
 */
export const ZbhcSkin = skin(
  { width: 720, height: 1130 },
  {
    _stage: image(Pic.PAGE, { x: 20, y: 150, width: 680, height: 530, ...touch }),
    _stock: image(Pic.PAGE, { x: 20, y: 776, width: 680, height: 350, ...touch }),
    $_hintTxt: label({ word: 'huishouIV19', ...small, horizontalCenter: 0, y: 176 }),
    _plate: image(Pic.ROW, { x: 48, y: 216, width: 624, height: 202 }),
    $_iconBack1: group({ x: 74, y: 10, ...icon }),
    $_iconBack2: group({ x: 366, y: 10, ...icon }),
    $_iconLayer: group({}),
    _arrow: image(Pic.ARROW, { x: 332, y: 258, width: 56, height: 52 }),
    $_nameTxt1: label({ ...text, ...onLight, x: 94, y: 344, width: 260, textAlign: 'center' }),
    $_nameTxt2: label({ ...text, ...onLight, x: 386, y: 344, width: 260, textAlign: 'center' }),
    _held: group(
      { x: 174, y: 382, width: 100, height: 24 },
      {
        _track: image(Pic.TRACK, fill),
        $_progressImg: image(Pic.BAR, { x: 7, y: 5, width: 86, height: 14 }),
        $_progressTxt: label({ ...centre, size: 18, textColor: GameColor.$_WHITE, stroke: 2 }),
      },
    ),
    $_btnMinus: group(
      { x: 204, y: 437, ...step },
      { _minusBack: image('comN1_btn7_1_png', fill), _minus: rect(across) },
    ),
    _countBack: image(Pic.ROW, { x: 280, y: 436, width: 160, height: 50 }),
    $_countTxt: textInput({
      x: 290,
      y: 441,
      width: 140,
      height: 40,
      size: 26,
      textColor: GameColor.$_DARK,
      textAlign: 'center',
      maxChars: 5,
      restrict: '0-9',
    }),
    $_btnPlus: group(
      { x: 456, y: 437, ...step },
      { _plusBack: image('comN1_btn7_1_png', fill), _plus1: rect(across), _plus2: rect(down) },
    ),
    _coins: group(
      { horizontalCenter: 0, y: 508, layout: 'horizontal', gap: 8, verticalAlign: 'middle' },
      { _coin: image('comN1_money_coin_png', { width: 36, height: 36 }), $_coinTxt: label(text) },
    ),
    _all: group(
      { x: 100, y: 574, ...button },
      { $_btnAllBack: image(Pic.LARGE_BUTTON_BLUE, button), $_btnAllLabel: image('label_btn_yjhc_png', centre) },
    ),
    _one: group(
      { x: 393, y: 574, ...button },
      { $_btnOneBack: image(Pic.LARGE_BUTTON, button), $_btnOneLabel: image('label_btn_hecheng_png', centre) },
    ),
  },
);

/** Tab for a slot. The marker shows which one is selected. */
export const ZbhcTabSkin = skin(
  { width: 73, height: 73 },
  {
    $_btnBack: image(Pic.SLOT, { width: 73, height: 73, ...touch }),
    $_iconImg: image('', { x: 9, y: 8, width: 55, height: 55 }),
    $_pointImg: image('zbhc_point_png', { x: 27, y: 62 }),
    $_redImg: redMark(56, -8),
  },
);

export const ZbhcTipsSkin = skin(
  { width: 624, height: 530 },
  {
    _frame: image(Pic.DIALOG, fill),
    _title: image('label_btn_yjhc_png', { horizontalCenter: 0, y: 24 }),
    $_descTxt: label({ word: 'huishouIV20', ...text, horizontalCenter: 0, y: 86 }),
    $_iconLayer: group({ x: 68, y: 136 }),
    $_coinTxt: label({ ...text, horizontalCenter: 0, y: 384 }),
    _no: group(
      { x: 130, y: 440, width: 146, height: 50 },
      { $_btnNoBack: image(Pic.BUTTON_BLUE, fill), $_btnNoLabel: image('label_btn_cancel_png', centre) },
    ),
    _yes: group(
      { x: 348, y: 440, width: 146, height: 50 },
      { $_btnYesBack: image(Pic.BUTTON, fill), $_btnYesLabel: image('label_btn_ok_png', centre) },
    ),
  },
);

// Equipment of a position

/** Positions by slot. The four slots for equipment are beside the hero, with those for treasures below. */
const slots = [
  { x: 20, y: 190 },
  { x: 20, y: 310 },
  { x: 602, y: 310 },
  { x: 602, y: 190 },
  { x: 20, y: 430 },
  { x: 602, y: 430 },
] as const;
type Slot = 1 | 2 | 3 | 4 | 5 | 6;
/** Creates a part for each slot, named `name` plus the number of the slot. */
function bySlot<N extends string, T>(name: N, make: (place: { x: number; y: number }) => Part<T>) {
  return Object.fromEntries(slots.map((place, i) => [`${name}${i + 1}`, make(place)])) as Record<
    `${N}${Slot}`,
    Part<T>
  >;
}
const place = (at: { x: number; y: number }) => group(at);

const round = { width: 110, height: 100, ...touch };
const lockText = { size: 18, textColor: GameColor.$_DEF, width: 110, textAlign: 'center', stroke: 2 } as const;

/** Style of the name at the lower edge of a round button. */
const buttonName = { width: 120, size: 20, textAlign: 'center' } as const;

/** Equipment of a position. It is placed over the hero on the hero screen. */
export const HeroEqmViewSkin = skin(
  { width: 720, height: 780 },
  {
    // The icons of all slots share these layers.
    $_iconLayer0: group(
      {},
      {
        $_iconImg5: image('comN3_spkuang_hui_png', { x: 14, y: 424, width: 110, height: 115 }),
        $_iconImg6: image('comN3_spkuang_hui_png', { x: 596, y: 424, width: 110, height: 115 }),
        ...bySlot('$_iconLayer0', place),
      },
    ),
    $_iconLayer1: group({}, bySlot('$_iconLayer1', place)),
    $_iconLayer2: group({}, bySlot('$_iconLayer2', place)),
    $_iconLayer3: group({}, bySlot('$_iconLayer3', place)),
    $_iconLayer4: group({}, bySlot('$_iconLayer4', place)),
    $_addLayer: group(
      {},
      bySlot('$_add', ({ x, y }) => image(Pic.ADD, { x: x + 27, y: y + 29 })),
    ),
    $_uiLayer: group(
      {},
      {
        $_lockIcon5: image(Pic.LOCK, { x: 52, y: 448, width: 34, height: 39 }),
        $_lockTxt5: label({ ...lockText, x: 14, y: 492 }),
        $_lockIcon6: image(Pic.LOCK, { x: 634, y: 448, width: 34, height: 39 }),
        $_lockTxt6: label({ ...lockText, x: 596, y: 492 }),
        $_extraTxt5: label({ ...lockText, x: 14, y: 538 }),
        $_extraTxt6: label({ ...lockText, x: 596, y: 538 }),
        $_eqmLayer: group(
          { x: 287, y: 648, width: 146, height: 50 },
          {
            $_btnEqmBack: image(Pic.BUTTON, { width: 146, height: 50 }),
            $_btnEqmLabel: image('label_btn_yjchuandai_png', centre),
            $_btnEqmRed: redMark(128, -6),
          },
        ),
        _rune: group(
          { x: 14, y: 558 },
          {
            $_btnSwBack: image('juese_btn_di_png', round),
            $_btnSwLabel: image('shenwen_default_icon_png', { x: 19, y: 26 }),
            _btnSwName: label({ word: 'heroRune', ...outlined, ...buttonName, x: -5, y: 72 }),
            $_btnSwIcon: image('', { x: 68, y: -25 }),
            $_btnSwRed: redMark(82, 1),
          },
        ),
        $_jlLayer: group(
          { x: 596, y: 558 },
          {
            $_btnJLBack: image('juese_btn_di_png', round),
            $_btnJLIcon: image('jingling_jingling_png', { x: 28, y: 23, width: 54, height: 54 }),
            $_jlHeadLayer: group({}, { $_jlHead: remote({ x: 14, y: 9, width: 82, height: 82 }) }),
            $_lockIcon7: image(Pic.LOCK, { x: 38, y: 19, width: 34, height: 39 }),
            $_lockTxt7: label({ word: 'jinglingIV39', ...lockText, x: 0, y: 63 }),
            $_btnJLOnBattled: image('jingling_zhan_png', { x: 6, y: 1 }),
            $_btnJLBattleIcon: image('jingling_icon_cz_png', { x: -36, y: 31, ...touch }),
            $_btnJLRed: redMark(82, 1),
          },
        ),
      },
    ),
    $_redLayer: group(
      {},
      bySlot('$_red', ({ x, y }) => redMark(x + 80, y - 8)),
    ),
    _ways: group(
      {},
      {
        $_btnChangeBack: image('juese_btn_huan_png', { x: 136, y: 190, ...touch }),
        $_btnChangeTxt: label({ word: 'heroOther', ...outlined, ...buttonName, x: 114, y: 250 }),
        $_btnChangeRed: redMark(192, 186),
        $_btnCsBack: image('juese_btn_chongsheng_png', { x: 136, y: 278, ...touch }),
        $_btnCsTxt: label({ word: 'heroRebirth', ...outlined, ...buttonName, x: 114, y: 338 }),
        $_btnChBack: image('juese_btn_chenghao_png', { x: 512, y: 190, ...touch }),
        $_btnChTxt: label({ word: 'heroTitle', ...outlined, ...buttonName, x: 490, y: 250 }),
        $_btnChRed: redMark(568, 186),
      },
    ),
    $_miscLayer: group({ y: 690 }),
  },
);

export const HeroMiscItemSkin = skin(
  { width: 78, height: 78 },
  {
    $_btnBack: image('juese_icon_fx_png', { width: 78, height: 78, ...touch }),
    $_name: label({ ...outlined, ...buttonName, x: -21, y: 58 }),
    $_redImg: redMark(58, -4),
  },
);
