import { findCard } from '../content/cast';
import { type Pen, shade } from './canvas';
import { paintFigure } from './figures';
import { disc } from './frames';
import type { Draw } from './looks';
import { characterOf } from './people';
import { halo, landscape } from './scenery';

/** Landscapes by the camp of the card (`Card.camp`). Index 0 is the default. */
const COUNTRIES_OF_CAMPS = ['city', 'city', 'dusk', 'lava', 'snow'];

/** Draws the shadow of a figure on the ground. */
function groundShadow(pen: Pen, x: number, y: number, radius: number): void {
  pen.save();
  pen.translate(x, y);
  pen.scale(1, 0.2);
  disc(pen, 0, 0, radius, 'rgba(6,12,34,0.45)');
  pen.restore();
}

/** Fades out the left and right edges of a picture. */
function fadeSides(pen: Pen, w: number, h: number): void {
  const fade = pen.createLinearGradient(0, 0, w, 0);
  for (const [at, alpha] of [
    [0, 0],
    [0.1, 1],
    [0.9, 1],
    [1, 0],
  ])
    fade.addColorStop(at, `rgba(0,0,0,${alpha})`);
  pen.save();
  pen.globalCompositeOperation = 'destination-in';
  pen.fillStyle = fade;
  pen.fillRect(0, 0, w, h);
  pen.restore();
}

/**
 * Full-length picture of a character. With `hasLandscape`, it shows the country of his camp. Otherwise the background
 * is transparent.
 */
export const fullCard =
  (name: string, hasLandscape: boolean): Draw =>
  async (pen, w, h) => {
    const { isBeast, style } = characterOf(name);
    // Costumes have wings, which are too wide for the picture. Fade them out at the sides if there is no landscape.
    const fadesWings = !!style && !hasLandscape;
    // People stand left of the centre, so that the weapon in their hand is not cut off. A landscape has space for stars
    // and name at the bottom.
    const x = w * (isBeast || fadesWings ? 0.5 : 0.36);
    const y = h * (hasLandscape ? 0.84 : 0.93);
    const scale = w / (isBeast ? 160 : fadesWings ? 215 : hasLandscape ? 180 : 176);
    if (hasLandscape) {
      landscape(pen, w, h, `${COUNTRIES_OF_CAMPS[findCard(Number(name))?.camp ?? 0]} ${name}`, false);
      pen.fillStyle = shade(pen, 0, h, ['rgba(10,16,44,0)', 'rgba(10,16,44,0)', 'rgba(10,16,44,0.5)']);
      pen.fillRect(0, 0, w, h);
      halo(pen, x, h * 0.5, w * 0.62);
    }
    groundShadow(pen, x, y, w * 0.34);
    await paintFigure(pen, name, x, y, scale);
    if (fadesWings) fadeSides(pen, w, h);
  };
