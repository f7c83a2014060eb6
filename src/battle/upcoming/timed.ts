import type { GainLossVO } from '../../core/config/GainLossVO';
import { models } from '../../core/registry/models';

/** In their hours some modes give more. */
export const timed = (gains: readonly GainLossVO[], window?: number): readonly GainLossVO[] =>
  models.find('f_getSjjl')?.f_changeGains(gains, window) ?? gains;
