import {
  NewYearBossChallengeCMD,
  NewYearBossEnterCMD,
  NewYearQiandaoCMD,
} from '../../../src/activity/holiday/messages';
import { DailyActivityId } from '../../../src/home/icons/IconConst';
import { DailyActivityCVO } from '../../../src/home/icons/tables';
import { currentPeriod } from '../../content/calendar';
import { removeAbsent } from '../../core/viewers';
import { registerIconState } from '../../home/icons/server';
import type { Feature } from '../../server/GameServer';
import type { Role } from '../../server/World';
import { attackBoss, sendBoss, sendBossPage, updateBosses } from './boss';
import { newState, resetForNewHoliday, sendDays, signIn, today } from './signIn';

registerIconState(DailyActivityId.$_NEW_YEAR, (server, role) => {
  const period = currentPeriod(server, role, 'holiday');
  return period && { status: DailyActivityCVO.$_STATE_IN, left: period.until - server.seconds };
});

export const holiday: Feature = (server) => {
  const { answer, afterRequest, rolePart, eachRole, eachDay, onEnter, eachMinute, onGrowTo } = server;
  rolePart('holiday', () => newState());
  eachRole((role) => resetForNewHoliday(server, role));
  const sendInitialState = (role: Role) => {
    resetForNewHoliday(server, role);
    sendDays(server, role);
    sendBoss(server, role);
  };
  onEnter(sendInitialState);
  eachDay(sendInitialState);

  // Sign-in

  answer(NewYearQiandaoCMD, (role, { id }) => ({ $_result: signIn(server, role, id), id }));
  // Test roles have only signed in on the first day.
  onGrowTo((role) => {
    resetForNewHoliday(server, role);
    if (today(server, role) > 1) role.holiday.signed = [1];
  });

  // Boss

  /** Roles that have the boss page open. */
  const watching = new Set<Role>();
  eachMinute((serverId, minute) => {
    updateBosses(server, serverId, 60 * minute);
    removeAbsent(server, watching);
    for (const role of watching) if (role.server === serverId) sendBossPage(server, role);
  });
  answer(NewYearBossEnterCMD, (role, { $_enter }) => {
    if ($_enter) watching.add(role);
    else watching.delete(role);
    return { $_selfTime: role.holiday.next };
  });
  // The boss page redraws when these messages arrive, so they follow the response.
  afterRequest(NewYearBossEnterCMD, (role, { $_enter }) => {
    if ($_enter) sendBossPage(server, role);
  });
  answer(NewYearBossChallengeCMD, (role) => {
    const refusal = attackBoss(server, role);
    return { $_result: refusal, $_selfTime: role.holiday.next };
  });
};
