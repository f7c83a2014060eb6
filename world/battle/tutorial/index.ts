import type { WorldFeature } from '../../WorldFeature';
import { scriptCards } from './script';

export const battleTutorial: WorldFeature = {
  tables: { monster_data: [scriptCards] },
  effects: {
    // Mark above the heads of the heroes
    guide_hehe: { look: 'star' },
    // Transformation of a hero. The client places the point (256, 256) at his feet; the middle of the effect is above.
    guide_bianshen: { look: 'burst', once: true, centre: [256, 166] },
  },
};
