import type { BaseModel_T } from '../../framework/BaseModel_T';
import type { Table } from '../registry/tables';

/** The strongholds, for which guilds fight at some hours. */
export interface GPointModel extends BaseModel_T {
  /** Until the hours end; 0 outside them. */
  f_getEndTimeSeconds(): number;
  $_canJoin: boolean;
  /** Challenges that the player has made today. */
  $_challengeCount: number;
}

export interface GPointCVODic extends Table {
  f_getPointCVO(id: number): { $_name: string } | undefined;
  /** Seconds for a fight, and the map on which it takes place. */
  f_battleTime: number;
  /** How many challenges a day has. */
  f_battleAllCount: number;
  f_battleSceneId: number;
  /** How much stronger the defenders are, per 10000. */
  f_getDiffCVO(id: number): { $_upPercent: number } | undefined;
}

declare module '../registry/known' {
  interface UpcomingModels {
    f_getGPoint: GPointModel;
  }
  interface UpcomingTables {
    f_getGPoint: GPointCVODic;
  }
}
