import { qualities } from '../../content/cast';
import type { WorldFeature } from '../../WorldFeature';
import { lineup as server } from './server';
import { lineupTables as tables } from './tables';

const { A, S } = qualities;

export const heroLineup: WorldFeature = {
  server,
  tables,
  texts: {
    heroIV: {
      5: '英雄已达到最高等级',
      6: '已到当前的等级上限，点击按钮继续提升',
      16: `已达到该品质的最高星级（A级${A.lastStar}星，S级${S.lastStar}星）`,
      225: '英雄需要达到{0}级',
      231: '所需的材料英雄已选满',
      233: '英雄达到{0}星并突破至{0}阶后，才能继续升级',
      235: '英雄需要达到{0}星才能突破',
      236: '英雄已达到最高阶级',
    },
  },
};
