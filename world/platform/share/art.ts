import { characterIcon } from '../../art/canvas';
import { type Family, inks, lettering, look } from '../../art/looks';
import { banner, poster, view } from '../../art/poster';

const FIGURES = ['princess-youdeng', 'guard-maidun', 'mage-zhuli'];
/** Numbers of the banners with the button on the left. */
const BUTTON_LEFT = ['1', '12'];

/** Title and text of each notice. */
const NOTICES: Partial<Record<string, readonly [title: string, text: string]>> = {
  notice1: ['新的伙伴在等你', '前往招募，壮大你的队伍'],
  notice2: ['世界快讯', '看看各地又发生了什么'],
};

/** Images of invitations and channel rewards. */
export const remote: readonly Family[] = [
  [/^share\/bg$/, poster(680, 760, 210, 4)],
  [/^fxyl\/yqpj_bg$/, poster(660, 680, 340)],
  [
    /^haiwai\/(\w*)/,
    (path, name) =>
      look(660, 690, async (pen, w, h) => {
        pen.save();
        await poster(w, h, 658)(path).draw(pen, w, h);
        pen.restore();
        const [title = '', text = ''] = NOTICES[name] ?? [];
        pen.translate(30, 46);
        await lettering(600, 90, title, { ...inks.title, size: 68 }).draw(pen, 600, 90);
        pen.translate(0, 92);
        await lettering(600, 50, text, { ...inks.title, size: 34 }).draw(pen, 600, 50);
      }),
  ],
  // Buttons and rewards are on the left of some banners and on the right of the others. A figure is at the opposite
  // end.
  [
    /^fxyl\/fxyl_bg_(\d+)/,
    (path, n) =>
      look(694, 280, (pen, w, h) => {
        if (!BUTTON_LEFT.includes(n)) {
          pen.translate(w, 0);
          pen.scale(-1, 1);
        }
        return banner(FIGURES[Number(n) % FIGURES.length], path, 1.25)(pen, w, h);
      }),
  ],
  [/^share\/share_\d/, view(500, 400)],
  [
    /^share\/share_ren_(\d)/,
    (_, step) =>
      look(200, 220, async (pen) => {
        pen.drawImage(await characterIcon('backhand-index-pointing-up-light'), 10, 20 - 16 * Number(step), 180, 180);
      }),
  ],
];
