/*
 * Draws the square icon of a trial blessing: a coloured glow with faint rays, then a highlight,
 * the symbol and a gold frame. The number in the picture name selects the blessing, which supplies
 * symbol and hue.
 */
import { glow, style } from '../../art/canvas';
import { hollow } from '../../art/frames';
import { type Family, look } from '../../art/looks';
import { drawThing, HUES } from '../../art/things';
import { blessings } from './blessings';

const SIZE = 248;
const RAYS = 12;

export const remote: readonly Family[] = [
  // Symbol of a blessing with rays in its colour
  [
    /^nshilian\/zf_(\d+)/,
    (_, n) =>
      look(SIZE, SIZE, (pen, w, h) => {
        // Picture numbers start at 1, so `zf_1` shows `blessings[0]`.
        const { sign, hue } = blessings[Number(n) - 1];
        const [light, middle, dark, rim] = HUES[hue];
        pen.save();
        pen.beginPath();
        pen.roundRect(4, 4, w - 8, h - 8, 26);
        pen.clip();
        pen.fillStyle = glow(pen, w / 2, h / 2, w * 0.72, [middle, dark, rim]);
        pen.fillRect(0, 0, w, h);
        pen.translate(w / 2, h / 2);
        pen.fillStyle = light;
        pen.globalAlpha = 0.16;
        for (let i = 0; i < RAYS; i++) {
          // The rotation adds up: 12 steps of 30 degrees make a full turn.
          pen.rotate((2 * Math.PI) / RAYS);
          pen.beginPath();
          pen.moveTo(0, 0);
          pen.lineTo(-w * 0.11, -h);
          pen.lineTo(w * 0.11, -h);
          pen.fill();
        }
        // Ends the clip, the centred origin and the low alpha, which the layers below must not
        // inherit.
        pen.restore();
        pen.fillStyle = glow(pen, w / 2, h / 2, w * 0.4, ['rgba(255,255,255,0.4)', 'rgba(255,255,255,0)']);
        pen.fillRect(0, 0, w, h);
        // On a silver background the symbol is gold, so that it stands out.
        drawThing(pen, [sign, hue === 'silver' ? 'gold' : 'silver'], w / 2, h / 2, w * 0.74);
        hollow(style.gold)(pen, w, h);
      }),
  ],
];
