import type { KeysObject } from '../../framework/util/KeysObject';
import type { LabelCVO } from '../config/LabelCVO';
import type { Table } from '../registry/tables';

export interface GwardModel {
  $_curScore: number;
  f_leftAtkCnt: number;
}

export interface GwardDicCVO extends Table {
  f_labelObj: KeysObject<number, LabelCVO>;
}

declare module '../registry/known' {
  interface UpcomingModels {
    f_getGward: GwardModel;
  }
  interface UpcomingTables {
    f_getGward: GwardDicCVO;
  }
}
