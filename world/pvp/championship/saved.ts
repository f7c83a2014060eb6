// Data of the championship that the server saves

/** Role ids of both players and of the winner. The winner is 0 while the fight is undecided. */
export type Fight = [attacker: number, defender: number, winner: number];
/** A betting slot: one of the fights of a round on which players can bet. */
export interface Slot {
  /** Index of the fight in the round. */
  fight: number;
  /** Payout factors for both players, per 10,000. */
  rates: [number, number];
}
export interface Round {
  fights: Fight[];
  slots: Slot[];
}
export interface Week {
  /** Start of the week (Monday), in seconds. */
  from: number;
  /** Role ids of the participants, best rank in the ladder first. */
  entrants: number[];
  /** Rounds of the score stage and of the knock-out. */
  rounds: [Round[], Round[]];
  /** True if the championship is over and the rewards have been paid. */
  isSettled: boolean;
}
/** Identifies a fight. */
export interface FightKey {
  /** Start of the championship's week, in seconds. */
  week: number;
  stage: number;
  /** Number of the round in the stage, 1-based. */
  wheel: number;
  /** Index of the fight in the round. */
  fight: number;
}
export interface Bet extends FightKey {
  /** 1-based index of the fight in `Round.slots`, which lists the fights on which players can bet. */
  slot: number;
  /** Role ids of both players. */
  pair: [number, number];
  /** Role id of the player on whom the bet was placed. */
  on: number;
  /** Number of betting coins. */
  count: number;
  /** Payout factor, per 10,000. */
  rate: number;
  /** Role id of the winner; undefined until the result is public. */
  winner?: number;
  /** Payout in betting coins; undefined until the result is public. */
  gain?: number;
}

declare module '../../server/World' {
  interface World {
    championship?: {
      week: Week;
      /** The top three of the last championship. */
      best: { id: number; likes: number }[];
      /** Time at which that championship ended, in seconds. */
      settled: number;
    };
  }
  interface Role {
    championship: {
      /** Start of the week for which the player has received his betting coins, in seconds. */
      granted: number;
      // Championships, saved as the time of their end in seconds
      /** The last one after which the player has liked one of the top three. */
      liked: number;
      /** The last one whose top three the player has been shown. */
      seen: number;
      /** The player's best rank ever; 0 if he has never taken part. */
      bestPlace: number;
      /** Latest first. */
      bets: Bet[];
    };
  }
}
