import type { BaseControl_T } from '../../framework/BaseControl_T';
import type { KeysObject } from '../../framework/util/KeysObject';
import type { GainLossVO } from '../config/GainLossVO';
import type { LabelCVO } from '../config/LabelCVO';
import type { Table } from '../registry/tables';

export interface GwardModel {
  $_curScore: number;
  f_leftAtkCnt: number;
  $_curGuildScore: number;
  /** A reward for a score has been claimed; type 0 are the player's own, 1 those of the guild. */
  f_isTaskGain(task: { id: number; $_type: number }): boolean;
}

export interface GwardControl extends BaseControl_T {
  /** 0 leaves, 1 enters. */
  f_enter(type: number): void;
  f_buyCount(kind: number): void;
}

interface GwardTask {
  id: number;
  $_type: number;
  $_score: number;
}

export interface GwardDicCVO extends Table {
  f_labelObj: KeysObject<number, LabelCVO>;
  f_roleTaskCvos: KeysObject<number, GwardTask>;
  f_guildTaskCvos: KeysObject<number, GwardTask>;
  /** What the nth attack, revenge or help costs that is bought. */
  f_combatLoss: KeysObject<number, GainLossVO>;
  f_sheLoss: KeysObject<number, GainLossVO>;
  f_assistLoss: KeysObject<number, GainLossVO>;
}

declare module '../registry/known' {
  interface UpcomingControls {
    $_gward: GwardControl;
  }
  interface UpcomingModels {
    f_getGward: GwardModel;
  }
  interface UpcomingTables {
    f_getGward: GwardDicCVO;
  }
}
