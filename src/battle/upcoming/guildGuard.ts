import { GameManager } from '../../core/GameManager';
import { ViewId } from '../../core/ViewId';
import { players } from '../flow/players';
import { SceneType } from '../flow/SceneType';

const label = (id: number) => GameManager.cvo.f_getGward().f_labelObj.f_get(id)?.f_getNumber();

players.bring(SceneType.$_GWARD, {
  kind: 1,
  set: () => ({ time: label(20), scene: label(19) }),
  back: ViewId.GWARD,
});
