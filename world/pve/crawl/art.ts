/*
 * Draws the pictures of the crawl: the map page with its path and torches, the pedestal, the round
 * buttons, the cards and the buffs. `art` and `remote` choose a painter by the name of the
 * picture, and digits in the name select a frame, a badge or a buff. Path and torches have fixed
 * pixel positions that fit the 720 x 1251 page, while the other painters work from the width and
 * height they receive.
 */
import { glow, type Pen, plate, shade, style } from '../../art/canvas';
import { disc, hollow, plated } from '../../art/frames';
import { type Draw, type Family, inks, lettering, look, stamp, thing } from '../../art/looks';
import { landscape } from '../../art/scenery';
import { drawThing, type Thing } from '../../art/things';
import { badgeOf } from '../dungeon/art';

/**
 * The same colour as `rgba(29,21,54,…)` in `vault`, which fades it out towards the middle of the
 * page. Change both together, or the fade shifts to another hue.
 */
const EDGE = '#1d1536';
/** Background of a page of the map: an underground vault with torches along a rising path. */
const vault: Draw = (pen, w, h) => {
  pen.fillStyle = shade(pen, 0, h, ['#4a3d6b', '#2f2a52', '#3a2d4c', '#241b35']);
  pen.fillRect(0, 0, w, h);
  // Keeps the low opacity to the landscape. Without the restore, everything after it would be
  // faint too.
  pen.save();
  pen.globalAlpha = 0.3;
  landscape(pen, w, h, 'dusk');
  pen.restore();
  pen.fillStyle = shade(pen, 0, h, ['rgba(20,14,44,0.35)', 'rgba(20,14,44,0.6)']);
  pen.fillRect(0, 0, w, h);
  // Both edges have the same colour, because the pages are placed one above the other.
  pen.fillStyle = shade(pen, 0, h, [EDGE, 'rgba(29,21,54,0)', 'rgba(29,21,54,0)', 'rgba(29,21,54,0)', EDGE]);
  pen.fillRect(0, 0, w, h);
  // Path and torches go on top of the veils, so these don't dull them. The shadows at the left and
  // right sides come last and also darken the outer torches.
  drawPath(pen);
  for (const [x, y] of TORCHES) drawTorch(pen, x, y);
  for (const x of [0, w]) {
    pen.fillStyle = glow(pen, x, h / 2, h * 0.62, ['rgba(10,6,26,0.75)', 'rgba(10,6,26,0)']);
    pen.fillRect(0, 0, w, h);
  }
};
/** Points of the path between the stages. Both ends have the same `x`, so that the paths of two pages connect. */
const PATH = [
  [520, 1260],
  [510, 1050],
  [578, 890],
  [313, 756],
  [443, 682],
  [506, 526],
  [207, 500],
  [259, 318],
  [499, 128],
  [520, 0],
] as const;
const TORCHES = [
  [70, 190],
  [640, 330],
  [60, 640],
  [664, 700],
  [120, 980],
  [656, 1070],
] as const;
function drawPath(pen: Pen): void {
  const draw = (width: number, style: string) => {
    pen.beginPath();
    pen.moveTo(...PATH[0]);
    // `slice(1)` shifts the index, so `PATH[i]` is the point before `[x, y]`. The control point
    // has the x of that earlier point and the middle height: from (520, 1260) to (510, 1050) it is
    // (520, 1155). Each section therefore leaves its start vertically.
    for (const [i, [x, y]] of PATH.slice(1).entries()) {
      const [fromX, fromY] = PATH[i];
      pen.quadraticCurveTo(fromX, (fromY + y) / 2, x, y);
    }
    pen.lineWidth = width;
    pen.lineCap = pen.lineJoin = 'round';
    pen.strokeStyle = style;
    pen.stroke();
  };
  draw(74, 'rgba(14,9,32,0.55)');
  draw(58, '#6d5f86');
  draw(46, '#8f80a6');
  // Round caps add half the line width, 20 pixels, to both ends of a dash. The 4-pixel dashes thus
  // grow to 44 and just close the gaps of 40, which looks like a row of slabs. The pattern must be
  // cleared afterwards, or later strokes would be dashed as well.
  pen.setLineDash([4, 40]);
  draw(40, 'rgba(60,48,90,0.55)');
  pen.setLineDash([]);
}
function drawTorch(pen: Pen, x: number, y: number): void {
  pen.fillStyle = glow(pen, x, y, 170, ['rgba(255,184,92,0.5)', 'rgba(255,150,60,0)']);
  pen.fillRect(x - 170, y - 170, 340, 340);
  pen.fillStyle = '#2a1a24';
  pen.fillRect(x - 7, y, 14, 58);
  // Drawn after the pole, so that the lower end of the flame covers its top.
  drawThing(pen, ['flame', 'orange'], x, y - 16, 54);
}

/** Pedestal below the enemy of a battle stage. */
const base: Draw = (pen, w, h) => {
  const oval = (y: number, rx: number, ry: number, fill: Pen['fillStyle']) => {
    pen.fillStyle = fill;
    pen.beginPath();
    // The end angle 7 is more than 2π, so the canvas draws the full ellipse.
    pen.ellipse(w / 2, y, rx, ry, 0, 0, 7);
    pen.fill();
  };
  // From bottom to top: shadow, side and upper face. Each oval is higher and smaller than the one
  // before, so a rim of the lower one stays visible.
  oval(h * 0.62, w * 0.49, h * 0.37, '#140e2c');
  oval(h * 0.52, w * 0.48, h * 0.37, shade(pen, 0, h, ['#8c7fb0', '#4b4072']));
  oval(h * 0.42, w * 0.46, h * 0.34, shade(pen, 0, h, ['#b9abd8', '#7468a0']));
};
/** Round button with a picture. */
const round = (picture: Thing): Draw => {
  return (pen, w) => {
    disc(pen, w / 2, w / 2, w / 2 - 2, shade(pen, 0, w, ['#f5d58a', '#a9692a']));
    disc(pen, w / 2, w / 2, w / 2 - 7, shade(pen, 0, w, ['#4d4585', '#252050']));
    drawThing(pen, picture, w / 2, w / 2, w * 0.62);
  };
};
/** Pictures of the buffs, in the order of their ids. */
const BUFFS: readonly Thing[] = [
  ['broadsword', 'red'],
  ['round-shield', 'blue'],
  ['eyeball', 'gold'],
  ['broken-arrow', 'purple'],
  ['breastplate', 'teal'],
  ['broken-shield', 'purple'],
  ['droplets', 'green'],
  ['winged-sword', 'gold'],
  ['skull-crossed-bones', 'purple'],
];
const card = (fill: readonly string[]): Draw => plated({ radius: 16, fill: [...fill], shine: 0.1 });
/** Colours of the frame around a buff, by quality. */
const FRAMES = [
  style.gold,
  ['#c8ffb0', '#5aa83c', '#24551c'],
  ['#bfe4ff', '#3f86d6', '#1a3c7c'],
  ['#e6c8ff', '#9152d2', '#43217c'],
  ['#ffe0a0', '#ee8a2c', '#84370f'],
];

/**
 * `qxdl_card` also matches names that begin with `qxdl_card_grey`, so the grey entry stands before
 * it.
 */
export const art: readonly Family[] = [
  [/^qxdl_star/, () => thing(110, 110, ['round-star', 'gold'])],
  [/^qxdl_nostar/, () => thing(110, 110, ['round-star', 'brown'])],
  [/^qxdl_badge/, () => look(46, 46, (pen, w) => disc(pen, w / 2, w / 2, w / 2 - 1, '#c23a34'))],
  [/^qxdl_shop/, () => look(92, 92, round(['shop', 'gold']))],
  [/^qxdl_buffs_png/, () => look(92, 92, round(['magic-swirl', 'teal']))],
  [/^qxdl_reset/, () => look(92, 92, round(['treasure-map', 'gold']))],
  [/^qxdl_baoxiang2/, () => thing(120, 120, ['open-treasure-chest', 'gold'])],
  [/^qxdl_buffshop/, () => thing(150, 150, ['shop', 'purple'])],
  [/^qxdl_base/, () => look(160, 62, base)],
  [/^qxdl_pass/, () => stamp('已通关')],
  [/^qxdl_dead/, () => stamp('阵亡')],
  [/^qxdl_bought/, () => stamp('已换取')],
  [/^qxdl_usedup/, () => stamp('已用完')],
  [/^qxdl_using/, () => lettering(78, 30, '生效中', { ...inks.title, size: 22 })],
  [/^qxdl_di03/, () => look(280, 125, plated({ radius: 14, fill: ['#8a6fd6', '#4b3798'], shine: 0.2 }))],
  [/^qxdl_di04/, () => look(280, 125, plated({ radius: 14, fill: ['#4d4a78', '#2c2950'], shine: 0.1 }))],
  [/^qxdl_way0/, () => thing(100, 100, ['broadsword', 'blue'])],
  [/^qxdl_way1/, () => thing(100, 100, ['skull-crossed-bones', 'red'])],
  [/^qxdl_diff_(\d+)/, (_, n) => look(96, 98, badgeOf(Number(n), n))],
  [/^qxdl_card_grey/, () => look(212, 393, card(['#6a6878', '#3a3946']))],
  [/^qxdl_card/, () => look(212, 393, card(['#574b9a', '#2b2460']))],
  [/^qxdl_k0(\d)/, (_, n) => look(112, 112, hollow(FRAMES[Number(n)] ?? FRAMES[1]))],
  [/^qxdl_buff_png/, () => lettering(64, 30, '增益', { ...inks.title, size: 24 })],
  [/^qxdl_debuff/, () => lettering(64, 30, '削弱', { ...inks.title, size: 24 })],
  [
    /^qxdl_b(\d)/,
    (_, n) =>
      look(100, 100, (pen, w, h) => {
        plate(pen, 2, 2, w - 4, h - 4, { radius: 14, fill: ['#3f3880', '#211c4a'], shine: 0.1 });
        // The digit is the position in `offers` of `buffs.ts`, counted from 1, so `BUFFS` must
        // keep that order: `qxdl_b3` shows the golden eyeball of the third offer. A number without
        // a picture gets the first one.
        drawThing(pen, BUFFS[Number(n) - 1] ?? BUFFS[0], w / 2, h / 2, 76);
      }),
  ],
];
/**
 * `PATH` begins at y = 1260, just below this page, and ends at 0, so the path reaches both edges.
 * Another height needs new points.
 */
export const remote: readonly Family[] = [[/^qxdl\/bg/, () => look(720, 1251, vault)]];
