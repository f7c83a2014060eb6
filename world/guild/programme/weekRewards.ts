import { FULL_RATE } from '../../../src/core/config/rates';
import { GuildHuoyueWeekInfoCMD } from '../../../src/guild/core/programmeMessages';
import { GuildHyWeekInfo } from '../../../src/guild/core/records';
import { gainsOf } from '../../content/goods';
import type { Claims } from '../../core/claims';
import { Refusal } from '../../core/errorCodes';
import { rewardAndShow } from '../../core/values';
import type { GameServer } from '../../server/GameServer';
import type { Role } from '../../server/World';
import { type Guild, jobIn, membersOf } from '../core/guilds';
import { sharedProgressOf } from './sharedProgress';
import { weeks } from './tables';

// The weekly rewards for activity points. A member can claim those of a week during the next one

/** For the member's own points, and for those of all members. */
const RewardKind = { OWN: 1, GUILD: 2 } as const;
type RewardKind = (typeof RewardKind)[keyof typeof RewardKind];
/** A week that is over. */
interface PastWeek {
  /** Number of the week. */
  week: number;
  /** The member's own points in that week. */
  ownPoints: number;
}

const sum = (values: readonly number[]) => values.reduce((total, value) => total + value, 0);
const gainsFor = (kind: RewardKind, amount: number) => `${kind === RewardKind.OWN ? 'gold' : 'donate'},${amount}`;

/** Returns the points that count for a reward of a past week. */
function pastPoints(
  server: GameServer,
  role: Role,
  guild: Guild,
  kind: RewardKind,
  { week, ownPoints }: PastWeek,
): number {
  if (kind === RewardKind.OWN) return ownPoints;
  const { active = {} } = sharedProgressOf(server, guild).past?.[week] ?? {};
  // Members who collected no points for this guild in that week cannot claim a share.
  return role.id in active ? sum(Object.values(active)) : 0;
}
/**
 * Returns the amount that a member receives for these points. It depends on his job. All members share the reward of
 * the kind `GUILD`.
 */
function amountFor(server: GameServer, role: Role, guild: Guild, kind: RewardKind, points: number): number {
  const reward = weeks.rows.findLast(({ $_type, $_progress }) => $_type === kind && $_progress <= points);
  if (!reward) return 0;
  const rates = new Map(reward.$_rates.split('|').map((pair) => pair.split(',').map(Number) as [number, number]));
  const rateOf = (job: number) => rates.get(job) ?? Number.NaN;
  const total =
    kind === RewardKind.OWN ? FULL_RATE : sum(membersOf(server, role, guild).map(({ guildJob }) => rateOf(guildJob)));
  return Math.max(1, Math.floor((gainsOf(reward.$_gain)[0].count * rateOf(jobIn(guild, role.id))) / total));
}

/**
 * Returns last week's reward if the member can still claim it. Otherwise, returns the reward for this week's points so
 * far. If `includesClaimed` is true, returns last week's reward even after the member has claimed it.
 */
function weekInfo(
  server: GameServer,
  role: Role,
  guild: Guild,
  kind: RewardKind,
  includesClaimed = false,
): GuildHyWeekInfo {
  const { programme } = role;
  const job = jobIn(guild, role.id);
  const lastWeek = { week: programme.week - 1, ownPoints: programme.last };
  const lastPoints = pastPoints(server, role, guild, kind, lastWeek);
  const num = amountFor(server, role, guild, kind, lastPoints);
  const $_isGain = programme.lastClaimed.includes(kind);
  if (num && (!$_isGain || includesClaimed))
    return new GuildHyWeekInfo({ job, $_value: lastPoints, num, $_isLast: true, $_isGain });
  const { active } = sharedProgressOf(server, guild);
  const points = kind === RewardKind.OWN ? programme.weekActivity : sum(Object.values(active).map(([, week]) => week));
  return new GuildHyWeekInfo({ job, $_value: points, num: amountFor(server, role, guild, kind, points) });
}
export const weekInfos = (server: GameServer, role: Role, guild: Guild, includesClaimed = false) => ({
  $_hyWeekRole: weekInfo(server, role, guild, RewardKind.OWN, includesClaimed),
  $_hyWeekGuild: weekInfo(server, role, guild, RewardKind.GUILD, includesClaimed),
});

/** Gives one of last week's rewards. Returns 0, or the reason why this is not possible. */
export function claimWeekReward(server: GameServer, role: Role, guild: Guild, kind: number): number {
  if (kind !== RewardKind.OWN && kind !== RewardKind.GUILD) return Refusal.WRONG;
  const { $_isLast, num } = weekInfo(server, role, guild, kind);
  if (!$_isLast) return Refusal.NOT_DONE;
  role.programme.lastClaimed.push(kind);
  rewardAndShow(server, role, gainsFor(kind, num));
  server.push(GuildHuoyueWeekInfoCMD, weekInfos(server, role, guild, true), role);
  return 0;
}

// The same rewards as claims, to mail those that the member has not claimed

const claimsFor = (server: GameServer, role: Role, guild: Guild, past: PastWeek, claimed: number[]): Claims => ({
  claimed,
  rewards: Object.values(RewardKind).map((kind) => {
    const amount = amountFor(server, role, guild, kind, pastPoints(server, role, guild, kind, past));
    return { id: kind, gains: gainsFor(kind, amount), isReached: amount > 0 };
  }),
});
/** Returns the rewards of the week before the one in which the player was last in the game. */
export function lastWeekClaims(server: GameServer, role: Role, guild: Guild): Claims {
  const { week, last, lastClaimed } = role.programme;
  return claimsFor(server, role, guild, { week: week - 1, ownPoints: last }, lastClaimed);
}
/**
 * Returns the rewards that have expired since an earlier week, in which the player was last in the game. If that was
 * week 5, the rewards of week 4 have expired with the beginning of week 6, and those of week 5 expire with week 7.
 */
export function expiredWeekClaims(server: GameServer, role: Role, guild: Guild): Claims[] {
  const { week, weekActivity: ownPoints } = role.programme;
  const claims = [lastWeekClaims(server, role, guild)];
  if (server.weekOf() > week + 1) claims.push(claimsFor(server, role, guild, { week, ownPoints }, []));
  return claims;
}
