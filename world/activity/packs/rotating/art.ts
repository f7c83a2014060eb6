import { glow, plate, style, write } from '../../../art/canvas';
import { paintFigure } from '../../../art/figures';
import { type Family, inks, lettering, look, stamp } from '../../../art/looks';
import { halo, landscape } from '../../../art/scenery';
import { card } from '../../../content/cast';
import { homeIcon } from '../../../home/icons/art';
import { pairs } from './tables';

const pairOf = (n: string) => pairs[Number(n) - 1] ?? pairs[0];
const nameOf = (n: string, side: string) => pairOf(n).packs[Number(side) - 1]?.name ?? '';

/**
 * Background of the screen: a hero in front of a landscape, and the area for the packs below. `hero` is 1 for players
 * with a male main role, and 2 for players with a female one.
 */
const poster = (n: string, hero: string) =>
  look(700, 950, async (pen, w, h) => {
    const { name, heroes } = pairOf(n);
    pen.beginPath();
    pen.roundRect(2, 2, w - 4, h - 4, 22);
    pen.save();
    pen.clip();
    landscape(pen, w, 700, name);
    halo(pen, w / 2, 270, 300);
    await paintFigure(pen, card(heroes[Number(hero) - 1] ?? heroes[0]).figure, w / 2, 436, 1.6);
    plate(pen, -10, 486, w + 20, h, { fill: ['#4a2a8c', '#2a1c62', '#171240'], rim: style.gold, width: 5, shine: 0 });
    pen.fillStyle = glow(pen, w / 2, 700, 340, ['rgba(255,190,240,0.3)', 'rgba(255,170,240,0)']);
    pen.fillRect(0, 492, w, h);
    pen.restore();
    pen.beginPath();
    pen.roundRect(3, 3, w - 6, h - 6, 22);
    pen.lineWidth = 5;
    pen.strokeStyle = '#e9b44c';
    pen.stroke();
    write(pen, name, w / 2, 62, 480, { ...inks.fire, size: 76 });
  });

export const art: readonly Family[] = [
  [/^xjhl_icon_(\d)/, (_, n) => homeIcon(pairOf(n).icon, '献礼')],
  [/^xjhl_bought/, () => stamp('已购买')],
  [/^xjhl_text/, () => lettering(520, 48, '两份献礼，三倍价值', { ...inks.title, size: 34 })],
  [
    /^xjhl_choice_(\d)/,
    (_, side) =>
      look(316, 112, (pen, w, h) => {
        const fill = side === '1' ? ['#4f86dc', '#284a94'] : ['#cc5fb2', '#7a2a78'];
        plate(pen, 0, 0, w, h, { radius: 18, fill, rim: style.gold, width: 4, shine: 0.22 });
      }),
  ],
  [/^xjhl_plain_(\d)_(\d)/, (_, n, side) => lettering(260, 60, nameOf(n, side), { ...inks.tab, size: 36 })],
  [/^xjhl_chosen_(\d)_(\d)/, (_, n, side) => lettering(280, 70, nameOf(n, side), { ...inks.fire, size: 48 })],
];

export const remote: readonly Family[] = [[/^xjhl\/bg_(\d)_(\d)/, (_, n, hero) => poster(n, hero)]];
