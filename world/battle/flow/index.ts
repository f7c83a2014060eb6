import type { WorldFeature } from '../../WorldFeature';
import { mainLine } from './server';

export const battleFlow: WorldFeature = {
  server: mainLine,
  texts: {
    commonIV: {
      // Text 82 contains the conditions of unlock rule 68 in `core/unlocks.ts`.
      82: '玩家30级后可跳过战斗，VIP4从15级起即可跳过。是否查看VIP特权？',
      86: '挂机收益已积攒超过8小时，打开战场上的宝箱就能领取。现在去吗？',
      91: '已通关全部关卡，敬请期待',
      112: '战斗速度 x{0}',
    },
    dungeonIV: { 43: '战斗胜利', 44: '阵亡英雄：{0}名', 45: '{0}秒内获胜' },
  },
};
