import { GwardGuildScoreCMD, GwardRoleScoreCMD } from '../../../src/guild/guard/messages';
import { GwardGuildRankInfo, GwardRoleRankInfo } from '../../../src/guild/guard/records';
import { weekday } from '../../content/calendar';
import { pseudoRandom } from '../../content/pseudoRandom';
import { GuildJob, simulatedPlayerNumber } from '../../content/simulatedPlayers';
import type { Claims } from '../../core/claims';
import { sendMail } from '../../core/mail';
import { board, ownPlayer, type Player, players, playersOnAllServers } from '../../core/players';
import { setValues } from '../../core/values';
import type { GameServer } from '../../server/GameServer';
import type { Role } from '../../server/World';
import { guildOf, membersOf } from '../core/guilds';
import type { Guard } from './guards';
import { guildRankRewards, guildTasks, roleRankRewards, roleTasks } from './tables';

// The score of players and guilds, the rankings, and the rewards for both

/** Day of the week on which guilds of all servers take part, with 1 for Monday. */
const CROSS_DAY = 4;
/** Score of an average simulated player at the end of the event. */
const AVERAGE_SCORE = 250;
/** Number of players and of guilds in the rankings that the client gets. */
const RANKING_LENGTH = 50;

/** Returns whether guilds of all servers take part in the event. */
export const isCross = (server: GameServer, { from }: Guard) =>
  !!from && weekday(server, server.dayOf(from)) === CROSS_DAY;
/** Returns the function that lists the other players who can take part in the role's event. */
const candidatesFor = (server: GameServer, role: Role) =>
  isCross(server, role.guildGuard) ? playersOnAllServers : players;
export const participants = (server: GameServer, role: Role): Player[] => candidatesFor(server, role)(server, role);

// Score

/** Returns the score that a real or simulated player has in an event. */
function scoreOf(server: GameServer, person: Player, { from, until }: Guard): number {
  const role = server.realRole(person.id);
  if (!person.guildId) return 0;
  if (role) return role.guildGuard.from === from ? role.guildGuard.score : 0;
  const progress = Math.min(1, Math.max(0, (server.seconds - from) / (until - from || 1)));
  const strength = 1.5 - simulatedPlayerNumber(person.id) / 210;
  // Activity varies more than strength, so that the strongest players are not always at the top.
  const activity = 0.4 + 1.2 * pseudoRandom(person.id, from);
  return Math.round(AVERAGE_SCORE * progress * strength * activity);
}
function guildScoreOf(server: GameServer, role: Role): number {
  const guild = guildOf(server, role);
  if (!guild || !role.guildGuard.from) return 0;
  return membersOf(server, role, guild).reduce((sum, one) => sum + scoreOf(server, one, role.guildGuard), 0);
}
export function sendGuildScore(server: GameServer, role: Role): void {
  server.push(GwardGuildScoreCMD, { $_curGuildScore: guildScoreOf(server, role) }, role);
}
export function sendScore(server: GameServer, role: Role): void {
  if (!role.values.$_guildId) return;
  server.push(GwardRoleScoreCMD, { $_curScore: role.guildGuard.score }, role);
  sendGuildScore(server, role);
}
export function addScore(server: GameServer, role: Role, more: number): void {
  role.guildGuard.score += more;
  sendScore(server, role);
}
/**
 * Adds score that does not come from the player's own fights. The player also gets one guard coin (`f_shouwei`) for each
 * point. Do not call this after his own fights, because their rewards already contain these coins.
 */
export function earn(server: GameServer, role: Role, more: number): void {
  addScore(server, role, more);
  setValues(server, role, { f_shouwei: role.values.f_shouwei + more });
}

// Rankings

/** Returns the ranking of the players by score. */
function ranksOf(server: GameServer, role: Role) {
  const scoreOfRole = ({ guildGuard, values }: Role) =>
    values.$_guildId && guildGuard.from === role.guildGuard.from ? guildGuard.score : 0;
  const scoreOfSimulated = (one: Player) => scoreOf(server, one, role.guildGuard);
  return board(server, role, 'guildGuard', scoreOfSimulated, scoreOfRole, candidatesFor(server, role));
}
/** Returns the ranking of the guilds by score, and the entry of the player's own guild. */
function guildRanksOf(server: GameServer, role: Role) {
  const guilds = new Map<number, { id: number; name: string; master?: Player; score: number; rank: number }>();
  for (const person of [ownPlayer(server, role), ...participants(server, role)]) {
    if (!person.guildId) continue;
    const { guildId: id, guildName: name } = person;
    const guild = guilds.get(id) ?? { id, name, score: 0, rank: 0 };
    guild.score += scoreOf(server, person, role.guildGuard);
    if (person.guildJob === GuildJob.MASTER) guild.master = person;
    guilds.set(id, guild);
  }
  const list = [...guilds.values()].filter(({ score }) => score > 0).sort((a, b) => b.score - a.score);
  for (const [i, guild] of list.entries()) guild.rank = i + 1;
  return { list, ownGuild: list.find(({ id }) => id === role.values.$_guildId) };
}
/** Returns the ranking of the players for the client. */
export function playerRanking(server: GameServer, role: Role) {
  if (!role.guildGuard.from) return { $_rankList: [], $_rank: 0, $_scoreTotal: 0 };
  const { list, place, value } = ranksOf(server, role);
  const $_rankList = list.slice(0, RANKING_LENGTH).map(
    (person) =>
      new GwardRoleRankInfo({
        rid: person.id,
        $_srvId: person.server,
        $_name: person.name,
        $_guildName: person.guildName,
        $_guildJob: person.guildJob,
        $_rank: person.place,
        $_scoreTotal: person.value,
      }),
  );
  // `ranksOf` only has the best hundred. Players below them are counted.
  const isBetter = (one: Player) => scoreOf(server, one, role.guildGuard) > value;
  const $_rank = place || participants(server, role).filter(isBetter).length + 1;
  return { $_rankList, $_rank, $_scoreTotal: value };
}
/** Returns the ranking of the guilds for the client. */
export function guildRanking(server: GameServer, role: Role) {
  if (!role.guildGuard.from) return { $_guildRankList: [], $_guildRank: 0, $_guildScoreTotal: 0 };
  const { list, ownGuild } = guildRanksOf(server, role);
  const $_guildRankList = list.slice(0, RANKING_LENGTH).map(
    ({ id, name, master, rank, score }) =>
      new GwardGuildRankInfo({
        $_guildId: id,
        $_guildName: name,
        $_rank: rank,
        $_scoreTotal: score,
        $_masterSrvId: master?.server ?? 0,
        $_masterName: master?.name ?? '',
      }),
  );
  return { $_guildRankList, $_guildRank: ownGuild?.rank ?? 0, $_guildScoreTotal: ownGuild?.score ?? 0 };
}

// Rewards

const rewardForRank = (rewards: typeof roleRankRewards, rank: number) =>
  rewards.rows.find(({ $_rank1 = 0, $_rank2 = 0 }) => $_rank1 <= rank && rank <= $_rank2)?.$_gains ?? '';
/** Mails the rewards for the player's rank and for that of his guild. */
export function mailRankRewards(server: GameServer, role: Role): void {
  role.guildGuard.isOver = true;
  if (!role.values.$_guildId || !role.guildGuard.score) return;
  const { place } = ranksOf(server, role);
  const title = '公会守卫';
  const roleText = `你在公会守卫的个人排名中获得第${place}名，这是你的奖励。`;
  if (place) sendMail(server, role.id, { title, text: roleText, gains: rewardForRank(roleRankRewards, place) });
  const guildRank = guildRanksOf(server, role).ownGuild?.rank ?? 0;
  const guildText = `你的公会在公会守卫中获得第${guildRank}名，这是每位守卫者的奖励。`;
  const gains = rewardForRank(guildRankRewards, guildRank);
  if (gains) sendMail(server, role.id, { title, text: guildText, gains });
}

/** Returns the rewards for the player's own score (0) or for the guild's (1). */
export function tasksOf(server: GameServer, role: Role, ofGuild: 0 | 1): Claims {
  const { guildGuard: guard, values } = role;
  const score = ofGuild ? guildScoreOf(server, role) : guard.score;
  const takesPart = !!values.$_guildId && !!guard.from;
  const tasks = (ofGuild ? guildTasks : roleTasks).rows;
  const rewards = tasks.map(({ id, $_score, $_gains: gains }) => ({
    id,
    gains,
    isReached: takesPart && score >= $_score,
  }));
  return { claimed: guard.claimed[ofGuild], rewards };
}
export const allTasksOf = (server: GameServer, role: Role) => [tasksOf(server, role, 0), tasksOf(server, role, 1)];
