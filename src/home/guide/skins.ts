import { background, remote } from '../../core/ui/componentParts';
import { group, image, label, rect, skin } from '../../engine';
import { GameColor } from '../../framework/ui/widgets/looks/GameColor';
import { Pic } from '../../framework/ui/widgets/looks/Pic';
import { centre } from '../../framework/ui/widgets/looks/styles';

/**
 * Speech bubble of the figure that `GuideChatView` adds at (0, 0). The tail of the bubble is beside the figure's head.
 * A longer text makes the bubble taller.
 */
export const GuideChatViewSkin = skin(
  { width: 0, height: 0 },
  {
    $_backLayer: group(
      { x: -30, y: -60 },
      {
        $_txtBack: image('guide_plate_png', { width: 270, height: 80, y: -80 }),
        $_txtArrow: image('guide_arrow_png', { x: 34, y: -4 }),
      },
    ),
    $_descTxt: label({ width: 250, size: 22, lineSpacing: 6, textColor: GameColor.$_DARK }),
  },
);

const choice = { width: 300, height: 68 };

/** Story dialogue: a band with the text at the bottom of the screen, and the portrait of the speaker behind it. */
export const mxwfTalkSkin = skin(
  { width: 720, height: 800 },
  {
    $__click: rect({ x: 0, y: -1000, width: 720, height: 1800, color: 0, alpha: 0.001, touchEnabled: true }),
    $__imgG: group({}, { $__portrait: remote({ width: 400, height: 576 }) }),
    $__bg: image('story_band_png', { x: 0, y: 560, width: 720, height: 240, touchEnabled: true }),
    $__name: label({ x: 40, y: 573, width: 300, size: 28, bold: true, textColor: GameColor.$_YELLOW }),
    $__contentG: group(
      {},
      {
        $__content: label({ x: 40, y: 626, width: 640, size: 26, lineSpacing: 10, textColor: GameColor.$_DEF }),
        $__arrow2: image('story_arrow_png', { x: 660, y: 756 }),
      },
    ),
    $__skip: group(
      { x: 594, y: 569, width: 110, height: 44, touchEnabled: true },
      {
        _skipBack: image(Pic.BUTTON, { width: 110, height: 44 }),
        _skipLabel: label({ ...centre, text: '跳过', size: 22, bold: true, textColor: GameColor.$_DARK }),
      },
    ),
    $__choose: group(
      { x: 0, y: 716, width: 720, height: 70 },
      {
        $__choose1: image(Pic.LARGE_BUTTON, { ...choice, x: 40, touchEnabled: true }),
        $__clb1: label({
          x: 40,
          y: 19,
          width: 300,
          size: 26,
          bold: true,
          textAlign: 'center',
          textColor: GameColor.$_DARK,
        }),
        $__choose2: image(Pic.LARGE_BUTTON, { ...choice, x: 380, touchEnabled: true }),
        $__clb2: label({
          x: 380,
          y: 19,
          width: 300,
          size: 26,
          bold: true,
          textAlign: 'center',
          textColor: GameColor.$_DARK,
        }),
      },
    ),
  },
);

/** Transition in the story. Its two pictures extend 20 pixels beyond the left and the right edge of the screen. */
export const GuideGuochangViewSkin = skin(
  { width: 720, height: 1280 },
  {
    $_back: rect({ x: -90, y: -200, width: 900, height: 1680, color: 0, touchEnabled: true }),
    $_img1: background({ x: -20 }),
    $_img2: background({ x: -20, visible: false }),
  },
);
