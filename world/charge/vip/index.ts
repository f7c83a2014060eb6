/*
 * Draws the VIP cards and labels and registers them with the tables, texts and server part. The
 * patterns must match the picture names that `tables.ts` writes into its rows: level 4 has
 * `vip_card_2`, so its card is drawn with grade 2.
 */
import { type Family, inks, lettering, look, thing } from '../../art/looks';
import type { WorldFeature } from '../../WorldFeature';
import { card } from './art';
import { vipServer as server } from './server';
import { privileges, specialOf, vipLevels } from './tables';

const art: readonly Family[] = [
  [/^vip_card_(\d)/, (_, grade) => look(706, 156, card(Number(grade)))],
  [/^vip_dot/, () => thing(22, 22, ['round-star', 'gold'])],
  [
    /^label_vip_special_(\d+)/,
    (_, level) => {
      const text = specialOf(Number(level));
      // The width grows with the text: level 2 advertises 挂机金币+10%, which has 8 characters and
      // gets a width of 224.
      return lettering(28 * text.length, 36, text, inks.title);
    },
  ],
  [/^label_vip_word/, () => lettering(54, 30, 'VIP', inks.fire)],
  [/^label_vip_need_/, () => lettering(98, 34, '再充值', inks.title)],
  [/^label_vip_needto/, () => lettering(210, 34, '钻石即可升级为', inks.title)],
  [/^label_vip_unlocks/, () => lettering(126, 36, '专属特权', inks.title)],
  [/^label_vip_daily/, () => lettering(156, 38, '每日奖励', inks.button)],
];

export const vip: WorldFeature = {
  server,
  tables: { f_getVip: [vipLevels], f_getVipPrivilege: [privileges] },
  texts: {
    chargeIV: { 28: '达到VIP{0}才能购买此礼包，是否前往充值？', 33: '特权', 34: '专属礼包' },
    activityIV: { 19: '{0}钻石购买' },
  },
  art,
};
