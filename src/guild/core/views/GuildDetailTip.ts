import { OpenCVO } from '../../../core/config/OpenCVO';
import { GameManager } from '../../../core/GameManager';
import { models } from '../../../core/registry/models';
import { GameUtil } from '../../../core/role/GameUtil';
import { FloatMsg } from '../../../core/ui/FloatMsg';
import { skinned } from '../../../engine';
import { word } from '../../../framework/LangManager_T';
import { ScreenView } from '../../../framework/ui/widgets/screens/ScreenView';
import { GuildEvent } from '../GuildConst';
import type { GuildListInfo } from '../records';
import { GuildDetailTipSkin } from '../skins';
import { applyOrWithdraw, drawApply } from './apply';

const model = () => models.f_getGuild();

/** Window with one guild. It opens when the player taps a recruiting message in the chat. */
export class GuildDetailTip extends skinned(ScreenView, GuildDetailTipSkin) {
  private id = 0;

  private get guild(): GuildListInfo | undefined {
    return model().$_guildList.f_get(this.id);
  }
  override f_show(id: number | string): void {
    super.f_show();
    this.id = Number(id);
    this.drawLater(this.drawGuild);
  }
  override f_getBackData(): unknown[] {
    return [this.id];
  }
  override f_configUI(): void {
    super.f_configUI();
    this.button(this.apply, this.$_apply);
    this.button(this.close, this.$_close);
    this.drawGuild();
  }
  override f_addEvent(): void {
    super.f_addEvent();
    this.follow(model(), [GuildEvent.$_APPLY_JOIN, GuildEvent.$_GUILD_LIST], this.drawGuild);
  }
  private drawGuild(): void {
    const { guild } = this;
    if (!guild) return;
    this.$_icon.source = GameManager.cvo.f_getGuild().f_getLevCVO(guild.lev)?.$_icon ?? '';
    this.$_name.text = guild.f_showName;
    this.$_lev.text = word('guildIV161', guild.lev);
    this.$_rank.text = word('guildIV160', GameUtil.f_numToChina(guild.$_rank));
    this.$_master.text = guild.$_masterName;
    this.$_fight.value = guild.fc;
    drawApply(this.$_apply, guild);
  }
  private apply(): void {
    const { guild } = this;
    if (!guild) return;
    if (model().id) FloatMsg.f_show(word('guildIV169'));
    else if (OpenCVO.f_isOpenOne(OpenCVO.$_GUILD, true)) applyOrWithdraw(guild);
  }
}
