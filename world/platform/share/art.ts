import { figure } from '../../art/canvas';
import { type Family, look } from '../../art/looks';
import { banner, poster, view } from '../../art/poster';

const HOSTS = ['princess-youdeng', 'guard-maidun', 'mage-zhuli'];
/** The banners whose button is on the left. */
const BUTTON_LEFT = ['1', '12'];

/** Invitations, and what the channels reward. */
export const remote: readonly Family[] = [
  [/^share\/bg$/, poster(680, 760, 210, 4)],
  [/^fxyl\/yqpj_bg$/, poster(660, 680, 340)],
  [/^haiwai\//, poster(660, 690, 658)],
  // Buttons and gifts stand to the left on some, to the right on the others; somebody waits at the other end.
  [
    /^fxyl\/fxyl_bg_(\d+)/,
    (path, n) =>
      look(694, 280, (pen, w, h) => {
        if (!BUTTON_LEFT.includes(n)) {
          pen.translate(w, 0);
          pen.scale(-1, 1);
        }
        return banner(HOSTS[Number(n) % HOSTS.length], path, 1.25)(pen, w, h);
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
