import type { Claims } from '../../core/claims';
import { type Deeds, todaysStart } from '../../core/deeds';
import type { GameServer } from '../../server/GameServer';
import type { Role } from '../../server/World';

/** Progress and claimed rewards of a member. `SharedProgress` is what all members have achieved together. */
interface MemberProgress {
  // Today
  /** True if the member has signed in. */
  isSigned: boolean;
  /** Id of the kind of donation; 0 for none. */
  donation: number;
  /** Ids of the opened boxes for donations. */
  donationBoxes: number[];
  /** Activity points. */
  activity: number;
  /** Numbers of the claimed tasks, by type. The tasks of each type are numbered from 1. */
  claimed: Record<number, number[]>;
  /** Ids of the opened boxes for activity points. */
  boxes: number[];
  /** Deeds of the role at the start of the day. */
  since: Deeds;
  // This week
  /** Number of the week. */
  week: number;
  /** Activity points. */
  weekActivity: number;
  /** Ids of the opened boxes for the weekly targets. */
  targetBoxes: number[];
  /** Activity points of last week. */
  last: number;
  /** Claimed rewards for last week's activity, values of `RewardKind` in `weekRewards.ts`. */
  lastClaimed: number[];

  /** Levels by skill id. */
  skills: Record<number, number>;
  /** Deeds that have been counted for the weekly targets. */
  counted: Deeds;
}
declare module '../../server/World' {
  interface Role {
    programme: MemberProgress;
  }
}

const newDay = (since: Deeds) => ({
  isSigned: false,
  donation: 0,
  donationBoxes: [],
  activity: 0,
  claimed: {},
  boxes: [],
  since,
});
/** Returns the data of a role until `beginFirstDay` is called. */
export const emptyProgress = (): MemberProgress => ({
  ...newDay({}),
  week: 0,
  weekActivity: 0,
  targetBoxes: [],
  last: 0,
  lastClaimed: [],
  skills: {},
  counted: {},
});
/** Begins the first day of a new role. Does nothing for other roles. */
export function beginFirstDay(server: GameServer, role: Role): void {
  if (role.programme.week) return;
  Object.assign(role.programme, { ...newDay(todaysStart(role)), week: server.weekOf(), counted: { ...role.deeds } });
}
/** Begins a new day. Returns true if a new week begins with it. */
export function beginDay(server: GameServer, role: Role): boolean {
  const { programme } = role;
  Object.assign(programme, newDay(todaysStart(role)));
  const week = server.weekOf();
  if (week === programme.week) return false;
  const last = week === programme.week + 1 ? programme.weekActivity : 0;
  Object.assign(programme, { week, last, lastClaimed: [], weekActivity: 0, targetBoxes: [] });
  return true;
}

/** Returns the claims for boxes that open one after the other as `progress` increases. */
export const boxClaims = (
  boxes: readonly { id: number; $_progress: number; $_gain: string }[],
  claimed: number[],
  progress: number,
): Claims => ({
  claimed,
  rewards: boxes.map(({ id, $_progress, $_gain: gains }) => ({ id, gains, isReached: progress >= $_progress })),
});
