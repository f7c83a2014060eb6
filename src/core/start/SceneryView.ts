import type { Container } from '../../engine';
import type { Animation_T } from '../../framework/anim/Animation_T';
import { ResPriorityType_T } from '../../framework/res/ResPriorityType_T';
import { EUIView_T } from '../../framework/ui/skin/EUIView_T';
import { GameManager } from '../GameManager';

/** Base of the screens before the game, which stand in a scenery of moving pictures. */
export class SceneryView extends EUIView_T {
  /** Shows an effect that the view keeps in a field; an empty name hides it. */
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
