import { GMingConst, GMingLabel } from '../../../src/guild/mining/GMingConst';
import { GMingCMD } from '../../../src/guild/mining/messages';
import { Refusal } from '../../core/errorCodes';
import { spend } from '../../core/values';
import type { GameServer } from '../../server/GameServer';
import type { Role } from '../../server/World';
import { sendChange } from './map';
import { canMine, type Miner, type RestoredCount } from './miners';
import { prices, settings } from './tables';

// The moves, attacks and HP of a player. All of them are restored with time and can be bought

const { $_TYPE_MOVE: MOVES, $_TYPE_ATK: ATTACKS, $_TYPE_HP: HP } = GMingConst;

/** Adds 1 to `left.count` for every `period` seconds since `left.at`, up to `max`. */
function addRestored(server: GameServer, left: RestoredCount, period: number, max: number): void {
  const added = Math.floor((server.seconds - left.at) / period);
  if (left.count + added >= max) Object.assign(left, { count: Math.max(left.count, max), at: server.seconds });
  else Object.assign(left, { count: left.count + added, at: left.at + added * period });
}
/** Adds the moves and attacks that have been restored. Call this before you read or change their counts. */
export function restore(server: GameServer, { mining: { moves, attacks } }: Role): void {
  addRestored(server, moves, settings[GMingLabel.MOVE_PERIOD], settings[GMingLabel.MAX_MOVES]);
  addRestored(server, attacks, settings[GMingLabel.ATTACK_PERIOD], settings[GMingLabel.MAX_ATTACKS]);
}
/** Adds the HP that a player has regained at the base. */
export function heal(server: GameServer, miner: Miner): void {
  if (miner.point) return;
  const left = { count: miner.hp, at: miner.hpAt };
  addRestored(server, left, settings[GMingLabel.HP_PERIOD], settings[GMingLabel.MAX_HP]);
  Object.assign(miner, { hp: left.count, hpAt: left.at });
}

/** Sends the player his moves, attacks and purchases. */
export function sendSupplies(server: GameServer, role: Role): void {
  restore(server, role);
  const { moves, attacks, bought } = role.mining;
  const values = {
    $_moveCount: moves.count,
    $_moveUpdateTime: moves.at,
    $_atkCount: attacks.count,
    $_atkUpdateTime: attacks.at,
    $_buyAtkTimes: bought[ATTACKS] ?? 0,
    $_buyMoveTimes: bought[MOVES] ?? 0,
    $_buyHpTimes: bought[HP] ?? 0,
  };
  server.push(GMingCMD, values, role);
}

/** Buys moves, attacks or HP. Returns 0, or the reason why this is not possible. */
export function buy(server: GameServer, role: Role, type: number, count: number): number {
  const { mining } = role;
  const bought = mining.bought[type] ?? 0;
  const typePrices = prices.rows.filter(({ $_type }) => $_type === type);
  const price = (typePrices.find(({ $_num }) => $_num >= Math.max(1, bought)) ?? typePrices.at(-1))?.$_price;
  heal(server, mining);
  const isTooMuch = type === HP && (mining.point > 0 || mining.hp + count > settings[GMingLabel.MAX_HP]);
  if (!canMine(server, role) || !price || count < 1 || isTooMuch) return Refusal.IMPOSSIBLE;
  if (!spend(server, role, price, count)) return Refusal.DIAMONDS;
  // Add the restored moves and attacks first. They would be lost if the purchase raised the count above the maximum.
  restore(server, role);
  if (type === HP) mining.hp += count;
  else (type === MOVES ? mining.moves : mining.attacks).count += count;
  mining.bought[type] = bought + count;
  sendSupplies(server, role);
  if (type === HP) sendChange(server, role.id);
  return 0;
}
