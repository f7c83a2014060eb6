/** The fund of the tower. */
export interface TowerFunModel {
  /** 1 once it has been bought. */
  $_isactive: number;
}

declare module '../registry/known' {
  interface UpcomingModels {
    f_getTowerfun: TowerFunModel;
  }
}
