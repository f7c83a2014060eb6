/*
 * Types the model that tells whether a card runs, and merges it into `UpcomingModels`.
 */
import type { BaseModel_T } from '../../framework/BaseModel_T';

export interface YuekaModel extends BaseModel_T {
  /** The card runs. */
  f_isChargeActive(id: number): boolean;
}

declare module '../registry/known' {
  interface UpcomingModels {
    f_getYueka: YuekaModel;
  }
}
