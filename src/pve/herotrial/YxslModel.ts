import type { Run } from '../../activity/framework/activities';
import { running } from '../../activity/framework/running';
import { GameManager } from '../../core/GameManager';
import { serverClock } from '../../core/net/serverTime';
import { BaseModel_T, type Reds } from '../../framework/BaseModel_T';
import { word } from '../../framework/LangManager_T';
import { RedId } from '../../home/red/RedId';
import type { YxslInfo } from './records';
import { TitleActivityConst, YxslEvent, YxslNumber } from './YxslConst';

const { $_VIEWINDEX0, $_VIEWINDEX1 } = TitleActivityConst;
const table = () => GameManager.cvo.f_getYxsl();
/** Returns the group of a trial, and its first and last server day. */
function daysOf({ id = 0 }: Run): { group: number; first: number; last: number } {
  const { $_group: group = 0, f_days: [first, last] = [] } = table().f_getSinglyInfo(id) ?? {};
  return { group, first, last };
}

/** State of the hero trials, and the result of the current or last fight. */
export class YxslModel extends BaseModel_T {
  /** Fights and bought attempts by the id of the trial. */
  declare $_info: ReadonlyMap<number, YxslInfo>;
  /** Trial of the current or last fight. */
  declare $_chooseId: number;
  /** Damage in that fight. */
  declare $_score: number;
  /** Reward level that this damage has reached. */
  declare $_chooseLv: number;
  /** Progress to the next level from 0 to 1. */
  declare per: number;

  override f_init(): void {
    this.$_info = new Map();
    this.$_chooseId = 0;
    this.$_score = 0;
    this.$_chooseLv = 0;
    this.per = 0;
    this.redsDependOn(this, [YxslEvent.$_YXSL_INFO]);
  }
  f_setData(): void {
    this.updateReds();
  }
  f_setactInfo(info: ReadonlyMap<number, YxslInfo>): void {
    this.$_info = info;
    this.raise(YxslEvent.$_YXSL_INFO);
  }

  // Running trials

  /**
   * The running trials, sorted by group. A group can have several trials for different server days. Of these, only the
   * one for today is included, or the last one if there is none for today.
   */
  get f_runs(): Run[] {
    const day = serverClock().f_serverOpenDays;
    const open = running(table().f_getAllInfo().f_values).map((run) => ({ run, ...daysOf(run) }));
    return open
      .filter(({ run, group, first, last }) => {
        const isLast = run === open.findLast((other) => other.group === group)?.run;
        return first <= day && (day <= last || isLast);
      })
      .sort((a, b) => a.group - b.group)
      .map(({ run }) => run);
  }
  f_getActIDArr(): number[] {
    return this.f_runs.map(({ id = 0 }) => id);
  }
  f_isOpen(): boolean {
    return this.f_runs.length > 0;
  }
  /** Returns the running trials with their tabs. */
  f_initInfo(): (readonly [id: number, viewIndex: number])[] {
    return this.f_runs.map(({ id = 0, at = 0 }) => [id, at]);
  }
  /** Returns the first trial on a tab, 0 if there is none. */
  f_checkisActid(viewIndex: number): number {
    return this.f_runs.find(({ at }) => at === viewIndex)?.id ?? 0;
  }

  // Attempts

  /** Returns the number of attempts that the player has left today. */
  f_getLeft(id: number): number {
    const { $_buy_count = 0, $_enter_count = 0 } = this.$_info.get(id) ?? {};
    return Math.max(0, $_buy_count + table().f_number(YxslNumber.FREE) - $_enter_count);
  }
  /** Returns the number of attempts that the player can still buy today. */
  f_getBuysLeft(id: number): number {
    return Math.max(0, table().f_number(YxslNumber.MAX_BOUGHT) - (this.$_info.get(id)?.$_buy_count ?? 0));
  }
  override get reds(): Reds {
    /**
     * Returns whether the player has an attempt left in the trial on a tab. Assumes that he has if the server has not
     * sent his attempts.
     */
    const hasAttempt = (at: number) => {
      const id = this.f_checkisActid(at);
      return id > 0 && (!this.$_info.has(id) || this.f_getLeft(id) > 0);
    };
    return {
      [RedId.HERO_TRIAL]: () => hasAttempt($_VIEWINDEX0),
      [RedId.HERO_TRIAL_2]: () => hasAttempt($_VIEWINDEX1),
    };
  }
  /** Updates the red dots at once. */
  f_setbuyInfoArr(): void {
    this.f_repaint();
  }

  /** Returns the rewards of the last fight. */
  f_getAward(): [item: number, count: number][] {
    const gains = table().f_getLevel(this.$_chooseId, this.$_chooseLv)?.$_gian ?? [];
    return gains.map(({ $_baseId, num }) => [$_baseId, num]);
  }
  /** Returns the month and the day of a time in server seconds as text. */
  f_changeDateToMonthDay(seconds: number): string {
    const date = new Date(1000 * seconds);
    const [month, day] = [date.getMonth() + 1, date.getDate()].map((n) => `${n}`.padStart(2, '0'));
    return `${month}${word('yxslIV9')}${day}${word('yxslIV10')}`;
  }
}
