import type { Table } from '../registry/tables';

/** The auction. */
export interface PaimaiModel {
  f_showMainIcon: boolean;
  /** Today's share of an auction has come by mail, unread. */
  $_fenhongRed: boolean;
  /** The guild's auction has something that nobody has bought. */
  $_buyRedGuild: boolean;
  /** Somebody has offered more than the player. */
  f_betterThanMe: boolean;
  /** Of an auction, in server seconds. */
  f_getEndTime(type: number): number;
}

export interface PaimaiDicCVO extends Table {
  /** The name of the effect on treasures whose auction opens. */
  f_bossItemEff(): string;
}

declare module '../registry/known' {
  interface UpcomingTables {
    f_getPaimai: PaimaiDicCVO;
  }
  interface UpcomingModels {
    f_getPaimai: PaimaiModel;
  }
}
