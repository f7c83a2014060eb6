import type { GainLossVO } from '../config/GainLossVO';

/** Hours in which modes give more. */
export interface SjjlModel {
  f_changeGains(gains: readonly GainLossVO[], window?: number): readonly GainLossVO[];
}

declare module '../registry/known' {
  interface UpcomingModels {
    f_getSjjl: SjjlModel;
  }
}
