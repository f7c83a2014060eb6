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

/* Common progress of a guild's members today and this week, real and simulated ones. */

export interface Doings {
  day: number;
  /** Progress from donations, today and in total. */
  given: number;
  total: number;
  /** Activity points by role id, today and this week. */
  active: Record<number, readonly [today: number, week: number]>;
  week: number;
  /** The last weeks by their number. */
  past?: Record<number, PastWeek>;
  /** Number of times that each activity of the weekly targets was done. */
  done: Partial<Record<(typeof targetDeeds)[number], number>>;
}
interface PastWeek {
  /** Points for reached targets. */
  points: number;
  /** Activity points by role id. */
  active: Record<number, number>;
}
declare module '../core/guilds' {
  interface Guild {
    doings?: Doings;
  }
}

/** Number of past weeks that are kept for players who return after a break. */
const WEEKS_KEPT = 8;

/** Returns the progress as of a day, by default today. Resets the values when a new day or week begins. */
export function doingsOf(server: GameServer, guild: Guild, day = server.dayOf()): Doings {
  guild.doings ??= { day, given: 0, total: 0, active: {}, week: server.weekOf(day), done: {} };
  const { doings } = guild;
  if (doings.day >= day) return doings;
  doings.day = day;
  doings.given = 0;
  const sums = Object.entries(doings.active).map(([id, [, week]]) => [id, week] as const);
  const week = server.weekOf(day);
  if (week === doings.week) {
    doings.active = Object.fromEntries(sums.map(([id, sum]) => [id, [0, sum]]));
    return doings;
  }
  const past = { ...doings.past, [doings.week]: { points: pointsOf(doings), active: Object.fromEntries(sums) } };
  const kept = Object.entries(past).filter(([one]) => Number(one) >= week - WEEKS_KEPT);
  Object.assign(doings, { active: {}, done: {}, past: Object.fromEntries(kept), week });
  return doings;
}

export function addActivity({ active }: Doings, id: number, activity: number): void {
  const [today, week] = active[id] ?? [0, 0];
  active[id] = [today + activity, week + activity];
}

/** Adds a member's donation, which brings experience to the guild and opens boxes for all members. */
export function addDonation(server: GameServer, guild: Guild, kind: number, doings = doingsOf(server, guild)): void {
  const row = donations.rows[kind - 1];
  doings.given += row.$_progress;
  doings.total += row.$_progress;
  gainGuildExp(server, guild, row.exp);
  pushToGuild(server, guild, GuildJsProgressUpdCMD, { $_jsProgress: doings.given, $_jsTotalPro: doings.total });
}

// Targets

const deedOfTarget = ({ $_taskType }: { $_taskType: number }) => targetDeeds[$_taskType - 1];
export const progressOfTarget = ({ done }: Doings, target: (typeof targets.rows)[number]): number =>
  Math.min(target.$_progressAll, done[deedOfTarget(target)] ?? 0);
const isReached = (doings: Doings, target: (typeof targets.rows)[number]) =>
  progressOfTarget(doings, target) === target.$_progressAll;
export const pointsOf = (doings: Doings): number =>
  targets.rows.reduce((sum, target) => sum + (isReached(doings, target) ? target.$_pointCount : 0), 0);

export function addDone(
  server: GameServer,
  guild: Guild,
  deed: (typeof targetDeeds)[number],
  count: number,
  doings = doingsOf(server, guild),
): void {
  const open = targets.rows.filter((target) => deedOfTarget(target) === deed && !isReached(doings, target));
  doings.done[deed] = (doings.done[deed] ?? 0) + count;
  for (const target of open) {
    const $_task = new GuildTargetTaskInfo({ id: target.id, $_progress: progressOfTarget(doings, target) });
    pushToGuild(server, guild, GuildHyTargetTaskUpDateCMD, { $_task });
  }
  if (open.some((target) => isReached(doings, target)))
    pushToGuild(server, guild, GuildHyTargetPointCMD, { $_points: pointsOf(doings) });
}

// Simulated members: each one comes once a day at about the same time

const DAY = 24 * 60;
const visits = new Map<number, Map<number, { id: number; guildId: number }[]>>();
function visitorsAt(serverId: number, minuteOfDay: number) {
  let plan = visits.get(serverId);
  if (!plan) {
    plan = new Map();
    visits.set(serverId, plan);
    for (let i = 0; i < SIMULATED_PLAYERS; i++) {
      const one = simulatedPlayer(serverId, i, 1);
      const minute = Math.floor(pseudoRandom(one.id, 'visit') * DAY);
      plan.set(minute, [...(plan.get(minute) ?? []), one]);
    }
  }
  return plan.get(minuteOfDay) ?? [];
}

export function actForSimulatedMembers(server: GameServer, serverId: number, minute: number): void {
  const day = server.dayOf(60 * minute);
  const { guilds = {}, moved = {} } = server.world;
  for (const { id, guildId } of visitorsAt(serverId, minute - server.secondsAt(day) / 60)) {
    const guild = guilds[moved[id] ?? guildId];
    if (guild && realMembers(server, guild).length) actForMember(server, guild, id, day);
  }
}
/** Lets a simulated member act for a day. Most come each day, and few donate much. */
export function actForMember(server: GameServer, guild: Guild, id: number, day: number): void {
  // Skip days that are already over for the guild.
  const doings = doingsOf(server, guild, day);
  if (doings.day > day || pseudoRandom(id, day, 'is there') > 0.85) return;
  const luck = pseudoRandom(id, day, 'doings');
  addActivity(doings, id, 10 * Math.round(4 + 10 * luck));
  addDonation(server, guild, luck < 0.6 ? 1 : luck < 0.92 ? 2 : 3, doings);
  for (const deed of targetDeeds) {
    const usual = deed === 'sign' ? 1 : (deeds[deed].daily ?? 0);
    addDone(server, guild, deed, Math.max(1, Math.round(usual * (0.5 + luck))), doings);
  }
}
