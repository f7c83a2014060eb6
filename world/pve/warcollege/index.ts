import type { WorldFeature } from '../../WorldFeature';
import { art, bossNames, remote } from './art';
import { warCollegeServer as server } from './server';
import { collegeTables as tables } from './tables';
import { texts } from './texts';

export const warCollege: WorldFeature = {
  server,
  tables,
  texts,
  words: { zzzh: '召唤', zzds: '挑战', qwzh: '前往召唤', yjlq: '一键领取' },
  art,
  remote,
  parts: { zzxy_boss_: bossNames },
  effects: {
    zzxy_door_blue: { look: 'rays' },
    zzxy_door_red: { look: 'rays' },
    zzxy_teacher: { look: 'thing', thing: ['cowled', 'purple'], width: 200 },
  },
};
