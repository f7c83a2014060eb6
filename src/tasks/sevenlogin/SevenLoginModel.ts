import { ActivityEvent } from '../../activity/framework/ActivityConst';
import { GameManager } from '../../core/GameManager';
import { serverClock } from '../../core/net/serverTime';
import { BaseModel_T, type Reds } from '../../framework/BaseModel_T';
import { EventFunManager } from '../../framework/EventFunManager';
import { RedId } from '../../home/red/RedId';

/** Gifts for logging in on each of the first days of a server. */
export class SevenLoginModel extends BaseModel_T {
  /** Number of days of an activity. */
  static readonly $_DAY_NUM = 7;
  static readonly $_RED_CHECK = 1;

  declare $_startTime: number;
  declare private claimed: number[];

  override f_init(): void {
    this.$_startTime = 0;
    this.claimed = [];
    EventFunManager.f_addFun(this, ActivityEvent.$_SEVEN_LOGIN_INFO, this.f_invalidRed, this);
  }
  /** Updates the views, because another gift can be claimed. */
  override f_newDay(): void {
    this.raise(ActivityEvent.$_SEVEN_LOGIN_INFO);
  }
  private f_invalidRed(): void {
    this.f_invalidate(SevenLoginModel.$_RED_CHECK);
  }
  override get reds(): Reds {
    return { [RedId.LOGIN_GIFTS]: () => this.f_isRed() };
  }

  f_initInfo(startTime: number, days: number[]): void {
    this.$_startTime = startTime;
    this.claimed = days;
    this.raise(ActivityEvent.$_SEVEN_LOGIN_INFO);
  }
  f_updateInfo(day: number): void {
    this.claimed.push(day);
    this.raise(ActivityEvent.$_SEVEN_LOGIN_INFO);
  }

  /** Days whose gift has been claimed. */
  get f_getIDs(): readonly number[] {
    return this.claimed;
  }
  /** Ids of the open activities. */
  f_getActIDArr(): number[] {
    const all = GameManager.cvo.f_getSevenLogin().f_getAllResInfo.f_values;
    const open = all.filter((activity) => activity.$_timeRule.f_isEnough());
    return open.map((activity) => activity.$_actid).sort((a, b) => a - b);
  }
  /** Days of the first open activity. Empty if none is open. */
  get days(): number[] {
    const [activity] = this.f_getActIDArr();
    const { $_DAY_NUM } = SevenLoginModel;
    return activity ? Array.from({ length: $_DAY_NUM }, (_, i) => $_DAY_NUM * (activity - 1) + 1 + i) : [];
  }
  /** The current server day, limited to the last day with a gift. 0 if no activity is open. */
  get f_curDay(): number {
    const today = serverClock().f_serverOpenDays;
    return Math.min(today, this.days.at(-1) ?? 0);
  }

  /** Returns true if a gift can be claimed. */
  f_isRed(): boolean {
    const today = this.f_curDay;
    return this.days.some((day) => day <= today && !this.claimed.includes(day));
  }
}
