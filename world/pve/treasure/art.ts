import { glow, type Pen, plate, shade, style } from '../../art/canvas';
import { backdrop, type Draw, type Family, inks, type Look, lettering, look, thing } from '../../art/looks';
import { halo, landscape } from '../../art/scenery';
import { drawThing, type Thing } from '../../art/things';

const oval = (pen: Pen, x: number, y: number, rx: number, ry: number, fill: Pen['fillStyle']) => {
  pen.beginPath();
  pen.ellipse(x, y, rx, ry, 0, 0, 2 * Math.PI);
  pen.fillStyle = fill;
  pen.fill();
};
/** A mound of loose earth with some stones. */
const mound: Draw = (pen, w, h) => {
  oval(pen, w / 2, h * 0.8, w * 0.48, h * 0.18, 'rgba(20,10,6,0.45)');
  pen.beginPath();
  pen.moveTo(w * 0.05, h * 0.8);
  pen.bezierCurveTo(w * 0.2, h * 0.1, w * 0.8, h * 0.06, w * 0.95, h * 0.8);
  pen.bezierCurveTo(w * 0.7, h * 0.98, w * 0.3, h * 0.98, w * 0.05, h * 0.8);
  pen.fillStyle = shade(pen, 0, h, ['#d09a5c', '#9a6434', '#5c3418']);
  pen.fill();
  pen.lineWidth = 3;
  pen.strokeStyle = '#2a1408';
  pen.stroke();
  for (const [x, y, r] of [
    [0.24, 0.72, 9],
    [0.72, 0.6, 7],
    [0.8, 0.78, 10],
    [0.44, 0.84, 6],
  ])
    oval(pen, x * w, y * h, r, r * 0.7, '#c8b49a');
};
const hole: Draw = (pen, w, h) => {
  oval(pen, w / 2, h * 0.7, w * 0.44, h * 0.24, '#8a5a30');
  oval(pen, w / 2, h * 0.72, w * 0.37, h * 0.18, shade(pen, h * 0.5, h * 0.95, ['#0c0604', '#4a2a14']));
};
const cross: Draw = (pen, w, h) => {
  pen.lineCap = 'round';
  for (const [width, color] of [
    [13, '#3a0c08'],
    [8, '#e0483a'],
  ] as const) {
    pen.lineWidth = width;
    pen.strokeStyle = color;
    pen.beginPath();
    pen.moveTo(8, 8);
    pen.lineTo(w - 8, h - 8);
    pen.moveTo(w - 8, 8);
    pen.lineTo(8, h - 8);
    pen.stroke();
  }
};

const BUTTONS: Readonly<Record<string, readonly [word: string, ...thing: Thing]>> = {
  award: ['积分宝箱', 'open-treasure-chest', 'gold'],
  scan: ['探查', 'spyglass', 'blue'],
};
const button = ([word, ...sign]: readonly [string, ...Thing]) =>
  look(96, 100, async (pen, w, h) => {
    plate(pen, 11, 0, 74, 74, { radius: 37, fill: ['#4b2f86', '#24144d'], rim: style.gold, width: 3, shine: 0.2 });
    drawThing(pen, sign, w / 2, 37, 54);
    pen.translate(0, 70);
    await lettering(w, 30, word, { ...inks.title, size: 21 }).draw(pen, w, h - 70);
  });
const gift = (name: string, hue: Thing[1]): Look => thing(80, 80, [name as Thing[0], hue]);

export const art: readonly Family[] = [
  [/^jlbz_btn_(award|scan)_png/, (_, name) => button(BUTTONS[name])],
  [
    /^jlbz_btn_level/,
    () =>
      look(104, 104, async (pen, w, h) => {
        plate(pen, 2, 2, w - 4, h - 4, {
          radius: 16,
          fill: ['#5a3a1c', '#2c1a0c'],
          rim: style.gold,
          width: 3,
          shine: 0,
        });
        await lettering(w, 30, '寻宝等级', { ...inks.title, size: 21 }).draw(pen, w, 36);
      }),
  ],
  [/^jlbz_mound/, () => look(190, 110, mound)],
  [/^jlbz_hole/, () => look(190, 110, hole)],
  [/^jlbz_cross/, () => look(56, 44, cross)],
  [/^jlbz_mark/, () => lettering(38, 48, '?', inks.fire)],
  [/^jlbz_fight/, () => thing(60, 60, ['crossed-swords', 'red'])],
  [/^jlbz_box_schrodinger/, () => thing(110, 110, ['locked-chest', 'brown'])],
  [/^jlbz_box_money/, () => thing(110, 110, ['open-treasure-chest', 'gold'])],
  [/^jlbz_boom1/, () => thing(78, 92, ['unlit-bomb', 'red'])],
  [/^jlbz_score/, () => thing(44, 44, ['gem-chain', 'orange'])],
  [/^jlbz_map_png/, () => thing(260, 260, ['treasure-map', 'gold'])],
  [/^jlbz_gift1_png/, () => gift('locked-chest', 'brown')],
  [/^jlbz_gift2_png/, () => gift('locked-chest', 'gold')],
  [/^jlbz_gift([12])_open/, (_, n) => gift('open-treasure-chest', n === '1' ? 'brown' : 'gold')],
  [
    /^jlbz_bubble/,
    () =>
      look(260, 92, (pen, w, h) => {
        plate(pen, 0, 0, w, h - 14, {
          radius: 16,
          fill: ['#fff9e8', '#f0dcb4'],
          rim: ['#8a5a30', '#5c3418'],
          width: 3,
          shine: 0,
        });
        pen.beginPath();
        pen.moveTo(34, h - 17);
        pen.lineTo(46, h - 1);
        pen.lineTo(62, h - 17);
        pen.fillStyle = '#f0dcb4';
        pen.fill();
      }),
  ],
  [/^label_jlbz_btwc/, () => lettering(340, 56, '这张地图已经挖完', inks.title)],
  [/^label_jlbz_jlmb/, () => lettering(340, 56, '寻找埋藏的宝物', inks.title)],
];

/** Landscapes with the colours of the ground, from the horizon to the front. */
const LANDSCAPES: readonly (readonly [country: string, ...ground: string[]])[] = [
  ['forest', '#a9cf74', '#6f9f4c', '#41703a'],
  ['desert', '#f0d596', '#d0a25c', '#96683a'],
  ['snow', '#f4f8ff', '#c6d4ea', '#8a9cc0'],
  ['lava', '#86605c', '#573a40', '#2e1c28'],
];
/** Background: wide ground below a far horizon, with a trail. */
const ground =
  ([country, ...colors]: (typeof LANDSCAPES)[number]): Draw =>
  (pen, w, h) => {
    pen.save();
    pen.translate(0, -560);
    landscape(pen, w, h, country);
    pen.restore();
    pen.beginPath();
    pen.moveTo(0, 560);
    pen.bezierCurveTo(w * 0.3, 500, w * 0.6, 590, w, 530);
    pen.lineTo(w, h);
    pen.lineTo(0, h);
    pen.closePath();
    pen.fillStyle = shade(pen, 520, h, colors);
    pen.fill();
    for (let i = 0; i < 46; i++) {
      const [x, y] = [(i * 193) % w, 600 + ((i * 131) % 900)];
      oval(pen, x, y, 30 + (i % 5) * 12, 6 + (i % 4) * 2, i % 2 ? 'rgba(255,255,255,0.1)' : 'rgba(20,10,30,0.1)');
    }
    pen.setLineDash([16, 18]);
    pen.lineCap = 'round';
    pen.lineWidth = 7;
    pen.strokeStyle = 'rgba(120,30,20,0.45)';
    pen.beginPath();
    pen.moveTo(180, 660);
    pen.bezierCurveTo(700, 600, 760, 800, 420, 850);
    pen.bezierCurveTo(40, 900, 120, 1040, 420, 1080);
    pen.stroke();
    pen.setLineDash([]);
  };
/** A floating rock with a symbol, such as a palm tree. */
const island =
  (sign: Thing): Draw =>
  (pen, w, h) => {
    halo(pen, w / 2, h * 0.42, h * 0.5);
    pen.beginPath();
    pen.moveTo(w * 0.14, h * 0.66);
    for (const [x, y] of [
      [0.28, 0.84],
      [0.36, 0.82],
      [0.48, 0.98],
      [0.58, 0.86],
      [0.7, 0.88],
      [0.86, 0.66],
    ])
      pen.lineTo(w * x, h * y);
    pen.closePath();
    pen.fillStyle = shade(pen, h * 0.6, h, ['#a87848', '#5c3820', '#2c1a12']);
    pen.fill();
    pen.lineWidth = 3;
    pen.strokeStyle = '#1b1433';
    pen.stroke();
    oval(pen, w / 2, h * 0.66, w * 0.37, h * 0.12, shade(pen, h * 0.54, h * 0.78, ['#a8e07a', '#4f8a3c']));
    pen.stroke();
    drawThing(pen, sign, w / 2, h * 0.36, h * 0.5);
  };
const ISLANDS: readonly Thing[] = [
  ['palm-tree', 'green'],
  ['ancient-ruins', 'silver'],
  ['volcano', 'red'],
];

export const remote: readonly Family[] = [
  [/^sptrea\/bg(\d?)$/, (_, n) => backdrop(ground(LANDSCAPES[Math.max(0, Number(n) - 1)]))],
  [/^sptrea\/island(\d)/, (_, n) => look(330, 200, island(ISLANDS[Number(n) - 1]))],
  [
    /^sptrea\/bg_sm/,
    () =>
      look(642, 640, async (pen, w, h) => {
        plate(pen, 0, 0, w, h, { radius: 20, fill: ['#fff4d8', '#e6cc98'], rim: style.gold, width: 5, shine: 0 });
        await lettering(w, 50, '寻宝说明', inks.fire).draw(pen, w, 100);
        const lines: readonly (readonly [Thing, string])[] = [
          [['spade', 'silver'], '按住土堆，直到挖开为止'],
          [['open-treasure-chest', 'gold'], '有的藏着礼物，有的是稀世珍宝'],
          [['crossed-swords', 'red'], '有的藏着敌人，打败他们'],
          [['unlit-bomb', 'red'], '小心炸药桶！'],
          [['spyglass', 'blue'], '探宝镜能看清土堆下有什么'],
        ];
        for (const [i, [sign, text]] of lines.entries()) {
          drawThing(pen, sign, 86, 160 + 92 * i, 70);
          pen.save();
          pen.translate(142, 135 + 92 * i);
          const width = 30 * text.length;
          const ink = { fill: ['#5c3418', '#3c2010'], edge: '#fff4d8', size: 30 };
          await lettering(width, 50, text, ink).draw(pen, width, 50);
          pen.restore();
        }
      }),
  ],
  [
    /^sptrea\/banner/,
    () =>
      look(676, 130, async (pen, w, h) => {
        plate(pen, 0, 0, w, h, { radius: 14, fill: ['#6a3c1c', '#2e1a3c'], rim: style.gold, width: 3, shine: 0.15 });
        drawThing(pen, ['open-treasure-chest', 'gold'], w / 2 + 50, h / 2, 110);
        drawThing(pen, ['tied-scroll', 'gold'], w / 2 - 60, h / 2 + 10, 70);
      }),
  ],
  [
    /^sptrea\/scan_back/,
    () =>
      look(1000, 1000, (pen, w) => {
        const c = w / 2;
        oval(pen, c, c, c, c, glow(pen, c, c, c, ['rgba(120,230,255,0.05)', 'rgba(60,140,255,0.3)']));
        pen.strokeStyle = 'rgba(190,245,255,0.6)';
        pen.lineWidth = 3;
        for (const r of [160, 320, 490]) {
          pen.beginPath();
          pen.arc(c, c, r, 0, 2 * Math.PI);
          pen.stroke();
        }
      }),
  ],
  [
    /^sptrea\/scan_line/,
    () =>
      look(1000, 1000, (pen, w) => {
        const c = w / 2;
        pen.beginPath();
        pen.moveTo(c, c);
        pen.arc(c, c, c, -Math.PI / 2 - 0.5, -Math.PI / 2);
        pen.closePath();
        pen.fillStyle = glow(pen, c, c, c, ['rgba(210,250,255,0.75)', 'rgba(90,200,255,0.15)']);
        pen.fill();
      }),
  ],
];
