import type { WorldFeature } from '../../WorldFeature';
import { guests } from './script';

export const battleTutorial: WorldFeature = {
  tables: { monster_data: [guests] },
  effects: {
    // Above the heads of the heroes
    guide_hehe: { look: 'star' },
    // Its centre is above the feet of the hero.
    guide_bianshen: { look: 'burst', once: true, centre: [256, 166] },
  },
};
