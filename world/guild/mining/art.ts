import { spotOn } from '../../../src/guild/mining/curves';
import { glow, type Pen, pick, plate, pseudoRandom, shade, style, write } from '../../art/canvas';
import { windowFrame } from '../../art/frames';
import { disc } from '../../art/land';
import { type Draw, type Family, inks, lettering, look, thing } from '../../art/looks';
import { landscape } from '../../art/scenery';
import { drawThing, type Thing } from '../../art/things';
import { NAME_WIDTH, points, roads } from './tables';

/** Centres of the clearings in which the mines and the base are. */
const clearings = points.rows.map(({ $_place }) => {
  const [x, y] = $_place.split('|').map(Number);
  return { x: x + 11, y: y + 20 };
});

/** Draws a line along all ways. `offset` moves it down. */
function drawRoads(pen: Pen, width: number, color: string, offset = 0): void {
  pen.lineWidth = width;
  pen.strokeStyle = color;
  pen.beginPath();
  for (const [a, b, c, d] of roads) {
    pen.moveTo(a.x, a.y + offset);
    pen.bezierCurveTo(b.x, b.y + offset, c.x, c.y + offset, d.x, d.y + offset);
  }
  pen.stroke();
}
/** A boulder, lit from the upper left. */
function boulder(pen: Pen, x: number, y: number, size: number, key: string, colors: readonly string[]): void {
  disc(pen, x + size * 0.1, y, size * 0.62, 'rgba(20,8,20,0.35)', 0.34);
  const outline = Array.from({ length: 6 }, (_, i) => {
    const angle = Math.PI * (1 + i / 5);
    const distance = size * (0.42 + 0.16 * pseudoRandom(`${key} ${i}`));
    return [x + Math.cos(angle) * distance * 1.2, y + Math.sin(angle) * distance * 1.3] as const;
  });
  pen.beginPath();
  for (const [px, py] of outline) pen.lineTo(px, py);
  pen.closePath();
  pen.fillStyle = shade(pen, y - size * 0.7, y, colors);
  pen.fill();
  pen.lineWidth = 2.5;
  pen.strokeStyle = 'rgba(28,12,30,0.8)';
  pen.stroke();
  pen.beginPath();
  for (const [px, py] of outline.slice(1, 4)) pen.lineTo(px + size * 0.05, py + size * 0.07);
  pen.lineWidth = 3;
  pen.strokeStyle = 'rgba(255,230,190,0.35)';
  pen.stroke();
}

const ROCK_COLORS = ['#c9a08a', '#8a6260', '#4f3a4a'];
/** A rocky landscape at the foot of a volcano, with the ways between the mines. */
const map: Draw = (pen, w, h) => {
  pen.fillStyle = shade(pen, 0, h, ['#6e3b3a', '#8d5a45', '#a87a55', '#b58f63']);
  pen.fillRect(0, 0, w, h);
  for (let i = 0; i < 260; i++) {
    const [x, y] = [w * pseudoRandom(`spot x ${i}`), h * pseudoRandom(`spot y ${i}`)];
    const color = i % 3 ? 'rgba(60,20,30,0.08)' : 'rgba(255,220,160,0.09)';
    disc(pen, x, y, 40 + 130 * pseudoRandom(`spot ${i}`), color, 0.5);
  }
  // Glowing lava in cracks at the upper end
  pen.lineCap = pen.lineJoin = 'round';
  for (let i = 0; i < 9; i++) {
    let [x, y] = [w * ((i + pseudoRandom(`crack ${i}`)) / 9), 30 + 300 * pseudoRandom(`crack y ${i}`)];
    const spots = Array.from({ length: 6 }, (_, n) => {
      x += 20 + 34 * pseudoRandom(`${i} ${n} x`);
      y += 44 * (pseudoRandom(`${i} ${n} y`) - 0.45);
      return [x, y] as const;
    });
    for (const [width, color] of [
      [22, 'rgba(255,110,30,0.2)'],
      [9, '#c8401c'],
      [4, '#ffc04a'],
    ] as const) {
      pen.lineWidth = width;
      pen.strokeStyle = color;
      pen.beginPath();
      for (const [px, py] of spots) pen.lineTo(px, py);
      pen.stroke();
    }
  }

  drawRoads(pen, 46, 'rgba(40,14,20,0.3)', 7);
  drawRoads(pen, 38, '#6d4636');
  drawRoads(pen, 30, '#e2c08c');
  pen.setLineDash([3, 26]);
  drawRoads(pen, 12, 'rgba(140,96,62,0.55)');
  pen.setLineDash([]);
  for (const { x, y } of clearings) {
    disc(pen, x, y + 16, 112, 'rgba(40,14,20,0.3)');
    disc(pen, x, y + 8, 106, '#6d4636');
    disc(pen, x, y + 4, 101, '#e2c08c');
  }

  // Rocks and crystals beside the ways and the clearings
  const rocks = Array.from({ length: 420 }, (_, i) => ({
    x: w * pseudoRandom(`rock x ${i}`),
    y: h * pseudoRandom(`rock y ${i}`),
    size: 34 + 50 * pseudoRandom(`rock ${i}`),
    i,
  })).filter(({ x, y, size }) => {
    const isOutsideClearings = clearings.every((centre) => Math.hypot(centre.x - x, (centre.y - y) * 1.3) > 150);
    const isBesideRoads = roads.every((road) =>
      Array.from({ length: 15 }, (_, n) => spotOn(road, n / 14)).every(
        (spot) => Math.hypot(spot.x - x, spot.y - y) > 34 + size * 0.7,
      ),
    );
    return isOutsideClearings && isBesideRoads;
  });
  for (const { x, y, size, i } of rocks.sort((a, b) => a.y - b.y)) {
    if (i % 9 === 0) drawThing(pen, ['crystal-growth', i % 2 ? 'purple' : 'teal'], x, y - size * 0.4, size * 0.9);
    else boulder(pen, x, y, size, `${i}`, ROCK_COLORS);
  }
};

// Icons of the ores, and the colours in which they glow (as RGB values), by quality. The first entries belong to the
// base, which has no ore, so they are never used.
const ores: readonly Thing[] = [
  ['camping-tent', 'orange'],
  ['ore', 'silver'],
  ['minerals', 'blue'],
  ['gold-nuggets', 'gold'],
  ['gems', 'red'],
];
const glows = ['255,220,150', '220,230,255', '120,190,255', '255,214,90', '255,110,110'];
/** Picture of a point on the map: the entrance of a mine, or the tent of the base. */
const mine =
  (quality: number): Draw =>
  (pen, w, h) => {
    if (!quality) {
      drawThing(pen, ['barracks-tent', 'red'], w * 0.5, h * 0.5, 120);
      drawThing(pen, ['flying-flag', 'gold'], w * 0.84, h * 0.34, 52);
      return;
    }
    pen.fillStyle = glow(pen, w / 2, h / 2, h / 2, [`rgba(${glows[quality]},0.5)`, `rgba(${glows[quality]},0)`]);
    pen.fillRect(0, 0, w, h);
    boulder(pen, w * 0.3, h * 0.82, 78, `${quality} left`, ROCK_COLORS);
    boulder(pen, w * 0.68, h * 0.82, 76, `${quality} right`, ROCK_COLORS);
    boulder(pen, w * 0.5, h * 0.88, 118, `${quality} middle`, ROCK_COLORS);
    // Entrance
    pen.fillStyle = '#2a1420';
    pen.beginPath();
    pen.roundRect(w / 2 - 24, h * 0.56, 48, h * 0.32, [24, 24, 0, 0]);
    pen.fill();
    pen.lineWidth = 6;
    pen.strokeStyle = '#a8703c';
    pen.stroke();
    drawThing(pen, ores[quality], w * 0.24, h * 0.74, 50);
    drawThing(pen, ores[quality], w * 0.78, h * 0.76, 58);
  };
/** Background of a pit, a place in a mine where one player works. */
const pit =
  (quality: number): Draw =>
  (pen, w, h) => {
    plate(pen, 0, 0, w, h, { radius: 18, fill: ['#5d4152', '#3a2638'], rim: ['#a8805a', '#5d3f34'], width: 4 });
    pen.fillStyle = glow(pen, w * 0.66, h * 0.45, h * 0.42, [
      `rgba(${glows[quality]},0.55)`,
      `rgba(${glows[quality]},0)`,
    ]);
    pen.fillRect(4, 4, w - 8, h - 8);
    boulder(pen, w * 0.68, h * 0.82, 84, `pit ${quality}`, ROCK_COLORS);
    drawThing(pen, ores[quality], w * 0.66, h * 0.5, 56);
  };

/** Flag on which the client writes the name of a guild. It has room for three lines. */
const flag =
  (cloth: readonly string[]): Draw =>
  (pen, w, h) => {
    plate(pen, 10, 4, 7, h - 8, { radius: 3, fill: ['#ffe6a8', '#a8763a'] });
    pen.beginPath();
    pen.moveTo(17, 12);
    pen.quadraticCurveTo(w * 0.5, 4, w - 2, 14);
    pen.lineTo(w - 8, 50);
    pen.lineTo(w - 2, 90);
    pen.quadraticCurveTo(w * 0.5, 84, 17, 92);
    pen.closePath();
    pen.fillStyle = shade(pen, 8, 92, cloth);
    pen.fill();
    pen.lineWidth = 3;
    pen.strokeStyle = '#2a1420';
    pen.stroke();
  };
const darkPlate = (width: number, height: number, fill = 'rgba(20,10,24,0.72)') =>
  look(width, height, (pen, w, h) => plate(pen, 0, 0, w, h, { radius: h / 2, fill: [fill], shine: 0 }));
const ring = (color: string, hasBackground = false) =>
  look(84, 84, (pen, w, h) => {
    if (hasBackground) disc(pen, w / 2, h / 2, 40, 'rgba(20,10,24,0.72)', 1);
    pen.beginPath();
    pen.arc(w / 2, h / 2, 37, 0, 7);
    pen.lineWidth = 8;
    pen.strokeStyle = color;
    pen.stroke();
  });

const nameOf = (id: string) => points.rows[Number(id)]?.$_name ?? '';
export const art: readonly Family[] = [
  [/^jtwk_point(\d)/, (_, n) => look(178, 124, mine(Number(n)))],
  [/^jtwk_pit(\d)/, (_, n) => look(190, 150, pit(Number(n)))],
  [/^jtwk_name(\d+)/, (_, id) => lettering(NAME_WIDTH, 30, nameOf(id), { ...inks.title, size: 25 })],
  [/^jtwk_title(\d+)/, (_, id) => lettering(300, 50, nameOf(id), { ...inks.title, size: 40 })],
  [/^jtwk_qizi2/, () => look(78, 96, flag(['#f0705a', '#a02434']))],
  [/^jtwk_qizi3/, () => look(78, 96, flag(['#6ab4ff', '#2458b4']))],
  [/^jtwk_kuang1/, () => ring('rgba(255,255,255,0.25)', true)],
  [/^jtwk_kuang2/, () => ring('#8cf06a')],
  [/^jtwk_di01/, () => darkPlate(58, 26)],
  [/^jtwk_di02/, () => darkPlate(104, 28)],
  [
    /^jtwk_di03/,
    () =>
      look(52, 32, (pen, w, h) =>
        plate(pen, 0, 0, w, h, { radius: 10, fill: ['#ffb04a', '#d8401c'], rim: style.gold, width: 2 }),
      ),
  ],
  [/^jtwk_ren/, () => thing(26, 26, ['miner', 'gold'])],
  [/^jtwk_records/, () => thing(76, 76, ['crossed-swords', 'red'])],
  [/^jtwk_rewards/, () => thing(76, 76, ['gold-mine', 'gold'])],
  [
    /^jtwk_win/,
    () =>
      look(50, 50, (pen, w, h) => {
        disc(pen, w / 2, h / 2, 23, '#c8322a', 1);
        write(pen, '胜', w / 2, h / 2, w, { size: 30, ...inks.button });
      }),
  ],
];

/** Background of a mine's window. */
const mineWindow: Draw = async (pen, w, h) => {
  await windowFrame(pen, w, h);
  pen.save();
  pen.beginPath();
  pen.roundRect(14, 14, w - 28, h - 28, 12);
  pen.clip();
  landscape(pen, w, h * 0.5, 'lava');
  pen.fillStyle = shade(pen, 0, h, ['rgba(40,20,40,0.35)', 'rgba(40,22,40,0.92)', '#2c1a30', '#1c1024']);
  pen.fillRect(0, 0, w, h);
  for (let i = 0; i < 60; i++) {
    const color = pick(['rgba(255,200,140,0.05)', 'rgba(120,80,160,0.08)'], `${i}`);
    disc(pen, w * pseudoRandom(`x ${i}`), h * pseudoRandom(`y ${i}`), 30 + 80 * pseudoRandom(`${i}`), color, 0.6);
  }
  pen.restore();
};
export const remote: readonly Family[] = [
  [/^jtwk\/bg2/, () => look(670, 1066, mineWindow)],
  [/^jtwk\/bg/, () => look(1280, 1486, map)],
];
