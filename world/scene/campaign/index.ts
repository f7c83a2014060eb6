import type { WorldFeature } from '../../WorldFeature';
import { art, filled } from './art';
import { campaignTables } from './tables';
import { texts } from './texts';

export const campaign: WorldFeature = {
  art,
  tables: campaignTables,
  texts,
  words: {
    btn_tzsl: '挑战首领',
    btn_ytg: '已通关',
    btn_jxyg: '级可挑战',
    btn_jxzz: '继续征战',
    mbxt_lj: '目标',
    mbxt_ktz: '可挑战',
  },
  parts: { zxjl_paopao_: ['yellow', 'purple', 'orange', 'red'] },
  effects: {
    point_new_boss1: { look: 'foe' },
    point_new_boss2: { look: 'foe' },
    point_new_boss3: { look: 'foe' },
    // The round gauges over the idle battle show this glow when they are more than half full.
    qb_circle: { look: 'own', width: 104, height: 104, centre: [247, 241], paint: filled },
    // All boxes appear at x = 406: `BoxAward` adds 150 to the first centre, 200 to the second and 260 to the third.
    box_1: { look: 'chest', centre: [256, 276] },
    box_2: { look: 'chest', centre: [206, 276] },
    box_3: { look: 'chest', centre: [146, 276] },
    checkpoint_award_guang: { look: 'rays' },
    checkPoint_box: { look: 'chest', once: true },
  },
};
