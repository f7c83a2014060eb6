import type { BaseModel_T } from '../../framework/BaseModel_T';
import type { Table } from '../registry/tables';

// At `f_newDay` its model raises `$_CHALLENGE_INFO`.

export interface GuildBattleModel extends BaseModel_T {
  f_isInChallengeHour(): boolean;
  /** Challenges left. */
  f_getChaCount(): number;
}

/** The guild war: its constants, and the chapter of a boss, else the first. 5 are the hours of its challenges: 10,20 */
export interface GuildWarConstDicCVO extends Table {
  f_getValue(id: number): string;
}

export interface GuildWarChapterDicCVO extends Table {
  f_getInfoByBossId(card: number): { $_sceneId: number } | undefined;
}

declare module '../registry/known' {
  interface UpcomingModels {
    f_getGuildBattle: GuildBattleModel;
  }
  interface UpcomingTables {
    f_getGuildWarConst: GuildWarConstDicCVO;
    f_getGuildWarChapter: GuildWarChapterDicCVO;
  }
}
