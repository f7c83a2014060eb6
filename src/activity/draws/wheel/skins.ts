/*
 * Lays out the wheel face, its slots, the winners list and the screen of the lucky wheels. The
 * face is a square of 600 with its glow at the centre, 300/300; its groups for slots and effects
 * are empty here and have to be filled by code. The lucky wheel places it at x = 60, which centres
 * it in the 720 of the screen. A winners line is 30 high, so two lines fit in the scroller of 60.
 * The bar of a box starts with width 0 over a track of 130, so progress shows once code sets its
 * width.
 */
import { effect, remote } from '../../../core/ui/componentParts';
import { timeLabel } from '../../../core/ui/timeLabel';
import { group, image, label, skin } from '../../../engine';
import { scrollerTT } from '../../../framework/ui/scroll/scrollerTT';
import { GameColor } from '../../../framework/ui/widgets/looks/GameColor';
import { Pic } from '../../../framework/ui/widgets/looks/Pic';
import { fill, outlined, redMark, screenBackdrop, touch } from '../../../framework/ui/widgets/looks/styles';
import { itemIcon } from '../../../items/icons/itemIcon';
import { drawButton } from '../drawButton';
import { drawHelpButton } from '../drawHelpButton';
import { backButton, background, bottomBar } from './parts';

/**
 * Base style of the labels. It is spread first, so that properties after it win: `$_score` ends up
 * with size 26 and yellow instead of 22 and the default colour. A spread placed after them would
 * undo such changes.
 */
const text = { ...outlined, size: 22, textColor: GameColor.$_DEF };
/**
 * Centres text within the width of its label, so the labels that use it also set a width, such as
 * 80 for `$_score`. `as const` keeps the type at the literal 'center'; without it, the type would
 * widen to string.
 */
const middle = { textAlign: 'center' as const };

// Used by the lucky wheel and the recharge wheel

/** Ten slots in a ring and one in the middle. */
export const WheelFaceSkin = skin(
  { width: 600, height: 600 },
  {
    $_middle: remote(),
    $_glow: effect('', { x: 300, y: 300 }),
    $_places: group({}),
    $_effects: group({}),
  },
);
/** A slot of a wheel. */
export const WheelSlotSkin = skin(
  { width: 112, height: 112 },
  {
    $_back: image('', { ...fill }),
    $_mark: image('', { x: 16, y: 84, width: 80, height: 34 }),
    $_icon: itemIcon({ minCount: 0 }),
    $_light: image('luckytable_light_png', { x: -12, y: -12, width: 136, height: 136, visible: false }),
  },
);

/** A line of the winners list. */
export const LuckyTableMsgItemSkin = skin(
  { width: 660, height: 30 },
  { _texts: group({}, { $_text: label({ ...text, size: 20, width: 660, ...middle }) }) },
);

// Lucky wheel

export const LuckyTableViewSkin = skin(
  { width: 720, height: 1280 },
  {
    _night: screenBackdrop,
    $_back: background,
    // Up to three tabs keep their full size. If there are more, all are scaled down.
    $_tabs: group({ x: 12, y: 72, width: 698, height: 92, layout: 'horizontal', gap: 10 }),
    $_time: timeLabel('activityIV12', { ...text, x: 24, y: 178 }),
    $_left: label({ ...text, x: 24, y: 208 }),
    $_help: drawHelpButton(172),
    $_wheel: group({ x: 60, y: 190 }),

    _plate: image(Pic.PAGE, { x: 12, y: 796, width: 696, height: 136 }),
    $_scoreIcon: image('', { x: 30, y: 812, width: 64, height: 64 }),
    $_score: label({ ...text, ...middle, x: 22, y: 882, width: 80, size: 26, textColor: GameColor.$_YELLOW }),
    $_boxes: scrollerTT({ x: 112, y: 800, width: 584, height: 128, scrollPolicyH: 'on', scrollPolicyV: 'off' }),

    _news: image(Pic.SHADE, { x: 12, y: 938, width: 696, height: 66 }),
    $_winners: scrollerTT({ x: 30, y: 942, width: 660, height: 60 }),

    $_free: label({ ...text, ...middle, x: 66, y: 1136, width: 250, size: 20 }),
    $_one: drawButton('label_btn_xbyc_png', { x: 66, y: 1010, back: Pic.LARGE_BUTTON_BLUE }),
    $_ten: drawButton('label_btn_xbsc_png', { x: 404, y: 1010, back: Pic.LARGE_BUTTON }),
    _bottom: bottomBar,
    $_close: backButton,
  },
);

/**
 * A tab for choosing a wheel. Its width is tied to the `$_tabs` group above: three tabs of 226
 * with two gaps of 10 take exactly 698. Four would need 934 and so have to shrink to about three
 * quarters. Change the width, the gap and the group together. The red mark starts 6 above the
 * tab's upper edge, so a container that clips at that edge would cut it off.
 */
export const LuckyTableActBtnItemSkin = skin(
  { width: 226, height: 92 },
  {
    $_back: image(Pic.TAB, { ...fill, ...touch }),
    $_icon: image('', { x: 12, y: 10, width: 66, height: 66 }),
    $_title: image('', { x: 82, y: 26, width: 134, height: 36 }),
    $_red: redMark(204, -6),
  },
);

/** A box and the section of the progress bar that leads to it. */
export const LuckyTableBaoXiangItemSkin = skin(
  { width: 130, height: 128 },
  {
    _backs: group(
      {},
      {
        $_track: image(Pic.TRACK, { y: 92, width: 130, height: 12 }),
        $_bar: image(Pic.BAR, { y: 94, width: 0, height: 8 }),
      },
    ),
    _boxes: group(
      {},
      {
        $_place: group(
          { width: 84, height: 128 },
          {
            $_box: image('', { x: 4, y: 10, width: 76, height: 76, ...touch }),
            $_light: effect('', { x: 42, y: 48, scaleX: 0.84, scaleY: 0.8 }),
            $_red: redMark(60, 4),
            $_need: label({ ...text, ...middle, size: 20, x: 0, y: 106, width: 84 }),
          },
        ),
      },
    ),
  },
);
