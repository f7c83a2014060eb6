/*
 * Describes, as data, the layouts of the event page, a featured hero's name plate, the reward
 * dialog and a single reward cell. The view classes pass these objects to `skinned` and then reach
 * the parts as properties of the view, even nested ones: `$_icon2` lies inside `$_iconlayer` but
 * is used as `this.$_icon2`. A part that is renamed here must therefore be renamed in its view
 * too. Pictures, items and texts that depend on the event or the player begin empty and are filled
 * when the view draws.
 */
import { effect, remote } from '../../../core/ui/componentParts';
import { group, image, label, skin } from '../../../engine';
import { scrollerTT } from '../../../framework/ui/scroll/scrollerTT';
import { GameColor } from '../../../framework/ui/widgets/looks/GameColor';
import { Pic } from '../../../framework/ui/widgets/looks/Pic';
import { buttonTextStyle, centre, fill, redMark, title, touch } from '../../../framework/ui/widgets/looks/styles';
import { itemIcon } from '../../../items/icons/itemIcon';
import { heroStars } from '../../cards/heroStars';

/**
 * Defaults for plain labels. They are spread first, so properties written after them win:
 * `$_baodiTxt` gets size 24 instead of 22, while `$_nextTxt` keeps 22.
 */
const text = { size: 22, textColor: GameColor.$_DEF };
/**
 * Look of the two price labels. The yellow is only the initial colour, as the page sets
 * `textColor` again whenever it draws a price.
 */
const outlined = { size: 24, bold: true, textColor: GameColor.$_YELLOW, stroke: 3 };

/**
 * Button and price of a single draw. The group is spread into the page skin, so its coordinates
 * are relative to the page. The icon ends at 122 + 44 = 166, and the price begins 10 pixels
 * further right, at 176.
 */
const oneDraw = {
  $_oneBtn: group(
    { x: 66, y: 796, width: 250, height: 76 },
    {
      $_oneBack: image(Pic.BUTTON_BLUE, { ...fill, ...touch }),
      $_oneLabel: label({ word: 'eventDrawOnce', ...buttonTextStyle, ...centre, size: 30 }),
    },
  ),
  $_oneCost: itemIcon({ x: 122, y: 738, width: 44 }),
  $_oneTxt: label({ ...outlined, x: 176, y: 750 }),
};
/**
 * Same arrangement as `oneDraw`, moved right by 338 pixels (66 to 404, 122 to 460, 176 to 514). On
 * the page of 720 pixels this leaves 66 pixels outside each button, so a change of position or
 * width in one group needs the matching change in the other.
 */
const tenDraws = {
  $_tenBtn: group(
    { x: 404, y: 796, width: 250, height: 76 },
    {
      $_tenBack: image(Pic.BUTTON, { ...fill, ...touch }),
      $_tenLabel: label({ word: 'eventDrawTen', ...buttonTextStyle, ...centre, size: 30 }),
    },
  ),
  $_tenCost: itemIcon({ x: 460, y: 738, width: 44 }),
  $_tenTxt: label({ ...outlined, x: 514, y: 750 }),
};

/** Page of an activity hub, with the featured heroes and the draw buttons. */
export const jyzh2Skin = skin(
  { width: 720, height: 892 },
  {
    // Begins above the page, directly below the tabs of the hub.
    $_bg: remote({ y: -16 }),
    $_banner: remote({ x: 4, y: 396 }),
    $_heroLayer: group({}),
    $_tipbtn: group(
      { x: 652, y: 14, width: 50, height: 50 },
      {
        _help: image(Pic.HELP, { ...fill, ...touch }),
        _question: label({ ...buttonTextStyle, ...centre, size: 30, text: '?' }),
      },
    ),
    _plate: image(Pic.PAGE, { x: 10, y: 572, width: 700, height: 156 }),
    $_timetext: label({ x: 34, y: 590, width: 430, size: 24, textColor: GameColor.$_YELLOW, stroke: 2 }),
    $_baodiTxt: label({ ...text, x: 34, y: 632, width: 430, size: 24 }),
    $_nextTxt: label({ ...text, x: 34, y: 676, width: 430 }),
    $_showbtn: group(
      { x: 476, y: 596, width: 96, height: 110 },
      {
        _show: image('jyzh_leiji_png', { x: 9, y: 0, width: 78, height: 78, ...touch }),
        _showLabel: label({
          ...buttonTextStyle,
          x: 0,
          y: 80,
          width: 96,
          textAlign: 'center',
          size: 22,
          text: '累计奖励',
        }),
      },
    ),
    $_iconlayer: group(
      { x: 588, y: 596, width: 98, height: 103, ...touch },
      { $_icon2: itemIcon({ width: 98 }), $_redImg: redMark(78, -8) },
    ),
    ...oneDraw,
    ...tenDraws,
  },
);

/** Name and stars of a featured hero, in front of his picture. */
export const jyzhheroItemSkin = skin(
  { width: 200, height: 76 },
  {
    _back: image(Pic.SHADE, { width: 200, height: 76 }),
    $_tagImg2: image('', { x: 0, y: 16, width: 42, height: 42 }),
    $_heroname: label({ x: 42, y: 6, width: 156, textAlign: 'center', size: 26, bold: true, stroke: 3 }),
    $_starLayer: heroStars({ x: 120, y: 40 }),
  },
);

/** Dialog with the rewards that players get after a certain number of draws. */
export const jyzh1Skin = skin(
  { width: 680, height: 400 },
  {
    _frame: image(Pic.DIALOG, fill),
    _title: label({ ...title, text: '累计招募奖励' }),
    $_closebtn: image(Pic.CLOSE, { right: -6, top: -6, ...touch }),
    $_count: label({ x: 42, y: 92, width: 596, size: 26, bold: true, textColor: GameColor.$_YELLOW }),
    _scroller: scrollerTT(
      { x: 42, y: 128, width: 600, height: 202, scrollPolicyH: 'on', scrollPolicyV: 'off' },
      {
        $_scrollerAccContain: group(
          // Space for the effects on the rewards
          { y: 12 },
          {
            $_stripBack: image(Pic.TRACK, { x: 0, y: 154, width: 596, height: 22 }),
            $_stripValImg: image(Pic.BAR, { x: 3, y: 157, width: 0, height: 16 }),
            $_cells: group({}),
          },
        ),
      },
    ),
    $_des: label({ ...text, x: 42, y: 344, width: 596, textAlign: 'center' }),
  },
);

/**
 * The width of 122 must agree with `ITEM_WIDTH` in `Jyzh1View`, which is the distance between
 * cells when the row scrolls. The effect is placed at x 62, the middle of the icon (13 + 98 / 2).
 * The number at y 120 stays above the bar, which the dialog draws at y 154, behind the cells.
 */
export const jyzhrewardItemskin = skin(
  { width: 122, height: 180 },
  {
    $_item: itemIcon({ x: 13, width: 98, minCount: 0 }),
    $_effect: effect('', { x: 62, y: 52 }),
    $_num: label({
      x: 0,
      y: 120,
      width: 122,
      textAlign: 'center',
      size: 22,
      bold: true,
      textColor: GameColor.$_YELLOW,
    }),
  },
);
