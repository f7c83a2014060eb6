import { OpenCVO } from '../../core/config/OpenCVO';
import { GameManager } from '../../core/GameManager';
import { serverMilliseconds, serverSeconds } from '../../core/net/serverTime';
import { models } from '../../core/registry/models';
import { GameUtil } from '../../core/role/GameUtil';
import { BaseModel_T, type Reds } from '../../framework/BaseModel_T';
import { EventFunManager } from '../../framework/EventFunManager';
import { Manager_T } from '../../framework/Manager_T';
import { ActIconEvent } from '../../home/icons/IconConst';
import { DailyActivityCVO } from '../../home/icons/tables';
import { RedId } from '../../home/red/RedId';
import { GuildEvent } from '../core/GuildConst';
import { GuildBattleConst, GuildBattleEvent, GuildWarLabel } from './GuildBattleConst';
import type {
  GuildBaseInfo,
  GuildBattleAllInfoData,
  GuildBattleBoxData,
  GuildBattleRankData,
  GuildBattleSelfGuildData,
} from './records';
import type { GuildWarChapterCVO } from './tables';

const SECOND = 1000;
const constant = (label: number) => GameManager.cvo.f_getGuildWarConst().f_number(label);
const numbers = (label: number) => GameManager.cvo.f_getGuildWarConst().f_getValue(label).split(',').map(Number);

/** State of the guild war, in which the guilds fight for chapters: places on a map, each with a boss. */
export class GuildBattleModel extends BaseModel_T {
  /** Time of the player's last challenge, in server seconds. */
  declare $_enterTime: number;
  /** Number of the player's challenges in this war. */
  declare $_enterCount: number;
  /** Number of additional challenges that the player has bought for this war. */
  declare $_buyCount: number;
  /** True if the player has opened his box. */
  declare $_isGetAward: boolean;
  /** False if the player has already fought for another guild in this war. */
  declare $_isServerCanEnter: boolean;
  /** Chapter that the guild's master has marked; 0 for none. */
  declare $_focusId: number;
  /** Time at which the master has marked that chapter, in server seconds. */
  declare $_focusTime: number;
  /** Chapter that the player has opened last. */
  declare $_curCityIndex: number;
  /** Chapter from which the guild collects taxes; 0 for none. */
  declare $_taxId: number;
  /** End of the last war, when taxes began to accrue, in server seconds. */
  declare $_taxTime: number;
  /** Number of tax payments that the player has collected since `$_taxTime`. One tap collects all due payments. */
  declare $_taxGetCount: number;
  // The next five values are null until the server has sent them.
  declare $_allBoxInfo: Map<number, GuildBattleBoxData> | null;
  /** Guilds that hold the chapters. */
  declare $_occupyInfo: readonly GuildBattleAllInfoData[] | null;
  /** Threatened chapters: another guild is about to take them. */
  declare $_beOccupyInfo: readonly number[] | null;
  /** Result of the player's guild in the ranking that was requested last. */
  declare $_selfGuildInfo: GuildBattleSelfGuildData | null;
  /** Result of the player in the ranking that was requested last. */
  declare $_selfInfo: GuildBattleSelfGuildData | null;
  declare $_allGuildBaseInfo: readonly GuildBaseInfo[];
  /** Rankings by chapter and type, such as "2,1". */
  declare private ranks: Map<string, readonly GuildBattleRankData[]>;

  override f_init(): void {
    this.$_enterTime = 0;
    this.$_enterCount = 0;
    this.$_buyCount = 0;
    this.$_isGetAward = false;
    this.$_isServerCanEnter = false;
    this.$_focusId = 0;
    this.$_focusTime = 0;
    this.$_curCityIndex = 1;
    this.$_taxId = 0;
    this.$_taxTime = 0;
    this.$_taxGetCount = 0;
    this.$_allBoxInfo = null;
    this.$_occupyInfo = null;
    this.$_beOccupyInfo = null;
    this.$_selfGuildInfo = null;
    this.$_selfInfo = null;
    this.$_allGuildBaseInfo = [];
    this.ranks = new Map();
  }
  override f_afterLogin(): void {
    const { $_CHALLENGE_INFO, $_FOCUS_MEMBER, $_BE_OCCUPY, $_OCCPUY_INFO } = GuildBattleEvent;
    this.redsDependOn(this, [$_CHALLENGE_INFO, $_FOCUS_MEMBER, $_BE_OCCUPY, $_OCCPUY_INFO]);
    this.redsDependOn(models.f_getActIcon(), [ActIconEvent.$_LIST_UPDATE, ActIconEvent.$_SINGLE_UPDATE]);
    EventFunManager.f_addFun(models.f_getGuild(), GuildEvent.$_DEPART, this.clear, this);
    // Data may have arrived before the listeners were added.
    this.updateReds();
  }
  /** Clears the data when the player leaves his guild. */
  private clear(): void {
    Manager_T.$_render.f_remove(this.f_updateCd, this);
    this.f_init();
    this.f_renderTax();
    this.updateReds();
  }

  // Actions that are possible at the moment

  /**
   * Returns true if the war takes place today and the current time is between the two hours of a setting. `label` is
   * the setting, a value of `GuildWarLabel`.
   */
  private isWithin(label: number): boolean {
    const date = new Date(serverMilliseconds());
    const [from, until] = numbers(label);
    const hour = date.getHours() + date.getMinutes() / 60;
    const isToday = numbers(GuildWarLabel.DAYS).includes(date.getDay() || 7) || this.isOn;
    return isToday && from <= hour && hour < until;
  }
  /** True if the server has opened the war, which can also be on other days than usual. */
  private get isOn(): boolean {
    const icon = GameManager.cvo.f_getDailyActivity().f_getCvo(GuildBattleConst.$_ACT_ID);
    return icon?.f_status === DailyActivityCVO.$_STATE_IN;
  }
  f_isInChallengeHour(): boolean {
    return this.isWithin(GuildWarLabel.HOURS);
  }
  f_isInAwardHour(): boolean {
    return this.isWithin(GuildWarLabel.BOX_HOURS);
  }
  /** Number of challenges that are left. */
  f_getChaCount(): number {
    return Math.max(0, constant(GuildWarLabel.CHALLENGES) + this.$_buyCount - this.$_enterCount);
  }
  /** Seconds until the next challenge is possible. */
  f_isChallengeCd(): number {
    return this.$_enterTime ? Math.max(0, this.$_enterTime + constant(GuildWarLabel.PAUSE) - serverSeconds()) : 0;
  }
  /** Seconds until the master can mark another chapter. */
  get f_focusCd(): number {
    return this.$_focusTime ? Math.max(0, this.$_focusTime + constant(GuildWarLabel.MARK_PAUSE) - serverSeconds()) : 0;
  }
  f_isFocusCd(): boolean {
    return this.f_focusCd > 0;
  }
  /** True if the player can open a box. */
  f_isCanGetAward(): boolean {
    return this.f_isInAwardHour() && this.$_enterCount > 0 && !this.$_isGetAward;
  }

  /** Boxes can be opened only until a certain hour. Schedules a check of the red dots for that time. */
  override f_draw(): void {
    if (!this.f_isCanGetAward()) return;
    const end = new Date(serverMilliseconds());
    end.setHours(numbers(GuildWarLabel.BOX_HOURS)[1], 0, 1);
    Manager_T.$_render.f_add(this.updateReds, this, end.getTime() - serverMilliseconds(), 1);
  }
  override get reds(): Reds {
    const isMember = () => !!models.$_role?.$_guildId && OpenCVO.f_isOpenOne(OpenCVO.$_GUILD_BATTLE);
    const canFight = () => this.f_isInChallengeHour() && this.$_isServerCanEnter && this.f_getChaCount() > 0;
    return {
      [RedId.GUILD_WAR]: () =>
        isMember() && (canFight() || this.f_isCanGetAward() || models.red.f_isRed(RedId.GUILD_WAR_TAX)),
      [RedId.GUILD_WAR_TIP]: () => isMember() && canFight(),
      [RedId.GUILD_WAR_TIP_2]: () => isMember() && this.f_isInChallengeHour() && this.isThreatened,
    };
  }
  /** True if the player's guild is about to lose a chapter. */
  private get isThreatened(): boolean {
    return (this.$_occupyInfo ?? []).some(
      (holder) => this.f_isOwn(holder) && this.$_beOccupyInfo?.includes(holder.$_index),
    );
  }
  /** Returns true if the holder of a chapter is the player's guild. */
  f_isOwn({ $_nickName, $_serverId }: GuildBattleAllInfoData): boolean {
    return (
      $_nickName === models.f_getGuild().f_showName && $_serverId === GameUtil.f_ridToSrvId(models.$_role?.id ?? 0)
    );
  }

  // Data from the server

  f_postEnterInfo(time: number, count: number, bought: number, hasOpenedBox: boolean, canEnter: boolean): void {
    this.$_enterTime = time;
    this.$_enterCount = count;
    this.$_buyCount = bought;
    this.$_isGetAward = hasOpenedBox;
    this.$_isServerCanEnter = canEnter;
    this.raise(GuildBattleEvent.$_CHALLENGE_INFO);
  }
  f_postSelfGuildInfo(result: GuildBattleSelfGuildData): void {
    this.$_selfGuildInfo = result;
    this.raise(GuildBattleEvent.$_SELF_GUILD_INFO, GuildBattleConst.$_RANK_TYPE_GUILD);
  }
  f_postSelfHurtInfo(result: GuildBattleSelfGuildData): void {
    this.$_selfInfo = result;
    this.raise(GuildBattleEvent.$_SELF_INFO, GuildBattleConst.$_RANK_TYPE_SELF);
  }
  f_postAllBoxInfo(boxes: Map<number, GuildBattleBoxData>): void {
    this.$_allBoxInfo = boxes;
    this.raise(GuildBattleEvent.$_ALL_BOX);
  }
  f_postSingleBoxInfo(box: GuildBattleBoxData): void {
    this.$_allBoxInfo ??= new Map();
    this.$_allBoxInfo.set(box.id, box);
    this.raise(GuildBattleEvent.$_SINGLE_BOX, box.id);
  }
  f_postAllGuildBaseInfo(guilds: readonly GuildBaseInfo[]): void {
    this.$_allGuildBaseInfo = guilds;
    this.raise(GuildBattleEvent.$_ALL_GUILD_BASE_INFO);
  }
  f_postRankInfo(chapter: number, type: number, ranks: readonly GuildBattleRankData[]): void {
    this.ranks.set(`${chapter},${type}`, ranks);
    this.raise(GuildBattleEvent.$_RANK_INFO, [chapter, type]);
  }
  f_getRankInfo(chapter: number, type: number): readonly GuildBattleRankData[] | undefined {
    return this.ranks.get(`${chapter},${type}`);
  }
  f_postOccupy(holders: readonly GuildBattleAllInfoData[]): void {
    this.$_occupyInfo = holders;
    this.raise(GuildBattleEvent.$_OCCPUY_INFO);
  }
  f_postBeOccupy(chapters: readonly number[]): void {
    this.$_beOccupyInfo = chapters;
    this.raise(GuildBattleEvent.$_BE_OCCUPY);
  }

  // Marked chapter

  f_postFocus(time: number): void {
    this.$_focusTime = time;
    this.raise(GuildBattleEvent.$_FOCUS);
  }
  f_postFocusMember(chapter: number, time: number): void {
    Manager_T.$_render.f_remove(this.f_updateCd, this);
    this.$_focusTime = time;
    const left = time + constant(GuildWarLabel.MARK) - serverSeconds();
    this.$_focusId = left > 0 && this.f_isInChallengeHour() ? chapter : 0;
    if (this.$_focusId) Manager_T.$_render.f_add(this.f_updateCd, this, SECOND);
    this.raise(GuildBattleEvent.$_FOCUS_MEMBER);
  }
  private f_updateCd(): void {
    if (this.f_isInChallengeHour() && this.$_focusTime + constant(GuildWarLabel.MARK) > serverSeconds()) return;
    Manager_T.$_render.f_remove(this.f_updateCd, this);
    this.$_focusId = 0;
    this.raise(GuildBattleEvent.$_FOCUS_MEMBER);
  }

  // Taxes

  f_postTax(chapter: number, collected: number, since: number): void {
    this.$_taxId = chapter;
    this.$_taxGetCount = collected;
    this.$_taxTime = since;
    Manager_T.$_render.f_remove(this.f_renderTax, this);
    if (chapter) Manager_T.$_render.f_add(this.f_renderTax, this, SECOND);
    this.f_renderTax();
    this.raise(GuildBattleEvent.$_POST_TAX);
  }
  /**
   * Returns the seconds for which taxes have accrued since the last war. The chapter pays taxes every `$_taxSpace`
   * seconds, at most `$_taxMax` times.
   */
  f_getCurSpace({ $_taxMax, $_taxSpace }: GuildWarChapterCVO): number {
    return Math.min($_taxMax * $_taxSpace, Math.max(0, serverSeconds() - this.$_taxTime));
  }
  private get taxRow(): GuildWarChapterCVO | undefined {
    return this.$_taxId ? GameManager.cvo.f_getGuildWarChapter().f_getInfo(this.$_taxId) : undefined;
  }
  /** Number of tax payments that the player can collect now. */
  f_getTaxCount(): number {
    const row = this.taxRow;
    return row ? Math.max(0, Math.floor(this.f_getCurSpace(row) / row.$_taxSpace) - this.$_taxGetCount) : 0;
  }
  /** True if the player cannot collect any more taxes before the next war. */
  f_taxIsMaxGet({ $_taxMax }: GuildWarChapterCVO): boolean {
    return this.$_taxGetCount >= $_taxMax;
  }
  /** Updates the red dot of the taxes. Called every second until taxes can be collected. */
  private f_renderTax(): void {
    const isReady = this.f_getTaxCount() > 0;
    if (isReady || !this.$_taxId) Manager_T.$_render.f_remove(this.f_renderTax, this);
    if (isReady === models.red.f_isRed(RedId.GUILD_WAR_TAX)) return;
    models.red.f_setRed(RedId.GUILD_WAR_TAX, isReady);
    this.updateReds();
    this.raise(GuildBattleEvent.$_POST_TAX);
  }
}
