import type { BaseModel_T } from '../../framework/BaseModel_T';

export interface WishPoolModel extends BaseModel_T {
  /** What it has granted and not shown yet. */
  $_awardInfo: readonly unknown[];
}

declare module '../registry/known' {
  interface UpcomingModels {
    f_getWishPool: WishPoolModel;
  }
}
