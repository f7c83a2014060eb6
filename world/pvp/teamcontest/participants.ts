import { openingHours } from '../../content/calendar';
import type { GameServer } from '../../server/GameServer';
import type { Role } from '../../server/World';
import { ATTEMPTS } from './tables';

// Players who take part in the contest, and their saved data

/** A past fight of a team. `own` and `foes` are the role ids of both sides. */
export interface Report {
  own: number[];
  foes: number[];
  isWin: boolean;
  /** Change of the team's score. */
  change: number;
}
declare module '../../server/World' {
  interface Role {
    teamContest: {
      /** Start of the contest to which these values belong, in seconds. */
      season: number;
      /** True if the player has signed up. */
      isEnrolled: boolean;
      score: number;
      /** Number of attempts left. */
      left: number;
      /** Time at which the next attempt is restored, in seconds; 0 if none is missing. */
      next: number;
      /** Role id of the team-mate; 0 for none. */
      mate: number;
      /** True if the player is the captain. */
      isLeader: boolean;
      /** Role ids of the captains to whom the player has applied. */
      asked: number[];
      /** Role ids of the players who have applied for his team. */
      applicants: number[];
      /** Time at which the player last posted an invitation in the chat, in seconds; 0 if he has posted none. */
      called: number;
      /**
       * Role ids of the other players in the next fight: two on the player's side, then three opponents. If the player
       * has a team-mate, he fights instead of the first one.
       */
      fighters: number[];
      /** Number of the player's fights in this contest. */
      fights: number;
      /** Latest first. */
      reports: Report[];
    };
  }
}
/** Returns the initial values of a player in a contest. */
export const newParticipant = (season = 0): Role['teamContest'] => ({
  season,
  isEnrolled: false,
  score: 0,
  left: ATTEMPTS,
  next: 0,
  mate: 0,
  isLeader: true,
  asked: [],
  applicants: [],
  called: 0,
  fighters: [],
  fights: 0,
  reports: [],
});

/** Returns the start of the running contest in seconds, which identifies the contest; 0 if none is running. */
export function runningContest(server: GameServer): number {
  const { isOpen, from } = openingHours(server, 'teamContest');
  return isOpen ? from : 0;
}
/** Returns true if a role has signed up for this contest. */
export const takesPart = ({ teamContest: own }: Role, season: number): boolean =>
  own.isEnrolled && own.season === season;
/** Returns true if a role takes part in the running contest. */
export function takesPartNow(server: GameServer, role: Role): boolean {
  const season = runningContest(server);
  return season > 0 && takesPart(role, season);
}
