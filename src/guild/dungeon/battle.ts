import { SjjlConst } from '../../activity/bonuswindows/SjjlConst';
import { bosses } from '../../battle/flow/bosses';
import { SceneType } from '../../battle/flow/SceneType';
import { GainLossVO } from '../../core/config/GainLossVO';
import { models } from '../../core/registry/models';
import { GameUtil } from '../../core/role/GameUtil';
import { ViewId } from '../../core/ViewId';
import { word } from '../../framework/LangManager_T';
import { HtmlUtil_T } from '../../framework/util/HtmlUtil_T';

bosses.register(SceneType.$_GCOPY, {
  kind: 3,
  // Rewards of the level that was fought. After a victory, the guild is already on the next one.
  gains({ data }) {
    const gains = data.$_gains.map(([item, count]) => new GainLossVO(`item,${item},${count}`));
    return models.f_getSjjl().f_changeGains(gains, SjjlConst.$_ID_GCOPY);
  },
  /** Shows the damage that the player dealt to the boss. */
  draw(screen, { data }) {
    screen.f_lowerGains();
    screen.$__tipTxt1.visible = true;
    const damage = GameUtil.f_getNumShortStr3(Math.max(0, data.hp - data.$_leftHp));
    HtmlUtil_T.f_setHtml(screen.$__tipTxt1, word('guildIV71', damage));
  },
  back: ViewId.GUILD_COPY,
});
