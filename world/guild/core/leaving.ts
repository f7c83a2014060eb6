import { GuildJob } from '../../content/simulatedPlayers';
import { Refusal } from '../../core/errorCodes';
import { sendMail } from '../../core/mail';
import { defineNotice, NoticeAt, notice } from '../../core/notices';
import { player } from '../../core/players';
import type { GameServer } from '../../server/GameServer';
import type { Role } from '../../server/World';
import {
  addNews,
  endGuild,
  type Guild,
  jobIn,
  leads,
  leaveGuild,
  masterOf,
  otherMembers,
  sendGuildInfo,
} from './guilds';
import { setJob } from './leaders';
import { offerGuilds } from './lists';
import { departs } from './tables';

// How members leave a guild: by themselves, because a leader dismisses them, or because the master dissolves it

const departureNews = defineNotice({ id: 1803, at: NoticeAt.GUILD, text: '{0}离开了公会' });
const dismissalNews = defineNotice({ id: 1804, at: NoticeAt.GUILD, text: '{0}被{1}请出了公会' });
const youWereDismissed = defineNotice({ id: 1808, at: NoticeAt.PASSING, text: '{0}将你请出了公会' });
const dissolved = defineNotice({ id: 1809, at: NoticeAt.PASSING, text: '{0}解散了公会' });

/** Removes a member and tells the others if this makes one of them the master. */
function removeMember(server: GameServer, role: Role, guild: Guild, id: number): void {
  const master = masterOf(guild);
  leaveGuild(server, role, guild, id);
  const next = masterOf(guild);
  if (next && next !== master) setJob(server, guild, next, GuildJob.MASTER);
}

/** Lets the player leave his guild. */
export function leave(server: GameServer, role: Role, guild: Guild): void {
  addNews(server, guild, departureNews, role);
  removeMember(server, role, guild, role.id);
  offerGuilds(server, role);
}

/** Lets a leader dismiss another member. Returns 0, or the reason why this is not possible. */
export function dismiss(server: GameServer, leader: Role, guild: Guild, id: number): number {
  const one = player(server, leader, id);
  if (one?.guildId !== guild.id) return Refusal.IMPOSSIBLE;
  if (!leads(guild, leader.id) || jobIn(guild, leader.id) >= one.guildJob) return Refusal.NO_RIGHT;
  if (guild.sentAway >= departs.rows[guild.level - 1].$_count) return Refusal.NO_PLACE;
  guild.sentAway++;
  addNews(server, guild, dismissalNews, one, leader);
  mailDismissal(server, guild, id, leader.name);
  removeMember(server, leader, guild, id);
  const dismissed = server.realRole(id);
  if (dismissed) notice(server, youWereDismissed, [leader.name], dismissed);
  // Tell the other leaders how many members they can still dismiss today.
  for (const other of otherMembers(server, guild, leader)) sendGuildInfo(server, other, guild);
  return 0;
}
/** Tells a player by mail that he was dismissed. `leader` is the name of the player who has done it. */
export function mailDismissal(server: GameServer, { name }: Guild, id: number, leader: string): void {
  sendMail(server, id, {
    title: '离开公会',
    text: `${leader}将你请出了${name}。你可以加入其他公会，继续和伙伴们一起冒险。`,
  });
}

export function dissolve(server: GameServer, master: Role, guild: Guild): void {
  const others = otherMembers(server, guild, master);
  endGuild(server, master, guild);
  offerGuilds(server, master);
  for (const other of others) {
    notice(server, dissolved, [master.name], other);
    sendMail(server, other.id, {
      title: '公会解散',
      text: `${master.name}解散了${guild.name}。你可以加入其他公会，继续和伙伴们一起冒险。`,
    });
  }
}
