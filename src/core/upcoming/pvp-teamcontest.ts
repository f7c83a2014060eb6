/*
 * Types the model, the two battle widgets and the score table of the team contest, and merges them
 * into the registry's interfaces without any effect at run time.
 */
import type { BaseModel_T } from '../../framework/BaseModel_T';
import type { EUIView_T } from '../../framework/ui/widgets/EUIView_T';
import type { GainLossVO } from '../config/GainLossVO';

export interface TopTeamModel extends BaseModel_T {
  /** It runs now; with the flag the player is told when it does not. */
  f_actIsOpen(isTold?: boolean): boolean;
  /** Attempts left. */
  $_atkCount: number;
}

export interface TopTeamPhaseAwardDicCVO {
  /**
   * May give undefined, so check before reading; a win and a defeat have separate scores and
   * awards.
   */
  f_getInfoByScore(score: number):
    | {
        $_winScore: number;
        $_failScore: number;
        $_challAward: readonly GainLossVO[];
        $_challFailAward: readonly GainLossVO[];
      }
    | undefined;
}

declare module '../registry/known' {
  interface UpcomingParts {
    TopTeamBattleSelfItem: new () => EUIView_T;
    TopTeamBattleEnemyItem: new () => EUIView_T;
  }
  interface UpcomingModels {
    f_getTopTeam: TopTeamModel;
  }
  interface UpcomingTables {
    f_getTopTeamPhase: TopTeamPhaseAwardDicCVO;
  }
}
