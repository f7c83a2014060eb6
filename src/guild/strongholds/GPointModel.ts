import { OpenCVO } from '../../core/config/OpenCVO';
import { GameManager } from '../../core/GameManager';
import { open } from '../../core/links/open';
import { serverSeconds } from '../../core/net/serverTime';
import { controls } from '../../core/registry/controls';
import { models } from '../../core/registry/models';
import { ViewId } from '../../core/ViewId';
import { BaseModel_T, type Reds } from '../../framework/BaseModel_T';
import { EventFunManager } from '../../framework/EventFunManager';
import { Manager_T } from '../../framework/Manager_T';
import { ActIconEvent } from '../../home/icons/IconConst';
import { DailyActivityCVO } from '../../home/icons/tables';
import { RedId } from '../../home/red/RedId';
import { GuildEvent } from '../core/GuildConst';
import { GPointConst, GPointEvent } from './GPointConst';
import type { GPointDetailInfo, GPointGuildInfo, GPointNoticeInfo } from './records';

const newestFirst = (list: readonly GPointNoticeInfo[]) => [...list].sort((a, b) => b.ts - a.ts);

/** State of the stronghold contest. */
export class GPointModel extends BaseModel_T {
  declare $_myGuildData: GPointGuildInfo | null;
  declare $_enmyGuildData: GPointGuildInfo | null;
  /** Id of the opposing guild; 0 if there is none. */
  declare $_enmyGuildId: number;
  declare $_enmyGuildName: string;
  /** Number of the player's challenges in this contest. */
  declare $_challengeCount: number;
  /** Time until which the player must wait before the next challenge, in server seconds. */
  declare $_challengeEndTime: number;
  /** Level of the attribute bonus that the player has bought for the contest; 0 for none. */
  declare $_buffLv: number;
  /** True if the player takes part in the contest. */
  declare $_canJoin: boolean;
  // Result of the last contest and state of the player's reward, see `GPointConst`
  declare $_actState: number;
  declare $_rewardState: number;
  /** The stronghold that the player has tapped last. */
  declare $_pointDetailData: GPointDetailInfo | null;
  /** News about the player's fights, latest first. */
  declare $_noticeRecList1: readonly GPointNoticeInfo[];
  /** News about all fights between the two guilds, latest first. */
  declare $_noticeRecList2: readonly GPointNoticeInfo[];
  /** Text of the latest entry in `$_noticeRecList2`. */
  declare $_lastRecord: string;
  declare $_challengeRed: boolean;
  declare $_rewardRed: boolean;
  declare $_recordRed: boolean;

  override f_init(): void {
    this.$_myGuildData = null;
    this.$_enmyGuildData = null;
    this.$_enmyGuildId = 0;
    this.$_enmyGuildName = '';
    this.$_challengeCount = 0;
    this.$_challengeEndTime = 0;
    this.$_buffLv = 0;
    this.$_canJoin = false;
    this.$_actState = 0;
    this.$_rewardState = 0;
    this.$_pointDetailData = null;
    this.$_noticeRecList1 = [];
    this.$_noticeRecList2 = [];
    this.$_lastRecord = '';
    this.$_challengeRed = false;
    this.$_rewardRed = false;
    this.$_recordRed = false;
  }
  override f_afterLogin(first: boolean): void {
    EventFunManager.f_addFun(models.f_getActIcon(), ActIconEvent.$_LIST_UPDATE, this.f_checkRed, this);
    EventFunManager.f_addFun(models.f_getActIcon(), ActIconEvent.$_SINGLE_UPDATE, this.onIcons, this);
    EventFunManager.f_addFun(models.f_getGuild(), GuildEvent.$_DEPART, this.clear, this);
    if (!first) controls.$_gPoint.enterView(true);
  }
  /** Called when one or several activity icons have changed. */
  private onIcons(changed: number | readonly number[]): void {
    if ([changed].flat().some((id) => this.icons.includes(id))) this.f_checkRed();
  }
  /** Clears the data when the player leaves his guild. */
  private clear(): void {
    this.f_init();
    this.f_checkRed();
  }

  // Schedule

  private get icons() {
    return GameManager.cvo.f_getDailyActivity().f_getActTypeIds(DailyActivityCVO.$_ACT_TYPE_GPOINT);
  }
  /** Remaining seconds of the contest; 0 if none is running. */
  f_getEndTimeSeconds(): number {
    const table = GameManager.cvo.f_getDailyActivity();
    const running = this.icons.find((id) => table.f_getCvo(id)?.f_status === DailyActivityCVO.$_STATE_IN);
    return running === undefined ? 0 : (table.f_getCvo(running)?.f_countdown ?? 0);
  }
  /** Seconds until the next contest, plus 2, because the server may open it a little late. 0 if the time is unknown. */
  f_getNextStartSeconds(): number {
    const OPENING_DELAY = 2;
    const WEEK = 7;
    const now = serverSeconds();
    const table = GameManager.cvo.f_getDailyActivity();
    const starts = this.icons.flatMap((id) =>
      table.f_getTimeCvos(id).flatMap((window) =>
        Array.from({ length: WEEK + 1 }, (_, daysAhead) => {
          const day = new Date(1000 * now);
          day.setHours(0, 0, window.f_startSecond, 0);
          day.setDate(day.getDate() + daysAhead);
          return window.$_dayArr.includes(day.getDay() || WEEK) ? day.getTime() / 1000 : 0;
        }),
      ),
    );
    const next = Math.min(...starts.filter((start) => start + OPENING_DELAY >= now));
    return Number.isFinite(next) ? next + OPENING_DELAY - now : 0;
  }
  /** Number of challenges that the player has left in this contest. */
  get f_leftCount(): number {
    const { f_battleAllCount } = GameManager.cvo.f_getGPoint();
    return this.$_enmyGuildId ? f_battleAllCount - this.$_challengeCount : f_battleAllCount;
  }

  f_checkRed(): void {
    const isOpen = OpenCVO.f_isOpenOne(OpenCVO.$_GPOINT);
    const isJoining = isOpen && this.$_canJoin;
    if (!isJoining || !this.$_enmyGuildId || this.f_getEndTimeSeconds() <= 1) {
      this.$_challengeRed = this.$_recordRed = false;
    } else {
      this.$_challengeRed = this.$_challengeCount < GameManager.cvo.f_getGPoint().f_battleAllCount;
    }
    if (isJoining || !this.$_canJoin) this.$_rewardRed = this.$_rewardState === GPointConst.$_CAN_GET;
    this.f_repaint();
    this.raise(GPointEvent.CHECK_RED);
  }
  override get reds(): Reds {
    return {
      [RedId.STRONGHOLDS]: () => this.$_challengeRed || this.$_rewardRed || this.$_recordRed,
      [RedId.STRONGHOLDS_TIP]: () => this.$_challengeRed,
      [RedId.STRONGHOLDS_TIP_2]: () => this.$_rewardRed,
    };
  }

  // Data from the server

  private raiseAndCheckRed(event: string): void {
    this.raise(event);
    this.f_checkRed();
  }
  f_cmdMingCount(canJoin: boolean): void {
    this.$_canJoin = canJoin;
    this.raiseAndCheckRed(GPointEvent.MING_COUNT);
  }
  f_cmdRewardState(result: number, reward: number): void {
    this.$_actState = result;
    this.$_rewardState = reward;
    this.raiseAndCheckRed(GPointEvent.REWARD_STATE);
  }
  f_cmdEnterView(): void {
    this.raise(GPointEvent.ENTER_VIEW);
  }
  f_cmdGuildData(id: number, name: string): void {
    this.$_enmyGuildId = id;
    this.$_enmyGuildName = name;
    this.raiseAndCheckRed(GPointEvent.GUILD_DATA);
  }
  /** Stores the strongholds of a guild. Any guild other than the opponent is the player's own. */
  f_cmdPointData(isUpdate: boolean, side: GPointGuildInfo): void {
    const name = side.$_guildId === this.$_enmyGuildId ? '$_enmyGuildData' : '$_myGuildData';
    const known = this[name];
    if (isUpdate && known) for (const [id, point] of side.$_pointData) known.$_pointData.set(id, point);
    else this[name] = side;
    this.raise(GPointEvent.POINT_DATA);
  }
  f_cmdPointDetail(detail: GPointDetailInfo): void {
    this.$_pointDetailData = detail;
    this.raise(GPointEvent.ONE_POINT_DATA);
    // If the player has closed the map in the meantime, open no window. Otherwise first close the window of the
    // previous stronghold.
    if (!Manager_T.$_view.f_isOpenning(ViewId.G_POINT)) return;
    Manager_T.$_view.f_hide(ViewId.G_POINT_FIGHT);
    open(ViewId.G_POINT_FIGHT);
  }
  f_cmdBuffLv(level: number): void {
    this.$_buffLv = level;
    this.raise(GPointEvent.BUFF_LV);
  }
  f_cmdChallengeCount(count: number, waitUntil: number): void {
    this.$_challengeCount = count;
    this.$_challengeEndTime = waitUntil;
    this.raiseAndCheckRed(GPointEvent.CHALLENGE_COUNT);
  }
  f_cmdChallengeBack(): void {
    this.raise(GPointEvent.CHALLENGE_BACK);
  }
  f_cmdGetRewardBack(): void {
    this.raiseAndCheckRed(GPointEvent.GET_REWARD);
  }
  f_cmdRecordList(own: readonly GPointNoticeInfo[], ofGuilds: readonly GPointNoticeInfo[]): void {
    this.$_noticeRecList1 = newestFirst(own);
    this.$_noticeRecList2 = newestFirst(ofGuilds);
    this.$_lastRecord = this.$_noticeRecList2[0]?.$_content ?? '';
    this.raise(GPointEvent.RECORD_ANIM);
    this.raiseAndCheckRed(GPointEvent.CHANGE_RECORD_LIST);
  }
  f_cmdActBegin(): void {
    this.f_checkRed();
    this.raise(GPointEvent.ACT_BEGIN);
  }
  f_cmdNewRecord(): void {
    controls.$_gPoint.f_noticeRec();
    this.$_recordRed = true;
    this.f_checkRed();
  }
}
