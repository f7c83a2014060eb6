/*
 * Draws a projectile of the battle as a skeletal animation, while the projectile object itself
 * holds the position, the rotation and the flag that ends the flight. Creation binds the two and
 * starts the movement action. The code that creates a view still has to put it on the screen,
 * update it and release it, because the end of the flight is only reported.
 */
import { GameManager } from '../../core/GameManager';
import { FigureAction } from '../../framework/anim/FigureAction';
import { SkeletalAnimation } from '../../framework/anim/SkeletalAnimation';
import { View_T } from '../../framework/ui/layered/View_T';
import type { FlyEffectObject } from '../units/FlyEffectObject';

/** Picture of a projectile. */
export class FlyEffectView extends View_T {
  declare private projectile: FlyEffectObject | null;
  declare private animation: SkeletalAnimation | null;

  static f_createSelf(projectile: FlyEffectObject): FlyEffectView {
    const view = View_T.f_create(FlyEffectView);
    view.f_setData(projectile);
    return view;
  }
  override f_initLayer(): void {
    this.f_createLayer();
  }
  override f_start(): void {
    super.f_start();
    this.projectile = null;
    this.animation = null;
  }
  private f_setData(projectile: FlyEffectObject): void {
    this.projectile = projectile;
    const animation = SkeletalAnimation.f_create();
    this.animation = animation;
    animation.f_path = GameManager.$_path.f_getBattleSkillPath(projectile.$_skillCvo.$_flyEffectResources);
    animation.f_play(FigureAction.$_MOVE);
    this.$_layers[0].addChild(animation.$_layer);
    // Places the picture at once, so that it does not wait at its initial position for the first
    // frame update.
    this.followProjectile();
  }

  /** Call in each frame. Moves the picture to the position of its projectile. Returns false when the flight is over. */
  followProjectile(): boolean {
    const { projectile } = this;
    // Also covers a released view, whose projectile is null. The picture then keeps its last
    // position.
    if (!projectile || projectile.$_isDisappear) return false;
    this.f_move(projectile.x, projectile.y);
    this.rotation = projectile.rotation;
    return true;
  }

  protected override release(): void {
    SkeletalAnimation.f_pool(this.animation);
    this.animation = null;
    this.projectile = null;
    super.release();
  }
}
