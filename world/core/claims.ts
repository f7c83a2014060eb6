import { gainsOf } from '../content/goods';
import type { GameServer } from '../server/GameServer';
import { perServer } from '../server/perServer';
import type { Role } from '../server/World';
import { Refusal } from './errorCodes';
import { sendMail } from './mail';
import { defineNotice, NoticeAt, notice } from './notices';
import { rewardAndShow } from './values';

/** Rewards that a role can claim once each. `world/README.md` shows how to use them. */
export interface Claims {
  /** Ids of the claimed rewards. */
  claimed: number[];
  rewards: readonly { id: number; gains: string; isReached: boolean }[];
}

const severalRewards = defineNotice({ id: 1401, at: NoticeAt.PASSING, text: '一并领取了{0}份奖励' });
/**
 * Gives all rewards that the player claims with one tap. If there are several, a notice tells him their number, because
 * he tapped only one of them.
 */
export function rewardAll(server: GameServer, role: Role, rewards: readonly string[]): void {
  const gains = rewards.filter(Boolean);
  rewardAndShow(server, role, gains.join('|'));
  if (gains.length > 1) notice(server, severalRewards, [gains.length], role);
}

/**
 * Gives a reward and shows it. Returns 0, or a constant of `Refusal` that tells why the role cannot claim it. Returns
 * `unknown` if there is no reward with this id.
 */
export function claim(
  server: GameServer,
  role: Role,
  { claimed, rewards }: Claims,
  id: number,
  unknown: number = Refusal.WRONG,
): number {
  const reward = rewards.find((one) => one.id === id);
  const refusal = !reward ? unknown : claimed.includes(id) ? Refusal.CLAIMED : reward.isReached ? 0 : Refusal.NOT_DONE;
  server.noteResult(refusal);
  if (!reward || refusal) return refusal;
  claimed.push(id);
  rewardAndShow(server, role, reward.gains);
  return 0;
}

/**
 * Creates the claims for the levels of a pass: the free reward of each level and, if `isPaid`, the paid one.
 * `claimedCounts` contains the number of claimed rewards by level: 1 for the free one, 2 for both.
 */
export function passClaims(
  levels: readonly { level: number; free: string; paid: string; isReached: boolean }[],
  claimedCounts: Readonly<Record<number, number>>,
  isPaid: boolean,
): Claims {
  const rewards = levels.flatMap(({ level, free, paid, isReached }) => [
    { id: 2 * level, gains: free, isReached, isClaimed: claimedCounts[level] >= 1 },
    { id: 2 * level + 1, gains: paid, isReached: isReached && isPaid, isClaimed: claimedCounts[level] >= 2 },
  ]);
  return { claimed: rewards.filter(({ isClaimed }) => isClaimed).map(({ id }) => id), rewards };
}

type EndedClaims = (role: Role) => readonly Claims[];
const endingsOf = perServer((): { name: string; endedClaims: EndedClaims }[] => []);

/**
 * Mails the unclaimed rewards of an activity after its end. `endedClaims` runs when a new day begins for a role, while
 * the role still has the data of its last day. It returns the claims that can no longer be claimed on the new day.
 */
export function mailUnclaimed(server: GameServer, name: string, endedClaims: EndedClaims): void {
  const all = endingsOf(server);
  if (!all.length) server.beforeEachDay((role) => mailRewards(server, role, all));
  all.push({ name, endedClaims });
}
/**
 * Mails rewards that became claimable after an activity had ended, because a payment arrived late. `name` is the name
 * that was given to `mailUnclaimed`.
 */
export function mailLateClaims(server: GameServer, role: Role, name: string): void {
  const ended = endingsOf(server).filter((one) => one.name === name);
  mailRewards(server, role, ended);
}
/**
 * Mails unclaimed rewards immediately. Call it when an activity ends during the day. For those that end at midnight,
 * use `mailUnclaimed`.
 */
export const mailUnclaimedNow = (server: GameServer, role: Role, name: string, endedClaims: readonly Claims[]): void =>
  mailRewards(server, role, [{ name, endedClaims: () => endedClaims }]);

function mailRewards(server: GameServer, role: Role, all: readonly { name: string; endedClaims: EndedClaims }[]): void {
  const names = new Set<string>();
  const gains: string[] = [];
  for (const { name, endedClaims } of all) {
    for (const { claimed, rewards } of endedClaims(role)) {
      const due = rewards.filter((one) => one.isReached && one.gains && !claimed.includes(one.id));
      if (due.length) names.add(name);
      claimed.push(...due.map(({ id }) => id));
      gains.push(...due.map((one) => one.gains));
    }
  }
  if (!gains.length) return;
  const text = `${[...names].join('、')}已经结束，这是你尚未领取的奖励。`;
  sendMail(server, role.id, { title: '未领取的奖励', text, gains: mergeRewards(gains.join('|')) });
}

/** Adds up the amounts of the same currency or item. */
function mergeRewards(gains: string): string {
  const counts = new Map<string, number>();
  for (const { text, count } of gainsOf(gains)) {
    const kind = text.slice(0, text.lastIndexOf(','));
    counts.set(kind, (counts.get(kind) ?? 0) + count);
  }
  return Array.from(counts, (entry) => entry.join(',')).join('|');
}
