import { OpenCVO } from '../../../src/core/config/OpenCVO';
import { GuildApplyListCMD, GuildListCMD, GuildMemListCMD } from '../../../src/guild/core/messages';
import { GuildApplyInfo, GuildListInfo, GuildMemInfo } from '../../../src/guild/core/records';
import { GuildJob } from '../../content/simulatedPlayers';
import { isOpen } from '../../core/gates';
import { type Player, player } from '../../core/players';
import type { GameServer } from '../../server/GameServer';
import type { Role } from '../../server/World';
import { type Guild, guildList, leads, membersOf, realMembers } from './guilds';

// The lists that players see: the members of a guild, its applicants, and all guilds

/** Returns the fields that describe a player in these lists. */
export const playerFields = (one: Player) => ({
  id: one.id,
  $_name: one.name,
  lev: one.level,
  sex: one.sex,
  $_icon: one.portrait,
  $_iconBack: one.frame,
  fc: one.power,
});

export const memberList = (server: GameServer, role: Role, guild: Guild) => ({
  $_members: membersOf(server, role, guild).map(
    (one) =>
      new GuildMemInfo({ ...playerFields(one), job: one.guildJob, $_isOnline: one.isOnline, $_onlineTs: one.seen }),
  ),
});
/** Sends all members the list of members. */
export function sendMembers(server: GameServer, guild: Guild): void {
  for (const role of realMembers(server, guild)) server.push(GuildMemListCMD, memberList(server, role, guild), role);
}

export const applicantList = (server: GameServer, role: Role, guild: Guild) => ({
  $_applicants: guild.applicants.flatMap(({ id }) => {
    const one = player(server, role, id);
    return one ? [new GuildApplyInfo(playerFields(one))] : [];
  }),
});
/** Sends the list of applicants to the member with this id if he is a leader. */
export function sendApplicants(server: GameServer, guild: Guild, id: number): void {
  const role = leads(guild, id) ? server.realRole(id) : undefined;
  if (role) server.push(GuildApplyListCMD, applicantList(server, role, guild), role);
}

/** Returns all guilds of the player's server for the client. */
export const guildListFor = (server: GameServer, role: Role) => ({
  $_isWhole: true,
  $_guilds: guildList(server, role).map((guild) => {
    const master = guild.members.find(({ guildJob }) => guildJob === GuildJob.MASTER);
    return new GuildListInfo({
      id: guild.id,
      $_name: guild.name,
      lev: guild.level,
      $_memCnt: guild.members.length,
      fc: guild.power,
      $_rank: guild.place,
      $_masterName: master?.name ?? '',
      $_fightLimit: guild.limit,
      $_isApply: !!server.world.guilds?.[guild.id]?.applicants.some(({ id }) => id === role.id),
    });
  }),
});
/** Sends the list of guilds to a player who can join one. */
export function offerGuilds(server: GameServer, role: Role): void {
  if (role.values.$_guildId || !isOpen(server, role, OpenCVO.$_GUILD)) return;
  server.push(GuildListCMD, guildListFor(server, role), role);
}
