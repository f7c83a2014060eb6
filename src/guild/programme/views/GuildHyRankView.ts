import { ViewLinkCVO } from '../../../core/config/ViewLinkCVO';
import { controls } from '../../../core/registry/controls';
import { models } from '../../../core/registry/models';
import { skinned } from '../../../engine';
import { word } from '../../../framework/LangManager_T';
import { type Rows, rowsIn } from '../../../framework/ui/scroll/rowsIn';
import { ScrollerItem2 } from '../../../framework/ui/scroll/ScrollerItem2';
import { EUIView_T } from '../../../framework/ui/widgets/parts/EUIView_T';
import { HtmlUtil_T } from '../../../framework/util/HtmlUtil_T';
import { openPlayerCard } from '../../../login/portrait/player';
import { LookContext } from '../../../social/playercard/ArenaLookRole';
import { GuildConst, GuildEvent } from '../../core/GuildConst';
import type { GuildHyRankInfo } from '../../core/records';
import { GuildHyRankItemSkin, GuildHyRankViewSkin } from '../skins';

const model = () => models.f_getGuild();

/** Page with the ranking of the members by activity points. */
export class GuildHyRankView extends skinned(EUIView_T, GuildHyRankViewSkin) {
  declare private list: Rows<GuildHyRankInfo>;

  override f_configUI(): void {
    super.f_configUI();
    for (const [i, header] of [this.$_txt1, this.$_txt2, this.$_txt3, this.$_txt4].entries()) {
      header.text = word(`guildIV${44 + i}`);
    }
    this.list = rowsIn(this.$_scroller, GuildHyRankItem, { emptyText: 'rankNobodyListed' });
    this.button(() => ViewLinkCVO.f_gotoTo(ViewLinkCVO.$_SHOP_GUILD_HUOYUE), this.$_btn);
    this.drawRanks();
    controls.$_guild.f_huoyueRanks();
  }
  override f_addEvent(): void {
    super.f_addEvent();
    this.follow(model(), [GuildEvent.$_GUILD_HUOYUE_RANKS], this.drawRanks);
  }
  private drawRanks(): void {
    this.$_txtDesc.text = word('guildIV48', model().$_guildHuoyue);
    this.list.show(model().$_huoyueRanks);
  }
}

class GuildHyRankItem extends skinned(ScrollerItem2<GuildHyRankInfo>, GuildHyRankItemSkin) {
  override f_configUI(): void {
    super.f_configUI();
    this.button(() => this.$_data && openPlayerCard(this.$_data, LookContext.GUILD), this.$_btnLook);
  }
  override f_drawData(member: GuildHyRankInfo): void {
    this.$_player.player = member.player;
    this.$_nameTxt.html = `${HtmlUtil_T.f_escape(member.$_name)}<br/>${word('guildIV35', GuildConst.f_jobName(member.$_guildJob))}`;
    this.$_txtDay.text = `${member.$_dayValue}`;
    this.$_txtWeek.text = `${member.$_weekValue}`;
    this.$_btnLook.visible = member.id !== models.$_role?.id;
  }
}
