import { SystemHeartCMD, SystemTimeCMD } from '../../src/core/net/systemMessages';
import type { Feature } from '../server/GameServer';

/** Heartbeats and the server clock. */
export const system: Feature = (server) => {
  server.answerSession(SystemHeartCMD, () => ({ $_time: server.seconds }));
  server.onEnter((role) => {
    server.push(SystemTimeCMD, { $_time: server.seconds, $_openTime: role.openTime }, role);
  });
};
