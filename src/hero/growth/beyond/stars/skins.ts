/*
 * Lays out the star-up screen on an area of 720 by 990. One table of star centres places both the
 * star images and the lines that join them, so moving a star there also moves its lines. The sky
 * with the stars fills the upper part, attribute and unlock texts follow below, and the costs and
 * the button are at the bottom.
 */
import { effect, remote } from '../../../../core/ui/componentParts';
import { group, type Image, image, label, type Part, rect, skin } from '../../../../engine';
import { scrollerTT } from '../../../../framework/ui/scroll/scrollerTT';
import { GameColor } from '../../../../framework/ui/widgets/looks/GameColor';
import { Pic } from '../../../../framework/ui/widgets/looks/Pic';
import { fill, title, touch } from '../../../../framework/ui/widgets/looks/styles';
import { attrSteps } from '../../attrSteps';

/**
 * Labels spread this before their own settings, because later keys win: `$_unlockTxt` thus
 * replaces size 20 with 18.
 */
const text = { size: 20, textColor: GameColor.$_DEF };

/** Positions of the five small stars and the large one. Some are lower, to leave room for texts. */
const STARS = [
  { x: 90, y: 180 },
  { x: 200, y: 330 },
  { x: 310, y: 180 },
  { x: 420, y: 330 },
  { x: 520, y: 330 },
  { x: 622, y: 190 },
] as const;
/**
 * Distance from a star's centre to the end of a line. A small star reaches 22 from its centre,
 * which leaves a gap of 6.
 */
const RIM = 28;
/**
 * The table holds centres but an image is placed by its corner, so half the size is subtracted:
 * star 5 gets x = 622 - 36 = 586. `GradeStars.show` adds the half again to centre its effect.
 */
const star = (n: number): Part<Image> => {
  const size = n === 5 ? 72 : 44;
  const { x, y } = STARS[n];
  return image('', { x: x - size / 2, y: y - size / 2, width: size, height: size });
};

/** Line from a star to the next one, with a gap at both ends. */
const line = (n: number) => {
  // `n` must be 0 to 4: star 5 has no successor, so reading `to.y` would throw.
  const [from, to] = [STARS[n], STARS[n + 1]];
  const angle = Math.atan2(to.y - from.y, to.x - from.x);
  const length = Math.hypot(to.x - from.x, to.y - from.y) - RIM - (n === 4 ? 2 * RIM : RIM);
  const start = { x: from.x + RIM * Math.cos(angle), y: from.y + RIM * Math.sin(angle) };
  return rect({
    ...start,
    width: length,
    height: 3,
    rotation: (180 * angle) / Math.PI,
    color: 0xffe9a8,
    alpha: 0.4,
  });
};

/**
 * `$_back2` starts at x 660, the width of the mask, so it lies just outside the visible sky until
 * it is moved.
 */
export const HeroSantaStarLvSkin = skin(
  { width: 720, height: 990 },
  {
    _frame: image(Pic.DIALOG, fill),
    _titleTxt: label({ ...title, text: '英雄升星' }),
    $_skyMask: rect({ x: 30, y: 76, width: 660, height: 380 }),
    $_sky: group(
      { x: 30, y: 76, mask: '$_skyMask' },
      {
        $_back1: remote(),
        $_back2: remote({ x: 660 }),
      },
    ),
    _lines: group({}, { _line0: line(0), _line1: line(1), _line2: line(2), _line3: line(3), _line4: line(4) }),
    $_star0: star(0),
    $_star1: star(1),
    $_star2: star(2),
    $_star3: star(3),
    $_star4: star(4),
    $_star5: star(5),
    $_guide2: effect('santa_guide_2', { visible: false }),
    $_guide1: effect('santa_guide_1', { visible: false }),
    $_guideTxt: label({ ...text, lineSpacing: 4, bold: true, stroke: 2, textColor: GameColor.$_YELLOW }),
    $_flashImg: remote({ visible: false }),

    _attrPlate: image(Pic.INSET, { x: 28, y: 470, width: 316, height: 220 }),
    $_tagTxt0: label({ word: 'heroSantaIV30', ...text, x: 44, y: 482, bold: true, textColor: GameColor.$_YELLOW }),
    $_attrSteps: attrSteps({ x: 44, y: 517, rowGap: 12 }),
    _unlockPlate: image(Pic.INSET, { x: 356, y: 470, width: 336, height: 220 }),
    $_tagTxt1: label({ word: 'heroSantaIV31', ...text, x: 372, y: 482, bold: true, textColor: GameColor.$_YELLOW }),
    $_unlockScroller: scrollerTT(
      { x: 372, y: 514, width: 310, height: 156 },
      { _unlocks: group({}, { $_unlockTxt: label({ ...text, size: 18, width: 306, lineSpacing: 8 }) }) },
    ),
    $_lossGroup: group(
      {},
      {
        $_scroller: scrollerTT({
          x: 60,
          y: 726,
          width: 600,
          height: 160,
          scaleX: 0.8,
          scaleY: 0.8,
          scrollPolicyH: 'on',
          scrollPolicyV: 'off',
        }),
      },
    ),
    $_btnBack: image(Pic.BUTTON, { x: 262, y: 890, width: 196, height: 62, ...touch }),
    $_btnLabel: image('', { x: 285, y: 898, width: 150, height: 46 }),
    $_effLayer: group({}),
    $_btnCloseBack: image(Pic.CLOSE, { right: 0, top: -12, ...touch }),
  },
);
