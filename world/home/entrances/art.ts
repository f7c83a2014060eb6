import { shade, style, write } from '../../art/canvas';
import { paintFigure } from '../../art/figures';
import { hollow } from '../../art/frames';
import { rays } from '../../art/lairs';
import { type Family, inks, look } from '../../art/looks';
import { landscape } from '../../art/scenery';
import { drawThing } from '../../art/things';
import { entrances } from './list';

/** Who stands for a mode, and how large; others have its sign. */
const FACES: Readonly<Record<number, readonly [figure: string, size: number]>> = {
  1: ['elf-waque', 1],
  2: ['ninja-kuangsui', 1],
  3: ['mage-zhuli', 1],
  4: ['guard-maidun', 1],
  5: ['superhero-lufeng', 1],
  9: ['guard-yanshan', 1],
  11: ['mage-hedi', 1],
  13: ['boss-octopus', 1.2],
  14: ['boss-tiger', 1.3],
  15: ['boss-moai', 1.2],
};

/** By their addresses: a wide view of a country, with somebody or the sign of the mode, and its name. */
export const entrancePictures: readonly Family[] = [
  [
    /^fubenenter\/(\d+)$/,
    (_, id) =>
      look(688, 204, async (pen, w, h) => {
        const entrance = entrances.find((one) => one.id === Number(id));
        if (!entrance) return;
        pen.save();
        pen.beginPath();
        pen.roundRect(2, 2, w - 4, h - 4, 12);
        pen.clip();
        landscape(pen, w, h * 1.2, `${entrance.country}_${id}`, false);
        pen.fillStyle = shade(pen, 0, h, ['rgba(6,12,34,0.1)', 'rgba(6,12,34,0.45)']);
        pen.fillRect(0, 0, w, h);
        rays(pen, 572, 92, 230, '255,232,170');
        const [who, size] = FACES[entrance.id] ?? [];
        if (who) await paintFigure(pen, who, 572, 194, size ?? 1);
        else drawThing(pen, entrance.thing, 572, 88, 150);
        pen.restore();
        write(pen, entrance.name, 124, 158, 220, { size: 44, ...inks.title });
        hollow(style.gold)(pen, w, h);
      }),
  ],
];
