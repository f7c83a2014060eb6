import { homeIcon } from '../../../home/icons/art';
import type { WorldFeature } from '../../../WorldFeature';
import { describeOdds } from '../odds';
import { rechargeWheel as server } from './server';
import { payLots } from './tables';

/** `../wheel/index.ts` registers the rows of `tables.ts`, because the recharge and lucky wheels share one table. */
export const rechargeWheels: WorldFeature = {
  server,
  texts: {
    xyzpIV: {
      8: `活动期间完成充值任务可获得心之石，每颗心之石可转动一次转盘。
每种奖品的数量有限，奖品全部抽完后转盘关闭。<br/><br/>获奖概率（奖品抽完后，其概率按比例分给其余奖品）：<br/>${describeOdds(payLots)}`,
      9: '{0}转出了{1}',
      10: '所有奖品都已经抽完了',
      13: '活动即将结束，不能再转动了',
    },
  },
  effects: { luckytable_middle_effect: { look: 'orbit', width: 220, height: 220 } },
  art: [[/^paytable_icon/, () => homeIcon(['coins', 'gold'], '充值转盘')]],
};
