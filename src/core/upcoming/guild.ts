import type { BaseModel_T } from '../../framework/BaseModel_T';
import type { KeysObject } from '../../framework/util/KeysObject';
import type { LabelCVO } from '../config/LabelCVO';
import type { Table } from '../registry/tables';

export interface GuildModel extends BaseModel_T {
  /** 0 outside a guild. */
  id: number;
  f_name: string;
  lev: number;
  f_openView(view: number, flag: boolean): boolean;
  /** Shows the red packet that has waited. */
  f_disRedPacketEff(): void;
  /** 0 while today's sign-in waits. */
  $_dailySign: number;
  /** The player has just joined it. */
  $_joinSucc: boolean;
  f_roleUpDate(before: number, level: number): void;
  /** The guild as players know it; none outside one. */
  f_showName: string | undefined;
  /** The red dot of its shop is to be checked again. */
  f_invalidShopRed(): void;
  f_afterLogin(first: boolean): void;
  /** The player should join one. */
  f_addGuildTip: boolean;
  /** There is a red packet to give or to take. */
  f_redPackectRed: boolean;
  /** He has a red packet to give. */
  f_redPacketSendRed: boolean;
}
/** Raised on that model. */
export const GuildEvent = { $_GUILD_INFO: 'A' } as const;
export const GuildConst = { $_LINK_ID_ZD: 1201, $_HOME_SHOW_ADD_GUILD: 3 } as const;

/** The auction. */
export interface PaimaiModel {
  f_showMainIcon: boolean;
}

/** Guild technology. */
export interface GScienceModel {
  f_checkRed(): void;
}

/** Points of the guild's boss and of its guard, which costs can ask for. */
export interface GbossModel {
  $_roleScore: number;
}
export interface GwardModel {
  $_curScore: number;
}
export interface GbossDicCVO extends Table {
  f_getLabel(id: number): LabelCVO | undefined;
}

/** The strongholds, for which guilds fight at some hours. */
export interface GPointModel extends BaseModel_T {
  /** Until the hours end; 0 outside them. */
  f_getEndTimeSeconds(): number;
  $_canJoin: boolean;
}

/** A new day raises it on its model. */
export const GuildBattleEvent = { $_CHALLENGE_INFO: 'A' } as const;
/** Its activity icon. */
export const GuildBattleConst = { $_ACT_ID: 21 } as const;

export interface GPointCVODic extends Table {
  f_getPointCVO(id: number): { $_name: string } | undefined;
  /** How much stronger the defenders are, per 10000. */
  f_getDiffCVO(id: number): { $_upPercent: number } | undefined;
}

export interface GwardDicCVO extends Table {
  f_labelObj: KeysObject<number, LabelCVO>;
}

/** The guild war: its constants, and the chapter of a boss, else the first. */
export interface GuildWarConstDicCVO extends Table {
  f_getValue(id: number): string;
}
export interface GuildWarChapterDicCVO extends Table {
  f_getInfoByBossId(card: number): { $_sceneId: number } | undefined;
}

declare module '../registry/known' {
  interface UpcomingModels {
    f_getGPoint: GPointModel;
    f_getGuild: GuildModel;
    f_getPaimai: PaimaiModel;
    f_gScience: GScienceModel;
    f_getGboss: GbossModel;
    f_getGward: GwardModel;
  }
  interface UpcomingTables {
    f_getGuildWarConst: GuildWarConstDicCVO;
    f_getGuildWarChapter: GuildWarChapterDicCVO;
    f_getGPoint: GPointCVODic;
    f_getGboss: GbossDicCVO;
    f_getGward: GwardDicCVO;
  }
}
