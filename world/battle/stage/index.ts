import type { WorldFeature } from '../../WorldFeature';
import { stageArt } from './art';

export const battleStage: WorldFeature = {
  art: stageArt,
  effects: {
    guide_eff_eye: { look: 'eye', once: true, centre: [180, 150] },
    guide_eff_eye2: { look: 'burst', once: true, centre: [180, 320] },
    // Background and title of the banner for a combination skill
    composeBg: { look: 'streaks', width: 482, height: 163, centre: [241, 250] },
    composeLabel: { look: 'word', once: true, word: '组合技能', size: 24, centre: [256, 242] },
  },
};
