// At `f_popUp` its model runs `f_openView()`.

/** The ladder of treasure bosses. */
export interface BabyBossModel {
  /** The player comes from its battle, and has won it. */
  $_backFromBattle: boolean;
  $_isWin: boolean;
  /** The ladder for new roles is open, and until when. */
  f_isShowCreateIcon(): boolean;
  $_createData: { $_endTime: number } | null;
}

declare module '../registry/known' {
  interface UpcomingModels {
    f_getBabyBossModel: BabyBossModel;
  }
}
