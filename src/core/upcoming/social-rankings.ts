export interface RankModel {
  /** Whether a reward of the rankings waits. */
  f_checkRed(): boolean;
}

declare module '../registry/known' {
  interface UpcomingModels {
    f_getRank: RankModel;
  }
}
