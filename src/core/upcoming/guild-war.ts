import type { Table } from '../registry/tables';

// At `f_newDay` its model raises `$_CHALLENGE_INFO`.

/** The guild war: its constants, and the chapter of a boss, else the first. */
export interface GuildWarConstDicCVO extends Table {
  f_getValue(id: number): string;
}

export interface GuildWarChapterDicCVO extends Table {
  f_getInfoByBossId(card: number): { $_sceneId: number } | undefined;
}

declare module '../registry/known' {
  interface UpcomingTables {
    f_getGuildWarConst: GuildWarConstDicCVO;
    f_getGuildWarChapter: GuildWarChapterDicCVO;
  }
}
