import { Scene } from '../../world/content/ids';
import { type BattleMode, type End, modes, type Plan } from '../battle/flow/modes';
import { SceneType } from '../battle/flow/SceneType';
import { controls } from '../core/registry/controls';
import { models } from '../core/registry/models';
import { ViewId } from '../core/ViewId';
import { Manager_T } from '../framework/Manager_T';
import { type Game, isOpen } from './play';

/** A fight has 30 steps per second and must end within half an hour. */
const MAX_STEPS = 30 * 60 * 30;

/**
 * Simulates the current fight until its result is shown or the client waits for the server. `winner` determines who
 * wins. Computes the fight at once, not in real time.
 *
 *   enterTower(row);
 *   const { own, seconds } = fightOut(game, 'own');
 *   expect(game.server.received(TowerFinishCMD)).toEqual([{ $_missionId: 1 }]);
 *   game.tap('$__btnNextBack');
 */
export function fightOut(game: Game, winner?: 'own' | 'enemies'): End {
  const control = controls.$_battle;
  const model = models.f_getBattle();
  game.runUntil(() => control.f_canFight || !!model.f_flow?.isOver, 'both sides have met');
  const { f_flow: flow, f_battle: battle } = model;
  for (let i = 0; flow && battle && !flow.isOver; i++) {
    if (i > MAX_STEPS) throw new Error(`The fight has not ended after ${MAX_STEPS} steps`);
    const losers = winner === 'own' ? battle.f_objectList.f_otherObjects : battle.f_objectList.f_selfObjects;
    if (winner && battle.f_canFight) for (const unit of losers) unit.f_hp = 0;
    flow.f_step();
  }
  const results = [ViewId.GAME_OVER_WIN, ViewId.GAME_OVER_FAIL, ViewId.DI_LAO_OVER_WIN];
  game.runUntil(() => control.f_isWaiting || results.some(isOpen), 'the result of the fight is visible');
  // The result of a replay is not reported.
  if (!control.f_end && !model.$_isHisReport) throw new Error('The result of the fight was not reported to its mode');
  return control.f_end as End;
}

/** Closes the result screen of a fight, as a tap outside its buttons does. */
export function closeResult(): void {
  for (const view of [ViewId.GAME_OVER_WIN, ViewId.GAME_OVER_FAIL]) Manager_T.$_view.f_hide(view, false, true);
}

/** Registers a battle mode for a test and begins a fight in it. After the fight, the player returns to the city. */
export function beginFight(game: Game, plan: Omit<Plan, 'scene'>, rules: Partial<BattleMode<object>> = {}): void {
  const model = models.f_getBattle();
  const before = model.f_flow;
  const enter = modes.register<object>(SceneType.$_NORMAL, {
    back: ViewId.CITY_SCENE,
    ...rules,
    plan: () => ({ scene: Scene.BATTLE, ...plan }),
  });
  enter({});
  game.runUntil(() => !!model.f_flow && model.f_flow !== before, 'the fight begins');
  game.run(100);
}
