import { beforeEach, expect, test, vi } from 'vitest';
import { Manager_T } from '../../../framework/Manager_T';
import { AttrType } from '../../../hero/attributes/AttrType';
import { BattleEvent } from '../../engine/BattleEvent';
import { advance, combatant, createBattle, setUpBattles } from '../../units/fixture';
import { add, buffsOf, preventActions } from '../fixture';
import type { SkillCVO } from '../tables';
import { PassSkillType as Type } from './PassSkillType';

beforeEach(setUpBattles);

let buff: number;
beforeEach(() => {
  buff = add.buff({ $_script: '1001_atk,1', $_gain: true, $_superposition: 9 });
});

const addPassive = ($_special: number, ...params: unknown[]) =>
  add.passive({ $_condition: 7, $_special, $_specialParam: params.join('_') });

/**
 * Creates a side of four heroes, three of them from one camp, and two enemies, all with 1000 HP. The first hero has
 * these passive skills. No unit acts.
 */
function setUpBattle(...passives: number[]) {
  const strong = { [AttrType.$_hp_Max]: 1000 };
  const own = [101, 102, 103, 201].map((card) => combatant(card, strong));
  own[0].$_psSkillList = passives;
  const { battle, units } = createBattle(own, [combatant(501, strong), combatant(502, strong)]);
  preventActions(battle);
  const hero = units.find((unit) => unit.$_battleCardItem === own[0]) ?? units[0];
  const friends = units.filter((unit) => unit.$_isSelf && unit !== hero);
  const enemies = units.filter((unit) => !unit.$_isSelf);
  battle.$_passSkill.f_init();
  battle.raise(BattleEvent.$_START_BATTLE);
  battle.$_passSkill.f_warkToCenterEndImp();
  const stacks = (unit = hero) => battle.$_buff.f_getSuperposBy(unit.$_id, buff);
  const passive = <T extends number>(type: T) => battle.$_passSkill.f_getPassiveByType(hero.$_id, type);
  return { battle, hero, friends, enemies, stacks, passive };
}
const NORMAL = { f_skillSubType: 1, $_ackType: 1 } as SkillCVO;
const ANGER = { f_skillSubType: 2, $_ackType: 1 } as SkillCVO;

test('if a unit has several passive skills of one type, the last one counts', () => {
  const [first, second] = [addPassive(Type.$_PS_XiXue, 1, 1), addPassive(Type.$_PS_XiXue, 2, 2)];
  const { battle, hero, passive } = setUpBattle(first, second);
  expect(passive(Type.$_PS_XiXue)?.f_cvo.id).toBe(second);
  battle.$_passSkill.f_clear();
  expect(battle.$_passSkill.f_getPassiveByType(hero.$_id, Type.$_PS_XiXue)).toBeUndefined();
});

test('logs a passive skill of an unknown type', () => {
  const log = vi.spyOn(Manager_T.$_log, 'f_trace');
  const unknown = addPassive(99);
  setUpBattle(unknown);
  expect(log.mock.calls).toContainEqual([expect.anything(), `英雄101被动技${unknown},类型99的类不存在`]);
});

test('a passive skill adds buffs to the whole side if enough heroes belong to one camp', () => {
  const rows = (camp: number, count: number) =>
    add.passive({ $_condition: 7, $_special: Type.$_PS_JIBAN, $_specialParam: `${camp}_${count},${buff}` });
  const given = (camp: number, count: number) => {
    const { friends, hero, stacks } = setUpBattle(rows(camp, count));
    return [hero, ...friends].map(stacks);
  };
  expect([given(0, 3), given(1, 3), given(2, 1)]).toEqual([
    [1, 1, 1, 1],
    [1, 1, 1, 1],
    [1, 1, 1, 1],
  ]);
  expect([given(0, 4), given(2, 2), given(3, 0)].flat()).toEqual(Array(12).fill(0));
});

test('deaths of friends and enemies trigger the passive skills that react to them', () => {
  const sacrifice = add.passive({ $_condition: 7, $_special: Type.$_PS_JiXian, $_specialParam: `0_3,10000_${buff}` });
  const other = add.buff({ $_script: '1001_atk,1', $_gain: true, $_superposition: 9 });
  const { battle, hero, friends, enemies, stacks, passive } = setUpBattle(
    sacrifice,
    addPassive(Type.$_PS_KuanBao, 1000, 1500),
    add.passive({ $_condition: 7, $_special: Type.$_PS_FenLu, $_specialParam: `${other}` }),
    addPassive(Type.$_PS_Zhousha, 10_000, 30),
  );
  enemies[0].f_anger = 100;
  const stranger = friends.find((unit) => unit.f_cvo?.$_camp === 2);
  const [first, second] = friends.filter((unit) => unit !== stranger);
  if (stranger) stranger.f_hp = 0;
  expect(stacks()).toBe(0);
  expect(enemies[0].f_anger).toBe(70);
  expect(battle.$_buff.f_getSuperposBy(hero.$_id, other)).toBe(1);
  first.f_hp = 0;
  second.f_hp = 0;
  expect([stacks(), battle.$_buff.f_getSuperposBy(hero.$_id, other)]).toEqual([1, 3]);
  passive(Type.$_PS_JiXian)?.f_removeEff();
  expect(stacks()).toBe(0);

  for (const enemy of enemies) enemy.f_hp = 0;
  expect(passive(Type.$_PS_KuanBao)?.$_curAngerAdd).toBe(1500);
  hero.f_hp = 0;
  expect(passive(Type.$_PS_KuanBao)).toBeUndefined();
});

test('a dying unit adds its buff to an enemy unless one of the enemies prevents this', () => {
  const stacksAfterDeath = (isPrevented: boolean) => {
    const { battle, hero, enemies, stacks } = setUpBattle(addPassive(Type.$_PS_FenSui, 10_000, buff));
    if (isPrevented && enemies[0].$_battleCardItem) {
      enemies[0].$_battleCardItem.$_psSkillList = [addPassive(Type.$_PS_GuTi)];
      battle.$_passSkill.f_addPassive(enemies[0]);
    }
    hero.f_hp = 0;
    return enemies.map(stacks);
  };
  expect([stacksAfterDeath(false), stacksAfterDeath(true)]).toEqual([
    [0, 1],
    [0, 0],
  ]);
});

test('a unit gets a buff only once for each 10 % of HP that it has lost', () => {
  const { hero, stacks } = setUpBattle(addPassive(Type.$_PS_FenNu, 1, 1000, buff));
  const after = (hp: number) => {
    hero.f_hp = hp;
    return stacks();
  };
  expect([650, 800, 550, 560, 545].map(after)).toEqual([3, 3, 4, 4, 4]);
  expect(setUpBattle(addPassive(Type.$_PS_FenMan, 0, buff)).stacks()).toBe(0);
});

test('a passive skill respects its cool-down and its maximum number of uses', () => {
  const { battle, enemies, stacks, passive } = setUpBattle(addPassive(Type.$_PS_ShenWei, 10_000, '2', 2, 5000, buff));
  const use = () => {
    const might = passive(Type.$_PS_ShenWei);
    const can = might?.f_canEffect(ANGER);
    if (can) might?.f_doEffect();
    return can;
  };
  expect(passive(Type.$_PS_ShenWei)?.f_canEffect(NORMAL)).toBe(false);
  expect([use(), use()]).toEqual([true, false]);
  advance(battle, 5000);
  expect(use()).toBe(true);
  advance(battle, 6000);
  expect([use(), enemies.map(stacks)]).toEqual([false, [2, 2]]);
});

test('a unit that meditates after a hit gets its buff when the meditation ends, even if it is using a skill', () => {
  const { battle, hero, stacks, passive } = setUpBattle(addPassive(Type.$_PS_MinXian, 10_000, '1', 1000, 1, buff));
  const skill = passive(Type.$_PS_MinXian);
  if (skill?.f_canEffect(NORMAL)) skill.f_startEffect();
  expect([skill?.f_isPrepare(), skill?.f_canEffect(NORMAL)]).toEqual([true, false]);
  advance(battle, 1000);
  hero.$_currentSkill = NORMAL;
  hero.f_prepareToAtt();
  expect([stacks(), skill?.f_isPrepare()]).toEqual([1, false]);
});

test('a passive skill removes one harmful buff per interval', () => {
  const { battle, hero } = setUpBattle(addPassive(Type.$_PS_ShenJi, 1000));
  const harm = [1, 2].map(() => add.buff({ $_script: '1001_atk,1' }));
  for (const id of [buff, ...harm]) battle.$_buff.f_addBuff(id, hero.$_id, hero.$_id);
  advance(battle, 1000);
  expect(buffsOf(battle, hero)).toEqual([buff, harm[1]]);
  advance(battle, 2000);
  expect(buffsOf(battle, hero)).toEqual([buff]);
});

test('an aura pauses while its owner sleeps', () => {
  const sleep = add.buff({ $_script: '2001' });
  const { battle, hero, friends, enemies, stacks } = setUpBattle(
    addPassive(Type.$_PS_BingHuang, '', 1, buff, 2, 10_000, 'rebirthstart', sleep, 3000, 'rebirth'),
  );
  const now = () => [stacks(friends[0]), hero.f_isXuanYun];
  expect([now(), stacks(enemies[0])]).toEqual([[1, false], 0]);
  advance(battle, 10_000);
  expect([now(), hero.f_getAction()]).toEqual([[0, true], 'rebirthstart']);
  advance(battle, 3000);
  expect(now()).toEqual([1, false]);
  advance(battle, 9900);
  expect(now()).toEqual([1, false]);
  advance(battle, 100);
  expect(now()).toEqual([0, true]);
  // A new wave wakes the owner.
  battle.$_passSkill.f_warkToCenterEndImp();
  expect(now()).toEqual([1, false]);
});

test('a passive skill with two stages enters the other stage when the buff of the current one ends', () => {
  const [first, second] = [1000, 2000].map(($_lastTime) => add.buff({ $_script: '2018', $_lastTime }));
  const { battle, hero, friends } = setUpBattle(addPassive(Type.$_PS_LunHui, first, first, second, second));
  expect(buffsOf(battle, hero)).toEqual([first]);
  // The end of the same buff on another unit changes nothing.
  battle.$_buff.f_addBuff(first, friends[0].$_id, hero.$_id);
  battle.$_buff.f_removeBuff(first, friends[0].$_id);
  advance(battle, 500);
  expect(buffsOf(battle, hero)).toEqual([first]);
  advance(battle, 600);
  expect(buffsOf(battle, hero)).toEqual([second]);
  advance(battle, 2100);
  expect(buffsOf(battle, hero)).toEqual([first]);
});

test('a passive skill adds buffs at regular intervals while its condition is true', () => {
  const { battle, friends, enemies, stacks } = setUpBattle(addPassive(Type.$_PS_JiShi, 2000, 5000, 4, 9, buff));
  const given = (ms: number) => {
    advance(battle, ms);
    return stacks(friends[0]);
  };
  expect([given(1900), given(100), given(4900), given(100)]).toEqual([0, 1, 1, 2]);
  expect(stacks(enemies[0])).toBe(0);

  const NEEDS_TWO_ENEMIES = 1;
  const conditional = setUpBattle(addPassive(Type.$_PS_JiShi, 1000, 1000, 2, 0, buff, NEEDS_TWO_ENEMIES));
  advance(conditional.battle, 1000);
  conditional.enemies[0].f_hp = 0;
  advance(conditional.battle, 3000);
  expect(conditional.stacks()).toBe(1);
});

test('units of a new wave get their own passive skills', () => {
  const { battle, enemies, stacks, hero } = setUpBattle();
  const item = combatant(503);
  item.$_psSkillList = [addPassive(Type.$_PS_JiShi, 0, 9000, 3, 9, buff)];
  const [boss] = battle.ground.f_createOtherViews([item]);
  expect(boss.$_id).not.toBe(enemies[0].$_id);
  battle.$_passSkill.f_warkToCenterEndImp();
  advance(battle, 100);
  expect(stacks(hero)).toBe(1);
});

test('the units of a new bout do not act with the passive skills of those who had their ids', () => {
  const { battle, hero, stacks } = setUpBattle(addPassive(Type.$_PS_JiShi, 500, 500, 2, 0, buff));
  const units = battle.ground.f_createSelfViews([combatant(101), combatant(102)]);
  advance(battle, 1000);
  expect(units.map((unit) => unit.$_id)).toContain(hero.$_id);
  expect(units.map(stacks)).toEqual([0, 0]);
});
