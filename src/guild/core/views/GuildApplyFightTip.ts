import { controls } from '../../../core/registry/controls';
import { models } from '../../../core/registry/models';
import { FloatMsg } from '../../../core/ui/FloatMsg';
import { skinned } from '../../../engine';
import { word } from '../../../framework/LangManager_T';
import { ScreenView } from '../../../framework/ui/widgets/screens/ScreenView';
import { GuildConst } from '../GuildConst';
import { GuildApplyFightTipSkin } from '../skins';

/** Dialog to set the power that applicants must have. */
export class GuildApplyFightTip extends skinned(ScreenView, GuildApplyFightTipSkin) {
  override f_resize(): void {
    super.f_resize();
    models.f_getGuide().f_afterResize(this);
  }
  override f_configUI(): void {
    super.f_configUI();
    const { $_applyFightLimit: limit } = models.f_getGuild();
    this.$_input.text = limit ? `${limit}` : '';
    this.$_input.prompt = limit ? `${limit}` : word('guildIV164');
    this.button(this.close, this.$_cancel);
    this.button(this.confirm, this.$_confirm);
  }
  private confirm(): void {
    const { text } = this.$_input;
    const limit = text ? Number.parseInt(text, 10) : models.f_getGuild().$_applyFightLimit;
    if (!(limit >= 0)) FloatMsg.f_show(word('guildIV165'));
    else if (limit > GuildConst.$_APPLY_FIGHT_LIMIT_HIGHT) FloatMsg.f_show(word('guildIV170'));
    else {
      controls.$_guild.f_setApplyLimitFight(limit);
      this.close();
    }
  }
}
