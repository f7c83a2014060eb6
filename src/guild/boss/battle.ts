import { bosses } from '../../battle/flow/bosses';
import { players } from '../../battle/flow/players';
import { SceneType } from '../../battle/flow/SceneType';
import { GameManager } from '../../core/GameManager';
import { ViewId } from '../../core/ViewId';
import { GbossLabel } from './GbossConst';

const label = (id: number) => GameManager.cvo.f_getGboss().f_getNumber(id);

bosses.register(SceneType.$_GBOSS, {
  kind: 1,
  set: () => ({
    time: label(GbossLabel.BOSS_TIME),
    scene: label(GbossLabel.BOSS_SCENE),
    score: label(GbossLabel.SCORE),
  }),
  buttons: { damage: false },
  back: ViewId.GBOSS2,
});
/** Fights between players for score. */
players.register(SceneType.$_GBOSS_PVP, {
  kind: 2,
  set: () => ({
    time: label(GbossLabel.PLAYER_TIME),
    scene: label(GbossLabel.PLAYER_SCENE),
    score: label(GbossLabel.SCORE),
  }),
  back: ViewId.GBOSS2,
});
