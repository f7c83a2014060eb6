import {
  ItemCombineCMD,
  ItemGiftSelectCMD,
  ItemsQueryCMD,
  ItemUseCountCMD,
  UpdateItemReturnCMD,
  UseItemCMD,
} from '../../../src/items/stores/messages';
import { findGood, gainsOf } from '../../content/goods';
import { pick } from '../../content/pseudoRandom';
import { Refusal } from '../../core/errorCodes';
import { defineNotice, NoticeAt, notice, refuse } from '../../core/notices';
import { reward, rewardAndShow, showGains, spend } from '../../core/values';
import { batchGrowth } from '../../hero/lineup/strength';
import type { Feature, GameServer } from '../../server/GameServer';
import type { Role } from '../../server/World';
import { choices, randomContents, SOUL_BOX } from './gifts';
import { recipes } from './tables';
import { CAPACITY, changeItem, findItem, itemsOf, splitForMessages } from './things';
import { giveFirstHeroes, growRole } from './typicalItems';

/** By item id, functions that return the rewards for using one item. Features add the functions for their items. */
export const uses = new Map<number, (server: GameServer, role: Role) => string>();
/**
 * By item id, functions that return true if it would have no effect to use the item now. The player then keeps the item
 * and sees an error message.
 */
export const hasNoEffect = new Map<number, (role: Role) => boolean>();
for (const [gift, gains] of Object.entries(randomContents)) {
  uses.set(Number(gift), (server) => pick(gains, server.random()));
}

/** Tells the player that he has used an item that gives no rewards. */
const itemUsed = defineNotice({ id: 501, at: NoticeAt.PASSING, text: '已使用{0}' });

export const itemStores: Feature = (server) => {
  const { answer, push, rolePart, eachRole, eachDay, onEnter, onGrowTo } = server;
  rolePart('items', () => ({ things: [], last: 0, uses: {} }));
  eachRole((role) => {
    if (!itemsOf(role).length) giveFirstHeroes(server, role);
  });
  onGrowTo((role, level) => growRole(server, role, level));

  const sendUseCounts = (role: Role) => {
    const counts = Object.entries(role.items.uses).map(([item, count]) => [Number(item), count] as const);
    push(ItemUseCountCMD, { $_isPart: 0, $_counts: new Map(counts) }, role);
  };
  eachDay((role) => {
    role.items.uses = {};
    push(ItemUseCountCMD, { $_isPart: 0, $_counts: new Map() }, role);
  });
  onEnter(sendUseCounts);

  answer(ItemsQueryCMD, (role, { $_type }) => {
    const [$_items, ...otherParts] = splitForMessages(itemsOf(role).filter(({ store }) => store === $_type));
    // Send these parts before the answer. When the answer arrives, the client regards the list as complete and deletes
    // all other items.
    for (const part of otherParts) push(UpdateItemReturnCMD, { $_isNotice: false, $_type, $_items: part }, role);
    return { $_type, $_total: CAPACITY, $_items };
  });

  answer(UseItemCMD, (role, { id, $_base_id, $_count }) => {
    const thing = findItem(role, id);
    const use = uses.get($_base_id);
    if (!thing || !use || thing.item !== $_base_id || $_count < 1 || $_count > thing.count) return Refusal.ITEMS;
    if (role.values.f_chargeAll < chargeOf(thing.item) || hasNoEffect.get(thing.item)?.(role)) {
      refuse(server, role, Refusal.NOT_DONE);
      return { $_itemBase: $_base_id, $_items: [] };
    }
    const usesToday = role.items.uses[thing.item] ?? 0;
    const limit = limitOf(thing.item);
    if (limit) {
      if (usesToday + $_count > limit) return Refusal.ATTEMPTS;
      role.items.uses[thing.item] = usesToday + $_count;
      sendUseCounts(role);
    }
    changeItem(server, role, thing, { count: thing.count - $_count });
    const sums = new Map<number, number>();
    const useAll = () => {
      for (let n = 0; n < $_count; n++) {
        const gains = use(server, role);
        reward(server, role, gains);
        for (const { good, count } of gainsOf(gains)) if (good) sums.set(good.id, (sums.get(good.id) ?? 0) + count);
      }
    };
    // Calculate the role's power only once at the end, because a player can use hundreds of items at once.
    if ($_count > 1) batchGrowth(server, role, useAll);
    else useAll();
    if (sums.size) showGains(server, role, Array.from(sums, ([item, count]) => `item,${item},${count}`).join('|'));
    else notice(server, itemUsed, [{ item: $_base_id, count: $_count }], role);
    const $_items = [...sums].map(([f_base_id, $_quantity]) => ({ f_base_id, $_quantity, f_infoDict: [] }));
    return { $_itemBase: $_base_id, $_items };
  });

  answer(ItemCombineCMD, (role, { $_itemBase, $_count }) => {
    const recipe = recipes.rows.find((row) => row.$_itemBase === $_itemBase);
    if (!recipe || $_count < 1) return Refusal.WRONG;
    if (!spend(server, role, recipe.f_loss, $_count)) return undefined;
    const gained = gainedBy(role, () => reward(server, role, `item,${$_itemBase},${$_count}`));
    // Some recipes make a spirit. If the player already has this spirit, `reward` gives him another item instead.
    const product = gained.has($_itemBase) || !gained.size ? $_itemBase : [...gained.keys()][0];
    return { $_itemBase: product, $_count: gained.get(product) ?? $_count };
  });

  answer(ItemGiftSelectCMD, (role, { $_itemBase, num, $_index }) => {
    const choice = choices[$_itemBase]?.[$_index - 1];
    if (!choice || num < 1) return Refusal.WRONG;
    if (!spend(server, role, `item,${$_itemBase},${num}`)) return undefined;
    rewardAndShow(server, role, choice, num);
    return {};
  });

  server.onCollect('use', ({ role, ask, repeat }) => {
    for (const { $_itemBase } of recipes.rows) repeat(ItemCombineCMD, { $_itemBase, $_count: 1 });
    for (const { id, item, count } of itemsOf(role, SOUL_BOX)) ask(UseItemCMD, { id, $_base_id: item, $_count: count });
  });
};

/** Calls `run` and returns how many items the role has gained by that, by item id. Money is not included. */
function gainedBy(role: Role, run: () => void): Map<number, number> {
  const sums = new Map<number, number>();
  const add = (sign: number) => {
    for (const { item, count } of itemsOf(role)) sums.set(item, (sums.get(item) ?? 0) + sign * count);
  };
  add(-1);
  run();
  add(1);
  return new Map([...sums].filter(([, count]) => count > 0));
}

/** Returns the amount in diamonds that a player must have recharged to use the item. */
function chargeOf(item: number): number {
  return Number(/charge_gold,(\d+)/.exec(findGood(item)?.row?.$_condition ?? '')?.[1] ?? 0);
}
/** Returns how often a player can use the item each day, 0 for no limit. */
function limitOf(item: number): number {
  const [, limit] = /use_count,\d+,(\d+)/.exec(findGood(item)?.row?.$_condition ?? '') ?? [];
  return Number(limit ?? 0);
}
