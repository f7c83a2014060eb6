import { digits, effect, remote } from '../../core/ui/componentParts';
import { group, image, label, skin } from '../../engine';
import { NumImageConfig } from '../../framework/anim/NumImageConfig';
import { scrollerTT } from '../../framework/ui/scroll/scrollerTT';
import { GameColor } from '../../framework/ui/widgets/looks/GameColor';
import { Pic } from '../../framework/ui/widgets/looks/Pic';
import { buttonTextStyle, fill } from '../../framework/ui/widgets/looks/styles';
import { gainRow } from '../../items/icons/itemIcon';
import { claim } from '../claim';

const button = { width: 146, height: 50 };
/** Parts of the claim button. After the claim, the stamp `$_got` replaces the button and the progress bar. */
const pieces = {
  $_btnBack: image('', button),
  $_btnLabel: image('', { x: 18, y: 7 }),
  $_light: effect('btn_light'),
  $_got: image(Pic.CLAIMED, { x: 14, y: -42 }),
};
const dark = { textColor: GameColor.$_DARK, bold: true };
/** The area above the list, inside the frame of the panel. */
const top = { x: 24, y: 106, width: 672, height: 186 };
const list = () => scrollerTT({ x: 40, y: 302, width: 642, height: 668 });

/** The player's points, a bar with the boxes that he can open with them, and the tasks. */
const tasks = () =>
  skin(
    { width: 720, height: 994 },
    {
      _top: image(Pic.INSET, top),
      $_pointIcon: image('', { x: 36, y: 146, width: 64, height: 64 }),
      $_pointText: label({ x: 24, y: 214, width: 88, textAlign: 'center', ...buttonTextStyle, size: 22 }),
      _track: image(Pic.TRACK, { x: 116, y: 214, width: 530, height: 22 }),
      $_progress: image(Pic.BAR, { x: 119, y: 217, width: 524, height: 16 }),
      $_boxes: group({ x: 119, y: 122, width: 524 }),
      $_scroller: list(),
    },
  );
export const renwu1Skin = tasks();
export const Weeklyrenwu1Skin = tasks();

/** A box at its place on the bar, with the points that open it. */
export const TaskBoxSkin = skin(
  { width: 96, height: 150 },
  {
    $_box: image('', { x: 4, y: 0, width: 88, height: 88 }),
    $_glow: effect('', { x: 48, y: 46, visible: false }),
    _numBack: image('rcrenwu_numdiwen_png', { x: 16, y: 118, width: 64, height: 28 }),
    $_num: label({ x: 0, y: 122, width: 96, textAlign: 'center', size: 20, bold: true, textColor: GameColor.$_YELLOW }),
    $_touch: group({ width: 96, height: 150, touchEnabled: true }),
  },
);

/**
 * A task with its rewards and progress. The outer groups are moved to layers that all items of the list share: see
 * `ScrollerItem2`.
 */
const row = (gap: number, iconWidth: number, textX: number, width = 640, barWidth = 146) => {
  const x = 624 - barWidth;
  return skin(
    { width, height: 160 },
    {
      _backs: group({}, { _back: image('comS9_bg_3_png', { width, height: 152 }) }),
      _state: group(
        {},
        {
          $_track: image(Pic.TRACK, { x, y: 38, width: barWidth, height: 34 }),
          $_progress: image(Pic.BAR, { x: x + 3, y: 41, width: barWidth - 6, height: 28 }),
        },
      ),
      _icons: group({}, { $_gains: gainRow({ x: 18, y: 44, width: 440, gap, iconWidth }) }),
      _texts: group(
        {},
        {
          $_title: image('', { x: 14, y: 8, width: 126, height: 32 }),
          $_text: label({ x: textX, y: 13, width: 622 - textX, size: 22, ...dark }),
          $_count: label({ x: x - 10, y: 43, width: barWidth + 20, textAlign: 'center', ...buttonTextStyle, size: 22 }),
        },
      ),
      _buttons: group({}, { $_claim: claim({ x: 478, y: 84 }, pieces) }),
    },
  );
};
export const renwu2Skin = row(12, 98, 18);
export const Weeklyrenwu2Skin = row(12, 98, 18);
export const chengjiu2Skin = row(8, 88, 150, 642, 176);

/** The current stage with its points and its box, and the achievements. */
export const chengjiu1Skin = skin(
  { width: 720, height: 994 },
  {
    _top: image(Pic.INSET, top),
    _stage: image('rcrenwu_jieduan_png', { x: 60, y: 142 }),
    $_stage: digits(NumImageConfig.$_TYPE_TASK_TYPE, { x: 190, y: 146 }),
    _points: image('rcrenwu_cjdian_png', { x: 60, y: 206 }),
    $_points: digits(NumImageConfig.$_TYPE_FIGHT2, { x: 330, y: 212, textAlign: 'center' }),
    $_box: image('rcrenwu_cjbox_png', { x: 540, y: 136, width: 110, height: 110 }),
    $_boxLight: effect('cj_box_anim', { x: 595, y: 194, visible: false }),
    $_boxTouch: group({ x: 530, y: 126, width: 130, height: 140, touchEnabled: true }),
    $_red: image(Pic.RED, { x: 640, y: 130 }),
    $_scroller: list(),
  },
);

/** A preview of rewards, across the whole width of the screen. */
export const dailyGettipSkin = skin(
  { width: 720, height: 300 },
  {
    _back: image(Pic.PAGE, fill),
    $_title: remote({ x: 250, y: 22 }),
    $_gains: gainRow({ x: 40, y: 122, width: 640, gap: 30, align: 'center' }),
    $_closeBtn: image(Pic.CLOSE, { x: 650, y: -10 }),
  },
);
