import { glow, plate, shade, style } from '../../art/canvas';
import { paintFigure } from '../../art/figures';
import { hollow, windowFrame } from '../../art/frames';
import { type Draw, type Family, inks, lettering, look } from '../../art/looks';
import { landscape } from '../../art/scenery';
import { drawThing, type Thing } from '../../art/things';
import { badgeOf } from '../dungeon/art';
import { camps, difficultyNames } from './tables';

interface Look {
  country: string;
  thing: Thing;
  /** Figure of the hero who stands in the landscape, on the left. The button with the bonus can cover the right side. */
  hero: string;
}
const looks: Readonly<Record<string, Look>> = {
  1: { country: 'forest', thing: ['sun', 'gold'], hero: 'superhero-yaoji' },
  2: { country: 'dusk', thing: ['moon', 'blue'], hero: 'supervillain-yuesuo' },
  3: { country: 'lava', thing: ['flame', 'red'], hero: 'superhero-chizhen' },
};
const placeOf = (camp: string) => camps[Number(camp) as keyof typeof camps];

const gate =
  (camp: string): Draw =>
  async (pen, w, h) => {
    const { country, hero, thing } = looks[camp];
    pen.save();
    pen.beginPath();
    pen.roundRect(2, 2, w - 4, h - 4, 14);
    pen.clip();
    landscape(pen, w, h * 1.1, country, false);
    pen.fillStyle = glow(pen, 104, 110, 190, ['rgba(255,240,190,0.6)', 'rgba(255,220,140,0)']);
    pen.fillRect(0, 0, w, h);
    await paintFigure(pen, hero, 104, h + 60, 1.25);
    plate(pen, 216, 132, 330, 58, { radius: 12, fill: ['rgba(14,10,40,0.7)', 'rgba(14,10,40,0.55)'], shine: 0 });
    // The client shows the effect of an open dungeon around this emblem.
    drawThing(pen, thing, 545, 100, 104);
    pen.translate(218, 40);
    await lettering(230, 76, placeOf(camp).dungeon, { ...inks.title, size: 46 }).draw(pen, 230, 76);
    pen.restore();
    hollow(style.gold)(pen, w, h);
  };
/** A hall with a window for each of the three camps. */
const hall: Draw = (pen, w, h) => {
  pen.fillStyle = shade(pen, 0, h, ['#2b3566', '#2f2a5c', '#241d48', '#15112f']);
  pen.fillRect(0, 0, w, h);
  const width = 150;
  for (const [i, [light, deep]] of WINDOWS.entries()) {
    const x = w / 2 + 230 * (i - 1);
    const arch = (inset: number) => {
      pen.beginPath();
      pen.moveTo(x - width / 2 + inset, 372);
      pen.lineTo(x - width / 2 + inset, 120);
      pen.quadraticCurveTo(x - width / 2 + inset, 40 + inset, x, 8 + inset);
      pen.quadraticCurveTo(x + width / 2 - inset, 40 + inset, x + width / 2 - inset, 120);
      pen.lineTo(x + width / 2 - inset, 372);
      pen.closePath();
    };
    arch(0);
    pen.fillStyle = shade(pen, 0, 372, ['#7a73b4', '#3b3570']);
    pen.fill();
    arch(10);
    pen.fillStyle = shade(pen, 0, 372, [light, deep]);
    pen.fill();
    pen.strokeStyle = 'rgba(20,14,48,0.75)';
    pen.lineWidth = 5;
    pen.stroke();
    pen.beginPath();
    for (const y of [110, 200, 290]) {
      pen.moveTo(x - width / 2 + 10, y);
      pen.lineTo(x + width / 2 - 10, y);
    }
    pen.moveTo(x, 20);
    pen.lineTo(x, 372);
    pen.stroke();
  }
  // Darken the windows, because the screen shows texts in front of them.
  pen.fillStyle = shade(pen, 0, 372, ['rgba(22,16,52,0.35)', 'rgba(22,16,52,0.7)']);
  pen.fillRect(0, 0, w, 372);
  for (const x of [0, w - 34]) {
    pen.fillStyle = shade(pen, 0, h, ['#6d67a8', '#3a3570', '#1c183f']);
    pen.fillRect(x, 0, 34, h);
    pen.fillStyle = 'rgba(255,240,200,0.18)';
    pen.fillRect(x + 8, 0, 6, h);
  }
};
/** Colours of the three windows, from left to right. Each window has one colour at its top and one at its bottom. */
const WINDOWS = [
  ['#ffe9a8', '#b5772c'],
  ['#bcd3ff', '#3d55b4'],
  ['#ffc09a', '#a3392f'],
] as const;

export const art: readonly Family[] = [
  [/^lgmj_camp_(\d)/, (_, camp) => look(640, 212, gate(camp))],
  [/^lgmj_icon_(\d)/, (_, camp) => look(120, 120, (pen) => drawThing(pen, looks[camp].thing, 60, 60, 112))],
  [/^lgmj_title_(\d)/, (_, camp) => lettering(260, 76, placeOf(camp).dungeon, { ...inks.title, size: 54 })],
  [/^lgmj_debuff_(\d)/, () => look(50, 50, (pen) => drawThing(pen, ['broken-shield', 'purple'], 25, 25, 48))],
  [/^lgmj_diff_(\d+)/, (_, n) => look(96, 98, badgeOf(Number(n), difficultyNames[Number(n) - 1] ?? n))],
];
export const remote: readonly Family[] = [
  [/^campdun\/bg_01/, () => look(720, 960, windowFrame)],
  [/^campdun\/bg$/, () => look(720, 1560, hall)],
];
