import { GameManager } from '../../../core/GameManager';
import { controls } from '../../../core/registry/controls';
import { models } from '../../../core/registry/models';
import { ViewId } from '../../../core/ViewId';
import { skinned } from '../../../engine';
import { word } from '../../../framework/LangManager_T';
import { Manager_T } from '../../../framework/Manager_T';
import { type Rows, rowsIn } from '../../../framework/ui/scroll/rowsIn';
import { ScrollerItem2 } from '../../../framework/ui/scroll/ScrollerItem2';
import { EUIView_T } from '../../../framework/ui/widgets/EUIView_T';
import { GuildEvent } from '../GuildConst';
import type { GuildListInfo } from '../records';
import { GuildOtherItemSkin, GuildOtherViewSkin } from '../skins';
import { GuildLabel } from '../tables';
import { GuildPage, type PageOfPanel } from './GuildPage';
import { drawGuild, named } from './guildRow';

const ROW = 140;
const model = () => models.f_getGuild();

/** All guilds by their rank. */
export class GuildOtherView extends skinned(EUIView_T, GuildOtherViewSkin) {
  declare private list: Rows<GuildListInfo>;

  override f_configUI(): void {
    super.f_configUI();
    const longest = GameManager.cvo.f_getGuild().f_getLabel(GuildLabel.LONGEST_NAME)?.f_getNumber() ?? 0;
    this.$_input.maxChars = longest;
    this.$_input.prompt = word('guildIV6', longest);
    for (const [i, label] of [this.$_txt1, this.$_txt2, this.$_txt3, this.$_txt4].entries()) {
      label.text = word(`guildIV${i + 1}`);
    }
    this.list = rowsIn(this.$_scroller, GuildOtherItem, { none: 'guildIV222' });
    this.button(this.drawGuilds, this.$_search);
    controls.get('$_guild').f_guildList();
  }
  override f_addEvent(): void {
    super.f_addEvent();
    this.follow(model(), [GuildEvent.$_GUILD_LIST], this.drawGuilds);
  }
  private drawGuilds(): void {
    const guilds = named(model().$_guildList.f_values, this.$_input.text).sort(
      (a, b) => a.$_rank - b.$_rank || b.fc - a.fc || a.id - b.id,
    );
    this.list.show(guilds);
    const wanted = guilds.findIndex(({ id }) => id === model().$_zhaomuId);
    this.$_scroller.f_scrollTo(ROW * Math.max(0, wanted), false);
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
    return { title: 'label_gonghui_title_gh_png', letters: 2, view: GuildOtherView };
  }
  override f_hidding(): void {
    super.f_hidding();
    Manager_T.$_view.f_show(ViewId.GUILD_ZD);
  }
}
