/*
 * Lays out the sign-in page, the cell for a day and the cell for an extra reward. The page has two
 * scrollers: the upper one moves sideways and holds the extra rewards over a progress strip, the
 * lower one holds the days. Each cell skin contains the parts for several states at once, some of
 * them in the same place, so what is visible has to be chosen per cell.
 */
import { effect } from '../../../core/ui/componentParts';
import { group, image, label, skin } from '../../../engine';
import { scrollerTT } from '../../../framework/ui/scroll/scrollerTT';
import { GameColor } from '../../../framework/ui/widgets/looks/GameColor';
import { Pic } from '../../../framework/ui/widgets/looks/Pic';
import { buttonTextStyle, centre, fill, redMark, touch } from '../../../framework/ui/widgets/looks/styles';
import { itemIcon } from '../../../items/icons/itemIcon';

/**
 * Shared by the two labels at the top. `$_signed` sets its own colour after the spread, which
 * therefore wins.
 */
const text = { size: 22, bold: true, textColor: GameColor.$_DEF };

/**
 * Page for one of the two tracks of the sign-in, see `QiandaoConst`. The lower list contains a reward for each day, the
 * upper one extra rewards for several sign-ins.
 */
export const QiandaoViewSkin = skin(
  { width: 720, height: 892 },
  {
    _page: image(Pic.PAGE, { x: 10, y: 0, width: 700, height: 884 }),
    $_missedBack: image(Pic.SHADE, { x: 28, y: 18, height: 36 }),
    $_missed: label({ ...text, x: 36, y: 24 }),
    $_signed: label({ ...text, x: 250, y: 24, width: 380, textAlign: 'right', textColor: GameColor.$_YELLOW }),
    $_help: group(
      { x: 646, y: 12, width: 46, height: 46 },
      {
        _help: image(Pic.HELP, { ...fill, ...touch }),
        _question: label({ ...buttonTextStyle, ...centre, size: 28, text: '?' }),
      },
    ),
    _accs: image(Pic.INSET, { x: 24, y: 64, width: 672, height: 158 }),
    $_accScroller: scrollerTT(
      { x: 36, y: 70, width: 648, height: 146, scrollPolicyH: 'on', scrollPolicyV: 'off' },
      {
        $_accStrip: group(
          {},
          {
            $_stripBack: image(Pic.TRACK, { x: 4, y: 92, height: 20 }),
            $_strip: image(Pic.BAR, { x: 7, y: 95, width: 0, height: 14 }),
            $_accs: group({}),
          },
        ),
      },
    ),
    $_scroller: scrollerTT({ x: 45, y: 232, width: 630, height: 638 }),
  },
);

/**
 * Five cells of 126 pixels fill the 630 pixels of `$_scroller` exactly. `$_back` takes the touches
 * for nearly the whole cell.
 */
export const QiandaoItemSkin = skin(
  { width: 126, height: 126 },
  {
    _backs: group({}, { $_back: image(Pic.ROW, { x: 2, y: 2, width: 122, height: 122, ...touch }) }),
    _icons: group({}, { $_iconBack: itemIcon({ x: 15, y: 12, width: 96, minCount: 0 }) }),
    _covers: group(
      {},
      {
        $_grayImg: image(Pic.DARKNESS, { x: 4, y: 4, width: 118, height: 118, alpha: 0.45 }),
        $_light: effect('qiandao_kuang', { x: 63, y: 60 }),
      },
    ),
    _words: group(
      {},
      {
        $_selectedImg: image(Pic.TICK, { x: 36, y: 40 }),
        $_kbqImg: image('qiandao_buqian_png', { x: 16, y: 45, width: 94, height: 36 }),
        $_redImg: redMark(98, -2),
      },
    ),
  },
);

/**
 * The progress strip is calculated with 97 pixels per reward, so this width must not change alone.
 * The strip lies at heights 92 to 112, between the icon area, which ends at 86, and the label,
 * which begins at 116.
 */
export const QiandaoAccItemSkin = skin(
  { width: 97, height: 145 },
  {
    $_place: group(
      { x: 10, y: 6, width: 76, height: 80, ...touch },
      { $_iconBack: itemIcon({ width: 76, minCount: 0 }) },
    ),
    $_effImg: image('comN2_diamon_gl_png', { x: 10, y: 6, width: 76, height: 76 }),
    $_effect: effect('qiandao_kuang', { x: 48, y: 44, scaleX: 0.78, scaleY: 0.78 }),
    $_gotImg: image(Pic.TICK, { x: 24, y: 18 }),
    $_redImg: redMark(70, -2),
    $_day: label({ y: 116, width: 97, textAlign: 'center', size: 20, bold: true, textColor: GameColor.$_YELLOW }),
  },
);
