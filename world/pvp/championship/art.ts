/*
 * Paints the championship's pictures on a canvas and maps image names to them. Each entry in the
 * two lists pairs a name pattern with a function that turns the captured part of the name into a
 * sized picture. Factories such as `arena` and `pedestal` take the variant first and return a
 * drawing, which receives the pen and the size later. Within a drawing, later shapes cover earlier
 * ones, so the order of the calls matters.
 */
import { type Colors, glow, pick, plate, pseudoRandom, shade, style, symbol, write } from '../../art/canvas';
import { disc, windowFrame } from '../../art/frames';
import { arenaFloor, step } from '../../art/halls';
import { type Draw, type Family, inks, lettering, look, sliced, thing } from '../../art/looks';
import { landscape } from '../../art/scenery';

/** Colours of the spectators' heads. */
const CROWD = ['#e2606a', '#f2c46a', '#7fb0f2', '#9ad28a', '#d9a0e8', '#f0e2d0'];
/** Draws an arena at night, with spectators and three spotlights. `beams` is the colour of their light. */
const arena =
  (beams: string): Draw =>
  (pen, w, h) => {
    landscape(pen, w, 420, 'dusk arena', false);
    for (const y of [250, 350, 450, 550]) {
      step(pen, w, y);
      for (let i = 0; i < 26; i++) {
        // Each of the 26 heads stays within its own slot of the width, so the random shift cannot
        // leave large gaps.
        const x = ((i + pseudoRandom(`${y} seat ${i}`)) / 26) * w;
        const part = x / w;
        // The parabola is 1 in the middle and 0 at the edges, so rows curve upwards at the sides:
        // for y = 250 a head sits at 238 in the middle and near 212 at the edges.
        disc(pen, x, y - 12 + 26 * (4 * part * (1 - part) - 1), 11, pick(CROWD, `${i} crowd ${y}`));
      }
    }
    pen.fillStyle = shade(pen, 560, h * 0.8, ['#a08a9c', '#5c4472', '#20143c']);
    arenaFloor(pen, w, h, 590);
    // This translucent layer darkens the stands and the floor. The beams and the glow must come
    // after it to stay bright.
    pen.fillStyle = shade(pen, 0, h, ['rgba(20,8,44,0.72)', 'rgba(66,28,92,0.5)', 'rgba(16,8,36,0.86)']);
    pen.fillRect(0, 0, w, h);
    // Lamp position and centre of the lit area, as fractions of the width. At w = 720 the left
    // beam starts around x = 86 and ends around x = 331, widening from 24 to 340 pixels.
    for (const [x, reach] of [
      [0.12, 0.46],
      [0.5, 0.5],
      [0.88, 0.54],
    ]) {
      pen.fillStyle = shade(pen, 0, h * 0.6, [beams, 'rgba(255,255,255,0)']);
      pen.beginPath();
      pen.moveTo(w * x - 12, 0);
      pen.lineTo(w * x + 12, 0);
      pen.lineTo(w * reach + 170, h * 0.6);
      pen.lineTo(w * reach - 170, h * 0.6);
      pen.fill();
    }
    pen.fillStyle = glow(pen, w / 2, h * 0.46, w * 0.62, ['rgba(255,214,140,0.5)', 'rgba(255,150,80,0)']);
    pen.fillRect(0, 0, w, h);
  };

const METALS: readonly Colors[] = [
  ['#fff0a8', '#e7a52c', '#8a4d10'],
  ['#f4f7ff', '#a9b6d4', '#55628a'],
  ['#ffd9b0', '#c97f45', '#6b3818'],
];
/**
 * Digits count from 1; a digit without an entry gets the first metal.
 */
const metal = (n: string) => METALS[Number(n) - 1] ?? METALS[0];
const pedestal =
  (n: string): Draw =>
  (pen, w, h) => {
    plate(pen, 10, 34, w - 20, h - 38, { radius: 10, fill: metal(n), rim: style.gold, width: 3, shine: 0.3 });
    pen.fillStyle = shade(pen, 4, 54, metal(n));
    pen.beginPath();
    // The end angle 7 exceeds a full turn (about 6.28), so the ellipse closes. It covers the
    // plate's upper edge and forms the top surface.
    pen.ellipse(w / 2, 32, w / 2 - 4, 26, 0, 0, 7);
    pen.fill();
    pen.fillStyle = 'rgba(30,12,4,0.32)';
    pen.fillRect(12, 68, w - 24, 48);
  };
const wreath =
  (n: string): Draw =>
  (pen, w) => {
    pen.fillStyle = glow(pen, w / 2, w / 2, w / 2, ['rgba(255,236,170,0.7)', 'rgba(255,190,90,0)']);
    pen.fillRect(0, 0, w, w);
    symbol(pen, 'laurels', 4, 4, w - 8, metal(n));
  };
const button: Draw = (pen, w, h) => {
  plate(pen, 2, 2, w - 4, h - 4, {
    radius: w / 2,
    fill: ['#6d5bd0', '#39297f'],
    rim: style.gold,
    width: 2,
    shine: 0.3,
  });
  symbol(pen, 'magnifying-glass', 11, 11, w - 22, ['#fff8dc', '#f0cf7a']);
};
const crossed: Draw = (pen, w, h) => {
  pen.fillStyle = glow(pen, w / 2, h / 2, w / 2, ['rgba(255,190,120,0.55)', 'rgba(255,120,60,0)']);
  pen.fillRect(0, 0, w, h);
  symbol(pen, 'crossed-swords', w / 2 - 150, 20, 300, METALS[0]);
  write(pen, '冠军赛', w / 2, h - 60, w, { ...inks.title, size: 64 });
};
const poster: Draw = (pen, w, h) => {
  windowFrame(pen, w, h);
  pen.fillStyle = glow(pen, w / 2, h * 0.45, w * 0.5, ['rgba(255,196,120,0.42)', 'rgba(255,140,70,0)']);
  pen.fillRect(12, 12, w - 24, h - 24);
};
const strip = (fill: Colors): Draw => {
  return (pen, w, h) => plate(pen, 1, 1, w - 2, h - 2, { radius: 10, fill, rim: style.gold, width: 2, shine: 0.35 });
};
const BARS: readonly Colors[] = [
  ['#ff9d7a', '#d4402e'],
  ['#8fb4ff', '#3253c8'],
];

/**
 * The patterns have no end anchor, so names with a suffix match too.
 */
export const art: readonly Family[] = [
  [/^kfyvyzs_podium_(\d)/, (_, n) => look(230, 150, pedestal(n))],
  [/^kfyvyzs_wreath_(\d)/, (_, n) => look(200, 200, wreath(n))],
  [/^kfyvyzs_like/, () => look(34, 34, (pen, w) => symbol(pen, 'thumb-up', 0, 0, w, ['#fff8dc', '#f0cf7a']))],
  [/^kfyvyzs_rate_(\d)/, (_, n) => sliced(60, 26, 12, 12, strip(BARS[Number(n) - 1]))],
  [/^kfyvyzs_look/, () => look(48, 48, button)],
  [/^kfyvyzs_next/, () => thing(64, 64, ['laurel-crown', 'gold'])],
  [/^kfyvyzs_cup/, () => thing(76, 76, ['trophy-cup', 'gold'])],
  [/^kfyvyzs_settle/, () => look(720, 560, poster)],
  [
    /^kfyvy_img_(win|lose)/,
    (_, how) => lettering(72, 60, how === 'win' ? '胜' : '负', how === 'win' ? inks.title : { ...inks.tab, size: 46 }),
  ],
];
/**
 * These names have a slash after the prefix, so none of them matches a pattern in `art`.
 */
export const remote: readonly Family[] = [
  [/^kfyvyzs\/bg2/, () => look(720, 1560, arena('rgba(255,226,150,0.5)'))],
  [/^kfyvyzs\/bg_01/, () => look(720, 1560, arena('rgba(150,190,255,0.42)'))],
  [/^kfyvyzs\/kfyvyzs_img_flag/, () => look(516, 420, crossed)],
  [/^kfyvyzs\/guess_bg/, () => look(616, 800, poster)],
];
