import { CLAIMED } from '../../../src/tasks/progress';
import {
  newSevenTartgetInfo,
  SevenTargetAllInfoCMD,
  SevenTargetAwardCMD,
  SevenTargetGetCMD,
  SevenTargetPointCMD,
  SevenTarhetActCMD,
} from '../../../src/tasks/targets/messages';
import { DAYS_PER_ACTIVITY, TargetKind } from '../../../src/tasks/targets/TargetConst';
import { type Claims, claim, mailUnclaimed } from '../../core/claims';
import { type Deeds, deedsAgo, onDeed, progressOf, todaysStart } from '../../core/deeds';
import { Refusal } from '../../core/errorCodes';
import { refuse } from '../../core/notices';
import { rewardAndShow } from '../../core/values';
import { targetGoods } from '../../items/shop/tables';
import type { Feature } from '../../server/GameServer';
import type { Role } from '../../server/World';
import { activities, boxes, deedOf, tasks } from './tables';

declare module '../../server/World' {
  interface Role {
    targets: {
      /** Number of the current activity, 1-based. 0 after the last one, -1 for a new role. */
      activity: number;
      /** Deeds before the activity began. They do not count for its tasks. */
      since: Deeds;
      points: number;
      /** Ids of the claimed tasks. */
      claimed: number[];
      /** Claimed boxes, each given by the number of points that opens it. */
      boxes: number[];
    };
  }
}
type Task = (typeof tasks.rows)[number];

/** Returns the free goods that belong to a task, or undefined if it has none. */
const giftOf = ({ $_enumId, $_condition, $_openday }: Task) =>
  $_enumId === TargetKind.$_BUY_TYPE
    ? targetGoods($_openday).find(({ id, $_price1 }) => id === $_condition && !$_price1)
    : undefined;

export const targetServer: Feature = (server) => {
  const { answer, push, rolePart, firstDay, eachDay, onEnter, onGrowTo } = server;
  const tasksOf = (role: Role) => tasks.rows.filter((task) => task.$_actid === role.targets.activity);
  const progress = (role: Role, { $_onlyid, $_enumId, $_condition }: Task) => {
    if (role.targets.claimed.includes($_onlyid)) return CLAIMED;
    const deed = deedOf($_enumId);
    return deed ? Math.min($_condition, progressOf(role, deed, role.targets.since)) : 0;
  };
  const boxesOf = ({ targets: { activity, points, boxes: claimed } }: Role): Claims => ({
    claimed,
    rewards: boxes.rows
      .filter(({ $_actid }) => $_actid === activity)
      .map(({ $_progress: id, $_award: gains }) => ({ id, gains, isReached: points >= id })),
  });
  const taskInfo = (role: Role, task: Task) =>
    new newSevenTartgetInfo({ id: task.$_onlyid, $_progress: progress(role, task) });

  const currentActivity = (role: Role) => {
    const week = Math.ceil(server.openDayOf(role) / DAYS_PER_ACTIVITY);
    return activities.rows.some((row) => row.$_actid === week) ? week : 0;
  };
  /** Starts the current activity for a role. Returns false if the role has already started it. */
  const renew = (role: Role): boolean => {
    const activity = currentActivity(role);
    if (role.targets.activity === activity) return false;
    const since = activity === 1 ? {} : todaysStart(role);
    role.targets = { activity, since, points: 0, claimed: [], boxes: [] };
    return true;
  };
  const sendPoints = (role: Role) => push(SevenTargetPointCMD, { $_points: role.targets.points }, role);
  const sendState = (role: Role) => {
    const $_tasks = tasksOf(role).map((task) => taskInfo(role, task));
    push(SevenTargetAllInfoCMD, { $_tasks, $_boxes: role.targets.boxes }, role);
    sendPoints(role);
  };
  /** Marks a task as claimed and adds its points. */
  const markClaimed = (role: Role, task: Task) => {
    role.targets.claimed.push(task.$_onlyid);
    role.targets.points += task.$_scroe;
    sendPoints(role);
  };

  rolePart('targets', () => ({ activity: -1, since: {}, points: 0, claimed: [], boxes: [] }));
  firstDay((role) => void renew(role));
  mailUnclaimed(server, '七日目标', (role) => {
    const { targets } = role;
    if (targets.activity === currentActivity(role)) return [];
    const rewards = tasksOf(role).map((task) => {
      const isReached = task.$_enumId !== TargetKind.$_BUY_TYPE && progress(role, task) >= task.$_condition;
      return { id: task.$_onlyid, gains: task.$_award, isReached, points: task.$_scroe };
    });
    // The points of these tasks can open further boxes.
    for (const { isReached, points } of rewards) if (isReached) targets.points += points;
    return [{ claimed: targets.claimed, rewards }, boxesOf(role)];
  });
  eachDay((role) => {
    if (renew(role)) sendState(role);
    // The client then unlocks the tasks of the new day.
    push(SevenTarhetActCMD, {}, role);
  });
  onEnter(sendState);
  onDeed(server, (role, deed) => {
    for (const task of tasksOf(role)) {
      const isBought = task.$_enumId === TargetKind.$_BUY_TYPE && !!role.shop.bought[task.$_condition];
      if ((deedOf(task.$_enumId) !== deed && !isBought) || role.targets.claimed.includes(task.$_onlyid)) continue;
      // A purchase needs no claim, because the goods are the reward.
      if (isBought) markClaimed(role, task);
      push(SevenTargetGetCMD, taskInfo(role, task), role);
    }
  });

  answer(SevenTargetGetCMD, (role, { id }) => {
    const task = tasksOf(role).find((row) => row.$_onlyid === id);
    if (!task) return Refusal.OVER;
    const isReady =
      task.$_enumId !== TargetKind.$_BUY_TYPE &&
      progress(role, task) >= task.$_condition &&
      task.$_openday <= server.openDayOf(role);
    if (!isReady) {
      refuse(server, role, role.targets.claimed.includes(id) ? Refusal.CLAIMED : Refusal.NOT_DONE);
      return taskInfo(role, task);
    }
    markClaimed(role, task);
    rewardAndShow(server, role, task.$_award);
    return taskInfo(role, task);
  });
  answer(SevenTargetAwardCMD, (role, { $_stage }) => ({
    $_result: claim(server, role, boxesOf(role), $_stage),
    $_stage,
  }));

  // Test roles have claimed everything that was available until yesterday, except the last box that they can open.
  onGrowTo((role) => {
    role.targets.activity = -1;
    renew(role);
    const { targets } = role;
    if (targets.activity > 1) targets.since = deedsAgo(role, (server.openDayOf(role) - 1) % DAYS_PER_ACTIVITY);
    const earlier = tasksOf(role).filter((task) => task.$_openday < server.openDayOf(role));
    const isDone = (task: Task) => !!deedOf(task.$_enumId) && progress(role, task) >= task.$_condition;
    for (const task of earlier.filter((row) => isDone(row) || giftOf(row))) {
      if (giftOf(task)) role.shop.bought[task.$_condition] = 1;
      targets.claimed.push(task.$_onlyid);
      targets.points += task.$_scroe;
    }
    const reached = boxes.rows.filter((row) => row.$_actid === targets.activity && row.$_progress <= targets.points);
    targets.boxes = reached.slice(0, -1).map((row) => row.$_progress);
  });

  server.onCollect('claim', ({ ask }) => {
    for (const { $_onlyid: id } of tasks.rows) ask(SevenTargetGetCMD, { id });
    for (const { $_progress: $_stage } of boxes.rows) ask(SevenTargetAwardCMD, { $_stage });
  });
};
