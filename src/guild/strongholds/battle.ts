import { players } from '../../battle/flow/players';
import { SceneType } from '../../battle/flow/SceneType';
import { GameManager } from '../../core/GameManager';
import { ViewId } from '../../core/ViewId';

players.register(SceneType.$_GPOINT, {
  kind: 7,
  tableValues() {
    const { f_battleTime, f_battleSceneId } = GameManager.cvo.f_getGPoint();
    return { time: 1000 * f_battleTime, scene: f_battleSceneId };
  },
  defeatScreen: 'result',
  back: ViewId.G_POINT,
});
