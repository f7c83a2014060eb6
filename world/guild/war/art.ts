/*
 * Paints the pictures of the guild war on a canvas and exports them as two lists, which pair a
 * pattern for picture names with a function that makes the picture. That function fixes the size
 * in pixels and passes on a `Draw`, which paints within the width and height it receives. `city`
 * serves the chapters, the small icons and the throne. The road on the map and the sizes of the
 * chapter pictures both come from `CITIES`, so a change there affects both.
 */
import { CITIES } from '../../../src/guild/war/GuildBattleConst';
import { glow, type Pen, plate, shade, style, symbol } from '../../art/canvas';
import { paintFigure } from '../../art/figures';
import { disc, rimmed } from '../../art/frames';
import { lair } from '../../art/lairs';
import { disc as shadow } from '../../art/land';
import { type Draw, type Family, look, thing } from '../../art/looks';
import { halo, landscape } from '../../art/scenery';
import { drawThing, type Thing } from '../../art/things';
import { findGood } from '../../content/goods';
import { drawBuilding, drawDefaultBuilding } from '../../scene/buildings/drawBuilding';
import { TAX_ITEMS } from './tables';

// Map

/** Building of each chapter (a place on the map of the war), as a key of `drawBuilding`. */
const BUILDINGS = [104, 214, 205, 215, 303, 307, 202, 212, 107];
/** Size of a building in pixels. The origin is at the bottom of its door. */
const BUILDING = { width: 230, height: 250 };
/**
 * `id` is 1-based. An id without an entry in `BUILDINGS` gets the default building. The
 * translation, scale and clip stay on the pen, so a caller that paints more afterwards must save
 * and restore it.
 */
const city =
  (id: number): Draw =>
  (pen, w, h) => {
    const scale = Math.min(w / BUILDING.width, h / BUILDING.height);
    // Leave room for the name plate at the bottom.
    const lift = Math.max(22 * scale, Math.min(24, h - BUILDING.height * scale));
    // Moves before scaling, so `lift` counts in pixels of the picture. At 135 by 152, the scale is
    // 135 / 230 = 0.587; 22 * scale gives 12.9 and the spare height is only 5.3, so the door
    // stands 12.9 above the bottom.
    pen.translate(w / 2, h - lift);
    pen.scale(scale, scale);
    // The shadow is larger than the picture. Cut it to an ellipse, so that it does not end in corners.
    pen.beginPath();
    pen.rect(-BUILDING.width, -2 * BUILDING.height, 2 * BUILDING.width, 2 * BUILDING.height + 4);
    // Both shapes run clockwise, so the clip is their union: everything down to y = 4, and below
    // that only the ellipse, which ends at y = 21.
    pen.ellipse(0, 2, BUILDING.width / 2 - 1, 19, 0, 0, 2 * Math.PI);
    pen.clip();
    (drawBuilding[BUILDINGS[id - 1]] ?? drawDefaultBuilding)(pen);
  };

/** Sets the path of `pen` to the road through all chapters. */
const road = (pen: Pen) => {
  pen.beginPath();
  for (const [i, { x, y, height }] of CITIES.entries()) {
    // The road passes each chapter at 32% of its height below its `y`. These are pixels from
    // `CITIES`, not scaled by `w` and `h` as the hills and trees are.
    const at = y + height * 0.32;
    const before = CITIES[i - 1];
    if (!before) pen.moveTo(x, at);
    else {
      const from = before.y + before.height * 0.32;
      // Both control points lie straight above or below their ends, so the road leaves and arrives
      // vertically. From 1000 to 800, their heights are 860 and 940.
      pen.bezierCurveTo(before.x, from - (from - at) * 0.7, x, at + (from - at) * 0.7, x, at);
    }
  }
};
const HILL: Thing = ['peaks', 'brown'];
const TREE: Thing = ['pine-tree', 'green'];
const map: Draw = (pen, w, h) => {
  landscape(pen, w, h, 'desert');
  // Reaches 20 pixels past each side, so the edges of the plate fall outside the picture.
  plate(pen, -20, -20, w + 40, h + 40, { radius: 0, fill: ['#6f8f52', '#9aa45c', '#c2a865'], shine: 0 });
  for (const [x, y, size, color] of [
    [0.15, 0.2, 260, '60,90,50'],
    [0.85, 0.32, 280, '90,70,120'],
    [0.25, 0.48, 260, '70,110,130'],
    [0.8, 0.6, 260, '150,80,50'],
    [0.4, 0.75, 300, '80,110,60'],
  ] as const) {
    // Repeats the same color with alpha 0 at the end, so that the patch fades out without a
    // visible border.
    pen.fillStyle = glow(pen, x * w, y * h, size, [`rgba(${color},0.75)`, `rgba(${color},0)`]);
    pen.fillRect(0, 0, w, h);
  }
  pen.globalAlpha = 0.75;
  for (const [thing, x, y, size] of [
    [HILL, 0.36, 0.29, 96],
    [HILL, 0.09, 0.16, 110],
    [TREE, 0.93, 0.35, 66],
    [TREE, 0.87, 0.37, 56],
    [HILL, 0.66, 0.45, 88],
    [TREE, 0.42, 0.5, 60],
    [TREE, 0.06, 0.59, 66],
    [HILL, 0.74, 0.6, 84],
    [TREE, 0.15, 0.6, 52],
    [HILL, 0.86, 0.63, 76],
  ] as const) {
    drawThing(pen, thing, x * w, y * h, size);
  }
  // The road must not inherit the transparency of the hills and trees.
  pen.globalAlpha = 1;
  pen.lineCap = pen.lineJoin = 'round';
  // Strokes the same road three times, from wide to narrow. The second leaves (30 - 22) / 2 = 4
  // pixels of the dark one on each side. Round caps add 2 pixels to both ends of a dash, so 14 and
  // 16 look like 18 and 12.
  for (const [width, color, dash] of [
    [30, 'rgba(60,34,16,0.75)', []],
    [22, '#e9d3a0', []],
    [4, '#a8703a', [14, 16]],
  ] as const) {
    road(pen);
    pen.lineWidth = width;
    pen.strokeStyle = color;
    // `as const` makes the list readonly, so this passes a copy.
    pen.setLineDash([...dash]);
    pen.stroke();
  }
  pen.setLineDash([]);
  pen.fillStyle = shade(pen, 0, h, [
    'rgba(20,14,40,0.85)',
    'rgba(20,14,40,0.05)',
    'rgba(20,14,40,0)',
    'rgba(20,14,40,0.8)',
  ]);
  pen.fillRect(0, 0, w, h);
};
/** Camp in front of a chapter's gate. */
const camp: Draw = (pen, w, h) => lair(pen, w, h, { country: 'desert', y: 396, radius: 190 });
/** Picture of the most valuable chapter, with four heroes in front of it. */
const throne: Draw = rimmed(async (pen, w, h) => {
  // Paints the scenery 1.2 times as high as the picture, so its lowest sixth is cut off.
  landscape(pen, w, h * 1.2, 'dusk', false);
  halo(pen, w / 2, h * 0.5, h * 0.9);
  pen.save();
  pen.translate(w / 2 - 100, 12);
  city(9)(pen, 200, 217);
  pen.restore();
  for (const [i, who] of ['guard-maidun', 'ninja-kuangsui', 'mage-zhuli', 'superhero-lufeng'].entries()) {
    const side = i < 2 ? -1 : 1;
    pen.save();
    // The first two stand on the left, the others on the right, at 150 and 240 pixels from the
    // middle. The right ones are mirrored.
    pen.translate(w / 2 + side * (i % 2 ? 240 : 150), h * 0.94);
    pen.scale(-side, 1);
    shadow(pen, 0, 0, 40, 'rgba(14,12,40,0.3)', 0.2);
    // Must finish before `restore`, or the figure could be painted with the position of another
    // one.
    await paintFigure(pen, who, 0, 0, 0.7);
    pen.restore();
  }
});
/** Banner above the boxes that members of a guild open after the war. */
const boxBanner: Draw = (pen, w, h) => {
  plate(pen, 0, 0, w, h, { radius: 14, fill: ['#5b3c8c', '#2c1a52'], rim: style.gold, width: 4, shine: 0.2 });
  pen.fillStyle = glow(pen, w / 2, h / 2, w * 0.5, ['rgba(255,214,120,0.5)', 'rgba(255,214,120,0)']);
  pen.fillRect(6, 6, w - 12, h - 12);
  for (const x of [0.1, 0.9]) symbol(pen, 'locked-chest', x * w - 38, h / 2 - 38, 76, style.gold);
};

/** Flag on a pole, with room for a Chinese character. */
const flag =
  (light: string, deep: string): Draw =>
  (pen, w, h) => {
    pen.fillStyle = shade(pen, 0, h, ['#ffe39a', '#8a5a1c']);
    pen.fillRect(0, 0, w, 6);
    pen.beginPath();
    pen.moveTo(4, 5);
    pen.lineTo(w - 4, 5);
    pen.lineTo(w - 4, h - 16);
    // The tip hangs 14 pixels below the sides. The 2 pixels under it leave room for the outer half
    // of the outline, which is 1.5 wide.
    pen.lineTo(w / 2, h - 2);
    pen.lineTo(4, h - 16);
    pen.closePath();
    pen.fillStyle = shade(pen, 0, h, [light, deep]);
    pen.fill();
    pen.lineWidth = 3;
    pen.strokeStyle = '#2a1808';
    pen.stroke();
  };
/** Mark on a threatened chapter, whose boss has little HP left. */
const threatened: Draw = (pen, w, h) => {
  disc(pen, w / 2, h / 2, w / 2 - 1, '#2a0808');
  // The smaller radius leaves a dark ring of 3 pixels.
  disc(pen, w / 2, h / 2, w / 2 - 4, shade(pen, 0, h, ['#ff8a5a', '#b0201c']));
  symbol(pen, 'crossed-swords', w * 0.2, h * 0.2, w * 0.6, ['#ffffff', '#ffe7b0']);
};
const shelf: Draw = (pen, w, h) =>
  plate(pen, 0, 0, w, h, { radius: 12, fill: ['#3a2a5c', '#1c1438'], rim: style.gold, width: 3, shine: 0.08 });

/**
 * The parameter `look` hides the imported function of that name here. `n` becomes part of a
 * pattern, so it must not contain special characters.
 */
const icon = (n: string, ...look: Parameters<typeof thing>[2]): Family => [
  new RegExp(`^jtz_${n}_png`),
  () => thing(88, 88, look),
];
export const art: readonly Family[] = [
  [
    /^jtz_city(\d)_png/,
    (_, n) => {
      // The pattern also accepts the digit 0, which has no chapter: it gets the size of the first
      // one and the default building.
      const { width, height } = CITIES[Number(n) - 1] ?? CITIES[0];
      return look(width, height, city(Number(n)));
    },
  ],
  [/^jtz_icon_([123])_png/, (_, n) => look(135, 152, city([1, 4, 9][Number(n) - 1]))],
  [/^jtz_qizi_png/, () => look(54, 74, flag('#d8605a', '#8a2028'))],
  [/^jtz_qizi_2_png/, () => look(54, 74, flag('#5fa8f0', '#234a9c'))],
  [/^jtz_zhanling/, () => look(52, 52, threatened)],
  [
    /^jtz_name/,
    () =>
      look(128, 32, (pen, w, h) =>
        plate(pen, 0, 0, w, h, { radius: 14, fill: ['#4a3470', '#22163e'], rim: style.gold, width: 2, shine: 0.1 }),
      ),
  ],
  [/^throne_png/, () => look(640, 250, throne)],
  [/^jtz_di02/, () => look(576, 141, shelf)],
  [/^jtz_baoxiang2-off/, () => thing(120, 110, ['locked-chest', 'gold'])],
  [/^jtz_baoxiang2-on/, () => thing(120, 110, ['open-treasure-chest', 'brown'])],
  [
    /^jtz_spoils_(\w+)_png/,
    (_, name) => {
      // The empty object lets both defaults apply if no good is found.
      const { sign = 'swap-bag', hue = 'gold' } = findGood(TAX_ITEMS[name as keyof typeof TAX_ITEMS]) ?? {};
      return thing(50, 50, [sign, hue], (pen, w, h) => disc(pen, w / 2, h / 2, w / 2 - 1, '#2a1a48'));
    },
  ],
  icon('gifts', 'locked-chest', 'gold'),
  icon('ranks', 'podium', 'blue'),
  icon('awards', 'trophy', 'gold'),
  icon('guilds', 'knight-banner', 'red'),
  icon('tax', 'receive-money', 'teal'),
];
/**
 * The pattern for `bg` also matches `bg2`, so the longer one stands first.
 */
export const remote: readonly Family[] = [
  [/^guildbattle\/bg2/, () => look(720, 1560, camp)],
  [/^guildbattle\/bg/, () => look(720, 1560, map)],
  [/^guildbattle\/di3/, () => look(629, 130, boxBanner)],
];
