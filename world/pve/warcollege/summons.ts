import { NoticeParam, SysNoticeParamType } from '../../../src/core/links/notices';
import type { Answer } from '../../../src/core/net/message';
import type { WarCollegeSummonCMD } from '../../../src/pve/warcollege/messages';
import { pairsOf } from '../../battle/pvp/fights';
import { averageProgress } from '../../content/curve';
import { simulatedPlayer, simulatedPlayerNumber, simulatedPlayers } from '../../content/simulatedPlayers';
import { Refusal } from '../../core/errorCodes';
import { defineNotice, NoticeAt, notice } from '../../core/notices';
import { reward, spend } from '../../core/values';
import type { GameServer } from '../../server/GameServer';
import type { Role } from '../../server/World';
import { BLUE_ORB } from './goods';
import { canEnter, isOpenNow, sendState } from './students';
import { CHANCES, costOfSummons, GIFT_EVENT, giftGains } from './tables';
import { addTeacher, followedTeachers, nameOf, sendTeachers, type Teacher, updateTeachers } from './teachers';
import { startNewWeek } from './week';

// Players summon teachers and invite others to fight them. So do simulated players

export const SECONDS_BETWEEN_INVITATIONS = 60;
/** Number of simulated players who accept an invitation. */
const INVITED_PLAYERS = 6;
/**
 * Interval in minutes at which simulated players summon a teacher. They only do so if their last one has been defeated.
 */
const SIMULATED_SUMMONS_MINUTES = 30;

const shared = defineNotice({ id: 2501, at: NoticeAt.WORLD, text: '{0}召唤了导师{1}，邀请大家一同挑战！{2}' });
const sharedInGuild = defineNotice({ id: 2502, at: NoticeAt.GUILD, text: '{0}召唤了导师{1}，邀请大家一同挑战！{2}' });

// Summons

/** Gives a player the items for his first summons, once he can enter the college. */
export function giveFirstItems(server: GameServer, role: Role): void {
  if (!canEnter(server, role) || role.college.hasFirstItems) return;
  role.college.hasFirstItems = true;
  reward(server, role, `item,${BLUE_ORB.id},3`);
}

/** Returns the index of a random teacher for this type of summons. The index after the last teacher means a gift. */
function drawTeacher(server: GameServer, type: number): number {
  const chances = CHANCES[type];
  let luck = server.random() * chances.reduce((sum, one) => sum + one, 0);
  return chances.findIndex((one) => {
    luck -= one;
    return luck < 0;
  });
}
/** Summons a teacher or a gift. `type` is one of `SummonType`. */
export function summon(server: GameServer, role: Role, type: number): Answer<WarCollegeSummonCMD> {
  const refuse = (refusal: number) => ({ $_type: type, $_result: refusal, $_event: 0, $_award: [] });
  const cost = costOfSummons(type);
  if (!cost) return refuse(Refusal.WRONG);
  if (!canEnter(server, role)) return refuse(Refusal.NOT_OPEN);
  if (!isOpenNow(server)) return refuse(Refusal.CLOSED);
  if (followedTeachers(server, role).some(({ owner }) => owner === role.id)) return refuse(Refusal.FULL);
  if (!spend(server, role, cost)) return refuse(Refusal.ITEMS);
  const kind = drawTeacher(server, type);
  const event = kind + 1;
  if (event === GIFT_EVENT) {
    reward(server, role, giftGains);
    return { $_type: type, $_result: 0, $_event: event, $_award: pairsOf(giftGains) };
  }
  addTeacher(server, role, kind, role.values.f_level);
  sendTeachers(server, role);
  return { $_type: type, $_result: 0, $_event: event, $_award: [] };
}

// Invitations

/** Invites a server (given by its id) or a guild to fight a teacher. */
function invite(
  server: GameServer,
  teacher: Teacher,
  summoner: { id: number; name: string },
  to: number | { ofGuild: number },
): void {
  const link = new NoticeParam({ $_type: SysNoticeParamType.$_WAR_COLLEGE_TEACHER, $_content: `${teacher.id}` });
  notice(server, typeof to === 'number' ? shared : sharedInGuild, [summoner, nameOf(teacher), link], to);
}
/**
 * Invites the server or the player's guild to fight the teacher that he has summoned. Some simulated players accept at
 * once. Returns 0, or the reason why this is not possible.
 */
export function inviteOthers(server: GameServer, role: Role, isForGuild: boolean): number {
  const { college, values } = role;
  const teacher = followedTeachers(server, role).find(({ owner }) => owner === role.id);
  if (!teacher) return Refusal.OVER;
  if (college.canShareFrom > server.seconds) return Refusal.TOO_SOON;
  if (isForGuild && !values.$_guildId) return Refusal.NO_RIGHT;
  startNewWeek(server, role);
  college.canShareFrom = server.seconds + SECONDS_BETWEEN_INVITATIONS;
  college.shares++;
  invite(server, teacher, role, isForGuild ? { ofGuild: values.$_guildId } : role.server);
  const candidates = simulatedPlayers(role.server, server.openDayOf(role)).filter(
    ({ id, guildId }) => !teacher.followers.includes(id) && (!isForGuild || guildId === values.$_guildId),
  );
  const first = Math.floor(server.random() * Math.max(1, candidates.length - INVITED_PLAYERS));
  teacher.followers.push(...candidates.slice(first, first + INVITED_PLAYERS).map(({ id }) => id));
  sendState(server, role);
  return 0;
}
/** Accepts an invitation to fight another player's teacher. Returns 0, or the reason why this is not possible. */
export function acceptInvitation(server: GameServer, role: Role, teacherId: number): number {
  const teacher = updateTeachers(server, role.server).find(({ id }) => id === teacherId);
  if (!teacher) return Refusal.OVER;
  if (!canEnter(server, role)) return Refusal.LEVEL;
  if (!teacher.followers.includes(role.id)) teacher.followers.push(role.id);
  sendTeachers(server, role);
  return 0;
}

/**
 * Called every minute while players of a server are in the game. `role` is one of them. Sometimes lets a simulated
 * player summon a teacher and invite the server.
 */
export function summonBySimulatedPlayer(server: GameServer, role: Role, minute: number): void {
  if (minute % SIMULATED_SUMMONS_MINUTES) return;
  if (updateTeachers(server, role.server).some(({ owner }) => simulatedPlayerNumber(owner) >= 0)) return;
  const day = server.openDayOf(role);
  const summoner = simulatedPlayer(role.server, Math.floor(server.random() * 100), day);
  const kind = 2 + Math.floor(server.random() * 4);
  const teacher = addTeacher(server, summoner, kind, averageProgress(day).level);
  invite(server, teacher, summoner, role.server);
}
