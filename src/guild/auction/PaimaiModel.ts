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

/** Items in the auctions of the guild and of the server. */
export class PaimaiModel extends BaseModel_T {
  declare $_guildInfos: Infos;
  declare $_serverInfos: Infos;
  declare $_guildEndTime: number;
  declare $_serverEndTime: number;
  /** Ids of the items that the player watches. */
  declare $_guanzhuList: number[];
  declare $_myRecords: readonly PaimaiRecordInfo[];
  declare $_otherRecords: readonly PaimaiRecordInfo[];
  /** True if the player gets a share of the guild's proceeds. */
  declare $_isFenHong: boolean;
  /** Number of members who share the proceeds. */
  declare $_fenHongRoleCnt: number;
  /** True if the mailbox contains an unread mail with today's share. */
  declare $_fenhongRed: boolean;
  /** True if the guild's auction has an item that can still be bought. */
  declare $_buyRedGuild: boolean;
  /** True if the server's auction has an item that can still be bought. */
  declare $_buyRedServer: boolean;
  /** Ids of items for which the player has been the highest bidder at some time. */
  declare $_daySelfIdList: number[];
  /** `$_daySelfIdList` of each role that has played on this device, by role id. */
  declare $_dayStorageData: Record<string, number[]>;
  /** True if an item was added or the player was outbid since he last looked at the auction. */
  declare private hasNews: boolean;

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
    this.hasNews = true;
  }
  /** Loads `$_daySelfIdList` from the device. This is not possible in `f_init`, because the role is not known there. */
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
  /** Clears the guild's auction when the player leaves his guild. */
  private leaveGuild(): void {
    this.f_initData(new Map(), $_TYPE_GUILD, true, 0);
    this.f_fenHongChange(false, 0);
  }

  // Items

  f_getInfos(type: number): Infos {
    return type === $_TYPE_GUILD ? this.$_guildInfos : this.$_serverInfos;
  }
  f_getEndTime(type: number): number {
    return type === $_TYPE_GUILD ? this.$_guildEndTime : this.$_serverEndTime;
  }
  /** Stores the items that the server has sent: all items of an auction if `isWhole` is true, or only changed ones. */
  f_initData(infos: Infos, type: number, isWhole: boolean, end: number): void {
    const before = this.f_getInfos(type);
    const wasOutbid = [...infos.values()].some((info) => before.get(info.$_sId)?.f_isJoin && !info.f_isJoin);
    this.hasNews ||= wasOutbid || [...infos.keys()].some((id) => !before.has(id));
    const all = isWhole ? infos : new Map([...before, ...infos]);
    const until = isWhole ? end : endOf(all);
    if (type === $_TYPE_GUILD) Object.assign(this, { $_guildInfos: all, $_guildEndTime: until });
    else Object.assign(this, { $_serverInfos: all, $_serverEndTime: until });
    if (!isWhole) this.rememberLeadingBids([...infos.values()].filter(({ f_isJoin }) => f_isJoin));
    this.f_checkRed();
    this.raise(PaimaiEvent.$_LIST_UPDATE);
  }
  private rememberLeadingBids(items: readonly PaimaiInfo[]): void {
    if (!items.length) return;
    for (const { $_sId } of items) if (!this.$_daySelfIdList.includes($_sId)) this.$_daySelfIdList.push($_sId);
    this.f_saveLocalData();
    // The player's bid has been accepted, so close the dialog.
    const dialog = Manager_T.$_view.f_getView<PaimaiTip>(ViewId.PAIMAI_TIP);
    if (items.some(({ $_sId }) => $_sId === dialog?.f_sId)) Manager_T.$_view.f_hide(ViewId.PAIMAI_TIP);
  }
  /** Returns the item if the player is its highest bidder. */
  f_isSelfToSelf(type: number, id: number): PaimaiInfo | undefined {
    const info = this.f_getInfos(type).get(id);
    return info?.f_isJoin ? info : undefined;
  }
  /** True if the player has been outbid in either auction. */
  get f_betterThanMe(): boolean {
    return [...this.$_guildInfos.values(), ...this.$_serverInfos.values()].some(
      (info) => info.f_isOpen && !info.f_isJoin && this.$_daySelfIdList.includes(info.$_sId),
    );
  }

  f_guanzhuListData(ids: readonly number[]): void {
    this.$_guanzhuList = [...ids];
    this.raise(PaimaiEvent.$_GUANZHU_UPDATE);
  }
  f_guanzhuUpdate(id: number, isWatched: boolean): void {
    const others = this.$_guanzhuList.filter((one) => one !== id);
    this.$_guanzhuList = isWatched ? [...others, id] : others;
    FloatMsg.f_show(word(isWatched ? 'paimaiIV8' : 'paimaiIV9'));
    this.raise(PaimaiEvent.$_GUANZHU_UPDATE);
  }
  f_recordData(mine: readonly PaimaiRecordInfo[], others: readonly PaimaiRecordInfo[]): void {
    this.$_myRecords = mine;
    this.$_otherRecords = others;
    this.raise(PaimaiEvent.$_RECORD_UPDATE);
  }

  // Share of the proceeds

  f_fenHongChange(hasShare: boolean, members: number): void {
    this.$_isFenHong = hasShare;
    this.$_fenHongRoleCnt = members;
    this.f_checkRed();
    this.raise(PaimaiEvent.$_FENHONG_UPDATE);
  }
  /** Diamonds that the player would get if all items were sold for the present bids. */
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
    models.red.f_follow(this);
    // The server sends no message when an item's time is up, so check the red dots again at that moment.
    const nextEnd = Math.min(...all.flat().map(({ $_endTime }) => $_endTime));
    Manager_T.$_render.f_remove(this.timeIsUp, this);
    if (Number.isFinite(nextEnd))
      Manager_T.$_render.f_add(this.timeIsUp, this, 1000 * (nextEnd - serverSeconds() + 1), 1);
  }
  private timeIsUp(): void {
    this.f_checkRed();
    this.raise(PaimaiEvent.$_LIST_UPDATE);
  }
  /** Call when the player opens or closes the auction. */
  f_look(): void {
    this.hasNews = false;
    models.red.f_follow(this);
  }
  override get reds(): Reds {
    const isLit = () => this.hasNews && (this.$_buyRedGuild || this.$_buyRedServer);
    return { [RedId.AUCTION]: isLit, [RedId.AUCTION_TIP]: isLit };
  }
  /** The auction has no icon on the home screen. It is opened from the guild grounds. */
  get f_showMainIcon(): boolean {
    return false;
  }

  // Bids close to the fixed price

  /**
   * Asks whether to buy the item at its fixed price instead of placing the bid. Check first that the player can pay the
   * bid.
   */
  f_alertBuy(percent: string, id: number, price: number, type: number, row: number): void {
    const { YES, NO } = AlertPanel;
    const text = word('paimaiIV34', percent, price);
    const params = [id, price, type, row];
    const alert = AlertPanel.f_show(
      text,
      this,
      this.f_onceBuy,
      this.f_cancelBuy,
      YES | NO,
      AlignType_T.$_MIDDLE,
      false,
      ...params,
    );
    alert.f_setNoBtnLabel('label_btn2_jingjia_png', true);
    alert.f_setYesBtnLabel('label_btn2_ykj_png', true);
  }
  /** Buys the item at its fixed price. It may have left the auction in the meantime; the server then refuses. */
  f_onceBuy(_isChecked: boolean, [id, , type, row]: number[]): void {
    const table = GameManager.cvo.f_getPaimai();
    const price = table.f_getCVO(row)?.f_maxCost(type) ?? 0;
    table.f_costCoin.num = price - (this.f_isSelfToSelf(type, id)?.$_fromPrice ?? 0);
    if (table.f_costCoin.f_isEnough(true)) controls.$_paimai.f_pai(true, type, id, price);
  }
  f_cancelBuy(_isChecked: boolean, [id, price, type]: number[]): void {
    controls.$_paimai.f_pai(false, type, id, price);
  }
  /** Percentage of the fixed price from which a bid counts as close to it, as text: "80%". */
  get f_percentText(): string {
    return `${GameUtil.f_fixNumber(100 * GameManager.cvo.f_getPaimai().f_alertPercent, 2)}%`;
  }
}
