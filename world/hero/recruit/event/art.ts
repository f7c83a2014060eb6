import { GRADES, shade } from '../../../art/canvas';
import { paintFigure } from '../../../art/figures';
import * as frames from '../../../art/frames';
import { rays, rock } from '../../../art/lairs';
import { type Family, inks, lettering, look, thing } from '../../../art/looks';
import { gradeOf } from '../../../art/marks';
import { halo, landscape } from '../../../art/scenery';
import { featuredOf } from './tables';

/** Positions and scales of the featured heroes: [x, y, scale]. The second one is the best and stands in front. */
const PLACES = [
  [218, 318, 1.45],
  [448, 500, 2],
  [588, 232, 1.1],
] as const;

/** Pictures by file name: background and title of an event's page. */
export const eventPictures: readonly Family[] = [
  [
    /^jyzh\/draw(\d)$/,
    (_, event) =>
      look(720, 908, async (pen, w, h) => {
        const cards = featuredOf(Number(event));
        const country = ['city', 'dusk', 'lava'][cards[1].camp - 1];
        landscape(pen, w, h, country, false);
        pen.fillStyle = shade(pen, 0, h, ['rgba(10,16,44,0.2)', 'rgba(10,16,44,0.25)', 'rgba(8,14,34,0.95)']);
        pen.fillRect(0, 0, w, h);
        for (const i of [2, 0, 1]) {
          const [x, y, size] = PLACES[i];
          halo(pen, x, y - 90 * size, 130 * size);
          if (i === 1) rays(pen, x, y - 90 * size, 330, '255,226,160');
          rock(pen, x, y - 4, 72 * size, country);
          await paintFigure(pen, cards[i].figure, x, y, size);
        }
      }),
  ],
  [
    /^jyzh\/title(\d)$/,
    () =>
      look(320, 130, async (pen, w) => {
        await lettering(w, 76, '限时招募', inks.fire).draw(pen, w, 76);
        pen.translate(0, 80);
        await frames.band('120,40,20', 0.85, 0.2)(pen, w, 44);
        await lettering(w, 44, '图中英雄概率提升', inks.title).draw(pen, w, 40);
      }),
  ],
];

/** The quality that is stamped on a large card. */
const qualityMark = (letter: string) => {
  const [light, middle] = GRADES[gradeOf(letter)];
  // The client shows the same image for SS and SSR, so the image says "SS+".
  const text = letter === 'ss' ? 'SS+' : letter.toUpperCase();
  return lettering(150, 110, text, { fill: ['#ffffff', light, middle], edge: '#1c1030' });
};

export const art: readonly Family[] = [
  [/^hero_book_level_([a-z]+)/, (_, letter) => qualityMark(letter)],
  [/^jyzh_icon/, () => thing(91, 91, ['three-friends', 'orange'])],
  [/^jyzh_leiji/, () => thing(78, 78, ['open-treasure-chest', 'gold'])],
];
