/*
 * Declares the shapes of the guild's mining feature and merges them into the registry's
 * interfaces; it has types only, so nothing here runs.
 */
import type { BaseModel_T } from '../../framework/BaseModel_T';
import type { EUIView_T } from '../../framework/ui/widgets/EUIView_T';
import type { GainLossVO } from '../config/GainLossVO';

export interface GMingBattleEndHpItem extends EUIView_T {
  f_setData(fighter: unknown): void;
}

/** The mining map. */
export interface GMingModel extends BaseModel_T {
  /** Tells the player why not. */
  f_isOpen(tell: boolean): boolean;
  $_selectPointId: number;
  /** Of each fight the upper and the lower fighter. */
  $_recordData: readonly (readonly [upper: unknown, lower: unknown])[];
  f_battleEnd(isWin: boolean): void;
}

export interface GMingDicCVO {
  /**
   * May be undefined, so check it before reading either list.
   */
  f_getCvo(
    point: number,
  ): { $_battleWinGain: readonly GainLossVO[]; $_battleLoseGain: readonly GainLossVO[] } | undefined;
}

declare module '../registry/known' {
  interface UpcomingParts {
    /**
     * The entry is the class, not an instance: make one without arguments, then pass its fighter
     * to `f_setData`.
     */
    GMingBattleEndHpItem: new () => GMingBattleEndHpItem;
  }
  interface UpcomingModels {
    f_getGMing: GMingModel;
  }
  interface UpcomingTables {
    f_getGMing: GMingDicCVO;
  }
}
