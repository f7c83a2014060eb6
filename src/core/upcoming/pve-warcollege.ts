import type { Teacher } from '../../battle/upcoming/warCollege';
import type { BaseModel_T } from '../../framework/BaseModel_T';
import type { LabelCVO } from '../config/LabelCVO';
import type { Table } from '../registry/tables';

export interface WarCollegeModel extends BaseModel_T {
  /** Until it closes. */
  f_getLeftTime(): number;
  $_allInfo: { $_times: number };
  /** The teachers who can be fought, by their ids. */
  $_focusObj: Readonly<Record<number, Teacher | undefined>>;
  /** The teacher's star, and how much of the damage counts, per 10000. */
  f_getStarAndRatio(): readonly [star: number, ratio: number];
  /** A notice leads to the teacher. */
  f_focusTeacher(id: number): void;
}

export interface WarCollegeConstDicCVO extends Table {
  /** 15 is the battle map. */
  f_getInfo(id: number): LabelCVO | undefined;
  /** In which of the hours with better teachers it is now, 0 for none; and the seconds until they end. */
  f_isInQualityTime(): number;
  f_inQualityLeftTime(): number;
}

declare module '../registry/known' {
  interface UpcomingModels {
    f_getWarCollege: WarCollegeModel;
  }
  interface UpcomingTables {
    f_getWarCollegeConst: WarCollegeConstDicCVO;
  }
}
