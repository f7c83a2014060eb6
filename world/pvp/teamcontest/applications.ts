import { TopTeamInviteListCMD } from '../../../src/pvp/teamcontest/messages';
import { Owner, ownLink } from '../../content/ids';
import { Refusal } from '../../core/errorCodes';
import { defineNotice, NoticeAt, notice, playing } from '../../core/notices';
import type { GameServer } from '../../server/GameServer';
import type { Role } from '../../server/World';
import { chooseFighters, playersWithoutTeam } from './candidates';
import { runningContest, takesPartNow } from './participants';
import { playerList, sendApplications, sendRanking, sendTeam } from './state';
import { teamOf } from './teams';

/*
 * How two players become a team. A player invites others in the chat, which makes him the captain of an open team.
 * Others apply for the place in his team, and he accepts one of them.
 */

/** Minimum number of seconds between two invitations in the chat. */
const INVITATION_COOLDOWN = 30;
/** Number of seconds after which a simulated player answers an application or invitation. */
const ANSWER_SECONDS = 8;
/** Number of simulated players who apply for a team after an invitation. */
const APPLICANTS = 2;

const invitation = defineNotice({
  id: 1601,
  at: NoticeAt.SERVERS,
  text: `{0}正在招募最强小队的队友！<a href="event:panel|1|${ownLink(Owner.ACTIVITIES, 5)}"><u>前往组队</u></a>`,
});

const isAlone = (server: GameServer, role: Role) => takesPartNow(server, role) && !role.teamContest.mate;
/** Returns true if a real or simulated player takes part and has no team-mate. */
function isFree(server: GameServer, id: number): boolean {
  const role = server.realRole(id);
  return role ? isAlone(server, role) : teamOf(server, id, runningContest(server)).length === 1;
}

// Open teams

/** Returns the role ids of all captains who are looking for a team-mate. */
function openCaptains(server: GameServer, role: Role): number[] {
  const real = server.world.roles.filter((one) => isAlone(server, one) && one.teamContest.called);
  return [...real, ...playersWithoutTeam(server, role, runningContest(server))].map(({ id }) => id);
}
/** Returns the open teams for a player who takes part. */
export const openTeams = (server: GameServer, role: Role) => ({
  $_list: playerList(server, role, openCaptains(server, role)),
});
/** Sends the open teams to all players who are in the game and have no team-mate. */
function sendOpenTeams(server: GameServer): void {
  for (const role of playing(server).filter((one) => isAlone(server, one)))
    server.push(TopTeamInviteListCMD, openTeams(server, role), role);
}

/** Removes a real or simulated player from the applications that these roles have sent and received. */
function removeApplications(server: GameServer, id: number, roles: readonly Role[]): void {
  for (const role of roles) {
    const own = role.teamContest;
    if (!own.asked.includes(id) && !own.applicants.includes(id)) continue;
    own.asked = own.asked.filter((one) => one !== id);
    own.applicants = own.applicants.filter((one) => one !== id);
    sendApplications(server, role);
  }
}
/** Makes two players a team. */
function formTeam(server: GameServer, captain: number, mate: number): void {
  const roles = [captain, mate].flatMap((id) => server.realRole(id) ?? []);
  for (const { id, teamContest } of roles) {
    const isLeader = id === captain;
    Object.assign(teamContest, { mate: isLeader ? mate : captain, isLeader, asked: [], applicants: [], called: 0 });
  }
  // Use a second loop, because the ranking depends on the data of both players.
  for (const role of roles) {
    role.teamContest.fighters = chooseFighters(server, role);
    sendTeam(server, role);
    sendApplications(server, role);
    sendRanking(server, role);
  }
  for (const id of [captain, mate]) removeApplications(server, id, server.world.roles);
  sendOpenTeams(server);
}

// Requests. These functions return 0, or the reason why the request is refused

/** Posts an invitation in the chat. Some simulated players then apply. */
export function invite(server: GameServer, role: Role): number {
  const own = role.teamContest;
  if (!takesPartNow(server, role)) return Refusal.IMPOSSIBLE;
  if (own.mate) return Refusal.NO_PLACE;
  if (server.seconds < own.called + INVITATION_COOLDOWN) return Refusal.TOO_SOON;
  own.called = server.seconds;
  sendOpenTeams(server);
  notice(server, invitation, [role], undefined);
  server.after(ANSWER_SECONDS, () => {
    if (!isAlone(server, role)) return;
    const more = playersWithoutTeam(server, role, runningContest(server)).filter(
      ({ id }) => !own.applicants.includes(id) && !own.asked.includes(id),
    );
    own.applicants.push(...more.slice(0, APPLICANTS).map(({ id }) => id));
    sendApplications(server, role);
  });
  return 0;
}
/** Applies for the place in a captain's team. Simulated captains accept. */
export function apply(server: GameServer, role: Role, captain: number): number {
  const own = role.teamContest;
  if (!takesPartNow(server, role) || captain === role.id) return Refusal.IMPOSSIBLE;
  if (own.mate) return Refusal.NO_PLACE;
  if (!isFree(server, captain) || !openCaptains(server, role).includes(captain)) {
    server.push(TopTeamInviteListCMD, openTeams(server, role), role);
    return Refusal.EXPIRED;
  }
  if (own.asked.includes(captain)) return 0;
  own.asked.push(captain);
  sendApplications(server, role);
  const other = server.realRole(captain);
  if (other) {
    if (!other.teamContest.applicants.includes(role.id)) other.teamContest.applicants.push(role.id);
    sendApplications(server, other);
  } else {
    server.after(ANSWER_SECONDS, () => {
      if (isAlone(server, role) && own.asked.includes(captain) && isFree(server, captain))
        formTeam(server, captain, role.id);
    });
  }
  return 0;
}
/** Accepts or rejects an applicant. */
export function decide(server: GameServer, role: Role, applicant: number, isAccepted: boolean): number {
  const own = role.teamContest;
  if (!takesPartNow(server, role) || !own.applicants.includes(applicant)) return Refusal.EXPIRED;
  own.applicants = own.applicants.filter((one) => one !== applicant);
  if (isAccepted && own.mate) return Refusal.NO_PLACE;
  if (isAccepted && isFree(server, applicant)) formTeam(server, role.id, applicant);
  else {
    const other = server.realRole(applicant);
    if (other) removeApplications(server, role.id, [other]);
    sendApplications(server, role);
  }
  return 0;
}
