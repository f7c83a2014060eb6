import { shade, style, write } from '../../art/canvas';
import { hollow } from '../../art/frames';
import { type Family, inks, look } from '../../art/looks';
import { landscape } from '../../art/scenery';
import { drawThing } from '../../art/things';
import { entrances } from './list';

/** By their addresses: a wide view of a country, with the sign of the mode and its name. */
export const entrancePictures: readonly Family[] = [
  [
    /^fubenenter\/(\d+)$/,
    (_, id) =>
      look(688, 204, (pen, w, h) => {
        const entrance = entrances.find((one) => one.id === Number(id));
        if (!entrance) return;
        pen.save();
        pen.beginPath();
        pen.roundRect(2, 2, w - 4, h - 4, 12);
        pen.clip();
        landscape(pen, w, h, `${entrance.country}_${id}`);
        pen.fillStyle = shade(pen, 0, h, ['rgba(6,12,34,0.1)', 'rgba(6,12,34,0.45)']);
        pen.fillRect(0, 0, w, h);
        drawThing(pen, entrance.thing, 572, 88, 150);
        pen.restore();
        write(pen, entrance.name, 124, 158, 220, { size: 44, ...inks.title });
        hollow(style.gold)(pen, w, h);
      }),
  ],
];
