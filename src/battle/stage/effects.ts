import { GameManager } from '../../core/GameManager';
import { models } from '../../core/registry/models';
import type { Container } from '../../engine';
import { FigureAction } from '../../framework/anim/FigureAction';
import { SkeletalAnimation } from '../../framework/anim/SkeletalAnimation';
import { EventFunManager } from '../../framework/EventFunManager';
import { Manager_T } from '../../framework/Manager_T';
import { View_T } from '../../framework/ui/layered/View_T';
import { BattleEvent } from '../engine/BattleEvent';

/** Name of the animation that permanent effects repeat. */
const PERMANENT_ACTION = 'effect1';
const DUST = 'hit2_100301';
/**
 * Interval in milliseconds at which an effect checks whether its pictures have been loaded. This must be shorter than the
 * first delay of `RetryDelay`. Otherwise an effect whose pictures are missing would load them again and again.
 */
const CHECK_INTERVAL = 450;

/** An effect in a battle. It returns to its pool when its animation ends. */
export class SkillEffectObject extends View_T {
  declare $_layer: Container;
  declare $_ani: SkeletalAnimation | null;

  /** Creates the hit effect of a skill. A `scaleX` of -1 mirrors it. */
  static f_createSelf(skill: number, x: number, y: number, scaleX: number): SkillEffectObject {
    const { $_hitEffectResources = '' } = GameManager.cvo.f_getSkill().f_getCVO(skill) ?? {};
    return View_T.f_create(SkillEffectObject).f_setData($_hitEffectResources, x, y, scaleX);
  }

  override f_initLayer(): void {
    this.$_layer = this.f_createLayer();
  }
  override f_start(): void {
    super.f_start();
    this.$_ani = null;
  }
  f_setData(resource: string, x: number, y: number, scaleX: number, action: string = FigureAction.$_EFFECT): this {
    const animation = SkeletalAnimation.f_create();
    this.$_ani = animation;
    animation.$_isAutoDispose = false;
    animation.f_path = GameManager.$_path.f_getBattleSkillPath(resource);
    animation.scaleX = scaleX;
    animation.f_play(action);
    animation.f__playComplete(this.f_onComplete, this);
    this.$_layer.addChild(animation.$_layer);
    this.f_move(x, y);
    if (action === FigureAction.$_EFFECT) Manager_T.$_render.f_add(this.removeIfMissing, this, CHECK_INTERVAL);
    return this;
  }
  /** Removes the effect if its file is missing or does not contain the action, because it would never end. */
  private removeIfMissing(): void {
    const { $_render } = Manager_T;
    const { $_ani: animation } = this;
    if (animation?.$_display?.isPlaying) $_render.f_remove(this.removeIfMissing, this);
    // After an error, the animation waits before it tries to load the file again.
    else if (!animation || animation.$_display || $_render.f_contains(animation.f_loadData, animation) >= 0) {
      this.f_onComplete();
    }
  }
  /** Plays the effect at the speed of the battle, and adapts it whenever that speed changes. */
  followSpeed(): this {
    const model = models.f_getBattle();
    const update = () => this.$_ani?.f_setTimeScale(model.f_playSpeed);
    EventFunManager.f_addFun(model, BattleEvent.$_SPEED_CHANGE, update, this);
    update();
    return this;
  }
  f_onComplete(): void {
    this.f_pool();
  }

  protected override release(): void {
    Manager_T.$_render.f_remove(this.removeIfMissing, this);
    EventFunManager.f_removeFunAll2(this);
    SkeletalAnimation.f_pool(this.$_ani);
    this.$_ani = null;
    super.release();
  }
}

/** Hit effect that a skill shows only once, in the middle of all targets. */
export class AOEEffectObject extends SkillEffectObject {
  /** If false, the code that has created the effect must return it to the pool. */
  declare $_autoPool: boolean;

  static override f_createSelf(skill: number, x: number, y: number, scaleX: number): AOEEffectObject {
    const { $_hitEffectResources = '' } = GameManager.cvo.f_getSkill().f_getCVO(skill) ?? {};
    return View_T.f_create(AOEEffectObject).f_setData($_hitEffectResources, x, y, scaleX);
  }
  override f_start(): void {
    super.f_start();
    this.$_autoPool = true;
  }
  override f_onComplete(): void {
    if (this.$_autoPool) this.f_pool();
  }
}

/** Effect at the position of a summoned unit. */
export class SkillEffectSummon extends SkillEffectObject {
  static override f_createSelf(summon: number, x: number, y: number, scaleX: number): SkillEffectSummon {
    const { $_effectId = '' } = GameManager.cvo.f_getSummon().f_getCVO(summon) ?? {};
    return View_T.f_create(SkillEffectSummon).f_setData($_effectId, x, y, scaleX);
  }
}

/** Effect of a passive skill. It stays until the passive skill removes it. */
export class PassSkillEffect extends SkillEffectObject {
  static override f_createSelf(passive: number, x: number, y: number, scaleX: number): PassSkillEffect {
    const { $_psEffectResource = '' } = GameManager.cvo.f_getPassiveSkill().f_getCvo(passive) ?? {};
    return View_T.f_create(PassSkillEffect).f_setData($_psEffectResource, x, y, scaleX, PERMANENT_ACTION);
  }
}

/** Dust where a dead unit lands on the ground. */
export class SmokeEffectOjbect extends SkillEffectObject {
  static override f_createSelf(...[, x, y, scaleX]: Parameters<typeof SkillEffectObject.f_createSelf>) {
    return View_T.f_create(SmokeEffectOjbect).f_setData(DUST, x, y, scaleX);
  }
}
