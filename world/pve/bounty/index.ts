/*
 * Joins the server logic, tables, texts and pictures of the bounties into one feature. The colours
 * under `parts` must match those in the `xcrw_di_` pattern of `art`, while the quality keys are
 * shared.
 */
import type { WorldFeature } from '../../WorldFeature';
import { art, qualityKeys } from './art';
import { bountyServer as server } from './server';
import { levels, tasks } from './tables';
import { texts } from './texts';

export const bounty: WorldFeature = {
  server,
  tables: { f_getRewardTask: [tasks], f_getRewardTaskLevel: [levels] },
  texts,
  art,
  parts: { xcrw_di_: ['lv', 'lan', 'zi', 'cheng', 'hong'], label_xcrw_: qualityKeys },
  words: {
    xcrw_title: '悬赏任务',
    xcrw_yltq: '悬赏特权',
    xcrw_zzsz: '英雄援助',
    xcrw_xuanze: '选择英雄',
    tab_xsTeam: '组队悬赏',
    btn_yjlq: '一键领取',
    btn_shuaxin: '刷新',
  },
  effects: {
    xuanshang_chongbang_eff: { look: 'rays', width: 110, height: 110 },
  },
};
