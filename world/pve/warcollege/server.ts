import { OpenCVO } from '../../../src/core/config/OpenCVO';
import {
  WarCollegeAttackCMD,
  WarCollegeBuyCMD,
  WarCollegeFocusCMD,
  WarCollegeFocusListCMD,
  WarCollegeFocusUpdateCMD,
  WarCollegeHurtCMD,
  WarCollegeInfoCMD,
  WarCollegeShareCMD,
  WarCollegeSummonCMD,
  WarCollegeTaskAwardCMD,
} from '../../../src/pve/warcollege/messages';
import { ShareType } from '../../../src/pve/warcollege/WarCollegeConst';
import { simulatedPlayer } from '../../content/simulatedPlayers';
import { claim } from '../../core/claims';
import { onUnlock } from '../../core/gates';
import { playing, refuse } from '../../core/notices';
import { reward } from '../../core/values';
import { uses } from '../../items/stores/server';
import type { Feature } from '../../server/GameServer';
import { attack, endFight } from './fights';
import { BLUE_ORB, TICKET } from './goods';
import { buyTicket, canEnter, isOpenNow, newStudent, sendState, studentInfo } from './students';
import {
  acceptInvitation,
  giveFirstItems,
  inviteOthers,
  SECONDS_BETWEEN_INVITATIONS,
  summon,
  summonBySimulatedPlayer,
} from './summons';
import { hpOf, teachers } from './tables';
import { addTeacher, allTeachers, sendChangedTeachers, teacherList, updateTeachers } from './teachers';
import { startNewWeek, tasksOf } from './week';

uses.set(TICKET.id, (server, role) => {
  role.college.tickets++;
  server.atEndOfRequest(() => sendState(server, role));
  return '';
});

export const warCollegeServer: Feature = (server) => {
  const { answer, rolePart, beforeEnter, eachDay, eachMinute, onGrowTo } = server;
  rolePart('college', newStudent);

  // Tickets and results of the week

  eachDay((role) => {
    role.college.bought = 0;
    startNewWeek(server, role);
    if (canEnter(server, role)) sendState(server, role);
  });
  beforeEnter((role) => giveFirstItems(server, role));
  onUnlock(server, OpenCVO.$_WarCollege, (role) => {
    giveFirstItems(server, role);
    startNewWeek(server, role);
    sendState(server, role);
  });
  answer(WarCollegeInfoCMD, (role) => {
    startNewWeek(server, role);
    return studentInfo(server, role);
  });
  answer(WarCollegeBuyCMD, (role) => ({ $_result: buyTicket(server, role) }));
  answer(WarCollegeTaskAwardCMD, (role, { $_rewardId }) => {
    startNewWeek(server, role);
    const refusal = claim(server, role, tasksOf(role), $_rewardId);
    // The client shows no text for this response.
    if (refusal) refuse(server, role, refusal);
    else sendState(server, role);
    return { $_rewardId, $_result: refusal };
  });

  // Teachers

  answer(WarCollegeSummonCMD, (role, { $_type }) => summon(server, role, $_type));
  answer(WarCollegeShareCMD, (role, { $_type }) => {
    const refusal = inviteOthers(server, role, $_type === ShareType.GUILD);
    return { $_result: refusal, $_seconds: refusal ? 0 : SECONDS_BETWEEN_INVITATIONS };
  });
  answer(WarCollegeFocusCMD, (role, { $_teacherId }) => {
    const refusal = acceptInvitation(server, role, $_teacherId);
    // The client shows no text for this response.
    if (refusal) refuse(server, role, refusal);
    return { $_teacherId, $_result: refusal };
  });
  answer(WarCollegeFocusListCMD, (role) => teacherList(server, role));
  answer(WarCollegeFocusUpdateCMD, () => ({}));
  answer(WarCollegeAttackCMD, (role, { $_teacherId, $_type }) => ({
    $_teacherId,
    $_type,
    $_result: attack(server, role, $_teacherId, $_type),
  }));
  answer(WarCollegeHurtCMD, (role, { $_teacherId, $_hurt }) => ({
    $_award: endFight(server, role, $_teacherId, $_hurt),
  }));
  eachMinute((serverId, minute, isPast) => {
    if (isPast) return;
    const roles = playing(server, serverId).filter((role) => canEnter(server, role));
    for (const role of roles) sendChangedTeachers(server, role);
    if (!isOpenNow(server)) return;
    updateTeachers(server, serverId);
    if (roles.length) summonBySimulatedPlayer(server, roles[0], minute);
  });

  onGrowTo((role, level) => {
    if (!canEnter(server, role)) return;
    Object.assign(role.college, { week: server.weekOf(), level, kills: 3, elites: 1, score: 30, hasFirstItems: true });
    role.college.damage = 8 * hpOf(teachers[0], level);
    reward(server, role, `item,${BLUE_ORB.id},2`);
    const mate = simulatedPlayer(role.server, 60, server.openDayOf(role));
    if (allTeachers(server).some(({ owner }) => owner === mate.id) || !isOpenNow(server)) return;
    const teacher = addTeacher(server, mate, 3, level);
    teacher.followers.push(role.id);
    teacher.hp = Math.round(0.4 * teacher.maxHp);
  });
};
