import { events } from '../../framework/events';

/** The two ladders: the recurring one, and the one for new roles. */
export const BabyBossConst = { $_BABYBOSS_OLD: 1, $_BABYBOSS_NEW: 2 } as const;
export type Variant = (typeof BabyBossConst)[keyof typeof BabyBossConst];

/** Raised on the model. */
export const BabyBossEvent = events(
  '$_BABYBOSS_UPDATE',
  /** The player has selected another level. */
  '$_BABYBOSS_SELECT',
);

export const LvState = { BEATEN: 1, LOCKED: 2, OPEN: 3 } as const;
