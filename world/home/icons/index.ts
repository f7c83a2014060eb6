import type { WorldFeature } from '../../WorldFeature';
import { art } from './art';
import { icons as server } from './server';
import { iconTables as tables } from './tables';

export const icons: WorldFeature = {
  server,
  tables,
  art,
  texts: { commonIV: { 55: '{0}后' }, activityIV: { 35: '活动已结束' } },
  parts: { main_icon_: ['998', '999'] },
  // The client places the point (256, 256) of this effect at (275, 220), which is far outside the icon. So `centre`
  // puts the word at the point (0, 48) of the effect. This is (19, 12) on the icon, in its upper left corner.
  effects: { qianggou_xin: { look: 'word', word: '新', size: 24, centre: [0, 48] } },
};
