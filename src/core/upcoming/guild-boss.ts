import type { LabelCVO } from '../config/LabelCVO';
import type { Table } from '../registry/tables';

/** Points of the guild's boss and of its guard, which costs can ask for. */
export interface GbossModel {
  $_roleScore: number;
  /** How often the player has attacked the boss. */
  $_bossAtkCnt: number;
}

export interface GbossDicCVO extends Table {
  /** 1 is how often the boss can be attacked. */
  f_getLabel(id: number): LabelCVO | undefined;
}

declare module '../registry/known' {
  interface UpcomingModels {
    f_getGboss: GbossModel;
  }
  interface UpcomingTables {
    f_getGboss: GbossDicCVO;
  }
}
