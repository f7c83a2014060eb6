import { beforeEach, expect, test, vi } from 'vitest';
import { GameManager } from '../../core/GameManager';
import { LogType_T } from '../../framework/LogType_T';
import { Manager_T } from '../../framework/Manager_T';
import { AttrType } from '../../hero/attributes/AttrType';
import { BattleAoeAttaJiesuan, BattleSingleHurtItem } from '../units/BattleSingleHurtItem';
import { combatant, createBattle, setUpBattles } from '../units/fixture';
import { SkillTiggerType2 as Comparison, SkillTiggerType1 as Quantity } from './equation';
import { add, buffsOf, preventActions } from './fixture';
import { SkillTriggerUtil } from './SkillTriggerUtil';
import { PassiveSkillDicCvo as Condition } from './tables';
import { traces } from './trace';

beforeEach(setUpBattles);

const strong = { [AttrType.$_hp_Max]: 1000 };
function setUpBattle(passives: readonly number[] = [], ofEnemy: readonly number[] = []) {
  const own = [101, 102, 103].map((card) => combatant(card, strong));
  const enemies = [501, 502].map((card) => combatant(card, strong));
  own[0].$_psSkillList = [...passives];
  enemies[0].$_psSkillList = [...ofEnemy];
  const { battle, units } = createBattle(own, enemies);
  preventActions(battle);
  const unitOf = (item: (typeof own)[number]) => units.find((unit) => unit.$_battleCardItem === item) ?? units[0];
  const [hero, archer, guard] = own.map(unitOf);
  const [rat, bat] = enemies.map(unitOf);
  return { battle, hero, archer, guard, rat, bat };
}

test('a skill has separate triggers for buffs before its hits and for buffs after them', () => {
  const [before, after] = [add.trigger({ $_timing: 1 }), add.trigger({})];
  const skill = add.skill({ $_relationBuff: `${after.id}|12345|${before.id}` });
  const util = SkillTriggerUtil.f_instance;
  expect([1, 0, 2].map((timing) => util.f_getRelateBuffBy(skill.id, timing))).toEqual([[before], [after], []]);
});

test('a skill adds a buff only if the chance succeeds, the skill hits and the equation is true', () => {
  const { battle, hero, rat } = setUpBattle();
  const util = SkillTriggerUtil.f_instance;
  const isActive = (values: Parameters<typeof add.trigger>[0], hurt?: Partial<BattleSingleHurtItem>) => {
    const hit = hurt && Object.assign(new BattleSingleHurtItem(hero.$_id, rat.$_id, 1), hurt);
    return util.f_isActive(hero, rat, hit, add.trigger(values));
  };
  // Every random number is 0.5, that is 50 %.
  expect(isActive({ $_ratio: 49 })).toBe(false);
  expect(isActive({ $_ratio: 50 })).toBe(true);
  expect(isActive({ $_condition: 2 })).toBe(false);
  expect(isActive({ $_condition: 1 }, { $_isSuccessDodge: true })).toBe(false);
  // A shield has turned the damage into healing.
  expect(isActive({ $_condition: 1 }, { $_attackedHurt: -5 })).toBe(false);
  expect(isActive({ $_condition: 1 }, { $_attackedHurt: 5 })).toBe(true);
  // A skill that does no damage
  expect(isActive({ $_condition: 1 }, { $_attackedHurt: 0 })).toBe(true);
  expect(isActive({ $_condition: 1 })).toBe(true);

  rat.f_hp = 400;
  const hp = {
    $_condition: 1,
    $_equationL: 2,
    $_equationL1: Quantity.HP,
    $_equationR: 2,
    $_equationR1: Quantity.$_MAX_HP,
  };
  expect(isActive({ ...hp, $_equation: Comparison.$_less, $_equationValue: '2:5000' })).toBe(true);
  expect(isActive({ ...hp, $_equation: Comparison.$_less, $_equationValue: '2:3000' })).toBe(false);
  expect(isActive({ ...hp, $_equation: Comparison.$_greater, $_equationValue: '1:-100|-700' })).toBe(true);
  expect(isActive({ ...hp, $_equation: Comparison.$_equal, $_equationValue: '1:-600' })).toBe(true);
  expect(isActive({ ...hp, $_equation: 9, $_equationValue: '1:-600' })).toBe(false);
  expect(isActive({ ...hp, $_equation: Comparison.$_less })).toBe(false);

  const rare = add.trigger({ $_ratio: 10 });
  battle.$_buff.f_addBuff(add.buff({ $_script: `2012_${rare.id},40`, $_gain: true }), hero.$_id, hero.$_id);
  expect([util.f_isActive(hero, rat, undefined, rare), isActive({ $_ratio: 10 })]).toEqual([true, false]);
});

test('the locations, the number of targets and the rule of a trigger decide which units get its buff', () => {
  const { hero, archer, guard } = setUpBattle();
  const units = [hero, archer, guard];
  hero.f_hp = 300;
  archer.f_hp = 200;
  const found = ($_targetSelectType3: number, $_targetNums = 0, $_targetSelectType2 = '') => {
    const row = add.trigger({ $_targetSelectType1: 3, $_targetSelectType3, $_targetNums, $_targetSelectType2 });
    return SkillTriggerUtil.f_instance.f_filteTargetRang(hero, units, row).map((unit) => unit.$_cardId);
  };
  expect(found(0)).toEqual([101, 102, 103]);
  expect(found(0, 2)).toHaveLength(2);
  expect(found(0, 0, '1,4')).toEqual([102, 103]);
  expect(found(0, 0, '9')).toEqual([]);
  // Farthest, lowest HP, highest and lowest defence, highest and lowest attack
  expect([2, 3, 5, 6, 7, 8].flatMap((rule) => found(rule, 0, '9'))).toEqual([102, 102, 103, 101, 102, 101]);
  // The two units with the most HP; all units, because no number is given; all units, because rule 9 does not exist
  expect([found(4, 2), found(4), found(9, 1)]).toEqual([
    [103, 101],
    [101, 102, 103],
    [101, 102, 103],
  ]);
});

/** Lets the hero hit both enemies with one attack. Returns the damage of both hits. */
function hitBothEnemies({ battle, hero, rat, bat }: ReturnType<typeof setUpBattle>, hurt = 100, more = {}) {
  const shared = new BattleAoeAttaJiesuan();
  return [rat, bat].map((unit) => {
    const hit = Object.assign(new BattleSingleHurtItem(hero.$_id, unit.$_id, 1012), more);
    hit.$_attackedHurt = hurt;
    hit.$_aoeAtta = shared;
    battle.skills.f_checkPassiveSkill(hit);
    shared.$_aoeTargetIdx++;
    return hit.$_attackedHurt;
  });
}

test('a passive skill affects all targets of an attack if the first target triggers it', () => {
  const [one, self, all] = [1, 2, 3].map(() => add.buff({ $_script: '1001_atk,1', $_superposition: 9 }));
  const $_buffData = `0,${one}|1,${self}|2,${all}`;
  const field = setUpBattle([
    add.passive({ $_condition: Condition.$_ATTACK_TRIGGER, $_buffData, $_rate: 51 }),
    add.passive({ $_condition: Condition.$_SKILL_TRIGGER, $_buffData: `0,${one}`, $_skillId: '1011', $_percent: 9000 }),
    add.passive({ $_condition: Condition.$_SKILL_TRIGGER, $_skillId: '1012', $_percent: 1000 }),
    add.passive({ $_condition: Condition.$_ATTACK_TRIGGER, $_buffData, $_rate: 49 }),
    add.passive({ $_isAttr: true, $_condition: Condition.$_ATTACK_TRIGGER, $_buffData }),
  ]);
  expect(hitBothEnemies(field)).toEqual([110, 110]);
  const { battle, hero, rat, bat } = field;
  expect([rat, bat, hero].map((unit) => buffsOf(battle, unit))).toEqual([[one, all], [all, one], [self]]);
  expect(battle.$_buff.f_getSuperposBy(rat.$_id, all)).toBe(1);
});

test('passive skills add no harmful buffs when a unit heals a friend', () => {
  const [bad, good] = [false, true].map(($_gain) => add.buff({ $_script: '1001_atk,1', $_gain }));
  const { battle, hero } = setUpBattle([
    add.passive({ $_condition: Condition.$_ATTACK_TRIGGER, $_buffData: `0,${bad}|0,${good}` }),
    add.passive({ $_condition: Condition.$_ATTACKED_TRIGGER, $_buffData: `0,${bad}` }),
  ]);
  battle.skills.f_checkPassiveSkill(
    Object.assign(new BattleSingleHurtItem(hero.$_id, hero.$_id, 1012), { $_aoeAtta: new BattleAoeAttaJiesuan() }),
  );
  expect(buffsOf(battle, hero)).toEqual([good]);
});

/** Lets the hero attack `count` times. Returns the stacks of a buff that he has then. */
function stacksAfterAttacks(field: ReturnType<typeof setUpBattle>, buff: number, count: number): number {
  for (let i = 0; i < count; i++) hitBothEnemies(field);
  return field.battle.$_buff.f_getSuperposBy(field.hero.$_id, buff);
}

test('a passive skill that counts attacks adds its buff after each third attack', () => {
  const buff = add.buff({ $_script: '1001_atk,1', $_superposition: 9 });
  const field = setUpBattle([
    add.passive({ $_condition: Condition.$_COUNT_TRIGGER, $_condParam: 3, $_buffData: `1,${buff}` }),
  ]);
  expect([2, 1, 3].map((count) => stacksAfterAttacks(field, buff, count))).toEqual([0, 1, 2]);
});

test('a passive skill adds its buff again only after its cool-down', () => {
  const buff = add.buff({ $_script: '1001_atk,1', $_superposition: 9 });
  const field = setUpBattle([add.passive({ $_condition: Condition.$_ATTACK_TRIGGER, cd: 2, $_buffData: `1,${buff}` })]);
  expect(stacksAfterAttacks(field, buff, 3)).toBe(1);
  field.battle.$_battlePassTime += 2000;
  expect(stacksAfterAttacks(field, buff, 3)).toBe(2);
});

test('passive skills of the target react to hits, to dodges and to low HP', () => {
  const [back, dodged, weak] = [1, 2, 3].map(() => add.buff({ $_script: '1001_atk,1' }));
  const field = setUpBattle(
    [],
    [
      add.passive({ $_condition: Condition.$_ATTACKED_TRIGGER, $_buffData: `0,${back}` }),
      add.passive({ $_condition: Condition.$_DODGE_TRIGGER, $_buffData: `1,${dodged}` }),
      add.passive({ $_condition: Condition.$_HPLESS_TRIGGER, $_condParam: 30, $_buffData: `1,${weak}` }),
    ],
  );
  const { battle, hero, rat } = field;
  const held = () => [hero, rat].map((unit) => buffsOf(battle, unit));
  hitBothEnemies(field, 699);
  expect(held()).toEqual([[back], []]);
  hitBothEnemies(field, 0, { $_isSuccessDodge: true });
  hitBothEnemies(field, 700);
  expect(held()).toEqual([[back], [dodged, weak]]);
});

test('a skill adds attributes only while its condition is true', () => {
  const { battle, hero, rat } = setUpBattle();
  const weak = {
    $_equationL: 2,
    $_equationL1: Quantity.HP,
    $_equation: Comparison.$_less,
    $_equationR: 2,
    $_equationR1: Quantity.$_MAX_HP,
    $_equationValue: '2:5000',
    $_attackAttrAdds: 'hurtAdd,500',
  };
  const ids = [
    add.extension(weak),
    add.extension({ ...weak, $_attackedAttrAdds: 'critDec,7' }),
    add.extension({ ...weak, $_ratio: 10 }),
    add.extension({ $_attackAttrAdds: 'crit,1' }),
  ];
  const skill = add.skill({ $_relationExtends: ids.join('|') });
  const gains = () => {
    const [own, other] = battle.skills.f_checkSkillExtendsAdd(hero, skill, rat);
    return [own.f_getAttrValue('hurtAdd'), other.f_getAttrValue('critDec'), own.f_getAttrValue('crit')];
  };
  expect(gains()).toEqual([0, 0, 0]);
  rat.f_hp = 400;
  expect([gains(), gains()]).toEqual([
    [1000, 7, 0],
    [1000, 7, 0],
  ]);
  rat.f_hp = 600;
  expect(gains()).toEqual([0, 0, 0]);
});

test("the units of a hero's first summon get other buffs than those of his second", () => {
  const { battle, hero } = setUpBattle();
  const [all, some, later] = [1, 2, 3].map(() => add.buff({ $_script: '1001_atk,1' }));
  const summon = add.summon({
    $_monsters: '501|502|503',
    $_condi: 1,
    $_buffInfo: `1_0-${all}+2-${some}|2_0-${later}`,
  });
  const relation = add.trigger({ $_targetSelectType1: 1, $_behavior: later });
  const skill = add.skill({ $_summonId: summon, $_relationBuff: `${relation.id}` });
  expect(battle.skills.f_canUseSummon(hero, summon)).toBe(true);
  battle.skills.f_summon(hero.$_id, skill.id);
  const first = hero.$_summonList;
  const counts = (buff: number) => first.filter((unit) => buffsOf(battle, unit).includes(buff)).length;
  expect(first).toHaveLength(3);
  expect(first[0].$_isSelf).toBe(true);
  expect(counts(all)).toBe(3);
  expect(counts(some)).toBe(2);
  expect([buffsOf(battle, hero), battle.skills.f_canUseSummon(hero, summon)]).toEqual([[later], false]);
  for (const unit of first) unit.f_hp = 0;
  expect(battle.skills.f_canUseSummon(hero, summon)).toBe(true);
  battle.skills.f_summon(hero.$_id, skill.id);
  expect(hero.$_summonList.map((unit) => buffsOf(battle, unit))).toEqual([[later], [later], [later]]);

  battle.skills.f_summon(hero.$_id, add.skill({ $_summonId: 1 }).id);
  expect([hero.$_summonCount, GameManager.cvo.f_getSummon().f_getCVO(1)]).toEqual([2, undefined]);
});

test('the battle log is written only while it is switched on', () => {
  const { battle, hero } = setUpBattle();
  const log = vi.spyOn(Manager_T.$_log, 'f_trace');
  battle.skills.f_traceBattle(hero, '回血');
  traces.isBattle = true;
  battle.skills.f_traceBattle(hero, '回血');
  traces.isBattle = false;
  expect(log.mock.calls).toEqual([[LogType_T.$_INFO, '【战斗】', '[无]', `[我方][${hero.$_id}麦镰]`, '回血']]);
});
