import { FULL_RATE } from '../../../src/core/config/rates';
import { ItemsConst, TREASURE_LEVEL, TREASURE_STAR } from '../../../src/items/stores/ItemsConst';
import { findGood } from '../../content/goods';
import { piece } from '../../content/ids';
import { starOf } from '../../items/recycle/growth';
import { kindOf } from '../../items/stores/kinds';
import { changeItem, extraOf, itemsOf, type Thing } from '../../items/stores/things';
import type { GameServer } from '../../server/GameServer';
import type { Role } from '../../server/World';
import { valuesOf } from '../attributes/tables';
import { registerStrength } from '../lineup/strength';
import { type EquipmentKind, kindOfSlot, MAX_LEVELS, refineRate, strengthenRate } from './balance';
import { bases, masterRows, ROLLED, rolls, skills, suits, TREASURE_LEVELS } from './tables';

const { $_EXATTR_LEV, $_EXATTR_REFINE, $_EXATTR_ATTR, $_EXATTR_BAOWU_SKILL_DRESS } = ItemsConst;

export const slotOf = (thing: Thing): number => kindOf(thing.item).type;
export const qualityOf = (thing: Thing): number => findGood(thing.item)?.quality ?? 0;
/** Returns the pieces that a battle position wears, optionally only the equipment or only the treasures. */
export const wornAt = (role: Role, position: number, kind?: EquipmentKind): Thing[] =>
  itemsOf(role).filter(
    (thing) =>
      thing.store === ItemsConst.$_EQUIE && thing.pos === position && (!kind || kindOfSlot(slotOf(thing)) === kind),
  );

/**
 * Returns the row of a position's master level, or undefined if it has none. A master level is a bonus that the
 * position gets when all its equipment or all its treasures have reached a certain level.
 */
export function masterOf(role: Role, position: number, kind: EquipmentKind, isStrengthen: boolean) {
  const worn = wornAt(role, position, kind);
  const slots = kind === 'treasures' ? ItemsConst.$_EQM_TYPE_LIST_BW : ItemsConst.$_EQM_TYPE_LIST_EQM;
  const levels = worn.map((thing) => extraOf(thing, isStrengthen ? $_EXATTR_LEV : $_EXATTR_REFINE));
  const { eqmQh, bwQh, eqmJl, bwJl } = masterRows;
  const [strengthening, refining] = kind === 'treasures' ? [bwQh, bwJl] : [eqmQh, eqmJl];
  if (worn.length < slots.length) return undefined;
  return (isStrengthen ? strengthening : refining).rows.findLast((row) => row.$_needLev <= Math.min(...levels));
}

/** Multiplies the values in an attribute text by a rate per 10,000. */
const multiply = (text: string, rate: number): string =>
  text.replace(/,(\d+)/g, (_, value) => `,${Math.floor((Number(value) * rate) / FULL_RATE)}`);

function attributesOf(thing: Thing): string[] {
  const row = bases.rows.find((base) => base.$_itemBase === thing.item);
  const insertedSkills = thing.extras.filter(({ $_type }) => $_type === $_EXATTR_BAOWU_SKILL_DRESS);
  const randomAttributes = thing.extras.filter(({ $_type }) => $_type === $_EXATTR_ATTR);
  return [
    findGood(thing.item)?.row?.$_attr ?? '',
    multiply(row?.$_qhAttrVO ?? '', strengthenRate(extraOf(thing, $_EXATTR_LEV))),
    multiply(row?.$_jlAttrVO ?? '', refineRate(extraOf(thing, $_EXATTR_REFINE))),
    ...randomAttributes.map(({ $_target, $_value }) => `${randomKeys.get($_target)},${$_value}`),
    ...insertedSkills.map(({ $_value }) => skills.find($_value)?.$_attr ?? ''),
  ];
}
function suitsOf(worn: readonly Thing[]): string[] {
  const counts = new Map<number, number>();
  for (const { item } of worn) {
    const suit = bases.rows.find((base) => base.$_itemBase === item)?.$_suitId ?? 0;
    counts.set(suit, (counts.get(suit) ?? 0) + 1);
  }
  return suits.rows
    .filter(({ $_suitId, $_count }) => (counts.get($_suitId) ?? 0) >= $_count)
    .map(({ $_attr }) => $_attr);
}

for (const kind of ['equipment', 'treasures'] as const) {
  registerStrength(kind, (role, position) => {
    const worn = wornAt(role, position, kind);
    const masters = [true, false].map((isStrengthen) => masterOf(role, position, kind, isStrengthen)?.$_attr ?? '');
    return [...worn.flatMap(attributesOf), ...suitsOf(worn), ...masters].filter(Boolean).join('|');
  });
}

/** Adds one random attribute to a new treasure of quality 4 or 5, and two to a new treasure of quality 6 or 7. */
export function roll(server: GameServer, role: Role, treasure: Thing): void {
  const quality = qualityOf(treasure);
  const row = rolls.find(quality);
  if (!treasure.count || !row || kindOfSlot(slotOf(treasure)) !== 'treasures' || extraOf(treasure, $_EXATTR_ATTR))
    return;
  const choices = row.$_attrStr.split('|');
  const added = Array.from({ length: quality > 5 ? 2 : 1 }, () => {
    const [entry] = choices.splice(Math.floor(server.random() * choices.length), 1);
    const [key, min, max] = entry.split(',');
    const $_value = Number(min) + Math.floor(server.random() * (Number(max) - Number(min) + 1));
    return { $_type: $_EXATTR_ATTR, $_target: valuesOf(`${key},1`)[0][0], $_value, $_desc: `${quality}` };
  });
  changeItem(server, role, treasure, { rolled: added });
}
/** Keys of the random attributes by attribute id. */
const randomKeys = new Map(ROLLED.map((key) => [valuesOf(`${key},1`)[0][0], key]));

/**
 * Returns false if the client locks the slot, because the hero at the position has too low a level (slot 5) or too few
 * stars (slot 6).
 */
export function isSlotOpen(role: Role, position: number, slot: number): boolean {
  const hero = itemsOf(role).find(
    ({ item, pos }) => pos === position && kindOf(item).group === ItemsConst.$_GROUP_HERO,
  );
  if (!hero) return false;
  return (slot !== 5 || extraOf(hero, $_EXATTR_LEV) >= TREASURE_LEVEL) && (slot !== 6 || starOf(hero) >= TREASURE_STAR);
}

/**
 * Gives a test role the equipment of an average player, but leaves out some of its last levels, so that the tester can
 * add them.
 */
export function growRole(server: GameServer, role: Role, level: number): void {
  const quality = Number(
    Object.entries(TREASURE_LEVELS).findLast(([, averageLevel]) => averageLevel <= level)?.[0] ?? 2,
  );
  for (const thing of itemsOf(role).filter(({ store }) => store === ItemsConst.$_EQUIE)) {
    const slot = slotOf(thing);
    if (slot > 6) continue;
    if (!isSlotOpen(role, thing.pos, slot)) {
      changeItem(server, role, thing, { count: 0 });
      continue;
    }
    const item = slot > 4 ? piece(slot, quality) : thing.item;
    const maxLevel = MAX_LEVELS[kindOfSlot(slot)][findGood(item)?.quality ?? 2];
    const strengthening = Math.min(maxLevel, level - (slot === thing.pos ? 3 : 0));
    const refining = Math.floor(Math.min(maxLevel, level) / 10) - (slot === thing.pos ? 1 : 0);
    thing.extras = [];
    const extras = { [$_EXATTR_LEV]: Math.max(0, strengthening), [$_EXATTR_REFINE]: Math.max(0, refining) };
    changeItem(server, role, thing, { item, extras });
  }
}
