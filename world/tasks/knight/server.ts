/*
 * Runs weekly rounds in which a role completes tasks and finally wins a hero. The round follows
 * from the role's open day, and `renew` replaces `role.knight` as a whole when it changes.
 * Progress is not stored but worked out from the role's deeds and the `since` snapshot. The full
 * state goes out on entering and when a round begins; single tasks go out after a matching deed.
 */
import { AimTaskTaskData } from '../../../src/tasks/goals/records';
import { KnightActAwardGetCMD, KnightActCMD, KnightActTaskGetCMD } from '../../../src/tasks/knight/messages';
import { KnightActData } from '../../../src/tasks/knight/records';
import { CLAIMED } from '../../../src/tasks/progress';
import { type Claims, claim, mailUnclaimed } from '../../core/claims';
import { type Deeds, onDeed, progressOf, todaysStart } from '../../core/deeds';
import { Refusal } from '../../core/errorCodes';
import { rewardAndShow } from '../../core/values';
import type { Feature } from '../../server/GameServer';
import type { Role } from '../../server/World';
import { deedOf } from '../daily/tables';
import { DAYS_PER_ROUND, rounds, tasks } from './tables';

declare module '../../server/World' {
  interface Role {
    knight: {
      /** Number of the round, 1-based. 0 after the last round, -1 for a new role. */
      round: number;
      /** All deeds of the role before the round. They do not count. */
      since: Deeds;
      /** Numbers of the claimed tasks in the round. */
      claimed: number[];
      /** True if the role has claimed the hero, who is the reward for completing all tasks of the round. */
      isGet: boolean;
    };
  }
}
const DAY = 24 * 60 * 60;

export const knightServer: Feature = (server) => {
  const { answer, push, rolePart, firstDay, eachDay, onEnter, onGrowTo } = server;
  const tasksOf = (role: Role) => tasks.rows.filter((task) => task.$_round === role.knight.round);
  const taskData = (role: Role, { $_index, $_enumId }: (typeof tasks.rows)[number]) => {
    const isClaimed = role.knight.claimed.includes($_index);
    const $_progress = isClaimed ? CLAIMED : progressOf(role, deedOf($_enumId), role.knight.since);
    return new AimTaskTaskData({ id: $_index, $_progress });
  };

  // `claimed` is the role's own array, not a copy, so an id added to it is kept in the role's
  // state.
  const claimsOf = (role: Role): Claims => ({
    claimed: role.knight.claimed,
    rewards: tasksOf(role).map((task) => {
      const isReached = taskData(role, task).$_progress >= Number(task.$_param);
      return { id: task.$_index, gains: task.$_award, isReached };
    }),
  });

  // Reached tasks count even if their reward is unclaimed. Outside a round the task list is empty
  // and `every` gives true, so callers also need to look at the prize.
  const isDone = (role: Role) =>
    tasksOf(role).every((task) => {
      return role.knight.claimed.includes(task.$_index) || taskData(role, task).$_progress >= Number(task.$_param);
    });
  /** Returns the reward for completing all tasks of the round: a hero. */
  const prizeOf = ({ knight }: Role) => rounds.rows.find((row) => row.$_round === knight.round)?.$_gain ?? '';

  // Open days 1 to 7 give round 1 and day 8 gives round 2. Day 29 would be round 5, which has no
  // row, so the result is 0.
  const currentRound = (role: Role) => {
    const week = Math.ceil(server.openDayOf(role) / DAYS_PER_ROUND);
    return rounds.rows.some((row) => row.$_round === week) ? week : 0;
  };
  /** Starts the current round for a role. Returns false if the role has already started it. */
  const renew = (role: Role): boolean => {
    const round = currentRound(role);
    if (role.knight.round === round) return false;
    role.knight = { round, since: todaysStart(role), claimed: [], isGet: false };
    return true;
  };
  const sendState = (role: Role) => {
    const { round, isGet } = role.knight;
    const today = new Date(server.seconds * 1000).setHours(0, 0, 0, 0) / 1000;
    // The current day counts as left. On day 10 in round 2 this is 14 - 10 + 1 = 5, so the round
    // finishes at the midnight after day 14.
    const daysLeft = round * DAYS_PER_ROUND - server.openDayOf(role) + 1;
    const $_taskList = tasksOf(role).map((task) => taskData(role, task));
    const $_finishTime = round && today + daysLeft * DAY;
    push(KnightActCMD, new KnightActData({ $_round: round, $_finishTime, $_isGet: isGet, $_taskList }), role);
  };

  rolePart('knight', () => ({ round: -1, since: {}, claimed: [], isGet: false }));
  firstDay((role) => void renew(role));
  mailUnclaimed(server, '骑士任务', (role) => {
    // This needs the old `claimed`, `since` and `isGet`, so it must run before `renew` overwrites
    // them. The hero takes id 0, which no task has, because task numbers start at 1.
    if (role.knight.round === currentRound(role)) return [];
    const prize = { id: 0, gains: prizeOf(role), isReached: isDone(role) };
    return [{ claimed: role.knight.isGet ? [0] : [], rewards: [prize] }, claimsOf(role)];
  });
  eachDay((role) => {
    if (renew(role)) sendState(role);
  });
  onEnter(sendState);
  onDeed(server, (role, deed) => {
    for (const task of tasksOf(role)) {
      if (deedOf(task.$_enumId) === deed && !role.knight.claimed.includes(task.$_index))
        push(KnightActTaskGetCMD, taskData(role, task), role);
    }
  });

  answer(KnightActTaskGetCMD, (role, { $_taskId }) => {
    claim(server, role, claimsOf(role), $_taskId);
    const task = tasksOf(role).find(({ $_index }) => $_index === $_taskId);
    return task && taskData(role, task);
  });
  answer(KnightActAwardGetCMD, (role) => {
    const prize = prizeOf(role);
    if (role.knight.isGet) return Refusal.CLAIMED;
    // Without a round the prize is an empty string, which stops the claim although `isDone` is
    // true.
    if (!prize || !isDone(role)) return Refusal.NOT_DONE;
    role.knight.isGet = true;
    rewardAndShow(server, role, prize);
    return {};
  });

  // Test roles have finished every second task of the round. The others are 40 % done.
  onGrowTo((role) => {
    // A round number that never matches makes `renew` start afresh even if the role is already in
    // the current round.
    role.knight.round = -1;
    renew(role);
    role.knight.since = Object.fromEntries(
      Object.entries(role.deeds).map(([deed, count]) => {
        const task = tasksOf(role).find((row) => deedOf(row.$_enumId) === deed);
        // With a target of 4, task 2 counts ceil(1.6) = 2 deeds. A role with 10 such deeds then
        // gets 8 in `since`.
        const counted = task ? Math.ceil(Number(task.$_param) * (task.$_index % 2 ? 1 : 0.4)) : 0;
        return [deed, Math.max(0, count - counted)];
      }),
    );
  });

  server.onCollect('claim', ({ ask, role }) => {
    for (const { $_index } of tasksOf(role)) ask(KnightActTaskGetCMD, { $_taskId: $_index });
    ask(KnightActAwardGetCMD, {});
  });
};
