import { glow, style, symbol, write } from '../../art/canvas';
import { type Family, inks, lettering, look } from '../../art/looks';
import { drawThing, type Thing } from '../../art/things';
import type { WorldFeature } from '../../WorldFeature';

/** Pictures of the diamond packs, in ascending order of value. */
const packs: readonly Thing[] = [
  ['cut-diamond', 'blue'],
  ['gems', 'blue'],
  ['crystal-cluster', 'blue'],
  ['swap-bag', 'purple'],
  ['knapsack', 'red'],
  ['chest', 'silver'],
  ['locked-chest', 'brown'],
  ['open-treasure-chest', 'gold'],
  ['jewel-crown', 'gold'],
];

const art: readonly Family[] = [
  [
    /^recharge_(\d)/,
    (_, n) =>
      look(140, 130, (pen, w, h) => {
        const pack = packs[Number(n) - 1] ?? packs[0];
        drawThing(pen, pack, w / 2, h / 2 - 6, 112);
        // Draws single diamonds in front of the picture, more of them for larger packs.
        for (let i = 0; i < Number(n); i++)
          drawThing(pen, ['cut-diamond', 'blue'], w / 2 + (i - (Number(n) - 1) / 2) * 14, h - 16, 26);
      }),
  ],
  [
    /^recharge_shine/,
    () =>
      look(200, 170, (pen, w, h) => {
        pen.fillStyle = glow(pen, w / 2, h / 2, w / 2, ['rgba(126,190,255,0.55)', 'rgba(90,140,255,0)']);
        pen.fillRect(0, 0, w, h);
      }),
  ],
  [
    /^recharge_double/,
    () =>
      look(80, 62, (pen, w, h) => {
        symbol(pen, 'ribbon', 4, -6, 72, ['#ff7a5c', '#c92f2b'], style.edge);
        write(pen, '双倍', w / 2, h * 0.3, w - 20, { size: 22, fill: ['#fffbe6', '#ffd75e'], edge: '#5a1408' });
      }),
  ],
  [/^label_recharge_need_/, () => lettering(90, 34, '，再充值', inks.title)],
  [/^label_recharge_needto/, () => lettering(150, 34, '钻石升级为', inks.title)],
  [/^label_recharge_title/, () => lettering(180, 44, '充值中心', inks.title)],
  [/^label_recharge_gift/, () => lettering(52, 26, '首充赠', inks.title)],
];

export const recharge: WorldFeature = {
  texts: { chargeIV: { 27: '钻石', 29: '首次购买每档钻石额外赠送同等数量；每充值1元可获得10点VIP经验' } },
  art,
};
