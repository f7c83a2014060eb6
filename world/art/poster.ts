import { windowFrame } from './frames';
import { type Look, look } from './looks';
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
