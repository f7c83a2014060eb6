import { FULL_RATE } from '../../../src/core/config/rates';
import * as messages from '../../../src/growth/runes/messages';
import { ShenwenInfo, XilianInfo } from '../../../src/growth/runes/records';
import { Strengthening, Way } from '../../../src/growth/runes/ShenwenConst';
import { ItemsConst as Kind } from '../../../src/items/stores/ItemsConst';
import { opensAt } from '../../content/curve';
import { findGood } from '../../content/goods';
import { adminCommands } from '../../core/admin';
import { countDeed } from '../../core/deeds';
import { Refusal } from '../../core/errorCodes';
import { spend } from '../../core/values';
import { fightersOf, registerStrength } from '../../hero/lineup/strength';
import { changeItem, extraOf, followThings, giveItem, itemsOf, type Thing } from '../../items/stores/things';
import type { Feature, GameServer } from '../../server/GameServer';
import type { Role } from '../../server/World';
import * as tables from './tables';
import { Rule, rolled, typicalRune } from './typicalRune';

/** A slot with its rolled attribute, and the last roll if it has not been accepted yet. 0 means none. */
interface Hole {
  type: number;
  value: number;
  newType: number;
  newValue: number;
}
interface Growth {
  /** Experience within the current strengthening level. */
  exp: number;
  holes: Hole[];
}

declare module '../../server/World' {
  interface Role {
    /** By kind. The other upgrades of a rune are stored with its item. */
    runes: Record<number, Growth>;
  }
}

const { $_EXATTR_LEV, $_EXATTR_PHASE, $_EXATTR_FIGHT_ATTRS } = Kind;
const MIN_ROLL = 0.2;
const ESSENCE = 40_000_041;

const byItem = new Map(tables.bases.rows.map((base) => [base.id, base]));
const baseOf = ({ item }: Thing) => byItem.get(item);
/** Returns the rune of a kind. A role has at most one. */
const runeOf = (role: Role, kind: number): Thing | undefined =>
  itemsOf(role).find((thing) => baseOf(thing)?.$_index === kind);
const growthOf = (role: Role, kind: number): Growth => {
  role.runes[kind] ??= { exp: 0, holes: [] };
  return role.runes[kind];
};
const isOpen = (role: Role, rule: number): boolean => role.values.f_level >= opensAt(rule);

// Attributes of a rune, calculated as in the client

const scaleAttributes = (text: string, { $_ratio = 0 } = {}): string =>
  text.replace(/,(\d+)/g, (_, value) => `,${Math.ceil((Number(value) * $_ratio) / FULL_RATE)}`);
const levelOf = (level: number) => tables.levels.rows.find(({ lv }) => lv === level);

function attributesOf(thing: Thing): string[] {
  const base = baseOf(thing);
  if (!base) return [];
  const level = extraOf(thing, $_EXATTR_PHASE);
  const strengthening = tables.strengthenings.rows.find(({ lv }) => lv === extraOf(thing, $_EXATTR_LEV));
  // The last skill of a grade is unlocked by the next grade.
  const skillLevel = level >= base.$_maxLv && byItem.has(base.$_nextId) ? level - 1 : level;
  const reached = levelOf(skillLevel - (skillLevel % tables.LEVELS))?.$_skillId;
  return [
    findGood(thing.item)?.row?.$_attr ?? '',
    scaleAttributes(base.$_strengAttr, strengthening),
    scaleAttributes(base.$_lvUpAttr, levelOf(level)),
    tables.skills.find(({ id }) => id === reached)?.$_attrVO ?? '',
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

function lineOf(role: Role, thing: Thing): ShenwenInfo {
  const { exp, holes } = growthOf(role, baseOf(thing)?.$_index ?? 0);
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
/** Returns the accepted rolls as extra attributes. */
const rolledOf = (holes: readonly Hole[]) =>
  holes.flatMap(({ type, value }, i) => (type ? [rolled(i + 1, type, value)] : []));

/** Adds the slots that the grade of the rune allows. */
function openHoles(role: Role, thing: Thing): void {
  const base = baseOf(thing);
  const { holes } = growthOf(role, base?.$_index ?? 0);
  while (holes.length < (base?.$_xilianNum ?? 0)) holes.push({ type: 0, value: 0, newType: 0, newValue: 0 });
}

// Player actions

/** Uses up essence and coins for one level. Returns false if there is not enough. */
function strengthen(server: GameServer, role: Role, thing: Thing): boolean {
  const base = baseOf(thing);
  const level = extraOf(thing, $_EXATTR_LEV) + 1;
  const row = tables.strengthenings.rows.find(({ lv }) => lv === level);
  if (!base || !row || level > base.$_maxStreng) return false;
  const growth = growthOf(role, base.$_index);
  const pieces = Math.ceil(Math.max(0, row.exp - growth.exp) / tables.EXP);
  if (!spend(server, role, `${row.$_material}|item,${ESSENCE},${pieces}`)) return false;
  growth.exp += pieces * tables.EXP - row.exp;
  changeItem(server, role, thing, { extras: { [$_EXATTR_LEV]: level } });
  return true;
}

function wear(server: GameServer, role: Role, position: number, item: number): number {
  const before = itemsOf(role).find((thing) => thing.pos === position && baseOf(thing));
  const wanted = item ? itemsOf(role, item).find((thing) => baseOf(thing)) : undefined;
  const hasHero = fightersOf(role).some(({ pos }) => pos === position);
  if (item ? !wanted || !hasHero || !isOpen(role, Rule.RUNES) : !before) return Refusal.IMPOSSIBLE;
  if (before && before !== wanted) changeItem(server, role, before, { pos: 0 });
  if (wanted) changeItem(server, role, wanted, { pos: position });
  return 0;
}

/** Rolls a value between a fifth and the whole of what the grade allows. High values are rare. */
function roll(server: GameServer, base: NonNullable<ReturnType<typeof baseOf>>, hole: Hole, nth: number): void {
  const choices = tables.rolls.rows.filter((row) => row.nth === nth);
  hole.newType = choices[Math.floor(server.random() * choices.length)].id;
  const part = MIN_ROLL + (1 - MIN_ROLL) * server.random() ** 1.5;
  hole.newValue = Math.max(1, Math.floor((tables.fullOf(nth, hole.newType) * part * base.$_xilianEff) / FULL_RATE));
}

export const runeServer: Feature = (server) => {
  const { answer, onEnter, onGrowTo, push, rolePart } = server;
  rolePart('runes', () => ({}));
  const all = (role: Role) =>
    tables.bases.rows.flatMap(({ $_index, $_nextId }) => (byItem.has($_nextId) ? [] : (runeOf(role, $_index) ?? [])));
  onEnter((role) => push(messages.ShenwenInfoCMD, { $_lines: all(role).map((thing) => lineOf(role, thing)) }, role));
  followThings(server, (role, thing) => {
    const kind = baseOf(thing)?.$_index;
    if (!kind || !thing.count || runeOf(role, kind) !== thing) return;
    openHoles(role, thing);
    push(messages.ShenwenSingleInfoCMD, lineOf(role, thing), role);
  });

  answer(messages.ShenwenActCMD, (role, { pos }) => {
    const item = tables.bases.rows.find(({ $_index }) => $_index === pos)?.id;
    if (!isOpen(role, Rule.RUNES)) return { $_result: Refusal.LEVEL };
    if (!item || runeOf(role, pos)) return { $_result: Refusal.IMPOSSIBLE };
    if (!spend(server, role, tables.qualities.rows[0].$_material)) return { $_result: Refusal.ITEMS };
    giveItem(server, role, item);
    return { $_result: 0 };
  });
  answer(messages.ShenwenWearCMD, (role, { $_wearPos, $_itemId }) => ({
    $_result: wear(server, role, $_wearPos, $_itemId),
  }));

  const withRune = (role: Role, item: number, rule: number, run: (thing: Thing) => number) => {
    const [thing] = itemsOf(role, item);
    if (!isOpen(role, rule)) return { $_result: Refusal.LEVEL };
    return { $_result: thing?.pos && baseOf(thing) ? run(thing) : Refusal.IMPOSSIBLE };
  };
  answer(messages.ShenwenStrengCMD, (role, { $_itemid, $_type }) =>
    withRune(role, $_itemid, Rule.RUNES, (thing) => {
      let done = 0;
      const wanted = $_type === Strengthening.FIVE ? 5 : 1;
      while (done < wanted && strengthen(server, role, thing)) done++;
      if (done) countDeed(server, role, 'rune', done);
      return done ? 0 : Refusal.ITEMS;
    }),
  );
  answer(messages.ShenwenJieCMD, (role, { $_itemId }) =>
    withRune(role, $_itemId, Rule.LEVELS, (thing) => {
      const level = extraOf(thing, $_EXATTR_PHASE) + 1;
      const row = levelOf(level);
      if (!row || level > (baseOf(thing)?.$_maxLv ?? 0)) return Refusal.IMPOSSIBLE;
      if (!spend(server, role, row.$_material)) return Refusal.ITEMS;
      changeItem(server, role, thing, { extras: { [$_EXATTR_PHASE]: level } });
      return 0;
    }),
  );
  answer(messages.ShenwenQualityCMD, (role, { $_itemId }) =>
    withRune(role, $_itemId, Rule.LEVELS, (thing) => {
      const base = baseOf(thing);
      const next = byItem.get(base?.$_nextId ?? 0);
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
    const growth = base && growthOf(role, base.$_index);
    const hole = growth?.holes[$_xilianPos - 1];
    if (!base || !hole) {
      return { $_itemId, $_xilianPos, $_type: 0, $_value: 0, $_tempType: 0, $_tempValue: 0 };
    }
    if ($_type === Way.ACCEPT && hole.newType) {
      Object.assign(hole, { type: hole.newType, value: hole.newValue, newType: 0, newValue: 0 });
      changeItem(server, role, thing, { rolled: rolledOf(growth.holes) });
    } else if ($_type === Way.PLAIN && thing.pos && isOpen(role, Rule.ROLLS)) {
      const cost = `item,40000042,${tables.ROLL_COSTS[$_xilianPos - 1]}`;
      if (spend(server, role, cost)) roll(server, base, hole, $_xilianPos);
    }
    const { type, value, newType, newValue } = hole;
    return { $_itemId, $_xilianPos, $_type: type, $_value: value, $_tempType: newType, $_tempValue: newValue };
  });

  onGrowTo((role, level) => {
    role.runes = {};
    for (const thing of itemsOf(role).filter(baseOf)) changeItem(server, role, thing, { count: 0 });
    for (const { pos } of fightersOf(role)) {
      const usual = typicalRune(level, pos);
      if (!usual) continue;
      const [thing] = giveItem(server, role, usual.item);
      const { holes } = growthOf(role, baseOf(thing)?.$_index ?? 0);
      for (const { $_type, $_target, $_value, $_desc } of usual.extras) {
        if ($_type === $_EXATTR_FIGHT_ATTRS)
          Object.assign(holes[Number($_desc) - 1], { type: $_target, value: $_value });
      }
      changeItem(server, role, thing, { pos, rolled: usual.extras });
    }
  });

  server.onCollect('improve', ({ role, repeat }) => {
    for (const { item: $_itemId } of all(role).filter(({ pos }) => pos)) {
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
