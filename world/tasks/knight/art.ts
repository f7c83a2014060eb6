import { paintFigure } from '../../art/figures';
import * as frames from '../../art/frames';
import { type Family, inks, lettering, look, sign } from '../../art/looks';
import { landscape } from '../../art/scenery';
import { card } from '../../content/cast';

export const art: readonly Family[] = [
  // The hero whom the player can win. The client shows rays of light behind him.
  [
    /^mbrw_kuang_(\d+)/,
    (_, hero) =>
      look(680, 440, async (pen, w, h) => {
        await paintFigure(pen, card(Number(hero)).figure, w / 2, h - 28, 1.75);
        pen.translate(18, h - 20);
        return frames.band()(pen, w - 36, 6);
      }),
  ],
  // `art/remote.ts` draws this picture at twice the size that is given here.
  [/^aimtask_mbrw_scene/, () => look(316, 200, (pen, w, h) => landscape(pen, w, h, 'mbrw'))],
  [/^mbrw_desc/, () => lettering(240, 52, '骑士任务', inks.title)],
  [/^mbrw_check/, () => sign(48, 48, 'magnifying-glass')],
];
