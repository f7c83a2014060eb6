import type { Role } from '../../server/World';

// Stored data of the guild guard

export interface Report {
  /**
   * Kind of the fight (`GwardConst.$_COMBAT_TYPE_…`). If the player was not the attacker, this is the sum of the kind
   * and a value of `ReportSide`.
   */
  type: number;
  /** Role id of the enemy. */
  other: number;
  /** True if the attacker has won. */
  isWin: boolean;
  score: number;
  time: number;
  /** Role id of the member who was helped, or who has helped; 0 for none. */
  friend: number;
}
/** A member's call for help. `by` is his role id, `foe` that of his enemy. */
export interface Call {
  by: number;
  foe: number;
  time: number;
  /** Number of simulated members who have tried to help and lost. */
  tries?: number;
}
declare module '../core/guilds' {
  interface Guild {
    /** Calls for help in the event that began at `from`. */
    guard?: { from: number; calls: Call[] };
  }
}
declare module '../../server/World' {
  interface Role {
    guildGuard: {
      // Start and end of the event to which these values belong; 0 for none
      from: number;
      until: number;
      /** True when the rewards for ranks have been mailed. */
      isOver: boolean;
      /**
       * Score in this event. For each point the player also gets a guard coin, a currency that he keeps after the
       * event.
       */
      score: number;
      /**
       * Numbers of used attacks, revenges and fights for other members. A number falls by 1 when a fight of that kind
       * is bought or restored.
       */
      used: number[];
      /** Number of purchased fights, in the same order. */
      bought: number[];
      /** Time at which the next attack is restored; 0 if all are available. */
      next: number;
      /** Claimed rewards for the player's own score and for the guild's. */
      claimed: [number[], number[]];
      /** Opponents and the score for a victory over them; 0 after a victory. */
      targets: { id: number; score: number }[];
      /** Number of times that the server has selected new opponents. */
      looks: number;
      /** Time at which the player last requested new opponents. */
      looked: number;
      /** Role ids of the opponents whom the player has beaten. */
      beaten: number[];
      /** Role ids of players who have attacked the player and won, until revenge is taken. */
      breaches: number[];
      /** Simulated players whom the player has beaten, and who will take revenge. */
      grudges: number[];
      reports: Report[];
      /** Time up to which the player has received the score that he earns without a fight (guard duty). */
      paid: number;
    };
  }
}

/**
 * Score that a player earns without a fight (guard duty) in each interval of `DUTY_SECONDS`. It starts at `max`, and
 * each enemy who has beaten the player lowers it by 1.
 */
export const DUTY_SCORE = { min: 2, max: 6 };

export type Guard = Role['guildGuard'];
/** Returns the data of a role at the start of an event. */
export const newGuard = (from = 0, until = 0, now = 0): Guard => ({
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
/** Returns the score that guard duty brings a player per interval at present. */
export const dutyScore = ({ breaches }: Guard) => Math.max(DUTY_SCORE.min, DUTY_SCORE.max - breaches.length);
