import type { WorldFeature } from '../../WorldFeature';
import { art } from './art';

export const battleControls: WorldFeature = {
  art,
  texts: { commonIV: { 83: '确定要离开战斗吗？' } },
  effects: { angerClickCard: { look: 'burst', once: true, centre: [264, 220] } },
};
