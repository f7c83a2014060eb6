import type { BaseControl_T } from '../../framework/BaseControl_T';
import type { BaseModel_T } from '../../framework/BaseModel_T';
import type { ItemsModelInfo } from '../../items/stores/ItemsModelInfo';
import type { Table } from '../registry/tables';

export interface ArenaModel {
  /** The player's title of the sanctuary has been taken, or could be won. */
  f_ShowShengDianBeiQiangTip(): boolean;
  f_ShowShengDianBattleTip(): boolean;
  /** 0 without a rank. */
  $_rank: number;
  /** The red dot of its shop is to be checked again. */
  f_invalidShopRed(): void;
}

/** The cross-server ladder. */
export interface CrossPvpModel extends BaseModel_T {
  f_afterLogin(first: boolean): void;
  /** The data have come, and the player's rank with them. */
  $_haveInit: boolean;
  $_haveSelfRank: boolean;
  /** Tickets have been bought, which it shows itself. */
  f_buyTicketPost(tickets: ItemsModelInfo[]): void;
  // The weekly championship: whether a stage begins, and the rounds of the fight on the screen and of the stage
  f_isWeekStarting: boolean;
  $_battleWheel: number;
  $_weekWheel: number;
  $_weekActType: number;
}
/** Raised on that model. */
export const CrossPvpEvent = { $_INIT_INFO: 'A' } as const;
export interface ArenaControl extends BaseControl_T {
  /** Asks for reports: 0 the player's own, 1 those worth watching. */
  f_combatRecHis(type: number): void;
  /** Opens the card of another player; where it is asked from counts for what it offers. */
  f_lookRole(context: number, role: number): void;
}
export interface CrossPvpControl extends BaseControl_T {
  /** The role has fought in that round. */
  f_battleEnd(type: number, wheel: number): void;
}
export interface CrossPvpConstDicCVO extends Table {
  /** 5 is the ticket, as a reward. */
  f_getInfo(id: number): string;
}

declare module '../registry/known' {
  interface UpcomingModels {
    f_getArena: ArenaModel;
    f_getCrossPvp: CrossPvpModel;
  }
  interface UpcomingControls {
    $_arena: ArenaControl;
    $_crossPvp: CrossPvpControl;
  }
  interface UpcomingTables {
    f_getCrossPvpConst: CrossPvpConstDicCVO;
  }
}
