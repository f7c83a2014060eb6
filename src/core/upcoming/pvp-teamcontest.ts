import type { EUIView_T } from '../../framework/ui/widgets/EUIView_T';
import type { GainLossVO } from '../config/GainLossVO';

export interface TopTeamPhaseAwardDicCVO {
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
  interface UpcomingTables {
    f_getTopTeamPhase: TopTeamPhaseAwardDicCVO;
  }
}
