/*
 * Gathers the server logic, tables, texts and art of the guild war, plus one ring effect, into one
 * feature.
 */
import type { WorldFeature } from '../../WorldFeature';
import { art, remote } from './art';
import { guildWarServer as server } from './server';
import { warTables as tables } from './tables';
import { texts } from './texts';

export const war: WorldFeature = {
  server,
  tables,
  texts,
  art,
  remote,
  effects: { guild_battle_focus: { look: 'ring', width: 150 } },
};
