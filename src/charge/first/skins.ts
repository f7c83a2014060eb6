/*
 * Lays out the 720 by 1280 offer screen and the smaller tab that it repeats. Small helpers work
 * out the column of each day, so its label, its two reward icons and their claimed marks stay
 * aligned. Pictures and texts that depend on the tier start empty, and the view fills them by part
 * name whenever the selected tier or its state changes.
 */
import { effect, remote } from '../../core/ui/componentParts';
import { group, image, label, skin } from '../../engine';
import { GameColor } from '../../framework/ui/widgets/looks/GameColor';
import { Pic } from '../../framework/ui/widgets/looks/Pic';
import { buttonTextStyle, centre, outlined, redMark, touch } from '../../framework/ui/widgets/looks/styles';
import { gainRow } from '../../items/icons/itemIcon';

/**
 * `$_btnEff` is placed at the centre of this rectangle: 242 + 232 / 2 = 358 and 1070 + 70 / 2 =
 * 1105. Move both together.
 */
const BUTTON = { x: 242, y: 1070, width: 232, height: 70 };
// The rewards of each day are two icons side by side.
const ICON_WIDTH = 98;
const ICON_GAP = 8;
/**
 * 2 * 98 + 8 = 204, which leaves 12 free between days that are 216 apart.
 */
const DAY_WIDTH = 2 * ICON_WIDTH + ICON_GAP;
/** Distance between the left edges of two days. */
const DAY_DISTANCE = 216;
const DAY_LEFT = 42;

/**
 * `i` is 0-based, so the columns start at 42, 258 and 474, and the last one ends at 678.
 */
const day = (i: number) => ({ x: DAY_LEFT + i * DAY_DISTANCE });
const rewards = (i: number) => gainRow({ ...day(i), y: 804, width: DAY_WIDTH, gap: ICON_GAP });
/**
 * `size` must follow the spread of `buttonTextStyle`, or a size in that style would win.
 */
const dayLabel = (i: number) =>
  label({ ...day(i), y: 770, width: DAY_WIDTH, textAlign: 'center', ...buttonTextStyle, size: 22 });
/**
 * Mark on icon `j` of day `i`, both 0-based: `got(1, 1)` lies at 258 + 106 - 10 = 354. The view
 * finds the day of a mark as `Math.floor(n / 2) + 1`, so `$_got0` to `$_got5` must stay in day
 * order, two per day.
 */
const got = (i: number, j: number) =>
  image(Pic.CLAIMED, { x: day(i).x + j * (ICON_WIDTH + ICON_GAP) - 10, y: 820, visible: false });

/** A tab for each tier, and the rewards of the selected one. */
export const CzscSkin = skin(
  { width: 720, height: 1280 },
  {
    $_ground: remote({ x: 10, y: 50 }),
    $_main: remote({ x: 20, y: 60 }),
    $_mainEff: effect('', { x: 360, y: 400, offsetX: 340, offsetY: 340 }),
    $_mainGift: image('', { x: 120, y: 190 }),
    _title: image('label_czsc_title_png', { x: 190, y: 78 }),
    $_desc: label({
      x: 60,
      y: 152,
      width: 600,
      size: 22,
      textAlign: 'center',
      textColor: GameColor.$_YELLOW,
      ...outlined,
    }),

    $_giftBack: image(Pic.INSET, { x: 30, y: 250, width: 204, alpha: 0.75 }),
    $_giftName: image('label_czsc_name_png', { x: 46, y: 436 }),
    // The group adapts its width to the caption, whose picture may load late.
    _captionGroup: group(
      { x: 35, y: 268 },
      {
        $_captionBack: image(Pic.INSET, { left: 0, right: -7, height: 56 }),
        $_caption: image('', { x: 7, y: 8 }),
      },
    ),
    $_worth: image('', { x: 42, y: 350 }),

    _days: image(Pic.PAGE, { x: 24, y: 756, width: 672, height: 178 }),
    $_day0: dayLabel(0),
    $_day1: dayLabel(1),
    $_day2: dayLabel(2),
    $_gains0: rewards(0),
    $_gains1: rewards(1),
    $_gains2: rewards(2),
    _gots: group(
      {},
      {
        $_got0: got(0, 0),
        $_got1: got(0, 1),
        $_got2: got(1, 0),
        $_got3: got(1, 1),
        $_got4: got(2, 0),
        $_got5: got(2, 1),
      },
    ),

    $_tabs: group({ x: DAY_LEFT - 2, y: 942 }),
    $_total: label({
      x: 40,
      y: 1040,
      width: 640,
      size: 22,
      textAlign: 'center',
      textColor: GameColor.$_DEF,
      ...outlined,
    }),
    $_btnEff: effect('czsc_btn', { x: 358, y: 1105 }),
    $_btn: group(
      { ...BUTTON, ...touch },
      {
        $_btnBack: image(Pic.LARGE_BUTTON, { width: BUTTON.width, height: BUTTON.height }),
        $_btnLabel: image('', { ...centre, verticalCenter: -2 }),
        $_btnText: label({ ...centre, ...buttonTextStyle, verticalCenter: -2 }),
        $_time: label({ ...centre, ...buttonTextStyle, verticalCenter: -2 }),
      },
    ),
    $_close: image(Pic.CLOSE, { x: 640, y: 46, ...touch }),
  },
);

/**
 * The view places tabs 216 apart, so this width leaves gaps of 10.
 */
export const CzscTabSkin = skin(
  { width: 206, height: 88 },
  {
    $_back: image('czsc_di08_png', { ...touch }),
    $_limit: image('', { horizontalCenter: 0, y: 8 }),
    $_gift: image('', { horizontalCenter: 0, y: 46 }),
    $_red: redMark(182, -6),
  },
);
