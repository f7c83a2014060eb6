import { glow, type Pen, shade, style, symbol } from '../../art/canvas';
import { darkPlate, disc, plated } from '../../art/frames';
import { type Draw, type Family, type Look, look } from '../../art/looks';
import { star } from '../../art/marks';
import { nebula, night } from '../../hero/growth/beyond/art';

const FULL_CIRCLE = 2 * Math.PI;

function ring(pen: Pen, x: number, y: number, radius: number, width: number, color: string): void {
  pen.beginPath();
  pen.arc(x, y, radius, 0, FULL_CIRCLE);
  pen.lineWidth = width;
  pen.strokeStyle = color;
  pen.stroke();
}

// Plates

const PLATES: Readonly<Record<string, readonly [sign: string, rgb: string, ...colors: string[]]>> = {
  zhanfu: ['battle-axe', '255,190,90', '#fff6d8', '#ffc24a', '#c4661a'],
  cangyi: ['feathered-wing', '130,150,255', '#f2f0ff', '#a9b4ff', '#5a52c8'],
  leiling: ['lightning-storm', '210,120,255', '#fdeaff', '#df94ff', '#8030b8'],
  shalou: ['hourglass', '110,225,220', '#eafffb', '#7fe6d8', '#1f8a94'],
};
const plate =
  (which: string, isOpen: boolean): Draw =>
  (pen, w) => {
    const c = w / 2;
    const [sign, rgb, ...colors] = PLATES[which];
    disc(pen, c, c, c, glow(pen, c, c, c, [`rgba(${rgb},0.75)`, `rgba(${rgb},0.4)`, `rgba(${rgb},0)`]));
    disc(pen, c, c, c * 0.8, style.edge);
    disc(pen, c, c, c * 0.78, shade(pen, 0, w, style.gold));
    disc(pen, c, c, c * 0.71, style.edge);
    disc(pen, c, c, c * 0.69, glow(pen, c, c * 0.8, c, [`rgb(${rgb})`, '#2a2c78', '#0e1238']));
    for (let i = 0; i < 12; i++) {
      const angle = (i / 12) * FULL_CIRCLE;
      disc(pen, c + Math.cos(angle) * c * 0.745, c + Math.sin(angle) * c * 0.745, i % 3 ? 2 : 4, '#6b3d10');
    }
    symbol(pen, sign, c * 0.5, c * 0.5, w * 0.5, isOpen ? colors : ['#9aa0b4', '#5c6274']);
  };

// Stars

/** Colours of a star by the last number in the name of its picture: 1 dark, 2 lit, 3 in progress. */
const COLORS: Readonly<Record<string, readonly [rgb: string, ...colors: string[]]>> = {
  1: ['110,130,200', '#8c9ac8', '#4a5688'],
  2: ['255,214,110', '#fffbe0', '#ffd24a', '#e08a1c'],
  3: ['130,215,255', '#ffffff', '#9fe2ff', '#3a9be0'],
};
// Stars have three sizes, and `RADIUS` and `LENGTH` have a value for each. The first number in the name of a picture is
// the size, from 1 (small) to 3 (large). In the tables, size 1 is large.
/** Radius relative to the picture's width. */
const RADIUS = [0.27, 0.33, 0.4];
/** Width and height of the picture in pixels. */
const LENGTH = [108, 168, 212];
/** Maximum radius for a star in progress, relative to the picture's width. The progress ring fits around it. */
const IN_RING = 0.32;
const point = (size: number, state: string): Look =>
  look(LENGTH[size - 1], LENGTH[size - 1], (pen, w) => {
    const c = w / 2;
    const [rgb, ...colors] = COLORS[state];
    const radius = w * (state === '3' ? Math.min(IN_RING, RADIUS[size - 1]) : RADIUS[size - 1]);
    if (state !== '1')
      disc(pen, c, c, c, glow(pen, c, c, c, [`rgba(${rgb},0.8)`, `rgba(${rgb},0.25)`, `rgba(${rgb},0)`]));
    disc(pen, c, c, radius, state === '1' ? '#5a679c' : shade(pen, c - radius, c + radius, style.gold));
    disc(
      pen,
      c,
      c,
      radius * 0.88,
      glow(pen, c, c, radius, state === '1' ? ['#2a3468', '#141a3e'] : ['#3f5cc0', '#1a1f5a']),
    );
    const length = radius * 1.5;
    symbol(pen, size === 3 ? 'polar-star' : 'beveled-star', c - length / 2, c - length / 2, length, colors);
  });

const litPlate = plated({
  radius: 12,
  fill: ['#4a63c4', '#2b3a8c', '#1e2868'],
  rim: style.gold,
  shine: 0.14,
  isSoft: true,
});
/**
 * Stars of constellations, in the order in which a line connects them. An entry with size 0 draws no star: it leads the
 * line back to an earlier one.
 */
const CONSTELLATIONS: readonly (readonly (readonly [x: number, y: number, size: number])[])[] = [
  [
    [24, 128, 7],
    [78, 92, 5],
    [132, 114, 9],
    [176, 62, 6],
    [238, 34, 12],
    [224, 126, 6],
  ],
  [
    [30, 36, 10],
    [84, 62, 6],
    [124, 118, 7],
    [190, 134, 5],
    [244, 92, 12],
    [186, 52, 6],
    [124, 118, 0],
  ],
  [
    [26, 82, 6],
    [76, 30, 8],
    [130, 66, 12],
    [184, 30, 6],
    [258, 52, 8],
    [216, 118, 6],
    [130, 66, 0],
  ],
  [
    [40, 130, 8],
    [60, 66, 6],
    [112, 32, 11],
    [168, 58, 6],
    [184, 116, 8],
    [252, 134, 5],
    [262, 70, 9],
  ],
];
const constellation =
  (stars: (typeof CONSTELLATIONS)[number]): Draw =>
  (pen) => {
    const color = 'rgba(255,222,150,0.85)';
    pen.strokeStyle = color;
    pen.lineWidth = 1.5;
    pen.beginPath();
    for (const [x, y] of stars) pen.lineTo(x, y);
    pen.stroke();
    for (const [x, y, size] of stars) {
      if (size) symbol(pen, 'polar-star', x - size * 1.6, y - size * 1.6, size * 3.2, [color, color], null);
    }
  };
const line = (color: string): Look =>
  look(6, 20, (pen, w, h) => {
    pen.fillStyle = color;
    pen.fillRect(1, 0, w - 2, h);
  });
const circle = (width: number, color: string): Look =>
  look(96, 96, (pen, w) => ring(pen, w / 2, w / 2, 40, width, color));

export const art: readonly Family[] = [
  [/^xingpan_(zhanfu|cangyi|leiling|shalou)_?([12])_png/, (_, which, n) => look(190, 190, plate(which, n === '2'))],
  [/^xingpan_([123])_([123])_png/, (_, size, state) => point(Number(size), state)],
  [/^xingpan_line_([12])/, (_, n) => line(n === '2' ? '#ffd766' : 'rgba(150,170,230,0.5)')],
  [/^xingpan_star_0([12])/, (_, n) => star(40, n === '1')],
  [/^xingpan_lv/, () => look(30, 30, (pen, w) => disc(pen, w / 2, w / 2, w / 2 - 2, '#7a2c12'))],
  [/^xingpan_circle_an/, () => circle(7, 'rgba(16,20,56,0.9)')],
  [/^xingpan_circle_mask/, () => circle(5, '#ffd24a')],
  [/^xingpan_circle_liang/, () => circle(1.5, 'rgba(255,244,200,0.7)')],
  [/^xingpan_1_png/, () => look(556, 192, litPlate)],
  [/^xingpan_2_png/, () => look(556, 192, darkPlate)],
  [/^xingpan_sky_([1-4])/, (_, n) => look(290, 160, constellation(CONSTELLATIONS[Number(n) - 1]))],
];

// Pictures with files of their own

/** Draws circles and marks like those of an old astronomical instrument. `y` is the height of their centre. */
const instrument =
  (y: number, radii: readonly number[]): Draw =>
  (pen, w) => {
    const c = w / 2;
    const last = radii[radii.length - 1];
    nebula(pen, c, y, last * 1.1, '110,130,255');
    for (const [i, radius] of radii.entries()) ring(pen, c, y, radius, i % 2 ? 1.5 : 3, 'rgba(255,222,150,0.4)');
    for (let i = 0; i < 72; i++) {
      const angle = (i / 72) * FULL_CIRCLE;
      const inner = last - (i % 6 ? 10 : 24);
      pen.beginPath();
      pen.moveTo(c + Math.cos(angle) * inner, y + Math.sin(angle) * inner);
      pen.lineTo(c + Math.cos(angle) * last, y + Math.sin(angle) * last);
      pen.lineWidth = i % 6 ? 1.5 : 3;
      pen.stroke();
    }
  };
const pictures: Readonly<Record<string, Look>> = {
  blackBg: look(720, 1280, async (pen, w, h) => {
    await night(pen, w, h);
    nebula(pen, w * 0.2, h * 0.2, 300, '190,110,255');
    nebula(pen, w * 0.85, h * 0.75, 320, '80,200,255');
  }),
  diwenPan: look(720, 1280, instrument(620, [150, 165, 280, 300, 340])),
  diwenPoint: look(700, 700, instrument(350, [120, 200, 212, 300, 330])),
};
export const skyPicture = (name: string): Look => pictures[name];
