import type { WorldFeature } from '../../WorldFeature';
import { art } from './art';

export const battleControls: WorldFeature = {
  art,
  texts: { commonIV: { 83: '现在离开，本次战斗将没有奖励。确定要逃跑吗？' } },
  effects: { angerClickCard: { look: 'burst', once: true, centre: [264, 220] } },
};
