import { plate, style, write } from '../../art/canvas';
import * as frames from '../../art/frames';
import { type Family, lettering, look } from '../../art/looks';
import { drawThing } from '../../art/things';
import { wordOf } from '../../art/words';
import { drawBuilding, drawDefaultBuilding } from './drawBuilding';
import { PICTURE, places } from './places';

/** Returns the scale of a building on its map. `art` is the number of its picture. */
function scaleOf(art: number): number {
  const map = Math.floor(art / 100);
  return places[map]?.find(({ id }) => id === art % 100)?.scale ?? 1;
}

/** Pictures of the maps: buildings, their names, and their locks. */
export const art: readonly Family[] = [
  [
    /^map_pic_(\d+)_png$/,
    (_, n) => {
      const scale = scaleOf(Number(n));
      return look(PICTURE.width * scale, PICTURE.height * scale, (pen) => {
        pen.scale(scale, scale);
        pen.translate(PICTURE.x, PICTURE.y);
        (drawBuilding[Number(n)] ?? drawDefaultBuilding)(pen);
      });
    },
  ],
  [
    /^label_map_\d+_png$/,
    (name) => lettering(104, 44, wordOf(name), { fill: ['#fffbe6', '#f6cf7a'], edge: '#2a1808', size: 25 }),
  ],
  // Dark band behind the name of a locked building
  [/^map_back2_png$/, () => look(104, 44, frames.band())],
  [
    /^map_icon_new_tips_png$/,
    () =>
      look(104, 38, (pen, w, h) => {
        plate(pen, 0, 0, w, h, { radius: 14, fill: ['#ffb07a', '#e0482e', '#b02a24'], rim: style.gold });
        write(pen, '新功能', w / 2, h / 2 - 1, w - 16, { size: 23, fill: ['#ffffff', '#fff0c8'], edge: '#5a1212' });
      }),
  ],
  [/^map_icon_0_png$/, () => look(74, 74, (pen) => drawThing(pen, ['padlock', 'gold'], 37, 26, 50))],
];
