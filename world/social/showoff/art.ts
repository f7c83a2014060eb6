/*
 * Draws the pictures of the presentations: titles, a corner label, a golden stand and the tall
 * background. Each family pairs a pattern for picture names with a function that draws the match,
 * and `showoff` hands on both lists.
 */
import { glow, shade } from '../../art/canvas';
import { disc, windowFrame } from '../../art/frames';
import { corner, type Family, inks, lettering, look } from '../../art/looks';
import { wordOf } from '../../art/words';

/**
 * Rays stand 360 / 18 = 20 degrees apart. Each is 112 wide at a distance of 640, about 10 degrees,
 * so light and gaps are equally wide.
 */
const RAYS = 18;

export const art: readonly Family[] = [
  [/^xuanyao_title_/, (name) => lettering(520, 84, wordOf(name), { ...inks.fire, size: 62 })],
  [/^xuanyao_kaifu/, () => corner('新服')],
  [
    /^xuanyao_stand/,
    () =>
      look(220, 72, (pen, w, h) => {
        pen.save();
        pen.translate(w / 2, h / 2 + 8);
        // Flattens both discs to ellipses, 104 * 0.26 = 27 pixels from centre to edge. The shift
        // by -44 shrinks too, to about 11 pixels.
        pen.scale(1, 0.26);
        disc(pen, 0, 0, 104, '#7a4a14');
        pen.translate(0, -44);
        disc(pen, 0, 0, 104, glow(pen, 0, 0, 104, ['#fff3c4', '#e8b04a', '#b87a22']));
        pen.restore();
      }),
  ],
];

export const remote: readonly Family[] = [
  [
    /^xuanyao\/bg/,
    () =>
      look(720, 1060, async (pen, w, h) => {
        await windowFrame(pen, w, h);
        pen.beginPath();
        pen.roundRect(12, 12, w - 24, h - 24, 10);
        pen.clip();
        pen.fillStyle = shade(pen, 0, h, ['#3d1d78', '#24195e', '#101538']);
        pen.fillRect(0, 0, w, h);
        // Light behind the heroes
        pen.translate(w / 2, 430);
        pen.fillStyle = glow(pen, 0, 0, 620, ['rgba(255,226,140,0.5)', 'rgba(255,190,90,0.12)', 'rgba(255,190,90,0)']);
        for (let i = 0; i < RAYS; i++) {
          // The turns add up to a full circle, so the rectangles after the loop are upright again.
          pen.rotate((2 * Math.PI) / RAYS);
          pen.beginPath();
          pen.moveTo(0, 0);
          pen.lineTo(-56, 640);
          pen.lineTo(56, 640);
          pen.fill();
        }
        pen.fillStyle = glow(pen, 0, 0, 360, [
          'rgba(255,240,190,0.85)',
          'rgba(255,210,120,0.25)',
          'rgba(255,210,120,0)',
        ]);
        pen.fillRect(-w / 2, -430, w, h);
        pen.fillStyle = shade(pen, 330, 640, ['rgba(10,12,40,0)', 'rgba(10,12,40,0.85)']);
        pen.fillRect(-w / 2, 330, w, 310);
      }),
  ],
];
