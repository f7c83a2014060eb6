import { GuildBattleFocusMemberCMD } from '../../../src/guild/war/messages';
import { simulatedPlayerNumber } from '../../content/simulatedPlayers';
import { Refusal } from '../../core/errorCodes';
import { defineNotice, NoticeAt, notice } from '../../core/notices';
import type { GameServer } from '../../server/GameServer';
import type { Role } from '../../server/World';
import { type Guild, guildOf, masterOf, pushToGuild } from '../core/guilds';
import { refusalFor, type WarState, warOf } from './event';
import { BOSS_HP, chapterName, MARK_PAUSE_SECONDS } from './tables';
import { type GuildWar, lastMarkOf } from './wars';

// The master of a guild marks a chapter, so that all members fight there

/** Seconds after which a simulated master marks another chapter. */
const MARK_INTERVAL = 7200;

const marked = defineNotice({ id: 2953, at: NoticeAt.BAR, text: '会长号召大家集火{0}！' });

function mark(server: GameServer, war: GuildWar, guild: Guild, chapter: number): void {
  const at = server.seconds;
  war.calls.push({ at, guild: guild.id, chapter });
  notice(server, marked, [chapterName(chapter)], { ofGuild: guild.id });
  pushToGuild(server, guild, GuildBattleFocusMemberCMD, { $_index: chapter, $_focusTime: at });
}
/** Marks a chapter for the master of a guild. Returns 0, or the reason why this is not possible. */
export function markChapter(server: GameServer, role: Role, chapter: number): number {
  const guild = guildOf(server, role);
  const { war } = warOf(server);
  const refusal = refusalFor(server, role);
  if (refusal) return refusal;
  if (!guild || masterOf(guild) !== role.id) return Refusal.NO_RIGHT;
  if (lastMarkOf(war, guild.id).at + MARK_PAUSE_SECONDS > server.seconds) return Refusal.TOO_SOON;
  if (!BOSS_HP[chapter - 1]) return Refusal.WRONG;
  mark(server, war, guild, chapter);
  return 0;
}
/** Lets the master of a guild mark another chapter from time to time if he is a simulated player. */
export function markForSimulatedMaster(server: GameServer, guild: Guild, { war, simulation }: WarState): void {
  if (war.isOver || simulatedPlayerNumber(masterOf(guild)) < 0) return;
  if (server.seconds < lastMarkOf(war, guild.id).at + MARK_INTERVAL) return;
  mark(server, war, guild, simulation.chapterOf(guild.id, server.seconds));
}
