/*
 * Connects the bounty rules to the server: it registers the role's bounty data, the answers to
 * client requests, and the daily and per-minute work. The handlers mostly delegate to the
 * functions for boards, tasks and lending, which return 0 or a reason for refusal. A handler turns
 * such a reason into a notice and also sends the current state. Boards are filled once, when the
 * feature opens for a role, and `isBegun` records this.
 */
import { OpenCVO } from '../../../src/core/config/OpenCVO';
import {
  RewardTaskGetAllCMD,
  RewardTaskGetCMD,
  RewardTaskHelpCMD,
  RewardTaskHelpListCMD,
  RewardTaskQuickCMD,
  RewardTaskRefreshCMD,
  RewardTaskSortCMD,
  RewardTaskStartCMD,
} from '../../../src/pve/bounty/messages';
import { BOARDS, Help } from '../../../src/pve/bounty/RewardTaskConst';
import { Refusal } from '../../core/errorCodes';
import { isOpen } from '../../core/gates';
import { playing, refuse } from '../../core/notices';
import { onValuesChanged, setValues } from '../../core/values';
import type { Feature } from '../../server/GameServer';
import type { Role } from '../../server/World';
import {
  findTask,
  isBoard,
  newBounty,
  offerTasks,
  refresh,
  sendBoard,
  sendState,
  sendTask,
  startDay,
  unlockBoards,
} from './boards';
import { freeHeroes, teamFor } from './heroes';
import { endFinishedLoans, lend, lentList, offerList, takeBack } from './lending';
import { levels, OPENS, PERSON, TEAM, taskOf, tasks } from './tables';
import { claimTask, claimTasks, durationOf, finishedTasks, finishNow, startTask } from './tasks';

export const bountyServer: Feature = (server) => {
  const { answer, rolePart, eachRole, eachDay, onEnter, eachMinute, onGrowTo } = server;
  rolePart('bounty', newBounty);
  eachRole(({ bounty }) => {
    // Remove tasks that no longer exist in the table.
    for (const board of BOARDS) bounty.boards[board] = bounty.boards[board].filter(({ task }) => tasks.find(task));
  });

  // Boards

  onValuesChanged(server, (role, { f_level }) => {
    // Changes without a level stop here, and `isBegun` keeps later level-ups from replacing the
    // offered tasks.
    if (!f_level || !isOpen(server, role, OpenCVO.$_REWARD_TASK) || role.bounty.isBegun) return;
    unlockBoards(server, role);
    sendState(server, role);
  });
  onEnter((role) => {
    // This catches roles for which the feature is already open but whose boards were never filled.
    // It comes before the next line, so that they receive their new tasks at once.
    if (isOpen(server, role, OpenCVO.$_REWARD_TASK) && !role.bounty.isBegun) unlockBoards(server, role);
    if (role.bounty.isBegun) sendState(server, role);
  });
  eachDay((role) => startDay(server, role));
  answer(RewardTaskSortCMD, (role, { tab: board }) => {
    if (isBoard(board)) sendBoard(server, role, board);
  });
  answer(RewardTaskRefreshCMD, (role, { type: board }) => {
    // `refresh` reads the list of the board without checking that it exists, so an unknown number
    // must stop here.
    if (!isBoard(board)) return Refusal.WRONG;
    const refusal = refresh(server, role, board);
    if (refusal) refuse(server, role, refusal);
    // The board is sent even after a refusal, so the client gets an answer in both cases.
    sendBoard(server, role, board);
  });

  // Tasks

  /** If a request was refused, sends the reason and the state of the task, because the client waits for that state. */
  const sendRefusal = (role: Role, board: number, slot: number, refusal: number) => {
    if (!refusal) return;
    refuse(server, role, refusal);
    // If the slot holds no task, the client is told that it has not begun.
    sendTask(server, role, board, findTask(role, board, slot) ?? { slot, start: 0, isCut: false });
  };
  answer(RewardTaskStartCMD, (role, { $_type: board, $_serverIndex: slot, $_heroIdList: heroes }) =>
    sendRefusal(role, board, slot, startTask(server, role, board, slot, heroes)),
  );
  answer(RewardTaskQuickCMD, (role, { $_tabType: board, id: slot }) =>
    sendRefusal(role, board, slot, finishNow(server, role, board, slot)),
  );
  answer(RewardTaskGetCMD, (role, { $_type: board, $_serverIndex: slot }) =>
    sendRefusal(role, board, slot, claimTask(server, role, board, slot)),
  );
  answer(RewardTaskGetAllCMD, (role, { $_tabType: board }) => {
    const finished = finishedTasks(server, role, board);
    // One slot stands for the whole request. If nothing is finished it is 0, which matches no task
    // because slots count from 1.
    sendRefusal(role, board, finished[0]?.slot ?? 0, claimTasks(server, role, board, finished));
  });

  // Lending

  answer(RewardTaskHelpCMD, (role, { $_type, $_heroID, $_index }) => {
    // Every type other than taking back counts as lending. The reply is the full list, even if
    // lending was refused.
    if ($_type === Help.TAKE_BACK) takeBack(role, $_heroID, $_index);
    else {
      const refusal = lend(role, $_heroID, $_index);
      if (refusal) refuse(server, role, refusal);
    }
    return lentList(server, role);
  });
  answer(RewardTaskHelpListCMD, (role) => offerList(server, role));
  eachMinute((serverId) => {
    for (const role of playing(server, serverId)) endFinishedLoans(server, role);
  });

  // A test role has a finished task, a running one, and coins for more.
  onGrowTo((role, level) => {
    const { bounty } = role;
    if (!isOpen(server, role, OpenCVO.$_REWARD_TASK)) return;
    // The bounty level rises by one for every 8 role levels: 20 levels above `OPENS` give 1 + 2 =
    // 3. It must be set before the tasks are offered, because it decides their qualities.
    bounty.level = Math.min(levels.rows.length - 2, 1 + Math.floor((level - OPENS) / 8));
    bounty.done = [5, 1];
    // Set directly because `unlockBoards` is not called here. Without it, entering would fill the
    // boards again.
    bounty.isBegun = true;
    setValues(server, role, { f_rewardCoin: 15_000 });
    offerTasks(server, role, PERSON);
    offerTasks(server, role, TEAM);
    const heroes = freeHeroes(role, PERSON);
    for (const [i, task] of bounty.boards[PERSON].slice(0, 2).entries()) {
      const team = teamFor(taskOf(task.task), heroes);
      if (!team?.length) continue;
      // The first task ended a minute ago and the second has a third of its time behind it. With a
      // duration of 3600 seconds, they began 3660 and 1200 seconds ago.
      const elapsed = i ? Math.floor(durationOf(task) / 3) : durationOf(task) + 60;
      Object.assign(task, { start: server.seconds - elapsed, heroes: team.map(({ id }) => id) });
      // Heroes of the first task leave the list, so the second cannot use them too.
      for (const hero of team) heroes.splice(heroes.indexOf(hero), 1);
    }
  });
};
