import { VivoItemBuyCMD, VivoPushCountCMD, VivoTimeCntCMD } from '../../../src/pve/worldboss/messages';
import { VivoPurchase } from '../../../src/pve/worldboss/VivoConst';
import { Refusal } from '../../core/errorCodes';
import { reward, spend } from '../../core/values';
import type { GameServer } from '../../server/GameServer';
import type { Role } from '../../server/World';
import { TICKET } from './goods';
import { FREE_FIGHTS, fightPrices, MAX_TIMED_FIGHTS, TIMED_FIGHT_SECONDS, ticketPrices } from './tables';

// How often a role can still fight normal bosses. Further fights come over time, from items and from purchases

export function sendCounts({ push }: GameServer, role: Role): void {
  const { used, claimedVip, extraFights, timedFights, nextTimedFight } = role.worldBoss;
  push(VivoPushCountCMD, { $_combatCnt: used, $_combatVipCnt: claimedVip, $_itemAddCnt: extraFights }, role);
  push(VivoTimeCntCMD, { $_count: timedFights, $_next: nextTimedFight }, role);
}

/** Updates `timedFights`, which increases over time. Returns true if it has changed. */
export function addTimedFights(server: GameServer, role: Role): boolean {
  const own = role.worldBoss;
  const before = own.timedFights;
  if (own.timedFights < MAX_TIMED_FIGHTS) own.nextTimedFight ||= server.seconds + TIMED_FIGHT_SECONDS;
  while (own.nextTimedFight && own.nextTimedFight <= server.seconds) {
    own.timedFights++;
    own.nextTimedFight = own.timedFights < MAX_TIMED_FIGHTS ? own.nextTimedFight + TIMED_FIGHT_SECONDS : 0;
  }
  return own.timedFights !== before;
}
/** Uses up a fight, free ones first. Returns false if none is left. */
export function useUpFight(server: GameServer, role: Role): boolean {
  const own = role.worldBoss;
  if (own.used < FREE_FIGHTS) own.used++;
  else if (own.timedFights) own.timedFights--;
  else if (own.extraFights) own.extraFights--;
  else return false;
  addTimedFights(server, role);
  return true;
}

// Purchases

const priceTables = { [VivoPurchase.TICKET]: ticketPrices, [VivoPurchase.FIGHT]: fightPrices };

export function sendPurchases(server: GameServer, role: Role): void {
  for (const $_type of Object.values(VivoPurchase)) {
    server.push(VivoItemBuyCMD, { $_type, $_count: role.worldBoss.bought[$_type] ?? 0 }, role);
  }
}
/** Buys a fight or a ticket. `kind` is one of `VivoPurchase`. Returns 0, or the reason why this is not possible. */
export function buy(server: GameServer, role: Role, kind: number): number {
  const own = role.worldBoss;
  const next = (own.bought[kind] ?? 0) + 1;
  const price = priceTables[kind as keyof typeof priceTables]?.rows.find(({ $_count }) => $_count === next);
  if (!price) return Refusal.ATTEMPTS;
  if (!spend(server, role, `${price.$_loss}`)) return Refusal.DIAMONDS;
  own.bought[kind] = next;
  if (kind === VivoPurchase.FIGHT) own.extraFights++;
  else reward(server, role, `item,${TICKET},1`);
  sendPurchases(server, role);
  sendCounts(server, role);
  return 0;
}
