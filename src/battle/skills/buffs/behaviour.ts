import { FULL_RATE } from '../../../core/config/rates';
import { FigureAction } from '../../../framework/anim/FigureAction';
import { AttrType } from '../../../hero/attributes/AttrType';
import type { CardGameObject } from '../../units/CardGameObject';
import { BuffBase, toInteger } from './BuffBase';

// Buffs that act repeatedly or influence their holder's behaviour

/**
 * Changes attributes each time the buff acts, by a ratio of another attribute (per 10,000) plus a fixed amount. For
 * example, "nowHp,-1000+0" with "2|atk" takes HP equal to 10 % of the source's attack. The 2 stands for the source.
 */
export class BuffAttrInterval extends BuffBase {
  private items: { id: number; value: number }[] = [];

  override f_scriptValue(): void {
    const base = this.attributeUnit?.f_getAttrValue(this.$_buffCVO.$_scriptValue2) ?? 0;
    this.items = this.$_buffCVO.f_changes.map(({ id, rate, fixed }) => ({
      id,
      value: (base * rate) / FULL_RATE + fixed,
    }));
  }
  override f_doAction(): void {
    const holder = this.f_targetCard;
    if (!holder) return;
    const source = this.f_sourceCard;
    for (const { id, value } of this.items) {
      let change = value;
      if (change > 0 && id === AttrType.hp) {
        const sourceFactor = 1 + (source?.f_getAttrValue(AttrType.$_treat_Add, true) ?? 0) / FULL_RATE;
        change = Math.max(
          0,
          change * sourceFactor * (1 + holder.f_getAttrValue(AttrType.$_treat_Rate, true) / FULL_RATE),
        );
      }
      change = Math.round(change) || 0;
      if (change && !this.isEnded) {
        this.battle.$_buff.f_doBuffAction(this.$_buffId, this.$_targetId, this.$_sourceId, id, change);
      }
    }
  }
}

/** May replace a skill of the holder by another one. Parameters: old skill, new skill, chance in percent. */
export class BuffSkillReplace extends BuffBase {
  $_skillBefore = 0;
  $_skillAfter = 0;
  $_successRate = 0;

  override f_scriptValue(): void {
    const [before, after, chance] = this.$_buffCVO.$_scriptValue.split(',').map(toInteger);
    this.$_skillBefore = before;
    this.$_skillAfter = after ?? 0;
    this.$_successRate = chance ?? 0;
  }
}

/**
 * Increases the chance of one trigger (`SkillTriggerCVO`) or extension (`SkillExtendAddCVO`) of the holder's skills.
 * Parameters: id of the trigger or extension, percentage points.
 */
export class BuffSkillTriggerRate extends BuffBase {
  $_skillTriggerId = 0;
  $_addRate = 0;

  override f_scriptValue(): void {
    const [trigger, rate] = this.$_buffCVO.$_scriptValue.split(',').map(toInteger);
    this.$_skillTriggerId = trigger;
    this.$_addRate = rate ?? 0;
  }
}

/** Multiplies the speed of the holder. Parameter: factor of each stack. */
export class BuffSpeedChange extends BuffBase {
  $_speed = 0;

  override f_scriptValue(): void {
    this.$_speed = toInteger(this.$_buffCVO.$_scriptValue);
  }
  get f_speed(): number {
    return this.$_speed ** this.f_superposition;
  }
}

/** Kills the holder `$_doEffectSpace` milliseconds after the buff was added or renewed. `$_time` is not used. */
export class BuffTimeoutSkill extends BuffBase {
  $_time = 0;

  override f_scriptValue(): void {
    this.$_time = toInteger(this.$_buffCVO.$_scriptValue);
  }
  override f_doAction(): void {
    const hp = Math.ceil(this.f_targetCard?.f_hp ?? 0);
    if (hp) this.battle.$_buff.f_doBuffAction(this.$_buffId, this.$_targetId, this.$_targetId, AttrType.hp, -hp);
  }
}

/** Stuns the holder and may interrupt its attack. */
export class BuffVertigo extends BuffBase {
  override f_init(): void {
    super.f_init();
    this.f_doBreak();
  }
  protected f_doBreak(): void {
    const holder = this.f_targetCard;
    if (!holder?.f_aliveFlag) return;
    const { $_breakOff } = this.$_buffCVO;
    const action = holder.f_getAction();
    const isBroken =
      ($_breakOff === 1 && FigureAction.f_isAttackAction(action)) ||
      ($_breakOff === 2 && FigureAction.f_isBigAttackAction(action));
    if (isBroken) holder.f_setAction(FigureAction.$_STAND, true);
    // Before the fight begins, the holder must still walk to its position.
    if (this.battle.f_canFight) holder.f_stopMove();
  }
}

/** Returns true if `dead` was the last living unit that the holder has summoned. */
function isLastOf(holder: CardGameObject | undefined, dead: CardGameObject): boolean {
  if (!holder || dead.$_battleCardItem?.$_masterId !== holder.$_id || !dead.$_battleCardItem.$_isSummon) return false;
  return !holder.$_summonList.some((unit) => unit.f_aliveFlag);
}

/** Makes the holder invincible while any unit that it has summoned is alive. */
export class BuffInvincible01 extends BuffBase {
  override f_onCardDead(dead: CardGameObject): void {
    if (isLastOf(this.f_targetCard, dead)) this.f_disposeSelf();
  }
}

/** Stuns the holder when the last unit that it has summoned has died. */
export class BuffVertigo01 extends BuffVertigo {
  $_bStarted = false;

  get f_isActive(): boolean {
    return this.$_bStarted;
  }
  protected override f_addEffect(): void {
    if (this.$_bStarted) super.f_addEffect();
  }
  protected override f_doBreak(): void {
    if (this.$_bStarted) super.f_doBreak();
  }
  override f_enterFrame(): void {
    if (this.$_bStarted) super.f_enterFrame();
  }
  override get f_isOver(): boolean {
    return this.$_bStarted && super.f_isOver;
  }
  override f_onCardDead(dead: CardGameObject): void {
    if (this.$_bStarted || !isLastOf(this.f_targetCard, dead)) return;
    this.$_bStarted = true;
    this.f_add(this.$__lastTime, 0);
    this.f_doBreak();
    this.f_addEffect();
  }
}

/** Walking speed in pixels per millisecond. */
const WALK_SPEED = 0.5;
/** Phases of `BuffEnchantment01`, in their order. */
const CharmPhase = { NONE: 0, WALKING_OVER: 1, STAYING: 2, WALKING_BACK: 3, OVER: 4 } as const;

/** The holder walks to the other side, stays there and walks back. Parameter: milliseconds on the other side. */
export class BuffEnchantment01 extends BuffBase {
  $_time = 0;
  private state: number = CharmPhase.NONE;
  /** Battle time at which the current phase began. */
  private startTime = 0;
  /** Battle time at which the current walk ends. */
  private endTime = 0;
  private readonly from = { x: 0, y: 0 };
  private readonly to = { x: 0, y: 0 };

  override f_scriptValue(): void {
    this.$_time = toInteger(this.$_buffCVO.$_scriptValue);
  }
  get f_isMoving(): boolean {
    return this.state === CharmPhase.WALKING_OVER || this.state === CharmPhase.WALKING_BACK;
  }
  /** Returns 1 if the holder faces right, -1 if it faces left. It turns round when it reaches the other side. */
  f_getScaleX(): number {
    const holder = this.f_targetCard;
    if (!holder) return 1;
    return holder.$_isSelf === this.state < CharmPhase.STAYING ? 1 : -1;
  }

  /** Always false. The buff ends when the holder is back in its position. */
  override get f_isOver(): boolean {
    return false;
  }
  override f_enterFrame(): void {
    const holder = this.f_targetCard;
    if (!holder?.f_aliveFlag) return;
    const now = this.battle.$_battlePassTime;
    if (this.state === CharmPhase.NONE) {
      this.battle.f_objectList.f_calcPosAnotherSide(this.$_targetId, this.to);
      this.startWalk(holder, CharmPhase.WALKING_OVER);
    } else if (this.state === CharmPhase.STAYING) {
      if (now - this.startTime < this.$_time) return;
      this.battle.f_objectList.f_calcPosSelfSide(this.$_targetId, this.to);
      this.startWalk(holder, CharmPhase.WALKING_BACK);
    } else if (this.f_isMoving) this.updateWalk(holder, now);
  }
  private startWalk(holder: CardGameObject, state: number): void {
    const { from, to } = this;
    holder.f_stopMove();
    from.x = holder.x;
    from.y = holder.y;
    this.state = state;
    this.startTime = this.battle.$_battlePassTime;
    this.endTime = this.startTime + Math.hypot(to.x - from.x, to.y - from.y) / WALK_SPEED;
  }
  private updateWalk(holder: CardGameObject, now: number): void {
    const { from, to, startTime, endTime } = this;
    const progress = now >= endTime ? 1 : (now - startTime) / (endTime - startTime);
    holder.f_move(from.x + progress * (to.x - from.x), from.y + progress * (to.y - from.y));
    if (progress < 1) return;
    this.startTime = now;
    this.state = this.state === CharmPhase.WALKING_OVER ? CharmPhase.STAYING : CharmPhase.OVER;
    holder.f_tscaleX = (this.state === CharmPhase.OVER) === holder.$_isSelf ? 1 : -1;
    if (this.state === CharmPhase.OVER) this.f_disposeSelf();
  }
}
