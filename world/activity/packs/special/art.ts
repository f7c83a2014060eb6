import { plate, style, write } from '../../../art/canvas';
import { type Family, inks, lettering, look } from '../../../art/looks';
import { drawThing, type Thing } from '../../../art/things';
import { banner } from '../../framework/banner';

/** A card with a colored header for the name. */
const card = (head: readonly string[], height: number) =>
  look(228, 434, (pen, w, h) => {
    plate(pen, 0, 0, w, h, { radius: 14, fill: style.paper, rim: style.gold, width: 4, shine: 0.5, isSoft: true });
    plate(pen, 6, 6, w - 12, height, { radius: 10, fill: head, shine: 0.25, isSoft: true });
  });
const tag = (width: number, fill: readonly string[]) =>
  look(width, 30, (pen, w, h) => plate(pen, 0, 0, w, h, { radius: 9, fill, shine: 0.25 }));

const things: readonly Thing[] = [
  ['ticket', 'gold'],
  ['crystal-growth', 'teal'],
  ['open-treasure-chest', 'gold'],
  ['cut-diamond', 'blue'],
  ['spell-book', 'purple'],
];

export const art: readonly Family[] = [
  [
    /^xsthlb_banner/,
    () =>
      look(700, 344, async (pen, w, h) => {
        await banner('', '', 402, w, h).draw(pen, w, h);
        for (const [i, one] of things.entries()) drawThing(pen, one, 78 + 92 * i, h - 64, i === 2 ? 128 : 92);
        write(pen, '限时特惠', 264, 96, 440, { ...inks.fire, size: 92 });
        write(pen, '超值礼包，限时限量', 264, 180, 420, { ...inks.title, size: 32 });
      }),
  ],
  [/^xsthlb_libao_01/, () => card(['#3d6fc4', '#27488c'], 41)],
  [/^xsthlb_libao_02/, () => card(['#c4478f', '#7c2468'], 50)],
  [/^xsthlb_tag/, () => tag(96, ['#e2553f', '#b52a22'])],
  [/^xsthlb_tehui/, () => lettering(96, 30, '特惠', { ...inks.title, size: 20 })],
  [/^xsthlb_chaozhi/, () => lettering(92, 30, '超值', { ...inks.fire, size: 24 })],
  [
    /^xsthlb_xian/,
    () =>
      look(120, 3, (pen, w, h) => {
        pen.fillStyle = '#b52a22';
        pen.fillRect(0, 0, w, h);
      }),
  ],
];
