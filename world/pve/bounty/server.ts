import { SjjlConst } from '../../../src/activity/bonuswindows/SjjlConst';
import { TequanConst } from '../../../src/charge/privileges/TequanConst';
import { FULL_RATE } from '../../../src/core/config/rates';
import { ItemsConst } from '../../../src/items/stores/ItemsConst';
import {
  RewardTaskFreeCMD,
  RewardTaskGetAllCMD,
  RewardTaskGetCMD,
  RewardTaskHelpCMD,
  RewardTaskHelpListCMD,
  RewardTaskInfoCMD,
  RewardTaskLent,
  RewardTaskLevelCMD,
  RewardTaskOffer,
  RewardTaskQuickCMD,
  RewardTaskRefreshCMD,
  RewardTaskSortCMD,
  RewardTaskStartCMD,
  RewardTaskState,
  RewardTaskWorkingCMD,
} from '../../../src/pve/bounty/messages';
import { BOARDS, HELP_PLACES, Help, MAX_STARTED } from '../../../src/pve/bounty/RewardTaskConst';
import { type Candidate, chooseTeam, meetsAll, needsOf } from '../../../src/pve/bounty/team';
import { costWithBonus } from '../../activity/bonuswindows/tables';
import { hasPrivilege } from '../../charge/privileges/server';
import { constants } from '../../charge/purchase/tables';
import { card, qualities } from '../../content/cast';
import { heroItem } from '../../content/ids';
import { pick, pseudoRandom } from '../../content/pseudoRandom';
import { countDeed } from '../../core/deeds';
import { Refusal } from '../../core/errorCodes';
import { playing, refuse } from '../../core/notices';
import { lineup, type Player, players } from '../../core/players';
import { hasRoomFor, onValuesChanged, rewardAndShow, setValues, spend } from '../../core/values';
import { heroCard, isHero, isMainRole } from '../../hero/lineup/strength';
import { extraOf, findItem, itemsOf, type Thing } from '../../items/stores/things';
import type { Feature, GameServer } from '../../server/GameServer';
import type { Role } from '../../server/World';
import { bandAt, bandOf, levels, OPENS, PERSON, TEAM, taskOf, tasks } from './tables';

/** A task on a board of a role. */
interface Task {
  /** Number of the task on the board. */
  slot: number;
  /** Id of the row in the task table. */
  task: number;
  /** When the task began, in server seconds. 0 if it has not begun, -1 if the player has claimed its reward. */
  start: number;
  /** True if the task began with the bounty privilege, which shortens tasks and increases their rewards. */
  isCut: boolean;
  /** Ids of the player's heroes who do the task. */
  heroes: number[];
  /** Hero that another real player has lent for this task. */
  helper?: { owner: number; hero: number };
}
/** A hero that the player lends to others. */
interface Lent {
  /** 0-based slot of the hero in the player's list of lent heroes. */
  index: number;
  hero: number;
  /** The task that the hero is doing for another player, 0 if there is none. */
  task: number;
  /** End of that task in server seconds. */
  until: number;
}
declare module '../../server/World' {
  interface Role {
    bounty: {
      /** Bounty level. */
      level: number;
      /** Number of tasks that the player has done towards the next level, by board. */
      done: number[];
      /** Free refreshes that are left today, by board. */
      free: number[];
      boards: Record<number, Task[]>;
      lent: Lent[];
      /** Whether the boards are unlocked. */
      isBegun: boolean;
    };
  }
}

/** Number of tasks that a board offers at a time. */
const TASKS_OFFERED: Readonly<Record<number, number>> = { [PERSON]: 6, [TEAM]: 3 };
/** Free refreshes each day, by board. */
const FREE_REFRESHES = [2, 1];
/**
 * The offered tasks are drawn from a pool. Up to this many tasks in the pool require a particular hero, whom the
 * player has.
 */
const CARD_TASKS = 5;
const REFRESH_ITEM = 'item,40000067,1';
const REFRESH_PRICE = 'gold,30';
/**
 * Maximum number of players who lend heroes to the player. Real players come first. The others are drawn from the
 * strongest simulated players.
 */
const LENDERS = 24;
/** The simulated lenders are drawn from this many of the strongest players. */
const STRONGEST = 80;

/** Ids of constants in the charge table: the rates by which the bounty privilege changes tasks. */
const TIME_CUT = 5;
const EXTRA_REWARD = 6;
const privilegeRate = (id: number) => Number(constants.rows.find((row) => row.id === id)?.$_valueStr);
/** Returns the duration of a task in seconds. */
const durationOf = ({ task, isCut }: Task) => {
  const { $_time } = taskOf(task) ?? { $_time: 0 };
  return isCut ? Math.max(1, Math.ceil(($_time * (FULL_RATE - privilegeRate(TIME_CUT))) / FULL_RATE)) : $_time;
};
const starsOf = (cardId: number, starUps: number) => {
  const { star, lastStar } = qualities[card(cardId).quality];
  return Math.min(star + starUps, lastStar);
};
const candidate = (hero: Thing): Candidate => {
  const { id, camp } = heroCard(hero);
  return { id: hero.id, camp, card: id, star: starsOf(id, extraOf(hero, ItemsConst.$_EXATTR_TUPO)) };
};
/** Returns the ids of the heroes who are doing tasks of a board. */
const heroesAway = ({ bounty }: Role, board: number) =>
  bounty.boards[board].flatMap(({ start, heroes }) => (start > 0 ? heroes : []));
/**
 * Returns the heroes whom the player can send on tasks of a board. The main role, whose card id is below 100, cannot
 * go.
 */
function freeHeroes(role: Role, board: number): Candidate[] {
  const away = new Set([...heroesAway(role, board), ...role.bounty.lent.map(({ hero }) => hero)]);
  const present = itemsOf(role).filter((item) => isHero(item) && !away.has(item.id));
  return present.map(candidate).filter(({ card }) => card >= 100);
}

/** A hero that another player lends. */
interface Offer extends Candidate {
  owner: Player;
  /** Number of star-ups. */
  tupo: number;
  /** Id of the hero among the items of his owner. Undefined if the owner is a simulated player. */
  hero?: number;
}
/** Hero ids are only unique within a role, so combine them with the id of the owner. */
const lentId = (owner: number, hero: number) => 10_000 * owner + hero;
/**
 * Returns the heroes that other players lend today: all free ones of real players, and one from the line-up of each
 * simulated player.
 */
function offers(server: GameServer, role: Role): Offer[] {
  const day = server.dayOf();
  const all = players(server, role);
  const roles = new Map(server.world.roles.map((other) => [other.id, other]));
  /** Sorts players in an order that changes each day. */
  const shuffle = (list: Player[]) => list.sort((a, b) => pseudoRandom(a.id, day) - pseudoRandom(b.id, day));
  const realLenders = shuffle(all.filter(({ id }) => roles.get(id)?.bounty.lent.length));
  const simulatedLenders = shuffle(all.slice(0, STRONGEST).filter(({ id }) => !roles.has(id)));
  return [...realLenders, ...simulatedLenders].slice(0, LENDERS).flatMap((owner) => {
    const ownerRole = roles.get(owner.id);
    if (ownerRole) {
      const free = ownerRole.bounty.lent.filter(({ until }) => until <= server.seconds);
      return free.flatMap(({ hero }) => {
        const item = findItem(ownerRole, hero);
        if (!item) return [];
        const tupo = extraOf(item, ItemsConst.$_EXATTR_TUPO);
        return { ...candidate(item), id: lentId(owner.id, hero), owner, tupo, hero };
      });
    }
    // The first hero of a line-up is the main role.
    const heroes = lineup(server, owner).slice(1);
    const { $_heroBase: cardId, $_tupo: tupo } = pick(heroes, pseudoRandom(owner.id, 'lent'));
    const { camp } = card(cardId);
    return { id: lentId(owner.id, 0), camp, card: cardId, star: starsOf(cardId, tupo), owner, tupo };
  });
}

export const bountyServer: Feature = (server) => {
  const { answer, push, rolePart, eachRole, eachDay, onEnter, eachMinute, onGrowTo } = server;
  rolePart('bounty', () => ({
    level: 1,
    done: [0, 0],
    free: [...FREE_REFRESHES],
    boards: { [PERSON]: [], [TEAM]: [] },
    lent: [],
    isBegun: false,
  }));

  // Offered tasks

  const levelOf = (role: Role) => levels.rows[role.bounty.level - 1];
  /** Replaces the tasks that have not begun. Most of the new ones can be done with the player's current heroes. */
  function offerTasks(role: Role, board: number): void {
    const { boards } = role.bounty;
    const kept = boards[board].filter(({ start }) => start);
    const offeredQualities = levelOf(role).$_qualityList.split(',').map(Number);
    const band = bandAt(role.values.f_level);
    const heroes = freeHeroes(role, board);
    const cards = new Set(heroes.map(({ card }) => card));
    /** Returns the card that a task requires, 0 if it requires none. */
    const requiredCard = (row: (typeof tasks.rows)[number]) =>
      needsOf(row.$_condition).find(({ kind }) => kind === 'card')?.value ?? 0;
    const suitable = tasks.rows.filter((row) => bandOf(row.id) === band && offeredQualities.includes(row.$_quality));
    const pool = suitable.filter((row) => row.$_type === board && !requiredCard(row));
    // Add a few tasks that require a particular hero, whom the player has.
    const cardTasks = suitable.filter((row) => cards.has(requiredCard(row)));
    for (let i = 0; board === PERSON && i < CARD_TASKS && cardTasks.length; i++)
      pool.push(...cardTasks.splice(Math.floor(server.random() * cardTasks.length), 1));
    const canDo = (row: (typeof pool)[number]) =>
      board === TEAM || !!chooseTeam({ needs: needsOf(row.$_condition), places: row.$_count }, heroes, []);
    const offered: Task[] = [];
    for (let slot = 1; offered.length < TASKS_OFFERED[board] && pool.length; slot++) {
      if (kept.some((task) => task.slot === slot)) continue;
      let index = Math.floor(server.random() * pool.length);
      for (let i = 0; i < 3 && !canDo(pool[index]); i++) index = Math.floor(server.random() * pool.length);
      const [{ id }] = pool.splice(index, 1);
      offered.push({ slot, task: id, start: 0, isCut: false, heroes: [] });
    }
    boards[board] = [...kept, ...offered];
  }

  // Messages to the client

  const sendBoard = (role: Role, board: number) => {
    // Tasks that have begun come first.
    const order = ({ start }: Task) => (start > 0 ? 0 : 1);
    const $_tasks = [...role.bounty.boards[board]]
      .sort((a, b) => order(a) - order(b))
      .map(
        ({ slot, task, start, isCut }) =>
          new RewardTaskState({ $_slot: slot, $_task: task, $_start: start, $_isCut: isCut }),
      );
    push(RewardTaskRefreshCMD, { type: board, $_tasks }, role);
  };
  const sendHeroesAway = (role: Role, board: number) =>
    push(RewardTaskWorkingCMD, { $_type: board, $_heroIdList: heroesAway(role, board) }, role);
  const sendTask = (role: Role, board: number, { slot, start, isCut }: Omit<Task, 'task' | 'heroes'>) =>
    push(RewardTaskInfoCMD, { $_type: board, $_serverIndex: slot, $_start: start, $_isCut: isCut }, role);
  const sendFreeRefreshes = (role: Role) => {
    const [$_person, $_team] = role.bounty.free;
    push(RewardTaskFreeCMD, { $_person, $_team }, role);
  };
  const sendLevel = (role: Role) => {
    const { bounty } = role;
    const [$_personCnt, $_teamCnt] = bounty.done;
    push(RewardTaskLevelCMD, { $_level: bounty.level, $_personCnt, $_teamCnt }, role);
  };
  const lentOf = ({ bounty }: Role) =>
    bounty.lent.map(({ index, hero, task, until }) => {
      const $_task = until > server.seconds ? task : 0;
      return new RewardTaskLent({ $_heroID: hero, $_task, $_index: index });
    });
  const sendState = (role: Role) => {
    sendLevel(role);
    sendFreeRefreshes(role);
    push(RewardTaskHelpCMD, { $_lent: lentOf(role) }, role);
    for (const board of BOARDS) {
      sendHeroesAway(role, board);
      sendBoard(role, board);
    }
  };
  const isOpen = ({ values }: Role) => values.f_level >= OPENS;
  /** Unlocks the boards. */
  function unlockBoards(role: Role): void {
    role.bounty.isBegun = true;
    for (const board of BOARDS) offerTasks(role, board);
  }
  onValuesChanged(server, (role, { f_level }) => {
    if (!f_level || !isOpen(role) || role.bounty.isBegun) return;
    unlockBoards(role);
    sendState(role);
  });
  onEnter((role) => {
    if (isOpen(role) && !role.bounty.isBegun) unlockBoards(role);
    if (role.bounty.isBegun) sendState(role);
  });
  eachDay((role) => {
    const { bounty } = role;
    bounty.free = [...FREE_REFRESHES];
    if (!bounty.isBegun) return;
    for (const board of BOARDS) {
      bounty.boards[board] = bounty.boards[board].filter(({ start }) => start > 0);
      offerTasks(role, board);
    }
    sendState(role);
  });
  eachRole(({ bounty }) => {
    // Remove tasks that no longer exist in the table.
    for (const board of BOARDS) bounty.boards[board] = bounty.boards[board].filter(({ task }) => taskOf(task));
  });

  // Requests

  const isBoard = (board: number) => board === PERSON || board === TEAM;
  const findTask = (role: Role, board: number, slot: number) =>
    role.bounty.boards[board]?.find((task) => task.slot === slot);
  /** Returns whether the player has begun as many tasks of a board as he can do in a day. */
  const isUsedUp = ({ bounty }: Role, board: number) =>
    bounty.boards[board].filter(({ start }) => start).length >= MAX_STARTED[board];
  const endOf = (task: Task) => task.start + durationOf(task);
  /** Sends the reason and the current state of the task, because the client waits for that state. */
  const refuseTask = (role: Role, reason: number, board: number, slot: number) => {
    refuse(server, role, reason);
    sendTask(role, board, findTask(role, board, slot) ?? { slot, start: 0, isCut: false });
  };

  answer(RewardTaskSortCMD, (role, { tab }) => {
    if (isBoard(tab)) sendBoard(role, tab);
  });
  answer(RewardTaskRefreshCMD, (role, { type }) => {
    if (!isBoard(type)) return;
    const { free } = role.bounty;
    const index = type - 1;
    if (!isOpen(role)) refuse(server, role, Refusal.NOT_OPEN);
    else if (isUsedUp(role, type)) refuse(server, role, Refusal.ATTEMPTS);
    else if (free[index] > 0 || spend(server, role, REFRESH_ITEM) || spend(server, role, REFRESH_PRICE)) {
      if (free[index] > 0) free[index]--;
      offerTasks(role, type);
      sendFreeRefreshes(role);
    } else refuse(server, role, Refusal.DIAMONDS);
    sendBoard(role, type);
  });

  answer(RewardTaskStartCMD, (role, { $_type: board, $_serverIndex: slot, $_heroIdList: ids }) => {
    const task = findTask(role, board, slot);
    const row = task && taskOf(task.task);
    const refuseStart = (reason: number) => refuseTask(role, reason, board, slot);
    if (!isOpen(role)) return refuseStart(Refusal.NOT_OPEN);
    if (!task || !row || task.start) return refuseStart(Refusal.IMPOSSIBLE);
    if (isUsedUp(role, board)) return refuseStart(Refusal.ATTEMPTS);
    const own = freeHeroes(role, board).filter(({ id }) => ids.includes(id));
    const lent = board === TEAM ? offers(server, role).filter(({ id }) => ids.includes(id)) : [];
    const team = [...own, ...lent];
    // Another player may have borrowed the hero since the player chose him.
    const isGone = (id: number) => !findItem(role, id) && !lent.some((hero) => hero.id === id);
    if (board === TEAM && ids.some(isGone)) return refuseStart(Refusal.LATE);
    const isValid = new Set(ids).size === ids.length && team.length === ids.length && own.length <= row.$_count;
    if (!isValid || (board === TEAM && (!own.length || lent.length !== 1))) return refuseStart(Refusal.WRONG);
    if (!meetsAll(needsOf(row.$_condition), team)) return refuseStart(Refusal.NOT_DONE);
    const cost = costWithBonus(server, SjjlConst.$_ID_XUANSHANG, row.$_consume);
    if (!spend(server, role, `reward_coin,${cost}`)) return refuseStart(Refusal.ITEMS);
    const isCut = hasPrivilege(server, role, TequanConst.$_TYPE_XUANSHANG);
    Object.assign(task, { start: server.seconds, isCut, heroes: own.map(({ id }) => id) });
    for (const { hero, owner } of lent) {
      const ownerRole = server.realRole(owner.id);
      const lentHero = ownerRole?.bounty.lent.find((other) => other.hero === hero);
      if (!ownerRole || !lentHero) continue;
      Object.assign(lentHero, { task: task.task, until: endOf(task) });
      task.helper = { owner: owner.id, hero: lentHero.hero };
      push(RewardTaskHelpCMD, { $_lent: lentOf(ownerRole) }, ownerRole);
    }
    sendHeroesAway(role, board);
    sendTask(role, board, task);
  });

  /** Gives the rewards of finished tasks. Returns 0, or one of `Refusal`. */
  function rewardTasks(role: Role, board: number, finished: readonly Task[]): number {
    const { bounty } = role;
    const gains = finished
      .map(({ task, isCut }) => {
        const { $_award = '' } = taskOf(task) ?? {};
        const factor = isCut ? 1 + privilegeRate(EXTRA_REWARD) / FULL_RATE : 1;
        return $_award.replace(/\d+(?=\||$)/g, (count) => `${Math.floor(Number(count) * factor)}`);
      })
      .join('|');
    if (!hasRoomFor(role, gains)) return Refusal.FULL;
    // The client counts all claimed tasks on the board towards today's limit. So remove tasks from earlier days.
    const old = finished.filter(({ start }) => server.dayOf(start) < server.dayOf());
    for (const task of finished) Object.assign(task, { start: -1, heroes: [] });
    bounty.boards[board] = bounty.boards[board].filter((task) => !old.includes(task));
    rewardAndShow(server, role, gains);
    countDeed(server, role, 'bounty', finished.length);
    countTowardsNextLevel(role, board, finished);
    sendLevel(role);
    sendHeroesAway(role, board);
    for (const task of finished) sendTask(role, board, task);
    if (old.length) sendBoard(role, board);
    return 0;
  }
  function countTowardsNextLevel({ bounty }: Role, board: number, finished: readonly Task[]): void {
    const next = levels.rows[bounty.level];
    if (!next) return;
    /** Minimum quality and number of the tasks that the next level requires, by board. */
    const required = [next.$_personValue, next.$_teamValue].map((text) => text.split(',').map(Number));
    const [minQuality] = required[board - 1];
    bounty.done[board - 1] += finished.filter(({ task }) => (taskOf(task)?.$_quality ?? 0) >= minQuality).length;
    if (required.every(([, count], i) => bounty.done[i] >= count))
      Object.assign(bounty, { level: bounty.level + 1, done: [0, 0] });
  }
  const isFinished = (task: Task) => task.start > 0 && endOf(task) <= server.seconds;
  answer(RewardTaskGetCMD, (role, { $_type: board, $_serverIndex: slot }) => {
    const task = findTask(role, board, slot);
    let refusal: number = Refusal.NOT_DONE;
    if (!task || task.start < 0) refusal = Refusal.CLAIMED;
    else if (isFinished(task)) refusal = rewardTasks(role, board, [task]);
    if (refusal) refuseTask(role, refusal, board, slot);
  });
  answer(RewardTaskGetAllCMD, (role, { $_tabType: board }) => {
    const finished = role.bounty.boards[board]?.filter(isFinished) ?? [];
    const refusal = finished.length ? rewardTasks(role, board, finished) : Refusal.NOT_DONE;
    if (refusal) refuseTask(role, refusal, board, finished[0]?.slot ?? 0);
  });
  answer(RewardTaskQuickCMD, (role, { $_tabType: board, id: slot }) => {
    const task = findTask(role, board, slot);
    const row = task && taskOf(task.task);
    if (!task || !row || task.start <= 0 || isFinished(task) || !row.$_quickConsume) {
      refuseTask(role, Refusal.IMPOSSIBLE, board, slot);
      return;
    }
    const [currency, fullPrice] = row.$_quickConsume.split(',');
    const cost = Math.floor((Number(fullPrice) * (endOf(task) - server.seconds)) / durationOf(task));
    if (!spend(server, role, `${currency},${cost}`)) refuseTask(role, Refusal.DIAMONDS, board, slot);
    else {
      task.start = server.seconds - durationOf(task);
      const { helper } = task;
      const owner = server.realRole(helper?.owner);
      for (const lent of owner?.bounty.lent ?? []) if (lent.hero === helper?.hero) lent.until = server.seconds;
      sendTask(role, board, task);
    }
  });

  // Lending

  answer(RewardTaskHelpCMD, (role, { $_type, $_heroID, $_index }) => {
    const { lent } = role.bounty;
    const hero = findItem(role, $_heroID);
    const existing = lent.findIndex(({ index }) => index === $_index);
    if ($_type === Help.TAKE_BACK) {
      if (lent[existing]?.hero === $_heroID) lent.splice(existing, 1);
    } else if (!hero || !isHero(hero) || isMainRole(hero)) refuse(server, role, Refusal.WRONG);
    else if (existing >= 0 || lent.some((other) => other.hero === $_heroID) || $_index < 0 || $_index >= HELP_PLACES)
      refuse(server, role, Refusal.NO_PLACE);
    else lent.push({ index: $_index, hero: $_heroID, task: 0, until: 0 });
    return { $_lent: lentOf(role) };
  });
  // Tell players when their lent heroes have finished a task.
  eachMinute((serverId) => {
    for (const role of playing(server)) {
      const returned = role.bounty.lent.filter(({ task, until }) => task && until <= server.seconds);
      if (role.server !== serverId || !returned.length) continue;
      for (const hero of returned) hero.task = 0;
      push(RewardTaskHelpCMD, { $_lent: lentOf(role) }, role);
    }
  });
  answer(RewardTaskHelpListCMD, (role) => ({
    $_heroes: offers(server, role).map(
      ({ id, card: cardId, tupo, owner }) =>
        new RewardTaskOffer({
          id,
          f_base_id: heroItem(cardId),
          f_tupo: tupo,
          $_playerId: owner.id,
          $_playerName: owner.name,
        }),
    ),
  }));

  // A test role has a finished task, a running one, and coins for more.
  onGrowTo((role, level) => {
    const { bounty } = role;
    if (level < OPENS) return;
    bounty.level = Math.min(levels.rows.length - 2, 1 + Math.floor((level - OPENS) / 8));
    bounty.done = [5, 1];
    bounty.isBegun = true;
    setValues(server, role, { f_rewardCoin: 15_000 });
    offerTasks(role, PERSON);
    offerTasks(role, TEAM);
    const heroes = freeHeroes(role, PERSON);
    for (const [i, task] of bounty.boards[PERSON].slice(0, 2).entries()) {
      const row = taskOf(task.task);
      const team = chooseTeam({ needs: needsOf(row?.$_condition ?? ''), places: row?.$_count ?? 0 }, heroes, []);
      if (!team?.length) continue;
      const elapsed = i ? Math.floor(durationOf(task) / 3) : durationOf(task) + 60;
      Object.assign(task, { start: server.seconds - elapsed, heroes: team.map(({ id }) => id) });
      for (const hero of team) heroes.splice(heroes.indexOf(hero), 1);
    }
  });
};
