import { figure } from '../../core/ui/componentParts';
import { timeLabel } from '../../core/ui/timeLabel';
import { group, image, label, skin } from '../../engine';
import { scrollerTT } from '../../framework/ui/scroll/scrollerTT';
import { GameColor } from '../../framework/ui/widgets/looks/GameColor';
import { Pic } from '../../framework/ui/widgets/looks/Pic';
import { fill, title, touch } from '../../framework/ui/widgets/looks/styles';
import { wordButton } from '../../framework/ui/widgets/parts/wordButton';
import { gainRow } from '../../items/icons/itemIcon';
import { ActPushConst } from './ActPushConst';

const said = { x: 157, size: 20, textAlign: 'center' } as const;

/** The mascot with its speech bubble. */
export const ActPushHomeSkin = skin(
  { width: 360, height: 155 },
  {
    $_mascotBubble: image('comS9_talk_png', { x: 125, width: 231, height: 155, ...touch }),
    $_mascotText: label({ ...said, lineSpacing: 7 }),
    $_mascotTime: timeLabel('', { ...said, bold: true }),
    $_mascotGo: wordButton('label_btn_qianwan1_png', {
      x: 270,
      y: 25,
      width: 121,
      height: 50,
      scaleX: 0.6,
      scaleY: 0.6,
      back: Pic.BUTTON_BLUE,
    }),
    $_mascotArea: image(Pic.DARKNESS, { x: 35, y: 0, width: 88, height: 150, alpha: 0.01, ...touch }),
    $_mascotFigure: figure({ x: 80, y: 320, rest: ActPushConst.$_DRAGON_STAND }),
  },
);

export const ActPushViewSkin = skin(
  { width: 620, height: 940 },
  {
    _back: image(Pic.DIALOG, fill),
    $_title: label({ ...title, word: 'reminderTitle' }),
    _inset: image(Pic.INSET, { x: 24, y: 76, width: 572, height: 836 }),
    $_scroller: scrollerTT({ x: 34, y: 84, width: 552, height: 820 }),
  },
);

const onPlate = { size: 20, textColor: GameColor.$_DARK };
export const ActPushItemSkin = skin(
  { width: 552, height: 136 },
  {
    _backs: group(
      {},
      {
        _back: image(Pic.ROW, { y: 2, width: 552, height: 132 }),
        $_light: image(Pic.CHOSEN, { y: 0, width: 552, height: 136, visible: false }),
      },
    ),
    _icons: group(
      {},
      {
        $_iconLayer: group({ x: 8, y: 27 }, { $_icon: image('', { width: 100, height: 100 }) }),
        $_gains: gainRow({ x: 116, y: 5, width: 203, gap: 7, isReduced: true, minCount: 2 }),
      },
    ),
    _texts: group(
      {},
      {
        $_timeBack: image(Pic.SHADE, { x: 6, y: 109, width: 104, height: 24 }),
        $_time: label({ x: 6, y: 112, width: 104, textAlign: 'center', size: 18, textColor: GameColor.$_YELLOW }),
        $_count: label({ ...onPlate, x: 118, y: 110, width: 270 }),
        $_rule: label({ ...onPlate, x: 330, y: 10, width: 126, lineSpacing: 5, textColor: GameColor.$_GREEN }),
        $_noOpen: label({ ...onPlate, x: 392, y: 56, width: 150, textAlign: 'center' }),
        $_open: image('actpush_open_png', { x: 462, y: 18, width: 76, height: 30 }),
      },
    ),
    _buttons: group({}, { $_go: wordButton('label_btn_qianwang_png', { x: 394, y: 62 }) }),
  },
  { timelines: { light: [{ part: '$_light', from: { alpha: 0.2 }, to: { alpha: 1 }, ms: 400 }] } },
);
