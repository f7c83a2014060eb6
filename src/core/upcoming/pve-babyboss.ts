// At `f_popUp` its model runs `f_openView()`.

/** The ladder of treasure bosses. */
export interface BabyBossModel {
  /** The player comes from its battle, and has won it. */
  $_backFromBattle: boolean;
  $_isWin: boolean;
}

declare module '../registry/known' {
  interface UpcomingModels {
    f_getBabyBossModel: BabyBossModel;
  }
}
