import type { Answer } from '../../../src/core/net/message';
import { GuildBattleConst } from '../../../src/guild/war/GuildBattleConst';
import {
  type GuildBattleRankCMD,
  GuildBattleSelfGuildInfoCMD,
  GuildBattleSelfHurtCMD,
} from '../../../src/guild/war/messages';
import { GuildBattleRankData, GuildBattleSelfGuildData } from '../../../src/guild/war/records';
import { player } from '../../core/players';
import type { GameServer } from '../../server/GameServer';
import type { Role } from '../../server/World';
import { serverOf } from '../core/guilds';
import { warOf } from './event';
import { guildName } from './guilds';
import { averageDamage } from './simulation';
import { BOSS_HP } from './tables';

// The rankings of guilds and players by damage, in one chapter or, with the chapter 0, in all of them

const { $_RANK_TYPE_GUILD, $_TOTAL_RANK_INDEX: ALL } = GuildBattleConst;
/** Maximum length of a ranking. */
const MAX_RANKS = 100;

/**
 * Returns a ranking for the client: of guilds if `type` is `$_RANK_TYPE_GUILD`, otherwise of players. Also sends the
 * result of the player's guild or of the player himself, which may not be in the list.
 */
export function rankingFor(
  server: GameServer,
  role: Role,
  chapter: number,
  type: number,
): Answer<GuildBattleRankCMD> | undefined {
  if (chapter < ALL || chapter > BOSS_HP.length) return undefined;
  const { simulation } = warOf(server);
  const isGuild = type === $_RANK_TYPE_GUILD;
  const ranking = isGuild ? simulation.guildRanking(chapter) : simulation.memberRanking(chapter);
  const unit = averageDamage(server, role);
  const $_list = ranking.slice(0, MAX_RANKS).map(
    ({ id, force, rank }) =>
      new GuildBattleRankData({
        $_rank: rank,
        $_serverId: serverOf(id),
        $_nickName: isGuild ? guildName(server, id) : (player(server, role, id)?.name ?? ''),
        $_damage: Math.round(force * unit),
        $_member: isGuild ? simulation.fighterCount(id, chapter) : 0,
        $_occupyCount: isGuild ? simulation.heldCount(id) : 0,
      }),
  );

  const { $_guildId: guild } = role.values;
  const { rank = 0, force = 0 } = ranking.find(({ id }) => id === (isGuild ? guild : role.id)) ?? {};
  const result = { $_rank: rank > MAX_RANKS ? 0 : rank, $_hurt: Math.round(force * unit) };
  if (isGuild) {
    const $_battleMember = simulation.fighterCount(guild, chapter);
    const counts = { $_battleMember, $_occupyCount: simulation.heldCount(guild) };
    server.push(GuildBattleSelfGuildInfoCMD, new GuildBattleSelfGuildData({ ...result, ...counts }), role);
  } else server.push(GuildBattleSelfHurtCMD, new GuildBattleSelfGuildData(result), role);
  return { $_monsterIndex: chapter, $_type: type, $_list };
}
