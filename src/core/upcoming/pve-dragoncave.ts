import type { KeysObject } from '../../framework/util/KeysObject';
import type { LabelCVO } from '../config/LabelCVO';
import type { Table } from '../registry/tables';

// At `f_newDay` its model runs `f_doMidnight()`.

export interface MolongkuModel {
  /** The end of the round, in server seconds. */
  $_endTs: number;
  $_isCanEnter: boolean;
  /** Gains wait, or somebody has robbed the player. */
  f_isMailTips: boolean;
  f_isRobTips: boolean;
  /** Attacks are left, and a hole is not held by a player. */
  f_hasNonePoint: boolean;
  f_leftCnt: number;
  /** The player has fought since he last read the reports. */
  f_isSelfCombat: boolean;
  f_isSelfHole(hole: number): boolean;
  /** Shows a hole that the model knows. */
  f_showHole(hole: number): void;
}

/** Constants of the dragon cave, the dungeon crawl and the sanctuaries. */
export interface MolongkuDicCVO extends Table {
  f_labelObj: KeysObject<number, LabelCVO>;
}

declare module '../registry/known' {
  interface UpcomingModels {
    f_getMolong: MolongkuModel;
  }
  interface UpcomingTables {
    f_getMolong: MolongkuDicCVO;
  }
}
