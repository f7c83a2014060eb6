import { GameConst } from '../../../core/config/GameConst';
import { models } from '../../../core/registry/models';
import { parts } from '../../../core/registry/parts';
import { Panel4 } from '../../../core/ui/Panel4';
import { ViewId } from '../../../core/ViewId';
import type { EUIView_T } from '../../../framework/ui/widgets/parts/EUIView_T';
import { GuildConst, GuildEvent } from '../../core/GuildConst';
import { GuildHyRankView } from './GuildHyRankView';
import { GuildHyTargetView } from './GuildHyTargetView';
import { GuildHyTaskView } from './GuildHyTaskView';
import { GuildHyWeekView } from './GuildHyWeekView';
import { GuildJsView } from './GuildJsView';

const {
  $_TAB_HUOYUE_TASK: TASKS,
  $_TAB_HUOYUE_RANK: RANKS,
  $_TAB_HUOYUE_WEEK: WEEK,
  $_TAB_HUOYUE_JS: DONATIONS,
  $_TAB_HUOYUE_TARGET: TARGETS,
  $_TAB_HUOYUE_REDPACKET: PACKETS,
} = GuildConst;
const model = () => models.f_getGuild();

/**
 * Panel with red packets, donations, daily tasks and weekly targets. It can also show the ranking and the weekly
 * rewards, but has no tabs for them.
 */
export class GuildHyPanel extends Panel4 {
  /** Selected page of the tab for red packets: 0 to give red packets, 1 to take shares of them. */
  declare $_rViewType: unknown;
  /** Type of the red packet that is selected on page 0, or id of the one that is selected on page 1. */
  declare $_rNeedType: unknown;
  /** Value of the red packet that is selected on page 0. */
  declare $_rNeedVal: unknown;

  constructor() {
    super(ViewId.GUILD_HY);
  }
  override f_start(): void {
    super.f_start();
    this.$_rViewType = this.$_rNeedType = this.$_rNeedVal = undefined;
    this.f_start2();
    this.f_setBackSize(720, 962);
    // While a channel reviews this version, hide the red packets, because some cost money. Also hide the targets,
    // because their rewards include red packets.
    const isInReview = GameConst.$_minGame_verify;
    if (!isInReview) this.f_add(PACKETS, 'label_tab_jthb1_png', 'label_tab_jthb2_png');
    this.f_add(DONATIONS, 'label_tab_jtjs1_png', 'label_tab_jtjs2_png');
    this.f_add(TASKS, 'label_tab_hyrw1_png', 'label_tab_hyrw2_png');
    if (!isInReview) this.f_add(TARGETS, 'label_tab_jtmb1_png', 'label_tab_jtmb2_png');
  }
  override f_addEvent(): void {
    super.f_addEvent();
    for (const event of [
      GuildEvent.$_GUILD_HUOYUE_GAIN,
      GuildEvent.$_GUILD_HUOYUE_INFO,
      GuildEvent.$_GUILD_HUOYUE_VAL,
      GuildEvent.$_GUILD_DONATE,
      GuildEvent.$_GUILD_JS_PROGRESS,
      GuildEvent.$_GUILD_JS_GAIN,
      GuildEvent.$_GUILD_MIDNIGHT,
      GuildEvent.$_GUILD_REDPACKET_GET,
      GuildEvent.$_GUILD_REDPACKET_ADD,
      GuildEvent.$_GUILD_TARGET_RED_UPDATE,
    ]) {
      this.f_addE(model(), event, this.f_drawRed);
    }
    this.f_drawRed();
  }
  override f_drawRed(): void {
    const guild = model();
    this.f_switchTabRed(PACKETS, guild.f_redPackectRed);
    this.f_switchTabRed(DONATIONS, guild.f_isJsRed);
    this.f_switchTabRed(TASKS, guild.f_isHyTaskRed);
    this.f_switchTabRed(TARGETS, guild.$_guildTargetBoxRed);
  }

  override f_show(...args: [type?: unknown, packets?: unknown, needType?: unknown, needValue?: unknown]): void {
    super.f_show();
    if (args.length > 1) [, , this.$_rNeedType, this.$_rNeedVal] = args;
    this.f_setData(args[0], args[1]);
  }
  /**
   * Opens a page. `type` is one of `GuildConst.$_TAB_HUOYUE_…`. Without it, opens the donations, or the red packets if
   * the player has already donated today.
   */
  f_setData(type?: unknown, packets?: unknown): void {
    this.$_rViewType = packets;
    const defaultType = model().$_donateType ? PACKETS : DONATIONS;
    this.f_setTabByType(type === undefined || type === null ? defaultType : Number(type));
  }
  f_getBackData(): unknown[] {
    return [this.f_getTabType(this.f_tabIndex) ?? TASKS, this.$_rViewType, this.$_rNeedType, this.$_rNeedVal];
  }

  override f_createSubView(type: number | undefined): void {
    super.f_createSubView(type);
    this.f_setTitle(type === DONATIONS ? 'label_gonghui_ghjs_png' : 'label_gonghui_ghhy_png', 148, 40);
    this.$__currentView = this.$__commonLayer.addChild(this.createPage(type));
  }
  private createPage(type: number | undefined): EUIView_T {
    switch (type) {
      case PACKETS: {
        const Packets = parts.get('GuildRedPacketView');
        const page = new Packets();
        page.f_setData(this.$_rViewType, this.$_rNeedType, this.$_rNeedVal, this);
        return page;
      }
      case DONATIONS:
        return new GuildJsView();
      case TARGETS:
        return new GuildHyTargetView();
      case RANKS:
        return new GuildHyRankView();
      case WEEK:
        return new GuildHyWeekView();
    }
    return new GuildHyTaskView();
  }
}
