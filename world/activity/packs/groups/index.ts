/*
 * Joins the server part, table, texts and pictures of the limited-time pack groups into one
 * feature object. Small pictures are built from shared helpers, while the reward background and
 * the speech bubble are drawn here by hand.
 */
import { shade, write } from '../../../art/canvas';
import { corner, inks, lettering, look, thing } from '../../../art/looks';
import type { WorldFeature } from '../../../WorldFeature';
import { banner } from '../../framework/banner';
import { packGroupServer as server } from './server';
import { packGroups as rows } from './tables';

export const packGroup: WorldFeature = {
  server,
  tables: { f_getXslg: [rows] },
  texts: {
    xslgIV: {
      1: '1. 活动期间每种礼包限购一次。<br/>2. 购买礼包后，第1天和第3天各可再领取一份后续奖励。<br/>3. 尚未购买任何礼包时，可按优惠价一次购买全部礼包。<br/>4. 礼包附赠的礼购币可在礼购兑换中使用。<br/>5. 活动结束时未领取的后续奖励将通过邮件发放。',
      2: '购买后第1天和第3天，还有好礼相赠',
      3: '我的礼购币',
      9: '已单独购买过礼包，无法再一次购买全部',
      10: '全部礼包均已购买',
    },
  },
  art: [
    [/^xslg_banner/, () => banner('限时礼包', '买一次，领三次', 305)],
    [/^xslg_daily/, () => thing(80, 72, ['present', 'red'])],
    [/^xslg_shop/, () => thing(80, 72, ['swap-bag', 'red'])],
    [/^label_xslg_all/, () => lettering(150, 46, '全部购买', { ...inks.button, size: 33 })],
    [/^xslg_tag/, () => corner('', ['#ff8a5c', '#c8322a'])],
    [/^xslg_hot/, () => corner('热卖', ['#ff8a5c', '#c8322a'])],
    // Background of the follow-up rewards
    [
      /^xslg_then/,
      () =>
        look(176, 132, (pen, w, h) => {
          pen.beginPath();
          // The outline is 2 pixels wide and centred on the path, so an inset of 1 keeps its outer
          // half inside the picture.
          pen.roundRect(1, 1, w - 2, h - 2, 10);
          pen.fillStyle = 'rgba(214,150,60,0.22)';
          pen.fill();
          pen.lineWidth = 2;
          pen.strokeStyle = 'rgba(160,100,30,0.5)';
          pen.stroke();
        }),
    ],
    [
      /^xslg_lsly/,
      () =>
        look(150, 46, (pen, w) => {
          pen.beginPath();
          pen.roundRect(1, 1, w - 2, 34, 12);
          // Adds the tip of the bubble to the same path. It starts at y 34, just inside the lower
          // edge of the box at 35, so the two shapes join without a gap. Filling closes the
          // triangle by itself.
          pen.moveTo(46, 34);
          pen.lineTo(58, 45);
          pen.lineTo(70, 34);
          pen.fillStyle = shade(pen, 0, 40, ['#fff8e0', '#ffd98a']);
          pen.fill();
          write(pen, '一次全拿', w / 2, 18, w - 20, { size: 22, fill: ['#a83a12'], edge: '#fff3d0' });
        }),
    ],
  ],
};
