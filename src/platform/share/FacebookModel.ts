import { GameManager } from '../../core/GameManager';
import { open } from '../../core/links/open';
import { serverClock } from '../../core/net/serverTime';
import { models } from '../../core/registry/models';
import { RoleEvent } from '../../core/role/RoleEvent';
import type { RoleInfo } from '../../core/role/RoleInfo';
import { SaveDataUtil } from '../../core/save/SaveDataUtil';
import { ViewId } from '../../core/ViewId';
import { BaseModel_T, type Reds } from '../../framework/BaseModel_T';
import { EventFunManager } from '../../framework/EventFunManager';
import { events } from '../../framework/events';
import { RedId } from '../../home/red/RedId';
import { PlatformManager } from '../PlatformManager';
import { FacebookTipCVO } from './tables';

export const FacebookEvent = events('$_INFO_UPD');

/**
 * The player is asked to rate the game when his total recharge, his checkpoint or his level reaches a threshold.
 *
 *     kind     type of the thresholds in the table
 *     read     returns the player's present value
 *     setting  save key of the highest threshold at which the player has been asked
 */
const RATING: readonly (readonly [kind: number, read: (role: RoleInfo) => number, setting: string])[] = [
  [1, (role) => role.f_chargeAll, SaveDataUtil.$_HW_APPRAISE_CHARGE],
  [2, (role) => role.f_checkPoint, SaveDataUtil.$_HW_APPRAISE_CHECKPOINT],
  [3, (role) => role.f_level, SaveDataUtil.$_HW_APPRAISE_LEV],
];

/**
 * Functions of the overseas builds for the social network and the app stores: rewards, notices and the request for a
 * rating.
 */
export class FacebookModel extends BaseModel_T {
  /** Invalidation flag for the red dot. */
  static readonly $_DRAW_RED = 1;
  /** Invalidation flag for the request for a rating. */
  static readonly $_DRAW_YQPJ = 2;

  // The server sends the next two values at each login, so they are not reset at logout.
  /** Whether today's reward for sharing was claimed. */
  declare $_isDailyShare?: boolean;
  /** Whether the reward for liking the fan page was claimed. */
  declare $_isAppraise?: boolean;
  /** Ids of the notices that have not been shown since the login. */
  declare $_tipIdList: number[];

  constructor() {
    super();
    const { $_roleDispatcher } = models;
    for (const event of [RoleEvent.$_UPDATE_LEVEL, RoleEvent.$_UPDATE_CHECKPOINT, RoleEvent.$_UPDATE_CHARGE_ALL]) {
      EventFunManager.f_addFun($_roleDispatcher, event, this.f_invalidYqpj, this);
    }
  }
  override f_init(): void {
    this.$_tipIdList = GameManager.cvo.f_getFacebook().f_tipIdList;
  }

  f_isFacebook(): boolean {
    return PlatformManager.f_isHaiwaiGame;
  }

  // Rewards

  /** Each value is 1 if the reward was claimed. */
  f_info(share: number, appraise: number): void {
    this.$_isDailyShare = share === 1;
    this.$_isAppraise = appraise === 1;
    this.update();
  }
  /** Called when a reward was claimed: for the daily share (type 0) or for liking the fan page (type 1). */
  f_isShareGain(type: number): void {
    if (type === 0) this.$_isDailyShare = true;
    else if (type === 1) this.$_isAppraise = true;
    this.update();
  }
  private update(): void {
    this.updateReds();
    this.raise(FacebookEvent.$_INFO_UPD);
  }
  f_isDailyShareRed(): boolean {
    return !this.$_isDailyShare;
  }
  f_isAppraiseRed(): boolean {
    return !this.$_isAppraise;
  }

  f_invalidYqpj(): void {
    this.f_invalidate(FacebookModel.$_DRAW_YQPJ);
  }
  override get reds(): Reds {
    return { [RedId.SHARE]: () => this.f_isFacebook() && (this.f_isDailyShareRed() || this.f_isAppraiseRed()) };
  }
  override f_draw(): void {
    if (!this.f_isFacebook()) return;
    if (this.f_isInvalid(FacebookModel.$_DRAW_YQPJ) && this.passedThresholds().length)
      models.f_getScene().f_openActView();
  }

  // Pop-ups

  /** Opens the next pop-up that is due. Returns false if there is none. */
  override f_popUp(): boolean {
    return this.f_openView();
  }
  f_openView(): boolean {
    return this.f_checkShowYqpj() || this.f_checkShowHdtc();
  }

  /** Asks for a rating when the role has passed a new threshold. */
  f_checkShowYqpj(): boolean {
    const passed = this.f_isFacebook() ? this.passedThresholds() : [];
    for (const [setting, highest] of passed) GameManager.$_save.put(setting, highest);
    if (!passed.length) return false;
    open(ViewId.YQPJ);
    return true;
  }
  /**
   * Returns the save key and the highest passed threshold of each type. Leaves out the types for which this threshold
   * is already saved.
   */
  private passedThresholds(): [setting: string, highest: number][] {
    const role = models.$_role;
    const thresholds = GameManager.cvo.f_getFacebook();
    return RATING.flatMap(([kind, read, setting]) => {
      const value = role ? read(role) : Number.NaN;
      const seen = Number(GameManager.$_save.f_getValue(setting)) || 0;
      const highest = Math.max(seen, ...(thresholds.f_yqpjList(kind) ?? []).filter((t) => value >= t));
      return highest > seen ? [[setting, highest]] : [];
    });
  }

  f_checkShowHdtc(): boolean {
    while (this.f_isFacebook() && this.$_tipIdList.length) {
      const tip = GameManager.cvo.f_getFacebook().f_tipCVO(this.$_tipIdList.shift() as number);
      if (!tip || GameManager.$_localStorage.f_isDailyCheck(tip.f_checkKey) || !isDue(tip)) continue;
      open(ViewId.HDTC, tip);
      return true;
    }
    return false;
  }

  // External pages

  /** Type 0 invites friends, all others open the fan page. */
  f_gotoWebURL(type: number): void {
    if (!this.f_isFacebook()) return;
    const { $_kvHaiWaiApk, $_kvHaiWaiIos } = GameManager.$_platform;
    if (type === 0) ($_kvHaiWaiApk ?? $_kvHaiWaiIos)?.f_fbInivit();
    else this.f_gotoWebHome();
  }
  f_gotoWebHome(): void {
    goTo(Config.fanPageById);
  }
  f_gotoFans(): void {
    goTo(Config.fanPage);
  }
  /** Opens the page of the game in the app store, where players can rate it. */
  f_gotoAppraise(): void {
    const { $_kvHaiWaiApk, $_kvHaiWaiIos } = GameManager.$_platform;
    if ($_kvHaiWaiApk) goTo(Config.androidStorePage);
    else if ($_kvHaiWaiIos) goTo(Config.iosStorePage);
  }
}

function goTo(address: string | undefined): void {
  if (address) GameManager.$_platform.f_goLink(address);
}

function isDue(tip: FacebookTipCVO): boolean {
  const clock = serverClock();
  if (tip.$_timeType === FacebookTipCVO.$_TIME_SERVER_DAYS) {
    const day = clock.f_serverOpenDays;
    return day >= Number(tip.$_startTime) && day <= Number(tip.$_endTime);
  }
  if (tip.$_timeType !== FacebookTipCVO.$_TIME_DATES) return false;
  const now = clock.f_serverTime;
  return now >= tip.f_startDate.getTime() && now <= tip.f_endDate.getTime();
}
