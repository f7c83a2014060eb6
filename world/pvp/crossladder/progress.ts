import { OpenCVO } from '../../../src/core/config/OpenCVO';
import { SeasonGain } from '../../../src/pvp/crossladder/CrossPvpConst';
import { isOpen } from '../../core/gates';
import type { GameServer } from '../../server/GameServer';
import type { Role } from '../../server/World';
import type { Report } from './reports';
import { currentSeason, FIRST_SCORE } from './season';

// The progress of a role in the ladder

declare module '../../server/World' {
  interface Role {
    crossLadder: {
      /** Start of the season to which `score` and `fights` belong, in seconds. */
      season: number;
      score: number;
      /** Number of attacks in this season. */
      fights: number;
      /** Ids of the chests that the player has opened. */
      chests: number[];
      /** True if he has liked one of last season's top three. */
      hasLiked: boolean;
      /** Number of attacks today. */
      used: number;
      /** The player's best rank ever; 0 if he has never had one. */
      bestRank: number;
      /** The player's rank when he last opened the ladder. */
      seenRank: number;
      /** State of the reward for last season, a value of `SeasonGain`. */
      gain: number;
      /** Final rank of last season, on which the reward depends. */
      gainRank: number;
      /** True if the server has already opened the view in which the player can claim the reward. */
      isTold: boolean;
      /** Role ids of the opponents whom the player can attack. */
      foes: number[];
      /** Number of times that opponents have been chosen. Used as a seed. */
      draws: number;
      /** Latest first. */
      reports: Report[];
      /** Id of the latest report. */
      lastReport: number;
    };
  }
}

export const newProgress = (): Role['crossLadder'] => ({
  season: 0,
  score: FIRST_SCORE,
  fights: 0,
  chests: [],
  hasLiked: false,
  used: 0,
  bestRank: 0,
  seenRank: 0,
  gain: SeasonGain.NONE,
  gainRank: 0,
  isTold: false,
  foes: [],
  draws: 0,
  reports: [],
  lastReport: 0,
});
export const isOpenFor = (server: GameServer, role: Role): boolean => isOpen(server, role, OpenCVO.$_CROSS_PVP);

/** If a new season has begun, resets the role's values. */
export function joinSeason(server: GameServer, role: Role): void {
  const { from: season } = currentSeason(server);
  const own = role.crossLadder;
  if (own.season === season) return;
  Object.assign(own, { season, score: FIRST_SCORE, fights: 0, chests: [], hasLiked: false, seenRank: 0 });
}
