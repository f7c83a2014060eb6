import { GameManager } from '../../core/GameManager';
import { ViewId } from '../../core/ViewId';
import { bosses } from '../flow/bosses';
import { players } from '../flow/players';
import { SceneType } from '../flow/SceneType';

const label = (id: number) => GameManager.cvo.f_getVivo().f_labelObj.f_get(id)?.f_getNumber();

bosses.bring(SceneType.$_VIVO, {
  kind: 0,
  set: () => ({ time: label(16), scene: label(19), score: label(18) }),
  auto: false,
  damageList: true,
  back: ViewId.VIVO2,
});
/** Between those who attack him. */
players.bring(SceneType.$_VIVO_PVP, {
  kind: 3,
  set: () => ({ time: label(17), scene: label(20), score: label(18) }),
  back: ViewId.VIVO2,
});
