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
      /** Number of the list that this state belongs to (see `EventPeriod`); 0 if none is running. */
      n: number;
      /** How often the role had done each deed when the list began. Only later deeds count for its tasks. */
      since: Deeds;
      /** Ids of the tasks whose reward has been claimed. */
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
      const progress = Math.min(count, progressOf(role, deed, role.taskList.since));
      return new SxylTaskInfo({ id, $_progress: role.taskList.claimed.includes(id) ? CLAIMED : progress });
    }),
  });
  const sendState = (role: Role) => push(SxylTaskInfoCMD, toMessage(role), role);
  /** Returns the number of the list that is running now; 0 if there is none. */
  const currentListOf = (role: Role) => currentPeriod(server, role, 'taskList')?.n ?? 0;
  const resetForNewList = (role: Role) => {
    const n = currentListOf(role);
    if (role.taskList.n !== n) role.taskList = { n, since: todaysStart(role), claimed: [] };
  };

  rolePart('taskList', () => ({ n: 0, since: {}, claimed: [] }));
  firstDay(resetForNewList);
  mailUnclaimed(server, '庆典任务', (role) => (currentListOf(role) === role.taskList.n ? [] : [claimsOf(role)]));
  const sendInitialState = (role: Role) => {
    resetForNewList(role);
    sendState(role);
  };
  eachDay(sendInitialState);
  onEnter(sendInitialState);
  onDeed(server, (role, deed) => {
    if (tasksOf(role).some((task) => task.deed === deed)) sendState(role);
  });
  onGrowTo((role) => {
    resetForNewList(role);
    const period = currentPeriod(server, role, 'taskList');
    if (period) role.taskList.since = deedsAgo(role, server.openDayOf(role) - period.first);
  });

  answer(SxylTaskInfoCMD, (role, { id }) => {
    const refusal = claim(server, role, claimsOf(role), id, Refusal.EXPIRED);
    if (refusal) refuse(server, role, refusal);
    return toMessage(role);
  });

  server.onCollect('claim', ({ ask }) => {
    for (const { id } of taskList) ask(SxylTaskInfoCMD, { id });
  });
};
