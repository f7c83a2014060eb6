import type { WorldFeature } from '../../WorldFeature';
import { art } from './art';
import { artifacts as rows } from './parts';
import { artifactServer as server } from './server';
import { artifactTables as tables } from './tables';

export const artifacts: WorldFeature = {
  server,
  tables,
  art,
  texts: {
    aimTaskIV: {
      6: '奖励预览',
      9: '通关{0}可领取',
      10: '前面没有神器了',
      11: '后面没有神器了',
      12: '先激活当前的神器',
      13: '放入全部部件后才能激活',
      14: '奖励已经领取',
      21: '神器',
      22: '活动神器',
      23: '注灵属性',
      24: '注灵进度 {0}',
      25: '注灵已达到最高阶',
      26: '先激活这件神器',
      28: '注灵',
    },
  },
  words: { mbxt_zlsx: '注灵', mbxt_jihuo: '激活' },
  parts: { god_fire_: ['blue', 'purple', 'yellow', 'red'], god_tab_: ['01', '02'] },
  effects: {
    ...Object.fromEntries(
      rows.map(({ id, sign, hue }) => [
        `shenqi_${id}`,
        { look: 'thing' as const, thing: [sign, hue] as const, width: 190 },
      ]),
    ),
    god_eff_active: { look: 'rays' },
    god_eff_jihuo: { look: 'burst', once: true },
    god_boom: { look: 'burst', once: true },
    god_boll: { look: 'thing', thing: ['rolling-energy', 'teal'], width: 70 },
  },
};
