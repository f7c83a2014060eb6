export interface ArenaModel {
  /** 0 without a rank. */
  $_rank: number;
}

declare module '../registry/known' {
  interface UpcomingModels {
    f_getArena: ArenaModel;
  }
}
