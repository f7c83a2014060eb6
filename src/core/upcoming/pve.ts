import type { BaseModel_T } from '../../framework/BaseModel_T';
import type { KeysObject } from '../../framework/util/KeysObject';
import type { ItemsModelInfo } from '../../items/stores/ItemsModelInfo';
import type { Table } from '../registry/tables';

export interface DungeonModel extends BaseModel_T {
  /** The highest floor of the tower. */
  f_towerId: number;
  /** The end of the dungeon crawl, in server seconds. */
  $_qxdlEndTime: number;
}

/** A new day raises them on their models. */
export const DungeonEvent = { $_UPDATE_DUN_COUNT: 'D', $_DILAO_INIT: 'P' } as const;

export const CampDunEvent = { $_MID_NIGHT: 'A' } as const;

export interface MolongkuModel {
  /** The end of the round, in server seconds. */
  $_endTs: number;
  $_isCanEnter: boolean;
  f_doMidnight(): void;
}

export interface MxwfModel {
  $_level: number;
  /** 0 when none runs. */
  $_missionId: number;
}

export interface NShilianModel {
  /** Whether a confirm dialog is open. */
  $_alertPanelOpened: boolean;
}

export interface VivoModel {
  f_invalidRed(): void;
  $_passInfos: KeysObject<number, { $_isPass: boolean }>;
}

export interface VivoDicCVO extends Table {
  f_getCVO(id: number): { $_name: string } | undefined;
}

/** Stamps that strengthen the heroes of a camp. */
export interface CampStampModel {
  $_skillInfo: { $_type: number; $_lev: number }[];
}
export interface CampStampSkillDicCVO extends Table {
  f_getInfo(type: number, level: number): { $_needType: number; $_skillId: number | number[] } | undefined;
}

/** Dispatch tasks. */
export interface RewardTaskModel {
  /** The hero helps other players. */
  f_isHelp(hero: ItemsModelInfo): boolean;
}

/** The treasure dig. */
export interface SpiritTreasureModel extends BaseModel_T {
  $_giftScore: number;
}
/** Raised on that model. */
export const SpiritTreasureEvent = { $_UPDATE_INFO: 'A', $_SCORE_CHANGE: 'B' } as const;

/** The dream boss. */
export interface SxmjModel {
  $_mengJLInfo: { $_exp: number } | null;
}

declare module '../registry/known' {
  interface UpcomingModels {
    f_getDungeon: DungeonModel;
    f_getMaoXian: MxwfModel;
    f_getMolong: MolongkuModel;
    f_getNShilianModel: NShilianModel;
    f_getVivo: VivoModel;
    f_getCampStamp: CampStampModel;
    f_getRewardTask: RewardTaskModel;
    f_getSpiritTreasure: SpiritTreasureModel;
    f_getSxmj: SxmjModel;
  }
  interface UpcomingTables {
    f_getVivo: VivoDicCVO;
    f_getCampStSkill: CampStampSkillDicCVO;
  }
}
