/*
 * Defines two layouts for the special offers: the page with its banner, countdown and sideways
 * scroller, and the cell that shows one pack. The sizes depend on each other: a cell is as high as
 * the scroller, and three cells of 236 fill its width of 708 exactly. Changing one of these
 * numbers means changing the other layout too.
 */
import { timeLabel } from '../../../core/ui/timeLabel';
import { group, image, label, scroller, skin } from '../../../engine';
import { scrollerTT } from '../../../framework/ui/scroll/scrollerTT';
import { GameColor } from '../../../framework/ui/widgets/looks/GameColor';
import { Pic } from '../../../framework/ui/widgets/looks/Pic';
import { buttonTextStyle, centre, outlined, redMark, touch } from '../../../framework/ui/widgets/looks/styles';
import { gainRow } from '../../../items/icons/itemIcon';

/**
 * The left arrow is the same picture mirrored by `scaleX: -1`, so it extends to the left of its x:
 * from 62 back to 18. The right one covers 658 to 702, which leaves 18 at both edges of the page.
 */
const arrow = { y: 372, width: 44, height: 41, ...touch };

export const xsthlb1Skin = skin(
  { width: 720, height: 892 },
  {
    _banner: image('xsthlb_banner_png', { x: 10, y: 2 }),
    _back: image(Pic.INSET, { x: 2, y: 356, width: 716, height: 526 }),
    $_timetext: timeLabel('activityIV12', {
      x: 80,
      y: 380,
      width: 560,
      size: 24,
      textAlign: 'center',
      textColor: GameColor.$_YELLOW_3,
      ...outlined,
    }),
    $_arrowL: image(Pic.ARROW, { x: 62, scaleX: -1, ...arrow }),
    $_arrowR: image(Pic.ARROW, { x: 658, ...arrow }),
    $_scroller: scrollerTT({ x: 6, y: 428, width: 708, height: 439, scrollPolicyH: 'on', scrollPolicyV: 'off' }),
  },
);

/**
 * Shared by the touch group and the picture in it, so the area that can be tapped equals the
 * visible button.
 */
const BUTTON = { width: 146, height: 50 };
/**
 * 8 + 220 + 8 gives the cell width of 236, which centres the text. A label that needs another size
 * must set it after spreading `line`, as `$_title` does, or the 20 here wins.
 */
const line = { x: 8, width: 220, textAlign: 'center', size: 20 } as const;
/** Without the fixed height, large effects on the icons would push the rows apart. */
const two = { iconWidth: 80, gap: 12, align: 'center', width: 200, height: 84 } as const;

/**
 * Later groups are drawn above earlier ones, so texts and buttons stay above the background and
 * the reward icons. The reward area is 188 high: two rows of 84 with a gap of 6 take 174, and the
 * third starts at 180, so just its top edge shows before scrolling. In the button, `$_price1`
 * overlaps the place of `$_zsicon` and `$_zscount`, so there is room for one of these two forms at
 * a time.
 */
export const xsthItemSkin = skin(
  { width: 236, height: 439 },
  {
    _backs: group({}, { $_bg: image('', { x: 4, y: 2 }) }),
    _icons: group(
      {},
      {
        // Two rows of rewards are visible; a third one can be scrolled to.
        $_rewards: scroller(
          { x: 10, y: 95, width: 216, height: 188 },
          {
            $_scrollerContaion: group(
              { layout: 'vertical', gap: 6 },
              { $_gains1: gainRow(two), $_gains2: gainRow(two), $_gains3: gainRow(two) },
            ),
          },
        ),
      },
    ),
    _texts: group(
      {},
      {
        $_title: label({ ...line, ...outlined, size: 24, textColor: 0xfff4d8 }),
        _tag: image('xsthlb_tag_png', { x: 12, y: 60 }),
        $_chaozhitextImg: image('xsthlb_tehui_png', { x: 12, y: 60 }),
        $_zhekou: label({ x: 12, y: 65, width: 96, textAlign: 'center', size: 20, textColor: 0xffffff, bold: true }),
        $_chaozhi: image('xsthlb_chaozhi_png', { x: 128, y: 60 }),
        $_price0: label({ ...line, y: 288, size: 19, textColor: GameColor.$_DARK }),
        $_xian: image('xsthlb_xian_png', { x: 58, y: 296, width: 120, height: 3 }),
        $_limitcount: label({ ...line, y: 316, textColor: GameColor.$_DARK }),
      },
    ),
    _buttons: group(
      {},
      {
        $_buy: group(
          { x: 45, y: 356, ...BUTTON, ...touch },
          {
            $_buybtn: image(Pic.BUTTON, BUTTON),
            $_price1: label({ ...buttonTextStyle, ...centre, size: 22 }),
            $_zsicon: image('', { x: 16, y: 8, width: 32, height: 32 }),
            $_zscount: label({ ...buttonTextStyle, size: 22, x: 48, y: 12, width: 90, textAlign: 'center' }),
          },
        ),
        $_buyall: image(Pic.SOLD_OUT, { x: 59, y: 344 }),
        $_redpoint: redMark(172, 348),
      },
    ),
  },
);
