/*
 * Keeps the costumes and the charm level of each role and answers the client's costume messages. A
 * costume arrives by mail or from the shop as an item, and activating that item creates an `Owned`
 * entry. These entries are the source of truth: the row stored with each hero, the power and the
 * state sent to the client are derived from them. Code that changes an entry must therefore also
 * call `storeWornCostumes`, `sendState` and, if power is affected, `sendStrength`. Expiry is
 * checked on entering, every minute, by timers, and before activating or wearing.
 */
import { OpenCVO } from '../../../src/core/config/OpenCVO';
import {
  DressActiveCMD,
  DressCharmAwardCMD,
  DressCharmCMD,
  DressInfoCMD,
  DressStripCMD,
  DressUpgradeCMD,
  DressWearCMD,
} from '../../../src/growth/costumes/messages';
import { DressInfoData } from '../../../src/growth/costumes/records';
import { ItemsConst } from '../../../src/items/stores/ItemsConst';
import { card as cardOf } from '../../content/cast';
import { type Costume, costumes } from '../../content/costumes';
import { adminCommands } from '../../core/admin';
import { claim } from '../../core/claims';
import { Refusal } from '../../core/errorCodes';
import { isOpen } from '../../core/gates';
import { sendMail } from '../../core/mail';
import { refuse } from '../../core/notices';
import { onValuesChanged, reward, spend } from '../../core/values';
import { heroCard, isHero, registerHeroStrength, registerStrength, sendStrength } from '../../hero/lineup/strength';
import { isUselessFor } from '../../items/shop/server';
import { changeItem, extraOf, followThings, itemsOf, type Thing } from '../../items/stores/things';
import type { Feature, GameServer } from '../../server/GameServer';
import type { Role } from '../../server/World';
import {
  attributesAt,
  charmOf,
  costumeKinds,
  DAY,
  hasReached,
  itemOf,
  PIECE,
  STARS,
  sourceOf,
  THREAD,
  threadCost,
} from './goods';
import { charmRows } from './tables';

/**
 * A role has at most one entry per costume id. Activating a costume again extends the existing
 * entry, and the admin command replaces it.
 */
interface Owned {
  /** Id of the costume, not of its table row. */
  id: number;
  /**
   * From 1 to `STARS`. Temporary costumes cannot be upgraded and stay at 1.
   */
  star: number;
  /**
   * Of the costumes that share a possible wearer, at most one is worn.
   */
  isWorn: boolean;
  /** Seconds since 1970. */
  start: number;
  /** Duration in seconds, 0 for a permanent costume. */
  seconds: number;
}

declare module '../../server/World' {
  interface Role {
    costumes: {
      owned: Owned[];
      /**
       * Index into `charmRows.rows`. Level 0 is the start and has no attributes.
       */
      charmLevel: number;
      /** Charm levels whose reward has been claimed. */
      claimed: number[];
      /** Ids of the costumes that the player has been given for his progress. */
      given: number[];
    };
  }
}

const byId = new Map(costumes.map((costume) => [costume.id, costume]));
/** Returns the costume and the number of stars that a table row stands for. */
const findRow = (row: number): { costume: Costume; star: number } | undefined => {
  // Reverses `rowOf`: row 35 is costume 3 with 5 stars. This works only while the number of stars
  // has a single digit.
  const costume = byId.get(Math.floor(row / 10));
  return costume && { costume, star: row % 10 };
};
const ownedBy = (role: Role, { id }: Costume) => role.costumes.owned.find((one) => one.id === id);
const canWear = ({ id }: Owned, card: number): boolean => !!byId.get(id)?.cards.includes(card);
const rowOf = ({ id, star }: Owned): number => 10 * id + star;
/**
 * A costume is over in the very second in which its duration ends, so a timer set for exactly that
 * moment finds it expired.
 */
const isOver = (server: GameServer, { start, seconds }: Owned): boolean =>
  seconds > 0 && start + seconds <= server.seconds;

// All owned costumes that fit the hero count, whether worn or not. That is why wearing and taking
// off do not send a new strength.
registerHeroStrength((role, hero) =>
  role.costumes.owned
    .filter((one) => canWear(one, heroCard(hero).id))
    .map((one) => attributesAt(byId.get(one.id) as Costume, one.star))
    .join('|'),
);
registerStrength('costumes', (role) => charmRows.rows[role.costumes.charmLevel].$_attr);

/** Marks a costume as worn. Other costumes that the same heroes can wear are taken off. */
function wear({ costumes: { owned } }: Role, chosen: Owned): void {
  const cards = byId.get(chosen.id)?.cards ?? [];
  // The chosen costume shares its cards with itself, so the same assignment switches it on and its
  // rivals off. Costumes for other heroes keep their state.
  for (const costume of owned) if (cards.some((card) => canWear(costume, card))) costume.isWorn = costume === chosen;
}

/**
 * The client gets the start and the whole duration, not the seconds that remain.
 */
const infoOf = (one: Owned) =>
  new DressInfoData({
    id: rowOf(one),
    $_isWear: Number(one.isWorn),
    $_startTime: one.start,
    $_timeLeft: one.seconds,
  });
const stateOf = ({ costumes: own, values }: Role) => ({
  $_infos: own.owned.map(infoOf),
  $_charmAll: values.f_charm,
  $_charmLv: own.charmLevel,
  $_charmAward: own.claimed,
});

/** Stores the worn costume with each hero, so that the hero is shown with it everywhere. */
function storeWornCostumes(
  server: GameServer,
  role: Role,
  heroes: readonly Thing[] = itemsOf(role).filter(isHero),
): void {
  for (const hero of heroes) {
    const worn = role.costumes.owned.find((one) => one.isWorn && canWear(one, heroCard(hero).id));
    // Row 0 means that the hero wears no costume. The row includes the stars, so an upgrade of a
    // worn costume from row 31 to 32 also has to be stored.
    const row = worn ? rowOf(worn) : 0;
    // Heroes that already have the right row are skipped, so the function can be called after any
    // change without causing needless item updates.
    if (extraOf(hero, ItemsConst.$_EXATTR_DRESS) !== row) {
      changeItem(server, role, hero, { extras: { [ItemsConst.$_EXATTR_DRESS]: row } });
    }
  }
}

/** Removes expired costumes. Returns true if there were any. */
function removeExpired(server: GameServer, role: Role): boolean {
  const { costumes: own } = role;
  const expired = own.owned.filter((one) => isOver(server, one));
  if (!expired.length) return false;
  own.owned = own.owned.filter((one) => !expired.includes(one));
  // This must follow the removal, because the worn costume is looked up among the remaining ones.
  // Sending the new state and strength is left to the caller.
  storeWornCostumes(server, role);
  return true;
}

// Players need further copies of a costume for its stars. The shop stops selling it to those who have all stars.
for (const item of costumeKinds.map(itemOf)) {
  // Compares items instead of ids, because the male and female versions of a costume share one
  // item.
  isUselessFor.set(item, (role) =>
    role.costumes.owned.some((one) => one.star >= STARS && itemOf(byId.get(one.id) as Costume) === item),
  );
}

export const costumeServer: Feature = (server) => {
  const { answer, push, rolePart, eachDay, onEnter, eachMinute, after, onGrowTo } = server;
  rolePart('costumes', () => ({ owned: [], charmLevel: 0, claimed: [], given: [] }));

  const sendState = (role: Role) => push(DressInfoCMD, stateOf(role), role);
  /** Sends the costumes, the changed heroes and the new power. */
  const sendChanges = (role: Role) => {
    sendState(role);
    storeWornCostumes(server, role);
    sendStrength(server, role);
  };
  const expireCostumes = (role: Role) => {
    // The minute check calls this for every role of the server, so nothing is sent unless a
    // costume was removed.
    if (!removeExpired(server, role)) return;
    sendStrength(server, role);
    sendState(role);
  };
  /** Makes the costumes expire on time, instead of at the next full minute. */
  const scheduleExpiry = (role: Role) => {
    // Timers are never cancelled. If a costume of 3 days (259200 seconds) is extended to 6, the
    // first timer still fires, but `isOver` then sees 518400 seconds and keeps the costume.
    for (const { start, seconds } of role.costumes.owned) {
      if (seconds) after(Math.max(0, start + seconds - server.seconds), () => expireCostumes(role));
    }
  };

  onEnter((role) => {
    // Expired costumes are removed before the state is sent, so the client does not receive them
    // on entering.
    removeExpired(server, role);
    sendState(role);
    scheduleExpiry(role);
  });
  // This includes roles that are offline, because other players see their costumes.
  eachMinute((serverId) => {
    for (const role of server.world.roles) if (role.server === serverId) expireCostumes(role);
  });
  // A hero that is added or changed later gets the costume already worn for its card, without
  // going through all the other heroes.
  followThings(server, (role, thing) => {
    if (isHero(thing)) storeWornCostumes(server, role, [thing]);
  });

  const mailCostume = (role: Role, costume: Costume) =>
    sendMail(server, role.id, {
      title: '获得新时装',
      text: `${sourceOf(costume).from}，获得时装“${costume.name}”。`,
      gains: `item,${itemOf(costume)},1`,
    });
  onValuesChanged(server, (role) => {
    // While costumes are locked, nothing is marked as given. What the player has reached by then
    // is mailed at the first change of values after they open.
    if (!isOpen(server, role, OpenCVO.$_DRESS)) return;
    const { given } = role.costumes;
    for (const costume of costumeKinds) {
      if (given.includes(costume.id) || !hasReached(sourceOf(costume), role.values)) continue;
      // Marked before mailing, so that a change of values in the meantime cannot give the costume
      // twice.
      given.push(costume.id);
      mailCostume(role, costume);
    }
  });
  eachDay((role) => {
    if (!isOpen(server, role, OpenCVO.$_DRESS)) return;
    // Day 11 after the opening leaves 4 and sends the costume with weekday 4. Costumes without a
    // weekday never match.
    const day = server.openDayOf(role) % 7;
    for (const costume of costumeKinds) if (sourceOf(costume).weekday === day) mailCostume(role, costume);
  });

  /** Returns false if only main roles of the other sex can wear the costume. */
  const fitsSex = (role: Role, { cards }: Costume) => cards[0] > 100 || cardOf(cards[0]).sex === role.values.$_career;

  answer(DressActiveCMD, (role, { id, $_itemId }) => {
    const found = findRow(id);
    const result = ($_isDone: number) => ({ id, $_itemId, $_isDone });
    const refuseFor = (refusal: number) => {
      refuse(server, role, refusal);
      return result(0);
    };
    // `id` is a table row, and only the row with one star can be activated. The item must belong
    // to that same costume, since both numbers come from the client.
    if (found?.star !== 1 || itemOf(found.costume) !== $_itemId || !fitsSex(role, found.costume))
      return refuseFor(Refusal.WRONG);
    if (!isOpen(server, role, OpenCVO.$_DRESS)) return refuseFor(Refusal.LEVEL);
    const { costume } = found;
    const { days = 0 } = sourceOf(costume);
    // An expired entry has to go first. Otherwise the new days would be added to its old start and
    // be partly or wholly in the past.
    expireCostumes(role);
    const existing = ownedBy(role, costume);
    // A permanent costume cannot be activated twice. Further copies are for its stars.
    if (existing && !days) return refuseFor(Refusal.IMPOSSIBLE);
    // Paying comes after all other checks, so a refused request costs nothing.
    if (!spend(server, role, `item,${$_itemId},1`)) return refuseFor(Refusal.ITEMS);
    // The start stays the same and only the duration grows, so time that is left is not lost.
    if (existing) existing.seconds += days * DAY;
    else {
      role.costumes.owned.push({ id: costume.id, star: 1, isWorn: false, start: server.seconds, seconds: days * DAY });
      // Temporary costumes have a charm of 0 and give no reward here.
      if (charmOf(costume)) reward(server, role, `charm,${charmOf(costume)}`);
    }
    scheduleExpiry(role);
    sendChanges(role);
    return result(1);
  });
  answer(DressWearCMD, (role, { id }) => {
    // Without this, a costume that has just run out could still be put on.
    expireCostumes(role);
    const owned = role.costumes.owned.find((costume) => rowOf(costume) === id);
    if (!owned) return { id, $_result: Refusal.EXPIRED };
    wear(role, owned);
    sendState(role);
    storeWornCostumes(server, role);
    return { id, $_result: 0 };
  });
  answer(DressStripCMD, (role, { id }) => {
    const owned = role.costumes.owned.find((costume) => rowOf(costume) === id);
    if (owned) owned.isWorn = false;
    // The state is sent even if the costume was not found, which corrects a client that still
    // shows it.
    sendState(role);
    storeWornCostumes(server, role);
    return { id, $_result: owned ? 0 : Refusal.EXPIRED };
  });
  answer(DressUpgradeCMD, (role, { id }) => {
    const owned = role.costumes.owned.find((costume) => rowOf(costume) === id);
    const costume = owned && byId.get(owned.id);
    if (!owned || !costume) return { id, $_result: Refusal.WRONG };
    if (owned.seconds || owned.star >= STARS) return { id, $_result: Refusal.IMPOSSIBLE };
    // The cost is that of the next star. For quality 5, going from 2 to 3 stars takes (3 - 1) * 5
    // * (5 - 3) = 20 threads.
    const thread = `item,${THREAD},${threadCost(costume, owned.star + 1)}`;
    // Use a copy of the costume or, if there is none, the item that can replace a copy of any costume.
    if (![itemOf(costume), PIECE].some((item) => spend(server, role, `item,${item},1|${thread}`))) {
      return { id, $_result: Refusal.ITEMS };
    }
    // The costume now has a different row id, so the client needs the new state before it can
    // refer to it again. The reply repeats the old id.
    owned.star++;
    reward(server, role, `charm,${charmOf(costume)}`);
    sendChanges(role);
    return { id, $_result: 0 };
  });

  answer(DressCharmCMD, (role) => {
    // Each request raises the level by one, and charm is compared but not spent. With 40 charm, a
    // role at level 0 can ask twice: level 1 needs 10 and level 2 needs 35.
    const next = charmRows.rows[role.costumes.charmLevel + 1];
    if (!next) return { $_result: Refusal.IMPOSSIBLE };
    if (role.values.f_charm < next.$_cost) return { $_result: Refusal.NOT_DONE };
    role.costumes.charmLevel++;
    sendState(role);
    sendStrength(server, role);
    return { $_result: 0 };
  });
  answer(DressCharmAwardCMD, (role, { lv }) => {
    const { charmLevel, claimed } = role.costumes;
    // Level 0 and levels without an award are left out, so they cannot be claimed.
    const rewards = charmRows.rows.flatMap(({ $_award: gains }, id) => {
      return gains && id ? { id, gains, isReached: id <= charmLevel } : [];
    });
    const refusal = claim(server, role, { claimed, rewards }, lv);
    if (!refusal) sendState(role);
    return { lv, $_result: refusal };
  });

  onGrowTo((role, level) => {
    role.costumes = { owned: [], charmLevel: 0, claimed: [], given: [] };
    if (!isOpen(server, role, OpenCVO.$_DRESS)) return;
    const values = { ...role.values, f_level: level };
    const reached = costumes.filter((costume) => hasReached(sourceOf(costume), values));
    // Costumes that come with the new level count as given, so they are not mailed as well.
    role.costumes.given = reached.map(({ id }) => id);
    let charm = 0;
    // The role wears the best costumes it has.
    for (const costume of reached.filter((one) => fitsSex(role, one)).sort((a, b) => b.grade - a.grade)) {
      // Level 72 gives a costume of quality 4 1 + floor(32 / 16) = 3 stars, and one of quality 5
      // gets 2. Below level 40 the result can drop under 1, which is why 1 is enforced below.
      const star = Math.min(STARS, 1 + Math.floor((level - 40) / (8 * (costume.grade - 2))));
      const isWorn = !role.costumes.owned.some((one) => one.isWorn && costume.cards.some((card) => canWear(one, card)));
      role.costumes.owned.push({ id: costume.id, star: Math.max(1, star), isWorn, start: server.seconds, seconds: 0 });
      charm += charmOf(costume) * Math.max(1, star);
    }
    role.values.f_charm = charm;
    // The role can reach one more charm level. It has not claimed the reward of its present level, if there is one.
    const lastReached = charmRows.rows.findLastIndex(({ $_cost }) => $_cost <= charm);
    // With 130 charm, the last row within reach is level 4 (120), so the role is put at level 3.
    role.costumes.charmLevel = Math.max(0, lastReached - 1);
    role.costumes.claimed = charmRows.rows.slice(1, lastReached - 1).flatMap(({ lv, $_award }) => ($_award ? lv : []));
    for (const hero of itemsOf(role).filter(isHero)) {
      const worn = role.costumes.owned.find((one) => one.isWorn && canWear(one, heroCard(hero).id));
      if (worn) changeItem(server, role, hero, { extras: { [ItemsConst.$_EXATTR_DRESS]: rowOf(worn) } });
    }
  });

  server.onCollect('claim', ({ role, ask, repeat }) => {
    // Levels are raised first, because the loop below reads `charmLevel` and should include the
    // levels just gained.
    repeat(DressCharmCMD, {});
    for (let lv = 1; lv <= role.costumes.charmLevel; lv++) ask(DressCharmAwardCMD, { lv });
  });
};

adminCommands.push({
  type: '成长',
  cmd: 'costume',
  desc: '穿上时装 编号 剩余秒数',
  example: 'costume 3 60',
  // Without a number of seconds, the costume is permanent. An unknown id or an invalid duration
  // returns the list of ids and names instead.
  run(server, role, id, left = 0) {
    const costume = byId.get(id);
    if (!costume || !Number.isInteger(left) || left < 0)
      return costumes.map((one) => `${one.id} ${one.name}`).join(' ');
    // The old entry is dropped to keep one per costume, which also resets its stars to 1.
    role.costumes.owned = role.costumes.owned.filter((one) => one.id !== id);
    const worn = { id, star: 1, isWorn: true, start: server.seconds, seconds: left };
    role.costumes.owned.push(worn);
    wear(role, worn);
    server.push(DressInfoCMD, stateOf(role), role);
    storeWornCostumes(server, role);
    sendStrength(server, role);
    return costume.name;
  },
});
