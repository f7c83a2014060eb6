import { ActivityEvent } from '../../activity/framework/ActivityConst';
import { GameManager } from '../../core/GameManager';
import { serverClock } from '../../core/net/serverTime';
import { BaseModel_T, type Reds } from '../../framework/BaseModel_T';
import { RedId } from '../../home/red/RedId';

/** Daily gifts during the first weeks of a server. Each week is an activity of its own, with seven gifts. */
export class SevenLoginModel extends BaseModel_T {
  /** Number of days of an activity. */
  static readonly $_DAY_NUM = 7;
  /** Invalidation flag: the red dot has to be checked again. */
  static readonly $_RED_CHECK = 1;

  /** Opening time of the server, in seconds. */
  declare $_startTime: number;
  declare private claimed: number[];

  override f_init(): void {
    this.$_startTime = 0;
    this.claimed = [];
    this.redsDependOn(this, [ActivityEvent.$_SEVEN_LOGIN_INFO]);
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
  /** Ids of the activities that are running. */
  f_getActIDArr(): number[] {
    const all = GameManager.cvo.f_getSevenLogin().f_getAllResInfo.f_values;
    const running = all.filter((activity) => activity.$_timeRule.f_isEnough());
    return running.map((activity) => activity.$_actid).sort((a, b) => a - b);
  }
  /** Server days of the first running activity. Empty if none is running. */
  get days(): number[] {
    const [activity] = this.f_getActIDArr();
    const { $_DAY_NUM } = SevenLoginModel;
    return activity ? Array.from({ length: $_DAY_NUM }, (_, i) => $_DAY_NUM * (activity - 1) + 1 + i) : [];
  }
  /** The current server day, but at most the last day of the activity. 0 if no activity is running. */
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
