import {
  GuildHyTargetPointCMD,
  GuildHyTargetTaskUpDateCMD,
  GuildJsProgressUpdCMD,
} from '../../../src/guild/core/programmeMessages';
import { GuildTargetTaskInfo } from '../../../src/guild/core/records';
import { chance } from '../../content/chance';
import { deeds } from '../../content/deeds';
import { PEOPLE, person } from '../../content/people';
import type { GameServer } from '../../server/GameServer';
import { type Guild, gainGuildExp, realMembers, tellGuild } from '../core/guilds';
import { donations, targetDeeds, targets } from './tables';

/*
 * What the members of a guild have done together today and in this week, people and players alike.
 */

export interface Doings {
  day: number;
  /** What has been given today, and ever. */
  given: number;
  total: number;
  /** The activity of members by their ids, today and in this week. */
  active: Record<number, readonly [today: number, week: number]>;
  week: number;
  /** The last few weeks that have ended, by their numbers. */
  past?: Record<number, PastWeek>;
  /** How often each thing that targets ask for has been done in this week. */
  done: Partial<Record<(typeof targetDeeds)[number], number>>;
}
interface PastWeek {
  /** Points for the targets that were reached. */
  points: number;
  /** Activity of members by their ids. */
  active: Record<number, number>;
}
declare module '../core/guilds' {
  interface Guild {
    doings?: Doings;
  }
}

/** Players who have been away can still get what these weeks have brought them. */
const WEEKS_KEPT = 8;

/** As they stand on a day, today for want of another. */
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

/** A member has given: the guild gains, and boxes come nearer for all. */
export function addDonation(server: GameServer, guild: Guild, kind: number, doings = doingsOf(server, guild)): void {
  const row = donations.rows[kind - 1];
  doings.given += row.$_progress;
  doings.total += row.$_progress;
  gainGuildExp(server, guild, row.exp);
  tellGuild(server, guild, GuildJsProgressUpdCMD, { $_jsProgress: doings.given, $_jsTotalPro: doings.total });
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
    tellGuild(server, guild, GuildHyTargetTaskUpDateCMD, { $_task });
  }
  if (open.some((target) => isReached(doings, target)))
    tellGuild(server, guild, GuildHyTargetPointCMD, { $_points: pointsOf(doings) });
}

// What people do: each comes once a day, always at about the same time

const DAY = 24 * 60;
const visits = new Map<number, Map<number, { id: number; guildId: number }[]>>();
function visitorsAt(serverId: number, minuteOfDay: number) {
  let plan = visits.get(serverId);
  if (!plan) {
    plan = new Map();
    visits.set(serverId, plan);
    for (let i = 0; i < PEOPLE; i++) {
      const one = person(serverId, i, 1);
      const minute = Math.floor(chance(one.id, 'visit') * DAY);
      plan.set(minute, [...(plan.get(minute) ?? []), one]);
    }
  }
  return plan.get(minuteOfDay) ?? [];
}

export function letPeopleAct(server: GameServer, serverId: number, minute: number): void {
  const day = server.dayOf(60 * minute);
  const { guilds = {}, moved = {} } = server.world;
  for (const { id, guildId } of visitorsAt(serverId, minute - server.secondsAt(day) / 60)) {
    const guild = guilds[moved[id] ?? guildId];
    if (guild && realMembers(server, guild).length) act(server, guild, id, day);
  }
}
/** Most come on a day, and few give much. */
export function act(server: GameServer, guild: Guild, id: number, day: number): void {
  // What the guild has done since then is known already.
  const doings = doingsOf(server, guild, day);
  if (doings.day > day || chance(id, day, 'is there') > 0.85) return;
  const luck = chance(id, day, 'doings');
  addActivity(doings, id, 10 * Math.round(4 + 10 * luck));
  addDonation(server, guild, luck < 0.6 ? 1 : luck < 0.92 ? 2 : 3, doings);
  for (const deed of targetDeeds) {
    const usual = deed === 'sign' ? 1 : (deeds[deed].daily ?? 0);
    addDone(server, guild, deed, Math.max(1, Math.round(usual * (0.5 + luck))), doings);
  }
}
