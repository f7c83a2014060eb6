import { shade, write } from '../../art/canvas';
import { paintFigure } from '../../art/figures';
import { inks, type Look, look } from '../../art/looks';
import { halo, landscape } from '../../art/scenery';
import { card } from '../../content/cast';

/**
 * Picture above a fund: the title and `words` on the left, and a hero on the right. The space below `words` stays free
 * for the text or the button of the page.
 */
export const poster = (title: string, words: string, hero: number, width: number, height: number): Look =>
  look(width, height, async (pen, w, h) => {
    pen.beginPath();
    pen.roundRect(0, 0, w, h, 12);
    pen.clip();
    landscape(pen, w, h * 1.2, title);
    halo(pen, w - 160, h / 2, h * 0.6);
    pen.fillStyle = shade(pen, 0, h, ['rgba(16,12,44,0)', 'rgba(16,12,44,0.5)']);
    pen.fillRect(0, 0, w, h);
    // At this scale, the picture shows the hero with his hat and weapon.
    const size = h / 206;
    await paintFigure(pen, card(hero).figure, w - 100 * size, h + 8, size);
    write(pen, title, 230, 54, 380, { ...inks.fire, size: 64 });
    write(pen, words, 230, 116, 400, { ...inks.title, size: 26 });
  });
