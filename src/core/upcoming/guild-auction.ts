/** The auction. */
export interface PaimaiModel {
  f_showMainIcon: boolean;
  /** Today's share of an auction has come by mail, unread. */
  $_fenhongRed: boolean;
}

declare module '../registry/known' {
  interface UpcomingModels {
    f_getPaimai: PaimaiModel;
  }
}
