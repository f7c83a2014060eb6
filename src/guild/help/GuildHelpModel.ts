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

const RED_CHECK = 1;
const BOX = 0;
const table = () => GameManager.cvo.f_getGuildHelp();

/** Requests of guild members for items. */
export class GuildHelpModel extends BaseModel_T {
  // Number of times that the player has helped today, free and paid
  declare $_useFreeCount: number;
  declare $_useCostCount: number;
  /**
   * Progress up to which the player has claimed the items of each of his requests, by the id of the request. Key 0
   * stands for the box.
   */
  declare $_getedRewardMap: ReadonlyMap<number, number>;
  /** Time of the last call for help in the chat, in server seconds. */
  declare $_sendMsgTime: number;
  declare $_useSendCount: number;

  declare $_allInfo: readonly GuildHelpInfo[];
  declare $_myHelpInfo: ReadonlyMap<number, GuildHelpInfo>;
  /** By position. */
  declare $_myHelpArr: ReadonlyMap<number, GuildHelpInfo>;
  /** Requests of other members that still need help. */
  declare $_otherHelpInfo: readonly GuildHelpInfo[];
  /** Records in which the player has helped or was helped, and records between other members. */
  declare $_myRecordInfo: readonly GuildHelpRecordInfo[];
  declare $_otherRecordInfo: readonly GuildHelpRecordInfo[];
  /** Id of the item that the player has selected for a new request. */
  declare $_selectHelpId: number;

  // Pages with something new since the player last opened them
  declare $_openTab1RewardFirst: boolean;
  declare $_openTab1ReqFirst: boolean;
  declare $_openTab2First: boolean;
  declare $_getRewardRed: boolean;
  declare $_reqHelpRed: boolean;
  declare $_freeHelpOtherRed: boolean;
  declare $_tabRed1: boolean;
  declare $_tabRed2: boolean;

  override f_init(): void {
    this.forget();
    EventFunManager.f_addFun(models.f_getGuild(), GuildEvent.$_DEPART, this.f_onDepart, this);
  }
  private forget(): void {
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
    this.$_selectHelpId = 0;
  }
  /** Clears the data when the player leaves his guild. */
  f_onDepart(): void {
    this.forget();
    this.f_invalidate(RED_CHECK);
  }

  // Data from the server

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
    const own = models.$_role?.id;
    const mine = requests.filter(({ $_playerId }) => $_playerId === own);
    const isMine = (one: GuildHelpRecordInfo) => one.$_helpPlayerId === own || one.$_reqPlayerId === own;
    this.$_allInfo = requests;
    this.$_myHelpInfo = new Map(mine.map((one) => [one.id, one]));
    this.$_myHelpArr = new Map(mine.map((one) => [one.pos, one]));
    this.$_otherHelpInfo = requests.filter((one) => one.$_playerId !== own && !one.isComplete);
    this.$_myRecordInfo = records.filter(isMine);
    this.$_otherRecordInfo = records.filter((one) => !isMine(one));
    this.raise(GuildHelpEvent.$_UPDATE_MY_SCROLLER);
    this.raise(GuildHelpEvent.$_UPDATE_OTHER_ITEM);
    this.f_checkRed();
  }

  // Present state

  f_canGetReward(id: number): boolean {
    const progress = this.$_myHelpInfo.get(id)?.$_progress ?? 0;
    return progress > (this.$_getedRewardMap.get(id) ?? 0);
  }
  f_idRewardOver(id: number): boolean {
    const request = this.$_myHelpInfo.get(id);
    return !!request && this.$_getedRewardMap.get(id) === request.$_progress;
  }
  get completeCount(): number {
    return [...this.$_myHelpInfo.values()].filter((one) => one.isComplete).length;
  }
  f_canGetBoxReward(): boolean {
    return !this.$_getedRewardMap.has(BOX) && this.completeCount === table().f_helpCountLimit;
  }
  /** Present state of a request; null if it does not exist any more. */
  f_getInfo({ id, $_playerId, pos }: GuildHelpInfo): GuildHelpInfo | null {
    return this.$_allInfo.find((one) => one.id === id && one.$_playerId === $_playerId && one.pos === pos) ?? null;
  }
  /** Positions of the player's requests and of those that he can still make. */
  get slots(): number[] {
    const taken = [...this.$_myHelpArr.keys()];
    const free = Math.max(0, table().f_helpCountLimit - this.$_useSendCount);
    const others = Array.from({ length: taken.length + free }, (_, i) => i + 1).filter((pos) => !taken.includes(pos));
    return [...taken, ...others.slice(0, free)].sort((a, b) => a - b);
  }
  get freeHelps(): number {
    return Math.max(0, table().f_freeHelpCount - this.$_useFreeCount);
  }
  get paidHelps(): number {
    return Math.max(0, table().f_moneyHelpCount - this.$_useCostCount);
  }

  // Red dots. That of a page disappears when the player opens it

  f_checkRed(): void {
    const canClaim = [...this.$_myHelpInfo.keys()].some((id) => this.f_canGetReward(id));
    if (canClaim && !this.$_getRewardRed) this.$_openTab1RewardFirst = true;
    this.$_reqHelpRed = this.$_useSendCount < table().f_helpCountLimit;
    this.$_freeHelpOtherRed = this.freeHelps > 0 && this.$_otherHelpInfo.length > 0;
    this.$_tabRed1 = (this.$_openTab1RewardFirst && canClaim) || (this.$_openTab1ReqFirst && this.$_reqHelpRed);
    this.$_tabRed2 = this.$_openTab2First && this.$_freeHelpOtherRed;
    this.$_getRewardRed = canClaim || this.f_canGetBoxReward();
    this.f_invalidate(RED_CHECK);
    this.raise(GuildHelpEvent.$_TAB_RED);
  }
  override get reds(): Reds {
    return {
      [RedId.GUILD_HELP]: () => this.$_tabRed1 || this.$_tabRed2,
      [RedId.GUILD_HELP_TIP]: () => this.$_getRewardRed,
    };
  }

  /** Posts a call for help in the guild's chat. */
  f_sendHelp(): void {
    const { f_sendMsgLimit } = table();
    const passed = serverSeconds() - this.$_sendMsgTime;
    if (!this.$_myHelpInfo.size) FloatMsg.f_show(word('guildIV90'));
    else if (this.completeCount === this.slots.length) FloatMsg.f_show(word('guildIV91'));
    else if (passed > f_sendMsgLimit) controls.$_guild.f_reqGHelpSendMsg();
    else FloatMsg.f_show(word('guildIV92', f_sendMsgLimit / 60));
  }
}
