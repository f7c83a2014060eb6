import { GameManager } from '../../core/GameManager';
import type { PointLike } from '../../engine';
import { nextHashCode } from '../../engine/events';
import { FigureAction } from '../../framework/anim/FigureAction';
import type { CardConfigCVO } from '../../hero/cards/CardConfigCVO';
import type { CardModelCVO } from '../../hero/cards/CardModelCVO';
import { CardType } from '../../hero/cards/CardType';
import { Battle } from '../engine/Battle';
import type { UnitShow } from '../engine/BattleStage';
import { actionTimes } from './actionTimes';
import type { BattleCardItem } from './BattleCardItem';

/** A movement from one point to another. */
interface Motion {
  fromX: number;
  fromY: number;
  /** Destination. */
  x: number;
  y: number;
  /** Battle time in milliseconds at which the movement began. */
  since: number;
  /** Duration in milliseconds. */
  ms: number;
  /** Called at the destination. */
  done: () => void;
}

/** Directions in which a unit can walk. Battle records contain these numbers. */
export const Move = { NONE: 0, LEFT: 1, RIGHT: 2 } as const;

/**
 * Position, movement and actions of a unit. An action is what the unit's figure does, such as walking or attacking.
 * Unit objects are not pooled, so a stored reference never belongs to another unit.
 */
export abstract class GroundUnit {
  readonly hashCode = nextHashCode();
  battle!: Battle;
  /** Id of the unit in its battle. In a contest of several bouts, a unit of a later bout can get the same id. */
  $_id = 0;
  $_cardId = 0;
  $_battleCardItem: BattleCardItem | null = null;
  $__cvo: CardConfigCVO | undefined;
  /** Id of the figure. */
  $_modelId = 0;
  $_modelCvo: CardModelCVO | undefined;
  /** True for the player's side. In a fight between players, true for the attacker's side. */
  $_isSelf = true;
  /** False in scripted battles if the unit does not fight, but only does what the script says. */
  $_isBattle = true;

  x = 0;
  y = 0;
  /** Coordinates of the unit's position in the line-up, without the offset of the camera. */
  $_battleX = 0;
  $_battleY = 0;
  /** The unit is number `place`, 1-based, of the `count` units in its row (front, centre or back). */
  $__battlePos: readonly [count: number, place: number] | null = null;
  /** 1 if the unit faces right, -1 if it faces left. */
  $__tscaleX = 1;
  $__tscaleY = 1;
  // Additional factors for the size of the figure
  $_anOtherScale = 1;
  $_anOtherScale2 = 1;
  /** True while the unit walks. */
  $__isMoving = false;
  $__moveType: number = Move.NONE;
  $_moveDestX = 0;
  private $__moveCallBack: (() => void) | null = null;
  private motion: Motion | null = null;

  /** True while the unit pauses because another unit uses its anger skill. */
  $__isHold = false;
  /** Speed factor from buffs; 0 if a buff prevents all movements. */
  $__speedPer = 1;
  $__action: string = FigureAction.$_STAND;
  /** Number of steps of battle time since the current action began, multiplied by the speed factor. */
  private actionSteps = 0;
  /**
   * Number of actions that the unit has begun. It shows whether the current action has been replaced by another one.
   */
  private actionCount = 0;
  /** Figure on the screen; null if the unit has left the battlefield. */
  $__elementShow: UnitShow | null = null;

  get f_cvo(): CardConfigCVO | undefined {
    return this.$__cvo;
  }
  set f_cvo(card: CardConfigCVO | undefined) {
    this.$__cvo = card;
  }
  get f_isJingLing(): boolean {
    return this.$__cvo?.$_type === CardType.$_JINGLING;
  }
  get f_isPet(): boolean {
    return this.$__cvo?.$_type === CardType.$_PET;
  }
  get f_objectList() {
    return this.battle.f_objectList;
  }
  get f_recordModel() {
    return this.battle.record;
  }
  get f_dressBase(): number {
    return this.$_battleCardItem?.$_dressBase ?? 0;
  }
  /** Model of the figure. Only the player's own heroes wear the costumes that he has chosen, not those of team-mates. */
  get model(): CardModelCVO | undefined {
    return this.$__cvo?.f_getCardModel(this.f_dressBase, !!this.$_battleCardItem?.$_isSelf);
  }

  /** Sets the combatant that the unit represents, with its card and its figure. */
  protected f_initFigure(battle: Battle, item: BattleCardItem, id: number): void {
    this.battle = battle;
    this.$_battleCardItem = item;
    this.$_cardId = item.id;
    this.$__cvo = item.f_cvo;
    this.$_id = id;
    item.$_objId = id;
    this.$_modelId = this.$__cvo?.$_modelID ?? 0;
    this.$_modelCvo = GameManager.cvo.f_getCardModelCVO().f_getCVO(this.$_modelId);
  }

  // Position

  /** Sets the position in the line-up. The unit is number `place`, 1-based, of the `count` units in its row. */
  set f_battlePos(pos: readonly [count: number, place: number]) {
    const { slots } = this.battle;
    if (this.f_isPet) {
      this.$_battleX = slots.$_cardPetLocation.x;
      this.$_battleY = slots.$_cardPetLocation.y;
    } else if (this.f_isJingLing) {
      this.$_battleX = slots.f_getJinglingX(this.$_isSelf);
      this.$_battleY = slots.$_cardJinglingLocation.y;
    } else {
      this.$__battlePos = pos;
      this.$_battleX = slots.f_getCardLoction2(this.$__cvo?.$_location ?? 0, this.$_isSelf);
      this.$_battleY = slots.f_getCardY(...pos);
    }
  }
  /** Returns the x coordinate of the unit's position in the line-up, at the current position of the camera. */
  f_getBattleSceneX(): number {
    return this.$_battleX + this.battle.f_cameraX;
  }
  f_move(x: number, y: number): void {
    this.x = x;
    this.y = y;
  }
  get f_tscaleX(): number {
    return this.$__tscaleX;
  }
  set f_tscaleX(scale: number) {
    this.$__tscaleX = scale;
  }
  /** Returns the scale of the card. It also increases the range of skills. */
  f_getScale(): number {
    return (this.$__cvo?.$_scale || 100) / 100;
  }
  f_getBodyScaleX(): number {
    return this.f_getScale() * this.$_anOtherScale * this.$_anOtherScale2;
  }
  f_getBodyScaleY(): number {
    return this.f_getBodyScaleX();
  }
  /** Height of the figure in pixels. */
  get f_bodyH(): number {
    return (this.$_modelCvo?.$_bodyH ?? 0) * this.f_getScale();
  }
  /** Height of hit effects above the unit's feet. */
  get f_bodyHit(): number {
    return (this.$_modelCvo?.$_bodyHitRec ?? 0) * this.f_getScale();
  }
  /** Returns the point from which floating numbers rise. */
  f_getSctPos(): PointLike {
    return { x: this.x, y: this.y - this.f_bodyH };
  }
  /** Returns the horizontal distance. */
  f_getDis(other: { readonly x: number }): number {
    return Math.abs(other.x - this.x);
  }

  // Walking

  /** Walks by `dx`; positive values lead to the right. If `ms` is 0, the unit arrives immediately. */
  f_moveDistance(dx: number, ms: number, callback?: () => void): void {
    this.$__moveCallBack = callback ?? null;
    this.$_moveDestX = Math.floor(this.x + dx);
    if (!(ms > 0)) {
      this.x = this.$_moveDestX;
      this.f_moveCallBack();
      return;
    }
    this.$__isMoving = true;
    this.$__moveType = dx < 0 ? Move.LEFT : Move.RIGHT;
    if (this.$__action !== FigureAction.$_WALK) this.f_setAction(FigureAction.$_WALK, true);
    this.f_doMove(this.$_moveDestX, ms);
    const isBackwards = dx * this.f_tscaleX < 0;
    if (isBackwards && this.$__elementShow) this.$__elementShow.f_order = -1;
  }
  /** Moves to `x` within `ms` milliseconds, and writes the movement to the battle record. */
  f_doMove(x: number, ms: number, done = () => this.f_onMoveDistanceComplete()): void {
    if (this.$_isBattle) this.f_recordModel.f_move(this.$_id, x, ms, this.$__moveType);
    this.moveEvenly(x, this.y, ms, done);
  }
  protected f_onMoveDistanceComplete(): void {
    this.$__isMoving = false;
    this.$__moveType = Move.NONE;
    if (this.$__action === FigureAction.$_WALK) this.f_setAction(FigureAction.$_STAND, true);
    this.f_moveCallBack();
  }
  protected f_moveCallBack(): void {
    const callback = this.$__moveCallBack;
    this.$__moveCallBack = null;
    callback?.();
  }
  /** Stops a walk. The unit stays where it is, or jumps to the destination of the walk if `snap` is true. */
  f_stopMove(snap = false, runCallback = false): void {
    if (!this.$__isMoving) return;
    this.f_setAction(FigureAction.$_STAND, true);
    this.$__isMoving = false;
    this.$__moveType = Move.NONE;
    this.motion = null;
    this.f_recordModel.f_move(this.$_id, this.x, 0, Move.NONE);
    if (runCallback) this.f_moveCallBack();
    else this.$__moveCallBack = null;
    if (snap) this.x = this.$_moveDestX;
  }

  /** Stops any movement without calling its callback. */
  protected cancelMovement(): void {
    this.$__isMoving = false;
    this.$__moveType = Move.NONE;
    this.$__moveCallBack = null;
    this.motion = null;
  }
  /** Moves to a point at constant speed, and then calls `done`. Replaces the previous movement. */
  moveEvenly(x: number, y: number, ms: number, done: () => void): void {
    this.motion = { fromX: this.x, fromY: this.y, x, y, since: this.battle.$_battlePassTime, ms, done };
  }
  private updateMotion(): void {
    const { motion } = this;
    if (!motion) return;
    // During a pause the time of the movement stands still.
    if (this.$__isHold) motion.since += Battle.STEP;
    const { fromX, fromY, x, y, since, ms } = motion;
    const progress = ms > 0 ? Math.min(1, (this.battle.$_battlePassTime - since) / ms) : 1;
    this.x = progress < 1 ? fromX + (x - fromX) * progress : x;
    this.y = progress < 1 ? fromY + (y - fromY) * progress : y;
    if (progress < 1) return;
    this.motion = null;
    motion.done();
  }

  // Actions

  f_getAction(): string {
    return this.$__action;
  }
  /** Returns the action that the figure shows. */
  f_getShowAction(): string {
    return this.$__action;
  }
  /** Begins an action, unless the current one has a higher priority. If `force` is true, priorities do not matter. */
  f_setAction(name: string | undefined, force = false): void {
    if (!this.$__elementShow || !name) return;
    this.$__elementShow.f_order = 1;
    if (name === this.$__action) {
      // The action "hit" starts again with each hit.
      if (name !== FigureAction.$_HITED) return;
    } else if (!force && FigureAction.f_getPriority(name) < FigureAction.f_getPriority(this.$__action)) return;
    this.$__action = name;
    this.actionSteps = 0;
    this.actionCount++;
    this.f_eventAction();
  }
  /** Called when an action begins. */
  f_eventAction(): void {
    this.$__elementShow?.f_drawAction();
  }

  /** Continues the current action: reports its key frames and its end. */
  private updateAction(): void {
    const time = actionTimes[this.$__action];
    if (!time || this.$__isHold) return;
    const { actionCount, $__action: action } = this;
    const previousSteps = this.actionSteps;
    this.actionSteps += this.$__speedPer;
    if (time.firstKeyFrame) {
      const keyFrames = this.f_getAttackKeys(action);
      const interval = (time.steps - time.firstKeyFrame) / keyFrames;
      for (let i = 0; i < keyFrames; i++) {
        const keyStep = time.firstKeyFrame + i * interval;
        if (previousSteps < keyStep && this.actionSteps >= keyStep) this.f_playKeyFrame();
        // The hit may have ended this action, for example because its reflected damage has killed this unit.
        if (this.actionCount !== actionCount) return;
      }
    }
    if (this.actionSteps < time.steps) return;
    this.f_playComplete(action);
    if (this.actionCount === actionCount) this.f_setAction(FigureAction.$_STAND, true);
  }
  /** Returns the number of key frames of an attack action. The unit hits its targets at each key frame. */
  f_getAttackKeys(action: string): number {
    const model = this.$_modelCvo;
    if (action === FigureAction.$_ATTACK1) return model?.$_atkKey1 || 1;
    if (action === FigureAction.$_ATTACK2) return model?.$_atkKey2 || 1;
    if (action === FigureAction.$_ATTACK3) return model?.$_atkKey3 || 1;
    return 1;
  }
  /** Called at each key frame of an attack. */
  protected abstract f_playKeyFrame(): void;
  /** Called when an action has ended. Afterwards the unit stands still. */
  protected abstract f_playComplete(action: string): void;

  /** Runs one step of the movement and the action. */
  protected updateMotionAndAction(): void {
    this.updateMotion();
    this.updateAction();
  }

  // Speed

  /** Sets the speed factor from buffs. */
  f_setBuffSpeed(factor: number): void {
    this.$__speedPer = factor;
    if (!factor) this.f_stopMove();
    this.f_onSpeedChange();
  }
  /** Called when the pause for another unit's anger skill begins or ends. */
  f_onSpeedHode(): void {
    const { battle, $__action } = this;
    const isGreat = $__action === FigureAction.$_ATTACK2 || $__action === FigureAction.$_ATTACK3;
    this.$__isHold = battle.f_isSpeedHode && !isGreat;
    if (this.$__isHold) this.f_stopMove();
    this.f_onSpeedChange();
  }
  /** Adapts the speed of the figure. The playback speed has no influence on the battle itself. */
  f_onSpeedChange(): void {
    const speed = this.$__isHold ? 0 : this.battle.f_playSpeed * this.$__speedPer;
    this.$__elementShow?.f_setPlaySpeed(speed);
  }
}
