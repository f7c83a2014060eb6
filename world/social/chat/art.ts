import { characterIcon, style } from '../../art/canvas';
import * as frames from '../../art/frames';
import { type Family, look, sliced, thing } from '../../art/looks';
import { drawThing } from '../../art/things';

/** Names of the emojis, in the order of their ids. The first id is 1. */
export const FACES =
  'grinning-face face-with-tears-of-joy smiling-face-with-heart-eyes winking-face smiling-face-with-sunglasses thinking-face crying-face loudly-crying-face face-with-steam-from-nose astonished-face sleeping-face smirking-face face-blowing-a-kiss hugging-face face-screaming-in-fear zany-face pleading-face sleepy-face partying-face exploding-head nerd-face saluting-face melting-face money-mouth-face'.split(
    ' ',
  );
/** Number of frames of each emoji. The emoji jumps up and lands again. */
export const FRAMES = 6;
/** Height of the jump in pixels. */
const JUMP_HEIGHT = 12;

const speechBubble = (fill: readonly string[], rim: readonly string[]) =>
  sliced(60, 50, 16, 16, frames.plated({ radius: 14, fill, rim, width: 2, shine: 0.4, isSoft: true }));

export const art: readonly Family[] = [
  [
    /^face(\d+)_(\d+)/,
    (_, n, frame) =>
      look(100, 120, async (pen, w) => {
        const jump = Math.sin((Math.PI * (Number(frame) - 1)) / FRAMES);
        const size = w - 14;
        // The emoji is a little flatter when it lands.
        const height = size * (0.94 + 0.06 * jump);
        pen.drawImage(
          await characterIcon(FACES[Number(n) - 1] ?? FACES[0]),
          7,
          100 - JUMP_HEIGHT * jump - height,
          size,
          height,
        );
      }),
  ],
  [/^main_chatSaid/, () => speechBubble(['#fffaf0', '#f3e4c6'], ['#d8b273', '#a67c3d'])],
  [/^main_chatOwn/, () => speechBubble(['#e6f6ff', '#b5dcf6'], ['#7fb4dd', '#3f78aa'])],
  [/^main_chatNotice/, () => sliced(60, 45, 12, 12, frames.lightPlate)],
  [
    /^main_chatNews/,
    () =>
      sliced(200, 44, 60, 8, (pen, w, h) => {
        frames.plated({ radius: 12, fill: style.paper, rim: style.gold, width: 3, shine: 0.6 })(pen, w, h);
        drawThing(pen, ['megaphone', 'gold'], 30, h / 2, 32);
      }),
  ],
  [
    /^main_chatVip_0?(\d)/,
    (_, n) => {
      const grade = Number(n);
      return look(28 + 4 * grade, 26, (pen, w, h) =>
        drawThing(
          pen,
          [['jewel-crown', 'crown', 'queen-crown'][grade - 1], (['blue', 'purple', 'gold'] as const)[grade - 1]],
          w / 2,
          h / 2,
          22 + 3 * grade,
        ),
      );
    },
  ],
  [
    /^main_chatFace/,
    () => look(56, 56, async (pen, w, h) => void pen.drawImage(await characterIcon(FACES[0]), 3, 3, w - 6, h - 6)),
  ],
  [/^main_chatButtonBack/, () => sliced(132, 52, 20, 20, frames.button('gold'))],
  [/^main_chatButtonSkin/, () => thing(44, 40, ['paper-plane', 'silver'])],
  [/^comS9_chatContent/, () => sliced(140, 140, 50, 50, frames.windowFrame)],
];
