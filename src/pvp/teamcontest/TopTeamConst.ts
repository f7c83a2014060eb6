import { events } from '../../framework/events';

export const TopTeamConst: Readonly<{
  $_SYS_SHIELF: boolean;
  $_TYPE_APPLY: number;
  $_TYPE_INVITE: number;
  $_VIEW_TYPE_TEAM: number;
  $_VIEW_TYPE_DUANWEI: number;
  $_VIEW_TYPE_JINJI: number;
}> = {
  /** If true, the contest is switched off and missing in the list of PvP modes. */
  $_SYS_SHIELF: false,
  // Contents of `TopTeamApplyView`: applicants for the player's team, or teams that he can join
  $_TYPE_APPLY: 0,
  $_TYPE_INVITE: 1,
  /** Page with the team. */
  $_VIEW_TYPE_TEAM: 1,
  /** Page with the preview of the next fight. */
  $_VIEW_TYPE_DUANWEI: 2,
  /** Page for the finals. Not used, because the contest has no finals. */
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

/** Ids of the contest's settings in `TopTeamConstDicCVO.f_labels`. */
export const TopTeamLabel = {
  /** Maximum number of attempts. Used ones are restored over time. */
  ATTEMPTS: 3,
  /** Id of the battle map. */
  SCENE: 7,
  /** Time limit of each bout in milliseconds. */
  TIME: 8,
} as const;

/** Number of players in a team. For each fight, the server adds a third player to each team. */
export const TEAM_SIZE = 2;
/** Number of players in a fight besides the player himself: two on his side, and three opponents. */
export const OTHER_FIGHTERS = 5;
/** Fights can begin until this many seconds before the end of the contest. */
export const NO_FIGHTS_BEFORE_END = 300;
/** Tells a player card that it was opened in the contest. `LookContext` has the values for other screens. */
export const LOOK_CONTEXT = 7;
