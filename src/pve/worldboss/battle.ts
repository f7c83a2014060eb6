import { bosses } from '../../battle/flow/bosses';
import { players } from '../../battle/flow/players';
import { SceneType } from '../../battle/flow/SceneType';
import { GameManager } from '../../core/GameManager';
import { ViewId } from '../../core/ViewId';
import { WorldBossConstant } from './VivoConst';

const constant = (id: number) => GameManager.cvo.f_getVivo().f_labelObj.f_get(id)?.f_getNumber();

bosses.register(SceneType.$_VIVO, {
  kind: 0,
  tableValues: () => ({
    time: constant(WorldBossConstant.BOSS_TIME_LIMIT),
    scene: constant(WorldBossConstant.BOSS_SCENE),
    scoreItem: constant(WorldBossConstant.SCORE_ITEM),
  }),
  auto: false,
  damageList: true,
  back: ViewId.VIVO2,
});
/** Fight in which the player attacks another one from the ranking. */
players.register(SceneType.$_VIVO_PVP, {
  kind: 3,
  tableValues: () => ({
    time: constant(WorldBossConstant.PLAYER_TIME_LIMIT),
    scene: constant(WorldBossConstant.PLAYER_SCENE),
    scoreItem: constant(WorldBossConstant.SCORE_ITEM),
  }),
  back: ViewId.VIVO2,
});
