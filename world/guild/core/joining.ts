import { OpenCVO } from '../../../src/core/config/OpenCVO';
import { GuildApplyJoinCMD, GuildDealApplyCMD } from '../../../src/guild/core/messages';
import { GuildLabel } from '../../../src/guild/core/tables';
import { pseudoRandom } from '../../content/pseudoRandom';
import { Refusal } from '../../core/errorCodes';
import { isOpen } from '../../core/gates';
import { sendMail } from '../../core/mail';
import { defineNotice, NoticeAt, notice, playing, refuse } from '../../core/notices';
import { ownPlayer, type Player, player, players } from '../../core/players';
import { spend } from '../../core/values';
import type { GameServer } from '../../server/GameServer';
import type { Role } from '../../server/World';
import {
  addNews,
  applicationMessage,
  enterGuild,
  foundGuild,
  type Guild,
  guildAt,
  guildList,
  guildsOn,
  hasPlace,
  masterOf,
  otherMembers,
  pushToGuild,
  realMembers,
  serverOf,
} from './guilds';
import { offerGuilds, sendApplicants, sendMembers } from './lists';
import { labelOf } from './tables';

// How players found a guild or join one. They apply to a guild, and its leaders accept or reject them

/** Maximum number of applicants per guild. */
const MAX_APPLICANTS = 30;
/** Maximum number of guilds to which a player can apply at the same time. */
const MAX_APPLICATIONS = 5;
/** Seconds until a simulated master accepts an application. */
const DECISION_SECONDS = 60;
/** Interval in minutes at which a simulated player applies to a guild with a real master. */
const APPLICANT_INTERVAL = 12 * 60;

const foundingNews = defineNotice({ id: 1801, at: NoticeAt.GUILD, text: '{0}创建了公会，新的传说开始了！' });
export const joinNews = defineNotice({ id: 1802, at: NoticeAt.GUILD, text: '{0}加入了公会' });
const greeting = defineNotice({ id: 1807, at: NoticeAt.GUILD, text: '{0}：欢迎{1}来到我们的公会！' });
const youHaveJoined = defineNotice({ id: 1810, at: NoticeAt.PASSING, text: '你已加入{0}' });

/** Founds a guild for diamonds. Returns 0, or the reason why this is not possible. */
export function found(server: GameServer, role: Role, guildName: string): number {
  const name = guildName.trim();
  const isTaken = guildList(server, role).some((guild) => guild.name === name);
  const isTooLong = [...name].length > Number(labelOf(GuildLabel.MAX_NAME_LENGTH));
  const price = role.values.f_vipLevel >= Number(labelOf(GuildLabel.VIP)) ? GuildLabel.VIP_PRICE : GuildLabel.PRICE;
  if (role.values.$_guildId) return Refusal.IMPOSSIBLE;
  if (!isOpen(server, role, OpenCVO.$_GUILD)) return Refusal.LEVEL;
  if (!name || isTooLong || /[<>\p{C}]/u.test(name) || isTaken) return Refusal.NAME;
  if (!spend(server, role, labelOf(price))) return Refusal.DIAMONDS;
  addNews(server, foundGuild(server, role, name), foundingNews, role);
  return 0;
}

/** Adds a player to a guild. Tells all members except `role` to remove him from their lists of applicants. */
function join(server: GameServer, role: Role, guild: Guild, one: Player): void {
  enterGuild(server, guild, one.id);
  addNews(server, guild, joinNews, one);
  const greeter = realMembers(server, guild).find(({ id, membership }) => membership.greets && id !== one.id);
  if (greeter) notice(server, greeting, [greeter, one], { ofGuild: guild.id });
  sendMembers(server, guild);
  for (const other of otherMembers(server, guild, role)) server.push(GuildDealApplyCMD, { rid: one.id }, other);
  const newcomer = server.realRole(one.id);
  if (!newcomer) return;
  if (playing(server).includes(newcomer)) notice(server, youHaveJoined, [guild.name], newcomer);
  else sendMail(server, one.id, { title: '欢迎加入公会', text: `${guild.name}通过了你的申请，伙伴们在公会等着你！` });
}

// Applying

const hasApplied = (guild: Guild, id: number) => guild.applicants.some((one) => one.id === id);
function removeApplicant(guild: Guild, id: number): void {
  guild.applicants = guild.applicants.filter((one) => one.id !== id);
}
/**
 * Tells the members of a guild that a player has applied, or that he has withdrawn his application. Returns the
 * message, which is also the response to the player.
 */
function sendApplication(server: GameServer, guild: Guild, id: number, isApplying: boolean) {
  const application = applicationMessage(guild, id, isApplying);
  pushToGuild(server, guild, GuildApplyJoinCMD, application);
  return application;
}
function addApplicant(server: GameServer, guild: Guild, id: number) {
  if (!hasApplied(guild, id)) guild.applicants.push({ id, time: server.seconds });
  return sendApplication(server, guild, id, true);
}

/**
 * Returns the guild with this id if the player could be one of its members. Otherwise sends him the list of guilds,
 * because the guild may have ended since the client received it.
 */
export function guildToJoin(server: GameServer, role: Role, id: number): Guild | undefined {
  const guild = serverOf(id) === role.server ? guildAt(server, id, server.openDayOf(role)) : undefined;
  if (guild && masterOf(guild) && !role.values.$_guildId) return guild;
  offerGuilds(server, role);
  return undefined;
}
/**
 * Lets a player apply to a guild, or join it immediately if it accepts everybody. Returns the application, or the
 * reason why this is not possible.
 */
export function apply(server: GameServer, role: Role, guild: Guild) {
  const applicant = ownPlayer(server, role);
  if (!isOpen(server, role, OpenCVO.$_GUILD)) return Refusal.LEVEL;
  if (applicant.power < guild.limit) return Refusal.NOT_DONE;
  if (!hasPlace(server, role, guild)) return Refusal.NO_PLACE;
  if (guild.isOpen) return join(server, role, guild, applicant);
  const applications = guildsOn(server, role.server).filter((one) => hasApplied(one, role.id));
  if (guild.applicants.length >= MAX_APPLICANTS || applications.length >= MAX_APPLICATIONS) return Refusal.NO_PLACE;
  return addApplicant(server, guild, role.id);
}
export function withdrawApplication(server: GameServer, role: Role, guild: Guild) {
  removeApplicant(guild, role.id);
  return sendApplication(server, guild, role.id, false);
}

/**
 * Accepts or rejects the applicant with the id `whom`, or all of them if it is 0. Returns false if the guild has no
 * room for them.
 */
export function judgeApplicants(
  server: GameServer,
  leader: Role,
  guild: Guild,
  whom: number,
  isAccepted: boolean,
): boolean {
  for (const { id } of guild.applicants.filter((one) => !whom || one.id === whom)) {
    const one = player(server, leader, id);
    if (isAccepted && one && !hasPlace(server, leader, guild)) {
      refuse(server, leader, Refusal.NO_PLACE);
      sendApplicants(server, guild, leader.id);
      return false;
    }
    removeApplicant(guild, id);
    if (isAccepted && one && !one.guildId) join(server, leader, guild, one);
    else server.sendOrQueue(GuildApplyJoinCMD, applicationMessage(guild, id, false), id);
  }
  for (const other of otherMembers(server, guild, leader)) sendApplicants(server, guild, other.id);
  return true;
}

// Simulated masters and applicants

/** Lets the simulated master of a guild accept the real players who have applied. */
function acceptApplicants(server: GameServer, guild: Guild): void {
  for (const { id, time } of [...guild.applicants]) {
    const role = server.realRole(id);
    const one = role && player(server, role, id);
    if (!role || !one || server.seconds - time < DECISION_SECONDS) continue;
    removeApplicant(guild, id);
    if (!one.guildId && hasPlace(server, role, guild)) join(server, role, guild, one);
    else {
      server.push(GuildApplyJoinCMD, applicationMessage(guild, id, false), role);
      for (const member of realMembers(server, guild)) sendApplicants(server, guild, member.id);
    }
  }
}
/** Lets up to `count` simulated players without a guild apply to one. */
export function addSimulatedApplicants(server: GameServer, viewer: Role, guild: Guild, count: number): void {
  const free = players(server, viewer).filter(
    ({ id, guildId, power }) => !guildId && !server.realRole(id) && power >= guild.limit && !hasApplied(guild, id),
  );
  for (const one of free.slice(0, Math.min(count, MAX_APPLICANTS - guild.applicants.length))) {
    if (guild.isOpen && hasPlace(server, viewer, guild)) join(server, viewer, guild, one);
    else addApplicant(server, guild, one.id);
  }
}
/**
 * Called every minute for each guild that has been saved. Lets a simulated master accept applicants, and simulated
 * players apply to a real master.
 */
export function simulateApplications(server: GameServer, guild: Guild, minute: number): void {
  const master = server.realRole(masterOf(guild));
  const applicantMinute = Math.floor(pseudoRandom(guild.id, 'applicant') * APPLICANT_INTERVAL);
  if (!master) acceptApplicants(server, guild);
  else if (minute % APPLICANT_INTERVAL === applicantMinute) addSimulatedApplicants(server, master, guild, 1);
}
