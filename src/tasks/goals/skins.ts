import { background, digits, effect, remote, sequence } from '../../core/ui/componentParts';
import { group, image, label, rect, skin } from '../../engine';
import { NumImageConfig } from '../../framework/anim/NumImageConfig';
import { scrollerTT } from '../../framework/ui/scroll/scrollerTT';
import { GameColor } from '../../framework/ui/widgets/looks/GameColor';
import { Pic } from '../../framework/ui/widgets/looks/Pic';
import { centre, closeButton, fill, redMark, title, touch } from '../../framework/ui/widgets/looks/styles';
import { gainRow } from '../../items/icons/itemIcon';
import { claim } from '../claim';
import { BAR, FINGER, ROWS } from './layout';

const text = { size: 22, textColor: GameColor.$_DEF };
const outlined = { stroke: 2, strokeColor: 0x10182e };

// Panel

const TAB = { y: 1160, width: 180, height: 112 };
const tab = (n: number) => 160 + n * 186;
const tabIcon = (n: number) => ({ x: tab(n) + 54, y: TAB.y + 2, width: 72, height: 72 });
const tabLabel = (n: number) => ({ x: tab(n) + 20, y: TAB.y + 74, width: 140, height: 32 });
const tabSelect = (n: number) => ({ ...TAB, x: tab(n), height: 110 });

export const AimTaskPanelSkin = skin(
  { width: 720, height: 1280 },
  {
    $_bg: background({ x: -20 }),
    _touch: group({ ...fill, ...touch }),
    $_panel: group(
      {},
      {
        $_content: group({ width: 720, height: 1150 }),
        // Larger than the panel, because it also covers the edge of low screens.
        _bar: image(Pic.BOTTOM_BAR, { x: -240, y: 1152, width: 1200, height: 208 }),
        $_closeBtn: image(Pic.BACK, { x: -15, y: 1166, ...touch }),
        $_select0: image('mbxt_tab_png', tabSelect(0)),
        $_select1: image('mbxt_tab_png', tabSelect(1)),
        $_select2: image('mbxt_tab_png', tabSelect(2)),
        $_tab0: group({ ...tabSelect(0), ...touch }),
        $_tab1: group({ ...tabSelect(1), ...touch }),
        $_tab2: group({ ...tabSelect(2), ...touch }),
        $_icon0: image('mbxt_icon_02_png', tabIcon(0)),
        $_icon1: image('mbxt_icon_03_png', tabIcon(1)),
        $_icon2: image('mbxt_icon_04_png', tabIcon(2)),
        $_label0: image('label_mbxt_ljrw_png', tabLabel(0)),
        $_label1: image('label_mbxt_shenqi_png', tabLabel(1)),
        $_label2: image('label_mbxt_shenqizhuling_png', tabLabel(2)),
        $_redPoint0: redMark(tab(0) + 122, TAB.y),
        $_redPoint1: redMark(tab(1) + 122, TAB.y),
        $_redPoint2: redMark(tab(2) + 122, TAB.y),
      },
    ),
  },
);

// Stars and goals

/**
 * Ten large stars in an arch over the hero. Each lights up when the player has bought all goal stars of one grade.
 * Angles (`from`, `to`) are in degrees.
 */
const ARCH = { x: 360, y: 330, width: 312, height: 262, from: 188, to: 352, star: 58 };
const star = (n: number) => {
  const at = ((ARCH.from + ((ARCH.to - ARCH.from) * n) / 9) * Math.PI) / 180;
  const half = ARCH.star / 2;
  return image('mbxt_star_03_png', {
    x: Math.round(ARCH.x + Math.cos(at) * ARCH.width - half),
    y: Math.round(ARCH.y + Math.sin(at) * ARCH.height - half),
    width: ARCH.star,
    height: ARCH.star,
  });
};

export const Mbxt1Skin = skin(
  { width: 720, height: 1150 },
  {
    $_ring1: remote({ x: 360, y: 232, isCentred: true, alpha: 0.8 }),
    $_ring2: remote({ x: 360, y: 232, isCentred: true, alpha: 0.8 }),
    $_role: remote({ x: 220, y: 70 }),
    _stars: group(
      {},
      {
        $_star0: star(0),
        $_star1: star(1),
        $_star2: star(2),
        $_star3: star(3),
        $_star4: star(4),
        $_star5: star(5),
        $_star6: star(6),
        $_star7: star(7),
        $_star8: star(8),
        $_star9: star(9),
      },
    ),
    $_starEffects: group({ touchChildren: false }),
    _plate: image(Pic.DARKNESS, { x: 0, y: 376, width: 720, height: 186, alpha: 0.5 }),
    _line: image(Pic.LINE, { x: 0, y: 376, width: 720, height: 3 }),
    $_lingLv: label({ ...text, ...outlined, x: 30, y: 386, size: 24, bold: true, textColor: GameColor.$_YELLOW }),
    $_nextLv: digits(NumImageConfig.$_TYPE_AIM_TASK, { x: 470, y: 382 }),
    $_unlockDesc: label({ word: 'goalStarsFull', ...text, ...outlined, x: 500, y: 388 }),
    _barBack: image(Pic.TRACK, { x: BAR.x - 4, y: BAR.y, width: BAR.width + 8, height: 22 }),
    $_lingPro: image(Pic.BAR, { x: BAR.x, y: BAR.y + 3, width: 0, height: 16 }),
    $_marks: group({ x: 0, y: BAR.y + 11, touchChildren: false }),
    $_attrBack: image(Pic.BUTTON_BLUE, { x: 28, y: 492, width: 146, height: 50, ...touch }),
    $_attrLabel: label({
      word: 'aimTaskIV33',
      x: 28,
      y: 505,
      width: 146,
      size: 22,
      bold: true,
      textAlign: 'center',
      ...outlined,
    }),
    $_upBack: image(Pic.LARGE_BUTTON, { x: 247, y: 482, width: 227, height: 68, ...touch }),
    $_upLight: effect('btn_big_effect', { x: 360, y: 516, visible: false, touchChildren: false }),
    $_upLabel: image('label_mbxt_djxx_png', { x: 290, y: 496, width: 140, height: 40 }),
    $_redPoint: redMark(452, 474),
    $_needIcon: remote({ x: 498, y: 488, width: 54, height: 57 }),
    $_upNeed: label({ ...text, ...outlined, x: 560, y: 504, size: 24 }),
    _rowsBack: image(Pic.PAGE, { x: 0, y: 562, width: 720, height: 600 }),
    $_rowsMask: rect({ x: 0, y: ROWS.y - 4, width: 720, height: ROWS.height * 5 + 8 }),
    _rowsLayer: group({ mask: '$_rowsMask' }, { $_rows: group({ x: ROWS.x, y: ROWS.y }) }),
    $_pointer: group(
      { visible: false, touchChildren: false },
      { _ring: sequence('guide_quan'), _finger: sequence('guide_finger', FINGER) },
    ),
    $_flying: remote({ isCentred: true, visible: false }),
    $_effects: group({ touchChildren: false }),
  },
);

/** A goal. */
export const Mbxt2Skin = skin(
  { width: 696, height: 106 },
  {
    $_back: image(Pic.ROW, { width: 696, height: 106 }),
    $_gains: gainRow({ x: 10, y: 12, width: 264, height: 84, iconWidth: 78, gap: 10 }),
    $_taskDesc: label({
      x: 286,
      y: 5,
      width: 250,
      height: 50,
      verticalAlign: 'middle',
      size: 22,
      bold: true,
      textColor: GameColor.$_DARK,
    }),
    $_proBack: image(Pic.TRACK, { x: 286, y: 56, width: 236, height: 32 }),
    $_proImg: image(Pic.BAR, { x: 288, y: 59, width: 0, height: 26 }),
    $_proLabel: label({ x: 286, y: 60, width: 236, size: 21, textAlign: 'center', textColor: 0xffffff, ...outlined }),
    $_claim: claim(
      { x: 538, y: 28, readyLabel: 'label_btn_lingqu3_png', openLabel: 'label_btn_qianwang2_png' },
      {
        $_getBack: image('', { width: 146, height: 50 }),
        $_getLabel: image('', { x: 18, y: 7 }),
        $_yilingqu: image(Pic.CLAIMED, { x: 14, y: -12 }),
      },
    ),
  },
);

// Views that are shown over other screens

export const AimTaskTopTipsSkin = skin(
  { width: 660, height: 116 },
  {
    _back: image(Pic.DIALOG, fill),
    $_icon: image('', { x: 24, y: 20, width: 76, height: 76 }),
    $_tagTxt: label({ word: 'aimTaskIV32', x: 116, y: 24, size: 22, bold: true, textColor: GameColor.$_YELLOW }),
    $_taskDesc: label({ ...text, x: 116, y: 62, width: 360 }),
    _button: group(
      { x: 490, y: 33, width: 146, height: 50 },
      {
        $_getBack: image(Pic.BUTTON, { ...fill, ...touch }),
        $_getLabel: image('label_btn_qianwang2_png', centre),
      },
    ),
  },
);

export const AimTaskGuideSkin = skin(
  { width: 720, height: 1280 },
  {
    $_layerGroup: group({}, { $_ring: sequence('guide_quan'), $_finger: sequence('guide_finger') }),
  },
);

export const AimTaskGuideTestSkin = skin({ width: 720, height: 1280 }, { $_lines: group({ ...fill }) });

/** A list of all goal stars. */
export const AimTaskAttrViewSkin = skin(
  { width: 660, height: 1060 },
  {
    _frame: image(Pic.DIALOG, fill),
    $_title: label({ word: 'aimTaskIV31', ...title }),
    _niche: image(Pic.NICHE, { x: 30, y: 84, width: 600, height: 234 }),
    _light: effect('aim_task_star1', { x: 330, y: 182, scaleX: 1.6, scaleY: 1.6 }),
    $_scroller: scrollerTT({ x: 30, y: 334, width: 600, height: 680 }),
    $_closeBtn: closeButton,
  },
);
export const AimTaskAttrItemSkin = skin(
  { width: 600, height: 40 },
  {
    _backs: group({}, { $_back: image(Pic.BRIGHT, { width: 600, height: 40 }) }),
    _texts: group({}, { $_desc: label({ x: 20, y: 9, size: 22, textColor: GameColor.$_DARK }) }),
  },
);
