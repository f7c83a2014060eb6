import {
  NShilianBattleEndCMD,
  NShilianBattleStartCMD,
  NShilianBuffIdCMD,
  NShilianEndBattleCMD,
  NShilianGetFirstRewardCMD,
} from '../../../src/pve/trial/messages';
import { NShilianConst } from '../../../src/pve/trial/NShilianConst';
import { adminCommands } from '../../core/admin';
import { refuse } from '../../core/notices';
import type { Feature } from '../../server/GameServer';
import { claimFirstReward, growRole, sendCampTrial, sendHistory } from './progress';
import { chooseBlessing, endLastDay, endRun, sendBlessing, sendRun, sendTeam, startRun, winFight } from './runs';
import { LEVELS_LOST } from './tables';

export const trialServer: Feature = (server) => {
  const { answer, rolePart, onEnter, eachDay, onGrowTo } = server;
  rolePart('trial', () => ({ high: {}, claimed: {} }));
  onGrowTo(growRole);

  onEnter((role) => {
    sendHistory(server, role);
    sendCampTrial(server, role);
    sendBlessing(server, role);
    sendTeam(server, role);
    if (role.trial.run !== undefined) sendRun(server, role);
    if (!role.trial.run) delete role.trial.run;
  });
  eachDay((role) => endLastDay(server, role));

  answer(NShilianBattleStartCMD, (role, { $_type, $_heroList, $_helpPos }) => {
    const refusal = startRun(server, role, $_type, $_heroList, $_helpPos);
    if (refusal) refuse(server, role, refusal);
    return {};
  });
  answer(NShilianBuffIdCMD, (role, { $_buffId }) => {
    chooseBlessing(role, $_buffId);
    return { $_buffId: role.trial.run?.blessing ?? 0 };
  });
  answer(NShilianBattleEndCMD, (role, { $_type, $_level, $_heroList }) =>
    winFight(server, role, $_type, $_level, $_heroList),
  );
  // The client sends this request after a defeat, and when the player gives up.
  answer(NShilianEndBattleCMD, (role) => endRun(server, role, LEVELS_LOST));
  answer(NShilianGetFirstRewardCMD, (role, { $_type }) => {
    const refusal = claimFirstReward(server, role, $_type);
    if (refusal) refuse(server, role, refusal);
    return { $_type, $_level: role.trial.claimed[$_type] ?? 0 };
  });
};

adminCommands.push({
  type: '副本',
  cmd: 'trial',
  desc: '无尽试炼通关层数',
  example: 'trial 30',
  run(server, role, level) {
    role.trial = { high: { [NShilianConst.$_TYPE_PUTONG]: Math.max(0, level) }, claimed: {}, run: null };
    sendHistory(server, role);
    sendTeam(server, role);
    return `第${level}层`;
  },
});
