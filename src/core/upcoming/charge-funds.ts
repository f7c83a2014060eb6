import type { Table } from '../registry/tables';

// At `f_popUp` its model runs `f_showTips()`.

export interface FundConditionDicCVO extends Table {
  /** 7 is what the fund gives for free, 8 between which days of a server the funds of the VIPs are offered. */
  f_getInfo(id: number): string;
}

export interface FundChargeDicCVO extends Table {
  /** By the id of the offer, not by the fund's. */
  f_getInfo0(id: number): { $_index: number } | undefined;
}

/** Offers that pop up by themselves: true when one has. */
export interface FundModel {
  /** The growth fund has been bought. */
  readonly f_isOpen: boolean;
  /** The player has had what it gives for free. */
  $_isGetWelfare: boolean;
}

declare module '../registry/known' {
  interface UpcomingModels {
    f_getFund: FundModel;
  }
  interface UpcomingTables {
    f_getFundCharge: FundChargeDicCVO;
    f_getFundCondition: FundConditionDicCVO;
  }
}
