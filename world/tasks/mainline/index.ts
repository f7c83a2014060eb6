/*
 * Adds one text and one halo effect, without server logic.
 */
import type { WorldFeature } from '../../WorldFeature';

export const mainline: WorldFeature = {
  texts: { aimTaskIV: { 30: '已完成' } },
  effects: { mainline_get_eff: { look: 'halo', width: 330, height: 104 } },
};
