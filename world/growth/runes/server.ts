import { OpenCVO } from '../../../src/core/config/OpenCVO';
import { FULL_RATE } from '../../../src/core/config/rates';
import * as messages from '../../../src/growth/runes/messages';
import { ShenwenInfo, XilianInfo } from '../../../src/growth/runes/records';
import { RollType, Strengthening } from '../../../src/growth/runes/ShenwenConst';
import { ItemsConst } from '../../../src/items/stores/ItemsConst';
import { findGood } from '../../content/goods';
import { pick } from '../../content/pseudoRandom';
import { adminCommands } from '../../core/admin';
import { countDeed } from '../../core/deeds';
import { Refusal } from '../../core/errorCodes';
import { isOpen } from '../../core/gates';
import { spend } from '../../core/values';
import { fightersOf, registerStrength } from '../../hero/lineup/strength';
import { changeItem, extraOf, followThings, giveItem, itemsOf, type Thing } from '../../items/stores/things';
import type { Feature, GameServer } from '../../server/GameServer';
import type { Role } from '../../server/World';
import * as tables from './tables';
import { rolledAttribute, typicalRune } from './typicalRune';

/** A slot: id and value of its rolled attribute, and of the last roll if it has not been accepted yet. 0 means none. */
interface Slot {
  type: number;
  value: number;
  newType: number;
  newValue: number;
}
interface RuneUpgrades {
  /** Experience within the current strengthening level. */
  exp: number;
  /** The slots. Do not rename this field, because saved roles contain it. */
  holes: Slot[];
}

declare module '../../server/World' {
  interface Role {
    /** Upgrades by kind of rune. The item contains the level, the rank and a copy of the accepted rolls. */
    runes: Record<number, RuneUpgrades>;
  }
}

const { $_EXATTR_LEV, $_EXATTR_PHASE, $_EXATTR_FIGHT_ATTRS } = ItemsConst;
/** Lowest value of a roll, relative to the highest one. */
const MIN_ROLL = 0.2;
/** Item that runes are composed of and upgraded with. */
const ESSENCE = 40_000_041;
/** Item that re-rolling costs. */
const STONE = 40_000_042;

const baseByItem = new Map(tables.bases.rows.map((base) => [base.id, base]));
const baseOf = ({ item }: Thing) => baseByItem.get(item);
/** Returns the rune of a kind. A role has at most one. */
const runeOf = (role: Role, kind: number): Thing | undefined =>
  itemsOf(role).find((thing) => baseOf(thing)?.$_index === kind);
const upgradesOf = (role: Role, kind: number): RuneUpgrades => {
  role.runes[kind] ??= { exp: 0, holes: [] };
  return role.runes[kind];
};

// Attributes of a rune, calculated as in the client

/** Multiplies each value of an attribute text such as "atk,100|hp,1200" by the `$_ratio` of a level or rank. */
const scaleAttributes = (text: string, { $_ratio = 0 } = {}): string =>
  text.replace(/,(\d+)/g, (_, value) => `,${Math.ceil((Number(value) * $_ratio) / FULL_RATE)}`);
const rankRow = (rank: number) => tables.ranks.rows.find(({ lv }) => lv === rank);

function attributesOf(thing: Thing): string[] {
  const base = baseOf(thing);
  if (!base) return [];
  const rank = extraOf(thing, $_EXATTR_PHASE);
  const level = tables.levels.rows.find(({ lv }) => lv === extraOf(thing, $_EXATTR_LEV));
  // The last rank of each grade unlocks a skill, but only when the rune has reached the next grade. In the last grade,
  // the skill is unlocked at once.
  const rankForSkill = rank >= base.$_maxLv && baseByItem.has(base.$_nextId) ? rank - 1 : rank;
  const skill = rankRow(rankForSkill - (rankForSkill % tables.RANKS_PER_GRADE))?.$_skillId;
  return [
    findGood(thing.item)?.row?.$_attr ?? '',
    scaleAttributes(base.$_strengAttr, level),
    scaleAttributes(base.$_lvUpAttr, rankRow(rank)),
    tables.skills.find(({ id }) => id === skill)?.$_attrVO ?? '',
    ...thing.extras
      .filter(({ $_type }) => $_type === $_EXATTR_FIGHT_ATTRS)
      .map(({ $_target, $_value }) => `${tables.keyOf($_target)},${$_value}`),
  ];
}
registerStrength('runes', (role, position) =>
  itemsOf(role)
    .filter((thing) => thing.pos === position)
    .flatMap(attributesOf)
    .filter(Boolean)
    .join('|'),
);

// Messages to the client

function runeInfo(role: Role, thing: Thing): ShenwenInfo {
  const { exp, holes } = upgradesOf(role, baseOf(thing)?.$_index ?? 0);
  return new ShenwenInfo({
    $_wearPos: thing.pos,
    $_itemId: thing.item,
    $_strengExp: exp,
    $_strengLv: extraOf(thing, $_EXATTR_LEV),
    $_jieLv: extraOf(thing, $_EXATTR_PHASE),
    $_xilianInfo: holes.map(
      ({ type, value, newType, newValue }, i) =>
        new XilianInfo({ $_index: i + 1, $_type: type, $_value: value, $_tempType: newType, $_tempValue: newValue }),
    ),
  });
}
/** Returns the accepted rolls as extra attributes of the item. */
const acceptedRolls = (slots: readonly Slot[]) =>
  slots.flatMap(({ type, value }, i) => (type ? [rolledAttribute(i + 1, type, value)] : []));

/** Adds the slots that the grade of the rune allows. */
function addSlots(role: Role, thing: Thing): void {
  const base = baseOf(thing);
  const { holes } = upgradesOf(role, base?.$_index ?? 0);
  while (holes.length < (base?.$_xilianNum ?? 0)) holes.push({ type: 0, value: 0, newType: 0, newValue: 0 });
}

// Player actions

/** Strengthens a rune by one level for essences and coins. Returns false if that is not possible. */
function strengthen(server: GameServer, role: Role, thing: Thing): boolean {
  const base = baseOf(thing);
  const level = extraOf(thing, $_EXATTR_LEV) + 1;
  const row = tables.levels.rows.find(({ lv }) => lv === level);
  if (!base || !row || level > base.$_maxStreng) return false;
  const upgrades = upgradesOf(role, base.$_index);
  const essences = Math.ceil(Math.max(0, row.exp - upgrades.exp) / tables.ESSENCE_EXP);
  if (!spend(server, role, `${row.$_material}|item,${ESSENCE},${essences}`)) return false;
  upgrades.exp += essences * tables.ESSENCE_EXP - row.exp;
  changeItem(server, role, thing, { extras: { [$_EXATTR_LEV]: level } });
  return true;
}

/**
 * Puts on a rune at a battle position, or takes off the one there if `item` is 0. If another hero wore the new rune, he
 * gets the replaced one. Returns 0 or the reason to refuse.
 */
function wear(server: GameServer, role: Role, position: number, item: number): number {
  const before = itemsOf(role).find((thing) => thing.pos === position && baseOf(thing));
  const wanted = item ? itemsOf(role, item).find((thing) => baseOf(thing)) : undefined;
  const hasHero = fightersOf(role).some(({ pos }) => pos === position);
  const isPossible = item ? wanted && hasHero && isOpen(server, role, OpenCVO.$_SHENWEN_QIANGHUA) : before;
  if (!isPossible) return Refusal.IMPOSSIBLE;
  const oldPosition = wanted?.pos ?? 0;
  if (before && before !== wanted) changeItem(server, role, before, { pos: oldPosition });
  if (wanted) changeItem(server, role, wanted, { pos: position });
  return 0;
}

/** Rolls a random attribute for the `nth` slot. Its value is between 20 and 100 % of the grade's highest one. */
function roll(server: GameServer, base: NonNullable<ReturnType<typeof baseOf>>, slot: Slot, nth: number): void {
  const choices = tables.rolls.rows.filter((row) => row.nth === nth);
  slot.newType = pick(choices, server.random()).id;
  // The exponent makes high values rare.
  const part = MIN_ROLL + (1 - MIN_ROLL) * server.random() ** 1.5;
  slot.newValue = Math.max(1, Math.floor((tables.fullValue(nth, slot.newType) * part * base.$_xilianEff) / FULL_RATE));
}

export const runeServer: Feature = (server) => {
  const { answer, onEnter, onGrowTo, push, rolePart } = server;
  rolePart('runes', () => ({}));
  /**
   * Returns the runes of a role. The table has several rows for each kind of rune, one for each grade. Only the row of
   * the last grade is used, so that each rune is returned once.
   */
  const runesOf = (role: Role) =>
    tables.bases.rows.flatMap(({ $_index, $_nextId }) =>
      baseByItem.has($_nextId) ? [] : (runeOf(role, $_index) ?? []),
    );
  onEnter((role) =>
    push(messages.ShenwenInfoCMD, { $_lines: runesOf(role).map((thing) => runeInfo(role, thing)) }, role),
  );
  followThings(server, (role, thing) => {
    const kind = baseOf(thing)?.$_index;
    if (!kind || !thing.count || runeOf(role, kind) !== thing) return;
    addSlots(role, thing);
    push(messages.ShenwenSingleInfoCMD, runeInfo(role, thing), role);
  });

  answer(messages.ShenwenActCMD, (role, { pos }) => {
    const item = tables.bases.rows.find(({ $_index }) => $_index === pos)?.id;
    if (!isOpen(server, role, OpenCVO.$_SHENWEN_QIANGHUA)) return { $_result: Refusal.LEVEL };
    if (!item || runeOf(role, pos)) return { $_result: Refusal.IMPOSSIBLE };
    if (!spend(server, role, tables.qualities.rows[0].$_material)) return { $_result: Refusal.ITEMS };
    giveItem(server, role, item);
    return { $_result: 0 };
  });
  answer(messages.ShenwenWearCMD, (role, { $_wearPos, $_itemId }) => ({
    $_result: wear(server, role, $_wearPos, $_itemId),
  }));

  /** Calls `upgrade` if the role meets the unlock rule and a hero wears the rune. Returns the answer for the client. */
  const upgradeWornRune = (role: Role, item: number, rule: number, upgrade: (thing: Thing) => number) => {
    const [thing] = itemsOf(role, item);
    if (!isOpen(server, role, rule)) return { $_result: Refusal.LEVEL };
    return { $_result: thing?.pos && baseOf(thing) ? upgrade(thing) : Refusal.IMPOSSIBLE };
  };
  answer(messages.ShenwenStrengCMD, (role, { $_itemid, $_type }) =>
    upgradeWornRune(role, $_itemid, OpenCVO.$_SHENWEN_QIANGHUA, (thing) => {
      let levels = 0;
      const maxLevels = $_type === Strengthening.FIVE ? 5 : 1;
      while (levels < maxLevels && strengthen(server, role, thing)) levels++;
      if (levels) countDeed(server, role, 'rune', levels);
      return levels ? 0 : Refusal.ITEMS;
    }),
  );
  answer(messages.ShenwenJieCMD, (role, { $_itemId }) =>
    upgradeWornRune(role, $_itemId, OpenCVO.$_SHENWEN_JINJIE, (thing) => {
      const rank = extraOf(thing, $_EXATTR_PHASE) + 1;
      const row = rankRow(rank);
      if (!row || rank > (baseOf(thing)?.$_maxLv ?? 0)) return Refusal.IMPOSSIBLE;
      if (!spend(server, role, row.$_material)) return Refusal.ITEMS;
      changeItem(server, role, thing, { extras: { [$_EXATTR_PHASE]: rank } });
      return 0;
    }),
  );
  answer(messages.ShenwenQualityCMD, (role, { $_itemId }) =>
    upgradeWornRune(role, $_itemId, OpenCVO.$_SHENWEN_JINJIE, (thing) => {
      const base = baseOf(thing);
      const next = baseByItem.get(base?.$_nextId ?? 0);
      if (!base || !next || extraOf(thing, $_EXATTR_PHASE) < base.$_maxLv) return Refusal.IMPOSSIBLE;
      const cost = tables.qualities.rows.find(({ lv }) => lv === next.$_quality)?.$_material ?? '';
      if (!spend(server, role, cost)) return Refusal.ITEMS;
      changeItem(server, role, thing, { item: next.id });
      return 0;
    }),
  );
  answer(messages.ShenwenXilianCMD, (role, { $_itemId, $_xilianPos, $_type }) => {
    const [thing] = itemsOf(role, $_itemId);
    const base = thing && baseOf(thing);
    const upgrades = base && upgradesOf(role, base.$_index);
    const slot = upgrades?.holes[$_xilianPos - 1];
    if (!base || !slot) {
      return { $_itemId, $_xilianPos, $_type: 0, $_value: 0, $_tempType: 0, $_tempValue: 0 };
    }
    if ($_type === RollType.ACCEPT && slot.newType) {
      Object.assign(slot, { type: slot.newType, value: slot.newValue, newType: 0, newValue: 0 });
      changeItem(server, role, thing, { rolled: acceptedRolls(upgrades.holes) });
    } else if ($_type === RollType.PLAIN && thing.pos && isOpen(server, role, OpenCVO.$_SHENWEN_XILIAN)) {
      const cost = `item,${STONE},${tables.ROLL_COSTS[$_xilianPos - 1]}`;
      if (spend(server, role, cost)) roll(server, base, slot, $_xilianPos);
    }
    const { type, value, newType, newValue } = slot;
    return { $_itemId, $_xilianPos, $_type: type, $_value: value, $_tempType: newType, $_tempValue: newValue };
  });

  onGrowTo((role, level) => {
    role.runes = {};
    for (const thing of itemsOf(role).filter(baseOf)) changeItem(server, role, thing, { count: 0 });
    for (const { pos } of fightersOf(role)) {
      const typical = typicalRune(level, pos);
      if (!typical) continue;
      const [thing] = giveItem(server, role, typical.item);
      const { holes } = upgradesOf(role, baseOf(thing)?.$_index ?? 0);
      for (const { $_type, $_target, $_value, $_desc } of typical.extras) {
        if ($_type === $_EXATTR_FIGHT_ATTRS)
          Object.assign(holes[Number($_desc) - 1], { type: $_target, value: $_value });
      }
      changeItem(server, role, thing, { pos, rolled: typical.extras });
    }
  });

  server.onCollect('improve', ({ role, repeat }) => {
    for (const { item: $_itemId } of runesOf(role).filter(({ pos }) => pos)) {
      repeat(messages.ShenwenStrengCMD, { $_itemid: $_itemId, $_type: 0 });
      repeat(messages.ShenwenJieCMD, { $_itemId });
      repeat(messages.ShenwenQualityCMD, { $_type: 0, $_itemId });
    }
  });
};

adminCommands.push({
  type: '成长',
  cmd: 'rune',
  desc: '神纹 种类 品阶：该品阶全部升满',
  example: 'rune 3 2',
  run(server, role, kind, grade = 1) {
    const base = tables.bases.rows.filter(({ $_index }) => $_index === kind)[grade - 1];
    if (!base) return '没有这种神纹';
    const thing = runeOf(role, kind) ?? giveItem(server, role, base.id)[0];
    const extras = { [$_EXATTR_LEV]: base.$_maxStreng, [$_EXATTR_PHASE]: base.$_maxLv };
    changeItem(server, role, thing, { item: base.id, extras });
    return findGood(base.id)?.name ?? '';
  },
});
