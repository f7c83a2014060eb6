import type { WorldFeature } from '../../../WorldFeature';
import { art, light, pictures } from './art';
import { onlineTime as server } from './server';
import { RARE_RATE, tables, USUAL_RATE } from './tables';

export const onlineTimes: WorldFeature = {
  server,
  tables,
  art,
  remote: pictures,
  effects: {
    zxjl_eff: { look: 'own', width: 210, height: 210, paint: light },
    zxjl_eff1: { look: 'burst', once: true },
  },
  texts: {
    zxjlIV: {
      1: '砸开大彩蛋必得',
      2: '今天的彩蛋已全部砸开',
      3: '在线时间不足，请稍后再来',
      4: '活动已结束',
      5: `每枚小彩蛋随机开出以下一种奖励<br/>发光的奖励概率各为${RARE_RATE / 100}%，其余各为${USUAL_RATE / 100}%`,
    },
  },
};
