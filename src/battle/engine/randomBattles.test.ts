import { beforeAll, expect, it } from 'vitest';
import { FigureAction } from '../../framework/anim/FigureAction';
import { play } from '../../testing/play';
import type { CardGameObject } from '../units/CardGameObject';
import type { Battle } from './Battle';
import { BattleFlow, type BattleSides } from './BattleFlow';
import { noRecord } from './BattleRecorder';
import { randomCombatant, setUpRandomBattles } from './fixture';
import { newBattle } from './newBattle';
import { RandomNumbers } from './RandomNumbers';

/** Number of random battles. `BATTLES=5000 npx vitest run src/battle/engine/randomBattles` takes a few minutes. */
const BATTLES = Number(process.env.BATTLES ?? 100);
const FIRST = Number(process.env.FIRST ?? 1);
const LIMIT = 180_000;
/** The test reports a unit that could act but does nothing for this many milliseconds. */
const MAX_IDLE_TIME = 30_000;

beforeAll(async () => {
  await play({ login: false });
  setUpRandomBattles();
});

/** Runs a random battle and returns its faults. The seed decides everything. */
function runRandomBattle(seed: number): string[] {
  const chance = new RandomNumbers(seed);
  const team = () => Array.from({ length: 1 + chance.integerBelow(6) }, () => randomCombatant(chance));
  const isContest = chance.testRate(2000);
  const own = Array.from({ length: 3 }, team);
  const waves = Array.from({ length: isContest ? 3 : 1 + chance.integerBelow(3) }, team);
  const sides: BattleSides = {
    f_bossLevel: 1,
    f_maxBossLevel: waves.length,
    get $_selfs() {
      return own[isContest ? this.f_bossLevel - 1 : 0];
    },
    get $_enemys() {
      return waves[this.f_bossLevel - 1];
    },
    f_sebossLevel(wave) {
      (this as { f_bossLevel: number }).f_bossLevel = wave;
    },
  };

  const wrong = new Set<string>();
  const acted = new Map<CardGameObject, number>();
  const f_changeAct = (id: number, action: string) => {
    const unit = battle.f_objectList.f_getCardByID(id);
    if (!unit || !FigureAction.f_isAttackAction(action)) return;
    acted.set(unit, battle.$_battlePassTime);
    if (!unit.f_aliveFlag) wrong.add(`a dead unit acts: ${action}`);
  };
  const battle: Battle = newBattle({ seed, record: { ...noRecord, f_changeAct } });
  battle.f_isAuto = chance.testRate(8000);
  const flow = new BattleFlow(battle, sides, { isContest, limit: LIMIT });
  flow.f_createSides();
  flow.f_begin();
  const most = (waves.length * (LIMIT + 20_000) * 30) / 1000;
  for (let step = 0; !flow.isOver; step++) {
    flow.f_step();
    if (step > most) return ['the battle does not end'];
    for (const unit of [...battle.f_objectList.f_selfObjects, ...battle.f_objectList.f_otherObjects]) {
      const { f_hp: hp, $_lastHpMax: max, f_anger: anger, x, y } = unit;
      if (!(hp >= 0 && hp <= max)) wrong.add(`HP ${hp} of ${max}`);
      if (![anger, x, y].every(Number.isFinite)) wrong.add(`anger ${anger} at ${x}, ${y}`);
      const canAct = battle.f_canFight && unit.f_canPlaySkill && !unit.f_isPet;
      if (!canAct || !acted.has(unit)) acted.set(unit, battle.$_battlePassTime);
      const waits = battle.$_battlePassTime - (acted.get(unit) ?? 0);
      if (waits > MAX_IDLE_TIME) wrong.add(`unit ${unit.$_id}, card ${unit.$_cardId} waits: ${unit.f_getAction()}`);
    }
  }
  flow.f_leave();
  return [...wrong];
}

it(`${BATTLES} random battles with all kinds of skills, buffs and passive skills run without faults`, () => {
  const faults = Array.from({ length: BATTLES }, (_, i) => {
    try {
      return runRandomBattle(FIRST + i).map((fault) => `${FIRST + i}: ${fault}`);
    } catch (error) {
      return [`${FIRST + i}: ${(error as Error).stack?.split('\n').slice(0, 5).join('\n')}`];
    }
  });
  expect(faults.flat().slice(0, 20)).toEqual([]);
}, 3_600_000);
