import type { BaseModel_T } from '../../framework/BaseModel_T';
import type { Table } from '../registry/tables';

export interface MxwfModel extends BaseModel_T {
  $_level: number;
  /** 0 when none runs. */
  $_missionId: number;
  /** There is enough intelligence for an adventure, and the player has not been told yet. */
  f_isQingbaoRed: boolean;
  /** The adventure's own hint shows; and it shall begin anew. */
  $_aniShowing: boolean;
  f_resetAni(): void;
  /** What a monster at a cell of the map has left of its HP; none when it is whole. */
  f_getMonsterHp(cell: number, card: number): number | undefined;
}

export interface MaoXianMissionDicCVO extends Table {
  f_getCVO(id: number): { $_type: number } | undefined;
}

declare module '../registry/known' {
  interface UpcomingModels {
    f_getMaoXian: MxwfModel;
  }
  interface UpcomingTables {
    f_getMaoXianMission: MaoXianMissionDicCVO;
  }
}
