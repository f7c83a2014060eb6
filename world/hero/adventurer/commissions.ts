import { YongzheGuildTaskCMD } from '../../../src/hero/adventurer/messages';
import { ItemsConst } from '../../../src/items/stores/ItemsConst';
import type { Deed } from '../../content/deeds';
import { findGood } from '../../content/goods';
import type { Claims } from '../../core/claims';
import { type Deeds, progressOf } from '../../core/deeds';
import { Refusal } from '../../core/errorCodes';
import { isOpen } from '../../core/gates';
import { players } from '../../core/players';
import { rewardAndShow } from '../../core/values';
import { itemsOf } from '../../items/stores/things';
import type { GameServer } from '../../server/GameServer';
import type { Role } from '../../server/World';
import { fightersOf } from '../lineup/strength';
import { COMMISSIONS_RULE, type Kind, kinds, tiers } from './tables';

// Commissions: the tasks of the adventurers' guild. Each kind has several targets, whose rewards are claimed in order.
// Weekly commissions begin again each week

export interface CommissionProgress {
  /** Number of claimed rewards, by kind of commission. */
  claimed: Record<number, number>;
  /** Week to which the progress of the weekly commissions belongs. */
  week: number;
  /** Counts of all deeds at the beginning of that week. */
  since: Deeds;
  /** Best value so far by kind of commission, for values that can get worse again, such as a place in the ranking. */
  best: Record<number, number>;
}
export const newProgress = (): CommissionProgress => ({ claimed: {}, week: 0, since: {}, best: {} });

/** Returns the value that a commission counts, as it is now. */
function currentValue(server: GameServer, role: Role, { counts, isWeekly }: Kind): number {
  switch (counts) {
    case 'quality': {
      const worn = itemsOf(role).filter(({ store }) => store === ItemsConst.$_EQUIE);
      return Math.max(0, ...worn.map(({ item }) => findGood(item)?.quality ?? 0));
    }
    case 'team':
      return fightersOf(role).length >= 5 ? 1 : 0;
    case 'place':
      return 1 + players(server, role).filter(({ power }) => power > role.values.f_fight).length;
    default:
      return progressOf(role, counts, isWeekly ? role.adventurer.since : {});
  }
}
/** Returns the progress of a commission: the value of this week, or the best value that the player has ever reached. */
function progress(server: GameServer, role: Role, kind: Kind): number {
  const now = currentValue(server, role, kind);
  if (kind.isWeekly) return now;
  const { best } = role.adventurer;
  best[kind.id] = (kind.isRising ? Math.max : Math.min)(best[kind.id] ?? now, now);
  return best[kind.id];
}
function isReached(server: GameServer, role: Role, kind: Kind, target: number): boolean {
  const value = progress(server, role, kind);
  return kind.isRising ? value >= target : value <= target;
}

/** Sends the client all commissions, or only those that have `changed`. */
export function sendCommissions(server: GameServer, role: Role, changed?: readonly Kind[]): void {
  const $_tasks = (changed ?? kinds).map((kind) => ({
    $_taskType: kind.id,
    $_getIndex: role.adventurer.claimed[kind.id] ?? 0,
    $_progress: progress(server, role, kind),
  }));
  server.push(YongzheGuildTaskCMD, { $_mode: changed ? 1 : 0, $_tasks }, role);
}
/** Sends the client the commissions whose progress can have changed because of a deed. */
export function sendProgressOf(server: GameServer, role: Role, deed: Deed): void {
  // When the role has become stronger, its equipment, line-up or place in the ranking can have changed as well.
  const computed = deed === 'power' ? kinds.filter(({ counts }) => ['quality', 'team', 'place'].includes(counts)) : [];
  const changed = [...kinds.filter(({ counts }) => counts === deed), ...computed];
  if (changed.length) sendCommissions(server, role, changed);
}

/** Claims the reward for a target, 1-based. Returns 0, or the reason why the server refuses. */
export function claimReward(server: GameServer, role: Role, kindId: number, target: number): number {
  const kind = kinds.find(({ id }) => id === kindId);
  const tier = tiers.rows.find(({ $_taskType, $_index }) => $_taskType === kindId && $_index === target);
  const { claimed } = role.adventurer;
  if (!kind || !tier || !isOpen(server, role, COMMISSIONS_RULE)) return Refusal.NOT_OPEN;
  if (target !== (claimed[kindId] ?? 0) + 1) return Refusal.CLAIMED;
  if (!isReached(server, role, kind, tier.$_value)) return Refusal.NOT_DONE;
  claimed[kindId] = target;
  rewardAndShow(server, role, tier.$_gain);
  sendCommissions(server, role, [kind]);
  return 0;
}
/**
 * Marks the rewards that a test role has earned as claimed, except those of weekly commissions. The last reward of each
 * commission also stays, so that the role has something to claim.
 */
export function growRole(server: GameServer, role: Role): void {
  for (const kind of kinds) {
    if (kind.isWeekly) continue;
    const reached = kind.targets.filter((target) => isReached(server, role, kind, target));
    role.adventurer.claimed[kind.id] = Math.max(0, reached.length - 1);
  }
}

/** If the week of the weekly commissions is over, returns their unclaimed rewards. */
export function endedClaims(server: GameServer, role: Role): Claims[] {
  const { week, claimed } = role.adventurer;
  if (!week || week === server.weekOf() || !isOpen(server, role, COMMISSIONS_RULE)) return [];
  return kinds
    .filter(({ isWeekly }) => isWeekly)
    .map((kind) => {
      const unclaimed = tiers.rows.filter(
        ({ $_taskType, $_index }) => $_taskType === kind.id && $_index > (claimed[kind.id] ?? 0),
      );
      const rewards = unclaimed.map(({ $_index: id, $_gain: gains, $_value }) => {
        return { id, gains, isReached: isReached(server, role, kind, $_value) };
      });
      return { claimed: [], rewards };
    });
}
/** Resets the weekly commissions if a new week has begun. */
export function beginWeek(server: GameServer, role: Role): void {
  const part = role.adventurer;
  if (part.week === server.weekOf()) return;
  Object.assign(part, { week: server.weekOf(), since: { ...role.deeds } });
  for (const { id, isWeekly } of kinds) if (isWeekly) delete part.claimed[id];
}
