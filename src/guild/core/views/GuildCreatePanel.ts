import { open } from '../../../core/links/open';
import { controls } from '../../../core/registry/controls';
import { models } from '../../../core/registry/models';
import { ViewId } from '../../../core/ViewId';
import { skinned } from '../../../engine';
import { word } from '../../../framework/LangManager_T';
import { type Rows, rowsIn } from '../../../framework/ui/scroll/rowsIn';
import { ScrollerItem2 } from '../../../framework/ui/scroll/ScrollerItem2';
import { EUIView_T } from '../../../framework/ui/widgets/parts/EUIView_T';
import { GuideConst } from '../../../home/guide/GuideConst';
import { GuildEvent } from '../GuildConst';
import type { GuildListInfo } from '../records';
import { GuildCreateItemSkin, GuildCreateViewSkin } from '../skins';
import { applyOrWithdraw, drawApply } from './apply';
import { GuildPage, type PageOfPanel } from './GuildPage';
import { drawGuild, drawHead, matchingName, scrollToRecruitingGuild } from './guildRow';

const model = () => models.f_getGuild();

/** Sorts guilds: those with free places first, then those with a higher level, then those that require less power. */
export const bestFirst = (guilds: readonly GuildListInfo[]): GuildListInfo[] =>
  [...guilds].sort(
    (a, b) =>
      Number(a.f_isFull) - Number(b.f_isFull) || b.lev - a.lev || a.$_fightLimit - b.$_fightLimit || a.id - b.id,
  );

/** List of guilds for players without one, with buttons to apply or to create a guild. */
export class GuildCreateView extends skinned(EUIView_T, GuildCreateViewSkin) {
  declare private list: Rows<GuildListInfo>;

  override f_configUI(): void {
    super.f_configUI();
    drawHead(this);
    this.$_vip.html = `<u>${word('guildIV144')}</u>`;
    this.$_header.visible = false;
    this.list = rowsIn(this.$_scroller, GuildCreateItem);
    this.button(this.drawGuilds, this.$_search);
    this.button(() => open(ViewId.GUILD_CREATE_TIPS), this.$_create);
    this.button(() => models.f_getCharge().f_openChargeView(), this.$_vip);
    controls.$_guild.f_guildList();
  }
  override f_addEvent(): void {
    super.f_addEvent();
    this.follow(model(), [GuildEvent.$_GUILD_LIST], this.drawGuilds);
  }
  private drawGuilds(): void {
    const guilds = bestFirst(matchingName(model().$_guildList.f_values, this.$_input.text));
    if (guilds.length) this.$_header.visible = true;
    this.$_nobody.visible = !guilds.length;
    this.list.show(guilds);
    scrollToRecruitingGuild(this.$_scroller, guilds);
  }
  override f_dispose(): void {
    model().$_zhaomuId = 0;
    super.f_dispose();
  }
}

class GuildCreateItem extends skinned(ScrollerItem2<GuildListInfo>, GuildCreateItemSkin) {
  override f_configUI(): void {
    super.f_configUI();
    this.button(() => this.$_data && applyOrWithdraw(this.$_data), this.$_apply);
  }
  override f_addEvent(): void {
    super.f_addEvent();
    this.follow(model(), [GuildEvent.$_APPLY_JOIN], this.drawButton);
  }
  override f_drawData(guild: GuildListInfo): void {
    drawGuild(this, guild);
    this.$_limit.text = guild.$_fightLimit ? word('guildIV157', guild.$_fightLimit) : '';
    this.drawButton();
  }
  private drawButton(): void {
    if (this.$_data) drawApply(this.$_apply, this.$_data);
  }
}

export class GuildCreatePanel extends GuildPage {
  constructor() {
    super(ViewId.GUILD_CREATE);
  }
  override f_start(): void {
    super.f_start();
    this.f_setBackSize(720, 1000);
  }
  protected get first(): PageOfPanel {
    return { title: 'label_gonghui_title_gh_png', titleLength: 2, view: GuildCreateView };
  }
  override f_show(): void {
    super.f_show();
    model().f_addGuildTip = false;
  }
  override f_hide(): boolean {
    models.f_getGuide().f_continueGuide(GuideConst.$_TYPE_HOME_GUILD);
    return super.f_hide();
  }
}
