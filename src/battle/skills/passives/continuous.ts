import { GameManager } from '../../../core/GameManager';
import { nextHashCode } from '../../../engine/events';
import { LogType_T } from '../../../framework/LogType_T';
import { Manager_T } from '../../../framework/Manager_T';
import { BattleEvent } from '../../engine/BattleEvent';
import type { BattleTimer } from '../../engine/BattleTimers';
import type { CardGameObject } from '../../units/CardGameObject';
import { PassiveSkillBase, toIntegers, toNumber } from './PassiveSkillBase';

// Passive skills that run during the whole battle. All times are milliseconds of battle time.

const log = (...parts: unknown[]) => Manager_T.$_log.f_trace(LogType_T.$_DEBUG, parts.join(''));

/** A passive skill with a repeating timer. */
abstract class TimedSkill extends PassiveSkillBase {
  private timer: BattleTimer | null = null;

  /** Calls `run` every `ms` milliseconds. If `ms` is 0, calls it in each step. */
  protected start(ms: number, run: () => void): void {
    this.timer?.stop();
    this.timer = this.battle.timers.add(ms, run, 0);
  }
  override f_dispose(): void {
    this.timer?.stop();
    this.timer = null;
  }
}

/** Regularly removes one harmful buff from the owner. Parameter: interval. */
export class PassiveSkillShenJi extends TimedSkill {
  override f_init(): void {
    const interval = toNumber(this.text);
    if (interval > 0) this.start(interval, () => this.removeHarmfulBuff());
  }
  private removeHarmfulBuff(): void {
    const table = GameManager.cvo.f_getBuff();
    const harmful = this.battle.$_buff.f_getBuffsByOnlyId(this.$_cardId).find((id) => !table.f_getCVO(id)?.$_gain);
    const { owner } = this;
    if (harmful && owner) this.removeBuffs([harmful], owner);
  }
}

const State = { AURA: 0, DORMANT: 1 } as const;

/**
 * The owner has an aura, which gives buffs to all units of one side. From time to time the owner falls asleep, and the
 * aura pauses until the owner wakes. Parameters:
 *
 *     0  not used
 *     1  side that gets the aura: 1 the owner's, otherwise the enemies
 *     2  buffs of the aura
 *     3  what sends the owner to sleep: 1 damage that it has done, otherwise time
 *     4  amount of damage or time before each sleep
 *     5  action that the figure plays when the owner falls asleep
 *     6  buffs of the owner while it sleeps
 *     7  duration of the sleep
 *     8  action that the figure plays when the owner wakes
 */
export class PassiveSkillBingHuang extends TimedSkill {
  $_curState: number = State.AURA;
  /** Number of times that the owner has fallen asleep. */
  $_numOfDan = 0;
  $_lastSleepTime = 0;
  $_targetList: readonly CardGameObject[] = [];
  private effect: { f_pool(): void } | null = null;

  private get aura(): number[] {
    return toIntegers(this.params[2]);
  }
  /** Duration of the sleep. */
  private get sleepDuration(): number {
    return toNumber(this.params[7]);
  }

  override f_warkToCenterEndImp(): void {
    const { owner } = this;
    if (!owner) return;
    // At the beginning of a wave a sleeping owner wakes, and the units of the new wave get the aura.
    if (this.$_curState === State.DORMANT) this.f_doFuhuo();
    this.f_removeBuffToTarget();
    this.$_targetList = this.unitsOf(toNumber(this.params[1]) === 1 ? owner.$_isSelf : !owner.$_isSelf);
    this.f_addBuffToTarget();
    this.start(0, () => this.f_onEnterFrame());
  }
  private f_addBuffToTarget(): void {
    const { owner } = this;
    for (const unit of this.$_targetList) if (unit.f_aliveFlag) this.addBuffs(this.aura, unit);
    if (owner) this.effect = this.battle.stage.f_playPassSkillEffect(owner, this.$_cvo.id, this.$_targetList);
  }
  private f_removeBuffToTarget(): void {
    for (const unit of this.$_targetList) if (unit.f_aliveFlag) this.removeBuffs(this.aura, unit);
    this.effect?.f_pool();
    this.effect = null;
  }

  private f_onEnterFrame(): void {
    const { owner } = this;
    if (!owner?.f_aliveFlag) return;
    const now = this.battle.$_battlePassTime;
    if (this.$_curState === State.AURA) {
      if (this.mustSleep(now)) this.f_doBianDan(owner, now);
      return;
    }
    const passed = now - this.$_lastSleepTime;
    if (passed < this.sleepDuration) owner.f_updReliveStrip(passed, this.sleepDuration);
    else this.f_doFuhuo();
  }
  private mustSleep(now: number): boolean {
    const [, , , condition, amount] = this.params;
    const due = toNumber(amount) * (1 + this.$_numOfDan);
    if (toNumber(condition) !== 1) return now >= due + this.sleepDuration * this.$_numOfDan;
    return (this.battle.$_hurtStatistics.get(this.$_cardId)?.$_attack ?? 0) >= due;
  }

  /** Puts the owner to sleep. */
  f_doBianDan(owner: CardGameObject, now: number): void {
    this.$_curState = State.DORMANT;
    this.$_numOfDan++;
    this.$_lastSleepTime = now;
    this.f_removeBuffToTarget();
    this.addBuffs(toIntegers(this.params[6]), owner);
    owner.f_setAction(this.params[5], true);
    owner.f_hideStrip();
    owner.f_showReliveStrip(true);
  }
  /** Wakes the owner. */
  f_doFuhuo(): void {
    this.$_curState = State.AURA;
    const { owner } = this;
    if (!owner) return;
    owner.f_hideReliveStrip();
    owner.f_showStrip();
    owner.f_setAction(this.params[8], true);
    this.f_addBuffToTarget();
    this.removeBuffs(toIntegers(this.params[6]), owner);
  }

  override f_dispose(): void {
    super.f_dispose();
    this.f_removeBuffToTarget();
    const { owner } = this;
    if (!owner) return;
    this.removeBuffs(toIntegers(this.params[6]), owner);
    owner.f_hideReliveStrip();
  }
}

/**
 * Alternates between two stages, in which the owner has different buffs. A stage ends when a certain one of its buffs
 * ends. Parameters: all buffs of the first stage, the buff whose end also ends this stage, and the same for the second
 * stage.
 */
export class PassiveSkillLunHui extends PassiveSkillBase {
  readonly hashCode = nextHashCode();
  /** 1 or 2. */
  $_stage = 1;
  /** Timers that check whether the end of a buff also ends the stage, by the id of the buff. */
  private readonly checks = new Map<number, BattleTimer>();

  get f_active(): boolean {
    return !!this.owner;
  }
  /** Returns the buffs of stage 1 or 2, and the buff whose end also ends the stage. */
  private stage(n: number): { buffs: number[]; end: number } {
    return { buffs: toIntegers(this.params[2 * n - 2]), end: toNumber(this.params[2 * n - 1]) };
  }

  override f_init(): void {
    this.battle.addListener(BattleEvent.$_BUFF_DISPOSE, this.f_onBuffDispose, this);
  }
  override f_onBattleStart(): void {
    log('--------- 开始战斗: 轮回被动触发 _buffIds1:', this.stage(1).buffs, ', _buffIds2:', this.stage(2).buffs);
    this.start(1);
  }
  private start(n: number): void {
    log(n === 1 ? '-------- 进入第一阶段' : '-------- 进入第二阶段');
    this.$_stage = n;
    const { owner } = this;
    if (!owner) return;
    this.removeBuffs(this.stage(3 - n).buffs, owner);
    this.addBuffs(this.stage(n).buffs, owner);
  }

  private f_onBuffDispose([buff, holder, source]: readonly number[]): void {
    if (holder !== this.$_cardId || source !== this.$_cardId || buff !== this.stage(this.$_stage).end) return;
    if (this.checks.has(buff)) return;
    // Wait for the next step, because `Buffs` is still changing its list of buffs.
    const check = this.battle.timers.add(0, () => {
      this.checks.delete(buff);
      this.f_doCheck(buff);
    });
    this.checks.set(buff, check);
  }
  private f_doCheck(buff: number): void {
    if (!this.f_active || buff !== this.stage(this.$_stage).end) return;
    log('-------- buff消失事件: [', buff, '-', GameManager.cvo.f_getBuff().f_getCVO(buff)?.$_name, ']');
    this.start(3 - this.$_stage);
  }

  override f_dispose(): void {
    log('-------- 轮回技能移除了');
    for (const check of this.checks.values()) check.stop();
    this.checks.clear();
    this.battle.removeListener(BattleEvent.$_BUFF_DISPOSE, this.f_onBuffDispose, this);
  }
}

/** Units that get the buffs of `PassiveSkillJiShi`. Any other number stands for enemies. */
const Target = { NOBODY: 1, OWNER: 2, FRIENDS: 4 } as const;

/**
 * Adds buffs at regular intervals. Parameters: time before the first action, interval, kind of targets (`Target`),
 * number of targets, buffs, and 1 if the passive skill only acts while there are at least two enemies.
 */
export class PassiveSkillJiShi extends TimedSkill {
  /** Battle time of the next action. */
  $_tictok = 0;

  override f_warkToCenterEndImp(): void {
    this.$_tictok = this.battle.$_battlePassTime + toNumber(this.params[0]);
    this.start(0, () => this.f_onEnterFrame());
  }
  private f_onEnterFrame(): void {
    const now = this.battle.$_battlePassTime;
    if (this.$_tictok > now) return;
    this.$_tictok = now + toNumber(this.params[1]);
    if (!this.f_checkCondi()) return;
    const buffs = toIntegers(this.params[4]);
    for (const unit of this.f_getTargets()) this.addBuffs(buffs, unit);
  }
  private f_checkCondi(): boolean {
    const { owner } = this;
    if (!owner) return false;
    if (toIntegers(this.params[5])[0] !== 1) return true;
    return this.battle.f_objectList.f_getObjects(!owner.$_isSelf, true, true, false).length > 1;
  }
  private f_getTargets(): readonly CardGameObject[] {
    const { owner } = this;
    const kind = toNumber(this.params[2]);
    if (!owner || kind === Target.NOBODY) return [];
    if (kind === Target.OWNER) return [owner];
    const units = this.battle.f_objectList.f_getObjectsByCardId(this.$_cardId, kind === Target.FRIENDS, true, false);
    return this.battle.random.pickSome(units, toNumber(this.params[3]));
  }
  override f_dispose(): void {
    log('-------- 计时加buff技能移除了');
    super.f_dispose();
  }
}
