import { GuildChangeJobCMD, GuildLevUpCMD } from '../../../src/guild/core/messages';
import { GuildJob, guildId } from '../../content/simulatedPlayers';
import { adminCommands } from '../../core/admin';
import { player } from '../../core/players';
import type { GameServer } from '../../server/GameServer';
import type { Role } from '../../server/World';
import { addNews, type Guild, guildAt, guildOf, leaveGuild, masterOf, membersOf, pushToGuild } from './guilds';
import { addSimulatedApplicants, joinNews } from './joining';
import { addJobNews, levelNews } from './leaders';
import { mailDismissal } from './leaving';
import { levelOf, levels } from './tables';

// For testers: the guild of test roles, and the console command `guild`

const { MASTER, VICE } = GuildJob;
/** Number of the guild to which all test roles belong. */
const GUILD_NUMBER = 4;
/** Server day from which on a test role is the master. Before, it is his deputy. */
const MASTER_DAY = 30;

/** Makes a test role a member of a guild that has the usual level for this day, applicants and news. */
export function growRole(server: GameServer, role: Role): void {
  const day = server.openDayOf(role);
  const guild = guildAt(server, guildId(role.server, GUILD_NUMBER), day);
  if (!guild) return;
  guild.level = Math.max(guild.level, Math.min(levels.rows.length, Math.ceil(Math.sqrt(day))));
  guild.exp = Math.max(guild.exp, Math.round(levelOf(guild.level).exp * (day < MASTER_DAY ? 0.6 : 1.1)));
  role.values.$_guildId = guild.id;
  role.membership.known = guild.gained;
  const master = masterOf(guild);
  if (day >= MASTER_DAY && !server.realRole(master)) {
    guild.jobs[master] = VICE;
    guild.jobs[role.id] = MASTER;
  } else if (day > 1 && !guild.jobs[role.id]) {
    guild.jobs[role.id] = VICE;
  }
  guild.isOpen = false;
  if (!guild.applicants.length) addSimulatedApplicants(server, role, guild, 2);
  if (!guild.news.length) addEarlierNews(server, role, guild);
}
function addEarlierNews(server: GameServer, role: Role, guild: Guild): void {
  const others = membersOf(server, role, guild).filter(({ id }) => id !== role.id);
  const [older, newest] = others.slice(-2);
  addNews(server, guild, joinNews, older);
  addNews(server, guild, levelNews, guild.level);
  addJobNews(server, guild, others[1], VICE);
  addNews(server, guild, joinNews, newest);
  guild.news = guild.news.map((one, i) => ({ ...one, time: server.seconds - 5400 * (i + 1) }));
}

/** Makes the player master, dismisses him, or gives the guild enough experience for a level. */
const commands: Readonly<Record<string, (server: GameServer, role: Role, guild: Guild) => void>> = {
  lead(server, role, guild) {
    guild.jobs = { ...guild.jobs, [masterOf(guild)]: VICE, [role.id]: MASTER };
    pushToGuild(server, guild, GuildChangeJobCMD, { rid: role.id, $_jobType: MASTER });
  },
  expel(server, role, guild) {
    mailDismissal(server, guild, role.id, player(server, role, masterOf(guild))?.name ?? '');
    leaveGuild(server, role, guild, role.id);
  },
  exp(server, _, guild) {
    guild.exp += levelOf(guild.level).exp;
    pushToGuild(server, guild, GuildLevUpCMD, { lev: guild.level, exp: guild.exp });
  },
};
adminCommands.push({
  type: '社交',
  cmd: 'guild',
  desc: '公会 lead/expel/exp',
  example: 'guild expel',
  run(server, role, _value, _second, [word = '']) {
    const guild = guildOf(server, role);
    if (!guild || !(word in commands)) return Object.keys(commands).join(' ');
    commands[word](server, role, guild);
    return guild.name;
  },
});
