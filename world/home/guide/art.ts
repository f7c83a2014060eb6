/*
 * Paints the guide's speech bubble, story band and arrows, and the large scenes around the first
 * battle. `art` matches image names and `remote` matches addresses; both lead to looks that draw
 * on a canvas. `drawDragon` serves two scenes, and since characters are drawn asynchronously,
 * those scenes await each figure to keep the layers in order.
 */
import { glow, type Pen, shade, style } from '../../art/canvas';
import { paintFigure } from '../../art/figures';
import { bubble, diamond } from '../../art/frames';
import { type Family, look, sliced } from '../../art/looks';
import { characterOf, drawCharacter } from '../../art/people';
import { halo, landscape, layers } from '../../art/scenery';
import { arrivalScene } from '../../scene/buildings/arrival';

/** Draws the tail of the speech bubble, in the colours of its lower edge. */
function tail(pen: Pen): void {
  // The smaller second triangle leaves a rim of the first along the slanted sides. Both start at y
  // 0, so no rim crosses the joint; the tips are at y 24 and 19.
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
  [
    /^story_band_png$/,
    () =>
      look(720, 240, (pen, w, h) => {
        pen.fillStyle = shade(pen, 0, h, ['#1b2f62', '#0c1636']);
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

/** Draws a dragon with fire in its mouth. */
async function drawDragon(pen: Pen, x: number, y: number, size: number): Promise<void> {
  pen.drawImage(await drawCharacter(characterOf('boss-dragon'), size), x, y, size, size);
  // Fractions of `size` keep the fire on the mouth at any scale. Size 900 at (-60, 190) puts it at
  // (39, 500.5).
  const mouth = { x: x + size * 0.11, y: y + size * 0.345 };
  pen.save();
  // Added light makes the overlapping glows brightest in the middle. The restore below keeps this
  // mode away from later figures.
  pen.globalCompositeOperation = 'lighter';
  for (const [r, color] of [
    [0.2, 'rgba(255,90,20,0.55)'],
    [0.1, 'rgba(255,190,60,0.8)'],
    [0.045, 'rgba(255,250,220,0.9)'],
  ] as const) {
    pen.fillStyle = glow(pen, mouth.x, mouth.y, size * r, [color, 'rgba(255,90,20,0)']);
    pen.fillRect(mouth.x - size * r, mouth.y - size * r, 2 * size * r, 2 * size * r);
  }
  pen.restore();
}
/**
 * The transition from the first battle to the city: the dragon that the player will face one day, and the place where
 * the journey begins.
 */
const passages = [
  look(760, 1280, async (pen, w, h) => {
    landscape(pen, w, h, 'lava dragon');
    halo(pen, w / 2, 470, 430);
    await drawDragon(pen, -60, 190, 900);
  }),
  look(760, 1280, arrivalScene),
];

/** Pictures by address: the two pictures of the transition, and the background of the first fight's introduction. */
export const remote: readonly Family[] = [
  [/^xinshou\/guochang(\d)$/, (_, n) => passages[Number(n) - 1]],
  [
    /^xinshou\/xinshou1$/,
    () =>
      look(760, 1280, async (pen, w, h) => {
        layers.sky[2](pen, w, h, 'dusk_sky');
        // The shifts add up: the far layer starts at 470, the ground at 650. The last shift of
        // -650 returns to 0, or the tint and figures would sit too low.
        pen.translate(0, 470);
        layers.far[2](pen, w, 520, 'lava_far');
        pen.translate(0, 180);
        layers.ground[2](pen, w, 900, 'lava_ground');
        pen.translate(0, -650);
        pen.fillStyle = shade(pen, 0, h, ['rgba(20,6,30,0.1)', 'rgba(255,90,20,0.3)', 'rgba(20,4,16,0.85)']);
        pen.fillRect(0, 0, w, h);
        pen.shadowColor = 'rgba(255,120,30,0.9)';
        pen.shadowBlur = 60;
        await drawDragon(pen, -40, 120, 860);
        // Without this the orange glow would also surround the three figures.
        pen.shadowBlur = 0;
        await paintFigure(pen, 'mage-hedi', 130, 1090, 1.1);
        await paintFigure(pen, 'prince-mailian', 400, 1100, 1.1);
        // Painted last because it stands lowest and largest, in front of the other two.
        await paintFigure(pen, 'guard-maidun', 265, 1140, 1.35);
      }),
  ],
];
