import { GameManager } from '../../../core/GameManager';
import { controls } from '../../../core/registry/controls';
import { models } from '../../../core/registry/models';
import { skinned } from '../../../engine';
import { plateLines } from '../../../framework/ui/widgets/looks/plates';
import { ScreenView } from '../../../framework/ui/widgets/screens/ScreenView';
import { GuildBattleEvent } from '../GuildBattleConst';
import { GuildBattleGuildShowSkin } from '../skins';

/** List of all guilds that take part. */
export class GuildBattleGuildShowView extends skinned(ScreenView, GuildBattleGuildShowSkin) {
  override f_configUI(): void {
    super.f_configUI();
    this.button(this.close, this.$_closeBtn);
    controls.$_guildBattle.f_sendAllGuildInfo();
  }
  override f_addEvent(): void {
    super.f_addEvent();
    this.follow(models.f_getGuildBattle(), [GuildBattleEvent.$_ALL_GUILD_BASE_INFO], this.drawGuilds);
  }
  private drawGuilds(): void {
    const names = models
      .f_getGuildBattle()
      .$_allGuildBaseInfo.map(({ f_serverIdDesc, $_guildName }) => `${f_serverIdDesc} ${$_guildName}\n`);
    const banner = GameManager.cvo.f_getGuild().f_getAllLevCVO[0]?.$_icon ?? '';
    for (const [side, label, plates] of [
      [0, this.$_leftName, this.$_leftPlates],
      [1, this.$_rightName, this.$_rightPlates],
    ] as const) {
      const shown = names.filter((_, i) => i % 2 === side);
      label.text = shown.join('');
      plateLines(
        plates,
        label,
        shown.map(() => banner),
      );
    }
    this.$_columns.height = Math.ceil(this.$_leftName.textHeight);
  }
}
