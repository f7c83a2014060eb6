import { GameManager } from '../../core/GameManager';
import { goTo } from '../../core/links/open';
import { serverSeconds } from '../../core/net/serverTime';
import { controls } from '../../core/registry/controls';
import { models } from '../../core/registry/models';
import { memberViews } from '../../core/registry/views';
import { RoleEvent } from '../../core/role/RoleEvent';
import { FloatMsg } from '../../core/ui/FloatMsg';
import { ViewId } from '../../core/ViewId';
import type { Reds } from '../../framework/BaseModel_T';
import { EventFunManager } from '../../framework/EventFunManager';
import { word } from '../../framework/LangManager_T';
import { Manager_T } from '../../framework/Manager_T';
import { KeysObject } from '../../framework/util/KeysObject';
import { RedId } from '../../home/red/RedId';
import { ShopConst } from '../../items/shop/ShopConst';
import { SceneConst } from '../../scene/scenes/SceneConst';
import { GuildConst, GuildEvent } from './GuildConst';
import { GuildProgramme } from './GuildProgramme';
import { type GuildApplyInfo, type GuildListInfo, type GuildMemInfo, type GuildNoticeInfo, guildName } from './records';

const { $_JOB_MASTER, $_JOB_VICE, $_JOB_NORMAL, $_RED_ALL, $_RED_HY, $_RED_JS, $_RED_SHOP, $_RED_SKILL, $_RED_ZD } =
  GuildConst;

/**
 * A member who leaves within this number of seconds after the player's request to dismiss him counts as dismissed.
 * Later departures do not count, because the server may have refused the request.
 */
const DISMISSAL_SECONDS = 10;

/** The player's guild, and the list of all guilds for players who look for one. */
export class GuildModel extends GuildProgramme {
  /** Name of the guild; empty if the player has none. */
  declare f_name: string;
  declare $_desc: string;
  declare exp: number;
  declare $_memCnt: number;
  declare $_masterRid: number;
  declare $_masterName: string;
  declare $_isAutoJoin: boolean;
  /** Number of dismissals that the server counts. The level of the guild limits them. */
  declare $_outNum: number;
  /** The power that applicants must have; 0 for any. */
  declare $_applyFightLimit: number;
  /** The player's own job; 0 outside a guild. */
  declare $_jobType: number;

  /** Members of the guild. Those who are online come first, followed by those with the latest logout. */
  declare $_memList: readonly GuildMemInfo[];
  declare $_applyList: readonly GuildApplyInfo[];
  /** Ids of all applicants, including those who have applied since the client received the list. */
  declare $_applyRids: Set<number>;
  declare $_noticeList: readonly GuildNoticeInfo[];
  declare $_autoWelcome: boolean;
  /** True if the guild has gained experience that the player has not seen yet. */
  declare $_hasAddExpTips: boolean;

  /** All guilds. */
  declare $_guildList: KeysObject<number, GuildListInfo>;
  /** True if the client has requested the list of guilds and not received it yet. */
  declare $_isClientReq: boolean;
  /** Id of the guild whose recruiting message the player has tapped in the chat; 0 for none. */
  declare $_zhaomuId: number;
  /** Number of recruiting messages that the player has sent since his login. */
  declare $_zhaomuCount: number;
  /** Server time in seconds from which he can send the next one. */
  declare $_nextZhaomuTime: number;
  /** True if the player has just joined. The guild grounds then show fireworks once. */
  declare $_joinSucc: boolean;
  /** True if the news page shows only chat messages. Kept after a logout. */
  declare $_showOnlyChat: boolean;
  /** See `f_memStatus`. */
  declare private memStatus: number;
  /** Time of each dismissal request by role id, in server seconds. */
  declare private dismissals: Map<number, number>;
  /** See `f_addGuildTip`. */
  declare private addGuildTip: boolean;

  override f_init(): void {
    this.dismissals = new Map();
    this.resetGuild();
    this.resetPlayerData();
    this.$_guildList = new KeysObject();
    this.$_isClientReq = false;
    this.$_zhaomuId = 0;
    this.$_zhaomuCount = 0;
    this.$_nextZhaomuTime = 0;
    this.$_showOnlyChat ??= false;
    this.memStatus = GuildConst.$_OPE_MEM_RENMING;
    this.addGuildTip = false;
    EventFunManager.f_addFun(models.$_roleDispatcher, RoleEvent.$_UPDATE_DONATE, this.f_onDonate, this);
  }
  private resetGuild(): void {
    this.resetGuildActivities();
    this.id = 0;
    this.f_name = '';
    this.$_desc = '';
    this.lev = 0;
    this.exp = 0;
    this.$_memCnt = 0;
    this.$_masterRid = 0;
    this.$_masterName = '';
    this.$_isAutoJoin = false;
    this.$_outNum = 0;
    this.$_applyFightLimit = 0;
    this.$_jobType = 0;
    this.$_memList = [];
    this.$_applyList = [];
    this.$_applyRids = new Set();
    this.$_noticeList = [];
    this.$_autoWelcome = false;
    this.$_hasAddExpTips = false;
    this.$_joinSucc = false;
  }

  /** Stores values from the server and raises the event. `reds` are the flags of the red dots that may change. */
  f_take(values: Partial<GuildModel>, event: string, reds = 0): void {
    Object.assign(this, values);
    if (reds) this.f_invalidate(reds);
    this.raise(event);
  }

  // The player's guild

  get f_showName(): string | undefined {
    return this.id ? guildName(this.f_name, this.id) : undefined;
  }
  get f_showMasterName(): string {
    return guildName(this.$_masterName, this.$_masterRid);
  }
  get f_isMaster(): boolean {
    return this.$_jobType === $_JOB_MASTER;
  }
  /** True if the player may judge applications, recruit, dismiss members and change the description. */
  get f_isLeader(): boolean {
    return this.f_isMaster || this.$_jobType === $_JOB_VICE;
  }
  /** Returns `f_isLeader`. If it is false, also shows a message to the player. */
  f_mayLead(refusal = 'guildIV166'): boolean {
    if (!this.f_isLeader) FloatMsg.f_show(word(refusal));
    return this.f_isLeader;
  }

  /** Stores the player's guild. */
  f_enter({ id, ...guild }: Partial<GuildModel>): void {
    const isNew = !this.id;
    Object.assign(this, guild, { id });
    if (this.$_masterRid === models.$_role?.id) this.$_jobType = $_JOB_MASTER;
    this.$_jobType ||= $_JOB_NORMAL;
    this.f_addGuildTip = false;
    this.updateRole();
    this.raise(GuildEvent.$_GUILD_INFO);
    this.f_invalidate($_RED_ALL);
    controls.$_guild.f_redPacketInfo();
    if (isNew) showGuildGrounds();
    models.f_gScience.updateReds();
  }
  /** Call when the player dismisses a member. */
  rememberDismissal(rid: number): void {
    this.dismissals.set(rid, serverSeconds());
  }
  /** Called when a member or the player himself has left the guild. */
  f_depart(rid: number): void {
    const dismissedAt = this.dismissals.get(rid);
    this.dismissals.delete(rid);
    if (rid !== models.$_role?.id) {
      this.$_memCnt--;
      if (dismissedAt !== undefined && serverSeconds() - dismissedAt <= DISMISSAL_SECONDS) this.$_outNum++;
      const $_memList = this.$_memList.filter(({ id }) => id !== rid);
      this.f_take({ $_memList }, GuildEvent.$_GUILD_MEM_LIST);
      return;
    }
    this.resetGuild();
    models.f_getChat().forgetGuild();
    this.updateRole();
    this.raise(GuildEvent.$_DEPART);
    this.f_invalidate($_RED_ALL);
    leaveGuildGrounds();
  }
  /** Stores the guild's id in the player's role, too. */
  private updateRole(): void {
    if (models.$_role) models.$_role.$_guildId = this.id;
  }
  /**
   * Requests the applications if the player may judge them, because others may have applied while he was away.
   *
   * Clears the guild if he was dismissed while he was away, because the server does not send the dismissal again. In
   * this case, the data of his role contain no guild any more.
   */
  override f_afterLogin(): void {
    const { $_role } = models;
    if (!$_role) return;
    if ($_role.$_guildId) {
      if (this.f_isLeader) controls.$_guild.f_applyList();
    } else if (this.id) this.f_depart($_role.id);
    // After a reload, only the chat history on the device is left of the old guild.
    else models.f_getChat().forgetGuild();
  }
  /** Checks the red dots again, because some of them, such as those of skills, depend on the player's level. */
  override f_newLevel(before: number, level: number): void {
    this.f_roleUpDate(before, level);
  }
  f_roleUpDate(_before: number, _level: number): void {
    this.f_invalidate($_RED_ALL);
  }
  f_onDonate(): void {
    this.f_invalidate($_RED_SKILL);
  }
  /**
   * Stores the player's own data from `GuildInfo2CMD`. Raises `$_GUILD_MIDNIGHT` even if `isMidnight` is false, because
   * a new day may have begun while the connection was lost.
   */
  f_takeOwn(own: Partial<GuildModel>, isMidnight: boolean): void {
    Object.assign(this, own, isMidnight && { $_jsProgress: 0 });
    this.raise(GuildEvent.$_GUILD_MIDNIGHT);
    this.f_invalidate($_RED_SKILL | $_RED_HY | $_RED_JS);
  }
  f_updateLev(lev: number, exp: number): void {
    this.f_take({ lev, exp }, GuildEvent.$_GUILD_LEV_EXP, $_RED_ZD | $_RED_SKILL);
    models.f_gScience.updateReds();
  }

  // All guilds

  f_updateGuildList(guilds: readonly GuildListInfo[], isWhole: boolean): void {
    if (isWhole) this.$_guildList = new KeysObject();
    for (const guild of guilds) this.$_guildList.f_put(guild.id, guild);
    // If the server sends the list without a request, the home screen offers to join a guild. The next list ends this
    // offer.
    this.f_addGuildTip = !this.id && !this.f_addGuildTip && !this.$_isClientReq;
    this.$_isClientReq = false;
    this.raise(GuildEvent.$_GUILD_LIST);
  }
  /** True if the home screen offers to join a guild. */
  get f_addGuildTip(): boolean {
    return this.addGuildTip;
  }
  set f_addGuildTip(v: boolean) {
    if (v === this.addGuildTip) return;
    this.addGuildTip = v;
    models.f_getGame().$_home?.f_downCenter?.f_updateIcons();
  }

  // Applications

  /**
   * Called when a player has applied to a guild or withdrawn his application. If `rid` is 0, all applications to the
   * guild have ended.
   */
  f_applyJoin(rid: number, guildId: number, isApply: boolean): void {
    if (rid === models.$_role?.id) {
      const guild = this.$_guildList.f_get(guildId);
      if (guild) guild.$_isApply = isApply;
    } else if (guildId !== this.id) {
      return;
    } else {
      if (!rid) this.$_applyRids.clear();
      else if (isApply) this.$_applyRids.add(rid);
      else this.$_applyRids.delete(rid);
      this.f_invalidate($_RED_ZD);
      if (Manager_T.$_view.f_isOpenning(ViewId.GUILD_APPLY)) controls.$_guild.f_applyList();
    }
    this.raise(GuildEvent.$_APPLY_JOIN);
  }
  /** Removes an applicant who was accepted or rejected; 0 removes all. */
  f_dealApply(rid: number): void {
    if (rid) this.$_applyRids.delete(rid);
    else this.$_applyRids.clear();
    const $_applyList = rid ? this.$_applyList.filter(({ id }) => id !== rid) : [];
    this.f_take({ $_applyList }, GuildEvent.$_APPLY_DEAL, $_RED_ZD);
  }
  f_updateApplyList($_applyList: readonly GuildApplyInfo[]): void {
    this.$_applyRids = new Set($_applyList.map(({ id }) => id));
    this.f_take({ $_applyList }, GuildEvent.$_GUILD_APPLY_LIST, $_RED_ZD);
  }

  // Members

  f_updateMemList(members: readonly GuildMemInfo[]): void {
    const lastOnline = ({ $_isOnline, $_onlineTs }: GuildMemInfo) =>
      $_isOnline ? Number.MAX_SAFE_INTEGER : $_onlineTs;
    this.$_memList = [...members].sort((a, b) => lastOnline(b) - lastOnline(a) || a.id - b.id);
    const master = this.$_memList.find(({ job }) => job === $_JOB_MASTER);
    if (master) this.setMaster(master);
    this.raise(GuildEvent.$_GUILD_MEM_LIST);
  }
  f_changePos(rid: number, job: number): void {
    const member = this.$_memList.find(({ id }) => id === rid);
    if (member) member.job = job;
    if (job === $_JOB_MASTER) {
      if (member) this.setMaster(member);
      else controls.$_guild.f_memList();
    }
    if (rid === models.$_role?.id) {
      this.$_jobType = job;
      this.f_invalidate($_RED_ZD);
    }
    this.raise(GuildEvent.$_CHANGE_JOB, rid);
  }
  private setMaster({ id, $_name }: GuildMemInfo): void {
    this.$_masterRid = id;
    this.$_masterName = $_name;
  }
  /** Action that the leader has selected in the list of members: one of `$_OPE_MEM_…` in `GuildConst`. */
  get f_memStatus(): number {
    return this.memStatus;
  }
  set f_memStatus(v: number) {
    this.f_setMemStatus(v, true);
  }
  f_setMemStatus(status: number, raisesEvent: boolean): void {
    this.memStatus = status;
    if (raisesEvent) this.raise(GuildEvent.$_MEM_OPERATE);
  }

  // Red dots

  get f_isLevUpRed(): boolean {
    const table = GameManager.cvo.f_getGuild();
    const isReady = this.exp >= (table.f_getLevCVO(this.lev)?.exp ?? Number.POSITIVE_INFINITY);
    return this.f_isLeader && this.lev < table.f_getMaxLev && isReady;
  }
  get f_isZdInfoRed(): boolean {
    return this.f_isLevUpRed;
  }
  /** True if there are applications that the player may judge. */
  get f_isZdMemRed(): boolean {
    return this.f_isLeader && this.$_applyRids.size > 0;
  }
  f_invalidShopRed(): void {
    this.f_invalidate($_RED_SHOP);
  }
  override get reds(): Reds {
    const skills = () => this.f_isSkillRoleRedNew(-1);
    const activity = () => this.f_isHyTaskRed || (!!this.id && (this.$_guildTargetBoxRed || this.f_redPackectRed));
    const shop = () => !!this.id && models.f_getShop().f_checkRedByShop(ShopConst.$_SHOP_GUILD);
    const redsByFlag: readonly (readonly [flag: number, reds: Reds])[] = [
      [$_RED_ZD, { [RedId.GUILD_HALL]: () => this.f_isZdInfoRed || this.f_isZdMemRed }],
      [$_RED_ZD, { [RedId.GUILD_HALL_TIP]: () => this.f_isZdMemRed }],
      [$_RED_SKILL, { [RedId.GUILD_SKILLS]: skills, [RedId.GUILD_SKILLS_TIP]: skills }],
      [$_RED_HY, { [RedId.GUILD_ACTIVITY]: activity, [RedId.GUILD_ACTIVITY_TIP]: () => this.f_isHyTaskRed }],
      [$_RED_JS, { [RedId.GUILD_ACTIVITY_2]: () => this.f_isJsRed }],
      [$_RED_JS, { [RedId.GUILD_ACTIVITY_2_TIP]: () => !!this.id && !this.$_donateType }],
      [$_RED_SHOP, { [RedId.GUILD_SHOP_TIP]: shop }],
    ];
    return Object.assign({}, ...redsByFlag.filter(([flag]) => this.f_isInvalid(flag)).map(([, reds]) => reds));
  }

  // Screens

  /**
   * Returns true if a view for guild members can open. If the player has no guild, returns false and opens the list of
   * guilds, or only shows a message if `showsGuildList` is false. `GUILD_SCENE` is not a view but a map, so this method
   * shows the map and returns false.
   */
  f_openView(view: number, showsGuildList: boolean): boolean {
    const { $_view } = Manager_T;
    if (!GameManager.$_module.f_isOpen(view === ViewId.GUILD_SCENE ? ViewId.GUILD_CREATE : view, true)) return false;
    if (!this.id) {
      if (showsGuildList) goTo(ViewId.GUILD_CREATE);
      else FloatMsg.f_show(word('guildNeeded'));
      return false;
    }
    if (view !== ViewId.GUILD_SCENE) return true;
    $_view.f_hideAll([ViewId.PRELOAD]);
    controls.map.f_showGuild();
    return false;
  }
}

/** Shows the guild grounds if the player is looking at the list of guilds when he joins one. */
function showGuildGrounds(): void {
  const { $_view } = Manager_T;
  const from = [ViewId.GUILD_CREATE, ViewId.GUILD_DETAIL_TIP].find((view) => $_view.f_isOpenning(view));
  if (from) $_view.f_show(ViewId.GUILD_SCENE);
}
/** Closes all views of the guild and leaves the guild grounds. */
function leaveGuildGrounds(): void {
  const { $_view } = Manager_T;
  if (models.f_getScene().f_isInScene(SceneConst.$_SCENE_TYPE_GUILD)) {
    controls.map.f_showMain();
    $_view.f_hideAll([ViewId.PRELOAD]);
    return;
  }
  // After a battle or a map of the guild, the player would return to the guild grounds. Send him to the city instead.
  if ($_view.f_getSceneViewID() === ViewId.GUILD_SCENE) $_view.f_setSceneViewID(ViewId.CITY_SCENE);
  for (const view of memberViews()) $_view.f_hide(view);
}
