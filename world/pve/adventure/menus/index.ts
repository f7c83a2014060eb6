import type { WorldFeature } from '../../../WorldFeature';
import { art, remote } from './art';

export const adventureMenus: WorldFeature = {
  art,
  remote,
  words: { haoyou_title4: '冒险援助', haoyou_tab4: '好友', haoyou_tabb4: '好友', member1: '公会', member2: '公会' },
  texts: {
    maoXianIV: {
      47: '冒险成功',
      48: '冒险结束',
      71: '用时{0}秒',
      79: '探索进度',
      80: '剩余事件',
      81: '冒险历程',
      82: '探索得越多，收获越丰富',
      83: '获得奖励',
      85: '冒险任务',
      94: '冒险途中的商店，物品有限，欲购从速',
      95: '胜利次数',
    },
  },
  effects: {
    // Position relative to the top left corner of the result window
    mxwf_kqxyg: { look: 'word', once: true, word: '冒险等级提升', centre: [501, 96] },
  },
};
