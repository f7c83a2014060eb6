import { bosses } from '../../battle/flow/bosses';
import { SceneType } from '../../battle/flow/SceneType';
import { GameManager } from '../../core/GameManager';
import { ViewId } from '../../core/ViewId';
import { GuildWarLabel } from './GuildBattleConst';

bosses.register(SceneType.$_GUILD_BATTLE, {
  kind: 4,
  tableValues: (fight) => ({
    time: GameManager.cvo.f_getGuildWarConst().f_number(GuildWarLabel.FIGHT),
    scene: GameManager.cvo.f_getGuildWarChapter().f_getInfoByBossId(fight.$_bossBase)?.$_sceneId,
  }),
  auto: false,
  back: ViewId.GUILD_BATTLE_CHALLENGE,
});
