import { style } from '../../art/canvas';
import { hollow, windowFrame } from '../../art/frames';
import { lair } from '../../art/lairs';
import { type Draw, type Family, inks, lettering, look, stamp } from '../../art/looks';
import { drawThing, type Thing } from '../../art/things';
import { card } from '../../content/cast';
import { faceIcon } from '../../home/frame/art';

/**
 * Things in the heap of gold. `x` is 0 at the left edge of the picture and 1 at the right edge. `y` is 0 at the top
 * edge and 1 just below the boss's feet.
 */
const HEAP: readonly (readonly [thing: Thing, x: number, y: number, size: number])[] = [
  [['open-treasure-chest', 'gold'], 0.14, 1, 150],
  [['open-treasure-chest', 'gold'], 0.87, 0.98, 140],
  [['coins', 'gold'], 0.23, 1.05, 90],
  [['coins', 'gold'], 0.74, 1.04, 90],
  [['jewel-crown', 'gold'], 0.07, 0.87, 70],
  [['cut-diamond', 'blue'], 0.93, 0.85, 60],
];
/** Background: a canyon full of gold, with a rock for the boss. `feet` is the y position of his feet. */
const hoard =
  (feet: number): Draw =>
  (pen, w, h) => {
    lair(pen, w, h, { country: 'lava', x: 380, y: feet - 8, radius: 200 });
    for (const [thing, x, y, size] of HEAP) drawThing(pen, thing, x * w, y * (feet + 10), size);
  };

export const art: readonly Family[] = [
  [/^zbsl_icon_(\d+)/, (_, boss) => faceIcon(boss, '夺宝首领')],
  [/^zbsl_title_(\d+)/, (_, boss) => lettering(420, 76, card(Number(boss)).name, { ...inks.title, size: 56 })],
  [/^zbsl_killed/, () => stamp('已击败')],
  [/^zbsl_chosen/, () => look(118, 118, hollow(style.gold))],
];
export const remote: readonly Family[] = [
  [
    /^babyboss\/newBg/,
    () =>
      look(720, 1100, async (pen, w, h) => {
        await windowFrame(pen, w, h);
        pen.save();
        pen.beginPath();
        pen.roundRect(8, 8, w - 16, h - 16, 18);
        pen.clip();
        hoard(590)(pen, w, h);
        pen.restore();
        hollow(style.gold)(pen, w, h);
      }),
  ],
  [/^babyboss\/bg/, () => look(720, 892, hoard(456))],
];
