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

/** Constants of the table. */
export const MolongLabel = {
  /** An unlock rule: until then only a cave never seen has a red dot. */
  FULL_REDS: 2,
  SEASON_DAYS: 4,
  ATTEMPTS: 6,
  BATTLE_TIME: 10,
  SCENE: 11,
  COUNT_DOWN: 13,
  /** An item, or the label of a money. */
  MONEY: 14,
  SHOP: 15,
  BUFFS: 17,
} as const;

/** Of the player's notices. With MAIL gains wait for him in the cave. */
export const MolongNotice = { MAIL: 1, ROBBED: 2 } as const;

/** Why a hole is asked for. */
export const HoleDetail = { SHOW: 0, REFRESH: 1 } as const;
export const HoleGain = { DISMISS: 0, TAKE: 1 } as const;
/** In the place of an option to occupy a hole. */
export const GIVE_UP = 0;

export const TASKS = [1, 2, 3] as const;
