import type { WorldFeature } from '../../WorldFeature';
import { stageArt } from './art';

export const battleStage: WorldFeature = {
  art: stageArt,
  effects: {
    // Their user counts from a place beside the middle.
    composeBg: { look: 'streaks', width: 482, height: 163, centre: [241, 250] },
    composeLabel: { look: 'word', once: true, word: '组合技能', size: 30, centre: [256, 242] },
  },
};
