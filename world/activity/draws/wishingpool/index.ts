import { FULL_RATE } from '../../../../src/core/config/rates';
import type { WorldFeature } from '../../../WorldFeature';
import { art, pictures } from './art';
import { pool as server } from './server';
import { HIGHER_RATE_CHANCE, higherRates, tables } from './tables';

/** A wish brings at most this many times the usual amount. */
const maxFactor = Math.max(...higherRates.map(([rate]) => rate)) / FULL_RATE;

export const wishingPool: WorldFeature = {
  server,
  tables,
  art,
  remote: pictures,
  effects: { wish_pool_rain: { look: 'glint' } },
  texts: {
    wishpoolIV: {
      1: '今日免费许愿：{0}/{1}',
      2: '今日剩余许愿：{0}/{1}',
      3: 'VIP专属许愿：{0}/{1}',
      4: '今日许愿次数已用完',
      5: '许愿暴击！{0}倍收获，共得金币{1}',
      6: '宝箱重置：{0}后',
      7: '累计许愿\n{0}次',
      8: '成为VIP，每天可获得更多许愿次数',
      9: '今日剩余许愿：{0}次，冲榜额外{1}次',
      10: '冲榜额外许愿：剩余{0}次',
      11: `暴击概率${HIGHER_RATE_CHANCE / 100}%`,
      12: `暴击最高${maxFactor}倍`,
      13: '许愿攒次数开宝箱',
    },
  },
};
