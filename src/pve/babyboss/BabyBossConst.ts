import { events } from '../../framework/events';

/**
 * The two ladders: the recurring one, and the one for new roles. A ladder is a row of bosses, and each boss is a level.
 */
export const BabyBossConst = { $_BABYBOSS_OLD: 1, $_BABYBOSS_NEW: 2 } as const;
export type Variant = (typeof BabyBossConst)[keyof typeof BabyBossConst];

/** Events of the model. */
export const BabyBossEvent = events(
  /** The server has sent the levels of a ladder. */
  '$_BABYBOSS_UPDATE',
  /** The player has selected another level. */
  '$_BABYBOSS_SELECT',
);

/** States of a level. A level is locked until the previous one has been beaten. */
export const LvState = { BEATEN: 1, LOCKED: 2, OPEN: 3 } as const;
