import { lair } from '../../../art/lairs';
import { backdrop, type Family, inks, lettering, look } from '../../../art/looks';
import { piece } from '../../../art/pieces';
import { drawThing, type Thing } from '../../../art/things';
import { medallion } from '../../../home/frame/art';

/** By image number: chaos, night and dawn. */
const camps: Readonly<Record<string, Thing>> = { 1: ['flame', 'red'], 2: ['moon', 'blue'], 3: ['sun', 'gold'] };
const BUTTONS: Readonly<Record<string, readonly [word: string, ...thing: Thing]>> = {
  yugao: ['试炼预告', 'spyglass', 'gold'],
  friend: ['援助英雄', 'shaking-hands', 'teal'],
};

export const art: readonly Family[] = [
  // Text of the button that starts the trial. It is 40 % larger than the texts of other buttons.
  [/^label_btn2_kstz_png/, () => lettering(154, 50, '开始挑战', inks.button)],
  [
    /^wjsl_([123])_png/,
    (_, camp) =>
      // Without the round plate of a button, because a tap on this picture has no effect.
      look(200, 200, (pen, w, h) => drawThing(pen, camps[camp], w / 2, h / 2, 0.9 * w)),
  ],
  [
    /^wjsl_btn_(yugao|friend)_png/,
    (_, name) => {
      const [word, ...thing] = BUTTONS[name];
      return look(100, 108, async (pen, w, h) => {
        medallion(pen, w / 2, 40, 37);
        drawThing(pen, thing, w / 2, 40, 54);
        pen.translate(0, 78);
        await lettering(w, 30, word, { ...inks.title, size: 22 }).draw(pen, w, h - 78);
      });
    },
  ],
];

const GATE = { x: 360, y: 430, width: 152 };
export const remote: readonly Family[] = [
  // A gate of fire in front of the endless levels
  [
    /^nshilian\/bg$/,
    () =>
      backdrop(async (pen, w, h) => {
        lair(pen, w, h, { country: 'lava', y: 510, radius: 230 });
        const gate = piece('gate', GATE.width);
        pen.translate(GATE.x - gate.width / 2, GATE.y - gate.height / 2);
        await gate.draw(pen, gate.width, gate.height);
      }),
  ],
];
