import { glow, shade, style } from './canvas';
import { paintFigure } from './figures';
import { windowFrame } from './frames';
import { type Draw, type Look, look } from './looks';
import { landscape } from './scenery';

/** A country of its own for each path. */
export const view =
  (width: number, height: number) =>
  (path: string): Look =>
    look(width, height, (pen, w, h) => landscape(pen, w, h, path));

/** A window with a view of the country in its upper part. */
export const poster =
  (width: number, height: number, upper: number) =>
  (path: string): Look =>
    look(width, height, async (pen, w, h) => {
      await windowFrame(pen, w, h);
      pen.beginPath();
      pen.roundRect(16, 16, w - 32, upper, 8);
      pen.clip();
      pen.translate(16, 16);
      landscape(pen, w - 32, upper, path);
    });

/** A wide card in a golden rim: a country at night, a figure to the right, and room for letters to the left. */
export const banner =
  (figure: string, country: string, size = 1): Draw =>
  async (pen, w, h) => {
    const rim = () => {
      pen.beginPath();
      pen.roundRect(3, 3, w - 6, h - 6, 14);
    };
    pen.save();
    rim();
    pen.clip();
    landscape(pen, w, h, country);
    const dusk = pen.createLinearGradient(0, 0, w, 0);
    dusk.addColorStop(0, 'rgba(16,12,40,0.92)');
    dusk.addColorStop(0.55, 'rgba(16,12,40,0.66)');
    dusk.addColorStop(0.85, 'rgba(16,12,40,0.1)');
    pen.fillStyle = dusk;
    pen.fillRect(0, 0, w, h);
    pen.fillStyle = glow(pen, w - 130, h * 0.5, 150, ['rgba(255,226,150,0.5)', 'rgba(255,226,150,0)']);
    pen.fillRect(w - 300, 0, 300, h);
    await paintFigure(pen, figure, w - 130, h * 0.86, size);
    pen.restore();
    pen.strokeStyle = shade(pen, 0, h, style.gold);
    pen.lineWidth = 4;
    rim();
    pen.stroke();
  };
