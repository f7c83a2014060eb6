import { glow, shade } from '../../art/canvas';
import { type Draw, type Family, look } from '../../art/looks';
import { landscape } from '../../art/scenery';
import { drawThing } from '../../art/things';

/** A hill at dusk, with the banners of those who have come to hunt. */
const hill: Draw = (pen, w, h) => {
  landscape(pen, w, h, 'dusk');
  pen.fillStyle = shade(pen, 0, h, ['rgba(20,8,40,0.25)', 'rgba(40,14,40,0.2)', 'rgba(14,8,30,0.75)']);
  pen.fillRect(0, 0, w, h);
  pen.fillStyle = glow(pen, w / 2, h * 0.42, w * 0.62, ['rgba(255,176,96,0.6)', 'rgba(255,110,70,0)']);
  pen.fillRect(0, 0, w, h);
  for (const [x, size] of [
    [56, 120],
    [w - 56, 120],
  ]) {
    drawThing(pen, ['knight-banner', 'red'], x, h * 0.27, size);
  }
  pen.fillStyle = 'rgba(20,10,24,0.5)';
  pen.beginPath();
  pen.ellipse(w / 2, h * 0.45, w * 0.4, 52, 0, 0, 2 * Math.PI);
  pen.fill();
};

export const remote: readonly Family[] = [[/^gboss\/back/, () => look(720, 1560, hill)]];
