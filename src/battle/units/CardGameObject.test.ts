import { beforeEach, expect, test, vi } from 'vitest';
import { actions } from '../../../world/art/figures';
import { Buff } from '../../../world/battle/skills/buffs';
import { talentsOf } from '../../../world/battle/skills/talents';
import { card } from '../../../world/content/cast';
import { averageHero, enemiesOfWave, monstersOf, power } from '../../../world/content/curve';
import { normalSkill } from '../../../world/content/ids';
import { GameManager } from '../../core/GameManager';
import { FigureAction } from '../../framework/anim/FigureAction';
import { AttrType } from '../../hero/attributes/AttrType';
import { CardConfigCVO } from '../../hero/cards/CardConfigCVO';
import { CardType } from '../../hero/cards/CardType';
import { BattleEvent } from '../engine/BattleEvent';
import { noRecord } from '../engine/BattleRecorder';
import { fight } from '../engine/fight';
import { add } from '../skills/fixture';
import { actionTimes } from './actionTimes';
import { advance, combatant, createBattle, setUpBattles, skillRow } from './fixture';

beforeEach(setUpBattles);

const { $_anger, $_hp_Max, $_attack_Speed } = AttrType;

test('the durations and key frames of actions match the animations', () => {
  const drawn = new Map(actions(true, 1).map((action) => [action.name, action]));
  for (const [name, time] of Object.entries(actionTimes)) {
    const { frames, events = [] } = drawn.get(name) ?? {};
    expect(time?.steps, name).toBe(frames);
    expect(time?.firstKeyFrame, name).toBe(events[0]?.frame ?? 0);
  }
});

test('a unit approaches its enemy, attacks, and uses its anger skill when its anger is full', () => {
  const { battle, units } = createBattle(
    [combatant(101, { [$_attack_Speed]: 2000 })],
    [combatant(501, { [$_hp_Max]: 90_000 })],
  );
  const [hero, rat] = units;
  rat.f_setBuffSpeed(0);
  hero.x = 0;
  const seen: string[] = [];
  let last = '';
  for (let i = 0; i < 600; i++) {
    battle.f_step();
    const now = `${hero.f_getAction()} ${hero.f_anger}`;
    if (now !== last) seen.push(now);
    last = now;
  }
  expect(seen.slice(0, 9)).toEqual([
    'walk 0',
    'stand 0',
    'atk1 0',
    'atk1 250',
    'stand 250',
    'atk1 250',
    'atk1 500',
    'stand 500',
    'atk1 500',
  ]);
  expect(seen.slice(-6)).toContain('atk2 0');
  expect(hero.f_getDis(rat)).toBeLessThanOrEqual(290);
});

test('changes of HP and anger raise their events in order', () => {
  const { battle, units } = createBattle([combatant(101)], [combatant(501)]);
  const [hero] = units;
  const log: unknown[] = [];
  const { $_UPDATE_BLOOD, $_UPDATE_ALIVE, $_CARD_DEAD, $_BATTLE_UPDATE_COMBINATION, $_UPDATE_ANGER } = BattleEvent;
  const listener = { hashCode: -1 };
  for (const event of [$_UPDATE_BLOOD, $_UPDATE_ALIVE, $_CARD_DEAD, $_BATTLE_UPDATE_COMBINATION, $_UPDATE_ANGER]) {
    battle.addListener(event, () => log.push(event), listener);
  }
  hero.f_onHpChange(false, (unit) => log.push(unit.f_hp));
  hero.f_hp = hero.$_lastHpMax;
  hero.f_anger = 0;
  hero.f_anger = 5000;
  expect([log, hero.f_anger]).toEqual([[$_UPDATE_ANGER], 1000]);
  hero.f_hp = -50;
  hero.f_hp = -50;
  hero.f_hp = 300;
  expect(log.slice(1)).toEqual([0, $_UPDATE_BLOOD, $_UPDATE_ALIVE, $_CARD_DEAD, $_BATTLE_UPDATE_COMBINATION]);
  advance(battle, 600);
  expect([hero.f_getAction(), hero.x]).toEqual([FigureAction.$_DEAD, hero.$_battleX - 100]);
});

test('a unit starts with the HP that its initial buffs add', () => {
  const gift = GameManager.cvo.f_getBuff().f_getCVO(Buff.POWER);
  Object.assign(gift ?? {}, { $_scriptValue: 'hpPer,2000|hp,507' });
  const tough = combatant(101, { [$_hp_Max]: 1000 });
  tough.$_buffs = [Buff.POWER, Buff.UNITY, 99, Buff.WRATH];
  const { battle, units } = createBattle([tough], [combatant(501)]);
  const [hero] = units;
  expect(battle.$_buff.f_getBuffsByOnlyId(hero.$_id)).toEqual([Buff.POWER, Buff.UNITY]);
  hero.f_hp -= 1;
  expect(hero.f_hp).toBe(1706);
});

test('after half of the fight, a boss has taken at most half of the damage that the server has decided', () => {
  const boss = combatant(601);
  boss.$_endHp = 70;
  const { battle, units } = createBattle([combatant(101)], [boss]);
  const [, dragon] = units;
  const half = Math.ceil((70 + dragon.f_hp) / 2);
  battle.f_passed = 0.5;
  dragon.f_hp = 0;
  expect(dragon.f_hp).toBe(half);
  battle.f_passed = 1;
  dragon.f_hp = 0;
  expect([dragon.f_hp, dragon.f_aliveFlag]).toEqual([70, true]);
});

test('an action of a lower priority does not replace the current one, unless it is forced', () => {
  const { battle, units } = createBattle([combatant(101)], [combatant(501)]);
  const [hero] = units;
  const changeAct = vi.fn();
  Object.assign(battle, { record: { ...noRecord, f_changeAct: changeAct } });
  for (const action of ['hit', 'hit', 'atk1', 'hit', 'walk', 'die', 'atk2', 'nothing']) hero.f_setAction(action);
  hero.f_setAction('stand', true);
  expect(changeAct.mock.calls.map(([, action]) => action)).toEqual(['hit', 'hit', 'atk1', 'die', 'stand']);
});

test('a walk that is replaced or stopped does not call its callback', () => {
  const { battle, units } = createBattle([combatant(101)], [combatant(501)]);
  const [hero] = units;
  battle.f_canFight = false;
  const f_move = vi.fn();
  Object.assign(battle, { record: { ...noRecord, f_move } });
  const arrived = vi.fn();
  hero.x = 100;
  hero.f_moveDistance(50, 200, arrived);
  advance(battle, 100);
  expect(hero.x).toBe(125);
  hero.f_moveDistance(75, 100, arrived);
  advance(battle, 100);
  expect(hero.x).toBe(200);
  expect(hero.$__isMoving).toBe(false);
  expect(hero.f_getAction()).toBe('stand');
  expect(arrived.mock.calls).toHaveLength(1);
  hero.f_moveDistance(-100, 200, arrived);
  advance(battle, 100);
  hero.f_stopMove(true);
  hero.f_stopMove();
  expect([hero.x, arrived.mock.calls.length]).toEqual([100, 1]);
  expect(f_move.mock.calls.slice(-2)).toEqual([
    [hero.$_id, 100, 200, 1],
    [hero.$_id, 150, 0, 0],
  ]);
});

test('a tap on a hero without full anger takes effect when the anger is full', () => {
  const { battle, units } = createBattle([combatant(101)], [combatant(501, { [$_hp_Max]: 90_000 })]);
  const [hero, rat] = units;
  rat.f_setBuffSpeed(0);
  battle.f_isAuto = false;
  hero.x = 0;
  hero.f_anger = 990;
  hero.f_playSpecialSkill();
  hero.f_anger = 1000;
  advance(battle, 100);
  // The enemy is out of range. The hero first walks there and does not forget the tap.
  expect([hero.f_getAction(), hero.$_isAutoAnger]).toEqual(['walk', true]);
  hero.x = 250;
  advance(battle, 300);
  expect(hero.f_getAction()).toBe('atk2');
  expect(hero.$_isAutoAnger).toBe(false);
  expect(hero.f_anger).toBe(0);
  // Without another tap the hero only uses normal attacks.
  advance(battle, 1500);
  hero.f_anger = 1000;
  advance(battle, 2000);
  expect(hero.f_anger).toBe(1000);
  hero.f_playSpecialSkill();
  expect(hero.f_getAction()).toBe('atk2');
});

test('a tap lets a hero summon units, but not while a battle record is played back', () => {
  const summon = add.summon({ $_monsters: '501|502', $_condi: 1 });
  const skill = add.skill({ f_skillSubType: 2, $_summonId: summon, $_targetNums: 1, $_targetChoice2: 2 });
  const record = { ...noRecord, f_isReplayTotal: false };
  const rat = combatant(501, { [$_hp_Max]: 90_000 });
  const { battle, units } = createBattle([combatant(101, { [$_anger]: 1000 })], [rat], { record });
  const [hero] = units;
  if (hero.f_cvo) hero.f_cvo = Object.assign(Object.create(hero.f_cvo), { f_getAngerSkill: () => skill });
  record.f_isReplayTotal = true;
  hero.f_playSpecialSkill();
  expect([hero.f_getAction(), hero.f_anger]).toEqual(['stand', 1000]);
  record.f_isReplayTotal = false;
  hero.f_playSpecialSkill();
  advance(battle, 1500);
  expect(hero.$_summonList).toHaveLength(2);
});

test('after an interrupted heal, a healer selects an enemy as the target of her next attack', () => {
  const { battle, units } = createBattle([combatant(101), combatant(103)], [combatant(501)]);
  const [healer, friend, rat] = units;
  battle.$_battlePassTime = 10_000;
  // The target of the interrupted skill
  healer.$_target = [friend];
  rat.x = healer.x + 900;
  healer.f_prepareToAtt();
  expect(healer.$_target?.map(({ $_id }) => $_id)).toEqual([rat.$_id]);
});

test('a unit does not walk while it is frozen, asleep or being knocked back', () => {
  const { battle, units } = createBattle([combatant(101)], [combatant(501)]);
  const [hero, rat] = units;
  rat.x = hero.x + 1200;
  battle.f_step();
  expect(hero.$__isMoving).toBe(true);
  hero.f_setBuffSpeed(0);
  const { x } = hero;
  advance(battle, 500);
  expect([hero.x, hero.$__isMoving]).toEqual([x, false]);
  hero.f_setBuffSpeed(1);
  hero.f_beatBack(60);
  advance(battle, 200);
  expect(hero.x).toBeLessThanOrEqual(x - 50);
  hero.f_setAction(FigureAction.$_SLEEP, true);
  battle.f_step();
  expect(hero.f_getAction()).toBe(FigureAction.$_SLEEP);
});

test('a stun prevents all attacks, a silence only anger skills', () => {
  const { battle, units } = createBattle(
    [combatant(101, { [$_anger]: 1000 })],
    [combatant(501, { [$_hp_Max]: 90_000 })],
  );
  const [hero, rat] = units;
  rat.f_setBuffSpeed(0);
  hero.x = 250;
  battle.$_buff.f_addBuff(Buff.STUN, hero.$_id, rat.$_id);
  advance(battle, 1900);
  expect([hero.f_isXuanYun, hero.f_getAction()]).toEqual([true, 'stand']);
  battle.$_buff.f_addBuff(Buff.SILENCE, hero.$_id, rat.$_id);
  advance(battle, 200);
  expect([hero.f_isXuanYun, hero.f_getAction()]).toEqual([false, 'atk1']);
});

test('a tap on the hero card uses the anger skill that a buff prevents the hero from choosing himself', () => {
  const { battle, units } = createBattle([combatant(101, { [$_anger]: 1000 })], [combatant(501)]);
  const [hero] = units;
  hero.x = 250;
  battle.$_buff.f_addBuff(add.buff({ $_script: '2018', $_gain: true, $_lastTime: 9000 }), hero.$_id, hero.$_id);
  advance(battle, 100);
  expect(hero.f_getAction()).not.toBe('atk2');
  hero.f_playSpecialSkill();
  expect(hero.f_getAction()).toBe('atk2');
});

test('all other units pause while a unit uses its anger skill', () => {
  const { battle, units } = createBattle([combatant(101, { [$_anger]: 1000 }), combatant(102)], [combatant(501)]);
  const [hero, friend, rat] = units;
  Object.assign(hero.f_cvo ?? {}, { $_skillModel: true });
  hero.x = 250;
  friend.f_moveDistance(-80, 2000);
  battle.f_step();
  expect([hero, friend, rat].map((unit) => unit.$__isHold)).toEqual([false, true, true]);
  const { x } = friend;
  advance(battle, 600);
  expect([friend.x, rat.f_hp < rat.$_lastHpMax]).toEqual([x, true]);
  advance(battle, 300);
  expect(friend.$__isHold).toBe(false);
});

test('a unit summons at most once in three seconds', () => {
  const { battle, units } = createBattle([combatant(101, { [$_anger]: 1000 })], [combatant(501)]);
  const [hero] = units;
  const summon = vi.spyOn(battle.skills, 'f_summon').mockReturnValue();
  vi.spyOn(battle.skills, 'f_canUseSummon').mockReturnValue(true);
  Object.assign(skillRow(hero.f_cvo?.$_angerSkill ?? 0), { $_summonId: 5 });
  advance(battle, 1000);
  hero.f_anger = 1000;
  advance(battle, 1800);
  expect(summon).toHaveBeenCalledTimes(1);
  hero.f_anger = 1000;
  advance(battle, 3000);
  expect(summon).toHaveBeenCalledTimes(2);
});

test('a spirit leaps to its target after each cool-down', () => {
  const spirit = combatant(304);
  spirit.f_setIsJingling(2, true, 1, 0, 1);
  spirit.$_cvo = Object.assign(new CardConfigCVO(), {
    id: spirit.id,
    $_type: CardType.$_JINGLING,
    $_normalSkill: normalSkill(304),
    $_normalSkillCd: 3000,
    $_modelID: 304,
    $_scale: 100,
  });
  const { battle, units } = createBattle([combatant(103), spirit], [combatant(501, { [$_hp_Max]: 90_000 })]);
  const [, ghost, rat] = units;
  ghost.f_hp = 0;
  expect([ghost.f_hp, battle.f_objectList.f_aliveCount(true)]).toEqual([999, 1]);
  advance(battle, 2900);
  expect(ghost.$_isJingLingAtk).toBe(false);
  advance(battle, 600);
  expect([ghost.f_getAction(), Math.abs(ghost.x - rat.x)]).toEqual(['atk1', 120]);
  advance(battle, 1200);
  expect(ghost.$_isJingLingAtk).toBe(false);
  expect(ghost.x).toBe(ghost.$_battleX);
  expect(ghost.y).toBe(ghost.$_battleY);
  expect(battle.$_hurtStatistics.get(ghost.$_id)?.$_attack).toBeGreaterThan(0);
  advance(battle, 2000);
  expect(ghost.$_isJingLingAtk).toBe(true);
});

const LEVEL = 57;
/** Returns the line-up that an average player has at `LEVEL`, with the passive skills of the heroes. */
const averageLineup = () =>
  [1, 103, 204, 304, 305].map((id) => {
    const own = combatant(id);
    const times = power(LEVEL) / 5 / (own.$_heroAttr?.f_fight ?? 1);
    const item = combatant(id, Object.fromEntries([1, 2, 3, 4].map((stat) => [stat, own.f_getAttr(stat) * times])));
    item.$_psSkillList = talentsOf(card(id)).slice(0, averageHero(LEVEL).phase);
    return item;
  });
/** Returns enemies whose power is this ratio of the line-up's power. */
const wave = (powerRatio: number) => enemiesOfWave(LEVEL, powerRatio, monstersOf(16, 5)).map((id) => combatant(id));

test('the same seed leads to the same battle', () => {
  const outcome = (seed: number) => {
    const { isWin, time, units } = fight({ own: averageLineup(), enemies: wave(0.9), seed });
    return { isWin, time, units: units.map(({ id, hp, anger }) => [id, hp, anger]) };
  };
  expect(outcome(4)).toEqual(outcome(4));
  expect(outcome(4)).not.toEqual(outcome(5));
});

test.each([
  ['beats one wave with 90 % of its power', [0.9], true],
  ['loses against one wave with 120 % of its power', [1.2], false],
  ['beats three waves with 60 % of its power each', [0.6, 0.6, 0.6], true],
  ['loses against three waves with 90 % of its power each', [0.9, 0.9, 0.9], false],
])('an average line-up %s', (_, powerRatios, isWin) => {
  const result = fight({ own: averageLineup(), enemies: powerRatios.map(wave), seed: 2 });
  expect(result.isWin).toBe(isWin);
  expect(result.time / 1000).toBeGreaterThan(15);
  expect(result.time / 1000).toBeLessThan(60);
});
