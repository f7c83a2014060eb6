import { GuildHelpCMD, GuildHelpRecordCMD } from '../../../src/guild/help/messages';
import { GuildHelpInfo, GuildHelpRecordInfo } from '../../../src/guild/help/records';
import { playing } from '../../core/notices';
import { type Player, player } from '../../core/players';
import type { GameServer } from '../../server/GameServer';
import type { Role } from '../../server/World';
import { type Guild, realMembers } from '../core/guilds';
import { type HelpRecord, helpOf } from './requests';

// What the client shows: the player's own limits and claims, and the guild's requests and records

/** Sends the player what he has done and claimed today. */
export function sendOwnState(server: GameServer, role: Role): void {
  const { free, paid, requests, claimed, posted } = role.guildHelp;
  const $_claimed = new Map(Object.entries(claimed).map(([id, progress]) => [Number(id), progress]));
  const values = { $_free: free, $_paid: paid, $_claimed, $_posted: posted, $_requests: requests };
  server.push(GuildHelpCMD, values, role);
}
/** Sends the player all requests and records of his guild. */
export function sendRequests(server: GameServer, role: Role, guild: Guild): void {
  const { requests, records } = helpOf(server, guild);
  const cache = new Map<number, Player | undefined>();
  const playerOf = (id: number) => {
    if (!cache.has(id)) cache.set(id, player(server, role, id));
    return cache.get(id);
  };
  const $_requests = requests.map(({ id, player: $_playerId, progress, pos, time }) => {
    const member = playerOf($_playerId);
    return new GuildHelpInfo({
      id,
      $_playerId,
      $_playerName: member?.name ?? '',
      $_progress: progress,
      pos,
      $_time: time,
      $_playerStar: member?.star ?? 0,
    });
  });
  const $_records = records.map(({ id, from, to, time }) => {
    const [helper, helped] = [playerOf(from), playerOf(to)];
    return new GuildHelpRecordInfo({
      id,
      $_helpPlayerId: from,
      $_helpPlayerName: helper?.name ?? '',
      helpPlayerStar: helper?.star ?? 0,
      $_reqPlayerId: to,
      $_reqPlayerName: helped?.name ?? '',
      $_reqPlayerStar: helped?.star ?? 0,
      $_time: time,
    });
  });
  server.push(GuildHelpRecordCMD, { $_requests, $_records }, role);
}

/** The records and the number of requests that were last sent to all members. */
const lastSent = new WeakMap<Guild, { records: readonly HelpRecord[]; count: number }>();
/** Sends the requests to all members who are online, except `leaver`. */
export function sendToAll(server: GameServer, guild: Guild, leaver?: Role): void {
  const { records, requests } = helpOf(server, guild);
  lastSent.set(guild, { records, count: requests.length });
  const online = playing(server);
  for (const role of realMembers(server, guild)) {
    if (role !== leaver && online.includes(role)) sendRequests(server, role, guild);
  }
}
/** Sends the requests to all members if simulated members have made new ones or have helped since the last time. */
export function sendIfChanged(server: GameServer, guild: Guild): void {
  const { records, requests } = helpOf(server, guild);
  const last = lastSent.get(guild);
  if (last?.records !== records || last.count !== requests.length) sendToAll(server, guild);
}
