/*
 * Draws the pictures of the bounty screens in code and exports them as a list of name patterns,
 * each with a function that makes the picture. The small drawing functions receive the pen and the
 * size given to `look` or `thing`. Where a pattern captures part of the name, that part selects
 * the colour or the text, so one entry serves several pictures.
 */
import { glow, plate, shade, style, symbol } from '../../art/canvas';
import { type Draw, type Family, inks, lettering, look, thing } from '../../art/looks';
import { landscape } from '../../art/scenery';
import { drawThing } from '../../art/things';

const round: Draw = (pen, w, h) =>
  plate(pen, 2, 2, w - 4, h - 4, {
    radius: w / 2,
    fill: ['#4b2f86', '#24144d'],
    rim: style.gold,
    width: 3,
    shine: 0.2,
  });

/** The notice board of the tavern at dusk. */
const banner: Draw = async (pen, w, h) => {
  // The clip stays outside the inner save and restore, so it rounds the corners of everything that
  // follows, not just of the landscape.
  pen.beginPath();
  pen.roundRect(0, 0, w, h, 12);
  pen.clip();
  pen.save();
  // The landscape is 700 high but the banner only 124, so this shift makes rows 330 to 454 of it
  // visible.
  pen.translate(0, -330);
  landscape(pen, w, 700, 'city');
  pen.restore();
  pen.fillStyle = shade(pen, 0, h, ['rgba(60,24,10,0.35)', 'rgba(30,10,30,0.78)']);
  pen.fillRect(0, 0, w, h);
  pen.fillStyle = glow(pen, 330, 62, 130, ['rgba(255,200,110,0.65)', 'rgba(255,160,60,0)']);
  pen.fillRect(180, 0, 300, h);
  for (const [x, y, angle, sign] of [
    [286, 66, -0.12, 'wanted-reward'],
    [352, 58, 0.08, 'scroll-unfurled'],
  ] as const) {
    pen.save();
    pen.translate(x, y);
    pen.rotate(angle);
    drawThing(pen, [sign, 'brown'], 0, 0, 74);
    pen.restore();
  }
};

/**
 * The keys are repeated in the `xcrw_di_` pattern below and in the parts list of the feature, so a
 * new colour must be added in all three places.
 */
const HUES: Readonly<Record<string, readonly [light: string, dark: string]>> = {
  lv: ['#4f9a4e', '#23582c'],
  lan: ['#4a86d0', '#1f4788'],
  zi: ['#9a5fd2', '#4f2788'],
  cheng: ['#e09038', '#8a4712'],
  hong: ['#d84f48', '#7f1c22'],
};
const strip =
  (hue: string): Draw =>
  (pen, w, h) =>
    plate(pen, 0, 0, w, h, { radius: 10, fill: [...HUES[hue]], rim: style.gold, width: 1.5, shine: 0.22 });

/** Names and colours of the qualities. The keys are parts of picture names, such as `label_xcrw_putong_png`. */
const QUALITIES: Readonly<Record<string, readonly [word: string, ...fill: string[]]>> = {
  putong: ['普通', '#f4fff0', '#8fd07a'],
  xiyou: ['稀有', '#eef8ff', '#6fb4f2'],
  jingying: ['精英', '#f8efff', '#b98af0'],
  shishi: ['史诗', '#fff6e0', '#ffb248'],
  shenhua: ['神话', '#fff0ea', '#ff7a60'],
  chaunshuo: ['传说', '#fffbe6', '#ffd75e', '#e0761c'],
};
/**
 * The label pattern below is built from these keys, so a new quality needs no change there.
 */
export const qualityKeys = Object.keys(QUALITIES);
const star = (...colors: string[]) =>
  look(26, 26, (pen) => {
    symbol(pen, 'round-star', 1, 1, 24, colors);
  });

export const art: readonly Family[] = [
  [/^xcrw_banner_png/, () => look(676, 124, banner)],
  [
    /^xcrw_bannerlb([12])_png/,
    (_, n) => lettering(210, 38, n === '1' ? '携手并肩，共赴悬赏' : '派遣英雄，赢取赏金', inks.title),
  ],
  [/^xcrw_icon_yltq/, () => thing(78, 78, ['crown', 'gold'], round)],
  [/^xcrw_icon_zz/, () => thing(78, 78, ['shaking-hands', 'gold'], round)],
  [/^xcrw_icon_cb/, () => thing(80, 80, ['trophy', 'gold'], round)],
  [/^xcrw_xsl/, () => thing(46, 46, ['scroll-unfurled', 'brown'])],
  [/^xcrw_di_(lv|lan|zi|cheng|hong)_png/, (_, hue) => look(628, 40, strip(hue))],
  [/^xcrw_star1/, () => star('#fffbe0', '#ffd75e', '#d08a1c')],
  [/^xcrw_star2/, () => star('#5a5470', '#3c3752')],
  [
    /^xcrw_star_png/,
    () => look(48, 48, (pen) => symbol(pen, 'round-star', 1, 1, 46, ['#ffe9a0', '#e2a23a', '#a8641c'])),
  ],
  [
    new RegExp(`^label_xcrw_(${qualityKeys.join('|')})_png`),
    (_, quality) => {
      // The first entry is the text and the rest are its colours, so a quality can have two of
      // them or, like `chaunshuo`, three.
      const [word, ...fill] = QUALITIES[quality];
      return lettering(110, 34, word, { fill, edge: '#2a1808' });
    },
  ],
];
