import { plate, style, write } from '../../../art/canvas';
import { paintFigure } from '../../../art/figures';
import { type Family, inks, lettering, look, stamp, thing } from '../../../art/looks';
import { halo, landscape } from '../../../art/scenery';
import { card } from '../../../content/cast';

export const art: readonly Family[] = [
  [
    /^trishop_back/,
    () =>
      look(660, 240, async (pen, w, h) => {
        pen.beginPath();
        pen.roundRect(2, 2, w - 4, h - 4, 18);
        pen.save();
        pen.clip();
        landscape(pen, w, h * 1.5, 'trishop');
        halo(pen, 140, h / 2, h * 0.8);
        await paintFigure(pen, card(309).figure, 140, 380, 1.95);
        pen.restore();
        pen.lineWidth = 5;
        pen.strokeStyle = style.gold[0];
        pen.stroke();
        write(pen, '惊喜礼包', 430, 92, 380, { ...inks.fire, size: 72 });
        write(pen, '恰逢其时，限时半价', 430, 166, 380, { ...inks.title, size: 28 });
      }),
  ],
  [/^trishop_more/, () => thing(88, 88, ['present', 'purple'])],
  [/^trishop_yigoumai/, () => stamp('已购买')],
  [
    /^trishop_tag/,
    () =>
      look(144, 36, (pen, w, h) => plate(pen, 0, 0, w, h, { radius: 9, fill: ['#e2553f', '#b52a22'], shine: 0.25 })),
  ],
  [/^trishop_half/, () => lettering(144, 36, '五折特惠', { ...inks.title, size: 23 })],
];
