import { type Colors, glow, type Pen, pseudoRandom, shade, style, symbol } from './canvas';
import { diamond, disc } from './frames';
import { type Draw, type Family, look, sliced } from './looks';

/**
 * Draws the decorations of screens that show a victory, a reward or a new function: rays, silk, wings and ribbons for
 * headings, and rings.
 */

const FULL_CIRCLE = Math.PI * 2;

/** Alternating long and short rays that fade out. */
const beams: Draw = (pen, w, h) => {
  const [x, y, radius] = [w / 2, h / 2, w / 2];
  const count = 22;
  for (let i = 0; i < count; i++) {
    const length = radius * (i % 2 ? 0.8 : 1);
    const halfAngle = (FULL_CIRCLE / count) * (i % 2 ? 0.13 : 0.24) * (0.8 + 0.4 * pseudoRandom(`beam ${i}`));
    const opacity = i % 2 ? 0.42 : 0.6;
    pen.fillStyle = glow(pen, x, y, length, [
      `rgba(255,246,205,${opacity})`,
      `rgba(255,206,96,${opacity * 0.72})`,
      `rgba(255,170,50,${opacity * 0.3})`,
      'rgba(255,150,30,0)',
    ]);
    pen.beginPath();
    pen.moveTo(x, y);
    pen.arc(x, y, length, (i / count) * FULL_CIRCLE - halfAngle, (i / count) * FULL_CIRCLE + halfAngle);
    pen.fill();
  }
  pen.fillStyle = glow(pen, x, y, radius * 0.72, [
    'rgba(255,240,190,0.75)',
    'rgba(255,190,70,0.3)',
    'rgba(255,160,40,0)',
  ]);
  pen.fillRect(0, 0, w, h);
};

/** Dark silk between two golden borders. Both ends fade out, because the screen can be wider than the picture. */
const silk: Draw = (pen, w, h) => {
  pen.fillStyle = 'rgba(24,14,62,0.93)';
  pen.fillRect(0, 4, w, h - 8);
  for (const [from, to] of [
    [0, 42],
    [h, h - 42],
  ]) {
    pen.fillStyle = shade(pen, from, to, ['rgba(176,84,232,0.5)', 'rgba(150,70,220,0)']);
    pen.fillRect(0, Math.min(from, to), w, 42);
  }
  for (const y of [0, h - 6]) {
    pen.fillStyle = '#3c1a04';
    pen.fillRect(0, y, w, 6);
    pen.fillStyle = '#ffd678';
    pen.fillRect(0, y + 1.5, w, 3);
  }
  pen.fillStyle = 'rgba(255,214,120,0.4)';
  for (const y of [12, h - 13]) pen.fillRect(0, y, w, 1);
  const ends = pen.createLinearGradient(0, 0, w, 0);
  for (const at of [0, 1]) ends.addColorStop(at, 'rgba(0,0,0,0)');
  for (const at of [0.035, 0.965]) ends.addColorStop(at, '#000');
  pen.globalCompositeOperation = 'destination-in';
  pen.fillStyle = ends;
  pen.fillRect(0, 0, w, h);
};

const WINGS: Colors = ['#fff6d0', '#ffcf5e', '#b8661a'];
/** Draws golden wings on both sides of (x, y), at this distance from it. */
export function wings(pen: Pen, x: number, y: number, distance: number, size: number): void {
  for (const side of [1, -1]) {
    pen.save();
    pen.translate(x + side * distance, y);
    pen.scale(-side, 1);
    symbol(pen, 'feathered-wing', -size, -0.7 * size, size, WINGS, '#3a1206');
    pen.restore();
  }
}
/** Wings, a laurel crown and a red ribbon behind a heading. */
const crest: Draw = (pen, w, h) => {
  const [x, y] = [w / 2, h * 0.58];
  pen.fillStyle = glow(pen, x, y, h * 0.42, ['rgba(255,220,130,0.7)', 'rgba(255,180,60,0)']);
  pen.fillRect(x - h, 0, 2 * h, h);
  wings(pen, x, y, 128, 150);
  symbol(pen, 'laurel-crown', x - 42, y - 112, 84, WINGS, '#3a1206');
  ribbon(pen, x, y, 470, 74);
};
/** Draws a red ribbon with golden edges. Its centre is at (x, y). */
export function ribbon(pen: Pen, x: number, y: number, w: number, h: number): void {
  const [left, top] = [x - w / 2, y - h / 2];
  for (const side of [1, -1]) {
    pen.save();
    pen.translate(x, 0);
    pen.scale(side, 1);
    pen.beginPath();
    for (const [px, py] of [
      [w / 2 - 44, top + 16],
      [w / 2 + 34, top + 16],
      [w / 2 + 12, top + 16 + h / 2],
      [w / 2 + 34, top + 16 + h],
      [w / 2 - 44, top + 16 + h],
    ])
      pen.lineTo(px, py);
    pen.closePath();
    pen.fillStyle = shade(pen, top, top + h + 16, ['#8a1626', '#4a0a18']);
    pen.fill();
    pen.lineWidth = 2.5;
    pen.strokeStyle = '#e2a544';
    pen.stroke();
    pen.restore();
  }
  pen.beginPath();
  pen.roundRect(left, top, w, h, 12);
  pen.fillStyle = shade(pen, top, top + h, ['#f0544a', '#c1222f', '#7d1023']);
  pen.fill();
  pen.lineWidth = 7;
  pen.strokeStyle = '#3a1206';
  pen.stroke();
  pen.lineWidth = 4;
  pen.strokeStyle = shade(pen, top, top + h, style.gold);
  pen.stroke();
}

/** Golden ring with stones, as a frame for an object. */
const ring: Draw = (pen, w) => {
  const [centre, r] = [w / 2, w / 2 - 8];
  disc(pen, centre, centre, r + 6, '#2a1006');
  disc(pen, centre, centre, r + 4, shade(pen, 0, w, ['#fff6cf', '#f2b944', '#8a4a12']));
  disc(pen, centre, centre, r - 8, shade(pen, 0, w, ['#a8641c', '#ffdf8e', '#fff6cf']));
  disc(pen, centre, centre, r - 12, '#2a1006');
  disc(pen, centre, centre, r - 14, glow(pen, centre, centre * 0.8, r, ['#7a4fd0', '#3b2288', '#170c42']));
  for (let i = 0; i < 8; i++) {
    const angle = (i / 8) * FULL_CIRCLE;
    const [x, y] = [centre + Math.cos(angle) * (r - 2), centre + Math.sin(angle) * (r - 2)];
    diamond(pen, x, y, 11, '#2a1006');
    diamond(pen, x, y, 9, shade(pen, y - 9, y + 9, ['#fff6cf', '#e9a83c']));
    diamond(pen, x, y, 5.5, i % 2 ? '#ff5a5a' : '#6fd0ff');
  }
};

/** Golden stage, seen from slightly above. */
const stage: Draw = (pen, w, h) => {
  const [x, rx, ry] = [w / 2, w / 2 - 4, h * 0.32];
  /** Draws a flat cylinder. `y` is the centre of its upper side. */
  const cylinder = (y: number, height: number, size: number, side: Colors, top: Pen['fillStyle']) => {
    pen.beginPath();
    pen.ellipse(x, y + height, rx * size, ry * size, 0, 0, Math.PI);
    pen.ellipse(x, y, rx * size, ry * size, 0, Math.PI, FULL_CIRCLE);
    pen.closePath();
    pen.lineWidth = 5;
    pen.strokeStyle = '#2a1006';
    pen.stroke();
    const gradient = pen.createLinearGradient(x - rx * size, 0, x + rx * size, 0);
    for (const [i, color] of side.entries()) gradient.addColorStop(i / (side.length - 1), color);
    pen.fillStyle = gradient;
    pen.fill();
    pen.beginPath();
    pen.ellipse(x, y, rx * size, ry * size, 0, 0, FULL_CIRCLE);
    pen.fillStyle = top;
    pen.fill();
    pen.lineWidth = 2.5;
    pen.strokeStyle = '#fff0b8';
    pen.stroke();
  };
  const gold = ['#a8641c', '#ffe08a', '#d8922e', '#ffeeb0', '#8a4a12'];
  cylinder(h * 0.5, h * 0.16, 1, gold, shade(pen, h * 0.2, h * 0.8, ['#ffe9a8', '#d98f2c']));
  cylinder(h * 0.38, h * 0.1, 0.8, gold, glow(pen, x, h * 0.38, rx * 0.8, ['#b48cff', '#6a3fc0', '#37207c']));
};

/** Arrow between an old and a new value. */
const arrow: Draw = (pen, w, h) => {
  pen.fillStyle = glow(pen, w / 2, h / 2, w / 2, ['rgba(255,220,120,0.35)', 'rgba(255,220,120,0)']);
  pen.fillRect(0, 0, w, h);
  pen.beginPath();
  for (const [x, y] of [
    [6, 12],
    [34, 12],
    [34, 3],
    [55, 18],
    [34, 33],
    [34, 24],
    [6, 24],
  ]) {
    pen.lineTo(x, y);
  }
  pen.closePath();
  pen.fillStyle = shade(pen, 3, 33, style.gold);
  pen.strokeStyle = style.edge;
  pen.lineWidth = 2.5;
  pen.stroke();
  pen.fill();
};

/** Soft dark spot that separates a figure from the screen behind it. */
const dark: Draw = (pen, w, h) => {
  pen.fillStyle = glow(pen, w / 2, h / 2, w / 2, ['#0c0824f2', '#0c0824ea', '#0c0824b0', '#0c082400']);
  pen.fillRect(0, 0, w, h);
};

/** Background of a warning: the edges glow red, and the lower part is dark, because it contains a text. */
const danger: Draw = (pen, w, h) => {
  const red = pen.createRadialGradient(w / 2, h * 0.46, h * 0.2, w / 2, h * 0.46, w * 0.74);
  red.addColorStop(0, 'rgba(255,90,20,0.3)');
  red.addColorStop(0.4, 'rgba(200,20,14,0.55)');
  red.addColorStop(1, 'rgba(44,0,14,0.97)');
  pen.fillStyle = red;
  pen.fillRect(0, 0, w, h);
  pen.fillStyle = shade(pen, h * 0.66, h, ['rgba(20,4,24,0)', 'rgba(20,4,24,0.92)']);
  pen.fillRect(0, h * 0.66, w, h * 0.34);
};

export const moments: readonly Family[] = [
  // The client enlarges `beams`, `danger` and `dark`. They have no sharp lines, so small pictures are enough.
  [/^moment_rays/, () => look(512, 512, beams)],
  [/^moment_silk/, () => sliced(720, 100, 0, 44, silk)],
  [/^moment_crest/, () => look(620, 200, crest)],
  [/^moment_arrow/, () => look(60, 36, arrow)],
  [/^moment_danger/, () => look(360, 310, danger)],
  [/^moment_dark/, () => look(128, 128, dark)],
  [/^moment_disc/, () => look(260, 112, stage)],
  [/^moment_ring/, () => look(300, 300, ring)],
];
