import { glow, pseudoRandom } from './canvas';
import { paintFigure } from './figures';
import { rimmed, windowFrame } from './frames';
import { chamber } from './halls';
import { disc } from './land';
import { type Draw, type Look, look } from './looks';
import { halo, landscape } from './scenery';

/** Landscape that depends on the path of the picture. */
export const view =
  (width: number, height: number) =>
  (path: string): Look =>
    look(width, height, (pen, w, h) => landscape(pen, w, h, path));

/** Figures for the pictures. Which ones are shown depends on the path. */
const WALKERS = ['guard-maidun', 'mage-zhuli', 'princess-youdeng', 'superhero-lufeng', 'elf-muzheng', 'ninja-kuangsui'];

/** Dialog with a picture in its upper part: a landscape with players, or a hall if the screen adds its own figures. */
export const poster =
  (width: number, height: number, upper: number, heroes = 3) =>
  (path: string): Look =>
    look(width, height, async (pen, w, h) => {
      await windowFrame(pen, w, h);
      pen.beginPath();
      pen.roundRect(16, 16, w - 32, upper, 8);
      pen.clip();
      pen.translate(16, 16);
      if (!heroes) return chamber(pen, w - 32, upper * 1.5, path);
      landscape(pen, w - 32, upper * 1.15, path, false);
      const size = Math.min(upper / 250, 1.5);
      const first = Math.floor(pseudoRandom(path) * WALKERS.length);
      halo(pen, (w - 32) / 2, upper * 0.6, upper * 0.8);
      for (let i = 0; i < heroes; i++) {
        // The figure in the middle stands slightly further forward.
        const [x, ahead] = [(0.04 + (0.88 * (i + 0.5)) / heroes) * (w - 32), 1 - Math.abs((2 * i + 1) / heroes - 1)];
        const y = upper * (0.9 + 0.07 * ahead);
        const who = WALKERS[(first + i) % WALKERS.length];
        disc(pen, x, y, 62 * size, 'rgba(14,12,40,0.35)', 0.2);
        await paintFigure(pen, who, x, y, size * (1 + 0.12 * ahead));
      }
    });

/** Wide card with a golden border: a landscape at night, a figure on the right, and space for a text on the left. */
export const banner = (figure: string, country: string, size = 1, feet = 0.86): Draw =>
  rimmed(async (pen, w, h) => {
    landscape(pen, w, h, country, false);
    const dusk = pen.createLinearGradient(0, 0, w, 0);
    dusk.addColorStop(0, 'rgba(16,12,40,0.92)');
    dusk.addColorStop(0.55, 'rgba(16,12,40,0.66)');
    dusk.addColorStop(0.85, 'rgba(16,12,40,0.1)');
    pen.fillStyle = dusk;
    pen.fillRect(0, 0, w, h);
    pen.fillStyle = glow(pen, w - 130, h * 0.5, 150, ['rgba(255,226,150,0.5)', 'rgba(255,226,150,0)']);
    pen.fillRect(w - 300, 0, 300, h);
    await paintFigure(pen, figure, w - 130, h * feet, size);
  });
