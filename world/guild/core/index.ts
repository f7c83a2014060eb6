import type { WorldFeature } from '../../WorldFeature';
import {
  best,
  boxes,
  donationBoxes,
  donations,
  skills,
  targetBoxes,
  targetKinds,
  targets,
  tasks,
  weeks,
} from '../programme/tables';
import { art, remote } from './art';
import { guildServer as server } from './server';
import { departs, labels, levels } from './tables';
import { texts } from './texts';

export const core: WorldFeature = {
  server,
  tables: {
    f_getGuild: [labels, levels, donations, donationBoxes, skills, tasks, boxes, weeks, best, departs],
    f_getGuildTarget: [targetKinds, targetBoxes, targets],
  },
  texts,
  words: { btn_renmin2: '任命', btn_sqing: '申请', title_sq: '入会申请' },
  art,
  remote,
};
