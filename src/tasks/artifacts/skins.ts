/*
 * Lays out the artifact screen, its strip cells and slots, and its dialogs as plain data: each
 * `skin` call takes a size and a tree of named parts. A view extends `skinned(..., skin)` and then
 * reaches the parts by name, so renaming one here breaks the view that uses it. The skins hold
 * only the starting state. The views later fill in pictures, texts and items and switch `visible`,
 * which is why several parts start hidden or with an empty source. Style objects such as `text`
 * are spread into many parts.
 */
import { digits, effect } from '../../core/ui/componentParts';
import { custom, group, image, label, skin } from '../../engine';
import { NumImageConfig } from '../../framework/anim/NumImageConfig';
import { scrollerTT } from '../../framework/ui/scroll/scrollerTT';
import { BaseVScrollerList } from '../../framework/ui/widgets/lists/BaseVScrollerList';
import { celebratedFigure, celebrationTitle } from '../../framework/ui/widgets/looks/celebration';
import { GameColor } from '../../framework/ui/widgets/looks/GameColor';
import { Pic } from '../../framework/ui/widgets/looks/Pic';
import { closeButton, fill, redMark, title, touch } from '../../framework/ui/widgets/looks/styles';
import { gainRow, itemIcon } from '../../items/icons/itemIcon';
import { ARTIFACT_CENTRE, CELL, STRIP_WIDTH } from './layout';

/**
 * Spread into `text` and also directly into the two tab labels, which do not take their colour
 * from `text`.
 */
const outlined = { stroke: 2, strokeColor: 0x10182e };
/**
 * Spread this first and put exceptions behind it, because the later property wins: `_attrNote`
 * ends up with size 18 instead of 22, and `$_gain` with green instead of the default colour.
 */
const text = { size: 22, textColor: GameColor.$_DEF, ...outlined };
/**
 * For parts that a view shows only in some states. Without it, marks such as `$_maxImg` and
 * `$_claimed` would be visible until the first drawing.
 */
const hidden = { visible: false };

// Artifact screen

const TABS = { width: 168, height: 50 };
/**
 * `n` is 0-based. The tabs start at 184 and 368, and with a width of 168 the second ends at 536.
 * That leaves 184 on both sides of the 720 wide screen.
 */
const tab = (n: number) => ({ x: 184 + n * 184, y: 16, ...TABS });
/**
 * Takes `x` and `width` from the tab but replaces `y` and `height`, so the text lies inside the
 * picture: the tab covers 16 to 66, the text 28 to 58. `as const` keeps the type of `textAlign`
 * from widening to `string`.
 */
const tabText = (n: number) => ({ ...tab(n), y: 28, height: 30, size: 24, bold: true, textAlign: 'center' as const });
/**
 * Top edge of the lower panel in both layers. Parts of the panel add their distance to it, for
 * example `$_godAttrs` at 706 + 92 = 798, so a change moves them together. The parts above it,
 * such as `$_slots`, have fixed positions and do not follow.
 */
const PANEL = 706;
/**
 * Text above the two rows of attributes. It says that the upper row belongs to the parts and the lower row to the
 * artifact, because both rows can show the same attributes.
 */
const ATTRIBUTES = '上排属于部件，下排属于神器';

/**
 * `$_activeLayer` and `$_lingLayer` lie over the same area, and the view shows exactly one of
 * them. `$_backBtn` is the arrow mirrored by `scaleX: -1`; the anchor at its full width of 58
 * keeps it at 38 to 96, the mirror image of `$_goBtn` at 624 to 682. `$_effects` ignores touches
 * on its children, so flying effects do not catch taps. `$_cover` is larger than the screen on all
 * sides and takes the taps while it is visible; the view also reads its visibility to know whether
 * an awakening is running.
 */
export const mbxt4Skin = skin(
  { width: 720, height: 1150 },
  {
    _tabs: group(
      {},
      {
        $_upTab1: image('mbxt_god_tab_01_png', { ...tab(0), ...touch }),
        $_upTab2: image('mbxt_god_tab_02_png', { ...tab(1), ...touch }),
        $_upLabel1: label({ word: 'aimTaskIV21', ...tabText(0), ...outlined }),
        $_upLabel2: label({ word: 'aimTaskIV22', ...tabText(1), ...outlined }),
        $_upRed1: redMark(tab(0).x + 146, 8),
        $_upRed2: redMark(tab(1).x + 146, 8),
      },
    ),
    $_strip: scrollerTT(
      { x: 64, y: 78, width: STRIP_WIDTH, height: 158, scrollPolicyH: 'on', scrollPolicyV: 'off', bounces: false },
      { $_stripRow: group({ height: 158 }) },
    ),
    $_nextBtn: image(Pic.ARROW, { x: 600, y: 126, width: 58, height: 54, ...touch }),
    _circle: image('mbxt_fazheng_png', { x: 170, y: 386, width: 380, height: 150 }),
    $_godLayer: group({ ...ARTIFACT_CENTRE }),
    $_fires: group({}),
    _stepBtns: group(
      {},
      {
        $_backBtn: image(Pic.ARROW, {
          x: 38,
          y: 384,
          width: 58,
          height: 54,
          scaleX: -1,
          anchorX: 58,
          ...touch,
        }),
        $_goBtn: image(Pic.ARROW, { x: 624, y: 384, width: 58, height: 54, ...touch }),
      },
    ),
    $_nameImg: image('', { x: 240, y: 240, width: 240, height: 52 }),
    $_grade: digits(NumImageConfig.$_TYPE_SHENGQI, { x: 478, y: 246, ...hidden }),
    $_maxImg: image('label_mbxt_max_png', { x: 482, y: 246, width: 74, height: 40, ...hidden }),

    $_activeLayer: group(
      {},
      {
        $_slots: group({ y: 556 }),
        _attrBack: image(Pic.PAGE, { x: 0, y: PANEL, width: 720, height: 460 }),
        $_attrTitle: image('', { x: 260, y: PANEL + 12, width: 200, height: 36 }),
        _attrNote: label({
          ...text,
          x: 456,
          y: PANEL + 20,
          width: 236,
          size: 18,
          textAlign: 'right',
          text: ATTRIBUTES,
        }),
        $_slotAttrs: group({ x: 0, y: PANEL + 56, width: 720, height: 30 }),
        $_godAttrs: group({ x: 0, y: PANEL + 92, width: 720, height: 30 }),
        $_activeLight: effect('btn_effct_big', { x: 367, y: PANEL + 178, ...hidden }),
        $_activeBack: image(Pic.LARGE_BUTTON, { x: 247, y: PANEL + 138, width: 227, height: 68, ...touch }),
        $_activeLabel: image('label_mbxt_jihuo_png', { x: 299, y: PANEL + 152, width: 122, height: 40 }),
        _boardBack: image(Pic.INSET, { x: 14, y: PANEL + 222, width: 692, height: 212 }),
        $_boardDesc: label({ ...text, x: 44, y: PANEL + 241 }),
        $_previewBack: image(Pic.BUTTON_BLUE, { x: 546, y: PANEL + 232, width: 146, height: 50, ...touch }),
        $_previewLabel: label({
          word: 'aimTaskIV6',
          ...text,
          x: 546,
          y: PANEL + 246,
          width: 146,
          bold: true,
          textAlign: 'center',
        }),
        $_awards: gainRow({ x: 40, y: PANEL + 300, width: 340, height: 103, gap: 20 }),
        $_claimLight: effect('btn_light', { x: 619, y: PANEL + 354, ...hidden }),
        $_claimBack: image(Pic.BUTTON, { x: 546, y: PANEL + 329, width: 146, height: 50, ...touch }),
        $_claimLabel: image('label_btn_lingqu3_png', { x: 564, y: PANEL + 336 }),
        $_claimed: image(Pic.CLAIMED, { x: 560, y: PANEL + 318, ...hidden }),
      },
    ),

    $_lingLayer: group(
      {},
      {
        _maxBack: image(Pic.INSET, { x: 8, y: 580, width: 354, height: 110 }),
        $_maxList: custom(BaseVScrollerList, { x: 20, y: 590 }),
        _lingBack: image(Pic.PAGE, { x: 0, y: PANEL, width: 720, height: 460 }),
        $_lingTitle: image('', { x: 230, y: PANEL + 14, width: 260, height: 40 }),
        $_lingAttrBack: image(Pic.BUTTON_BLUE, { x: 546, y: PANEL + 12, width: 146, height: 50, ...touch }),
        $_lingAttrLabel: label({
          word: 'aimTaskIV23',
          ...text,
          x: 546,
          y: PANEL + 26,
          width: 146,
          bold: true,
          textAlign: 'center',
        }),
        _gainsBack: image(Pic.INSET, { x: 24, y: PANEL + 70, width: 672, height: 104 }),
        $_gains: group({ x: 76, y: PANEL + 86 }),
        $_cost: itemIcon({ x: 170, y: PANEL + 208, width: 98, minCount: 0 }),
        $_progress: label({ ...text, x: 106, y: PANEL + 330, width: 226, textAlign: 'center' }),
        $_lingLight: effect('btn_light', { x: 473, y: PANEL + 265, ...hidden }),
        $_lingBtnBack: image(Pic.BUTTON, { x: 400, y: PANEL + 240, width: 146, height: 50, ...touch }),
        $_lingBtnLabel: image('label_mbxt_zl_png', { x: 418, y: PANEL + 247, width: 110, height: 36 }),
        $_lingRed: redMark(530, PANEL + 230),
      },
    ),
    $_effects: group({ touchChildren: false }),
    $_cover: group({ x: -80, y: -400, width: 880, height: 2000, ...hidden, ...touch }),
  },
);

/** A slot for one part of an artifact. */
export const GodSlotSkin = skin(
  { width: 170, height: 130 },
  {
    _back: image('comN2_diamond_png', { x: 42, y: 0, width: 86, height: 90 }),
    $_icon: itemIcon({ x: 42, y: 0, width: 86, hasTip: false }),
    $_ready: effect('god_eff_active', { x: 85, y: 45, ...hidden }),
    $_add: image(Pic.ADD, { x: 85, y: 45, anchorX: 23, anchorY: 23, width: 46, height: 46, ...hidden }),
    $_red: redMark(112, -8),
    $_glow: image('mbxt_guang_png', { x: 85, y: 45, width: 130, height: 130, anchorX: 65, anchorY: 65, ...hidden }),
    $_touch: group({ x: 42, y: 0, width: 86, height: 90, ...touch }),
    $_desc: label({ ...text, x: 0, y: 98, width: 170, size: 20, textAlign: 'center', ...touch }),
  },
);

/**
 * All parts sit in `$_look`, so the view can scale and shift the drawing while the cell itself
 * keeps the place it has in the strip. The selection frame of 116 by 158 stands out by 2 pixels on
 * each side of the background.
 */
export const AimTaskGodListItemSkin = skin(CELL, {
  $_look: group(
    { ...CELL, ...touch },
    {
      $_back: image(Pic.ROW, { x: 2, y: 2, width: 112, height: 154 }),
      $_select: image('comS9_select_png', { x: 0, y: 0, width: 116, height: 158, ...hidden }),
      $_icon: image('', { x: 13, y: 14, width: 90, height: 90 }),
      $_name: label({
        x: 2,
        y: 120,
        width: 112,
        size: 20,
        bold: true,
        textAlign: 'center',
        textColor: GameColor.$_DARK,
      }),
      $_red: redMark(94, -2),
    },
  ),
});

/** One line of the text about the bonus for the highest grade. */
export const mbxt4ItemSkin = skin({ width: 330, height: 30 }, { $_fullleveltext: label({ ...text, width: 330 }) });

/** An attribute with its icon, value and increase. */
export const GodAttrSkin = skin(
  { width: 200, height: 30 },
  {
    $_icon: image('', { width: 28, height: 28 }),
    $_value: label({ ...text, x: 34, y: 4 }),
    $_up: image('comN1_img_up_png', { x: 120, y: 4, width: 18, height: 20, ...hidden }),
    $_gain: label({ ...text, x: 142, y: 4, textColor: GameColor.$_GREEN3, ...hidden }),
  },
);

// Dialogs

export const AimGodUnLockSkin = skin(
  { width: 720, height: 760 },
  {
    ...celebratedFigure(60, 404),
    _light: effect('lianqi_eff_loop', { x: 276, y: 216 }),
    _title: label({ ...celebrationTitle, y: 28, text: '神器觉醒' }),
    $_godLayer: group({ x: 360, y: 300 }),
    _panel: image(Pic.SILK, { y: 480, width: 720, height: 236 }),
    $_attrs: group({ x: 296, y: 520 }),
  },
  {
    timelines: {
      open: [
        { part: '$_godLayer', from: { alpha: 0, y: 200 }, to: { alpha: 1, y: 300 }, ms: 400, ease: 'quadOut' },
        { part: '_panel', at: 300, from: { alpha: 0 }, to: { alpha: 1 }, ms: 300 },
        { part: '$_attrs', at: 400, from: { alpha: 0 }, to: { alpha: 1 }, ms: 300 },
      ],
    },
  },
);

/**
 * The scroller is 510 wide, exactly the width of a row, which leaves 30 on either side. It ends at
 * 84 + 946 = 1030 and so leaves 30 at the bottom too.
 */
export const AimTaskGodAttrTipSkin = skin(
  { width: 570, height: 1060 },
  {
    _frame: image(Pic.DIALOG, fill),
    _title: label({ ...title, text: '注灵属性' }),
    $_scroller: scrollerTT({ x: 30, y: 84, width: 510, height: 946 }),
    $_closeBtn: closeButton,
  },
);
/**
 * One layout for both types of rows: `$_label` and `$_tag` share the place on the left, and the
 * view shows one of them. `$_attrs` starts at 120, to the right of the tag, which ends at 86. Four
 * attributes at the view's distance of 96 end at 504, just within the width of 510.
 */
export const AimTaskGodAttrListItemSkin = skin(
  { width: 510, height: 42 },
  {
    _backs: group({}, { $_back: image(Pic.BRIGHT, { width: 510, height: 42 }) }),
    _texts: group(
      {},
      {
        $_label: label({ x: 16, y: 10, size: 20, bold: true, textColor: GameColor.$_DARK }),
        $_tag: image('mbxt_jiecheng_png', { x: 14, y: 8, width: 72, height: 26, ...hidden }),
        $_attrs: group({ x: 120, y: 7 }),
      },
    ),
  },
);
