import { bosses } from '../../battle/flow/bosses';
import { SceneType } from '../../battle/flow/SceneType';
import { GameManager } from '../../core/GameManager';
import { GameUtil } from '../../core/role/GameUtil';
import { ViewId } from '../../core/ViewId';
import { word } from '../../framework/LangManager_T';
import { HtmlUtil_T } from '../../framework/util/HtmlUtil_T';
import { GuildWarLabel } from './GuildBattleConst';
import { GuildBattleBossView } from './views/GuildBattleBossView';

bosses.register(SceneType.$_GUILD_BATTLE, {
  kind: 4,
  tableValues: (fight) => ({
    time: GameManager.cvo.f_getGuildWarConst().f_number(GuildWarLabel.FIGHT),
    scene: GameManager.cvo.f_getGuildWarChapter().f_getInfoByBossId(fight.$_bossBase)?.$_sceneId,
  }),
  hud(y) {
    const boss = new GuildBattleBossView();
    boss.f_move(120, 40 - y);
    return [boss];
  },
  /** The result screen shows the damage, because the boss usually survives. */
  draw(screen, { data }) {
    screen.f_lowerGains();
    screen.$__tipTxt1.visible = true;
    HtmlUtil_T.f_setHtml(
      screen.$__tipTxt1,
      word('guildWarDamage', GameUtil.f_getNumShortStr3(Math.max(0, data.hp - data.$_leftHp))),
    );
  },
  auto: false,
  back: ViewId.GUILD_BATTLE_CHALLENGE,
});
