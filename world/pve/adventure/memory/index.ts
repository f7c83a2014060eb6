import type { WorldFeature } from '../../../WorldFeature';
import { art } from './art';
import { memoryServer as server } from './server';

export const adventureMemory: WorldFeature = {
  server,
  art,
  texts: {
    maoXianIV: {
      53: '探索{0}',
      57: '没有时光沙漏了，可以在商店购买',
      58: '没有洞察之眼了，可以在商店购买',
    },
  },
  effects: {
    mxwf_card_succ: { look: 'burst', once: true },
    qxdl_click_eff: { look: 'ring', once: true },
  },
};
