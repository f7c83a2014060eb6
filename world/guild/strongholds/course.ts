import {
  GPointActBeginCMD,
  GPointBuffUpCMD,
  GPointCMD,
  GPointOtherDataCMD,
} from '../../../src/guild/strongholds/messages';
import { DailyActivityId } from '../../../src/home/icons/IconConst';
import { openingHours } from '../../content/calendar';
import { defineNotice, NoticeAt, notice, playing } from '../../core/notices';
import { rolesOn } from '../../core/players';
import { removeAbsent, repeatWhile } from '../../core/viewers';
import { sendIconState } from '../../home/icons/server';
import type { GameServer } from '../../server/GameServer';
import type { Role } from '../../server/World';
import { runAttacks } from './attacks';
import { type Contest, contestOn, lostFlags, type Match, matchesOf, matchOf, runningContest } from './contest';
import { sendMap, viewersOf } from './map';
import { newContest, takePlace } from './participants';
import { progressOf, sendCounts, sendReward, setReward } from './progress';

// The course of a contest: it begins, simulated members attack, and at the end one of the two guilds has won

/** Milliseconds between two updates of the contest while a player has the map open. */
const UPDATE_INTERVAL = 2000;

const won = defineNotice({ id: 2923, at: NoticeAt.BAR, text: '据点争夺胜利！{0}以{1}比{2}战胜了{3}，快去领取奖励！' });
const lost = defineNotice({
  id: 2924,
  at: NoticeAt.BAR,
  text: '据点争夺结束，{0}以{1}比{2}不敌{3}。参战奖励已经可以领取。',
});

/** Runs the contest of a server up to now. Begins and ends contests when it is time. */
export function advance(server: GameServer, serverId: number): void {
  const now = server.seconds;
  const [viewer] = rolesOn(server, serverId);
  if (!viewer) return;
  const running = runningContest(server, serverId);
  if (running) {
    runAttacks(server, viewer, running, Math.min(now, running.until));
    if (now >= running.until) {
      endContest(server, serverId, running);
      sendContest(server, serverId, false);
    }
  }
  const { isOpen, from, until } = openingHours(server, 'strongholds');
  if (!isOpen || contestOn(server, serverId)?.from === from) return;
  const contest = newContest(server, viewer, from, until);
  server.world.strongholds = { ...server.world.strongholds, [serverId]: contest };
  runAttacks(server, viewer, contest, now);
  sendContest(server, serverId, true);
}
function endContest(server: GameServer, serverId: number, contest: Contest): void {
  contest.isOver = true;
  for (const match of contest.pairs.flatMap(matchesOf)) {
    const { mine, theirs } = match;
    // Fights that are still running no longer count.
    for (const stronghold of theirs.strongholds) stronghold.attackers = {};
    const isWin = hasWon(match);
    for (const role of rolesOn(server, serverId)) {
      if (role.values.$_guildId === mine.guild && mine.members.includes(role.id)) setReward(server, role, isWin);
    }
    const result = [mine.name, lostFlags(theirs), lostFlags(mine), theirs.name];
    notice(server, isWin ? won : lost, result, { ofGuild: mine.guild });
  }
}
/**
 * The guild that has taken more flags wins. If both have taken the same number, the guild that took its last flag
 * earlier wins.
 */
function hasWon({ mine, theirs }: Match): boolean {
  const [flagsTaken, flagsLost] = [lostFlags(theirs), lostFlags(mine)];
  return flagsTaken > flagsLost || (flagsTaken === flagsLost && flagsTaken > 0 && mine.last < theirs.last);
}

/** Advances the contests every few seconds while players have the map open. */
export const updateRegularly = repeatWhile(UPDATE_INTERVAL, (server) => {
  const viewers = viewersOf(server);
  removeAbsent(server, viewers);
  for (const id of new Set([...viewers].map((role) => role.server))) advance(server, id);
  return viewers.size > 0;
});

/** Sends the player everything except the map. */
export function sendState(server: GameServer, role: Role): void {
  // The map shows the last contest until the next one begins.
  const enemy = matchOf(server, role)?.theirs;
  server.push(GPointCMD, { $_canJoin: takePlace(server, role) }, role);
  server.push(GPointOtherDataCMD, { $_guildId: enemy?.guild ?? 0, $_guildName: enemy?.name ?? '' }, role);
  sendReward(server, role);
  sendCounts(server, role);
  server.push(GPointBuffUpCMD, { $_result: 0, $_buffLv: progressOf(server, role).buff }, role);
}
/** Tells all players on a server that a contest has begun or ended. */
function sendContest(server: GameServer, serverId: number, hasBegun: boolean): void {
  for (const role of playing(server, serverId)) {
    sendIconState(server, role, DailyActivityId.$_GPOINT);
    if (!role.values.$_guildId) continue;
    sendState(server, role);
    if (viewersOf(server).has(role)) sendMap(server, role);
    if (hasBegun) server.push(GPointActBeginCMD, {}, role);
  }
}
