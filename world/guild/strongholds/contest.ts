import type { NoticeValue } from '../../core/notices';
import type { GameServer } from '../../server/GameServer';
import type { Role } from '../../server/World';
import { flagsFor } from './tables';

// Stored data of a contest. Two guilds attack each other's strongholds, and the one that has taken more flags wins

export interface Stronghold {
  /** Role id of the defender. */
  by: number;
  /**
   * Difficulty at which the opposing guild has taken it; 0 if it has not been taken. The guild gets 1 to 3 flags for its
   * first victory, depending on the difficulty.
   */
  pass: number;
  /**
   * Time at which each present attack ends at the latest, by the role id of the attacker. Undefined before the first
   * attack.
   */
  attackers?: Record<number, number>;
}
/** An attack on a stronghold. */
export interface Attack {
  /** Role id of the attacker. */
  by: number;
  /** Index of the stronghold. */
  at: number;
  difficulty: number;
  end: number;
}
/** One of the two guilds in a contest. All times are in server seconds. */
export interface Side {
  guild: number;
  name: string;
  isBlue: boolean;
  /** Role ids of the participants. */
  members: number[];
  strongholds: Stronghold[];
  /** Time at which the guild took its last flag; 0 if it has none. */
  last: number;
  /** Time of the next attack by a simulated member. */
  next: number;
  /** Number of attacks of each simulated member by role id. */
  attacks: Record<number, number>;
  /** Present attack by a simulated member. */
  attack?: Attack;
}
/** Report about an attack. */
export interface News {
  /** Id of the notice with the text. */
  id: number;
  /** Values for the placeholders of the text. */
  told: NoticeValue[];
  time: number;
  /** Role ids, attacker first. */
  players: number[];
  /** True if the attacker is on the blue side. */
  isBlue: boolean;
}
/** Two opposing guilds. */
export interface Pair {
  sides: [Side, Side];
  news: News[];
}
/** All pairs of guilds of a server. The times are in server seconds. */
export interface Contest {
  from: number;
  until: number;
  pairs: Pair[];
  isOver: boolean;
}
declare module '../../server/World' {
  interface World {
    /** Latest contest of each server. */
    strongholds?: Record<number, Contest>;
  }
}

export const contestOn = (server: GameServer, serverId: number): Contest | undefined =>
  server.world.strongholds?.[serverId];
export function runningContest(server: GameServer, serverId: number): Contest | undefined {
  const contest = contestOn(server, serverId);
  return contest?.isOver ? undefined : contest;
}

/** A pair of guilds from the viewpoint of one of them. */
export interface Match {
  pair: Pair;
  mine: Side;
  theirs: Side;
}
/** Returns a pair from the viewpoint of each of its guilds. */
export const matchesOf = (pair: Pair): Match[] =>
  pair.sides.map((mine, i) => ({ pair, mine, theirs: pair.sides[1 - i] }));
export const findMatch = (contest: Contest | undefined, guild: number): Match | undefined =>
  contest?.pairs.flatMap(matchesOf).find(({ mine }) => mine.guild === guild);
/** Returns the match of the player's guild in the present contest or, if none is running, in the last one. */
export const matchOf = (server: GameServer, role: Role): Match | undefined =>
  findMatch(contestOn(server, role.server), role.values.$_guildId);

/** Returns those roles whose guild belongs to the pair. */
export const rolesInPair = ({ sides }: Pair, roles: Iterable<Role>): Role[] =>
  [...roles].filter(({ values }) => sides.some(({ guild }) => guild === values.$_guildId));
/** Returns the number of flags that a guild has lost. */
export const lostFlags = ({ strongholds }: Side): number =>
  strongholds.reduce((sum, { pass }) => sum + flagsFor(pass), 0);
