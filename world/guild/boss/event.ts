import { OpenCVO } from '../../../src/core/config/OpenCVO';
import { GbossGrabListCMD } from '../../../src/guild/boss/messages';
import { DailyActivityId } from '../../../src/home/icons/IconConst';
import { openingHours } from '../../content/calendar';
import { Refusal } from '../../core/errorCodes';
import { isOpen } from '../../core/gates';
import { playing } from '../../core/notices';
import { rolesOn } from '../../core/players';
import { removeAbsent, repeatWhile } from '../../core/viewers';
import { sendIconState } from '../../home/icons/server';
import type { GameServer } from '../../server/GameServer';
import type { Role } from '../../server/World';
import { guildAt, guildList, guildOf, membersOf } from '../core/guilds';
import { newGuildBoss, runSimulatedAttacks } from './bosses';
import { type Hunt, huntOf, participantsOf } from './hunts';
import { mailRankRewards, type Rankings, rankingsOf } from './score';
import { sendState, sendToViewers, viewersOf } from './screen';
import { treasureReceivers, treasuresOf } from './treasures';

// The course of the event: it begins, simulated members attack, and its end brings rewards

/** Interval in milliseconds at which the server updates the event while a player has the boss screen open. */
const UPDATE_INTERVAL = 2000;

function newHunt(server: GameServer, viewer: Role, from: number, until: number): Hunt {
  const hunt: Hunt = { from, until, bosses: {}, news: [], isOver: false };
  for (const guild of guildList(server, viewer)) hunt.bosses[guild.id] = newGuildBoss(server, viewer, guild, hunt);
  return hunt;
}
/** Ends the event: mails the rewards to the players, and passes on the treasures that the guilds have won. */
function finish(server: GameServer, viewer: Role, hunt: Hunt): void {
  hunt.isOver = true;
  mailRankRewards(server, rankingsOf(server, viewer));
  for (const [id, boss] of Object.entries(hunt.bosses)) {
    const guild = guildAt(server, Number(id), server.openDayOf(viewer));
    if (!guild) continue;
    for (const receive of treasureReceivers) receive(server, guild, treasuresOf(guild.level), participantsOf(boss));
  }
}
/**
 * Sends the new state when the event begins or ends. At the end, this includes the final ranking, on which the rewards
 * depend.
 */
function sendToAll(server: GameServer, serverId: number): void {
  let rankings: Rankings | undefined;
  for (const role of playing(server, serverId)) {
    sendIconState(server, role, DailyActivityId.$_GBOSS);
    if (!role.values.$_guildId) continue;
    rankings ??= rankingsOf(server, role);
    sendState(server, role, rankings);
    // After the end, no player can be attacked.
    if (huntOf(server, serverId)?.isOver) server.push(GbossGrabListCMD, { $_roles: [] }, role);
  }
}

/**
 * Runs the event up to now: starts it, lets simulated members attack, and ends it. Returns true if the players who have
 * the boss screen open need its new state.
 */
export function advance(server: GameServer, serverId: number): boolean {
  const now = server.seconds;
  const [viewer] = rolesOn(server, serverId);
  if (!viewer) return false;
  server.world.guildHunts ??= {};
  const hunts = server.world.guildHunts;
  const last = hunts[serverId];
  let hasChanged = false;
  if (last && !last.isOver) {
    hasChanged = runSimulatedAttacks(server, serverId, last, Math.min(now, last.until));
    if (now >= last.until) {
      finish(server, viewer, last);
      sendToAll(server, serverId);
    }
  }
  const { from, until, isOpen } = openingHours(server, 'guildBoss');
  if (!isOpen || last?.from === from) return hasChanged;
  hunts[serverId] = newHunt(server, viewer, from, until);
  runSimulatedAttacks(server, serverId, hunts[serverId], now);
  sendToAll(server, serverId);
  return true;
}
/** Runs the event up to now, and shows the changes to the players who have the boss screen open. */
export function update(server: GameServer, serverId: number): void {
  if (advance(server, serverId)) sendToViewers(server, serverId);
}

/** Updates the event every two seconds while players have the boss screen open, so that they see all changes quickly. */
export const updateRegularly = repeatWhile(UPDATE_INTERVAL, (server) => {
  const viewers = viewersOf(server);
  removeAbsent(server, viewers);
  for (const serverId of new Set([...viewers].map((role) => role.server))) update(server, serverId);
  return viewers.size > 0;
});

/** Runs the event up to now. Returns the reason why the player cannot take part in it, or 0 if he can. */
export function refusalFor(server: GameServer, role: Role): number {
  if (!role.values.$_guildId) return Refusal.IMPOSSIBLE;
  if (!isOpen(server, role, OpenCVO.$_GUILD_BOSS)) return Refusal.LEVEL;
  advance(server, role.server);
  const hunt = huntOf(server, role.server);
  const guild = guildOf(server, role);
  if (!guild || !hunt || hunt.isOver) return Refusal.CLOSED;
  // The guild may have been founded during the event.
  hunt.bosses[guild.id] ??= newGuildBoss(server, role, { id: guild.id, members: membersOf(server, role, guild) }, hunt);
  return 0;
}
