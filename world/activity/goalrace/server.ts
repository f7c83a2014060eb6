import {
  QuanMingCMD,
  QuanMingRankCMD,
  QuanMingRankDownCMD,
  QuanMingRewardCMD,
} from '../../../src/activity/goalrace/messages';
import { QuanMingProgress, QuanMingRnakDownInfo } from '../../../src/activity/goalrace/records';
import type { Feature } from '../../server/GameServer';
import type { Role } from '../../server/World';
import { goalsOf } from './kinds';
import { runRaces, toRankMessage } from './runRaces';
import { goalOf, races, taskId, tasks } from './tables';

export const goalRaceServer: Feature = (server) => {
  const { answer, push } = server;
  const info = (role: Role) => {
    const now = goalRaces.running(role);
    const goals = now.flatMap((race) =>
      goalsOf(race.kind).map(({ target }, i) => ({
        id: taskId(race, i),
        isReached: goalRaces.progress(role, race) >= target,
        isClaimed: goalRaces.claimed(role, race).includes(i),
        progress: goalRaces.progress(role, race),
      })),
    );
    const idsOf = (some: typeof goals) => some.map(({ id }) => id);
    return {
      $_tasks: goals.map(({ id, progress }) => new QuanMingProgress({ $_taskId: id, $_progress: progress })),
      $_ready: idsOf(goals.filter(({ isReached, isClaimed }) => isReached && !isClaimed)),
      $_claimed: idsOf(goals.filter(({ isClaimed }) => isClaimed)),
    };
  };
  const goalRaces = runRaces(server, {
    part: 'goalRaces',
    event: 'race',
    races,
    name: '全民',
    sendState: (role) => push(QuanMingCMD, info(role), role),
    onRankDrop: (role, { id, kind }) =>
      push(QuanMingRankDownCMD, new QuanMingRnakDownInfo({ $_group: id, $_type: kind }), role),
  });

  answer(QuanMingCMD, info);
  answer(QuanMingRankCMD, (role) => ({
    $_players: goalRaces.running(role).flatMap((race) => toRankMessage(race.kind, goalRaces.ranking(role, race))),
  }));
  answer(QuanMingRewardCMD, (role, { id }) => ({ $_result: goalRaces.claim(role, ...goalOf(id)), id }));

  server.onCollect('claim', ({ ask }) => {
    for (const { id } of tasks.rows) ask(QuanMingRewardCMD, { id });
  });
};
