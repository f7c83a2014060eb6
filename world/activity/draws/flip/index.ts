import { glow, shade } from '../../../art/canvas';
import { type Draw, look, thing } from '../../../art/looks';
import { piece } from '../../../art/pieces';
import type { WorldFeature } from '../../../WorldFeature';
import { describeOdds } from '../odds';
import { cardsLeft, cardFlip as server } from './server';
import { acts, awards, shown } from './tables';

/** The inside of a tent at night, with light falling on the cards. */
const tent: Draw = (pen, w, h) => {
  pen.fillStyle = shade(pen, 0, h, ['#3a1c66', '#2a1a5c', '#15113a']);
  pen.fillRect(0, 0, w, h);
  for (let i = 0; i < 12; i++) {
    pen.fillStyle = i % 2 ? 'rgba(255,214,140,0.07)' : 'rgba(120,80,220,0.12)';
    pen.beginPath();
    pen.moveTo(w / 2, -60);
    pen.lineTo((w * (i - 2)) / 8, h);
    pen.lineTo((w * (i - 1)) / 8, h);
    pen.fill();
  }
  pen.fillStyle = glow(pen, w / 2, 150, w * 0.6, ['rgba(255,226,160,0.6)', 'rgba(255,190,110,0)']);
  pen.fillRect(0, 0, w, h);
};
/** The magic circle behind the grand prize. */
const circle: Draw = (pen, w, h) => {
  pen.translate(w / 2, h / 2);
  pen.strokeStyle = 'rgba(255,232,170,0.75)';
  for (const [r, width] of [
    [w * 0.48, 4],
    [w * 0.44, 1.5],
    [w * 0.3, 2],
  ]) {
    pen.lineWidth = width;
    pen.beginPath();
    pen.arc(0, 0, r, 0, 2 * Math.PI);
    pen.stroke();
  }
  for (let i = 0; i < 2; i++) {
    pen.rotate(Math.PI / 4);
    pen.strokeRect(-w * 0.31, -w * 0.31, w * 0.62, w * 0.62);
  }
};

export const cardFlips: WorldFeature = {
  server,
  tables: { f_getFanpai: [acts, awards, shown] },
  texts: {
    fanpaiIV: {
      1: `先选择本轮的大奖，它会藏在30张牌中的1张之下。<br/>翻到大奖后进入下一轮，可选择更丰厚的大奖，牌面全部重置。
每天第一张牌免费翻开。<br/><br/>新一轮中每张牌的概率：<br/>${describeOdds(cardsLeft(1, '', []))}`,
      2: '第{0}轮',
      6: '选择大奖，每天免费1张',
      7: '30张牌中必有大奖',
      8: '钻石不足，是否前往充值？',
      // The client shows a diamond behind the price at the end of the first line.
      9: '今日优惠价{1}<br/>原价{0}，还剩{2}次',
      10: '需要{0}',
      11: '第{0}轮大奖',
      12: '请先选择本轮的大奖',
      13: '到达该轮后才能选择',
      15: '该奖励已经全部获得',
    },
  },
  art: [
    [/^fanpai_back/, () => piece('cardback', 110)],
    [/^fanpai_face/, () => piece('cardface', 110)],
    [/^fanpai_yulan/, () => thing(78, 78, ['present', 'gold'])],
  ],
  remote: [
    [/^fanpai\/fanpai_tent/, () => look(720, 908, tent)],
    [/^fanpai\/fanpai_circle/, () => look(236, 236, circle)],
  ],
  effects: { fanpai_eff: { look: 'burst', once: true } },
};
