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
/** Creates heroes whose total power is `total`. */
function lineup(ids: readonly number[], total: number): BattleCardItem[] {
  const cards = GameManager.cvo.f_getCardConfigDicCVO();
  const bags = ids.map((id) => cards.f_getCVO(id)?.f_getAttrVO().f_clone() ?? new AttrVO());
  const times = total / bags.reduce((sum, bag) => sum + bag.f_fight, 0);
  return ids.map((id, i) => {
    const bag = bags[i];
    for (const base of AttrType.$_ATTR_PER_BASE_LIST) bag.put(base, bag.f_getAttrValue(base) * times);
    const item = new BattleCardItem();
    item.f_setValue(id, bag);
    return item;
  });
}
const FIRST = [2, 103, 204, 304, 305];
const CROWD = [501, 502, 503, 504, 505];

describe('the ratio of power decides a fight', () => {
  it.each([
    ['the first heroes', FIRST],
    ['the best heroes', [5, 402, 401, 403, 311]],
    ['two healers', [1, 107, 108, 109, 104]],
    ['no hero in front', [2, 305, 301, 202, 111]],
  ])('%s', (_, ids) => {
    for (const level of [3, 40, 80]) {
      const against = (...shares: number[]) => {
        const enemies = shares.map((share) => combatantsOf(enemiesOfWave(level, share, CROWD)));
        const { isWin, time } = fight({ seed: level, own: lineup(ids, power(level)), enemies });
        return { isWin, isLong: time > 40_000, isShort: time < 15_000 };
      };
      expect(against(0.9)).toEqual({ isWin: true, isLong: false, isShort: false });
      // The last checkpoint of a page has three waves.
      expect(against(0.3, 0.4, 0.6)).toEqual({ isWin: true, isLong: false, isShort: false });
      expect(against(1.5).isWin).toBe(false);
    }
  });
});

it('the same seed gives the same battle, and combatants can be reused', () => {
  const own = lineup(FIRST, power(30));
  const enemies = combatantsOf(enemiesOfWave(30, 1, CROWD));
  const [first, again, other] = [1, 1, 2].map((seed) => fight({ seed, own, enemies }));
  const told = ({ units, ...rest }: typeof first) => ({ ...rest, units: units.map(({ id, hp }) => [id, hp]) });
  expect(told(again)).toEqual(told(first));
  expect(told(other)).not.toEqual(told(first));
  const { units, statistics, dead } = first;
  expect(units.filter(({ isSelf, hp }) => isSelf && !hp)).toHaveLength(dead);
  // Attacks can do more damage than the target has HP left.
  const sum = (isSelf: boolean, what: '$_attack' | '$_hurt') =>
    [...statistics.values()].reduce((all, done) => all + (done.$_isSelf === isSelf ? done[what] : 0), 0);
  expect(sum(true, '$_attack')).toBeGreaterThanOrEqual(sum(false, '$_hurt'));
});

/** Creates a battle with several waves of the same enemies; 0 for the endless idle battle. */
function startWaves(count: number): BattleFlow {
  const $_enemys = combatantsOf(enemiesOfWave(2, 0.01, CROWD));
  const sides = {
    $_selfs: lineup(FIRST, 5000),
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
  for (let i = 0; !test() && i < 10_000; i++) flow.f_step();
};

it('a great skill at the end of a wave does not delay the meeting in the next wave', () => {
  const meet = (isHeld: boolean) => {
    const flow = startWaves(2);
    const { battle, sides } = flow;
    stepUntil(flow, () => sides.f_bossLevel === 2 || !battle.f_objectList.f_aliveCount(false));
    const [hero] = battle.f_objectList.f_selfObjects;
    stepUntil(flow, () => {
      if (isHeld) battle.f_showFaceMask(hero);
      return sides.f_bossLevel === 2;
    });
    stepUntil(flow, () => battle.f_canFight);
    return battle.attacks.f_getTwoDis();
  };
  expect(meet(true)).toBe(meet(false));
});

it('damage after a victory kills no unit', () => {
  const flow = startWaves(1);
  stepUntil(flow, () => flow.isOver);
  for (const unit of flow.battle.f_objectList.f_selfObjects) unit.f_hp = 0;
  expect([flow.isWin, flow.battle.f_objectList.f_aliveCount(true), flow.$_deadCount]).toEqual([true, FIRST.length, 0]);
});

it('the idle battle releases the data of dead enemies', () => {
  const flow = startWaves(0);
  const { battle } = flow;
  stepUntil(flow, () => battle.ground.$_cardIdIndex > 100);
  const kept = battle.triggers as unknown as { units: Map<number, unknown> };
  expect([kept.units.size, battle.$_hurtStatistics.size]).toEqual([battle.f_objectList.sides.flat().length, 0]);
});

it('the heroes of each bout in a contest get their own initial buffs', () => {
  const buff = add.buff({ $_script: '1001_hp_per,2000' });
  const team = (ids: readonly number[]) => {
    const items = lineup(ids, 5000);
    for (const item of items) item.$_buffs = [buff];
    return items;
  };
  const { ground, $_buff, f_objectList } = newBattle({ seed: 1 });
  for (const ids of [FIRST.slice(3), FIRST]) {
    ground.f_createSelfViews(team(ids));
    ground.f_createOtherViews(combatantsOf(CROWD));
    expect(f_objectList.f_selfObjects.map(({ $_id }) => $_buff.f_getBuffsByOnlyId($_id))).toEqual(
      ids.map(() => [buff]),
    );
  }
});

it('HP that are carried over to the next fight do not include those of initial buffs', () => {
  const buff = add.buff({ $_script: '1001_hp_per,2000' });
  const [item] = lineup([101], 5000);
  item.$_buffs = [buff];
  const full = item.$_curHp;
  for (let i = 0; i < 3; i++) {
    const sides = { $_selfs: [item], $_enemys: [], f_bossLevel: 1, f_maxBossLevel: 1, f_sebossLevel() {} };
    const flow = new BattleFlow(newBattle({ seed: 1 }), sides);
    flow.f_createSides();
    expect(flow.battle.f_objectList.f_selfObjects[0].f_hp).toBe(Math.floor(1.2 * full));
    item.$_curHp = flow.f_standings([item])[0].hp;
    expect(item.$_curHp).toBe(full);
  }
});

it('a battle removes all its listeners', () => {
  const listeners = () => [...EventFunManager.dic.values()].reduce((sum, names) => sum + names.size, 0);
  const before = listeners();
  for (let seed = 1; seed < 10; seed++)
    fight({ seed, own: lineup(FIRST, 500), enemies: combatantsOf(enemiesOfWave(2, 1, CROWD)) });
  expect(listeners()).toBe(before);
});
