import type { WorldFeature } from '../../WorldFeature';
import { art, remote } from './art';
import { helpServer as server } from './server';
import { requestableItems } from './tables';
import { texts } from './texts';

export const help: WorldFeature = {
  server,
  tables: { f_getGuildHelp: [requestableItems] },
  texts,
  words: { btn_mfyz: '免费帮助', btn_bkyz: '帮助' },
  art,
  remote,
  effects: { guildhelp_box: { look: 'chest' } },
};
