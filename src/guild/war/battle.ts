import { bosses } from '../../battle/flow/bosses';
import { SceneType } from '../../battle/flow/SceneType';
import { GameManager } from '../../core/GameManager';
import { models } from '../../core/registry/models';
import { ViewId } from '../../core/ViewId';
import { GuildWarLabel } from './GuildBattleConst';

bosses.bring(SceneType.$_GUILD_BATTLE, {
  kind: 4,
  set(fight) {
    models.f_getGuildBattle().$_combatInfo = fight;
    return {
      time: GameManager.cvo.f_getGuildWarConst().f_number(GuildWarLabel.FIGHT),
      scene: GameManager.cvo.f_getGuildWarChapter().f_getInfoByBossId(fight.$_bossBase)?.$_sceneId,
    };
  },
  gains({ data }) {
    models.f_getGuildBattle().$_combatInfo = null;
    return data.$_gains;
  },
  auto: false,
  back: ViewId.GUILD_BATTLE_CHALLENGE,
});
