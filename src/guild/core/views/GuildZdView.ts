import { GameManager } from '../../../core/GameManager';
import { open } from '../../../core/links/open';
import { serverSeconds } from '../../../core/net/serverTime';
import { controls } from '../../../core/registry/controls';
import { models } from '../../../core/registry/models';
import { explain } from '../../../core/ui/ask';
import { FloatMsg } from '../../../core/ui/FloatMsg';
import { ViewId } from '../../../core/ViewId';
import { EventType, skinned } from '../../../engine';
import { word } from '../../../framework/LangManager_T';
import { EUIView_T } from '../../../framework/ui/widgets/parts/EUIView_T';
import { DateUtil_T } from '../../../framework/util/DateUtil_T';
import { FilterUtil_T } from '../../../framework/util/FilterUtil_T';
import { GuildConst, GuildEvent } from '../GuildConst';
import { GuildZdViewSkin } from '../skins';
import { GuildLabel, type GuildLevCVO } from '../tables';

const { $_ZHAOMU_COUNT } = GuildConst;
/** Width of the full experience bar in pixels. */
const BAR_WIDTH = 410;
/** Seconds between two recruiting messages. */
const RECRUITING_INTERVAL = 60;
const model = () => models.f_getGuild();
const table = () => GameManager.cvo.f_getGuild();

/** First page of the guild hall: the guild's data, and buttons to the other pages. */
export class GuildZdView extends skinned(EUIView_T, GuildZdViewSkin) {
  override f_configUI(): void {
    super.f_configUI();
    const maxLength = table().f_getLabel(GuildLabel.MAX_DESC_LENGTH)?.f_getNumber() ?? 0;
    this.$_scene.url = 'res4/gonghui/hall.jpg';
    this.$_input.maxChars = maxLength;
    this.$_input.prompt = word('guildIV6', maxLength);
    this.button(this.levelUp, this.$_levUp);
    this.button(this.f_checkDesc, this.$_edit);
    this.button(() => explain(word('guildIV20'), true), this.$_help);
    this.button(() => model().raise(GuildEvent.$_GUILD_ZD_TAB_GUANLI), this.$_guanli);
    this.button(() => model().raise(GuildEvent.$_GUILD_ZD_TAB_SHENGQING), this.$_shenqing);
    this.button(() => model().raise(GuildEvent.$_GUILD_ZD_TAB_DONGTAI), this.$_dongtai);
    this.button(() => model().f_mayLead() && open(ViewId.GUILD_APPLY_FIGHT_TIP), this.$_shezhi);
    this.button(this.recruit, this.$_zhaomu);
    this.button(this.f_showRedPacket, this.$_packet);
    this.button(() => Object.assign(this.$_hint, { visible: false }), this.$_hint);
    this.f_drawExp();
    this.drawBest();
    this.f_updateTime();
    controls.$_guild.f_mvpRanks();
  }
  override f_addEvent(): void {
    super.f_addEvent();
    const { $_GUILD_INFO, $_GUILD_LEV_EXP, $_GUILD_DESC, $_CHANGE_JOB, $_GUILD_MEM_LIST } = GuildEvent;
    const { $_GUILD_APPLY_LIST, $_APPLY_JOIN, $_APPLY_DEAL, $_GUILD_MVP_RANKS } = GuildEvent;
    // After a lost connection, only `$_GUILD_INFO` tells that others have changed the guild meanwhile.
    this.follow(model(), [$_GUILD_INFO, $_GUILD_LEV_EXP, $_GUILD_DESC, $_GUILD_MEM_LIST], this.f_drawExp);
    this.f_addE(model(), $_CHANGE_JOB, (member: number) => {
      if (member === model().$_masterRid) this.drawLater(this.f_drawExp);
    });
    this.follow(model(), [$_GUILD_APPLY_LIST, $_APPLY_JOIN, $_APPLY_DEAL, $_CHANGE_JOB], this.drawReds);
    this.follow(model(), [$_GUILD_MVP_RANKS], this.drawBest);
    this.f_addE(this.$_others, EventType.LINK, this.showOthers);
    this.every(1000, this.f_updateTime);
  }

  private f_drawExp(): void {
    const { lev, exp } = model();
    const level = table().f_getLevCVO(lev);
    const next = table().f_getLevCVO(lev + 1);
    // On the highest level, show the experience that was needed to reach it.
    const needed = (next ? level : table().f_getLevCVO(lev - 1))?.exp ?? 1;
    this.$_icon.source = level?.$_icon ?? '';
    this.$_name.text = `${word('guildIV121')} ${model().f_showName ?? ''}`;
    this.$_master.text = `${word('guildIV122')} ${model().f_showMasterName}`;
    this.$_members.text = `${word('guildIV123')} ${model().$_memList.length}/${level?.$_memCnt ?? 0}`;
    this.$_exp.text = `${exp}/${needed}`;
    this.$_expBar.width = BAR_WIDTH * Math.min(1, exp / needed);

    this.drawLevel(level, this.$_levIcon, this.$_lev, this.$_levCount);
    this.drawLevel(next, this.$_nextIcon, this.$_nextLev, this.$_nextCount);
    this.$_left.x = next ? 40 : 255;
    for (const part of [this.$_right, this.$_arrow, this.$_levUp, this.$_levUpTxt]) part.visible = !!next;
    this.$_top.visible = !next;

    this.$_desc.text = model().$_desc || word('guildIV19');
    this.drawReds();
  }
  /** Draws the number of a guild level and its maximum number of members. */
  private drawLevel(level: GuildLevCVO | undefined, icon: WithSource, name: WithText, count: WithText): void {
    if (!level) return;
    icon.source = level.$_icon;
    name.text = word('guildIV128', level.lev);
    count.html = word('guildIV129', level.$_memCnt);
  }
  /** Draws the most active members of the week. */
  private drawBest(): void {
    const { $_mvpRankInfos: best } = model();
    this.$_best.visible = best.length > 0;
    for (const [i, part] of [this.$_best1, this.$_best2, this.$_best3].entries()) part.player = best[i]?.player;
  }
  private drawReds(): void {
    this.$_levUpRed.visible = model().f_isLevUpRed;
    this.$_applyRed.visible = model().f_isZdMemRed;
  }

  // Managing the guild

  private levelUp(): void {
    if (model().f_mayLead('guildIV63')) controls.$_guild.f_levUp();
  }
  /** Opens the input for the guild's description, or sends what was typed. */
  private f_checkDesc(): void {
    const isWriting = this.$_input.visible;
    if (isWriting && !controls.$_guild.f_changeDesc(this.$_input.text)) return;
    if (!isWriting) this.$_input.text = model().$_desc;
    this.$_input.visible = !isWriting;
    this.$_desc.visible = isWriting;
    this.$_edit.source = isWriting ? 'comN1_icon_tianxie_png' : 'gonghui_anniu02_png';
  }
  private recruit(): void {
    const guild = model();
    if (!guild.f_mayLead()) return;
    if (guild.$_zhaomuCount >= $_ZHAOMU_COUNT) FloatMsg.f_show(word('guildIV156', $_ZHAOMU_COUNT));
    else if (this.$_pause.text) FloatMsg.f_show(word('guildIV155', this.$_pause.text));
    else if (models.f_getChat().f_sendGMMsg(guild.id, models.$_role?.f_showNickName ?? '')) {
      guild.$_zhaomuCount++;
      guild.$_nextZhaomuTime = serverSeconds() + RECRUITING_INTERVAL;
      this.f_updateTime();
      FloatMsg.f_show(word('guildIV158'));
    }
  }
  /** Shows how long the player has to wait until he can recruit again. */
  private f_updateTime(): void {
    const left = model().$_nextZhaomuTime - serverSeconds();
    const isWaiting = left > 0 && left <= RECRUITING_INTERVAL;
    this.$_pause.text = isWaiting ? `${left}${DateUtil_T.$_LANG_SECOND}` : '';
    if (isWaiting) FilterUtil_T.f_setGrayFilter(this.$_recruit);
    else this.$_recruit.filters = null;
  }

  private showOthers(): void {
    this.close();
    open(ViewId.GUILD_OTHER);
  }
  /** Shows which guild level brings the next red packet for all members. */
  private f_showRedPacket(): void {
    const packets = GameManager.cvo.f_getGuildRP();
    const next = table().f_getAllLevCVO.find(({ lev }) => lev > model().lev && packets.f_getInfo(3, lev));
    if (!next) return;
    this.$_hintTxt.text = word('guildIV181', next.lev, packets.f_getInfo(3, next.lev)?.$_total);
    this.$_hint.visible = true;
  }
}
type WithSource = { source: unknown };
type WithText = { text: string; html: string };
