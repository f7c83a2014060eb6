import type { BattleCardItem } from '../../battle/units/BattleCardItem';
import type { BaseModel_T } from '../../framework/BaseModel_T';
import type { Table } from '../registry/tables';

// At `f_newDay` its model raises `$_MID_NIGHT`.

/** The team for a camp's dungeon. */
export interface CampDunModel extends BaseModel_T {
  f_getSelfs(camp: number): BattleCardItem[];
  /** How often it has been entered today. */
  $_getCount: number;
}

/** Stamps that strengthen the heroes of a camp. */
export interface CampStampModel {
  $_skillInfo: { $_type: number; $_lev: number }[];
}

export interface CampDunConstDicCVO extends Table {
  /** 1 is how often it can be entered on a day. */
  f_getInfo(id: number): string;
}

export interface CampStampSkillDicCVO extends Table {
  f_getInfo(type: number, level: number): { $_needType: number; $_skillId: number | number[] } | undefined;
}

declare module '../registry/known' {
  interface UpcomingModels {
    f_getCampDun: CampDunModel;
    f_getCampStamp: CampStampModel;
  }
  interface UpcomingTables {
    f_getCampDunConst: CampDunConstDicCVO;
    f_getCampStSkill: CampStampSkillDicCVO;
  }
}
