import { write } from '../../art/canvas';
import { paintFigure } from '../../art/figures';
import { inks, type Look, look } from '../../art/looks';
import { halo, landscape } from '../../art/scenery';
import { card } from '../../content/cast';

/** Banner above the page of an activity: its title, and a hero in front of a landscape. */
export const banner = (title: string, words: string, hero: number, width = 700, height = 176): Look =>
  look(width, height, async (pen, w, h) => {
    pen.beginPath();
    pen.roundRect(0, 0, w, h, 12);
    pen.clip();
    landscape(pen, w, h * 1.4, title, false);
    halo(pen, w - 130, h / 2, h * 0.8);
    // Shows the hero from hat to belt, with his weapon
    const size = Math.min(h / 125, 1.9);
    await paintFigure(pen, card(hero).figure, w - 100 * size, 6 + 205 * size, size);
    write(pen, title, w * 0.33, h * 0.38, w * 0.56, { ...inks.fire, size: 60 });
    write(pen, words, w * 0.33, h * 0.76, w * 0.6, { ...inks.title, size: 25 });
  });
