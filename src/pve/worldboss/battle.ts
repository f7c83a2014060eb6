import { bosses } from '../../battle/flow/bosses';
import { players } from '../../battle/flow/players';
import { SceneType } from '../../battle/flow/SceneType';
import { GameManager } from '../../core/GameManager';
import { models } from '../../core/registry/models';
import { ViewId } from '../../core/ViewId';
import { VivoLabel } from './VivoConst';

const label = (id: number) => GameManager.cvo.f_getVivo().f_labelObj.f_get(id)?.f_getNumber();

bosses.bring(SceneType.$_VIVO, {
  kind: 0,
  set(fight) {
    models.f_getVivo().$_combatInfo = fight;
    return { time: label(VivoLabel.BOSS_TIME), scene: label(VivoLabel.BOSS_SCENE), score: label(VivoLabel.SCORE) };
  },
  gains({ data }) {
    models.f_getVivo().$_combatInfo = null;
    return data.$_gains;
  },
  auto: false,
  damageList: true,
  back: ViewId.VIVO2,
});
/** Between those who attack him. */
players.bring(SceneType.$_VIVO_PVP, {
  kind: 3,
  set: () => ({
    time: label(VivoLabel.PLAYER_TIME),
    scene: label(VivoLabel.PLAYER_SCENE),
    score: label(VivoLabel.SCORE),
  }),
  back: ViewId.VIVO2,
});
