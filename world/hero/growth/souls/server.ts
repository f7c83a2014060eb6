import { OpenCVO } from '../../../../src/core/config/OpenCVO';
import {
  HeroSoulCMD,
  HeroSoulOpenCMD,
  HeroSoulTakeOffCMD,
  HeroSoulWearCMD,
} from '../../../../src/hero/lineup/messages';
import { ItemsConst } from '../../../../src/items/stores/ItemsConst';
import { systemPower } from '../../../content/curve';
import { findGood } from '../../../content/goods';
import { warSoulItem } from '../../../content/ids';
import { countDeed } from '../../../core/deeds';
import { Refusal } from '../../../core/errorCodes';
import { isOpen } from '../../../core/gates';
import { refuse } from '../../../core/notices';
import { spend } from '../../../core/values';
import { starOf } from '../../../items/recycle/growth';
import { SOUL_BOX } from '../../../items/stores/gifts';
import { kindOf } from '../../../items/stores/kinds';
import { uses } from '../../../items/stores/server';
import {
  changeItem,
  extraOf,
  findItem,
  followThings,
  giveItem,
  itemsOf,
  type Thing,
} from '../../../items/stores/things';
import type { Feature } from '../../../server/GameServer';
import type { Role } from '../../../server/World';
import { fightersOf, heroCard, registerPassives, registerStrength } from '../../lineup/strength';
import { QUALITIES, type Soul, sets, soulId, souls } from './goods';
import { sockets } from './tables';

declare module '../../../server/World' {
  interface Role {
    souls: {
      /** Opened sockets: position × 10 + socket. */
      open: number[];
    };
  }
}

/** Heroes up to this quality grade cannot wear war souls. */
const MAX_QUALITY_WITHOUT_SOULS = 3;
const { $_GROUP_ZHANLING, $_EXATTR_WEAR_POS } = ItemsConst;

const byId = new Map(souls.map((soul) => [soul.id, soul]));
const soulOf = ({ item }: Thing): Soul | undefined =>
  kindOf(item).group === $_GROUP_ZHANLING ? byId.get(kindOf(item).object) : undefined;
const socketOf = (thing: Thing) => extraOf(thing, $_EXATTR_WEAR_POS);
const keyOf = (position: number, socket: number) => 10 * position + socket;

/** Returns the souls that a position wears. */
const wornAt = (role: Role, position: number) =>
  itemsOf(role).flatMap((thing) => {
    const soul = thing.pos === position ? soulOf(thing) : undefined;
    return soul ? { thing, soul, socket: socketOf(thing) } : [];
  });
const heroAt = (role: Role, position: number) => fightersOf(role).find(({ pos }) => pos === position);

/** Returns what a socket requires: price, role level, VIP level, and stars of the hero at the position. */
function needsOf(position: number, socket: number) {
  const row = sockets.rows.find(({ pos, $_place }) => pos === position && $_place === socket);
  const need = (key: string) => Number(new RegExp(`${key},(\\d+)`).exec(row?.$_conds ?? '')?.[1] ?? 0);
  return row && { cost: row.$_cost, level: need('lev'), vip: need('vip'), stars: need('phase') };
}
/** Returns whether the hero at the position has enough stars for the socket. */
const hasStars = (role: Role, position: number, socket: number): boolean => {
  const hero = heroAt(role, position);
  return !!hero && starOf(hero) >= (needsOf(position, socket)?.stars ?? Number.POSITIVE_INFINITY);
};
function isWorking(role: Role, position: number, socket: number): boolean {
  return role.souls.open.includes(keyOf(position, socket)) && hasStars(role, position, socket);
}
const canWear = (soul: Soul, hero: Thing): boolean => !soul.location || soul.location === heroCard(hero).location;
/** Returns whether the player may put a soul into a socket. A hero cannot wear two souls of the same kind. */
function canPutInto(role: Role, thing: Thing, position: number, socket: number): boolean {
  const soul = soulOf(thing);
  const hero = heroAt(role, position);
  if (!soul || !hero || !canWear(soul, hero) || !isWorking(role, position, socket)) return false;
  const others = wornAt(role, position).filter((other) => other.thing !== thing && other.socket !== socket);
  const quality = findGood(hero.item)?.quality ?? 0;
  return quality > MAX_QUALITY_WITHOUT_SOULS && !others.some((other) => other.soul.kind === soul.kind);
}

// Worn souls that the hero cannot use give no attributes, but they count for set bonuses.
registerStrength('warSouls', (role, position) => {
  const hero = heroAt(role, position);
  const worn = wornAt(role, position);
  if (!hero || !worn.length) return '';
  const effective = worn.filter(({ soul, socket }) => canWear(soul, hero) && isWorking(role, position, socket));
  const bonuses = sets.filter(({ quality, count }) => {
    return worn.filter(({ soul }) => soul.quality >= quality).length >= count;
  });
  return [...effective.map(({ soul }) => soul.attribute), ...bonuses.map(({ attribute }) => attribute)].join('|');
});
// The skill of a worn soul works even if the hero cannot use the soul. Position 0 means that a soul is not worn, or
// that a hero is not in the line-up.
registerPassives((role, { pos }) => (pos ? wornAt(role, pos).flatMap(({ soul }) => soul.skill || []) : []));

const MAX_SOULS_PER_MESSAGE = 6000;
/** Returns the state of all war souls of a role, as the client receives it. */
const stateOf = (role: Role) => {
  const all = itemsOf(role).flatMap((thing) => {
    const soul = soulOf(thing);
    return soul ? { thing, soul } : [];
  });
  // If there are too many, send only the worn souls and the best of the others.
  if (all.length > MAX_SOULS_PER_MESSAGE) {
    all.sort((a, b) => b.thing.pos - a.thing.pos || b.soul.quality - a.soul.quality);
  }
  return {
    $_open: role.souls.open.map((key) => ({ pos: Math.floor(key / 10), $_place: key % 10 })),
    $_souls: all.slice(0, MAX_SOULS_PER_MESSAGE).map(({ thing, soul }) => {
      return { id: thing.id, $_baseId: soul.id, pos: thing.pos, $_place: thing.pos && socketOf(thing) };
    }),
  };
};

/** For each of `QUALITIES`: the chance that the soul in a box has this quality or a lower one. */
const QUALITY_UP_TO = [0.8, 0.95, 0.99, 0.999, 1];
uses.set(SOUL_BOX, ({ random }) => {
  const kind = 1 + Math.floor(random() * (souls.length / QUALITIES.length));
  const roll = random();
  const quality = QUALITIES[QUALITY_UP_TO.findIndex((limit) => roll < limit)];
  return `item,${warSoulItem(soulId(kind, quality))},1`;
});

export const soulServer: Feature = (server) => {
  const { answer, atEndOfRequest, onGrowTo, push, rolePart } = server;
  rolePart('souls', () => ({ open: [] }));
  // Item lists do not contain souls, so send the state of all souls after a change. One request can change hundreds of
  // them, so send it only once, at the end of the request.
  const changedRoles = new Set<Role>();
  followThings(server, (role, thing) => {
    if (!soulOf(thing) || changedRoles.has(role)) return;
    changedRoles.add(role);
    atEndOfRequest(() => {
      changedRoles.delete(role);
      push(HeroSoulCMD, stateOf(role), role);
    });
  });
  const wear = (role: Role, thing: Thing, position: number, socket: number) =>
    changeItem(server, role, thing, { pos: position, extras: { [$_EXATTR_WEAR_POS]: socket } });

  answer(HeroSoulCMD, stateOf);
  answer(HeroSoulOpenCMD, (role, { pos, $_place }) => {
    const needs = needsOf(pos, $_place);
    const { f_level, f_vipLevel } = role.values;
    const isNext = role.souls.open.filter((key) => Math.floor(key / 10) === pos).length === $_place - 1;
    const isReady = needs && f_level >= needs.level && f_vipLevel >= needs.vip && hasStars(role, pos, $_place);
    if (!isNext || !isReady || !isOpen(server, role, OpenCVO.$_HERO_SOUL)) refuse(server, role, Refusal.NOT_DONE);
    else if (!needs.cost || spend(server, role, needs.cost)) role.souls.open.push(keyOf(pos, $_place));
    return stateOf(role);
  });
  answer(HeroSoulWearCMD, (role, { id, pos, $_place }) => {
    const thing = findItem(role, id);
    if (thing && canPutInto(role, thing, pos, $_place)) {
      const [oldPosition, oldSocket] = [thing.pos, socketOf(thing)];
      const replaced = wornAt(role, pos).find(({ socket }) => socket === $_place)?.thing;
      wear(role, thing, pos, $_place);
      // If another socket contained the new soul, it gets the replaced one.
      if (replaced && replaced !== thing) {
        const isSwap = canPutInto(role, replaced, oldPosition, oldSocket);
        wear(role, replaced, isSwap ? oldPosition : 0, isSwap ? oldSocket : 0);
      }
      countDeed(server, role, 'soul');
    } else refuse(server, role, Refusal.NOT_DONE);
    return stateOf(role);
  });
  answer(HeroSoulTakeOffCMD, (role, { id }) => {
    const thing = findItem(role, id);
    if (thing && soulOf(thing)) wear(role, thing, 0, 0);
    return stateOf(role);
  });

  // Give test roles the souls that an average player of this level wears, and a few unused ones
  onGrowTo((role, level) => {
    role.souls.open = [];
    if (!isOpen(server, role, OpenCVO.$_HERO_SOUL)) return;
    for (const hero of fightersOf(role)) {
      const all = sockets.rows.filter(({ pos }) => pos === hero.pos);
      const firstClosed = all.findIndex(({ pos, $_place }) => {
        const needs = needsOf(pos, $_place);
        return !needs || needs.level > level || needs.vip > role.values.f_vipLevel || !hasStars(role, pos, $_place);
      });
      // Sockets have to be opened in order.
      const open = firstClosed < 0 ? all : all.slice(0, firstClosed);
      role.souls.open.push(...open.map(({ pos, $_place }) => keyOf(pos, $_place)));
      // Power that the remaining souls of this position should add
      let missingPower = systemPower('warSouls', level) / 5;
      for (const [i, { $_place }] of open.entries()) {
        const powerPerSoul = missingPower / (open.length - i);
        // Put the first kind into the first socket, and so on.
        const qualities = souls.filter(({ kind }) => kind === $_place);
        const affordable = qualities.findLast((soul) => soul.power <= powerPerSoul);
        const soul = affordable ?? (missingPower > 0 ? qualities[0] : undefined);
        if (!soul) break;
        missingPower -= soul.power;
        const extras = { [$_EXATTR_WEAR_POS]: $_place };
        giveItem(server, role, warSoulItem(soul.id), 1, { pos: hero.pos, extras });
      }
    }
    for (const id of [soulId(1, 4), soulId(9, 3), soulId(11, 4), soulId(4, 5), soulId(14, 3)])
      giveItem(server, role, warSoulItem(id));
  });
};
