import { hours } from '../../content/calendar';
import { chance } from '../../content/chance';
import { personOf } from '../../content/people';
import { type Player, players } from '../../core/players';
import type { GameServer } from '../../server/GameServer';
import type { Role } from '../../server/World';
import { carts, LENGTH, SHARE } from './tables';

export interface Caravan {
  id: number;
  /** A player, and his guild when he set out. */
  owner: number;
  guild: number;
  /** From 1 to 3. */
  cart: number;
  goods: number;
  /** In seconds since 1970. */
  start: number;
  robbers: number[];
  isRobbed: boolean;
  // For real players: the parts of the way that he has been told of, that are behind him, and the last one with supplies
  told: number;
  passed: number;
  supplied: number;
  /** Members of guilds that he has robbed, on their way to him. */
  avengers: number[];
}
/** A member asks his guild for help against who has robbed him. */
export interface Call {
  id: number;
  guild: number;
  asker: number;
  foe: number;
  goods: number;
  time: number;
}
interface Road {
  last: number;
  caravans: Caravan[];
  calls: Call[];
  /** What players were told last. */
  isOpen: boolean;
  /** A tester has opened it until then. */
  until: number;
}
declare module '../../server/World' {
  interface World {
    /** By server. */
    roads?: Record<number, Road>;
  }
}

/** Of each kind so many people are on the way; the best carts belong to the strongest. */
const PEOPLE = 4;
const STRENGTH = [
  [130, 200],
  [60, 130],
  [0, 60],
];
const CALLS = 2;

export function roadOf(server: GameServer, serverId: number): Road {
  server.world.roads ??= {};
  server.world.roads[serverId] ??= { last: 0, caravans: [], calls: [], isOpen: false, until: 0 };
  return server.world.roads[serverId];
}
export const isOpen = (server: GameServer, serverId: number): boolean =>
  hours(server, 'escort').isOpen || server.seconds < roadOf(server, serverId).until;
export const isOnRoad = ({ start }: Caravan, now: number): boolean => now < start + LENGTH;
export const caravanOf = (server: GameServer, role: Role): Caravan | undefined =>
  roadOf(server, role.server).caravans.find(({ owner }) => owner === role.id);
/** What a robber gets. */
export const lootOf = ({ goods }: Pick<Caravan, 'goods'>): number => Math.floor(goods * SHARE.rob);

export function setOut(road: Road, values: Pick<Caravan, 'owner' | 'guild' | 'cart' | 'start'>): Caravan {
  const id = ++road.last;
  const goods = Math.round(carts.rows[values.cart - 1].$_volum * (0.8 + 0.2 * chance(id, values.owner)));
  const caravan = {
    ...values,
    id,
    goods,
    robbers: [],
    isRobbed: false,
    told: 0,
    passed: 0,
    supplied: -1,
    avengers: [],
  };
  road.caravans.push(caravan);
  return caravan;
}

/** People set out while it is open, and some of them are robbed; true when there is anything new. */
export function populate(server: GameServer, viewer: Role, now: number): boolean {
  const road = roadOf(server, viewer.server);
  const { last } = road;
  const isFirst = !road.caravans.some(({ owner }) => personOf(owner) >= 0);
  const calls = road.calls.filter(({ time }) => now < time + LENGTH);
  const isChanged = calls.length < road.calls.length;
  road.calls = calls;
  if (!isOpen(server, viewer.server)) return isChanged;

  const people = players(server, viewer).filter(({ id, guildId }) => personOf(id) >= 0 && guildId);
  const isFree = ({ id }: Player) => !road.caravans.some(({ owner }) => owner === id);
  for (const [i, [from, to]] of STRENGTH.entries()) {
    const same = road.caravans.filter(({ cart, owner }) => cart === i + 1 && personOf(owner) >= 0);
    const free = people.filter((one) => isFree(one) && personOf(one.id) >= from && personOf(one.id) < to);
    for (let n = same.length; n < PEOPLE && free.length; n++) {
      const luck = chance(viewer.server, road.last, now);
      const [one] = free.splice(Math.floor(luck * free.length), 1);
      // The first ones are already somewhere on the way.
      const start = isFirst ? Math.round(now - 0.7 * LENGTH * chance(one.id, now)) : now;
      setOut(road, { owner: one.id, guild: one.guildId, cart: i + 1, start });
    }
  }

  const mates = people.filter(({ guildId }) => guildId === viewer.values.$_guildId);
  const others = people.filter(({ guildId }) => guildId !== viewer.values.$_guildId);
  const own = road.calls.filter(({ guild }) => guild === viewer.values.$_guildId);
  for (let n = own.length; n < CALLS && mates.length && others.length; n++) {
    const id = ++road.last;
    const of = (list: readonly Player[], key: string) => list[Math.floor(chance(id, now, key) * list.length)];
    const goods = 2000 + Math.floor(2000 * chance(id, now));
    const time = Math.round(now - 0.5 * LENGTH * chance(id, 'time'));
    const [asker, foe] = [of(mates, 'asker').id, of(others, 'foe').id];
    road.calls.push({ id, guild: viewer.values.$_guildId, asker, foe, goods, time });
  }
  return isChanged || road.last !== last;
}
