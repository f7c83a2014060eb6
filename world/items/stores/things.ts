import { ByteArrayExtend_T } from '../../../src/framework/ByteArrayExtend_T';
import { ItemsConst } from '../../../src/items/stores/ItemsConst';
import { AddItemReturnCMD, DeleteItemReturnCMD, UpdateItemReturnCMD } from '../../../src/items/stores/messages';
import { type ExattrItemsinfo, type OwnedItem, ownedItem } from '../../../src/items/stores/records';
import { card, Place } from '../../content/cast';
import type { GameServer } from '../../server/GameServer';
import type { Role } from '../../server/World';
import { isSingle, kindOf } from './kinds';

/*
 * The items of a role, except money. Change them only with the functions below, which also inform the client:
 *
 *   const [hero] = itemsOf(role, heroItem(103));
 *   changeItem(server, role, hero, { pos: 2, extras: { [ItemsConst.$_EXATTR_LEV]: 30 } });
 */

/** A hero, a piece of equipment, or a stack of identical items. */
export interface Thing {
  id: number;
  /** The store, as numbered in `ItemsConst`: the bag (which includes heroes), worn equipment, or the adventure bag. */
  store: number;
  item: number;
  count: number;
  /** A hero's position in the line-up, or where equipment is worn. */
  pos: number;
  /** Upgrades and randomly rolled attributes. */
  extras: Required<ExattrItemsinfo>[];
}

declare module '../../server/World' {
  interface Role {
    items: {
      things: Thing[];
      /** The last id that was assigned. */
      last: number;
      /** How often items with a daily limit were used today. */
      uses: Record<number, number>;
    };
  }
}

/** Maximum size of a stack. */
export const MAX_STACK = 9999;
/** Maximum number of stacks, heroes and pieces of equipment of a role. */
export const CAPACITY = 9999;
/** Store number for war souls and spirits. The client has no such store; separate messages report them. */
const APART = 4;
const storeOf = (item: number): number => {
  const { group } = kindOf(item);
  if (group === ItemsConst.$_GROUP_ZHANLING || group === ItemsConst.$_GROUP_JINGLING) return APART;
  return group === ItemsConst.$_GROUP_MAOXIAN ? ItemsConst.$_MAOXIAN : ItemsConst.$_BAG;
};

type Follower = (role: Role, thing: Thing) => void;
const followers = new WeakMap<GameServer, Follower[]>();
/** Registers a callback that runs whenever a role receives an item or one of its items changes. */
export function followThings(server: GameServer, run: Follower): void {
  followers.set(server, [...(followers.get(server) ?? []), run]);
}
const follow = (server: GameServer, role: Role, things: readonly Thing[]) => {
  for (const thing of things) for (const run of followers.get(server) ?? []) run(role, thing);
};

/** Returns all items of the role, or only those with the given item id. */
export function itemsOf(role: Role, item?: number): Thing[] {
  return role.items.things.filter((thing) => item === undefined || thing.item === item);
}
export const findItem = (role: Role, id: number): Thing | undefined =>
  role.items.things.find((thing) => thing.id === id);
/** Returns the value of an extra attribute, such as the level. */
export const extraOf = (thing: Thing, kind: number): number =>
  thing.extras.find(({ $_type }) => $_type === kind)?.$_value ?? 0;

/** Attributes that are rolled when an item is created. They do not count as upgrades. */
const rolledKinds: readonly number[] = [ItemsConst.$_EXATTR_ATTR, ItemsConst.$_EXATTR_SKILL];
const hasGrown = ({ extras }: Thing): boolean =>
  extras.some(({ $_type, $_value }) => $_value > 0 && !rolledKinds.includes($_type));

/**
 * Returns whether an item can be spent: it is neither worn nor in the line-up, and a hero is not locked, not lent to
 * other players and not the main role. Every feature that uses up heroes or equipment must check this.
 */
export function isSpare(role: Role, { id, item, pos }: Thing): boolean {
  if (pos) return false;
  const { group, object } = kindOf(item);
  if (group !== ItemsConst.$_GROUP_HERO) return true;
  if (card(object).place === Place.MAIN || role.growth.locked.includes(id)) return false;
  return !role.bounty.lent.some(({ hero }) => hero === id);
}

/** Returns the items that can be used as payment. Heroes and equipment are excluded if they have been upgraded. */
export function spareOf(role: Role, item: number): Thing[] {
  return itemsOf(role, item).filter((thing) => isSpare(role, thing) && (!isSingle(item) || !hasGrown(thing)));
}

/** Returns how many additional places this amount of an item needs. */
export function placesFor(role: Role, item: number, count: number): number {
  if (isSingle(item)) return count;
  const stacks = itemsOf(role, item);
  return Math.ceil((stacks.reduce((sum, stack) => sum + stack.count, 0) + count) / MAX_STACK) - stacks.length;
}

export interface Changes {
  store?: number;
  item?: number;
  /** 0 removes the item. */
  count?: number;
  pos?: number;
  /** By kind. Kinds that are not listed keep their values. */
  extras?: Readonly<Record<number, number>>;
  /** Replaces all entries of the kinds that it contains. For kinds that an item can have several entries of. */
  rolled?: readonly Required<ExattrItemsinfo>[];
}

/**
 * Gives the role `count` of an item. Heroes and equipment are created one by one. Returns the items that are new or
 * have changed.
 */
export function giveItem(server: GameServer, role: Role, item: number, count = 1, changes: Changes = {}): Thing[] {
  const { things } = role.items;
  const store = storeOf(item);
  const touched: Thing[] = [];
  const added: Thing[] = [];
  for (let left = count; left > 0; ) {
    const most = isSingle(item) ? 1 : MAX_STACK;
    let thing = most > 1 ? things.find((t) => t.item === item && t.count < most) : undefined;
    if (thing) touched.push(thing);
    else {
      thing = { id: ++role.items.last, store, item, count: 0, pos: 0, extras: [] };
      things.push(thing);
      added.push(thing);
      apply(thing, changes);
    }
    const part = Math.min(left, most - thing.count);
    thing.count += part;
    left -= part;
  }
  sendChanges(server, role, UpdateItemReturnCMD, touched);
  sendChanges(server, role, AddItemReturnCMD, added);
  follow(server, role, [...touched, ...added]);
  return [...touched, ...added];
}

/** Removes `count` of an item that can be spent. If there are not enough, removes nothing and returns false. */
export function takeItem(server: GameServer, role: Role, item: number, count = 1): boolean {
  const spare = spareOf(role, item);
  if (spare.reduce((sum, thing) => sum + thing.count, 0) < count) return false;
  let left = count;
  for (const thing of spare) {
    const part = Math.min(left, thing.count);
    if (part) changeItem(server, role, thing, { count: thing.count - part });
    left -= part;
  }
  return true;
}

/** Changes one item: its upgrades, position or count. */
export function changeItem(server: GameServer, role: Role, thing: Thing, changes: Changes): void {
  const { store } = thing;
  apply(thing, changes);
  const isGone = thing.count < 1;
  if (isGone) role.items.things.splice(role.items.things.indexOf(thing), 1);
  if (store !== APART && (isGone || thing.store !== store))
    server.push(DeleteItemReturnCMD, { $_type: store, $_ids: [thing.id] }, role);
  if (!isGone) sendChanges(server, role, thing.store === store ? UpdateItemReturnCMD : AddItemReturnCMD, [thing]);
  follow(server, role, [thing]);
}

function apply(thing: Thing, { extras = {}, rolled = [], ...changes }: Changes): void {
  Object.assign(thing, changes);
  const single = Object.entries(extras).map(([kind, $_value]) => ({
    $_type: Number(kind),
    $_target: 0,
    $_value,
    $_desc: '',
  }));
  const added = [...single, ...rolled];
  const kinds = new Set(added.map(({ $_type }) => $_type));
  thing.extras = [...thing.extras.filter(({ $_type }) => !kinds.has($_type)), ...added];
}

/** Converts an item to the format of the client's item lists. */
export const listed = ({ id, pos, item, count, extras }: Thing) => ({
  id,
  pos,
  f_base_id: item,
  $_quantity: count,
  f_infoDict: extras,
  $_time: 0,
});

/** Maximum size of one item list in bytes. A message has at most 65,535 bytes, and other fields need some of them. */
const LIST_BYTES = 60_000;
/** Splits items into lists that each fit into one message. Returns one empty list if there are no items. */
export function inParts(things: readonly Thing[]): OwnedItem[][] {
  const parts: OwnedItem[][] = [[]];
  const bytes = new ByteArrayExtend_T();
  for (const item of things.map(listed)) {
    ownedItem.write(bytes, item);
    if (bytes.length > LIST_BYTES) {
      parts.push([]);
      bytes.clear();
      ownedItem.write(bytes, item);
    }
    parts[parts.length - 1].push(item);
  }
  return parts;
}

function sendChanges(
  server: GameServer,
  role: Role,
  type: typeof AddItemReturnCMD | typeof UpdateItemReturnCMD,
  things: readonly Thing[],
): void {
  for (const store of new Set(things.map((thing) => thing.store))) {
    if (store === APART) continue;
    for (const $_items of inParts(things.filter((thing) => thing.store === store))) {
      server.push(type, { $_isNotice: false, $_type: store, $_items }, role);
    }
  }
}
