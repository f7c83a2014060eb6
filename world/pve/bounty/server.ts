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
import { pseudoRandom } from '../../content/pseudoRandom';
import { countDeed } from '../../core/deeds';
import { Refusal } from '../../core/errorCodes';
import { playing, refuse } from '../../core/notices';
import { lineup, type Player, players } from '../../core/players';
import { hasRoomFor, onValuesChanged, rewardAndShow, setValues, spend } from '../../core/values';
import { heroCard, isHero } from '../../hero/lineup/strength';
import { extraOf, findItem, itemsOf, type Thing } from '../../items/stores/things';
import type { Feature, GameServer } from '../../server/GameServer';
import type { Role } from '../../server/World';
import { bandAt, bandOf, levels, OPENS, PERSON, TEAM, taskOf, tasks } from './tables';

interface Task {
  slot: number;
  task: number;
  /** Server seconds. 0 while the task is offered, -1 when it has been claimed. */
  start: number;
  isCut: boolean;
  heroes: number[];
  /** Hero that a real player has lent for this task. */
  helper?: { owner: number; hero: number };
}
interface Lent {
  index: number;
  hero: number;
  /** The task that the hero is doing for another player, and its end. */
  task: number;
  until: number;
}
declare module '../../server/World' {
  interface Role {
    bounty: {
      level: number;
      /** Number of tasks done since the current level was reached, by board. */
      done: number[];
      free: number[];
      boards: Record<number, Task[]>;
      lent: Lent[];
      /** Whether the boards are unlocked. */
      isBegun: boolean;
    };
  }
}

const TASKS_OFFERED: Readonly<Record<number, number>> = { [PERSON]: 6, [TEAM]: 3 };
const FREE_REFRESHES = [2, 1];
/** Number of tasks that ask for a particular hero of the player, among those that can be offered. */
const TASKS_FOR_HEROES = 5;
const REFRESH_ITEM = 'item,40000067,1';
const REFRESH_PRICE = 'gold,30';
/** Number of lent heroes in the list. Real players come first, the others are drawn from the strongest players. */
const LENDERS = 24;
const STRONGEST = 80;

const labelOf = (id: number) => Number(constants.rows.find((row) => row.id === id)?.$_valueStr);
const durationOf = ({ task, isCut }: Task) => {
  const { $_time } = taskOf(task) ?? { $_time: 0 };
  return isCut ? Math.max(1, Math.ceil(($_time * (FULL_RATE - labelOf(5))) / FULL_RATE)) : $_time;
};
const starsOf = (base: number, starsGained: number) => {
  const { star, lastStar } = qualities[card(base).quality];
  return Math.min(star + starsGained, lastStar);
};
const candidate = (hero: Thing): Candidate => {
  const { id, camp } = heroCard(hero);
  return { id: hero.id, camp, card: id, star: starsOf(id, extraOf(hero, ItemsConst.$_EXATTR_TUPO)) };
};
const heroesAway = ({ bounty }: Role, board: number) =>
  bounty.boards[board].flatMap(({ start, heroes }) => (start > 0 ? heroes : []));
/** Returns the heroes that can be sent. The main role cannot. */
function freeHeroes(role: Role, board: number): Candidate[] {
  const away = new Set([...heroesAway(role, board), ...role.bounty.lent.map(({ hero }) => hero)]);
  const all = itemsOf(role).filter((thing) => isHero(thing) && !away.has(thing.id));
  return all.map(candidate).filter(({ card }) => card >= 100);
}

interface Offer extends Candidate {
  owner: Player;
  tupo: number;
  /** Id of the hero in the role of the real player who lends it. */
  hero?: number;
}
/** Hero ids are only unique within a role, so combine them with the id of the owner. */
const lentId = (owner: number, hero: number) => 10_000 * owner + hero;
/** Returns the best hero of each player who lends heroes. */
function offers(server: GameServer, role: Role): Offer[] {
  const day = server.dayOf();
  const all = players(server, role);
  const roles = new Map(server.world.roles.map((one) => [one.id, one]));
  const draw = (some: Player[]) => some.sort((a, b) => pseudoRandom(a.id, day) - pseudoRandom(b.id, day));
  const lenders = draw(all.filter(({ id }) => roles.get(id)?.bounty.lent.length));
  const others = draw(all.slice(0, STRONGEST).filter(({ id }) => !roles.has(id)));
  return [...lenders, ...others].slice(0, LENDERS).flatMap((owner) => {
    const real = roles.get(owner.id);
    if (real) {
      const free = real.bounty.lent.filter(({ until }) => until <= server.seconds);
      return free.flatMap(({ hero }) => {
        const thing = findItem(real, hero);
        if (!thing) return [];
        const tupo = extraOf(thing, ItemsConst.$_EXATTR_TUPO);
        return { ...candidate(thing), id: lentId(owner.id, hero), owner, tupo, hero };
      });
    }
    const fighters = lineup(server, owner).slice(1);
    const { $_heroBase: base, $_tupo: tupo } = fighters[Math.floor(pseudoRandom(owner.id, 'lent') * fighters.length)];
    return { id: lentId(owner.id, 0), camp: card(base).camp, card: base, star: starsOf(base, tupo), owner, tupo };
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
    const grades = levelOf(role).$_qualityList.split(',').map(Number);
    const band = bandAt(role.values.f_level);
    const heroes = freeHeroes(role, board);
    const cards = new Set(heroes.map(({ card }) => card));
    const namedBy = (row: (typeof tasks.rows)[number]) =>
      needsOf(row.$_condition).find(({ kind }) => kind === 'card')?.value ?? 0;
    const pool = tasks.rows.filter((row) => {
      const isRight = bandOf(row.id) === band && row.$_type === board && grades.includes(row.$_quality);
      return isRight && !namedBy(row);
    });
    const letters = tasks.rows.filter(
      (row) => bandOf(row.id) === band && grades.includes(row.$_quality) && cards.has(namedBy(row)),
    );
    // Add a few tasks that ask for a particular hero.
    for (let i = 0; board === PERSON && i < TASKS_FOR_HEROES && letters.length; i++)
      pool.push(...letters.splice(Math.floor(server.random() * letters.length), 1));
    const canDo = (row: (typeof pool)[number]) =>
      board === TEAM || !!chooseTeam({ needs: needsOf(row.$_condition), places: row.$_count }, heroes, []).team;
    const offered: Task[] = [];
    for (let slot = 1; offered.length < TASKS_OFFERED[board] && pool.length; slot++) {
      if (kept.some((one) => one.slot === slot)) continue;
      let at = Math.floor(server.random() * pool.length);
      for (let tries = 0; tries < 3 && !canDo(pool[at]); tries++) at = Math.floor(server.random() * pool.length);
      const [{ id }] = pool.splice(at, 1);
      offered.push({ slot, task: id, start: 0, isCut: false, heroes: [] });
    }
    boards[board] = [...kept, ...offered];
  }

  // Messages to the client

  const sendBoard = (role: Role, board: number) => {
    const rank = ({ start }: Task) => (start > 0 ? 0 : 1);
    const $_tasks = [...role.bounty.boards[board]]
      .sort((a, b) => rank(a) - rank(b))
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
    sendState(role);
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
  const find = (role: Role, board: number, slot: number) => role.bounty.boards[board]?.find((one) => one.slot === slot);
  const endOf = (one: Task) => one.start + durationOf(one);
  /** Sends the reason and the current state of the task, because the client waits for that. */
  const refuseTask = (role: Role, why: number, board: number, slot: number) => {
    refuse(server, role, why);
    const one = find(role, board, slot);
    sendTask(role, board, one ?? { slot, start: 0, isCut: false });
  };

  answer(RewardTaskSortCMD, (role, { tab }) => {
    if (isBoard(tab)) sendBoard(role, tab);
  });
  answer(RewardTaskRefreshCMD, (role, { type }) => {
    if (!isBoard(type)) return;
    const { free } = role.bounty;
    const at = type - 1;
    if (!isOpen(role)) refuse(server, role, Refusal.NOT_OPEN);
    else if (free[at] > 0 || spend(server, role, REFRESH_ITEM) || spend(server, role, REFRESH_PRICE)) {
      // Only free refreshes are limited.
      if (free[at] > 0) free[at]--;
      offerTasks(role, type);
      sendFreeRefreshes(role);
    } else refuse(server, role, Refusal.DIAMONDS);
    sendBoard(role, type);
  });

  answer(RewardTaskStartCMD, (role, { $_type: board, $_serverIndex: slot, $_heroIdList: ids }) => {
    const one = find(role, board, slot);
    const row = one && taskOf(one.task);
    const no = (why: number) => refuseTask(role, why, board, slot);
    if (!isOpen(role)) return no(Refusal.NOT_OPEN);
    if (!one || !row || one.start) return no(Refusal.IMPOSSIBLE);
    const begun = role.bounty.boards[board].filter(({ start }) => start).length;
    if (begun >= MAX_STARTED[board]) return no(Refusal.ATTEMPTS);
    const own = freeHeroes(role, board).filter(({ id }) => ids.includes(id));
    const lent = board === TEAM ? offers(server, role).filter(({ id }) => ids.includes(id)) : [];
    const team = [...own, ...lent];
    const isWhole = new Set(ids).size === ids.length && team.length === ids.length && own.length <= row.$_count;
    if (!isWhole || (board === TEAM && (!own.length || lent.length !== 1))) return no(Refusal.WRONG);
    if (!meetsAll(needsOf(row.$_condition), team)) return no(Refusal.NOT_DONE);
    const cost = costWithBonus(server, SjjlConst.$_ID_XUANSHANG, row.$_consume);
    if (!spend(server, role, `reward_coin,${cost}`)) return no(Refusal.ITEMS);
    const isCut = hasPrivilege(server, role, TequanConst.$_TYPE_XUANSHANG);
    Object.assign(one, { start: server.seconds, isCut, heroes: own.map(({ id }) => id) });
    for (const { hero, owner } of lent) {
      const real = server.world.roles.find((other) => other.id === owner.id);
      const theirs = real?.bounty.lent.find((other) => other.hero === hero);
      if (!real || !theirs) continue;
      Object.assign(theirs, { task: one.task, until: endOf(one) });
      one.helper = { owner: owner.id, hero: theirs.hero };
      push(RewardTaskHelpCMD, { $_lent: lentOf(real) }, real);
    }
    sendHeroesAway(role, board);
    sendTask(role, board, one);
  });

  /** Pays for finished tasks. Returns 0, or one of `Refusal`. */
  function payTasks(role: Role, board: number, done: readonly Task[]): number {
    const { bounty } = role;
    const gains = done.map((one) => {
      const { $_award = '' } = taskOf(one.task) ?? {};
      const times = one.isCut ? 1 + labelOf(6) / FULL_RATE : 1;
      return $_award.replace(/\d+(?=\||$)/g, (count) => `${Math.floor(Number(count) * times)}`);
    });
    const all = gains.join('|');
    if (!hasRoomFor(role, all)) return Refusal.FULL;
    // The client counts all claimed tasks on the board towards the limit of the day, so remove those that began
    // earlier.
    const old = done.filter(({ start }) => server.dayOf(start) < server.dayOf());
    for (const one of done) Object.assign(one, { start: -1, heroes: [] });
    bounty.boards[board] = bounty.boards[board].filter((one) => !old.includes(one));
    rewardAndShow(server, role, all);
    countDeed(server, role, 'bounty', done.length);
    const next = levels.rows[bounty.level];
    if (next) {
      const wanted = [next.$_personValue, next.$_teamValue].map((text) => text.split(',').map(Number));
      const [grade] = wanted[board - 1];
      bounty.done[board - 1] += done.filter(({ task }) => (taskOf(task)?.$_quality ?? 0) >= grade).length;
      if (wanted.every(([, count], i) => bounty.done[i] >= count))
        Object.assign(bounty, { level: bounty.level + 1, done: [0, 0] });
    }
    sendLevel(role);
    sendHeroesAway(role, board);
    for (const one of done) sendTask(role, board, one);
    if (old.length) sendBoard(role, board);
    return 0;
  }
  const isDone = (one: Task) => one.start > 0 && endOf(one) <= server.seconds;
  answer(RewardTaskGetCMD, (role, { $_type: board, $_serverIndex: slot }) => {
    const one = find(role, board, slot);
    const why = !one || one.start < 0 ? Refusal.CLAIMED : isDone(one) ? payTasks(role, board, [one]) : Refusal.NOT_DONE;
    if (why) refuseTask(role, why, board, slot);
  });
  answer(RewardTaskGetAllCMD, (role, { $_tabType: board }) => {
    const done = role.bounty.boards[board]?.filter(isDone) ?? [];
    const why = done.length ? payTasks(role, board, done) : Refusal.NOT_DONE;
    if (why) refuseTask(role, why, board, done[0]?.slot ?? 0);
  });
  answer(RewardTaskQuickCMD, (role, { $_tabType: board, id: slot }) => {
    const one = find(role, board, slot);
    const row = one && taskOf(one.task);
    if (!one || !row || one.start <= 0 || isDone(one) || !row.$_quickConsume) {
      refuseTask(role, Refusal.IMPOSSIBLE, board, slot);
      return;
    }
    const [label, whole] = row.$_quickConsume.split(',');
    const cost = Math.floor((Number(whole) * (endOf(one) - server.seconds)) / durationOf(one));
    if (!spend(server, role, `${label},${cost}`)) refuseTask(role, Refusal.DIAMONDS, board, slot);
    else {
      one.start = server.seconds - durationOf(one);
      const { helper } = one;
      const owner = server.world.roles.find(({ id }) => id === helper?.owner);
      for (const lent of owner?.bounty.lent ?? []) if (lent.hero === helper?.hero) lent.until = server.seconds;
      sendTask(role, board, one);
    }
  });

  // Lending

  answer(RewardTaskHelpCMD, (role, { $_type, $_heroID, $_index }) => {
    const { lent } = role.bounty;
    const hero = findItem(role, $_heroID);
    const at = lent.findIndex(({ index }) => index === $_index);
    if ($_type === Help.TAKE_BACK) {
      if (lent[at]?.hero === $_heroID) lent.splice(at, 1);
    } else if (!hero || !isHero(hero) || heroCard(hero).id < 100) refuse(server, role, Refusal.WRONG);
    else if (at >= 0 || lent.some((one) => one.hero === $_heroID) || $_index < 0 || $_index >= HELP_PLACES)
      refuse(server, role, Refusal.NO_PLACE);
    else lent.push({ index: $_index, hero: $_heroID, task: 0, until: 0 });
    return { $_lent: lentOf(role) };
  });
  // Notify players when their lent heroes have returned.
  eachMinute((serverId) => {
    for (const role of playing(server)) {
      const back = role.bounty.lent.filter(({ task, until }) => task && until <= server.seconds);
      if (role.server !== serverId || !back.length) continue;
      for (const one of back) one.task = 0;
      push(RewardTaskHelpCMD, { $_lent: lentOf(role) }, role);
    }
  });
  answer(RewardTaskHelpListCMD, (role) => ({
    $_heroes: offers(server, role).map(
      ({ id, card: base, tupo, owner }) =>
        new RewardTaskOffer({
          id,
          f_base_id: heroItem(base),
          f_tupo: tupo,
          $_playerId: owner.id,
          $_playerName: owner.name,
        }),
    ),
  }));

  /** A role that starts at a higher level has a finished task, a running one, and coins for more. */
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
    for (const [i, one] of bounty.boards[PERSON].slice(0, 2).entries()) {
      const row = taskOf(one.task);
      const { team } = chooseTeam({ needs: needsOf(row?.$_condition ?? ''), places: row?.$_count ?? 0 }, heroes, []);
      if (!team?.length) continue;
      const start = server.seconds - (i ? Math.floor(durationOf(one) / 3) : durationOf(one) + 60);
      Object.assign(one, { start, heroes: team.map(({ id }) => id) });
      for (const hero of team) heroes.splice(heroes.indexOf(hero), 1);
    }
  });
};
