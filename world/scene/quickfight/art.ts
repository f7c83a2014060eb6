import { style } from '../../art/canvas';
import * as frames from '../../art/frames';
import { type Family, inks, type Look, lettering, look, thing } from '../../art/looks';
import { portrait } from '../../art/people';

/** A figure, and an empty speech bubble. The client writes the text into the bubble. */
export const quickFightPictures: readonly Look[] = [
  look(240, 232, portrait('201', { hasSky: false })),
  look(350, 150, (pen) => {
    const puffs: readonly (readonly [x: number, y: number, r: number])[] = [
      [60, 78, 44],
      [120, 54, 48],
      [190, 50, 46],
      [256, 58, 46],
      [300, 82, 40],
      [230, 96, 44],
      [150, 98, 44],
    ];
    for (const [rim, color] of [
      [4, style.edge],
      [2, '#e8c88c'],
      [0, '#fffaf0'],
    ] as const)
      for (const [x, y, r] of puffs) frames.disc(pen, x, y, r + rim, color);
    for (const [x, y, r] of [
      [34, 124, 11],
      [14, 142, 6],
    ]) {
      frames.disc(pen, x, y, r + 2, '#e8c88c');
      frames.disc(pen, x, y, r, '#fffaf0');
    }
  }),
];

export const art: readonly Family[] = [
  [
    /^kszd_huodong/,
    () =>
      look(124, 50, async (pen, w, h) => {
        await frames.band('160,40,30', 0.95, 0.15)(pen, w, h);
        await lettering(w, h, '次数加成', inks.title).draw(pen, w, h);
      }),
  ],
  [/^kszd_chongbang/, () => thing(78, 78, ['podium', 'gold'], frames.badge('red'))],
];
