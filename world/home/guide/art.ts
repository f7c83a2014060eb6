import { figure, type Pen, shade, style } from '../../art/canvas';
import { bubble, diamond } from '../../art/frames';
import { type Family, look, sliced } from '../../art/looks';
import { arrivalScene, halo, landscape } from '../../art/scenery';

/** Down to the one who speaks, in the colours of the plate's lower edge. */
function tail(pen: Pen): void {
  for (const [inset, color] of [
    [0, '#a67c3d'],
    [2.5, '#f3e4c6'],
  ] as const) {
    pen.fillStyle = color;
    pen.beginPath();
    pen.moveTo(inset, 0);
    pen.lineTo(30 - inset, 0);
    pen.lineTo(8 + inset / 2, 24 - 2 * inset);
    pen.fill();
  }
}

export const art: readonly Family[] = [
  [/^guide_plate_png$/, () => sliced(80, 60, 20, 20, bubble)],
  [/^guide_arrow_png$/, () => look(30, 24, tail)],
  // Fades into the scene above it
  [
    /^story_band_png$/,
    () =>
      look(720, 240, (pen, w, h) => {
        pen.fillStyle = shade(pen, 0, h, ['#1b2f62f2', '#0c1636fa']);
        pen.fillRect(0, 0, w, h);
        pen.fillStyle = shade(pen, 0, 5, style.gold);
        pen.fillRect(0, 0, w, 4);
        pen.fillStyle = 'rgba(255,224,150,0.28)';
        pen.fillRect(0, 56, w * 0.5, 1.5);
        for (const x of [20, w - 20]) diamond(pen, x, 2, 10, shade(pen, -8, 12, style.gold));
      }),
  ],
  [
    /^story_arrow_png$/,
    () =>
      look(28, 22, (pen) => {
        pen.fillStyle = shade(pen, 0, 22, style.gold);
        pen.beginPath();
        pen.moveTo(1, 2);
        pen.lineTo(27, 2);
        pen.lineTo(14, 21);
        pen.fill();
      }),
  ],
];

/** Between the first battle and the town: what the player will have to face one day, and where his way begins. */
export const passages = [
  look(760, 1280, async (pen, w, h) => {
    landscape(pen, w, h, 'lava dragon');
    halo(pen, w / 2, 470, 430);
    pen.drawImage(await figure('dragon', 512), 90, 180, 580, 580);
  }),
  look(760, 1280, arrivalScene),
];
