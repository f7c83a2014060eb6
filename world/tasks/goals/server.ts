import {
  AimTaskAwardUnlockCMD,
  AimTaskGetCMD,
  AimTaskGetStarCMD,
  AimTaskInfoCMD,
  AimTaskOpenViewCMD,
  MainlineTaskCMD,
} from '../../../src/tasks/goals/messages';
import { AimTaskInfoData, AimTaskTaskData } from '../../../src/tasks/goals/records';
import { CLAIMED } from '../../../src/tasks/progress';
import { card, Location } from '../../content/cast';
import { checkpoint } from '../../content/curve';
import { heroItem, LAST_CHECKPOINT } from '../../content/ids';
import { claim } from '../../core/claims';
import { onDeed, progressOf } from '../../core/deeds';
import { Refusal } from '../../core/errorCodes';
import { rewardAndShow, spend } from '../../core/values';
import { heroCard, isHero, registerStrength } from '../../hero/lineup/strength';
import { changeItem, giveItem, itemsOf } from '../../items/stores/things';
import type { Feature, GameServer } from '../../server/GameServer';
import type { Role } from '../../server/World';
import { ORDINARY, PARTS_PER_ARTIFACT, partOf, partsOfGoals } from '../artifacts/parts';
import { artifactStrength } from '../artifacts/strength';
import {
  type Asked,
  DIAMOND_SHOP,
  GOALS_PER_SET,
  type GoalRow,
  goalRows,
  MEDAL,
  STARS_PER_GRADE,
  starCost,
} from './goals';
import { mainLine, mainLineAsks, stars } from './tables';

declare module '../../server/World' {
  interface Role {
    goals: {
      /** Number of stars that the role has. */
      stars: number;
      /** 0-based index of the current set of goals. */
      set: number;
      /** Ids of the goals in this set that have been claimed. */
      claimed: number[];
      /** Number of the last unlocked award. Each grade of goal stars has one award. No screen shows the awards. */
      award: number;
      /** Numbers of the visited screens, as reported by the client. */
      screens: number[];
      /** Id of the current main-line task: 1 for the first. */
      line: number;
      /** True if the role has claimed the last main-line task. */
      isLineDone: boolean;
    };
  }
}

const MAX_INT32 = 2 ** 31 - 1;

/** Returns the id of the last star that the role has bought, 0 before the first. */
const starOf = ({ goals }: Role) => stars.rows[goals.stars - 1]?.id ?? 0;
function progress(role: Role, asked: Asked): number {
  if (asked === 'star') return starOf(role);
  if (typeof asked === 'number') return role.goals.screens.includes(asked) ? 1 : 0;
  return Math.min(MAX_INT32, Math.floor(progressOf(role, asked)));
}
const goalsOf = ({ goals }: Role): GoalRow[] => goalRows.filter(({ set }) => set === goals.set);
const isDone = (role: Role, { asked, needed }: GoalRow) => progress(role, asked) >= needed;
/** Ids of the goals that the client knows to be finished. The server does not send their further progress. */
const finishedOnClient = new WeakMap<Role, Set<number>>();
const taskData = (role: Role, { id, asked }: GoalRow) =>
  new AimTaskTaskData({ id, $_progress: role.goals.claimed.includes(id) ? CLAIMED : progress(role, asked) });

registerStrength('goals', (role) =>
  [...stars.rows.slice(0, role.goals.stars).map(({ $_addAttr }) => $_addAttr), artifactStrength(role)]
    .filter(Boolean)
    .join('|'),
);

/** Updates the main role's card, which depends on the number of goal stars that the player has bought. */
function changeMainRole(server: GameServer, role: Role): void {
  const hero = itemsOf(role).find((thing) => isHero(thing) && heroCard(thing).location === Location.MAIN);
  if (!hero) return;
  const { sex } = heroCard(hero);
  const pair = stars.rows.slice(0, role.goals.stars).findLast(({ $_idChange }) => $_idChange)?.$_idChange ?? '1,2';
  const base = pair
    .split(',')
    .map(Number)
    .find((id) => card(id).sex === sex);
  // Send the hero even if his card stays the same, because the new star has made him stronger.
  changeItem(server, role, hero, base ? { item: heroItem(base) } : {});
}

/** Goals, the stars that can be bought with their rewards, and the main-line tasks. */
export const goalServer: Feature = (server) => {
  const { answer, rolePart, onEnter, onGrowTo, push } = server;
  rolePart('goals', () => ({
    stars: 0,
    set: 0,
    claimed: [],
    award: 0,
    screens: [],
    line: 1,
    isLineDone: false,
  }));

  const sendGoals = (role: Role) => {
    const goals = goalsOf(role);
    const $_taskList = goals.map((goal) => taskData(role, goal));
    finishedOnClient.set(role, new Set(goals.filter((goal) => isDone(role, goal)).map(({ id }) => id)));
    push(AimTaskInfoCMD, new AimTaskInfoData({ $_star: starOf(role), $_awardId: role.goals.award, $_taskList }), role);
  };
  const sendMainLine = (role: Role) => {
    const { line, isLineDone } = role.goals;
    push(
      MainlineTaskCMD,
      { id: line, $_progress: isLineDone ? CLAIMED : progress(role, mainLineAsks[line - 1]) },
      role,
    );
  };
  const sendProgress = (role: Role, deed: Asked) => {
    for (const goal of goalsOf(role)) {
      if (goal.asked !== deed || finishedOnClient.get(role)?.has(goal.id)) continue;
      push(AimTaskGetCMD, taskData(role, goal), role);
      if (isDone(role, goal)) finishedOnClient.get(role)?.add(goal.id);
    }
    if (mainLineAsks[role.goals.line - 1] === deed && !role.goals.isLineDone) sendMainLine(role);
  };
  onDeed(server, sendProgress);
  onEnter((role) => {
    sendGoals(role);
    sendMainLine(role);
  });

  // Test roles have as many stars as an average player, and have claimed two goals of the current set.
  onGrowTo((role) => {
    const next = checkpoint(Math.min(LAST_CHECKPOINT, role.values.f_checkPoint + 1));
    const completedGrades = next.averageStars / STARS_PER_GRADE;
    const [first, second] = goalRows.filter(({ grade }) => grade === completedGrades + 1);
    const line = mainLine.rows.findIndex(
      ({ $_param }, i) => mainLineAsks[i] === 'checkpoint' && $_param > role.values.f_checkPoint,
    );
    Object.assign(role.goals, {
      stars: next.averageStars,
      set: first.set,
      claimed: [first.id, second.id],
      award: 0,
      screens: [DIAMOND_SHOP],
      line: line < 0 ? mainLine.rows.length : line + 1,
      isLineDone: line < 0,
    });
    giveItem(server, role, MEDAL, 3 * starCost(completedGrades + 1));
    // Give the artifact parts that earlier sets contain, unless the role has already used them to awaken the artifact.
    for (const { id, level } of ORDINARY) {
      const part = partOf(id, PARTS_PER_ARTIFACT);
      const isEarned = Object.entries(partsOfGoals).some(([set, gain]) => gain === part && Number(set) < first.set);
      if (isEarned && level > role.values.f_level) giveItem(server, role, part);
    }
    changeMainRole(server, role);
  });

  answer(AimTaskGetCMD, (role, { $_taskId }) => {
    const { goals } = role;
    const currentGoals = goalsOf(role);
    const rewards = currentGoals.map((goal) => ({ id: goal.id, gains: goal.gains, isReached: isDone(role, goal) }));
    if (claim(server, role, { claimed: goals.claimed, rewards }, $_taskId)) return;
    for (const goal of currentGoals) if (goal.id === $_taskId) push(AimTaskGetCMD, taskData(role, goal), role);
    if (goals.claimed.length < GOALS_PER_SET || !goalRows.some(({ set }) => set > goals.set)) return;
    Object.assign(goals, { set: goals.set + 1, claimed: [] });
    sendGoals(role);
  });
  answer(AimTaskGetStarCMD, (role) => {
    const next = stars.rows[role.goals.stars];
    if (!next) return Refusal.IMPOSSIBLE;
    if (!spend(server, role, next.$_loss)) return undefined;
    role.goals.stars++;
    changeMainRole(server, role);
    sendProgress(role, 'star');
    return { $_starId: next.id };
  });
  answer(AimTaskAwardUnlockCMD, (role) => {
    role.goals.award = Math.min(role.goals.award + 1, Math.floor(role.goals.stars / STARS_PER_GRADE));
    return { $_awardId: role.goals.award };
  });
  answer(AimTaskOpenViewCMD, (role, { id }) => {
    if (role.goals.screens.includes(id)) return;
    role.goals.screens.push(id);
    for (const goal of goalsOf(role)) if (goal.asked === id) sendProgress(role, goal.asked);
  });

  answer(MainlineTaskCMD, (role) => {
    const { goals } = role;
    if (goals.isLineDone) return Refusal.CLAIMED;
    const task = mainLine.rows[goals.line - 1];
    if (progress(role, mainLineAsks[goals.line - 1]) < task.$_param) return Refusal.NOT_DONE;
    if (goals.line < mainLine.rows.length) goals.line++;
    else goals.isLineDone = true;
    rewardAndShow(server, role, task.$_gain);
    sendMainLine(role);
    return undefined;
  });

  server.onCollect('claim', ({ ask, repeat }) => {
    for (const { id } of goalRows) ask(AimTaskGetCMD, { $_taskId: id });
    repeat(MainlineTaskCMD, {});
    repeat(AimTaskGetStarCMD, {});
  });
};
