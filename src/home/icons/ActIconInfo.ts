import { models } from '../../core/registry/models';
import { getTimer } from '../../engine';
import { EventFunManager } from '../../framework/EventFunManager';
import { Manager_T } from '../../framework/Manager_T';
import { ActIconEvent } from './IconConst';
import { DailyActivityCVO } from './tables';

const SECOND = 1000;

/**
 * State of an activity whose times the client cannot calculate, as the server has last reported it. Ends the activity
 * when its time is up.
 */
export class ActIconInfo {
  /** One of the `$_STATE_` constants of `DailyActivityCVO`. */
  $_status: number = DailyActivityCVO.$_STATE_END;
  /**
   * Number of seconds from the last call of `f_updateInfo` to the end of the activity or, if it is only announced, to
   * its beginning. 0 if it has no end.
   */
  $_leftTime = 0;
  /** Engine time of the last call of `f_updateInfo`, in milliseconds. */
  $_cdTimer = 0;

  constructor(readonly id: number) {}

  f_updateInfo(status: number, seconds: number): void {
    this.$_status = status;
    this.$_leftTime = seconds;
    this.$_cdTimer = getTimer();
    if (seconds > 0) this.checkAfter(seconds);
    else Manager_T.$_render.f_remove(this.f_cdRender, this);
  }
  private checkAfter(seconds: number): void {
    Manager_T.$_render.f_add(this.f_cdRender, this, (seconds + 1) * SECOND, 1, null, true);
  }
  /** Remaining seconds until the activity ends or begins. */
  get f_countdown(): number {
    if (this.$_leftTime <= 0) return 0;
    return Math.max(0, this.$_leftTime - Math.ceil((getTimer() - this.$_cdTimer) / SECOND));
  }
  f_reset(): void {
    this.$_status = DailyActivityCVO.$_STATE_END;
    this.$_leftTime = 0;
    Manager_T.$_render.f_remove(this.f_cdRender, this);
  }

  /**
   * Ends the activity when its time is up. An announced activity also gets the state "ended" until the server reports
   * that it is open.
   */
  f_cdRender(): void {
    Manager_T.$_render.f_remove(this.f_cdRender, this);
    const left = this.f_countdown;
    if (left > 0) {
      this.checkAfter(left);
      return;
    }
    this.$_status = DailyActivityCVO.$_STATE_END;
    EventFunManager.f_dispatchFun(models.f_getActIcon(), ActIconEvent.$_SINGLE_UPDATE, this.id);
  }
}
