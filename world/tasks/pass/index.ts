/*
 * Joins the tables, server logic, texts and pictures of the monthly pass. The effects use the same
 * `BADGE` and `CREST` as the pictures in `art`, so both show the same symbols. Text 24 tells
 * players the rules that the server part applies, such as the monthly reset and the mailed
 * rewards, so the two must change together.
 */
import type { WorldFeature } from '../../WorldFeature';
import { art, BADGE, CREST, passBack, passBanner } from './art';
import { passServer as server } from './server';
import { levels, offer, settings, tasks } from './tables';

export const pass: WorldFeature = {
  remote: [passBack, passBanner],
  server,
  tables: { f_getBraveCVO: [tasks, levels, settings], f_getBraveCharge: [offer] },
  texts: {
    braveIV: {
      1: '勇者经验：{0}',
      2: '赛季剩余：{0}',
      3: '完成任务提升等级，领取丰厚奖励<br/>时间不足的任务已补上部分进度',
      4: '激活进阶之证',
      5: '购买等级',
      6: '激活进阶之证后开启试炼挑战',
      7: '所需经验',
      8: '免费奖励',
      9: '进阶奖励',
      10: '任务刷新：{0}',
      14: '激活后立即获得',
      15: '提升等级可额外获得',
      16: '本赛季有效，已达到的等级可补领进阶奖励',
      17: '升至{0}级，领取全部进阶奖励',
      22: '已满级',
      24: '1. 完成每日、每周任务获得勇者经验，提升勇者之证的等级。<br/>2. 每提升一级可领取免费奖励，激活进阶之证后还可领取进阶奖励，最高{0}级。<br/>3. 激活进阶之证后开启试炼挑战。<br/>4. 每月1日开始新的赛季，等级、任务和进阶之证将会重置，未领取的等级奖励将通过邮件发放。<br/>5. 中途加入或一周跨越两个赛季时，每周任务和试炼挑战会按缺少的时间补上部分进度。',
    },
  },
  effects: {
    bravelv: { look: 'thing', thing: BADGE, width: 88 },
    bravevip: { look: 'thing', thing: CREST, width: 220 },
  },
  art,
};
