import {
  GuildHyTargetPointCMD,
  GuildHyTargetTaskUpDateCMD,
  GuildJsProgressUpdCMD,
} from '../../../src/guild/core/programmeMessages';
import { GuildTargetTaskInfo } from '../../../src/guild/core/records';
import { deeds } from '../../content/deeds';
import { pseudoRandom } from '../../content/pseudoRandom';
import { SIMULATED_PLAYERS, simulatedPlayer } from '../../content/simulatedPlayers';
import type { GameServer } from '../../server/GameServer';
import { type Guild, gainGuildExp, pushToGuild, realMembers } from '../core/guilds';
import { donations, targetDeeds, targets } from './tables';

/** Progress that the real and simulated members of a guild have made together. */
export interface SharedProgress {
  /** The day that counts as today in the other fields, as returned by `server.dayOf()`. */
  day: number;
  /** Progress from today's donations. */
  given: number;
  /** Progress from all donations. */
  total: number;
  /** Activity points by role id, today and this week. */
  active: Record<number, readonly [today: number, week: number]>;
  /** The week that counts as this week in the other fields, as returned by `server.weekOf()`. */
  week: number;
  /** Results of the last weeks, by the number of the week. */
  past?: Record<number, PastWeek>;
  /** How often the members have done the deeds of the weekly targets this week. */
  done: Partial<Record<TargetDeed, number>>;
}
type TargetDeed = (typeof targetDeeds)[number];
type Target = (typeof targets.rows)[number];
interface PastWeek {
  /** Points for reached targets. */
  points: number;
  /** Activity points by role id. */
  active: Record<number, number>;
}
declare module '../core/guilds' {
  interface Guild {
    doings?: SharedProgress;
  }
}

/** Number of past weeks that are kept for players who return after a break. */
const WEEKS_KEPT = 8;

/** Returns the progress of a guild. Resets its values first if `day` (by default today) begins a new day or week. */
export function sharedProgressOf(server: GameServer, guild: Guild, day = server.dayOf()): SharedProgress {
  guild.doings ??= { day, given: 0, total: 0, active: {}, week: server.weekOf(day), done: {} };
  const progress = guild.doings;
  if (progress.day >= day) return progress;
  progress.day = day;
  progress.given = 0;
  const weekPoints = Object.entries(progress.active).map(([id, [, points]]) => [id, points] as const);
  const week = server.weekOf(day);
  if (week === progress.week) {
    progress.active = Object.fromEntries(weekPoints.map(([id, points]) => [id, [0, points]]));
    return progress;
  }
  const lastWeek = { points: pointsOf(progress), active: Object.fromEntries(weekPoints) };
  const past = Object.entries({ ...progress.past, [progress.week]: lastWeek });
  const kept = past.filter(([pastWeek]) => Number(pastWeek) >= week - WEEKS_KEPT);
  Object.assign(progress, { active: {}, done: {}, past: Object.fromEntries(kept), week });
  return progress;
}

/** Adds activity points of a member. */
export function addActivity({ active }: SharedProgress, id: number, points: number): void {
  const [today, week] = active[id] ?? [0, 0];
  active[id] = [today + points, week + points];
}

/** Adds a member's donation, which brings experience to the guild and opens boxes for all members. `id` is its kind. */
export function addDonation(
  server: GameServer,
  guild: Guild,
  id: number,
  progress = sharedProgressOf(server, guild),
): void {
  const donation = donations.rows[id - 1];
  progress.given += donation.$_progress;
  progress.total += donation.$_progress;
  gainGuildExp(server, guild, donation.exp);
  pushToGuild(server, guild, GuildJsProgressUpdCMD, { $_jsProgress: progress.given, $_jsTotalPro: progress.total });
}

// Weekly targets

const deedOfTarget = ({ $_taskType }: { $_taskType: number }) => targetDeeds[$_taskType - 1];
export const progressOfTarget = ({ done }: SharedProgress, target: Target): number =>
  Math.min(target.$_progressAll, done[deedOfTarget(target)] ?? 0);
const isReached = (progress: SharedProgress, target: Target) =>
  progressOfTarget(progress, target) === target.$_progressAll;
/** Returns the points for all targets that the guild has reached this week. */
export const pointsOf = (progress: SharedProgress): number =>
  targets.rows.reduce((sum, target) => sum + (isReached(progress, target) ? target.$_pointCount : 0), 0);

/** Counts deeds of a member for the weekly targets and tells the other members. */
export function countForTargets(
  server: GameServer,
  guild: Guild,
  deed: TargetDeed,
  count: number,
  progress = sharedProgressOf(server, guild),
): void {
  const unreached = targets.rows.filter((target) => deedOfTarget(target) === deed && !isReached(progress, target));
  progress.done[deed] = (progress.done[deed] ?? 0) + count;
  for (const target of unreached) {
    const $_task = new GuildTargetTaskInfo({ id: target.id, $_progress: progressOfTarget(progress, target) });
    pushToGuild(server, guild, GuildHyTargetTaskUpDateCMD, { $_task });
  }
  if (unreached.some((target) => isReached(progress, target)))
    pushToGuild(server, guild, GuildHyTargetPointCMD, { $_points: pointsOf(progress) });
}

// Simulated members: each of them plays on most days, always at the same time

const MINUTES_PER_DAY = 24 * 60;
/** Returns the minute of the day at which a simulated player plays. */
export const visitMinute = (id: number): number => Math.floor(pseudoRandom(id, 'visit') * MINUTES_PER_DAY);
/** Simulated players by server id and by the minute of the day at which they play. */
const schedules = new Map<number, Map<number, { id: number; guildId: number }[]>>();
function simulatedPlayersAt(serverId: number, minuteOfDay: number) {
  let schedule = schedules.get(serverId);
  if (!schedule) {
    schedule = new Map();
    schedules.set(serverId, schedule);
    for (let i = 0; i < SIMULATED_PLAYERS; i++) {
      const person = simulatedPlayer(serverId, i, 1);
      const minute = visitMinute(person.id);
      schedule.set(minute, [...(schedule.get(minute) ?? []), person]);
    }
  }
  return schedule.get(minuteOfDay) ?? [];
}

/** Calls `actForMember` for all simulated members who play in this minute. Skips guilds without real members. */
export function actForSimulatedMembers(server: GameServer, serverId: number, minute: number): void {
  const day = server.dayOf(60 * minute);
  const { guilds = {}, moved = {} } = server.world;
  for (const { id, guildId } of simulatedPlayersAt(serverId, minute - server.secondsAt(day) / 60)) {
    const guild = guilds[moved[id] ?? guildId];
    if (guild && realMembers(server, guild).length) actForMember(server, guild, id, day);
  }
}
/**
 * Does everything that a simulated member does on a day. On some days he does not play, and he seldom makes the largest
 * donation.
 */
export function actForMember(server: GameServer, guild: Guild, id: number, day: number): void {
  const progress = sharedProgressOf(server, guild, day);
  // Do not change the progress if it already belongs to a later day.
  if (progress.day > day || pseudoRandom(id, day, 'is there') > 0.85) return;
  /** 0 to 1. Determines how much the member does. */
  const activity = pseudoRandom(id, day, 'doings');
  addActivity(progress, id, 10 * Math.round(4 + 10 * activity));
  const largestDonation = activity < 0.92 ? 2 : 3;
  addDonation(server, guild, activity < 0.6 ? 1 : largestDonation, progress);
  for (const deed of targetDeeds) {
    const average = deed === 'sign' ? 1 : (deeds[deed].daily ?? 0);
    countForTargets(server, guild, deed, Math.max(1, Math.round(average * (0.5 + activity))), progress);
  }
}
