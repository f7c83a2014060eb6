import { remote } from '../../../core/ui/componentParts';
import { group, type Image, image, label, type Part, skin } from '../../../engine';
import { GameColor } from '../../../framework/ui/widgets/looks/GameColor';
import { Pic } from '../../../framework/ui/widgets/looks/Pic';
import { onLight, outlined, touch } from '../../../framework/ui/widgets/looks/styles';
import { wordButton } from '../../../framework/ui/widgets/parts/wordButton';
import { CELLS, COLUMNS } from '../MaoXianConst';

const yellow = { ...outlined, textColor: GameColor.$_YELLOW };
const dark = { ...onLight, textColor: GameColor.$_DARK };

/** Centre of the first card, and the distance between the centres of neighbouring cards. */
export const CARD_POSITION = { step: 156, x: 126, y: 240 } as const;
const CARD = { width: 126, height: 146 };
/**
 * Creates one picture for each card. The anchor is at the centre, because the cards turn around it. The view finds the
 * pictures by their order in the group, so do not change it.
 */
const cards = (name: string, source: string, more = {}) =>
  Object.fromEntries(
    Array.from({ length: CELLS }, (_, i) => {
      const x = CARD_POSITION.x + CARD_POSITION.step * (i % COLUMNS);
      const y = CARD_POSITION.y + CARD_POSITION.step * Math.floor(i / COLUMNS);
      const middle = { anchorX: CARD.width / 2, anchorY: CARD.height / 2 };
      return [`${name}${i}`, image(source, { ...CARD, ...middle, x, y, ...more })];
    }),
  ) as Readonly<Record<never, Part<Image>>>;

const digit = { y: 24, width: 34, height: 44 };
export const mxwfCardBoardSkin = skin(
  { width: 720, height: 1280 },
  {
    $_backLayer: group({ width: 720, height: 1280, ...touch }, { $_back: remote({ x: -20 }) }),
    _caption: image(Pic.CAPTION, { x: 110, y: 22, width: 176, height: 46 }),
    $_name: label({ ...yellow, x: 110, y: 33, width: 176, size: 24, textAlign: 'center' }),
    _clock: image('mxwf_clock_png', { x: 290, y: 4, width: 140, height: 84 }),
    $_num1: image('', { ...digit, x: 326 }),
    $_num2: image('', { ...digit, x: 360 }),
    $_quit: wordButton('结束冒险', { x: 448, y: 20, width: 146, height: 50, back: Pic.BUTTON_BLUE }),
    $_tips: image(Pic.HELP, { x: 640, y: 18, width: 54, height: 54, ...touch }),
    $_taskBack: image(Pic.ROW, { x: 132, y: 98, width: 552, height: 48 }),
    $_task: label({ ...dark, x: 150, y: 110, width: 400, size: 21 }),
    $_task0: label({ ...dark, x: 536, y: 110, width: 134, size: 20, textAlign: 'right' }),
    $_taskClick: image('mxwf_task_png', { x: 30, y: 98, width: 96, height: 48, ...touch }),
    $_tag: label({ word: 'maoXianIV75', ...yellow, x: 38, y: 111, size: 22 }),
    $_arrow: image(Pic.ARROW, { x: 106, y: 122, anchorX: 11, anchorY: 11, width: 22, height: 22 }),
    $_boxes: group(
      { width: 720, height: 980 },
      { ...cards('$_shiban', 'mxwf_card_back_png', touch), ...cards('$_icon', '', { ...touch, visible: false }) },
    ),
    $_iconGroup0: group({ width: 720, height: 980, touchChildren: false }),
    $_memoryGroup: group(
      { x: 30, y: 90, width: 660, height: 64, visible: false },
      {
        _shade: image('mxwf_memory_png', { width: 660, height: 64 }),
        _text: label({
          ...yellow,
          x: 60,
          y: 18,
          width: 400,
          size: 26,
          textAlign: 'center',
          text: '记住每张牌的位置！',
        }),
        _digits: group({ x: 486, y: 22 }, { $_memoryTime0: image(''), $_memoryTime: image('', { x: 24 }) }),
      },
    ),
    $_bar: group({ width: 720, height: 1280 }),
    $_effects: group({ width: 720, height: 1280, touchChildren: false }),
    $_moveGroup: group(
      { width: 100, height: 44, alpha: 0, touchChildren: false },
      { $_sign: image('', { y: 6 }), $_move1: image('', { x: 30 }), $_move2: image('', { x: 62 }) },
    ),
    $_close: image(Pic.BACK, { x: 0, y: 8, ...touch }),
  },
);
