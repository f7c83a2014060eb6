import { type DisplayObject, RectShape, skinned, Tween } from '../../engine';
import { Manager_T } from '../../framework/Manager_T';
import { LayerSubIndex_T } from '../../framework/ui/LayerSubIndex_T';
import { ScreenView } from '../../framework/ui/widgets/screens/ScreenView';
import { BossWarmingSkin } from './skins';

const SHOWN = 1500;
const TITLE_X = 114;
const SLIDE = 800;
/** Maximum alpha of the red colour, and its change per frame. */
const GLOW = 0.3;
const STEP = 0.03;

/** Announces the last wave: stripes run across the screen, which glows red. */
export class BossWarmingView extends skinned(ScreenView, BossWarmingSkin) {
  $__llbList: DisplayObject[] = [];
  $__rlbList: DisplayObject[] = [];
  $__rectangle: RectShape | null = null;
  $__dir = 1;

  protected override get f_subLayer(): number {
    return LayerSubIndex_T.$_UI_ALERT;
  }
  override f_show(): void {
    if (!this.stage) super.f_show();
  }
  override f_configUI(): void {
    super.f_configUI();
    const strips = this.$__lbG.$children;
    this.$__llbList = strips.slice(0, 6);
    this.$__rlbList = strips.slice(6);
    const { $_contentWidth: width, $_contentHeight: height } = Manager_T.$_stage;
    this.$__rectangle = Object.assign(new RectShape(), {
      width,
      height: Math.max(height, this.height),
      color: 0xff0000,
    });
    this.$__rectangle.alpha = 0;
    this.addChildAt(this.$__rectangle, 0);
    Manager_T.$_render.f_add(this.f_enterFrame, this);
    Manager_T.$_render.f_add(this.f_autoHide, this, SHOWN, 1);
    Tween.get(this.$__title).to({ x: TITLE_X }, SLIDE);
  }

  f_enterFrame(): void {
    for (const strip of this.$__llbList) {
      if (strip.x <= -158) strip.x = 790;
      strip.x--;
    }
    for (const strip of this.$__rlbList) {
      if (strip.x >= 720) strip.x = -228;
      strip.x++;
    }
    if (!this.$__rectangle) return;
    this.$__rectangle.alpha += STEP * this.$__dir;
    if (this.$__rectangle.alpha >= GLOW) this.$__dir = -1;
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
