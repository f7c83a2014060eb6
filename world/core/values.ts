import type { Answer } from '../../src/core/net/message';
import { RoleInfo } from '../../src/core/role/RoleInfo';
import { AttrType } from '../../src/hero/attributes/AttrType';
import { MoneyConst } from '../../src/items/money/MoneyConst';
import { ItemGainsGxhdCMD } from '../../src/items/stores/messages';
import {
  LoginRoleBaseInfoCMD,
  RoleInfoUpdateInt32CMD,
  RoleInfoUpdateInt64CMD,
  RoleInfoUpdateStrCMD,
} from '../../src/login/messages';
import { exp as expOf, LAST_LEVEL } from '../content/curve';
import { type Good, gainsOf, moneys } from '../content/goods';
import { CAPACITY, giveItem, itemsOf, placesFor, spareOf, takeItem } from '../items/stores/things';
import type { GameServer } from '../server/GameServer';
import { perServer } from '../server/perServer';
import type { Role } from '../server/World';
import { countDeed, reached } from './deeds';
import { Refusal } from './errorCodes';

// Functions that change a role's level, currencies, items and name. They also notify the client.

/** The values of a role, with the names that the client uses. */
export type RoleValues = Omit<
  Answer<LoginRoleBaseInfoCMD>,
  'id' | '$_serverID' | 'f_nickName' | '$_lastLoginTime' | '$_thisLoginTime'
>;

declare module '../server/World' {
  interface Role {
    values: RoleValues;
  }
}

/** Returns the values of a new role. */
export function firstValues(): RoleValues {
  const { id, $_serverID, f_nickName, $_lastLoginTime, $_thisLoginTime, ...zeros } = LoginRoleBaseInfoCMD.answer.zero();
  return {
    ...zeros,
    $_career: 1,
    f_level: 1,
    $_expMax: expOf(1),
    f_gold: 100,
    f_coin: 10_000,
    f_fight: 1000,
    f_battleCnt: 2,
  };
}

type Follower = (role: Role, changes: Partial<RoleValues>, levelBefore: number) => void;
const followersOf = perServer((): Follower[] => []);
/** `run` is called whenever values of a role have changed. */
export function onValuesChanged(server: GameServer, run: Follower): void {
  followersOf(server).push(run);
}

/** Changes values of a role and notifies the client. */
export function setValues(server: GameServer, role: Role, changes: Partial<RoleValues>): void {
  const { f_level: before } = role.values;
  Object.assign(role.values, changes);
  for (const [$_key, name] of RoleInfo.updates) {
    const $_value = changes[name as keyof RoleValues];
    if (typeof $_value !== 'number') continue;
    const type = Math.abs($_value) < 2 ** 31 ? RoleInfoUpdateInt32CMD : RoleInfoUpdateInt64CMD;
    server.push(type, [{ $_key, $_value }], role);
  }
  for (const run of followersOf(server)) run(role, changes, before);
  if (changes.f_level) reached(server, role, 'level', changes.f_level);
  // While several pieces of equipment are replaced in one request, the power can be too high for a moment.
  if (changes.f_fight) server.atEndOfRequest(() => reached(server, role, 'power', role.values.f_fight));
}
export function setName(server: GameServer, role: Role, name: string): void {
  role.name = name;
  server.push(RoleInfoUpdateStrCMD, [{ $_key: AttrType.$_NAME, $_value: name }], role);
}

/** Returns how much of a currency or item the role can spend. */
export function amountHeld(role: Role, good: Good): number {
  const field = moneyFields.get(good.id);
  return field ? Number(role.values[field]) : spareOf(role, good.id).reduce((sum, { count }) => sum + count, 0);
}
/** Currencies that are stored in the role's values, by item id. All others are items in the bag. */
const moneyFields = new Map<number, keyof RoleValues>([
  ...moneys.flatMap(({ id, field }) => (field ? [[id, field] as const] : [])),
  [MoneyConst.$_ITEM_VIP_EXP, 'f_vipExp'],
]);

/** Parses costs or rewards and multiplies them by `times`. */
function totals(text: string, times: number): Map<Good, number> {
  const total = new Map<Good, number>();
  for (const { good, count, text: part } of gainsOf(text)) {
    if (!good) throw new Error(`"${part}" is neither an item nor a currency`);
    total.set(good, (total.get(good) ?? 0) + count * times);
  }
  return total;
}

/** Returns true if the role's bag has enough space for the rewards. Currencies need none. */
export function hasRoomFor(role: Role, gains: string): boolean {
  let places = itemsOf(role).length;
  for (const [good, count] of totals(gains, 1))
    if (!moneyFields.has(good.id)) places += placesFor(role, good.id, count);
  return places <= CAPACITY;
}

/** Gives a role rewards, such as "gold,50|item,40000021,5". */
export function reward(server: GameServer, role: Role, gains: string, times = 1): void {
  for (const [good, count] of totals(gains, times)) {
    const field = moneyFields.get(good.id);
    if (field === 'exp') gainExp(server, role, count);
    else if (field) setValues(server, role, { [field]: amountHeld(role, good) + count });
    else giveItem(server, role, good.id, count);
  }
}
/** Gives rewards and opens the screen of gained items. Use it if the client does not show the items itself. */
export function rewardAndShow(server: GameServer, role: Role, gains: string, times = 1): void {
  reward(server, role, gains, times);
  showGains(server, role, gains, times);
}
/** Opens the screen of gained items for rewards that the role already has. */
export function showGains(server: GameServer, role: Role, gains: string, times = 1): void {
  const $_items = Array.from(totals(gains, times), ([{ id: f_base_id }, $_quantity]) => ({
    f_base_id,
    $_quantity,
    f_infoDict: [],
  }));
  // The player may still be in the payment app, so wait until he is back.
  server.sendOrQueue(ItemGainsGxhdCMD, { $_items }, role.id);
}

/** Reasons for refusals, by the currency that is missing. */
const LACK_OF = new Map<keyof RoleValues | undefined, number>([
  ['f_gold', Refusal.DIAMONDS],
  ['f_coin', Refusal.COINS],
]);
/** Takes costs from a role, multiplied by `times`. Returns false and takes nothing if the role does not have enough. */
export function spend(server: GameServer, role: Role, costs: string, times = 1): boolean {
  const total = totals(costs, times);
  const missing = [...total].find(([good, count]) => !(amountHeld(role, good) >= count))?.[0];
  server.noteResult(missing ? (LACK_OF.get(moneyFields.get(missing.id)) ?? Refusal.ITEMS) : 0);
  if (missing) return false;
  for (const [good, count] of total) {
    const field = moneyFields.get(good.id);
    if (field) setValues(server, role, { [field]: amountHeld(role, good) - count });
    else takeItem(server, role, good.id, count);
    if (field === 'f_gold' && count) countDeed(server, role, 'spend', count);
  }
  return true;
}

function gainExp(server: GameServer, role: Role, gained: number): void {
  let { f_level, exp } = role.values;
  exp += gained;
  while (f_level < LAST_LEVEL && exp >= expOf(f_level)) exp -= expOf(f_level++);
  setValues(server, role, { f_level, $_expMax: expOf(f_level), exp });
}
