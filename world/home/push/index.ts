import type { WorldFeature } from '../../WorldFeature';
import { tipPictures } from './art';

export const push: WorldFeature = {
  remote: tipPictures,
  texts: {
    tuisongTipIV: {
      1: '成长基金陪你一路升级，\n快来看看有什么奖励吧！',
      2: '今天的副本次数用完了？\n开通特权，每天可以多挑战几次！',
      3: '快速战斗次数用完了？\n开通特权，每天可以多战斗几次！',
      4: '高塔第{0}层已在你脚下！\n爬塔基金将为你的每一步送上奖励。',
      5: '月卡的奖励到手了！\n购买钻石基金，每天都能领取更多钻石。',
      6: '月卡的奖励到手了！\n购买尊享基金，每天都能领取珍贵道具。',
    },
  },
};
