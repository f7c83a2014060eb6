import type { Answer } from '../../../src/core/net/message';
import {
  GuildApplyJoinCMD,
  GuildDepartCMD,
  GuildInfo2CMD,
  GuildInfoCMD,
  GuildJoinSuccCMD,
  GuildLevUpCMD,
} from '../../../src/guild/core/messages';
import { pseudoRandom } from '../../content/pseudoRandom';
import { GUILDS, GuildJob, guildId, guilds as usualGuilds } from '../../content/simulatedPlayers';
import { type NoticeValue, paramOf, playing } from '../../core/notices';
import { type Player, player, players } from '../../core/players';
import { sendGuildIcons } from '../../home/icons/server';
import type { AnyMessage, GameServer } from '../../server/GameServer';
import type { Role } from '../../server/World';
import { levelOf } from './tables';

/*
 * Guilds of a server. Ten exist from the start, with simulated players as members. A guild is stored as soon as
 * something about it changes. A feature adds its own data to the guild:
 *
 *   declare module '../core/guilds' {
 *     interface Guild { help?: { requests: Request[] } }
 *   }
 *   const { help = { requests: [] } } = guild;
 *
 * Members are players of `core/players.ts`, both real and simulated. `guildId`, `guildName` and `guildJob` tell their
 * guild.
 */

export interface Guild {
  id: number;
  server: number;
  name: string;
  desc: string;
  level: number;
  exp: number;
  /** Total experience ever gained, which tells a member how much was added while he was away. */
  gained: number;
  /** True if applicants are accepted automatically. */
  isOpen: boolean;
  /** Power that applicants must have; 0 for any. */
  limit: number;
  /** Jobs by role id. Normal members are not listed. */
  jobs: Record<number, number>;
  applicants: { id: number; time: number }[];
  /** Number of members dismissed today. */
  sentAway: number;
  day: number;
  news: News[];
}
/** Guild news, with the id of its notice. */
interface News {
  id: number;
  told: NoticeValue[];
  time: number;
}
declare module '../../server/World' {
  interface World {
    guilds?: Record<number, Guild>;
    /** Guilds of simulated players who have left their original one; 0 for none. */
    moved?: Record<number, number>;
  }
  interface Role {
    membership: {
      /** Value of the guild's `gained` when the player was last informed. */
      known: number;
      /** True if he welcomes new members automatically. */
      greets: boolean;
    };
  }
}

const MAX_NEWS = 50;
const DESCS = ['欢迎每一位热爱冒险的伙伴！', '每天签到，一起变强。', '聊天吹水，随缘打本。', '活跃优先，佛系也欢迎。'];

// Finding guilds

/** Returns the guild with this id and stores it from now on. Undefined if it does not exist. */
export function guildAt(server: GameServer, id: number, day: number): Guild | undefined {
  server.world.guilds ??= {};
  const { guilds } = server.world;
  const serverId = Math.floor(id / 1e7);
  const usual = guilds[id] ? undefined : usualGuilds(serverId, day).find((one) => one.id === id);
  if (usual) {
    const jobs = usual.members.filter((one) => one.guildJob !== GuildJob.MEMBER).map((one) => [one.id, one.guildJob]);
    guilds[id] = newGuild(server, { id, name: usual.name, level: usual.level, jobs: Object.fromEntries(jobs) });
  }
  const guild = guilds[id];
  if (guild && guild.day !== server.dayOf()) Object.assign(guild, { day: server.dayOf(), sentAway: 0 });
  return guild;
}
function newGuild(server: GameServer, values: Pick<Guild, 'id' | 'name' | 'level' | 'jobs'>): Guild {
  const { id } = values;
  return {
    server: Math.floor(id / 1e7),
    exp: 0,
    gained: 0,
    applicants: [],
    news: [],
    limit: 0,
    sentAway: 0,
    desc: DESCS[Math.floor(pseudoRandom(id, 'desc') * DESCS.length)],
    isOpen: id % 2 === 1,
    day: server.dayOf(),
    ...values,
  };
}
/** Guild of a real player. */
export function guildOf(server: GameServer, role: Role): Guild | undefined {
  const { $_guildId } = role.values;
  return $_guildId ? guildAt(server, $_guildId, server.openDayOf(role)) : undefined;
}
/** Members of a guild as a player sees them, sorted by job, then by power. */
export function membersOf(server: GameServer, viewer: Role, guild: { id: number }): Player[] {
  return everybody(server, viewer)
    .filter(({ guildId }) => guildId === guild.id)
    .sort((a, b) => a.guildJob - b.guildJob || b.power - a.power);
}
function everybody(server: GameServer, viewer: Role): Player[] {
  const self = player(server, viewer, viewer.id);
  return self ? [self, ...players(server, viewer)] : players(server, viewer);
}
/** Real players in a guild, online or not. */
export const realMembers = (server: GameServer, { id }: { id: number }): Role[] =>
  server.world.roles.filter(({ values }) => values.$_guildId === id);

interface Listed extends Pick<Guild, 'id' | 'name' | 'level' | 'limit'> {
  members: Player[];
  power: number;
  /** 1-based rank by power. */
  place: number;
}
/** All guilds of the player's server that have members, strongest first. */
export function guildList(server: GameServer, viewer: Role): Listed[] {
  const members = new Map<number, Player[]>();
  for (const one of everybody(server, viewer)) {
    if (one.guildId) members.set(one.guildId, [...(members.get(one.guildId) ?? []), one]);
  }
  const usual = usualGuilds(viewer.server, server.openDayOf(viewer));
  return [...members]
    .flatMap(([id, members]) => {
      const guild = server.world.guilds?.[id] ?? usual.find((one) => one.id === id);
      if (!guild) return [];
      const { name, level } = guild;
      const limit = 'limit' in guild ? guild.limit : 0;
      return { id, name, level, limit, members, power: members.reduce((sum, { power }) => sum + power, 0), place: 0 };
    })
    .sort((a, b) => b.power - a.power)
    .map((guild, i) => ({ ...guild, place: i + 1 }));
}

// Rights

export const jobIn = (guild: Guild, id: number): number => guild.jobs[id] ?? GuildJob.MEMBER;
/** True if the member can decide on applications, dismiss members and recruit. */
export const leads = (guild: Guild, id: number): boolean => jobIn(guild, id) <= GuildJob.VICE;
export const masterOf = (guild: Guild): number =>
  Number(Object.keys(guild.jobs).find((id) => guild.jobs[Number(id)] === GuildJob.MASTER) ?? 0);

// Informing members

/** Sends a message to all real members who are online. The others get the present state when they log in. */
export function pushToGuild<C extends AnyMessage>(
  server: GameServer,
  guild: { id: number },
  type: C,
  values: Answer<InstanceType<C>>,
): void {
  for (const role of realMembers(server, guild)) server.push(type, values, role);
}
/** Adds a piece of news. Register the notice with `defineNotice`. */
export function addNews(server: GameServer, guild: Guild, { id }: { id: number }, ...told: NoticeValue[]): void {
  // Store only the id and name of a player.
  const kept = told.map((one) => (typeof one === 'object' && 'name' in one ? { id: one.id, name: one.name } : one));
  guild.news = [{ id, told: kept, time: server.seconds }, ...guild.news].slice(0, MAX_NEWS);
}
export const newsOf = (guild: Guild) =>
  guild.news.map(({ id, told, time }) => ({ id, $_params: told.map(paramOf), ts: time }));

type Part<C extends AnyMessage> = Partial<Answer<InstanceType<C>>>;
const guildParts: ((guild: Guild, server: GameServer) => Part<typeof GuildInfoCMD>)[] = [];
const ownParts: ((role: Role) => Part<typeof GuildInfo2CMD>)[] = [];
/** Adds fields to the message about the guild, and to the one about the player's own state in it. */
export const addGuildFields = (part: (typeof guildParts)[number]): number => guildParts.push(part);
export const addMemberFields = (part: (typeof ownParts)[number]): number => ownParts.push(part);
/** Functions that run after the message about the guild was sent to a member, at his login or when he joins. */
const memberMessages: ((server: GameServer, role: Role, guild: Guild) => void)[] = [];
export const onMemberEnter = (tell: (typeof memberMessages)[number]): number => memberMessages.push(tell);

export function sendMemberState(server: GameServer, role: Role, $_isMidnight = false): void {
  const guild = guildOf(server, role);
  const own = { $_isMidnight, $_jobType: guild ? jobIn(guild, role.id) : 0 };
  const parts = ownParts.map((part) => part(role));
  server.push(GuildInfo2CMD, Object.assign(GuildInfo2CMD.answer.zero(), own, ...parts), role);
}
export function sendGuildState(server: GameServer, role: Role): void {
  const guild = guildOf(server, role);
  if (!guild) return;
  sendGuildInfo(server, role, guild);
  for (const tell of memberMessages) tell(server, role, guild);
}
/** Sends only the guild's own data, without the messages that other features add. */
export function sendGuildInfo(server: GameServer, role: Role, guild: Guild): void {
  const master = player(server, role, masterOf(guild));
  const info: Answer<GuildInfoCMD> = {
    ...GuildInfoCMD.answer.zero(),
    id: guild.id,
    f_name: guild.name,
    $_desc: guild.desc,
    lev: guild.level,
    exp: guild.exp,
    $_memCnt: membersOf(server, role, guild).length,
    $_masterRid: master?.id ?? 0,
    $_masterName: master?.name ?? '',
    $_isAutoJoin: guild.isOpen,
    $_outNum: guild.sentAway,
    $_applyFightLimit: guild.limit,
  };
  server.push(GuildInfoCMD, Object.assign(info, ...guildParts.map((part) => part(guild, server))), role);
}

// Changing guilds

const leavingListeners = new WeakMap<GameServer, ((role: Role) => void)[]>();
/** Registers a function that runs when a real player leaves his guild, while he still belongs to it. */
export function followLeaving(server: GameServer, run: (role: Role) => void): void {
  leavingListeners.set(server, [...(leavingListeners.get(server) ?? []), run]);
}
function removeFromGuild(server: GameServer, role: Role): void {
  for (const run of leavingListeners.get(server) ?? []) run(role);
  role.values.$_guildId = 0;
}

export function gainGuildExp(server: GameServer, guild: Guild, exp: number): void {
  guild.exp += exp;
  guild.gained += exp;
  // Members who are online see the experience arrive, so it does not count as gained while away.
  const here = playing(server);
  for (const role of realMembers(server, guild)) if (here.includes(role)) role.membership.known += exp;
  pushToGuild(server, guild, GuildLevUpCMD, { lev: guild.level, exp: guild.exp });
}

/** Message that a player has withdrawn his application. */
const withdrawn = (guild: Guild, rid: number) => ({ rid, $_guildId: guild.id, $_isApply: false });

/** Adds a player to a guild and withdraws all his applications. */
export function enterGuild(server: GameServer, guild: Guild, id: number): void {
  for (const other of Object.values(server.world.guilds ?? {})) {
    if (!other.applicants.some((one) => one.id === id)) continue;
    other.applicants = other.applicants.filter((one) => one.id !== id);
    if (other !== guild) pushToGuild(server, other, GuildApplyJoinCMD, withdrawn(other, id));
  }
  const role = server.world.roles.find((one) => one.id === id);
  if (!role) {
    server.world.moved = { ...server.world.moved, [id]: guild.id };
    return;
  }
  role.values.$_guildId = guild.id;
  role.membership.known = guild.gained;
  // This message must arrive before the client shows the guild grounds.
  server.sendOrQueue(GuildJoinSuccCMD, {}, id);
  sendMemberState(server, role);
  sendGuildState(server, role);
  sendGuildIcons(server, role);
}
export function foundGuild(server: GameServer, role: Role, name: string): Guild {
  server.world.guilds ??= {};
  const { guilds } = server.world;
  const numbers = Object.keys(guilds)
    .map(Number)
    .filter((id) => Math.floor(id / 1e7) === role.server);
  const id = Math.max(guildId(role.server, GUILDS), ...numbers) + 1;
  const guild = { ...newGuild(server, { id, name, level: 1, jobs: { [role.id]: GuildJob.MASTER } }), isOpen: false };
  guilds[id] = guild;
  enterGuild(server, guild, role.id);
  return guild;
}

/** Removes a member who leaves or was dismissed. If he was the master, the next member in rank follows him. */
export function leaveGuild(server: GameServer, viewer: Role, guild: Guild, id: number): void {
  const wasMaster = jobIn(guild, id) === GuildJob.MASTER;
  pushToGuild(server, guild, GuildDepartCMD, { $_gone: id });
  delete guild.jobs[id];
  const role = server.world.roles.find((one) => one.id === id);
  if (role) {
    removeFromGuild(server, role);
    sendGuildIcons(server, role);
  } else server.world.moved = { ...server.world.moved, [id]: 0 };
  const [next] = wasMaster ? membersOf(server, viewer, guild) : [];
  if (next) guild.jobs[next.id] = GuildJob.MASTER;
}
/** Dissolves a guild. */
export function endGuild(server: GameServer, viewer: Role, guild: Guild): void {
  const members = membersOf(server, viewer, guild);
  for (const role of realMembers(server, guild)) {
    removeFromGuild(server, role);
    server.push(GuildDepartCMD, { $_gone: role.id }, role);
    sendGuildIcons(server, role);
  }
  const gone = members.filter(({ id }) => !server.world.roles.some((role) => role.id === id));
  server.world.moved = { ...server.world.moved, ...Object.fromEntries(gone.map(({ id }) => [id, 0])) };
  guild.jobs = {};
  for (const { id } of guild.applicants) server.sendOrQueue(GuildApplyJoinCMD, withdrawn(guild, id), id);
  guild.applicants = [];
}

export const hasPlace = (server: GameServer, viewer: Role, guild: Pick<Guild, 'id' | 'level'>): boolean =>
  membersOf(server, viewer, guild).length < levelOf(guild.level).$_memCnt;
