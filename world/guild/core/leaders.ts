/*
 * Carries out what leaders change in their guild: who may join, the description, the level and the
 * jobs. A change is written to the shared `Guild` object first and then sent to members, so
 * clients get the new state. The functions do not test whether the asking player leads the guild;
 * server.ts passes `leads` or `isMaster` when it registers the requests. Checks come before the
 * first write, so a refusal leaves the guild as it was.
 */
import { GuildConst } from '../../../src/guild/core/GuildConst';
import { GuildAutoJoinCMD, GuildChangeJobCMD, GuildDescCMD, GuildLevUpCMD } from '../../../src/guild/core/messages';
import { GuildLabel } from '../../../src/guild/core/tables';
import { GuildJob } from '../../content/simulatedPlayers';
import { Refusal } from '../../core/errorCodes';
import { defineNotice, NoticeAt } from '../../core/notices';
import { type Player, player } from '../../core/players';
import type { GameServer } from '../../server/GameServer';
import type { Role } from '../../server/World';
import { addNews, type Guild, otherMembers, pushToGuild, sendGuildInfo } from './guilds';
import { sendApplicants } from './lists';
import { labelOf, levelOf, levels, maxMembersWithJob } from './tables';

// What the leaders of a guild can change. If a function returns a number, it is 0, or the reason for a refusal

const { MASTER, VICE, MEMBER } = GuildJob;
const JOB_NAMES: Readonly<Record<number, string>> = { [MASTER]: '会长', [VICE]: '副会长', [MEMBER]: '成员' };

export const levelNews = defineNotice({ id: 1806, at: NoticeAt.GUILD, text: '公会升到了{0}级！' });
const jobNews = defineNotice({ id: 1805, at: NoticeAt.GUILD, text: '{0}成为了新的{1}' });

// The guild

export function setAutoJoin(server: GameServer, guild: Guild, isOpen: boolean): void {
  guild.isOpen = isOpen;
  pushToGuild(server, guild, GuildAutoJoinCMD, { $_isAutoJoin: isOpen });
}
/** Sets the power that applicants must have. */
export function setPowerLimit(server: GameServer, role: Role, guild: Guild, limit: number): number {
  if (limit < 0 || limit > GuildConst.$_APPLY_FIGHT_LIMIT_HIGHT) return Refusal.WRONG;
  guild.limit = limit;
  // The asking leader is left out because server.ts answers him with the limit itself.
  for (const other of otherMembers(server, guild, role)) sendGuildInfo(server, other, guild);
  return 0;
}
export function setDescription(server: GameServer, guild: Guild, desc: string): number {
  // Spreading counts code points, so a character that takes two UTF-16 units counts once.
  if ([...desc].length > Number(labelOf(GuildLabel.MAX_DESC_LENGTH))) return Refusal.WRONG;
  guild.desc = desc;
  pushToGuild(server, guild, GuildDescCMD, { $_desc: desc });
  return 0;
}
export function raiseLevel(server: GameServer, guild: Guild): number {
  // Read the price before `level` rises, or the next level's would be deducted. Level 3 costs 500
  // * (2 * 3 - 1) = 2500, so a guild with 2600 reaches level 4 and keeps 100.
  const { exp } = levelOf(guild.level);
  if (guild.level >= levels.rows.length) return Refusal.NOT_DONE;
  if (guild.exp < exp) return Refusal.GUILD_EXP;
  guild.level++;
  guild.exp -= exp;
  addNews(server, guild, levelNews, guild.level);
  pushToGuild(server, guild, GuildLevUpCMD, { lev: guild.level, exp: guild.exp });
  return 0;
}

// Jobs of members

export function setJob(server: GameServer, guild: Guild, id: number, job: number): void {
  // Ordinary members have no entry in `jobs`.
  if (job === MEMBER) delete guild.jobs[id];
  else guild.jobs[id] = job;
  pushToGuild(server, guild, GuildChangeJobCMD, { rid: id, $_jobType: job });
  // This must follow the change, since it sends nothing unless the member is a leader by now.
  sendApplicants(server, guild, id);
}
export function addJobNews(server: GameServer, guild: Guild, one: Player, job: number): void {
  addNews(server, guild, jobNews, one, JOB_NAMES[job]);
}
/** Gives another member a job. If he becomes master, the present one gets his old job. */
export function appoint(server: GameServer, master: Role, guild: Guild, id: number, job: number): number {
  const one = player(server, master, id);
  // An unknown player is refused here too, because his `guildId` is undefined.
  if (one?.guildId !== guild.id || id === master.id || !(job in JOB_NAMES)) return Refusal.IMPOSSIBLE;
  if (one.guildJob === job) return 0;
  const holders = Object.values(guild.jobs).filter((other) => other === job).length;
  if (job === VICE && holders >= maxMembersWithJob(guild.level, VICE)) return Refusal.NO_PLACE;
  // The two swap jobs, so when a deputy becomes master, the number of deputies stays the same and
  // needs no check.
  if (job === MASTER) setJob(server, guild, master.id, one.guildJob);
  setJob(server, guild, id, job);
  addJobNews(server, guild, one, job);
  return 0;
}
