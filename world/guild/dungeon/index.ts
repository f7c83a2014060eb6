import type { WorldFeature } from '../../WorldFeature';
import { art, remote } from './art';
import { dungeonServer as server } from './server';
import { levels, monsters, rules } from './tables';
import { texts } from './texts';

export const dungeon: WorldFeature = {
  server,
  tables: { f_getGuildCopy: [levels, rules], monster_data: [monsters] },
  texts,
  art,
  remote,
  effects: {
    guildcopyskill: { look: 'orbit', width: 68, height: 68 },
    guildCopy_fire1: { look: 'fire' },
    guildCopy_fire2: { look: 'fire' },
    guildCopy_fire3: { look: 'fire' },
  },
};
