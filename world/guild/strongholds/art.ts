import { type Colors, type Pen, plate, pseudoRandom, shade, style, write } from '../../art/canvas';
import { disc } from '../../art/land';
import { backdrop, corner, type Draw, type Family, inks, lettering, look, sliced, thing } from '../../art/looks';
import { drawThing, type Thing } from '../../art/things';
import type { Effect } from '../../core/effects';
import * as m from '../../scene/buildings/masonry';
import { PICTURE_WIDTH, points } from './tables';

// Strongholds

/** Size of the picture of a stronghold, and y position of the ground on it. */
const CITY = { width: 134, height: 122, ground: 112 };
/** Scale of a stronghold relative to the buildings of the city. */
const SCALE = 0.55;
const FIRE: readonly [Colors, string] = [['#fff6c0', '#ffb640', '#f06a20'], '255,150,60'];
const burnt: Colors = ['#8d7c74', '#5d4e4c', '#352c30'];

/** Draws walls with towers. `ruin` says how much is destroyed: 0 (nothing), 1 (half) or 2 (everything). */
function city(pen: Pen, roof: Colors, ruin = 0): void {
  const wall = ruin ? burnt : m.walls.stone;
  m.shadow(pen, 240);
  m.wall(pen, 0, 0, 92, ruin > 1 ? 96 : 140, wall);
  m.battlement(pen, 0, ruin > 1 ? -96 : -140, 96, wall);
  if (!ruin) m.spire(pen, 0, -146, 84, 58, roof);
  m.window(pen, 0, ruin > 1 ? -78 : -102, 18, 30);
  m.wall(pen, 0, 0, 178, 76, wall);
  m.battlement(pen, 0, -76, 178, wall);
  for (const [i, x] of [-84, 84].entries()) {
    const height = ruin > i ? 84 : 112;
    m.wall(pen, x, 0, 48, height, wall, 3);
    m.battlement(pen, x, -height, 52, wall);
    if (ruin <= i) m.spire(pen, x, -height - 6, 52, 46, roof);
  }
  m.door(pen, 0, 0, 50, 56);
  for (const x of [-44, 44]) m.banner(pen, x, -68, 24, 44, roof);
}
const cityLook = (roof: Colors, ruin = 0) =>
  look(CITY.width, CITY.height, (pen, w) => {
    pen.translate(w / 2, CITY.ground);
    pen.scale(SCALE, SCALE);
    city(pen, roof, ruin);
  });
/** A burning stronghold. The client places the centre of this effect at (x, y) on the picture of the stronghold. */
const burning = (roof: Colors, ruin: number, x: number, y: number): Effect => ({
  look: 'own',
  width: 180,
  height: 190,
  paint(pen, w, h, progress) {
    pen.translate(w / 2 + CITY.width / 2 - x, h / 2 + CITY.ground - y);
    pen.scale(SCALE, SCALE);
    city(pen, roof, ruin);
    const fires = ruin > 1 ? [-84, -40, 0, 46, 84] : [-84, 10];
    for (const [i, at] of fires.entries()) {
      const size = (ruin > 1 ? 46 : 38) * (1 + 0.22 * Math.sin(2 * Math.PI * (progress + pseudoRandom(`fire ${i}`))));
      m.flame(pen, at, ruin > 1 ? -74 : at ? -84 : -130, size, ...FIRE);
    }
  },
});
export const effects: Readonly<Record<string, Effect>> = {
  gpoint_red1: burning(m.roofs.red, 2, 70, 65),
  gpoint_red2: burning(m.roofs.red, 1, 70, 65),
  gpoint_blue1: burning(m.roofs.blue, 2, 65, 70),
  gpoint_blue2: burning(m.roofs.blue, 1, 65, 70),
  gpoint_fighting: {
    look: 'own',
    width: 96,
    height: 96,
    paint(pen, w, h, progress) {
      const size = 66 + 12 * Math.sin(2 * Math.PI * progress);
      m.light(pen, w / 2, h / 2, 48, '255,90,50', 0.8);
      drawThing(pen, ['crossed-swords', 'silver'], w / 2, h / 2, size);
    },
  },
};

const flag =
  (cloth: Colors): Draw =>
  (pen, _, h) => {
    pen.fillStyle = '#6a4420';
    pen.fillRect(3, 2, 4, h - 3);
    pen.lineWidth = 2;
    pen.strokeStyle = '#1b1433';
    pen.fillStyle = shade(pen, 2, 24, cloth);
    pen.beginPath();
    pen.moveTo(7, 3);
    pen.quadraticCurveTo(16, 8, 28, 4);
    pen.lineTo(24, 13);
    pen.lineTo(28, 23);
    pen.quadraticCurveTo(16, 26, 7, 21);
    pen.closePath();
    pen.stroke();
    pen.fill();
  };
const flags: readonly Colors[] = [m.roofs.red, m.roofs.blue, ['#ffffff', '#d5d8e4', '#9aa0b8']];

// Landscape

const SAND = ['#f0d9a2', '#dcb878', '#b98a50', '#7d5734'];
/** The drawing begins this many pixels above the map. */
const ABOVE = 140;
const map: Draw = (pen, w, h) => {
  pen.fillStyle = shade(pen, 0, h, SAND);
  pen.fillRect(0, 0, w, h);
  /**
   * Draws something three times, so that it continues on the opposite edge. The map shows the picture twice, side by
   * side.
   */
  const wrapAround = (draw: (shift: number) => void) => {
    for (const shift of [-w, 0, w]) draw(shift);
  };
  // Dunes with light and shadow
  for (let i = 0; i < 26; i++) {
    const [x, y] = [w * pseudoRandom(`dune x ${i}`), (h / 26) * i];
    const size = 90 + 150 * pseudoRandom(`dune ${i}`);
    wrapAround((shift) => {
      disc(pen, x + shift, y + 10, size, 'rgba(110,64,30,0.13)', 0.24);
      disc(pen, x + shift, y, size, 'rgba(255,240,200,0.17)', 0.2);
    });
  }
  const places = points.rows.map(({ $_place }) => `${$_place}`.split(',').map(Number));
  // Where the strongholds stand on the picture
  const sites = places.filter(([x]) => x < PICTURE_WIDTH).map(([x, y]) => ({ x: x + 90, y: y + 16 + ABOVE }));
  pen.lineCap = 'round';
  for (const [width, color] of [
    [34, 'rgba(96,56,26,0.35)'],
    [26, '#e9cf9c'],
  ] as const) {
    pen.lineWidth = width;
    pen.strokeStyle = color;
    // Two roads from left to right, with connections
    for (const row of [0, 1]) {
      const road = sites.filter((_, i) => i % 2 === row);
      wrapAround((shift) => {
        pen.beginPath();
        for (const [i, at] of road.entries()) {
          const next = road[i + 1] ?? { x: road[0].x + w, y: road[0].y };
          if (!i) pen.moveTo(at.x + shift, at.y);
          const middle = (at.x + next.x) / 2 + shift;
          pen.bezierCurveTo(middle, at.y, middle, next.y, next.x + shift, next.y);
        }
        pen.stroke();
      });
    }
  }
  for (const { x, y } of sites) {
    wrapAround((shift) => {
      disc(pen, x + shift, y + 8, 116, 'rgba(96,56,26,0.4)');
      disc(pen, x + shift, y, 112, '#ecd4a4');
    });
  }
  const signs: readonly Thing[] = [
    ['cactus', 'green'],
    ['stone-pile', 'brown'],
    ['palm-tree', 'green'],
  ];
  // Leave the top free, because the names of the guilds stand there.
  const top = ABOVE + 120;
  for (let i = 0; i < 60; i++) {
    const [x, y] = [w * pseudoRandom(`plant x ${i}`), top + (h - top - 40) * pseudoRandom(`plant y ${i}`)];
    if (sites.some((at) => Math.abs(at.x - x) < 150 && Math.abs(at.y - 40 - y) < 130)) continue;
    const size = 36 + 26 * pseudoRandom(`plant ${i}`);
    wrapAround((shift) => drawThing(pen, signs[i % signs.length], x + shift, y, size));
  }
  pen.fillStyle = shade(pen, 0, h, [
    'rgba(60,20,30,0.4)',
    'rgba(60,20,30,0)',
    'rgba(40,14,30,0)',
    'rgba(30,10,30,0.5)',
  ]);
  pen.fillRect(0, 0, w, h);
};
export const remote: readonly Family[] = [[/^gpoint\/bg1/, () => backdrop(map, ABOVE, PICTURE_WIDTH)]];

// Buttons, labels and marks

const buttons: Readonly<Record<string, readonly [word: string, thing: Thing]>> = {
  wf: ['我方', ['castle', 'gold']],
  df: ['敌方', ['castle', 'silver']],
  jl: ['奖励', ['open-chest', 'gold']],
  zb: ['战报', ['scroll-unfurled', 'brown']],
  sx: ['属性', ['upgrade', 'green']],
};
const button = ([word, icon]: readonly [string, Thing]) =>
  look(96, 104, (pen, w, h) => {
    disc(pen, w / 2, 46, 44, 'rgba(20,12,30,0.6)', 1);
    drawThing(pen, icon, w / 2, 44, 74);
    write(pen, word, w / 2, h - 16, w, { ...inks.title, size: 25 });
  });
const bar = (fill: Colors) =>
  sliced(120, 80, 30, 20, (pen, w, h) =>
    plate(pen, 0, 0, w, h, { radius: 14, fill, rim: style.gold, width: 3, shine: 0.15 }),
  );
const labels: Readonly<Record<string, readonly [word: string, fill: Colors]>> = {
  zhengchang: ['正常', ['#9fd0ff', '#216eba']],
  kunnan: ['困难', ['#e2b0ff', '#8322ba']],
  diyu: ['地狱', ['#ffc27a', '#cd6705']],
  sheng: ['胜利奖励', ['#fffbe6', '#f2b23d']],
  bai: ['失败奖励', ['#f0f4ff', '#a9b8d8']],
};
const attributes: Readonly<Record<string, Thing>> = {
  gj: ['broadsword', 'red'],
  wf: ['round-shield', 'blue'],
  ff: ['magic-shield', 'purple'],
  sm: ['hearts', 'green'],
};

export const art: readonly Family[] = [
  [/^jdqdz_judian([12])_([123])/, (_, color) => cityLook(color === '1' ? m.roofs.red : m.roofs.blue)],
  [/^jdqdz_qizi([123])/, (_, n) => look(30, 40, flag(flags[Number(n) - 1]))],
  [
    /^jdqdz_zu_/,
    () =>
      look(32, 32, (pen, w, h) => {
        disc(pen, w / 2, h / 2, 15, '#2a1808', 1);
        disc(pen, w / 2, h / 2, 13, shade(pen, 0, h, style.gold), 1);
        disc(pen, w / 2, h / 2, 10, '#8a3a1c', 1);
      }),
  ],
  [/^comS9_jdqdz_red_di/, () => bar(['#b4483c', '#6a1c24'])],
  [/^comS9_jdqdz_blue_di/, () => bar(['#3f6ec0', '#1d3570'])],
  [
    /^comS9_jdqdz_per_di/,
    () =>
      sliced(60, 42, 16, 12, (pen, w, h) =>
        plate(pen, 0, 0, w, h, { radius: 10, fill: ['#fffdf4', '#eddcb4'], rim: style.gold, width: 2, shine: 0.2 }),
      ),
  ],
  [/^jdqdz_icon_(wf|df|jl|zb|sx)/, (_, name) => button(buttons[name])],
  [/^jdqdz_horn/, () => thing(34, 34, ['hunting-horn', 'gold'])],
  [/^jdqdz_mark_win/, () => corner('胜利', ['#ffb46a', '#d8482c'])],
  [/^jdqdz_mark_fail/, () => corner('参战')],
  [
    /^jdqdz_label_(zhengchang|kunnan|diyu|sheng|bai)_/,
    (_, name) => {
      const [word, fill] = labels[name];
      return lettering(word.length * 38 + 14, 36, word, { fill, edge: '#24123a' });
    },
  ],
  [/^label_jdqd_zctz/, () => lettering(112, 36, '再次挑战', inks.button)],
  [/^juese_(gj|wf|ff|sm)jc/, (_, name) => thing(46, 46, attributes[name])],
];
