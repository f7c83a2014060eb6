import { GameManager } from '../../core/GameManager';
import { ViewId } from '../../core/ViewId';
import { bosses } from '../flow/bosses';
import { players } from '../flow/players';
import { SceneType } from '../flow/SceneType';

const label = (id: number) => GameManager.cvo.f_getGboss().f_getLabel(id)?.f_getNumber();

bosses.bring(SceneType.$_GBOSS, {
  kind: 1,
  set: () => ({ time: label(21), scene: label(23), score: label(20) }),
  buttons: { damage: false },
  back: ViewId.GBOSS2,
});
/** For each other's score. */
players.bring(SceneType.$_GBOSS_PVP, {
  kind: 2,
  set: () => ({ time: label(22), scene: label(24), score: label(20) }),
  back: ViewId.GBOSS2,
});
