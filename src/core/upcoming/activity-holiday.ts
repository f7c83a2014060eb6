import type { ItemEntry } from '../../items/icons/BaseDiamond';
import type { Table } from '../registry/tables';

/** Constants of the holiday. */
export interface NewYearConstDicCVO extends Table {
  f_getInfo(id: number): string;
}

/** The boss of the holiday. */
export interface NewYearBossModel {
  $_isInScene: boolean;
  /** Rewards wait to be shown after the fight. */
  $_award: boolean;
  $_gain: readonly ItemEntry[];
  $_myRank: number;
}

declare module '../registry/known' {
  interface UpcomingModels {
    f_getNewYearBoss: NewYearBossModel;
  }
  interface UpcomingTables {
    f_getNewYearConst: NewYearConstDicCVO;
  }
}
