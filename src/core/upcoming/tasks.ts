import type { BaseControl_T } from '../../framework/BaseControl_T';
import type { BaseModel_T } from '../../framework/BaseModel_T';
import type { ByteArrayExtend_T } from '../../framework/ByteArrayExtend_T';
import type { KeysObject } from '../../framework/util/KeysObject';
import type { Table } from '../registry/tables';

export interface DailyTaskDictCVO extends Table {
  /** Reads the last block of the section. */
  f_parseLast(b: ByteArrayExtend_T): void;
}

/** The goal tasks, some of which ask the player to look at a screen. */
export interface AimTaskControl extends BaseControl_T {
  f_sendOpenView(screen: number): void;
}

/** The goal stars: each costs something, and those of a grade let the main role grow by a phase. */
export interface AimTaskModel extends BaseModel_T {
  /** How many the player has. */
  f_lingLv: number;
}
export interface AimTaskStarDicCVO extends Table {
  /** The highest grade. */
  f_maxPhase: number;
  /** Every star, in its order. */
  f_getAllInfo(): KeysObject<number, { $_grade: number }>;
}

/** The tasks of the main line, whose hint lies over the screens that they lead to. */
export interface MainlineTaskModel {
  f_checkShowView(screen: number): void;
  f_hideView(): void;
}

declare module '../registry/known' {
  interface UpcomingControls {
    $_aimTask: AimTaskControl;
  }
  interface UpcomingModels {
    f_getAimTask: AimTaskModel;
    f_getMainlineTask: MainlineTaskModel;
  }
  interface UpcomingTables {
    f_getAimTaskStar: AimTaskStarDicCVO;
    f_getDailyTask: DailyTaskDictCVO;
  }
}
