import { style } from '../../art/canvas';
import { paintFigure } from '../../art/figures';
import { plated } from '../../art/frames';
import { type Family, look } from '../../art/looks';
import { halo } from '../../art/scenery';

/** Pictures of the window that recommends an offer: a woman, and the panel with her words in front of her. */
export const tipPictures: readonly Family[] = [
  [
    /^tuisongtip\/role/,
    () =>
      look(720, 620, async (pen) => {
        halo(pen, 360, 330, 300);
        await paintFigure(pen, 'princess-youdeng', 360, 660, 3);
      }),
  ],
  [
    /^tuisongtip\/back/,
    () => look(616, 260, plated({ fill: style.paper, rim: style.gold, width: 5, radius: 18, shine: 0.2 })),
  ],
];
