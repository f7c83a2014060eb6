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
  // The client places the upper left corner of this effect at (19, -36) on the icon. `centre` is the position of the
  // word in the effect. So the word is at (19, 12) on the icon, in its upper left corner.
  effects: { qianggou_xin: { look: 'word', word: '新', size: 24, centre: [0, 48] } },
};
