import { shade } from '../../art/canvas';
import { paintFigure } from '../../art/figures';
import { tab } from '../../art/frames';
import { type Draw, type Family, look } from '../../art/looks';
import { halo, landscape } from '../../art/scenery';
import { drawThing } from '../../art/things';
import { heroes } from '../../content/cast';

/** Banner with four heroes in a forest. */
const banner: Draw = async (pen, w, h) => {
  pen.beginPath();
  pen.roundRect(0, 0, w, h, 14);
  pen.clip();
  landscape(pen, w, h * 1.25, 'forest', false);
  halo(pen, 534, 150, 130);
  for (const [i, place] of [70, 165, 260, 355].entries()) {
    await paintFigure(pen, heroes[[2, 14, 7, 20][i]].figure, place, h - 22 - 10 * (i % 2), 0.95);
  }
  pen.fillStyle = shade(pen, h * 0.8, h, ['rgba(20,12,40,0)', 'rgba(20,12,40,0.5)']);
  pen.fillRect(0, 0, w, h);
};

export const art: readonly Family[] = [
  [/^jtyz_icon_bg(\d)/, (_, n) => look(206, 56, tab(n === '2'))],
  [
    /^jtyz_baoxiang(\d)/,
    (_, state) =>
      look(171, 139, (pen) => drawThing(pen, [state === '2' ? 'open-treasure-chest' : 'chest', 'gold'], 85, 70, 132)),
  ],
];
export const remote: readonly Family[] = [[/^gonghui\/help/, () => look(640, 310, banner)]];
