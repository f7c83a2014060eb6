import { glow, type Pen, pseudoRandom, shade, symbol, write } from '../../../art/canvas';
import { type Family, inks, look, stamp } from '../../../art/looks';

/**
 * Centre of the ellipse with the prizes, the same as in `HeartWishView`. The picture begins 16 pixels above the page.
 */
const CENTRE = { x: 357, y: 406 + 16 };
/** Radii of this ellipse. */
const RADII = { x: 250, y: 215 };
const SLOTS = 7;
const FULL_TURN = Math.PI * 2;

/** Draws the ellipse of the prizes, enlarged by the factor `scale`. */
function ellipse(pen: Pen, scale: number, width: number, color: string): void {
  pen.beginPath();
  pen.ellipse(CENTRE.x, CENTRE.y, RADII.x * scale, RADII.y * scale, 0, 0, FULL_TURN);
  pen.lineWidth = width;
  pen.strokeStyle = color;
  pen.stroke();
}

/** A magic circle below a starry sky. */
function circle(pen: Pen, w: number, h: number): void {
  pen.fillStyle = shade(pen, 0, h, ['#140a38', '#3b1d74', '#7a2f8e', '#3a1a5e', '#160a30']);
  pen.fillRect(0, 0, w, h);
  for (let i = 0; i < 150; i++) {
    const [x, y, size] = ['x', 'y', 'size'].map((part) => pseudoRandom(`wish ${i} ${part}`));
    const radius = 2 + 7 * size ** 3;
    pen.fillStyle = glow(pen, x * w, y * h, radius, ['#ffffff', 'rgba(255,220,255,0.5)', 'rgba(255,200,255,0)']);
    pen.fillRect(x * w - radius, y * h - radius, 2 * radius, 2 * radius);
  }
  pen.fillStyle = glow(pen, CENTRE.x, CENTRE.y, 340, [
    'rgba(255,190,255,0.75)',
    'rgba(190,90,240,0.4)',
    'rgba(90,30,160,0)',
  ]);
  pen.fillRect(0, 0, w, h);

  ellipse(pen, 1.26, 5, 'rgba(255,214,130,0.85)');
  ellipse(pen, 1.2, 2, 'rgba(255,214,130,0.6)');
  ellipse(pen, 1, 3, 'rgba(255,230,255,0.5)');
  ellipse(pen, 0.55, 3, 'rgba(255,214,130,0.7)');
  // A star with a prize at each point
  pen.beginPath();
  for (let i = 0; i <= SLOTS; i++) {
    const angle = FULL_TURN * (((3 * i) % SLOTS) / SLOTS - 0.25);
    pen.lineTo(CENTRE.x + RADII.x * Math.cos(angle), CENTRE.y + RADII.y * Math.sin(angle));
  }
  pen.lineWidth = 2.5;
  pen.strokeStyle = 'rgba(255,224,170,0.45)';
  pen.stroke();
  for (let i = 0; i < SLOTS; i++) {
    const angle = FULL_TURN * (i / SLOTS - 0.25);
    const [x, y] = [CENTRE.x + RADII.x * Math.cos(angle), CENTRE.y + RADII.y * Math.sin(angle)];
    pen.fillStyle = glow(pen, x, y, 92, ['rgba(255,236,180,0.9)', 'rgba(255,190,240,0.35)', 'rgba(255,190,240,0)']);
    pen.fillRect(x - 92, y - 92, 184, 184);
  }
  // Dark background for the buttons
  pen.fillStyle = shade(pen, h - 260, h, ['rgba(12,6,34,0)', 'rgba(12,6,34,0.85)']);
  pen.fillRect(0, h - 260, w, 260);
  // A flower on each side; the right one is mirrored
  for (const [x, scaleX] of [
    [40, 1],
    [w - 40, -1],
  ]) {
    pen.save();
    pen.translate(x, h - 300);
    pen.scale(scaleX, 1);
    symbol(pen, 'lotus', -56, 0, 130, ['#ffd9f2', '#e26fc0', '#7d2a86']);
    pen.restore();
  }
  write(pen, '心愿召唤', w / 2, 60, 300, { ...inks.fire, size: 62 });
}

export const pictures: readonly Family[] = [[/^draws\/wish$/, () => look(720, 908, circle)]];
export const art: readonly Family[] = [
  [
    /^xyzm_bizhong/,
    () =>
      look(96, 96, async (pen, w) => {
        pen.translate(w / 2 - 59, w / 2 - 37);
        await stamp('大奖必得').draw(pen, 118, 74);
      }),
  ],
];
