import { events } from '../../framework/events';

/** The two rankings, which are also the tabs of the rewards. */
export const GbossConst = { $_TAB_GAIN_GUILD: 1, $_TAB_GAIN_ROLE: 2 } as const;

/** Raised on the model. */
export const GbossEvent = events(
  '$_UPD_ROLE_INFO',
  '$_UPD_GUILD_RANK',
  '$_UPD_ROLE_RANK',
  '$_GRAB_LIST',
  '$_UPD_BOSS_ATK',
  '$_UPD_ROLE_ATK',
  '$_RANK3_LIST',
  '$_TOTAL_SCORE',
  '$_SHOW_ROLE_INFOS',
  '$_NOTICE_REC_LIST',
  '$_NOTICE_LIST',
  '$_BAOZHANG_LIST',
);

/** The constants of the guild boss. */
export const GbossLabel = {
  // Attacks in one event: on the boss, on players
  BOSS_ATTACKS: 1,
  GRABS: 2,
  /** The card that the boss looks like. */
  FIGURE: 11,
  /** The item that stands for score. */
  SCORE: 20,
  // Milliseconds that a fight against the boss and one against a player last
  BOSS_TIME: 21,
  PLAYER_TIME: 22,
  BOSS_SCENE: 23,
  PLAYER_SCENE: 24,
  /** Who has less score is left alone. */
  LEAST_SCORE: 25,
} as const;
