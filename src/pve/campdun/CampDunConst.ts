import { events } from '../../framework/events';

/** Raised on the model. */
export const CampDunEvent = events('$_UPDATE_INFO', '$_HERO_SELECT', '$_MID_NIGHT');

/** The constants of the camp dungeon. */
export const CampDunLabel = {
  /** Attempts a day, for fights and sweeps in all camps together. */
  ATTEMPTS: 1,
  // By difficulty: how many heroes of its camp the team needs, and the picture with its name
  NEED: 2,
  NAMES: 3,
} as const;

/** Camps with a dungeon of their own. */
export const CAMPS = [1, 2, 3] as const;
export const TEAM_SIZE = 5;
/** What plays for a camp. */
export const effects: Readonly<Record<number, string>> = { 1: 'lgmj_sg', 2: 'lgmj_yy', 3: 'lgmj_hd' };
