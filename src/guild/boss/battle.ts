import { bosses } from '../../battle/flow/bosses';
import { players } from '../../battle/flow/players';
import { SceneType } from '../../battle/flow/SceneType';
import { GameManager } from '../../core/GameManager';
import { ViewId } from '../../core/ViewId';
import { GbossLabel } from './GbossConst';

const setting = (id: number) => GameManager.cvo.f_getGboss().f_getNumber(id);

bosses.register(SceneType.$_GBOSS, {
  kind: 1,
  tableValues: () => ({
    time: setting(GbossLabel.BOSS_TIME),
    scene: setting(GbossLabel.BOSS_SCENE),
    scoreItem: setting(GbossLabel.SCORE),
  }),
  buttons: { damage: false },
  back: ViewId.GBOSS2,
});
// Fights in which players take score from members of other guilds
players.register(SceneType.$_GBOSS_PVP, {
  kind: 2,
  tableValues: () => ({
    time: setting(GbossLabel.PLAYER_TIME),
    scene: setting(GbossLabel.PLAYER_SCENE),
    scoreItem: setting(GbossLabel.SCORE),
  }),
  back: ViewId.GBOSS2,
});
