import { glow, plate, shade, style } from '../../art/canvas';
import { paintFigure } from '../../art/figures';
import { hollow } from '../../art/frames';
import { backdrop, type Draw, type Family, inks, lettering, look, thing } from '../../art/looks';
import { landscape } from '../../art/scenery';
import { drawThing, type Thing } from '../../art/things';
import { card } from '../../content/cast';
import { teachers } from './tables';

/** Endings of the picture names `zzxy_boss_…`: the teachers' card ids, and `0` and `none` for two placeholders. */
export const bossNames = ['0', 'none', ...teachers.map(({ boss }) => `${boss}`)];
const GRADES = ['', '见习', '普通', '优秀', '精英', '大师', '传奇'];
const FRAMES = [style.silver, ['#7cc9ff', '#2f7fd6', '#184a90'], ['#dd9bff', '#9a48d8', '#582290'], style.gold];

const portrait =
  (boss: number): Draw =>
  async (pen, w, h) => {
    pen.save();
    pen.beginPath();
    pen.roundRect(0, 0, w, h, 8);
    pen.clip();
    landscape(pen, w, h * 1.3, 'desert');
    pen.fillStyle = glow(pen, w / 2, h / 2, w * 0.6, ['rgba(255,236,180,0.7)', 'rgba(60,40,120,0.4)']);
    pen.fillRect(0, 0, w, h);
    await paintFigure(pen, card(boss).figure, w / 2, h, 0.52);
    pen.restore();
  };
const roundButton = (word: string, ...sign: Thing) =>
  look(96, 104, async (pen, w, h) => {
    plate(pen, 10, 2, 76, 76, { radius: 38, fill: ['#3a5596', '#1b2c5c'], rim: style.gold, width: 3, shine: 0.2 });
    drawThing(pen, sign, w / 2, 40, 56);
    pen.translate(0, 76);
    await lettering(w, 28, word, { ...inks.title, size: 21 }).draw(pen, w, h - 76);
  });

/** Background: a hall with pillars on both sides and a shining floor. */
const hall =
  (light: string, deep: string): Draw =>
  (pen, w, h) => {
    pen.fillStyle = shade(pen, 0, h, ['#131a38', deep, '#0d1128']);
    pen.fillRect(0, 0, w, h);
    pen.fillStyle = glow(pen, w / 2, h * 0.46, w * 0.75, [light, 'rgba(0,0,0,0)']);
    pen.fillRect(0, 0, w, h);
    for (const [x, width] of [
      [-20, 92],
      [96, 54],
      [w - 150, 54],
      [w - 72, 92],
    ]) {
      const column = pen.createLinearGradient(x, 0, x + width, 0);
      for (const [at, color] of [
        [0, '#1c2650'],
        [0.35, '#54659f'],
        [1, '#141b3a'],
      ] as const)
        column.addColorStop(at, color);
      pen.fillStyle = column;
      pen.fillRect(x, 150, width, h * 0.46);
      plate(pen, x - 10, 130, width + 20, 34, { radius: 6, fill: [...style.gold], width: 0, shine: 0.2 });
      plate(pen, x - 10, 150 + h * 0.46, width + 20, 34, { radius: 6, fill: [...style.gold], width: 0, shine: 0.2 });
    }
    const floor = h * 0.58;
    pen.fillStyle = shade(pen, floor, h, ['rgba(120,140,220,0.35)', 'rgba(10,14,36,0.95)']);
    pen.fillRect(0, floor, w, h - floor);
  };
/** A double door with light between its wings. */
const gate =
  (light: string, wood: readonly string[]): Draw =>
  (pen, w, h) => {
    pen.save();
    pen.beginPath();
    pen.moveTo(12, h);
    pen.lineTo(12, h * 0.36);
    pen.quadraticCurveTo(12, 10, w / 2, 10);
    pen.quadraticCurveTo(w - 12, 10, w - 12, h * 0.36);
    pen.lineTo(w - 12, h);
    pen.closePath();
    pen.fillStyle = shade(pen, 0, h, [...wood]);
    pen.fill();
    pen.lineWidth = 14;
    pen.strokeStyle = shade(pen, 0, h, style.gold);
    pen.stroke();
    pen.clip();
    pen.lineWidth = 5;
    pen.strokeStyle = 'rgba(10,10,30,0.45)';
    for (let x = 46; x < w; x += 38) {
      pen.beginPath();
      pen.moveTo(x, 0);
      pen.lineTo(x, h);
      pen.stroke();
    }
    pen.fillStyle = glow(pen, w / 2, h * 0.55, w * 0.42, [light, 'rgba(0,0,0,0)']);
    pen.fillRect(0, 0, w, h);
    pen.restore();
    drawThing(pen, ['winged-sword', 'gold'], w / 2, h * 0.45, 130);
  };
const path: Draw = (pen, w, h) => {
  pen.fillStyle = shade(pen, 0, h, ['rgba(255,240,180,0)', 'rgba(255,240,180,0.9)']);
  pen.beginPath();
  pen.moveTo(w * 0.35, 0);
  pen.lineTo(w * 0.65, 0);
  pen.lineTo(w * 0.65, h - 30);
  pen.lineTo(w, h - 30);
  pen.lineTo(w / 2, h);
  pen.lineTo(0, h - 30);
  pen.lineTo(w * 0.35, h - 30);
  pen.fill();
};

const BLUE = ['#31508f', '#1c2f62'] as const;
const RED = ['#8f3140', '#571826'] as const;
export const art: readonly Family[] = [
  [
    new RegExp(`^zzxy_boss_(${teachers.map(({ boss }) => boss).join('|')})_png`),
    (_, n) => look(94, 94, portrait(Number(n))),
  ],
  [/^zzxy_boss_none/, () => thing(220, 270, ['cowled', 'silver'])],
  [/^zzxy_boss_/, () => thing(94, 94, ['cowled', 'silver'])],
  [/^zzxy_biankuang([1-4])_png/, (_, n) => look(106, 106, hollow(FRAMES[Number(n) - 1]))],
  [/^zzxy_biankuang/, () => look(106, 106, hollow(style.silver))],
  [/^label_zzxy_quality_([1-6])_png/, (_, n) => lettering(110, 48, GRADES[Number(n)], inks.fire)],
  [/^label_zzxy_quality/, () => lettering(110, 48, GRADES[1], inks.fire)],
  [/^label_zzxy_baonu/, () => lettering(110, 44, '暴怒', inks.fire)],
  [/^label_zzxy_chengjie/, () => lettering(110, 44, '惩戒', inks.fire)],
  [/^label_zzxy_tips2/, () => lettering(460, 44, '按住大门，拉出巨兽导师', { ...inks.title, size: 28 })],
  [/^label_zzxy_tips/, () => lettering(460, 44, '荣耀之门，必遇精英导师', inks.fire)],
  [/^zzxy_shang/, () => lettering(60, 36, '受伤', { ...inks.fire, size: 26 })],
  [/^zzxy_share/, () => roundButton('分享', 'megaphone', 'orange')],
  [/^zzxy_award/, () => roundButton('战绩', 'laurels-trophy', 'gold')],
  [/^zzxy_chongbang/, () => look(112, 96, (pen) => drawThing(pen, ['podium-winner', 'gold'], 56, 46, 84))],
  [/^zzxy_ticket/, () => thing(44, 44, ['ticket', 'teal'])],
  [/^zzxy_orb_blue/, () => thing(56, 56, ['crystal-ball', 'blue'])],
  [/^zzxy_orb_red/, () => thing(56, 56, ['crystal-ball', 'red'])],
  [/^zzxy_crest/, () => thing(56, 56, ['rank-3', 'gold'])],
  [/^zzxy_men1/, () => look(320, 390, gate('rgba(120,200,255,0.95)', BLUE))],
  [/^zzxy_men/, () => look(320, 390, gate('rgba(255,170,110,0.95)', RED))],
  [/^zzxy_finger/, () => thing(84, 84, ['pointing', 'orange'])],
  [/^zzxy_path/, () => look(30, 260, path)],
];
/** Darkens the edges, so that the texts are easy to read. */
const veil: Draw = (pen, w, h) => {
  pen.fillStyle = shade(pen, 0, h, [
    'rgba(8,12,30,0.8)',
    'rgba(8,12,30,0.1)',
    'rgba(8,12,30,0.1)',
    'rgba(8,12,30,0.85)',
    'rgba(8,12,30,0.95)',
  ]);
  pen.fillRect(0, 0, w, h);
};
export const remote: readonly Family[] = [
  [/^warcollege\/bg1$/, () => backdrop(veil)],
  [
    /^warcollege\/bg$/,
    () =>
      backdrop(async (pen, w, h) => {
        await hall('rgba(255,214,140,0.55)', '#2c3768')(pen, w, h);
        await veil(pen, w, h);
      }),
  ],
  [/^warcollege\/summon_blue/, () => backdrop(hall('rgba(110,180,255,0.6)', '#20366e'))],
  [/^warcollege\/summon_red/, () => backdrop(hall('rgba(255,140,100,0.6)', '#5a2336'))],
];
