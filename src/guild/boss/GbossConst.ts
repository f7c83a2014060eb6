import { events } from '../../framework/events';
import type { News } from '../core/news';

/** The rankings of guilds and of players. Each has a tab in the ranking panel, and its own rewards. */
export const GbossConst = { $_TAB_GAIN_GUILD: 1, $_TAB_GAIN_ROLE: 2 } as const;

/** Events of `GbossModel`. */
export const GbossEvent = events<{
  $_NOTICE_LIST: [news: readonly News[]];
}>()(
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

/** Ids of the guild boss's settings in the table. */
export const GbossLabel = {
  /** Maximum number of attacks on the boss per event. */
  BOSS_ATTACKS: 1,
  /** Maximum number of attacks on other players per event. */
  PLAYER_ATTACKS: 2,
  /** Card that defines the look of the boss. */
  FIGURE: 11,
  /** Item that represents the score on result screens. */
  SCORE: 20,
  /** Time limit of a fight against the boss in milliseconds. */
  BOSS_TIME: 21,
  /** Time limit of a fight against a player in milliseconds. */
  PLAYER_TIME: 22,
  BOSS_SCENE: 23,
  PLAYER_SCENE: 24,
  /** Players with less score cannot be attacked. */
  MIN_SCORE: 25,
} as const;
