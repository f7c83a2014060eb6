import type { WorldFeature } from '../../WorldFeature';
import { art, remote } from './art';
import { treasureBossServer as server } from './server';
import { constants, ladder, newRoles } from './tables';

const rules = [
  '1. 每位首领都守护着一份宝藏，击败后即可获得。',
  '2. 首领需要按顺序挑战，挑战没有次数限制，60秒内击败才算胜利。全部击败后返回，会出现更强的一组首领。',
  '3. 战力低于推荐战力时，队伍会受到首领的威压而被削弱，差距越大削弱越多。',
];
export const treasureBoss: WorldFeature = {
  server,
  tables: { f_getBabyBossCVO: [ladder, constants, newRoles] },
  texts: {
    activityIV: {
      23: '击败首领可获得',
      24: '第{0}关',
      25: '该首领已经被击败了',
      26: '请先击败前面的首领',
      29: '当前未开放',
      36: '剩余时间：{0}',
      37: [...rules, '4. 活动结束后，未击败的首领会带着宝藏离开。'].join('\n'),
      38: [...rules, '4. 只有新角色的第一周能遇到这些首领，不要错过。'].join('\n'),
      40: '活动即将结束，来不及挑战了',
    },
  },
  art,
  remote,
  effects: { func_change: { look: 'burst', once: true } },
};
