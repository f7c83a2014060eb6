import { QuanMingConst } from '../../activity/goalrace/QuanMingConst';
import { serverRaceButton } from '../../activity/goalrace/raceButton';
import { digits, effect, remote } from '../../core/ui/componentParts';
import { group, image, label, skin } from '../../engine';
import { NumImageConfig } from '../../framework/anim/NumImageConfig';
import { scrollerTT } from '../../framework/ui/scroll/scrollerTT';
import { celebrationTitle, titleRibbon } from '../../framework/ui/widgets/looks/celebration';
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
import { rays } from '../../framework/ui/widgets/parts/Rays';
import { tabName } from '../../framework/ui/widgets/parts/tabName';
import { wordButton } from '../../framework/ui/widgets/parts/wordButton';
import { BaseDiamond } from '../../items/icons/BaseDiamond';
import { itemIcon } from '../../items/icons/itemIcon';

const text = { size: 22, textColor: GameColor.$_DEF };
const small = { size: 20, textColor: GameColor.$_DEF };
const dark = { size: 20, textColor: GameColor.$_DARK };
const bright = { ...outlined, size: 22, textColor: 0xfff4d8 };
const next = { size: 22, bold: true, textColor: GameColor.$_GREEN3 };
const button = { width: 227, height: 68 };
const { $_TYPE_FIGHT2 } = NumImageConfig;

const Icon = {
  ATK: 'attr_icon_1_png',
  HP: 'attr_icon_2_png',
  DEF: 'attr_icon_3_png',
  MDEF: 'attr_icon_4_png',
};
/** Positions of attack, HP and the two defences. */
const ATTRIBUTES = [
  { x: 34, y: 50 },
  { x: 376, y: 50 },
  { x: 34, y: 88 },
  { x: 376, y: 88 },
] as const;
const [atk, hp, def, mdef] = ATTRIBUTES;
const now = ({ x, y }: { x: number; y: number }) => label({ ...text, x: x + 92, y: y + 3 });
const then = ({ x, y }: { x: number; y: number }) => label({ ...next, x: x + 222, y: y + 3 });
const arrow = ({ x, y }: { x: number; y: number }) => image(Pic.ARROW, { x: x + 188, y: y + 5, width: 22, height: 20 });
const sign = (picture: string, { x, y }: { x: number; y: number }) => image(picture, { x, y, width: 30, height: 30 });
const name = (word: string, { x, y }: { x: number; y: number }) => label({ ...text, x: x + 36, y: y + 3, text: word });

/** Size of the pages in the lower part of the rune screen. */
const panel = { width: 720, height: 316 };

// Rune screen

/** The y position where the information about the rune starts, below the bar at the top. */
const TOP = 100;
const tab = (n: number) => ({ x: 330 + 126 * n, y: 1079 });
const total = (n: number) => ({ x: 574, y: 176 + 38 * n });
const totalValue = (n: number) => label({ ...bright, size: 20, x: 610, y: total(n).y + 4 });
const totalIcon = (picture: string, n: number) => image(picture, { ...total(n), width: 30, height: 30 });
const compose = (x: number) => ({ x, y: 890, ...button });

export const ShenwenMainSkin = skin(
  { width: 720, height: 1280 },
  {
    $_backLayer: group({ width: 720, height: 1280, ...touch }, { $_back: remote() }),
    _bar: image(Pic.BOTTOM_BAR, { x: -80, y: 1152, width: 880, height: 128 }),

    $_equipGroup: group(
      { y: TOP, width: 720, height: 1180 },
      {
        $_shenwenEff: effect('', { x: 360, y: 420 }),
        _title: group(
          { x: 230, y: 100, width: 320, layout: 'horizontal', gap: 8, align: 'center', verticalAlign: 'middle' },
          { $_nameImg: image(''), $_quality2: image('', { height: 34 }) },
        ),
        _fight: group(
          { x: 270, y: 560 },
          { $_fightIcon: image(Pic.POWER, { width: 44, height: 44 }), $_fight: digits($_TYPE_FIGHT2, { x: 54, y: 7 }) },
        ),
        _totals: image(Pic.SHADE, { x: 556, y: 166, width: 170, height: 168 }),
        _atkIcon: totalIcon(Icon.ATK, 0),
        _hpIcon: totalIcon(Icon.HP, 1),
        _defIcon: totalIcon(Icon.DEF, 2),
        _mdefIcon: totalIcon(Icon.MDEF, 3),
        $_atk: totalValue(0),
        $_hp: totalValue(1),
        $_def: totalValue(2),
        $_mdef: totalValue(3),
        $_aniLayer: group({}),
        $_pageGroup: group({}),
        _tabs: group(
          {},
          {
            $_tabBack0: image(Pic.TAB, tab(0)),
            $_tabBack1: image(Pic.TAB, tab(1)),
            $_tabBack2: image(Pic.TAB, tab(2)),
            $_tabLabel0: tabName('label_tab_qianghua1_png', 'label_tab_qianghua2_png', tab(0)),
            $_tabLabel1: tabName('label_tab_sx1_png', 'label_tab_sx2_png', tab(1)),
            $_tabLabel2: tabName('label_tab_xilian1_png', 'label_tab_xilian2_png', tab(2)),
            $_tabRed0: redMark(tab(0).x + 104, tab(0).y - 8),
            $_tabRed1: redMark(tab(1).x + 104, tab(1).y - 8),
            $_tabRed2: redMark(tab(2).x + 104, tab(2).y - 8),
          },
        ),
      },
    ),

    $_noEquipGroup: group(
      { width: 720, height: 1280 },
      {
        $_noEquip: remote({ x: 200, y: 340 }),
        _none: image('shenwen_weipeidai_png', { horizontalCenter: 0, y: 680 }),
        $_maxName: image('', { horizontalCenter: 0, y: 760 }),
        _hint: label({ ...bright, horizontalCenter: 0, y: 824, text: '镶嵌神纹，为阵位上的英雄增添力量' }),
        $_composeGroup: group(compose(246), {
          $_btnButton: wordButton('label_btn_shenwen_hecheng_png', { ...button, back: Pic.LARGE_BUTTON }),
          $_noEquipRed: redMark(206, -8),
          $_composeNeed: group(
            { horizontalCenter: 0, y: 76, layout: 'horizontal', gap: 8, verticalAlign: 'middle' },
            { $_composeIcon: itemIcon({ width: 38, height: 40 }), $_needTxt: label(bright) },
          ),
        }),
        $_wearGroup: group(compose(246), {
          $_newBtn0: wordButton('label_btn_shenwen_xiangqian_png', { ...button, back: Pic.LARGE_BUTTON_BLUE }),
        }),
      },
    ),

    $_headGroup: group(
      { x: 146, y: 96 },
      {
        _headBack: image(Pic.SHADE, { x: -6, width: 400, height: 46 }),
        $_locationImg: image('', { x: 4, y: 3, width: 40, height: 40 }),
        $_shenwenName: label({ ...outlined, x: 52, y: 10, size: 26 }),
        $_quality: image('', { x: 320, y: 2, height: 42 }),
      },
    ),
    $_wearTxt: label({ ...bright, size: 20, x: 150, y: 150 }),

    $_scroller: scrollerTT({ x: 4, y: 62, width: 130, height: 800 }),

    _help: group(
      { x: 652, y: 92, width: 50, height: 50 },
      {
        $_helpImg: image(Pic.HELP, { ...fill, ...touch }),
        _question: label({ ...buttonTextStyle, ...centre, size: 30, text: '?' }),
      },
    ),
    $_shopBtn: group(
      { x: 626, y: 456, width: 78, height: 96, ...touch },
      {
        _shop: image('shenwen_shop_png', { width: 78, height: 78 }),
        _shopTxt: label({ ...bright, size: 18, horizontalCenter: 0, y: 74, text: '神纹商店' }),
      },
    ),
    $_changeBtn: wordButton('label_btn_tihuan1_png', { x: 566, y: 576, width: 140, height: 50, back: Pic.BUTTON_BLUE }),
    $_chongbang: serverRaceButton(QuanMingConst.$_QUANMING_SHENWEN, 12_202, 'shenwen_chongbang_eff', {
      x: 146,
      y: 190,
      picture: 'shenwen_chongbang_png',
    }),
    $_closeBtn: image(Pic.BACK, { x: -15, y: 1166, ...touch }),
  },
);

// Pages of the rune screen

const material = (n: number) => itemIcon({ x: 63 + 104 * n, y: 191, width: 0.8 * BaseDiamond.W, minCount: 0 });
const exp = (n: number) => label({ ...small, size: 18, x: 42 + 104 * n, y: 280, width: 120, textAlign: 'center' });

export const ShenwenQianghuaSkin2 = skin(panel, {
  _back: image(Pic.PAGE, { ...fill, ...touch }),
  $_lv: label({ ...text, x: 34, y: 16, textColor: GameColor.$_YELLOW }),
  _track: image(Pic.TRACK, { x: 214, y: 14, width: 475, height: 26 }),
  $_proImg: image(Pic.BAR, { x: 221, y: 19, width: 461, height: 16 }),
  $_proLabel: label({
    x: 221,
    y: 17,
    width: 461,
    textAlign: 'center',
    size: 18,
    textColor: GameColor.$_WHITE,
    stroke: 2,
  }),

  _atkSign: sign(Icon.ATK, atk),
  _hpSign: sign(Icon.HP, hp),
  _defSign: sign(Icon.DEF, def),
  _mdefSign: sign(Icon.MDEF, mdef),
  _atkName: name('攻击', atk),
  _hpName: name('生命', hp),
  _defName: name('物防', def),
  _mdefName: name('法防', mdef),
  $_curAtk: now(atk),
  $_curHp: now(hp),
  $_curDef: now(def),
  $_curMdef: now(mdef),
  $_nextGroup: group(
    {},
    {
      _atkArrow: arrow(atk),
      _hpArrow: arrow(hp),
      _defArrow: arrow(def),
      _mdefArrow: arrow(mdef),
      $_nextAtk: then(atk),
      $_nextHp: then(hp),
      $_nextDef: then(def),
      $_nextMdef: then(mdef),
    },
  ),
  _line: image(Pic.LINE, { x: 40, y: 132, width: 640 }),
  _caption: label({ ...small, x: 34, y: 148, text: '强化材料' }),
  $_maxIcon: image('label_eqm_yimanji_png', { x: 180, y: 206 }),
  $_icon0: material(0),
  $_icon1: material(1),
  $_icon2: material(2),
  $_icon3: material(3),
  $_itemExpTxt0: exp(0),
  $_itemExpTxt1: exp(1),
  $_itemExpTxt2: exp(2),
  $_itemExpTxt3: exp(3),
  $_aniLayer: group({}),

  $_costBack: image(Pic.ROW, { x: 490, y: 172, width: 187, height: 38 }),
  _cost: group(
    { x: 470, y: 174, width: 227, layout: 'horizontal', gap: 8, align: 'center', verticalAlign: 'middle' },
    { $_needIcon: image('comN1_money_coin_png', { width: 34, height: 34 }), $_coin: label({ size: text.size }) },
  ),
  $_quaDesc: label({ ...dark, size: 18, x: 490, y: 181, width: 187, textAlign: 'center' }),
  _button: group(
    { x: 470, y: 212, ...button },
    {
      $_btnBack: image(Pic.LARGE_BUTTON, button),
      $_btnLabel: label({ ...buttonTextStyle, ...centre }),
      $_redPoint: redMark(206, -8),
    },
  ),
  $_max: label({ ...small, x: 470, y: 281, width: 227, size: 18, textAlign: 'center' }),
});

const pip = (n: number) => image('shenwen_biaoji1_01_png', { x: 124 + 90 * (n + 1), y: 612, width: 34, height: 34 });
/** Amounts of a cost. The size leaves room for players who hold millions of coins. */
const need = (n: number) =>
  label({ ...small, x: 10 + 100 * n, y: 1030, width: 134, size: 16, textAlign: 'center', wordWrap: false });
const low = ({ x, y }: { x: number; y: number }) => ({ x, y: y + 755 });
const [atk2, hp2, def2, mdef2] = ATTRIBUTES.map(low);

export const ShenwenShengjieSkin2 = skin(
  { width: 720, height: 1071 },
  {
    $_proGroup: group(
      {},
      {
        _track: image(Pic.TRACK, { x: 132, y: 614, width: 562, height: 30 }),
        $_pro: image(Pic.BAR, { x: 139, y: 620, width: 450, height: 18 }),
        $_star0: pip(0),
        $_star1: pip(1),
        $_star2: pip(2),
        $_star3: pip(3),
        $_star4: pip(4),
        $_star5: image('shenwen_biaoji2_01_png', { x: 656, y: 604, width: 50, height: 50 }),
      },
    ),
    _skillBack: image(Pic.SHADE, { x: 136, y: 660, width: 584, height: 84 }),
    // Long descriptions need several lines.
    $_skillScroller: scrollerTT(
      { x: 160, y: 666, width: 540, height: 86 },
      {
        _skills: group(
          { layout: 'vertical', gap: 6 },
          {
            $_unlockDesc: label({ ...bright, size: 20, width: 540 }),
            _nextSkill: group(
              { layout: 'horizontal', gap: 12 },
              {
                $_skillLine: label({ ...bright, size: 20, textColor: GameColor.$_TIPS_COLOR, text: '下一阶' }),
                $_skillDesc: label({ ...bright, size: 20, width: 468, textColor: GameColor.$_TIPS_COLOR }),
              },
            ),
          },
        ),
      },
    ),

    _back: image(Pic.PAGE, { y: 755, ...panel, ...touch }),
    $_lv: label({ ...text, x: 34, y: 771, textColor: GameColor.$_YELLOW }),
    $_nextLv: label({ ...next, x: 256, y: 771 }),
    _grades: group(
      { x: 400, y: 764, layout: 'horizontal', gap: 8, verticalAlign: 'middle' },
      {
        $_curQuality: image('', { height: 34 }),
        $_xilianOpen: group(
          { layout: 'horizontal', gap: 8, verticalAlign: 'middle' },
          {
            _gradeArrow: image(Pic.ARROW, { width: 22, height: 20 }),
            $_nextQuality: image('', { height: 34 }),
            _holes: label({ ...small, text: '洗炼孔' }),
            $_xilianOpenLabel: label({ ...next, size: 20 }),
          },
        ),
      },
    ),
    _atkSign: sign(Icon.ATK, atk2),
    _hpSign: sign(Icon.HP, hp2),
    _defSign: sign(Icon.DEF, def2),
    _mdefSign: sign(Icon.MDEF, mdef2),
    _atkName: name('攻击', atk2),
    _hpName: name('生命', hp2),
    _defName: name('物防', def2),
    _mdefName: name('法防', mdef2),
    $_curAtk: now(atk2),
    $_curHp: now(hp2),
    $_curDef: now(def2),
    $_curMdef: now(mdef2),
    $_nextGroup: group(
      {},
      {
        _atkArrow: arrow(atk2),
        _hpArrow: arrow(hp2),
        _defArrow: arrow(def2),
        _mdefArrow: arrow(mdef2),
        $_nextAtk: then(atk2),
        $_nextHp: then(hp2),
        $_nextDef: then(def2),
        $_nextMdef: then(mdef2),
      },
    ),
    _line: image(Pic.LINE, { x: 40, y: 887, width: 640 }),
    _caption: label({ ...small, x: 34, y: 903, text: '所需材料' }),
    $_maxIcon: image('label_eqm_yimanji_png', { x: 180, y: 961 }),
    $_needIcon: group({ y: 292 }),
    $_iconLayer: group({}),
    $_needLabel0: need(0),
    $_needLabel1: need(1),
    $_needLabel2: need(2),
    $_aniLayer: group({}),
    _button: group(
      { x: 470, y: 977, ...button },
      {
        $_btnBack: image(Pic.LARGE_BUTTON, button),
        $_btnLabel: label({ ...buttonTextStyle, ...centre }),
        $_redPoint: redMark(206, -8),
      },
    ),
  },
);

/** The background and the list begin above the top edge of the page, to make room for five slots. */
export const ShenwenXilianSkin2 = skin(panel, {
  _back: image(Pic.PAGE, { y: -28, width: 720, height: 344, ...touch }),
  $_scroller: scrollerTT({ x: 45, y: -20, width: 630, height: 330 }),
});

export const ShenwenXilianItemSkin2 = skin(
  { width: 630, height: 66 },
  {
    _backs: group(
      {},
      {
        _back: image(Pic.ROW, { width: 630, height: 62 }),
        _track: image(Pic.TRACK, { x: 86, y: 33, width: 376, height: 20 }),
        $_pro: image(Pic.BAR, { x: 93, y: 37, width: 362, height: 12 }),
        // Covers the bar of a locked slot.
        $_lockBack: group(
          {},
          {
            _plate: image(Pic.ROW, { width: 630, height: 62 }),
            _shade: image(Pic.DARKNESS, { width: 630, height: 62, alpha: 0.3 }),
          },
        ),
        $_btnBack: image(Pic.BUTTON, { x: 486, y: 7, width: 130, height: 48, ...touch }),
      },
    ),
    _marks: group(
      {},
      {
        $_quality: image('', { x: 14, y: 10, height: 42 }),
        $_lockIcon: image(Pic.LOCK, { x: 538, y: 12, width: 32, height: 37 }),
      },
    ),
    _texts: group(
      {},
      {
        $_lv: label({ ...dark, x: 90 }),
        $_proLabel: label({
          x: 93,
          y: 34,
          width: 362,
          textAlign: 'center',
          size: 18,
          textColor: GameColor.$_WHITE,
          stroke: 2,
        }),
        $_btnLabel: label({ ...buttonTextStyle, size: 24, x: 486, y: 18, width: 130, textAlign: 'center' }),
      },
    ),
  },
);

// Re-rolling

const caption = { ...text, x: 44, textColor: GameColor.$_YELLOW };
const rolled = { ...text, x: 170, width: 316, textAlign: 'right' } as const;
/** Bar for a value, with its background. */
const track = (y: number) => image(Pic.TRACK, { x: 138, y, width: 254, height: 24 });
const bar = (y: number) => image(Pic.BAR, { x: 138, y: y + 4, width: 254, height: 16 });
export const ShenwenXilianViewSkin = skin(
  { width: 530, height: 700 },
  {
    _frame: image(Pic.DIALOG, fill),
    _title: label({ ...title, text: '神纹洗炼' }),
    _help: group(
      { x: 30, y: 22, width: 46, height: 46 },
      {
        $_helpImg: image(Pic.HELP, { ...fill, ...touch }),
        _question: label({ ...buttonTextStyle, ...centre, size: 28, text: '?' }),
      },
    ),
    _nowBack: image(Pic.INSET, { x: 24, y: 84, width: 482, height: 96 }),
    _nowTitle: label({ ...caption, y: 100, text: '当前属性' }),
    $_curAttr: label({ ...rolled, y: 100 }),
    _curTrack: track(138),
    $_curPro: bar(138),
    _newBack: image(Pic.INSET, { x: 24, y: 186, width: 482, height: 150 }),
    _newTitle: label({ ...caption, y: 202, text: '洗炼结果' }),
    $_noneTxt: label({ ...small, x: 24, y: 254, width: 482, textAlign: 'center', text: '尚未洗炼' }),
    $_nextGroup: group(
      {},
      {
        $_nextAttr: label({ ...rolled, y: 202 }),
        $_nextScore: label({ ...small, x: 44, y: 250 }),
        $_nextLvImg: image('', { x: 250, y: 238 }),
        $_upImg: image('shenwen_up_png', { x: 452, y: 238, width: 34, height: 40 }),
        _nextTrack: track(294),
        $_nextPro: bar(294),
      },
    ),
    $_tagTxt: label({ word: 'shenwenIV70', ...small, x: 24, y: 346, width: 482, textAlign: 'center' }),
    $_icon: itemIcon({ x: 216, y: 375 }),
    $_itemExpTxt2: label({ ...text, x: 165, y: 484, width: 200, textAlign: 'center' }),
    $_checkGroup: group(
      { x: 95, y: 526, width: 340, height: 44 },
      {
        $_checkBox: group(
          { width: 190, height: 44, ...touch },
          {
            _box: image(Pic.CHECK_OFF, { y: 4, width: 36, height: 36 }),
            $_gou: image(Pic.CHECK_ON, { y: 4, width: 36, height: 36 }),
            _auto: label({ ...text, x: 46, y: 11, text: '自动洗炼' }),
          },
        ),
        $_settingBtn: wordButton('停止条件', { x: 204, width: 136, height: 44, back: Pic.BUTTON_BLUE }),
      },
    ),
    $_xilianBtn0: wordButton('label_btn_xilian_png', { x: 28, y: 596, ...button, back: Pic.LARGE_BUTTON }),
    $_changeBtn: wordButton('label_btn_tihuan2_png', { x: 275, y: 596, ...button, back: Pic.LARGE_BUTTON_BLUE }),
  },
);

const box = (x: number, y: number) => ({ x, y, width: 130, height: 44, ...touch });
export const ShenwenXilianSettingSkin = skin(
  { width: 560, height: 400 },
  {
    _frame: image(Pic.DIALOG, fill),
    _title: label({ ...title, text: '停止条件' }),
    $_bgClose: closeButton,
    $_tag1Txt: label({ word: 'shenwenIV66', ...text, x: 40, y: 92, width: 480 }),
    $_qualityCheckbox0: group(box(120, 134), {
      _q0: image(Pic.CHECK_OFF, { y: 4, width: 36, height: 36 }),
      $_qualityGou0: image(Pic.CHECK_ON, { y: 4, width: 36, height: 36 }),
      $_tag2Txt: label({ ...text, x: 46, y: 11 }),
    }),
    $_qualityCheckbox1: group(box(310, 134), {
      _q1: image(Pic.CHECK_OFF, { y: 4, width: 36, height: 36 }),
      $_qualityGou1: image(Pic.CHECK_ON, { y: 4, width: 36, height: 36 }),
      $_tag3Txt: label({ ...text, x: 46, y: 11 }),
    }),
    $_tag4Txt: label({ word: 'shenwenIV69', ...text, x: 40, y: 198, width: 480 }),
    $_scoreCheckbox0: group(box(120, 240), {
      _s0: image(Pic.CHECK_OFF, { y: 4, width: 36, height: 36 }),
      $_scoreGou0: image(Pic.CHECK_ON, { y: 4, width: 36, height: 36 }),
      $_tag5Txt: label({ ...text, x: 46, y: 11 }),
    }),
    $_scoreCheckbox1: group(box(310, 240), {
      _s1: image(Pic.CHECK_OFF, { y: 4, width: 36, height: 36 }),
      $_scoreGou1: image(Pic.CHECK_ON, { y: 4, width: 36, height: 36 }),
      $_tag6Txt: label({ ...text, x: 46, y: 11 }),
    }),
    $_keepBtn: wordButton('label_btn_bqfa_png', { horizontalCenter: 0, y: 316, width: 146, height: 50 }),
  },
);

// Comparison of two grades after an upgrade

export const ShenwenShengpin2Skin = skin(
  { width: 720, height: 860 },
  {
    _dark: image('moment_dark_png', { x: -140, y: -200, width: 1000, height: 900 }),
    _rays: rays({ x: 350, y: 250, size: 900 }),
    _crest: titleRibbon(52),
    $_eff: effect('', { x: 350, y: 250 }),
    _title: label({ ...celebrationTitle, y: 20, text: '升品成功' }),
    _panel: image(Pic.SILK, { y: 450, width: 720, height: 380, ...touch }),
    $_curQuality: image('', { horizontalCenter: 0, y: 460, scaleX: 1.5, scaleY: 1.5 }),
    _holes: label({ ...text, x: 110, y: 530, text: '洗炼孔' }),
    $_xilianOpenLabel: label({ ...next, x: 196, y: 530 }),
    $_goalTxt: label({ ...small, x: 400, y: 531, text: '下一品阶' }),
    $_nextQuality: image('', { x: 500, y: 522, height: 40 }),
    _line: image(Pic.LINE, { x: 110, y: 572, width: 500 }),
    $_attrDesc: label({ ...text, x: 120, y: 590, lineSpacing: 18 }),
    $_curAttr: label({ ...text, x: 290, y: 590, width: 110, textAlign: 'right', lineSpacing: 18 }),
    _arrow0: image(Pic.ARROW, { x: 430, y: 592, width: 22, height: 20 }),
    _arrow1: image(Pic.ARROW, { x: 430, y: 632, width: 22, height: 20 }),
    _arrow2: image(Pic.ARROW, { x: 430, y: 672, width: 22, height: 20 }),
    _arrow3: image(Pic.ARROW, { x: 430, y: 712, width: 22, height: 20 }),
    _arrow4: image(Pic.ARROW, { x: 430, y: 752, width: 22, height: 20 }),
    $_nextAttr: label({ ...next, x: 482, y: 590, lineSpacing: 18 }),
  },
);

// Tip of a rune

export const ShenwenMessageSkin = skin(
  { width: 560, height: 300 },
  {
    $_frame: image(Pic.DIALOG, { ...fill, ...touch }),
    _title: label({ ...title, text: '神纹详情' }),
    $_closeBtn: closeButton,
    _head: image(Pic.ROW, { x: 22, y: 78, width: 516, height: 168 }),
    $_icon: itemIcon({ x: 59, y: 105, hasTip: false }),
    $_nameTxt: label({ ...onLight, x: 172, y: 92, size: 26 }),
    $_quality: image('', { x: 470, y: 88, height: 46 }),
    $_locationImg: image('', { x: 172, y: 126, width: 32, height: 32 }),
    $_locationLabel: label({ ...dark, x: 210, y: 132 }),
    $_fightIcon: image(Pic.POWER, { x: 172, y: 176, width: 34, height: 34 }),
    $_fight: digits($_TYPE_FIGHT2, { x: 210, y: 184 }),
    $_wearTxt: label({ ...dark, ...onLight, x: 172, y: 212 }),
    $_takeOffBtn: wordButton('label_btn_tuoxia01_png', {
      x: 394,
      y: 140,
      width: 130,
      height: 44,
      back: Pic.BUTTON_BLUE,
    }),
    $_changeBtn: wordButton('label_btn_tihuan1_png', { x: 394, y: 188, width: 130, height: 44 }),
    $_attrLayer: group({ x: 22, y: 254, width: 516 }),
    $_sourceLayer: group(
      { x: 22, width: 516 },
      {
        $_tag5Txt: label({ word: 'shenwenIV65', ...text, x: 20, y: 5, textColor: GameColor.$_YELLOW }),
        $_wayTxt: label({ word: 'shenwenIV31', ...text, x: 220, y: 5, width: 276, textAlign: 'right' }),
      },
    ),
  },
);

/** A title with attributes below it, in two columns. */
export const ShenwenAttrGroupSkin = skin(
  { width: 516, height: 80 },
  {
    _back: image(Pic.ROW, fill),
    $_tagTxt: label({ ...dark, x: 20, y: 8, size: 22, bold: true }),
    $_rowLayer: group({ x: 20, y: 36 }),
  },
);

// Composing

const COMPOSE = { width: 126, height: 240 };
export const ShenwenComposeSkin = skin(
  { width: 720, height: 560 },
  {
    _frame: image(Pic.DIALOG, fill),
    _title: label({ ...title, text: '合成神纹' }),
    $_tagTxt: label({ word: 'shenwenIV60', ...text, horizontalCenter: 0, y: 86 }),
    $_itemGroup: group({ x: 25, y: 130 }),
    $_needGroup: group(
      { horizontalCenter: 0, y: 394, layout: 'horizontal', gap: 10, verticalAlign: 'middle' },
      { $_needIcon: itemIcon({ width: 46, height: 48 }), $_needLabel: label(text) },
    ),
    $_cancelBtn: wordButton('label_btn_cancel_png', { x: 150, y: 470, width: 146, height: 50, back: Pic.BUTTON_BLUE }),
    $_goBtn: wordButton('label_btn_ok_png', { x: 424, y: 470, width: 146, height: 50 }),
  },
);

export const ShenwenComposeItemSkin = skin(COMPOSE, {
  _back: image(Pic.ROW, { ...fill, ...touch }),
  $_selectImg: image(Pic.CHOSEN, { x: -4, y: -4, width: 134, height: 248 }),
  $_icon: itemIcon({ x: 14, y: 16 }),
  $_posLabel: label({ ...dark, size: 18, x: 4, y: 132, width: 118, textAlign: 'center', lineSpacing: 4 }),
  $_posImg: image('', { x: 8, y: 192, width: 110, height: 36 }),
  $_selectGou: image(Pic.TICK, { x: 82, y: 4, width: 40, height: 36 }),
});

// Choosing a rune

export const ShenwenSelectSkin = skin(
  { width: 620, height: 980 },
  {
    _frame: image(Pic.DIALOG, fill),
    _title: label({ ...title, text: '选择神纹' }),
    $_closeBtn: closeButton,
    $_scroller: scrollerTT({ x: 47, y: 88, width: 526, height: 800 }, { $_itemGroup: group({}) }),
    $_nobody: image(Pic.NOBODY, { horizontalCenter: 0, y: 280 }),
    $_descTxt: label({ ...text, horizontalCenter: 0, y: 900, width: 520, textAlign: 'center', lineSpacing: 8 }),
  },
);

export const ShenwenSelectItemSkin = skin(
  { width: 526, height: 150 },
  {
    _back: image(Pic.ROW, { width: 526, height: 142 }),
    $_icon: itemIcon({ x: 18, y: 19 }),
    $_descTxt: label({ ...dark, ...onLight, x: 132, y: 18, width: 226, lineSpacing: 8 }),
    $_locationImg: image('', { x: 374, y: 14, width: 32, height: 32 }),
    $_locationLabel: label({ ...dark, x: 412, y: 20 }),
    $_btnBack1: wordButton('label_btn_ok_png', { x: 362, y: 62, width: 146, height: 50 }),
  },
);
