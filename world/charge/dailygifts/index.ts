import { banner } from '../../activity/framework/banner';
import { write } from '../../art/canvas';
import { lightPlate } from '../../art/frames';
import { type Family, inks, lettering, look, sliced, thing } from '../../art/looks';
import { drawThing, type Thing } from '../../art/things';
import type { WorldFeature } from '../../WorldFeature';
import { dailyPackServer as server } from './server';
import { dailyPacks } from './tables';

/** Picture of each pack that is sold. */
const gifts: readonly Thing[] = [
  ['swap-bag', 'teal'],
  ['swap-bag', 'purple'],
  ['present', 'blue'],
  ['present', 'red'],
  ['locked-chest', 'gold'],
  ['open-treasure-chest', 'gold'],
];
/** Label of a pack that requires a month card, by card id. */
const CARD_LABELS = ['', '钻石月卡专享', '至尊月卡专享'];

const art: readonly Family[] = [
  [/^mrlb_banner/, () => banner('每日礼包', '超值礼包，每天限量', 303)],
  [/^mrlb_back/, () => sliced(651, 222, 40, 40, lightPlate)],
  [/^mrlb_gift_(\d)/, (_, n) => thing(84, 84, gifts[Number(n) - 1] ?? gifts[0])],
  [/^mrlb_times_(\d)/, (_, n) => lettering(150, 48, `${n}倍返还`, inks.plain)],
  [/^mrlb_card_(\d)/, (_, n) => lettering(200, 44, CARD_LABELS[Number(n)] ?? '', inks.plain)],
  [/^mrlb_xiangou0(\d)/, (_, n) => lettering(166, 30, `今日剩余${n}次`, inks.plain)],
  [
    /^mrlb_free/,
    () =>
      look(150, 150, (pen, w) => {
        drawThing(pen, ['present', 'red'], w / 2, 60, 108);
        write(pen, '免费领取', w / 2, 130, 146, { ...inks.fire, size: 32 });
      }),
  ],
];

export const dailyGifts: WorldFeature = {
  server,
  tables: { f_getDailyGift: [dailyPacks] },
  texts: {
    chargeIV: {
      10: '激活钻石月卡后才能购买此礼包，是否前往？',
      11: '激活至尊月卡后才能购买此礼包，是否前往？',
    },
  },
  art,
};
