/*
 * Defines the layouts of the invitation screens, the share guide, the channel rewards and the
 * notices of the overseas apps. Each skin gives a size and a tree of named parts, and a view class
 * takes it through `skinned`. The view then reaches the parts as its own fields, even nested ones:
 * `FxylItem` uses `$_gainLayer` directly although it lies inside `$_itemLayer`. Renaming a part
 * therefore means changing the views that use it. Empty groups are layers into which the views put
 * objects created at run time, such as remote images and icons.
 */
import { group, image, label, list, rect, scroller, skin } from '../../engine';
import { GameColor } from '../../framework/ui/widgets/looks/GameColor';
import { Pic } from '../../framework/ui/widgets/looks/Pic';
import { centre, fill } from '../../framework/ui/widgets/looks/styles';
import { portrait } from '../../login/portrait/player';

/**
 * Size of the large buttons. The group and the image inside it both use it, so a label with
 * `centre` is centred on the button as well as in the group.
 */
const large = { width: 227, height: 68 };

// Invitations

/** The view covers `$_bgRect` with the background image. */
export const ShareViewSkin = skin(
  { width: 680, height: 760 },
  {
    $_bgRect: rect({ width: 680, height: 760, color: 0x14234a, radius: 16, touchEnabled: true }),
    $_bgLayer: group({}),
    _title: image('label_share_yqhy_png', { horizontalCenter: 0, top: 24 }),
    $_tips: label({ x: 40, y: 246, width: 600, size: 24, textAlign: 'center', textColor: GameColor.$_DEF }),
    $_scroller: scroller({ x: 28, y: 294, width: 624, height: 277 }, { $_itemList: list({ gap: 4 }) }),
    _share: group(
      { horizontalCenter: 0, y: 594, ...large },
      {
        $_btnShareBack: image(Pic.LARGE_BUTTON, large),
        $_btnShareLabel: image('label_btn_yqhy_png', centre),
      },
    ),
    $_tips2: label({ x: 40, y: 680, width: 600, size: 20, textAlign: 'center', textColor: GameColor.$_TIPS_COLOR }),
    $_btnClose: image(Pic.CLOSE, { right: -4, top: -14, width: 65, height: 65 }),
  },
);

/**
 * Shared look of the texts in a row. It is spread first, so properties written after it win:
 * `$_name` replaces the colour and `$_cond` the size. `as const` keeps 'middle' a literal type
 * instead of widening it to string.
 */
const inRow = { size: 22, textColor: GameColor.$_DEF, verticalAlign: 'middle' } as const;
/**
 * Used for both the button image and the state text, so that the text lies exactly on the button.
 * Move or resize the two together by changing this value.
 */
const claim = { x: 466, y: 33, width: 132, height: 50 };

/**
 * A row for one invited role, or for a free place. `$_cond` and `$_empty` start at the same
 * position, so only one of them can be readable at a time. The width equals that of the scroller
 * in `ShareViewSkin`. With a height of 116 and a gap of 4, a row takes up 120 there, so its 277
 * pixels show two full rows and part of a third.
 */
export const ShareRoleItemSkin = skin(
  { width: 624, height: 116 },
  {
    _back: image(Pic.INSET, fill),
    $_frame: image('share_head_png', { x: 7, y: -2 }),
    $_head: portrait({ x: 12, y: 8 }),
    $_name: label({ ...inRow, x: 130, y: 14, width: 200, height: 34, textColor: GameColor.$_YELLOW }),
    $_condBack: image(Pic.DARKNESS, { x: 124, y: 62, width: 200, height: 34, alpha: 0.4 }),
    $_cond: label({ ...inRow, x: 130, y: 62, width: 190, height: 34, size: 20 }),
    $_empty: label({ ...inRow, x: 130, y: 62, width: 200, height: 34, size: 20, textColor: GameColor.$_TIPS_COLOR }),
    $_gainGroup: group(
      { x: 336 },
      {
        $_gainTxt: label({ ...inRow, y: 14, width: 120, height: 34 }),
        $_money: image('', { y: 58, width: 40, height: 40 }),
        $_count: label({ ...inRow, x: 46, y: 62, width: 80, height: 34 }),
      },
    ),
    $_gainImg: image(Pic.BUTTON, claim),
    $_stateTxt: label({ ...inRow, ...claim, bold: true, textAlign: 'center', textColor: GameColor.$_DARK }),
    $_lightLayer: group({}),
  },
);

/** A figure that points to the share menu in the corner of the web page. */
export const ShareGuideViewSkin = skin(
  { width: 720, height: 1280 },
  {
    $_figureLayer: group({ x: 490, y: 40 }),
    $_descBack: image('comS9_talk_png', { x: 60, y: 75, width: 400 }),
    $_desc: label({ x: 84, y: 83, width: 352, size: 24, lineSpacing: 6, textColor: GameColor.$_DARK }),
  },
);

// Rewards of the channels

export const FxylViewSkin = skin({ width: 694, height: 852 }, { $_itemLayer: group({}) });

/** `FxylItem` sets the positions of the button and of everything around it. */
export const FxylItemSkin = skin(
  { width: 694, height: 280 },
  {
    $_backLayer: group({}),
    $_commLayer: group(
      {},
      {
        $_descBack: image(Pic.DARKNESS, { y: 22, height: 40, alpha: 0.5 }),
        $_btnBack: image(Pic.BUTTON, { y: 218, width: 146, height: 50 }),
        $_btnLabel: image('', { y: 225 }),
        $_red: image(Pic.RED, { y: 210 }),
      },
    ),
    $_itemLayer: group({}, { $_gainLayer: group({ y: 80 }) }),
    $_txtLayer: group({}, { $_desc: label({ y: 29, size: 24, textColor: GameColor.$_DEF }) }),
  },
);

/** `$_iconLayer0` to `$_iconLayer3` contain the layers of the item icon. */
export const FxylGainItemSkin = skin(
  { width: 118, height: 124 },
  {
    $_backLayer: group({}, { $_back: image('', { x: 59, y: 62, width: 118, height: 118, anchorX: 59, anchorY: 59 }) }),
    $_iconLayer0: group({ visible: false }),
    $_iconLayer1: group({}),
    $_iconLayer2: group({}),
    $_iconLayer3: group({}),
  },
);

// Overseas apps: notices, and the request to rate the game

export const HdtcViewSkin = skin(
  { width: 720, height: 880 },
  {
    $_backLayer: group({}),
    _go: group(
      { horizontalCenter: 0, y: 720, ...large },
      { $_btnBack: image(Pic.LARGE_BUTTON, large), $_btnLabel: image('label_btn_ljqw_png', centre) },
    ),
    $_check: image(Pic.CHECK_OFF, { x: 250, y: 820, width: 36, height: 36 }),
    $_checkBack: image(Pic.DARKNESS, { x: 290, y: 820, height: 36, alpha: 0.5 }),
    $_checkTxt: label({ x: 302, y: 820, height: 36, size: 22, verticalAlign: 'middle', textColor: GameColor.$_DEF }),
  },
);

/** The background image, which the view adds, extends far above the other parts. */
export const YqpjViewSkin = skin(
  { width: 720, height: 420 },
  {
    $_backLayer: group({}),
    $_desc: label({
      x: 100,
      y: 150,
      width: 520,
      size: 26,
      lineSpacing: 8,
      textAlign: 'center',
      textColor: GameColor.$_DEF,
    }),
    _later: group(
      { x: 110, y: 300, ...large },
      { $_btnBack1: image(Pic.LARGE_BUTTON_BLUE, large), $_btnLabel1: image('label_btn_xczs_png', centre) },
    ),
    _go: group(
      { x: 383, y: 300, ...large },
      { $_btnBack2: image(Pic.LARGE_BUTTON, large), $_btnLabel2: image('label_btn_qwpj_png', centre) },
    ),
  },
);
