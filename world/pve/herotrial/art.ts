import { lair } from '../../art/lairs';
import { type Family, inks, lettering, look, thing } from '../../art/looks';

export const art: readonly Family[] = [
  [/^label_yxsl_boss/, () => lettering(130, 36, '试炼首领', inks.title)],
  [/^label_yxsl/, () => lettering(300, 76, '英雄试炼', inks.fire)],
  [/^yxsl_icon/, () => thing(91, 91, ['gladius', 'red'])],
  [/^qxdl_baoxiang1_png/, () => thing(126, 104, ['chest', 'gold'])],
  [/^yxsl_chest/, () => thing(78, 78, ['open-treasure-chest', 'gold'])],
];
export const remote: readonly Family[] = [
  [
    /yxsl_bg(\d)$/,
    (_, n) =>
      look(720, 908, (pen, w, h) => lair(pen, w, h, { country: Number(n) ? 'lava' : 'snow', y: 508, radius: 230 })),
  ],
];
