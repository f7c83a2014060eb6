import type { ByteArrayExtend_T } from '../../framework/ByteArrayExtend_T';
import type { Table } from '../registry/tables';

export interface DailyTaskDictCVO extends Table {
  /** Reads the last block of the section. */
  f_parseLast(b: ByteArrayExtend_T): void;
}

declare module '../registry/known' {
  interface UpcomingTables {
    f_getDailyTask: DailyTaskDictCVO;
  }
}
