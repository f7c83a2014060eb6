import type { WorldFeature } from '../../WorldFeature';
import { cardTables as tables } from './tables';

export const heroCards: WorldFeature = {
  tables,
  texts: {
    heroIV: {
      207: '坦克',
      208: '战士',
      209: '主角',
      210: '远程',
      211: '辅助',
      219: '曙光',
      220: '永夜',
      221: '混沌',
      232: '{0}星英雄',
    },
  },
};
