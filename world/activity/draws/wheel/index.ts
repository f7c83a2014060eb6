import type { WorldFeature } from '../../../WorldFeature';
import { describeOdds } from '../odds';
import { payAwards, payKinds, payTaskRows, payWheels } from '../rechargewheel/tables';
import { art, boxColors, remote } from './art';
import { luckyWheel as server } from './server';
import { boxes, GUARANTEED_AFTER, lotsOf, rows, slots, wheelsOf } from './tables';

/** Returns the rules of a wheel. `limit` describes the free draws and the maximum number of draws. */
const rules = (wheel: number, limit: string) => `每次抽取获得10点积分，积分达到要求后可领取宝箱。<br/>${limit}
活动结束后积分清空，未使用的幸运币保留至下次活动。<br/><br/>获奖概率：<br/>${describeOdds(lotsOf(wheel), GUARANTEED_AFTER)}`;
const [first, second] = wheelsOf(1);

export const luckyWheels: WorldFeature = {
  server,
  tables: { f_getZhuanPan: [rows, slots, boxes, payWheels, payAwards, payKinds, payTaskRows] },
  texts: {
    xyzpIV: {
      2: '{0}获得了{1}',
      3: '活动已经结束',
      4: '抽奖道具不足',
      5: '钻石不足',
      6: '钻石不足，是否前往充值？',
      7: '今日免费：',
      17: '剩余抽取次数不足',
      18: '剩余次数：{0}',
      101: rules(first, '每天有一次免费机会。'),
      102: rules(second, '每天有一次免费机会。活动期间最多抽取200次。'),
    },
  },
  words: { btn_xbsc: '抽取十次' },
  // Boxes that the player can claim
  effects: Object.fromEntries(
    boxColors.map((color, i) => [`luckytable_ready${i + 1}`, { look: 'thing' as const, thing: ['chest', color] }]),
  ),
  art,
  remote,
};
