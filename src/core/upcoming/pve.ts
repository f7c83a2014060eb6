import type { BaseModel_T } from '../../framework/BaseModel_T';
import type { KeysObject } from '../../framework/util/KeysObject';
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
  $_passInfos: KeysObject<number, { $_isPass: boolean }>;
}

export interface VivoDicCVO extends Table {
  f_getCVO(id: number): { $_name: string } | undefined;
}

declare module '../registry/known' {
  interface UpcomingModels {
    f_getDungeon: DungeonModel;
    f_getMaoXian: MxwfModel;
    f_getMolong: MolongkuModel;
    f_getNShilianModel: NShilianModel;
    f_getVivo: VivoModel;
  }
  interface UpcomingTables {
    f_getVivo: VivoDicCVO;
  }
}
