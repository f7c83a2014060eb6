/*
 * Describes the layout of the checkpoint dialogs, their list rows and a few related windows as
 * plain data. Each `skin` call takes the size of the view and a tree of named parts, listed from
 * back to front. Images with an empty source, labels without text and empty groups are places to
 * be filled at run time. Styles and parts used more than once are constants, and the spread comes
 * before the keys that override it.
 */
import { digits, figure, remote } from '../../core/ui/componentParts';
import { group, image, label, rect, skin } from '../../engine';
import { NumImageConfig } from '../../framework/anim/NumImageConfig';
import { scrollerTT } from '../../framework/ui/scroll/scrollerTT';
import { celebrationText } from '../../framework/ui/widgets/looks/celebration';
import { GameColor } from '../../framework/ui/widgets/looks/GameColor';
import { Pic } from '../../framework/ui/widgets/looks/Pic';
import { buttonTextStyle, centre, fill, onLight, title } from '../../framework/ui/widgets/looks/styles';
import { gainRow } from '../../items/icons/itemIcon';
import { claim } from '../../tasks/claim';

/**
 * Base style of the labels. Keys written after `...text` win, as in `{ ...text, size: 20 }`;
 * written before it, the size would fall back to 22.
 */
const text = { size: 22, textColor: GameColor.$_DEF };
/** Heading inside a dialog. */
const head = { ...text, size: 24, bold: true, textColor: GameColor.$_YELLOW };
/**
 * The negative offsets let the button stick out of the dialog, by 8 on the right and 12 at the
 * top. Three skins use it under different part names, so a change here shows in all three.
 */
const close = image(Pic.CLOSE, { right: -8, top: -12, width: 65, height: 65 });
/**
 * Page for dialogs of a fixed size. It takes taps itself, so those that land between the parts
 * stay with the dialog. `CheckPointOtherPlayerViewSkin` has its own page, because its height
 * changes.
 */
const frame = image(Pic.PAGE, { ...fill, touchEnabled: true });

/**
 * The content is 546 wide and starts at 54, which leaves 54 free on the right of the 654 as well.
 * Both icon rows start 44 below their heading: 226 and 270, then 424 and 468. Keep these steps
 * when moving a block.
 */
export const CheckPointInfoViewSkin = skin(
  { width: 654, height: 650 },
  {
    _frame: frame,
    $_name: label(title),
    $_desc: label({ ...text, x: 54, y: 86, width: 546, textAlign: 'center' }),
    _powerBack: image(Pic.CAPTION, { x: 54, y: 160, width: 546, height: 36 }),
    _power: label({ ...text, x: 190, y: 167, text: '推荐战力' }),
    $_power: digits(NumImageConfig.$_TYPE_FIGHT2, { x: 311, y: 166 }),
    $_diffImg: image('', { x: 470, y: 158 }),
    _foes: label({ ...head, x: 54, y: 226, text: '首领阵容' }),
    $_foes: gainRow({ x: 54, y: 270, width: 546 }),
    $_flags: group({}),
    _gains: label({ ...head, x: 54, y: 424, text: '通关奖励' }),
    $_gains: gainRow({ x: 54, y: 468, width: 546 }),
    $_count: label({ ...text, x: 54, y: 596, width: 546, textAlign: 'center', textColor: GameColor.$_TIPS_COLOR }),
    $_btn: close,
  },
);

/** The view changes the height to fit one or two rows of icons. */
export const CheckPointOtherPlayerViewSkin = skin(
  { width: 654, height: 480 },
  {
    $_bg: image(Pic.PAGE, { width: 654, height: 480, touchEnabled: true }),
    $_name: label(title),
    $_desc: label({ ...text, x: 54, y: 86, width: 546, textAlign: 'center' }),
    _powerBack: image(Pic.CAPTION, { x: 54, y: 160, width: 546, height: 36 }),
    _power: label({ ...text, x: 190, y: 167, text: '推荐战力' }),
    $_power: digits(NumImageConfig.$_TYPE_FIGHT2, { x: 311, y: 166 }),
    _others: label({ ...head, x: 54, y: 226, text: '通关的玩家' }),
    $_rowImg1: image(Pic.INSET, { x: 40, y: 270, width: 574, height: 150 }),
    $_rowImg2: image(Pic.INSET, { x: 40, y: 427, width: 574, height: 150, visible: false }),
    $_players: group({}),
    $_close: close,
  },
);

/**
 * Stars stand side by side without gaps. Five of them are 5 * 34 = 170 wide, and the group starts
 * at x 275, so the full row is centred in the width of 720.
 */
const star = (i: number) => image('comN2_diamond_star1_png', { x: 34 * i, width: 34, height: 34 });
/** The boss in front of the battle's background, with his skill beside him. His name and stars are below him. */
export const CheckPointBossViewSkin = skin(
  { width: 720, height: 830 },
  {
    _window: rect({ width: 720, height: 620 }),
    _scene: group(
      { width: 720, height: 620, mask: '_window' },
      {
        $_land: group({ x: -360, y: -130 }),
        _danger: image('moment_danger_png', { width: 720, height: 620 }),
        _ground: image('comN1_shadow_png', { x: 40, y: 504, width: 220, height: 52 }),
        $_animGroup: group({ x: 28, y: 216, scaleX: 0.85, scaleY: 0.85 }, { $_figure: figure({ x: 143, y: 370 }) }),
      },
    ),
    _edge: image(Pic.LINE, { width: 720, height: 4 }),
    _warning: label({ ...celebrationText, horizontalCenter: 0, y: -22, size: 68, text: '强敌现身' }),
    _frame: image(Pic.SILK, { y: 600, width: 720, height: 230, touchEnabled: true }),
    _heading: group(
      { horizontalCenter: 0, y: 540, layout: 'horizontal', gap: 14, verticalAlign: 'middle' },
      {
        $_campImg: image('', {}),
        $_name: label({ ...celebrationText, size: 68 }),
        $_ziziImg: image('', {}),
      },
    ),
    $_starGroup: group(
      { x: 275, y: 634 },
      { $_star1: star(0), $_star2: star(1), $_star3: star(2), $_star4: star(3), $_star5: star(4) },
    ),
    $_locationImg: image('', { x: 60, y: 634 }),
    $_location: label({ ...text, x: 102, y: 640 }),
    $_heroDesc: label({
      ...text,
      size: 20,
      x: 60,
      y: 682,
      width: 600,
      height: 26,
      textAlign: 'center',
      textColor: GameColor.$_TIPS_COLOR,
    }),
    _skillPlate: rect({ x: 290, y: 260, width: 416, height: 174, color: 0x120d2c, alpha: 0.72, radius: 16 }),
    $_skillIcon: remote({ x: 305, y: 275, width: 78, height: 78 }),
    $_skillName: label({ ...head, x: 398, y: 274, width: 296, size: 26 }),
    $_skillScroller: scrollerTT(
      { x: 398, y: 312, width: 296, height: 110 },
      { $_skillDesc: label({ ...text, width: 292, lineSpacing: 4 }) },
    ),
    _go: group(
      { horizontalCenter: 0, y: 728, width: 227, height: 68 },
      { $_btnBack: image(Pic.LARGE_BUTTON), $_btnLabel: image('label_btn_kstz_png', centre) },
    ),
  },
);

/**
 * The page starts at y 70, so the space above it belongs to the view but not to the page. That is
 * why the close button is defined here again: its top of 58 is 12 above the page, as `close` is in
 * the other dialogs. The scroller is 600 wide, the width of a `CheckPointTaskItemSkin` row.
 */
export const CheckPointTaskViewSkin = skin(
  { width: 680, height: 960 },
  {
    _frame: image(Pic.PAGE, { y: 70, width: 680, height: 890, touchEnabled: true }),
    _title: label({ ...title, top: 96, text: '阶段奖励' }),
    _plate: image(Pic.CAPTION, { x: 30, y: 186, width: 620, height: 56 }),
    _now: label({ ...text, x: 150, y: 202, text: '当前关卡' }),
    $_now: digits(NumImageConfig.$_TYPE_CHONGZHI2, { x: 355, y: 198, textAlign: 'center' }),
    _ahead: label({ ...text, size: 20, x: 422, y: 203, text: '超过玩家' }),
    $_progress: digits(NumImageConfig.$_TYPE_CHONGZHI2, { x: 558, y: 198, textAlign: 'center' }),
    $_scroller: scrollerTT({ x: 40, y: 262, width: 600, height: 660 }),
    _help: group(
      { x: 24, y: 94, width: 54, height: 50 },
      { $__tips: image(Pic.HELP, fill), $_question: label({ ...buttonTextStyle, ...centre, size: 30, text: '?' }) },
    ),
    $__back: image(Pic.CLOSE, { right: -8, top: 58, width: 65, height: 65 }),
  },
);

/** A row of the list. The list draws the `_backs` of all rows first, then the `_texts` of all rows, and so on. */
export const CheckPointTaskItemSkin = skin(
  { width: 600, height: 182 },
  {
    _backs: group({}, { _plate: image(Pic.ROW, { width: 600, height: 174 }) }),
    _texts: group(
      {},
      { $_content: label({ ...onLight, x: 21, y: 16, width: 420, size: 24, textColor: GameColor.$_DARK }) },
    ),
    _icons: group({}, { $_gains: gainRow({ x: 21, y: 55, width: 420, gap: 11 }) }),
    _buttons: group(
      {},
      {
        $_claim: claim(
          { x: 440, y: 75 },
          {
            $_btnBack: image('', { width: 146, height: 50 }),
            $_btnLabel: image('', { x: 18, y: 7 }),
            $__get: image('label_yilingqu_png', { x: 15, y: -9 }),
          },
        ),
      },
    ),
  },
);

/**
 * Y position of a row, counted from 0: 62, 96, 130 and 164. A fifth row would start at 198 and,
 * with text of size 22, run past the height of 214.
 */
const row = (i: number) => 62 + 34 * i;
/**
 * Left column, from x 40 to 150.
 */
const name = (i: number) => label({ ...text, x: 40, y: row(i), width: 110 });
/**
 * Aligned to the right, so that old values of different lengths end at the same x, 160 + 110 =
 * 270, just before the arrow at 287.
 */
const old = (i: number) => label({ ...text, x: 160, y: row(i), width: 110, textAlign: 'right' });
/**
 * Starts at x 326, behind the arrow. The colour sets the new value apart from the old one.
 */
const now = (i: number) => label({ ...text, x: 326, y: row(i), width: 150, textColor: GameColor.$_YELLOW });
/**
 * The arrows have a group of their own, because inside `$_labelGroup` they would shift the
 * indexes. There, row 2 has its name at index 2, its old value at 6 and its new value at 10.
 */
const arrow = (i: number) => label({ ...text, x: 287, y: row(i), text: '→' });
/** The view finds the labels by their index: first all names, then the old values, then the new values. */
export const CheckPointEffectSkin = skin(
  { width: 500, height: 214 },
  {
    _frame: image(Pic.INSET, fill),
    $_title: label({ ...head, horizontalCenter: 0, y: 18, size: 28 }),
    _arrows: group({}, { _a: arrow(0), _b: arrow(1), _c: arrow(2), _d: arrow(3) }),
    $_labelGroup: group(
      {},
      {
        _n0: name(0),
        _n1: name(1),
        _n2: name(2),
        _n3: name(3),
        _o0: old(0),
        _o1: old(1),
        _o2: old(2),
        _o3: old(3),
        _v0: now(0),
        _v1: now(1),
        _v2: now(2),
        _v3: now(3),
      },
    ),
  },
);

/**
 * Size of both buttons of the share view. They cover x 30 to 257 and 283 to 510, which leaves 30
 * free on either side of the 540.
 */
const large = { width: 227, height: 68 };
/**
 * The group at the back is empty, and the two numbers have no captions in this skin. Whatever is
 * put into that group has to suit their fixed positions, at y 238 and y 280.
 */
export const CheckPointShareViewSkin = skin(
  { width: 540, height: 560 },
  {
    $_backLayer: group({ touchEnabled: true }),
    $_stage: digits(NumImageConfig.$_TYPE_NORMAL, { x: 332, y: 238, textAlign: 'center' }),
    $_percent: digits(NumImageConfig.$_TYPE_NORMAL, { x: 208, y: 280, textAlign: 'center' }),
    _share: group(
      { x: 30, y: 450, ...large },
      { $__btn1: image(Pic.LARGE_BUTTON_BLUE), $__btnLb1: image('label_btn_jxzz_png', centre) },
    ),
    _close: group(
      { x: 283, y: 450, ...large },
      { $__btn2: image(Pic.LARGE_BUTTON), $__btnLb2: image('label_btn_ok_png', centre) },
    ),
  },
);

/**
 * Vertical scrolling is off, so the list has to fit into the height of 226. Two rows of
 * `BossBtnTipsItemSkin` take 2 * 110 = 220; a third would be cut off. The width of 486 is also
 * that of a row.
 */
export const BossBtnTipsSkin = skin(
  { width: 560, height: 470 },
  {
    _frame: frame,
    $_title: label(title),
    $_name: label({ ...head, x: 37, y: 88, width: 486, textAlign: 'center' }),
    $_desc: label({ ...text, x: 37, y: 132, width: 486, textAlign: 'center', lineSpacing: 6 }),
    $_scroller: scrollerTT({ x: 37, y: 210, width: 486, height: 226, scrollPolicyV: 'off' }),
    $_closeBack: close,
  },
);
/**
 * The plate is 104 high in a row of 110, which leaves a gap of 6 below it. The labels have the
 * height of the plate, so their text is centred on it. `$_cond` and the button both start at x 330
 * and overlap, so the view has to show one or the other.
 */
export const BossBtnTipsItemSkin = skin(
  { width: 486, height: 110 },
  {
    _backs: group(
      {},
      {
        _plate: image(Pic.ROW, { width: 486, height: 104 }),
        $_icon: image('', { x: 20, verticalCenter: -3 }),
      },
    ),
    _texts: group(
      {},
      {
        $_name: label({
          x: 124,
          y: 0,
          width: 200,
          height: 104,
          size: 21,
          verticalAlign: 'middle',
          textColor: GameColor.$_DARK,
        }),
        $_cond: label({
          x: 330,
          y: 0,
          width: 146,
          height: 104,
          size: 19,
          verticalAlign: 'middle',
          textColor: GameColor.$_RED,
        }),
      },
    ),
    _buttons: group(
      {},
      {
        $_btnBack: image(Pic.BUTTON, { x: 330, y: 27 }),
        $_btnLabel: image('label_btn_ljqw_png', { x: 348, y: 34 }),
      },
    ),
  },
);

/**
 * This window has no page of its own. The close button lies inside the corner, 4 from both edges,
 * so the shared `close` does not fit here. `$_number` is placed by its centre, which keeps
 * pictures of different widths in the middle.
 */
export const ZhengZhanShiLianSkin = skin(
  { width: 640, height: 800 },
  {
    $_number: image('', { horizontalCenter: 0, y: 96 }),
    $_close: image(Pic.CLOSE, { right: 4, top: 4, width: 65, height: 65 }),
    _words: label({ ...buttonTextStyle, horizontalCenter: 0, bottom: 40, text: '征战试炼' }),
  },
);
