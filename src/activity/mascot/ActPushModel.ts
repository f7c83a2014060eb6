import { OpenCVO } from '../../core/config/OpenCVO';
import { GameManager } from '../../core/GameManager';
import { serverSeconds } from '../../core/net/serverTime';
import { models } from '../../core/registry/models';
import { BaseModel_T } from '../../framework/BaseModel_T';
import { Manager_T } from '../../framework/Manager_T';
import { ActPushConst, ActPushEvent } from './ActPushConst';
import { modes, reminders, TREASURE_BOSS_MODE } from './reminders';
import type { ActPushListCVO, ActPushTipCVO } from './tables';

const SECOND = 1000;
const { $_DRAGON_RANDOM1, $_DRAGON_RANDOM2, $_DRAGON_RANDOM3, $_DRAGON_NEW_TIP1 } = ActPushConst;
/** True if the player has met the unlock rule of a reminder or mode. */
const isUnlocked = ({ $_openId }: { $_openId: number }) => !$_openId || OpenCVO.f_isOpenOne($_openId);

/** Decides which reminder the mascot on the home screen shows, and provides the list of modes. */
export class ActPushModel extends BaseModel_T {
  /** Paused reminders, each with the end of its pause in server seconds. */
  declare private paused: Map<number, number>;
  /** Id of the reminder that the mascot shows; 0 for none. */
  declare $_nowShowId: number;
  /** Id of the reminder that has been due since `dueSince`; 0 for none. */
  declare private dueTip: number;
  /** In server seconds. */
  declare private dueSince: number;
  /** Time of the next idle animation, in server seconds. */
  declare $_standEndTime: number;
  /** Idle animations in random order that have not played yet. */
  declare private idleAnimations: string[];
  /** Id of the mode to which a reminder has led the player; 0 for none. The list highlights this mode. */
  declare $_blibliId: number;
  /** The mode is only highlighted if its row is drawn before this time (server seconds). */
  declare $_blibliEndTime: number;

  override f_init(): void {
    this.paused = new Map();
    this.$_nowShowId = 0;
    this.dueTip = 0;
    this.dueSince = 0;
    this.$_standEndTime = 0;
    this.idleAnimations = [];
    this.$_blibliId = 0;
    this.$_blibliEndTime = 0;
  }
  override f_afterLogin(): void {
    Manager_T.$_render.f_remove(this.f_updateTime, this);
    Manager_T.$_render.f_add(this.f_updateTime, this, SECOND);
  }
  private get table() {
    return GameManager.cvo.f_getActPush();
  }

  /** Called once a second. */
  f_updateTime(): void {
    if (!models.f_getLogin().$_isLogin) return;
    this.f_autoClose();
    for (const [tip, until] of this.paused) if (until <= serverSeconds()) this.paused.delete(tip);
    const { f_nowTipId } = this;
    if (f_nowTipId !== this.$_nowShowId) {
      // Begin to count the time of the new reminder. It does not pass while there is no mascot to show it.
      this.dueTip = 0;
      this.f_autoClose();
      this.raise(ActPushEvent.$_UPDATE_TIP);
      this.raise(ActPushEvent.$_UPDATE_DRAGON);
    } else if (serverSeconds() >= this.$_standEndTime) this.raise(ActPushEvent.$_UPDATE_DRAGON_STAND);
  }

  // Reminders

  /** True if the player has unlocked the mascot. */
  get f_isMainShow(): boolean {
    return OpenCVO.f_isOpenOne(OpenCVO.$_ACT_PUSH);
  }
  /** Id of the most important reminder that is due; 0 if there is none. */
  get f_nowTipId(): number {
    return this.table.$_sortTip.find((tip) => this.f_getTipState(tip) === ActPushConst.$_TIP_STATE_OPEN)?.id ?? 0;
  }
  f_getTipState(tip: ActPushTipCVO): number {
    if (this.paused.has(tip.id)) return ActPushConst.$_TIP_STATE_WAIT;
    const isDue = isUnlocked(tip) && reminders[tip.id]?.isDue();
    return isDue ? ActPushConst.$_TIP_STATE_OPEN : ActPushConst.$_TIP_STATE_CLOSE;
  }
  /** Returns the end of the activity that a reminder is about, in server seconds; 0 if it has no end. */
  f_getTipEndTime(tip: number): number {
    return ifFuture(reminders[tip]?.end?.());
  }
  /** Pauses a reminder if it has a pause time. */
  f_closeTip(tip: number): void {
    const seconds = this.table.f_getTip(tip)?.$_nextTimeSec;
    if (seconds) this.paused.set(tip, serverSeconds() + seconds);
  }
  /** Pauses the most important reminder if it has been shown for its maximum time. */
  private f_autoClose(): void {
    const { f_nowTipId: id } = this;
    if (id !== this.dueTip) {
      this.dueTip = id;
      this.dueSince = serverSeconds();
      return;
    }
    const seconds = this.table.f_getTip(id)?.$_autoTimeSec;
    if (seconds && serverSeconds() - this.dueSince >= seconds) this.f_closeTip(id);
  }

  // Mascot animations

  /** Schedules the next idle animation in 10 to 14 seconds. */
  f_standRandomTime(): void {
    this.$_standEndTime = serverSeconds() + Math.floor(5 * Math.random() + 10);
  }
  /** Returns the animation for a new reminder. */
  f_getTimeT(): string {
    return $_DRAGON_NEW_TIP1;
  }
  /** Returns the next idle animation. All of them play once in random order before any repeats. */
  f_getTimeD(): string {
    if (!this.idleAnimations.length) {
      const all = [$_DRAGON_RANDOM1, $_DRAGON_RANDOM2, $_DRAGON_RANDOM3];
      while (all.length) this.idleAnimations.push(...all.splice(Math.floor(Math.random() * all.length), 1));
    }
    return this.idleAnimations.shift() ?? $_DRAGON_RANDOM1;
  }

  // Mode list

  /** Returns one of the `$_STATE_…` constants. */
  f_getListState(mode: ActPushListCVO): number {
    const { id } = mode;
    if (!isUnlocked(mode)) return ActPushConst.$_STATE_NO_OPEN_COND;
    if (modes[id]?.isOpen()) return ActPushConst.$_STATE_OPEN;
    return id === TREASURE_BOSS_MODE ? ActPushConst.$_STATE_NO_OPEN_COND : ActPushConst.$_STATE_NO_OPEN_TIME;
  }
  /** Returns the number of remaining attempts, or another remaining amount; 0 if it is unknown. */
  f_getCount(mode: number): number {
    return Math.max(0, modes[mode]?.count?.() || 0);
  }
  /** Returns the time at which the mode closes, in server seconds; 0 if it has no end. */
  f_getListEndTime(mode: number): number {
    return ifFuture(modes[mode]?.end?.());
  }
  /** True if the note of the mode (`$_ruleStr`) applies now. */
  f_getRuleShow(mode: number): boolean {
    const showsNote = modes[mode]?.showsNote;
    return !showsNote || !!showsNote();
  }
  /**
   * Returns the modes for the list: first the one to which a reminder has led the player, then the open ones, then
   * those that open later.
   */
  f_getList(): ActPushListCVO[] {
    const all = this.table.$_sortList;
    const ofState = (state: number) =>
      all.filter((row) => row.id !== this.$_blibliId && this.f_getListState(row) === state);
    return [
      ...all.filter(({ id }) => id === this.$_blibliId),
      ...ofState(ActPushConst.$_STATE_OPEN),
      ...ofState(ActPushConst.$_STATE_NO_OPEN_TIME),
    ];
  }
}

/** Returns the time if it is in the future, else 0. */
const ifFuture = (end?: number): number => (end && end > serverSeconds() ? Math.floor(end) : 0);
