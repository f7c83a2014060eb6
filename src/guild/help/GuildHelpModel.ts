import { GameManager } from '../../core/GameManager';
import { serverSeconds } from '../../core/net/serverTime';
import { controls } from '../../core/registry/controls';
import { models } from '../../core/registry/models';
import { FloatMsg } from '../../core/ui/FloatMsg';
import { BaseModel_T, type Reds } from '../../framework/BaseModel_T';
import { EventFunManager } from '../../framework/EventFunManager';
import { word } from '../../framework/LangManager_T';
import { RedId } from '../../home/red/RedId';
import { GuildEvent } from '../core/GuildConst';
import { GuildHelpEvent } from './GuildHelpConst';
import type { GuildHelpInfo, GuildHelpRecordInfo } from './records';

/** Key in `$_getedRewardMap` for the box with a reward. */
const BOX = 0;
const table = () => GameManager.cvo.f_getGuildHelp();

/** Requests of guild members for items. */
export class GuildHelpModel extends BaseModel_T {
  // Number of times that the player has helped today, free and paid
  declare $_useFreeCount: number;
  declare $_useCostCount: number;
  /**
   * The progress that each of the player's requests had when he last claimed its items, by `GuildHelpInfo.id`. Contains
   * the key `BOX` if he has opened the box today.
   */
  declare $_getedRewardMap: ReadonlyMap<number, number>;
  /** Time of the last call for help in the chat, in server seconds. */
  declare $_sendMsgTime: number;
  /** Number of requests that the player has made today. */
  declare $_useSendCount: number;

  /** Requests of all members. */
  declare $_allInfo: readonly GuildHelpInfo[];
  // The player's own requests, by id and by position
  declare $_myHelpInfo: ReadonlyMap<number, GuildHelpInfo>;
  declare $_myHelpArr: ReadonlyMap<number, GuildHelpInfo>;
  /** Requests of other members that still need help. */
  declare $_otherHelpInfo: readonly GuildHelpInfo[];
  /** Records of help that the player has given or received. */
  declare $_myRecordInfo: readonly GuildHelpRecordInfo[];
  /** Records of help between other members. */
  declare $_otherRecordInfo: readonly GuildHelpRecordInfo[];
  /** Id of the item that the player has selected for a new request. */
  declare $_selectHelpId: number;

  /** If true, the first tab has a red dot when the player can claim items. Set to false when he opens the tab. */
  declare $_openTab1RewardFirst: boolean;
  /** If true, the first tab has a red dot when the player can make a request. Set to false when he opens the tab. */
  declare $_openTab1ReqFirst: boolean;
  /** If true, the second tab has a red dot when the player can help for free. Set to false when he opens the tab. */
  declare $_openTab2First: boolean;
  /** True if the player can claim items or open the box. */
  declare $_getRewardRed: boolean;
  /** True if the player can make another request today. */
  declare $_reqHelpRed: boolean;
  /** True if the player can help another member for free. */
  declare $_freeHelpOtherRed: boolean;
  /** Red dot of the first tab. */
  declare $_tabRed1: boolean;
  /** Red dot of the second tab. */
  declare $_tabRed2: boolean;

  override f_init(): void {
    this.reset();
    EventFunManager.f_addFun(models.f_getGuild(), GuildEvent.$_DEPART, this.f_onDepart, this);
  }
  private reset(): void {
    this.$_useFreeCount = 0;
    this.$_useCostCount = 0;
    this.$_sendMsgTime = 0;
    this.$_useSendCount = 0;
    this.$_getedRewardMap = new Map();
    this.$_myHelpInfo = new Map();
    this.$_myHelpArr = new Map();
    this.$_allInfo = [];
    this.$_otherHelpInfo = [];
    this.$_myRecordInfo = [];
    this.$_otherRecordInfo = [];
    this.$_openTab1RewardFirst = true;
    this.$_openTab1ReqFirst = true;
    this.$_openTab2First = true;
    this.$_getRewardRed = false;
    this.$_reqHelpRed = false;
    this.$_freeHelpOtherRed = false;
    this.$_tabRed1 = false;
    this.$_tabRed2 = false;
    this.$_selectHelpId ??= 0;
  }
  /** Clears the data when the player leaves his guild. */
  f_onDepart(): void {
    this.reset();
    models.red.f_follow(this);
  }

  // Data from the server

  /** Sets what the player has done today. `posted` is the time of his last call for help in the chat. */
  f_updateMyInfo(
    free: number,
    paid: number,
    claimed: ReadonlyMap<number, number>,
    posted: number,
    requests: number,
  ): void {
    this.$_useFreeCount = free;
    this.$_useCostCount = paid;
    this.$_getedRewardMap = claimed;
    this.$_sendMsgTime = posted;
    this.$_useSendCount = requests;
    this.raise(GuildHelpEvent.$_UPDATE_MY_ITEM);
    this.f_checkRed();
  }
  f_updateRecord(requests: readonly GuildHelpInfo[], records: readonly GuildHelpRecordInfo[]): void {
    const ownId = models.$_role?.id;
    const ownRequests = requests.filter(({ $_playerId }) => $_playerId === ownId);
    const isOwnRecord = ({ $_helpPlayerId, $_reqPlayerId }: GuildHelpRecordInfo) =>
      $_helpPlayerId === ownId || $_reqPlayerId === ownId;
    this.$_allInfo = requests;
    this.$_myHelpInfo = new Map(ownRequests.map((request) => [request.id, request]));
    this.$_myHelpArr = new Map(ownRequests.map((request) => [request.pos, request]));
    this.$_otherHelpInfo = requests.filter(({ $_playerId, isComplete }) => $_playerId !== ownId && !isComplete);
    this.$_myRecordInfo = records.filter(isOwnRecord);
    this.$_otherRecordInfo = records.filter((record) => !isOwnRecord(record));
    this.raise(GuildHelpEvent.$_UPDATE_MY_SCROLLER);
    this.raise(GuildHelpEvent.$_UPDATE_OTHER_ITEM);
    this.f_checkRed();
  }

  // Present state

  /** Returns whether the player can claim items of his request. */
  f_canGetReward(id: number): boolean {
    const progress = this.$_myHelpInfo.get(id)?.$_progress ?? 0;
    return progress > (this.$_getedRewardMap.get(id) ?? 0);
  }
  /** Returns whether the player has claimed everything that his request has brought so far. */
  f_idRewardOver(id: number): boolean {
    const request = this.$_myHelpInfo.get(id);
    return !!request && this.$_getedRewardMap.get(id) === request.$_progress;
  }
  /** Number of the player's complete requests. */
  get completeCount(): number {
    return [...this.$_myHelpInfo.values()].filter((one) => one.isComplete).length;
  }
  f_canGetBoxReward(): boolean {
    return !this.$_getedRewardMap.get(BOX) && this.completeCount === table().f_helpCountLimit;
  }
  /** Returns the present state of a request, or null if it does not exist any more. */
  f_getInfo({ id, $_playerId, pos }: GuildHelpInfo): GuildHelpInfo | null {
    return this.$_allInfo.find((one) => one.id === id && one.$_playerId === $_playerId && one.pos === pos) ?? null;
  }
  /** Positions (1-based) of the player's requests and of those that he can still make today, in ascending order. */
  get slots(): number[] {
    const taken = [...this.$_myHelpArr.keys()];
    const requestsLeft = Math.max(0, table().f_helpCountLimit - this.$_useSendCount);
    const positions = Array.from({ length: taken.length + requestsLeft }, (_, i) => i + 1);
    const free = positions.filter((pos) => !taken.includes(pos)).slice(0, requestsLeft);
    return [...taken, ...free].sort((a, b) => a - b);
  }
  // How often the player can still help today, for free and for diamonds

  get freeHelps(): number {
    return Math.max(0, table().f_freeHelpCount - this.$_useFreeCount);
  }
  get paidHelps(): number {
    return Math.max(0, table().f_moneyHelpCount - this.$_useCostCount);
  }

  // Red dots

  f_checkRed(): void {
    const canClaim = [...this.$_myHelpInfo.keys()].some((id) => this.f_canGetReward(id));
    // Show the red dot of the tab again when there is something new to claim.
    if (canClaim && !this.$_getRewardRed) this.$_openTab1RewardFirst = true;
    this.$_reqHelpRed = this.$_useSendCount < table().f_helpCountLimit;
    this.$_freeHelpOtherRed = this.freeHelps > 0 && this.$_otherHelpInfo.length > 0;
    this.$_tabRed1 = (this.$_openTab1RewardFirst && canClaim) || (this.$_openTab1ReqFirst && this.$_reqHelpRed);
    this.$_tabRed2 = this.$_openTab2First && this.$_freeHelpOtherRed;
    this.$_getRewardRed = canClaim || this.f_canGetBoxReward();
    models.red.f_follow(this);
    this.raise(GuildHelpEvent.$_TAB_RED);
  }
  override get reds(): Reds {
    return {
      [RedId.GUILD_HELP]: () => this.$_tabRed1 || this.$_tabRed2,
      [RedId.GUILD_HELP_TIP]: () => this.$_getRewardRed,
    };
  }

  /** Posts a call for help in the guild's chat, or tells the player why that is not possible. */
  f_sendHelp(): void {
    const { f_sendMsgLimit } = table();
    const secondsSinceLastCall = serverSeconds() - this.$_sendMsgTime;
    if (!this.$_myHelpInfo.size) FloatMsg.f_show(word('guildIV90'));
    else if (this.completeCount === this.slots.length) FloatMsg.f_show(word('guildIV91'));
    else if (secondsSinceLastCall > f_sendMsgLimit) controls.$_guild.f_reqGHelpSendMsg();
    else FloatMsg.f_show(word('guildIV92', f_sendMsgLimit / 60));
  }
}
