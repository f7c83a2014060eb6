import type { LabelCVO } from '../config/LabelCVO';
import type { Table } from '../registry/tables';

/** Points of the guild's boss and of its guard, which costs can ask for. */
export interface GbossModel {
  $_roleScore: number;
}

export interface GbossDicCVO extends Table {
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
