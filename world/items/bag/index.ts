import type { WorldFeature } from '../../WorldFeature';
import { art } from './art';
import './redPackets';

/** Texts and pictures of the bag, of item tips and of the windows for gained items. */
export const bag: WorldFeature = {
  texts: {
    itemIV: {
      2: '请先选择一项奖励',
      3: '以下奖励任选其一',
      4: '累计充值{0}元后才能打开这个红包，是否前往充值？',
      5: '前往充值',
      6: '打开（{0}）',
    },
    commonIV: {
      1: '拥有数量：{0}',
      3: '数量',
      48: '拥有碎片：{0}/{1}',
      135: '拥有数量：{0}，今日可用：{1}',
      136: '拥有数量：{0}',
    },
    heroIV: { 263: '低星英雄较多，分解后可获得魂晶，是否前往英雄之家？' },
    activityIV: { 9: '恭喜你的伤害排名第{0}名', 10: '以下是第{0}名的奖励' },
  },
  words: { shiyong: '使用' },
  art,
};
