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
      /** Number of the round of the event to which this state belongs, 1-based; 0 if no round is running. */
      n: number;
      /** Present day of the round, 1-based. */
      nth: number;
      /** The role's deeds before today. They do not count for today's tasks. */
      since: Deeds;
      /** Ids of today's claimed tasks. */
      claimed: number[];
      /** Number of diamonds that the player has recharged since the round began. */
      gold: number;
      /** Ids of the claimed recharge rewards. */
      tiers: number[];
      /** Ids of the opened treasures. */
      grades: number[];
    };
  }
}
const initialState = () => ({ n: 0, nth: 0, since: {}, claimed: [], gold: 0, tiers: [], grades: [] });

export const lostTreasure: Feature = (server) => {
  const { answer, push, rolePart, firstDay, eachDay, onEnter, onGrowTo } = server;

  const todaysTasks = ({ lostTreasure: { n, nth } }: Role): readonly Task[] =>
    taskList.filter((task) => n && task.nth === nth);
  const progress = (role: Role, { id, deed, needed }: Task) =>
    role.lostTreasure.claimed.includes(id)
      ? CLAIMED
      : Math.min(needed, progressOf(role, deed, role.lostTreasure.since));
  const tasksOf = (role: Role) => ({
    $_tasks: todaysTasks(role).map((task) => ({ $_taskId: task.id, $_pro: progress(role, task) })),
  });
  const chargeOf = ({ lostTreasure: { gold, tiers } }: Role) => ({ $_count: gold, $_claimed: tiers });
  const rechargeClaimsOf = ({ lostTreasure: { n, gold, tiers } }: Role): Claims => ({
    claimed: tiers,
    rewards: charges.rows
      .filter(({ $_actId }) => $_actId === n)
      .map(({ $_id: id, $_range, $_gain: gains }) => ({ id, gains, isReached: gold >= Number($_range) })),
  });
  /**
   * Called when the event ends. Returns the unopened treasures. The player's remaining clues pay for as many treasures
   * as possible, beginning with the first one. `isReached` is true for the treasures that are paid.
   */
  const treasureClaimsOf = ({ lostTreasure: { n, grades: claimed }, values }: Role): Claims => {
    let clues = values.f_treasures;
    const closed = grades.rows.filter(({ $_actId, $_id }) => $_actId === n && !claimed.includes($_id));
    const rewards = closed.map(({ $_id: id, $_gain: gains }) => {
      clues -= cluesOf(id);
      return { id, gains, isReached: clues >= 0 };
    });
    return { claimed, rewards };
  };
  const treasuresOf = ({ lostTreasure }: Role) => ({ $_opened: lostTreasure.grades });

  /** Starts a new round or a new day. Each day has its own tasks. The player keeps his clues until the round ends. */
  const startNewDay = (role: Role) => {
    const round = currentPeriod(server, role, 'lostTreasure');
    const [n, nth] = round ? [round.n, server.openDayOf(role) - round.first + 1] : [0, 0];
    const state = role.lostTreasure;
    if (state.n !== n) {
      role.lostTreasure = { ...initialState(), n };
      setValues(server, role, { f_treasures: 0 });
    } else if (state.nth === nth) return;
    Object.assign(role.lostTreasure, { nth, since: todaysStart(role), claimed: [] });
  };
  const sendState = (role: Role) => {
    startNewDay(role);
    if (!role.lostTreasure.n) return;
    push(LostTreasureTaskCMD, tasksOf(role), role);
    push(LostTreasureChargeCMD, chargeOf(role), role);
    push(LostTreasureGradeCMD, treasuresOf(role), role);
  };
  rolePart('lostTreasure', initialState);
  firstDay(startNewDay);
  mailUnclaimed(server, '失落的宝藏', (role) => {
    const state = role.lostTreasure;
    // At the end of each day, the player gets the clues for finished tasks that he has not claimed.
    const finished = todaysTasks(role).filter((task) => progress(role, task) >= task.needed);
    state.claimed.push(...finished.map(({ id }) => id));
    if (finished.length) setValues(server, role, { f_treasures: role.values.f_treasures + finished.length });
    return state.n === currentPeriod(server, role, 'lostTreasure')?.n
      ? []
      : [rechargeClaimsOf(role), treasureClaimsOf(role)];
  });
  eachDay(sendState);
  onEnter(sendState);
  onDeed(server, (role, deed) => {
    if (todaysTasks(role).some((task) => task.deed === deed)) push(LostTreasureTaskCMD, tasksOf(role), role);
  });
  onPayment(server, (role, { gold }) => {
    if (!role.lostTreasure.n) return;
    role.lostTreasure.gold += gold;
    push(LostTreasureChargeCMD, chargeOf(role), role);
  });
  /** Test roles have played on all previous days. They have opened some treasures and have clues left. */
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
    const task = todaysTasks(role).find(({ id }) => id === $_taskId);
    if (task && progress(role, task) >= task.needed) {
      role.lostTreasure.claimed.push(task.id);
      setValues(server, role, { f_treasures: role.values.f_treasures + 1 });
      push(LostTreasureSingleTaskCMD, { $_taskId }, role);
    } else refuse(server, role, role.lostTreasure.claimed.includes($_taskId) ? Refusal.CLAIMED : Refusal.NOT_DONE);
    return tasksOf(role);
  });
  answer(LostTreasureChargeCMD, (role) => {
    const claims = rechargeClaimsOf(role);
    const next = claims.rewards.find(({ id }) => !claims.claimed.includes(id));
    const refusal = next ? claim(server, role, claims, next.id) : Refusal.CLAIMED;
    if (refusal) refuse(server, role, refusal);
    return chargeOf(role);
  });
  answer(LostTreasureGradeCMD, (role, { $_stageId }) => {
    const { n, grades: opened } = role.lostTreasure;
    const treasure = grades.rows.find(({ $_actId, $_id }) => $_actId === n && $_id === $_stageId);
    const cluesLeft = treasure ? role.values.f_treasures - cluesOf($_stageId) : -1;
    if (treasure && cluesLeft >= 0 && !opened.includes($_stageId)) {
      opened.push($_stageId);
      setValues(server, role, { f_treasures: cluesLeft });
      rewardAndShow(server, role, treasure.$_gain);
    } else refuse(server, role, opened.includes($_stageId) ? Refusal.CLAIMED : Refusal.NOT_DONE);
    return treasuresOf(role);
  });
};
