import { plate, style } from '../../../art/canvas';
import { disc } from '../../../art/frames';
import { type Family, look, thing } from '../../../art/looks';

export const art: readonly Family[] = [
  [
    /^fkgwc_kuai(\d)/,
    (_, n) =>
      look(170, 45, (pen, w, h) =>
        plate(pen, 0, 0, w, h, {
          radius: 10,
          rim: style.gold,
          width: 2,
          shine: 0.25,
          fill: n === '0' ? ['#c4478f', '#7c2468'] : ['#3d6fc4', '#27488c'],
        }),
      ),
  ],
  [/^fkgwc_car/, () => thing(80, 80, ['shopping-cart', 'gold'])],
  [
    /^fkgwc_count/,
    () =>
      look(32, 32, (pen, w, h) => {
        disc(pen, w / 2, h / 2, 15, '#ffeebc');
        disc(pen, w / 2, h / 2, 13, '#d8342c');
      }),
  ],
];
