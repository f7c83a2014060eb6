/** The privileges that can be bought. */
export interface TequanModel {
  f_isChargeActive(id: number): boolean;
  f_getInfo(privilege: number): {
    f_isActive: boolean;
    /** The quick fights that it adds, free ones and ones to buy. */
    f_getQuickCnt: number;
    f_getQuickBuyCnt: number;
  };
  /** The latter, 0 while it is not active. */
  f_getQuickBuyCnt: number;
}

declare module '../registry/known' {
  interface UpcomingModels {
    f_getTequan: TequanModel;
  }
}
