import type { WorldFeature } from '../WorldFeature';
import { admin } from './admin';
import { conditionIV } from './conditionTexts';
import { deedsServer } from './deeds';
import { errorCodes } from './errorCodes';
import { payments } from './payments';
import { system } from './system';
import { coreTables } from './tables';
import { testers } from './testers';
import { commonIV } from './texts';
import { unlocks } from './unlocks';
import { viewLinks } from './viewLinks';

export const core: WorldFeature = {
  server(server) {
    system(server);
    deedsServer(server);
    payments(server);
    testers(server);
    admin(server);
  },
  tables: {
    ...coreTables,
    f_getErrorCode: [errorCodes],
    f_getOpen: [unlocks],
    f_getViewLink: [viewLinks],
  },
  texts: {
    commonIV,
    conditionIV,
    dailyTaskIV: { 7: '活动尚未开启' },
    dungeonIV: { 35: '本轮地牢已结束' },
    molongkuIV: { 14: '魔龙窟将在{0}后开启', 48: '魔龙窟尚未开启' },
    zzxyIV: { 19: '拜访导师' },
  },
};
