import { GameManager } from '../../core/GameManager';
import { serverSeconds } from '../../core/net/serverTime';
import { controls } from '../../core/registry/controls';
import { models } from '../../core/registry/models';
import { GameUtil } from '../../core/role/GameUtil';
import { LocalStorageManager } from '../../core/save/LocalStorageManager';
import { AlertPanel } from '../../core/ui/AlertPanel';
import { FloatMsg } from '../../core/ui/FloatMsg';
import { ViewId } from '../../core/ViewId';
import { BaseModel_T, type Reds } from '../../framework/BaseModel_T';
import { EventFunManager } from '../../framework/EventFunManager';
import { word } from '../../framework/LangManager_T';
import { Manager_T } from '../../framework/Manager_T';
import { AlignType_T } from '../../framework/ui/widgets/looks/AlignType_T';
import { RedId } from '../../home/red/RedId';
import { GuildEvent } from '../core/GuildConst';
import { PaimaiConst, PaimaiEvent } from './PaimaiConst';
import type { PaimaiInfo, PaimaiRecordInfo } from './records';
import type { PaimaiTip } from './views/PaimaiTip';

const { $_TYPE_GUILD, $_TYPE_SERVER } = PaimaiConst;
type Infos = Map<number, PaimaiInfo>;
const endOf = (infos: Infos) => Math.max(0, ...[...infos.values()].map(({ $_endTime }) => $_endTime));

/** What is up for auction with the guild and with the server. */
export class PaimaiModel extends BaseModel_T {
  declare $_guildInfos: Infos;
  declare $_serverInfos: Infos;
  declare $_guildEndTime: number;
  declare $_serverEndTime: number;
  /** What the player watches. */
  declare $_guanzhuList: number[];
  declare $_myRecords: readonly PaimaiRecordInfo[];
  declare $_otherRecords: readonly PaimaiRecordInfo[];
  /** The player has a share in what the guild earns, which is divided among so many. */
  declare $_isFenHong: boolean;
  declare $_fenHongRoleCnt: number;
  /** Today's share has come by mail, unread: the mailbox says so. */
  declare $_fenhongRed: boolean;
  /** Something can still be bought there. */
  declare $_buyRedGuild: boolean;
  declare $_buyRedServer: boolean;
  /** What the player has led at some moment; the device keeps it, for each role. */
  declare $_daySelfIdList: number[];
  declare $_dayStorageData: Record<string, number[]>;
  /** Something has come, or the player has been outbid, since he last looked. */
  declare private isNew: boolean;

  override f_init(): void {
    this.$_guildInfos = new Map();
    this.$_serverInfos = new Map();
    this.$_guildEndTime = 0;
    this.$_serverEndTime = 0;
    this.$_guanzhuList = [];
    this.$_myRecords = [];
    this.$_otherRecords = [];
    this.$_isFenHong = false;
    this.$_fenHongRoleCnt = 0;
    this.$_fenhongRed = false;
    this.$_buyRedGuild = false;
    this.$_buyRedServer = false;
    this.$_daySelfIdList = [];
    this.$_dayStorageData = {};
    this.isNew = true;
  }
  /** Only now is it known whose list it is. */
  override f_afterLogin(): void {
    const { $_localStorage } = GameManager;
    this.$_dayStorageData = $_localStorage.f_getItem<Record<string, number[]>>(LocalStorageManager.$_paimai) ?? {};
    const id = models.$_role?.id ?? 0;
    this.$_daySelfIdList = [...(this.$_dayStorageData[id] ?? [])];
    this.$_dayStorageData[id] = this.$_daySelfIdList;
    this.f_saveLocalData();
    EventFunManager.f_addFun(models.f_getGuild(), GuildEvent.$_DEPART, this.leaveGuild, this);
  }
  f_saveLocalData(): void {
    GameManager.$_localStorage.f_setItem(LocalStorageManager.$_paimai, this.$_dayStorageData);
  }
  /** What that one has is none of the player's business any more. */
  private leaveGuild(): void {
    this.f_initData(new Map(), $_TYPE_GUILD, true, 0);
    this.f_fenHongChange(false, 0);
  }

  // What there is

  f_getInfos(type: number): Infos {
    return type === $_TYPE_GUILD ? this.$_guildInfos : this.$_serverInfos;
  }
  f_getEndTime(type: number): number {
    return type === $_TYPE_GUILD ? this.$_guildEndTime : this.$_serverEndTime;
  }
  /** All that a house has, or only what has changed. */
  f_initData(infos: Infos, type: number, isWhole: boolean, end: number): void {
    const before = this.f_getInfos(type);
    const lost = [...infos.values()].some((info) => before.get(info.$_sId)?.f_isJoin && !info.f_isJoin);
    this.isNew ||= lost || [...infos.keys()].some((id) => !before.has(id));
    const all = isWhole ? infos : new Map([...before, ...infos]);
    const until = isWhole ? end : endOf(all);
    if (type === $_TYPE_GUILD) Object.assign(this, { $_guildInfos: all, $_guildEndTime: until });
    else Object.assign(this, { $_serverInfos: all, $_serverEndTime: until });
    if (!isWhole) this.noteLeads([...infos.values()].filter(({ f_isJoin }) => f_isJoin));
    this.f_checkRed();
    this.raise(PaimaiEvent.$_LIST_UPDATE);
  }
  private noteLeads(led: readonly PaimaiInfo[]): void {
    if (!led.length) return;
    for (const { $_sId } of led) if (!this.$_daySelfIdList.includes($_sId)) this.$_daySelfIdList.push($_sId);
    this.f_saveLocalData();
    // The player's bid has been taken.
    const dialog = Manager_T.$_view.f_getView<PaimaiTip>(ViewId.PAIMAI_TIP);
    if (led.some(({ $_sId }) => $_sId === dialog?.f_sId)) Manager_T.$_view.f_hide(ViewId.PAIMAI_TIP);
  }
  /** One that the player leads. */
  f_isSelfToSelf(type: number, id: number): PaimaiInfo | undefined {
    const info = this.f_getInfos(type).get(id);
    return info?.f_isJoin ? info : undefined;
  }
  /** Somebody has offered more than the player, in either house. */
  get f_betterThanMe(): boolean {
    return [$_TYPE_GUILD, $_TYPE_SERVER].some((type) => this.isOutbid(type));
  }
  private isOutbid(type: number): boolean {
    return [...this.f_getInfos(type).values()].some(
      (info) => info.f_isOpen && !info.f_isJoin && this.$_daySelfIdList.includes(info.$_sId),
    );
  }
  /** The house that the panel opens with: the guild's, unless the player has been outbid only in the server's. */
  get firstHouse(): number {
    return this.isOutbid($_TYPE_SERVER) && !this.isOutbid($_TYPE_GUILD) ? $_TYPE_SERVER : $_TYPE_GUILD;
  }

  f_guanzhuListData(ids: readonly number[]): void {
    this.$_guanzhuList = [...ids];
    this.raise(PaimaiEvent.$_GUANZHU_UPDATE);
  }
  f_guanzhuUpdate(id: number, isWatched: boolean): void {
    const others = this.$_guanzhuList.filter((one) => one !== id);
    const wasWatched = others.length < this.$_guanzhuList.length;
    this.$_guanzhuList = isWatched ? [...others, id] : others;
    // The server does not watch a lot that has just been sold, and says why.
    if (isWatched !== wasWatched) FloatMsg.f_show(word(isWatched ? 'paimaiIV8' : 'paimaiIV9'));
    this.raise(PaimaiEvent.$_GUANZHU_UPDATE);
  }
  f_recordData(mine: readonly PaimaiRecordInfo[], others: readonly PaimaiRecordInfo[]): void {
    this.$_myRecords = mine;
    this.$_otherRecords = others;
    this.raise(PaimaiEvent.$_RECORD_UPDATE);
  }

  // The player's share

  f_fenHongChange(hasShare: boolean, members: number): void {
    this.$_isFenHong = hasShare;
    this.$_fenHongRoleCnt = members;
    this.f_checkRed();
    this.raise(PaimaiEvent.$_FENHONG_UPDATE);
  }
  /** What it comes to so far. */
  get f_fenHongCount(): number {
    const members = this.$_fenHongRoleCnt;
    if (!members) return 0;
    return [...this.$_guildInfos.values()].reduce((sum, info) => sum + Math.floor(info.$_fromPrice / members), 0);
  }

  // Red dots

  f_checkRed(): void {
    const open = (type: number) => [...this.f_getInfos(type).values()].filter(({ f_isOpen }) => f_isOpen);
    const all = [open($_TYPE_GUILD), open($_TYPE_SERVER)];
    [this.$_buyRedGuild, this.$_buyRedServer] = all.map((infos) => infos.length > 0);
    this.f_invalidate(1);
    // They go out when the time is up, of which the server need not tell.
    const next = Math.min(...all.flat().map(({ $_endTime }) => $_endTime));
    Manager_T.$_render.f_remove(this.timeIsUp, this);
    if (Number.isFinite(next)) Manager_T.$_render.f_add(this.timeIsUp, this, 1000 * (next - serverSeconds() + 1), 1);
  }
  private timeIsUp(): void {
    this.f_checkRed();
    this.raise(PaimaiEvent.$_LIST_UPDATE);
  }
  /** The player is looking. */
  f_look(): void {
    this.isNew = false;
    this.f_invalidate(1);
  }
  override get reds(): Reds {
    const isLit = () => this.isNew && (this.$_buyRedGuild || this.$_buyRedServer);
    return { [RedId.AUCTION]: isLit, [RedId.AUCTION_TIP]: isLit };
  }
  /** The home screen has no button for it: the way there is the ground of the guild. */
  get f_showMainIcon(): boolean {
    return false;
  }

  // Near the highest price

  /** Offers to buy it at once, instead of a bid that has been checked already. */
  f_alertBuy(percent: string, id: number, price: number, type: number, row: number): void {
    const { YES, NO } = AlertPanel;
    const text = word('paimaiIV34', percent, price);
    const params = [id, price, type, row];
    const alert = AlertPanel.f_show(
      ...([text, this, this.f_onceBuy, this.f_cancelBuy, YES | NO, AlignType_T.$_MIDDLE, false] as const),
      ...params,
    );
    alert.f_setNoBtnLabel('label_btn2_jingjia_png', true);
    alert.f_setYesBtnLabel('label_btn2_ykj_png', true);
  }
  f_onceBuy(_isChecked: boolean, [id, , type]: number[]): void {
    const info = this.f_getInfos(type).get(id);
    if (!info?.f_isOpen) FloatMsg.f_show(word('paimaiIV29'));
    else if (info.f_canPay(info.f_most)) controls.$_paimai.f_pai(true, type, id, info.f_most);
  }
  f_cancelBuy(_isChecked: boolean, [id, price, type]: number[]): void {
    controls.$_paimai.f_pai(false, type, id, price);
  }
  /** "80%" */
  get f_percentText(): string {
    return `${GameUtil.f_fixNumber(100 * GameManager.cvo.f_getPaimai().f_alertPercent, 2)}%`;
  }
}
