import type { WorldFeature } from '../../WorldFeature';
import { art, buttonNames, remote } from './art';
import { dreamServer as server } from './server';
import { dayTiers, fightTiers, levels, nightmares, offer, rows, settings } from './tables';
import { texts } from './texts';

export const dreamBoss: WorldFeature = {
  server,
  tables: {
    f_getSxmjDicCVO: [rows, fightTiers, dayTiers, levels, settings],
    f_getMengJLUnlock: [offer],
    monster_data: [nightmares],
  },
  texts,
  art,
  parts: { sxmj_btn_: buttonNames },
  remote,
  effects: { sxmj_mjl: { look: 'thing', thing: ['dream-catcher', 'gold'], width: 220 } },
};
