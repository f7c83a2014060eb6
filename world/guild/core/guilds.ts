import type { Answer } from '../../../src/core/net/message';
import {
  GuildApplyJoinCMD,
  GuildDepartCMD,
  GuildInfo2CMD,
  GuildInfoCMD,
  GuildJoinSuccCMD,
  GuildLevUpCMD,
} from '../../../src/guild/core/messages';
import { pick, pseudoRandom } from '../../content/pseudoRandom';
import {
  GUILDS_PER_SERVER,
  GuildJob,
  guildId,
  guilds as initialGuilds,
  simulatedPlayerNumber,
} from '../../content/simulatedPlayers';
import { Refusal } from '../../core/errorCodes';
import { type NoticeValue, paramOf, playing } from '../../core/notices';
import { allPlayers, type Player, player } from '../../core/players';
import { sendGuildIcons } from '../../home/icons/server';
import type { AnswerOf, AnyMessage, AskOf, GameServer } from '../../server/GameServer';
import { perServer } from '../../server/perServer';
import type { Role } from '../../server/World';
import { levelOf } from './tables';

/*
 * The guilds of all servers. Each server has ten initial guilds with simulated players as members. The first call of
 * `guildAt(…)` for such a guild saves it. A feature adds its own data to a guild:
 *
 *   declare module '../core/guilds' {
 *     interface Guild { help?: { requests: Request[] } }
 *   }
 *   guild.help ??= { requests: [] };
 *
 * Members are players of `core/players.ts`, both real and simulated, whose `guildId`, `guildName` and `guildJob` are
 * set. Each guild has one master. He and his deputies (`GuildJob.VICE`) are its leaders.
 */

export interface Guild {
  id: number;
  /** Id of its server. */
  server: number;
  name: string;
  desc: string;
  level: number;
  /** Experience towards the next level. */
  exp: number;
  /** Total experience ever gained. It tells a member how much was added while he was away. */
  gained: number;
  /** True if applicants are accepted automatically. */
  isOpen: boolean;
  /** Power that applicants must have; 0 for any. */
  limit: number;
  /** Jobs by role id. Normal members are not listed. */
  jobs: Record<number, number>;
  /** Players who have applied, with the time in server seconds. */
  applicants: { id: number; time: number }[];
  /** Number of members who were dismissed on the day `day`. */
  sentAway: number;
  day: number;
  news: News[];
}
interface News {
  /** Id of the notice, which has the text. */
  id: number;
  /** Values that are inserted into the text. */
  told: NoticeValue[];
  /** In server seconds. */
  time: number;
}
declare module '../../server/World' {
  interface World {
    /** By guild id. */
    guilds?: Record<number, Guild>;
    /** Guild ids of simulated players who have joined or left a guild, by player id; 0 for no guild. */
    moved?: Record<number, number>;
  }
  interface Role {
    membership: {
      /** Value of the guild's `gained` when the player was last told about gained experience. */
      known: number;
      /** True if the player welcomes new members automatically. */
      greets: boolean;
    };
  }
}

const MAX_NEWS = 50;
/** Descriptions of the initial guilds. */
const DESCRIPTIONS = [
  '欢迎每一位热爱冒险的伙伴！',
  '每天签到，一起变强。',
  '聊天吹水，随缘打本。',
  '活跃优先，佛系也欢迎。',
];

// Finding guilds

/** The first digits of a guild id are the id of its server. */
export const serverOf = (guildId: number): number => Math.floor(guildId / 1e7);

/** Returns the guild with this id, or undefined if it does not exist. `day` is the server day of the role that asks. */
export function guildAt(server: GameServer, id: number, day: number): Guild | undefined {
  server.world.guilds ??= {};
  const { guilds } = server.world;
  const initial = guilds[id] ? undefined : initialGuilds(serverOf(id), day).find((one) => one.id === id);
  if (initial) {
    const jobs = initial.members.filter((one) => one.guildJob !== GuildJob.MEMBER).map((one) => [one.id, one.guildJob]);
    guilds[id] = newGuild(server, { id, name: initial.name, level: initial.level, jobs: Object.fromEntries(jobs) });
  }
  const guild = guilds[id];
  if (guild && guild.day !== server.dayOf()) Object.assign(guild, { day: server.dayOf(), sentAway: 0 });
  return guild;
}
function newGuild(server: GameServer, values: Pick<Guild, 'id' | 'name' | 'level' | 'jobs'>): Guild {
  const { id } = values;
  return {
    server: serverOf(id),
    exp: 0,
    gained: 0,
    applicants: [],
    news: [],
    limit: 0,
    sentAway: 0,
    desc: pick(DESCRIPTIONS, pseudoRandom(id, 'desc')),
    isOpen: id % 2 === 1,
    day: server.dayOf(),
    ...values,
  };
}
/** Returns the guild of a real player, or undefined if he has none. */
export function guildOf(server: GameServer, role: Role): Guild | undefined {
  const { $_guildId } = role.values;
  return $_guildId ? guildAt(server, $_guildId, server.openDayOf(role)) : undefined;
}
/** Returns the guilds of a server that have been saved. The others have only simulated members. */
export const guildsOn = (server: GameServer, serverId: number): Guild[] =>
  Object.values(server.world.guilds ?? {}).filter((guild) => guild.server === serverId);
/**
 * Returns the members of a guild, sorted by job, then by power. The level and power of simulated members depend on the
 * server day of `viewer`.
 */
export function membersOf(server: GameServer, viewer: Role, guild: { id: number }): Player[] {
  return allPlayers(server, viewer)
    .filter(({ guildId }) => guildId === guild.id)
    .sort((a, b) => a.guildJob - b.guildJob || b.power - a.power);
}
/** Returns the real players in a guild, online or not. */
export const realMembers = (server: GameServer, { id }: { id: number }): Role[] =>
  server.world.roles.filter(({ values }) => values.$_guildId === id);
/** Returns the simulated members of a guild, sorted like `membersOf`. Returns none if the guild has no real players. */
export function simulatedMembers(server: GameServer, guild: { id: number }): Player[] {
  const [viewer] = realMembers(server, guild);
  const members = viewer ? membersOf(server, viewer, guild) : [];
  return members.filter(({ id }) => simulatedPlayerNumber(id) >= 0);
}
/** Returns the real players in a guild except this one. */
export const otherMembers = (server: GameServer, guild: { id: number }, role: Role): Role[] =>
  realMembers(server, guild).filter((other) => other !== role);

/**
 * Returns the details that the record of a player gets (see `registerPlayerDetails`). `role` is undefined for simulated
 * players.
 */
export function guildDetails(server: GameServer, one: Player, role?: Role): Partial<Player> | undefined {
  const { guilds = {}, moved = {} } = server.world;
  const id = role ? role.values.$_guildId : (moved[one.id] ?? one.guildId);
  const guild = guilds[id];
  if (guild) return { guildId: id, guildName: guild.name, guildJob: jobIn(guild, one.id) };
  // The record of a simulated player already names his initial guild, which need not be saved.
  return id && !role ? undefined : { guildId: 0, guildName: '', guildJob: 0 };
}

/** A guild in the list of all guilds. */
interface GuildListEntry extends Pick<Guild, 'id' | 'name' | 'level' | 'limit'> {
  members: Player[];
  /** Total power of the members. */
  power: number;
  /** Rank by power. 1 is the strongest. */
  place: number;
}
/** Returns all guilds of the player's server that have members, strongest first. */
export function guildList(server: GameServer, viewer: Role): GuildListEntry[] {
  const members = new Map<number, Player[]>();
  for (const one of allPlayers(server, viewer)) {
    if (one.guildId) members.set(one.guildId, [...(members.get(one.guildId) ?? []), one]);
  }
  const initial = initialGuilds(viewer.server, server.openDayOf(viewer));
  return [...members]
    .flatMap(([id, members]) => {
      const guild = server.world.guilds?.[id] ?? initial.find((one) => one.id === id);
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
/** True if the member is a leader, who can accept applicants, dismiss members and recruit. */
export const leads = (guild: Guild, id: number): boolean => jobIn(guild, id) <= GuildJob.VICE;
export const isMaster = (guild: Guild, id: number): boolean => jobIn(guild, id) === GuildJob.MASTER;
/** Returns the id of the master, or 0 if the guild has no members. */
export const masterOf = (guild: Guild): number =>
  Number(Object.keys(guild.jobs).find((id) => guild.jobs[Number(id)] === GuildJob.MASTER) ?? 0);

/**
 * Like `server.answer`, for requests that only members of a guild can make. `isAllowed` can restrict them to some of
 * the members:
 *
 *   answerMembers(server, GuildLevUpCMD, (role, guild) => raiseLevel(server, guild), leads);
 */
export function answerMembers<C extends AnyMessage>(
  server: GameServer,
  type: C,
  reply: (role: Role, guild: Guild, ask: AskOf<C>) => AnswerOf<C>,
  isAllowed: (guild: Guild, id: number) => boolean = () => true,
): void {
  server.answer(type, (role, ask) => {
    const guild = guildOf(server, role);
    if (!guild) return Refusal.IMPOSSIBLE;
    return isAllowed(guild, role.id) ? reply(role, guild, ask) : Refusal.NO_RIGHT;
  });
}

// Informing members

/** Sends a message to all real members who are online. The others receive the present state when they log in. */
export function pushToGuild<C extends AnyMessage>(
  server: GameServer,
  guild: { id: number },
  type: C,
  values: Answer<InstanceType<C>>,
): void {
  for (const role of realMembers(server, guild)) server.push(type, values, role);
}
/** Adds news. The text comes from a notice that `defineNotice` has returned; `values` are inserted into it. */
export function addNews(server: GameServer, guild: Guild, { id }: { id: number }, ...values: NoticeValue[]): void {
  // If a value is a player, store only his id and name.
  const told = values.map((one) => (typeof one === 'object' && 'name' in one ? { id: one.id, name: one.name } : one));
  guild.news = [{ id, told, time: server.seconds }, ...guild.news].slice(0, MAX_NEWS);
}
export const newsOf = (guild: Guild) =>
  guild.news.map(({ id, told, time }) => ({ id, $_params: told.map(paramOf), ts: time }));

type Fields<C extends AnyMessage> = Partial<Answer<InstanceType<C>>>;
type GetGuildFields = (guild: Guild, server: GameServer) => Fields<typeof GuildInfoCMD>;
type GetMemberFields = (role: Role) => Fields<typeof GuildInfo2CMD>;
type MemberListener = (role: Role, guild: Guild) => void;
const guildFields: GetGuildFields[] = [];
const memberFields: GetMemberFields[] = [];
const memberListeners = perServer((): MemberListener[] => []);
/** Registers a function that returns additional fields for `GuildInfoCMD`, the message about a guild. */
export const addGuildFields = (getFields: GetGuildFields): number => guildFields.push(getFields);
/**
 * Registers a function that returns additional fields for `GuildInfo2CMD`, the message about a player's own state in
 * his guild.
 */
export const addMemberFields = (getFields: GetMemberFields): number => memberFields.push(getFields);
/**
 * Registers a function that runs after `sendGuildState` has sent a member the data of his guild, for example when he
 * logs in.
 */
export function onMemberEnter(server: GameServer, run: MemberListener): void {
  memberListeners(server).push(run);
}

/** Sends the player's own state in his guild. `$_jobType` is 0 if he has no guild. */
export function sendMemberState(server: GameServer, role: Role, $_isMidnight = false): void {
  const guild = guildOf(server, role);
  const ownFields = { $_isMidnight, $_jobType: guild ? jobIn(guild, role.id) : 0 };
  const moreFields = memberFields.map((getFields) => getFields(role));
  server.push(GuildInfo2CMD, Object.assign(GuildInfo2CMD.answer.zero(), ownFields, ...moreFields), role);
}
/** Sends the data of the player's guild and the messages that other features add with `onMemberEnter`. */
export function sendGuildState(server: GameServer, role: Role): void {
  const guild = guildOf(server, role);
  if (!guild) return;
  sendGuildInfo(server, role, guild);
  for (const run of memberListeners(server)) run(role, guild);
}
/** Sends only the data of the guild, without the messages of other features. */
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
  server.push(GuildInfoCMD, Object.assign(info, ...guildFields.map((getFields) => getFields(guild, server))), role);
}

// Changing guilds

const leavingListeners = perServer((): ((role: Role) => void)[] => []);
/** Registers a function that runs when a real player leaves his guild, while he still belongs to it. */
export function followLeaving(server: GameServer, run: (role: Role) => void): void {
  leavingListeners(server).push(run);
}
function callLeavingListeners(server: GameServer, role: Role): void {
  for (const run of leavingListeners(server)) run(role);
}

export function gainGuildExp(server: GameServer, guild: Guild, exp: number): void {
  guild.exp += exp;
  guild.gained += exp;
  // Members who are online receive a message, so do not tell them later that the guild has gained this experience.
  const online = playing(server);
  for (const role of realMembers(server, guild)) if (online.includes(role)) role.membership.known += exp;
  pushToGuild(server, guild, GuildLevUpCMD, { lev: guild.level, exp: guild.exp });
}

/** Returns the message that a player has applied to a guild, or that his application has ended. */
export const applicationMessage = (guild: Guild, rid: number, $_isApply: boolean) => ({
  rid,
  $_guildId: guild.id,
  $_isApply,
});
/** Withdraws all applications to a guild that has no members any more. */
function withdrawApplicants(server: GameServer, guild: Guild): void {
  for (const { id } of guild.applicants)
    server.sendOrQueue(GuildApplyJoinCMD, applicationMessage(guild, id, false), id);
  guild.applicants = [];
}

/** Adds a player to a guild and withdraws all his applications. */
export function enterGuild(server: GameServer, guild: Guild, id: number): void {
  for (const other of Object.values(server.world.guilds ?? {})) {
    if (!other.applicants.some((one) => one.id === id)) continue;
    other.applicants = other.applicants.filter((one) => one.id !== id);
    if (other !== guild) pushToGuild(server, other, GuildApplyJoinCMD, applicationMessage(other, id, false));
  }
  const role = server.realRole(id);
  if (!role) {
    server.world.moved = { ...server.world.moved, [id]: guild.id };
    return;
  }
  role.values.$_guildId = guild.id;
  role.membership.known = guild.gained;
  // Send this message before the guild's data. When the data arrives, the client opens the guild grounds. It shows
  // fireworks there only if it has already received this message.
  server.sendOrQueue(GuildJoinSuccCMD, {}, id);
  sendMemberState(server, role);
  sendGuildState(server, role);
  sendGuildIcons(server, role);
}
/** Creates a guild with the player as its master and only member. */
export function foundGuild(server: GameServer, role: Role, name: string): Guild {
  server.world.guilds ??= {};
  const { guilds } = server.world;
  const idsOnServer = Object.keys(guilds)
    .map(Number)
    .filter((id) => serverOf(id) === role.server);
  const id = Math.max(guildId(role.server, GUILDS_PER_SERVER), ...idsOnServer) + 1;
  const initial = newGuild(server, { id, name, level: 1, jobs: { [role.id]: GuildJob.MASTER } });
  const guild = { ...initial, desc: '', isOpen: false };
  guilds[id] = guild;
  enterGuild(server, guild, role.id);
  return guild;
}

/**
 * Removes a member who leaves or was dismissed. If he was the master, the member with the next highest job becomes
 * master.
 */
export function leaveGuild(server: GameServer, viewer: Role, guild: Guild, id: number): void {
  const wasMaster = isMaster(guild, id);
  pushToGuild(server, guild, GuildDepartCMD, { $_gone: id });
  const role = server.realRole(id);
  if (role) {
    callLeavingListeners(server, role);
    role.values.$_guildId = 0;
    sendGuildIcons(server, role);
  } else server.world.moved = { ...server.world.moved, [id]: 0 };
  delete guild.jobs[id];
  const [next] = wasMaster ? membersOf(server, viewer, guild) : [];
  if (next) guild.jobs[next.id] = GuildJob.MASTER;
  else if (wasMaster) withdrawApplicants(server, guild);
}
/** Dissolves a guild: removes all members and applicants. */
export function endGuild(server: GameServer, viewer: Role, guild: Guild): void {
  const members = membersOf(server, viewer, guild);
  const roles = realMembers(server, guild);
  // Call all listeners while the members still belong to the guild, because some rewards depend on the other members.
  for (const role of roles) callLeavingListeners(server, role);
  for (const role of roles) {
    role.values.$_guildId = 0;
    server.push(GuildDepartCMD, { $_gone: role.id }, role);
    sendGuildIcons(server, role);
  }
  const simulated = members.filter(({ id }) => !server.realRole(id));
  server.world.moved = { ...server.world.moved, ...Object.fromEntries(simulated.map(({ id }) => [id, 0])) };
  guild.jobs = {};
  withdrawApplicants(server, guild);
}

/** True if the guild has room for another member. */
export const hasPlace = (server: GameServer, viewer: Role, guild: Pick<Guild, 'id' | 'level'>): boolean =>
  membersOf(server, viewer, guild).length < levelOf(guild.level).$_memCnt;
