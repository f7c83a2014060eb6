import { findCard } from '../content/cast';
import { type Pen, shade } from './canvas';
import { paintFigure } from './figures';
import { disc } from './frames';
import type { Draw } from './looks';
import { characterOf } from './people';
import { halo, landscape } from './scenery';

/** Background of the cards of each camp. */
const HOMES = ['city', 'city', 'dusk', 'lava', 'snow'];

function floor(pen: Pen, x: number, y: number, radius: number): void {
  pen.save();
  pen.translate(x, y);
  pen.scale(1, 0.2);
  disc(pen, 0, 0, radius, 'rgba(6,12,34,0.45)');
  pen.restore();
}

/** Full-length picture of a figure. Without `isAtHome`, the background stays transparent, because the card provides one. */
export const fullCard =
  (name: string, isAtHome: boolean): Draw =>
  async (pen, w, h) => {
    const { isBeast } = characterOf(name);
    // Stars and the name are at the bottom of a card, and the figure's weapon must not be cut off at the edge.
    const [x, y] = [w * (isBeast ? 0.5 : isAtHome ? 0.36 : 0.38), h * (isAtHome ? 0.84 : 0.93)];
    const unit = w / (isBeast ? 160 : isAtHome ? 180 : 166);
    if (isAtHome) {
      landscape(pen, w, h, `${HOMES[findCard(Number(name))?.camp ?? 0]} ${name}`, false);
      pen.fillStyle = shade(pen, 0, h, ['rgba(10,16,44,0)', 'rgba(10,16,44,0)', 'rgba(10,16,44,0.5)']);
      pen.fillRect(0, 0, w, h);
      halo(pen, x, h * 0.5, w * 0.62);
    }
    floor(pen, x, y, w * 0.34);
    await paintFigure(pen, name, x, y, unit);
  };
