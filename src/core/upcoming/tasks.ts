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
  /** What the next one costs is there. */
  f_isCanUp(): boolean;
  /** As the server knows them; none before that has told. */
  $_allInfo?: { $_taskList: readonly { id: number; $_progress: number }[] };
}
/** Raised on that model. */
export const AimTaskEvent = { $_UPDATE_STAR: 'A', $_UPDATE_TASK: 'B', $_UPDATE_TASK_SINGLE: 'C' } as const;
export interface AimTaskModelDicCVO extends Table {
  f_getInfo(task: number): { $_param: number; $_enumId: number } | undefined;
}
export interface AimTaskEnumDicCVO extends Table {
  /** A kind of tasks, and the text that tells how much is left to do. */
  f_getInfo(kind: number): { $_getRes(left: number): string } | undefined;
}
export interface AimTaskConstDicCVO extends Table {
  /** 3 is the role level from which on the home screen shows progress. */
  f_getInfo(id: number): string | undefined;
}
const BUBBLES: Readonly<Record<string, string>> = {
  1: 'yellow',
  2: 'yellow',
  3: 'yellow',
  4: 'purple',
  6: 'red',
  7: 'yellow',
};
/** What checkpoints show on the map. */
export const AimTaskConst = {
  f_getBossEffByCamp: (camp: number): string => `point_new_boss${{ 1: 3, 2: 2, 3: 1 }[camp] ?? 2}`,
  /** By the quality of the reward in it. */
  f_getBubbleEffByQuality: (quality: number): string => `zxjl_paopao_${BUBBLES[quality] ?? 'orange'}_png`,
} as const;
export interface AimTaskStarDicCVO extends Table {
  /** The highest grade. */
  f_maxPhase: number;
  /** Every star, in its order. */
  f_getAllInfo(): KeysObject<number, { $_grade: number }>;
  /** The star with which a main role next becomes another card; its level is its place in the table, from 1 on. */
  f_getNextChange(heroBase: number): { $_level: number } | undefined;
}

/** The tasks of the main line, whose hint lies over the screens that they lead to. */
export interface MainlineTaskModel {
  f_showView(): void;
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
    f_getAimTaskConst: AimTaskConstDicCVO;
    f_getAimTaskEnum: AimTaskEnumDicCVO;
    f_getAimTaskModel: AimTaskModelDicCVO;
    f_getAimTaskStar: AimTaskStarDicCVO;
    f_getDailyTask: DailyTaskDictCVO;
  }
}
