/*
 * Registers the daily sign-in as one world feature, which joins the server logic with the tables
 * that it reads. The rewards by day, the rewards by count and the constants go out together under
 * a single table key.
 */
import { inks, lettering } from '../../../art/looks';
import type { WorldFeature } from '../../../WorldFeature';
import { signIn as server } from './server';
import { constants, countRewards, days } from './tables';

export const signIn: WorldFeature = {
  server,
  tables: { f_getQiandao: [days, countRewards, constants] },
  texts: {
    fuliIV: {
      1: '漏签天数：{0}',
      2: '本轮已签到{0}天',
      3: `每天登录都可以签到一次，领取当天的奖励；每30天为一轮，一轮结束后重新开始。
漏签的日子，当天充值达到要求后每天可以补签一天。
尊享签到需要当天充值达到要求，奖励更加丰厚。
签到天数达到目标后，还可以领取累计奖励。`,
      4: '当天累计充值{0}元，即可补签一天，是否继续？',
      5: '当天累计充值{0}元，即可补签一天尊享签到，是否继续？',
      6: '当天累计充值{0}元即可领取今天的尊享奖励，现在就去充值吗？',
      8: '今天已经补签过了，明天再来吧',
      9: '还没到签到的日子',
    },
  },
  words: { rcqd: '每日签到', zzqd: '尊享签到' },
  art: [[/^qiandao_buqian/, () => lettering(94, 36, '充值补签', { ...inks.title, size: 23 })]],
};
