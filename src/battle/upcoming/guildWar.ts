import { GameManager } from '../../core/GameManager';
import { ViewId } from '../../core/ViewId';
import { bosses } from '../flow/bosses';
import { SceneType } from '../flow/SceneType';

bosses.bring(SceneType.$_GUILD_BATTLE, {
  kind: 4,
  set: ({ $_bossBase }) => ({
    time: Number(GameManager.cvo.f_getGuildWarConst().f_getValue(9)),
    scene: GameManager.cvo.f_getGuildWarChapter().f_getInfoByBossId($_bossBase)?.$_sceneId,
  }),
  auto: false,
  back: ViewId.GUILD_BATTLE_CHALLENGE,
});
