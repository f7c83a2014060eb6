import type { Container } from '../../engine';
import type { Animation_T } from '../../framework/anim/Animation_T';
import { FigureAction } from '../../framework/anim/FigureAction';
import { SkeletalAnimation } from '../../framework/anim/SkeletalAnimation';
import { Manager_T } from '../../framework/Manager_T';
import { ResPriorityType_T } from '../../framework/res/ResPriorityType_T';
import type { ImageRemote_T } from '../../framework/ui/layered/ImageRemote_T';
import { EUIView_T } from '../../framework/ui/widgets/parts/EUIView_T';
import { GameManager } from '../GameManager';

/** Base class of the screens that open before the player enters the game. Shows an animated background. */
export class SceneryView extends EUIView_T {
  /** Picture at the bottom of the screen. */
  declare $_back2: ImageRemote_T;
  declare $_figure: SkeletalAnimation;
  declare $_eyeAnim: Animation_T;

  /** Adds the animated figure to `behind` and the picture at the bottom of the screen to `foot`. */
  protected showScenery(behind: Container, foot: Container): void {
    const { $_path } = GameManager;
    const back = this.own(Manager_T.$_component.f_createImageRemote());
    back.f_url = $_path.f_getSelectServerBg();
    this.f_addViewChildAt(back, 0);

    this.$_figure = this.own(SkeletalAnimation.f_create<SkeletalAnimation>());
    this.$_figure.f_path = $_path.f_getClothesPath('denglu');
    this.$_figure.f_move(369, 647);
    this.$_figure.f_play(FigureAction.$_STAND);
    this.f_addViewChild(this.$_figure, behind);
    this.f_showEff('$_eyeAnim', 'login_yanjing', 460, 395, 2, 256, 256, behind);
    this.own(this.$_eyeAnim);

    this.$_back2 = this.own(Manager_T.$_component.f_createImageRemote(111, 1150));
    this.$_back2.f_url = $_path.f_getSelectServerBg2();
    this.f_addViewChild(this.$_back2, foot);
  }

  /** Shows an effect and stores it in a field of the view. An empty name hides it. */
  f_showEff<F extends string>(
    field: F,
    name: string,
    x: number,
    y: number,
    scale: number,
    offsetX: number,
    offsetY: number,
    layer: Container,
  ): void {
    const fields = this as unknown as Record<F, Animation_T | undefined>;
    if (!name) {
      if (fields[field]) fields[field].visible = false;
      return;
    }
    let effect = fields[field];
    if (!effect) {
      effect = GameManager.$_animation.f_createEffect(name, false);
      fields[field] = effect;
      for (const part of effect.f_layers) layer.addChild(part);
      effect.f_move(x, y);
      effect.scaleX = scale;
      effect.scaleY = scale;
    }
    const row = GameManager.cvo.f_getAnimation().f_getCVO(name);
    row.$_offsetX = offsetX;
    row.$_offsetY = offsetY;
    const path = GameManager.$_path.f_getEffectPath(name);
    effect.f_update(path, row, ResPriorityType_T.$_LOWER, this.f_getAnimationGCType(row.$_stayMemory), true, false);
    effect.visible = true;
    effect.touchEnabled = false;
  }

  f_getAnimationGCType(stayMemory: number): number | undefined {
    return GameManager.$_animation.f_getAnimationGCType(stayMemory);
  }
}
