import type { WorldFeature } from '../../WorldFeature';
import { art, words } from './art';
import { icons as server } from './server';
import { iconTables as tables } from './tables';

export const icons: WorldFeature = {
  server,
  tables,
  art,
  words,
  texts: { commonIV: { 55: '{0}后' }, activityIV: { 35: '活动已结束' } },
  parts: { main_icon_: ['998', '999'] },
  // The client plays this effect at (275, 220) and subtracts 256 from `centre`. So the middle of the word is at
  // (19, 12), in the upper left corner of the icon.
  effects: { qianggou_xin: { look: 'word', word: '新', size: 24, centre: [0, 48] } },
};
