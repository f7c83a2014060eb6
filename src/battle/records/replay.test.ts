import { beforeAll, expect, it, vi } from 'vitest';
import { controls } from '../../core/registry/controls';
import { models } from '../../core/registry/models';
import type { CardConfigCVO } from '../../hero/cards/CardConfigCVO';
import { type Game, play } from '../../testing/play';
import { randomCombatant, setUpRandomBattles } from '../engine/fixture';
import { RandomNumbers } from '../engine/RandomNumbers';
import type { BattleControl } from '../flow/BattleControl';
import type { BattleModel } from '../flow/BattleModel';
import { modes } from '../flow/modes';
import { SceneType } from '../flow/SceneType';

/** Number of random battles. `BATTLES=2000 npx vitest run src/battle/records/replay` takes a few minutes. */
const BATTLES = Number(process.env.BATTLES ?? 60);
/** Seed of the first battle. If battle 12 fails, `FIRST=12 BATTLES=1` repeats only this one. */
const FIRST_SEED = Number(process.env.FIRST ?? 1);

let game: Game;
let model: BattleModel;
let control: BattleControl;
const spirits: (CardConfigCVO | undefined)[] = [];
/** HP of all units at the end of the last battle. */
let finalHp = {};

beforeAll(async () => {
  game = await play({ level: 60 });
  setUpRandomBattles();
  vi.spyOn(models.f_getJingLing(), 'f_cardInfoCVO2').mockImplementation((id) => spirits[id] as CardConfigCVO);
  vi.spyOn(models.f_getJingLing(), 'f_getBattleItem').mockReturnValue(undefined);
  model = models.f_getBattle();
  control = controls.$_battle;
  vi.spyOn(controls.map, 'f_enterMap').mockImplementation(() => control.f_startBatle());
  // Store the HP at the end of a battle, because projectiles that are still flying change them on the screen. If the time
  // is up, the battle ends without `f_doEndEffect`.
  for (const end of ['f_doEndEffect', 'f_sendResult'] as const) {
    vi.spyOn(control, end).mockImplementation(() => {
      finalHp = hp();
    });
  }
});

/** Runs a battle or its playback until `isOver` returns true. */
function run(isOver: () => boolean): void {
  game.run(1100);
  for (let i = 0; !isOver(); i++) {
    if (i > 20_000) throw new Error('The battle does not end');
    control.f_enterFrame(100);
  }
}
/** Returns the HP of all units except summoned ones, which a playback does not create. */
function hp(): Record<string, number> {
  const { f_selfObjects = [], f_otherObjects = [] } = control.f_objectList ?? {};
  const units = [...f_selfObjects, ...f_otherObjects].filter((unit) => !unit.$_battleCardItem?.$_isSummon);
  return Object.fromEntries(units.map((unit) => [`${unit.$_id}: ${unit.$_cardId}`, unit.f_hp]));
}

/** Fights a random battle, computes it again, plays its record back, and checks that all three end in the same way. */
function checkRandomBattle(seed: number): void {
  const random = new RandomNumbers(seed);
  const team = () =>
    Array.from({ length: 1 + random.integerBelow(6) }, () => {
      const item = randomCombatant(random);
      item.$_endHp = 0;
      if (item.$_cvo) item.$_base_id = spirits.push(item.$_cvo) - 1;
      return item;
    });
  const isContest = random.testRate(2000);
  const own = Array.from({ length: isContest ? 3 : 1 }, team);
  const enemies = Array.from({ length: isContest ? 3 : 1 + random.integerBelow(3) }, team);
  const plan = () => ({ scene: 0, own, enemies, time: 180_000, isContest });
  modes.register<object>(SceneType.$_NORMAL, { plan });
  model.f_plan(SceneType.$_NORMAL, {});
  model.$_seed = seed;
  control.f_startBatle();
  run(() => !!model.f_flow?.isOver);
  const { isWin } = model.f_flow ?? {};
  const outcome = { isWin, hp: finalHp };

  const record = models.f_getRecord();
  const replay = () => controls.$_record.f_playCurRecord(true);
  // If the record is marked as incomplete, the battle is computed again.
  record.$_isRecodeFinish = false;
  replay();
  run(() => !!model.f_flow?.isOver);
  expect({ seed, isWin: model.f_flow?.isWin, hp: finalHp }).toEqual({ seed, ...outcome });
  replay();
  run(() => !record.$_curReplayRecord);
  expect({ seed, isWin: record.$_isWin, hp: hp() }).toEqual({ seed, ...outcome });
  control.out();
}

it(`replays of ${BATTLES} random battles end in the same way as the battles`, () => {
  for (let i = 0; i < BATTLES; i++) checkRandomBattle(FIRST_SEED + i);
}, 3_600_000);
