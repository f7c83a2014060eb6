import { ZsVipCVO } from '../../../src/charge/vipcontact/tables';
import { ItemGiftCVO } from '../../../src/items/stores/tables';
import { glow, shade } from '../../art/canvas';
import { paintFigure } from '../../art/figures';
import { type Family, inks, lettering, look } from '../../art/looks';
import { drawThing } from '../../art/things';
import { findCard } from '../../content/cast';
import { good, registerGoods, VIP } from '../../content/goods';
import { gift, heroItem } from '../../content/ids';
import { block } from '../../tables/write';
import type { WorldFeature } from '../../WorldFeature';

/**
 * Total recharge in diamonds from which a player sees the contact card. The home screen checks the total only when the
 * VIP level rises. So this must be the amount of a VIP level, here VIP 7.
 */
const MIN_RECHARGE = VIP[6];
/** Id of the hero in the picture of the contact person. */
const CONTACT_HERO = 302;

/** Id of the gift box whose items the contact card shows. */
const GIFT = gift(24);
registerGoods([good(GIFT, 'VIP专属礼盒', 3000, 6, 'gift-trap', 'gold', '专属管家赠予VIP的礼盒')]);

const gifts = block(
  ItemGiftCVO,
  [
    'gold,1000',
    `item,${heroItem(210)},1`,
    'item,40000001,20',
    'item,40000032,50',
    'item,40000022,50',
    'coin,5000000',
  ].map(($_gains, i) => ({ $_itemBase: GIFT, $_index: i + 1, $_gains })),
);

/** The contact cards of two channels. `PlatformConst` lists the names of all channels. */
const contacts = block(
  ZsVipCVO,
  ['def', 'pelask'].map(($_name) => ({
    $_name,
    $_chongzhi: MIN_RECHARGE,
    $_isShow: 1,
    $_img: 'zsvip_steward_png',
    $_contact: 'steward@quorvale',
  })),
);

const art: readonly Family[] = [
  [
    /^zsvip_steward/,
    () =>
      look(612, 270, async (pen, w, h) => {
        pen.beginPath();
        pen.roundRect(0, 0, w, h, 12);
        pen.clip();
        pen.fillStyle = shade(pen, 0, h, ['#4b3a86', '#1e1844']);
        pen.fillRect(0, 0, w, h);
        pen.fillStyle = glow(pen, 170, 140, 220, ['rgba(255,226,150,0.7)', 'rgba(255,200,110,0)']);
        pen.fillRect(0, 0, w, h);
        await paintFigure(pen, findCard(CONTACT_HERO)?.figure ?? '', 170, 300, 1.5);
        drawThing(pen, ['queen-crown', 'gold'], 440, 104, 130);
        drawThing(pen, ['envelope', 'gold'], 440, 206, 70);
      }),
  ],
  [/^label_zsvip_title/, () => lettering(240, 48, '专属管家', inks.fire)],
  [/^label_zsvip_gift/, () => lettering(200, 40, 'VIP专属礼盒', inks.title)],
  [/^label_btn_zsvip_copy/, () => lettering(110, 36, '复制', inks.button)],
];

export const vipContact: WorldFeature = {
  tables: { f_getZsVip: [contacts], item_gift_data: [gifts] },
  texts: { zsvipIV: { 1: '尊敬的贵宾，感谢您对冒险之旅的支持！专属管家随时为您服务，联系他即可领取下方礼盒。' } },
  art,
};
