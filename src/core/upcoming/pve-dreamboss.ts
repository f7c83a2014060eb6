import type { BaseModel_T } from '../../framework/BaseModel_T';
import type { View_T } from '../../framework/ui/layered/View_T';
import type { YxslListView } from './pve-herotrial';

export interface SxmjTongjiView extends YxslListView {
  /** How long the line-up lasts, in milliseconds, against seconds. */
  f_setViewData2(ms: number, goal: number, level: number, progress: number): void;
  /** How often the boss has grown. */
  f_updateYazhi(count: number): void;
}

/** The dream boss. */
export interface SxmjModel extends BaseModel_T {
  $_mengJLInfo: { $_exp: number } | null;
  /** The reward for so much damage, or so many seconds; none below the first. */
  f_hurtTongji(value: number): SxmjTier | undefined;
}

/** From what damage, or second, up to which. */
export interface SxmjTier {
  $_hurt: number;
  $_hurtTop: number;
  $_time: number;
  $_timeTop: number;
  $_lvl: number;
}

declare module '../registry/known' {
  interface UpcomingParts {
    SxmjTongjiView: new () => SxmjTongjiView;
    /** The boss of the day and the time until the next one, for the list of modes. */
    SxmjEnter: new () => View_T;
  }
  interface UpcomingModels {
    f_getSxmj: SxmjModel;
  }
}
