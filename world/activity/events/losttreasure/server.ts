import {
  LostTreasureChargeCMD,
  LostTreasureGradeCMD,
  LostTreasureSingleTaskCMD,
  LostTreasureTaskCMD,
} from '../../../../src/activity/events/losttreasure/messages';
import { CLAIMED } from '../../../../src/tasks/progress';
import { currentPeriod } from '../../../content/calendar';
import { type Claims, claim, mailUnclaimed } from '../../../core/claims';
import { type Deeds, onDeed, progressOf, todaysStart } from '../../../core/deeds';
import { Refusal } from '../../../core/errorCodes';
import { refuse } from '../../../core/notices';
import { onPayment } from '../../../core/payments';
import { rewardAndShow, setValues } from '../../../core/values';
import type { Feature } from '../../../server/GameServer';
import type { Role } from '../../../server/World';
import { charges, cluesOf, grades, type Task, taskList } from './tables';

declare module '../../../server/World' {
  interface Role {
    lostTreasure: {
      /** Number of the event run (0 if none is running), and its current day, both 1-based. */
      n: number;
      nth: number;
      /** The role's deed counts when the day began. Progress is counted from there. */
      since: Deeds;
      claimed: number[];
      /** Diamonds recharged since the event began. */
      gold: number;
      /** Claimed recharge rewards, and opened treasures. */
      tiers: number[];
      grades: number[];
    };
  }
}
const initialState = () => ({ n: 0, nth: 0, since: {}, claimed: [], gold: 0, tiers: [], grades: [] });

export const lostTreasure: Feature = (server) => {
  const { answer, push, rolePart, firstDay, eachDay, onEnter, onGrowTo } = server;

  const today = ({ lostTreasure: { n, nth } }: Role): readonly Task[] =>
    taskList.filter((task) => n && task.nth === nth);
  const progress = (role: Role, { id, deed, needed }: Task) =>
    role.lostTreasure.claimed.includes(id)
      ? CLAIMED
      : Math.min(needed, progressOf(role, deed, role.lostTreasure.since));
  const tasksOf = (role: Role) => ({
    $_tasks: today(role).map((task) => ({ $_taskId: task.id, $_pro: progress(role, task) })),
  });
  const chargeOf = ({ lostTreasure: { gold, tiers } }: Role) => ({ $_count: gold, $_claimed: tiers });
  const tiersOf = ({ lostTreasure: { n, gold, tiers } }: Role): Claims => ({
    claimed: tiers,
    rewards: charges.rows
      .filter(({ $_actId }) => $_actId === n)
      .map(({ $_id: id, $_range, $_gain: gains }) => ({ id, gains, isReached: gold >= Number($_range) })),
  });
  /** Treasures in order; those for which the role has enough clues are marked as reached. */
  const treasureClaimsOf = ({ lostTreasure: { n, grades: claimed }, values }: Role): Claims => {
    let clues = values.f_treasures;
    const closed = grades.rows.filter(({ $_actId, $_id }) => $_actId === n && !claimed.includes($_id));
    const rewards = closed.map(({ $_id: id, $_gain: gains }) => {
      clues -= cluesOf(id);
      return { id, gains, isReached: clues >= 0 };
    });
    return { claimed, rewards };
  };
  const gradesOf = ({ lostTreasure }: Role) => ({ $_opened: lostTreasure.grades });

  /** Starts a new event or a new day. Each day has its own tasks; clues are kept until the event ends. */
  const startNewDay = (role: Role) => {
    const run = currentPeriod(server, role, 'lostTreasure');
    const [n, nth] = run ? [run.n, server.openDayOf(role) - run.first + 1] : [0, 0];
    const part = role.lostTreasure;
    if (part.n !== n) {
      role.lostTreasure = { ...initialState(), n };
      setValues(server, role, { f_treasures: 0 });
    } else if (part.nth === nth) return;
    Object.assign(role.lostTreasure, { nth, since: todaysStart(role), claimed: [] });
  };
  const sendState = (role: Role) => {
    startNewDay(role);
    if (!role.lostTreasure.n) return;
    push(LostTreasureTaskCMD, tasksOf(role), role);
    push(LostTreasureChargeCMD, chargeOf(role), role);
    push(LostTreasureGradeCMD, gradesOf(role), role);
  };
  rolePart('lostTreasure', initialState);
  firstDay(startNewDay);
  mailUnclaimed(server, '失落的宝藏', (role) => {
    const part = role.lostTreasure;
    // Finished tasks of today count even if the player has not claimed their clues.
    const done = today(role).filter((task) => progress(role, task) >= task.needed);
    part.claimed.push(...done.map(({ id }) => id));
    if (done.length) setValues(server, role, { f_treasures: role.values.f_treasures + done.length });
    return part.n === currentPeriod(server, role, 'lostTreasure')?.n ? [] : [tiersOf(role), treasureClaimsOf(role)];
  });
  eachDay(sendState);
  onEnter(sendState);
  onDeed(server, (role, deed) => {
    if (role.lostTreasure && today(role).some((task) => task.deed === deed))
      push(LostTreasureTaskCMD, tasksOf(role), role);
  });
  onPayment(server, (role, { gold }) => {
    if (!role.lostTreasure.n) return;
    role.lostTreasure.gold += gold;
    push(LostTreasureChargeCMD, chargeOf(role), role);
  });
  /** Test roles have played on all previous days and have opened all treasures they could except one. */
  onGrowTo((role) => {
    startNewDay(role);
    const { n, nth } = role.lostTreasure;
    if (!n) return;
    let clues = 5 * (nth - 1);
    for (const { $_id } of grades.rows.filter(({ $_actId }) => $_actId === n)) {
      if (clues < 2 * cluesOf($_id)) break;
      clues -= cluesOf($_id);
      role.lostTreasure.grades.push($_id);
    }
    setValues(server, role, { f_treasures: clues });
  });

  answer(LostTreasureTaskCMD, (role, { $_taskId }) => {
    const task = today(role).find(({ id }) => id === $_taskId);
    if (task && progress(role, task) >= task.needed) {
      role.lostTreasure.claimed.push(task.id);
      setValues(server, role, { f_treasures: role.values.f_treasures + 1 });
      push(LostTreasureSingleTaskCMD, { $_taskId }, role);
    } else refuse(server, role, role.lostTreasure.claimed.includes($_taskId) ? Refusal.CLAIMED : Refusal.NOT_DONE);
    return tasksOf(role);
  });
  answer(LostTreasureChargeCMD, (role) => {
    const claims = tiersOf(role);
    const next = claims.rewards.find(({ id }) => !claims.claimed.includes(id));
    const why = next ? claim(server, role, claims, next.id) : Refusal.CLAIMED;
    if (why) refuse(server, role, why);
    return chargeOf(role);
  });
  answer(LostTreasureGradeCMD, (role, { $_stageId }) => {
    const { n, grades: opened } = role.lostTreasure;
    const grade = grades.rows.find(({ $_actId, $_id }) => $_actId === n && $_id === $_stageId);
    const left = grade ? role.values.f_treasures - cluesOf($_stageId) : -1;
    if (grade && left >= 0 && !opened.includes($_stageId)) {
      opened.push($_stageId);
      setValues(server, role, { f_treasures: left });
      rewardAndShow(server, role, grade.$_gain);
    } else refuse(server, role, opened.includes($_stageId) ? Refusal.CLAIMED : Refusal.NOT_DONE);
    return gradesOf(role);
  });
};
