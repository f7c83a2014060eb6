import type { BaseModel_T } from '../../framework/BaseModel_T';

export interface GuildCopyModel extends BaseModel_T {
  f_nowLv: number;
  /** What the home screen is to tell of it: the boss's HP, or a reward for passing. */
  f_needHomeShowHp: boolean;
  f_needHomeShowReward: boolean;
  f_getPassRewardId: number;
  $_selectMonsterId: number;
  /** Asks to fight a monster in one of its ways. */
  f_playCombat(isAsked: boolean, fight: readonly [monster: number, kind: number]): void;
}

declare module '../registry/known' {
  interface UpcomingModels {
    f_getGuildCopy: GuildCopyModel;
  }
}
