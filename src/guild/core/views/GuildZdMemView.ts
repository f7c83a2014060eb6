import { GameManager } from '../../../core/GameManager';
import { controls } from '../../../core/registry/controls';
import { models } from '../../../core/registry/models';
import { GameUtil } from '../../../core/role/GameUtil';
import { ask } from '../../../core/ui/ask';
import { FloatMsg } from '../../../core/ui/FloatMsg';
import { skinned } from '../../../engine';
import { word } from '../../../framework/LangManager_T';
import { Manager_T } from '../../../framework/Manager_T';
import { type Rows, rowsIn } from '../../../framework/ui/scroll/rowsIn';
import { ScrollerItem2 } from '../../../framework/ui/scroll/ScrollerItem2';
import { EUIView_T } from '../../../framework/ui/widgets/parts/EUIView_T';
import { FilterUtil_T } from '../../../framework/util/FilterUtil_T';
import { HtmlUtil_T } from '../../../framework/util/HtmlUtil_T';
import { openPlayerCard } from '../../../login/portrait/player';
import { LookContext } from '../../../social/playercard/ArenaLookRole';
import { GuildConst, GuildEvent } from '../GuildConst';
import type { GuildMemInfo } from '../records';
import { GuildZdMemItemSkin, GuildZdMemViewSkin } from '../skins';
import { GuildRenmingTip } from './GuildRenmingTip';

const { $_OPE_MEM_RENMING, $_OPE_MEM_DEPART, $_JOB_MASTER } = GuildConst;
const ONLINE_COLOR = 0x519e0d;
const OFFLINE_COLOR = 0xed0c0a;
const SELECTED_TAB = { source: 'comS9_bg_tab1_png', textColor: 0x5d3c19 };
const OTHER_TAB = { source: 'comS9_bg_tab2_png', textColor: 0xfdf0d4 };
const model = () => models.f_getGuild();
const table = () => GameManager.cvo.f_getGuild();
const maxDismissals = () => table().f_getDepartLimit(model().lev);

/**
 * List of members. Two tabs decide whether the buttons in the list appoint or dismiss members. Only the master can
 * appoint members. His deputies can dismiss some.
 */
export class GuildZdMemView extends skinned(EUIView_T, GuildZdMemViewSkin) {
  declare private list: Rows<GuildMemInfo>;

  override f_configUI(): void {
    super.f_configUI();
    model().f_setMemStatus($_OPE_MEM_RENMING, false);
    this.list = rowsIn(this.$_scroller, GuildZdMemItem);
    this.button(() => this.setMode($_OPE_MEM_DEPART), this.$_departBack, this.$_depart);
    this.button(() => this.setMode($_OPE_MEM_RENMING), this.$_renmingBack, this.$_renming);
    this.button(this.leaveOrDissolve, this.$_leave);
    this.drawMembers();
    controls.$_guild.f_memList();
  }
  override f_addEvent(): void {
    super.f_addEvent();
    this.follow(model(), [GuildEvent.$_GUILD_MEM_LIST, GuildEvent.$_GUILD_LEV_EXP], this.drawMembers);
    const { $_CHANGE_JOB, $_MEM_OPERATE, $_GUILD_INFO } = GuildEvent;
    this.follow(model(), [$_CHANGE_JOB, $_MEM_OPERATE, $_GUILD_INFO], this.f_drawBtn);
  }
  private drawMembers(): void {
    this.list.show(model().$_memList);
    this.f_drawBtn();
  }
  /** Chooses whether the buttons in the list appoint or dismiss members: `status` is one of `$_OPE_MEM_…`. */
  private setMode(status: number): void {
    if (model().f_memStatus !== status) model().f_memStatus = status;
  }
  private f_drawBtn(): void {
    const { f_isMaster, f_memStatus, $_outNum } = model();
    const isDismissing = f_memStatus === $_OPE_MEM_DEPART;
    for (const [back, text, isSelected] of [
      [this.$_departBack, this.$_depart, isDismissing],
      [this.$_renmingBack, this.$_renming, !isDismissing],
    ] as const) {
      const { source, textColor } = isSelected ? SELECTED_TAB : OTHER_TAB;
      // The pictures fit if the right tab is selected. Otherwise, mirror them.
      Object.assign(back, { source, scaleX: isDismissing ? -1 : 1, anchorX: isDismissing ? back.width : 0 });
      text.textColor = textColor;
    }
    this.$_desc.text = isDismissing ? word('guildIV140', $_outNum, maxDismissals()) : word('guildIV136');
    this.$_leave.word = f_isMaster ? 'guildIV124' : 'guildIV133';
  }
  /**
   * The master dissolves the guild; other members leave it. The job at the time of the tap decides, because the job may
   * change while the question is open.
   */
  private leaveOrDissolve(): void {
    const wasMaster = model().f_isMaster;
    ask(word('guildIV12'), () => (wasMaster ? controls.$_guild.f_jiesan() : controls.$_guild.f_depart(0)));
  }
}

class GuildZdMemItem extends skinned(ScrollerItem2<GuildMemInfo>, GuildZdMemItemSkin) {
  override f_configUI(): void {
    super.f_configUI();
    this.button(this.appointOrDismiss, this.$_btn);
    this.button(() => this.$_data && openPlayerCard(this.$_data, LookContext.GUILD), this.$_btnLook);
  }
  override f_addEvent(): void {
    super.f_addEvent();
    const { $_MEM_OPERATE, $_CHANGE_JOB, $_GUILD_HUOYUE_RANKS, $_GUILD_MEM_LIST, $_GUILD_INFO } = GuildEvent;
    this.follow(model(), [$_MEM_OPERATE, $_CHANGE_JOB, $_GUILD_MEM_LIST, $_GUILD_INFO], this.f_drawBtn);
    this.follow(model(), [$_CHANGE_JOB, $_GUILD_HUOYUE_RANKS], this.drawText);
  }
  override f_drawData(member: GuildMemInfo): void {
    this.$_player.player = member.player;
    this.$_btnLook.visible = member.id !== models.$_role?.id;
    this.drawText();
    this.f_drawBtn();
  }
  private drawText(): void {
    const member = this.$_data;
    if (!member) return;
    const { $_name, job, $_isOnline, $_onlineTs, f_dayActCount, f_weekActCount } = member;
    const state = $_isOnline
      ? HtmlUtil_T.f_addColorTag(word('guildIV25'), ONLINE_COLOR)
      : HtmlUtil_T.f_addColorTag(GameUtil.f_getOfflineShow($_onlineTs), OFFLINE_COLOR);
    const jobName = GuildConst.f_jobColorName(job);
    this.$_txt.html = word('guildIV131', HtmlUtil_T.f_escape($_name), jobName, state, f_dayActCount, f_weekActCount);
  }
  /** Draws the button to appoint or dismiss the member. It only shows if the member has a lower job than the player. */
  private f_drawBtn(): void {
    const { f_memStatus, $_jobType, $_outNum } = model();
    const job = this.$_data?.job ?? $_JOB_MASTER;
    const isDismissing = f_memStatus === $_OPE_MEM_DEPART;
    // A lower job has a larger number.
    this.$_btn.visible = $_jobType < job;
    this.$_btnTxt.visible = this.$_btn.visible && !isDismissing;
    this.$_btn.back = isDismissing ? 'comN1_btn2_2_png' : 'comN1_btn2_1_png';
    this.$_btn.word = isDismissing ? 'label_btn_tichujuntuan_png' : 'label_btn_renmin2_png';
    if (isDismissing && $_outNum >= maxDismissals()) FilterUtil_T.f_setGrayFilter(this.$_btn);
    else this.$_btn.filters = null;
  }
  private appointOrDismiss(): void {
    const member = this.$_data;
    if (!member) return;
    if (model().f_memStatus === $_OPE_MEM_RENMING) {
      if (model().f_isMaster) Manager_T.$_tip.f_show(GuildRenmingTip).f_setData(member);
      else FloatMsg.f_show(word('guildIV26'));
    } else if (model().f_mayLead('guildIV27')) {
      if (model().$_outNum >= maxDismissals()) FloatMsg.f_show(word('guildIV142'));
      else controls.$_guild.f_depart(member.id);
    }
  }
}
