import { type DisplayObject, RectShape, skinned, Tween } from '../../engine';
import { Manager_T } from '../../framework/Manager_T';
import { LayerSubIndex_T } from '../../framework/ui/LayerSubIndex_T';
import { ScreenView } from '../../framework/ui/widgets/screens/ScreenView';
import { BossWarmingSkin } from './skins';

/** Milliseconds until the view closes by itself. */
const DURATION = 1500;
/** The title slides to this x coordinate in `TITLE_SLIDE_TIME` milliseconds. */
const TITLE_X = 114;
const TITLE_SLIDE_TIME = 800;
/** Maximum alpha of the red colour. */
const MAX_RED_ALPHA = 0.3;
/** Change of this alpha per frame. */
const RED_ALPHA_STEP = 0.03;

/** Announces the last wave of enemies: stripes run across the screen, which glows red. */
export class BossWarmingView extends skinned(ScreenView, BossWarmingSkin) {
  $__llbList: DisplayObject[] = [];
  $__rlbList: DisplayObject[] = [];
  $__rectangle: RectShape | null = null;
  $__dir = 1;

  override f_show(): void {
    if (!this.stage) Manager_T.$_layer.f_addUI(LayerSubIndex_T.$_UI_ALERT, this);
  }
  /** Keeps its size and position on all screens, so that the stripes and the red colour always cover the full width. */
  override f_resize(): void {}
  override f_configUI(): void {
    super.f_configUI();
    const stripes = this.$__lbG.$children;
    this.$__llbList = stripes.slice(0, 6);
    this.$__rlbList = stripes.slice(6);
    this.$__rectangle = Object.assign(new RectShape(), { width: 720, height: 1280, color: 0xff0000, alpha: 0 });
    this.addChildAt(this.$__rectangle, 0);
    Manager_T.$_render.f_add(this.f_enterFrame, this);
    Manager_T.$_render.f_add(this.f_autoHide, this, DURATION, 1);
    Tween.get(this.$__title).to({ x: TITLE_X }, TITLE_SLIDE_TIME);
  }

  /** Moves the stripes by one pixel, and back to the other side when they have left the screen. */
  f_enterFrame(): void {
    for (const stripe of this.$__llbList) {
      if (stripe.x <= -158) stripe.x = 790;
      stripe.x--;
    }
    for (const stripe of this.$__rlbList) {
      if (stripe.x >= 720) stripe.x = -228;
      stripe.x++;
    }
    if (!this.$__rectangle) return;
    this.$__rectangle.alpha += RED_ALPHA_STEP * this.$__dir;
    if (this.$__rectangle.alpha >= MAX_RED_ALPHA) this.$__dir = -1;
    else if (this.$__rectangle.alpha <= 0) this.$__dir = 1;
  }
  f_autoHide(): void {
    this.close();
  }

  override f_dispose(): void {
    Manager_T.$_render.f_remove(this.f_enterFrame, this);
    Manager_T.$_render.f_remove(this.f_autoHide, this);
    Tween.removeTweens(this.$__title);
    this.$__llbList = [];
    this.$__rlbList = [];
    this.$__rectangle = null;
    super.f_dispose();
  }
}
