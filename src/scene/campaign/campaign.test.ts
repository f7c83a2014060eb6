import { it } from 'vitest';
import { GameManager } from '../../core/GameManager';
import { Manager_T } from '../../framework/Manager_T';
import { play } from '../../testing/play';

it('explore', async () => {
  const game = await play();
  game.run(2000);
  const model = GameManager.$_model.f_getBattle();
  const say = (s: string) =>
    console.log(s, {
      scene: GameManager.$_model.f_getScene().f_sceneId,
      type: model.$_curType,
      state: model.f_battleType,
      cp: game.role.values.f_checkPoint,
      level: game.role.values.f_level,
      fight: game.role.values.f_fight,
      open: [...Manager_T.$_view.$_openningViews.values()].map((v) => v.constructor.name),
    });
  say('start');
  game.runUntil(() => game.role.values.f_checkPoint === 1, 'first');
  say('won 1');
  game.run(3000);
  say('later');
  game.run(6000);
  game.tap('touchLayer');
});
