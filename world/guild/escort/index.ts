import type { WorldFeature } from '../../WorldFeature';
import { art, remote } from './art';
import { escortTables } from './tables';
import { texts } from './texts';

/** Names of the three carts, by picture. */
const names = { jtsw_ptsd: '普通商队', jtsw_wssd: '武士商队', jtsw_ljsd: '龙骑商队' };

export const escort: WorldFeature = {
  tables: { f_getGTrade: escortTables },
  texts,
  words: {
    ...names,
    ...Object.fromEntries(Object.entries(names).map(([name, text]) => [`${name}2`, text])),
    jtsw_buji: '补给',
    jtsw_chufa: '出发',
    jtsw_qiangduo: '抢夺',
    jtsw_fuchou: '复仇',
    jtsw_qiuyuan: '求援',
    jtsw_xiezhu: '协助',
  },
  art,
  remote,
};
