import { open } from '../../../core/links/open';
import { controls } from '../../../core/registry/controls';
import { models } from '../../../core/registry/models';
import { ViewId } from '../../../core/ViewId';
import { skinned } from '../../../engine';
import { type Rows, rowsIn } from '../../../framework/ui/scroll/rowsIn';
import { ScrollerItem2 } from '../../../framework/ui/scroll/ScrollerItem2';
import { EUIView_T } from '../../../framework/ui/widgets/parts/EUIView_T';
import { GuildEvent } from '../GuildConst';
import type { GuildListInfo } from '../records';
import { GuildOtherItemSkin, GuildOtherViewSkin } from '../skins';
import { GuildPage, type PageOfPanel } from './GuildPage';
import { drawGuild, drawHead, matchingName, scrollToRecruitingGuild } from './guildRow';

const model = () => models.f_getGuild();

/** Ranking of all guilds. */
export class GuildOtherView extends skinned(EUIView_T, GuildOtherViewSkin) {
  declare private list: Rows<GuildListInfo>;

  override f_configUI(): void {
    super.f_configUI();
    drawHead(this);
    this.list = rowsIn(this.$_scroller, GuildOtherItem, { emptyText: 'guildNotFound' });
    this.button(this.drawGuilds, this.$_search);
    controls.$_guild.f_guildList();
  }
  override f_addEvent(): void {
    super.f_addEvent();
    this.follow(model(), [GuildEvent.$_GUILD_LIST], this.drawGuilds);
  }
  private drawGuilds(): void {
    const guilds = matchingName(model().$_guildList.f_values, this.$_input.text).sort(
      (a, b) => a.$_rank - b.$_rank || b.fc - a.fc || a.id - b.id,
    );
    this.list.show(guilds);
    scrollToRecruitingGuild(this.$_scroller, guilds);
  }
  override f_dispose(): void {
    model().$_zhaomuId = 0;
    super.f_dispose();
  }
}

class GuildOtherItem extends skinned(ScrollerItem2<GuildListInfo>, GuildOtherItemSkin) {
  override f_drawData(guild: GuildListInfo): void {
    drawGuild(this, guild);
  }
}

export class GuildOtherPanel extends GuildPage {
  constructor() {
    super(ViewId.GUILD_OTHER);
  }
  protected get first(): PageOfPanel {
    return { title: 'label_gonghui_title_gh_png', titleLength: 2, view: GuildOtherView };
  }
  override f_hidding(): void {
    super.f_hidding();
    open(ViewId.GUILD_ZD);
  }
}
