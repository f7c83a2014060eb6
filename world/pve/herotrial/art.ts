import { shade } from '../../art/canvas';
import { type Family, inks, lettering, look, thing } from '../../art/looks';
import { halo, landscape } from '../../art/scenery';

export const art: readonly Family[] = [
  [/^label_yxsl/, () => lettering(300, 76, '英雄试炼', inks.fire)],
  [/^yxsl_icon/, () => thing(91, 91, ['gladius', 'red'])],
  [/^qxdl_baoxiang1_png/, () => thing(126, 104, ['chest', 'gold'])],
  [/^yxsl_chest/, () => thing(78, 78, ['open-treasure-chest', 'gold'])],
];
export const remote: readonly Family[] = [
  [
    /yxsl_bg(\d)$/,
    (_, n) =>
      look(720, 908, (pen, w, h) => {
        landscape(pen, w, h, Number(n) ? 'lava' : 'snow');
        halo(pen, 360, 400, 260);
        pen.fillStyle = shade(pen, 0, h, ['rgba(10,8,30,0.45)', 'rgba(10,8,30,0.05)', 'rgba(10,8,30,0.9)']);
        pen.fillRect(0, 0, w, h);
      }),
  ],
];
