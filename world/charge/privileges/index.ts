import { glow, plate, style, symbol, write } from '../../art/canvas';
import { type Family, inks, lettering, look } from '../../art/looks';
import { drawThing, type Thing } from '../../art/things';
import type { WorldFeature } from '../../WorldFeature';
import { privilegeServer as server } from './server';
import { nameOf, privilegeCards } from './tables';

/** Symbol on the medal of each privilege card. */
const signs: readonly Thing[] = [
  ['fast-arrow', 'orange'],
  ['gladius', 'red'],
  ['card-pickup', 'purple'],
  ['scroll-quill', 'brown'],
  ['sands-of-time', 'gold'],
];
/** Text of each badge: the card's value as a percentage of its price. */
const RETURN_RATES = ['300%', '400%', '500%'];

const art: readonly Family[] = [
  [/^gztq_di0(\d)/, (_, n) => lettering(120, 38, nameOf(Number(n)), inks.plain)],
  [
    /^gztq_xuanzhang0(\d)/,
    (_, n) =>
      look(130, 130, (pen, w, h) => {
        pen.fillStyle = glow(pen, w / 2, h / 2, w / 2, ['rgba(255,210,110,0.9)', 'rgba(255,190,80,0)']);
        pen.fillRect(0, 0, w, h);
        symbol(pen, 'laurels', 4, 8, 122, ['#ffe9a0', '#c98a22'], '#4d2a05');
        drawThing(pen, signs[Number(n) - 1] ?? signs[0], w / 2, h / 2 - 4, 74);
      }),
  ],
  [
    /^gztq_fanli_per_(\d)/,
    (_, n) =>
      look(136, 36, (pen, w, h) => {
        plate(pen, 0, 0, w, h, { radius: 9, fill: ['#ff7a5c', '#c92f2b'], rim: style.gold, width: 2, shine: 0.2 });
        const ink = { fill: ['#fffbe6', '#ffd75e'], edge: '#5a1408' };
        write(pen, `返利${RETURN_RATES[Number(n) - 1] ?? ''}`, w / 2, h / 2, w - 12, { ...ink, size: 22 });
      }),
  ],
  [/^gztq_forever/, () => lettering(120, 60, '永久', inks.fire)],
];

export const privileges: WorldFeature = {
  server,
  tables: { f_getTequan: [privilegeCards] },
  texts: {
    chargeIV: {
      13: '剩余{0}天',
      14: '是否花费{0}钻石购买{1}？',
      15: '已到期',
      16: '快速战斗每日免费+{0}次、可购买+{1}次\n的特权已经失效，续费后立即恢复！',
      17: '日常副本付费次数+{0}、免费次数+{1}\n的特权已经失效，续费后立即恢复！',
      18: '每天赠送招募券的特权已经失效，\n续费后立即恢复！',
      19: '悬赏时间缩短{0}%、奖励增加{1}%\n的特权已经失效，续费后立即恢复！',
      31: '每天赠送两小时收益的特权已经失效，\n续费后立即恢复！',
    },
  },
  art,
};
