import { glow, plate, shade, style } from '../../art/canvas';
import { paintFigure } from '../../art/figures';
import { badge, disc, type FrameColor } from '../../art/frames';
import { disc as shadow } from '../../art/land';
import { type Draw, type Family, inks, lettering, look, thing } from '../../art/looks';
import { drawThing, type Thing } from '../../art/things';
import { NAME_WIDTH, technologies } from './tables';

/** Icons of the technologies by id. */
const icons: Readonly<Record<number, Thing>> = {
  11: ['broadsword', 'silver'],
  12: ['crossed-swords', 'red'],
  13: ['rune-sword', 'purple'],
  21: ['breastplate', 'silver'],
  22: ['checked-shield', 'blue'],
  31: ['gem-pendant', 'teal'],
  32: ['magic-shield', 'purple'],
  41: ['muscle-up', 'orange'],
  42: ['healing', 'green'],
  43: ['round-potion', 'red'],
  51: ['notebook', 'brown'],
  52: ['treasure-map', 'brown'],
  53: ['diploma', 'gold'],
};
/**
 * Colours of each type of technologies. `light` is the colour of the points that mark the reached levels. Its three
 * numbers are the amounts of red, green and blue. `face` is the colour behind the icons.
 */
const colors: Readonly<Record<string, readonly [light: string, face: FrameColor]>> = {
  a: ['255,140,90', 'gold'],
  b: ['120,180,255', 'blue'],
  c: ['130,230,120', 'blue'],
  d: ['255,214,110', 'gold'],
};
export const words: Readonly<Record<string, string>> = {
  gjjc: '攻击科技',
  dkjc: '防御科技',
  ssjc: '生命科技',
  xljc: '收益科技',
  zwkq: '暂未开启',
};
/** Light around the point of a reached level. `strength` is the opacity of its centre, 0 to 1. */
const halo =
  (letter: string, strength: number, radius: number): Draw =>
  (pen, w) => {
    const [light] = colors[letter];
    pen.fillStyle = glow(pen, w / 2, w / 2, radius, [`rgba(${light},${strength})`, `rgba(${light},0)`]);
    pen.fillRect(0, 0, w, w);
  };

/** Colours of a tab's background, from top to bottom. 1 is a normal tab, 2 the selected one, 3 a locked one. */
const tabColors: Readonly<Record<string, readonly string[]>> = {
  1: ['#4d76b8', '#25427a'],
  2: ['#ffd98a', '#c98a2c'],
  3: ['#7d8494', '#474c5a'],
};
export const art: readonly Family[] = [
  [
    /^jtkj_anniu(\d)/,
    (_, n) =>
      look(160, 66, (pen, w, h) => {
        pen.fillStyle = shade(pen, 0, h, [...tabColors[n]]);
        pen.strokeStyle = n === '2' ? '#fff2cf' : style.edge;
        pen.lineWidth = 3;
        pen.beginPath();
        pen.roundRect(2, 2, w - 4, h - 4, 12);
        pen.fill();
        pen.stroke();
      }),
  ],
  [/^jtkj_(gjjc|dkjc|ssjc|xljc|zwkq)/, (_, name) => lettering(140, 36, words[name], { ...inks.button, size: 26 })],
  [
    /^jtkj_name_(\d+)/,
    (_, id) => {
      const name = technologies.find((one) => one.id === Number(id))?.name ?? '';
      return lettering(NAME_WIDTH, 28, name, { ...inks.button, size: 22 });
    },
  ],
  [
    /^jtkj_jiantou/,
    () =>
      // The client places the left edge of the picture, and the arrow is at the right.
      look(67, 14, (pen, w, h) => {
        pen.fillStyle = '#ffe08a';
        pen.beginPath();
        pen.moveTo(w - 22, h);
        pen.lineTo(w - 11, 0);
        pen.lineTo(w, h);
        pen.fill();
      }),
  ],
  [/^jtkj_kong/, () => look(16, 16, (pen) => disc(pen, 8, 8, 6, 'rgba(10,14,34,0.75)'))],
  [/^jtkj_chilun/, () => thing(112, 112, ['cog', 'silver'])],
  [
    /^jtkj_lan/,
    () =>
      look(708, 131, (pen, w, h) => {
        pen.fillStyle = shade(pen, 0, h, ['#33487c', '#1c2a52']);
        pen.strokeStyle = '#7f9bd8';
        pen.lineWidth = 2;
        pen.beginPath();
        pen.roundRect(1, 1, w - 2, h - 2, 14);
        pen.fill();
        pen.stroke();
        pen.fillStyle = 'rgba(255,255,255,0.05)';
        pen.fillRect(126, 66, 400, 2);
      }),
  ],
  [/^jtkj_([a-d])\d_png/, (_, letter) => look(16, 16, (pen) => disc(pen, 8, 8, 6.5, `rgb(${colors[letter][0]})`))],
];

/** The picture at the top of the screen: two members in a workshop. */
const workshop: Draw = async (pen, w, h) => {
  const ground = h * 0.8;
  pen.fillStyle = shade(pen, 0, h, ['#1c2450', '#39306a', '#5b3a58']);
  pen.fillRect(0, 0, w, h);
  pen.globalAlpha = 0.4;
  drawThing(pen, ['gears', 'silver'], 100, 100, 200);
  drawThing(pen, ['gears', 'brown'], w - 80, 90, 150);
  pen.globalAlpha = 1;
  pen.fillStyle = shade(pen, ground, h, ['#6b4658', '#2b1c3c']);
  pen.fillRect(0, ground, w, h - ground);
  const light = ['rgba(255,214,130,0.95)', 'rgba(255,150,60,0.5)', 'rgba(255,110,50,0)'];
  pen.fillStyle = glow(pen, w * 0.6, h * 0.6, w * 0.44, light);
  pen.fillRect(0, 0, w, h);
  for (const [who, x] of [
    ['mage-hedi', 0.26],
    ['superhero-chizhen', 0.44],
  ] as const) {
    shadow(pen, w * x, h * 0.93, 62, 'rgba(20,10,30,0.4)', 0.2);
    await paintFigure(pen, who, w * x, h * 0.93, 1.2);
  }
  drawThing(pen, ['spell-book', 'purple'], w * 0.12, h * 0.8, 96);
  drawThing(pen, ['anvil', 'silver'], w * 0.65, h * 0.72, 168);
  drawThing(pen, ['rune-sword', 'gold'], w * 0.65, h * 0.34, 84);
};
/** The background of the tabs and the list, with a bench at its lower end. */
const floor: Draw = (pen, w, h) => {
  const bench = h * 0.82;
  pen.fillStyle = shade(pen, 0, h, ['#2b2148', '#191430']);
  pen.fillRect(0, 0, w, h);
  pen.strokeStyle = 'rgba(160,180,255,0.08)';
  pen.lineWidth = 2;
  for (let x = 0; x <= w; x += 60) for (let y = 0; y <= h; y += 60) pen.strokeRect(x, y, 60, 60);
  const light = ['rgba(255,206,130,0.5)', 'rgba(255,160,90,0.16)', 'rgba(255,140,80,0)'];
  pen.fillStyle = glow(pen, w / 2, bench - 70, w * 0.6, light);
  pen.fillRect(0, 0, w, h);
  pen.fillStyle = shade(pen, bench, h, ['#5c3a34', '#2a1a2c']);
  pen.fillRect(0, bench, w, h - bench);
  plate(pen, -10, bench - 10, w + 20, 30, { radius: 6, fill: ['#c98a54', '#84502f'], shine: 0.2 });
  for (const [what, x, size] of [
    [['scroll-unfurled', 'gold'], 0.17, 104],
    [['round-potion', 'teal'], 0.33, 90],
    [['gears', 'silver'], 0.54, 170],
    [['spyglass', 'brown'], 0.76, 90],
    [['notebook', 'blue'], 0.89, 84],
  ] as const) {
    drawThing(pen, what, w * x, bench - 4 - size * 0.46, size);
  }
};
export const remote: readonly Family[] = [
  [/^gscience\/banner/, () => look(720, 300, workshop)],
  [/^gscience\/bg/, () => look(720, 916, floor)],
  [
    /^gscience\/back_([a-d])/,
    (_, letter) => look(88, 88, async (pen) => void (await badge(colors[letter][1])(pen, 88, 88))),
  ],
  [/^gscience\/icon_(\d+)/, (_, id) => thing(72, 72, icons[Number(id)])],
  [/^gscience\/jtkj_([a-d])(\d?)/, (_, letter, n) => look(70, 70, n ? halo(letter, 0.35, 17) : halo(letter, 0.6, 12))],
];
