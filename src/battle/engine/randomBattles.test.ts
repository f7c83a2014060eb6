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
/** Seed of the first battle. Each reported fault names the seed, so `FIRST=12 BATTLES=1` repeats only battle 12. */
const FIRST_SEED = Number(process.env.FIRST ?? 1);
/** Time limit of a battle in milliseconds. */
const TIME_LIMIT = 180_000;
/** The test reports a unit that could act but does nothing for this many milliseconds. */
const MAX_IDLE_TIME = 30_000;

beforeAll(async () => {
  await play({ login: false });
  setUpRandomBattles();
});

/** Runs a random battle and returns its faults. The same seed always gives the same battle. */
function runRandomBattle(seed: number): string[] {
  const random = new RandomNumbers(seed);
  const team = () => Array.from({ length: 1 + random.integerBelow(6) }, () => randomCombatant(random));
  /** True if each wave is a bout between new teams. */
  const isContest = random.testRate(2000);
  const own = Array.from({ length: 3 }, team);
  const waves = Array.from({ length: isContest ? 3 : 1 + random.integerBelow(3) }, team);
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

  const faults = new Set<string>();
  /** Last time at which each unit attacked or was unable to attack. */
  const lastActionTimes = new Map<CardGameObject, number>();
  const f_changeAct = (id: number, action: string) => {
    const unit = battle.f_objectList.f_getCardByID(id);
    if (!unit || !FigureAction.f_isAttackAction(action)) return;
    lastActionTimes.set(unit, battle.$_battlePassTime);
    if (!unit.f_aliveFlag) faults.add(`a dead unit acts: ${action}`);
  };
  const battle: Battle = newBattle({ seed, record: { ...noRecord, f_changeAct } });
  battle.f_isAuto = random.testRate(8000);
  const flow = new BattleFlow(battle, sides, { isContest, limit: TIME_LIMIT });
  flow.f_createSides();
  flow.f_begin();
  const maxSteps = (waves.length * (TIME_LIMIT + 20_000) * 30) / 1000;
  for (let step = 0; !flow.isOver; step++) {
    flow.f_step();
    if (step > maxSteps) return ['the battle does not end'];
    for (const unit of [...battle.f_objectList.f_selfObjects, ...battle.f_objectList.f_otherObjects]) {
      const { f_hp: hp, $_lastHpMax: max, f_anger: anger, x, y } = unit;
      if (!(hp >= 0 && hp <= max)) faults.add(`HP ${hp} of ${max}`);
      if (![anger, x, y].every(Number.isFinite)) faults.add(`anger ${anger} at ${x}, ${y}`);
      const canAct = battle.f_canFight && unit.f_canPlaySkill && !unit.f_isPet;
      if (!canAct || !lastActionTimes.has(unit)) lastActionTimes.set(unit, battle.$_battlePassTime);
      const idleTime = battle.$_battlePassTime - (lastActionTimes.get(unit) ?? 0);
      if (idleTime > MAX_IDLE_TIME) faults.add(`unit ${unit.$_id}, card ${unit.$_cardId} waits: ${unit.f_getAction()}`);
    }
  }
  flow.f_leave();
  return [...faults];
}

it(`${BATTLES} random battles with all kinds of skills, buffs and passive skills run without faults`, () => {
  const faults = Array.from({ length: BATTLES }, (_, i) => {
    try {
      return runRandomBattle(FIRST_SEED + i).map((fault) => `${FIRST_SEED + i}: ${fault}`);
    } catch (error) {
      return [`${FIRST_SEED + i}: ${(error as Error).stack?.split('\n').slice(0, 5).join('\n')}`];
    }
  });
  expect(faults.flat().slice(0, 20)).toEqual([]);
}, 3_600_000);
