import { type Colors, type Pen, plate, shade, style, write } from '../../art/canvas';
import { disc } from '../../art/frames';
import { chamber } from '../../art/halls';
import { type Draw, type Family, inks, lettering, look, sliced } from '../../art/looks';
import { banner } from '../../art/poster';
import { nameOf } from './tables';

/** Colours of the gold, silver and bronze medals. */
const METALS: readonly (readonly [rim: Colors, face: Colors])[] = [
  [
    ['#fff6cf', '#f0b53a', '#9a5a12'],
    ['#ffe07a', '#e0921c', '#b8660c'],
  ],
  [
    ['#ffffff', '#b9c6dc', '#5f7094'],
    ['#e6eefb', '#9fb0cc', '#7486a8'],
  ],
  [
    ['#ffe0c2', '#cf8148', '#6f3514'],
    ['#eeab74', '#b5642e', '#8a431a'],
  ],
];

/** Draws one end of the ribbon below a medal. */
function ribbonEnd(pen: Pen, x: number, slant: number): void {
  pen.beginPath();
  pen.moveTo(x - 11, 40);
  pen.lineTo(x + 11, 40);
  pen.lineTo(x + 11 + slant, 74);
  pen.lineTo(x + slant, 67);
  pen.lineTo(x - 11 + slant, 74);
  pen.closePath();
  pen.fillStyle = shade(pen, 40, 74, ['#e2483e', '#93201f']);
  pen.strokeStyle = style.edge;
  pen.lineWidth = 3;
  pen.stroke();
  pen.fill();
}

/** Hero and landscape on the banner of each ranking. */
const HEROES = [
  ['prince-mailian', 'desert'],
  ['superhero-lufeng', 'lava'],
  ['elf-qingshi', 'dusk'],
  ['guard-yanshan', 'forest'],
  ['elf-waque', 'snow'],
  ['mage-hedi', 'city'],
] as const;
/** Draws the background of the rankings, a hall of fame. */
const hallOfFame: Draw = (pen, w, h) => {
  chamber(pen, w, h, 'dusk honours');
  pen.fillStyle = shade(pen, 0, h, ['rgba(30,20,70,0.3)', 'rgba(40,24,84,0.55)', 'rgba(14,10,44,0.8)']);
  pen.fillRect(0, 0, w, h);
};
/** Draws the background of a row in the list of a ranking's rewards. */
const rewardRow =
  (fill: Colors): Draw =>
  (pen, w, h) => {
    plate(pen, 0, 0, w, h, { radius: 12, fill, rim: ['#e8c88c', '#b08a4c'], width: 2, shine: 0.5, isSoft: true });
    pen.fillStyle = 'rgba(122,74,18,0.16)';
    pen.fillRect(10, 120, w - 20, 2);
  };

export const remote: readonly Family[] = [
  [
    /^rank\/banner(\d*)/,
    (_, n) => {
      const [hero, country] = HEROES[Number(n)];
      return look(704, 250, banner(hero, country));
    },
  ],
  [/^rank\/bg/, () => look(720, 1560, hallOfFame)],
];
export const art: readonly Family[] = [
  [/^phb_title_(\d)/, (_, type) => lettering(44 * nameOf(Number(type)).length, 54, nameOf(Number(type)), inks.title)],
  [/^phb_stage_(\d)/, (_, type) => lettering(320, 50, `${nameOf(Number(type))}奖励`, inks.title)],
  [/^pxb_di01/, () => sliced(600, 255, 20, 20, rewardRow(style.paper))],
  [/^pxb_di02/, () => sliced(600, 255, 20, 20, rewardRow(['#d9dcec', '#b9bfd8']))],
  [/^pxb_noRank/, () => lettering(150, 44, '虚位以待', { ...inks.tab, size: 24 })],
  // Medals of the first three ranks
  [
    /^(?:gonghui_(?:bqian|xz)0|jtz_)([123])_png/,
    (_, place) =>
      look(72, 76, (pen) => {
        const [rim, face] = METALS[Number(place) - 1];
        ribbonEnd(pen, 24, -7);
        ribbonEnd(pen, 48, 7);
        disc(pen, 36, 32, 31, style.edge);
        disc(pen, 36, 32, 29, shade(pen, 3, 61, rim));
        disc(pen, 36, 32, 22, style.edge);
        disc(pen, 36, 32, 21, shade(pen, 11, 53, face));
        write(pen, place, 36, 32, 40, { size: 34, fill: ['#ffffff', '#fff3d5'], edge: style.edge, width: 5 });
      }),
  ],
];
