import { glow, type Pen, pseudoRandom, shade, symbol } from '../../../art/canvas';
import { badge, disc, windowFrame } from '../../../art/frames';
import { type Draw, type Family, inks, type Look, lettering, look, thing } from '../../../art/looks';
import { star } from '../../../art/marks';
import { drawThing } from '../../../art/things';
import { constellationLines, constellations } from './weapons';

const blue = badge('blue');
const gold = badge('gold');
/** Icons of the three sections of `HeroSantaMainView`: hero, weapon and star map. */
const SECTION_ICONS: Readonly<Record<string, Parameters<typeof thing>[2]>> = {
  yingxiong: ['star-formation', 'gold'],
  shengqi: ['sword-array', 'silver'],
  xingtu: ['orbital', 'teal'],
};
/** Icons of the types of stones. The first one stands for all types. */
const STONE_ICONS: Parameters<typeof thing>[2][] = [
  ['gem-chain', 'gold'],
  ['fire-gem', 'red'],
  ['emerald', 'green'],
  ['saphir', 'blue'],
  ['rupee', 'gold'],
  ['gems', 'purple'],
  ['minerals', 'silver'],
];
/** Titles of the three sections. */
const TITLES = ['英雄星阶', '专属神兵', '英雄星图'];
const point: Draw = (pen, w) => {
  disc(pen, w / 2, w / 2, w / 2, glow(pen, w / 2, w / 2, w / 2, ['#fffbe0', '#ffd766', 'rgba(255,180,60,0)']));
};
const hole =
  (isOpen: boolean): Draw =>
  (pen, w) => {
    disc(pen, w / 2, w / 2, w / 2 - 1, isOpen ? '#ffe29a' : '#54628a');
    disc(pen, w / 2, w / 2, w / 2 - 4, '#0a1230');
    const colors = isOpen ? ['#2c5fae', '#12275c'] : ['#222d52', '#0d142e'];
    disc(pen, w / 2, w / 2, w / 2 - 6, glow(pen, w / 2, w / 2, w / 2, colors));
  };
const beam = (color: string): Look =>
  look(40, 6, (pen, w, h) => {
    pen.fillStyle = color;
    pen.fillRect(0, 0, w, h);
  });
const gear: Draw = (pen, w) =>
  symbol(pen, 'big-gear', 0, 0, w, ['rgba(255,226,150,0.5)', 'rgba(180,120,40,0.45)'], null);

/** Images in sprite sheets. */
export const art: readonly Family[] = [
  [/^shengjie_icon_([a-z]+)(\d+)/, (_, section, n) => thing(56, 56, SECTION_ICONS[section], n === '1' ? gold : blue)],
  [/^label_shengjie_title(\d)/, (_, n) => lettering(180, 38, TITLES[Number(n)] ?? TITLES[0], inks.title)],
  [/^shengjie_daxing([12])/, (_, n) => star(72, n === '1')],
  [/^shengjie_point1/, () => look(44, 44, point)],
  [/^shengjie_point2/, () => look(44, 44, hole(false))],
  [/^shengjie_point([78])/, (_, n) => star(72, n === '8')],
  [/^shengjie_line([123])/, (_, n) => beam(['#ffd766', '#7fd8ff', '#d79bff'][Number(n) - 1])],
  [/^shengjie_line6/, () => beam('rgba(150,170,220,0.35)')],
  [/^shengjie_weijiesuo/, () => look(60, 60, hole(false))],
  [/^shengjie_jiesuo/, () => look(60, 60, hole(true))],
  [/^shengjie_hole_/, () => look(80, 80, hole(true))],
  [/^shengjie_stone(\d)/, (_, n) => thing(66, 66, STONE_ICONS[Number(n)] ?? STONE_ICONS[0], blue)],
  [/^shengjie_hecheng/, () => thing(92, 92, ['crystal-cluster', 'purple'], blue)],
  [/^shengjie_shu/, () => thing(66, 66, ['spell-book', 'brown'])],
  [/^shengjie_bei/, () => lettering(30, 30, '被', inks.fire)],
  [/^shengjie_gear/, () => look(260, 260, gear)],
  [
    /^shengjie_pointer/,
    () =>
      look(48, 96, (pen) => {
        const needle = (inset: number, fill: Pen['fillStyle']) => {
          pen.beginPath();
          pen.moveTo(24, 2 + 2 * inset);
          pen.lineTo(44 - inset, 40);
          pen.lineTo(32 - inset, 94 - inset);
          pen.lineTo(16 + inset, 94 - inset);
          pen.lineTo(4 + inset, 40);
          pen.closePath();
          pen.fillStyle = fill;
          pen.fill();
        };
        needle(0, '#3a1c08');
        needle(3, shade(pen, 0, 96, ['#fffbe0', '#ffc24a', '#a8581a']));
      }),
  ],
];

// Images with files of their own

/** Night sky with stars. */
export const night: Draw = (pen, w, h) => {
  pen.fillStyle = shade(pen, 0, h, ['#0a1030', '#1c2a68', '#3a2a78', '#16123a']);
  pen.fillRect(0, 0, w, h);
  for (let i = 0; i < (w * h) / 2600; i++) {
    const [x, y, size] = [
      pseudoRandom(`x${i}`) * w,
      pseudoRandom(`y${i}`) * h,
      0.6 + 1.8 * pseudoRandom(`size${i}`) ** 4,
    ];
    disc(pen, x, y, size, `rgba(255,250,230,${0.3 + 0.7 * pseudoRandom(`light${i}`)})`);
  }
};
/** A cloud of light in the sky. */
export function nebula(pen: Pen, x: number, y: number, radius: number, rgb: string): void {
  disc(pen, x, y, radius, glow(pen, x, y, radius, [`rgba(${rgb},0.5)`, `rgba(${rgb},0.16)`, `rgba(${rgb},0)`]));
}
/** Draws a picture with round corners. */
const rounded =
  (draw: Draw): Draw =>
  async (pen, w, h) => {
    pen.beginPath();
    pen.roundRect(0, 0, w, h, 14);
    pen.clip();
    await draw(pen, w, h);
  };

/** Draws the line that connects the large stars around a hero. `camp` is the camp of the hero. */
function constellation(camp: number): Draw {
  return (pen) => {
    const points = constellations[camp - 1].split('|').map((point) => point.split(',').map(Number));
    pen.translate(-77, -40);
    pen.lineCap = 'round';
    for (const [width, color] of [
      [9, 'rgba(120,180,255,0.18)'],
      [2.5, 'rgba(220,235,255,0.75)'],
    ] as const) {
      pen.beginPath();
      for (const index of constellationLines[camp - 1]) pen.lineTo(points[index][0], points[index][1]);
      pen.lineWidth = width;
      pen.strokeStyle = color;
      pen.stroke();
    }
  };
}
const sky: Draw = async (pen, w, h) => {
  await night(pen, w, h);
  nebula(pen, w * 0.5, h * 0.4, 420, '110,140,255');
  nebula(pen, w * 0.2, h * 0.24, 260, '210,110,255');
  nebula(pen, w * 0.85, h * 0.3, 240, '90,220,255');
  // Platform on which the hero stands
  pen.save();
  pen.translate(w / 2, 724);
  pen.scale(1, 0.26);
  for (const [radius, color] of [
    [230, 'rgba(255,214,120,0.16)'],
    [180, 'rgba(255,226,150,0.22)'],
    [120, 'rgba(255,240,190,0.3)'],
  ] as const) {
    disc(pen, 0, 0, radius, color);
  }
  pen.restore();
};
/** Symbol of the star map. */
const chart: Draw = (pen, w) => {
  const c = w / 2;
  nebula(pen, c, c, c, '110,170,255');
  pen.strokeStyle = 'rgba(190,215,255,0.55)';
  pen.lineWidth = 3;
  for (const radius of [90, 170, 250]) {
    pen.beginPath();
    pen.arc(c, c, radius, 0, 2 * Math.PI);
    pen.stroke();
  }
  symbol(pen, 'star-formation', c - 130, c - 130, 260, ['#ffffff', '#8fd0ff'], null);
};

const pictures: Readonly<Record<string, Look>> = {
  bg: look(760, 1280, sky),
  bg1: look(560, 560, chart),
  star_bg: look(660, 380, (pen, w, h) => {
    // The image is repeated, so no star touches the left or right edge.
    pen.fillStyle = shade(pen, 0, h, ['#0a1030', '#24357c', '#2a1e5c']);
    pen.fillRect(0, 0, w, h);
    for (let i = 0; i < 160; i++) {
      disc(
        pen,
        4 + pseudoRandom(`sx${i}`) * (w - 8),
        pseudoRandom(`sy${i}`) * h,
        0.6 + 1.6 * pseudoRandom(`ss${i}`) ** 3,
        '#eaf0ff',
      );
    }
  }),
  chuilian_bg: look(
    580,
    344,
    rounded((pen, w, h) => {
      pen.fillStyle = shade(pen, 0, h, ['#1a1436', '#5a2430', '#c2591e']);
      pen.fillRect(0, 0, w, h);
      nebula(pen, w / 2, h * 0.9, 300, '255,180,70');
      drawThing(pen, ['anvil', 'silver'], w / 2, h - 40, 150);
    }),
  ),
  skill_back: look(
    640,
    610,
    rounded(async (pen, w, h) => {
      await night(pen, w, h);
      nebula(pen, 320, 302, 300, '120,130,255');
      pen.strokeStyle = 'rgba(255,220,140,0.5)';
      pen.lineWidth = 4;
      for (const radius of [168, 226]) {
        pen.beginPath();
        pen.arc(320, 302, radius, 0, 2 * Math.PI);
        pen.stroke();
      }
    }),
  ),
  compose_bg: look(
    640,
    350,
    rounded(async (pen, w, h) => {
      await night(pen, w, h);
      nebula(pen, w / 2, h * 0.6, 260, '170,110,255');
    }),
  ),
  star_lv_up: look(128, 128, (pen, w) =>
    disc(
      pen,
      w / 2,
      w / 2,
      w / 2,
      glow(pen, w / 2, w / 2, w / 2, ['#ffffff', 'rgba(255,226,140,0.7)', 'rgba(255,200,80,0)']),
    ),
  ),
};
export const skyPicture = (name: string): Look => {
  const [, camp] = /^constellation(\d)/.exec(name) ?? [];
  return camp ? look(566, 500, constellation(Number(camp))) : (pictures[name] ?? look(640, 400, windowFrame));
};
