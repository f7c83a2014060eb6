import { glow, pseudoRandom } from './canvas';
import { paintFigure } from './figures';
import { rimmed, windowFrame } from './frames';
import { chamber } from './halls';
import { disc } from './land';
import { type Draw, type Look, look } from './looks';
import { halo, landscape } from './scenery';

/** Picture of a landscape. The path of the picture determines which one. */
export const view =
  (width: number, height: number) =>
  (path: string): Look =>
    look(width, height, (pen, w, h) => landscape(pen, w, h, path));

/** Heroes on posters. The path of the picture determines which of them are shown. */
const HEROES = ['guard-maidun', 'mage-zhuli', 'princess-youdeng', 'superhero-lufeng', 'elf-muzheng', 'ninja-kuangsui'];

/**
 * Background of a dialog with a picture of the height `pictureHeight` in its upper part. The picture shows heroes in a
 * landscape. If `heroes` is 0, it shows an empty hall, because the screen adds its own figures.
 */
export const poster =
  (width: number, height: number, pictureHeight: number, heroes = 3) =>
  (path: string): Look =>
    look(width, height, async (pen, w, h) => {
      await windowFrame(pen, w, h);
      pen.beginPath();
      pen.roundRect(16, 16, w - 32, pictureHeight, 8);
      pen.clip();
      pen.translate(16, 16);
      if (!heroes) return chamber(pen, w - 32, pictureHeight * 1.5, path);
      landscape(pen, w - 32, pictureHeight * 1.15, path, false);
      const size = Math.min(pictureHeight / 250, 1.5);
      const first = Math.floor(pseudoRandom(path) * HEROES.length);
      halo(pen, (w - 32) / 2, pictureHeight * 0.6, pictureHeight * 0.8);
      for (let i = 0; i < heroes; i++) {
        // The figure in the middle stands slightly further forward.
        const forward = 1 - Math.abs((2 * i + 1) / heroes - 1);
        const x = (0.04 + (0.88 * (i + 0.5)) / heroes) * (w - 32);
        const y = pictureHeight * (0.9 + 0.07 * forward);
        const figure = HEROES[(first + i) % HEROES.length];
        disc(pen, x, y, 62 * size, 'rgba(14,12,40,0.35)', 0.2);
        await paintFigure(pen, figure, x, y, size * (1 + 0.12 * forward));
      }
    });

/**
 * Wide picture with a golden border: a landscape with a figure on the right. The left side is darkened for a text.
 * `country` is the kind of landscape, such as "desert". `feet` is the position of the figure's feet as a fraction of
 * the height.
 */
export const banner = (figure: string, country: string, size = 1, feet = 0.86): Draw =>
  rimmed(async (pen, w, h) => {
    landscape(pen, w, h, country, false);
    const darkness = pen.createLinearGradient(0, 0, w, 0);
    darkness.addColorStop(0, 'rgba(16,12,40,0.92)');
    darkness.addColorStop(0.55, 'rgba(16,12,40,0.66)');
    darkness.addColorStop(0.85, 'rgba(16,12,40,0.1)');
    pen.fillStyle = darkness;
    pen.fillRect(0, 0, w, h);
    pen.fillStyle = glow(pen, w - 130, h * 0.5, 150, ['rgba(255,226,150,0.5)', 'rgba(255,226,150,0)']);
    pen.fillRect(w - 300, 0, 300, h);
    await paintFigure(pen, figure, w - 130, h * feet, size);
  });
