/*
 * Lays out the recharge wheel's screen and a page of its task list. The page has the same size as
 * the `$_tasks` scroller, 604 by 264, so one page fills the scroller and scrolling by 604 brings
 * the next. Small functions build the parts of a task row from its index. The numbered parts, such
 * as `$_back0` and `$_dot0`, are read by name in the views, so a renamed or added part must be
 * changed there too.
 */
import { timeLabel } from '../../../core/ui/timeLabel';
import { group, image, label, skin } from '../../../engine';
import { scrollerTT } from '../../../framework/ui/scroll/scrollerTT';
import { GameColor } from '../../../framework/ui/widgets/looks/GameColor';
import { Pic } from '../../../framework/ui/widgets/looks/Pic';
import { outlined, screenBackdrop } from '../../../framework/ui/widgets/looks/styles';
import { gainRow } from '../../../items/icons/itemIcon';
import { claim } from '../../../tasks/claim';
import { drawButton } from '../drawButton';
import { drawHelpButton } from '../drawHelpButton';
import { backButton, background, bottomBar } from '../wheel/parts';

const text = { ...outlined, size: 22, textColor: GameColor.$_DEF };
/**
 * Dots start hidden; `PayTableView` shows as many as there are pages.
 */
const dot = (x: number) => image('', { x, y: 1136, visible: false });

/**
 * The wheel is 600 wide; at a scale of 0.96 it takes 576, so x = 72 leaves equal margins in the
 * 720 of the screen.
 */
export const paytableSkin = skin(
  { width: 720, height: 1280 },
  {
    _night: screenBackdrop,
    $_back: background,
    $_time: timeLabel('activityIV12', { ...text, x: 24, y: 80 }),
    $_help: drawHelpButton(78),
    $_wheel: group({ x: 72, y: 84, scaleX: 0.96, scaleY: 0.96 }),
    _news: image(Pic.SHADE, { x: 12, y: 664, width: 696, height: 66 }),
    $_winners: scrollerTT({ x: 30, y: 668, width: 660, height: 60 }),
    $_turn: drawButton('label_btn_xbyc_png', { x: 235, y: 732, back: Pic.LARGE_BUTTON, hidesCountOfOne: true }),
    _plate: image(Pic.PAGE, { x: 48, y: 858, width: 624, height: 276 }),
    $_tasks: scrollerTT({ x: 58, y: 864, width: 604, height: 264, scrollPolicyH: 'on', scrollPolicyV: 'off' }),
    $_dot0: dot(318),
    $_dot1: dot(348),
    $_dot2: dot(378),
    _bottom: bottomBar,
    $_close: backButton,
  },
);

/**
 * Four steps must equal the height of the page: 4 * 66 = 264. Row 3 starts at 198.
 */
const STEP = 66;
const at = (i: number) => ({ y: i * STEP });
const plate = (i: number) => image(Pic.ROW, { ...at(i), width: 604, height: STEP - 4 });
const des = (i: number) => label({ x: 16, y: i * STEP + 20, width: 300, size: 20, textColor: GameColor.$_DARK });
/**
 * Two icons of 52 with a gap of 8 take 112 of the 120, which ends at 444, just before the button
 * at 452.
 */
const gains = (i: number) => gainRow({ x: 324, y: i * STEP + 4, width: 120, iconWidth: 52, gap: 8 });
const go = (i: number) => claim({ x: 452, y: i * STEP + 6 });

/** A page of four tasks. */
export const paytableItemSkin = skin(
  { width: 604, height: 264 },
  {
    _backs: group({}, { $_back0: plate(0), $_back1: plate(1), $_back2: plate(2), $_back3: plate(3) }),
    _texts: group({}, { $_des0: des(0), $_des1: des(1), $_des2: des(2), $_des3: des(3) }),
    _icons: group({}, { $_gains0: gains(0), $_gains1: gains(1), $_gains2: gains(2), $_gains3: gains(3) }),
    _buttons: group({}, { $_goBtn0: go(0), $_goBtn1: go(1), $_goBtn2: go(2), $_goBtn3: go(3) }),
  },
);
