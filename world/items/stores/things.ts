import { ByteArrayExtend_T } from '../../../src/framework/ByteArrayExtend_T';
import { ItemsConst } from '../../../src/items/stores/ItemsConst';
import { AddItemReturnCMD, DeleteItemReturnCMD, UpdateItemReturnCMD } from '../../../src/items/stores/messages';
import { type ExattrItemsinfo, type OwnedItem, ownedItem } from '../../../src/items/stores/records';
import { card, Location } from '../../content/cast';
import type { GameServer } from '../../server/GameServer';
import { perServer } from '../../server/perServer';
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
  /** Identifies it among all items of the role. */
  id: number;
  /**
   * The store that contains it: `$_BAG` (also for heroes), `$_EQUIE` (worn equipment) or `$_MAOXIAN` (the bag in
   * adventures) of `ItemsConst`, or `SOULS_AND_SPIRITS`.
   */
  store: number;
  /** Item id. */
  item: number;
  /** Size of the stack, 1 for heroes and equipment. */
  count: number;
  /** The position of a hero, or of the hero who wears the equipment. `ItemsModelInfo` explains the values. */
  pos: number;
  /** Levels and other upgrades, and attributes that were rolled at random: see `ExattrItemsinfo`. */
  extras: Required<ExattrItemsinfo>[];
}

declare module '../../server/World' {
  interface Role {
    items: {
      things: Thing[];
      /** The highest `id` so far. */
      last: number;
      /** By item id, how often the player has used items with a daily limit today. */
      uses: Record<number, number>;
    };
  }
}

/** Maximum size of a stack. */
export const MAX_STACK = 9999;
/**
 * Number of stacks, heroes and pieces of equipment with which a bag is full. The player can then no longer claim rewards
 * that can wait, such as those in mails (`hasRoomFor`). He still gets everything else, for example the heroes he draws.
 */
export const CAPACITY = 9999;
/**
 * The store of war souls and spirits. The client does not know this store, because the server sends war souls and
 * spirits in messages of their own.
 */
const SOULS_AND_SPIRITS = 4;
const storeOf = (item: number): number => {
  const { group } = kindOf(item);
  if (group === ItemsConst.$_GROUP_ZHANLING || group === ItemsConst.$_GROUP_JINGLING) return SOULS_AND_SPIRITS;
  return group === ItemsConst.$_GROUP_MAOXIAN ? ItemsConst.$_MAOXIAN : ItemsConst.$_BAG;
};

type Listener = (role: Role, thing: Thing) => void;
const listenersOf = perServer((): Listener[] => []);
/** The listener is called whenever a role gets an item, or one of its items changes. */
export function followThings(server: GameServer, listener: Listener): void {
  listenersOf(server).push(listener);
}
const callListeners = (server: GameServer, role: Role, things: readonly Thing[]) => {
  for (const thing of things) for (const listener of listenersOf(server)) listener(role, thing);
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

/** Extra attributes that an item gets at random when it is created. They are not upgrades. */
const rolledKinds: readonly number[] = [ItemsConst.$_EXATTR_ATTR, ItemsConst.$_EXATTR_SKILL];
const isUpgraded = ({ extras }: Thing): boolean =>
  extras.some(({ $_type, $_value }) => $_value > 0 && !rolledKinds.includes($_type));

/**
 * Returns whether the player can spend the item. He cannot spend worn equipment, heroes in the line-up, the main role,
 * and heroes whom he has locked or lent to other players. Every feature that uses up heroes or equipment must check
 * this.
 */
export function isSpare(role: Role, { id, item, pos }: Thing): boolean {
  if (pos) return false;
  const { group, object } = kindOf(item);
  if (group !== ItemsConst.$_GROUP_HERO) return true;
  if (card(object).location === Location.MAIN || role.growth.locked.includes(id)) return false;
  return !role.bounty.lent.some(({ hero }) => hero === id);
}

/** Returns the items with which the player can pay. Upgraded heroes and equipment are not among them. */
export function spareOf(role: Role, item: number): Thing[] {
  return itemsOf(role, item).filter((thing) => isSpare(role, thing) && (!isSingle(item) || !isUpgraded(thing)));
}

/** Returns how many additional places in the bag the role needs for `count` more of an item. */
export function placesFor(role: Role, item: number, count: number): number {
  if (isSingle(item)) return count;
  const stacks = itemsOf(role, item);
  return Math.ceil((stacks.reduce((sum, stack) => sum + stack.count, 0) + count) / MAX_STACK) - stacks.length;
}

/** New values for the fields of a `Thing`. */
export interface Changes {
  store?: number;
  item?: number;
  /** 0 removes the item. */
  count?: number;
  pos?: number;
  /** New values of extra attributes, by kind. Other kinds keep their values. */
  extras?: Readonly<Record<number, number>>;
  /**
   * New extra attributes, for example rolled at random. The list can contain several attributes of the same kind. The
   * item loses its previous attributes of the kinds in the list.
   */
  rolled?: readonly Required<ExattrItemsinfo>[];
}

/**
 * Gives the role `count` of an item. `changes` are applied to new items. Returns the items and stacks that are new or
 * have grown.
 */
export function giveItem(server: GameServer, role: Role, item: number, count = 1, changes: Changes = {}): Thing[] {
  const { things } = role.items;
  const store = storeOf(item);
  const grownStacks: Thing[] = [];
  const added: Thing[] = [];
  for (let left = count; left > 0; ) {
    const maximum = isSingle(item) ? 1 : MAX_STACK;
    let thing = maximum > 1 ? things.find((stack) => stack.item === item && stack.count < maximum) : undefined;
    if (thing) grownStacks.push(thing);
    else {
      thing = { id: ++role.items.last, store, item, count: 0, pos: 0, extras: [] };
      things.push(thing);
      added.push(thing);
      apply(thing, changes);
    }
    const amount = Math.min(left, maximum - thing.count);
    thing.count += amount;
    left -= amount;
  }
  sendChanges(server, role, UpdateItemReturnCMD, grownStacks);
  sendChanges(server, role, AddItemReturnCMD, added);
  callListeners(server, role, [...grownStacks, ...added]);
  return [...grownStacks, ...added];
}

/** Takes `count` of an item from the role. If the player cannot spend as many, takes nothing and returns false. */
export function takeItem(server: GameServer, role: Role, item: number, count = 1): boolean {
  const spare = spareOf(role, item);
  if (spare.reduce((sum, thing) => sum + thing.count, 0) < count) return false;
  let left = count;
  for (const thing of spare) {
    const taken = Math.min(left, thing.count);
    if (taken) changeItem(server, role, thing, { count: thing.count - taken });
    left -= taken;
  }
  return true;
}

/** Changes the upgrades, the position, the count or other values of one item. */
export function changeItem(server: GameServer, role: Role, thing: Thing, changes: Changes): void {
  const { store } = thing;
  apply(thing, changes);
  const isGone = thing.count < 1;
  if (isGone) role.items.things.splice(role.items.things.indexOf(thing), 1);
  if (store !== SOULS_AND_SPIRITS && (isGone || thing.store !== store)) {
    server.push(DeleteItemReturnCMD, { $_type: store, $_ids: [thing.id] }, role);
  }
  if (!isGone) sendChanges(server, role, thing.store === store ? UpdateItemReturnCMD : AddItemReturnCMD, [thing]);
  callListeners(server, role, [thing]);
}

function apply(thing: Thing, { extras = {}, rolled = [], ...changes }: Changes): void {
  Object.assign(thing, changes);
  const newExtras = Object.entries(extras).map(([kind, $_value]) => ({
    $_type: Number(kind),
    $_target: 0,
    $_value,
    $_desc: '',
  }));
  const added = [...newExtras, ...rolled];
  const kinds = new Set(added.map(({ $_type }) => $_type));
  thing.extras = [...thing.extras.filter(({ $_type }) => !kinds.has($_type)), ...added];
}

/** Converts an item to the format of the messages. */
const toOwnedItem = ({ id, pos, item, count, extras }: Thing) => ({
  id,
  pos,
  f_base_id: item,
  $_quantity: count,
  f_infoDict: extras,
  $_time: 0,
});

/**
 * Maximum size in bytes of a list of items. It is less than that of a message (65,535), which has other fields, too.
 */
const LIST_BYTES = 60_000;
/** Splits the items into lists that fit into one message each. Returns one empty list if there are no items. */
export function splitForMessages(things: readonly Thing[]): OwnedItem[][] {
  const parts: OwnedItem[][] = [[]];
  const bytes = new ByteArrayExtend_T();
  for (const item of things.map(toOwnedItem)) {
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
    if (store === SOULS_AND_SPIRITS) continue;
    for (const $_items of splitForMessages(things.filter((thing) => thing.store === store))) {
      server.push(type, { $_isNotice: false, $_type: store, $_items }, role);
    }
  }
}
