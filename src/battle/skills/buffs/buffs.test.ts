/*
 * Runs buffs in small battles and checks what they leave behind on their holder: attributes, HP,
 * action, position and the list of active buffs. A test first makes a table row with `add.buff`,
 * which returns the id, then passes this id to `give`, and then lets battle time pass with
 * `advance`. `give` goes through `battle.$_buff`, so adding, renewing, stacking and ending are
 * tested together with the buff classes. The hero is the holder and the first enemy the source.
 * Expected numbers follow from their 1000 HP and attack of 100.
 */
import { beforeEach, expect, test, vi } from 'vitest';
import { AttrType } from '../../../hero/attributes/AttrType';
import { BattleEvent } from '../../engine/BattleEvent';
import { noRecord } from '../../engine/BattleRecorder';
import { advance, combatant, createBattle, setUpBattles } from '../../units/fixture';
import { BuffType } from '../buffTable';
import { add, buffsOf, preventActions } from '../fixture';

beforeEach(setUpBattles);

/** Creates a hero (1000 HP, attack 100) and two enemies. No unit acts. */
function setUpBattle(options = {}) {
  const strong = { [AttrType.$_hp_Max]: 1000, [AttrType.$_attack]: 100 };
  const { battle, units } = createBattle([combatant(101, strong)], [combatant(501, strong), combatant(502)], options);
  // Without this, ordinary hits could change the HP and the actions that the tests attribute to
  // buffs.
  preventActions(battle);
  const [hero, enemy, other] = units;
  const give = (id: number) => battle.$_buff.f_addBuff(id, hero.$_id, enemy.$_id);
  return { battle, hero, enemy, other, give };
}

test('each stack of a buff adds its attributes until the buff ends', () => {
  const { battle, hero, give } = setUpBattle();
  // One stack adds 1000 per 10,000 of the attack of 100, which is 10.
  const buff = add.buff({ $_script: '1001_atkPer,1000|crit,100', $_superposition: 2, $_lastTime: 1000 });
  const attack = () => hero.f_getAttrValue(AttrType.$_attack);
  give(buff);
  expect(attack()).toBe(110);
  advance(battle, 900);
  // These two calls would make three stacks, but the setter of `f_superposition` caps them at 2,
  // hence 120 and not 130.
  give(buff);
  give(buff);
  expect([attack(), battle.$_buff.f_getSuperposBy(hero.$_id, buff)]).toEqual([120, 2]);
  // The duration has begun again.
  advance(battle, 900);
  expect(attack()).toBe(120);
  advance(battle, 100);
  expect([attack(), buffsOf(battle, hero)]).toEqual([100, []]);
});

test('a buff acts a limited number of times, once per interval; adding it again restarts the count', () => {
  const { battle, hero, give } = setUpBattle();
  const buff = add.buff({
    $_script: '1002_nowHp,-1000+-5',
    $_script2: '2|atk',
    $_lastTime: 60_000,
    $_doEffectSpace: 1000,
    $_doEffectTotal: 3,
  });
  const lost = () => hero.$_lastHpMax - hero.f_hp;
  give(buff);
  // Just short of the interval of 1000 ms; the next 34 ms pass it. The action then takes 10 % of
  // the source's attack plus 5, which is 15 HP.
  advance(battle, 967);
  expect(lost()).toBe(0);
  advance(battle, 34);
  expect(lost()).toBe(15);
  advance(battle, 1000);
  // Two actions have taken 30 HP by now. Renewal sets the count and the passed time back to 0, so
  // three more actions are due instead of one.
  give(buff);
  advance(battle, 2000);
  expect([lost(), buffsOf(battle, hero)]).toEqual([60, [buff]]);
  // The third action since the renewal reaches the total and ends the buff, long before its 60,000
  // ms are over.
  advance(battle, 1000);
  expect([lost(), buffsOf(battle, hero)]).toEqual([75, []]);
});

test('a healing buff uses the attributes of its source and its holder, and does not heal a dead holder', () => {
  const { battle, hero, enemy, give } = setUpBattle();
  // The source's 5000 gives a factor of 1.5 and the holder's 10,000 a factor of 2, so a heal of 10
  // becomes 30.
  enemy.$_battleCardItem?.$_heroAttrBase?.put(AttrType.$_treat_Add, 5000);
  hero.$_battleCardItem?.$_heroAttrBase?.put(AttrType.$_treat_Rate, 10_000);
  const buff = add.buff({ $_script: '1002_nowHp,0+10', $_doEffectTotal: 1 });
  hero.f_hp = 500;
  give(buff);
  advance(battle, 30);
  expect(hero.f_hp).toBe(530);
  hero.f_hp = 0;
  // Calls the action directly, as the buff's own timing is not the subject here. Neither the HP
  // nor the healing statistics may change for a dead holder.
  battle.$_buff.f_doBuffAction(buff, hero.$_id, enemy.$_id, AttrType.hp, 10);
  expect([hero.f_hp, battle.$_hurtStatistics.get(hero.$_id)?.$_hpAdd]).toEqual([0, 30]);
});

test('the end of a buff is recorded once, whatever ends it', () => {
  const record = { ...noRecord, f_buff: vi.fn() };
  const { battle, hero, enemy, give } = setUpBattle({ record });
  const ended = vi.fn();
  battle.addListener(BattleEvent.$_BUFF_DISPOSE, ended, battle);
  // Each buff ends in its own way: the first by its duration of 100 ms, the second by removal, the
  // third by the holder's death. The value -1 means that time never ends them.
  const [short, long, last] = [100, -1, -1].map(($_lastTime) =>
    add.buff({ $_script: '2005', $_gain: true, $_lastTime }),
  );
  for (const buff of [short, long, last]) give(buff);
  advance(battle, 200);
  battle.$_buff.f_removeBuff(long, hero.$_id);
  hero.f_hp = 0;
  advance(battle, 100);
  expect(ended.mock.calls).toEqual([short, long, last].map((buff) => [[buff, hero.$_id, enemy.$_id]]));
  const lines = record.f_buff.mock.calls.map(([, buff, , isAdded]) => [buff, isAdded]);
  expect(lines).toEqual(
    [short, long, last].flatMap((buff) => [[buff, true]]).concat([short, long, last].map((buff) => [buff, false])),
  );
  // A dead unit accepts no new buff.
  give(long);
  expect(buffsOf(battle, hero)).toEqual([]);
});

test('a buff does not act by itself while a battle record is played back', () => {
  const { battle, hero, give } = setUpBattle({ record: { ...noRecord, f_isReplayTotal: true } });
  // The step still counts the action as done, but `f_doAction` is not called, so the 10 HP stay.
  give(add.buff({ $_script: '1002_nowHp,0+-10', $_doEffectTotal: 1 }));
  advance(battle, 100);
  expect(hero.f_hp).toBe(1000);
});

test('a unit keeps only the strongest buff of a group', () => {
  const { battle, hero, give } = setUpBattle();
  const weak = add.buff({ $_script: '1001_atk,1', $_mutexType: 3, lev: 1 });
  const strong = add.buff({ $_script: '1001_atk,9', $_mutexType: 3, lev: 2 });
  // The order covers both cases: the stronger buff replaces the weaker one, and the weaker one is
  // then refused.
  for (const buff of [weak, strong, weak]) give(buff);
  expect(buffsOf(battle, hero)).toEqual([strong]);
});

test('purification removes harmful buffs and prevents new ones', () => {
  const { battle, hero, give } = setUpBattle();
  const [old, late] = [1, 2].map(() => add.buff({ $_script: '1001_atk,1' }));
  const pure = add.buff({ $_script: '2005', $_gain: true });
  // `old` is there before the purification and `late` comes after it, so both removal and
  // prevention are checked.
  for (const buff of [old, pure, late]) give(buff);
  expect(buffsOf(battle, hero)).toEqual([pure]);
});

/** Adds a buff of this type to the hero. */
function setUpBuff<T extends number>(type: T, value: string, more = {}) {
  const standing = setUpBattle();
  const id = add.buff({ $_script: `${type}_${value}`, ...more });
  standing.give(id);
  const { $_buff } = standing.battle;
  // Looks the buff up at each call, so the result becomes undefined once the buff has ended.
  const buff = () => $_buff.f_getBuffByType(standing.hero.$_id, type);
  return { ...standing, id, buff };
}

test('a shield ends when it has absorbed its amount of damage', () => {
  // The shield holds 40 % of 1000 HP plus 100, which is 500. The first hit leaves 200, and the
  // second exceeds that by 100.
  const { buff } = setUpBuff(BuffType.$_ABSORB, '4000+100', { $_script2: '1|hp' });
  expect(buff()?.f_doAbsorb(300)).toBe(0);
  expect(buff()?.f_doAbsorb(300)).toBe(100);
  expect(buff()).toBeUndefined();
});

test('a buff reduces the damage of the next hits, and heals its holder if the reduction is above 100 %', () => {
  const { buff } = setUpBuff(BuffType.$_ABSORB01, '3,1|2,5000,1,-1000');
  expect([buff()?.f_canEffect(2), buff()?.f_canEffect(3)]).toEqual([true, false]);
  expect([1, 2, 3].map(() => buff()?.f_doAbsorb(100))).toEqual([50, 60, 70]);
  expect(buff()).toBeUndefined();
  // A reduction of 120 % turns 100 damage into -20, which is healing.
  expect(setUpBuff(BuffType.$_ABSORB01, '2,0,12000,1,0').buff()?.f_doAbsorb(100)).toBe(-20);
});

test.each([
  ['2000', 5000, 200],
  ['1', 5000, 1],
  ['x', 5000, 5000], // not a number, so there is no limit
  ['2000', 10, 10],
])(
  'with a damage limit of "%s" per 10,000 of the current HP, a hit of %i on a unit with 1000 HP causes %i damage',
  (rate, damage, taken) => {
    // A rate of 2000 allows 200 damage. A rate of 1 would allow 0.1, which is rounded up to 1.
    const { buff, hero } = setUpBuff(BuffType.$_HurtMaxLimit, rate);
    expect(buff()?.f_calcHurt(hero, damage)).toBe(taken);
  },
);

test('each stack of a speed buff multiplies the speed until the buff ends', () => {
  const { hero, give, id, battle } = setUpBuff(BuffType.$_SpeedChangeBuff, '2', { $_superposition: 3 });
  // The second stack squares the factor: 2 ** 2 is 4.
  give(id);
  expect(hero.$__speedPer).toBe(4);
  battle.$_buff.f_removeBuff(id, hero.$_id);
  expect(hero.$__speedPer).toBe(1);
});

test('a stun interrupts only the kinds of attacks that its table row names', () => {
  const { hero, give } = setUpBattle();
  hero.f_setAction('atk1', true);
  // The value 2 interrupts only big attacks, so `atk1` goes on.
  give(add.buff({ $_script: '2001', $_breakOff: 2 }));
  expect(hero.f_getAction()).toBe('atk1');
  give(add.buff({ $_script: '2001', $_breakOff: 1 }));
  expect([hero.f_getAction(), hero.f_isXuanYun]).toEqual(['stand', true]);
});

test('one buff makes a hero invincible until his summoned units are dead; another buff stuns him when they are dead', () => {
  const { battle, hero, give } = setUpBattle();
  const summon = add.summon({ $_monsters: '501|502' });
  battle.skills.f_summon(hero.$_id, add.skill({ $_summonId: summon }).id);
  const safe = add.buff({ $_script: '200401', $_gain: true });
  const stunned = add.buff({ $_script: '200101', $_lastTime: 1000 });
  give(safe);
  give(stunned);
  const [one, two] = hero.$_summonList;
  one.f_hp = 0;
  // Longer than the stun's 1000 ms, yet it remains: its time does not run until the last summoned
  // unit has died.
  advance(battle, 5000);
  expect([buffsOf(battle, hero), hero.f_isXuanYun]).toEqual([[safe, stunned], false]);
  two.f_hp = 0;
  // No step is needed in between, because setting the HP to 0 already informs the buffs of the
  // death.
  expect([buffsOf(battle, hero), hero.f_isXuanYun]).toEqual([[stunned], true]);
  advance(battle, 1000);
  expect(buffsOf(battle, hero)).toEqual([]);
});

test('a charmed unit walks to the other side, stays, and walks back', () => {
  const { battle, hero, buff } = setUpBuff(BuffType.$_ENCHANTMENT01, '500');
  const home = hero.x;
  const seen: [boolean | undefined, number][] = [];
  const look = () => seen.push([buff()?.f_isMoving, hero.f_tscaleX]);
  // The walk begins only in the buff's first step. Without this time, `f_isMoving` would still be
  // false and the loop below would end at once.
  advance(battle, 100);
  look();
  while (buff()?.f_isMoving) battle.f_step();
  const there = hero.x;
  look();
  // Slightly more than the stay of 500 ms, so the holder is already on its way back but has not
  // arrived. It turns round only on arrival.
  advance(battle, 567);
  look();
  advance(battle, 5000);
  look();
  expect(seen).toEqual([
    [true, 1],
    [false, -1],
    [true, -1],
    [undefined, 1],
  ]);
  expect([there > home + 100, Math.abs(hero.x - home) < 1]).toEqual([true, true]);
});

test('a time-out buff kills its holder after its delay', () => {
  const { battle, hero } = setUpBuff(BuffType.$_TimeOutKill, '1000', { $_doEffectSpace: 1000, $_doEffectTotal: 1 });
  // Stops just before the delay of 1000 ms, to show that the holder does not die early.
  advance(battle, 967);
  expect(hero.f_aliveFlag).toBe(true);
  advance(battle, 34);
  expect(hero.f_aliveFlag).toBe(false);
});
