/*
 * Runs complete battles against the loaded game tables and checks balance, repeatability,
 * statistics, wave changes, clean-up and HP carried between fights. Tests that need only the
 * result call `fight`. The others drive a `BattleFlow` step by step, or use a new battle's
 * `ground` directly, to look at the state in between. All of them take their combatants from
 * `lineup` and `combatantsOf`, which need the tables that `play` makes available before the first
 * test.
 */
import { beforeAll, describe, expect, it } from 'vitest';
import { enemiesOfWave, power } from '../../../world/content/curve';
import { GameManager } from '../../core/GameManager';
import { EventFunManager } from '../../framework/EventFunManager';
import { AttrType } from '../../hero/attributes/AttrType';
import { AttrVO } from '../../hero/attributes/AttrVO';
import { play } from '../../testing/play';
import { add } from '../skills/fixture';
import { BattleCardItem } from '../units/BattleCardItem';
import { BattleFlow } from './BattleFlow';
import { fight } from './fight';
import { newBattle } from './newBattle';

beforeAll(async () => {
  await play({ login: false });
});

const combatantsOf = (cards: readonly number[]) =>
  cards.map((card) => {
    const item = new BattleCardItem();
    item.f_setValue(card);
    return item;
  });
/** Creates a line-up with these cards and this total power. */
function lineup(ids: readonly number[], totalPower: number): BattleCardItem[] {
  const cards = GameManager.cvo.f_getCardConfigDicCVO();
  // The clone keeps the scaling below out of the attributes that belong to the card table, so
  // later line-ups start from unscaled values.
  const attributes = ids.map((id) => cards.f_getCVO(id)?.f_getAttrVO().f_clone() ?? new AttrVO());
  // One factor for the whole team keeps the heroes' relative strength. If their powers add up to
  // 2,500 and `totalPower` is 5,000, each base attribute is doubled.
  const factor = totalPower / attributes.reduce((sum, values) => sum + values.f_fight, 0);
  return ids.map((id, i) => {
    const values = attributes[i];
    for (const base of AttrType.$_ATTR_PER_BASE_LIST) values.put(base, values.f_getAttrValue(base) * factor);
    const item = new BattleCardItem();
    item.f_setValue(id, values);
    return item;
  });
}
/** Cards of the first heroes that a player gets. */
const FIRST_HEROES = [2, 103, 204, 304, 305];
const MONSTERS = [501, 502, 503, 504, 505];

describe('a line-up beats enemies of slightly less power and loses to much stronger ones', () => {
  it.each([
    ['with the first heroes', FIRST_HEROES],
    ['with the best heroes', [5, 402, 401, 403, 311]],
    ['with two healers', [1, 107, 108, 109, 104]],
    ['without a hero in the front row', [2, 305, 301, 202, 111]],
  ])('%s', (_, ids) => {
    for (const level of [3, 40, 80]) {
      /** Fights against waves with these powers, as ratios of the line-up's own power. */
      const fightAgainst = (...ratios: number[]) => {
        // Each ratio becomes one wave, so three ratios give a battle with three waves in that
        // order.
        const enemies = ratios.map((ratio) => combatantsOf(enemiesOfWave(level, ratio, MONSTERS)));
        const { isWin, time } = fight({ seed: level, own: lineup(ids, power(level)), enemies });
        // Both flags are false from 15 to 40 seconds of battle time, limits included. Comparing
        // them as one object shows in a failure which limit was missed.
        return { isWin, isLong: time > 40_000, isShort: time < 15_000 };
      };
      expect(fightAgainst(0.9)).toEqual({ isWin: true, isLong: false, isShort: false });
      // The last checkpoint on each page of the campaign has three waves.
      expect(fightAgainst(0.3, 0.4, 0.6)).toEqual({ isWin: true, isLong: false, isShort: false });
      expect(fightAgainst(1.5).isWin).toBe(false);
    }
  });
});

it('the same combatants and the same seed always give the same battle', () => {
  // All three fights share these combatants, so the comparison also fails if a fight changes them
  // in a way that affects the next one.
  const own = lineup(FIRST_HEROES, power(30));
  const enemies = combatantsOf(enemiesOfWave(30, 1, MONSTERS));
  const [first, again, other] = [1, 1, 2].map((seed) => fight({ seed, own, enemies }));
  // Units are reduced to id and HP; the remaining fields of the result are compared completely.
  const comparable = ({ units, ...rest }: typeof first) => ({ ...rest, units: units.map(({ id, hp }) => [id, hp]) });
  expect(comparable(again)).toEqual(comparable(first));
  expect(comparable(other)).not.toEqual(comparable(first));
});

it('the result contains the number of dead heroes and the damage that each unit has done and taken', () => {
  const own = lineup(FIRST_HEROES, power(30));
  const enemies = combatantsOf(enemiesOfWave(30, 1, MONSTERS));
  const { units, statistics, dead } = fight({ seed: 1, own, enemies });
  expect(units.filter(({ isSelf, hp }) => isSelf && !hp)).toHaveLength(dead);
  const sum = (isSelf: boolean, field: '$_attack' | '$_hurt') =>
    [...statistics.values()].reduce((total, unit) => total + (unit.$_isSelf === isSelf ? unit[field] : 0), 0);
  expect(sum(true, '$_attack')).toBeGreaterThanOrEqual(sum(false, '$_hurt'));
});

/** Starts a battle with `count` waves of the same enemies, or the endless idle battle if `count` is 0. */
function startWaves(count: number): BattleFlow {
  // The tiny ratio makes the enemies so weak that waves end quickly.
  const $_enemys = combatantsOf(enemiesOfWave(2, 0.01, MONSTERS));
  // A `count` of 2 gives wave 1 of 2. A `count` of 0 gives wave 0 of 1, and the idle flag set
  // below makes the battle endless.
  const sides = {
    $_selfs: lineup(FIRST_HEROES, 5000),
    $_enemys,
    f_bossLevel: Math.min(count, 1),
    f_maxBossLevel: count || 1,
    f_sebossLevel(wave: number) {
      this.f_bossLevel = wave;
    },
  };
  const flow = new BattleFlow(newBattle({ seed: 1 }), sides);
  flow.battle.f_isOnHook = !count;
  flow.f_createSides();
  flow.f_begin();
  return flow;
}
const stepUntil = (flow: BattleFlow, test: () => boolean) => {
  // The limit keeps a condition that never comes true from hanging the test. Reaching it raises no
  // error, so the expectations that follow must detect it.
  for (let i = 0; !test() && i < 10_000; i++) flow.f_step();
};

it('the heroes and the next wave meet at the usual distance even if an anger skill has just paused the units', () => {
  const distanceInWave2 = (isPaused: boolean) => {
    const flow = startWaves(2);
    const { battle, sides } = flow;
    // Stops as soon as the first wave is dead, which is the time between the waves that the pause
    // has to hit.
    stepUntil(flow, () => sides.f_bossLevel === 2 || !battle.f_objectList.f_aliveCount(false));
    const [hero] = battle.f_objectList.f_selfObjects;
    // The condition has a side effect: it runs before each step, so the mask is shown again and
    // again until wave 2 begins.
    stepUntil(flow, () => {
      if (isPaused) battle.f_showFaceMask(hero);
      return sides.f_bossLevel === 2;
    });
    stepUntil(flow, () => battle.f_canFight);
    return battle.attacks.f_getTwoDis();
  };
  expect(distanceInWave2(true)).toBe(distanceInWave2(false));
});

it('damage after a victory kills no unit', () => {
  const flow = startWaves(1);
  stepUntil(flow, () => flow.isOver);
  for (const unit of flow.battle.f_objectList.f_selfObjects) unit.f_hp = 0;
  expect(flow.isWin).toBe(true);
  expect(flow.battle.f_objectList.f_aliveCount(true)).toBe(FIRST_HEROES.length);
  expect(flow.$_deadCount).toBe(0);
});

it('the idle battle releases the data of dead enemies', () => {
  const flow = startWaves(0);
  const { battle } = flow;
  // Enemy waves continue the id counter without resetting it, so a value above 100 means that many
  // units have been created and most of them replaced.
  stepUntil(flow, () => battle.ground.$_cardIdIndex > 100);
  const triggers = battle.triggers as unknown as { units: Map<number, unknown> };
  // Exactly the units still on the ground may have trigger data, and the idle battle must keep no
  // damage statistics.
  expect([triggers.units.size, battle.$_hurtStatistics.size]).toEqual([battle.f_objectList.sides.flat().length, 0]);
});

it('the heroes of each new team in a contest get their own initial buffs', () => {
  const buff = add.buff({ $_script: '1001_hpPer,2000' });
  const team = (ids: readonly number[]) => {
    const items = lineup(ids, 5000);
    for (const item of items) item.$_buffs = [buff];
    return items;
  };
  const { ground, $_buff, f_objectList } = newBattle({ seed: 1 });
  // The first team has two heroes, with ids 0 and 1, and its enemies continue from 2. The second
  // team has five heroes and starts at 0 again, so buffs left under old ids would show up here.
  for (const ids of [FIRST_HEROES.slice(3), FIRST_HEROES]) {
    ground.f_createSelfViews(team(ids));
    ground.f_createOtherViews(combatantsOf(MONSTERS));
    expect(f_objectList.f_selfObjects.map(({ $_id }) => $_buff.f_getBuffsByOnlyId($_id))).toEqual(
      ids.map(() => [buff]),
    );
  }
});

it('HP that are carried over to the next fight do not include the HP from initial buffs', () => {
  const buff = add.buff({ $_script: '1001_hpPer,2000' });
  const [item] = lineup([101], 5000);
  item.$_buffs = [buff];
  const full = item.$_curHp;
  // Repeating the fight reveals HP that pile up. With 1,000 HP, the buff gives 1,200; carrying
  // that over would give 1,440 in the second fight.
  for (let i = 0; i < 3; i++) {
    const sides = { $_selfs: [item], $_enemys: [], f_bossLevel: 1, f_maxBossLevel: 1, f_sebossLevel() {} };
    const flow = new BattleFlow(newBattle({ seed: 1 }), sides);
    flow.f_createSides();
    expect(flow.battle.f_objectList.f_selfObjects[0].f_hp).toBe(Math.floor(1.2 * full));
    item.$_curHp = flow.f_standings([item])[0].hp;
    expect(item.$_curHp).toBe(full);
  }
});

it('a battle removes all its listeners at its end', () => {
  const listeners = () => [...EventFunManager.dic.values()].reduce((sum, names) => sum + names.size, 0);
  // Listeners from the setup may already exist, so only the difference after the nine battles
  // counts.
  const before = listeners();
  for (let seed = 1; seed < 10; seed++)
    fight({ seed, own: lineup(FIRST_HEROES, 500), enemies: combatantsOf(enemiesOfWave(2, 1, MONSTERS)) });
  expect(listeners()).toBe(before);
});
