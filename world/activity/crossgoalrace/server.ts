import {
  QuanMingCrossAwardCMD,
  QuanMingCrossInfo,
  QuanMingCrossInfoCMD,
  QuanMingCrossRankInfoCMD,
  QuanMingCrossRankInfoDeleteCMD,
} from '../../../src/activity/crossgoalrace/messages';
import { currentPeriod } from '../../content/calendar';
import { playing } from '../../core/notices';
import { playersOnAllServers } from '../../core/players';
import type { Feature } from '../../server/GameServer';
import type { Role } from '../../server/World';
import { type Race, runRaces, toRankMessage } from '../goalrace/runRaces';
import { races } from './tables';

/** Minutes after which the rankings are sent again. */
const RANKING_INTERVAL = 10;

export const crossRaceServer: Feature = (server) => {
  const { answer, push } = server;
  const info = (role: Role) => {
    const { from = 0, until = 0 } = currentPeriod(server, role, 'crossRace') ?? {};
    return {
      $_info: crossRaces.running(role).map((race) => {
        const $_award = [...crossRaces.claimed(role, race)];
        return new QuanMingCrossInfo({
          $_actid: race.id,
          $_progress: crossRaces.progress(role, race),
          $_statr: from,
          $_end: until,
          $_award,
        });
      }),
    };
  };
  const sendState = (role: Role, changed: readonly Race[]) => {
    push(QuanMingCrossInfoCMD, info(role), role);
    sendRankings(role, changed);
  };
  const sendRankings = (role: Role, some: readonly Race[]) => {
    const { from = 0, until = 0 } = currentPeriod(server, role, 'crossRace') ?? {};
    for (const race of some) {
      const $_arr = toRankMessage(race.kind, crossRaces.ranking(role, race));
      push(QuanMingCrossRankInfoCMD, { $_actid: race.id, $_start: from, $_end: until, $_arr }, role);
    }
  };
  const crossRaces = runRaces(server, {
    part: 'crossRaces',
    event: 'crossRace',
    races,
    name: '跨服',
    competitors: playersOnAllServers,
    sendState,
    onEnd: (role, { id }) => push(QuanMingCrossRankInfoDeleteCMD, { $_actids: [id] }, role),
  });
  // The rankings also change when other players score. The client cannot request them, so send them regularly.
  server.eachMinute((serverId, minute, isPast) => {
    if (isPast || minute % RANKING_INTERVAL) return;
    for (const role of playing(server, serverId)) sendRankings(role, crossRaces.running(role));
  });

  answer(QuanMingCrossInfoCMD, info);
  answer(QuanMingCrossAwardCMD, (role, { $_actid, id }) => {
    const refusal = crossRaces.claim(role, $_actid, id);
    if (!refusal) push(QuanMingCrossInfoCMD, info(role), role);
    return { $_actid, id, $_result: refusal };
  });
};
