import type { WorldFeature } from '../../WorldFeature';
import { art, remote } from './art';
import { teamContestServer as server } from './server';
import { labels, likes, open, ranks, tiers } from './tables';
import { texts } from './texts';

export const teamcontest: WorldFeature = {
  server,
  tables: {
    f_getTopTeamConst: [labels],
    TopTeamOpenDicCVO: [open],
    f_getTopTeamPhase: [tiers],
    f_getTopTeamRank: [ranks],
    TopTeamLikeDicCVO: [likes],
  },
  texts,
  art,
  remote,
  effects: {
    topteam_line: { look: 'rays', once: true },
    topteam_lightning: { look: 'word', once: true, word: 'VS' },
  },
};
