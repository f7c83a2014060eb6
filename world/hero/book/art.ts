import { GRADES, plate, shade } from '../../art/canvas';
import { badge, band } from '../../art/frames';
import { type Family, inks, lettering, look, thing } from '../../art/looks';
import { gradeOf, locationIcon, star } from '../../art/marks';

const CAMPS: Readonly<Record<string, readonly ['gold' | 'blue' | 'red', string]>> = {
  shuguang: ['gold', 'sun'],
  yongye: ['blue', 'evil-moon'],
  hundun: ['red', 'spiral-shell'],
};

/** Pictures of the hero collection: frames of the cards, and the marks on them. */
export const art: readonly Family[] = [
  // The frame lies below the portrait, which does not cover its edge.
  [
    /^tujian_yx_([A-S]+)_png/,
    (_, letter) =>
      look(220, 318, (pen, w, h) => {
        const [light, middle, dark] = GRADES[gradeOf(letter)];
        plate(pen, 0, 0, w, h, { radius: 14, fill: [middle, dark], rim: [light, middle, light], width: 5, shine: 0.1 });
      }),
  ],
  [/^tujian_yx_(shuguang|yongye|hundun)/, (_, name) => look(46, 46, badge(...CAMPS[name]))],
  [
    /^tujian_foot/,
    () =>
      look(210, 100, (pen, w, h) => {
        pen.fillStyle = shade(pen, 0, h, ['rgba(8,14,34,0)', 'rgba(8,14,34,0.75)', 'rgba(8,14,34,0.92)']);
        pen.beginPath();
        pen.roundRect(0, 0, w, h, [0, 0, 10, 10]);
        pen.fill();
      }),
  ],
  [/^tujian_star(2?)/, (_, tier) => star(28, true, tier ? GRADES[6] : undefined)],
  [/^tujian_title/, () => look(688, 46, band('34,62,124', 0.9, 0.12))],
  [/^tujian_whd/, () => lettering(150, 46, '未获得', { fill: ['#eef2fa', '#aab6cf'], edge: '#101a36' })],
  [/^tujian_kjh/, () => lettering(150, 46, '可激活', inks.title)],
  [/^label_herobook_yijinqu/, () => lettering(92, 36, '已领取', inks.button)],
  [/^label_jltj_tj/, () => lettering(260, 50, '英雄图鉴', inks.title)],
  [/^jltj_icon_tj/, () => thing(90, 90, ['white-book', 'gold'], badge('blue'))],
  // This picture marks warriors, although "gongji" means the main role in `locationIcon`.
  [/^herobook_gongji/, () => locationIcon('zhanshi', 38)],
  [/^herobook_(roudun|yuangong|fuzhu)/, (_, name) => locationIcon(name, 38)],
];
