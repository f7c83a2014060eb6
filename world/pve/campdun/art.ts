import { glow, plate, shade, style } from '../../art/canvas';
import { paintFigure } from '../../art/figures';
import { hollow, windowFrame } from '../../art/frames';
import { type Draw, type Family, inks, lettering, look } from '../../art/looks';
import { landscape } from '../../art/scenery';
import { drawThing, type Thing } from '../../art/things';
import { badgeOf } from '../dungeon/art';
import { camps, names } from './tables';

interface Look {
  country: string;
  thing: Thing;
  /** Who stands in front of it. */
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
    const { country, hero } = looks[camp];
    pen.save();
    pen.beginPath();
    pen.roundRect(2, 2, w - 4, h - 4, 14);
    pen.clip();
    landscape(pen, w, h * 1.1, country);
    pen.fillStyle = glow(pen, 530, 110, 190, ['rgba(255,240,190,0.6)', 'rgba(255,220,140,0)']);
    pen.fillRect(0, 0, w, h);
    await paintFigure(pen, hero, 530, h + 74, 1.5);
    plate(pen, 216, 132, 330, 58, { radius: 12, fill: ['rgba(14,10,40,0.7)', 'rgba(14,10,40,0.55)'], shine: 0 });
    pen.translate(218, 40);
    await lettering(230, 76, placeOf(camp).dungeon, { ...inks.title, size: 46 }).draw(pen, 230, 76);
    pen.restore();
    hollow(style.gold)(pen, w, h);
  };
/** A hall with the light of all three camps. */
const hall: Draw = (pen, w, h) => {
  pen.fillStyle = shade(pen, 0, h, ['#25305f', '#3d3470', '#2a2152', '#15112f']);
  pen.fillRect(0, 0, w, h);
  for (const [i, color] of ['255,214,120', '120,150,255', '255,120,90'].entries()) {
    const x = w * (0.18 + 0.32 * i);
    pen.fillStyle = glow(pen, x, h * 0.12, w * 0.42, [`rgba(${color},0.5)`, `rgba(${color},0)`]);
    pen.fillRect(0, 0, w, h);
  }
  for (const x of [0.04, 0.96]) {
    pen.fillStyle = shade(pen, 0, h, ['#5d5896', '#3a3570', '#1c183f']);
    pen.fillRect(x * w - 30, 0, 60, h);
    pen.fillStyle = 'rgba(255,240,200,0.2)';
    pen.fillRect(x * w - 22, 0, 7, h);
  }
};

export const art: readonly Family[] = [
  [/^lgmj_camp_(\d)/, (_, camp) => look(640, 212, gate(camp))],
  [/^lgmj_icon_(\d)/, (_, camp) => look(120, 120, (pen) => drawThing(pen, looks[camp].thing, 60, 60, 112))],
  [/^lgmj_title_(\d)/, (_, camp) => lettering(260, 76, placeOf(camp).dungeon, { ...inks.title, size: 54 })],
  [/^lgmj_debuff_(\d)/, () => look(50, 50, (pen) => drawThing(pen, ['broken-shield', 'purple'], 25, 25, 48))],
  [/^lgmj_diff_(\d+)/, (_, n) => look(96, 98, badgeOf(Number(n), names[Number(n) - 1] ?? n))],
];
export const remote: readonly Family[] = [
  [/^campdun\/bg_01/, () => look(720, 960, windowFrame)],
  [/^campdun\/bg$/, () => look(720, 1560, hall)],
];
