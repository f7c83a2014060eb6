import type { Table } from '../registry/tables';

// At `f_popUp` its model runs `f_showView()`.

/** The races of all players of several servers. */
export interface QuanMingCrossModel {
  /** The one with that theme that runs; 0 for none. */
  f_checkId(theme: number): number;
  /** In server seconds. */
  f_getEndTime(id: number): number;
}

export interface QuanMingCrossDicCVO extends Table {
  f_getActRes(id: number): { $_mainicon: string; $_icon: string } | undefined;
  f_getActRankEnum(id: number): { $_count: number } | undefined;
}

declare module '../registry/known' {
  interface UpcomingModels {
    f_getQuanMingCross: QuanMingCrossModel;
  }
  interface UpcomingTables {
    f_getQuanMingCross: QuanMingCrossDicCVO;
  }
}
