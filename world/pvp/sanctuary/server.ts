import { OpenCVO } from '../../../src/core/config/OpenCVO';
import {
  ShengDianBattlePanelCMD,
  ShengDianEnterCMD,
  ShengDianFightResCMD,
  ShengDianPanelCMD,
  ShengDianRecCMD,
} from '../../../src/pvp/sanctuary/messages';
import { STEPS } from '../../../src/pvp/sanctuary/ShengDianConst';
import { adminCommands } from '../../core/admin';
import { isOpen, onUnlock } from '../../core/gates';
import { registerHeroStrength } from '../../hero/lineup/strength';
import type { Feature } from '../../server/GameServer';
import { ladderOf } from '../arena/ladder';
import { attackBySimulatedPlayer, beginFight, endFight, takeSanctuary } from './fights';
import { bossPanel, holdersOn, lastSimulated, sendState, victoryList } from './holders';
import { sanctuaries } from './tables';

declare module '../../server/World' {
  interface Role {
    sanctuary: {
      /** Id of the sanctuary that the player holds; 0 for none. */
      held: number;
      /** Time from which the player can fight again. */
      until: number;
      /** Sanctuary for which the player is fighting, and the start of the fight. */
      fight?: { id: number; since: number };
    };
  }
}

/** Minutes between two attacks by simulated players. */
const ATTACK_INTERVAL = 60;

registerHeroStrength(({ sanctuary }) => sanctuaries.find(sanctuary.held)?.$_attr ?? '');

export const sanctuaryServer: Feature = (server) => {
  const { answer, rolePart, onEnter, eachMinute } = server;
  rolePart('sanctuary', () => ({ held: 0, until: 0 }));

  onEnter((role) => {
    if (isOpen(server, role, OpenCVO.$_SHENGDIAN)) sendState(server, role);
  });
  onUnlock(server, OpenCVO.$_SHENGDIAN, (role) => sendState(server, role));
  answer(ShengDianPanelCMD, (role) => holdersOn(server, role.server));
  answer(ShengDianBattlePanelCMD, (role, { $_shengdianId }) => bossPanel(server, role, $_shengdianId));
  answer(ShengDianRecCMD, (role, { id }) => ({ $_list: victoryList(server, role, id) }));

  // Fights

  answer(ShengDianEnterCMD, (role, { $_shengdianId }) => ({
    $_mayEnter: beginFight(server, role, $_shengdianId) ? 1 : 0,
  }));
  answer(ShengDianFightResCMD, (role, { $_shengdianId, $_times }) => ({
    $_shengdianId,
    $_isWin: endFight(server, role, $_shengdianId, $_times),
  }));
  eachMinute((serverId, minute) => {
    if (minute % ATTACK_INTERVAL === 0) attackBySimulatedPlayer(server, serverId, minute);
  });
};

adminCommands.push({
  type: '竞技场',
  cmd: 'sanctuary',
  desc: '占领圣殿，0为失去',
  example: 'sanctuary 6',
  run(server, role, id) {
    const { held } = role.sanctuary;
    const win = { steps: STEPS[0], startedAt: server.seconds };
    const otherPlayer = lastSimulated(ladderOf(server, role.server).order);
    if (sanctuaries.find(id)) takeSanctuary(server, role.server, id, { ...win, by: role.id });
    else if (held) takeSanctuary(server, role.server, held, { ...win, by: otherPlayer });
    return `${role.sanctuary.held}`;
  },
});
