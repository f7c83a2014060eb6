import type { BaseModel_T } from '../../framework/BaseModel_T';
import type { Table } from '../registry/tables';

export interface FfywDictCVO extends Table {
  /** 5 is the battle map. */
  f_getDesSinglyInfo(id: number): { $_value: string | number } | undefined;
}

/** The seal map. */
export interface FyywModel extends BaseModel_T {
  /** Its fights can be skipped. */
  $_isCanEnd: number;
  /** The point that the player has chosen. */
  $_chooseId: number;
  /** Attempts left. */
  f_getCount(): number;
}

declare module '../registry/known' {
  interface UpcomingModels {
    f_getFyyw: FyywModel;
  }
  interface UpcomingTables {
    f_getFyyw: FfywDictCVO;
  }
}
