import { OpenCVO } from '../../core/config/OpenCVO';
import { GameManager } from '../../core/GameManager';
import { serverSeconds } from '../../core/net/serverTime';
import { models } from '../../core/registry/models';
import { BaseModel_T } from '../../framework/BaseModel_T';
import { Manager_T } from '../../framework/Manager_T';
import { ActPushConst, ActPushEvent } from './ActPushConst';
import { BABY_BOSS, modes, reminders } from './reminders';
import type { ActPushListCVO, ActPushTipCVO } from './tables';

const SECOND = 1000;
const { $_DRAGON_RANDOM1, $_DRAGON_RANDOM2, $_DRAGON_RANDOM3, $_DRAGON_NEW_TIP1 } = ActPushConst;
/** The player has got so far. */
const isUnlocked = ({ $_openId }: { $_openId: number }) => !$_openId || OpenCVO.f_isOpenOne($_openId);

/** Decides what the mascot of the home screen says, and what can be done today. */
export class ActPushModel extends BaseModel_T {
  /** Reminders that rest, and until when. */
  declare private resting: Map<number, number>;
  /** What the mascot says, 0 for nothing. */
  declare $_nowShowId: number;
  /** That, as the last tick has found it, and since when. */
  declare private said: number;
  declare private since: number;
  /** When it next moves for no reason, and how, for some times. */
  declare $_standEndTime: number;
  declare private idle: string[];
  /** The mode to which the player has been led, and until when that is marked. */
  declare $_blibliId: number;
  declare $_blibliEndTime: number;

  override f_init(): void {
    this.resting = new Map();
    this.$_nowShowId = 0;
    this.said = 0;
    this.since = 0;
    this.$_standEndTime = 0;
    this.idle = [];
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

  f_updateTime(): void {
    if (!models.f_getLogin().$_isLogin) return;
    for (const [tip, until] of this.resting) if (until <= serverSeconds()) this.resting.delete(tip);
    this.f_autoClose();
    const { f_nowTipId } = this;
    if (f_nowTipId !== this.$_nowShowId) {
      this.raise(ActPushEvent.$_UPDATE_TIP);
      this.raise(ActPushEvent.$_UPDATE_DRAGON);
    } else if (serverSeconds() >= this.$_standEndTime) this.raise(ActPushEvent.$_UPDATE_DRAGON_STAND);
  }

  // Reminders

  get f_isMainShow(): boolean {
    return OpenCVO.f_isOpenOne(OpenCVO.$_ACT_PUSH);
  }
  /** 0 when there is nothing to say. */
  get f_nowTipId(): number {
    return this.table.$_sortTip.find((tip) => this.f_getTipState(tip) === ActPushConst.$_TIP_STATE_OPEN)?.id ?? 0;
  }
  f_getTipState(tip: ActPushTipCVO): number {
    const { id } = tip;
    if (this.resting.has(id)) return ActPushConst.$_TIP_STATE_WAIT;
    const isDue = isUnlocked(tip) && reminders[id]?.isDue();
    // What is over is so before the server has said it.
    const end = isDue ? reminders[id]?.end?.() : undefined;
    const isOver = !!end && end <= serverSeconds();
    return isDue && !isOver ? ActPushConst.$_TIP_STATE_OPEN : ActPushConst.$_TIP_STATE_CLOSE;
  }
  /** 0 where it has none. */
  f_getTipEndTime(tip: number): number {
    return coming(reminders[tip]?.end?.());
  }
  /** It rests for a while, if it ever does. */
  f_closeTip(tip: number): void {
    const seconds = this.table.f_getTip(tip)?.$_nextTimeSec;
    if (seconds) this.resting.set(tip, serverSeconds() + seconds);
  }
  private f_autoClose(): void {
    if (this.said !== this.$_nowShowId) this.since = serverSeconds();
    this.said = this.$_nowShowId;
    const seconds = this.table.f_getTip(this.$_nowShowId)?.$_autoTimeSec;
    if (seconds && serverSeconds() - this.since >= seconds) this.f_closeTip(this.$_nowShowId);
  }

  // What the figure does

  f_standRandomTime(): void {
    this.$_standEndTime = serverSeconds() + Math.floor(5 * Math.random() + 10);
  }
  f_getTimeT(): string {
    return $_DRAGON_NEW_TIP1;
  }
  /** Each in its turn, and then in another order. */
  f_getTimeD(): string {
    if (!this.idle.length) {
      const all = [$_DRAGON_RANDOM1, $_DRAGON_RANDOM2, $_DRAGON_RANDOM3];
      while (all.length) this.idle.push(...all.splice(Math.floor(Math.random() * all.length), 1));
    }
    return this.idle.shift() ?? $_DRAGON_RANDOM1;
  }

  // The list

  f_getListState(mode: ActPushListCVO): number {
    const { id } = mode;
    if (!isUnlocked(mode)) return ActPushConst.$_STATE_NO_OPEN_COND;
    if (modes[id]?.isOpen()) return ActPushConst.$_STATE_OPEN;
    return id === BABY_BOSS ? ActPushConst.$_STATE_NO_OPEN_COND : ActPushConst.$_STATE_NO_OPEN_TIME;
  }
  f_getCount(mode: number): number {
    return Math.max(0, modes[mode]?.count?.() || 0);
  }
  /** Nothing is left of it today; unknown counts say nothing. */
  isUsedUp(mode: number): boolean {
    return (modes[mode]?.count?.() ?? 1) <= 0;
  }
  f_getListEndTime(mode: number): number {
    return coming(modes[mode]?.end?.());
  }
  f_getRuleShow(mode: number): boolean {
    const hasRule = modes[mode]?.hasRule;
    return !hasRule || !!hasRule();
  }
  /** The one to which the player has been led, then those that are open and those that will be. */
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

/** A moment that is still to come, else 0. */
const coming = (end?: number): number => (end && end > serverSeconds() ? Math.floor(end) : 0);
