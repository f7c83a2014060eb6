import type { Player } from '../../core/players';
import type { Role } from '../../server/World';

// Stored data of the guild guard

export interface Report {
  /** Kind of the fight, plus a value of `ReportSide`. */
  type: number;
  other: number;
  isWin: boolean;
  score: number;
  time: number;
  /** Role id of the member who was helped, or who has helped; 0 for none. */
  friend: number;
}
/** A member's call for help against an enemy. */
export interface Call {
  by: number;
  foe: number;
  time: number;
  /** Number of simulated members who have tried to help and lost. */
  tries?: number;
}
declare module '../core/guilds' {
  interface Guild {
    guard?: { from: number; calls: Call[] };
  }
}
declare module '../../server/World' {
  interface Role {
    guildGuard: {
      /** Start of the event to which these values belong; 0 for none. */
      from: number;
      until: number;
      isOver: boolean;
      /** Each point also gives a coin of the guard, which the player keeps after the event. */
      score: number;
      // By kind of fight
      used: number[];
      bought: number[];
      /** Time at which the next attack is restored; 0 if none is missing. */
      next: number;
      /** Claimed rewards for the player's own score and for the guild's. */
      claimed: [number[], number[]];
      /** Opponents and the score for a victory over them; 0 after a victory. */
      targets: { id: number; score: number }[];
      /** Number of times that opponents have been drawn. */
      looks: number;
      /** Time at which the player last requested new opponents. */
      looked: number;
      beaten: number[];
      /** Role ids of players who have attacked the player and won, until revenge is taken. */
      breaches: number[];
      /** Simulated players whom the player has attacked, and who will attack back. */
      grudges: number[];
      reports: Report[];
      /** Time up to which guard duty has been paid. */
      paid: number;
    };
  }
}

/** Score per interval for guard duty. Each enemy who has attacked successfully lowers it by 1. */
export const DUTY_SCORE = { least: 2, most: 6 };
const MAX_REPORTS = 30;

/** A player's power relative to the role's. */
export const relativePower = (role: Role, { power }: Player) => power / (role.values.f_fight || 1);

export type Guard = Role['guildGuard'];
export const first = (from = 0, until = 0, now = 0): Guard => ({
  from,
  until,
  isOver: false,
  score: 0,
  used: [0, 0, 0],
  bought: [0, 0, 0],
  next: 0,
  claimed: [[], []],
  targets: [],
  looks: 0,
  looked: 0,
  beaten: [],
  breaches: [],
  grudges: [],
  reports: [],
  paid: now,
});
/** Present score per interval for guard duty. */
export const dutyScore = ({ breaches }: Guard) => Math.max(DUTY_SCORE.least, DUTY_SCORE.most - breaches.length);
/** Adds a report. */
export const report = (role: Role, one: Report) => {
  role.guildGuard.reports = [one, ...role.guildGuard.reports].slice(0, MAX_REPORTS);
};
