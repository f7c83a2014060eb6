import { events } from '../../framework/events';

export const TopTeamConst: Readonly<{
  $_SYS_SHIELF: boolean;
  $_TYPE_APPLY: number;
  $_TYPE_INVITE: number;
  $_VIEW_TYPE_TEAM: number;
  $_VIEW_TYPE_DUANWEI: number;
  $_VIEW_TYPE_JINJI: number;
}> = {
  /** Nothing leads to the contest. */
  $_SYS_SHIELF: false,
  // What the list of players shows: who wants to join the own team, or whose team can be joined
  $_TYPE_APPLY: 0,
  $_TYPE_INVITE: 1,
  // The entries of the hub
  $_VIEW_TYPE_TEAM: 1,
  $_VIEW_TYPE_DUANWEI: 2,
  $_VIEW_TYPE_JINJI: 3,
};

export const TopTeamEvent = events(
  '$_POST_ATK_COUNT',
  '$_POST_TEAM_INFO',
  '$_POST_APPLY_LIST',
  '$_POST_COMBAT_LIST',
  '$_POST_STATE',
  '$_POST_INVITE_LIST',
  '$_POST_SELF_APPLY_LIST',
  '$_BATTLE_CHANGE',
);

/** The constants of its table. */
export const TopTeamLabel = {
  /** Attempts come back up to so many. */
  ATTEMPTS: 3,
  SCENE: 7,
  /** Milliseconds for each bout. */
  TIME: 8,
} as const;

/** Two players are a team. */
export const TEAM_SIZE = 2;
/** So many others fight: two on the own side, three against them. */
export const FIGHTERS = 5;
/** Seconds before its end from which on no fight begins. */
export const LAST_FIGHT = 300;
/** From where the cards of players are asked for. */
export const LOOK_FROM = 7;
