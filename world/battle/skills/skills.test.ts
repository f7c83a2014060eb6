import { beforeEach, expect, test } from 'vitest';
import { advance, combatant, createBattle, setUpBattles, skillRow } from '../../../src/battle/units/fixture';
import { AttrType } from '../../../src/hero/attributes/AttrType';
import { ALL, bosses, type Card, card as cardOf, heroes, mainRoles, monsters } from '../../content/cast';
import { angerSkill, combinationSkill } from '../../content/ids';
import { Buff } from './buffs';
import { hasCombinationSkill } from './cards';

beforeEach(setUpBattles);

/**
 * Lets a unit use a skill, and returns what happens within a second. The unit has three wounded friends and five
 * enemies, and nobody else acts. `hpLeft` is the ratio of HP that the unit has.
 */
function use(card: Card, skill: number, hpLeft = 1) {
  const hp = { [AttrType.$_hp_Max]: 100_000, [AttrType.$_attack]: 1000 };
  const friends = [card.id, 103, 105, 201].map((id) => combatant(id, hp));
  const foes = [501, 505, 502, 504, 503].map((id) =>
    combatant(id, { ...hp, [AttrType.$_phy_Def]: 0, [AttrType.$_mag_Def]: 0 }),
  );
  const { battle, units } = createBattle(friends, foes);
  const caster = units.find((unit) => unit.$_battleCardItem === friends[0]) ?? units[0];
  const own = units.filter((unit) => unit.$_isSelf);
  const enemies = units.filter((unit) => !unit.$_isSelf);
  for (const [i, unit] of own.filter((u) => u !== caster).entries()) unit.f_hp = 10_000 * (i + 1);
  caster.f_hp *= hpLeft;
  caster.f_anger = 0;
  for (const unit of units) unit.f_prepareToAtt = () => {};
  const before = new Map(units.map((unit) => [unit, unit.f_hp]));
  const targets = battle.attacks.f_findTarget(caster, skillRow(skill)) ?? [];
  battle.attacks.f_doAttacks(
    caster.$_id,
    targets.map((unit) => unit.$_id),
    skill,
    1,
    1,
  );
  advance(battle, 1000);
  const change = (unit: (typeof units)[number]) => Math.round((unit.f_hp - (before.get(unit) ?? 0)) / 10);
  const holders = (buff: number) => units.filter((unit) => battle.$_buff.f_getSuperposBy(unit.$_id, buff));
  return { battle, caster, own, enemies, targets, change, holders };
}

const testedCards = [...mainRoles, ...heroes, ...monsters.slice(0, 4), bosses[0]];
test('each anger skill has the effect that its card describes', () => {
  for (const card of testedCards) {
    const { heals, targets: count, percent, extra } = card.anger;
    const { targets, own, change } = use(card, angerSkill(card.id), heals ? 0.9 : 1);
    const reached = targets.map((unit) => [unit.$_isSelf, change(unit)]);
    // Healers heal themselves first. They have 90 % of their HP, and their friends less than half.
    const bonus = extra === 'need' && heals ? 1.5 : 1;
    const expected = Array.from({ length: Math.min(count, heals ? own.length : ALL) }, (_, i) => [
      heals,
      heals ? percent * (i ? bonus : 1) : -percent,
    ]);
    expect([card.name, reached]).toEqual([card.name, expected]);
    expect(skillRow(angerSkill(card.id)).f_desc).toContain(`${percent}%`);
  }
});

test.each([
  [103, Buff.SHIELD, 'caster'],
  [108, Buff.SHIELD, 'targets'],
  [110, Buff.REFUGE, 'own'],
  [106, Buff.STUN, 'targets'],
  [205, Buff.WEAKEN, 'targets'],
  [211, Buff.SILENCE, 'targets'],
  [304, Buff.BURN, 'targets'],
  [310, Buff.POISON, 'targets'],
  [303, Buff.REFLECT, 'caster'],
] as const)('the anger skill of card %i adds buff %i to these units and no others: %s', (id, buff, who) => {
  const result = use(cardOf(id), angerSkill(id));
  const expected = who === 'caster' ? [result.caster] : result[who];
  expect(new Set(result.holders(buff).map((unit) => unit.$_id))).toEqual(new Set(expected.map((unit) => unit.$_id)));
});

const useAngerSkill = (card: number, hpLeft?: number) => use(cardOf(card), angerSkill(card), hpLeft);

test('the anger skill of card 306 gives anger to all friends', () => {
  expect(useAngerSkill(306).own.map((unit) => unit.f_anger)).toEqual([150, 150, 150, 150]);
});

test('the anger skill of card 305 strengthens the caster only if he is wounded', () => {
  const stacks = (hpLeft?: number) => useAngerSkill(305, hpLeft).holders(Buff.RAGE).length;
  expect([stacks(), stacks(0.9)]).toEqual([0, 1]);
});

test('the anger skill of card 111 heals the caster by a part of the damage', () => {
  const { change, caster } = useAngerSkill(111, 0.5);
  expect(change(caster)).toBe(104);
});

test('the anger skill of card 311 does more damage while the caster has few HP left', () => {
  const { change, targets } = useAngerSkill(311, 0.4);
  expect(change(targets[0])).toBe(-390);
});

test('a combination skill hits all enemies', () => {
  const { targets, change } = use(cardOf(106), combinationSkill(106));
  expect(targets.map(change)).toEqual(Array(ALL).fill(-130));
  expect([106, 105, 1].map((id) => hasCombinationSkill(cardOf(id)))).toEqual([true, false, true]);
});
