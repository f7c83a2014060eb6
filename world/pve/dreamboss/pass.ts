import { SxmjMengJLUnlockCMD } from '../../../src/pve/dreamboss/messages';
import { Claimed } from '../../../src/pve/dreamboss/records';
import { averageProgress } from '../../content/curve';
import { type Claims, passClaims } from '../../core/claims';
import { Refusal } from '../../core/errorCodes';
import { rewardAndShow } from '../../core/values';
import type { GameServer } from '../../server/GameServer';
import type { Role } from '../../server/World';
import { currentSeason } from './progress';
import { levels, offer } from './tables';

// The dream pass: each level has a free reward, and a second one for players who have bought the paid part

/** Called when the player has paid for the pass. */
export function unlockPass(server: GameServer, role: Role): void {
  if (role.dream.isPaid) return;
  role.dream.isPaid = true;
  rewardAndShow(server, role, offer.rows[0].$_reward);
  server.push(SxmjMengJLUnlockCMD, { $_isUnlocked: true }, role);
}

/** Gives the rewards of a level that the player can claim. Returns 0, or the reason why there are none. */
export function claimLevel(server: GameServer, role: Role, id: number): number {
  const { exp, isPaid, marks } = role.dream;
  const level = levels.rows.find(({ $_id }) => $_id === id);
  if (marks[id] === Claimed.ALL || (marks[id] === Claimed.FREE && !isPaid)) return Refusal.CLAIMED;
  if (!level || exp < level.$_num) return Refusal.NOT_DONE;
  const rewards = [marks[id] ? '' : level.$_gift1, isPaid ? level.$_gift2 : ''];
  marks[id] = isPaid ? Claimed.ALL : Claimed.FREE;
  rewardAndShow(server, role, rewards.filter(Boolean).join('|'));
  return 0;
}
/** Returns the rewards of the pass if its month is over. */
export function endedPass(server: GameServer, { dream }: Role): Claims[] {
  if (dream.season === currentSeason(server)) return [];
  const passLevels = levels.rows.map(({ $_id: level, $_num, $_gift1: free, $_gift2: paid }) => {
    return { level, free, paid, isReached: dream.exp >= $_num };
  });
  return [passClaims(passLevels, dream.marks, dream.isPaid)];
}

/**
 * Gives a test role its pass. It has claimed the rewards, except those of the last two levels that it has reached. If
 * its role level is at least that of an average player after 30 days, it has also bought the paid part.
 */
export function growRole(server: GameServer, role: Role, roleLevel: number): void {
  const days = server.openDayOf(role);
  const exp = 70 * Math.min(days, new Date(1000 * server.seconds).getDate());
  const reached = levels.rows.filter(({ $_num }) => $_num <= exp).map(({ $_id }) => $_id);
  const isPaid = roleLevel >= averageProgress(30).level;
  const marks = Object.fromEntries(reached.slice(0, -2).map((id) => [id, isPaid ? Claimed.ALL : Claimed.FREE]));
  Object.assign(role.dream, { exp, isPaid, marks });
}
