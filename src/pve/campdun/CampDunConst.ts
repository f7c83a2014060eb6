import { events } from '../../framework/events';

/** Raised on the model. */
export const CampDunEvent = events('$_UPDATE_INFO', '$_HERO_SELECT', '$_MID_NIGHT');

/** Ids in the constants table. */
export const CampDunLabel = {
  /** Attempts a day. Fights and sweeps in all camps share them. */
  ATTEMPTS: 1,
  // By difficulty: the required number of heroes of the camp, and the image with its name
  NEED: 2,
  NAMES: 3,
} as const;

/** Camps that have a dungeon. */
export const CAMPS = [1, 2, 3] as const;
export const TEAM_SIZE = 5;
/** Effect of the camp's emblem. */
export const effects: Readonly<Record<number, string>> = { 1: 'lgmj_sg', 2: 'lgmj_yy', 3: 'lgmj_hd' };
