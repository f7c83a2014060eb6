import type { Ask } from '../../../src/core/net/message';
import { EqmLabel, WearType } from '../../../src/hero/equipment/EqmConst';
import {
  EqmAllComposeCMD,
  EqmBaowuSkillCMD,
  EqmBaowuSkillDressCMD,
  EqmBaowuSkillDropCMD,
  EqmComposeCMD,
  EqmDashiActiveCMD,
  EquipJinglianCMD,
  EquipOneKeyWearCMD,
  EquipQianghuaCMD,
  EquipWearChangeCMD,
  EquipWearCMD,
} from '../../../src/hero/equipment/messages';
import { ItemsConst } from '../../../src/items/stores/ItemsConst';
import { findGood } from '../../content/goods';
import { treasureSkillItem } from '../../content/ids';
import type { Collector } from '../../core/collector';
import { countDeed } from '../../core/deeds';
import { Refusal } from '../../core/errorCodes';
import { amountHeld, reward, showGains, spend } from '../../core/values';
import { spentOn } from '../../items/recycle/growth';
import { kindOf } from '../../items/stores/kinds';
import {
  changeItem,
  extraOf,
  findItem,
  followThings,
  giveItem,
  itemsOf,
  type Thing,
  takeItem,
} from '../../items/stores/things';
import type { Feature, GameServer } from '../../server/GameServer';
import type { Role } from '../../server/World';
import { fightersOf } from '../lineup/strength';
import { kindOfSlot, MAX_LEVELS } from './balance';
import { labelOf, losses, pairOf, skills, steps } from './tables';
import { growRole, isSlotOpen, masterOf, qualityOf, roll, slotOf, wornAt } from './worn';

const { $_EXATTR_LEV, $_EXATTR_REFINE, $_EXATTR_BAOWU_SKILL_DRESS, $_EXATTR_BAOWU_SKILL_OPEN } = ItemsConst;
const POSITIONS = 5;
/** In the step `spendRest`, a test role strengthens its equipment only while it has more coins than this. */
const COIN_RESERVE = 300_000;

const isPiece = (thing: Thing): boolean => kindOf(thing.item).group === ItemsConst.$_GROUP_EQUIP && slotOf(thing) <= 6;
const inSlot = (role: Role, position: number, slot: number): Thing | undefined =>
  wornAt(role, position).find((thing) => slotOf(thing) === slot);
const hasHero = (role: Role, position: number): boolean =>
  position >= 1 &&
  position <= POSITIONS &&
  itemsOf(role).some((thing) => thing.pos === position && kindOf(thing.item).group === ItemsConst.$_GROUP_HERO);

// Levelling up

interface LevelKind {
  /** Id of the item attribute that contains the level. */
  level: number;
  /** The highest level is this number times the value in `MAX_LEVELS`. */
  share: number;
  isStrengthen: boolean;
}
const strengthen: LevelKind = { level: $_EXATTR_LEV, share: 1, isStrengthen: true };
const refine: LevelKind = { level: $_EXATTR_REFINE, share: 0.1, isStrengthen: false };

const costsOf = (thing: Thing, { isStrengthen }: LevelKind) => {
  const isTreasure = ItemsConst.f_isBaowu(slotOf(thing));
  if (isStrengthen) return isTreasure ? losses.bwQh : losses.eqmQh;
  return isTreasure ? losses.bwJl : losses.eqmJl;
};
const maxLevelOf = (thing: Thing, { share }: LevelKind): number =>
  MAX_LEVELS[kindOfSlot(slotOf(thing))][qualityOf(thing)] * share;
/**
 * Returns the cost of a level, or undefined if the piece cannot reach it. `copies` is the number of copies of the piece
 * that the level also costs, and `roleLevel` is the role level that it requires.
 */
function costOf(
  thing: Thing,
  kind: LevelKind,
  level: number,
): { cost: string; copies: number; roleLevel: number } | undefined {
  const row = level <= maxLevelOf(thing, kind) && costsOf(thing, kind).rows.find((r) => r.$_level === level);
  if (!row) return undefined;
  const copies = '$_selfCnt' in row ? Number(row.$_selfCnt) : 0;
  return { cost: row[`$_cost${qualityOf(thing) as 2}`], copies, roleLevel: row.$_roleLev };
}

function levelUp(server: GameServer, role: Role, ids: readonly number[], kind: LevelKind): { $_eqmIds: number[] } {
  const $_eqmIds = ids.filter((id) => {
    const thing = findItem(role, id);
    if (!thing || !isPiece(thing)) return false;
    const level = extraOf(thing, kind.level) + 1;
    const { cost, copies = 0, roleLevel = 0 } = costOf(thing, kind, level) ?? {};
    const spare = copiesOf(role, thing.item).filter((copy) => copy !== thing);
    const refusal = !cost
      ? Refusal.IMPOSSIBLE
      : role.values.f_level < roleLevel
        ? Refusal.LEVEL
        : spare.length < copies
          ? Refusal.ITEMS
          : 0;
    if (refusal) server.noteResult(refusal);
    if (!cost || refusal || !spend(server, role, cost)) return false;
    const refunds = usePieces(server, role, spare.slice(0, copies));
    if (refunds.length) showGains(server, role, refunds.join('|'));
    const before = masterLevel(role, thing, kind);
    changeItem(server, role, thing, { extras: { [kind.level]: level } });
    sendMaster(server, role, thing, kind, before);
    return true;
  });
  if (kind.isStrengthen && $_eqmIds.length) countDeed(server, role, 'strengthen', $_eqmIds.length);
  return { $_eqmIds };
}

/**
 * Returns the master level of the position that wears the piece, or 0 if there is none. Master levels are a bonus for
 * levelling up all equipment or all treasures of a position.
 */
const masterLevel = (role: Role, thing: Thing, { isStrengthen }: LevelKind): number =>
  (thing.pos && masterOf(role, thing.pos, kindOfSlot(slotOf(thing)), isStrengthen)?.id) || 0;
function sendMaster(server: GameServer, role: Role, thing: Thing, kind: LevelKind, $_oldLev: number): void {
  const $_newLev = masterLevel(role, thing, kind);
  if ($_newLev <= $_oldLev) return;
  const attributes = { $_oldAttrs: new Map(), $_newAttrs: new Map() };
  const group = { $_eqmType: slotOf(thing), $_isQianghua: kind.isStrengthen };
  server.push(EqmDashiActiveCMD, { ...group, $_oldLev, $_newLev, ...attributes }, role);
}

// Putting on and taking off

const takeOff = (server: GameServer, role: Role, thing: Thing) =>
  changeItem(server, role, thing, { store: ItemsConst.$_BAG, pos: 0 });

/**
 * Moves the strengthening level and the refining level from `old` to `thing` if `thing` has neither. If one of them is
 * too high for `thing`, `old` keeps it.
 */
function takeLevels(thing: Thing, old: Thing): void {
  const kinds = [strengthen, refine];
  if (kinds.some(({ level }) => extraOf(thing, level))) return;
  const taken = kinds.filter((kind) => extraOf(old, kind.level) <= maxLevelOf(thing, kind)).map(({ level }) => level);
  const isTaken = ({ $_type }: { $_type: number }) => taken.includes($_type);
  thing.extras = [...thing.extras.filter((extra) => !isTaken(extra)), ...old.extras.filter(isTaken)];
  old.extras = old.extras.filter((extra) => !isTaken(extra));
}
function putOn(server: GameServer, role: Role, position: number, thing: Thing, withLevels: boolean): void {
  const old = inSlot(role, position, slotOf(thing));
  if (old && withLevels) takeLevels(thing, old);
  if (old) takeOff(server, role, old);
  changeItem(server, role, thing, { store: ItemsConst.$_EQUIE, pos: position });
}
function wear(server: GameServer, role: Role, position: number, id: number, type: number): void {
  const thing = findItem(role, id);
  if (!thing || !isPiece(thing)) return;
  if (type === WearType.OFF) {
    if (thing.store === ItemsConst.$_EQUIE && thing.pos === position) takeOff(server, role, thing);
  } else if (thing.store === ItemsConst.$_BAG && hasHero(role, position)) {
    putOn(server, role, position, thing, type === WearType.ON_WITH_LEVELS);
  }
}

type Wearing = Ask<EquipWearCMD>;
/**
 * Features with other positions than those of the line-up, such as the equipment of spirits, add a handler. It returns
 * true if it has handled the request.
 */
export const wearHandlers: ((server: GameServer, role: Role, wearing: Wearing) => boolean)[] = [];

// Composing

/** Returns the pieces with this item id in the bag. Those with levels or skills come last. */
function copiesOf(role: Role, item: number): Thing[] {
  const upgradeCount = (thing: Thing) => spentOn(thing).length;
  return itemsOf(role, item)
    .filter((thing) => thing.store === ItemsConst.$_BAG)
    .sort((a, b) => upgradeCount(a) - upgradeCount(b));
}
/** Removes the pieces and refunds what was spent on them. Returns the refunds. */
function usePieces(server: GameServer, role: Role, pieces: readonly Thing[]): string[] {
  const refunds = pieces.flatMap((thing) => spentOn(thing));
  for (const thing of pieces) changeItem(server, role, thing, { count: 0 });
  if (refunds.length) reward(server, role, refunds.join('|'));
  return refunds;
}
type Step = (typeof steps.rows)[number];
/** Composes `count` pieces. Returns the refunds for the used copies, or undefined if the role cannot pay. */
function compose(server: GameServer, role: Role, step: Step, count: number): string[] | undefined {
  const copies = copiesOf(role, step.$_itemId);
  const used = count * step.$_costNum;
  if (copies.length < used) server.noteResult(Refusal.ITEMS);
  if (count < 1 || copies.length < used || !spend(server, role, step.$_cost, count)) return undefined;
  const refunds = usePieces(server, role, copies.slice(0, used));
  giveItem(server, role, step.$_nextId, count);
  countDeed(server, role, 'composeEquipment', count);
  return refunds;
}

// Sockets

const openSocketCount = (treasure: Thing): number =>
  pairOf(EqmLabel.FIRST_SOCKETS, qualityOf(treasure)) + extraOf(treasure, $_EXATTR_BAOWU_SKILL_OPEN);
const insertedSkills = (treasure: Thing) =>
  treasure.extras.filter(({ $_type }) => $_type === $_EXATTR_BAOWU_SKILL_DRESS);
const skillOf = (id: number) => skills.find(id);

/** Puts a skill into a socket, or removes it if `skill` is 0. The old skill returns to the bag. */
function setSkill(server: GameServer, role: Role, treasure: Thing, socket: number, skill: number): void {
  const others = insertedSkills(treasure).filter(({ $_target }) => $_target !== socket);
  const old = insertedSkills(treasure).find(({ $_target }) => $_target === socket)?.$_value;
  const entry = { $_type: $_EXATTR_BAOWU_SKILL_DRESS, $_target: socket, $_value: skill, $_desc: '' };
  changeItem(server, role, treasure, { rolled: [...others, entry] });
  if (old) giveItem(server, role, treasureSkillItem(old));
}

function openSocket(server: GameServer, role: Role, treasure: Thing): number {
  /** Number of sockets that the player has opened, including this one. */
  const openedCount = extraOf(treasure, $_EXATTR_BAOWU_SKILL_OPEN) + 1;
  if (openedCount > pairOf(EqmLabel.MORE_SOCKETS, qualityOf(treasure))) return Refusal.IMPOSSIBLE;
  const price = `item,${labelOf(EqmLabel.OPEN_ITEM)},${pairOf(EqmLabel.OPEN_COUNTS, openedCount)}`;
  if (!spend(server, role, price)) return Refusal.ITEMS;
  changeItem(server, role, treasure, { extras: { [$_EXATTR_BAOWU_SKILL_OPEN]: openedCount } });
  return 0;
}
function dress(server: GameServer, role: Role, treasure: Thing, socket: number, id: number): number {
  const skill = skillOf(id);
  const fits = skill && (!skill.$_typeLimit || skill.$_typeLimit === slotOf(treasure));
  const hasSameType = insertedSkills(treasure).some(
    (d) => d.$_target !== socket && skillOf(d.$_value)?.$_type === skill?.$_type,
  );
  if (!fits || hasSameType || socket < 1 || socket > openSocketCount(treasure)) return Refusal.IMPOSSIBLE;
  if (!takeItem(server, role, skill.$_itemId)) return Refusal.ITEMS;
  setSkill(server, role, treasure, socket, id);
  return 0;
}
/** Removes the skill from a socket. This costs items called tongs. The role pays diamonds for those that it lacks. */
function drop(server: GameServer, role: Role, treasure: Thing, socket: number): number {
  const skill = skillOf(insertedSkills(treasure).find(({ $_target }) => $_target === socket)?.$_value ?? 0);
  const tongs = findGood(Number(labelOf(EqmLabel.DROP_ITEM)));
  if (!skill || !tongs) return Refusal.IMPOSSIBLE;
  const needed = pairOf(EqmLabel.DROP_COUNTS, skill.$_color);
  const owned = Math.min(needed, amountHeld(role, tongs));
  const price = `gold,${(needed - owned) * Number(labelOf(EqmLabel.DROP_PRICE))}|item,${tongs.id},${owned}`;
  if (!spend(server, role, price)) return Refusal.ITEMS;
  setSkill(server, role, treasure, socket, 0);
  return 0;
}

export const equipmentServer: Feature = (server) => {
  const { answer, onGrowTo } = server;
  followThings(server, (role, thing) => roll(server, role, thing));
  onGrowTo((role, level) => growRole(server, role, level));

  answer(EquipWearCMD, (role, wearing) => {
    if (wearHandlers.some((run) => run(server, role, wearing))) return;
    const { $_itemPos, $_eqmId, $_wearType } = wearing;
    wear(server, role, $_itemPos, $_eqmId, $_wearType);
  });
  answer(EquipOneKeyWearCMD, (role, { $_heroPos, $_eqmIds, $_wearType }) => {
    for (const id of $_eqmIds) wear(server, role, $_heroPos, id, $_wearType);
  });
  answer(EquipWearChangeCMD, (role, { $_eqmId, $_toHeroPos }) => {
    const thing = findItem(role, $_eqmId);
    if (!thing?.pos || !isPiece(thing) || !hasHero(role, $_toHeroPos)) return Refusal.IMPOSSIBLE;
    const old = inSlot(role, $_toHeroPos, slotOf(thing));
    const { pos } = thing;
    if (old) takeOff(server, role, old);
    changeItem(server, role, thing, { pos: $_toHeroPos });
    // If both positions wear a piece, they swap.
    if (old) changeItem(server, role, old, { store: ItemsConst.$_EQUIE, pos });
    return undefined;
  });

  answer(EquipQianghuaCMD, (role, { $_eqmIds }) => levelUp(server, role, $_eqmIds, strengthen));
  answer(EquipJinglianCMD, (role, { $_eqmIds }) => levelUp(server, role, $_eqmIds, refine));

  answer(EqmComposeCMD, (role, { id, $_count }) => {
    const step = steps.rows.find((row) => row.$_nextId === id);
    const refunds = step && compose(server, role, step, $_count);
    if (refunds) showGains(server, role, [`item,${id},${$_count}`, ...refunds].join('|'));
    return { id, $_count, $_isDone: !!refunds };
  });
  answer(EqmAllComposeCMD, (role, { $_part }) => {
    const chain = steps.rows.filter((row) => row.$_part === $_part);
    const count = ({ $_nextId }: Step) => itemsOf(role, $_nextId).length;
    const before = chain.map(count);
    const returned: string[] = [];
    for (const step of chain) {
      for (let refunds = compose(server, role, step, 1); refunds; refunds = compose(server, role, step, 1))
        returned.push(...refunds);
    }
    // Leave out pieces that were composed and then used up to compose better ones.
    const gains = chain.flatMap((step, i) => {
      const more = count(step) - before[i];
      return more > 0 ? `item,${step.$_nextId},${more}` : [];
    });
    if (gains.length) showGains(server, role, [...gains, ...returned].join('|'));
    return { $_part };
  });

  const withTreasure = (role: Role, id: number, change: (treasure: Thing) => number): { $_result: number } => {
    const treasure = findItem(role, id);
    return { $_result: treasure && ItemsConst.f_isBaowu(slotOf(treasure)) ? change(treasure) : Refusal.IMPOSSIBLE };
  };
  answer(EqmBaowuSkillCMD, (role, ask) => ({
    $_bagType: ask.$_bagType,
    $_baowuPos: ask.$_baowuPos,
    ...withTreasure(role, ask.$_baowuPos, (treasure) => openSocket(server, role, treasure)),
  }));
  answer(EqmBaowuSkillDressCMD, (role, { $_bagType, $_baowuPos, $_position, $_skillId }) => ({
    $_bagType,
    $_baowuPos,
    $_position,
    $_skillId,
    ...withTreasure(role, $_baowuPos, (treasure) => dress(server, role, treasure, $_position, $_skillId)),
  }));
  answer(EqmBaowuSkillDropCMD, (role, { $_bagType, $_baowuPos, $_position }) => ({
    $_bagType,
    $_baowuPos,
    $_position,
    ...withTreasure(role, $_baowuPos, (treasure) => drop(server, role, treasure, $_position)),
  }));

  const wornPieces = (role: Role) => itemsOf(role).filter((thing) => thing.pos && isPiece(thing));
  /**
   * Raises the worn pieces of a test role in turn, one level at a time. Leaves out a piece as soon as it cannot rise
   * any more or `mayLevelUp` returns false for it.
   */
  const levelUpEvenly = (
    { role, ask }: Collector,
    { level, isStrengthen }: LevelKind,
    mayLevelUp = (_: Thing) => true,
  ) => {
    let pieces = wornPieces(role);
    while (pieces.length) {
      pieces = pieces.filter((piece) => {
        const before = extraOf(piece, level);
        if (mayLevelUp(piece)) ask(isStrengthen ? EquipQianghuaCMD : EquipJinglianCMD, { $_eqmIds: [piece.id] });
        return extraOf(piece, level) > before;
      });
    }
  };
  server.onCollect('improve', (collector) => {
    const { role, ask } = collector;
    for (const $_part of ItemsConst.$_EQM_TYPE_LIST_EQM) ask(EqmAllComposeCMD, { $_part });
    levelUpEvenly(collector, strengthen, (piece) => extraOf(piece, $_EXATTR_LEV) < role.values.f_level);
    levelUpEvenly(collector, refine);
  });
  server.onCollect('equip', ({ role, ask }) => {
    const worthOf = (thing?: Thing) => (thing && findGood(thing.item)?.worth) || 0;
    for (const { pos } of fightersOf(role)) {
      for (const slot of [...ItemsConst.$_EQM_TYPE_LIST_EQM, ...ItemsConst.$_EQM_TYPE_LIST_BW]) {
        const [best] = itemsOf(role)
          .filter((piece) => isPiece(piece) && slotOf(piece) === slot && !piece.pos)
          .sort((a, b) => worthOf(b) - worthOf(a));
        if (isSlotOpen(role, pos, slot) && worthOf(best) > worthOf(inSlot(role, pos, slot)))
          ask(EquipWearCMD, { $_itemPos: pos, $_eqmId: best.id, $_wearType: WearType.ON_WITH_LEVELS });
      }
    }
  });
  server.onCollect('spendRest', (collector) => {
    levelUpEvenly(collector, strengthen, () => collector.role.values.f_coin > COIN_RESERVE);
    levelUpEvenly(collector, refine);
  });
};
