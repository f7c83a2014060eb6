import { GameManager } from '../../../core/GameManager';
import { open } from '../../../core/links/open';
import { controls } from '../../../core/registry/controls';
import { models } from '../../../core/registry/models';
import { RoleEvent } from '../../../core/role/RoleEvent';
import { ViewId } from '../../../core/ViewId';
import { skinned } from '../../../engine';
import { word } from '../../../framework/LangManager_T';
import { type Rows, rowsIn } from '../../../framework/ui/scroll/rowsIn';
import { ScrollerItem2 } from '../../../framework/ui/scroll/ScrollerItem2';
import { checkBoxPicture } from '../../../framework/ui/widgets/looks/styles';
import { EUIView_T } from '../../../framework/ui/widgets/parts/EUIView_T';
import { openPlayerCard } from '../../../login/portrait/player';
import { LookContext } from '../../../social/playercard/ArenaLookRole';
import { GuildConst, GuildEvent } from '../GuildConst';
import type { GuildApplyInfo } from '../records';
import { GuildApplyItemSkin, GuildApplyViewSkin } from '../skins';
import { GuildPage, type PageOfPanel } from './GuildPage';

const model = () => models.f_getGuild();
/** Height of the page in `GuildApplyPanel`, in pixels. */
const PAGE_HEIGHT = 846;

/** Page of the guild hall with the list of applicants. */
export class GuildApplyView extends skinned(EUIView_T, GuildApplyViewSkin) {
  declare private list: Rows<GuildApplyInfo>;

  override f_configUI(): void {
    super.f_configUI();
    this.list = rowsIn(this.$_scroller, GuildApplyItem, { emptyText: 'guildIV13' });
    this.button(() => controls.$_guild.f_dealApply(0, true), this.$_acceptAll);
    for (const part of [this.$_check, this.$_autoTxt]) {
      this.button(() => controls.$_guild.f_autoJoin(!model().$_isAutoJoin), part);
    }
    this.drawAll();
  }
  override f_addEvent(): void {
    super.f_addEvent();
    const { $_GUILD_APPLY_LIST, $_APPLY_DEAL, $_GUILD_MEM_LIST, $_GUILD_LEV_EXP, $_AUTO_JOIN } = GuildEvent;
    this.follow(model(), [$_GUILD_APPLY_LIST, $_APPLY_DEAL, $_GUILD_MEM_LIST, $_GUILD_LEV_EXP], this.drawAll);
    this.follow(model(), [$_AUTO_JOIN], this.drawAutoAccept);
    // Request the members again, because an accepted applicant is a member now.
    this.f_addE(model(), $_APPLY_DEAL, () => controls.$_guild.f_memList());
    this.f_addE(models.$_roleDispatcher, RoleEvent.$_RECONNECT, () => controls.$_guild.f_applyList());
    controls.$_guild.f_applyList();
    controls.$_guild.f_memList();
  }
  private drawAll(): void {
    const { $_memList, $_applyList, lev } = model();
    const places = GameManager.cvo.f_getGuild().f_getLevCVO(lev)?.$_memCnt ?? 0;
    this.$_members.text = word('guildIV138', $_memList.length, places);
    this.list.show($_applyList);
    this.drawAutoAccept();
  }
  private drawAutoAccept(): void {
    this.$_check.source = checkBoxPicture(model().$_isAutoJoin);
  }
}

class GuildApplyItem extends skinned(ScrollerItem2<GuildApplyInfo>, GuildApplyItemSkin) {
  override f_configUI(): void {
    super.f_configUI();
    this.button(() => this.decide(false), this.$_refuse);
    this.button(() => this.decide(true), this.$_accept);
    this.button(() => this.$_data && openPlayerCard(this.$_data, LookContext.GUILD), this.$_btnLook);
  }
  private decide(isAccepted: boolean): void {
    if (this.$_data) controls.$_guild.f_dealApply(this.$_data.id, isAccepted);
  }
  override f_drawData({ id, player }: GuildApplyInfo): void {
    this.$_player.player = player;
    this.$_btnLook.visible = id !== models.$_role?.id;
  }
}

/** Panel that shows only the page `GuildApplyView`. When the player closes the panel, the list of members opens. */
export class GuildApplyPanel extends GuildPage {
  constructor() {
    super(ViewId.GUILD_APPLY);
  }
  override f_start(): void {
    super.f_start();
    this.f_setBackSize(720, 795);
  }
  protected get first(): PageOfPanel {
    return { title: 'label_gonghui_title_sq_png', titleLength: 4, view: GuildApplyView };
  }
  protected override open(page: PageOfPanel): void {
    super.open(page);
    if (this.$__currentView) this.$__currentView.height = PAGE_HEIGHT;
  }
  override f_hidding(): void {
    super.f_hidding();
    open(ViewId.GUILD_ZD, GuildConst.$_TAB_ZD_MEM);
  }
}
