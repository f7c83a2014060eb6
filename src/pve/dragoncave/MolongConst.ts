import { events } from '../../framework/events';

export const MolongkuEvent = events(
  '$_UPD_COUNT',
  '$_UPD_HOLE_LIST',
  '$_UPD_HOLE_DETAIL',
  '$_UPD_END_TS',
  '$_UPD_GAIN_TASK',
  '$_UPD_REPORT_RED',
  '$_UPD_HOLE_GAIN',
  '$_OWN_STATUS_LIST',
  '$_REPORT_LIST',
  '$_RANK_LIST',
);

/** Ids in the constants table. */
export const MolongLabel = {
  /** Unlock rule. Before it is met, the only red dot is the one for a new cave. */
  FULL_REDS: 2,
  SEASON_DAYS: 4,
  ATTEMPTS: 6,
  BATTLE_TIME: 10,
  SCENE: 11,
  COUNT_DOWN: 13,
  /** An item id, or the label of a currency. */
  MONEY: 14,
  SHOP: 15,
  BUFFS: 17,
} as const;

/** Notices for the player. MAIL means that rewards are waiting in the cave. */
export const MolongNotice = { MAIL: 1, ROBBED: 2 } as const;

/** Reason for requesting the details of a hole. */
export const HoleDetail = { SHOW: 0, REFRESH: 1 } as const;
export const HoleGain = { DISMISS: 0, TAKE: 1 } as const;
/** Pass this instead of an option to give up a hole. */
export const GIVE_UP = 0;

export const TASKS = [1, 2, 3] as const;
