import type { BaseModel_T } from '../../framework/BaseModel_T';

// At `f_newDay` its model raises `$_FUFEI_TUISONG` of `ActivityEvent` on the role dispatcher.

export interface FftsModel extends BaseModel_T {
  /** 0 while no paid offer is pushed. */
  f_isOpen(): number;
  /** It wants to be seen. */
  $_isShow: boolean;
}

declare module '../registry/known' {
  interface UpcomingModels {
    f_getFufeits: FftsModel;
  }
}
