import type { BaseControl_T } from '../../framework/BaseControl_T';
import type { BaseModel_T } from '../../framework/BaseModel_T';
import type { EUIView_T } from '../../framework/ui/widgets/EUIView_T';
import type { ItemsModelInfo } from '../../items/stores/ItemsModelInfo';
import type { Table } from '../registry/tables';

/** A score before and after a fight. */
export interface BattleScoreChangeData {
  $_nickName: string;
  $_lastScore: number;
  $_curScore: number;
}

export interface CrossPvpOverItem extends EUIView_T {
  f_setData(data: BattleScoreChangeData, index: number): void;
  /** Centred, so many rows below the top one. */
  f_resize(index: number, top?: number): void;
}

/** The cross-server ladder. */
export interface CrossPvpModel extends BaseModel_T {
  /** Players of several servers meet (1), and the weekly championship is open. */
  $_baseInfo: { $_isCross: number; $_isWeekOpen: boolean; $_lastRank: number };
  /** The data have come, and the player's rank with them. */
  $_haveInit: boolean;
  $_haveSelfRank: boolean;
  /** Players of several servers meet. */
  f_isWeekCross: boolean;
  /** The player's rank now and when he last looked, and the attacks that he has made today. */
  $_selfRankInfo: { $_rank: number };
  $_atkInfo: { $_atkCount: number };
  /** Bets on the weekly championship are open, or its next round is being prepared; and until when. */
  f_isGuessTime2(): boolean;
  f_isPrepareTime2(): boolean;
  $_weekBattleTs: number;
  $_weekGuessTs: number;
  /** The best three of last week. */
  $_weekRank3List: readonly { f_showName: string }[];
  /** Tickets have been bought, which it shows itself. */
  f_buyTicketPost(tickets: ItemsModelInfo[]): void;
  // The weekly championship: whether a stage begins, and the rounds of the fight on the screen and of the stage
  f_isWeekStarting: boolean;
  $_battleWheel: number;
  $_weekWheel: number;
  $_weekActType: number;
}

export interface CrossPvpControl extends BaseControl_T {
  /** The role has fought in that round. */
  f_battleEnd(type: number, wheel: number): void;
}

export interface CrossPvpConstDicCVO extends Table {
  /** 1 is how many attacks a day are free, 5 the ticket, as a reward. */
  f_getInfo(id: number): string;
}

declare module '../registry/known' {
  interface UpcomingParts {
    CrossPvpOverItem: new () => CrossPvpOverItem;
  }
  interface UpcomingControls {
    $_crossPvp: CrossPvpControl;
  }
  interface UpcomingModels {
    f_getCrossPvp: CrossPvpModel;
  }
  interface UpcomingTables {
    f_getCrossPvpConst: CrossPvpConstDicCVO;
  }
}
