import { OpenCVO } from '../../../src/core/config/OpenCVO';
import { ItemGainsGxhdCMD } from '../../../src/items/stores/messages';
import {
  dayTier,
  dreamOf,
  fightTier,
  isDoubleDream,
  limitsOf,
  rewardFactor,
  tiersOf,
} from '../../../src/pve/dreamboss/dreams';
import { SxmjFightGiftCMD, SxmjMengJLExpUpdateCMD } from '../../../src/pve/dreamboss/messages';
import { Doubled, DreamType } from '../../../src/pve/dreamboss/SxmjConst';
import { multiplyCounts, toRewardItems } from '../../content/goods';
import type { Claims } from '../../core/claims';
import { Refusal } from '../../core/errorCodes';
import { isOpen } from '../../core/gates';
import { unlocks } from '../../core/unlocks';
import { reward } from '../../core/values';
import type { GameServer } from '../../server/GameServer';
import type { Role } from '../../server/World';
import { PASS_EXP } from './dreams';
import { sendFights } from './progress';
import { dayTiers, FIGHT_SECONDS, FIGHTS, fightTiers, rows, settings } from './tables';

// The fights against the boss of the day. Each fight brings a reward. After the last one, the player can claim the
// daily reward, which depends on his best result

/** Server day of the first boss. */
const FIRST_DAY = unlocks.get(OpenCVO.$_SXMJ).$_serverDay;
/** Returns the boss of the day to which the player's data belongs. After midnight, this can still be an earlier day. */
function bossOf(server: GameServer, role: Role) {
  const daysAgo = server.dayOf() - role.dream.day;
  return dreamOf(rows.rows, server.openDayOf(role) - daysAgo - FIRST_DAY + 1);
}

/** Counts a fight and gives its reward. */
export function endFight(server: GameServer, role: Role, damage: number, seconds: number): void {
  const { dream } = role;
  const boss = bossOf(server, role);
  if (!boss || !isOpen(server, role, OpenCVO.$_SXMJ) || dream.fights.length >= FIGHTS) return;
  const isByDamage = boss.$_type === DreamType.DAMAGE;
  const result = { hurt: isByDamage ? damage : 0, seconds: isByDamage ? 0 : Math.min(seconds, FIGHT_SECONDS) };
  dream.fights.push(result);
  const tier = fightTier(tiersOf(fightTiers.rows, boss.$_id), boss.$_type, result.hurt || result.seconds);
  const gains = multiplyCounts(tier?.$_gift ?? '', rewardFactorAt(server, role, Doubled.FIGHT, server.seconds));
  reward(server, role, gains);
  sendFights(server, role);
  server.push(SxmjFightGiftCMD, { $_items: toRewardItems(gains) }, role);
}

// The daily reward: items, and exp for the dream pass

/**
 * Returns the daily reward at a time in server seconds. Returns undefined if it has been claimed, if the player has
 * fights left, or if his best result is too low.
 */
function dayReward(server: GameServer, role: Role, time: number): { gains: string; exp: number } | undefined {
  const { dream } = role;
  const boss = bossOf(server, role);
  const [lowest] = boss ? tiersOf(fightTiers.rows, boss.$_id) : [];
  if (!boss || !lowest || dream.isClaimed || dream.fights.length < FIGHTS) return undefined;
  const best = Math.max(...dream.fights.map(({ hurt, seconds }) => hurt || seconds));
  if (best < limitsOf(lowest, boss.$_type)[0]) return undefined;
  const tiers = tiersOf(dayTiers.rows, boss.$_id);
  const tier = tiers[dayTier(tiers, boss.$_type, best)];
  const factor = rewardFactorAt(server, role, Doubled.DAY, time);
  return { gains: multiplyCounts(tier.$_gift, factor), exp: Math.floor(tier.$_mengJLNum * factor) };
}
/** Gives the daily reward. Returns 0, or the reason why this is not possible. */
export function claimDayReward(server: GameServer, role: Role): number {
  const { dream } = role;
  const dailyReward = dayReward(server, role, server.seconds);
  if (!dailyReward) return dream.isClaimed ? Refusal.CLAIMED : Refusal.NOT_DONE;
  const { gains, exp } = dailyReward;
  dream.isClaimed = true;
  dream.exp += exp;
  reward(server, role, gains);
  server.push(SxmjMengJLExpUpdateCMD, { $_exp: dream.exp }, role);
  server.push(ItemGainsGxhdCMD, { $_items: toRewardItems(`item,${PASS_EXP.id},${exp}|${gains}`) }, role);
  return 0;
}
/** Called after midnight. Adds the exp of an unclaimed daily reward to the pass, and returns the items for the mail. */
export function endDay(server: GameServer, role: Role): Claims[] {
  const { dream } = role;
  const unclaimed = dayReward(server, role, server.secondsAt(dream.day + 1) - 1);
  if (!unclaimed) return [];
  // Add the exp immediately, because the pass can end in the same night.
  dream.exp += unclaimed.exp;
  dream.isClaimed = true;
  return [{ claimed: [], rewards: [{ id: 1, gains: unclaimed.gains, isReached: true }] }];
}

// The double dream, which multiplies rewards on some days

const [setting] = settings.rows;
const range = (text: string) => (text ? text.split(',').map(Number) : []);
const doubleDream = {
  $_bShowScmj: setting.$_bShowScmj === '1',
  $_scmjCondi_1: range(setting.$_scmjCondi_1),
  $_scmjCondi_2: setting.$_scmjCondi_2,
  $_scmjCondi_3: range(setting.$_scmjCondi_3),
  $_scmjType: Number(setting.$_scmjType),
  $_scmjJiaCheng: Number(setting.$_scmjJiaCheng),
};
/** Returns the factor for rewards at a time in server seconds. `kind` is `Doubled.FIGHT` or `Doubled.DAY`. */
function rewardFactorAt(server: GameServer, role: Role, kind: 1 | 2, time: number): number {
  const openDay = server.dayOf(time) - server.dayOf(role.openTime) + 1;
  return rewardFactor(doubleDream, isDoubleDream(doubleDream, openDay, 1000 * time), kind);
}
