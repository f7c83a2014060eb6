import type { BlendMode } from '../../engine';
import { type Animation_T, AnimationPool } from '../../framework/anim/Animation_T';
import type { AnimationCVO } from '../../framework/anim/AnimationDicCVO';
import type { CallBack } from '../../framework/CallBackInfo_T';
import type { PathInfo_T } from '../../framework/res/PathInfo_T';
import { ResourceGCType_T } from '../../framework/res/ResourceGCType_T';
import { ResPriorityType_T } from '../../framework/res/ResPriorityType_T';
import { GameManager } from '../GameManager';

/** Creates effects by name. */
export class AnimationManager {
  /**
   * Creates an effect that plays as soon as it has loaded and is on the stage. After the last cycle it returns to its
   * pool, unless `playCompleteDispose` is false.
   *
   * `offsetX` and `offsetY` are a point in the images, in pixels from their top left corner. The images are placed so
   * that this point is at the position of the effect. All instances of the effect share these values.
   */
  f_createEffect(
    id: string,
    playCompleteDispose = true,
    loaded?: CallBack | null,
    target?: unknown,
    offsetX = 256,
    offsetY = 256,
    _unused?: unknown,
  ): Animation_T {
    const cvo = GameManager.cvo.f_getAnimation().f_getCVO(id);
    cvo.$_offsetX = offsetX;
    cvo.$_offsetY = offsetY;
    return this.f_createAnimation(
      GameManager.$_path.f_getEffectPath(id),
      cvo,
      ResPriorityType_T.$_LOWER,
      this.f_getAnimationGCType(cvo.$_stayMemory),
      true,
      playCompleteDispose,
      loaded,
      target,
    );
  }

  f_createAnimation(
    path: PathInfo_T,
    cvo: AnimationCVO,
    priority: number,
    gcType?: number,
    autoPlay = true,
    playCompleteDispose = true,
    loaded?: CallBack | null,
    target?: unknown,
    blendMode?: BlendMode,
  ): Animation_T {
    const animation = AnimationPool.f_create();
    // Set the callback first, because `f_update` calls it immediately if the sheet has already loaded.
    animation.f_loadComplete(loaded, target);
    animation.f_update(path, cvo, priority, gcType, autoPlay, playCompleteDispose, blendMode);
    return animation;
  }

  /** Returns the rule for how long the sheet stays in memory, or undefined for the default rule. */
  f_getAnimationGCType(stayMemory: number): number | undefined {
    return stayMemory === 0 || stayMemory === 3 ? ResourceGCType_T.$_ANIMATION : undefined;
  }
}
