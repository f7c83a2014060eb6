import { events } from '../../framework/events';

/** Events of the model. */
export const CampDunEvent = events(
  /** The server has sent the state of the dungeons. */
  '$_UPDATE_INFO',
  /** The player has changed the team that he is selecting. */
  '$_HERO_SELECT',
  /** A new day has begun. */
  '$_MID_NIGHT',
);

/** Ids of rows in the constants table. */
export const CampDunLabel = {
  /** Number of attempts each day. A fight or a sweep in any of the dungeons uses up one of them. */
  ATTEMPTS: 1,
  /** Required number of heroes of the camp, by difficulty. */
  NEED: 2,
  /** Picture with the name of the difficulty, by difficulty. */
  NAMES: 3,
} as const;

/** Camps that have a dungeon. */
export const CAMPS = [1, 2, 3] as const;
export const TEAM_SIZE = 5;
/** Effect on the emblem of a camp, by camp. */
export const EMBLEM_EFFECTS: Readonly<Record<number, string>> = { 1: 'lgmj_sg', 2: 'lgmj_yy', 3: 'lgmj_hd' };
