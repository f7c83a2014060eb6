/*
 * Draws the pictures of the costume screens on a canvas. Both exported lists pair a name pattern
 * with a function that turns the captured parts of the name into a drawing, so a grade, level or
 * model id in the name selects the variant. Model ids go through `lookOf`, after which `onCard`
 * paints the dressed figure, while `onStand` shows the costume without a wearer. Everything is
 * painted from back to front on one pen, so the order of the calls decides what covers what, and
 * pen state such as clipping or transparency carries over to later steps.
 */
import { GRADES, glow, type Pen, shade, style, symbol, write } from '../../art/canvas';
import { drawCrown } from '../../art/crowns';
import { paintFigure } from '../../art/figures';
import * as frames from '../../art/frames';
import { corner, type Draw, type Family, inks, look, thing } from '../../art/looks';
import { BUST, drawBacks } from '../../art/people';
import { drawCloak, drawShoulders } from '../../art/regalia';
import { drawThing } from '../../art/things';
import { card } from '../../content/cast';
import { styleOf } from '../../content/costumes';
import { findCostume } from '../../content/ids';

/** Returns how to draw the costume with this figure id. */
const lookOf = (model: number) => {
  // An unknown model id falls back to the first costume of card 1, so a picture is still drawn.
  const { card: wearer, n } = findCostume(model) ?? { card: 1, n: 1 };
  return { figure: `${card(wearer).figure}-${n}`, costumeStyle: styleOf(n), isMainRole: wearer < 100 };
};

/** Draws a round stage, lit from above. */
function stage(pen: Pen, w: number, h: number, footY: number, radius: number, light: string): void {
  // The two digits appended to `light` are its alpha, so `light` must be a six-digit hex color.
  // Names of colors or `rgb()` values would give an invalid color here.
  pen.fillStyle = glow(pen, w / 2, footY - radius * 1.1, radius * 1.5, [`${light}88`, `${light}00`]);
  pen.fillRect(0, 0, w, h);
  // Painted from back to front: a dark shadow 8 pixels lower, the rim, then a smaller top raised
  // by 3 pixels. With a radius of 136, the top is 108.8 pixels wide to each side and 21.76 high.
  for (const [size, dy, color] of [
    [1, 8, 'rgba(16,12,44,0.75)'],
    [0.94, 0, '#8d7bc9'],
    [0.8, -3, '#cdbdf5'],
  ] as const) {
    pen.fillStyle = color;
    pen.beginPath();
    // The end angle 7 is more than a full turn (about 6.28), so the ellipse is closed.
    pen.ellipse(w / 2, footY + dy, radius * size, radius * size * 0.2, 0, 0, 7);
    pen.fill();
  }
}

/** Draws a costume for the list, worn by its hero. */
const onCard =
  (model: number): Draw =>
  async (pen, w, h) => {
    const { figure, costumeStyle } = lookOf(model);
    pen.fillStyle = shade(pen, 0, h, [costumeStyle.cloak[0], costumeStyle.cloak[1], '#140f2e']);
    pen.fillRect(0, 0, w, h);
    pen.fillStyle = 'rgba(16,12,44,0.35)';
    pen.fillRect(0, 0, w, h);
    pen.fillStyle = glow(pen, w / 2, h * 0.42, w * 0.75, [`${costumeStyle.light}cc`, `${costumeStyle.light}00`]);
    pen.fillRect(0, 0, w, h);
    // The figure must be finished before the dark band below is painted, or it would cover the
    // band instead of fading into it.
    await paintFigure(pen, figure, w / 2, h - 46, 0.98);
    pen.fillStyle = shade(pen, h - 60, h, ['rgba(12,8,34,0)', 'rgba(12,8,34,0.92)', 'rgba(12,8,34,0.95)']);
    pen.fillRect(0, h - 60, w, 60);
  };

/** Draws a costume on a stand. Its male and its female version have the same icon, so it is not drawn on a figure. */
const onStand =
  (n: number): Draw =>
  (pen, w, h) => {
    const costumeStyle = styleOf(n);
    // From here on, coordinates are in units of the bust, with the origin at the middle of the
    // stand's foot. On an icon 103 pixels high, the bust takes about 76 pixels and the origin is
    // at about y = 97.
    const unit = (h * 0.74) / BUST.size;
    pen.translate(w / 2, h * 0.94);
    pen.scale(unit, unit);
    drawBacks(pen, costumeStyle);
    // Only the cloak is shifted up. Without restoring the pen, the stand, shoulders and crown
    // would move with it.
    pen.save();
    pen.translate(0, -42);
    drawCloak(pen, costumeStyle);
    pen.restore();
    pen.fillStyle = shade(pen, -100, 0, ['#5a4c86', '#2a2150']);
    pen.beginPath();
    pen.ellipse(1.6, -77, 18, 23, 0, 0, 7);
    pen.roundRect(-24, -46, 50, 48, 12);
    pen.fill();
    drawShoulders(pen, costumeStyle);
    drawCrown(pen, costumeStyle.crown);
  };

const hollow = (colors: readonly string[], width: number): Draw => frames.hollow(colors, width, 14);
const FLOWERS = ['plant-seed', 'sprout', 'flower-emblem', 'spoted-flower', 'twirly-flower', 'flower-twirl', 'rose'];
const HUES = ['green', 'teal', 'blue', 'purple', 'pink', 'orange', 'red', 'gold'] as const;

export const art: readonly Family[] = [
  [/^dress_kuang_(\d)/, (_, grade) => look(190, 280, hollow(GRADES[Number(grade)], 7))],
  [/^dress_select/, () => look(198, 288, hollow(['#ffffff', '#ffe27a', '#ffb52e'], 7))],
  [/^dress_worn/, () => corner('穿戴中', ['#8fe06a', '#2f8a3a'])],
  [/^dress_tag/, () => corner('上阵')],
  [
    /^dress_top/,
    () =>
      look(168, 104, (pen, w, h) => {
        // Moving the origin to the center first makes the stamp turn around its own middle. The
        // angle is about 9 degrees counterclockwise.
        pen.translate(w / 2, h / 2);
        pen.rotate(-0.16);
        pen.strokeStyle = '#ffd35a';
        pen.lineWidth = 5;
        pen.strokeRect(-72, -28, 144, 56);
        write(pen, '已满级', 0, 0, 132, { ...inks.fire, size: 40 });
      }),
  ],
  [/^dress_star/, () => thing(78, 78, ['star-swirl', 'gold'], frames.badge('blue'))],
  [/^dress_charm/, () => thing(78, 78, ['rose', 'pink'], frames.badge('red'))],
  [
    /^dress_track/,
    () =>
      look(158, 16, (pen, w, h) => {
        // The dark bar is 2 pixels higher than the bright one at the top and bottom, which leaves
        // a dark edge around the filling.
        pen.fillStyle = '#140f2e';
        pen.fillRect(0, 2, w, h - 4);
        pen.fillStyle = shade(pen, 4, h - 4, ['#ffe3f0', '#f585b5', '#b23a7e']);
        pen.fillRect(0, 4, w, h - 8);
      }),
  ],
  [/^dress_dot/, () => look(30, 30, (pen) => symbol(pen, 'rose', 1, 1, 28, ['#ffe3f0', '#f585b5'], '#45102f'))],
  [
    /^dress_level_(\d+)/,
    (_, level) =>
      look(120, 120, (pen, w, h) => {
        const n = Number(level);
        // Hue and flower advance at different speeds and stop at the last entry of their lists.
        // Level 7 gives hue 4 (pink) and flower 3 (`spoted-flower`); level 12 gives hue 7 (gold)
        // and flower 6 (`rose`).
        const hue = HUES[Math.min(HUES.length - 1, Math.floor(n / 1.6))];
        pen.fillStyle = glow(pen, w / 2, h / 2, w / 2, ['rgba(255,240,200,0.75)', 'rgba(255,220,160,0)']);
        pen.fillRect(0, 0, w, h);
        if (n > 5) drawThing(pen, ['laurels', n > 9 ? 'gold' : 'silver'], w / 2, h / 2 + 2, 112);
        // From level 6 on, the flower is smaller to leave room for the laurels, which are drawn
        // before it and so lie behind it.
        drawThing(pen, [FLOWERS[Math.min(FLOWERS.length - 1, Math.floor(n / 2))], hue], w / 2, h / 2, n > 5 ? 66 : 84);
        if (n > 8) drawThing(pen, ['crown', 'gold'], w / 2, 18, 40);
      }),
  ],
  [/^dress_(\d{4,})/, (_, model) => look(190, 280, onCard(Number(model)))],
];

export const remote: readonly Family[] = [
  [
    /^icon\/(19[12]\d\d)$/,
    (_, model) =>
      look(98, 103, (pen, w, h) => onStand(lookOf(Number(model)).isMainRole ? Number(model) % 100 : 1)(pen, w, h)),
  ],
  [
    /^dress\/starBg/,
    () =>
      look(340, 520, (pen, w, h) => {
        // The clip keeps the background and the glow of `stage`, which fills the whole rectangle,
        // inside the rounded corners.
        pen.beginPath();
        pen.roundRect(0, 0, w, h, 18);
        pen.clip();
        pen.fillStyle = shade(pen, 0, h, ['rgba(34,30,92,0.85)', 'rgba(76,60,138,0.75)', 'rgba(20,16,56,0.9)']);
        pen.fillRect(0, 0, w, h);
        stage(pen, w, h, h - 78, 136, '#ffe8b0');
        hollow(style.gold, 4)(pen, w, h);
      }),
  ],
  [
    /^dress\/starBack/,
    () =>
      look(720, 1280, (pen, w, h) => {
        pen.fillStyle = shade(pen, 0, h, ['#171445', '#3b3282', '#4b3b86', '#17143c']);
        pen.fillRect(0, 0, w, h);
        pen.fillStyle = glow(pen, w / 2, 420, 560, ['rgba(255,232,170,0.35)', 'rgba(255,220,140,0)']);
        pen.fillRect(0, 0, w, h);
      }),
  ],
  [
    /^dress\/itemBg/,
    () =>
      look(540, 440, (pen, w, h) => {
        pen.beginPath();
        pen.roundRect(0, 0, w, h, 16);
        pen.clip();
        pen.fillStyle = shade(pen, 0, h, ['#2b2768', '#5a4596', '#1d173f']);
        pen.fillRect(0, 0, w, h);
        stage(pen, w, h, h - 40, 190, '#ffe8b0');
      }),
  ],
  [
    /^dress\/charmBg/,
    () =>
      look(720, 1280, (pen, w, h) => {
        pen.fillStyle = shade(pen, 0, h, ['#3a1440', '#8a2f6a', '#c75a8a', '#451546', '#1c0c2c']);
        pen.fillRect(0, 0, w, h);
        for (const [x, y, size, alpha] of [
          [60, 180, 150, 0.16],
          [560, 130, 120, 0.14],
          [640, 540, 170, 0.12],
          [-30, 600, 190, 0.12],
        ]) {
          pen.globalAlpha = alpha;
          symbol(pen, 'rose', x, y, size, ['#ffe3f0', '#ff9fc8'], null);
        }
        // Without this reset, the stage would be drawn as faintly as the last rose.
        pen.globalAlpha = 1;
        stage(pen, w, h, 566, 210, '#ffe0ec');
      }),
  ],
];
