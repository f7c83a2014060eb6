import { figure } from '../../art/canvas';
import { type Family, look } from '../../art/looks';
import { poster, view } from '../../art/poster';
import { landscape } from '../../art/scenery';

/** Invitations, and what the channels reward. */
export const remote: readonly Family[] = [
  [/^share\/bg$/, poster(680, 760, 210, 4)],
  [/^fxyl\/yqpj_bg$/, poster(660, 680, 340)],
  [/^haiwai\//, poster(660, 690, 658)],
  [
    /^fxyl\/fxyl_bg_/,
    (path) =>
      look(694, 280, (pen, w, h) => {
        pen.beginPath();
        pen.roundRect(0, 0, w, h, 14);
        pen.clip();
        landscape(pen, w, h, path);
      }),
  ],
  [/^share\/share_\d/, view(500, 400)],
  [
    /^share\/share_ren_(\d)/,
    (_, step) =>
      look(200, 220, async (pen) => {
        pen.drawImage(await figure('backhand-index-pointing-up-light'), 10, 20 - 16 * Number(step), 180, 180);
      }),
  ],
];
