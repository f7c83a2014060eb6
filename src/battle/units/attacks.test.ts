import { beforeEach, expect, test, vi } from 'vitest';
import { Buff } from '../../../world/battle/skills/buffs';
import { angerSkill, normalSkill } from '../../../world/content/ids';
import { CVOUtil } from '../../core/config/CVOUtil';
import { AttrType } from '../../hero/attributes/AttrType';
import type { CardConfigCVO } from '../../hero/cards/CardConfigCVO';
import { CardType } from '../../hero/cards/CardType';
import { add, buffsOf } from '../skills/fixture';
import { BattleAttackType } from './BattleAttackType';
import { advance, combatant, createBattle, setUpBattles, skillRow } from './fixture';
import { SCTType } from './SCTType';
import { TargetOrder } from './targetOrder';

beforeEach(setUpBattles);

const { $_attack, $_hp_Max, $_phy_Def, $_hurt_Dec, $_hit_Rate } = AttrType;

/** Creates a hero with two enemies. `hit` lets him use his normal attack, by default on the first enemy. */
function duel(attributes = {}, enemy = {}) {
  const { battle, units } = createBattle([combatant(101, attributes)], [combatant(501, enemy), combatant(502)]);
  const [hero, rat, bat] = units;
  const skill = skillRow(normalSkill(101));
  const hit = (phase: number = BattleAttackType.HIT, ...targets: number[]) =>
    battle.attacks.f_doAttacks(hero.$_id, targets.length ? targets : [rat.$_id], skill.id, phase, ++battle.$_attackKey);
  return { battle, hero, rat, bat, skill, hit };
}

test('a skill selects the nearest row first, and its TargetOrder decides between the targets in one row', () => {
  const { battle, units } = createBattle(
    [combatant(1), combatant(204)],
    [501, 502, 504, 503].map((card) => combatant(card)),
  );
  const [hero, healer, front, centre, weak, back] = units;
  weak.f_hp = 10;
  const skill = skillRow(normalSkill(1));
  const targetsOf = (order: number, count = 2) => {
    Object.assign(skill, { $_targetRange2: order, $_targetNums: count });
    const targets = battle.attacks.f_findTarget(hero, skill);
    expect(targets?.[0]).toBe(battle.attacks.f_findFirst(hero, skill));
    return targets;
  };
  expect(targetsOf(0)).toEqual([front, centre]);
  expect(targetsOf(TargetOrder.LEAST_HP)).toEqual([front, weak]);
  // If the count is 0, the number of targets is random. `createBattle` sets all random numbers to 0.5, so the skill
  // selects two of the four enemies.
  expect(targetsOf(0, 0)).toHaveLength(2);

  // A healing skill aims at the caster's own side, including the caster.
  const heal = skillRow(angerSkill(204));
  hero.f_hp = 10;
  expect(battle.attacks.f_findTarget(healer, heal)).toEqual([healer, hero]);
  // If only one enemy is alive, the hero's skill always selects it.
  for (const enemy of [front, centre, weak]) enemy.f_hp = 0;
  expect(targetsOf(0, 0)).toEqual([back]);
  back.f_hp = 0;
  expect([battle.attacks.f_findTarget(hero, skill), battle.attacks.f_findTarget(hero, null)]).toEqual([[], null]);
});

test.each([
  ['depends on attack and defence', {}, {}, 74 * (74 / (74 + 55))],
  ['doubles if attack and defence double', { [$_attack]: 148 }, { [$_phy_Def]: 110 }, 2 * 74 * (74 / (74 + 55))],
  ['is at least 1', {}, { [$_hurt_Dec]: 20_000 }, 1],
])('the damage of a hit %s', (_, attributes, enemy, hurt) => {
  const { hit, rat } = duel(attributes, enemy);
  expect(hit()).toBe(true);
  expect(rat.$_lastHpMax - rat.f_hp).toBe(Math.round(hurt));
});

test.each([10_000, 0])('a unit misses if buffs take its whole hit rate, unless it had none (hit rate: %i)', (rate) => {
  const { battle, hit, hero } = duel({ [$_hit_Rate]: rate });
  battle.$_buff.f_addBuff(add.buff({ $_script: '1001_hit,100' }), hero.$_id, hero.$_id);
  expect(hit()).toBe(true);
  battle.$_buff.f_addBuff(add.buff({ $_script: '1001_hit,-10100' }), hero.$_id, hero.$_id);
  expect(hit()).toBe(!rate);
});

test('a skill that halves the defence of its target does more damage', () => {
  const { hit, rat, skill } = duel({}, { [$_phy_Def]: 74 });
  skill.$_attackedAttrAdds = CVOUtil.f_toAttrVO('pdefPer,-5000');
  hit();
  expect(rat.$_lastHpMax - rat.f_hp).toBe(Math.round(74 * (74 / (74 + 37))));
});

test('a buff increases the damage to targets with another buff, even if that one cannot have stacks', () => {
  const { battle, hit, hero, rat } = duel();
  const mark = add.buff({ $_superposition: 0 });
  battle.$_buff.f_addBuff(add.buff({ $_script: `2015_${mark},10000,0,0` }), hero.$_id, hero.$_id);
  battle.$_buff.f_addBuff(mark, rat.$_id, hero.$_id);
  hit();
  expect(rat.$_lastHpMax - rat.f_hp).toBe(Math.round(2 * 74 * (74 / (74 + 55))));
});

test('a shield absorbs the damage of a hit', () => {
  const { battle, hit, rat } = duel();
  const show = vi.spyOn(battle.stage, 'f_playSCT');
  battle.$_buff.f_addBuff(Buff.SHIELD, rat.$_id, rat.$_id);
  expect([hit(), rat.f_hp]).toEqual([false, rat.$_lastHpMax]);
  expect(show).toHaveBeenLastCalledWith(rat, SCTType.$_TYPE_DIKAN, 0);
});

test('a unit that dies of reflected damage gives its enemy the anger for a kill', () => {
  const { battle, hit, hero, rat } = duel();
  battle.$_buff.f_addBuff(Buff.REFLECT, rat.$_id, rat.$_id);
  hero.f_hp = 5;
  rat.f_anger = 0;
  expect(hit()).toBe(true);
  expect(hero.f_aliveFlag).toBe(false);
  expect(rat.f_anger).toBe(battle.constants.killAnger);
});

test('the damage of an attack is divided between all its hits', () => {
  const { battle, hit, hero, rat, skill } = duel();
  // The attack consists of two hits with 21 damage each. The skill divides each hit into three parts.
  Object.assign(hero.$_modelCvo ?? {}, { $_atkKey1: 2 });
  skill.$_multHurt = { ...skill.$_multHurt, count: 3, space: 150 };
  const lost: number[] = [];
  rat.f_onHpChange(false, () => lost.push(rat.$_lastHpMax - rat.f_hp));
  battle.f_canFight = false;
  hit();
  expect(lost).toEqual([7]);
  advance(battle, 300);
  expect(lost).toEqual([7, 14, 21]);
  // The skill no longer divides hits, so the second hit causes its 21 damage at once.
  skill.$_multHurt = { ...skill.$_multHurt, count: 0, space: 0 };
  hit();
  expect(lost.at(-1)).toBe(21 + 21);
});

test('the later hits of an attack have no effect if the target has died or left the battlefield', () => {
  const { battle, hit, hero, rat, skill } = duel({}, { [$_hp_Max]: 20 });
  battle.f_canFight = false;
  skill.$_multHurt = { ...skill.$_multHurt, count: 4, space: 100 };
  hit();
  hit();
  expect([rat.f_aliveFlag, hero.f_anger]).toEqual([false, battle.constants.killAnger]);
  advance(battle, 1000);
  battle.attacks.f_doHurt(hero.$_id, rat.$_id, skill.id, 1, 1, 0, -500);
  expect([rat.f_hp, hero.f_anger]).toEqual([0, battle.constants.killAnger]);
  // When the target has left the battlefield, a new enemy can get its id. The remaining hits must not hurt this enemy.
  const [next] = battle.ground.f_createOtherViews([combatant(501)]);
  hit(BattleAttackType.HIT, next.$_id);
  battle.f_objectList.f_clearOtherObject();
  battle.ground.$_cardIdIndex = next.$_id;
  const [third] = battle.ground.f_createOtherViews([combatant(501)]);
  advance(battle, 1000);
  expect(third.f_hp).toBe(third.$_lastHpMax);
});

test('a skill without targets has no effect', () => {
  const { battle, hit, rat, skill } = duel();
  skill.$_hitEffectType2 = 3;
  expect([hit(BattleAttackType.HIT, 99), hit(BattleAttackType.FLY, 99)]).toEqual([false, false]);
  expect([battle.f_objectList.$_flyEffectList, rat.f_hp]).toEqual([[], rat.$_lastHpMax]);
});

test.each([
  ['that flies in a straight line', '1', 1, false],
  ['that flies in an arc', '2', 1, false],
  ['that starts at its target', '1', 1, true],
  ['that flies to the middle of all targets', '1', 3, false],
  ['that flies in an arc to the middle of all targets', '2', 3, false],
])('a projectile %s hits once and disappears', (_, ballistic, effect, isNear) => {
  const { battle, hero, rat, bat, skill, hit } = duel();
  battle.f_canFight = false;
  Object.assign(skill, { $_flyEffectResources: 'fly_light', $_flySpeed: 1000, $_flyHitDisappear: true });
  Object.assign(skill, { $_flyEffectBallistic: ballistic, $_hitEffectType2: effect, $_multHurt: skill.$_multHurt });
  if (isNear) Object.assign(rat, { x: hero.x, y: hero.y + rat.f_bodyHit });
  hit(BattleAttackType.$_START, rat.$_id, bat.$_id);
  expect([hero.f_anger, rat.f_hp]).toEqual([250, rat.$_lastHpMax]);
  advance(battle, 1500);
  const once = Math.round(74 * (74 / (74 + 55)));
  expect([rat.$_lastHpMax - rat.f_hp, bat.f_hp < bat.$_lastHpMax]).toEqual([once, true]);
  expect(battle.f_objectList.$_flyEffectList).toEqual([]);
});

test('a projectile disappears at its target even if the target has died', () => {
  const { battle, hero, rat, skill, hit } = duel();
  battle.f_canFight = false;
  const straight = { $_flyEffectResources: 'fly_light', $_flyEffectBallistic: '1', $_flyHitDisappear: true };
  Object.assign(skill, { ...straight, $_flySpeed: 1000 });
  hit(BattleAttackType.$_START);
  rat.f_hp = 0;
  const { $_flyEffectList } = battle.f_objectList;
  expect($_flyEffectList).toHaveLength(1);
  advance(battle, rat.x - hero.x + 100);
  expect($_flyEffectList).toEqual([]);
});

test('a healing projectile does not heal its target in every step of its flight', () => {
  const { battle, units } = createBattle(
    [combatant(204, { [$_hp_Max]: 1e6 }), combatant(205, { [$_hp_Max]: 1e6 })],
    [combatant(501)],
  );
  battle.f_canFight = false;
  const [healer, friend] = units;
  for (const unit of [healer, friend]) unit.f_hp = 1000;
  // A projectile hits a unit when both have the same x position. Here the friend is straight above the healer, so the
  // projectile could heal him in every step of its flight.
  friend.f_move(healer.x, healer.y - 300);
  const fly = { $_flyEffectResources: 'fly_light', $_flyEffectBallistic: '1', $_flySpeed: 400, $_hurtNum: 2 };
  const skill = add.skill({ ...fly, $_targetChoice2: 2, $_targetNums: 2, $_hurtSet: 10_000, $_flyHitOther: true });
  const healed = vi.fn();
  for (const unit of [healer, friend]) unit.f_onHpChange(true, () => healed(unit.$_id));
  const { $_START } = BattleAttackType;
  battle.attacks.f_doAttacks(healer.$_id, [friend.$_id, healer.$_id], skill.id, $_START, ++battle.$_attackKey);
  advance(battle, 3000);
  // If the projectile healed the friend in every step of its flight, there would be far more heals.
  expect(healed.mock.calls.flat().filter((id) => id === friend.$_id).length).toBeLessThanOrEqual(2);
  expect(healed.mock.calls.length).toBeLessThanOrEqual(4);
});

/** Creates a hero whose attack hits twice, for 21 damage each, and an enemy with a shield that absorbs 43 damage. */
function duelWithShield() {
  const fighters = duel();
  const { battle, hero, rat } = fighters;
  battle.f_canFight = false;
  Object.assign(hero.$_modelCvo ?? {}, { $_atkKey1: 2 });
  const shield = add.buff({ $_script: '2007_0+43', $_script2: '1|hp' });
  battle.$_buff.f_addBuff(shield, rat.$_id, rat.$_id);
  return { ...fighters, shield };
}

test('each hit of an attack takes only its own damage from a shield', () => {
  const { battle, hit, rat, shield } = duelWithShield();
  for (let count = 0; count < 2; count++) hit();
  expect([rat.f_hp, buffsOf(battle, rat)]).toEqual([rat.$_lastHpMax, [shield]]);
});

test('instant death ignores shields', () => {
  const { battle, hit, hero, rat } = duelWithShield();
  battle.$_buff.f_addBuff(add.buff({ $_script: `2006_10000+${rat.f_cvo?.$_type}` }), hero.$_id, hero.$_id);
  hit();
  expect(rat.f_aliveFlag).toBe(false);
});

test('an invincible unit takes no splash damage', () => {
  const { battle, hit, hero, rat, bat } = duel();
  battle.f_canFight = false;
  bat.f_move(rat.x + 10, rat.y);
  const splash = add.buff({ $_script: '2009_10000' });
  const invincible = add.buff({ $_script: '2004' });
  battle.$_buff.f_addBuff(splash, hero.$_id, hero.$_id);
  battle.$_buff.f_addBuff(invincible, bat.$_id, bat.$_id);
  hit();
  expect([rat.f_hp < rat.$_lastHpMax, bat.f_hp]).toEqual([true, bat.$_lastHpMax]);
  battle.$_buff.f_removeBuff(invincible, bat.$_id);
  hit();
  expect(bat.f_hp).toBeLessThan(bat.$_lastHpMax);
});

test('a buff for the weakest friend is not given to the pet', () => {
  const pet = combatant(101, { [$_hp_Max]: 1 });
  pet.$_cvo = Object.assign(pet.f_cvo?.f_clone() ?? {}, { $_type: CardType.$_PET }) as CardConfigCVO;
  const { battle, units } = createBattle([combatant(101), combatant(204), pet], [combatant(501)]);
  const [hero, healer] = units;
  const $_behavior = add.buff({ $_script: '1001_atk,1' });
  const { id } = add.trigger({ $_behavior, $_targetSelectType1: 3, $_targetSelectType3: 3 });
  const skill = add.skill({ $_relationBuff: `${id}` });
  healer.f_hp = 10;
  battle.attacks.f_checkRelateBuff(hero, skill, [hero]);
  expect(units.filter((unit) => buffsOf(battle, unit).includes($_behavior))).toEqual([healer]);
});

test('the damage bonus against monsters also raises the damage to heroes of other players', () => {
  const { battle } = duel();
  const [a, b] = [combatant(101, { [AttrType.$_pve_Add]: 2000 }), combatant(102)].map(
    (item) => item.$_heroAttr ?? null,
  );
  const { f_calcPvpDmg } = battle.attacks;
  const damage = (...args: Parameters<typeof f_calcPvpDmg>) => f_calcPvpDmg.apply(battle.attacks, args);
  expect([damage(a, b, 0), damage(b, b, 1000), damage(a, b, 1000), damage(null, b, 1000)]).toEqual([0, 1000, 1189, 0]);
});
