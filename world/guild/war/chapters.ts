import { GuildBattleAllCMD, GuildBattleOccupyCMD } from '../../../src/guild/war/messages';
import { GuildBattleAllInfoData } from '../../../src/guild/war/records';
import type { GameServer } from '../../server/GameServer';
import type { Role } from '../../server/World';
import { serverOf } from '../core/guilds';
import { guildName, playingMembers } from './guilds';
import type { WarSimulation } from './simulation';

// Messages about the chapters: which guilds hold them, and which of them another guild is about to take

/** Returns the guilds that hold chapters, for the client. */
export const holderList = (server: GameServer, { holders }: WarSimulation): GuildBattleAllInfoData[] =>
  holders.flatMap((guild, i) =>
    guild
      ? new GuildBattleAllInfoData({
          $_index: i + 1,
          $_serverId: serverOf(guild),
          $_nickName: guildName(server, guild),
        })
      : [],
  );
export function sendChapters(server: GameServer, role: Role, simulation: WarSimulation): void {
  server.push(GuildBattleAllCMD, { $_list: holderList(server, simulation) }, role);
  server.push(GuildBattleOccupyCMD, { $_list: simulation.threatened }, role);
}
/** Sends the threatened chapters to the members of all guilds. */
export function sendThreats(server: GameServer, { threatened: $_list }: WarSimulation): void {
  for (const role of playingMembers(server)) server.push(GuildBattleOccupyCMD, { $_list }, role);
}
