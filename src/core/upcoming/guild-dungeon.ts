import type { BaseModel_T } from '../../framework/BaseModel_T';

export interface GuildCopyModel extends BaseModel_T {
  f_nowLv: number;
  /** What the home screen is to tell of it: the boss's HP, or a reward for passing. */
  f_needHomeShowHp: boolean;
  f_needHomeShowReward: boolean;
  f_getPassRewardId: number;
}

declare module '../registry/known' {
  interface UpcomingModels {
    f_getGuildCopy: GuildCopyModel;
  }
}
