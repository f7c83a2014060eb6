import type { WorldFeature } from '../../WorldFeature';
import { guests } from './script';

export const battleTutorial: WorldFeature = {
  tables: { monster_data: [guests] },
  effects: {
    // Above the heads of the victors
    guide_hehe: { look: 'star' },
    // Around a body whose feet stand at its place
    guide_bianshen: { look: 'burst', once: true, centre: [256, 166] },
  },
};
