/*
 * Describes the layouts of the red packets as data: the falling icon, a red packet in the list, a
 * taken share and the whole tab. Images with an empty source get their picture at run time, as
 * `RedPacketRainItem` does with `$_icon`. Later parts are drawn above earlier ones, which is why
 * the shade `$_rect` and the flying packet `$_fahongbao` close the tab's list. In that tab,
 * `$_sendGroup` and `$_robGroup` share the area below the scroller. The timeline enlarges the
 * packet within 380 ms, holds it until 900 ms and has removed it from sight at 1,260 ms.
 */
import { digits } from '../../core/ui/componentParts';
import { group, image, label, rect, skin } from '../../engine';
import { NumImageConfig } from '../../framework/anim/NumImageConfig';
import { scrollerTT } from '../../framework/ui/scroll/scrollerTT';
import { GameColor } from '../../framework/ui/widgets/looks/GameColor';
import { Pic } from '../../framework/ui/widgets/looks/Pic';
import { buttonTextStyle, onLight, redMark, touch } from '../../framework/ui/widgets/looks/styles';
import { gainRow } from '../../items/icons/itemIcon';

/**
 * Spread this first in a label: keys written after it win, so `size: 20` in `Jthb2Skin` replaces
 * the 22 here, while a size placed before the spread would be lost.
 */
const bright = { size: 22, textColor: GameColor.$_DEF };
/**
 * `as const` keeps the type at the literal `'center'` instead of widening it to `string`. The text
 * is centred within the label's own width, so the labels that spread this directly also set a
 * `width`.
 */
const centred = { textAlign: 'center' as const };
/**
 * Centres the label itself in its parent, so no `x` or `width` is needed and the text stays in the
 * middle when its length changes. The alignment from `centred` also keeps the lines of a longer
 * text centred.
 */
const middle = { ...centred, horizontalCenter: 0 };

/** An icon in the animation `RedPacketRainEff`. */
export const WishPoolAwardSkin = skin({}, { $_icon: image('') });

/** A red packet, 200 × 267. */
export const JthbItemSkin = skin(
  { width: 200, height: 267 },
  {
    _backs: group({}, { $_back: image('', { x: 8, y: 11, width: 184, height: 245, ...touch }) }),
    _plates: group({}, { $_timeBack: image(Pic.SHADE, { x: 10, y: 212, width: 180, height: 28 }) }),
    _texts: group(
      {},
      {
        $_desc: label({ ...buttonTextStyle, ...centred, size: 20, x: 12, y: 26, width: 176, lineSpacing: 4 }),
        $_leftCount: label({ ...buttonTextStyle, ...centred, size: 19, x: 10, y: 216, width: 180 }),
        $_leftTime: label({ ...buttonTextStyle, ...centred, size: 18, x: 10, y: 217, width: 180 }),
      },
    ),
    _marks: group({}, { $_yiqiangwan: image('jthb_yiqiangwan_png', { x: 35, y: 110, visible: false }) }),
  },
);
/** A share that a player has taken. */
export const Jthb2Skin = skin(
  { width: 358, height: 37 },
  {
    _texts: group(
      {},
      {
        $_name: label({ ...bright, size: 20, x: 34, y: 8, width: 150, height: 22 }),
        $_count: label({ ...bright, size: 20, x: 236, y: 8 }),
      },
    ),
    _icons: group(
      {},
      {
        $_selfImg: image('jthb_self_png', { y: 6, width: 28, height: 26, visible: false }),
        $_icon: image('', { x: 202, y: 4, width: 28, height: 28 }),
        $_bestImg: image('jthb_best_png', { x: 288, y: 3, width: 70, height: 32, visible: false }),
      },
    ),
  },
);

/**
 * Width of both tab buttons and of their texts, which share the same `x` so that each text is
 * centred on its button. The other positions are written out to match: the first button ends at 40
 * + 206 = 246, the second begins 10 further at 256, and each red mark starts 18 before the right
 * edge, at 228 and 444. Change them together with this width.
 */
const TAB = 206;
/**
 * Makes a caption without any text, so the text has to be set at run time. The position is
 * relative to `$_sendGroup`, which begins at 542: a caption at `y` 24 appears at 566 in the tab.
 */
const tag = (x: number, y: number) => label({ ...bright, x, y });
/** The tab for red packets in the panel of guild activities. */
export const Jthb1Skin = skin(
  { width: 720, height: 994 },
  {
    $_tB0: image('jtyz_icon_bg1_png', { x: 40, y: 106, width: TAB, height: 56, ...touch }),
    $_tL0: label({ word: 'guildIV203', ...buttonTextStyle, ...centred, size: 24, x: 40, y: 120, width: TAB }),
    $_redPoint0: redMark(228, 98),
    $_tB1: image('jtyz_icon_bg1_png', { x: 256, y: 106, width: TAB, height: 56, ...touch }),
    $_tL1: label({ word: 'guildIV204', ...buttonTextStyle, ...centred, size: 24, x: 256, y: 120, width: TAB }),
    $_redPoint: redMark(444, 98),
    $_tipsBtn: image(Pic.HELP, { x: 626, y: 106, ...touch }),

    _top: image(Pic.INSET, { x: 24, y: 166, width: 672, height: 368 }),
    $_robXuanze: image('jthb_xuanze_png', { x: 160, y: 176, width: 400, height: 348, touchEnabled: false }),
    $_scroller: scrollerTT({ x: 36, y: 183, width: 648, height: 334, scrollPolicyH: 'on', scrollPolicyV: 'off' }),

    _foot: image(Pic.INSET, { x: 24, y: 542, width: 672, height: 294 }),
    $_sendGroup: group(
      { y: 542, width: 720, height: 400 },
      {
        $_tag1Txt: tag(60, 24),
        $_count: label({ ...buttonTextStyle, size: 24, x: 168, y: 22 }),
        $_tag2Txt: tag(370, 24),
        $_countIcon: image('', { x: 478, y: 16, width: 38, height: 38 }),
        $_gold: label({ ...buttonTextStyle, size: 24, textColor: GameColor.$_YELLOW_3, x: 524, y: 22 }),
        $_tag3Txt: tag(60, 120),
        $_gains: gainRow({ x: 167, y: 80, gap: 10 }),
        _band: image(Pic.ROW, { x: 44, y: 210, width: 632, height: 62 }),
        $_jiyu: label({ size: 24, textColor: GameColor.$_DARK, ...onLight, ...middle, y: 228 }),
      },
    ),
    $_bBtn0: group(
      { x: 226, y: 852, width: 268, height: 74 },
      {
        $_bBack0: image('', { width: 268, height: 74 }),
        $_bLabel0: image('', { horizontalCenter: 35, verticalCenter: -2 }),
        $_bIcon0: image('', { x: 14, y: 17, width: 38, height: 38 }),
      },
    ),
    $_numImage: digits(NumImageConfig.$_TYPE_PRICE_BIG, { x: 280, y: 871, touchEnabled: false, touchChildren: false }),

    $_robGroup: group(
      { width: 720, height: 994 },
      {
        $_descGroup: group(
          { x: 181, y: 556, width: 358, height: 270 },
          {
            $_tag4Txt: label({ ...bright, x: 34 }),
            $_tag5Txt: label({ ...bright, x: 202 }),
            $_tag6Txt: label({ ...bright, x: 300 }),
            $_scroller0: scrollerTT({ y: 32, width: 358, height: 236 }),
          },
        ),
        $_tipsLabel: label({ ...bright, ...middle, size: 24, y: 676 }),
        $_bBtn1: group(
          { x: 246, y: 855, width: 227, height: 68 },
          {
            $_bBack1: image(Pic.LARGE_BUTTON),
            $_bLabel1: image('label_btn2_qhb_png', { horizontalCenter: 0, verticalCenter: -2 }),
          },
        ),
        $_yiqiang: label({ word: 'guildIV214', ...bright, ...middle, size: 26, y: 876 }),
      },
    ),

    $_rect: rect({ width: 720, height: 994, color: 0, alpha: 0.6, visible: false }),
    $_fahongbao: group(
      { x: 360, y: 480, visible: false, touchEnabled: false },
      { $_tweenIcon: image('', { width: 200, height: 267, anchorX: 100, anchorY: 133 }) },
    ),
  },
  {
    states: { state1: {} },
    timelines: {
      fahongbao: [
        {
          part: '$_tweenIcon',
          from: { scaleX: 0.2, scaleY: 0.2, alpha: 0, y: 200, rotation: -20 },
          to: { scaleX: 1.6, scaleY: 1.6, alpha: 1, y: 0, rotation: 0 },
          ms: 380,
          ease: 'quadOut',
        },
        {
          part: '$_tweenIcon',
          at: 900,
          to: { scaleX: 0.5, scaleY: 0.5, alpha: 0, y: -420, rotation: 20 },
          ms: 360,
          ease: 'circIn',
        },
      ],
    },
  },
);
