import { SxylTaskInfo, SxylTaskInfoCMD } from '../../../src/activity/tasklist/messages';
import { CLAIMED } from '../../../src/tasks/progress';
import { currentPeriod } from '../../content/calendar';
import { type Claims, claim, mailUnclaimed } from '../../core/claims';
import { type Deeds, deedsAgo, onDeed, progressOf, todaysStart } from '../../core/deeds';
import { Refusal } from '../../core/errorCodes';
import { refuse } from '../../core/notices';
import type { Feature } from '../../server/GameServer';
import type { Role } from '../../server/World';
import { taskList } from './tables';

declare module '../../server/World' {
  interface Role {
    taskList: {
      /** Number of the event run that this state belongs to, 1-based; 0 if none is running. */
      n: number;
      /** The role's deed counts when the event began. Progress is counted from there. */
      since: Deeds;
      claimed: number[];
    };
  }
}

export const eventTasks: Feature = (server) => {
  const { answer, push, rolePart, firstDay, eachDay, onEnter, onGrowTo } = server;
  const tasksOf = ({ taskList: { n } }: Role) => taskList.filter((task) => task.n === n);
  const claimsOf = (role: Role): Claims => ({
    claimed: role.taskList.claimed,
    rewards: tasksOf(role).map(({ id, deed, count, gains }) => {
      return { id, gains, isReached: progressOf(role, deed, role.taskList.since) >= count };
    }),
  });
  const toMessage = (role: Role) => ({
    $_tasks: tasksOf(role).map(({ id, deed, count }) => {
      const done = Math.min(count, progressOf(role, deed, role.taskList.since));
      return new SxylTaskInfo({ id, $_progress: role.taskList.claimed.includes(id) ? CLAIMED : done });
    }),
  });
  const sendState = (role: Role) => push(SxylTaskInfoCMD, toMessage(role), role);
  const nowOf = (role: Role) => currentPeriod(server, role, 'taskList')?.n ?? 0;
  const resetForNewRun = (role: Role) => {
    const n = nowOf(role);
    if (role.taskList.n !== n) role.taskList = { n, since: todaysStart(role), claimed: [] };
  };

  rolePart('taskList', () => ({ n: 0, since: {}, claimed: [] }));
  firstDay(resetForNewRun);
  mailUnclaimed(server, '庆典任务', (role) => (nowOf(role) === role.taskList.n ? [] : [claimsOf(role)]));
  const sendInitialState = (role: Role) => {
    resetForNewRun(role);
    sendState(role);
  };
  eachDay(sendInitialState);
  onEnter(sendInitialState);
  onDeed(server, (role, deed) => {
    if (role.taskList && tasksOf(role).some((task) => task.deed === deed)) sendState(role);
  });
  onGrowTo((role) => {
    resetForNewRun(role);
    const run = currentPeriod(server, role, 'taskList');
    if (run) role.taskList.since = deedsAgo(role, server.openDayOf(role) - run.first);
  });

  answer(SxylTaskInfoCMD, (role, { id }) => {
    const why = claim(server, role, claimsOf(role), id, Refusal.EXPIRED);
    if (why) refuse(server, role, why);
    return toMessage(role);
  });

  server.onCollect('claim', ({ ask }) => {
    for (const { id } of taskList) ask(SxylTaskInfoCMD, { id });
  });
};
