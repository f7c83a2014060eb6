import { GbossGuildRankCMD, GbossRank3ListCMD, GbossRoleRankCMD } from '../../../src/guild/boss/messages';
import { GbossRankInfo } from '../../../src/guild/boss/records';
import { bossHp } from '../../content/curve';
import { sendMail } from '../../core/mail';
import { allPlayers, type Player, player } from '../../core/players';
import { FIGHT_SECONDS } from '../../pve/worldboss/bosses';
import type { GameServer } from '../../server/GameServer';
import type { Role } from '../../server/World';
import { guildAt, masterOf } from '../core/guilds';
import { type GuildBoss, huntOf, participantsOf } from './hunts';
import { guildPrizes, prizeAt, rolePrizes } from './tables';

// The score of players and guilds, the rankings, and the rewards for both

/** Score for an average attack on the boss. */
const AVERAGE_SCORE = 100;
/** Number of players in the ranking that the client gets. */
const MAX_RANKS = 50;
/** Number of players in the short ranking below the boss. */
const TOP_PLAYERS = 3;

/** Returns the score of a member: for his damage to the boss, and for his fights against other players. */
export const scoreOf = ({ damage, taken, level }: GuildBoss, id: number): number =>
  Math.max(0, Math.round((AVERAGE_SCORE * (damage[id] ?? 0)) / bossHp(level, FIGHT_SECONDS)) + (taken[id] ?? 0));

// Rankings

type RankedPlayer = Player & { score: number; rank: number };
/** The players and guilds that have a score, best first. */
export interface Rankings {
  players: RankedPlayer[];
  guilds: { id: number; score: number; rank: number }[];
}
/** Sorts players or guilds by score and adds their ranks. Removes those without a score. */
const withRanks = <T extends { id: number; score: number }>(entries: T[]): (T & { rank: number })[] =>
  entries
    .filter(({ score }) => score > 0)
    .sort((a, b) => b.score - a.score || a.id - b.id)
    .map((one, i) => ({ ...one, rank: i + 1 }));

/** Returns the rankings of the viewer's server. They are the same for all its players. */
export function rankingsOf(server: GameServer, viewer: Role): Rankings {
  const playersById = new Map(allPlayers(server, viewer).map((one) => [one.id, one]));
  const guilds = Object.entries(huntOf(server, viewer.server)?.bosses ?? {}).map(([guildId, boss]) => {
    const memberIds = new Set([...participantsOf(boss), ...Object.keys(boss.taken).map(Number)]);
    const members = [...memberIds].map((id) => ({ id, score: scoreOf(boss, id) }));
    return { id: Number(guildId), members, score: members.reduce((sum, { score }) => sum + score, 0) };
  });
  const ranked = guilds.flatMap(({ id: guildId, members }) =>
    members.flatMap(({ id, score }) => {
      const one = playersById.get(id);
      // A player who has left the guild is not ranked with the score that he had there.
      return one?.guildId === guildId ? { ...one, score } : [];
    }),
  );
  return { players: withRanks(ranked), guilds: withRanks(guilds) };
}

/** Returns the fields that describe a player in messages. */
export const playerFields = (one: Player) => ({
  $_rid: one.id,
  $_roleName: one.name,
  $_masterBase: one.card,
  $_masterStar: one.star,
  $_titleId: one.title,
});
/** Returns the fields that describe a player's place in the ranking in messages. */
export const rankFields = (one: RankedPlayer) => ({
  $_guildId: one.guildId,
  $_guildName: one.guildName,
  $_score: one.score,
  $_rank: one.rank,
});
export function sendRankings(
  server: GameServer,
  role: Role,
  { players, guilds }: Rankings = rankingsOf(server, role),
): void {
  const self = players.find(({ id }) => id === role.id);
  const $_roles = players
    .slice(0, MAX_RANKS)
    .map((one) => new GbossRankInfo({ ...playerFields(one), ...rankFields(one) }));
  server.push(GbossRoleRankCMD, { $_roles, $_score: self?.score ?? 0, $_rank: self?.rank ?? 0 }, role);
  const best = players
    .slice(0, TOP_PLAYERS)
    .map(({ rank, name, score }) => ({ $_rank: rank, $_roleName: name, $_score: score }));
  server.push(GbossRank3ListCMD, { $_roles: best }, role);
  const ownGuild = guilds.find(({ id }) => id === role.values.$_guildId);
  const $_guilds = guilds.flatMap(({ id, score, rank }) => {
    const guild = guildAt(server, id, server.openDayOf(role));
    if (!guild) return [];
    const master = player(server, role, masterOf(guild));
    const names = { $_guildName: guild.name, $_roleName: master?.name ?? '' };
    return new GbossRankInfo({ ...names, $_guildId: id, $_score: score, $_rank: rank });
  });
  server.push(GbossGuildRankCMD, { $_guilds, $_score: ownGuild?.score ?? 0, $_rank: ownGuild?.rank ?? 0 }, role);
}

/** Mails all real players in the ranking the rewards for their rank and for that of their guild. */
export function mailRankRewards(server: GameServer, { players, guilds }: Rankings): void {
  const title = '公会首领';
  for (const { id, rank, guildId } of players) {
    if (!server.realRole(id)) continue;
    const gains = prizeAt(rolePrizes, rank);
    const text = `你在公会首领战的个人排名中获得第${rank}名，这是你的奖励。`;
    if (gains) sendMail(server, id, { title, text, gains });
    const guildRank = guilds.find((guild) => guild.id === guildId)?.rank ?? 0;
    const guildGains = prizeAt(guildPrizes, guildRank);
    const guildText = `你的公会在公会首领战中获得第${guildRank}名，这是每位参与者的奖励。`;
    if (guildGains) sendMail(server, id, { title, text: guildText, gains: guildGains });
  }
}
